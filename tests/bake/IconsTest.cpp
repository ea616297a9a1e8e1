#include "content/assets/ImageTable.h"
#include "content/ids/ItemID.h"
#include "game/state/DrawAnimation.h"
#include "game/state/ItemAnimations.h"

namespace sod {
namespace {

ImageTable::Entry IconOf(int type) {
    return ImageTable::Find(fmt::format("Images/Item_{}", type)).value();
}

TEST(Icons, AWeaponReachesFurtherWithItsTier) {
    const std::vector<int> ladders[] = {
        {ItemID::WoodenSword, ItemID::GoldBroadsword, ItemID::TitaniumSword, ItemID::Meowmere},
        {ItemID::CopperPickaxe, ItemID::GoldPickaxe, ItemID::MoltenPickaxe, ItemID::SolarFlarePickaxe},
        {ItemID::CopperShortsword, ItemID::CopperBroadsword},
    };
    for (const std::vector<int>& ladder : ladders) {
        for (std::size_t rung = 1; rung < ladder.size(); ++rung) {
            EXPECT_GT(IconOf(ladder[rung]).width, IconOf(ladder[rung - 1]).width) << ladder[rung];
            EXPECT_GT(IconOf(ladder[rung]).height, IconOf(ladder[rung - 1]).height) << ladder[rung];
        }
    }
}

TEST(Icons, EverySheetThatTheGameAnimatesHoldsWholeFrames) {
    constexpr int kLowestFrame = 12;
    Main::InitializeItemAnimations();
    for (const int type : Main::itemAnimationsRegistered) {
        const int frames = Main::itemAnimations[type]->FrameCount;
        EXPECT_EQ(IconOf(type).height % (2 * frames), 0) << type;
        EXPECT_GE(IconOf(type).height / frames, kLowestFrame) << type;
    }
}

} // namespace
} // namespace sod

/*
 * Grows one tree on snow and shakes it many times, collecting the types of item that fall. What
 * drops is random, so the test compares sets gathered over 500 shakes.
 */
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/world/growth/TreeDrops.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/growth/Trees.h"
#include "game/world/growth/WorldStyles.h"
#include "support/ObjectYard.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using TreeShakingTest = ObjectYard;

TEST_F(TreeShakingTest, ATreeDropsItsOwnFruitButNotTwiceAndNotUnderARoof) {
    const auto shakeOften = [](bool forget) {
        std::set<int> drops;
        for (int shake = 0; shake < 500; ++shake) {
            // Forgetting past shakes lets one tree be shaken repeatedly; otherwise it counts as
            // used.
            if (forget) {
                WorldGen::ResetTreeShakes();
            }
            WorldGen::ShakeTree(kX, kY - 1);
            for (const int drop : TakeDrops()) {
                drops.insert(drop);
            }
        }
        return drops;
    };
    Floor(TileID::SnowBlock);
    ASSERT_TRUE(WorldGen::GrowTree(kX, kY + 1));
    // Offsets shrink upward, so top ends as zero or less, at the highest tree cell.
    int top = 0;
    while (At(0, top - 1).active()) {
        --top;
    }
    ASSERT_TRUE(WorldGen::IsTileALeafyTreeTop(kX, kY + top));

    const std::set<int> drops = shakeOften(true);
    for (const int item : {ItemID::Cherry, ItemID::Plum, ItemID::Acorn, ItemID::BorealWood, ItemID::CopperCoin}) {
        EXPECT_TRUE(drops.contains(item)) << item;
    }
    EXPECT_FALSE(drops.contains(ItemID::Apple));
    // Relies on the run above having left the tree marked as shaken.
    EXPECT_TRUE(shakeOften(false).empty());

    // Shakes are forgotten again here, so the block over the crown is the sole reason for getting
    // nothing.
    Put(2, top - 2);
    EXPECT_TRUE(shakeOften(true).empty());
}

} // namespace

} // namespace sod

#include "interface/overlays/HealthBars.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "interface/overlays/LayerBodies.h"
#include "support/DrawingStage.h"
#include "support/GuiStage.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(HealthBarsTest, BarsInACrowdSlideApart) {
    constexpr int kHeight = 12;
    GuiStage stage(800, 480);
    const ScopedValue full(TextureAssets::Hb1, Asset<Texture2D>(DrawingStage::Solid(36, kHeight)));
    const ScopedValue empty(TextureAssets::Hb2, Asset<Texture2D>(DrawingStage::Solid(36, kHeight)));
    for (int slot = 0; slot < 2; slot++) {
        NPC& foe = Main::npc[slot];
        foe.type = NPCID::Zombie;
        foe.active = true;
        foe.whoAmI = slot;
        foe.lifeMax = 10;
        foe.life = 5;
        foe.position = Main::screenPosition() + Vector2(200 + 10 * slot, 200);
    }
    std::set<int> tops;
    for (int frame = 0; frame < 30; frame++) {
        stage.Frame([] { Main::DrawInterface_14_EntityHealthBars(); });
        tops.clear();
        for (const DrawnQuad& quad : DrawingStage::Quads()) {
            tops.insert(ToInt(quad.TopLeft().Y));
        }
        ASSERT_EQ(std::ssize(tops), 2) << frame;
        EXPECT_LE(*tops.rbegin() - *tops.begin(), 2 * (frame + 1)) << "it does not jump";
    }
    EXPECT_NEAR(*tops.rbegin() - *tops.begin(), kHeight * WorldToInterfaceScale(), 1);
    Main::npc[0].active = Main::npc[1].active = false;
}

} // namespace
} // namespace sod

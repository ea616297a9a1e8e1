/*
 * Draws the health bars of two overlapping foes and measures the quads that come out. The fixture
 * places both foes in the shared NPC pool and swaps the bar images for plain ones of a known size,
 * so that distances can be worked out. Tests draw through Tops, which runs one frame and leaves
 * its quads to be read. Bars keep their place between frames, so the number of frames drawn
 * matters.
 */
#include "interface/overlays/HealthBars.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "interface/overlays/LayerBodies.h"
#include "support/DrawingStage.h"
#include "support/GuiStage.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr int kHeight = 12;

/// Two wounded foes, one half before the other.
class HealthBarsTest : public testing::Test {
protected:
    HealthBarsTest() {
        for (int slot = 0; slot < 2; slot++) {
            NPC& foe = Main::npc[slot];
            foe.type = NPCID::Zombie;
            foe.active = true;
            foe.whoAmI = slot;
            foe.lifeMax = 10;
            foe.life = 5;
            // The foes stand 10 apart and their bars are 36 wide, so the bars would overlap at the
            // same height.
            foe.position = Main::screenPosition() + Vector2(200 + 10 * slot, 200);
        }
    }
    // The pool outlives the test, so both foes are switched off for whatever runs next.
    ~HealthBarsTest() override { Main::npc[0].active = Main::npc[1].active = false; }

    // Pieces of one bar share their top edge, and the set keeps it once. Its size is therefore the
    // number of heights at which bars stand.
    std::set<int> Tops() {
        _stage.Frame([] { Main::DrawInterface_14_EntityHealthBars(); });
        std::set<int> tops;
        for (const DrawnQuad& quad : DrawingStage::Quads()) {
            tops.insert(ToInt(quad.TopLeft().Y));
        }
        return tops;
    }
    /// How far apart their bars are drawn.
    int Gap() {
        const std::set<int> tops = Tops();
        EXPECT_EQ(std::ssize(tops), 2);
        // A failed EXPECT does not stop the test, so an empty set must not be read from.
        return tops.empty() ? 0 : *tops.rbegin() - *tops.begin();
    }

private:
    SmallWorld _world;
    GuiStage _stage{800, 480};
    ScopedValue<Asset<Texture2D>> _full{TextureAssets::Hb1, Asset<Texture2D>(DrawingStage::Solid(36, kHeight))};
    ScopedValue<Asset<Texture2D>> _empty{TextureAssets::Hb2, Asset<Texture2D>(DrawingStage::Solid(36, kHeight))};
};

TEST_F(HealthBarsTest, BarsInACrowdSlideApart) {
    int gap = 0;
    for (int frame = 0; frame < 30; frame++) {
        gap = Gap();
        // The bars may part by 2 a frame at most: 2 after the first frame, 4 after the second.
        EXPECT_LE(gap, 2 * (frame + 1)) << "it does not jump";
    }
    EXPECT_NEAR(gap, kHeight * WorldToInterfaceScale(), 1);
}

TEST_F(HealthBarsTest, BarsThatAppearAreNotOnEachOther) {
    // With the count at 100 before anything has been drawn, the very first frame already shows the
    // full distance, without the slide.
    Main::GameUpdateCount = 100;
    EXPECT_NEAR(Gap(), kHeight * WorldToInterfaceScale(), 1);
}

TEST_F(HealthBarsTest, AWormHasABarOnlyWhileSomeOfItShows) {
    NPC& head = Main::npc[0];
    NPC& tail = Main::npc[1];
    head.behindTiles = tail.behindTiles = true;
    head.width = head.height = tail.width = tail.height = 20;
    // The tail is unhurt itself and belongs to the head through realLife, so the wound that counts
    // is the head's.
    tail.life = tail.lifeMax;
    tail.realLife = head.whoAmI;
    const Point cell = head.position.ToTileCoordinates();
    // The stone begins one tile before the head and is 80 wide and high. That covers the tail too,
    // which is 10 further on.
    SmallWorld::Fill(cell.X - 1, cell.Y - 1, 5, 5, TileID::Stone);
    EXPECT_TRUE(Tops().empty());

    // This takes the tail well out of the stone while the head stays buried. One bar is enough for
    // the whole worm.
    tail.position.X += 200;
    EXPECT_EQ(Tops().size(), 1);
}

TEST_F(HealthBarsTest, NoBarHangsOnThePlayer) {
    Player& player = Main::LocalPlayer();
    const ScopedValue place(player.position, Main::screenPosition() + Vector2(300, 200));
    NPC& foe = Main::npc[0];
    Main::npc[1].active = false;
    // Quads are in interface coordinates, so the player's edges are converted before they are
    // compared.
    const std::pair edges(XNAEmberRunner::AdjustWorldPositionForUI(player.position).X,
                          XNAEmberRunner::AdjustWorldPositionForUI(player.BottomRight()).X);
    std::set<bool> sides;
    // A worm's bar is in its middle, that of others below them.
    for (const int type : {NPCID::GiantWormHead, NPCID::Zombie}) {
        foe.type = type;
        for (int x = -30; x <= 30; x += 10) {
            foe.position = player.Center() + Vector2(x, type == NPCID::Zombie ? -20 : -60);
            // Called for the frame it draws; the quads are then read one by one.
            Tops();
            for (const DrawnQuad& quad : DrawingStage::Quads()) {
                // A piece must end at or before the player's left edge or begin at or after the
                // right one.
                const bool isLeft = quad.BottomRight().X <= edges.first;
                EXPECT_TRUE(isLeft || quad.TopLeft().X >= edges.second) << type << " " << x;
                sides.insert(isLeft);
            }
        }
    }
    // Both kinds of foe pass from 30 left to 30 right of the player, and a bar that changed sides
    // on the way would put both values in the set.
    EXPECT_EQ(sides.size(), 1) << "it keeps to one side";
}

} // namespace
} // namespace sod

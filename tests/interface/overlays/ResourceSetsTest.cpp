/*
 * Checks how life is divided among hearts, then cycles through the resource displays and draws
 * each, and last looks at how a bar is filled segment by segment. The three parts run in one test
 * and share one booted game, whose local player the first part changes.
 */
#include <gtest/gtest.h>

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "interface/overlays/PlayerResourcesSets.h"
#include "support/BootedGame.h"

namespace sod {
namespace {

TEST(ResourceSets, FruitAndBonusesWidenTheHearts) {
    const BootedGame game;
    struct Case {
        int base, withBonus, fruit;
        float perHeart;
    };
    Player& player = Main::LocalPlayer();
    // At 500 life each of the 20 hearts holds 25, and a bonus of 40 adds 2 to each, which makes
    // 27. At 300 there are 15 hearts, and a bonus of 20 adds a whole 1. A base of 10 does not fill
    // one heart, and the value stays 20.
    for (const auto& [base, withBonus, fruit, perHeart] :
         {Case{400, 400, 0, 20}, Case{500, 540, 20, 27}, Case{300, 320, 0, 21}, Case{405, 405, 1, 20.25f},
          Case{10, 30, 0, 20}}) {
        player.statLifeMax = base;
        player.statLifeMax2 = withBonus;
        const PlayerStatsSnapshot stats(player);
        EXPECT_EQ(stats.LifeFruitCount, fruit) << base;
        EXPECT_EQ(stats.LifePerSegment, perHeart) << base;
    }

    // A half-full bar of four segments is empty on the left.
    using Bars = HorizontalBarsPlayerResourcesDisplaySet;
    PlayerResourceSetsManager manager;
    manager.LoadContent(AssetRequestMode::ImmediateLoad);
    EXPECT_EQ(manager.ActiveSelectionConfigKey, "New");
    // The list begins after the display selected at first and ends with it, so six steps make a
    // full round.
    for (const char* key :
         {"NewWithText", "HorizontalBars", "HorizontalBarsWithText", "HorizontalBarsWithFullText", "Default", "New"}) {
        manager.CycleSelection();
        EXPECT_EQ(manager.ActiveSelectionKeyName, key);
        Main::spriteBatch->Begin();
        manager.Draw();
        manager.TryToHoverOverResources();
        Main::spriteBatch->End();
    }
    Texture2D& segment = Deref(TextureAssets::BarHeart.Value());
    const int width = segment.Bounds().Width;
    EXPECT_EQ(Bars::FillBarByValues(1, &segment, 4, 0.5f).sourceRect->Width, 0);
    EXPECT_EQ(Bars::FillBarByValues(2, &segment, 4, 0.5f).sourceRect->Width, width);
    // 0.625 of four segments is two and a half. Segments 3 and 2 are full, and segment 1 shows its
    // right half, hence the offset of half a width.
    EXPECT_EQ(Bars::FillBarByValues(1, &segment, 4, 0.625f).drawOffset.X, width / 2);
}

} // namespace
} // namespace sod

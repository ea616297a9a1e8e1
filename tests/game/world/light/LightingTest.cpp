/*
 * Lights small scenes for a few frames and compares the light of single cells with worked-out
 * values. The tests tell apart two readings: GetCountedLight, which fades by whole cell steps, and
 * GetColorVector3, the light as it is seen. The fixture places a torch; tests add ground, liquid
 * or a sky colour, call LightTiles repeatedly over an area and then read cells. Scoped values hold
 * the global sky and backdrop colours and restore them when their scope ends, so the frames must
 * run inside that scope.
 */
#include "game/world/light/Lighting.h"
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"

#include "game/map/WorldMap.h"
#include "game/state/BackdropLight.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/UserSettings.h"
#include "game/world/light/FigureLight.h"
#include "game/world/light/TileLightScanner.h"
#include "game/world/light/TorchLight.h"
#include "game/world/tiles/Tile.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

/// A torch in open darkness, at column 200 of row 300.
class LightingTest : public testing::Test {
protected:
    // The world member is built before this body runs, so the torch has a grid to go into.
    // TorchColor fills in the three parts of torch, which the tests take as the light at distance
    // zero.
    LightingTest() {
        Lighting::Initialize();
        SmallWorld::Fill(200, 300, 1, 1, TileID::Torches);
        TorchID::TorchColor(0, torch.X, torch.Y, torch.Z);
    }

    // The area surrounds the torch only. Tests that look at ground near row 130 call LightTiles
    // with rows 110 to 150 instead.
    static void RunFrames(int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            Lighting::LightTiles(170, 230, 280, 320);
        }
    }

    // The distance is signed: positive is right of the torch, negative left.
    static Vector3 At(int distance) { return Lighting::GetCountedLight({200 + distance, 300}); }

    SmallWorld world;
    Vector3 torch;
};

// Any light above zero is raised to at least 0.5, while full darkness stays dark: 0.1 shows as
// 0.5, but 0.8 stays 0.8. With 255 as second argument the result doubles, so 0.8 gives 1.6 and is
// not capped at 1.
TEST(FigureLightTest, FaintLightIsEnoughToSeeAFighterBy) {
    for (const auto& [light, shown] :
         {std::pair(0.0f, 0.0f), std::pair(0.1f, 0.5f), std::pair(0.5f, 0.5f), std::pair(0.8f, 0.8f)}) {
        EXPECT_FLOAT_EQ(Lighting::OnFigures(Vector3(light)).X, shown);
        EXPECT_FLOAT_EQ(Lighting::OnFigures(Vector3(light), 255).X, 2 * shown);
    }
}

TEST_F(LightingTest, ATorchFadesThroughAirStoneAndWater) {
    for (const bool threaded : {false, true}) {
        // The same numbers must come out with the flag off and on.
        const ScopedValue useWorkers(Main::sodhavensFixedTiming, threaded);
        RunFrames(5);
        // Each step through air keeps 0.91 of the light, so ten steps leave about 0.39 of the
        // torch.
        EXPECT_NEAR(At(10).X, torch.X * std::pow(0.91f, 10.0f), 1e-4f);
        // By the formula about 0.014 of the torch would be left after 45 steps, but the light must
        // be exactly zero.
        EXPECT_EQ(At(45).X, 0);
    }

    // Stone goes to the right of the torch and water to the left. Both reach 70 rows above it and
    // nearly as far below, so no light worth measuring comes round their ends.
    SmallWorld::Fill(201, 230, 10, 140, TileID::Stone);
    for (int x = 190; x < 200; ++x) {
        for (int y = 230; y < 370; ++y) {
            Main::tile(x, y).liquid(255);
        }
    }
    RunFrames(5);
    // A step is charged for the cell the light leaves. The first of the four leaves the torch's
    // own cell at 0.91 and the other three leave stone at 0.56, which makes about 0.16 in all.
    EXPECT_NEAR(At(4).X, torch.X * 0.91f * std::pow(0.56f, 3.0f), 1e-4f);
    EXPECT_NEAR(At(-4).X, torch.X * 0.91f * std::pow(0.88f * 0.91f, 3.0f), 1e-4f);
    // Water treats the colours differently: red keeps 0.88 * 0.91, about 0.80 a step, but blue
    // 1.015 * 0.91, about 0.92, which is slightly more than in air.
    EXPECT_NEAR(At(-4).Z, torch.Z * 0.91f * std::pow(1.015f * 0.91f, 3.0f), 1e-4f);
}

TEST_F(LightingTest, LightLooksRoundButCountsByItsSteps) {
    RunFrames(5);
    const auto seen = [](int right, int down) { return Lighting::GetColorVector3(200 + right, 300 + down).X; };
    // Seven right and seven down is 9.9 cells in a straight line, so it should look like ten cells
    // to the side. The counted light below pays for all 14 steps.
    EXPECT_NEAR(seen(7, 7), seen(10, 0), 0.01f);
    EXPECT_NEAR(Lighting::GetCountedLight({207, 307}).X, torch.X * std::pow(0.91f, 14.0f), 1e-4f);

    // Between two blocks it is as dark as the lighter way past them.
    SmallWorld::Fill(201, 300, 15, 1, TileID::Stone);
    SmallWorld::Fill(200, 301, 1, 15, TileID::Stone);
    RunFrames(5);
    // Either way round the corner takes one step at 0.91 and one at 0.56, a product of about 0.51
    // for two steps. The straight distance is only the square root of 2, hence the power of half
    // that root, which gives about 0.62.
    EXPECT_NEAR(seen(1, 1), torch.X * std::pow(0.91f * 0.56f, std::numbers::sqrt2_v<float> / 2), 0.01f);
}

TEST_F(LightingTest, TheMapShowsACellInTheLightInWhichItWasSeen) {
    const ScopedValue enabled(Main::mapEnabled(), true);
    const ScopedValue ready(Main::mapReady(), true);
    Main::Map().Allocate(Main::maxTilesX, Main::maxTilesY);
    Main::tile(207, 307).wall(WallID::Stone);
    // Nothing else in this test writes to the map, so the cell must have been recorded while these
    // frames were lit.
    RunFrames(20);
    ChunkHold chunk;
    // The map keeps the seen light as a whole number on a scale of 255, not the counted light.
    EXPECT_EQ(Main::Map().GetChunkTile(207, 307, chunk).Light, ToInt(Lighting::GetColorVector3(207, 307).X * 255));
}

TEST_F(LightingTest, LightLooksWarmNearAFlameAndBlueWhereItEndsInSnow) {
    SmallWorld::Fill(201, 290, 10, 20, TileID::SnowBlock);
    RunFrames(5);
    const Vector3 near = Lighting::GetColorVector3(199, 300);
    const Vector3 last = Lighting::GetColorVector3(205, 300);
    // Comparing blue to red as a ratio cancels the fading, so only the change of tint is measured.
    EXPECT_LT(near.Z / near.X, 0.9f * torch.Z / torch.X);
    EXPECT_GT(last.Z, last.X);
    // Red must still be there, so the blue excess above is not found in a cell where red has gone
    // out entirely.
    EXPECT_GT(last.X, 0);
}

TEST_F(LightingTest, SnowIsThePalestGroundUnderADarkSky) {
    // The sky's own colour is dim here, so the differences below come from the ground. Snow and
    // stone lie side by side with their tops in the same row.
    const ScopedValue night(Main::tileColor, Color(25, 25, 30));
    SmallWorld::Fill(180, 130, 20, 10, TileID::SnowBlock);
    SmallWorld::Fill(200, 130, 20, 10, TileID::Stone);
    for (int frame = 0; frame < 5; ++frame) {
        Lighting::LightTiles(170, 230, 110, 150);
    }
    const Vector3 snow = Lighting::GetColorVector3(190, 130);
    EXPECT_GT(snow.X, 1.5f * Lighting::GetColorVector3(210, 130).X);
    // Four rows further down, less than half is left, so the paleness belongs to the top of the
    // snow.
    EXPECT_GT(snow.X, 2 * Lighting::GetColorVector3(190, 134).X);
    // The added brightness is for the eye; the counted light stays below it.
    EXPECT_LT(Lighting::GetCountedLight({190, 130}).X, snow.X);
}

TEST_F(LightingTest, PaintedSnowDoesNotTurnBlueInTheDark) {
    // This sky has equal parts, unlike the bluish night of the test before, so any blue in the
    // result comes from the snow.
    const ScopedValue night(Main::tileColor, Color(25, 25, 25));
    SmallWorld::Fill(180, 130, 20, 10, TileID::SnowBlock);
    // Only the left half is painted, so painted and plain snow are compared under the same sky in
    // the same frames.
    for (int x = 180; x < 190; ++x) {
        for (int y = 130; y < 140; ++y) {
            Main::tile(x, y).color(PaintID::DeepRedPaint);
        }
    }
    for (int frame = 0; frame < 5; ++frame) {
        Lighting::LightTiles(170, 230, 110, 150);
    }
    const Vector3 painted = Lighting::GetColorVector3(185, 131);
    const Vector3 plain = Lighting::GetColorVector3(195, 131);
    EXPECT_GT(painted.X, 0);
    EXPECT_NEAR(painted.Z, painted.X, 0.05f * painted.X);
    EXPECT_GT(plain.Z, 1.2f * plain.X);
}

TEST_F(LightingTest, SnowBrightensEvenlyWithTheSky) {
    SmallWorld::Fill(180, 130, 20, 10, TileID::SnowBlock);
    // It starts at zero, so the first sky level has nothing to fall below. After that, blue may
    // dip by at most 0.02 between levels.
    Vector3 last;
    for (int sky = 100; sky < 256; sky += 5) {
        const ScopedValue day(Main::tileColor, Color(sky, sky, sky));
        const ScopedValue backdrop(Main::backdropLight, Color::White);
        for (int frame = 0; frame < 5; ++frame) {
            Lighting::LightTiles(170, 230, 110, 150);
        }
        const Vector3 snow = Lighting::GetColorVector3(190, 130);
        EXPECT_GE(snow.Z, last.Z - 0.02f) << sky;
        last = snow;
    }
}

TEST_F(LightingTest, TheSunShinesThroughLeavesToTheEyeOnly) {
    const ScopedValue noon(Main::tileColor, Color::White);
    // The leaves are eleven rows thick and the cell read below lies five rows under their top.
    SmallWorld::Fill(190, 130, 20, 11, TileID::LeafBlock);
    for (int frame = 0; frame < 5; ++frame) {
        Lighting::LightTiles(170, 230, 110, 150);
    }
    EXPECT_GT(Lighting::GetColorVector3(200, 135).Y, 0.6f);
    EXPECT_LT(Lighting::GetCountedLight({200, 135}).Y, 0.1f);
}

TEST_F(LightingTest, NoWaveFlashesInAPool) {
    const ScopedValue noon(Main::tileColor, Color::White);
    // Sets one row of the pool to the given amount, lights five frames and returns the light seen
    // in row 136, whichever row was changed.
    const auto pour = [](int y, int amount) {
        for (int x = 190; x < 210; ++x) {
            Main::tile(x, y).liquid(amount);
        }
        for (int frame = 0; frame < 5; ++frame) {
            Lighting::LightTiles(170, 230, 110, 150);
        }
        return Lighting::GetColorVector3(200, 136).X;
    };
    for (int y = 130; y < 140; ++y) {
        pour(y, 255);
    }
    const float still = pour(136, 200);
    EXPECT_LT(still, 0.7f);
    // One unit less must change nothing at all, or the moving surface of a pool would flicker.
    EXPECT_EQ(pour(136, 199), still);
    EXPECT_EQ(Lighting::GetCountedLight({200, 136}).X, 1);
    // Two rows are emptied in turn, leaving a gap with water above and below it. Only the second
    // reading is checked, and the gap must not light up either.
    pour(135, 0);
    EXPECT_LT(pour(136, 0), 0.7f);
    EXPECT_EQ(Lighting::GetCountedLight({200, 136}).X, 1);
}

TEST_F(LightingTest, AHearthLooksAmberByNightAndColoursNothingByDay) {
    SmallWorld::Fill(200, 130, 1, 1, TileID::Fireplace);
    // Returns the lowest ratio of green to red along the row: near 1 means the hearth adds no
    // tint, and lower values mean a redder light.
    const auto greenShare = [](Color sky, Color backdropLight) {
        const ScopedValue tiles(Main::tileColor, sky);
        const ScopedValue backdrop(Main::backdropLight, backdropLight);
        for (int frame = 0; frame < 5; ++frame) {
            Lighting::LightTiles(170, 230, 110, 150);
        }
        // Farther out, too, where only the red of its light is stronger than the sky's.
        float least = 1;
        for (int x = 202; x < 225; ++x) {
            const Vector3 light = Lighting::GetColorVector3(x, 130);
            least = Min(least, light.Y / light.X);
        }
        return least;
    };
    EXPECT_GT(greenShare(Color(160, 160, 160), Color::White), 0.9f);
    EXPECT_GT(greenShare(Color(25, 25, 30), Color(25, 25, 30)), 0.75f);
    // This reads what the last call, the night one, left behind. The counted light is far redder
    // than the amber that is seen.
    EXPECT_LT(Lighting::GetCountedLight({202, 130}).Y, 0.5f * Lighting::GetCountedLight({202, 130}).X);
}

TEST_F(LightingTest, TheLegacyEngineFadesByAnAmount) {
    Lighting::SetMode(LightMode::Retro);
    RunFrames(8);
    // The loss is subtracted instead of multiplied: 0.4 over ten steps, whatever the torch's
    // strength.
    EXPECT_NEAR(At(10).X, torch.X - 0.4f, 1e-4f);
    EXPECT_EQ(Lighting::GetColor(200, 10), Color(0, 0, 0));

    // Changing the mode and coming back must drop the stored light, so even the torch's own cell
    // reads dark until new frames run.
    Lighting::SetMode(LightMode::Color);
    Lighting::SetMode(LightMode::Retro);
    EXPECT_EQ(At(0), Vector3()) << "what it saw before may lie in another world";
}

TEST_F(LightingTest, CellsGiveTheLightOfSkyGlassAndLava) {
    const ScopedValue sky(Main::tileColor, Color::White);
    const ScopedValue pulse(Main::mouseTextColor, 255);
    const TileLightScanner scanner;
    EXPECT_EQ(scanner.GetTileLight(10, 149), Vector3(1.0f));
    // Row 149 is the last to get the sky's light; one row lower an empty cell gets none.
    EXPECT_EQ(scanner.GetTileLight(10, 150), Vector3());
    Main::tile(10, 100).wall(WallID::PurpleStainedGlass);
    EXPECT_EQ(scanner.GetTileLight(10, 100), Vector3(0.9f, 0.15f, 0.9f));

    EXPECT_GT(scanner.GetTileLight(10, 401).X, 0.4f);
    // The liquid goes into the cell to the right of the one being read. A single unit there is
    // enough to put out the glow.
    Main::tile(11, 401).liquid(1);
    EXPECT_EQ(scanner.GetTileLight(10, 401), Vector3());

    Main::tile(10, 300).lava(true);
    Main::tile(10, 300).liquid(255);
    EXPECT_NEAR(scanner.GetTileLight(10, 300).Y, 0.34f, 1e-4f);
    EXPECT_EQ(scanner.GetMaskMode(10, 300), LightMaskMode::None);
}

} // namespace
} // namespace sod

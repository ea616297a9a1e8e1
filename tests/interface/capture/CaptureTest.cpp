/*
 * Checks the parts around taking a picture of the world: the area between two corners, the name of
 * the picture, the background chosen from the player's place, and the PNG writer that takes one
 * row at a time. The corners are static members of CaptureInterface, so the test that moves them
 * resets them at its end.
 */
#include "interface/capture/CaptureInterface.h"

#include "engine/graphics/Image.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/CaptureManager.h"
#include "game/world/light/Lighting.h"
#include "render/scene/DrawCapture.h"
#include "support/SmallWorld.h"
#include "support/TempUserData.h"

#include <filesystem>
#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(CaptureTest, TheAreaSpansBothCornersWithinTheWorld) {
    const SmallWorld world;
    // The corners are given right to left, and both belong to the area: x runs from 55 to 60 and y
    // from 70 to 75, six tiles each way.
    CaptureInterface::EdgeA = Point(60, 70);
    CaptureInterface::EdgeB = Point(55, 75);
    EXPECT_EQ(CaptureInterface::GetArea(), Rectangle(55, 70, 6, 6));

    const int margin = Lighting::OffScreenTiles;
    CaptureInterface::EdgeA = Point(0, 0);
    // One past the last tile. The clamp must end at the last index less the margin, hence the
    // extra 1 in the check.
    CaptureInterface::EdgeB = Point(Main::maxTilesX, Main::maxTilesY);
    CaptureInterface::ConstraintPoints();
    EXPECT_EQ(CaptureInterface::EdgeA, Point(margin, margin));
    EXPECT_EQ(CaptureInterface::EdgeB, Point(Main::maxTilesX - 1 - margin, Main::maxTilesY - 1 - margin));
    CaptureInterface::ResetFocus();
}

TEST(CaptureTest, NamesSayWhenThePictureWasTaken) {
    EXPECT_EQ(CaptureSettings::NameFor(DateTime(2024, 3, 5, 9, 7, 2)), "Capture 2024-03-05 09_07_02");
}

TEST(CaptureTest, TheForestFollowsThePlayersPlace) {
    const SmallWorld world;
    // The limits are in tiles and the player's centre in pixels, 16 to a tile. Tile 99 is still in
    // the first stretch, while tile 100, the limit itself, already belongs to the next.
    Main::treeX = {100, 200, 300, 400};
    Player& player = Main::LocalPlayer();
    player.SetCenter(Vector2(99 * 16, 100));
    EXPECT_EQ(CaptureBiome::GetPurityForPlayer().BackgroundIndex, 0);
    player.SetCenter(Vector2(100 * 16, 100));
    EXPECT_EQ(CaptureBiome::GetPurityForPlayer().BackgroundIndex, 10);
    EXPECT_EQ(CaptureBiome::GetCaptureBiome(CaptureBiome::Crimson).BackgroundIndex, 8);
    EXPECT_EQ(CaptureBiome::GetCaptureBiome(CaptureBiome::Ocean).WaterStyle, 13);
}

TEST(PngWriterTest, WritesRowByRowAndNeverOverAFile) {
    const TempUserData folder;
    const std::string path = std::filesystem::temp_directory_path() / "sodhaven-rows.png";
    std::filesystem::remove(path);
    // Two pixels of four bytes each: opaque red, then half transparent blue.
    const std::vector<std::uint8_t> row{255, 0, 0, 255, 0, 0, 255, 128};
    {
        // The inner block destroys the writer before the same path is used again.
        engine::PngWriter writer(path, 2, 3);
        for (int y = 0; y < 3; ++y) {
            writer.Write(row);
        }
        writer.Finish();
    }
    EXPECT_THROW(engine::PngWriter(path, 2, 3), IOException);
    const std::optional<engine::Image> image = engine::ReadPng(path);
    ASSERT_TRUE(image);
    EXPECT_EQ(image->height, 3);
    // Column 1 of the last row, so the blue pixel must come back with its alpha.
    EXPECT_EQ(image->At(1, 2), (std::array<std::uint8_t, 4>{0, 0, 255, 128}));
    std::filesystem::remove(path);
    {
        // Never finished, so its destructor must take the partial file away. The finished file had
        // to be removed first, or this constructor would throw as well.
        engine::PngWriter abandoned(path, 2, 3);
    }
    EXPECT_FALSE(std::filesystem::exists(path));
}

} // namespace
} // namespace sod

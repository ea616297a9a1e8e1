/*
 * Moves the view pixel by pixel over the underground backdrop, at several widths, and checks that
 * the pieces of a row reach from the left edge to the right. Odd widths such as 1367 are among
 * them, because rounding could leave a strip bare there.
 */
#include "render/scene/UndergroundBands.h"
#include "game/state/Drawing.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "support/DrawingStage.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(UndergroundBandsTest, ReachBothEdgesOfTheViewWhereverItIs) {
    DrawingStage stage;
    Main::drawToScreen = true;
    for (const int width : {800, 1280, 1367, 1919}) {
        Main::screenWidth() = width;
        for (int x = 640; x < 3000; x++) {
            Main::screenPosition() = Vector2(x, 8000);
            // The starting values lie on the wrong side of both edges, so a row without pieces
            // fails.
            float left = 9999;
            float right = 0;
            Main::ForEachPieceInRow(Main::PlaceBand(), ToFloat(x), 0, 0, 0, [&](const Main::BandPiece& piece) {
                left = Min(left, piece.position.X);
                right = Max(right, piece.position.X + Main::kBandPiece);
            });
            ASSERT_LE(left, 0) << x;
            ASSERT_GE(right, width) << x;
        }
    }
}

} // namespace
} // namespace sod

#include "render/tiles/ShutGaps.h"

#include "content/ids/TileID.h"
#include "support/TileSketch.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

bool IsDrawnWhole(int x, int y) {
    return IsShutIn(TileSketch::Cell(x, y), TileSketch::kOrigin + x, TileSketch::kOrigin + y);
}

/// `shape` is what `Tile::blockType` then reports.
void Shape(int x, int y, int shape) {
    const Tile tile = TileSketch::Cell(x, y);
    tile.halfBrick(shape == Tile::Type_Halfbrick);
    tile.slope(shape > Tile::Type_Halfbrick ? shape - 1 : 0);
}

TEST(ShutGaps, AnyTwoShapesAreDrawnWholeInTheGround) {
    constexpr int kShapes = 6;
    const TileSketch ground("####|####|####|####");
    for (int first = 0; first < kShapes; first++) {
        for (int second = 0; second < kShapes; second++) {
            SCOPED_TRACE(first * 10 + second);
            Shape(1, 1, first);
            Shape(2, 1, second);
            Shape(1, 2, second);
            EXPECT_EQ(IsDrawnWhole(1, 1), first != Tile::Type_Solid);
            EXPECT_EQ(IsDrawnWhole(2, 1), second != Tile::Type_Solid);
            EXPECT_EQ(IsDrawnWhole(1, 2), second != Tile::Type_Solid);
        }
    }
}

TEST(ShutGaps, WhatIsOpenOrBuiltKeepsItsShape) {
    const TileSketch ground("###|#1#|###");
    EXPECT_TRUE(IsDrawnWhole(1, 1));
    TileSketch::Cell(1, 0).type(TileID::GrayBrick);
    EXPECT_FALSE(IsDrawnWhole(1, 1));
    TileSketch::Cell(1, 0).active(false);
    EXPECT_FALSE(IsDrawnWhole(1, 1));
}

TEST(ShutGaps, ASlopeThatHoldsLiquidBackFromAirIsDrawnWhole) {
    const TileSketch ground("####|##~#|# 2#|####");
    EXPECT_TRUE(IsDrawnWhole(2, 2));
    TileSketch::Cell(1, 2).liquid(255);
    EXPECT_FALSE(IsDrawnWhole(2, 2));
    TileSketch::Cell(1, 2).liquid(0);
    TileSketch::Cell(1, 1).active(false);
    EXPECT_FALSE(IsDrawnWhole(2, 2));
}

TEST(ShutGaps, AHoleIsSmallUpToTwelveCellsOfWildGround) {
    const TileSketch ground("######|#~~~ #|#~~~~#|#~~~~#|######");
    const auto isSmall = [] { return IsSmallHole(TileSketch::kOrigin + 2, TileSketch::kOrigin + 2); };
    EXPECT_TRUE(isSmall());
    TileSketch::Cell(2, 4).type(TileID::GrayBrick);
    EXPECT_FALSE(isSmall());
    TileSketch::Cell(2, 4).active(false);
    EXPECT_FALSE(isSmall());
}

TEST(ShutGaps, WildGroundClosesAroundAPostButMasonryDoesNot) {
    const TileSketch ground("# #|###");
    const auto isInGround = [] { return IsPostInGround(TileSketch::kOrigin + 1, TileSketch::kOrigin); };
    EXPECT_FALSE(isInGround());
    TileSketch::Cell(1, 0).active(true);
    TileSketch::Cell(1, 0).type(TileID::WoodenBeam);
    EXPECT_TRUE(isInGround());
    TileSketch::Cell(2, 0).type(TileID::GrayBrick);
    EXPECT_FALSE(isInGround());
}

} // namespace
} // namespace sod

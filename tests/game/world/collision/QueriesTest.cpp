/*
 * Asks Collision what lies at a place in small drawn worlds: solid ground, liquid, creatures, free
 * lines of sight, and where segments meet. Positions made with At are pixels from the picture's
 * corner, while calls that take kO directly count in cells of the world. Answers come back as
 * return values, through reference arguments or, for honey, in a static flag that WetCollision
 * sets.
 */
#include "content/ids/WallID.h"
#include "game/entities/NPCPool.h"
#include "game/world/collision/Collision.h"
#include "support/TileSketch.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kO = TileSketch::kOrigin;

TEST(QueriesTest, SolidCollisionNeedsAnOverlap) {
    const TileSketch sketch("|# _ =");
    // Touching is not overlapping: at y 0 the box ends at 16, where the block begins, and at y 8
    // it ends at 24, the top of the half block. The platform counts only with the extra argument.
    for (const auto& [corner, solid, orTopSurface] : {std::tuple(Vector2(0, 0), false, false),
                                                      {{0, 1}, true, true},
                                                      {{32, 8}, false, false},
                                                      {{32, 9}, true, true},
                                                      {{64, 9}, false, true}}) {
        EXPECT_EQ(Collision::SolidCollision(sketch.At(corner), 16, 16), solid);
        EXPECT_EQ(Collision::SolidCollision(sketch.At(corner), 16, 16, true), orTopSurface);
    }
}

TEST(QueriesTest, SolidTilesTreatsTheOutsideAsSolidAndTheUnloadedAsOpen) {
    const TileSketch sketch("?#");
    EXPECT_TRUE(Collision::SolidTiles(-1, 5, 5, 5));
    // The unloaded cell makes the answer false although a block lies beside it; with the last
    // argument false the block is found.
    EXPECT_FALSE(Collision::SolidTiles(kO, kO + 1, kO, kO));
    EXPECT_TRUE(Collision::SolidTiles(kO, kO + 1, kO, kO, false));
    // Both ranges are given backwards and still cover the block.
    EXPECT_TRUE(Collision::SolidTilesVersatile(kO + 3, kO + 1, kO + 2, kO));
}

TEST(QueriesTest, APointIsSolidOnlyInTheFilledPartOfACell) {
    // The points are near the middle of the top, right, bottom and left sides.
    constexpr Array kPoints{Vector2(8, 2), Vector2(14, 7), Vector2(8, 14), Vector2(2, 9)};
    for (const auto& [picture, solid] : {std::pair("#", "1111"),
                                         {"_", "0011"},
                                         {"1", "0011"},
                                         {"2", "0110"},
                                         {"3", "1001"},
                                         {"4", "1100"},
                                         {"x", "0000"}}) {
        const TileSketch sketch(picture);
        for (int side = 0; side < 4; ++side) {
            EXPECT_EQ(Collision::IsWorldPointSolid(sketch.At(kPoints[side])), solid[side] == '1') << picture << side;
        }
    }
}

TEST(QueriesTest, GroundTiltAndOpenSpans) {
    const TileSketch sketch("#||12=");
    // With this frame the platform tilts like slope 2, which rises to the right and gives a
    // negative angle.
    sketch.Cell(2, 2).frameX(8 * 18);
    EXPECT_GT(Collision::GetTileRotation(sketch.At(8, 20)), 0);
    EXPECT_LT(Collision::GetTileRotation(sketch.At(24, 4)), 0);
    EXPECT_LT(Collision::GetTileRotation(sketch.At(40, 20)), 0);

    Point span;
    Collision::ExpandVertically(kO, kO + 1, span.X, span.Y);
    EXPECT_EQ(span, Point(kO, kO + 2));
    // The limits are 100 upwards and 5 downwards: 50 + 5 = 55, while the upward search ends at 9,
    // before its limit.
    Collision::ExpandVertically(50, 50, span.X, span.Y, 100, 5);
    EXPECT_EQ(span, Point(9, 55));
}

TEST(QueriesTest, ACellUnderACreatureIsNotEmpty) {
    const TileSketch sketch("t");
    EXPECT_FALSE(Collision::EmptyTile(kO, kO));
    EXPECT_TRUE(Collision::EmptyTile(kO, kO, true));
    NPC& npc = Main::npc[3];
    // The creature covers only the last pixel column of the cell, which is enough. Main::npc is
    // shared, so it must be inactive again afterwards.
    npc.SetHitbox({kO * 16 + 15, kO * 16, 10, 10});
    npc.active = true;
    EXPECT_FALSE(Collision::EmptyTile(kO, kO, true));
    npc.active = false;
}

TEST(QueriesTest, LiquidsWetBurnAndDrown) {
    const struct {
        const char* picture;
        float y;
        bool wet;
        bool honey;
        bool lava;
        bool drowns;
    } cases[] = {
        {"||-", 0, false, false, false, false}, {"|-|~", 0, false, false, false, false},
        {"|-|~", 1, true, false, false, false}, {"H|H", 0, true, true, false, true},
        {"L|L", 0, true, false, true, false},   {"||L", 2, false, false, true, false},
        {"H|1", 9, true, true, false, true},
    };
    // Wetness looks at less than the whole 16 by 32 box: at y 0 the box reaches into the '-' cell
    // and stays dry, at y 1 it is wet. Lava counts sooner: 2 pixels of it are enough while the box
    // is not yet wet.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.picture);
        const TileSketch sketch(c.picture);
        EXPECT_EQ(Collision::WetCollision(sketch.At(0, c.y), 16, 32), c.wet);
        EXPECT_EQ(Collision::honey, c.honey);
        EXPECT_EQ(Collision::LavaCollision(sketch.At(0, c.y), 16, 32), c.lava);
        EXPECT_EQ(Collision::DrownCollision(sketch.At(0, c.y), 16, 32, 1), c.drowns);
    }
}

TEST(QueriesTest, TheWaterLineIsFoundNearByOrFromBelow) {
    const TileSketch sketch("~|~|~");
    float line = 0;
    EXPECT_TRUE(Collision::GetWaterLine(kO, kO + 1, line));
    // This is one pixel below the top of row 0; the iterating search reports the top itself.
    EXPECT_EQ(line, (kO + 1) * 16 - 15);
    EXPECT_FALSE(Collision::GetWaterLine(kO, kO + 2, line));
    EXPECT_TRUE(Collision::GetWaterLineIterate(kO, kO + 2, line));
    EXPECT_EQ(line, kO * 16);
}

TEST(QueriesTest, SpotTestsFindWhatABoxReachesInto) {
    const TileSketch sketch("#|#| |#");
    int direction = 0;
    EXPECT_FALSE(Collision::FindCollisionDirection(direction, sketch.At(16, 0), 16, 16));
    EXPECT_TRUE(Collision::FindCollisionDirection(direction, sketch.At(12, 0), 16, 16));
    EXPECT_EQ(direction, 1);
    EXPECT_TRUE(Collision::IsClearSpotTest(sketch.At(16, 0), 16, 16, 16));
    EXPECT_FALSE(Collision::IsClearSpotTest(sketch.At(12, 0), 16, 16, 16));
    EXPECT_THAT(Collision::FindCollisionTile(1, sketch.At(12, 0), 16, 16, 64),
                ElementsAre(Point(kO, kO), Point(kO, kO + 1), Point(kO, kO + 3)));
}

TEST(QueriesTest, SightIsStricterAlongALine) {
    // Both boxes are in row 1, four cells apart. CanHit gets past a floor or a slope that stops
    // CanHitLine, but not between blocks right above and below the row. An unloaded cell in row 0
    // blocks both.
    for (const auto& [picture, canHit, canHitLine] : {std::tuple("", true, true),
                                                      {"||#####", true, false},
                                                      {"  #||  #", false, false},
                                                      {"|  #", false, false},
                                                      {"|  1", true, false},
                                                      {"|  =", true, true},
                                                      {"|    #", false, false},
                                                      {"  ?", false, false}}) {
        SCOPED_TRACE(picture);
        const TileSketch sketch(picture);
        EXPECT_EQ(Collision::CanHit(sketch.At(0, 16), 16, 16, sketch.At(64, 16), 16, 16), canHit);
        EXPECT_EQ(Collision::CanHitLine(sketch.At(0, 16), 16, 16, sketch.At(64, 16), 16, 16), canHitLine);
    }
}

TEST(QueriesTest, AFreeLineEndsExactlyOnItsLastCell) {
    const TileSketch sketch("");
    for (int x = 5; x < 95; ++x) {
        for (int y = 5; y < 95; ++y) {
            Point end;
            ASSERT_TRUE(Collision::TupleHitLine(50, 50, x, y, 0, 0, {}, end.X, end.Y));
            ASSERT_EQ(end, Point(x, y));
        }
    }
}

TEST(QueriesTest, LinesStopAtBlocksAndWalls) {
    const TileSketch sketch("   # #");
    Point hit;
    // A listed cell is passed over, so the line ends at column 5 instead of 3.
    const Array ignored{Collision::CellKey(kO + 3, kO)};
    Collision::TupleHitLine(kO, kO, kO + 9, kO, 0, 0, ignored, hit.X, hit.Y);
    EXPECT_EQ(hit, Point(kO + 5, kO));

    sketch.Cell(2, 0).wall(WallID::Stone);
    Collision::TupleHitLineWall(kO, kO, kO + 9, kO, hit.X, hit.Y);
    EXPECT_EQ(hit, Point(kO + 2, kO));

    Array<float, 3> samples;
    Collision::LaserScan(sketch.At(8, 8), {1, 0}, 32, 200, samples);
    // Only the middle sample meets the block. Its edge is 40 pixels from the start, yet the result
    // is 48, because the distance counts whole cells: 3 * 16.
    EXPECT_THAT(samples, ElementsAre(200, 48, 200));
}

TEST(QueriesTest, SegmentsMeetEachOtherAndBoxes) {
    EXPECT_THAT(Collision::CheckLinevLine({0, 0}, {10, 10}, {0, 10}, {10, 0}), ElementsAre(Vector2(5, 5)));
    // Segments that overlap on one line give both ends of the overlap.
    EXPECT_THAT(Collision::CheckLinevLine({0, 0}, {8, 0}, {4, 0}, {20, 0}), ElementsAre(Vector2(4, 0), Vector2(8, 0)));
    EXPECT_THAT(Collision::CheckLinevLine({0, 0}, {8, 0}, {0, 5}, {8, 5}), IsEmpty());
    // A first segment without length gives back its own point, even 2 pixels off the other
    // segment.
    EXPECT_THAT(Collision::CheckLinevLine({4, 2}, {4, 2}, {0, 0}, {8, 0}), ElementsAre(Vector2(4, 2)));

    const Vector2 corner(40, -5);
    const Vector2 size(10, 10);
    float along = 0;
    EXPECT_TRUE(Collision::CheckAABBvLineCollision(corner, size, {0, 0}, {100, 0}, 2, along));
    EXPECT_FLOAT_EQ(along, 40);
    // Half the width counts on each side: 8 - 4 = 4 reaches into the box, whose lower edge is at
    // 5.
    EXPECT_TRUE(Collision::CheckAABBvLineCollision(corner, size, {0, 8}, {100, 8}, 8, along));
    EXPECT_FALSE(Collision::CheckAABBvLineCollision(corner, size, {0, -10}, {60, 50}, 8, along));
    // Both ends lie outside, but the line crosses the box from corner to corner.
    EXPECT_TRUE(Collision::CheckAABBvLineCollision(corner, size, {25, -20}, {65, 20}));
    EXPECT_FALSE(Collision::CheckAABBvLineCollision(corner, size, {0, -10}, {60, 50}));
}

} // namespace
} // namespace sod

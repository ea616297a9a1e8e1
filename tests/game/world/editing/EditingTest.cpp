/*
 * Edits a small world through the placing, killing, replacing, pounding, wall, wire and damage
 * calls, then checks the cells and the dropped items. The fixture lays a dirt floor with an
 * emptied cell above it, and most tests work on that pair. Drops gather in the shared item pool,
 * so the counts in a test cover everything it has done so far, not just the last call.
 */
#include "content/ids/AllTiles.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/TorchID.h"
#include "content/ids/WallID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/Paint.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/ReplaceTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/Walls.h"
#include "game/world/editing/Wires.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/TileObjectData.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod::WorldGen {
namespace {

// The dirt fills columns 20 to 79 and rows 51 to 53. That makes (50, 51) a surface block, and (50,
// 50) the free cell on top of it.
class Editing : public testing::Test {
protected:
    Editing() {
        TileObjectData::Initialize();
        SmallWorld::Fill(20, 51, 60, 3, TileID::Dirt);
        cell.ClearEverything();
    }

    static int Dropped(int type) {
        int count = 0;
        for (const Item& item : Main::item) {
            // Stacks are summed, so one item holding three counts as three.
            count += item.active && item.type == type ? item.stack : 0;
        }
        return count;
    }

    // Declared ahead of the two tiles because members are initialised in this order, and the tiles
    // are looked up in this world.
    SmallWorld world{100, 100};
    Tile cell = Main::tile(50, 50);
    Tile floor = Main::tile(50, 51);
};

TEST_F(Editing, GrassNeedsItsSoilAndPeelsOffBeforeTheBlockBreaks) {
    EXPECT_FALSE(PlaceTile(50, 50, TileID::Grass, true, true));
    // An occupied cell refuses stone, yet the same dirt accepts grass, which converts its soil
    // instead of filling a cell.
    EXPECT_FALSE(PlaceTile(50, 51, TileID::Stone));
    ASSERT_TRUE(PlaceTile(50, 51, TileID::Grass));
    // With the last argument true the hit only strips the grass: the dirt stays and nothing drops.
    // The second call, without it, breaks the block.
    KillTile(50, 51, true);
    EXPECT_TRUE(floor.active() && floor.type() == TileID::Dirt);
    EXPECT_EQ(Dropped(ItemID::DirtBlock), 0);
    KillTile(50, 51);
    EXPECT_FALSE(floor.active());
    EXPECT_EQ(Dropped(ItemID::DirtBlock), 1);
}

TEST_F(Editing, TorchesNeedSupportAndADryCell) {
    EXPECT_FALSE(PlaceTile(50, 40, TileID::Torches));
    // Liquid is what refuses the plain torch, since the floor below gives support. The cursed
    // style is accepted in the same wet cell.
    cell.liquid(100);
    EXPECT_FALSE(PlaceTile(50, 50, TileID::Torches));
    EXPECT_TRUE(PlaceTile(50, 50, TileID::Torches, false, false, -1, TorchID::Cursed));
    KillTile(50, 50);
    EXPECT_EQ(Dropped(ItemID::CursedTorch), 1);
}

TEST_F(Editing, ATrunkProtectsItsGroundButABranchDoesNot) {
    cell.ResetToType(TileID::Trees);
    KillTile(50, 51);
    EXPECT_TRUE(floor.active());
    // Joined by ||, the three calls must each refuse for this to hold.
    EXPECT_FALSE(CanKillTile(50, 51) || PoundTile(50, 51) || ReplaceTile(50, 51, TileID::Stone, 0));
    // This frame marks the tree cell as a branch, so the ground beneath is released although the
    // cell is still a tree.
    cell.SetFrameXY(66, 22);
    EXPECT_TRUE(CanKillTile(50, 51) && IsTileReplacable(50, 51));
}

TEST_F(Editing, ReplacingKeepsTheSlopeAndDropsTheOldBlock) {
    ASSERT_TRUE(SlopeTile(50, 51, 1) && paintTile(50, 51, PaintID::RedPaint));
    // A torch is no substitute for a block, so the floor must be unchanged for the replacement
    // below.
    EXPECT_FALSE(ReplaceTile(50, 51, TileID::Torches, 0));
    EXPECT_FALSE(ReplaceTile(50, 50, TileID::Stone, 0)) << "an empty cell is not dirt";
    ASSERT_TRUE(ReplaceTile(50, 51, TileID::Stone, 0));
    EXPECT_EQ(floor.slope(), 1);
    // The paint goes with the old block, while the slope carries over to the new one.
    EXPECT_EQ(floor.color(), 0);
    EXPECT_EQ(Dropped(ItemID::DirtBlock), 1);
}

TEST_F(Editing, APlatformCyclesThroughItsShapes) {
    PlaceTile(50, 40, TileID::Platforms);
    // A fresh platform is solid, so four pounds close the cycle.
    for (const int shape :
         {Tile::Type_SlopeDownRight, Tile::Type_SlopeDownLeft, Tile::Type_Halfbrick, Tile::Type_Solid}) {
        PoundPlatform(50, 40);
        EXPECT_EQ(Main::tile(50, 40).blockType(), shape);
    }
}

TEST_F(Editing, WallsAndWiresDropOnceAndDungeonWallsHold) {
    PlaceWall(50, 50, WallID::BlueDungeonUnsafe);
    KillWall(50, 50);
    EXPECT_EQ(cell.wall(), WallID::BlueDungeonUnsafe);
    PlaceWall(51, 50, WallID::Wood);
    KillWall(51, 50);
    // The wall is already gone, so a second kill must add no second drop.
    KillWall(51, 50);
    EXPECT_EQ(Dropped(ItemID::WoodWall), 1);
    // The operands run from left to right: the wire goes in, a duplicate is refused, another kind
    // of wire is not found, and the right kind comes out.
    EXPECT_TRUE(PlaceWire4(50, 50) && !PlaceWire4(50, 50) && !KillWire(50, 50) && KillWire4(50, 50));
    EXPECT_EQ(Dropped(ItemID::Wire), 1);
}

TEST_F(Editing, EveryTypeIsSafeAtAndBeyondTheEdges) {
    // Both ends of the range lie outside the valid types, and the points include cells beyond the
    // 100 by 100 world. The loop asserts nothing; getting through it is the check.
    for (int type = -1; type <= TileID::Count; ++type) {
        for (const Point at :
             {Point(-1, -1), Point(0, 0), Point(99, 99), Point(6, 6), Point(50, 50), Point(100000, 50)}) {
            PlaceTile(at.X, at.Y, type, false, true);
            PlaceWall(at.X, at.Y, type);
            PoundPlatform(at.X, at.Y);
            RangeFrame(at.X, at.Y, at.X + 1, at.Y + 1);
            KillWall(at.X, at.Y);
            KillTile(at.X, at.Y);
        }
    }
    EXPECT_FALSE(PlaceWire(-1, 0) || PlaceLiquid(100, 0, LiquidID::Water, 255) || paintTile(0, 100, 1));
}

TEST_F(Editing, DamageAddsUpHealsAndIsClearedWithItsCell) {
    HitTile hits;
    const int id = hits.HitObject(50, 51, HitTile::TILE);
    EXPECT_EQ(hits.AddDamage(id, 10), 10);
    // Asking again for the same cell and kind finds the same record, so 10 and 20 add up to 30.
    EXPECT_EQ(hits.AddDamage(hits.HitObject(50, 51, HitTile::TILE), 20), 30);
    for (int count = 0; count < 25; ++count) {
        hits.Prune();
    }
    // Adding 0 serves to read the damage: 25 prunes have brought 30 down to 1. One more prune
    // removes the record.
    EXPECT_EQ(hits.AddDamage(id, 0, false), 1);
    hits.Prune();
    EXPECT_EQ(hits.TryFinding(50, 51, HitTile::TILE), -1);

    floor.wall(WallID::Wood);
    for (const int kind : {HitTile::TILE, HitTile::WALL}) {
        hits.AddDamage(hits.HitObject(50, 51, kind), 30);
    }
    // One call must drop both the tile's and the wall's record.
    hits.ClearThisTile(50, 51);
    for (const int kind : {HitTile::TILE, HitTile::WALL}) {
        EXPECT_EQ(hits.TryFinding(50, 51, kind), -1);
    }
}

} // namespace
} // namespace sod::WorldGen

// The objects that do more than stand and break.
#include "content/ids/AllTiles.h"
#include "content/ids/ItemID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/FrameState.h"
#include "game/state/WorldProgress.h"
#include "game/world/editing/KillTile.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Objects.h"
#include "game/world/objects/Toggles.h"
#include "support/EnglishTexts.h"
#include "support/ObjectYard.h"

namespace sod::WorldGen {
namespace {

// Adds two helpers for taking away support and for standing a player in the way. Offsets are
// counted in cells from kX, kY.
class ObjectRules : public ObjectYard {
protected:
    // Emptying the cell tells nobody, so the cells around it are framed afterwards; that is when
    // objects notice that their support has gone.
    static void Dig(int dx, int dy) {
        At(dx, dy).ClearEverything();
        SquareTileFrame(kX + dx, kY + dy);
    }
    // Positions are in pixels, 16 to a cell. The player limit is set to 1 so that slot 0 is within
    // it.
    static void PutPlayerOnTheSpot() {
        Main::maxActivePlayers = 1;
        Main::player[0].active = true;
        Main::player[0].position = Vector2(kX * 16, kY * 16);
    }
};

TEST_F(ObjectRules, ALockedDoorOpensOnceUnlockedAndDoesNotCloseOnAPlayer) {
    constexpr int kLockedStyle = 11;
    // The door fills rows -1 to 1, so these two blocks are its lintel and its sill.
    Put(0, -2);
    Put(0, 2);
    ASSERT_TRUE(PlaceDoor(kX, kY, TileID::ClosedDoor, kLockedStyle));
    At(0, 1).color(PaintID::RedPaint);
    EXPECT_FALSE(OpenDoor(kX, kY, -1));
    UnlockDoor(kX, kY + 1);
    // A block on the right stands in the way of the swing, so opening that way fails while opening
    // to the left still works.
    Put(1, 1);
    EXPECT_FALSE(OpenDoor(kX, kY, 1));
    ASSERT_TRUE(OpenDoor(kX, kY, -1));
    // An open door is two cells wide and three high; a closed one is a single column of three.
    EXPECT_EQ(CountCells(TileID::OpenDoor), 6);
    EXPECT_EQ(At(-1, 1).frameX(), 36);
    // The paint was put on the closed door's lowest cell and must also be on the part that swung
    // out.
    EXPECT_EQ(At(-1, 1).color(), PaintID::RedPaint);

    PutPlayerOnTheSpot();
    // The call names the swung-out column while the player stands in the frame. Only the third
    // argument, true, closes the door in spite of him.
    EXPECT_FALSE(CloseDoor(kX - 1, kY));
    EXPECT_TRUE(CloseDoor(kX - 1, kY, true));
    EXPECT_EQ(CountCells(TileID::ClosedDoor), 3);
    EXPECT_EQ(CountCells(TileID::OpenDoor), 0);
    EXPECT_FALSE(CloseDoor(kX - 1, kY, true)) << "Nothing stands there any more, or something else beside it.";
}

TEST_F(ObjectRules, TrapdoorsAndGatesReturnToWhereTheyWere) {
    Put(-1, 0);
    Put(2, 0);
    ASSERT_TRUE(PlaceObject(kX, kY, TileID::TrapdoorClosed));
    for (const bool fromAbove : {true, false}) {
        // Shifted from above, the trapdoor swings down to row 1, otherwise up to row -1.
        const int swingRow = fromAbove ? 1 : -1;
        // With 0 as last argument a closed trapdoor refuses to move, so the next call still finds
        // it shut.
        EXPECT_FALSE(ShiftTrapdoor(kX, kY, fromAbove, 0));
        ASSERT_TRUE(ShiftTrapdoor(kX + 1, kY, fromAbove));
        EXPECT_TRUE(Area(TileID::TrapdoorOpen).Owns(At(1, swingRow)));
        // The second shift names a cell in the swung-out row, yet the trapdoor must come back
        // whole to its first place.
        ASSERT_TRUE(ShiftTrapdoor(kX, kY + swingRow, fromAbove));
        EXPECT_TRUE((Footprint{TileID::TrapdoorClosed, kX, kY, 2, 1}.IsWhole()));
    }

    Clear();
    Put(0, -1);
    // The gate is five cells high, rows 0 to 4, so its supports are at -1 and 5. It can be worked
    // from its lowest cell.
    Put(0, 5);
    ASSERT_TRUE(PlaceObject(kX, kY, TileID::TallGateClosed));
    ASSERT_TRUE(ShiftTallGate(kX, kY + 4, false));
    EXPECT_EQ(CountCells(TileID::TallGateOpen), 5);
    PutPlayerOnTheSpot();
    EXPECT_FALSE(ShiftTallGate(kX, kY + 2, true));
}

TEST_F(ObjectRules, AChestOutlivesItsFloorUntilItIsEmptyAndSparesTheOneBelow) {
    Floor();
    const int upper = PlaceChest(kX, kY);
    ASSERT_GE(upper, 0);
    Main::chest[upper]->item[0].SetDefaults(ItemID::Wood);
    // Both floor cells go, but the item inside keeps the chest's four cells in place.
    Dig(0, 1);
    Dig(1, 1);
    EXPECT_EQ(CountCells(TileID::Containers), 4);

    Put(0, 3);
    Put(1, 3);
    // The second chest fills rows 1 and 2, directly under the first. It does not count as a floor,
    // so the upper one falls once it is empty.
    ASSERT_GE(PlaceChest(kX, kY + 2), 0);
    Main::chest[upper]->item[0].TurnToAir();
    // Emptying the chest changes no tile, so its check has to be started by hand.
    TileFrame(kX, kY);
    EXPECT_EQ(CountCells(TileID::Containers), 4);
    EXPECT_EQ(TakeDrops(), std::vector{ItemID::Chest});
}

TEST_F(ObjectRules, WhatCannotBeRemovedIsNotBrokenForEver) {
    Floor();
    Place3x1(kX, kY, TileID::Teleporter, 0);
    Place3x2(kX, kY - 1, TileID::Hellforge);
    ASSERT_EQ(CountCells(TileID::Hellforge), 6);
    // The whole floor under the teleporter goes, but the forge standing on it keeps it from being
    // removed. Drops are checked as well, since an object that stays must not give its item.
    for (const int dx : {-1, 0, 1}) {
        Dig(dx, 1);
    }
    EXPECT_EQ(CountCells(TileID::Teleporter), 3) << "It hangs there until the forge is gone";
    EXPECT_TRUE(TakeDrops().empty());

    // As a damaged world or message may have it: a dresser that holds something, without its feet.
    Clear();
    Floor();
    Place3x2(kX, kY, TileID::Dressers);
    // The chest entry is found by the dresser's upper left cell, one left of and one above the
    // cell it was placed by.
    Main::chest[Chest::FindChest(kX - 1, kY - 1)]->item[0].SetDefaults(ItemID::Gel);
    Dig(0, 0);
    EXPECT_GT(CountCells(TileID::Dressers), 0);
    EXPECT_TRUE(TakeDrops().empty());

    // A piece of an anvil for its floor.
    Clear();
    Floor();
    Main::chest[PlaceChest(kX, kY)]->item[0].SetDefaults(ItemID::Gel);
    // Write sets the cell without any placing rules, so half of an anvil ends up under the full
    // chest.
    Footprint{TileID::Anvils, kX, kY + 1}.Write();
    SquareTileFrame(kX, kY + 1);
    EXPECT_EQ(CountCells(TileID::Containers), 4);
    EXPECT_TRUE(TakeDrops().empty());
}

TEST_F(ObjectRules, ClingingObjectsMoveToWhatIsLeft) {
    struct Case {
        int type;
        int frameX;
        Point other;
        int movedFrameX;
    };
    // Each row gives the starting frame, the second support and the frame expected after the move.
    // The torch goes from 66 to 110, so its offset of 66 is kept and only 44 is added for the new
    // side.
    for (const Case& test : {Case{TileID::Torches, 66, {1, 0}, 110},
                             {TileID::ProjectilePressurePad, 0, {0, -1}, 22},
                             {TileID::StinkbugHousingBlocker, 0, {-1, 0}, 54}}) {
        Clear();
        Put(0, 1);
        Put(test.other.X, test.other.Y);
        Footprint{test.type, kX, kY, 1, 1, {test.frameX, 0}}.Write();
        Dig(0, 1);
        EXPECT_EQ(At(0, 0).frameX(), test.movedFrameX) << test.type;
        // With the second support gone as well, nothing is left to cling to and the object must
        // vanish.
        Dig(test.other.X, test.other.Y);
        EXPECT_FALSE(At(0, 0).active()) << test.type;
    }
}

TEST_F(ObjectRules, SignsAndLeversFallBackOnTheWall) {
    for (const auto& [type, wallFrameX] : {std::pair{TileID::Signs, 144}, {TileID::Lever, 72}}) {
        Clear();
        Floor();
        Wall();
        ASSERT_TRUE(PlaceObject(kX, kY, type));
        // Only one of the two floor cells goes, which is enough to send the object to the wall.
        // All four of its cells must survive the change.
        Dig(0, 1);
        EXPECT_EQ(At(0, -1).frameX(), wallFrameX);
        EXPECT_EQ(CountCells(type), 4);
    }
}

TEST_F(ObjectRules, AGeyserKeepsItsFacingWhenItMovesToTheCeiling) {
    for (const int facing : {0, 36}) {
        Clear();
        Floor();
        Put(0, -1);
        Put(1, -1);
        // The facing is a frame offset of 0 or 36. Hanging from the ceiling adds 72 to it, so 36
        // becomes 108.
        Footprint{TileID::GeyserTrap, kX, kY, 2, 1, {facing, 0}}.Write();
        TileFrame(kX, kY);
        EXPECT_EQ(At(0, 0).frameX(), facing);
        Dig(0, 1);
        EXPECT_EQ(At(0, 0).frameX(), facing + 72);
    }
}

TEST_F(ObjectRules, SaplingsAndStalactitesFollowTheirBlock) {
    Floor(TileID::Sand);
    Place1x2(kX, kY, TileID::Saplings, 0);
    TileFrame(kX, kY);
    // A band is 54 wide and holds several looks. Dividing leaves the band alone, so the check does
    // not depend on which look was picked; band 6 covers 324 to 377.
    EXPECT_EQ(At(0, -1).frameX() / 54, 6);

    struct Case {
        int ceiling;
        bool spiders;
        int band;
    };
    for (const Case& test : {Case{TileID::Ebonstone, false, 5}, {TileID::Stone, true, 2}, {TileID::Hive, false, 3}}) {
        Clear();
        Put(0, -1, test.ceiling);
        PlaceTight(kX, kY, test.spiders);
        ASSERT_TRUE(At(0, 0).active()) << test.ceiling;
        EXPECT_EQ(At(0, 0).frameX() / 54, test.band);
        // Losing the ceiling must take the whole stalactite, not just its top cell.
        Dig(0, -1);
        EXPECT_EQ(CountCells(TileID::Stalactite), 0);
    }
}

TEST_F(ObjectRules, EveryStationIsPlacedTheWayItsCheckWantsIt) {
    Floor();
    Place3x3(kX, kY, TileID::Chimney);
    // The check must look for the object from the same origin the placing used; otherwise it would
    // break what was just placed.
    TileFrame(kX, kY);
    EXPECT_EQ(CountCells(TileID::Chimney), 9);
}

TEST_F(ObjectRules, SwitchingGoesRoundAndLeavesTheObjectWhole) {
    struct Case {
        int type;
        // All the switches take a column and a row, so one loop can drive music boxes, monoliths
        // and fountains alike.
        void (*toggle)(int, int);
        int states;
    };
    for (const Case& test : {Case{TileID::MusicBoxes, SwitchMB, 2},
                             {TileID::LunarMonolith, SwitchMonolith, 2},
                             {TileID::ShimmerMonolith, SwitchMonolith, 3},
                             {TileID::WaterFountain, SwitchFountain, 2}}) {
        Clear();
        Floor();
        ASSERT_TRUE(PlaceObject(kX, kY, test.type));
        const Point off(At(0, 0).frameX(), At(0, 0).frameY());
        // The frame must differ from the first one until the last turn brings it back. With three
        // states, turns 1 and 2 differ and turn 3 matches.
        for (int turn = 1; turn <= test.states; turn++) {
            test.toggle(kX, kY);
            // Framing runs the object's own check, so one that was switched only in part would
            // break here.
            SquareTileFrame(kX, kY);
            ASSERT_TRUE(At(0, 0).active()) << test.type;
            EXPECT_EQ(Point(At(0, 0).frameX(), At(0, 0).frameY()) == off, turn == test.states) << test.type;
        }
    }
}

TEST_F(ObjectRules, WhatAnObjectHoldsComesOutWithIt) {
    Floor();
    PlaceXmasTree(kX, kY);
    // Ornament 11 goes into slot 2 through one cell of the tree and is read back through another.
    // Slot 1 was not set and gives -1.
    setXmasTree(kX + 1, kY - 3, 2, 11);
    EXPECT_EQ(checkXmasTreeDrop(kX, kY, 2), 11);
    EXPECT_EQ(checkXmasTreeDrop(kX, kY, 1), -1);
    Dig(0, 1);
    // The order matters in this comparison: the ornament comes out before the tree, while the gem
    // lock further down comes out before its gem.
    EXPECT_EQ(TakeDrops(), (std::vector{ItemID::WhiteAndGreenBulb, ItemID::ChristmasTree}));

    Clear();
    Wall();
    Place3x3Wall(kX, kY, TileID::GemLocks, 6);
    ToggleGemLock(kX, kY, true);
    KillTile(kX, kY);
    EXPECT_EQ(TakeDrops(), (std::vector{ItemID::GemLockAmber, ItemID::LargeAmber}));
}

TEST_F(ObjectRules, APotUnderWaterGivesGlowsticksInPlaceOfTorches) {
    constexpr int kIceStyle = 4;
    for (const bool wet : {false, true}) {
        At(0, 0).liquid(wet ? 255 : 0);
        std::set<int> loot;
        // Loot is random, so the drops of 200 pots are gathered in one set. A single torch under
        // water, or a single glowstick in the dry, fails the checks below.
        for (int pot = 0; pot < 200; pot++) {
            SpawnThingsFromPot(kX, kY, kX, kY, kIceStyle);
            std::ranges::copy(TakeDrops(), std::inserter(loot, loot.end()));
        }
        EXPECT_EQ(loot.contains(ItemID::IceTorch), !wet);
        EXPECT_EQ(loot.contains(ItemID::StickyGlowstick), wet);
        EXPECT_TRUE(loot.contains(ItemID::CopperCoin) && loot.contains(ItemID::Rope));
    }
}

TEST_F(ObjectRules, TheFirstOrbGivesTheGunAndTheThirdCallsTheBoss) {
    LoadEnglish();
    for (int orb = 1; orb <= 3; orb++) {
        // Breaking one cell takes the whole orb, so a new one is written each time round.
        Footprint{TileID::ShadowOrbs, kX, kY, 2, 2}.Write();
        KillTile(kX + 1, kY + 1);
        // The count goes 1, 2 and then back to 0 with the third orb.
        EXPECT_EQ(shadowOrbCount, orb % 3);
        if (orb == 1) {
            EXPECT_EQ(TakeDrops(), (std::vector{ItemID::Musket, ItemID::MusketBall}));
        }
    }
}

TEST_F(ObjectRules, ALoadedCrystalGetsItsFloorMendedOrVanishes) {
    Footprint{TileID::Heart, kX, kY, 2, 2}.Write();
    Footprint{TileID::Heart, kX + 4, kY, 2, 2}.Write();
    // The first crystal has only one floor cell, and that one is sloped; the second has no floor
    // at all.
    Put(1, 2);
    At(1, 2).slope(1);
    FixHearts();
    // One crystal is left of the two. Its floor becomes solid in both cells, even the one that was
    // empty, and the other goes without a drop.
    EXPECT_EQ(CountCells(TileID::Heart), 4);
    EXPECT_TRUE(SolidTile(kX, kY + 2) && SolidTile(kX + 1, kY + 2));
    EXPECT_TRUE(TakeDrops().empty());
}

TEST_F(ObjectRules, NoCoordinateIsUnsafe) {
    // The values are the first and last columns, those just beyond them, and the limits of int,
    // where adding or subtracting a cell would overflow.
    for (const int x : {INT_MIN, -1, 0, 1, Main::maxTilesX - 1, Main::maxTilesX, INT_MAX}) {
        for (const int y : {INT_MIN, -1, 0, 1, Main::maxTilesY - 1, Main::maxTilesY, INT_MAX}) {
            for (int type = 0; type < TileID::Count; type++) {
                EXPECT_FALSE(PlaceObject(x, y, type));
                // A lone cell is the remnant of an object that reaches over the edge.
                Footprint{type, x, y, 1, 1, {kFrameStep, kFrameStep}}.Write();
                // Every check is run with every type, including types it is not made for, and must
                // get through without throwing.
                for (const auto check : {Check1x2, Check1xX, Check2x1, Check2xX, Check2x2, Check3x2, Check3x3, Check6x3,
                                         CheckChest, CheckSign, CheckTrapDoor, CheckTallGate}) {
                    EXPECT_NO_THROW(check(x, y, type));
                }
            }
            EXPECT_FALSE(OpenDoor(x, y, 1) || CloseDoor(x, y) || ShiftTrapdoor(x, y, true) || PlacePot(x, y));
        }
    }
    // The flag is global and must be down again after all these checks, including those that found
    // only a remnant.
    EXPECT_FALSE(destroyObject);
}

} // namespace
} // namespace sod::WorldGen

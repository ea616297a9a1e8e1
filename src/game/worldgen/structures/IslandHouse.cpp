/*
 * Builds a small sunplate house on a sky island and fills it. IslandHouse rolls the proportions,
 * levels the floor with the ground outside the door and then calls the House methods, which derive
 * their positions from the middle, floor and door side. Raise must come first, because it fills
 * the whole box before hollowing it and would erase anything already inside. The shared house
 * counter picks the chest's prize and advances after the chest is placed.
 */
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/world/growth/Trees.h"
#include "game/world/objects/Toggles.h"
#include "game/world/objects/TwoWide.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/SkyIslands.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kDesertIsland = 1;
constexpr int kTries = 100000;

/// The first houses of a world get these in turn.
constexpr Array<int, 4> kPrizes{ItemID::ShinyRedBalloon, ItemID::Starfury, ItemID::LuckyHorseshoe,
                                ItemID::CelestialMagnet};

struct FurnitureSet {
    int doorStyle;
    int tableType;
    int tableStyle;
    int chairStyle;
};

constexpr FurnitureSet kSkyware{9, TileID::Tables, 7, 10};
constexpr FurnitureSet kFlesh{5, TileID::Tables, 5, 8};
constexpr FurnitureSet kLesion{38, TileID::Tables2, 2, 38};

FurnitureSet ChooseFurniture(int x) {
    if (!remixWorldGen) {
        return kSkyware;
    }
    const int middle = Main::maxTilesX / 2;
    // With drunkWorldGen the side of the map decides. In a world 4200 wide with crimsonLeft, x
    // 1500 gets the flesh set, while 2100 and beyond get the lesion set.
    const bool onCrimsonSide = drunkWorldGen ? (GenVars::crimsonLeft ? x < middle : x > middle) : crimson;
    return onCrimsonSide ? kFlesh : kLesion;
}

void LaySunplate(int x, int y) {
    Lay(x, y, TileID::Sunplate);
    Drain(x, y);
    Main::tile(x, y).wall(WallID::None);
}

/// Visits a box without its two top corners.
void ForRoofedBox(int left, int top, int right, int bottom, auto visit) {
    Cells::ForEach(left, top, right, bottom, [&](int x, int y) {
        if (y != top || (x != left && x != right)) {
            visit(x, y);
        }
    });
}

struct House {
    int middle = 0;
    int doorSide = 0;
    int halfWidth = 0;
    int height = 0;
    /// The lowest row of the room.
    int floor = 0;

    int Left() const { return middle - halfWidth; }
    int Right() const { return middle + halfWidth; }
    int Top() const { return floor - height; }

    void Raise(int doorStyle) const {
        // The shell reaches one cell past the room at the sides and two above and below. Hollowing
        // spares the room's two top corners, so they stay solid plate.
        ForRoofedBox(Left() - 1, Top() - 2, Right() + 1, floor + 2, LaySunplate);
        ForRoofedBox(Left(), Top(), Right(), floor, [](int x, int y) { Hollow(x, y, WallID::DiscWall); });
        // The door replaces part of the side wall, and two cells on either side are cleared for
        // passage. With middle 500, half width 8 and door side 1 it stands at 509, columns 507 to
        // 511 are dug, and the pillar rises at 490.
        const int door = middle + (halfWidth + 1) * doorSide;
        Cells::ForEach(door - 2, floor - 2, door + 2, floor, Dig);
        Furnish(door, floor, TileID::ClosedDoor, doorStyle);
        const int pillar = middle - (halfWidth + 2) * doorSide;
        Cells::ForEach(pillar, Top(), pillar, floor + 2, LaySunplate);
    }

    void PlaceChest() const {
        const int number = GenVars::skyIslandHouseCount;
        // Houses 0 to 3 take the prizes in order; later ones get a random one.
        const int prize = kPrizes[number < kPrizes.Length() ? number : GenDice::Next(kPrizes.Length())];
        AddBuriedChest(middle, floor - 3, prize, false, getGoodWorldGen ? ChestStyle::LockedGold : ChestStyle::Skyware);
    }

    /// Indoors only when there is no room outside.
    void PlaceFountain(int style) const {
        for (int tries = 0; tries < kTries; tries++) {
            const int x = middle + GenDice::Between(-50, 50);
            const int y = floor + GenDice::Next(21);
            // The second test matters for empty cells that still carry the type of the plate once
            // laid there, which marks the inside of the house. It is dropped after half of the
            // tries.
            if (IsFilled(x, y) || (tries < kTries / 2 && Main::tile(x, y).type() == TileID::Sunplate)) {
                continue;
            }
            Place2xX(x, y, TileID::WaterFountain, style);
            // Whether the fountain was placed is read from the cell. It is switched once, and
            // after the last try the island goes without.
            if (IsFilled(x, y)) {
                SwitchFountain(x, y);
                return;
            }
        }
    }

    void GlazeWindows() const {
        const int reach = halfWidth >= 11 ? 2 : 1;
        // The windows are three rows high and end at this row. With floor 300 and height 6 the top
        // is 294 and the sill 297, so rows 295 to 297 become glass.
        const int sill = (floor + 1 + Top()) / 2;
        for (const int side : {-1, 1}) {
            const int window = middle + side * (halfWidth / 2 - 1);
            Cells::ForEach(window - reach, sill - 2, window + reach, sill,
                           [](int x, int y) { Main::tile(x, y).wall(WallID::Glass); });
        }
    }

    void SetTable(const FurnitureSet& furniture) const {
        // The table stands in the half away from the door: with middle 500, half width 8 and the
        // door on the right it is at 495, with chairs at 493 and 497 facing it.
        const int table = middle - (halfWidth / 2 + 1) * doorSide;
        Furnish(table, floor, furniture.tableType, furniture.tableStyle);
        SetChair(table - 2, floor, furniture.chairStyle, true);
        SetChair(table + 2, floor, furniture.chairStyle, false);
    }

    void HangBanners() const {
        // One row lower than the other hooks, because the corner cell above is still plate and
        // gives the banner its hold.
        const Point backCorner(middle - halfWidth * doorSide, Top() + 1);
        for (const Point hook : {Point(Left() + 1, Top()), Point(Right() - 1, Top()), backCorner}) {
            Furnish(hook.X, hook.Y, TileID::Banners, GenDice::Next(7, 10));
        }
    }

    void PlantPalms() const {
        int wanted = GenDice::Between(3, 5);
        for (int tries = 0; tries < kTries && wanted > 0; tries++) {
            const int x = middle + GenDice::Between(-50, 50);
            const int y = floor + GenDice::Between(-10, 20);
            if (IsOpen(x, y)) {
                GrowPalmTree(x, y + 1);
                // A try counts when a trunk now fills the cell, so failed growth costs a try but
                // no palm.
                wanted -= ToInt(IsFilled(x, y));
            }
        }
    }
};

} // namespace

void IslandHouse(int x, int y, int islandStyle) {
    const FurnitureSet furniture = ChooseFurniture(x);
    House house{x, GenDice::OneIn(2) ? -1 : 1, GenDice::Next(7, 12), GenDice::Next(5, 7)};
    // Looks for the ground in the first column outside the door. The floor is the row above it, so
    // ground at 312 gives floor 311; if none is found within the range, y itself is used.
    const int doorstep = Cells::Ground(x + (house.halfWidth + 2) * house.doorSide, y - 15, y + 30);
    house.floor = doorstep < y + 30 ? doorstep - 1 : y;

    house.Raise(furniture.doorStyle);
    house.PlaceChest();
    if (islandStyle > 0) {
        house.PlaceFountain(islandStyle);
    }
    GenVars::skyIslandHouseCount++;
    house.SetTable(furniture);
    if (!remixWorldGen) {
        house.GlazeWindows();
        house.HangBanners();
    }
    if (islandStyle == kDesertIsland) {
        house.PlantPalms();
    }
}

} // namespace sod::WorldGen

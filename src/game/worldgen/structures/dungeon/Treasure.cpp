// The dungeon's chests and shelves.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/world/framing/TileFrame.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Fills the dungeon with locked biome chests, shelves with small items, and a chest for each room
// where one fits. The chests go through AddBuriedChest at randomly rolled cells, with many tries
// each. Shelves are short platforms built out from a brick wall, with the objects set on top once
// the platform stands. The three public functions work independently and read the dungeon's bounds
// and rooms from GenVars.
struct BiomeChest {
    int weapon;
    int style;
    int tileType = TileID::Containers;
};

BiomeChest EvilChest(bool ofCrimson) {
    return ofCrimson ? BiomeChest{ItemID::VampireKnives, ChestStyle::LockedCrimson}
                     : BiomeChest{ItemID::ScourgeoftheCorruptor, ChestStyle::LockedCorruption};
}

void PlaceBiomeChest(BiomeChest chest) {
    // The result is not used, so a chest is simply absent when all tries fail.
    GenDice::Retry(GenDice::kManyTries, [chest] {
        const auto [x, y] = RollDungeonCell(Main::worldSurface);
        return IsOpenDungeon(x, y) && AddBuriedChest(x, y, chest.weapon, false, chest.style, false, chest.tileType);
    });
}

void PlaceBooks(int x, int y) {
    constexpr int kSpellBookFrame = 90;
    const bool placed = Furnish(x, y - 1, TileID::Books);
    // One book in 50 changes its frame, and just in the lower part: with the surface at 300 and
    // the rock layer at 500, below row 400.
    if (GenDice::OneIn(50) && placed && y > (Main::worldSurface + Main::rockLayer) * 0.5) {
        Main::tile(x, y - 1).frameX(kSpellBookFrame);
    }
}

void PlaceBottleOrCandle(int x, int y) {
    Furnish(x, y - 1, GenDice::OneIn(4) ? TileID::WaterCandle : TileID::Bottles);
    // Looks at the tile rather than the roll, so a candle or a failed placement keeps its frame.
    if (Cells::Holds(x, y - 1, TileID::Bottles)) {
        Main::tile(x, y - 1).frameX(GenDice::OneIn(2) ? 18 : 36);
    }
}

bool TryShelf(const DungeonWalls& roomWall, const Array<int, 3>& styles) {
    const Point from = RollDungeonCell(GenVars::dMinY);
    if (!IsOpenDungeon(from.X, from.Y)) {
        return false;
    }
    const int outward = GenDice::OneIn(2) ? -1 : 1;
    // Moves against the outward direction until it meets a wall; the shelf then grows back into
    // the room from there.
    const auto [mount, y] = Seek(from, {-outward, 0}, IsFilled);
    const int first = mount + outward;
    // The wall must be dungeon brick for three rows, with no platform within three tiles and room
    // for objects above the first cell.
    if (mount < 5 || mount > Main::maxTilesX - 5 ||
        Cells::Any(mount, y - 1, mount, y + 1, std::not_fn(HoldsDungeonBrick)) ||
        BoxHolds(first - 3, y - 3, first + 3, y + 3, TileID::Platforms) || !IsClear(first, y - 3, first, y - 1)) {
        return false;
    }
    const Point blocked = Seek({first, y}, {outward, 0}, [](int i, int j) {
        return i <= GenVars::dMinX || i >= GenVars::dMaxX || !IsClear(i, j - 1, i, j + 1);
    });
    const bool books = GenDice::OneIn(2);
    // At least six free columns are needed. As a shelf is at most three long, three or more stay
    // open to walk through.
    if (Abs(blocked.X - first) < 6) {
        return false;
    }

    const int length = GenDice::Next(1, 4);
    // Compares with != because outward may be -1: from 50 with length 3 it visits 50, 49 and 48.
    for (int x = first; x != first + length * outward; x += outward) {
        const int wall = Main::tile(x, y).wall();
        // Chosen for each cell, so a shelf that crosses onto another wall changes style with it.
        const int style = styles[wall == roomWall[0] ? 0 : wall == roomWall[1] ? 1 : 2];
        Lay(x, y, TileID::Platforms);
        Main::tile(x, y).frameY(18 * style);
        TileFrame(x, y);
        if (books) {
            PlaceBooks(x, y);
        }
    }
    // Shelves without books get a single object next to the wall, and half of them get none.
    if (!books && GenDice::OneIn(2)) {
        PlaceBottleOrCandle(first, y);
    }
    return true;
}

/// Near the surface a room has the key in place of its prize.
bool TryRoomChest(int room, int prize) {
    // A room size of 50 gives a reach of 20, so the chest lands within 20 tiles of the centre on
    // each axis.
    const int reach = ToInt(GenVars::dRoomSize[room] * 0.4);
    const Point cell{GenVars::dRoomX[room] + GenDice::Between(-reach, reach),
                     GenVars::dRoomY[room] + GenDice::Between(-reach, reach)};
    if (cell.Y < Main::worldSurface + 50) {
        // Changes the local copy. The caller still counts the chest, so the prize it replaces is
        // passed over in this round.
        prize = ItemID::GoldenKey;
    }
    return AddBuriedChest(cell, prize, false, prize == ItemID::GoldenKey ? ChestStyle::Wooden : ChestStyle::LockedGold);
}

} // namespace

void PlaceDungeonBiomeChests() {
    PlaceBiomeChest({ItemID::PiranhaGun, ChestStyle::LockedJungle});
    PlaceBiomeChest(EvilChest(crimson));
    PlaceBiomeChest({ItemID::RainbowGun, ChestStyle::LockedHallowed});
    PlaceBiomeChest({ItemID::StaffoftheFrostHydra, ChestStyle::LockedFrozen});
    PlaceBiomeChest({ItemID::StormTigerStaff, ChestStyle::LockedDesert, TileID::Containers2});
    // Such worlds get the chests of both evils, the second being the one that `crimson` did not
    // choose.
    if (drunkWorldGen) {
        PlaceBiomeChest(EvilChest(!crimson));
    }
}

void PlaceDungeonShelves(const DungeonWalls& roomWall) {
    // Rolled once, so shelves on the same kind of wall look alike across the dungeon.
    const Array<int, 3> styles = RollThreeStyles(9, 13);
    PlaceOrGiveUp(Main::maxTilesX / 20, 1000, [&] { return TryShelf(roomWall, styles); });
}

void PlaceDungeonRoomChests() {
    const Array prizes{ItemID::Muramasa,  ItemID::CobaltShield, remixWorldGen ? ItemID::BubbleGun : ItemID::AquaScepter,
                       ItemID::BlueMoon,  ItemID::MagicMissile, ItemID::Valor,
                       ItemID::GoldenKey, ItemID::Handgun};
    int placed = 0;
    for (int room = 0; room < GenVars::numDRooms; room++) {
        // The prize depends on the chests placed, not on the room, so a room that fails does not
        // use one up. The count changes after Retry returns, so all tries in a room offer the same
        // prize. With eight prizes, the ninth chest starts again at Muramasa.
        placed += ToInt(GenDice::Retry(1000, [&] { return TryRoomChest(room, prizes[placed % prizes.Length()]); }));
    }
}

} // namespace sod::WorldGen

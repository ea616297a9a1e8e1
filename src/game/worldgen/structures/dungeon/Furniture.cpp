// What stands on the dungeon's floors.
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/dungeon/DungeonParts.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

// Scatters furniture over the dungeon's floors, after first trying to set the two stations. Each
// attempt rolls an open cell, drops it to the floor, moves it to the middle of that floor run and
// reads the wall there to fix the look. RollPiece then draws a piece that has a style for that
// look, and PlacePiece sets it with its chairs and table-top items. This constant marks a missing
// style, which RollPiece has to filter out before a style reaches Furnish.
constexpr int kUnavailable = -1;

/// The green and pink styles follow the blue one. Slab and tile walls have gothic furniture.
struct Styles {
    int blue;
    int gothic = kUnavailable;
};

constexpr Styles kChairStyles{13, 17};
// There is no gothic candle, so SetTable must test for gothic before it asks for this style.
constexpr Styles kCandleStyles{1};

struct Piece {
    FurnitureRoom room;
    Styles styles;
};

// The order matters: kFirstRarePiece is an index into this list, so the entries from Lamps (10) on
// count as rare.
constexpr Array<Piece, 13> kPieces{{
    {{TileID::Tables, 5, 4}, {10, 14}},
    {{TileID::WorkBenches, 4, 3}, {11, 15}},
    {{TileID::Statues, 3, 5}, {46}},
    {{TileID::Bookcases, 4, 6}, {1, 5}},
    {{TileID::Chairs, 3, 3}, kChairStyles},
    {{TileID::Beds, 5, 3}, {5}},
    {{TileID::Pianos, 5, 4}, {11}},
    {{TileID::Dressers, 5, 4}, {5}},
    {{TileID::Benches, 5, 4}, {6}},
    {{TileID::Bathtubs, 5, 3}, {21}},
    {{TileID::Lamps, 2, 4}, {24}},
    {{TileID::Candelabras, 3, 3}, {22}},
    {{TileID::GrandfatherClocks, 2, 5}, {30}},
}};

/// The narrow pieces from here on would fit nearly everywhere, so they are made rarer.
constexpr int kFirstRarePiece = 10;

/// The look of one spot.
struct Decor {
    int colour;
    bool gothic;

    // A bed in colour 2 gets style 5 + 2 = 7, while a gothic chair is 17 in any colour.
    int Of(Styles styles) const { return gothic ? styles.gothic : styles.blue + colour; }
};

const Piece& RollPiece(Decor decor) {
    int pick = GenDice::Next(kPieces.Length());
    // Three rare pieces in four are rolled again, and the second roll may still be rare. That cuts
    // their share on coloured walls from 3 in 13 to about 1 in 10.
    if (pick >= kFirstRarePiece && !GenDice::OneIn(4)) {
        pick = GenDice::Next(kPieces.Length());
    }
    // Ends because four of the pieces have a gothic style.
    while (decor.Of(kPieces[pick].styles) == kUnavailable) {
        pick = GenDice::Next(kPieces.Length());
    }
    return kPieces[pick];
}

void SetTable(int left, int right, int y, Decor decor) {
    for (int x = left; x <= right; x++) {
        if (!GenDice::OneIn(2) || IsFilled(x, y)) {
            continue;
        }
        const int pick = GenDice::Next(5);
        // Looking left is enough, since the loop runs left to right and so sees a light it has
        // just set. Beside a light, picks 0 to 2 place nothing.
        const bool besideLight = Main::tileLighted[Main::tile(x - 1, y).type()];
        if (pick >= 3) {
            Furnish(x, y, pick == 3 ? TileID::Books : TileID::Bowls);
        } else if (pick == 2 && !besideLight) {
            Furnish(x, y, TileID::WaterCandle);
        } else if (!besideLight && !decor.gothic) {
            Furnish(x, y, TileID::Candles, decor.Of(kCandleStyles));
        }
    }
}

void PlacePiece(const Piece& piece, int x, int y, Decor decor) {
    const int type = piece.room.type;
    const int style = decor.Of(piece.styles);
    const int chairStyle = decor.Of(kChairStyles);
    switch (type) {
    case TileID::Tables:
        if (Furnish(x, y, type, style)) {
            SetChair(x - 2, y, chairStyle, true);
            SetChair(x + 2, y, chairStyle, false);
        }
        SetTable(x - 1, x + 1, y - 2, decor);
        break;
    case TileID::WorkBenches:
        if (Furnish(x, y, type, style)) {
            const bool onLeft = GenDice::OneIn(2);
            // The bench covers x and x + 1, so the free cells next to it are x - 1 and x + 2.
            SetChair(onLeft ? x - 1 : x + 2, y, chairStyle, onLeft);
            SetTable(x, x + 1, y - 1, decor);
        }
        break;
    case TileID::Chairs:
        SetChair(x, y, style, GenDice::OneIn(2));
        break;
    case TileID::Beds:
    case TileID::Bathtubs:
        PlaceFacingAtRandom(x, y, type, style);
        break;
    default:
        Furnish(x, y, type, style);
        break;
    }
}

/// Places a random piece, or `station` if that is given. True when the station stands.
bool FurnishFloor(int wallType, std::optional<int> station) {
    const auto from = RollOpenDungeonCell(Main::worldSurface + 10);
    if (!from) {
        return false;
    }
    // Stops on the cell above the solid tile, which is the row furniture stands on. The underworld
    // test bounds the search where there is no floor.
    const int y =
        Seek(*from, {0, 1}, [](int i, int j) { return SolidTile(i, j + 1) || j + 1 >= Main::UnderworldLayer(); }).Y;
    const Run floor = FloorRun(from->X, y);
    const int x = floor.Middle();
    // The column has moved to the middle of the run, so openness and footing must be tested again.
    if (!IsOpenDungeon(x, y) || !SolidTile(x, y + 1) || Cells::Holds(x, y + 1, TileID::Spikes)) {
        return false;
    }

    const int wall = Main::tile(x, y).wall();
    const Decor decor{DungeonColourOf(wallType),
                      wall >= WallID::BlueDungeonSlabUnsafe && wall <= WallID::GreenDungeonTile};
    // Rolled even when a station is wanted; moving this below the station branch would change the
    // dice rolls that follow.
    const Piece& piece = RollPiece(decor);
    if (station) {
        return Furnish(x, y, *station);
    }
    // A random piece reports false whether or not it was placed, as its caller ignores the result.
    if (piece.room.FitsOn(floor, y)) {
        PlacePiece(piece, x, y, decor);
    }
    return false;
}

} // namespace

void MakeDungeon_GroundFurniture(int wallType) {
    for (const int station : {TileID::AlchemyTable, TileID::BewitchingTable}) {
        PlaceOrGiveUp(ToInt(Cells::WidthScale()) + 1, 10000, [&] { return FurnishFloor(wallType, station); });
    }
    // These are attempts, not pieces: 2000 of them in a world 4200 wide, many of which may place
    // nothing.
    for (int i = 0; i < Main::maxTilesX * 2000 / 4200.0; i++) {
        FurnishFloor(wallType, std::nullopt);
    }
}

} // namespace sod::WorldGen

/*
 * Digs the hollows beneath living trees: a winding shaft lined with wood, and off it either side
 * tunnels or one furnished room with a chest. The two MakePassage functions drive a Shaft
 * downwards row by row, and the living tree's one branches off on the rows where DigRow returns
 * true. The unsafe living wood wall is the shared mark of a finished hollow, by which shafts,
 * tunnels and chambers recognise each other. Dungeon walls are mostly left in place, since they
 * tell the shaft that it has reached the dungeon. Lining comes before digging, and doors and
 * furniture come last.
 */
#include "game/worldgen/structures/TreePassages.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/generation/Scans.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Furnishing.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kLivingWoodPlatform = 23;
constexpr int kDungeonPlatform = 12;
constexpr int kLivingWoodDoor = 7;
constexpr int kDungeonDoor = 13;
constexpr int kLivingWoodChair = 5;

bool IsDoor(int x, int y) {
    return Cells::Holds(x, y, TileID::ClosedDoor);
}

bool IsPlatform(int x, int y) {
    return Cells::Holds(x, y, TileID::Platforms);
}

bool IsFurniture(int x, int y) {
    return Cells::Holds(x, y, TileID::Chairs, TileID::LivingLoom, TileID::Containers, TileID::ClosedDoor);
}

/// Furniture and platforms stay, and so does what holds furniture.
bool MayDig(int x, int y) {
    // The last two tests look at the neighbours: digging out the block under a chair or above a
    // door would take away its support.
    return !IsFurniture(x, y) && !IsPlatform(x, y) && !IsFurniture(x, y - 1) && !IsDoor(x, y + 1);
}

bool HasTreeWall(int x, int y) {
    return Main::tile(x, y).wall() == WallID::LivingWoodUnsafe;
}

void PutTreeWall(int x, int y) {
    if (!HasDungeonWall(x, y)) {
        Main::tile(x, y).wall(WallID::LivingWoodUnsafe);
    }
}

void PutWood(int x, int y) {
    Cells::Put(x, y, TileID::LivingWood);
    Main::tile(x, y).halfBrick(false);
}

/// Clay does not blend with living wood.
void TurnClayToDirt(int x, int y) {
    if (Main::tile(x, y).type() == TileID::ClayBlock) {
        Main::tile(x, y).type(TileID::Dirt);
    }
}

void ReframeInPlay(int x, int y) {
    // During generation the frames are left alone, but a tree that grows in play has to show each
    // change at once.
    if (!gen) {
        SquareTileFrame(x, y);
        SquareWallFrame(x, y);
    }
}

/// A lined shaft, three cells wide, that drifts sideways as it is dug row by row.
class Shaft {
public:
    // Rows are dug downwards without gaps. Both callers start five rows above `baseRow`, so the
    // sixth row, which gets the first landing, is `baseRow` itself.
    Shaft(int baseRow, int girth, Run columns, bool toDungeon)
        : _baseRow(baseRow), _girth(girth), _columns(columns), _toDungeon(toDungeon) {}

    Run Columns() const { return _columns; }
    bool MetDungeon() const { return _metDungeon; }

    // Has to be asked before the row is dug, because afterwards the shaft's own cells would pass
    // the test.
    bool JoinsAnotherHollow(int y) const {
        return std::ranges::all_of(std::array{_columns.first, _columns.last},
                                   [y](int x) { return IsOpen(x, y) && HasTreeWall(x, y); });
    }

    bool HasGroundBelow(int y, int depth) const {
        return Cells::Any(_columns.first, y + 1, _columns.last, y + depth,
                          [](int i, int j) { return SolidTile(i, j); });
    }

    /// True on every sixth row, where the shaft has just drifted or got a landing.
    bool DigRow(int y) {
        // Below the base row a thin tree's shaft gets a lining of two cells instead of one. With
        // columns 100 to 102 that means 98 to 104: the core is 100 to 102, and 98, 99, 103 and 104
        // are lined.
        const int margin = y > _baseRow && _girth < 5 ? 2 : 1;
        for (int x = _columns.first - margin; x <= _columns.last + margin; x++) {
            // Stays set once a dungeon wall has been met, even when the shaft leaves the dungeon
            // again.
            _metDungeon |= HasDungeonWall(x, y);
            if (Abs(x - _columns.Middle()) > 1) {
                Line(x, y);
                if (y >= _baseRow - 3 && y <= _baseRow && x > _columns.first - margin && x < _columns.last + margin) {
                    PutTreeWall(x, y);
                }
            } else if (y >= _baseRow - 3) {
                DigCore(x, y);
            }
            ReframeInPlay(x, y);
        }
        if (++_rows % 6 != 0) {
            return false;
        }
        // Landing, left and right are equally likely, except that the first time is a landing
        // without regard to the roll. The landing lies in the next row, still undug; it survives
        // because MayDig spares platforms.
        const int move = GenDice::Next(3);
        if (move == 2 || _rows == 6) {
            LayLanding(y + 1);
        } else {
            Drift(move == 1 ? 1 : -1, y);
        }
        return true;
    }

private:
    static void Line(int x, int y) {
        // Leaves the cells beside a door alone as well, so the lining does not wall up the way
        // into a tunnel or room.
        if (IsFurniture(x, y) || IsDoor(x - 1, y) || IsDoor(x + 1, y)) {
            return;
        }
        if (!HasDungeonWall(x, y)) {
            PutWood(x, y);
        }
        TurnClayToDirt(x - 1, y);
        TurnClayToDirt(x + 1, y);
    }

    void DigCore(int x, int y) const {
        if (MayDig(x, y)) {
            Dig(x, y);
        }
        PutTreeWall(x, y);
        // Above the surface just those neighbours get a wall that have one already, so no new wall
        // is put up against the open sky.
        for (const int beside : {x - 1, x + 1}) {
            if (HasWall(beside, y) || y >= Main::worldSurface) {
                PutTreeWall(beside, y);
            }
        }
        if (y == _baseRow) {
            LayPlatform(x, y + 1, kLivingWoodPlatform);
        }
    }

    void LayPlatform(int x, int y, int style) const {
        Dig(x, y);
        if (_toDungeon) {
            Cells::Flatten(x, y);
        }
        Furnish(x, y, TileID::Platforms, style);
    }

    void LayLanding(int y) const {
        // Inside an open part of the dungeon, with nothing solid on either side to hold it, a
        // shaft bound for the dungeon goes without a landing. Elsewhere the platform's style
        // follows the walls.
        const bool inDungeon = Cells::Any(_columns.first, y, _columns.first + 2, y, HasDungeonWall);
        if (_toDungeon && inDungeon && !SolidTile(_columns.first - 1, y) && !SolidTile(_columns.last + 1, y)) {
            return;
        }
        for (int x = _columns.Middle() - 1; x <= _columns.Middle() + 1; x++) {
            LayPlatform(x, y, inDungeon ? kDungeonPlatform : kLivingWoodPlatform);
        }
    }

    /// Turns away from a neighbouring shaft.
    void Drift(int side, int y) {
        // With columns 100 to 102 and a step to the right, column 107 is looked at. A tree wall
        // there sends the shaft to 99 to 101 instead.
        if (HasTreeWall(side > 0 ? _columns.last + 5 : _columns.first - 5, y)) {
            side = -side;
        }
        _columns = {_columns.first + side, _columns.last + side};
    }

    int _baseRow;
    int _girth;
    Run _columns;
    bool _toDungeon;
    int _rows = 0;
    bool _metDungeon = false;
};

// No end without `hopeless` means that this side failed but the other is worth a try.
struct TunnelSearch {
    std::optional<int> end;
    /// The world's edge or the open air is too close for a tunnel on either side.
    bool hopeless = false;
};

// Walks outwards from 5 to 79 columns away until it meets another shaft or a cave. Each test looks
// at three rows, the floor row and the two above it, which is the height of a door.
TunnelSearch FindTunnelEnd(int from, int y, int side) {
    for (int x = from + 5 * side; Abs(x - from) < 80; x += side) {
        const auto anyAhead = [&](int nearest, int farthest, auto test) {
            const int a = x + nearest * side;
            const int b = x + farthest * side;
            return Cells::Any(Min(a, b), y - 2, Max(a, b), y, test);
        };
        if (!InWorld(x, y, 10)) {
            return {.hopeless = true};
        }
        if (Cells::Holds(x, y, TileID::Spikes)) {
            return {};
        }
        // Has to come before the test for filled cells, which would walk on through the wood. Wood
        // counts as a shaft's lining if the whole column 2 or 3 cells further on has the tree
        // wall, and the tunnel then runs 2 cells in to join it. Other living wood ends the search
        // on this side.
        if (Cells::Holds(x, y, TileID::LivingWood)) {
            const int depth = side > 0 ? 2 : 3;
            const bool isShaft = !anyAhead(depth, depth, std::not_fn(HasTreeWall));
            return isShaft ? TunnelSearch{.end = x + 2 * side} : TunnelSearch{};
        }
        if (IsFilled(x, y)) {
            continue;
        }
        // Near the surface a missing wall within the next three columns means open air, where a
        // tunnel would break out of the hill.
        if (y < Main::worldSurface + 3 && anyAhead(1, 3, std::not_fn(HasWall))) {
            return {.hopeless = true};
        }
        // Three free columns in a row make a cave; a smaller gap is walked through like rock.
        if (!anyAhead(0, 2, IsFilled)) {
            return {.end = x};
        }
    }
    return {};
}

void LineTunnel(int x, int y) {
    if (HasTreeWall(x, y) || IsFurniture(x, y) || IsPlatform(x, y) || HasDungeonWall(x, y)) {
        return;
    }
    // Filled cells directly above or below a dungeon wall keep their tile, so the dungeon's shell
    // is not replaced by wood.
    if (IsOpen(x, y) || (!HasDungeonWall(x, y - 1) && !HasDungeonWall(x, y + 1))) {
        PutWood(x, y);
    }
    TurnClayToDirt(x, y - 1);
    TurnClayToDirt(x, y + 1);
}

/// True when this end of a tunnel has its door now.
bool TryTunnelDoor(int x, int y) {
    if (IsDoor(x - 1, y) || IsDoor(x + 1, y)) {
        return true;
    }
    const int style = Cells::Any(x, y - 2, x, y, HasDungeonWall) ? kDungeonDoor : kLivingWoodDoor;
    // Each end has five columns and so up to five rolls at one in three. All five miss in about 13
    // of 100 cases, and that end stays open.
    return GenDice::OneIn(3) && Furnish(x, y, TileID::ClosedDoor, style);
}

void DigTunnel(Run columns, int floor) {
    Array<bool, 2> hasDoor{};
    for (int x = columns.first; x <= columns.last; x++) {
        const Array<bool, 2> atEnd{x <= columns.first + 4, x >= columns.last - 4};
        // The five columns at each end are 3 rows high, so a door fills them exactly; the stretch
        // between is 5 rows high.
        const int top = floor - (atEnd.Contains(true) ? 2 : 4);
        for (int y = floor - 5; y <= floor + 1; y++) {
            // Lining comes first and covers the future passage too, which is then dug out of the
            // wood. Where the ends are lower, the wood above them remains.
            LineTunnel(x, y);
            if (y >= top && y <= floor && MayDig(x, y)) {
                PutTreeWall(x, y);
                Drain(x, y);
                Dig(x, y);
            }
            ReframeInPlay(x, y);
        }
        // Comes after the whole column is dug, since a door needs the free height. `hasDoor` keeps
        // the later columns of the same end from trying again.
        for (int end = 0; end < 2; end++) {
            hasDoor[end] = hasDoor[end] || (atEnd[end] && TryTunnelDoor(x, floor));
        }
    }
}

/// Hollows the box and lines it two cells thick; its sides only as thick as `sideLining`.
void DigChamber(Run columns, Run rows, int sideLining) {
    Cells::ForEach(columns.first - sideLining, rows.first - 2, columns.last + sideLining, rows.last + 2,
                   [&](int x, int y) {
                       for (const Point side : Cells::kSides) {
                           TurnClayToDirt(x + side.X, y + side.Y);
                       }
                       // Cells that are hollow already stay open. This lets the room's lining
                       // cross the corridor without blocking it.
                       if (!HasTreeWall(x, y) && !IsPlatform(x, y)) {
                           PutWood(x, y);
                       }
                       if (x >= columns.first && x <= columns.last && y >= rows.first && y <= rows.last) {
                           Drain(x, y);
                           Hollow(x, y, WallID::LivingWoodUnsafe);
                       }
                       ReframeInPlay(x, y);
                   });
}

// The loom stands with its middle two cells from the wall, which leaves places for chairs at the
// wall and four cells from it. The second chair is rarer when the first exists.
void FurnishFarEnd(int farEnd, int y, int side) {
    const bool chairAtWall = GenDice::OneIn(2);
    if (chairAtWall) {
        SetChair(farEnd, y, kLivingWoodChair, side < 0);
    }
    Furnish(farEnd - 2 * side, y, TileID::LivingLoom);
    if (GenDice::OneIn(chairAtWall ? 4 : 2)) {
        SetChair(farEnd - 4 * side, y, kLivingWoodChair, chairAtWall && side > 0);
    }
}

void BuryInPlainCavern(int prize) {
    GenDice::Retry(GenDice::kManyTries, [prize] {
        const int x = GenDice::Next(Main::maxTilesX / 8, Main::maxTilesX - Main::maxTilesX / 8);
        const int y = GenDice::Next(Main::rockLayer, Main::maxTilesY - 350);
        // The chest comes last in the chain, so it is tried only at spots with no sand, snow or
        // mud within 20 cells. If all attempts fail, the prize is silently left out.
        return !IsTileNearby(x, y, TileID::Sand, 20) && !IsTileNearby(x, y, TileID::SnowBlock, 20) &&
               !IsTileNearby(x, y, TileID::Mud, 20) && AddBuriedChest(x, y, prize, false, ChestStyle::LivingWood);
    });
}

void PlaceTreeChest(int x, int y) {
    const int prize = GenDice::OneIn(3) ? ItemID::BabyBirdStaff : ItemID::LivingWoodWand;
    if (!remixWorldGen) {
        AddBuriedChest(x, y, prize, false, ChestStyle::LivingWood);
        return;
    }
    // The surface of an inverted world is reached late, so the prize lies where its players start out.
    for (int chests = GenDice::Next(1, 3); chests > 0; chests--) {
        BuryInPlainCavern(prize);
    }
    AddBuriedChest(x, y, ItemID::None, false, crimson ? ChestStyle::Shadewood : ChestStyle::Ebonwood);
}

} // namespace

void GrowLivingTree_MakePassage(int j, int width, int minl, int minr, bool noSecretRoom) {
    constexpr int kRowsAboveRoom = 50;
    const int rowLimit = GenDice::Next(400, 700);
    // Counts the rows on which DigRow returns true, not single rows, so 5 means 30 rows of
    // digging.
    int untilTunnel = GenDice::Next(5, 16);
    bool roomDone = noSecretRoom;
    Shaft shaft(j, width, {minl, minr}, false);
    for (int rows = 1, y = j - 5; rows <= rowLimit && !shaft.JoinsAnotherHollow(y); rows++, y++) {
        // Read before DigRow, which may shift the columns for the next row; the tunnel has to
        // start from the row just dug.
        const int middle = shaft.Columns().Middle();
        const bool isDeep = rows >= kRowsAboveRoom;
        if (shaft.DigRow(y)) {
            if (noSecretRoom && --untilTunnel <= 0) {
                untilTunnel = GrowLivingTree_HorizontalTunnel(middle, y) ? GenDice::Next(5, 21) : GenDice::Next(2, 11);
            }
            // The first sixth row at or past 50 is row 54. The room gets this one chance: it is
            // marked done even if it turns out not to fit.
            if (isDeep && !roomDone && !shaft.MetDungeon()) {
                GrowLivingTreePassageRoom(shaft.Columns().first, shaft.Columns().last, y);
                roomDone = true;
            }
        }
        // Gaps are ignored for the first 49 rows, so a shallow cave does not cut the shaft short.
        // In the dungeon a drop of 2 free rows is enough to end it, elsewhere it takes 4.
        if (shaft.MetDungeon() ? !shaft.HasGroundBelow(y, 2) : isDeep && !shaft.HasGroundBelow(y, 4)) {
            break;
        }
    }

    // Opens the entrance again at its full width. A cell that touches open air without a wall gets
    // none itself.
    Cells::ForEach(minl, j - 3, minr, j, [](int x, int y) {
        Dig(x, y);
        if (!Cells::AnyAround(x, y, 1, [](int a, int b) { return IsOpen(a, b) && !HasWall(a, b); })) {
            PutTreeWall(x, y);
        }
    });
}

void GrowDungeonTree_MakePassage(int j, int width, int minl, int minr) {
    // The value is not used, but the roll moves the dice on; without it the later rolls of the
    // same seed would come out differently.
    GenDice::Next(5, 16);
    Shaft shaft(j, width, {minl, minr}, true);
    // The depth is fixed by the dungeon's entrance, so this shaft neither stops at caves nor
    // branches off.
    for (int y = j - 5; y <= GenVars::dungeonY - 5; y++) {
        shaft.DigRow(y);
    }
    Cells::ForEach(minl, j - 3, minr, j, [](int x, int y) {
        Dig(x, y);
        PutTreeWall(x, y);
    });
}

bool GrowLivingTree_HorizontalTunnel(int i, int j) {
    const int side = GenDice::OneIn(2) ? -1 : 1;
    TunnelSearch search = FindTunnelEnd(i, j, side);
    // The other side is tried only if the first found nothing and did not rule tunnels out.
    if (!search.end && !search.hopeless) {
        search = FindTunnelEnd(i, j, -side);
    }
    if (search.end) {
        // DigTunnel runs from left to right, so the ends have to be put in order whichever side
        // was chosen.
        DigTunnel({Min(i, *search.end), Max(i, *search.end)}, j);
    }
    return search.end.has_value();
}

// Builds a corridor from the shaft and a room at its far end. With the shaft's middle at 100, side
// 1, a length of 20 and a half width of 6, the corridor runs 101 to 121 and the room 115 to 127,
// with doors at 103 and 113, the loom at 125 and the chest at 120.
void GrowLivingTreePassageRoom(int minl, int minr, int Y) {
    const int side = GenDice::OneIn(2) ? -1 : 1;
    const int start = (minl + minr) / 2 + side;
    const int middle = start + side * GenDice::Next(15, 30);
    const Run corridor{Min(start, middle), Max(start, middle)};
    // Open air without a wall above the surface, anywhere around the corridor, cancels the room
    // before a tile is changed.
    if (Cells::Any(corridor.first, Y - 20, corridor.last - 1, Y + 9,
                   [](int x, int y) { return !HasWall(x, y) && IsOpen(x, y) && y < Main::worldSurface; })) {
        return;
    }
    GenVars::dMinX = corridor.first - (side < 0 ? 40 : 0);
    GenVars::dMaxX = corridor.last + (side > 0 ? 40 : 0);
    // No lining at the sides, as it would close the corridor's mouth towards the shaft.
    DigChamber(corridor, {Y - 2, Y}, 0);
    Furnish(start + 2 * side, Y, TileID::ClosedDoor, kLivingWoodDoor);

    const int halfWidth = GenDice::Next(5, 9);
    const int height = GenDice::Next(4, 6);
    DigChamber({middle - halfWidth, middle + halfWidth}, {Y - height, Y}, 2);
    // This column belongs to the room's lining, where just the three rows of the corridor are
    // open, so the door fits between wood above and below.
    Furnish(middle - side * (halfWidth + 2), Y, TileID::ClosedDoor, kLivingWoodDoor);
    const int farEnd = middle + side * halfWidth;
    FurnishFarEnd(farEnd, Y, side);
    // The offsets differ by one because a chest is two cells wide and its position does not mirror
    // with the side.
    PlaceTreeChest(side < 0 ? farEnd + 8 : farEnd - 7, Y);
}

} // namespace sod::WorldGen

/*
 * Digs a wooden cabin into the ground around a cell and furnishes it. Two walks carve left and
 * right from the origin, shifting up or down to get past rock. They mark the room with the planked
 * wall, and later steps find the room through that wall instead of a stored shape. Carving also
 * widens the range of rows that bounds the later sweeps, so it has to come before closing gaps,
 * opening thin wood, cutting doors and decorating.
 */
#include "unwired/game/worldgen/structures/MineHouse.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Footprint.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/Piles.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kMaxDraws = 1000;
constexpr Array<int, 9> kFurniture{TileID::Tables, TileID::Anvils, TileID::WorkBenches, TileID::Loom,
                                   TileID::Pianos, TileID::Kegs,   TileID::Bookcases,   TileID::GrandfatherClocks,
                                   TileID::Sawmill};

// A block of another shape than the full one also counts, whether or not SolidTile accepts it.
bool IsRock(int x, int y) {
    return SolidTile(x, y) || Main::tile(x, y).blockType() != Tile::Type_Solid;
}

bool IsWood(int x, int y) {
    return Cells::Holds(x, y, TileID::WoodBlock);
}

bool IsInside(int x, int y) {
    return Main::tile(x, y).wall() == WallID::Planked;
}

bool IsRoom(int x, int y) {
    return IsInside(x, y) && IsOpen(x, y);
}

bool IsOutside(int x, int y) {
    return !SolidTile(x, y) && !HasWall(x, y);
}

void TurnToWood(int x, int y) {
    Main::tile(x, y).type(TileID::WoodBlock);
}

void OpenUp(int x, int y) {
    Hollow(x, y, WallID::Planked);
}

/// False where the room meets rock that is firm enough to be its floor or ceiling.
bool CarveCell(int x, int y) {
    for (const int beside : {x - 1, x + 1}) {
        if (IsRock(beside, y)) {
            TurnToWood(beside, y);
        }
    }
    if (!IsRock(x, y)) {
        Main::tile(x, y).wall(WallID::Planked);
        Main::tile(x, y).lava(false);
        Drain(x, y);
        return true;
    }
    // Rock with fewer than two solid cells at its sides is loose: it is dug out and the column
    // goes on. Firmer rock becomes wood and ends the column.
    if (std::ranges::count_if(Cells::kSides, [=](Point side) { return SolidTile(x + side.X, y + side.Y); }) < 2) {
        Dig(x, y);
        return true;
    }
    TurnToWood(x, y);
    return false;
}

/// How thick the rock in the next column is, going one way from the base row; 999 where there is no way past it.
int MeasureStep(Point base, int side, int direction) {
    int rows = 0;
    // The walk stays in the base column, so solid rock there ends it with 999. If the next column
    // is solid in the base row and one row above but open in the second, going up gives 2.
    for (int y = base.Y + direction; !SolidTile(base.X, y); y += direction) {
        rows++;
        if (!SolidTile(base.X + side, y)) {
            return rows;
        }
    }
    return 999;
}

void OpenThinWood(int x, int y) {
    if (!IsWood(x, y)) {
        return;
    }
    if (IsRoom(x - 1, y) && IsRoom(x + 1, y)) {
        OpenUp(x, y);
    }
    // A chest above the left cell would lose its floor, so the two-cell opening is skipped there.
    const bool carriesChest = TileID::Sets::BasicChest[Main::tile(x, y - 1).type()];
    if (!carriesChest && IsRoom(x - 1, y) && IsWood(x + 1, y) && IsRoom(x + 2, y)) {
        OpenUp(x, y);
        OpenUp(x + 1, y);
    }
    if (IsRoom(x, y - 1) && IsRoom(x, y + 1)) {
        OpenUp(x, y);
    }
}

/// Puts a door or beams into a tall outer wall that rises from the cell. True when it was a door.
bool BreachWall(int x, int y) {
    for (const int outside : {x - 1, x + 1}) {
        const int above =
            Seek({x, y}, {0, -1}, [=](int i, int j) { return !IsWood(i, j) || !IsOutside(outside, j); }).Y;
        if (y - above < 5) {
            continue;
        }
        // A door needs two clear columns on both sides over three rows. It replaces the cells
        // above y, and the wood at y stays as its sill.
        if (GenDice::OneIn(2) && IsClear(x - 2, y - 3, x - 1, y - 1) && IsClear(x + 1, y - 3, x + 2, y - 1)) {
            Cells::ForEach(x, y - 3, x, y - 1, Dig);
            Furnish(x, y - 1, TileID::ClosedDoor);
            return true;
        }
        // The top wood cell and the one at y are kept. A wall over rows 96 to 100 has y = 100 and
        // above = 95, so rows 97 to 99 become beams.
        Cells::ForEach(x, above + 2, x, y - 1, [](int i, int j) { Main::tile(i, j).type(TileID::WoodenBeam); });
    }
    return false;
}

void HangDarkChandelier(int x, int y) {
    if (Furnish(x, y, TileID::Chandeliers, GenDice::Next(6))) {
        const Footprint chandelier = Footprint::Around(x, y, TileID::Chandeliers, 3, 3);
        // Moves the placed chandelier three frame columns over, right if it starts at frame 0 and
        // left otherwise, which swaps it for its counterpart on the sheet.
        const int shift = (chandelier.frame.X == 0 ? 3 : -3) * kFrameStep;
        chandelier.ForEach([shift](Tile tile, int, int) { tile.OffsetFrameX(shift); });
    }
}

/// Its sizes are drawn in the order of their declaration.
class Cabin {
public:
    explicit Cabin(Point origin) : _origin(origin) {}

    void Build() {
        CarveSide(-1, _origin.X, _leftLength);
        CarveSide(1, _origin.X + 1, _rightLength);
        // The box is taken after both sides are carved, because each of them can still widen
        // _rows.
        const Rectangle box = Box();
        ForArea(box, [this](int x, int y) { Close(x, y); });
        ForArea(box, OpenThinWood);
        for (int x = box.X; x < box.Right(); x++) {
            // Goes up from below the floor and stops at the first door, so a column gets at most
            // one.
            for (int y = _rows.last + 2; y >= _rows.first && !BreachWall(x, y); y--) {
            }
        }
        HangPictures();
        RaiseBeams();
        FurnishRoom();
    }

private:
    Rectangle Box() const {
        // Reaches past the carved columns to take in the outer walls. With the origin at 200 and
        // lengths 15 and 20, columns 186 to 220 are carved and the box spans 184 to 221.
        return {_origin.X - _leftLength - 1, _rows.first - 1, _leftLength + _rightLength + 3, _rows.Extent() + 3};
    }

    void CarveSide(int side, int firstColumn, int length) {
        Point base(firstColumn, _origin.Y);
        for (; length > 0; length--, base.X += side) {
            CarveColumn(base, side, -1, _above);
            CarveColumn(base + Point(0, 1), side, 1, _below);
            _rows = {Min(_rows.first, base.Y - _above), Max(_rows.last, base.Y + _below)};
            if (!SolidTile(base.X + side, base.Y)) {
                continue;
            }
            const int up = MeasureStep(base, side, -1);
            const int down = MeasureStep(base, side, 1);
            // The shorter way past the rock wins, and a tie goes down. The side ends early if that
            // way is longer than the room's reach in that direction, which also covers 999 both
            // ways.
            if (down > up ? up > _above : down > _below) {
                return;
            }
            // Lands one row beyond the first open one: from row 100 with up = 2, row 98 is open
            // and the new base is 97.
            base.Y += down > up ? -up - 1 : down + 1;
        }
    }

    void CarveColumn(Point from, int side, int direction, int rows) const {
        const int behind = from.X - side;
        for (int y = from.Y; rows > 0; y += direction) {
            // Where the floor or ceiling shifted since the previous column, the cell behind may
            // lie outside the room, so it is closed with wood. The origin column has no carved
            // column behind it yet.
            if (from.X != _origin.X && !IsInside(behind, y) && (IsOpen(behind, y) || IsRock(behind, y))) {
                Cells::Put(behind, y, TileID::WoodBlock);
            }
            const bool goesOn = CarveCell(from.X, y);
            // Caps the column after its last row. Six rows going up from 100 carve 100 to 95, and
            // an open cell at 94 becomes wood.
            if (--rows == 0 && IsOpen(from.X, y + direction)) {
                Cells::Put(from.X, y + direction, TileID::WoodBlock);
            }
            if (!goesOn) {
                return;
            }
        }
    }

    void Close(int x, int y) const {
        if (IsRoom(x, y)) {
            // Looks away from the origin. In the origin column the sign is 0, so the cell checks
            // itself, counts as inside and is left open.
            const int outward = x + SignOf(x - _origin.X);
            if (!IsInside(outward, y) && !SolidTile(outward, y)) {
                Furnish(x, y, TileID::WoodBlock);
                Main::tile(x, y).wall(WallID::None);
            }
            Cells::ForEach(x - 1, y - 1, x + 1, y + 1, [](int i, int j) {
                if (SolidTile(i, j)) {
                    TurnToWood(i, j);
                }
            });
        }
        const auto isSealed = [x](int row) { return IsInside(x, row) || IsFilled(x, row); };
        if (IsWood(x, y) && IsInside(x - 1, y) && IsInside(x + 1, y) && isSealed(y - 1) && isSealed(y + 1)) {
            OpenUp(x, y);
        }
    }

    // Gives up after kMaxDraws misses, so an area without a fitting cell yields nothing instead of
    // looping forever.
    static std::optional<Point> RollCell(Rectangle area, auto test) {
        for (int draws = 0; draws < kMaxDraws; draws++) {
            const Point cell{GenDice::Next(area.X, area.Right()), GenDice::Next(area.Y, area.Bottom())};
            if (test(cell.X, cell.Y)) {
                return cell;
            }
        }
        return std::nullopt;
    }

    void HangPictures() const {
        const auto isFreeWall = [](int x, int y) { return IsOpen(x, y) && Main::wallHouse[Main::tile(x, y).wall()]; };
        // The upper bound is excluded, so this starts at 1; the three rolls below bring the total
        // to between 0 and 3.
        int pictures = GenDice::Next(1, 2);
        pictures -= ToInt(GenDice::OneIn(4));
        pictures += ToInt(GenDice::OneIn(6));
        pictures += ToInt(GenDice::OneIn(10));
        for (; pictures > 0; pictures--) {
            const auto cell = RollCell(Box(), isFreeWall);
            if (!cell) {
                return;
            }
            auto [x, y] = *cell;
            int spacingColumn = x;
            // The second turn measures the row again at the height found by the first, since a
            // run's width can differ there; x stays as rolled.
            for (int turn = 0; turn < 2; turn++) {
                spacingColumn = RowRun(x, y, isFreeWall).Middle();
                y = ColumnRun(x, y, isFreeWall).Middle();
            }
            HangPicture(OpenRow(x, y), OpenColumn(x, y), spacingColumn, RandHousePicture);
        }
    }

    void RaiseBeams() const {
        const Rectangle box = Box();
        const auto isFurniture = [](int x, int y) {
            // A closed door is solid but still counts, so that no beam comes within three columns
            // of it.
            return IsFilled(x, y) && (!HoldsSolid(x, y) || Cells::Holds(x, y, TileID::ClosedDoor));
        };
        for (int x = box.X; x < box.Right(); x += GenDice::Next(4) + 1) {
            if (Cells::Any(x - 3, box.Y, x + 3, box.Bottom() - 1, isFurniture)) {
                continue;
            }
            for (int y = box.Y; y < box.Bottom(); y++) {
                if (IsRoom(x, y)) {
                    Furnish(x, y, TileID::WoodenBeam);
                }
            }
        }
    }

    /// Visits random cells of the room that lie on its floor (`direction` 1) or under its ceiling (-1).
    void ForSpots(int count, int direction, auto visit) const {
        const Rectangle area(_origin.X - _leftLength + 1, _rows.first + 1, _leftLength + _rightLength, _rows.Extent());
        for (int i = 0; i < count; i++) {
            if (const auto cell = RollCell(area, IsInside)) {
                // The drawn cell may be filled, so this climbs to an open one first, then runs to
                // the floor or ceiling and steps back by one. The result can lie outside the room,
                // hence the test below.
                const int y = Seek(Seek(*cell, {0, -1}, IsOpen), {0, direction}, IsFilled).Y - direction;
                if (IsInside(cell->X, y)) {
                    visit(cell->X, y);
                }
            }
        }
    }

    void FurnishRoom() const {
        ForSpots(4, 1, [](int x, int y) {
            if (GenDice::OneIn(3)) {
                Furnish(x, y, kFurniture[GenDice::Next(kFurniture.Length())]);
            } else if (!GenVars::statueList.empty()) {
                // The first two statues of the list are never drawn.
                const Point16 statue = GenVars::statueList[GenDice::Next(2, GenVars::statueList.Count())];
                ForceTile(x, y, statue.X, statue.Y);
            }
        });
        ForSpots(40, 1, [](int x, int y) {
            if (GenDice::OneIn(2)) {
                Furnish(x, y, TileID::LargePiles, GenDice::Next(22, 26));
            }
        });
        ForSpots(20, 1, [](int x, int y) {
            if (GenDice::OneIn(2)) {
                PlaceSmallPile(x, y, GenDice::Next(31, 34), 1);
            }
        });
        ForSpots(15, -1, [](int x, int y) {
            if (GenDice::Next(10) == 9) {
                HangDarkChandelier(x, y);
            }
        });
    }

    Point _origin;
    int _above = GenDice::Next(6, 12);
    int _below = GenDice::Next(3, 6);
    int _leftLength = GenDice::Next(15, 30);
    int _rightLength = GenDice::Next(15, 30);
    // Members are initialised in the order of declaration, so the origin and both heights must
    // stay above this one.
    Run _rows{_origin.Y - _above, _origin.Y + _below};
};

} // namespace

void MineHouse(int i, int j) {
    if (i < 50 || j < 50 || i > Main::maxTilesX - 50 || j > Main::maxTilesY - 50) {
        return;
    }
    // The sizes are drawn before the cell is tested, so a refused cell uses up dice too; swapping
    // the two would change the draws that follow.
    Cabin cabin({i, j});
    if (IsOutside(i, j)) {
        cabin.Build();
    }
}

} // namespace sod::WorldGen

/*
 * Builds brick fortresses along the bottom of the world, then has them furnished. AddHellHouses
 * walks the columns, finds dry ground and hands each spot to HellFort, which lets a Fortress roll
 * its grid lines, choose rooms, lay them and finally cut doors and hatches. HellHouse builds a
 * simpler tower by stacking HellRoom boxes, supporting them with ash and then opening and
 * breaching them. In both, the openings come after the rooms, because laying a room overwrites its
 * borders. Furnishing follows last, since it finds rooms by their walls.
 */
#include "game/worldgen/structures/HellHouses.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/worldgen/structures/Furnishing.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

constexpr int kDoorStyle = 19;
constexpr int kPlatformStyle = 13;

bool IsBlockedOrWet(int x, int y) {
    return IsFilled(x, y) || Main::tile(x, y).liquid() > 0;
}

// Column c lies between _x[c] and _x[c + 1], and row r between _y[r] and _y[r + 1]. The
// constructor fixes these lines and touches no tile; Build does the rest and is meant to run once,
// as it changes _room and _tower.
class Fortress {
public:
    Fortress(Point anchor, int brick, int wall) : _brick(brick), _wall(wall) {
        const int narrowest = drunkWorldGen ? 4 : 8;
        const int widest = drunkWorldGen ? 40 : 20;
        // The tower column is placed around the anchor by two half widths, and the other columns
        // grow outward from it, so _x stays in ascending order.
        _x[2] = anchor.X - GenDice::Next(narrowest / 2, widest / 2);
        _x[3] = anchor.X + GenDice::Next(narrowest / 2, widest / 2);
        _x[4] = _x[3] + GenDice::Next(narrowest, widest);
        _x[5] = _x[4] + GenDice::Next(narrowest, widest);
        _x[1] = _x[2] - GenDice::Next(narrowest, widest);
        _x[0] = _x[1] - GenDice::Next(narrowest, widest);

        _y[4] = anchor.Y;
        _y[3] = anchor.Y - GenDice::Next(6, 12);
        for (int row = 4; row < kRows; row++) {
            _y[row + 1] = _y[row] + GenDice::Next(6, 12);
        }
        for (int row = 2; row >= 0; row--) {
            _y[row] = _y[row + 1] - GenDice::Next(6, 12);
        }
    }

    void Build() {
        ChooseRooms();
        ForRooms([this](int column, int row) { BuildRoom(column, row); });
        // Each pair of neighbouring columns gets one door, in a random row where both have a room.
        // Pairs without such a row stay unjoined here.
        for (int column = 0; column + 1 < kColumns; column++) {
            if (const auto row = Pick(kRows, [&](int r) { return _room(column, r) && _room(column + 1, r); })) {
                JoinSideways(column, *row);
            }
        }
        for (int column = 0; column < kColumns; column++) {
            JoinStoreys(column);
        }

        Run columns{kColumns, -1};
        int topRow = kRows;
        ForRooms([&](int column, int row) {
            // The last column is simply the latest one visited, so ForRooms has to finish in the
            // rightmost column for this to hold.
            columns = {Min(columns.first, column), column};
            topRow = Min(topRow, row);
        });
        // Trimming can remove every room; topRow then keeps its starting value, and there is
        // nothing to cut a door or roof into.
        if (topRow < kRows) {
            CutOuterDoor(columns.first, -1);
            CutOuterDoor(columns.last, 1);
            OpenRoof(topRow);
        }
    }

private:
    static constexpr int kColumns = 5;
    static constexpr int kRows = 10;
    static constexpr int kTower = 2;

    /// A random index that passes the test, if any does.
    static std::optional<int> Pick(int count, auto test) {
        // Looking for a match first keeps the rolling below from running forever. The test must
        // give the same answer each time for that to hold.
        bool any = false;
        for (int i = 0; i < count; i++) {
            any |= test(i);
        }
        while (any) {
            if (const int i = GenDice::Next(count); test(i)) {
                return i;
            }
        }
        return std::nullopt;
    }

    void ForRooms(auto visit) const {
        Cells::ForEach(0, 0, kColumns - 1, kRows - 1, [&](int column, int row) {
            if (_room(column, row)) {
                visit(column, row);
            }
        });
    }

    void TowerReaches(int row) { _tower = {Min(_tower.first, row), Max(_tower.last, row)}; }

    bool RollWing(int side) {
        if (!GenDice::OneIn(3) && !drunkWorldGen) {
            return false;
        }
        // The tower is stretched to this row so that the wing meets it there and can be joined by
        // a door.
        int row = GenDice::Next(kRows);
        TowerReaches(row);
        // The shaft stands one or two columns from the tower. At side -1 with distance 2 it is
        // column 0, and the room in column 1 links it to the tower in column 2.
        const int shaft = kTower + side * (GenDice::OneIn(2) || drunkWorldGen ? 2 : 1);
        _room(kTower + side, row) = _room(shaft, row) = true;
        const int step = GenDice::OneIn(2) ? -1 : 1;
        // In nine of ten cases the shaft runs from the wing's row to the edge of the grid: from
        // row 6 with step 1 it fills rows 6 to 9. The chance is rolled once, not per row.
        for (const bool hasShaft = !GenDice::OneIn(10); hasShaft && row >= 0 && row < kRows; row += step) {
            _room(shaft, row) = true;
        }
        return true;
    }

    void ChooseRooms() {
        bool hasWing = false;
        // Both sides get two chances, so a side may have two wings or none.
        for (const int side : {-1, 1, -1, 1}) {
            hasWing |= RollWing(side);
        }
        // The tower starts at row 3 and can only grow. With a wing one round is enough; without
        // one it goes on until the extent is 5, which is six storeys.
        do {
            _tower.first = Min(_tower.first, GenDice::Next(kRows));
            _tower.last = Max(_tower.last, GenDice::Next(kRows));
        } while (!hasWing && _tower.Extent() < 5);

        for (int column = 0; column < kColumns; column++) {
            const int x = _x[column];
            // A column is dropped when its left edge is near the end of the world or already has a
            // wall in the underworld, such as that of an earlier fortress. The tower column
            // ignores this.
            const bool taken = x < 10 || x > Main::maxTilesX - 10 ||
                               Cells::Any(x, Main::UnderworldLayer(), x, Main::maxTilesY - 1, HasWall);
            for (int row = 0; row < kRows; row++) {
                const bool wanted =
                    column == kTower ? row >= _tower.first && row <= _tower.last : _room(column, row) && !taken;
                // Rows that reach above the underworld or into the last 20 rows are removed. This
                // is also where the tower's own rooms are entered in the grid.
                _room(column, row) =
                    wanted && _y[row] >= Main::UnderworldLayer() && _y[row + 1] <= Main::maxTilesY - 20;
            }
        }
    }

    void BuildRoom(int column, int row) const {
        Cells::ForEach(Max(10, _x[column]), _y[row], Min(Main::maxTilesX - 10, _x[column + 1]), _y[row + 1],
                       [&](int x, int y) {
                           Drain(x, y);
                           // The comparison uses the real lines, not the clamped range, so a room
                           // cut short by the world's border gets no brick on that side.
                           if (x == _x[column] || x == _x[column + 1] || y == _y[row] || y == _y[row + 1]) {
                               Lay(x, y, _brick);
                           } else {
                               Hollow(x, y, _wall);
                           }
                       });
    }

    static void CutDoor(int x, int floor) {
        // The three cells above the floor are dug and the floor itself is left, so that the door
        // has something to stand on.
        Cells::ForEach(x, floor - 3, x, floor - 1, Dig);
        Furnish(x, floor - 1, TileID::ClosedDoor, kDoorStyle);
    }

    void JoinSideways(int column, int row) const {
        const int x = _x[column + 1];
        const int floor = _y[row + 1];
        // An inner doorway gets the fortress's background wall behind it; CutOuterDoor leaves this
        // step out.
        Cells::ForEach(x, floor - 3, x, floor - 1, [this](int i, int j) { Main::tile(i, j).wall(_wall); });
        CutDoor(x, floor);
    }

    std::optional<Run> RollHatch(int column) const {
        // The bounds keep the hatch off the side walls. Lines at 100 and 106 give a span of 102 to
        // 105 whose last value is not rolled, so 102 to 104 is the one hatch possible. Anything
        // narrower could never pass, and the loop is skipped.
        const Run span{_x[column] + 2, _x[column + 1] - 1};
        for (int attempt = 0; attempt <= 10000 && span.Extent() > 2; attempt++) {
            const Run hatch{GenDice::Next(span.first, span.last), GenDice::Next(span.first, span.last)};
            // The two ends are not sorted: a pair in the wrong order has a negative extent and is
            // rolled again. An accepted hatch is three to six cells wide.
            if (hatch.Extent() >= 2 && hatch.Extent() <= 5) {
                return hatch;
            }
        }
        return std::nullopt;
    }

    static void LayPlatform(int x, int y) {
        Dig(x, y);
        ForceTile(x, y, TileID::Platforms, kPlatformStyle);
    }

    void JoinStoreys(int column) const {
        for (int row = 0; row < kRows; row++) {
            if (!_room(column, row)) {
                continue;
            }
            if (row > 0 && _room(column, row - 1)) {
                const auto hatch = RollHatch(column);
                if (!hatch) {
                    // All storeys of a column have the same width, so one that is too narrow here
                    // is too narrow further down as well. Leaving also skips the column's
                    // remaining side doors.
                    return;
                }
                // The bounds are part of the loop condition, so a hatch beginning left of column
                // 20 is not laid at all, while one crossing the right bound is cut short.
                for (int x = hatch->first; x <= hatch->last && x >= 20 && x <= Main::maxTilesX - 20; x++) {
                    LayPlatform(x, _y[row]);
                    Main::tile(x, _y[row]).wall(_wall);
                }
            }
            if (column + 1 < kColumns && _room(column + 1, row) && GenDice::OneIn(3)) {
                JoinSideways(column, row);
            }
        }
    }

    void CutOuterDoor(int column, int side) const {
        const int x = _x[side < 0 ? column : column + 1];
        // A row qualifies if the three cells just outside its door are free and dry. If none does,
        // this side gets no door.
        const auto row = Pick(kRows, [&](int r) {
            return _room(column, r) && !Cells::Any(x + side, _y[r + 1] - 3, x + side, _y[r + 1] - 1, IsBlockedOrWet);
        });
        if (row) {
            CutDoor(x, _y[*row + 1]);
        }
    }

    void OpenRoof(int row) const {
        // Build passes the highest row that has a room, so Pick finds a column and the tower is
        // merely the fallback.
        const auto hatch = RollHatch(Pick(kColumns, [&](int column) { return _room(column, row); }).value_or(kTower));
        if (!hatch || hatch->first < 10) {
            return;
        }
        const int right = Min(hatch->last, Main::maxTilesX - 10);
        // One tile or a little liquid above the hatch is enough to leave the roof closed.
        if (!Cells::Any(hatch->first, _y[row] - 1, right, _y[row] - 1, IsBlockedOrWet)) {
            Cells::ForEach(hatch->first, _y[row], right, _y[row], LayPlatform);
        }
    }

    int _brick;
    int _wall;
    // The walls and floors, which neighbouring rooms share.
    Array<int, kColumns + 1> _x{};
    Array<int, kRows + 1> _y{};
    Array2D<bool, kColumns, kRows> _room{};
    // Row 3 ends at the anchor, so the tower includes the storey standing on the ground that was
    // found.
    Run _tower{3, 3};
};

bool IsOutsideTower(int x, int y) {
    return !HoldsFortressBrick(x, y) && !HasFortressWall(x, y);
}

void UnderpinTower(Run columns, int row) {
    for (int x = columns.first; x <= columns.last; x++) {
        // Finds the first row below the tower. The wall is tested in the middle column, because a
        // column along the side need not have one of its own.
        int y = Seek({x, row}, {0, 1}, [&](int i, int j) {
                    return !HoldsFortressBrick(i, j) && !HasFortressWall(columns.Middle(), j);
                }).Y;
        // Each column gets 6 to 8 cells of ash, fewer if it meets something solid, which gives the
        // support an uneven lower edge.
        for (int left = GenDice::Next(3) + 6; left > 0 && IsOpen(x, y); left--) {
            Cells::Put(x, y++, TileID::Ash);
        }
    }
}

/// Climbs the tower from its lowest row, and returns the row above its roof.
int OpenTowerFloors(Run columns, int y) {
    const int middle = columns.Middle();
    for (; !IsOutsideTower(middle, y); y--) {
        if (!HoldsFortressBrick(middle, y - 1)) {
            continue;
        }
        // The row above is a floor or the roof, and the hatch is cut between two random columns
        // inside the side walls.
        const Run ends{GenDice::Next(columns.first + 1, columns.last - 1),
                       GenDice::Next(columns.first + 1, columns.last - 1)};
        Run hatch{Min(ends.first, ends.last), Max(ends.first, ends.last)};
        if (hatch.Extent() == 0) {
            // Equal ends would give a single platform, so the hatch grows one cell toward the
            // middle, where it cannot reach a side wall.
            hatch.first < middle ? hatch.last++ : hatch.first--;
        }
        // Steps onto the brick row itself, so the loop continues above it. The lowest floor is
        // where the climb begins and is never opened.
        y--;
        for (int x = hatch.first; x <= hatch.last; x++) {
            Cells::Put(x, y, TileID::Platforms);
            if (HasFortressWall(x, y - 1)) {
                Main::tile(x, y).wall(Main::tile(x, y - 1).wall());
            }
        }
    }
    return y;
}

void BreachTower(Run columns, Run rows) {
    const Vector2D centre{GenDice::Between(columns.first, columns.last), GenDice::Next(rows.first, rows.last)};
    const int reach = GenDice::Next(3, 8);
    Cells::ForBrush(centre, reach, [&](int x, int y) {
        // The hole is smaller than the brush: a reach of 7 clears cells closer than 2.8. Obsidian
        // brick stays in place, but the background wall goes in any case.
        if (Cells::Distance(x, y, centre) < reach * 0.4) {
            if (Cells::Holds(x, y, TileID::HellstoneBrick, TileID::Platforms)) {
                Dig(x, y);
            }
            Main::tile(x, y).wall(WallID::None);
        }
    });
}

} // namespace

// Furniture, pictures and hanging objects are placed where this holds, so a fortress built with
// another wall would get none of them.
bool HasFortressWall(int x, int y) {
    return IsAnyOf(Main::tile(x, y).wall(), {WallID::HellstoneBrickUnsafe, WallID::ObsidianBrickUnsafe});
}

bool HoldsFortressBrick(int x, int y) {
    return Cells::Holds(x, y, TileID::ObsidianBrick, TileID::HellstoneBrick);
}

void HellFort(int i, int j, int tileType, int wallType) {
    Fortress({i, j}, tileType, wallType).Build();
}

void HellRoom(int i, int j, int width, int height, int type, int wall) {
    if (j > Main::maxTilesY - 40) {
        return;
    }
    const int half = width / 2;
    // The box is filled first and then hollowed, which leaves a border one cell thick. Half of the
    // width is rounded down, so 8 and 9 both give nine columns.
    Cells::ForEach(i - half, j - height, i + half, j, [&](int x, int y) {
        Cells::Put(x, y, type);
        Drain(x, y);
        Main::tile(x, y).lava(false);
    });
    Cells::ForEach(i - half + 1, j - height + 1, i + half - 1, j - 1, [wall](int x, int y) { Hollow(x, y, wall); });
}

void HellHouse(int i, int j, int type, int wall) {
    const int width = GenDice::Next(8, 20);
    const int storeys = GenDice::Next(1, 3);
    const int cellars = GenDice::Next(4, 13);
    for (int storey = 0, y = j; storey < storeys; storey++) {
        const int height = GenDice::Next(5, 9);
        // HellRoom takes the floor row, so going up the height is subtracted after building, and
        // going down it is added before. Neighbouring storeys thus share one row of brick. Cellars
        // that would end too deep are skipped by HellRoom.
        HellRoom(i, y, width, height, type, wall);
        y -= height;
    }
    for (int cellar = 0, y = j; cellar < cellars; cellar++) {
        const int height = GenDice::Next(5, 9);
        y += height;
        HellRoom(i, y, width, height, type, wall);
    }

    const Run columns{i - width / 2, i + width / 2};
    // This and the search for the bottom follow unbroken brick and wall, so both come before the
    // hatches and breaches.
    UnderpinTower(columns, j);
    const int bottom = Seek({i, j}, {0, 1}, IsOutsideTower).Y - 1;
    const Run rows{OpenTowerFloors(columns, bottom), bottom};
    // The number of breaches follows the tower's size: 100 rows at width 12 give 24.
    for (int breach = 0; breach < rows.Extent() * width * 0.02; breach++) {
        BreachTower(columns, rows);
    }
}

void AddHellHouses() {
    const int quarter = Main::maxTilesX / 4;
    for (int x = 100; x < Main::maxTilesX - 100; x++) {
        const int fromEdge = Min(x, Main::maxTilesX - x);
        // Ordinary worlds use the middle half of the map, these special worlds the outer quarters.
        if (drunkWorldGen || remixWorldGen ? fromEdge > quarter : fromEdge < quarter) {
            continue;
        }
        const int y = Seek({x, Main::maxTilesY - 40}, {0, -1}, std::not_fn(IsBlockedOrWet)).Y;
        // The search rises through tiles and liquid to the first free, dry cell. If the cell below
        // holds no tile, this is the surface of a liquid and no place to build.
        if (IsOpen(x, y + 1)) {
            continue;
        }

        const bool mayBeHellstone = !GenDice::OneIn(2);
        // Both rolls together make hellstone one in ten. In getGoodWorldGen worlds the bricks are
        // hellstone regardless, while the wall still follows the roll.
        const bool hellstone = GenDice::OneIn(5) && mayBeHellstone;
        HellFort(x, y, hellstone || getGoodWorldGen ? TileID::HellstoneBrick : TileID::ObsidianBrick,
                 hellstone ? WallID::HellstoneBrickUnsafe : WallID::ObsidianBrickUnsafe);
        // Leaves 30 to 129 columns before the next try, and now and then up to 199 more.
        x += GenDice::Next(30, 130);
        x += GenDice::OneIn(10) ? GenDice::Next(200) : 0;
    }
    FurnishHellHouses();
}

} // namespace sod::WorldGen

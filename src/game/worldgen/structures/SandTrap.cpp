// A box of loose sand on a ceiling that gives way when a plate beneath it is stepped on.
#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/world/editing/KillTile.h"
#include "game/worldgen/structures/Furnishing.h"
#include "game/worldgen/structures/TrapPlacing.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

bool IsDesertFloor(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // The plate needs a full block with a flat top under it, so half bricks and blocks sloped on
    // top are refused. The wall is read in the floor cell itself, not in the air above.
    return HoldsSolid(x, y) && !tile.halfBrick() && !tile.topSlope() &&
           Cells::Holds(x, y, TileID::Sand, TileID::HardenedSand, TileID::Sandstone) &&
           IsAnyOf(tile.wall(), {WallID::HardenedSand, WallID::Sandstone});
}

bool IsInhabited(int x, int y) {
    const int type = Main::tile(x, y).type();
    // Existing wire counts too, since a trap laid across it would share its signal.
    return Main::tile(x, y).wire() || TileID::Sets::BasicChest[type] || TileID::Sets::Paintings[type] ||
           IsAnyOf(type, {TileID::ClosedDoor, TileID::Platforms, TileID::Chairs, TileID::Extractinator});
}

void Recast(int x, int y, int type) {
    Main::tile(x, y).ClearTile();
    Cells::Put(x, y, type);
}

// Fills gaps only, so solid blocks in the shell of the box keep their own type.
void Patch(int x, int y) {
    if (!HoldsSolid(x, y)) {
        Cells::Put(x, y, TileID::Sandstone);
    }
}

// Rows grow downward: the box of sand spans Lid() to `ceiling`, and the drop runs from there to
// `floor`. A ceiling at 100, a depth of 10 and a half width of 8 give rows 90 to 100 and 17
// columns.
struct SandTrap {
    int x;
    int floor;
    int halfWidth;
    int depth;
    int ceiling;

    int Left() const { return x - halfWidth; }
    int Right() const { return x + halfWidth; }
    int Lid() const { return ceiling - depth; }

    bool Fits() const {
        const int middle = (floor + ceiling - 1) / 2;
        // With the floor at 120 and the ceiling at 100 there are 19 rows between them, enough for
        // a depth of up to 15. Row 109, halfway, must be free of solid cells across the whole
        // width.
        if (ceiling < floor - 30 || !Cells::Holds(x, ceiling, TileID::Sandstone) || floor - 1 - ceiling < depth + 4 ||
            Cells::Any(Left(), middle, Right(), middle, HoldsSolid)) {
            return false;
        }
        int solid = 0;
        // The search counts solid cells on the way. If it stops early at fossil or ore, the count
        // no longer matters. Otherwise a box of 11 rows by 17 columns needs 141 solid cells out of
        // 187.
        const bool precious = Cells::Any(Left(), Lid(), Right(), ceiling, [&](int i, int j) {
            solid += ToInt(HoldsSolid(i, j));
            return Cells::Holds(i, j, TileID::DesertFossil) ||
                   (IsFilled(i, j) && TileID::Sets::Ore[Main::tile(i, j).type()]);
        });
        return !precious && solid >= 0.75 * (depth + 1) * (2 * halfWidth + 1);
    }

    void FillBox() const {
        Cells::ForEach(Left() - 1, Lid(), Right() + 1, ceiling, [this](int i, int j) {
            const bool side = i < Left() || i > Right();
            if (j == Lid()) {
                Recast(i, j, HoldsSolid(i, j) && HoldsSolid(i, j - 1) ? TileID::HardenedSand : TileID::Sandstone);
            } else if (j == ceiling || (side && HoldsSolid(i, j))) {
                // The bottom row stays solid, as it holds the sand up until the plate is pressed.
                Cells::Flatten(i, j);
                Patch(i, j);
            } else {
                Recast(i, j, side ? TileID::Sandstone : TileID::Sand);
            }
        });
    }

    void ShoreUpBox() const {
        // Closes the middle third of the columns just outside the box's sides: rows 92 to 96 for a
        // ceiling at 100 and a depth of 12.
        for (int y = ToInt(ceiling - 0.666 * depth); y <= ceiling - 0.333 * depth; y++) {
            Patch(Left() - 2, y);
            Patch(Right() + 2, y);
        }
        Cells::ForEach(Left() - 2, Lid(), Left() + 2, ceiling, Cells::Flatten);
        for (int i = Left() - 1; i <= Right(); i++) {
            const Tile tile = Main::tile(i, floor - depth - 2);
            tile.halfBrick(false);
            if (tile.bottomSlope()) {
                tile.slope(0);
            }
        }
    }

    /// Clears a bowl for the sand to fall into.
    void Arm() const {
        constexpr int kPlateStyle = 7;
        for (const int offset : {-2, -1, 1, 2}) {
            KillTile(x + offset, floor - 1);
        }
        Furnish(x, floor - 1, TileID::PressurePlates, kPlateStyle);
        Cells::ForEach(x, ceiling, x, floor - 1, LayRedWire);
        Cells::ForEach(Left(), ceiling, Right(), floor - 1, [this](int i, int j) {
            const int away = Abs(i - x);
            // The rock left standing gets higher toward the sides. For a half width of 10 it is
            // one row up to 4 cells away, two from 5, three from 7 and four from 9.
            const int rim = away > 0.8 * halfWidth ? 4 : away > 0.6 * halfWidth ? 3 : away > 0.4 * halfWidth ? 2 : 1;
            if (HoldsSolid(i, j) && j < ceiling + 2) {
                // The two lowest rows of rock under the sand switch off with the signal, which
                // lets the sand drop.
                Main::tile(i, j).actuator(true);
                LayRedWire(i, j);
            } else if (HoldsSolid(i, j) && j < floor - rim) {
                KillTile(i, j);
            }
        });
    }
};

} // namespace

bool PlaceSandTrap(int i, int j) {
    const int floor = Cells::Ground(i, j, Main::UnderworldLayer());
    if (!IsDesertFloor(i, floor)) {
        return false;
    }
    const SandTrap trap{i, floor, GenDice::Next(6, 12), GenDice::Next(6, 14),
                        Seek({i, floor - 1}, {0, -1}, IsFilled).Y};
    if (!trap.Fits() || Cells::Any(i - 2, floor, i + 2, floor + 2, std::not_fn(HoldsSolid)) ||
        Cells::Any(i - 25, floor - 26, i + 25, floor + 23, IsInhabited)) {
        return false;
    }
    // The box must be filled before arming, so that the ceiling row is unbroken and its wires join
    // up with the one from the plate.
    trap.FillBox();
    trap.ShoreUpBox();
    trap.Arm();
    return true;
}

} // namespace sod::WorldGen

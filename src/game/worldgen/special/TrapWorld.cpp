/*
 * Scans the world for statues and trapped chests and wires them up, turning some hearts into
 * crystal-like boulders on the way. Rig chooses what to connect, WireToRandomCell samples nearby
 * cells, and RunWire lays wire to the first one accepted. The accepting test may itself build a
 * plate or charge, so a search can change the world. Boulders are non-solid during the scan and
 * must be made solid again afterwards.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/special/SpecialWorlds.h"

namespace sod::WorldGen {

namespace {

/// Lays red wire along the start's row and then along the end's column, reframing nothing.
void RunWire(Point from, Point to) {
    // From (10, 20) to (7, 25), this wires row 20 from column 7 to 10, then column 7 from row 20
    // to 25.
    for (int x = Min(from.X, to.X); x <= Max(from.X, to.X); x++) {
        Main::tile(x, from.Y).wire(true);
    }
    for (int y = Min(from.Y, to.Y); y <= Max(from.Y, to.Y); y++) {
        Main::tile(to.X, y).wire(true);
    }
}

/// Wires a cell to the first random cell nearby that `accept` takes.
bool WireToRandomCell(Point from, int reach, auto accept) {
    return GenDice::Retry(reach * reach, [&] {
        const Point to = from + Point{GenDice::Between(-reach, reach), GenDice::Between(-reach, reach)};
        if (!accept(to.X, to.Y)) {
            return false;
        }
        RunWire(from, to);
        return true;
    });
}

bool IsWired(int x, int y) {
    return Main::tile(x, y).wire();
}

bool TryPlate(int x, int y) {
    PlaceTile(x, y, TileID::PressurePlates, true, true, -1, GenDice::Next(2, 4));
    return Main::tile(x, y).type() == TileID::PressurePlates;
}

bool TryCharge(int x, int y) {
    // A new charge needs solid ground all round, which keeps it buried; explosives already there
    // are accepted too.
    if ((IsAnyOf(Main::tile(x, y).type(), {TileID::Dirt, TileID::Stone, TileID::Mud, TileID::SandstoneBrick}) ||
         TileID::Sets::Ore[Main::tile(x, y).type()]) &&
        !Cells::AnyAround(x, y, 1, [](int i, int j) { return !SolidTile(i, j); })) {
        Cells::Stamp({x, y}, {1, 1}, TileID::Explosives);
        TileFrame(x, y, true);
    }
    return Main::tile(x, y).type() == TileID::Explosives;
}

void Rig(int x, int y, bool isStatue) {
    // Existing wire within 25 cells is preferred, and a statue falls back on a plate within 15. A
    // chest tries for a charge as well, wired or not.
    if (!Cells::AnyAround(x, y, 1, IsWired) && !WireToRandomCell({x, y}, 25, IsWired) && isStatue) {
        WireToRandomCell({x, y}, 15, TryPlate);
    }
    if (!isStatue) {
        WireToRandomCell({x, y}, 8, TryCharge);
    }
}

} // namespace

void FinishGoFlint() {
    constexpr int kTrappedChestStyle = 4;
    Main::tileSolid[TileID::Boulder] = false;
    for (int x = 50; x < Main::maxTilesX - 50; x++) {
        for (int y = 50; y < Main::maxTilesY - 50; y++) {
            if (GenDice::OneIn(5)) {
                DisguiseAsCrystal(x, y, TileID::Heart);
            }
            const bool isStatue = Cells::Holds(x, y, TileID::Statues);
            // A two-by-two chest covers exactly one cell with an even column and an even row, so
            // it is rigged once.
            if (x % 2 != 0 || y % 2 != 0 ||
                !(isStatue ||
                  (Cells::Holds(x, y, TileID::Containers2) && Main::tile(x, y).frameX() / 36 == kTrappedChestStyle))) {
                continue;
            }
            Rig(x, y, isStatue);
            y += ToInt(isStatue);
        }
    }
    Main::tileSolid[TileID::Boulder] = true;
    SlipIntoChests({{ItemID::GasTrap, 20}});
}

} // namespace sod::WorldGen

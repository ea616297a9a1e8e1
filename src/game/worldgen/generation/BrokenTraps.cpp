/*
 * Removes red wiring that does not join a trigger to a trap. ClearAllBrokenTraps scans the world
 * and starts ClearBrokenTraps on wired cells not yet visited. That floods along the wire, stops
 * once it has met both a trap and a trigger, and otherwise hands the whole circuit to Dismantle.
 */
#include "game/worldgen/generation/BrokenTraps.h"

#include "content/ids/TileSets.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/worldgen/pipeline/GenerationProgress.h"

namespace sod::WorldGen {

namespace {

// The trap test comes first, so a cell with an actuator loses that and keeps its tile, even if it
// is a trigger too. Statues stay, and a pressure track becomes plain track, which leaves the line
// whole.
void Dismantle(int x, int y) {
    constexpr int kPlainTrackFrame = 1;
    const Tile tile = Main::tile(x, y);
    tile.wire(false);
    if (IsItATrap(tile)) {
        if (tile.actuator()) {
            tile.actuator(false);
        } else if (tile.type() != TileID::Statues) {
            KillTile(x, y);
        }
    } else if (IsItATrigger(tile)) {
        if (tile.type() == TileID::MinecartTrack) {
            tile.frameX(kPlainTrackFrame);
        } else {
            KillTile(x, y);
        }
    }
}

} // namespace

bool IsItATrap(Tile tile) {
    return tile.actuator() || (tile.active() && TileID::Sets::IsAMechanism[tile.type()]);
}

bool IsItATrigger(Tile tile) {
    // A style is 36 wide in the frame, so frameX 144 to 179 is style 4.
    constexpr int kTrappedChestStyle = 4;
    return tile.active() && (TileID::Sets::IsATrigger[tile.type()] ||
                             (tile.type() == TileID::Containers2 && tile.frameX() / 36 == kTrappedChestStyle) ||
                             (tile.type() == TileID::MinecartTrack && Minecart::IsPressurePlate(tile)));
}

void ClearBrokenTraps(Point startTileCoords, std::unordered_set<Point>& pointsWeAlreadyWentOver) {
    // This set belongs to one search. A search that ends early leaves part of a working circuit
    // unvisited, and a later one from there must cross visited cells to meet the trigger and trap
    // again; stopping at them could dismantle the circuit.
    std::unordered_set<Point> seen;
    List<Point> circuit;
    bool hasTrap = false;
    bool hasTrigger = false;
    for (std::deque<Point> queue{startTileCoords}; !queue.empty(); queue.pop_front()) {
        const Point cell = queue.front();
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (!InWorld(cell.X, cell.Y, 5) || !tile.wire() || !seen.insert(cell).second) {
            continue;
        }
        pointsWeAlreadyWentOver.insert(cell);
        circuit.Add(cell);
        hasTrap |= IsItATrap(tile);
        hasTrigger |= IsItATrigger(tile);
        if (hasTrap && hasTrigger) {
            return;
        }
        for (const Point step : Cells::kSides) {
            queue.push_back(cell + step);
        }
    }
    for (const Point cell : circuit) {
        Dismantle(cell.X, cell.Y);
    }
}

void ClearAllBrokenTraps(GenerationProgress* progress) {
    std::unordered_set<Point> visited;
    for (int x = 50; x < Main::maxTilesX - 50; x++) {
        if (progress != nullptr) {
            progress->SetFraction(x - 50, Main::maxTilesX - 100);
        }
        for (int y = 50; y < Main::maxTilesY - 50; y++) {
            if (Main::tile(x, y).wire() && !visited.contains({x, y})) {
                ClearBrokenTraps({x, y}, visited);
            }
        }
    }
}

} // namespace sod::WorldGen

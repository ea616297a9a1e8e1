#include "game/world/wiring/Pumps.h"

#include "content/ids/TileID.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/wiring/Frames.h"

namespace sod::Wiring {
namespace {

constexpr int kFullCell = 255;

List<Point> inletCells;
List<Point> outletCells;

void Pour(Point from, Point to) {
    const Tile inlet = Main::tile(from.X, from.Y);
    const Tile outlet = Main::tile(to.X, to.Y);
    if (outlet.liquid() == kFullCell || (outlet.liquid() > 0 && outlet.liquidType() != inlet.liquidType())) {
        return;
    }

    const int amount = std::min<int>(inlet.liquid(), kFullCell - outlet.liquid());
    outlet.liquid(outlet.liquid() + amount);
    LiquidCells::SetResting(from.X, from.Y, inlet.liquid() - amount);
    outlet.liquidType(inlet.liquidType());
    WorldGen::SquareTileFrame(to.X, to.Y);
}

void Drain(Point cell) {
    const Tile inlet = Main::tile(cell.X, cell.Y);
    for (const Point outlet : outletCells) {
        Pour(cell, outlet);
        if (inlet.liquid() == 0) {
            inlet.liquidType(Tile::Liquid_Water);
            break;
        }
    }
    WorldGen::SquareTileFrame(cell.X, cell.Y);
}

} // namespace

void HitPump(int i, int j) {
    const Footprint pump = ObjectAt(i, j, 2, 2);
    pump.SkipWires();

    List<Point>& cells = pump.type == TileID::InletPump ? inletCells : outletCells;
    for (const Point offset : {Point(0, 1), Point(1, 1), Point(0, 0), Point(1, 0)}) {
        if (cells.Count() < MaxPump - 1) {
            cells.Add({pump.left + offset.X, pump.top + offset.Y});
        }
    }
}

void XferWater() {
    if (outletCells.Count() == 0) {
        return;
    }
    for (const Point cell : inletCells) {
        if (Main::tile(cell.X, cell.Y).liquid() > 0) {
            Drain(cell);
        }
    }
}

void ClearPumps() {
    inletCells.Clear();
    outletCells.Clear();
}

} // namespace sod::Wiring

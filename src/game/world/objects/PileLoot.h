#pragma once

// What the rubble that worlds are made with has hidden in it.
namespace sod::WorldGen {

/// For a pile of two cells, by its column on the sheet.
void DropSmallPileLoot(Point cell, int style);
/// For a pile of three by two cells.
void DropLargePileLoot(Point cell, int type, int style);

} // namespace sod::WorldGen

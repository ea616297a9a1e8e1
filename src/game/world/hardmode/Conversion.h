#pragma once

namespace sod::WorldGen {

/// Turns the tiles and walls around a cell into those of a biome.
void Convert(int i, int j, int conversionType, int size = 4);
/// Notes that somebody turns the cell into something else. False if that has just been done: again and again, it would
/// have all ground in view flash.
bool MayTurn(Point cell);

} // namespace sod::WorldGen

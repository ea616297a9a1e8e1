#pragma once

namespace sod::WorldGen {

/// Turns the tiles and walls around a cell into those of a biome.
void Convert(int i, int j, int conversionType, int size = 4);

} // namespace sod::WorldGen

#pragma once

namespace sod {

/// Writes the loaded world as a PNG, one pixel to a tile, with a red cross at the spawn.
void SaveWorldPicture(const std::string& path);

} // namespace sod

#pragma once

namespace sod::WorldFile_OldMobile {

/// Fills the cleared world from the tile section of a file of the earlier mobile edition, and brings its furniture up
/// to date.
void LoadTiles(BinaryReader& reader, int release);

} // namespace sod::WorldFile_OldMobile

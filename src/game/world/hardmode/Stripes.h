// What the start of hard mode does to the land. Only the conversion's worker may call these.
#pragma once

namespace sod::WorldGen {

/// Cuts a stripe of hallow and one of the world's evil through the world.
void PlaceHardModeStripes();
/// Gives some infected caves the walls of their biome.
void PlaceHardModeCaveWalls();

} // namespace sod::WorldGen

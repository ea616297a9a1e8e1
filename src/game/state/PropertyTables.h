// Fills the tables of TileProperties.h, TypeProperties.h and CreatureProperties.h.
#pragma once

namespace sod::Main {

/// Fills the projectile, buff, creature and wall tables. The id sets must be built first.
void Initialize_TileAndNPCData1();

/// Fills the tile tables and sets the caged critters in motion.
void Initialize_TileAndNPCData2();

} // namespace sod::Main

// Mechanisms that shoot or explode. Most rest for a while afterwards, however many of their cells a signal reaches.
#pragma once

#include "game/entities/EntitySource.h"

namespace sod::Wiring {

constexpr IEntitySource GetProjectileSource(int sourceTileX, int sourceTileY) {
    return EntitySource_Wiring(sourceTileX, sourceTileY);
}

/// Sets off the trap, launcher, explosive or firework at (i, j). Does nothing for any other type of tile.
void HitTrap(int i, int j, int type);
void GeyserTrap(int i, int j);

} // namespace sod::Wiring

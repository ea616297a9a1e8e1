#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {

/// Knocks the shown piece off a mannequin or a plain weapon rack, which keep it in their frames.
void KnockOffFramedItem(int i, int j, Tile tile);
/// Pops the item out of an item frame, a weapon rack or a platter; true when there was one, which absorbs the hit.
bool PopOutHeldItem(int i, int j, Tile tile);

} // namespace sod::WorldGen

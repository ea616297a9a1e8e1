// What guests lay that could ruin a home long after they have left, and would be in all backups of the world:
// explosives, mines, and pumps that pour lava. They work only while whoever laid them is here. In the world's file they
// are known by their frames, which are those of the next style, and are drawn as the first.
#pragma once

#include "game/world/tiles/Tile.h"

namespace sod::Wiring {

/// A guest has laid what stands there, of whatever kind it is.
void NoteGuestMachine(int guest, int i, int j);
/// Whether that is of a kind that is told by its frame, which no guest may change.
bool MayBeLeftBehind(Tile tile);
/// Whether that is a guest's who is not here.
bool IsLeftBehind(int i, int j);

} // namespace sod::Wiring

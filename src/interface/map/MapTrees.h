#pragma once

#include "game/map/MapTile.h"

namespace sod {

/// Whether the map shows a tile of that type there.
bool IsOfKind(const MapTile& tile, int type);
/// Whether the map shows a piece of a trunk or a branch there, or of a sunflower.
bool IsTree(const MapTile& tile);

} // namespace sod

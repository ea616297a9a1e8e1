#pragma once

#include "game/map/MapTile.h"

namespace sod {

/// Whether the map shows a tile of that type there.
bool IsOfKind(const MapTile& tile, int type);
/// Whether the map shows a piece of a trunk or a branch there, or of a sunflower.
bool IsTree(const MapTile& tile);
/// What the map shows in a cell: of a tree the trunk alone, and of a sunflower, which is two cells wide, a stalk.
/// Beside them lies what is behind.
MapTile ShownInPlaceOf(const MapTile& tile, int x, int y);

} // namespace sod

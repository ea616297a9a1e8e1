#pragma once

#include "game/map/MapTile.h"

namespace sod {

/// Whether the map shows a piece of a trunk or a branch there, or of a sunflower.
bool IsTree(const MapTile& tile);
/// What the map shows in a cell: of a sunflower, which is two cells wide, a stalk and beside it what lies behind.
MapTile ShownInPlaceOf(const MapTile& tile, int x, int y);

} // namespace sod

#pragma once

namespace sod {

struct MapTile;

/// Whether the map shows a piece of a trunk or a branch there.
bool IsTree(const MapTile& tile);

} // namespace sod

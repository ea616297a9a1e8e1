#pragma once

namespace sod {

/// Has the active GUI's zoom control and then its map load their default zooms, on leaving the menus.
void LoadDefaultZooms();

} // namespace sod

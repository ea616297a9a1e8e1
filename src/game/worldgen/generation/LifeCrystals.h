#pragma once

namespace sod::WorldGen {

/// Stands a life crystal, by its right column, on the first floor at or below the cell.
bool AddLifeCrystal(int i, int j);

} // namespace sod::WorldGen

// The pumps on one colour of wire move their liquid when the signal has reached them all.
#pragma once

namespace sod::Wiring {

inline constexpr int MaxPump = 20;

/// Lists the cells of the inlet or outlet through (i, j), as far as there is room.
void HitPump(int i, int j);
/// Empties the listed inlets into the listed outlets. Different liquids are never mixed.
void XferWater();
void ClearPumps();

} // namespace sod::Wiring

#pragma once

namespace sod::WorldGen {

bool placeLavaTrap(int x, int y);
/// Wires a new pressure plate to the statue.
void PlaceStatueTrap(int x, int y);

} // namespace sod::WorldGen

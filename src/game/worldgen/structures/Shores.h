// Features of beaches and deserts. Those that return a flag look for the ground below the cell, and may refuse it.
#pragma once

namespace sod::WorldGen {

/// Digs a pond into a wide stretch of sand.
bool PlaceOasis(int x, int y);
bool ShellPile(int x, int y);
bool MarblePileWithStatues(int x, int y);
/// Digs a flooded cave down and inland from a cell of the sea floor, and records its end for a treasure.
void oceanCave(int x, int y);

} // namespace sod::WorldGen

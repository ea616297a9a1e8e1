#pragma once

namespace sod::WorldGen {

enum class TrapKind { Any = -1, Dart, Boulder, Explosives, Geyser };

/// Builds a trap on the floor below the cell.
bool placeTrap(int x2, int y2, TrapKind type = TrapKind::Any);
bool placeTNTBarrel(int x, int y);
/// Makes the floor of the lava pool at the cell give way when a plate beneath it is stepped on.
bool placeLavaTrap(int x, int y);
/// Wires a new pressure plate to the statue.
void PlaceStatueTrap(int x, int y);
/// Hangs a box of loose sand over a plate on the desert floor below the cell.
bool PlaceSandTrap(int i, int j);

} // namespace sod::WorldGen

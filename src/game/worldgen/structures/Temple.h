#pragma once

namespace sod::WorldGen {

/// Builds the jungle temple with its door at the cell, and records its box and its altar in GenVars.
void makeTemple(int x, int y);
/// Furnishes the temple and sets its traps.
void templePart2();
/// Lines stretches of the rooms with wooden spikes.
void LayTempleSpikes(const List<Rectangle>& rooms);
/// Builds a plate, and the traps it fires, on the temple floor below the cell.
bool mayanTrap(int x, int y);
bool IsOpenTemple(int x, int y);

} // namespace sod::WorldGen

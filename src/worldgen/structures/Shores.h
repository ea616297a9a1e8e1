#pragma once

namespace sod::WorldGen {

bool PlaceOasis(int x, int y);
bool ShellPile(int x, int y);
bool MarblePileWithStatues(int x, int y);
/// Digs down from a cell of the sea floor.
void oceanCave(int x, int y);

} // namespace sod::WorldGen

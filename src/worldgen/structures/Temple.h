#pragma once

namespace sod::WorldGen {

void makeTemple(int x, int y);
/// Furnishes the temple and sets its traps.
void templePart2();

} // namespace sod::WorldGen

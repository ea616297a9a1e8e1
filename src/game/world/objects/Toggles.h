#pragma once

namespace sod::WorldGen {

// Each moves the object that holds (i, j) to its next state and tells the other machines.

void SwitchMB(int i, int j);
void SwitchMonolith(int i, int j);
void SwitchFountain(int i, int j);

} // namespace sod::WorldGen

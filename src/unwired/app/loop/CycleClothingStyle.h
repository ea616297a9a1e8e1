#pragma once

namespace sod {

class Player;

} // namespace sod

namespace sod::Main {

void CycleClothingStyle(Player& character);
/// Takes effect at the next tick.
void SwitchNetMode(int mode);

} // namespace sod::Main

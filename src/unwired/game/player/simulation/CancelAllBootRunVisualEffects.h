#pragma once

namespace sod {

class Player;

} // namespace sod

namespace sod {

void CancelAllBootRunVisualEffects(Player& player);

} // namespace sod

#pragma once

namespace sod {

class Player;

/// What surrounds a guest calls creatures to whoever is near, so a host looks for itself.
void UpdateGuestZones(Player& player);

} // namespace sod

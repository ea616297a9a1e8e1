#pragma once

namespace sod {

class Player;

/// In the darkness world, standing in the dark first warns the local player and then hurts.
namespace HungerwildDarknessDamageDealer {

void Update(Player& player);
/// Forgets everything, for a new world.
void Reset();

} // namespace HungerwildDarknessDamageDealer

} // namespace sod

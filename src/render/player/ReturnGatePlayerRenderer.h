#pragma once

namespace sod {

class Player;

namespace ReturnGatePlayerRenderer {

/// Checks whether the cursor is over the player's return gate.
void OverReturnGateInWorld(Player& player);

} // namespace ReturnGatePlayerRenderer

} // namespace sod

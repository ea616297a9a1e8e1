#pragma once

namespace sod {

class Player;

namespace MinecartDiggerHelper {

/// Digs ahead of the digging cart and lays track there.
void TryDigging(Player& player, Vector2 trackWorldPosition, int digDirectionX, int digDirectionY);

} // namespace MinecartDiggerHelper

} // namespace sod

#pragma once

namespace sod {

class Player;

/// Tracks who stands on the weighted pressure plates.
namespace PressurePlateHelper {

/// The plates that are held down, and by which players.
inline OrderedMap<Point, Array<bool, 255>> PressurePlatesPressed;
inline bool NeedsFirstUpdate = false;

/// Forgets every pressed plate and every player's last position.
void Reset();
/// Takes a player off every plate.
void ResetPlayer(int player);
/// Presses the plates that the player has reached and releases those it has left.
void UpdatePlayerPosition(Player& player);
/// Releases a plate that is being broken.
void DestroyPlate(Point location);

void Update();

} // namespace PressurePlateHelper

} // namespace sod

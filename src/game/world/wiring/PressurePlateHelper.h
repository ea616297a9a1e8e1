#pragma once

namespace sod {

class Player;

/// Tracks who stands on the weighted pressure plates.
namespace PressurePlateHelper {

/// The plates that are held down, and by which players. Only updates change it; drawing and the save's copy fall
/// between them.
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

/// After loading, releases the plates that were held down when the world was saved.
void Update();

} // namespace PressurePlateHelper

} // namespace sod

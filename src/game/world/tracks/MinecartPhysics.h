// How a cart rides on track.
#pragma once

namespace sod {

class Player;
struct MountDelegatesData;

namespace Minecart {

/// Steers a box along the track under it. The result holds the `Flag_` bits.
BitsByte TrackCollision(Player& player, Vector2& position, Vector2& velocity, Vector2& lastBoost, int width, int height,
                        bool followDown, bool followUp, int fallStart, bool trackOnly,
                        const MountDelegatesData& delegatesData);
/// Tilts the cart to the track under its wheels, and gives how much lower it is to be drawn.
float TrackRotation(Player& player, float& rotation, Vector2 position, int width, int height, bool followDown,
                    bool followUp, const MountDelegatesData& delegatesData);
bool OnTrack(Vector2 position, int width, int height);
/// Moves the box onto the track in a cell, if it can ride there.
bool GetOnTrack(int tileX, int tileY, Vector2& position, int width, int height);
void HitTrackSwitch(Vector2 position, int width, int height);
void WheelSparks(void (*dustAction)(Vector2), Vector2 position, int width, int height, int sparkCount);

} // namespace Minecart

} // namespace sod

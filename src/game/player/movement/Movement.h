#pragma once

// The steps of a player's movement, in the order in which a tick takes them.

namespace sod {
class Player;
}

namespace sod::Motion {

/// Too slow to see, but not zero, which would count as standing.
inline constexpr float kHoverSpeed = 0.00001f;

/// Sets the velocity for this tick, by rope or by running, jumping, dashing and flying.
void UpdateMovement(Player& player);

// Ropes.
/// Takes hold of the rope at the player's head when up or down is held.
void FindPulley(Player& player);
/// Whether there is a rope to take hold of. Turns the player the way it would hang.
bool CheckPulley(Player& player);
bool CanMoveForwardOnRope(const Player& player, int dir, int x, int y);
/// Turning on a rope, changing ropes and letting go.
void SteerOnRope(Player& player);
void ClimbRope(Player& player);

// Running.
/// Forgets what the floor was like.
void LeaveFloor(Player& player);
/// Adjusts this tick's speeds and accelerations for equipment, floor and mount.
void ApplyRunModifiers(Player& player);
void HorizontalMovement(Player& player);
/// The player's mount is fast enough to hurt what it runs into.
bool IsCharging(const Player& player);
void SpawnFastRunParticles(Player& player);

// Jumping and dashing.
void JumpMovement(Player& player);
/// Gives back, keeps or takes away the extra jumps, as ground, equipment and mount allow.
void UpdateExtraJumps(Player& player);
bool AnyExtraJumpLeft(const Player& player);
void CancelAllJumpVisualEffects(Player& player);
void RefreshMovementAbilities(Player& player, bool doubleJumps = true);
/// A slime mount that is bobbing up through liquid does not jump twice as far.
bool SlimeDontHyperJump(const Player& player);
void ResetAirTime(const Player& player);
void DoubleJumpVisuals(Player& player);
void DashMovement(Player& player);
void WallslideMovement(Player& player);

// Flying and falling.
/// Holding down and jump keeps these wings level.
bool CanHoverDown(int wings);
float SlowFallGravity(const Player& player);
/// Hanging from a rope or a hook refills wings, rockets and carpet.
void RestFromFlight(Player& player);
void CarpetMovement(Player& player);
/// Wings, rockets, flying mounts, gliding or plain gravity: whichever has the player this tick.
void FlyOrFall(Player& player);
void WingAirVisuals(Player& player);
void WingGlideVisuals(Player& player);
void RocketBootVisuals(Player& player);

// Hooks, webs and the move itself.
void QuickGrapple(Player& player);
void KillHooks(const Player& player);
void StickyMovement(Player& player);
/// Moves the player by its velocity through tiles and liquids.
void MoveThroughWorld(Player& player);
void BordersMovement(Player& player);
void TryPortalJumping(Player& player);

// Carts.
/// Hands the body's rotation to the cart's dust and sounds.
void SeedCartRotation(const Player& player);
/// Keeps a cart on its track. True when the local player has run over a switch.
bool FollowTrack(Player& player);
/// Puts a player who has been reeled in to a track into a cart on it.
void BoardCartAt(Player& player, Vector2 hookCenter);
void TryUsingDiggerCart(Player& player);

// Telling the other machines.
void SyncControls(const Player& player);
void TeleportAndTell(Player& player, Vector2 position, int style);

} // namespace sod::Motion

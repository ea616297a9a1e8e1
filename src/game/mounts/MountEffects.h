// The dust and light that mounts shed as they move.
#pragma once

#include "game/entities/Player.h"

namespace sod::MountEffects {

/// The speed above which horses and their like gallop.
inline float GallopSpeed(const Mount& mount) {
    return mount.DashSpeed() - mount.RunSpeed() / 2;
}

// What the animation of some kinds sets off. `dashTicks` counts from the start of the dash.
void RingInDash(const Player& player, int dashTicks);
void TrailHooves(const Player& player);
void ChargeBasilisk(Player& player, int frameState);
void TrailGold(const Player& player, bool entersDash);
void TrailEmbers(const Player& player, bool entersDash);

/// Throws up what lies under a wheel.
void EmitGolfCartWheelDust(const Player& player, Vector2 wheel);
/// Casts the headlight.
void EmitGolfCartlight(Vector2 lamp, int direction);

/// How far the trinket on the witch's broom swings, in radians.
float GetWitchBroomTrinketRotation(const Player& player);

} // namespace sod::MountEffects

// The mounts that shoot, and the points on them that they shoot from.
#pragma once

#include "game/entities/Mount.h"

namespace sod {

/// Where a point of the mechanical cart is once the cart tilts. `offset` is from the middle of its underside.
Vector2 TiltWithMechCart(const Player& player, Vector2 offset);
/// The same with the offset given forwards and down.
Vector2 GetMinecartMechPoint(const Player& player, Vector2 offset);
/// Strikes every creature before the upgraded cart.
void CastSuperCartLaser(Player& player);

/// Moves an aimed point out of the box around the rider in which their mount cannot aim.
Vector2 ClampToDeadZone(const Mount& mount, const Player& player, Vector2 position);

// DrillMount.cpp
void AimDrill(Mount& mount, const Player& player, Vector2 position);
void SwitchDrill(Mount& mount, const Player& player, bool on);

} // namespace sod

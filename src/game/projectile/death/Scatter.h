// Dust and clouds scattered over the disc that a blast fills.
#pragma once

#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileDeaths {

// Places in the disc of that width about the centre.

/// Denser toward the middle, and below it.
Vector2 InDisc(const Projectile& shot, float width);
/// The same, but as dense on all sides.
Vector2 AllAround(const Projectile& shot, float width);
/// Mostly on the side to which the shot flies.
Vector2 OnRim(const Projectile& shot, float width);

using Placement = Vector2 (*)(const Projectile& shot, float width);

/// Places several dusts alike, and speeds them up by `outward` away from the centre.
void Scatter(int count, const Projectile& shot, Placement place, float width, const ProjectileAI::DustLook& look,
             float outward = 0);
/// Over the disc that fits into the shot's box.
void Scatter(int count, const Projectile& shot, Placement place, const ProjectileAI::DustLook& look);

/// One cloud of smoke, at a random point of the box.
void PuffCloudInBox(const Projectile& shot);
/// One cloud of smoke, within the disc.
void PuffCloudInDisc(const Projectile& shot);

} // namespace sod::ProjectileDeaths

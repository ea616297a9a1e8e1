#pragma once

#include "content/ids/ProjectileID.h"
#include "game/entities/Projectile.h"

namespace sod::PortalHelper {

/// Names for a portal projectile's ai slots.
struct Gate {
    const Projectile& projectile;

    bool IsOpen() const { return projectile.active && projectile.type == ProjectileID::PortalGunGate; }
    float angle() const { return projectile.ai[0]; }
    float form() const { return projectile.ai[1]; }
};

/// A portal's angle in eighths of a turn, -3 to 4: 0 on a ceiling, 4 on a floor, 2 and -2 on walls, odd on slopes.
inline int EighthsOfTurn(float portalAngle) {
    const int eighths = ToInt(Round(MathHelper::WrapAngle(portalAngle) / MathHelper::PiOver4));
    // Half a turn is the same either way round, and rounding decides on which side a floor's angle lands.
    return eighths == -4 ? 4 : eighths;
}

} // namespace sod::PortalHelper

#pragma once

#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

/// Names for the ai slots of a thrown weapon that comes back.
struct Boomerang {
    Projectile& weapon;

    bool isReturning() const { return weapon.ai[0] != 0; }
    float& stepsOut() const { return weapon.ai[1]; }
    // The shield shares its target with the other machines, and so counts its steps elsewhere.
    float& shieldTarget() const { return weapon.ai[1]; }
    float& shieldStepsOut() const { return weapon.localAI[0]; }

    void TurnBack() const {
        weapon.ai[0] = 1;
        weapon.ai[1] = 0;
        weapon.netUpdate = true;
    }
};

} // namespace sod::ProjectileAI

#pragma once

#include "game/entities/Projectile.h"

namespace sod::ProjectileAI {

/// How an explosive moves while its fuse burns.
enum class ExplosiveFamily { Bomb, HandGrenade, Fragment, Grenade, Mine, Rocket, HomingRocket };

ExplosiveFamily FamilyOf(const Projectile& explosive);

/// Names for an explosive's ai slots. Its fuse is `timeLeft`.
struct Explosive {
    Projectile& body;

    float& age() const { return body.ai[0]; }
    float& hasSounded() const { return body.localAI[0]; }
    float& hasStuck() const { return body.localAI[0]; }
    /// Unlike `age`, this is never held back.
    float& stepsLived() const { return body.localAI[1]; }
};

/// The sparks, smoke and flames of the fuse, and the thrust and steering of rockets.
void BurnFuse(Explosive explosive);

/// A stuck scarab bomb turns its back on its owner and shows which way it will dig.
void AimScarabBomb(Projectile& bomb);

} // namespace sod::ProjectileAI

// What drawing, hits and movement read of behaviours that use their slots alike.
#pragma once

#include "content/ids/ProjectileID.h"
#include "game/entities/Projectile.h"

namespace sod {

/// Most behaviours that have phases or count their steps.
template <class Shot>
struct CommonView {
    Shot& projectile;

    /// 0 is how they begin.
    decltype(auto) phase() const { return projectile.ai[0]; }
    decltype(auto) age() const { return projectile.localAI[0]; }
};

/// Shots whose steps are counted in the first slot.
template <class Shot>
struct AgeingView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
};

/// Shots whose steps are counted in the second slot.
template <class Shot>
struct BoltView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[1]; }
};

/// Spells that may touch so many tiles.
template <class Shot>
struct BouncingBoltView {
    Shot& projectile;

    decltype(auto) bounces() const { return projectile.ai[0]; }
};

/// The same for other shots.
template <class Shot>
struct BouncingShotView {
    Shot& projectile;

    decltype(auto) bounces() const { return projectile.ai[1]; }
};

template <class Shot>
struct PartneredView {
    Shot& projectile;

    /// The other's identity until the message has been read, and then its slot here.
    decltype(auto) partner() const { return projectile.ai[projectile.type == ProjectileID::MedusaHeadRay ? 0 : 1]; }
};

} // namespace sod

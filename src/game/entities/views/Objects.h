// What others read of blocks, tools, toys and explosives.
#pragma once

#include "game/entities/Projectile.h"

namespace sod {

template <class Shot>
struct ExplosiveView {
    Shot& projectile;

    /// Below 0 in an explosive bunny that was let go.
    decltype(auto) age() const { return projectile.ai[0]; }
    /// Whom an explosive bunny is after, plus one.
    decltype(auto) victimMark() const { return projectile.ai[1]; }
};

template <class Shot>
struct FallingBlockView {
    Shot& projectile;

    /// 1 once it is falling by itself, and 2 when a creature spat it.
    decltype(auto) phase() const { return projectile.ai[0]; }
    decltype(auto) heldMark() const { return projectile.localAI[1]; }
};

template <class Shot>
struct BoulderView {
    Shot& projectile;

    /// How long a bouncy one has rolled, or the force of one that strikes the ground.
    decltype(auto) ageOrBlast() const { return projectile.localAI[0]; }
    decltype(auto) hits() const { return projectile.localAI[1]; }
};

template <class Shot>
struct GravestoneView {
    Shot& projectile;

    /// The player whose it is.
    decltype(auto) owner() const { return projectile.ai[0]; }
};

template <class Shot>
struct RopeCoilView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
    decltype(auto) paidOut() const { return projectile.ai[1]; }
};

template <class Shot>
struct SnakeRopeView {
    Shot& projectile;

    decltype(auto) footY() const { return projectile.ai[0]; }
    /// 2 once it has grown.
    decltype(auto) phase() const { return projectile.ai[1]; }
};

template <class Shot>
struct IceBlockView {
    Shot& projectile;

    /// Below 0 in flight.
    decltype(auto) thaw() const { return projectile.ai[0]; }
    /// The cell where it is to appear.
    decltype(auto) targetX() const { return projectile.ai[0]; }
    decltype(auto) targetY() const { return projectile.ai[1]; }
};

template <class Shot>
struct WireKiteView {
    Shot& projectile;

    decltype(auto) startX() const { return projectile.ai[0]; }
    decltype(auto) startY() const { return projectile.ai[1]; }
    decltype(auto) isReleased() const { return projectile.localAI[0]; }
};

template <class Shot>
struct KiteView {
    Shot& projectile;

    decltype(auto) look() const { return projectile.ai[1]; }
};

template <class Shot>
struct DroneView {
    Shot& projectile;

    /// The row at which it is lost, in a world of any size.
    static constexpr int kCeiling = 100;

    float row() const { return (projectile.position.Y - ToFloat(projectile.height)) / 16; }
    decltype(auto) sound() const { return projectile.localAI[2]; }
};

template <class Shot>
struct BobberView {
    Shot& projectile;

    /// 0 in the water, 1 on its way back and more once its line is lost.
    decltype(auto) state() const { return projectile.ai[0]; }
    /// Below 0 during a bite; afterwards the item that it carries home.
    decltype(auto) load() const { return projectile.ai[1]; }
    decltype(auto) tension() const { return projectile.localAI[0]; }
};

template <class Shot>
struct PortalBoltView {
    Shot& projectile;

    /// Which of its owner's two portals it makes.
    decltype(auto) form() const { return projectile.ai[0]; }
    decltype(auto) hasLaunched() const { return projectile.ai[1]; }
};

template <class Shot>
struct FireworkFountainView {
    Shot& projectile;

    /// The cell that it burns in.
    decltype(auto) tileX() const { return projectile.ai[0]; }
    decltype(auto) tileY() const { return projectile.ai[1]; }
};

template <class Shot>
struct FairyGlowstickView {
    Shot& projectile;

    decltype(auto) phase() const { return projectile.ai[1]; }
};

template <class Shot>
struct FootballView {
    Shot& projectile;

    decltype(auto) hasBounced() const { return projectile.ai[1]; }
};

template <class Shot>
struct BeachBallView {
    Shot& projectile;

    decltype(auto) kicks() const { return projectile.ai[1]; }
};

template <class Shot>
struct GolfBallView {
    Shot& projectile;

    decltype(auto) strokes() const { return projectile.ai[1]; }
    decltype(auto) state() const { return projectile.localAI[1]; }
};

template <class Shot>
struct GolfClubView {
    Shot& projectile;

    decltype(auto) isSwinging() const { return projectile.ai[0]; }
};

} // namespace sod

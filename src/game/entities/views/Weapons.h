// What others read of the weapons that are swung, thrown or held.
#pragma once

#include "game/entities/Projectile.h"

namespace sod {

template <class Shot>
struct SwordSwingView {
    Shot& projectile;

    /// 1 for a swing that comes down, and -1 for one that goes up.
    decltype(auto) side() const { return projectile.ai[0]; }
    decltype(auto) duration() const { return projectile.ai[1]; }
    decltype(auto) age() const { return projectile.localAI[0]; }
};

/// What a swing throws.
template <class Shot>
struct SwordSlashView {
    Shot& projectile;

    decltype(auto) isBlocked() const { return projectile.localAI[1]; }
};

/// Swords that fly out and back by themselves.
template <class Shot>
struct PhantomSwordView {
    Shot& projectile;

    /// Where it turns.
    decltype(auto) goalX() const { return projectile.ai[0]; }
    decltype(auto) goalY() const { return projectile.ai[1]; }
    /// The item whose picture it has.
    decltype(auto) sword() const { return projectile.ai[1]; }
    decltype(auto) age() const { return projectile.localAI[0]; }
};

template <class Shot>
struct WhipView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
    /// 1 once the lash has struck somebody.
    decltype(auto) hasHit() const { return projectile.localAI[0]; }
};

template <class Shot>
struct SolarWhipView {
    Shot& projectile;

    decltype(auto) burstDelay() const { return projectile.localAI[1]; }
};

template <class Shot>
struct FlailView {
    Shot& projectile;

    /// A `FlailPhase`.
    decltype(auto) phase() const { return projectile.ai[0]; }
    decltype(auto) phaseSteps() const { return projectile.ai[1]; }
    decltype(auto) spinSteps() const { return projectile.localAI[1]; }
};

template <class Shot>
struct BoomerangView {
    Shot& projectile;

    /// 1 on the way back, or while a wrench is.
    decltype(auto) isReturning() const { return projectile.ai[0]; }
    /// The bouncing shield's next victim, or -1.
    decltype(auto) shieldTarget() const { return projectile.ai[1]; }
};

template <class Shot>
struct ChainedHeadView {
    Shot& projectile;

    decltype(auto) isReeledIn() const { return projectile.ai[0]; }
};

/// Whatever stands for a weapon while the use button is down.
template <class Shot>
struct HeldView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
    decltype(auto) beamSlot() const { return projectile.ai[1]; }
    /// Which of the two portals it makes.
    decltype(auto) portal() const { return projectile.ai[1]; }
    /// Of the bow that shoots phantoms.
    decltype(auto) flashTicks() const { return projectile.localAI[0]; }
};

template <class Shot>
struct LaserDrillView {
    Shot& projectile;

    decltype(auto) cycle() const { return projectile.localAI[0]; }
};

template <class Shot>
struct MonkStaffView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
    decltype(auto) ticksToGhost() const { return projectile.localAI[0]; }
    /// 1 once it has struck near the end of its whirl.
    decltype(auto) hasHitLate() const { return projectile.localAI[1]; }
};

template <class Shot>
struct StarlightView {
    Shot& projectile;

    decltype(auto) intensity() const { return projectile.ai[1]; }
};

template <class Shot>
struct WrenchView {
    Shot& projectile;

    decltype(auto) isShimmered() const { return projectile.ai[2]; }
};

template <class Shot>
struct NailView {
    Shot& projectile;

    /// 0 in flight, 1 in a wall, 2 as it explodes and below 0 in a creature.
    decltype(auto) hold() const { return projectile.ai[0]; }
    decltype(auto) ticks() const { return projectile.ai[1]; }
};

template <class Shot>
struct JavelinView {
    Shot& projectile;

    /// 1 once it sticks in its victim.
    decltype(auto) isStuck() const { return projectile.ai[0]; }
    decltype(auto) victim() const { return projectile.ai[1]; }
};

template <class Shot>
struct PiranhaView {
    Shot& projectile;

    /// The slot of the creature that it holds plus one.
    decltype(auto) victim() const { return projectile.ai[1]; }
};

template <class Shot>
struct FlyingKnifeView {
    Shot& projectile;

    decltype(auto) state() const { return projectile.ai[0]; }
};

template <class Shot>
struct HookView {
    Shot& projectile;

    /// 0 on its way out, 1 on its way back and 2 while it holds on.
    decltype(auto) phase() const { return projectile.ai[0]; }
    decltype(auto) chainAnimation() const { return projectile.localAI[0]; }
};

template <class Shot>
struct EmpressBladeView {
    Shot& projectile;

    decltype(auto) swing() const { return projectile.ai[0]; }
};

template <class Shot>
struct SnowballView {
    Shot& projectile;

    decltype(auto) stopsAtFriends() const { return projectile.ai[1]; }
};

} // namespace sod

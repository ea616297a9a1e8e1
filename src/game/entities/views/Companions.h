// What others read of minions, pets and sentries.
#pragma once

#include "game/entities/Projectile.h"

namespace sod {

// Borrows the projectile, as the views below do, so writing through an accessor of a mutable one
// changes its registers. A const `Shot` yields a float by value, which `decltype(auto)` passes on
// and `auto&` could not bind. The two links differ in kind: `ahead` is sent and needs a lookup by
// owner and identity, while `behind` is a slot on this machine only.
template <class Shot>
struct DragonSegmentView {
    Shot& projectile;

    /// The identity of the segment before it.
    decltype(auto) ahead() const { return projectile.ai[0]; }
    decltype(auto) needsSync() const { return projectile.ai[1]; }
    /// The slot of the one after it.
    decltype(auto) behind() const { return projectile.localAI[1]; }
};

template <class Shot>
struct FlyingMinionView {
    Shot& projectile;

    /// From 2 on it attacks.
    decltype(auto) mode() const { return projectile.ai[0]; }
    // Each machine keeps its own, whereas `mode` is sent.
    decltype(auto) glow() const { return projectile.localAI[1]; }
};

template <class Shot>
struct ChargingMinionView {
    Shot& projectile;

    decltype(auto) phase() const { return projectile.ai[0]; }
    /// Grows with each wall that it hits.
    decltype(auto) weariness() const { return projectile.localAI[2]; }
};

template <class Shot>
struct DivingMinionView {
    Shot& projectile;

    /// -1 on its way home, and above 0 while it attacks.
    decltype(auto) phase() const { return projectile.ai[0]; }
    // Belongs to the state that is sent, as `phase` does.
    decltype(auto) target() const { return projectile.ai[1]; }
};

template <class Shot>
struct WalkingMinionView {
    Shot& projectile;

    /// Below 0 in a film.
    decltype(auto) mode() const { return projectile.ai[0]; }
    // The register that `CommonView` calls `age`, so writing either one overwrites the other.
    decltype(auto) attackTimer() const { return projectile.localAI[0]; }
    decltype(auto) biteCooldown() const { return projectile.localAI[1]; }
};

template <class Shot>
struct StardustCellView {
    Shot& projectile;

    decltype(auto) shotCooldown() const { return projectile.localAI[1]; }
};

template <class Shot>
struct StardustGuardianView {
    Shot& projectile;

    /// 2 while it strikes.
    decltype(auto) phase() const { return projectile.ai[0]; }
};

template <class Shot>
struct StormTigerView {
    Shot& projectile;

    // Shares its index with `leapProgress` but not its array: this one stays on the machine, and
    // the progress is sent.
    decltype(auto) leapCooldown() const { return projectile.localAI[0]; }
    decltype(auto) leapProgress() const { return projectile.ai[0]; }
};

template <class Shot>
struct RavenView {
    Shot& projectile;

    decltype(auto) recoil() const { return projectile.ai[1]; }
};

template <class Shot>
struct BabyBirdView {
    Shot& projectile;

    decltype(auto) place() const { return projectile.localAI[0]; }
};

// Nothing here checks the projectile's type. The same `localAI[0]` is a cooldown in
// `StormTigerView` and a wait in `BouncingMothView`, so the caller must pick the view that fits.
template <class Shot>
struct SiegeSentryView {
    Shot& projectile;

    decltype(auto) cycle() const { return projectile.localAI[0]; }
};

template <class Shot>
struct GroundSentryView {
    Shot& projectile;

    decltype(auto) watched() const { return projectile.ai[1]; }
};

template <class Shot>
struct BouncingMothView {
    Shot& projectile;

    decltype(auto) wait() const { return projectile.localAI[0]; }
};

// Both registers are local, so two machines may hold different values for the same pet.
template <class Shot>
struct TentaclePetView {
    Shot& projectile;

    decltype(auto) look() const { return projectile.localAI[0]; }
    decltype(auto) expression() const { return projectile.localAI[1]; }
};

template <class Shot>
struct SkullPetView {
    Shot& projectile;

    decltype(auto) limbs() const { return projectile.localAI[0]; }
};

template <class Shot>
struct CandlePetView {
    Shot& projectile;

    decltype(auto) flicker() const { return projectile.localAI[0]; }
};

template <class Shot>
struct EtherPetView {
    Shot& projectile;

    decltype(auto) orbit() const { return projectile.localAI[1]; }
};

template <class Shot>
struct WispView {
    Shot& projectile;

    // A float like the other registers, so a yes or no is told by comparing numbers.
    decltype(auto) isRushing() const { return projectile.localAI[0]; }
};

} // namespace sod

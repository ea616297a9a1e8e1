// A portal that sweeps a laser over its target, and a crystal that rains light on it. They hang in the air.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/state/RandomUtils.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Runs two hanging sentries with one cycle, held in a single counter. At 0 the sentry looks for
// prey, above 0 it counts up while aiming, and a shot sets it to -20, from where it climbs back to
// 0. The portal answers with a laser and the crystal with three blasts, each made on the owner's
// machine. The second stored value is the target's slot while aiming and, for the portal, the
// laser's angle after a shot, so it may only be read according to the counter's sign.
struct CelestialSentry {
    static constexpr float kRecoil = -20;

    Projectile& sentry;

    /// Counts up to 0 after a shot, and from 0 while it aims.
    float& lock() const { return sentry.ai[0]; }
    float& target() const { return sentry.ai[1]; }
    /// The portal's, after a shot.
    float& laserAngle() const { return sentry.ai[1]; }

    bool IsPortal() const { return sentry.type == MoonlordTurret; }
    // The lock starts at 1, so the portal fires 9 ticks after finding prey and the crystal 4. With
    // the 20 ticks of recoil, that is a shot every 29 or 24 ticks while there is prey.
    float aimingSteps() const { return IsPortal() ? 10 : 5; }
};

Vector2 RandomWay() {
    return Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi));
}

void Orbit(const Projectile& portal, int type, float radius, float speed) {
    const Vector2 way = RandomWay();
    // A radius of 0 asks for a random one, from 10 to 20.
    const float distance = radius > 0 ? radius : ToFloat(Main::rand().Next(10, 21));
    Dust& dust =
        Emit(portal.Center() - way * 30,
             {.type = type,
              .pace = 0,
              .push = way.RotatedBy(ToDouble(speed > 0 ? MathHelper::PiOver2 : -MathHelper::PiOver2)) * Abs(speed),
              .place = portal.Center() - way * distance,
              .size = Main::rand().NextFloat() + 0.5f,
              .fadeIn = 0.5f,
              .noGravity = true});
    dust.customData = portal.Center();
}

void Swirl(const CelestialSentry& turret) {
    Projectile& portal = turret.sentry;
    // One full turn in 120 ticks, the way round depending on which side the portal faces.
    portal.rotation -= portal.direction * MathHelper::TwoPi / 120;
    portal.scale = portal.Opacity();
    Glow(portal, Vector3(0.3f, 0.9f, 0.7f) * portal.Opacity());
    if (OneIn(2)) {
        Orbit(portal, DustID::Vortex, 0, 6);
    }
    if (OneIn(2)) {
        Orbit(portal, DustID::Granite, 30, -3);
    }
    // Extra dust marks the ticks of recoil after a shot.
    if (turret.lock() < 0) {
        Emit({portal.Center() - Vector2(8, 8), 16, 16}, {.type = DustID::Vortex,
                                                         .speed = portal.velocity * 0.5f,
                                                         .pace = 2,
                                                         .size = Main::rand().NextFromList({0.8f, 1.65f}),
                                                         .noGravity = true})
            .customData = portal;
    }
}

void Sparkle(Projectile& crystal) {
    Animate(crystal, 3);
    // Waits until the crystal has fully faded in. The sparks appear in a ring 26 to 30 from its
    // centre.
    if (crystal.alpha == 0 && OneIn(15)) {
        Dust& dust = Emit(crystal.Top(), {.type = DustID::AncientLight,
                                          .alpha = 100,
                                          .place = crystal.Center() + RandomWay() * (Main::rand().NextFloat() * 4 + 26),
                                          .size = 0.5f,
                                          .fadeIn = 1,
                                          .noGravity = true});
        dust.velocity.X = 0;
    }
    float& cycle = crystal.localAI[0];
    // Counts from 0 to 59 and starts over.
    cycle = cycle >= 59 ? 0 : cycle + 1;
}

void FindTarget(const CelestialSentry& turret) {
    Projectile& sentry = turret.sentry;
    // Prey must be within 1000 and in plain line from the sentry's centre; distance is what ranks
    // the candidates.
    const NPC* prey = ChoosePrey(
        sentry, 1000, 1000, [&](const NPC& npc) { return npc.Distance(sentry.Center()); },
        [&](const NPC& npc) { return Collision::CanHitLine(sentry.Center(), 0, 0, npc.Center(), 0, 0); });
    if (prey != nullptr) {
        // Lock and target are set together, because a positive lock means that the target holds a
        // slot.
        turret.lock() = 1;
        turret.target() = ToFloat(prey->whoAmI);
        sentry.netUpdate = true;
    }
}

void FireLaser(const CelestialSentry& turret, Vector2 way) {
    Projectile& portal = turret.sentry;
    // Overwrites the target's slot with an angle 30 degrees off the prey. The counter is already
    // negative here, and FindTarget writes a new slot before AimAndFire reads one again.
    turret.laserAngle() = portal.direction * MathHelper::Pi / 6 + way.ToRotation();
    // The angle above is set on every machine, so each can turn it during the recoil; the laser
    // itself is made once.
    if (IsOwnedHere(portal)) {
        Spawn(portal, {.type = MoonlordTurretLaser,
                       .velocity = way,
                       .damage = portal.damage,
                       .knockBack = portal.knockBack,
                       .ai0 = turret.laserAngle(),
                       .ai1 = ToFloat(portal.whoAmI)});
    }
}

/// One blast where the target will be, and two on the way there.
void DropLight(const Projectile& crystal, const NPC& prey) {
    if (!IsOwnedHere(crystal)) {
        return;
    }
    // Picks a random point within the prey's body, measured from the crystal, and shares it among
    // the three blasts.
    const Vector2 offset = prey.position + prey.Size() * Utils::RandomVector2(Main::rand(), 0, 1) - crystal.Center();
    // The hue is read once, so the three blasts have the same colour.
    const float hue = Main::rgbToHsl(Color(Main::DiscoR, Main::DiscoG, Main::DiscoB)).X;
    for (int i = 0; i < 3; i++) {
        // The first blast leads the prey by 30 ticks of its present movement.
        Vector2 place = crystal.Center() + offset + prey.velocity * 30;
        if (i > 0) {
            // The other two fall short of the prey or near it, turned at random by up to 45
            // degrees. At a distance of 500 the share is 0.425, so they land between 0.5 and 0.925
            // of the way. The nearer the prey, the wider that spread.
            const float share =
                MathHelper::Lerp(0.1f, 0.75f, Utils::GetLerpValue(800, 200, crystal.Distance(place), false));
            place = crystal.Center() + Utils::RotatedByRandom(offset, ToDouble(MathHelper::PiOver4)) *
                                           (share * Main::rand().NextFloat() + 0.5f);
        }
        Projectile::NewProjectile(crystal.GetProjectileSource_FromThis(), place, Vector2::Zero, RainbowCrystalExplosion,
                                  crystal.damage, crystal.knockBack, crystal.owner, hue, ToFloat(crystal.whoAmI));
    }
}

void AimAndFire(const CelestialSentry& turret) {
    Projectile& sentry = turret.sentry;
    const NPC* prey = PreyInSlot(sentry, turret.target());
    // The prey is gone or no longer fit to be hit, so the sentry goes back to searching on its
    // next tick, with no recoil.
    if (prey == nullptr) {
        turret.lock() = turret.target() = 0;
        sentry.netUpdate = true;
        return;
    }
    if (++turret.lock() < turret.aimingSteps()) {
        return;
    }
    const Vector2 way = (prey->Center() - sentry.Center()).SafeNormalize(Vector2::UnitY);
    turret.lock() = CelestialSentry::kRecoil;
    // Must be set before the shot, since FireLaser uses the direction to choose the side on which
    // the laser starts.
    sentry.direction = way.X > 0 ? 1 : -1;
    sentry.netUpdate = true;
    if (turret.IsPortal()) {
        FireLaser(turret, way);
    } else {
        DropLight(sentry, *prey);
    }
}

} // namespace

void AI_123_CelestialSentry(Projectile& projectile) {
    const CelestialSentry turret{projectile};
    // Cleared on each tick, which keeps the sentry hanging where it was placed.
    projectile.velocity = Vector2::Zero;
    FadeIn(projectile, 5);
    // A direction of 0 means that none has been chosen yet, so the sentry faces as its owner does
    // until its first shot.
    if (projectile.direction == 0) {
        projectile.direction = OwnerOf(projectile).direction;
    }
    if (turret.IsPortal()) {
        Swirl(turret);
    } else {
        Sparkle(projectile);
    }

    if (turret.lock() < 0) {
        turret.lock()++;
        if (turret.IsPortal()) {
            // Turns the angle back towards the prey by 0.45 degrees a tick, about 9 degrees over
            // the whole recoil.
            turret.laserAngle() -= projectile.direction * MathHelper::Pi / 8 / 50;
        }
    }
    // Not joined to the test above, so the tick that ends the recoil already looks for prey.
    // Aiming starts one tick after prey is found.
    if (turret.lock() == 0) {
        FindTarget(turret);
    } else if (turret.lock() > 0) {
        AimAndFire(turret);
    }
}

} // namespace sod::ProjectileAI

// Guns that drink mana while they are held: a laser that speeds up, a prism that focuses and a cannon that charges.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/held/Held.h"
#include "game/projectile/ai/toolkit/Dusts.h"

namespace sod::ProjectileAI {
namespace {

// Pose turns these guns' sprites a quarter turn from the aim, so that quarter is taken off again
// to find the barrel's direction.
Vector2 MuzzleOf(const Projectile& gun, float distance) {
    return gun.Center() + Vector2(distance, 0).RotatedBy(ToDouble(gun.rotation - MathHelper::PiOver2));
}

void FireLasers(const Held& held) {
    Projectile& gun = held.weapon;
    // The chain stops at the first failure, so a released button ends the gun before any mana is
    // taken.
    if (!held.owner.channel || !PayForShot(held) || !KeepInUse(held)) {
        gun.Kill();
        return;
    }
    // Comes before the shots, because Ahead reads the new aim from the velocity.
    SetAim(gun, AimWithReach(held));
    for (int i = 0; i < 2; i++) {
        // The upper bound is exclusive, so the offsets run evenly from -7 to 7.
        const int x = Main::rand().Next(-7, 8);
        const int y = Main::rand().Next(-7, 8);
        const Vector2 velocity = Stray(Ahead(gun, 14), ToDouble(MathHelper::Pi / 32));
        Projectile::NewProjectile(gun.GetProjectileSource_FromThis(), gun.Center() + Vector2(x, y), velocity,
                                  ProjectileID::LaserMachinegunLaser, gun.damage, gun.knockBack, gun.owner);
    }
}

/// The steps between two payments: the longer it shines, the more it costs.
int PaymentPeriod(float age) {
    // Up to age 90 it is 30 steps, from 91 to 120 it is 15, and after that 5.
    return age > 120 ? 5 : age > 90 ? 15 : 30;
}

void LightBeams(Projectile& prism) {
    for (int beam = 0; beam < 6; beam++) {
        // Each beam carries its place in the fan, 0 to 5, and the prism's slot, which tie it to
        // this prism.
        Spawn(prism, {.type = ProjectileID::LastPrismLaser,
                      .velocity = Ahead(prism, 1),
                      .damage = prism.damage,
                      .knockBack = prism.knockBack,
                      .ai0 = ToFloat(beam),
                      .ai1 = ToFloat(prism.whoAmI)});
    }
    prism.netUpdate = true;
}

// Reads the gun's charge from its age alone. It holds a reference, so the copies handed to the
// helpers share one state.
struct Cannon {
    static constexpr int kHalfCharge = 80;
    static constexpr int kFullCharge = 180;
    Held& held;

    int Age() const { return ToInt(held.age()); }
    bool IsCharged() const { return Age() >= kFullCharge; }
    // 0 below age 80, 1 from 80 and 2 from 180.
    int Charge() const { return (Age() >= kHalfCharge) + IsCharged(); }
    // Shares ai[1] with beam(): a count of steps until the full charge, a projectile slot
    // afterwards. Code that writes one must be sure which phase the cannon is in.
    float& stepsSinceAim() const { return held.weapon.ai[1]; }
    /// The slot of its beam, once it is charged.
    float& beam() const { return held.weapon.ai[1]; }

    bool IsDueToPay() const {
        // Falls on ages 80, 180, 200, 220 and so on. All are multiples of 5, as are the steps in
        // which a charged cannon turns, so Act gets to see them.
        return Age() == kHalfCharge || Age() == kFullCharge || (Age() > kFullCharge && Age() % 20 == 0);
    }
    bool FiresOrb() const {
        // Orbs leave at ages 1, 10, 20, 30, 40 and 50, then at 90, 120 and 150. From 180 on Act
        // takes its beam branches first, so no more follow.
        return Age() == 1 || (Age() <= 50 && Age() % 10 == 0) || (Age() >= kHalfCharge && Age() % 30 == 0);
    }
};

/// True when the cannon turns to the cursor in this step, which are also the steps in which it may shoot.
bool IsDueToAim(Cannon cannon) {
    // A charged cannon goes by its age, because counting up in ai[1] would overwrite the slot of
    // its beam.
    if (cannon.IsCharged()) {
        return cannon.Age() % 5 == 0;
    }
    if (++cannon.stepsSinceAim() < 5) {
        return false;
    }
    cannon.stepsSinceAim() = 0;
    return true;
}

void GatherSparks(Cannon cannon) {
    const Projectile& gun = cannon.held.weapon;
    const Vector2 muzzle = MuzzleOf(gun, 18);
    const int charge = cannon.Charge();
    // One spark before the half charge and two after it. They start 12 and then 10 units from the
    // muzzle and are pushed towards it at 1.5 and then 1.2.
    for (int i = 0; i <= charge; i++) {
        const Vector2 place = muzzle + Main::rand().NextVector2Unit() * ToFloat(12 - 2 * charge);
        Emit(DustArea(place).Grown(8), {.type = DustID::Electric,
                                        .speed = gun.velocity * 0.5f,
                                        .pace = 0,
                                        .push = WithLength(muzzle - place, 1.5f * ToFloat(10 - 2 * charge) / 10),
                                        .size = i % 2 == 0 ? 0.4f : 0.65f,
                                        .noGravity = true})
            .customData = cannon.held.owner;
    }
}

/// A fan of sparks, fastest along the beam.
void ScatterSparks(Cannon cannon) {
    const Projectile& gun = cannon.held.weapon;
    const Vector2 muzzle = MuzzleOf(gun, 14);
    for (const float size : {0.35f, 0.45f}) {
        const float side = Main::rand().NextFloatDirection();
        // Spreads up to 36 degrees either way. The push is 9 in the middle, 5.25 at half the
        // spread and 1.5 at the edge.
        const float angle = gun.rotation - MathHelper::PiOver2 + side * MathHelper::PiOver4 * 0.8f;
        const Vector2 way = Vector2::UnitX.RotatedBy(ToDouble(angle));
        Emit(DustArea(muzzle + way * 6).Grown(12),
             {.type = DustID::Electric,
              .speed = gun.velocity * 0.5f,
              .pace = 0,
              .push = way * MathHelper::Lerp(1.5f, 9, Clamp(1 - Abs(side), 0.0f, 1.0f)),
              .size = size,
              .fadeIn = 0.5f,
              .noGravity = true})
            .customData = cannon.held.owner;
    }
}

void LightBeam(Cannon cannon) {
    Projectile& gun = cannon.held.weapon;
    const int slot = Projectile::NewProjectile(gun.GetProjectileSource_FromThis(), gun.Center(), Ahead(gun, 1),
                                               ProjectileID::ChargedBlasterLaser, ToInt(ToFloat(gun.damage) * 1.5f),
                                               gun.knockBack, gun.owner, 0, ToFloat(gun.whoAmI));
    // The slot replaces the step count in ai[1], and the update sends it to the other machines.
    cannon.beam() = ToFloat(slot);
    gun.netUpdate = true;
}

bool HasBeam(Cannon cannon) {
    const int slot = ToInt(cannon.beam());
    // The range is checked before the array is read. The type matters as well, since a slot can be
    // taken by another projectile once the beam is gone.
    return slot >= 0 && slot < Main::maxProjectiles && Main::projectile[slot].active &&
           Main::projectile[slot].type == ProjectileID::ChargedBlasterLaser;
}

void FireOrb(Cannon cannon) {
    const Projectile& gun = cannon.held.weapon;
    // 0.7 before the half charge and 1 after it. The larger orb also deals 2.5 times the damage,
    // so 40 becomes 100.
    const float size = 0.7f + 0.3f * ToFloat(cannon.Charge());
    Spawn(gun, {.type = ProjectileID::ChargedBlasterOrb,
                .velocity = Ahead(gun, 10),
                .damage = size < 1 ? gun.damage : ToInt(ToFloat(gun.damage) * 2.5f),
                .knockBack = gun.knockBack,
                .ai1 = size});
}

void Act(Cannon cannon) {
    Held& held = cannon.held;
    // Mana is asked for only in the steps that are due, while the owner's use is checked in each
    // call.
    if ((cannon.IsDueToPay() && !PayForShot(held)) || !KeepInUse(held)) {
        return;
    }
    // The age grows by one a step, so this holds in a single step and only one beam is lit.
    if (cannon.Age() == Cannon::kFullCharge) {
        LightBeam(cannon);
    } else if (cannon.IsCharged()) {
        if (!HasBeam(cannon)) {
            held.weapon.Kill();
            // Makes AI_075 leave out the pose, which would otherwise renew the weapon's time and
            // the owner's stance.
            held.isLost = true;
        }
    } else if (cannon.FiresOrb()) {
        FireOrb(cannon);
    }
}

} // namespace

void RunLaserMachinegun(Held& held) {
    Projectile& gun = held.weapon;
    float& stepsSinceBurst = gun.ai[1];
    held.age()++;
    const int charge = ChargeOf(held);
    // 24, 18, 12 and 6 steps as the charge goes from 0 to 3.
    const int interval = 24 - 6 * charge;
    const bool fires = ++stepsSinceBurst >= ToFloat(interval);
    if (fires) {
        stepsSinceBurst = 0;
    }

    // Added on top of what Animate does, so the sprite runs faster as the gun charges.
    gun.frameCounter += charge;
    Animate(gun, 4, 6);
    Hum(held, SoundID::Item91, interval);
    // The burst resets the count to 0, so 1 means the step after it. The very first step also
    // counts 1, but no burst came before it.
    if (stepsSinceBurst == 1 && held.age() != 1) {
        Emit(2, DustArea(MuzzleOf(gun, 24)).Grown(8),
             {.type = DustID::IceTorch,
              .speed = gun.velocity * 0.5f,
              .alpha = 100,
              .pace = 0.66f,
              .size = 1.4f,
              .noGravity = true});
    }
    if (fires && IsOwnedHere(gun)) {
        FireLasers(held);
    }
}

void RunLastPrism(Held& held) {
    Projectile& prism = held.weapon;
    const int period = PaymentPeriod(held.age());
    // Worked out anew in each step, so a change in the owner's magic damage counts while the prism
    // is held.
    prism.damage = ToInt(held.owner.magicDamage * ToFloat(held.item().damage));
    held.age()++;
    Animate(prism, held.age() >= 120 ? 1 : 4, 5);
    Hum(held, SoundID::Item15, 20);
    if (!IsOwnedHere(prism)) {
        return;
    }

    // It turns slowly.
    const Vector2 way = Vector2::Lerp(AimAtCursor(held), Ahead(prism, 1), 0.92f).SafeNormalize(-Vector2::UnitY);
    // The blend above keeps 92 percent of the old heading and loses its length, so the reach is
    // put back here.
    SetAim(prism, way * (held.item().shootSpeed * prism.scale));
    // The period comes from the age before it was raised. Payments fall on ages 30, 60, 90, 105,
    // 120, 125 and then every 5 steps.
    if (ToInt(held.age()) % period == 0) {
        PayForShot(held);
    }
    if (KeepInUse(held) && held.age() == 1) {
        LightBeams(prism);
    }
}

void RunChargedBlaster(Held& held) {
    const Cannon cannon{held};
    Projectile& gun = held.weapon;
    held.age()++;
    // Called on every machine, not just the owner's, because it also advances the count in ai[1].
    const bool turns = IsDueToAim(cannon);
    if (turns && IsOwnedHere(gun)) {
        SetAim(gun, AimWithReach(held));
    }

    if (cannon.IsCharged()) {
        ScatterSparks(cannon);
    } else {
        Hum(held, SoundID::Item15, 10 - 2 * cannon.Charge());
        if (cannon.Age() > 10) {
            GatherSparks(cannon);
        }
    }
    // The first step is let in although the cannon does not turn then, so that the first orb
    // leaves at once.
    if ((turns || cannon.Age() == 1) && IsOwnedHere(gun)) {
        Act(cannon);
    }
}

} // namespace sod::ProjectileAI

// Thrown weapons that come back. Hitting a tile or a creature also turns them; the movement and the hits see to that.

#include "game/projectile/ai/Boomerang.h"

#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"

namespace sod::ProjectileAI {
namespace {

// Flies a thrown weapon out and home again, one step per call of AI_003. While ai[0] is zero the
// weapon runs FlyOut, which hands the types with a flight of their own to a helper; once TurnBack
// has set it, the weapon runs FlyBack until its owner catches it or is too far away. The Boomerang
// struct is a view on the projectile's slots, so passing it by value still changes the same
// weapon. Trail dust comes before the steering and rotation after it, so a weapon that turns back
// in mid-step already spins as a returning one, although FlyBack first runs on the next step.
constexpr int kStepsOut = 30;
constexpr int kFirstHuntingStep = 10;
constexpr int kLastHuntingStep = 360;
constexpr float kHuntingRange = 800;

struct WayBack {
    float acceleration = 0.4f;
    float topSpeed = 9;
};

// Looked up by projectile type. Types in none of the groups, such as the enchanted and the ice
// boomerang, take the defaults of WayBack: 0.4 per step up to 9.
constexpr auto kWaysBack = ProjectileID::Sets::Factory.CreateGroupedSet<WayBack>(
    {}, {
            {{1.5f, 20}, {ProjectileID::Flamarang, ProjectileID::Bananarang}},
            {{1.2f, 18}, {ProjectileID::ThornChakram}},
            {{1.2f, 16}, {ProjectileID::LightDisc, ProjectileID::PossessedHatchet, ProjectileID::BouncingShield}},
            {{3, 15}, {ProjectileID::PaladinsHammerFriendly, ProjectileID::BloodyMachete}},
            {{0.6f, 12}, {ProjectileID::FruitcakeChakram}},
            {{4, 16}, {ProjectileID::Anchor}},
            {{0.4f, 9.5f}, {ProjectileID::Trimarang}},
        });

/// Accelerates one axis toward the wanted speed, and harder while it still moves the wrong way.
void Nudge(float& speed, float wanted, float acceleration, float braking) {
    // The change is not clamped to the wanted speed, so an axis can overshoot by less than one
    // acceleration and then swing around it: with 1.5 toward 20, a speed of 19.5 goes to 21 and
    // back to 19.5.
    const int way = SignOf(wanted - speed);
    speed += way * acceleration;
    // Braking needs the wanted speed to lie beyond zero. From -2 toward 9 with 0.4 and 0.4, the
    // speed becomes -1.6 and then -1.2. From -5 toward -2 it is merely slowing down on the right
    // course, and gets no extra.
    if (speed * way < 0 && wanted * way > 0) {
        speed += way * braking;
    }
}

void Nudge(Vector2& velocity, Vector2 wanted, float acceleration, float braking) {
    Nudge(velocity.X, wanted.X, acceleration, braking);
    Nudge(velocity.Y, wanted.Y, acceleration, braking);
}

/// Steers at the prey, or straight on without one.
void Hunt(Projectile& weapon, const NPC* prey) {
    // Without prey the heading is the weapon's own course, so Nudge only brings its speed toward
    // 12.
    const Vector2 heading = prey != nullptr ? prey->Center() - weapon.Center() : weapon.velocity;
    Nudge(weapon.velocity, WithLength(heading, 12), 0.25f, 0.5f);
}

// Only the owner's machine picks the target; the others steer by the slot number they find in
// ai[1]. The steps are counted in localAI[0], on each machine for itself.
void FlyOutShield(Boomerang shield) {
    Projectile& weapon = shield.weapon;
    if (IsOwnedHere(weapon) && weapon.damage > 0) {
        // Read before this step is counted, and with both ends included. After the last hunting
        // step the target falls to -1, which ends even a chase that still has prey.
        const bool hunting =
            shield.shieldStepsOut() >= kFirstHuntingStep && shield.shieldStepsOut() <= kLastHuntingStep;
        const float target = ToFloat(hunting ? weapon.FindTargetWithLineOfSight(kHuntingRange) : -1);
        // Asks for a sync just when the target changes, and the |= keeps a request that is already
        // pending.
        weapon.netUpdate |= target != shield.shieldTarget();
        shield.shieldTarget() = target;
    }
    shield.shieldStepsOut()++;

    const NPC* prey = CreatureInSlot(shield.shieldTarget());
    if (prey == nullptr || !prey->CanBeChasedBy(&weapon)) {
        // A creature that may no longer be chased counts as none, so that Hunt does not go on
        // steering at it.
        prey = nullptr;
        // Other machines give the owner's time to name a target.
        if (shield.shieldStepsOut() >= (IsOwnedHere(weapon) ? kStepsOut : 2 * kStepsOut)) {
            // This also zeroes ai[1], the shield's target slot. FlyBack never reads it, so the
            // stray 0 steers nothing.
            shield.TurnBack();
        }
    }
    Hunt(weapon, prey);
}

void FlyOutHatchet(Boomerang hatchet) {
    Projectile& weapon = hatchet.weapon;
    if (OneIn(2)) {
        Emit(weapon, {.type = DustID::GoldMagic, .alpha = 255, .scale = 0.75f, .pace = 0.1f, .noGravity = true});
    }
    if (weapon.velocity.X != 0) {
        weapon.spriteDirection = SignOf(weapon.velocity.X);
    }

    // The step is already counted here and both ends are excluded, so the hatchet hunts on steps
    // 11 to 359. Its prey is looked up afresh each step and kept in no slot.
    const bool hunting = hatchet.stepsOut() > kFirstHuntingStep && hatchet.stepsOut() < kLastHuntingStep;
    const int prey = hunting ? FindPrey(weapon, {.range = kHuntingRange, .sight = Sight::CentreToBox}) : -1;
    // Prey in sight keeps the hatchet out past step 30. From step 360 the search is off, prey is
    // -1, and it must turn.
    if (prey < 0 && hatchet.stepsOut() >= kStepsOut) {
        hatchet.TurnBack();
    }
    Hunt(weapon, prey < 0 ? nullptr : &Main::npc[prey]);
}

/// The heavy ones never turn by time: they fall until they hit something.
void FlyOutHeavy(Boomerang heavy) {
    Projectile& weapon = heavy.weapon;
    // The first nine steps are flown straight, without gravity or drag.
    if (heavy.stepsOut() < 10) {
        return;
    }

    const bool anchor = weapon.type == ProjectileID::Anchor;
    weapon.velocity.Y += 0.5f;
    // A rising anchor is pulled down harder: from -10 it goes to -9.5 and then to -9.15. Once it
    // falls, it gains just the 0.5.
    if (anchor && weapon.velocity.Y < 0) {
        weapon.velocity.Y += 0.35f;
    }
    weapon.velocity.X *= 0.95f;
    LimitFallSpeed(weapon);
    // The anchor has a reach as well: more than 800 from its owner it turns back without having
    // hit anything.
    if (anchor && weapon.Distance(OwnerOf(weapon).Center()) > 800) {
        heavy.TurnBack();
    }
}

void FlyOut(Boomerang boomerang) {
    Projectile& weapon = boomerang.weapon;
    // The shield must leave before the count below: its ai[1] holds a target slot, and adding one
    // would point it at another creature.
    if (weapon.type == ProjectileID::BouncingShield) {
        FlyOutShield(boomerang);
        return;
    }

    boomerang.stepsOut()++;
    switch (weapon.type) {
    case ProjectileID::PossessedHatchet:
        FlyOutHatchet(boomerang);
        break;
    case ProjectileID::BloodyMachete:
    case ProjectileID::Anchor:
        FlyOutHeavy(boomerang);
        break;
    case ProjectileID::PaladinsHammerFriendly:
        if (boomerang.stepsOut() >= 20) {
            boomerang.TurnBack();
            // The hammer stops dead where it turns, so FlyBack pulls it up from rest. With 3 per
            // step toward an owner straight to one side, it reaches its 15 in five steps.
            weapon.velocity = Vector2::Zero;
        }
        break;
    default:
        if (boomerang.stepsOut() >= kStepsOut) {
            boomerang.TurnBack();
        }
        break;
    }
}

void FlyBack(Projectile& weapon) {
    const Player& owner = OwnerOf(weapon);
    const WayBack& way = kWaysBack[weapon.type];
    const Vector2 toOwner = owner.Center() - weapon.Center();
    const Vector2 wanted = WithLength(toOwner, way.topSpeed);

    // Set on every step of the return, so that tiles between the weapon and its owner cannot hold
    // it up.
    weapon.tileCollide = false;
    // The anchor's velocity moves toward the wanted one as a whole vector; the others change each
    // axis on its own, and so come round in a curve.
    if (weapon.type == ProjectileID::Anchor) {
        weapon.velocity = weapon.velocity.MoveTowards(wanted, way.acceleration);
    } else {
        Nudge(weapon.velocity, wanted, way.acceleration, way.acceleration);
    }

    // The catch is decided on the owner's machine alone, while the distance limit below ends the
    // weapon on whichever machine sees it exceeded.
    const bool caught = IsOwnedHere(weapon) && weapon.Hitbox().Intersects(owner.Hitbox());
    if (caught || toOwner.Length() > 3000) {
        weapon.Kill();
    }
}

void ShedSparkle(const Projectile& weapon, float pace) {
    const int type = Main::rand().NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic});
    Emit(weapon, {.type = type, .speed = weapon.velocity * 0.25f, .alpha = 150, .scale = 0.7f, .pace = pace});
}

void ShedFrost(const Projectile& weapon) {
    Emit(weapon, {.type = DustID::Snow, .speed = weapon.velocity * 0.15f, .scale = 1.1f, .noGravity = true});
    Emit(weapon, {.type = DustID::BlueMagic, .speed = weapon.velocity * 0.05f, .alpha = 150, .scale = 0.6f});
}

void ShedBlood(const Projectile& weapon) {
    Dust& drop = Emit(weapon, {.type = DustID::Blood, .speed = weapon.velocity * 0.25f, .scale = 1.1f});
    if (OneIn(2)) {
        drop.noGravity = true;
    } else {
        drop.scale = 0.9f;
        drop.velocity *= 0.2f;
    }
}

/// The trimarang takes after each of the three boomerangs that it is made of.
void ShedAnyOfThree(const Projectile& weapon) {
    // LeaveTrail calls this on one step in three, so each of the three looks turns up on about one
    // step in nine.
    switch (Main::rand().Next(3)) {
    case 0:
        Emit(weapon, {.type = DustID::RainbowMk2,
                      .alpha = 50,
                      .color = {50, 50, 200},
                      .scale = 1.1f,
                      .pace = 0,
                      .push = weapon.velocity * 0.5f,
                      .fadeIn = 0.1f,
                      .noGravity = true});
        break;
    case 1:
        ShedFrost(weapon);
        break;
    default:
        ShedSparkle(weapon, 0.5f);
        break;
    }
}

void LeaveTrail(const Projectile& weapon) {
    const int type = weapon.type;
    // The roll comes after the type test, so other types spend no random number here. A failed
    // roll falls through the chain without effect, as no later branch names the same type.
    if (type == ProjectileID::EnchantedBoomerang && OneIn(5)) {
        ShedSparkle(weapon, 1);
    } else if (type == ProjectileID::Flamarang) {
        Emit(2, weapon,
             {.type = DustID::Torch,
              .speed = weapon.velocity * 0.2f,
              .alpha = 100,
              .scale = 2,
              .pace = 0.3f,
              .noGravity = true});
    } else if (type == ProjectileID::ThornChakram) {
        Emit(weapon,
             {.type = DustID::JunglePlants, .speed = weapon.velocity * 0.25f, .scale = 1.4f, .noGravity = true});
    } else if (type == ProjectileID::IceBoomerang) {
        ShedFrost(weapon);
    } else if (type == ProjectileID::BloodyMachete && OneIn(3)) {
        ShedBlood(weapon);
    } else if (type == ProjectileID::Shroomerang && OneIn(3)) {
        Emit(weapon,
             {.type = DustID::GlowingSpore, .speed = weapon.velocity, .alpha = 50, .pace = 0.5f, .noGravity = true});
    } else if (type == ProjectileID::Trimarang && OneIn(3)) {
        ShedAnyOfThree(weapon);
    }
}

void Turn(Boomerang boomerang) {
    Projectile& weapon = boomerang.weapon;
    // On its way back the hammer fails this test and ends in the last branch, where it spins like
    // a plain boomerang.
    if (weapon.type == ProjectileID::PaladinsHammerFriendly && !boomerang.isReturning()) {
        PointAlongFlight(weapon, MathHelper::PiOver4);
        ShedHolyDust(weapon, {.glintOneIn = 2, .moteOneIn = 3, .noGravity = true});
    } else if (weapon.type == ProjectileID::Anchor) {
        // On the return the velocity points at the owner, so the line from the owner to the anchor
        // is used instead. That keeps the same end outward both ways.
        const Vector2 outward = boomerang.isReturning() ? weapon.Center() - OwnerOf(weapon).Center() : weapon.velocity;
        weapon.rotation = outward.ToRotation() + kUprightSprite;
    } else if (weapon.type == ProjectileID::BouncingShield) {
        PointAlongFlight(weapon, 0);
        if (OneIn(2)) {
            Emit(weapon, {.type = DustID::Bubble, .pace = 0.1f, .noGravity = true});
        }
    } else {
        weapon.rotation += weapon.direction * (weapon.type == ProjectileID::LightDisc ? 0.3f : 0.4f);
    }
}

} // namespace

void AI_003(Projectile& projectile) {
    const Boomerang boomerang{projectile};
    if (projectile.soundDelay == 0 && projectile.type != ProjectileID::Anchor) {
        projectile.soundDelay = 8;
        SoundEngine::PlaySound(SoundID::Item7, projectile.position);
    }
    LeaveTrail(projectile);

    if (boomerang.isReturning()) {
        FlyBack(projectile);
    } else {
        FlyOut(boomerang);
    }
    Turn(boomerang);
}

} // namespace sod::ProjectileAI

// Spears and lances. The velocity only gives the direction and scale of the thrust: the position follows from the
// owner's animation, which pushes the spear out for two thirds of its length and pulls it back in the last.

#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace ProjectileAI {
namespace {

/// In lengths of the velocity.
struct Stroke {
    // The distance from the owner at which the thrust begins.
    float start = 0;
    float extendRate = 0;
    // Taken off for each step past the turning point, on top of the full extension.
    float retractRate = 0;
};

// A spear that isn't listed has a stroke of zeros and stays at its owner's centre. The lances
// begin far out and hardly move.
constexpr auto kStrokes = ProjectileID::Sets::Factory.CreateGroupedSet<Stroke>(
    {},
    {
        {{3, 1.4f, 1.6f}, {ProjectileID::DarkLance}},
        {{4, 0.9f, 1.2f}, {ProjectileID::Trident}},
        {{4, 0.85f, 1.1f}, {ProjectileID::Spear}},
        {{3, 1.7f, 1.9f}, {ProjectileID::MythrilHalberd, ProjectileID::OrichalcumHalberd}},
        {{3, 1.9f, 2.1f},
         {ProjectileID::AdamantiteGlaive, ProjectileID::CobaltNaginata, ProjectileID::PalladiumPike,
          ProjectileID::TitaniumTrident}},
        {{3, 2.1f, 2.4f}, {ProjectileID::Gungnir, ProjectileID::ChlorophytePartisan, ProjectileID::NorthPoleWeapon}},
        {{3, 1, 1.3f}, {ProjectileID::MushroomSpear}},
        {{4, 1.3f, 1.5f}, {ProjectileID::TheRottedFork}},
        {{3, 1.5f, 1.6f}, {ProjectileID::ObsidianSwordfish}},
        {{3, 1.4f, 1.5f}, {ProjectileID::Swordfish}},
        {{8, 1.2f, 1.5f}, {ProjectileID::ThunderSpear}},
        {{28, 0.4f, 0.4f},
         {ProjectileID::JoustingLance, ProjectileID::ShadowJoustingLance, ProjectileID::HallowJoustingLance}},
    });

/// A second hitbox that grows out beyond the tip.
struct Extension {
    // Zero, the default, means that the spear has no second hitbox.
    float reach = 0;
    float size = 0;
};

constexpr auto kExtensions =
    ProjectileID::Sets::Factory.CreateGroupedSet<Extension>({}, {
                                                                    {{50, 15}, {ProjectileID::DarkLance}},
                                                                    {{50, 20}, {ProjectileID::Gungnir}},
                                                                    {{40, 10}, {ProjectileID::TheRottedFork}},
                                                                });

/// The value of the owner's animation, which counts down, at full extension.
int TurningPoint(const Player& owner) {
    // Whole division: an animation of 30 or 31 steps turns at 10.
    return owner.itemAnimationMax / 3;
}

struct Thrust {
    Projectile& spear;
    Player& owner;

    // Counts the spear's own steps, apart from the owner's animation, and decides when it ends.
    float& age() const { return spear.ai[0]; }
    // Shares its slot with mushroomClock. That works because FireExtras sends the mushroom spear
    // to SowMushrooms alone, and only the others to this flag.
    float& hasFired() const { return spear.localAI[0]; }
    float& mushroomClock() const { return spear.localAI[0]; }
    // The turning point itself still belongs to the way out.
    bool isRetracting() const { return owner.itemAnimation < TurningPoint(owner); }
    // Tests a range, so it relies on the ids from the first lance to the last belonging to lances
    // alone.
    bool isLance() const {
        return spear.type >= ProjectileID::JoustingLance && spear.type <= ProjectileID::HallowJoustingLance;
    }
};

// Places the spear anew from the owner in each step. It runs before the shots and the dust, which
// start from the position and direction set here.
void FollowOwner(Thrust thrust) {
    Projectile& spear = thrust.spear;
    Player& owner = thrust.owner;
    spear.direction = owner.direction;
    spear.spriteDirection = -owner.direction;
    owner.heldProj = spear.whoAmI;
    owner.MatchItemTimeToItemAnimation();

    const Stroke& stroke = kStrokes[spear.type];
    // Both counts are held at the turning point, so one grows while the other stands still. For
    // Spear in an animation of 30, the value 10 gives 20 steps out and 4 + 20 * 0.85 = 21 lengths
    // of the velocity. At 0 there are also 10 steps back, which leaves 21 - 11 = 10.
    const int stepsOut = owner.itemAnimationMax - Max(owner.itemAnimation, TurningPoint(owner));
    const int stepsBack = Max(TurningPoint(owner) - owner.itemAnimation, 0);
    // Resetting the centre first keeps the offset below from piling up from step to step.
    spear.SetCenter(owner.RotatedRelativePoint(owner.MountedCenter(), false, false));
    spear.position += spear.velocity * (stroke.start + stepsOut * stroke.extendRate - stepsBack * stroke.retractRate);
}

void SowMushrooms(Thrust thrust) {
    const Projectile& spear = thrust.spear;
    // The clock runs on every machine, though only the owner's spawns anything.
    const int step = ToInt(thrust.mushroomClock()++);
    // Steps 0, 4 and so on up to 24 sow, seven mushrooms at most; a shorter thrust sows fewer.
    if (step <= 24 && step % 4 == 0 && IsOwnedHere(spear)) {
        Spawn(spear, {ProjectileID::Mushroom, spear.velocity, spear.damage / 3});
    }
}

void FireExtras(Thrust thrust) {
    const Projectile& spear = thrust.spear;
    // FirstTime must come last, because asking it uses up the flag. Asked earlier, it would be
    // spent in the first step, before the shot is due.
    const auto firesNow = [&](bool due) { return due && IsOwnedHere(spear) && FirstTime(thrust.hasFired()); };
    switch (spear.type) {
    case ProjectileID::MushroomSpear:
        SowMushrooms(thrust);
        break;
    case ProjectileID::ChlorophytePartisan:
        if (firesNow(thrust.isRetracting())) {
            Spawn(spear, {ProjectileID::SporeCloud, spear.velocity, spear.damage, spear.knockBack});
        }
        break;
    case ProjectileID::NorthPoleWeapon:
        // The flag is spent before the line of sight is tested. If a wall is in the way at that
        // moment, this thrust fires no shot at all.
        if (firesNow(thrust.isRetracting()) && Collision::CanHit(thrust.owner, spear)) {
            Spawn(spear, {ProjectileID::NorthPoleSpear, spear.velocity * 2.4f, spear.damage, spear.knockBack * 0.85f});
        }
        break;
    case ProjectileID::ThunderSpear:
        // Always due, so the shot leaves in the first step and not at the turn.
        if (firesNow(true)) {
            Spawn(spear, {ProjectileID::ThunderSpearShot, spear.velocity * 4, ToInt(spear.damage * 1.5f),
                          spear.knockBack * 0.5f});
        }
        break;
    }
}

// A fifth of the thrust, plus a push of three towards the side the spear faces.
Vector2 ForwardSpray(const Projectile& spear) {
    return spear.velocity * 0.2f + Vector2(spear.direction * 3, 0);
}

/// A lance sheds sparks only in a charge, and more the faster it is.
void ShowCharge(Thrust thrust, int mote, int flame) {
    const Projectile& lance = thrust.spear;
    const Vector2 facing(thrust.owner.direction, 0);
    // The dot product of two directions: 1 when the owner moves exactly where the lance points, 0
    // when across it. The limit of 0.8 allows about 37 degrees between them. The facing stands in
    // for a velocity of zero, which has no direction.
    const float alignment =
        Vector2::Dot(lance.velocity.SafeNormalize(facing), thrust.owner.velocity.SafeNormalize(facing));
    const float speed = thrust.owner.velocity.Length();
    if (alignment <= 0.8f || speed <= 6) {
        return;
    }

    // A speed of 6.5 gives one chance in 8, 7.5 one in 5 and 9 one in 2. Motes are rarer, at one
    // in 11, 8 and 5.
    const int oneIn = speed > 8 ? 2 : speed > 7 ? 5 : 8;
    const DustArea tip = DustArea(lance.Center()).Grown(4);
    if (OneIn(oneIn + 3)) {
        Emit(tip, {.type = mote, .alpha = 150, .scale = 1.4f});
    }
    if (OneIn(oneIn)) {
        Emit(tip, {.type = flame,
                   .speed = ForwardSpray(lance),
                   .alpha = 100,
                   .scale = 1.2f,
                   .pace = 0.25f,
                   .noGravity = true});
        Emit(tip, {.type = flame, .alpha = 150, .scale = 1.4f, .pace = 0.25f});
    }
}

void ShowShadowflame(const Projectile& spear) {
    if (OneIn(5)) {
        Emit(spear, {.type = DustID::Corruption, .alpha = 150, .scale = 1.4f});
    }
    Emit(spear, {.type = DustID::Shadowflame,
                 .speed = ForwardSpray(spear),
                 .alpha = 100,
                 .scale = 1.2f,
                 .pace = 0.5f,
                 .noGravity = true});
    // Two lengths of the velocity back towards the hand, so the shaft burns as well as the tip.
    Emit(DustArea(spear).Moved(spear.velocity * -2),
         {.type = DustID::Shadowflame, .alpha = 150, .scale = 1.4f, .pace = 0.2f});
}

void ShowSparks(const Projectile& spear) {
    if (OneIn(5)) {
        Emit(spear, {.type = DustID::Electric, .alpha = 150, .scale = 0.7f, .pace = 1.4f, .noGravity = true});
    }
    if (OneIn(5)) {
        Emit(spear, {.type = DustID::Electric, .alpha = 150, .scale = 0.5f, .push = {0.0f, -0.5f}});
    }
}

void ShowEffects(Thrust thrust) {
    const Projectile& spear = thrust.spear;
    // Moved back by three lengths of the velocity, to cover the shaft behind the hitbox.
    const DustArea shaft = DustArea(spear).Moved(spear.velocity * -3);
    switch (spear.type) {
    case ProjectileID::Trident:
        if (thrust.owner.wet && OneIn(2)) {
            Emit(thrust.owner, {.type = DustID::BlueMagic, .alpha = 100, .scale = 0.8f, .pace = 0.1f});
        }
        break;
    case ProjectileID::ShadowJoustingLance:
        ShowCharge(thrust, DustID::Corruption, DustID::Shadowflame);
        break;
    case ProjectileID::HallowJoustingLance:
        ShowCharge(thrust, DustID::TintableDustLighted, DustID::GoldMagic);
        break;
    case ProjectileID::DarkLance:
        ShowShadowflame(spear);
        break;
    case ProjectileID::Gungnir:
        ShedHolyDust(spear, {.glintOneIn = 3, .moteOneIn = 4});
        break;
    case ProjectileID::TheRottedFork:
        Emit(shaft, {.type = DustID::Crimson,
                     .speed = spear.velocity * 0.4f,
                     .alpha = 140,
                     .pace = 0.25f,
                     .fadeIn = 1.25f,
                     .noGravity = true});
        break;
    case ProjectileID::ThunderSpear:
        ShowSparks(spear);
        break;
    case ProjectileID::NorthPoleWeapon:
        Glow(spear, {0.65f, 0.9f, 1.0f});
        // Sheds frost in every second step.
        if (spear.timeLeft % 2 == 0) {
            Emit(shaft.Grown(10), {.type = DustID::IceTorch,
                                   .speed = spear.velocity * 0.4f,
                                   .alpha = 50,
                                   .scale = 1.2f,
                                   .pace = 0.5f,
                                   .push = spear.velocity * 0.25f});
        }
        break;
    }
}

} // namespace

void AI_019_Spears(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    const Thrust thrust{projectile, owner};
    // Must come first: what follows reads the position and the directions that it sets.
    FollowOwner(thrust);
    FireExtras(thrust);

    // A lance stays out for as long as the button is held.
    const bool couched = thrust.isLance() && owner.channel;
    if (thrust.isLance()) {
        FadeIn(projectile, 40);
    }
    // Puts the owner's animation back to the turning point whenever it slips below, so a held
    // lance doesn't go on retracting. With a turning point of 10, a value of 9 goes back to 10.
    if (couched && thrust.isRetracting()) {
        owner.SetDummyItemTime(TurningPoint(owner));
    }

    // The sprite is drawn on a diagonal, so it needs an eighth of a turn, and a quarter more when
    // it is mirrored.
    PointAlongFlight(projectile, MathHelper::PiOver4 + (projectile.spriteDirection == -1 ? 0 : MathHelper::PiOver2));
    ShowEffects(thrust);
    // Age keeps counting while the lance is held. Once it has passed the length of the animation,
    // letting go ends the lance in that same step.
    if (++thrust.age() >= owner.itemAnimationMax && !couched) {
        projectile.Kill();
    }
}

} // namespace ProjectileAI

bool Projectile::AI_019_Spears_GetExtensionHitbox(Rectangle& extensionBox) const {
    // Emptied first, so that a caller who gets false is not left with an old box.
    extensionBox = {};
    const Player& wielder = ProjectileAI::OwnerOf(*this);
    const ProjectileAI::Extension& extension = ProjectileAI::kExtensions[type];
    const int turningPoint = ProjectileAI::TurningPoint(wielder);
    // The extension exists only on the way out, the turning point included.
    if (extension.reach == 0 || wielder.itemAnimation < turningPoint) {
        return false;
    }

    // Runs from 0 at the start to 1 at the turning point: with an animation of 30, a value of 20
    // gives 0.5.
    const float progress = Utils::GetLerpValue(wielder.itemAnimationMax, turningPoint, wielder.itemAnimation, true);
    // A smaller meleeSpeed reaches further. For DarkLance at half progress, 1 gives 25 + 10 = 35
    // pixels and 0.8 gives 41.25. The ten pixels are there from the start.
    const float distance = progress * extension.reach / wielder.meleeSpeed + 10;
    const Vector2 centre = Center() + Utils::ToRotationVector2(velocity.ToRotation()) * distance;
    // The box grows along with the reach: at half progress DarkLance has a square of 17.5 pixels.
    extensionBox = Utils::CenteredRectangle(centre, Vector2(progress * extension.size + 10));
    return true;
}

} // namespace sod

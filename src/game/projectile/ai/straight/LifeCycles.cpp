// Straight flyers with an ending, a change of phase or a spawn of their own.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/straight/Members.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/TileSize.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {
namespace {

/// The streak grows in flight and is drawn back in once a tile has stopped the laser.
Step GrowLaser(Projectile& laser) {
    // One type gets a streak that is both faster and longer: 5 a step up to 150, against 3 a step
    // up to 100.
    const bool great = laser.type == ProjectileID::ZorirarLaser;
    const float growth = great ? 5 : 3;
    const bool stopped = laser.ai[1] != 0;
    float& length = laser.localAI[0];
    // The streak shrinks at the rate it grew. From full length that takes 30 steps for the great
    // laser and 34 for the others, and the shot lives until nothing is left.
    if (stopped) {
        length -= growth;
        return length <= 0 ? KillAndEnd(laser) : Step::Continues;
    }

    // The length is zero only before the first growth below, so this burst appears once, half a
    // step behind the centre.
    if (great && length == 0) {
        Emit(4, laser.Center() - laser.velocity / 2,
             {.type = DustID::RedLaser,
              .alpha = 100,
              .scale = 1.4f,
              .pace = 0.2f,
              .push = laser.velocity / 10,
              .noGravity = true});
    }
    length = Min(length + growth, great ? 150 : 100);
    return Step::Continues;
}

// Darts.

struct Dart {
    // The struct is a view: it owns nothing and only names the shot's slots, so each routine can
    // make a new one.
    Projectile& shot;

    float& stepsFlown() const { return shot.localAI[0]; }
    /// Counts up to the next flame, or to the split.
    float& timer() const { return shot.ai[1]; }
};

// A negative timer is not counted on by FlyIchorDart, so this mark stays as it is for the rest of
// the flight.
constexpr float kAlreadySplit = -1000;

void FlyDart(Projectile& shot) {
    // The dart shows from its fourth step on.
    if (++Dart{shot}.stepsFlown() > 3) {
        shot.alpha = 0;
    }
}

// Next leaves out its upper bound, so this makes two or three copies, and one more in a quarter of
// the cases.
void Split(Projectile& shot) {
    int copies = Main::rand().Next(2, 4);
    copies += OneIn(4) ? 1 : 0;
    for (int i = 0; i < copies; i++) {
        const Vector2 scatter = WithLength(Vector2{Main::rand().Next(-100, 101), Main::rand().Next(-100, 101)}, 1);
        // The old heading weighs twice as much as the random one, so a copy strays by 30 degrees
        // at most. The outer WithLength then restores the speed of the dart.
        const Vector2 velocity = WithLength(scatter + WithLength(shot.velocity, 2), shot.velocity.Length());
        // The mark in ai1 keeps the copies from splitting in their turn, which would otherwise go
        // on without end.
        Spawn(shot, {.type = shot.type,
                     .velocity = velocity,
                     .damage = shot.damage,
                     .knockBack = shot.knockBack,
                     .ai1 = kAlreadySplit});
    }
}

/// It pierces everything until it splits; then it and its copies hit once each.
void FlyIchorDart(Projectile& shot) {
    const Dart dart{shot};
    FlyDart(shot);
    // The timer, the rolls and the spawning belong to the owner's side. Rolled elsewhere too, the
    // dart would split at different moments and spawn its copies more than once.
    if (!IsOwnedHere(shot)) {
        return;
    }

    // A timer of zero or more means that the dart is still whole; a penetrate of -1 sets no limit
    // to its hits.
    if (dart.timer() >= 0) {
        shot.penetrate = shot.maxPenetrate = -1;
        dart.timer()++;
    } else if (shot.penetrate < 0) {
        // Testing for a negative penetrate makes this happen once after the split. Setting it on
        // every step would give back hits already used.
        shot.penetrate = shot.maxPenetrate = 1;
    }
    // The roll is new on each step and gives 5 to 29. Counted from zero, the timer can first win
    // at 6 and is sure to win at 30, so the moment varies from dart to dart.
    if (dart.timer() > Main::rand().Next(5, 30)) {
        dart.timer() = kAlreadySplit;
        Split(shot);
    }
}

void FlyCursedDart(Projectile& shot) {
    const Dart dart{shot};
    FlyDart(shot);
    // The order matters: the timer advances only on the owner's side. The roll gives 5 to 19, so a
    // flame comes after 6 to 20 steps, and then the count starts again.
    if (!IsOwnedHere(shot) || ++dart.timer() <= Main::rand().Next(5, 20)) {
        return;
    }

    dart.timer() = 0;
    // Each flame costs the dart 20 of its remaining time, but not near the end: 41 becomes 21,
    // while 40 stays 40.
    if (shot.timeLeft > 40) {
        shot.timeLeft -= 20;
    }
    Spawn(shot, {.type = ProjectileID::CursedDartFlame,
                 .damage = ToInt(shot.damage * 0.8),
                 .knockBack = shot.knockBack * 0.5f});
}

// Smoke.

float& StepsLived(Projectile& shot) {
    // This is a different slot from AgeOf, which is ai[0] and is held back by gravity. The smokes
    // and the dragon orb count here.
    return shot.ai[1];
}

// The dust starts two steps behind the smoke. It is returned so that the caller can still change
// it.
Dust& Billow(const Projectile& smoke, int type, float scale) {
    return Emit(CoreOf(smoke).Moved(smoke.velocity * -2), {.type = type,
                                                           .speed = smoke.velocity * 0.2f,
                                                           .scale = scale,
                                                           .pace = 0.3f,
                                                           .noGravity = true,
                                                           .noLight = true});
}

// The routine runs once per update, so the limit is scaled by the updates in a tick: 23 ticks at
// three updates are 69 steps. It also does the counting, so call it once a step, after whatever
// reads StepsLived.
Step LiveFor(Projectile& smoke, int ticks) {
    return ++StepsLived(smoke) > ticks * smoke.MaxUpdates() ? KillAndEnd(smoke) : Step::Continues;
}

Step FlyWreckSmoke(Projectile& smoke) {
    constexpr int kTicks = 43;
    const bool burning = StepsLived(smoke) < 20;
    // A count below zero is taken as zero, so that a delayed start does not add puffs.
    const int left = kTicks - Max(ToInt(StepsLived(smoke)), 0);
    // The smoke thins out: three puffs while fewer than 5 steps have passed (43 / 13), two up to
    // step 17 (26 / 13), then one. The outer Max keeps that one when left falls below 13.
    for (int puffs = Max(left / 13, 1); puffs > 0; puffs--) {
        Dust& puff = Billow(smoke, burning ? DustID::Torch : DustID::Smoke, 2);
        if (burning) {
            puff.fadeIn = 2 * Main::rand().NextFloat();
        }
    }
    return LiveFor(smoke, kTicks);
}

Step FlyLunarSmoke(Projectile& smoke) {
    // Two steps in three leave dust.
    if (!OneIn(3)) {
        Billow(smoke, DustID::Vortex, 1.2f);
    }
    return LiveFor(smoke, 23);
}

// The lunar flare falls unseen, and bursts near a creature.

struct LunarFlare {
    // The mark takes the place of the height in ai[1], so the height is gone once the burst has
    // begun.
    static constexpr float kBursting = -1;
    Projectile& shot;

    /// It passes through tiles down to this height.
    float& solidBelow() const { return shot.ai[1]; }
    bool isBursting() const { return shot.ai[1] == kBursting; }

    // The age restarts at zero because PlayBurst measures the length of the animation with it. The
    // net update passes the change of phase on.
    void Burst() const {
        AgeOf(shot) = 0;
        shot.ai[1] = kBursting;
        shot.netUpdate = true;
    }
};

void PlayBurst(Projectile& flare) {
    // A frame lasts three ticks, whatever the number of updates in a tick.
    const int stepsPerFrame = 3 * flare.MaxUpdates();
    flare.tileCollide = false;
    flare.penetrate = -1;
    flare.velocity = Vector2::Zero;
    flare.Resize(140, 140);
    FadeIn(flare, 10);
    Animate(flare, stepsPerFrame);
    // The flare dies when its last frame has had its full time, so adding frames to the sheet
    // prolongs the burst.
    if (++AgeOf(flare) >= Main::projFrames[flare.type] * stepsPerFrame) {
        flare.Kill();
    }
}

Step FlyLunarFlare(Projectile& shot) {
    const LunarFlare flare{shot};
    // During the burst the slot holds the mark and not a height, so it must not be compared with
    // the position.
    if (!flare.isBursting() && shot.position.Y > flare.solidBelow()) {
        shot.tileCollide = true;
    }
    // This has to come before the tile lookup, because a position that is not a number has no
    // tile.
    if (shot.position.HasNaNs()) {
        return KillAndEnd(shot);
    }

    // Inside solid rock the dust gives no light, so the flare does not show through the ground.
    const bool buried = WorldGen::SolidTile(Framing::GetTileSafely(shot.position.ToTileCoordinates()));
    Emit(shot, {.type = DustID::Vortex, .pace = 0, .place = shot.Center(), .noGravity = true, .noLight = buried});
    if (flare.isBursting()) {
        PlayBurst(shot);
        return Step::Ends;
    }

    // The alpha is set again on each step, which undoes any fade earlier in the step. It is also
    // the value from which PlayBurst fades the flare in.
    shot.alpha = kInvisible;
    // The search goes through the creatures, so it is kept to the update numbered 0 and not
    // repeated in each one.
    if (shot.numUpdates == 0 && FindPrey(shot, {.range = 60, .sight = Sight::CentreToCentre}) >= 0) {
        flare.Burst();
        return Step::Ends;
    }
    return Step::Continues;
}

// The luminite arrow, and the trail that is sent after it along the same way.

void RememberLaunch(Projectile& arrow) {
    // Two zeros mean that nothing is stored yet. The start goes into localAI and the velocity into
    // ai; as inFlight comes before gravity, that velocity is still the one of the launch. For this
    // type ai[0] is therefore no age.
    if (arrow.localAI[0] == 0 && arrow.localAI[1] == 0) {
        arrow.localAI[0] = arrow.Center().X;
        arrow.localAI[1] = arrow.Center().Y;
        arrow.ai[0] = arrow.velocity.X;
        arrow.ai[1] = arrow.velocity.Y;
    }
}

/// Sends a spark at right angles to `angle`, to either side.
void SparkSideways(Vector2 from, float angle, float leastSpeed, float speedSpan) {
    const float side = Main::rand().Next(2) == 1 ? -MathHelper::PiOver2 : MathHelper::PiOver2;
    const float speed = leastSpeed + speedSpan * Main::rand().NextFloat();
    Emit(from, {.type = DustID::Vortex,
                .speed = Utils::ToRotationVector2(angle + side) * speed,
                .size = 1.2f,
                .noGravity = true});
}

// The trail has two phases, told apart by its velocity alone: it flies, and once stopped it
// smoulders until its drawn tail has shrunk to a point.
Step FlyArrowTrail(Projectile& trail) {
    if (trail.velocity != Vector2::Zero) {
        if (trail.numUpdates == 1) {
            // The quarter turn added here meets the one in SparkSideways, so these sparks go along
            // the rotation or straight against it.
            SparkSideways(trail.position, trail.rotation + MathHelper::PiOver2, 0.25f, 0.25f);
        }
        return Step::Continues;
    }

    AgeOf(trail) = 0;
    // The search looks for two neighbouring old positions that differ. Finding none means that the
    // whole history is one point and there is no tail left to draw.
    const bool tailHasCaughtUp = std::ranges::adjacent_find(trail.oldPos, std::not_equal_to{}) == trail.oldPos.end();
    if (tailHasCaughtUp) {
        return KillAndEnd(trail);
    }

    const bool dense = trail.localAI[1] == 2;
    // The first roll makes up for the extra updates, so that the sparks do not multiply with them.
    // With four extra updates and no density mark, the chance in a step is 1/4 times 1/6.
    if (OneIn(trail.extraUpdates) && OneIn(dense ? 2 : 6)) {
        SparkSideways(trail.Center(), trail.rotation, 1, 0.8f);
        SparkSideways(trail.Center(), trail.rotation, 1, 0.8f);
        if (OneIn(10)) {
            Dust& smoke = Emit(DustArea(trail.Center()).Grown(4),
                               {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 0.5f});
            // Up is negative, so the smoke rises whichever way it was thrown.
            smoke.velocity.Y = -Abs(smoke.velocity.Y);
        }
    }
    return Step::Continues;
}

// Electric shots.

Step FlyDragonOrb(Projectile& orb) {
    Animate(orb, 3, 3);
    // The count is raised below, so it is zero on the first step only.
    if (StepsLived(orb) == 0) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_SkyDragonsFuryShot, orb.Center());
    }
    // The limit is in steps and not scaled by MaxUpdates as in LiveFor, so more updates shorten
    // this life.
    return ++StepsLived(orb) >= 30 ? KillAndEnd(orb) : Step::Continues;
}

struct SphereMissile {
    Projectile& shot;

    // The slots hold a tile, and the 8 pixels lead to its middle: tile (100, 50) becomes (1608,
    // 808).
    Vector2 destination() const { return Vector2(shot.ai[0], shot.ai[1]) * kTileSize + Vector2(8, 8); }
    /// Times the fade, and after it the rings.
    float& clock() const { return shot.localAI[0]; }
    // Counted from the end of the fade; at 120 the missile gives up.
    float& stepsVisible() const { return shot.localAI[1]; }
};

// The eight points lie on an ellipse shifted 8 pixels to the rear. The rotation runs a quarter
// turn ahead of the heading, so that is taken off before the ring is turned.
void BlowExhaustRing(const Projectile& missile) {
    for (int i = 0; i < 8; i++) {
        const Vector2 offset =
            (Vector2(-8, 0) + OnEllipse(i, 8, {2, 4})).RotatedBy(ToDouble(missile.rotation - MathHelper::PiOver2));
        Emit(missile.Center(), {.type = DustID::IceTorch,
                                .pace = 0,
                                .push = missile.velocity * 0.66f,
                                .place = missile.Center() + offset,
                                .size = 1.5f,
                                .noGravity = true});
    }
}

Step FlySphereMissile(Projectile& shot) {
    const SphereMissile missile{shot};
    shot.frame = 0;
    // The fade waits for the fourth step. From an alpha of 255 it then takes three: 165, 75, 0.
    if (shot.alpha != 0 && ++missile.clock() >= 4) {
        FadeIn(shot, 90);
        if (shot.alpha == 0) {
            // Starting from 2, the clock reaches 3 further down in this same step, so the first
            // ring appears together with the missile.
            missile.clock() = 2;
        }
    }
    // Arrival is checked before visibility, so a target close by ends the missile even while it is
    // still fading in.
    if (shot.Distance(missile.destination()) <= 16) {
        return KillAndEnd(shot);
    }
    if (shot.alpha != 0) {
        return Step::Continues;
    }

    if (++missile.stepsVisible() >= 120) {
        return KillAndEnd(shot);
    }
    Glow(shot, {0.3f, 0.45f, 0.8f});
    if (++missile.clock() >= 3) {
        missile.clock() = 0;
        BlowExhaustRing(shot);
    }
    return Step::Continues;
}

void CrackleZapper(Projectile& spear) {
    if (IsLaunchingLocally(spear)) {
        for (int i = 0; i < 4; i++) {
            Dust& spark = Emit(spear, {.type = DustID::Electric,
                                       .speed = {spear.velocity.X, 0.0f},
                                       .pace = 0.5f,
                                       .push = spear.velocity * 0.66f,
                                       .size = 0.5f,
                                       .noGravity = true});
            // This draws the sparks a quarter of the way towards the centre.
            spark.position = Vector2::Lerp(spark.position, spear.Center(), 0.25f);
        }
    }
    if (AgeOf(spear) < 16) {
        // The two sparks sit on the leading edge, 2 pixels from its top and its bottom.
        for (const int prong : {2, spear.height - 2}) {
            const Vector2 tip = spear.position + Vector2(spear.direction == 1 ? spear.width : 0, prong);
            Emit(spear, {.type = DustID::Electric, .pace = 0, .place = tip, .size = 0.3f, .noGravity = true});
        }
    }
}

// With the age rising by one a step, ages 12 to 20 add 30 nine times, 270 in all. That hides a
// fully visible spear by the step on which it is killed.
void FadeOutZapper(Projectile& spear) {
    if (AgeOf(spear) >= 12) {
        spear.alpha += 30;
    }
    if (AgeOf(spear) >= 20) {
        spear.Kill();
    }
}

void FlyChargedOrb(Projectile& orb) {
    constexpr float kFullCharge = 1.3f;
    const float charge = Clamp(orb.ai[1], 0, kFullCharge);
    Animate(orb, 3, 3);
    orb.scale = charge;
    // The box follows the drawn scale, so a stronger orb also hits a wider area: a charge of 1
    // gives 22 pixels.
    orb.Resize(ToInt(charge * 22), ToInt(charge * 22));

    const bool full = charge >= 0.85f;
    // From a charge of 0.85 the orb pierces without limit and sparks on each step; below that it
    // sparks on one step in three.
    if (full) {
        orb.penetrate = orb.maxPenetrate = -1;
    }
    if (full || OneIn(3)) {
        Emit(DustArea(orb).Moved({-3, -3}), {.type = DustID::Electric,
                                             .alpha = kInvisible - ToInt(charge * 255),
                                             .pace = 0,
                                             .push = orb.velocity / 3,
                                             .size = 0.5f,
                                             .noGravity = true});
    }
}

void FlyZapinator(Projectile& laser) {
    const bool phases = laser.ai[1] != 0;
    // Written on each step, so a change of ai[1] takes effect in flight.
    laser.tileCollide = !phases;
}

// What falls from the sky.

void SpreadOut(Projectile& flake) {
    constexpr float kPersonalSpace = 60;
    bool crowded = false;
    float push = 0;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& other = Main::projectile[slot];
        if (&other == &flake || !other.active || other.type != flake.type) {
            continue;
        }
        const Vector2 away = flake.position - other.position;
        if (away.Length() <= kPersonalSpace) {
            crowded = true;
            // The push falls from 1 at no distance to 0 at 60 pixels, and points away from the
            // neighbour. One that is 15 pixels to the left adds 0.75.
            push += Utils::Remap(away.Length(), 0, kPersonalSpace, 1, 0) * SignOf(away.X);
        }
    }
    if (crowded) {
        // Pushes from both sides can cancel out; the flake then goes right, so that a crowd does
        // not stay stuck.
        flake.velocity.X += 0.25f * (push != 0 ? push : 1);
    }
}

Step DriftSnowflake(Projectile& flake) {
    // This is the row under the one that the flake's top reaches next: a height of 100 and a fall
    // of 4 give 104 / 16 = 6, so row 7. The tiles below both sides of the box are tested.
    const int rowBelow = ToInt(flake.position.Y + flake.velocity.Y) / 16 + 1;
    if (WorldGen::SolidTile(ToInt(flake.position.X) / kTileSize, rowBelow) ||
        WorldGen::SolidTile(ToInt(flake.Right().X) / kTileSize, rowBelow)) {
        return KillAndEnd(flake);
    }

    float& drift = flake.localAI[1];
    flake.frame = ToInt(flake.ai[1]);
    if (++drift > 5) {
        FadeIn(flake, 50);
    }
    if (drift >= 20) {
        flake.velocity.X *= 0.96f;
        flake.velocity.Y += 0.15f;
    }
    // Going back to 20 and not to 0 keeps the fall above running. It also spaces the calls five
    // steps apart, as SpreadOut walks through all projectiles.
    if (drift >= 25) {
        drift = 20;
        SpreadOut(flake);
    }
    return Step::Continues;
}

/// Called down on a player underground, a shot passes through the rock far above.
void HardenNearOwner(Projectile& shot) {
    // Heights grow downwards, so the first test holds from 300 pixels above the owner on down, and
    // the second anywhere above the surface. The surface is counted in tiles and must be scaled.
    // Nothing here makes the shot pass through tiles again.
    if (shot.position.Y > OwnerOf(shot).position.Y - 300 ||
        ToDouble(shot.position.Y) < Main::worldSurface * kTileSize) {
        shot.tileCollide = true;
    }
}

void FlyBlizzardShard(Projectile& shard) {
    HardenNearOwner(shard);
    shard.frame = ToInt(shard.ai[1]);
    if (OneIn(2)) {
        Emit(shard, {.type = DustID::SnowflakeIce, .pace = 0.5f, .noGravity = true});
    }
}

void FlyMeteor(Projectile& meteor) {
    HardenNearOwner(meteor);
    meteor.scale = Clamp(meteor.ai[1], 0, 1);

    const Vector2 nose = meteor.Center() + WithLength(meteor.velocity, 10);
    // The velocity turned by a right angle keeps its length, so the two flames lie as far from the
    // nose as the meteor moves in a step: 10 pixels to either side at speed 10.
    const Vector2 across(-meteor.velocity.Y, meteor.velocity.X);
    for (const Vector2 side : {across, -across}) {
        Emit(meteor, {.type = DustID::Torch,
                      .pace = 0,
                      .push = side * 0.33f + meteor.velocity / 4,
                      .place = nose + side,
                      .fadeIn = 0.5f,
                      .noGravity = true});
    }
    Emit(meteor, {.type = DustID::Torch, .pace = 0.5f, .fadeIn = 1, .noGravity = true}).scale *= 1.3f;
}

void DrownBees(Projectile& arrow) {
    // Wet is also set in honey and shimmer, so those two are ruled out by name. As a plain routine
    // this cannot end the step, which runs on after the kill.
    if (arrow.wet && !arrow.honeyWet && !arrow.shimmerWet) {
        arrow.Kill();
    }
}

constexpr Vector3 kOrbLight{0.4f, 0.85f, 0.9f};

// The slot matters as much as the routine, because it fixes what has already happened in the step.
// RememberLaunch needs the velocity before gravity, whereas the darts act after it. A type listed
// here must not be in another of the lists that Members.h declares.
constexpr FlyerMember kMembers[] = {
    {.type = ProjectileID::LaserMachinegunLaser, .inFlight = GrowLaser, .light = {0.25f, 0.4f, 0.7f}},
    {.type = ProjectileID::SaucerLaser, .inFlight = GrowLaser, .light = {0.7f, 0.65f, 0.3f}},
    {.type = ProjectileID::ZorirarLaser, .inFlight = GrowLaser, .light = {0.7f, 0.3f, 0.3f}},
    {.type = ProjectileID::PoisonDartBlowgun, .afterFalling = FlyDart},
    {.type = ProjectileID::CrystalDart, .afterFalling = FlyDart},
    {.type = ProjectileID::CursedDart, .afterFalling = FlyCursedDart},
    {.type = ProjectileID::IchorDart, .afterFalling = FlyIchorDart},
    {.type = ProjectileID::BlowupSmoke, .inFlight = FlyWreckSmoke},
    {.type = ProjectileID::BlowupSmokeMoonlord, .inFlight = FlyLunarSmoke},
    {.type = ProjectileID::LunarFlare, .inFlight = FlyLunarFlare},
    {.type = ProjectileID::MoonlordArrow, .inFlight = RememberLaunch},
    {.type = ProjectileID::MoonlordArrowTrail, .beforeFading = FlyArrowTrail},
    {.type = ProjectileID::MonkStaffT3_AltShot, .inFlight = FlyDragonOrb, .light = kOrbLight},
    {.type = ProjectileID::ElectrosphereMissile, .inFlight = FlySphereMissile},
    {.type = ProjectileID::GigaZapperSpear, .beforeFading = CrackleZapper, .inFlight = FadeOutZapper},
    {.type = ProjectileID::ChargedBlasterOrb, .inFlight = FlyChargedOrb, .light = kOrbLight},
    {.type = ProjectileID::ZapinatorLaser, .inFlight = FlyZapinator},
    {.type = ProjectileID::NorthPoleSnowflake, .inFlight = DriftSnowflake},
    {.type = ProjectileID::Blizzard, .inFlight = FlyBlizzardShard},
    {.type = ProjectileID::Meteor1, .inFlight = FlyMeteor},
    {.type = ProjectileID::Meteor2, .inFlight = FlyMeteor},
    {.type = ProjectileID::Meteor3, .inFlight = FlyMeteor},
    {.type = ProjectileID::BeeArrow, .beforeFading = DrownBees},
};

} // namespace

// The table is a constant that lasts as long as the program, so the span may be kept.
std::span<const FlyerMember> FlyersWithLifeCycles() {
    return kMembers;
}

} // namespace sod::ProjectileAI

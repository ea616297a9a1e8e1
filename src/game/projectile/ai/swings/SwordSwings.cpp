// The great swords: an arc that pivots on the hand and sweeps half a turn, and the slashes that some send on.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Drives two kinds of sword projectile, with one step function for each: an arc that is held on
// the owner's hand, and a slash that may travel away from it. Both count their age in localAI[0]
// and read side, swing length and size from ai[0], ai[1] and ai[2], through small views that write
// straight to the projectile. An arc step ages first and then sets rotation, centre and scale
// afresh, so what the thrust and the size factor add later does not pile up from step to step. A
// slash step ages, ends a faded slash, and otherwise hands over to one of two flights.
constexpr Color kHavenGreen(64, 220, 96);
constexpr Color kHavenBlue(15, 84, 125);
/// Above what any prefix and glove make of a sword.
constexpr float kLargestSword = 3;

float Roll() {
    return Main::rand().NextFloat();
}

Vector2 HandOf(const Player& owner) {
    return owner.RotatedRelativePoint(owner.MountedCenter(), false, true);
}

/// Somewhere in the sweep of a blade, that far out along it.
struct BladePoint {
    // Must stay declared before `place`: members are initialised in order of declaration, and
    // `place` is worked out from this angle.
    float angle;
    Vector2 place;

    // The default spread is 63 degrees. Distances grow with the blade, so 84 at scale 1.2 lies
    // 100.8 from the centre; rotation and scale have to be up to date before a point is picked.
    BladePoint(const Projectile& blade, float distance, float spread = MathHelper::PiOver2 * 0.7f)
        : angle(blade.rotation + Main::rand().NextFloatDirection() * spread),
          place(blade.Center() + Utils::ToRotationVector2(angle) * (distance * blade.scale)) {}
};

// A view of one arc. Copies share the projectile, so passing it by value is cheap and even a const
// Swing can advance the age.
struct Swing {
    Projectile& blade;

    /// 1 or -1; the thrust of the night's edge has next to none.
    float side() const { return blade.ai[0]; }
    float duration() const { return blade.ai[1]; }
    float scale() const { return Clamp(blade.ai[2], 0, kLargestSword); }
    float& age() const { return blade.localAI[0]; }
    // A swing without a duration counts as finished, which also avoids dividing by zero.
    float Progress() const { return duration() > 0 ? age() / duration() : 1; }
    bool IsThrust() const { return blade.type == NightsEdge && Abs(side()) < 0.2f; }
    /// The way in which a point of the blade sweeps.
    Vector2 Sweep(float angle) const { return Utils::ToRotationVector2(angle + side() * MathHelper::PiOver2); }
};

struct Growth {
    float start;
    float growth;
};

// Over a swing the scale runs from `start` to `start + growth`: 1 to 1.2 for NightsEdge, 1.2 to
// 2.2 for TrueExcalibur and 1 to 1.6 for the rest.
Growth GrowthOf(int type) {
    switch (type) {
    case NightsEdge:
        return {1, 0.2f};
    case TrueExcalibur:
        return {1.2f, 1};
    default:
        return {1, 0.6f};
    }
}

// Adds to the rotation, position and scale that AI_190_NightsEdge has just set, so it has to run
// after them.
void Thrust(Swing swing) {
    Projectile& blade = swing.blade;
    // The small side keeps this in bounds: at 0.1 the blade makes two full turns over the whole
    // swing.
    blade.rotation += swing.side() * MathHelper::Pi * 4 * 10 * swing.Progress();
    // With a duration of 25 the push runs from 0 at age 10 to 1 at age 20; at age 15 it is 0.5,
    // which moves the blade 22.5 along its aim and adds 0.2 to its scale.
    const float push = Utils::Remap(swing.age(), 10, swing.duration() - 5, 0, 1);
    blade.position += WithLength(blade.velocity, push * 45);
    blade.scale += push * 0.4f;
}

// The first roll halves both chances below: one step in ten sheds corruption and one in four
// shadowflame, both from the same point if they coincide.
void ShedNight(const Projectile& blade) {
    if (!OneIn(2)) {
        return;
    }
    const BladePoint point(blade, 84);
    if (OneIn(5)) {
        Emit(point.place,
             {.type = DustID::Corruption, .alpha = 150, .scale = 1.4f, .noGravity = true, .noLight = true});
    }
    if (OneIn(2)) {
        const Player& owner = OwnerOf(blade);
        Emit(point.place, {.type = DustID::Shadowflame,
                           .speed = owner.velocity * 0.2f + Vector2(owner.direction * 3, 0),
                           .alpha = 100,
                           .scale = 1.4f,
                           .noGravity = true});
    }
}

/// Sparks that fly on with the sweep.
void ShedSparks(Swing swing, Color color) {
    // Between 20 and 100 along the blade before scaling, so that sparks come from its length and
    // not just from near its tip.
    const BladePoint point(swing.blade, 20 + 80 * Roll());
    const Color tint = Color::Lerp(color, Color::White, 0.3f * Roll());
    Emit(point.place, {.type = DustID::FireworksRGB,
                       .alpha = 100,
                       .color = tint,
                       .pace = 0,
                       .push = swing.Sweep(point.angle),
                       .place = point.place,
                       .size = 0.4f,
                       .fadeIn = 0.4f + 0.15f * Roll(),
                       .noGravity = true});
}

void ShedHolyLight(Swing swing, Color color) {
    if (OneIn(2)) {
        ShedSparks(swing, color);
    }
    if (!OneIn(3)) {
        const BladePoint point(swing.blade, 84);
        Emit(point.place, {.type = DustID::TintableDustLighted,
                           .alpha = 100,
                           .color = Color::White,
                           .scale = 1.2f,
                           .pace = 0,
                           .push = swing.Sweep(point.angle),
                           .place = point.place});
    }
}

void ShedHaven(Swing swing) {
    Glow(swing.blade, kHavenBlue.ToVector3());
    if (OneIn(2)) {
        ShedSparks(swing, Color::Lerp(kHavenGreen, kHavenBlue, Roll()));
    }
    if (!OneIn(3)) {
        const BladePoint point(swing.blade, 84);
        Emit(point.place, {.type = DustID::Haven,
                           .alpha = 100,
                           .pace = 0,
                           .push = swing.Sweep(point.angle),
                           .place = point.place,
                           .noGravity = true});
    }
}

void ShedPumpkinFire(Swing swing) {
    if (OneIn(2)) {
        const BladePoint point(swing.blade, 20 + 80 * Roll());
        Emit(point.place, {.type = DustID::Torch,
                           .pace = 0,
                           .push = swing.Sweep(point.angle) * 4,
                           .place = point.place,
                           .size = 1.4f,
                           .noGravity = true});
    }
}

// Types that are not listed shed nothing.
void ShedParticles(Swing swing) {
    switch (swing.blade.type) {
    case NightsEdge:
        return ShedNight(swing.blade);
    case Excalibur:
        return ShedHolyLight(swing, Color::Gold);
    case TrueExcalibur:
        return ShedHolyLight(swing, Color::HotPink);
    case HavenBlade2:
        return ShedHaven(swing);
    case TheHorsemansBlade:
        return ShedPumpkinFire(swing);
    }
}

// A view of one slash, sharing its projectile as Swing does. localAI[1] has two meanings, so the
// type must be known before `flight` or `isBlocked` is used.
struct Slash {
    Projectile& shot;

    float swing() const { return shot.ai[1]; }
    float scale() const { return Clamp(shot.ai[2], 0, kLargestSword); }
    float& age() const { return shot.localAI[0]; }
    /// Of the night's slash: its steps in flight.
    float& flight() const { return shot.localAI[1]; }
    /// Of the haven's slash.
    float& isBlocked() const { return shot.localAI[1]; }

    bool IsNight() const { return shot.type == TrueNightsEdge; }
    // With a swing of 30 the night's slash fades from age 80 to 95, and the other from 30 to 55.
    float FadeStart() const { return swing() + (IsNight() ? 50.0f : 0.0f); }
    float FadeEnd() const { return swing() + (IsNight() ? 65.0f : 25.0f); }
};

/// Tries five lines ahead, fanned about an angle, until one is clear.
bool HasWayAhead(const Projectile& shot, float angle, float from, float to, bool mustBeOutside) {
    // The lines lie at -11.25, -5.625, 0, 5.625 and 11.25 degrees from the angle. Steps of 0.5 are
    // exact in floating point, so the last one is not lost to rounding.
    for (float step = -1; step <= 1; step += 0.5f) {
        const Vector2 way = Utils::ToRotationVector2(angle + step * MathHelper::Pi / 16);
        const Vector2 start = shot.Center() + way * (from * shot.scale);
        const Vector2 end = shot.Center() + way * (to * shot.scale);
        // The centre is the same for all five lines, so with `mustBeOutside` a centre inside solid
        // tiles fails the whole test.
        if ((!mustBeOutside || !Collision::SolidTiles(shot.Center(), 0, 0)) &&
            Collision::CanHit(start, 0, 0, end, 0, 0)) {
            return true;
        }
    }
    return false;
}

void ShedNightFlames(const Projectile& shot) {
    const float opacity = shot.Opacity();
    const BladePoint point(shot, 84);
    if (OneIn(5)) {
        Emit(point.place,
             {.type = DustID::Corruption, .alpha = 150, .scale = 1.4f, .noGravity = true, .noLight = true});
    }
    // The count follows the opacity: three flames at 1, two at 0.5 and none at 0. A fading slash
    // also leans from cursed flames towards shadowflame.
    for (int i = 0; ToFloat(i) < 3 * opacity; i++) {
        Emit(point.place, {.type = Roll() < opacity ? DustID::CursedTorch : DustID::Shadowflame,
                           .speed = shot.velocity * 0.2f + WithLength(shot.velocity, 3),
                           .alpha = 100,
                           .scale = 1.4f,
                           .noGravity = true})
            .customData = opacity * 0.2f;
    }
}

/// Stays on the hand for a while, then flies out ever faster while it spins.
void FlyAsNight(Slash slash) {
    constexpr float kReach = 77;
    Projectile& shot = slash.shot;
    // The damage goes for good at age 80, or earlier once the way is shut. AI_191_TrueNightsEdge
    // reads the zero on the next step and ages the slash faster.
    if (shot.damage > 0 &&
        (slash.age() >= kReach + 3 || !HasWayAhead(shot, shot.velocity.ToRotation(), 40, 80, true))) {
        shot.damage = 0;
    }
    // Uses its own step count and not the age, because the age can jump by seven in a step and the
    // slash would leap forward with it.
    const float share = Utils::Remap(++slash.flight(), slash.swing() * 0.4f, slash.FadeEnd(), 0, 1);
    // Measured from the hand in each step, so the slash keeps following its owner. Squaring the
    // share makes it speed up: at half share it is 19.25 velocities out, at full share 77. Taking
    // off one velocity makes up for a move by that velocity after this step.
    shot.SetCenter(HandOf(OwnerOf(shot)) - shot.velocity + shot.velocity * (share * share * kReach));
    // Turns 32 degrees a step at full opacity and 16 when it has faded out.
    shot.rotation += shot.ai[0] * MathHelper::TwoPi * (shot.Opacity() * 4 + 4) / 90;
    shot.scale = Utils::Remap(slash.age(), slash.swing() + 2, slash.FadeEnd(), 1.12f, 1) * slash.scale();
    ShedNightFlames(shot);
}

void BrakeAsHaven(Slash slash) {
    constexpr float kSlowest = 8;
    Projectile& shot = slash.shot;
    // Once slow enough it glides on unbraked, and the way ahead is no longer tested.
    if (shot.velocity.Length() <= kSlowest) {
        return;
    }
    shot.velocity *= 0.94f;
    // The flag is never cleared here, so a slash that has once met a wall keeps braking hard even
    // if the way opens again.
    if (slash.isBlocked() == 0 && !HasWayAhead(shot, shot.rotation, 55, 110, false)) {
        slash.isBlocked() = 1;
    }
    if (slash.isBlocked() != 0) {
        // A blocked slash at speed 20 drops to 18.8, then 15.04, then about 13.2 in a single step.
        shot.velocity *= shot.velocity.Length() > kSlowest ? 0.8f : 1;
        shot.velocity *= 0.88f;
    }
}

void FlyAsHaven(Slash slash) {
    Projectile& shot = slash.shot;
    shot.ownerHitCheck = slash.age() <= 6;
    // For this slash the fade spans 25 steps after the swing, so it stops hurting 16.25 steps into
    // it, while it can still be seen.
    if (slash.age() >= MathHelper::Lerp(slash.FadeStart(), slash.FadeEnd(), 0.65f)) {
        shot.damage = 0;
    }
    shot.rotation = shot.velocity.ToRotation();
    const float ageing = Utils::Remap(slash.age(), slash.swing() * 0.4f, slash.FadeEnd(), 0, 1);
    // Shrinks quickly at first and then gently: halfway through, the eased value is 0.75 and the
    // scale 1.125 before the size factor.
    shot.scale = Utils::Remap(1 - (1 - ageing) * (1 - ageing), 0, 1, 1.5f, 1) * slash.scale();
    // Replaces the opacity that AI_191_TrueNightsEdge set: full after half the swing, and fading
    // over the last 12 steps.
    const float opacity = Utils::Remap(slash.age(), 0, slash.swing() * 0.5f, 0, 1) *
                          Utils::Remap(slash.age(), slash.FadeEnd() - 12, slash.FadeEnd(), 1, 0);
    shot.SetOpacity(opacity);
    // Needs the rotation and scale set above, since the test for walls looks along the one and
    // stretches its lines by the other.
    BrakeAsHaven(slash);

    const BladePoint point(shot, 85, MathHelper::Pi * 0.45f);
    const Color color = Color::Lerp(kHavenGreen, kHavenBlue, Roll());
    Emit(point.place, {.type = DustID::Haven,
                       .alpha = 100,
                       .color = color,
                       .pace = 0.2f,
                       .push = shot.velocity * 0.3f,
                       .place = point.place,
                       .noGravity = true});
    Glow(shot, color.ToVector3() * opacity);
}

} // namespace

/// The arcs.
void AI_190_NightsEdge(Projectile& projectile) {
    const Swing swing{projectile};
    const Player& owner = OwnerOf(projectile);
    // Tested before the age goes up, so the sound plays on the first step alone.
    if (projectile.type == HavenBlade2 && swing.age() == 0) {
        SoundEngine::PlaySound(SoundID::Item60.WithVolume(0.65f), projectile.position);
    }

    swing.age()++;
    const float progress = swing.Progress();
    const Growth growth = GrowthOf(projectile.type);
    // Runs from half a turn away to the aim itself. With side 1 and an aim to the right, the angle
    // goes from 180 degrees through 270, which is up on screen, to 360.
    projectile.rotation =
        owner.fullRotation + projectile.velocity.ToRotation() + MathHelper::Pi * swing.side() * (1 + progress);
    projectile.SetCenter(HandOf(owner) - projectile.velocity);
    projectile.scale = growth.start + growth.growth * progress;
    if (swing.IsThrust()) {
        Thrust(swing);
    }
    ShedParticles(swing);
    // Comes after the dust, which is therefore placed by the scale without this factor.
    projectile.scale *= swing.scale();
    if (swing.age() >= swing.duration()) {
        projectile.Kill();
    }
}

/// The slashes.
void AI_191_TrueNightsEdge(Projectile& projectile) {
    const Slash slash{projectile};
    if (slash.IsNight() && slash.age() == 0) {
        SoundEngine::PlaySound(SoundID::Item8, projectile.position);
    }
    slash.age()++;
    // The type has to be tested too, because the night's slash counts its flight in the same slot
    // and passes through 1 there. A blocked slash ages three steps at a time.
    if (!slash.IsNight() && slash.isBlocked() == 1) {
        slash.age() += 2;
    }
    // What can do no more harm does not linger.
    if (slash.IsNight() && projectile.damage == 0 &&
        slash.age() < MathHelper::Lerp(slash.FadeStart(), slash.FadeEnd(), 0.5f)) {
        slash.age() += 6;
    }
    projectile.SetOpacity(Utils::Remap(slash.age(), 0, slash.swing(), 0, 1) *
                          Utils::Remap(slash.age(), slash.FadeStart(), slash.FadeEnd(), 1, 0));
    if (slash.age() >= slash.FadeEnd()) {
        projectile.localAI[1] = 1;
        projectile.Kill();
        return;
    }

    projectile.direction = projectile.spriteDirection = ToInt(projectile.ai[0]);
    if (slash.IsNight()) {
        FlyAsNight(slash);
    } else {
        FlyAsHaven(slash);
    }
}

} // namespace sod::ProjectileAI

// A whip unrolls from its owner's hand along a fixed curve, cracks and rolls back. The points of that curve are also
// what it hits with, cuts with and is drawn along.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/items/ContentSamples.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ArmPosition.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/HitTests.h"
#include "game/state/Hsl.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

// Works out the shape of a whip from its age and runs its life from the first step to the crack
// and the end. AI_165_Whip sets rotation, age and facing, and these have to be in place before the
// whip is traced, because FillWhipControlPoints derives the curve from them. The settings give
// duration, segment count and range by type, and Lash gathers them for both functions. Around the
// crack the step may shed dust, chosen by type, from the tip or the last stretch of the traced
// points.
struct WhipBuild {
    int type;
    int segments;
    float range;
};

constexpr WhipBuild kWhips[] = {
    {BlandWhip, 20, 0.75f},  {SwordWhip, 20, 1.75f},  {MaceWhip, 40, 1.6f},
    {ScytheWhip, 30, 2.15f}, {CoolWhip, 20, 1.5f},    {FireWhip, 20, 1.4f},
    {ThornWhip, 20, 1},      {RainbowWhip, 40, 2.2f}, {BoneWhip, 20, 0.95f},
};

// Duration, segments and range are read once, but Progress reads ai[0] anew, so it follows an age
// that changes after construction.
struct Lash {
    const Projectile& whip;
    float duration = 0;
    int segments = 0;
    float range = 0;

    explicit Lash(const Projectile& projectile) : whip(projectile) {
        Projectile::GetWhipSettings(whip, duration, segments, range);
    }
    /// 0 to 1.
    float Progress() const { return whip.ai[0] / duration; }
};

/// A chain of segments, each turned from the one before.
struct Chain {
    Vector2 end;
    float angle;

    // Moves first and turns afterwards, so the first link keeps the starting angle and a turn
    // takes effect from the next link on.
    void Extend(float length, float turn) {
        end += Vector2(std::cos(angle), std::sin(angle)) * length;
        angle += turn;
    }
};

} // namespace

// The duration is counted in updates, as ai[0] is: an animation of 30 with 2 updates gives 60.
// Types missing from the table keep 20 segments and a range of 1.
void Projectile::GetWhipSettings(const Projectile& proj, float& timeToFlyOut, int& segments, float& rangeMultiplier) {
    timeToFlyOut = ToFloat(OwnerOf(proj).itemAnimationMax * proj.MaxUpdates());
    segments = 20;
    rangeMultiplier = 1;
    for (const WhipBuild& whip : kWhips) {
        if (whip.type == proj.type) {
            segments = whip.segments;
            rangeMultiplier = whip.range;
        }
    }
}

// Appends the hand and then one point for each segment, so 20 segments give 21 points. The list is
// not cleared first.
void Projectile::FillWhipControlPoints(const Projectile& proj, List<Vector2>& controlPoints) {
    const Lash lash(proj);
    const Player& owner = OwnerOf(proj);
    const float segments = ToFloat(lash.segments);
    const float side = ToFloat(proj.spriteDirection);
    const float progress = lash.duration > 0 ? lash.Progress() : 1;

    // It unrolls in two thirds of the time, and rolls up in the last.
    const float unrolling = progress * 1.5f;
    // At progress 2/3 `unrolling` is 1, this is 0 and the extent is full. At 5/6 they are 1.25 and
    // 0.5, with an extent of 0.5, and at the end the extent is back at 0.
    const float rollingUp = Max(unrolling - 1, 0) * 2;
    const float extent = unrolling > 1 ? 1 - rollingUp : unrolling;

    // Attack speed makes a lash quicker, not longer.
    const int useTime = ContentSamples::ItemsByType[owner.HeldItem().type].useAnimation;
    const float reach = proj.velocity.Length() * ToFloat(useTime * 2) * progress * owner.whipRangeMultiplier;
    // With speed 4, a use time of 30, progress 2/3 and both multipliers at 1, the reach is 160,
    // which makes 8 for each of 20 segments.
    const float length = reach * extent * lash.range / segments;
    // Falls to 0 when the whip is fully unrolled, which makes it straight, and changes sign
    // afterwards, so it rolls up with the opposite curl.
    const float turn = MathHelper::Pi * 10 * (1 - unrolling) * -side / segments;

    // Rises fast and levels off: half the extent already gives 0.75. At full extent both weights
    // below reach 1 and the curve is the first chain alone.
    const float straightness = 1 - (1 - extent) * (1 - extent);
    const float towardsFirst = straightness * 0.9f + 0.1f;
    const float towardsMixed = straightness * 0.7f + 0.3f;
    // The added angle is three quarters of a turn at the very end, but through the square only
    // 67.5 degrees when half rolled up.
    const float spin = proj.rotation + 4.712389f * rollingUp * rollingUp * side;

    const Vector2 hand = Main::GetPlayerArmPosition(proj);
    controlPoints.Add(hand);
    // The chains start up, down and to the side, before any aim is applied. The spin contains the
    // aim plus a quarter turn, which carries "up" onto the aim, so the first chain is the one that
    // reaches forward.
    Chain first{hand, -MathHelper::PiOver2};
    Chain second{hand, MathHelper::PiOver2};
    Chain third{hand, MathHelper::PiOver2 + MathHelper::PiOver2 * side};
    for (int i = 0; i < lash.segments; i++) {
        // Grows from 0 at the hand towards the full turn at the tip, so the whip stays stiff near
        // the hand and curls at its end.
        const float curl = turn * (ToFloat(i) / segments);
        first.Extend(length, curl);
        second.Extend(length * 2, curl);
        third.Extend(length * 2, curl);
        const Vector2 mixed = Vector2::Lerp(second.end, first.end, towardsFirst);
        const Vector2 point = Vector2::Lerp(third.end, mixed, towardsMixed);
        // Has to come before the rotation: here the vertical axis is still the line of aim, so the
        // whip gets half as long again in that direction wherever it points.
        const Vector2 stretched = hand + (point - hand) * Vector2(1.0f, 1.5f);
        controlPoints.Add(stretched.RotatedBy(ToDouble(spin), hand));
    }
}

namespace ProjectileAI {
namespace {

struct Tip {
    Vector2 place;
    /// The way the last segment points, as a unit vector.
    Vector2 way;

    // Needs at least two points. Where the last two coincide, as on a whip with no extent, the way
    // is zero and not an invalid number.
    explicit Tip(const List<Vector2>& points) {
        place = points[points.Count() - 1];
        way = (place - points[points.Count() - 2]).SafeNormalize(Vector2::Zero);
    }
    DustArea Box(int side) const { return DustArea(place).Grown(side / 2); }
    /// Most dust is thrown on by the crack.
    Vector2 Push() const { return way * 2; }
};

float Roll() {
    return Main::rand().NextFloat();
}

/// Stars along the last stretch, thrown to the side that the owner faces.
void ShedStars(Projectile& whip) {
    const List<Vector2>& points = whip.WhipPointsForCollision;
    // Starts at 1 or later, because the point before it is read as well. With 21 points the range
    // is 11 to 20.
    const int index = Main::rand().Next(Max(points.Count() - 10, 1), points.Count());
    const Vector2 along = (points[index] - points[index - 1]).SafeNormalize(Vector2::Zero);
    const double quarterTurn = ToDouble(MathHelper::PiOver2 * ToFloat(OwnerOf(whip).direction));
    const int type = OneIn(3) ? DustID::TintableDustLighted : DustID::GoldMagic;
    Dust& star = Emit(
        points[index],
        {.type = type, .alpha = 100, .color = Color::White, .place = points[index], .fadeIn = 0.3f, .noGravity = true});
    // Keeps a quarter of the dust's own speed and adds half a unit across the whip.
    star.velocity = (star.velocity * 0.5f + along.RotatedBy(quarterTurn)) * 0.5f;
}

void ShedDarkness(Projectile& whip, const Tip& tip) {
    Emit(tip.Box(30), {.type = DustID::SpookyWood, .scale = 1.3f, .push = tip.Push(), .noGravity = true});
    if (OneIn(2)) {
        ParticleOrchestrator::RequestParticleSpawn(/*clientOnly=*/true, ParticleOrchestraType::BlackLightningSmall,
                                                   {.PositionInWorld = tip.place, .MovementVector = tip.way},
                                                   whip.owner);
    }
}

void ShedSnow(const Tip& tip) {
    Emit(3, tip.Box(30), {.type = DustID::Cloud, .scale = 1.2f, .push = tip.Push(), .noGravity = true});
    Emit(tip.Box(30), {.type = DustID::Glass, .scale = 0.8f, .push = tip.Push()});
    for (int i = 0; i < 3; i++) {
        if (OneIn(2)) {
            Emit(tip.Box(30),
                 {.type = DustID::AncientLight, .scale = 0.8f, .pace = 0.3f, .push = tip.Push(), .noGravity = true});
        }
    }
}

void ShedFire(const Tip& tip) {
    // Three tries at one in three give one flame on average. Of those, one in seven is smoke, two
    // in seven are torch dust that falls, and four in seven torch dust without gravity.
    for (int i = 0; i < 3; i++) {
        if (!OneIn(3)) {
            continue;
        }
        if (OneIn(7)) {
            Emit(tip.Box(20), {.type = DustID::Smoke,
                               .pace = 0.5f,
                               .push = tip.Push(),
                               .fadeIn = 1 + 0.6f * Roll(),
                               .noGravity = true});
        } else if (OneIn(3)) {
            Emit(tip.Box(20), {.type = DustID::Torch, .scale = 1.2f, .push = tip.Push()});
        } else {
            Emit(tip.Box(20), {.type = DustID::Torch,
                               .push = tip.Push(),
                               .size = 0.6f,
                               .fadeIn = 0.7f + 0.9f * Roll(),
                               .noGravity = true});
        }
    }
}

void ShedThorns(const Tip& tip) {
    Emit(tip.Box(30), {.type = DustID::WhipThorn, .scale = 1.2f, .push = tip.Push(), .noGravity = OneIn(3)});
}

void ShedColors(const Projectile& whip, const Tip& tip) {
    // Runs through the colours nine times for each round of the owner's counter, so 0.5 becomes
    // 4.5 and then a hue of 0.5.
    const float hue = Mod(OwnerOf(whip).miscCounterNormalized() * 9, 1.0f);
    Dust& light = Emit(tip.Box(30), {.type = DustID::RainbowMk2,
                                     .color = Main::hslToRgb(hue, 1, 0.5f),
                                     .pace = 0.8f * Roll(),
                                     .push = tip.Push(),
                                     .size = 0.9f + 0.9f * Roll(),
                                     .fadeIn = 0.9f * Roll(),
                                     .noGravity = true});
    // A refused dust must not be cloned, or a white core would appear without its coloured light.
    if (light.dustIndex == Dust::Refused) {
        return;
    }
    Dust& core = Dust::CloneDust(light);
    core.scale *= 0.5f;
    core.fadeIn *= 0.85f;
    core.color = Color::White;
}

void ShedBone(const Tip& tip) {
    Dust& splinter = Emit(tip.Box(30), {.type = DustID::Bone, .scale = 0.7f, .push = tip.Push()});
    if (OneIn(3)) {
        splinter.noGravity = true;
        splinter.scale += 0.4f;
    }
}

/// How likely a type is to shed something in a step. `crack` is 1 at the height of the lash and 0 at both ends.
bool Sheds(const Projectile& whip, float progress, float crack) {
    switch (whip.type) {
    case SwordWhip:
        return crack > 0.5f && !OneIn(3);
    case MaceWhip:
    case CoolWhip:
    case ThornWhip:
        return crack > 0.1f && Roll() < crack / 2;
    case ScytheWhip:
        return progress > 0.4f && !OneIn(9);
    case FireWhip:
        return crack > 0.1f && Roll() < crack;
    case RainbowWhip:
        return crack > 0.1f;
    case BoneWhip:
        return crack > 0.15f && Roll() < crack;
    default:
        return false;
    }
}

void ShedParticles(Projectile& whip) {
    // Traced before the switch, as ShedStars takes its points from the whip's own list and not
    // from the tip.
    const Tip tip(TraceWhip(whip));
    switch (whip.type) {
    case SwordWhip:
        return ShedStars(whip);
    case MaceWhip:
        Emit(tip.Box(30), {.type = DustID::WaterMagic, .alpha = 100, .scale = 1.5f, .pace = 0.5f, .noGravity = true});
        return;
    case ScytheWhip:
        ShedDarkness(whip, tip);
        return Lighting::AddLight(tip.place, {0.2f, 0, 0.4f});
    case CoolWhip:
        ShedSnow(tip);
        return Lighting::AddLight(tip.place, {0.1f, 0.1f, 0.2f});
    case FireWhip:
        return ShedFire(tip);
    case ThornWhip:
        return ShedThorns(tip);
    case RainbowWhip:
        return ShedColors(whip, tip);
    case BoneWhip:
        return ShedBone(tip);
    }
}

} // namespace

void AI_165_Whip(Projectile& projectile) {
    Player& owner = OwnerOf(projectile);
    float& age = projectile.ai[0];
    projectile.rotation = projectile.velocity.ToRotation() + MathHelper::PiOver2;
    age++;
    const Lash lash(projectile);
    // One velocity less than the age, so on the first step the centre is exactly at the hand.
    projectile.SetCenter(Main::GetPlayerArmPosition(projectile) + projectile.velocity * (age - 1));
    projectile.spriteDirection = projectile.velocity.X < 0 ? -1 : 1;
    // Ends the whip before Progress is used. A duration of 0 stops here as well, so the division
    // below cannot be by zero.
    if (age >= lash.duration) {
        projectile.Kill();
        return;
    }

    owner.heldProj = projectile.whoAmI;
    owner.MatchItemTimeToItemAnimation();
    // The age goes up by whole steps, so an exact comparison matches once: a duration of 45 cracks
    // at age 22.
    if (age == ToFloat(ToInt(lash.duration * 0.5f))) {
        SoundEngine::PlaySound(SoundID::Item153, Tip(TraceWhip(projectile)).place);
    }
    const float progress = lash.Progress();
    // Climbs from progress 0.1 to its peak at 0.7 and falls three times as fast to 0.9; it is 0.5
    // at both 0.4 and 0.8.
    const float crack =
        Utils::GetLerpValue(0.1f, 0.7f, progress, true) * Utils::GetLerpValue(0.9f, 0.7f, progress, true);
    if (Sheds(projectile, progress, crack)) {
        ShedParticles(projectile);
    }
}

} // namespace ProjectileAI
} // namespace sod

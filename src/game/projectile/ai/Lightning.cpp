// Lightning: orbs that strike at everybody in sight, and arcs that zigzag along a heading and leave their trail behind.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RandomUtils.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

// Limits how far the zigzag may wander to either side of its heading, as summed up in stray.
constexpr float kWidestStray = 40;
/// Added to the heading of a branch, to mark it as one until its first step.
constexpr float kBranchMark = 1000;

/// How an arc moves on. Branches never branch again.
enum class Growth { Branch = -1, Trunk, Stuck, StuckTrunk };

// The heading stays fixed while the velocity jumps from side to side of it. The stray is the
// running sum of those sideways moves, which FindTurn keeps within bounds.
struct Arc {
    Projectile& arc;

    float& heading() const { return arc.ai[0]; }
    /// From which every machine draws the same path.
    float& seed() const { return arc.ai[1]; }
    /// To the side of the straight line.
    float& stray() const { return arc.localAI[0]; }
    // Holds a Growth value as a number; 0, the trunk, is where an arc starts.
    float& growth() const { return arc.localAI[1]; }

    bool Forks() const { return arc.type == ProjectileID::VortexLightning; }
    bool Is(Growth wanted) const { return growth() == static_cast<float>(wanted); }
    float StrayAfter(Vector2 direction) const {
        // The direction is given in the arc's own frame, where X is sideways and minus Y is
        // forward. At speed 7 with 4 extra updates, an X of 0.5 adds 7 * 2 * 0.5 * 5 = 35.
        return stray() + arc.velocity.Length() * 2 * direction.X * (arc.extraUpdates + 1);
    }
};

bool HasTrailCaughtUp(const Projectile& arc) {
    // Once the arc stands still, its stored positions become equal one by one. When all match, no
    // trail is left to show and the arc can go.
    return std::ranges::all_of(arc.oldPos, [&](Vector2 past) { return past == arc.oldPos[0]; });
}

void Crackle(Arc head) {
    const Projectile& arc = head.arc;
    // The first chance makes up for the extra updates, which would otherwise multiply the sparks;
    // Max keeps it valid when there are none. Forking arcs spark less, except for a trunk that is
    // stuck.
    if (!OneIn(Max(arc.extraUpdates, 1)) || (head.Forks() && !OneIn(head.Is(Growth::StuckTrunk) ? 2 : 6))) {
        return;
    }
    for (int spark = 0; spark < 2; ++spark) {
        // TurnOff sets the rotation a quarter turn ahead of the velocity, so a quarter turn either
        // way points the spark along the last path, onward or back.
        const float turn = OneIn(2) ? MathHelper::PiOver2 : -MathHelper::PiOver2;
        const float speed = ToFloat(Main::rand().NextDouble() * 0.8 + 1);
        Emit(arc.Center(), {.type = DustID::Electric,
                            .speed = Utils::ToRotationVector2(arc.rotation + turn) * speed,
                            .size = 1.2f,
                            .noGravity = true});
    }
    if (OneIn(5)) {
        Dust& smoke = Emit({arc.Center() - Vector2(4, 4), 8, 8},
                           {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 0.5f});
        // Up is negative here, so the smoke always rises.
        smoke.velocity.Y = -Abs(smoke.velocity.Y);
    }
}

/// Forward and to a side, but not too far from the line. Without one the arc is stuck.
std::optional<Vector2> FindTurn(Arc head) {
    // The generator is rebuilt from the stored seed, and each draw becomes the next seed. Machines
    // that start from the same seed thus find the same turns without sending them.
    UnifiedRandom path(ToInt(head.seed()));
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int draw = path.Next();
        head.seed() = draw;
        Vector2 turn = Utils::ToRotationVector2(draw % 100 / 100.0f * MathHelper::TwoPi);
        turn.Y = -Abs(turn.Y);
        // A draw of 1234 gives 0.34 of a circle, about (-0.54, 0.84), flipped to a Y of -0.84 and
        // so forward. Remainders of 0 and 50 point straight sideways and are refused, as is a turn
        // that would stray too far.
        if (turn.Y <= -0.02f && Abs(head.StrayAfter(turn)) <= kWidestStray) {
            return turn;
        }
    }
    return std::nullopt;
}

/// Off to a side, where it meets something solid.
void Branch(Arc head) {
    const Projectile& arc = head.arc;
    // A single machine decides on the branch, or each would add its own. Only a trunk that can
    // still move gets past the last test.
    if (!OneIn(4) || !Main::LogicHost() || !head.Is(Growth::Trunk)) {
        return;
    }
    // The draw is from -3 to 3, in steps of 20 degrees, so a branch leaves at up to 60 degrees
    // from the heading.
    const float turn = Main::rand().Next(-3, 4) * MathHelper::Pi / 9;
    const Vector2 velocity = Utils::ToRotationVector2(head.heading() + turn) * arc.velocity.Length();
    // The branch is made only if something blocks the line within 50 times its velocity. It starts
    // one velocity behind the centre and takes over the current seed.
    if (!Collision::CanHitLine(arc.Center(), 0, 0, arc.Center() + velocity * 50, 0, 0)) {
        Projectile::NewProjectile(arc.GetProjectileSource_FromThis(), arc.Center() - velocity, velocity, arc.type,
                                  arc.damage, arc.knockBack, arc.owner, velocity.ToRotation() + kBranchMark,
                                  head.seed());
    }
}

void TurnOff(Arc head) {
    Projectile& arc = head.arc;
    const std::optional<Vector2> turn = FindTurn(head);
    if (!turn) {
        arc.velocity = {};
        if (!head.Forks()) {
            head.growth() = 1;
        } else if (head.growth() < 1) {
            // Adding 2 turns Branch (-1) into Stuck (1) and Trunk (0) into StuckTrunk (2), so the
            // arc still knows what it was. The test above keeps this from being added twice.
            head.growth() += 2;
        }
        return;
    }
    head.stray() = head.StrayAfter(*turn);
    // The extra quarter turn maps the frame's forward, (0, -1), onto the heading: with a heading
    // of 0 it becomes (1, 0).
    arc.velocity = turn->RotatedBy(ToDouble(head.heading()) + std::numbers::pi / 2) * arc.velocity.Length();
    arc.rotation = arc.velocity.ToRotation() + MathHelper::PiOver2;
    if (head.Forks()) {
        Branch(head);
    }
}

void Zigzag(Arc head) {
    Projectile& arc = head.arc;
    // True headings are a few radians at most, so 900 or more can only be a marked one. Once the
    // mark is off and the growth set, this does not run again.
    if (head.Forks() && head.Is(Growth::Trunk) && head.heading() >= 900) {
        head.heading() -= kBranchMark;
        head.growth() = static_cast<float>(Growth::Branch);
    }
    Glow(arc, {0.3f, 0.45f, 0.5f});
    // With 4 extra updates a turn is due on every eighth update. A stopped arc looks at its trail
    // at the same pace.
    const bool isDue = ++arc.frameCounter >= 2 * arc.extraUpdates;
    if (isDue) {
        arc.frameCounter = 0;
    }
    if (arc.velocity != Vector2::Zero) {
        if (isDue) {
            TurnOff(head);
        }
    } else if (isDue && HasTrailCaughtUp(arc)) {
        arc.Kill();
    } else {
        Crackle(head);
    }
}

// The orb strikes and sparks within this time, then fades out and dies.
constexpr float kActiveTicks = 180;

/// An arc at everybody in sight, up to five.
void StrikeAtPlayers(const Projectile& orb) {
    // Only players who are really struck count towards the five. Slots are tried in order, so the
    // lower ones go first when more are in sight.
    for (int slot = 0, struck = 0; slot < Main::maxActivePlayers && struck < 5; ++slot) {
        const Player& player = Main::player[slot];
        if (!player.active || player.dead || orb.Distance(player.Center()) >= 2000 ||
            !Collision::CanHit(orb.Center(), 1, 1, player.Center(), 1, 1)) {
            continue;
        }
        ++struck;
        const Vector2 aim = player.Center() - orb.Center();
        const int seed = Main::rand().Next(100);
        // The first stretch goes up to 45 degrees off the target, but the heading passed along is
        // the exact aim, so later turns zigzag about the true line.
        const Vector2 velocity = WithLength(Utils::RotatedByRandom(aim, std::numbers::pi / 4), 7);
        Projectile::NewProjectile(orb.GetProjectileSource_FromThis(), orb.Center(), velocity,
                                  ProjectileID::CultistBossLightningOrbArc, orb.damage, 0, Main::myPlayer(),
                                  aim.ToRotation(), seed);
    }
}

void SparkAround(const Projectile& orb) {
    // An orb 100 wide at full scale gets one spark 20 from its centre, pushed outwards, and one 60
    // away without a push.
    for (const float reach : {-0.2f, -0.6f}) {
        const double around = (Main::rand().NextDouble() - 0.5) * 2 * std::numbers::pi;
        const Vector2 offset =
            Vector2(reach * orb.width * orb.scale, 0).RotatedBy(around).RotatedBy(ToDouble(orb.velocity.ToRotation()));
        const bool fliesOut = reach == -0.2f;
        Emit({orb.Center() - Vector2(5, 5), 10, 10}, {.type = DustID::Electric,
                                                      .speed = orb.velocity / -3,
                                                      .alpha = 150,
                                                      .scale = 0.7f,
                                                      .pace = 0,
                                                      .push = fliesOut ? WithLength(offset, 2) : Vector2(),
                                                      .place = orb.Center() + offset,
                                                      .noGravity = true});
    }
}

void Hover(Projectile& orb) {
    float& age = orb.ai[0];
    if (FirstTime(orb.ai[1])) {
        SoundEngine::PlaySound(SoundID::Item121, orb.position);
    }
    if (age < kActiveTicks) {
        FadeIn(orb, 5);
    } else if ((orb.alpha += 5) > 255) {
        orb.alpha = 255;
        orb.Kill();
        return;
    }
    ++age;
    // The age has just been raised, so the volleys fall at 30, 60, 90, 120 and 150; 180 is already
    // too late.
    if (Mod(age, 30.0f) == 0 && age < kActiveTicks && Main::LogicHost()) {
        StrikeAtPlayers(orb);
    }
    Glow(orb, {0.4f, 0.85f, 0.9f});
    Animate(orb, 4);
    if (orb.alpha <= 149 && age < kActiveTicks) {
        SparkAround(orb);
    }
}

} // namespace

void AI_088_Lightning(Projectile& projectile) {
    if (projectile.type == ProjectileID::CultistBossLightningOrb) {
        Hover(projectile);
    } else {
        Zigzag(Arc{projectile});
    }
}

} // namespace sod::ProjectileAI

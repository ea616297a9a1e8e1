// The martians' drone and the solar pillar's comet. Both wait above their target, wind up and dive. The drone blows up
// on whatever it meets.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/npc/ai/events/Blast.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Ticks in range without an opening after which a hovering flyer stops asking for a clear view.
// The target must still lie below it.
constexpr float kPatience = 120;

// Stored as a number in `ai[0]`, where 0 is the hover. Only the drone enters Exploding, and only
// the comet enters Recovering.
enum class State { Hovering, WindingUp, Diving, Exploding, Recovering };

// A view over the NPC's own `ai` slots, so everything it keeps survives from tick to tick and a
// copy of the view changes the same NPC.
struct Diver : DivingFlyerView<NPC> {
    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    /// Ticks in range without an opening, while it hovers.
    float& waited() const { return npc.ai[3]; }
    // Shares `ai[3]` with `waited()`, so it means something only once `Enter` has stored an aim
    // for the wind-up.
    Vector2 aim() const { return {npc.ai[2], npc.ai[3]}; }

    bool isDrone() const { return npc.type == NPCID::MartianDrone; }

    // Overwrites all four slots. Without an aim the last two become zero, which also starts the
    // next hover with no waiting done.
    void Enter(State next, Vector2 aim = {}) const {
        npc.ai = {static_cast<float>(next), 0, aim.X, aim.Y};
        npc.netUpdate = true;
    }
};

// What sets the two flyers apart in flight; the state functions are shared. Distances are in
// pixels, speeds in pixels a tick.
struct Style {
    float hoverHeight;
    float hoverAside;
    float hoverSpeed;
    float hoverInertia;
    // With `farthest`, the range of distances from which a wind-up may begin.
    float nearest;
    float farthest;
    float windUpTicks;
    float diveSpeed;
    // Scaled by 0.04 before it is added to the aim, so 50 counts as 2 against the drone's aim of
    // length 10.
    int diveScatter;
    float diveInertia;
    // Added to the present speed to get the speed that the dive steers for. At 0 the dive turns
    // but is not driven faster.
    float diveThrust;
    // How far off the target must be before a dive can count as having gone past it.
    float overshoot;
    float knockBackResist;
};

constexpr Style kDrone{.hoverHeight = 200,
                       .hoverAside = 0,
                       .hoverSpeed = 10,
                       .hoverInertia = 29,
                       .nearest = 0,
                       .farthest = 750,
                       .windUpTicks = 30,
                       .diveSpeed = 14,
                       .diveScatter = 50,
                       .diveInertia = 19,
                       .diveThrust = 0,
                       .overshoot = 100,
                       .knockBackResist = 0.4f};

// As far aside as it is high, so from its place the dive comes in at 45 degrees, where the drone
// drops from straight above.
constexpr Style kCorite{.hoverHeight = 175,
                        .hoverAside = 175,
                        .hoverSpeed = 8,
                        .hoverInertia = 59,
                        .nearest = 80,
                        .farthest = 600,
                        .windUpTicks = 20,
                        .diveSpeed = 9,
                        .diveScatter = 0,
                        .diveInertia = 59,
                        .diveThrust = 16,
                        .overshoot = 150,
                        .knockBackResist = 0.3f};

// Tilts the body along its flight without turning it upside down. Angles past a quarter turn are
// folded back by half a turn, and the sprite's side shows left or right instead: flying down and
// left at 135 degrees gives a tilt of -45. The drone's side is the reverse of its flight, and it
// keeps the last one when it has no sideways speed.
void Face(Diver diver) {
    NPC& npc = diver.npc;
    const float angle = npc.velocity.ToRotation();
    npc.rotation = angle < -MathHelper::PiOver2  ? angle + MathHelper::Pi
                   : angle > MathHelper::PiOver2 ? angle - MathHelper::Pi
                                                 : angle;
    const int side = SignOf(npc.velocity.X);
    if (!diver.isDrone()) {
        npc.spriteDirection = side;
    } else if (side != 0) {
        npc.spriteDirection = -side;
    }
}

Dust& Spark(const NPC& npc, float scale = 0.5f) {
    Dust& spark = BodyDust(npc, DustID::Electric, {}, 100, {}, scale);
    spark.noGravity = true;
    return spark;
}

// Leaves a spark at the engine each tick until the blast, which throws its own.
void TrailSparks(Diver diver) {
    const NPC& npc = diver.npc;
    if (diver.state() == State::Exploding) {
        return;
    }
    Dust& spark = Spark(npc);
    spark.velocity = npc.velocity / 5;
    // Mirrored with the sprite and then turned with the body, so the spark stays at the same spot
    // on the drone.
    const Vector2 engine{npc.spriteDirection == 1 ? 10 : -10, 10};
    spark.position = npc.Center() + npc.netOffset + engine.RotatedBy(ToDouble(npc.rotation));
}

// Makes two tries a tick. Each succeeds two times in three in a dive and one in three otherwise,
// so a dive burns about 4 flames in 3 ticks against 2, over a wider box.
void TrailFire(Diver diver) {
    const NPC& npc = diver.npc;
    const bool isDiving = diver.state() == State::Diving;
    const int size = isDiving ? 60 : 40;
    for (int attempt = 0; attempt < 2; ++attempt) {
        const bool burns = isDiving ? !OneIn(3) : OneIn(3);
        if (!burns) {
            continue;
        }
        const Vector2 corner = npc.Center() + npc.netOffset - Vector2(size / 2);
        Dust& flame = Dust::NewDustDirect(corner, size, size, DustID::Torch, npc.velocity.X * 0.5f,
                                          npc.velocity.Y * 0.5f, 90, {}, 1.5f);
        flame.noGravity = true;
        flame.velocity *= 0.2f;
        flame.fadeIn = 1;
    }
}

// Flies to a place above the target and starts the wind-up once there is an opening within range.
// Knockback is set again on every tick here because the wind-up and the dive turn it off.
void Hover(Diver diver, const Style& style) {
    NPC& npc = diver.npc;
    npc.knockBackResist = style.knockBackResist;
    if (Main::expertMode()) {
        npc.knockBackResist *= Main::GameModeInfo.KnockbackToEnemiesMultiplier;
    }

    const Vector2 way = ToTarget(npc);
    const bool mayDive = (SeesTargetCenter(npc) || diver.waited() >= kPatience) && LeadsDown(way);
    const bool isInRange = way.Length() >= style.nearest && way.Length() <= style.farthest;
    if (mayDive && isInRange) {
        // The aim is cut to a fixed length, so the scatter added later bends the dive equally from
        // near and far.
        diver.Enter(State::WindingUp, WithLength(way, style.hoverSpeed));
        return;
    }

    // Added to the way to the target. The sideways part keeps the flyer on the side where it
    // already is, so it does not cross over the target.
    const Vector2 place{way.X < 0 ? style.hoverAside : -style.hoverAside, -style.hoverHeight};
    Blend(npc, WithLength(way + place, style.hoverSpeed), style.hoverInertia);
    // An opening out of range clears the wait. The count rises only in range, and the equality
    // asks for one network update as patience runs out.
    if (mayDive) {
        diver.waited() = 0;
    } else if (isInRange && ++diver.waited() == kPatience) {
        npc.netUpdate = true;
    }
}

// Slows down for the length of the wind-up, then launches along the aim stored when it began, so a
// target that has moved since is not followed at launch.
void WindUp(Diver diver, const Style& style) {
    NPC& npc = diver.npc;
    npc.knockBackResist = 0;
    if (diver.isDrone()) {
        npc.velocity *= 0.95f;
        if (OneIn(4)) {
            Dust& spark = Spark(npc);
            spark.velocity += (spark.position - npc.Center()).SafeNormalize({});
        }
    } else if (npc.velocity.Length() > 2) {
        npc.velocity *= 0.75f;
    } else if (npc.target >= 0 && !npc.TargetPlayer().DeadOrGhost()) {
        // The creep is tiny, but `Face` takes the tilt from the velocity, so this turns the nearly
        // still comet toward its target.
        npc.velocity = Vector2::Lerp(npc.velocity, ToTarget(npc).SafeNormalize({}) * 0.1f, 0.25f);
    }
    if (++diver.ticks() >= style.windUpTicks) {
        const Vector2 aim = diver.aim() + RandomOffset(style.diveScatter) * 0.04f;
        npc.velocity = WithLength(aim, style.diveSpeed);
        diver.npc.ai[0] = static_cast<float>(State::Diving);
        diver.ticks() = 0;
        npc.netUpdate = true;
    }
}

// Steers at the target until the flyer has gone past or has slowed below the stall speed. Then it
// halves its speed and goes back to hovering, the comet by way of a recovery.
void Dive(Diver diver, const Style& style) {
    constexpr float kStall = 7;
    NPC& npc = diver.npc;
    npc.knockBackResist = 0;
    const Vector2 way = ToTarget(npc);
    const float speed = npc.velocity.Length();
    // Past means at least 30 ticks into the dive, farther off than the overshoot, and with the
    // target higher up. The increment stands first, so it runs on every tick whatever the other
    // tests say.
    const bool hasPassed = ++diver.ticks() >= 30 && way.Length() > style.overshoot && way.Y < 0;
    if (hasPassed || speed < kStall) {
        npc.velocity /= 2;
        diver.Enter(diver.isDrone() ? State::Hovering : State::Recovering);
        // Must follow `Enter`, which clears the ticks. `Recover` takes off 3 a tick, so 45 lasts
        // 15 ticks.
        diver.ticks() = diver.isDrone() ? 0 : 45;
    } else {
        // Falls back to the facing side when the flyer is exactly on the target and there is no
        // way to normalize.
        const Vector2 ahead = way.SafeNormalize({npc.direction, 0});
        Blend(npc, ahead * (speed + style.diveThrust), style.diveInertia);
    }
    // Checked after the change of state above, so a drone that stalls inside tiles blows up and
    // does not return to its hover.
    if (diver.isDrone() && IsInsideTiles(npc)) {
        diver.Enter(State::Exploding);
    }
}

// Counts down while the comet drifts to a halt. Changing `ai[0]` alone is enough, since entering
// this state has already zeroed the slot that `waited()` reads.
void Recover(Diver diver) {
    diver.ticks() -= 3;
    if (diver.ticks() <= 0) {
        diver.npc.ai[0] = static_cast<float>(State::Hovering);
        diver.ticks() = 0;
        diver.npc.netUpdate = true;
    }
    diver.npc.velocity *= 0.95f;
}

/// Anywhere in the blast, the thicker toward its middle.
Vector2 AnywhereInBlast(const NPC& npc) {
    const Vector2 way = Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi);
    // The distance is drawn evenly along the radius, not over the area, and that crowds the points
    // toward the middle.
    return npc.Center() + way * (Main::rand().NextFloat() * npc.width / 2);
}

// Half of the hastened speed is kept and a push of 1 outward is added: a haste of 2 leaves the
// spark's own speed as it was, 1.2 leaves 0.6 of it. The position has to be set first, because the
// push is measured from it.
void ThrowSpark(const NPC& npc, float scale, float haste) {
    Dust& spark = Spark(npc, scale);
    spark.velocity *= haste;
    spark.position = AnywhereInBlast(npc);
    spark.velocity = spark.velocity / 2 + (spark.position - npc.Center()).SafeNormalize({});
}

// Runs for three ticks, counted from the zero that `Enter` left, and removes the drone on the
// third. Each tick throws 40 sparks plus about 30 by chance.
void Explode(Diver diver) {
    NPC& npc = diver.npc;
    BecomeBlast(npc);
    Lighting::AddLight(ToInt(npc.Center().X / kTileSize), ToInt(npc.Center().Y / kTileSize), 0.2f, 0.7f, 1.1f);
    for (int puff = 0; puff < 10; ++puff) {
        Dust& smoke = BodyDust(npc, DustID::Smoke, {}, 100, {}, 1.5f);
        smoke.velocity *= 1.4f;
        smoke.position = AnywhereInBlast(npc);
    }
    for (int spark = 0; spark < 40; ++spark) {
        ThrowSpark(npc, 0.5f, 2);
        if (OneIn(2)) {
            ThrowSpark(npc, 0.9f, 1.2f);
        }
        if (OneIn(4)) {
            ThrowSpark(npc, 0.7f, 1.2f);
        }
    }
    if (++diver.ticks() >= 3) {
        SoundEngine::PlaySound(SoundID::Item14, npc.position);
        Vanish(npc);
    }
}

} // namespace

// Turns the body and leaves the trail by the velocity and state that the last tick left, then lets
// the state act. Exploding is handled after the switch, so a drone set off by its dive or its fuse
// starts the blast in the same tick.
void AI_074_Drones(NPC& npc) {
    constexpr float kFuseDistance = 64;
    const Diver diver{npc};
    const Style& style = diver.isDrone() ? kDrone : kCorite;
    npc.TargetClosest(false);
    Face(diver);
    if (diver.isDrone()) {
        TrailSparks(diver);
    } else {
        TrailFire(diver);
    }

    switch (diver.state()) {
    case State::Hovering:
        Hover(diver, style);
        break;
    case State::WindingUp:
        WindUp(diver, style);
        break;
    case State::Diving:
        Dive(diver, style);
        break;
    case State::Recovering:
        Recover(diver);
        break;
    default:
        break;
    }
    if (diver.isDrone()) {
        // Without the state test a target inside the fuse distance would enter Exploding anew each
        // tick, clearing its ticks, and the blast would not end.
        if (diver.state() != State::Exploding && TargetDistance(npc) < kFuseDistance) {
            diver.Enter(State::Exploding);
        }
        if (diver.state() == State::Exploding) {
            Explode(diver);
        }
    }
}

} // namespace sod

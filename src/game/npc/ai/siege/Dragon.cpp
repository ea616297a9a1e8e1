// The dragon that ends the siege. It keeps to one side of its target and goes through its attacks in a fixed order.
#include "base/utils/Angles.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/DustPool.h"
#include "game/entities/Gore.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/npc/ai/siege/Besiegers.h"
#include "game/state/NPCAimedTarget.h"
#include "game/world/editing/KillTile.h"

namespace sod {
namespace {

// Runs the dragon as a state machine whose whole memory lies in npc.ai and npc.localAI. Each tick
// AI_110_Zedid picks a target, wraps the NPC and the target's position in a Dragon, and calls the
// handler of the current state. Hover ends in BeginAttack, which takes the next entry of the
// attack table and gives the first push, and the timed attacks end by entering Hovering again.
// Enter clears the counters but not the place in the table, so the order carries on from hover to
// hover. After the handler come the wing beat and Tilt, which turns the body in the states that do
// not set their own rotation.
enum class State { Arriving, Hovering, Dashing, BreathingFire, ThrowingFire, Circling, Roaring };

/// The order of its attacks. Now and then it leaves out the circle.
constexpr Array<State, 8> kAttacks{State::Dashing,      State::Dashing,  State::BreathingFire, State::Dashing,
                                   State::ThrowingFire, State::Circling, State::BreathingFire, State::Roaring};
// The index of Circling in kAttacks, counted from 0. If the table is reordered, this must move
// with it, or BeginAttack will leave out another attack.
constexpr int kCircle = 5;

// A view for one tick. Its methods are const because they change the NPC through the reference, so
// passing a Dragon by value still acts on the same NPC.
struct Dragon {
    NPC& npc;
    Vector2 target;

    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    /// 1 while it keeps to the left of its target, -1 to the right, and 0 before it has chosen.
    float& side() const { return npc.ai[2]; }
    /// The ticks that it has looked for a good place to roar from.
    float& approachTicks() const { return npc.ai[2]; }
    // Enter leaves this slot alone, which is what keeps the sequence going across states.
    float& nextAttack() const { return npc.ai[3]; }
    float& wingBeat() const { return npc.localAI[0]; }
    CarriedSound breath() const { return {npc, npc.localAI[2]}; }

    Vector2 way() const { return target - npc.Center(); }
    // Is -1 when the target is exactly above or below, never 0, so a side taken from it always
    // counts as chosen.
    int facing() const { return way().X > 0 ? 1 : -1; }
    Vector2 Aim(float speed) const { return way().SafeNormalize({npc.direction, 0}) * speed; }
    /// From here to a place that far behind its side of the target, and that high above.
    Vector2 WayBeside(float distance, float height) const { return way() - Vector2(distance * side(), height); }

    // Clearing the third slot serves both of its uses: Hover reads 0 as no side chosen yet, and
    // Roar starts its approach count from it. Network updates are left to the callers.
    void Enter(State next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
        side() = 0;
    }

    void Face(int direction) const {
        npc.direction = direction;
        npc.spriteDirection = direction;
    }

    /// The picture looks to the right; facing left it is mirrored.
    void PointAlong(Vector2 direction) const {
        // Leaves npc.direction as it was, and Circle takes its sense of turning from the direction
        // that Hover's Face set just before the launch.
        npc.spriteDirection = direction.X > 0 ? 1 : -1;
        // Straight left is an angle of Pi; the half turn added for the mirrored picture makes it a
        // full turn, so the body lies level and not upside down.
        npc.rotation = direction.ToRotation() + (npc.spriteDirection < 0 ? MathHelper::Pi : 0);
    }
};

// Aims once. Dash does not steer afterwards, so the dragon flies to where the target stood at the
// launch and can be sidestepped.
void Launch(Dragon dragon, float speed) {
    dragon.npc.velocity = dragon.Aim(speed);
    dragon.PointAlong(dragon.npc.velocity);
}

void BeginAttack(Dragon dragon) {
    float& next = dragon.nextAttack();
    // Skipping moves on to index 6, so fire breath follows at once and the roar after it.
    if (next == kCircle && OneIn(3)) {
        ++next;
    }
    const int index = ToInt(next);
    // An index outside the table gives one more hover instead of a read out of bounds, and an
    // index past the end then starts again at 0.
    const State attack = index >= 0 && index < std::ssize(kAttacks) ? kAttacks[index] : State::Hovering;
    dragon.Enter(attack);
    dragon.npc.netUpdate = true;
    // Uses the index that was really played, so after the roar at 7 the next is 0.
    next = index + 1 >= std::ssize(kAttacks) ? 0 : index + 1;

    if (attack == State::Dashing) {
        Launch(dragon, 23);
    } else if (attack == State::Circling) {
        Launch(dragon, 32);
    } else if (attack == State::BreathingFire) {
        // A slow drift away from the target. BreatheFire moves the position directly during its
        // approach, so this velocity is added to that.
        dragon.npc.velocity = {-2 * dragon.facing(), 0};
        dragon.npc.spriteDirection = dragon.facing();
    }
}

void Hover(Dragon dragon) {
    constexpr float kHoverTicks = 30;
    NPC& npc = dragon.npc;
    if (dragon.side() == 0) {
        // Chosen once per hover. Taken anew each tick, it would send the dragon to the other side
        // whenever the target ran underneath it.
        dragon.side() = dragon.facing();
    }
    // With the target at (1000, 1000) and side 1 it steers for (700, 800).
    npc.SimpleFlyMovement(dragon.WayBeside(300, 200).SafeNormalize({}) * 7.5f, 0.45f);
    dragon.Face(dragon.facing());
    if (++dragon.ticks() >= kHoverTicks) {
        BeginAttack(dragon);
    }
}

void Dash(Dragon dragon) {
    // Enter left the count at 0, so this is true on the first tick of the dash only.
    if (dragon.ticks() == 0) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_ZedidWindAttack, dragon.npc.Center());
    }
    if (++dragon.ticks() >= 30) {
        dragon.Enter(State::Hovering);
    }
}

/// Flies straight to its place, and then past the target with its mouth open.
void BreatheFire(Dragon dragon) {
    constexpr float kStart = 40;
    NPC& npc = dragon.npc;
    dragon.breath().Follow();
    ++dragon.ticks();
    // Enter set the side to 0, and with that WayBeside would lead to a place straight above the
    // target. Unlike in Hover, the side follows the target all the time.
    dragon.side() = dragon.facing();
    if (dragon.ticks() < kStart) {
        // The step is cut to what is left of the way, so it can't overshoot and swing about its
        // place.
        npc.position += Vector2::Zero.MoveTowards(dragon.WayBeside(600, 250), 12);
        if (dragon.WayBeside(600, 250).Length() < 16) {
            // The next call counts up before it compares, so it arrives at exactly kStart and the
            // flame begins without further waiting.
            dragon.ticks() = kStart - 1;
        }
        return;
    }
    if (dragon.ticks() == kStart) {
        dragon.Face(dragon.facing());
        npc.velocity = {10 * npc.direction, 0};
        if (Main::LogicHost()) {
            // Fired by the host alone, so that there is one flame and not one per machine. Its ai1
            // carries the dragon's own slot.
            Shoot(npc, npc.Center(), npc.velocity,
                  {.type = ProjectileID::SiegeZedidFlameBreath, .damage = 35, .ai1 = ToFloat(npc.whoAmI)});
        }
        dragon.breath().Start(SoundID::Siege_ZedidFlameBreath);
    }
    // More than 550 away it gains half a unit per tick, from 10 up to 20. The sign is that of its
    // own velocity, so it flies on and does not turn back.
    if (Abs(dragon.way().X) > 550 && Abs(npc.velocity.X) < 20) {
        npc.velocity.X += 0.5f * SignOf(npc.velocity.X);
    }
    if (dragon.ticks() >= 120) {
        dragon.Enter(State::Hovering);
    }
}

/// Six balls of fire on one pass.
void PassWithFireballs(Dragon dragon, int ticks) {
    NPC& npc = dragon.npc;
    npc.position.X += 7 * dragon.way().SafeNormalize({}).X;
    npc.position.Y += 6 * (dragon.way() - Vector2(0, 400)).SafeNormalize({}).Y;
    // The first call passes 2, so shots fall on 10, 20 and so on to 60, which makes six. They
    // match 69 to 119 on the dragon's own count.
    if (ticks <= 60 && ticks % 10 == 0 && Main::LogicHost()) {
        const Vector2 mouth = Vector2(140 * npc.direction, 20).RotatedBy(ToDouble(npc.rotation));
        Shoot(npc, npc.Center() + mouth, npc.velocity, {.type = ProjectileID::SiegeZedidFireball, .damage = 35});
    }
}

void ThrowFire(Dragon dragon) {
    constexpr float kStart = 60;
    NPC& npc = dragon.npc;
    dragon.side() = dragon.facing();
    if (dragon.ticks() < kStart) {
        const Vector2 way = dragon.WayBeside(1500, 350);
        // Takes up a thirtieth of the difference each tick, so it swings into its course in a wide
        // curve.
        npc.velocity = Vector2::Lerp(npc.velocity, way.SafeNormalize({}) * 13, 1 / 30.0f);
        dragon.Face(dragon.facing());
        if (way.Length() < 16) {
            // The count goes up at the end of this same call, so the next tick finds kStart and
            // takes aim.
            dragon.ticks() = kStart - 1;
        }
    } else if (dragon.ticks() == kStart) {
        const Vector2 way = dragon.way().SafeNormalize({});
        // Quartering the height flattens the pass: a target 45 degrees below gives a course of
        // about 14 degrees.
        const Vector2 flat = Vector2(way.X, way.Y * 0.25f).SafeNormalize({npc.direction, 0});
        dragon.PointAlong(flat);
        npc.velocity = flat * 12;
    } else {
        PassWithFireballs(dragon, ToInt(dragon.ticks() - kStart + 1));
    }
    if (dragon.ticks() > 120) {
        // The last fireball left at 119. From here on it pulls upwards, by about 6 units of speed
        // before the state ends.
        npc.velocity.Y -= 0.1f;
    }
    if (++dragon.ticks() >= 180) {
        dragon.Enter(State::Hovering);
    }
}

/// One loop of sixty steps.
void Circle(Dragon dragon) {
    NPC& npc = dragon.npc;
    // Six degrees a tick, so sixty ticks make one full turn. At the launch speed of 32 the loop
    // has a radius of about 306.
    const float turn = npc.direction * -MathHelper::Pi / 30;
    npc.velocity = npc.velocity.RotatedBy(ToDouble(turn));
    // Turns the body by the same angle as the velocity, which keeps the nose on the path; Tilt
    // must therefore stay out of it.
    npc.rotation += turn;
    npc.position.Y -= 0.1f;
    // Drags the whole loop towards the target while it turns.
    npc.position += dragon.way().SafeNormalize({}) * 10;
    if (dragon.ticks() == 1) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_ZedidFlyingCircleAttack, npc.Center());
    }
    if (++dragon.ticks() >= 60) {
        dragon.Enter(State::Hovering);
        npc.velocity /= 2;
    }
}

/// Throws up dirt and smoke from one block of the ground.
void ShakeBlock(int x, int y, int steps) {
    const int amount = WorldGen::KillTile_GetTileDustAmount(true, Main::tile(x, y));
    for (int batch = 0; batch < 2; ++batch) {
        // The second batch starts at 1 and so has one piece less: an amount of 5 gives 5 hard
        // throws and 4 softer ones.
        for (int piece = batch; piece < amount; ++piece) {
            Dust& dust = Main::dust[WorldGen::KillTile_MakeTileDust(x, y, Main::tile(x, y))];
            dust.velocity.Y = (dust.velocity.Y - (batch == 0 ? 9 : 5)) * Main::rand().NextFloat();
            dust.scale += batch == 0 ? 0.12f : 0;
        }
    }
    if (amount > 0 && !OneIn(3)) {
        Gore& smoke = Gore::NewGoreDirect(Point(x, y).ToWorldCoordinates(20, 20), {},
                                          RandomBetween(GoreID::Smoke1, GoreID::Smoke3), 0.4f + 0.5f * steps);
        smoke.velocity.Y = (smoke.velocity.Y - (2.1f + 4 * steps)) * Main::rand().NextFloat();
    }
}

void ShakeGround(const NPC& npc) {
    const Point middle = CenterTile(npc);
    const auto isGround = [](Tile tile) {
        return tile.active() && Main::tileSolid[tile.type()] && !Main::tileFrameImportant[tile.type()];
    };
    for (int x = middle.X - 30; x <= middle.X + 30; ++x) {
        // Starts as true so that a column which begins inside the ground does not count its first
        // block as a surface. Only a step from open space into ground is shaken, and a column may
        // have several.
        bool wasGround = true;
        for (int y = middle.Y - 11; y <= middle.Y + 34; ++y) {
            const bool isSolid = isGround(Main::tile(x, y));
            if (isSolid && !wasGround) {
                // The steps grow away from the middle: 0 up to 14 columns off, 1 from 15, and 2 at
                // 30, so the smoke is bigger and faster at the edge.
                ShakeBlock(x, y, Abs(middle.X - x) / 15);
            }
            wasGround = isSolid;
        }
    }
}

void CallWyvern(const NPC& npc, Vector2 at, int firstSlot = 0) {
    Summon(npc, at, NPCID::SiegeWyvernT3, firstSlot);
    SoundEngine::PlayTrackedSound(SoundID::Siege_ZedidSummon, at);
}

/// One beside it, and three out of the portals.
void CallWyverns(Dragon dragon) {
    const NPC& npc = dragon.npc;
    // Checked once per call and not per wyvern, so with four alive a call can still bring them to
    // eight.
    if (!Main::LogicHost() || NPC::CountNPCS(NPCID::SiegeWyvernT3) >= 5) {
        return;
    }
    // Twice as wide as high, so the place lies up to 600 to the side but at most 300 above or
    // below.
    const Vector2 way = Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi) * Vector2(2, 1);
    const Vector2 beside = npc.Center() + way * (300 * (0.6f + 0.4f * Main::rand().NextFloat()));
    // Too close to the target this wyvern is dropped, not placed anew.
    if (beside.Distance(dragon.target) > 100) {
        CallWyvern(npc, beside, npc.whoAmI);
    }

    List<Vector2> portals;
    for (const NPC& portal : ActiveNPCs()) {
        if (portal.type == NPCID::SiegeLanePortal) {
            portals.Add(portal.Center());
        }
    }
    // Draws with repetition, so one portal may send more than one. Without portals nothing comes.
    for (int wyvern = 0; wyvern < 3 && portals.Count() > 0; ++wyvern) {
        CallWyvern(npc, Main::rand().NextFromList(portals));
    }
}

void Roar(Dragon dragon) {
    NPC& npc = dragon.npc;
    // A count of 0 means that it is still approaching. It stays 0 until the dragon is near enough
    // or 180 ticks have passed, and only then does the roar run from 1.
    if (dragon.ticks() == 0) {
        npc.SimpleFlyMovement((dragon.way() - Vector2(0, 200)).SafeNormalize({}) * 15, 0.9f);
        dragon.Face(dragon.facing());
        // The increment stands first, so it happens on each tick of the approach whatever the
        // distance is.
        if (++dragon.approachTicks() >= 180 || dragon.way().Length() < 350) {
            dragon.ticks() = 1;
            npc.netUpdate = true;
        }
        return;
    }

    const int ticks = ToInt(dragon.ticks());
    if (ticks == 1) {
        SoundEngine::PlayTrackedSound(SoundID::Siege_ZedidScream);
    }
    npc.velocity *= ticks < 20 ? 0.95f : 0.98f;
    if (ticks == 20) {
        // A jerk upwards: falling at 6 becomes rising at 1, and rising at 2 becomes rising at 5.
        npc.velocity.Y = (npc.velocity.Y > 0 ? npc.velocity.Y / 3 : npc.velocity.Y) - 3;
    }
    if (ticks == 20 || ticks == 25 || ticks == 30) {
        ShakeGround(npc);
    }
    if (ticks == 20 || ticks == 45 || ticks == 70) {
        CallWyverns(dragon);
    }
    if (++dragon.ticks() >= 90) {
        dragon.Enter(State::Hovering);
    }
}

float WingPace(State state, float ticks) {
    switch (state) {
    case State::BreathingFire:
        return 1.5f;
    case State::ThrowingFire:
        return ticks <= 120 && ticks != 60 ? 1.5f : 1;
    case State::Circling:
        return 0.7f;
    case State::Roaring:
        return ticks > 0 ? 0.85f : 1;
    default:
        return 1;
    }
}

/// A dash and a loop set its tilt themselves.
void Tilt(Dragon dragon) {
    NPC& npc = dragon.npc;
    float goal = 0;
    float step = 0.01f;
    switch (dragon.state()) {
    case State::Dashing:
    case State::Circling:
        return;
    case State::BreathingFire:
        // The same 40 as kStart in BreatheFire; the two have to change together.
        if (dragon.ticks() >= 40) {
            goal = npc.spriteDirection * MathHelper::Pi / 12;
            step = 0.05f;
        }
        break;
    case State::ThrowingFire:
        break;
    case State::Roaring:
        step = 0.02f;
        break;
    default:
        goal = dragon.way().ToRotation() + (npc.spriteDirection < 0 ? MathHelper::Pi : 0);
        step = 0.04f;
        break;
    }
    npc.rotation = Utils::AngleTowards(npc.rotation, goal, step);
}

} // namespace

void AI_110_Zedid(NPC& npc) {
    constexpr float kWingBeat = 36;
    NPCUtils::TargetClosestZedid(npc, false);
    const Dragon dragon{npc, npc.GetTargetData().Center()};
    // Read before the handler runs, because that may enter another state and clear the ticks.
    const float pace = WingPace(dragon.state(), dragon.ticks());
    switch (dragon.state()) {
    case State::Arriving:
        if (++dragon.ticks() >= 10) {
            dragon.Enter(State::Hovering);
            npc.netUpdate = true;
        }
        break;
    case State::Hovering:
        Hover(dragon);
        break;
    case State::Dashing:
        Dash(dragon);
        break;
    case State::BreathingFire:
        BreatheFire(dragon);
        break;
    case State::ThrowingFire:
        ThrowFire(dragon);
        break;
    case State::Circling:
        Circle(dragon);
        break;
    case State::Roaring:
        Roar(dragon);
        break;
    }

    dragon.wingBeat() += pace;
    if (dragon.wingBeat() >= kWingBeat) {
        dragon.wingBeat() = 0;
    }
    // Runs after the handler and reads the state anew. When Hover has just launched a dash, Tilt
    // already sees Dashing and keeps the rotation that Launch gave.
    Tilt(dragon);
}

} // namespace sod

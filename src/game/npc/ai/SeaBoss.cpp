// The sea boss: hovers beside its target, dashes, blows bubbles and calls whirlwinds. It fights harder in each of its
// three forms, and hardest away from the sea.
#include "game/npc/ai/SeaBoss.h"

#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/particles/WaterWake.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

using State = SeaBossState;

// Runs the boss as a state machine, one tick at a time. AI_069_DukeFishron works out a Temper from
// the present form, replaces a lost target, toughens the temper away from the sea, turns the body
// and lets Act run the function for the current state. A state ends through SeaBoss::Enter, which
// clears the tick count and the chosen side, while the attacks counter lives on and decides what
// follows a hover. Falling life moves the boss from the first form to the raging one and, in
// expert mode, on to the veiled one.
constexpr float kGiveUpDistance = 5600;
constexpr float kBeachWidth = 6400;
constexpr float kSkyHeight = 800;
constexpr int kRoar = 20;
constexpr int kStormCall = 9;
constexpr int kBubblePop = 19;

struct SeaBoss : SeaBossView<NPC> {
    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    /// How far beside its target it hovers, negative to the left; 0 until it has chosen a side.
    float& side() const { return npc.ai[1]; }
    /// Counts toward the next special attack.
    float& attacks() const { return npc.ai[3]; }
    float& hasStarted() const { return npc.localAI[0]; }

    // Leaves attacks and velocity alone, so a caller may count or Rush before or after this call.
    // A ticksIn above 0 skips the opening of the next state.
    void Enter(State next, float ticksIn = 0) const {
        npc.ai[0] = static_cast<float>(next);
        side() = 0;
        ticks() = ticksIn;
        npc.netUpdate = true;
    }

    bool IsIn(std::initializer_list<State> states) const { return std::ranges::find(states, state()) != states.end(); }
    // Forms are ranges in the order of SeaBossState: up to 4 the first, 5 to 9 raging, 10 and up
    // veiled. Renumbering a state can move it to another form.
    bool IsRaging() const { return state() > State::Enraging && state() <= State::Fading; }
    bool IsVeiled() const { return state() > State::Fading; }
};

/// What it can do in its present form and mood.
struct Temper {
    bool isAngry = false;
    int damage;
    int defense;
    float hoverSpeed;
    float hoverAcceleration;
    float hoverTicks;
    float dashSpeed;
    float dashTicks;
};

float ByMode(float normal, float expert) {
    return Main::expertMode() ? expert : normal;
}

// The target must be both between the sky and the surface line and within 6400 pixels of either
// end of the world; failing one of the two is enough to anger the boss.
bool IsAwayFromSea(const Player& target) {
    const Vector2 at = target.position;
    const bool isAtSurface = at.Y >= kSkyHeight && ToDouble(at.Y) <= Main::worldSurface * kTileSize;
    const bool isOnBeach = at.X <= kBeachWidth || at.X >= Main::maxTilesX * kTileSize - kBeachWidth;
    return !isAtSurface || !isOnBeach;
}

Temper FormTemper(SeaBoss boss) {
    const NPC& npc = boss.npc;
    const float expertBonus = ByMode(1, 1.2f);
    if (boss.IsVeiled()) {
        // Damage starts from defDamage rather than the present damage, so the factors don't pile
        // up from tick to tick: about 1.32 times the base in expert mode, 1.1 otherwise.
        return {.damage = ToInt(expertBonus * npc.defDamage * 1.1f),
                .defense = 0,
                .hoverSpeed = 12,
                .hoverAcceleration = 0.7f,
                .hoverTicks = 30,
                .dashSpeed = 27,
                .dashTicks = 25};
    }
    if (boss.IsRaging()) {
        return {.damage = ToInt(expertBonus * npc.defDamage * 1.2f),
                .defense = ToInt(npc.defDefense * 0.8f),
                .hoverSpeed = ByMode(8, 10),
                .hoverAcceleration = ByMode(0.5f, 0.6f),
                .hoverTicks = ByMode(20, 40),
                .dashSpeed = ByMode(16, 21),
                .dashTicks = ByMode(30, 27)};
    }
    const bool isSpecialNext = boss.attacks() >= 10;
    return {.damage = npc.defDamage,
            .defense = npc.defDefense,
            .hoverSpeed = ByMode(7.5f, 8.5f),
            .hoverAcceleration = ByMode(0.45f, 0.55f),
            .hoverTicks = isSpecialNext ? ByMode(60, 40) : 30,
            .dashSpeed = ByMode(16, 17),
            .dashTicks = ByMode(30, 28)};
}

Temper Angered(Temper temper, const NPC& npc) {
    temper.isAngry = true;
    temper.damage = 2 * npc.defDamage;
    temper.defense = 2 * npc.defDefense;
    temper.hoverTicks = 10;
    temper.dashSpeed += 6;
    return temper;
}

void Sound(const NPC& npc, int type, int style) {
    SoundEngine::PlaySound(type, npc.Center(), style);
}

void Roar(const NPC& npc) {
    Sound(npc, SoundID::Zombie, kRoar);
}

bool HasLostTarget(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    return target.dead || !target.active || TargetDistance(npc) > kGiveUpDistance;
}

void LeaveIfAlone(SeaBoss boss) {
    NPC& npc = boss.npc;
    if (npc.HasPlayerTarget() && !HasLostTarget(npc)) {
        return;
    }
    npc.TargetClosest();
    npc.netUpdate = true;
    // Tested again because another player may have been found. If not, it climbs 0.4 faster with
    // each tick, and putting ticks back to 0 keeps a hover from reaching its attack.
    if (HasLostTarget(npc)) {
        npc.velocity.Y -= 0.4f;
        npc.EncourageDespawn(10);
        npc.ai[0] = static_cast<float>(boss.state() > State::Enraging ? State::RagingHover : State::Hovering);
        boss.ticks() = 0;
    }
}

void Start(SeaBoss boss) {
    // The exchange makes the rest run once. The state is set on the logic host alone and marked
    // for sending, while alpha and rotation are set without that check.
    if (std::exchange(boss.hasStarted(), 1.0f) != 0) {
        return;
    }
    boss.npc.alpha = 255;
    boss.npc.rotation = 0;
    if (Main::LogicHost()) {
        boss.npc.ai[0] = static_cast<float>(State::Rising);
        boss.npc.netUpdate = true;
    }
}

// Adds or takes off one full turn at most, so the angle must lie within a turn of the range 0 to 2
// pi; -pi/2 becomes 3 pi/2.
float Wrapped(float angle) {
    return angle < 0 ? angle + MathHelper::TwoPi : angle > MathHelper::TwoPi ? angle - MathHelper::TwoPi : angle;
}

/// Turns its snout to the target, or level while it calls. A dash keeps its heading.
void Turn(SeaBoss boss) {
    NPC& npc = boss.npc;
    const bool isCalling = boss.IsIn({State::CallingStorms, State::Enraging, State::RagingCall});
    const bool isDashing = boss.IsIn({State::Dashing, State::RagingDash, State::CirclingInBubbles});
    const float step = isCalling ? 0.01f : isDashing ? 0 : 0.04f;
    float wanted = 0;
    if (!isCalling && boss.state() != State::Rising) {
        wanted = Wrapped(ToTarget(npc).ToRotation() + (npc.spriteDirection == 1 ? MathHelper::Pi : 0));
    }

    const float gap = wanted - npc.rotation;
    // Takes the shorter way round. From 0.1 to a wanted 6.2 the gap is 6.1, more than pi, so the
    // angle falls to 0.06 and goes on past 0 instead of climbing nearly a full turn.
    npc.rotation += step * (Abs(gap) > MathHelper::Pi ? -SignOf(gap) : SignOf(gap));
    // Snaps when less than a step away, which stops it swinging to and fro about the mark. With a
    // dash's step of 0 this can't hold, so the heading stays.
    if (Abs(npc.rotation - wanted) < step) {
        npc.rotation = wanted;
    }
    npc.rotation = Wrapped(npc.rotation);
}

/// It pales inside the ground.
void FadeInGround(NPC& npc, int fadeIn = 15) {
    const bool isBuried = IsInsideTiles(npc);
    npc.alpha = Clamp(npc.alpha + (isBuried ? 15 : -fadeIn), 0, 150);
}

void ForgetTrail(NPC& npc) {
    for (Vector2& past : npc.oldPos) {
        past = {};
    }
}

/// The sprite looks right unless it is mirrored, so turning round also turns the rotation round.
void Face(SeaBoss boss, bool startsHover = false) {
    NPC& npc = boss.npc;
    const int side = SignOf(ToTarget(npc).X);
    if (side == 0) {
        return;
    }
    // On the first tick of a hover both half turns apply if the sprite flips too, and together
    // they make a full turn that leaves the angle as it looked. Later in the hover only the second
    // can apply.
    if (startsHover && boss.ticks() == 0 && side != npc.direction) {
        npc.rotation += MathHelper::Pi;
        if (boss.IsVeiled()) {
            ForgetTrail(npc);
        }
    }
    npc.direction = side;
    if (npc.spriteDirection != -side) {
        npc.rotation += MathHelper::Pi;
    }
    npc.spriteDirection = -side;
}

// From the left of the target the way to it has a positive X, so the side comes out as -300 and
// the boss stays on the left. Straight above or below, the side remains 0 and is tried again on
// the next call.
void ChooseSide(SeaBoss boss, float distance) {
    if (boss.side() == 0) {
        boss.side() = distance * SignOf(-ToTarget(boss.npc).X);
    }
}

Vector2 TowardPerch(SeaBoss boss, float speed) {
    ChooseSide(boss, boss.state() == State::VeiledHover ? 360 : 300);
    // Subtracting the velocity from the way to the perch eases the pull as it flies there, which
    // curbs overshoot. The perch lies 200 pixels above the target.
    return WithLength(ToTarget(boss.npc) + Vector2(boss.side(), -200) - boss.npc.velocity, speed);
}

void Slow(NPC& npc) {
    npc.velocity *= 0.98f;
    npc.velocity.Y *= 0.98f;
}

void Rush(NPC& npc, float speed) {
    npc.velocity = WithLength(ToTarget(npc), speed);
    npc.rotation = npc.velocity.ToRotation();
    if (const int side = SignOf(ToTarget(npc).X); side != 0) {
        npc.direction = side;
        // Tests the sprite as Face left it earlier in the tick, before it is set below. Both hover
        // functions call Face first; without that the picture could point backwards.
        if (npc.spriteDirection == 1) {
            npc.rotation += MathHelper::Pi;
        }
        npc.spriteDirection = -side;
    }
}

// The heading must have length 1, or the snout's place is off. The sound doesn't depend on the
// logic host, but the bubble is made there alone, so callers must expect null.
NPC* BlowBubble(const NPC& npc, Vector2 heading) {
    Sound(npc, SoundID::NPCKilled, kBubblePop);
    if (!Main::LogicHost()) {
        return nullptr;
    }
    const Vector2 snout = npc.Center() + heading * (npc.width + 20) / 2;
    return Summon(npc, snout + Vector2(0, 45), NPCID::DetonatingBubble);
}

void Rise(SeaBoss boss) {
    constexpr int kSpray = 36;
    NPC& npc = boss.npc;
    npc.velocity *= 0.98f;
    if (const int side = SignOf(ToTarget(npc).X); side != 0) {
        npc.direction = side;
        npc.spriteDirection = -side;
    }
    // Alpha starts at 255, so in the open the first fade pulls it to the cap of 150 and the next
    // 30 take it to 0. It is fully visible before the roar at tick 60.
    if (boss.ticks() > 20) {
        npc.velocity.Y = -2;
        FadeInGround(npc, 5);
    }
    if (boss.ticks() == 60) {
        for (int drop = 0; drop < kSpray; ++drop) {
            const Vector2 outward = Vector2(0, -1).RotatedBy(drop * 2 * std::numbers::pi / kSpray);
            const Vector2 at = npc.Center() + outward * npc.Size() * 0.375f;
            Dust& foam = Dust::NewDustDirect(at, 0, 0, DustID::WaterMagic, outward.X * 2, outward.Y * 2, 100, {}, 1.4f);
            foam.noGravity = true;
            foam.noLight = true;
            foam.velocity = outward * 3;
        }
        Roar(npc);
    }
    if (++boss.ticks() >= 75) {
        boss.Enter(State::Hovering);
    }
}

void ChooseAttack(SeaBoss boss, const Temper& temper) {
    NPC& npc = boss.npc;
    // Dashes add 2, so from 0 the counts run 0, 2, 4, 6, 8 and then 10 for bubbles. That sets 1,
    // and 1, 3, 5, 7, 9 lead to 11 for a storm, which sets 0. A dash starts from 9 at most, so it
    // can't take the count past 11.
    const int count = ToInt(boss.attacks());
    npc.netUpdate = true;
    if (npc.life <= npc.lifeMax * 0.5) {
        boss.Enter(State::Enraging);
    } else if (count <= 9) {
        Rush(npc, temper.dashSpeed);
        boss.Enter(State::Dashing);
    } else if (count <= 11) {
        // After five dashes come bubbles, and after five more a storm.
        const bool blowsBubbles = count == 10;
        boss.attacks() = blowsBubbles ? 1 : 0;
        if (blowsBubbles && !temper.isAngry) {
            boss.Enter(State::BlowingBubbles);
        } else {
            // An angry boss starts at tick 50, so the storm at tick 60 comes after 10 ticks
            // instead of 60.
            boss.Enter(State::CallingStorms, temper.isAngry ? 50 : 0);
        }
    }
}

void ChooseRagingAttack(SeaBoss boss, const Temper& temper) {
    NPC& npc = boss.npc;
    // Works as in ChooseAttack but with three dashes to a series: 0, 2, 4 and then 6 for circling;
    // 1, 3, 5 and then 7 for the call.
    const int count = ToInt(boss.attacks());
    npc.netUpdate = true;
    if (Main::expertMode() && npc.life <= npc.lifeMax * 0.15) {
        boss.Enter(State::Fading);
    } else if (count <= 5) {
        Rush(npc, temper.dashSpeed);
        boss.Enter(State::RagingDash);
    } else if (count <= 7) {
        const bool circles = count == 6;
        boss.attacks() = circles ? 1 : 0;
        if (circles && !temper.isAngry) {
            Rush(npc, 20);
            boss.Enter(State::CirclingInBubbles);
        } else {
            boss.Enter(State::RagingCall);
        }
    }
}

void Hover(SeaBoss boss, const Temper& temper) {
    NPC& npc = boss.npc;
    if (npc.TargetPlayer().dead) {
        return;
    }
    npc.SimpleFlyMovement(TowardPerch(boss, temper.hoverSpeed), temper.hoverAcceleration);
    Face(boss, true);
    if (++boss.ticks() < temper.hoverTicks) {
        return;
    }
    if (boss.state() == State::Hovering) {
        ChooseAttack(boss, temper);
    } else {
        ChooseRagingAttack(boss, temper);
    }
}

void Dash(SeaBoss boss, const Temper& temper) {
    ShedWaterWake(boss.npc, 7);
    if (++boss.ticks() >= temper.dashTicks) {
        boss.Enter(boss.state() == State::Dashing ? State::Hovering : State::RagingHover);
        boss.attacks() += 2;
    }
}

void BlowBubbles(SeaBoss boss) {
    NPC& npc = boss.npc;
    npc.SimpleFlyMovement(TowardPerch(boss, 5), 0.3f);
    if (boss.ticks() == 0) {
        Roar(npc);
    }
    // The count goes up at the end of the tick, so ticks 0, 4 and so on to 76 blow 20 bubbles.
    if (Mod(boss.ticks(), 4.0f) == 0) {
        BlowBubble(npc, WithLength(ToTarget(npc), 1));
    }
    Face(boss);
    if (++boss.ticks() >= 80) {
        boss.Enter(State::Hovering);
    }
}

/// Swims two full circles and leaves a bubble behind at every few degrees.
void CircleInBubbles(SeaBoss boss) {
    NPC& npc = boss.npc;
    if (boss.ticks() == 0) {
        Roar(npc);
    }
    if (Mod(boss.ticks(), 4.0f) == 0) {
        const Vector2 heading = WithLength(npc.velocity, 1);
        if (NPC* bubble = BlowBubble(npc, heading)) {
            // With a target already set the bubble skips Launch, which would overwrite the size
            // and velocity given here.
            bubble->target = npc.target;
            // The boss circles against this quarter turn, so the bubbles fly outward from the
            // circle.
            bubble->velocity = heading.RotatedBy(npc.direction * std::numbers::pi / 2) * 6;
            bubble->ai[3] = RandomBetween(80, 120) / 100.0f;
            bubble->netUpdate = true;
        }
    }
    // Six degrees a tick make 720 in 120 ticks. At the speed of 20 from Rush the circle's radius
    // is about 190 pixels, and the rotation turns by the same amount to keep the snout along the
    // path.
    const float turn = npc.direction * -MathHelper::Pi / 30;
    npc.velocity = npc.velocity.RotatedBy(ToDouble(turn));
    npc.rotation += turn;
    if (++boss.ticks() >= 120) {
        boss.Enter(State::RagingHover);
    }
}

void ThrowBolt(const NPC& npc, Vector2 from, Vector2 velocity, float ai0 = 0, float ai1 = 0, float ai2 = 0) {
    Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), from, velocity, ProjectileID::SharknadoBolt, 0, 0,
                              Main::myPlayer(), ai0, ai1, ai2);
}

void CallStorms(SeaBoss boss, const Temper& temper) {
    NPC& npc = boss.npc;
    const bool isRaging = boss.state() == State::RagingCall;
    Slow(npc);
    if (boss.ticks() == 60) {
        Sound(npc, SoundID::Zombie, isRaging ? kRoar : kStormCall);
        if (Main::LogicHost() && isRaging) {
            // The target goes over as its slot plus 1, since 0 is what a bolt gets when nothing is
            // passed.
            ThrowBolt(npc, npc.Center(), {}, 1, npc.target + 1, temper.isAngry ? 1 : 0);
        } else if (Main::LogicHost()) {
            const Vector2 snout =
                npc.Center() + Vector2(std::cos(npc.rotation) * npc.direction * (npc.width + 20) / 2, 0);
            ThrowBolt(npc, snout, {2 * npc.direction, 8});
            ThrowBolt(npc, snout, {-2 * npc.direction, 8});
        }
    }
    if (++boss.ticks() >= 90) {
        boss.Enter(isRaging ? State::RagingHover : State::Hovering);
    }
}

void ChangeForm(SeaBoss boss) {
    NPC& npc = boss.npc;
    const bool isFading = boss.state() == State::Fading;
    // FadeInGround caps alpha at 150, so it has to stop at tick 90 for the boss to vanish: at 4 a
    // tick, 64 ticks lead from 0 to 255, and 90 are left.
    if (isFading && boss.ticks() < 90) {
        FadeInGround(npc);
    } else if (isFading) {
        npc.alpha = Min(npc.alpha + 4, 255);
    }
    Slow(npc);
    if (boss.ticks() == 120) {
        Roar(npc);
    }
    if (++boss.ticks() >= 180) {
        boss.Enter(isFading ? State::VeiledHover : State::RagingHover);
        boss.attacks() = 0;
    }
}

void HoverVeiled(SeaBoss boss, const Temper& temper) {
    NPC& npc = boss.npc;
    if (npc.TargetPlayer().dead) {
        return;
    }
    npc.alpha = Min(npc.alpha + 25, 255);
    npc.SimpleFlyMovement(TowardPerch(boss, temper.hoverSpeed), temper.hoverAcceleration);
    Face(boss, true);
    if (++boss.ticks() < temper.hoverTicks) {
        return;
    }

    // One dash, then two, then three, with a teleport after each series.
    const int count = ToInt(boss.attacks());
    npc.netUpdate = true;
    // The counts run 0 dash, 1 teleport, 2 and 3 dash, 4 teleport, 5 to 7 dash, 8 teleport;
    // Teleport then turns 9 into 0.
    if (count == 1 || count == 4 || count == 8) {
        boss.Enter(State::Teleporting);
    } else if (count < 8) {
        Rush(npc, temper.dashSpeed);
        boss.Enter(State::VeiledDash);
    }
}

void DashVeiled(SeaBoss boss, const Temper& temper) {
    boss.npc.alpha = Max(boss.npc.alpha - 25, 0);
    ShedWaterWake(boss.npc, 7);
    if (++boss.ticks() >= temper.dashTicks) {
        boss.Enter(State::VeiledHover);
        ++boss.attacks();
    }
}

void Teleport(SeaBoss boss) {
    NPC& npc = boss.npc;
    npc.alpha = Min(npc.alpha + 17, 255);
    Slow(npc);
    // Alpha has had at least 15 steps of 17 by now, 255 in all, so the boss is hidden when it
    // jumps.
    if (boss.ticks() == 15) {
        Roar(npc);
        if (Main::LogicHost()) {
            ChooseSide(boss, 300);
            // The minus puts it across the target: from the left the side is -300, and it
            // reappears 300 pixels to the right.
            npc.SetCenter(npc.TargetPlayer().Center() + Vector2(-boss.side(), -200));
            Face(boss);
        }
    }
    if (++boss.ticks() >= 30) {
        boss.Enter(State::VeiledHover);
        boss.attacks() = boss.attacks() + 1 >= 9 ? 0 : boss.attacks() + 1;
    }
}

void Act(SeaBoss boss, const Temper& temper) {
    switch (boss.state()) {
    case State::Rising:
        Rise(boss);
        break;
    case State::Hovering:
    case State::RagingHover:
        Hover(boss, temper);
        break;
    case State::Dashing:
    case State::RagingDash:
        Dash(boss, temper);
        break;
    case State::BlowingBubbles:
        BlowBubbles(boss);
        break;
    case State::CirclingInBubbles:
        CircleInBubbles(boss);
        break;
    case State::CallingStorms:
    case State::RagingCall:
        CallStorms(boss, temper);
        break;
    case State::Enraging:
    case State::Fading:
        ChangeForm(boss);
        break;
    case State::VeiledHover:
        HoverVeiled(boss, temper);
        break;
    case State::VeiledDash:
        DashVeiled(boss, temper);
        break;
    case State::Teleporting:
        Teleport(boss);
        break;
    }
}

} // namespace

void AI_069_DukeFishron(NPC& npc) {
    const SeaBoss boss{npc};
    Temper temper = FormTemper(boss);
    // Has to come before the check for the sea, which looks at the target that this may replace.
    LeaveIfAlone(boss);
    if (IsAwayFromSea(npc.TargetPlayer())) {
        temper = Angered(temper, npc);
    }
    npc.damage = temper.damage;
    npc.defense = temper.defense;

    Start(boss);
    Turn(boss);
    // Fading is left out because the cap of 150 would undo the end of its fade; Rising and the
    // veiled states set alpha themselves too.
    if (boss.state() >= State::Hovering && boss.state() <= State::RagingCall) {
        FadeInGround(npc);
    }
    Act(boss, temper);
    // Set after Act, so both flags fit the state that Act leaves behind.
    npc.dontTakeDamage = boss.IsIn({State::Rising, State::Enraging, State::Fading, State::Teleporting});
    npc.chaseable = !boss.IsIn({State::VeiledHover, State::Teleporting});
}

} // namespace sod

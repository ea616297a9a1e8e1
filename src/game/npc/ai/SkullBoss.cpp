// The dungeon's cursed skull and its two hands, and the guardian that kills whoever comes in too early.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/GiantSkulls.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

using Skulls::Arm;
using Skulls::Head;
using Skulls::Mode;

constexpr float kReach = 2000;
constexpr float kSpinTicks = 400;
constexpr int kMostCasters = 6;

// `RestHand` moves on by adding 1, so the order matters: the first rest leads to the raise, the
// second to the pull. After a swing the cycle starts over.
enum class Swipe { Rest, Raise, Slam, RestAgain, PullOut, Swing };

void Roar(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::Roar, npc.position, 0);
}

/// Only expert skulls care for their hands.
int CountArms(const NPC& npc) {
    // Relies on the hand's id following the skull's. Hands are counted by type, not by owner, and
    // outside expert mode the result is 0 even while they live.
    return Main::expertMode() ? NPC::CountNPCS(npc.type + 1) : 0;
}

void Arise(Head skull) {
    NPC& npc = skull.npc;
    const bool isGuardian = npc.type == NPCID::DungeonGuardian;
    if (skull.isArmed() == 0 && Main::LogicHost()) {
        npc.TargetClosest();
        skull.isArmed() = 1;
        if (!isGuardian) {
            Skulls::GrowArm(npc, NPCID::SkeletronHand, -1, 0);
            Skulls::GrowArm(npc, NPCID::SkeletronHand, 1, 150);
        }
    }
    float& hasRoared = npc.localAI[0];
    if ((isGuardian || Main::NetClientOnly()) && hasRoared == 0) {
        hasRoared = 1;
        Roar(npc);
    }
}

void SpitSkulls(Head skull, int arms) {
    NPC& npc = skull.npc;
    // A skull with both hands starts spitting below 75% life, one that has lost a hand does so at
    // any life. The interval of 80 ticks halves with no hands left, and `getGoodWorld` cuts the
    // two to 64 and 32.
    const bool isAngry = arms < 2 || npc.life < npc.lifeMax * 0.75;
    const float interval = (arms == 0 ? 40 : 80) * (Main::getGoodWorld ? 0.8f : 1);
    const Player& target = npc.TargetPlayer();
    if (!isAngry || skull.mode() != Mode::Hover || !Main::LogicHost() || Mod(skull.timer(), interval) != 0 ||
        !Collision::CanHit(npc.Center(), 1, 1, target.position, target.width, target.height)) {
        return;
    }

    const float speed = arms == 0 ? 5 : 3;
    const Vector2 aim = ExactCenter(target) - npc.Center() + RandomOffset(20);
    // The scatter would change the speed, so the length is set again afterwards. The shot starts
    // five ticks of flight ahead of the centre: 25 pixels at speed 5, 15 at speed 3.
    const Vector2 velocity = WithLength(WithLength(aim, speed) + RandomOffset(50) * 0.01f, speed);
    Shoot(npc, npc.Center() + velocity * 5, velocity,
          {.type = ProjectileID::Skull,
           .damage = npc.GetAttackDamage_ForProjectiles(17, 17),
           .timeLeft = 300,
           .ai0 = -1});
}

void Hover(Head skull) {
    NPC& npc = skull.npc;
    npc.damage = npc.defDamage;
    if (skull.SwitchAfter(800, Mode::Spin)) {
        npc.TargetClosest();
        npc.netUpdate = true;
    }

    npc.rotation = npc.velocity.X / 15;
    Skulls::AxisPair push = Main::expertMode() ? Skulls::AxisPair{{0.07f, 9.5f, 0.98f}, {0.03f, 4, 0.98f}}
                                               : Skulls::AxisPair{{0.05f, 8, 0.98f}, {0.02f, 2, 0.98f}};
    if (Main::getGoodWorld) {
        push.x.acceleration += 0.05f;
        push.x.limit += 2;
        push.y.acceleration += 0.01f;
        push.y.limit += 1;
    }
    const Player& target = npc.TargetPlayer();
    // Steers for a point 250 pixels above the target's top and, sideways, for its centre. Only the
    // sign of the error counts, not its size, so it can overshoot and swing back.
    PushAxis(npc.velocity.Y, SignOf(target.position.Y - 250 - npc.position.Y), push.y);
    PushAxis(npc.velocity.X, SignOf(target.Center().X - npc.Center().X), push.x);
}

void Spin(Head skull, int arms) {
    NPC& npc = skull.npc;
    if (Main::getGoodWorld) {
        // Hands make it reflect shots; the head clears the flag at the start of each tick, so this
        // ends with the spin. Without hands it calls a caster every 200 ticks while fewer than six
        // live.
        npc.reflectsProjectiles = arms > 0;
        if (arms == 0 && Main::LogicHost() && Mod(skull.timer(), 200) == 0 &&
            NPC::CountNPCS(NPCID::DarkCaster) < kMostCasters) {
            SummonFromGround(npc.Center(), NPCID::DarkCaster);
        }
    }

    // The head rebuilds defence each tick, so this does not add up: with two hands in expert mode
    // it has 50 - 10 = 40 above its default.
    npc.defense -= 10;
    // Read before `SwitchAfter`, which may change the timer.
    const bool roars = skull.timer() == 1;
    skull.SwitchAfter(kSpinTicks, Mode::Hover);
    if (roars) {
        Roar(npc);
    }
    npc.rotation += npc.direction * 0.3f;
    npc.damage = npc.GetAttackDamage_LerpBetweenFinalValues(npc.defDamage, npc.defDamage * 1.3f);

    float speed = 1.5f;
    if (Main::expertMode()) {
        speed = Skulls::HuntingSpeed(3.5f, TargetDistance(npc)) * (arms == 0 ? 1.1f : arms == 1 ? 1.05f : 1);
    }
    npc.velocity = WithLength(ToTarget(npc), Main::getGoodWorld ? speed * 1.3f : speed);
}

void Rage(NPC& npc) {
    npc.damage = 1000;
    npc.defense = 9999;
    npc.rotation += npc.direction * 0.3f;
    npc.velocity = WithLength(ToTarget(npc), 8);
}

void BleedFromNeck(const NPC& npc) {
    // The box, 30 pixels wide, is centred on the skull and then set back by five ticks of its
    // sideways motion, so that the blood trails behind.
    const Vector2 neck(npc.Center().X - 15 - npc.velocity.X * 5, npc.position.Y + npc.height - 2);
    Dust& clot = Dust::NewDustDirect(neck, 30, 10, DustID::Blood, -npc.velocity.X * 0.2f, 3, 0, {}, 2);
    clot.noGravity = true;
    clot.velocity.X = clot.velocity.X * 1.3f + npc.velocity.X * 0.4f;
    clot.velocity.Y += 2 + npc.velocity.Y;
    for (int drop = 0; drop < 2; ++drop) {
        Dust& blood = Dust::NewDustDirect(npc.position + Vector2(0, 120), npc.width, 60, DustID::Blood, npc.velocity.X,
                                          npc.velocity.Y, 0, {}, 2);
        blood.noGravity = true;
        blood.velocity += Vector2(0, 5) - npc.velocity;
    }
}

// Picks the target again before aiming. The hand gets its speed here once; slam and swing then fly
// on without steering.
void LaunchHand(Arm hand, Swipe next, float speed) {
    NPC& npc = hand.npc;
    npc.TargetClosest();
    hand.phase() = static_cast<float>(next);
    npc.velocity = WithLength(ToTarget(npc), speed);
    npc.netUpdate = true;
}

void RestHand(Arm hand) {
    NPC& npc = hand.npc;
    hand.LeaveWithHead();
    const bool isCalm = hand.head().mode() == Mode::Hover;
    if (isCalm) {
        // Time passes only while the skull hovers, so no resting hand begins a swipe during a
        // spin. At 1.5 a tick, expert hands rest 200 ticks instead of 300.
        hand.timer() += Main::expertMode() ? 1.5f : 1;
        if (hand.timer() >= 300) {
            hand.Enter(hand.phase() + 1);
        }
        // Pushing twice a tick doubles the acceleration but not the limit.
        for (int turn = Main::expertMode() ? 2 : 1; turn > 0; --turn) {
            const Vector2 way = hand.ToPlace(200, 230);
            PushAxis(npc.velocity.Y, SignOf(way.Y + npc.height / 2), {0.04f, 3});
            PushAxis(npc.velocity.X, SignOf(way.X), {0.07f, 8});
        }
    } else {
        const Vector2 way = hand.ToPlace(120, -100);
        PushAxis(npc.velocity.Y, SignOf(way.Y + npc.height / 2), {0.07f, 6});
        PushAxis(npc.velocity.X, SignOf(way.X), {0.1f, 8});
    }
    hand.HangFromShoulder();
}

void RaiseHand(Arm hand) {
    NPC& npc = hand.npc;
    hand.HangFromShoulder();
    npc.velocity.X *= 0.95f;
    npc.velocity.Y = Main::expertMode() ? Max(npc.velocity.Y - 0.16f, -13) : Max(npc.velocity.Y - 0.1f, -8);
    if (npc.position.Y < hand.head().npc.position.Y - 200) {
        LaunchHand(hand, Swipe::Slam, Main::expertMode() ? 21 : 18);
    }
}

void PullOutHand(Arm hand) {
    NPC& npc = hand.npc;
    hand.HangFromShoulder();
    const float push = Main::expertMode() ? 0.17f : 0.1f;
    const float limit = Main::expertMode() ? 12 : 8;
    // Side -1 is pushed to the right and side 1 to the left, until more than 500 pixels lie
    // between the two centres.
    npc.velocity = {Clamp(npc.velocity.X - hand.side() * push, -limit, limit), npc.velocity.Y * 0.95f};
    if (Abs(npc.Center().X - hand.head().npc.Center().X) > 500) {
        LaunchHand(hand, Swipe::Swing, Main::expertMode() ? 22 : 17);
    }
}

} // namespace

void AI_011_SkullBossHead(NPC& npc) {
    const Head skull{npc};
    npc.reflectsProjectiles = false;
    npc.defense = npc.defDefense;
    Arise(skull);

    skull.LeaveIfAlone(kReach);
    const bool isGuardian = npc.type == NPCID::DungeonGuardian;
    if ((isGuardian || Main::IsItDay()) && skull.TurnToRage()) {
        Roar(npc);
    }

    const int arms = CountArms(npc);
    npc.defense += 25 * arms;
    if (Main::expertMode()) {
        SpitSkulls(skull, arms);
    }
    // In expert mode the bleeding stops with the last hand. Elsewhere `arms` is 0 from the start,
    // hence the separate test.
    const bool bleeds = !isGuardian && (!Main::expertMode() || arms > 0);
    switch (skull.mode()) {
    case Mode::Hover:
        Hover(skull);
        break;
    case Mode::Spin:
        Spin(skull, arms);
        break;
    case Mode::Rage:
        Rage(npc);
        return;
    case Mode::Leave:
        Skulls::SinkAway(npc);
        npc.EncourageDespawn(50);
        return;
    }
    if (bleeds) {
        BleedFromNeck(npc);
    }
}

void AI_012_SkullBossHand(NPC& npc) {
    const Arm hand{npc};
    const NPC& skull = hand.head().npc;
    npc.spriteDirection = -ToInt(hand.side());
    // A freed slot may hold another creature by now, hence the check of the style. The logic host
    // breaks the hand off at once; a client adds 10 a tick and waits, from phase 0 until the sixth
    // tick.
    if (!skull.active || skull.aiStyle != NPCAIStyleID::SkullBossHead) {
        hand.phase() += 10;
        if (hand.phase() > 50 || !Main::LogicClient()) {
            Skulls::BreakOff(npc);
        }
        return;
    }

    switch (static_cast<Swipe>(ToInt(hand.phase()))) {
    case Swipe::Rest:
    case Swipe::RestAgain:
        RestHand(hand);
        break;
    case Swipe::Raise:
        RaiseHand(hand);
        break;
    case Swipe::Slam:
        // Ends once its top is below the target's, or when it moves upward, as after a launch at a
        // higher target.
        if (npc.position.Y > npc.TargetPlayer().position.Y || npc.velocity.Y < 0) {
            hand.phase() = static_cast<float>(Swipe::RestAgain);
        }
        break;
    case Swipe::PullOut:
        PullOutHand(hand);
        break;
    case Swipe::Swing:
        // The product turns negative when the target lies behind: 10 pixels to the left while
        // flying right at 22 gives -220.
        if (ToTarget(npc).X * npc.velocity.X < 0) {
            hand.phase() = static_cast<float>(Swipe::Rest);
        }
        break;
    }
}

} // namespace sod

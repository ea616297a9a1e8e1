// Tortoises and shellies: slow walkers that withdraw into their shell and hurl themselves at their target, spinning.
// The solar sroller rolls up and burns instead, and bounces off the walls.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

// Walking gathers charge towards this. A tortoise that sees a target over 600 pixels away gains 1
// + 4 + 10 = 15 a tick and is ready after 27 ticks; with neither bonus it takes 400.
constexpr float kFullCharge = 400;
constexpr float kShellTicks = 30;
constexpr float kLeapTicks = 90;
constexpr float kRollTicks = 1200;
constexpr int kStandingHeight = 52;
constexpr int kRolledHeight = 32;

/// The two breeds: tortoises (with the sroller), and the slower and weaker shellies.
struct Breed {
    float nearCharge;
    float farCharge;
    float knockBackShare;
    float walkSpeed;
    float hurry;
    float leapSpeed;
    float damageFactor;
    /// How fast it gets into its shell and out again.
    float shellPace;
};

constexpr Breed kTortoise{4, 10, 0.3f, 1, 1.5f, 1, 2, 1};
constexpr Breed kShelly{2, 4, 0.75f, 0.5f, 0.5f, 0.75f, 1.5f, 0.5f};

// A view of one creature that keeps its state in the four `ai` slots: phase, then charge or ticks,
// then spin or bounces, then drive or blast ticks. Two names for one slot belong to different
// phases, so writing one overwrites the other.
struct Roller {
    enum class Phase { Walking = 0, Withdrawing = 1, Leaping = 3, RollingOut = 4, Emerging = 5, Burning = 6 };

    NPC& npc;
    const Breed& breed;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    float& charge() const { return npc.ai[1]; }
    float& ticks() const { return npc.ai[1]; }
    float& spin() const { return npc.ai[2]; }
    float& bounces() const { return npc.ai[2]; }
    /// The sideways speed that it keeps up during a leap, or 0.
    float& drive() const { return npc.ai[3]; }
    float& blastTicks() const { return npc.ai[3]; }

    bool IsSroller() const { return npc.type == NPCID::SolarSroller; }
    // Clears only `ai[1]`. Spin, bounces and drive carry over, so whoever changes the phase has to
    // set them if the next phase reads them.
    void Enter(Phase next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
    }
};

// Position is the top left corner, so the top moves by the difference in height and the feet stay
// put: from 52 to 32 it goes down 20 pixels. With the height unchanged it does nothing, which lets
// `Emerge` call it every tick.
void ResizeFromFeet(NPC& npc, int height) {
    npc.position.Y += npc.height - height;
    npc.height = height;
}

void ShedFrost(const NPC& npc) {
    Dust& frost = BodyDust(npc, DustID::MagicIce, npc.velocity * 0.5f, 90, {}, 1.5f);
    frost.noGravity = true;
    frost.velocity *= 0.2f;
}

// Looks at four columns, its own and three ahead. One with a floor is enough to say no, so a
// narrow gap does not turn it back.
bool HasLedgeAhead(const NPC& npc) {
    const int x = ToInt((npc.position.X + npc.width * 0.5f) / kTileSize);
    const int y = ToInt((npc.position.Y + npc.height + 2) / kTileSize);
    const int first = npc.direction > 0 ? x : x - 3;
    for (int column = first; column <= first + 3; ++column) {
        if (HasFloorBelow(column, y - 1, 5)) {
            return false;
        }
    }
    return true;
}

Vector2 ToTargetTop(const NPC& npc) {
    return npc.TargetPlayer().Top() - npc.Center();
}

void GatherCharge(Roller roller) {
    const NPC& npc = roller.npc;
    const float distance = ToTargetTop(npc).Length();
    const bool sees = SeesTarget(npc);
    if (distance > 200 && sees) {
        roller.charge() += roller.breed.nearCharge;
    }
    const float below = npc.TargetPlayer().position.Y - (npc.position.Y + npc.height);
    if (distance > 600 && (sees || below < 200)) {
        roller.charge() += roller.breed.farCharge;
    }
    // Compares addresses, not values, so a `Roller` must refer to the constants themselves; a copy
    // of `kShelly` would pass for a tortoise. In water a tortoise gets 1000 at once and withdraws
    // in this same tick.
    if (npc.wet && &roller.breed != &kShelly) {
        roller.charge() = 1000;
    }
}

void Walk(Roller roller) {
    NPC& npc = roller.npc;
    FaceMotionX(npc);
    npc.spriteDirection = npc.direction;
    const float distance = ToTargetTop(npc).Length();
    GatherCharge(roller);
    // `Leap` and `Burn` raise damage and defence, and neither `RollOut` nor `Emerge` lowers them
    // again; that happens here.
    npc.damage = npc.defDamage;
    npc.defense = npc.defDefense;
    Fighters::SetKnockBackShare(npc, roller.breed.knockBackShare);
    if (++roller.charge() >= kFullCharge) {
        roller.Enter(Roller::Phase::Withdrawing);
    }

    // For guests its speed also changes with each message.
    if (!npc.justHit && npc.collideX) {
        npc.direction = -npc.direction;
    }
    const bool targetIsHigher = npc.TargetPlayer().position.Y < npc.position.Y + npc.height;
    if (IsOnGround(npc) && targetIsHigher && HasLedgeAhead(npc)) {
        npc.direction = -npc.direction;
        npc.velocity.X = npc.direction * 0.1f;
    }

    const float topSpeed = distance >= 400 ? roller.breed.hurry : roller.breed.walkSpeed;
    // Multiplying by the direction turns velocity into forward speed, so one `Min` serves both
    // ways: facing left at -0.9 gives 0.9, then 0.97, and back to -0.97. Above the limit it brakes
    // on the ground only and keeps its speed in the air.
    if (Abs(npc.velocity.X) <= topSpeed) {
        npc.velocity.X = npc.direction * Min(npc.velocity.X * npc.direction + 0.07f, topSpeed);
    } else if (IsOnGround(npc)) {
        npc.velocity *= 0.8f;
    }
}

void Withdraw(Roller roller) {
    NPC& npc = roller.npc;
    npc.velocity.X *= 0.5f;
    // Pace 1 takes 30 ticks for the tortoises, pace 0.5 takes 60 for the shellies.
    roller.ticks() += roller.breed.shellPace;
    if (roller.ticks() < kShellTicks) {
        return;
    }
    npc.netUpdate = true;
    npc.TargetClosest();
    if (roller.IsSroller()) {
        ResizeFromFeet(npc, kRolledHeight);
        roller.Enter(Roller::Phase::Burning);
        roller.bounces() = ToFloat(RandomBetween(2, 4));
    } else {
        roller.Enter(Roller::Phase::Leaping);
        roller.spin() = 0;
    }
}

/// Throws itself at the target, in an arc, or straight up first if it cannot see it.
void Launch(NPC& npc, float speed, float blindSpeed, float blindLift) {
    npc.netUpdate = true;
    npc.TargetClosest();
    const bool sees = SeesTarget(npc);
    Vector2 aim = ToTargetTop(npc);
    // Aims higher by a fifth of the sideways distance unless `directionY` points down: 300 pixels
    // across adds 60 upward before the vector is scaled to its speed.
    if (npc.directionY <= 0) {
        aim.Y -= Abs(aim.X) * 0.2f;
    }
    npc.velocity = WithLength(aim, sees ? speed : blindSpeed);
    // Replaces the vertical part after scaling, so only the sideways part of `blindSpeed` is left.
    if (!sees) {
        npc.velocity.Y = -blindLift;
    }
}

/// Slows down over its target. Tells whether it is there.
bool BrakeOverTarget(NPC& npc, float share) {
    const Player& target = npc.TargetPlayer();
    // There is no limit on height: any distance above the target counts as over it, as long as the
    // boxes overlap sideways.
    const bool isOver = target.position.X < npc.position.X + npc.width &&
                        npc.position.X < target.position.X + target.width &&
                        npc.position.Y < target.position.Y + target.height;
    if (isOver) {
        npc.velocity.X *= share;
        npc.velocity.Y += npc.velocity.Y < 0 ? 0.2f : 0;
    }
    return isOver;
}

void SwimUp(NPC& npc) {
    if (npc.wet && npc.directionY < 0) {
        npc.velocity.Y -= 0.3f;
    }
}

void Leap(Roller roller) {
    NPC& npc = roller.npc;
    if (npc.type == NPCID::IceTortoise && !OneIn(3)) {
        ShedFrost(npc);
    }
    const float damage = roller.breed.damageFactor * npc.defDamage;
    npc.damage = npc.GetAttackDamage_LerpBetweenFinalValues(damage, damage * 0.9f);
    npc.defense = npc.defDefense * 2;
    // The launching call raises the count twice, from 0 to 2, so 90 is reached in the 89th call.
    // It also turns the body twice, here and at the end.
    if (++roller.ticks() == 1) {
        Launch(npc, 10 * roller.breed.leapSpeed, 6 * roller.breed.leapSpeed, 10);
        roller.drive() = npc.velocity.X;
        roller.spin() += 0.3f;
        npc.rotation += roller.spin() * npc.direction;
        ++roller.ticks();
    } else {
        if (BrakeOverTarget(npc, 0.8f)) {
            roller.drive() = 0;
        }
        // Restores the launch speed each tick, whatever has slowed it since, and lifts by 0.22 to
        // flatten the arc. Once it has been over the target, drive is 0 for the rest of the leap
        // and it drops.
        if (roller.drive() != 0) {
            npc.velocity = {roller.drive(), npc.velocity.Y - 0.22f};
        }
        if (roller.ticks() >= kLeapTicks) {
            npc.noGravity = false;
            roller.Enter(Roller::Phase::RollingOut);
        }
    }
    SwimUp(npc);
    npc.rotation += roller.spin() * npc.direction;
}

void RollOut(Roller roller) {
    NPC& npc = roller.npc;
    SwimUp(npc);
    npc.velocity.X *= 0.96f;
    // Spin falls from 0.3 by 0.01 a tick, so for about 30 ticks. It comes out only when that is
    // over and it stands or swims.
    if (roller.spin() > 0) {
        roller.spin() -= 0.01f;
        npc.rotation += roller.spin() * npc.direction;
    } else if (npc.velocity.Y >= 0) {
        npc.rotation = 0;
    }
    if (roller.spin() <= 0 && (IsOnGround(npc) || npc.wet)) {
        npc.rotation = 0;
        npc.netUpdate = true;
        roller.spin() = 0;
        roller.Enter(Roller::Phase::Emerging);
    }
}

void Emerge(Roller roller) {
    NPC& npc = roller.npc;
    npc.rotation = npc.velocity.X = 0;
    if (roller.IsSroller()) {
        ResizeFromFeet(npc, kStandingHeight);
    }
    roller.ticks() += roller.breed.shellPace;
    if (roller.ticks() >= kShellTicks) {
        npc.TargetClosest();
        npc.netUpdate = true;
        roller.Enter(Roller::Phase::Walking);
    }
    // Comes after the step to `Walking` and overrides it: in water it leaps again instead of
    // coming out.
    if (npc.wet) {
        roller.Enter(Roller::Phase::Leaping);
    }
}

Vector2 CornerAround(const NPC& npc, int size) {
    return npc.Center() + npc.netOffset - Vector2(size / 2, size / 2);
}

void Blast(Roller roller) {
    const NPC& npc = roller.npc;
    if (roller.blastTicks() == 1) {
        ThrowFlames(npc, 100);
        for (int i = 0; i < 4; ++i) {
            PuffSmoke(CornerAround(npc, 120) + Vector2(Main::rand().Next(100), Main::rand().Next(100)) / 2);
        }
    }
    for (int i = 0; i < 5; ++i) {
        BodyDust(npc, DustID::Smoke, {}, 100, {}, 1.5f).velocity *= Main::rand().NextFloat();
    }
    // A blast starts at 1, and 0 means there is none, so it lasts nine ticks.
    if (++roller.blastTicks() >= 10) {
        roller.blastTicks() = 0;
    }
}

void Burn(Roller roller) {
    NPC& npc = roller.npc;
    // A guest may hear of this before its own copy has withdrawn. What it hears is the place of the rolled-up body.
    npc.height = kRolledHeight;
    npc.damage = npc.GetAttackDamage_LerpBetweenFinalValues(1.8f * npc.defDamage, 1.4f * npc.defDamage);
    npc.knockBackResist = 0;
    npc.defense = npc.defDefense * 2;
    if (!OneIn(3)) {
        Dust& flame = Dust::NewDustDirect(CornerAround(npc, 60), 60, 60, DustID::Torch, npc.velocity.X * 0.5f,
                                          npc.velocity.Y * 0.5f, 90, {}, 1.5f);
        flame.noGravity = true;
        flame.velocity *= 0.2f;
        flame.fadeIn = 1;
    }
    ++roller.ticks();
    if (roller.blastTicks() > 0) {
        Blast(roller);
    }
    if (roller.ticks() == 1) {
        Launch(npc, 16, 10, 12);
    } else {
        BrakeOverTarget(npc, 0.9f);
        if (roller.bounces() == 0 || roller.ticks() >= kRollTicks) {
            roller.Enter(Roller::Phase::Emerging);
        }
    }
    SwimUp(npc);
    // Turns with its speed, up to a tenth of pi per tick, which it reaches at a sideways speed of
    // about 3.14.
    npc.rotation += Clamp(npc.velocity.X / 10 * npc.direction, -MathHelper::Pi / 10, MathHelper::Pi / 10);
}

} // namespace

void AI_039_ShellRollers(NPC& npc) {
    const bool isShelly = IsAnyOf(npc.type, {NPCID::GiantShelly, NPCID::GiantShelly2});
    const Roller roller{npc, isShelly ? kShelly : kTortoise};
    if (npc.target < 0 || npc.TargetPlayer().dead || npc.direction == 0) {
        npc.TargetClosest();
    }
    ClimbStep(npc, {.ontoPlatforms = true, .speed = 0.75f});
    // Being hit knocks it out of any phase, and since `Enter` zeroes the charge, a walking one
    // must begin to gather again. The sroller stays in its phase.
    if (npc.justHit && !roller.IsSroller()) {
        roller.Enter(Roller::Phase::Walking);
        npc.TargetClosest();
    }
    if (npc.type == NPCID::IceTortoise && OneIn(10)) {
        ShedFrost(npc);
    }

    switch (roller.phase()) {
    case Roller::Phase::Walking:
        Walk(roller);
        break;
    case Roller::Phase::Withdrawing:
        Withdraw(roller);
        break;
    case Roller::Phase::Leaping:
        Leap(roller);
        break;
    case Roller::Phase::RollingOut:
        RollOut(roller);
        break;
    case Roller::Phase::Emerging:
        Emerge(roller);
        break;
    case Roller::Phase::Burning:
        Burn(roller);
        break;
    }
}

} // namespace sod

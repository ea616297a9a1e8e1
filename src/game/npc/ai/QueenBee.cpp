// The queen of the hive: charges across, rises to let bees out, and shoots stingers from above.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

// The numbers are stored in ai[0], and Choose compares them with the counter, so they must not be
// reordered. SpawnBees is reached through Rise; Choose never draws it.
enum class Phase { Choose = -1, Charge, SpawnBees, Rise, Sting, CatchUp, Leave };

struct Queen {
    NPC& npc;
    /// From 0 to 2.5. Outside the jungle or above the ground she is beside herself.
    float rage;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    // Means something else in each phase: a clock while she stings or spawns bees, the step of a
    // series while she charges, and in Choose the number that an earlier phase left.
    float& counter() const { return npc.ai[1]; }
    /// Whether a charge has gone past its target; then it brakes.
    float& isBraking() const { return npc.ai[2]; }
    // Shares ai[2] with isBraking, so Choose has to clear it; six waves left over would end the
    // next SpawnBees at once.
    float& waves() const { return npc.ai[2]; }
    /// Her wings lie flat while she is fast.
    float& isFast() const { return npc.localAI[0]; }

    void Enter(Phase next, float counterThen = 0) const {
        npc.ai[0] = static_cast<float>(next);
        counter() = counterThen;
        npc.netUpdate = true;
    }
    bool IsBelow(double lifeShare) const { return npc.life < npc.lifeMax * lifeShare; }
    /// A third and its like in whole numbers.
    bool IsBelowPart(int part) const { return npc.life < npc.lifeMax / part; }
};

float RageOf(const NPC& npc) {
    return (ToDouble(npc.position.Y / kTileSize) < Main::worldSurface ? 1.0f : 0) +
           (npc.TargetPlayer().ZoneJungle() ? 0 : 1.0f) + (Main::getGoodWorld ? 0.5f : 0);
}

void FaceTarget(NPC& npc) {
    npc.TargetClosest();
    npc.spriteDirection = npc.direction;
}

void FaceFlight(NPC& npc) {
    npc.direction = npc.spriteDirection = npc.velocity.X < 0 ? -1 : 1;
}

/// Somewhere at the tip of her abdomen.
Vector2 Abdomen(const NPC& npc) {
    // Each call draws a new point, so callers keep the result for both the check and the shot.
    return {npc.Center().X + npc.direction * RandomBetween(0, 19), npc.position.Y + npc.height * 0.8f};
}

bool CanHitFrom(const NPC& npc, Vector2 point) {
    const Player& target = npc.TargetPlayer();
    return Collision::CanHit(point, 1, 1, target.position, target.width, target.height);
}

void Leave(Queen queen) {
    NPC& npc = queen.npc;
    FaceFlight(npc);
    npc.velocity.Y *= 0.98f;
    // She makes for the nearer side edge: at 16 pixels a tile, maxTilesX * 8 is the middle of the
    // world.
    const float push = npc.position.X < Main::maxTilesX * 8 ? -0.08f : 0.08f;
    if (npc.velocity.X * push < 0) {
        npc.velocity.X *= 0.98f;
    } else if (npc.velocity.X != 0) {
        queen.isFast() = 1;
    }
    npc.velocity.X += push;
    npc.EncourageDespawn(10);
}

/// Never the same attack twice running.
void Choose(Queen queen) {
    // Clients stay in this phase until the host's choice reaches them.
    if (!Main::LogicHost()) {
        return;
    }
    constexpr Phase kAttacks[] = {Phase::Charge, Phase::Rise, Phase::Sting};
    // A draw equal to this number is thrown again: when Sting has run out it is 3, so Charge or
    // Rise comes next.
    const int last = ToInt(queen.counter());
    Phase next = Phase::Charge;
    do {
        next = kAttacks[RandomBetween(0, 2)];
    } while (static_cast<int>(next) == last);
    queen.Enter(next);
    queen.npc.ai[2] = 0;
}

void Rise(Queen queen) {
    NPC& npc = queen.npc;
    FaceTarget(npc);
    const Vector2 way = ToTarget(npc) - Vector2(0, 200);
    if (way.Length() < 200) {
        queen.Enter(Phase::SpawnBees);
    } else {
        // The whole way serves as the wished velocity, so she keeps gaining speed until she is
        // close.
        npc.SimpleFlyMovement(way, Main::expertMode() ? 0.1f : 0.07f);
    }
}

/// Expert bees come the faster, the more players are near and the weaker she is.
float BeeHaste(Queen queen) {
    if (!Main::expertMode()) {
        return 1;
    }
    int players = 0;
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        players += player.active && !player.dead && player.Center().Distance(queen.npc.Center()) < 1000;
    }
    const int wounds = queen.IsBelow(0.75) + queen.IsBelow(0.5) + queen.IsBelow(0.25) + queen.IsBelow(0.1);
    // players / 2 drops the half: with three players near and 40% of her life left this is 1 + 1 +
    // 0.25 * 2 = 2.5.
    return 1.0f + players / 2 + 0.25f * wounds;
}

void ReleaseBee(NPC& npc, Vector2 from) {
    SoundEngine::PlaySound(SoundID::NPCHit, npc.position, 1);
    if (!Main::LogicHost()) {
        return;
    }
    const int type = OneIn(2) ? NPCID::BeeSmall : NPCID::Bee;
    if (NPC* bee = Summon(npc, from, type)) {
        bee->velocity = WithLength(ToTarget(npc), 5);
        bee->CanBeReplacedByOtherNPCs = true;
        bee->localAI[0] = 60;
        bee->netUpdate = true;
    }
}

void SpawnBees(Queen queen) {
    NPC& npc = queen.npc;
    queen.isFast() = 0;
    npc.TargetClosest();
    const Vector2 abdomen = Abdomen(npc);
    queen.counter() += BeeHaste(queen);
    // A calm queen outside expert worlds needs 41 ticks. With a rage of 2.5 the limit is 40 - 45 =
    // -5, so a wave comes each tick.
    if (queen.counter() > ToInt(40 - 18 * queen.rage)) {
        queen.counter() = 0;
        // A wave counts even if the abdomen is blocked, so a wall can't hold her in this phase.
        queen.waves() += 1;
        if (CanHitFrom(npc, abdomen)) {
            ReleaseBee(npc, abdomen);
        }
    }

    if (TargetDistance(npc) > 400 || !CanHitFrom(npc, abdomen - Vector2(0, 30))) {
        npc.SimpleFlyMovement(npc.TargetPlayer().Center() - abdomen, 0.1f);
    } else {
        npc.velocity *= 0.9f;
    }
    npc.spriteDirection = npc.direction;
    if (queen.waves() > 5) {
        queen.Enter(Phase::Choose, 1);
    }
}

int StingerInterval(Queen queen) {
    int interval = 40;
    if (Main::expertMode()) {
        interval = queen.IsBelow(0.1) ? 15 : queen.IsBelowPart(3) ? 25 : queen.IsBelowPart(2) ? 30 : 35;
    }
    // A rage of 2.5 takes off 12, which leaves 28 ticks, or 3 for an expert queen under a tenth of
    // her life.
    return interval - ToInt(queen.rage * 5);
}

void ShootStinger(Queen queen, Vector2 from) {
    NPC& npc = queen.npc;
    SoundEngine::PlaySound(SoundID::Item17, npc.position);
    if (!Main::LogicHost()) {
        return;
    }
    // Rage narrows the spread, from 80 to 41 at a rage of 1. At 2.5 it would drop below zero and
    // turn the bounds around, hence the floor of 1.
    const int spreadX = Max(ToInt(80 - 39 * queen.rage), 1);
    const int spreadY = Max(ToInt(40 - 19 * queen.rage), 1);
    // C++ leaves open which argument of a call is worked out first, so this draw has its own line
    // to keep the order of random numbers fixed.
    const int x = RandomBetween(-spreadX, spreadX);
    const Vector2 stray(x, RandomBetween(-spreadY, spreadY));
    const float speed =
        (Main::expertMode() ? 10 : 8) + (Main::expertMode() && queen.IsBelow(0.1) ? 3 : 0) + 7 * queen.rage;
    Shoot(npc, from, WithLength(npc.TargetPlayer().Center() + stray - from, speed),
          {.type = ProjectileID::QueenBeeStinger, .damage = 11, .timeLeft = 300});
}

void Sting(Queen queen) {
    NPC& npc = queen.npc;
    const Vector2 abdomen = Abdomen(npc);
    const Vector2 way = ToTarget(npc) - Vector2(0, 300);
    const int interval = StingerInterval(queen);
    queen.counter() += 1;
    // With an interval of 40 the shot falls on ticks 39, 79 and so on. One that is blocked, or
    // comes while she isn't above the target, is skipped, not put off.
    if (Mod(queen.counter(), static_cast<float>(interval)) == interval - 1 &&
        npc.position.Y + npc.height < npc.TargetPlayer().position.Y && CanHitFrom(npc, abdomen)) {
        ShootStinger(queen, abdomen);
    }

    if (!CanHitFrom(npc, abdomen - Vector2(0, 30))) {
        npc.SimpleFlyMovement(npc.TargetPlayer().Center() - abdomen, queen.rage > 0 ? 0.5f : 0.1f);
    } else if (way.Length() > 100) {
        FaceTarget(npc);
        const float acceleration = (Main::expertMode() ? 0.075f : 0.05f) + 0.2f * queen.rage;
        Accelerate(npc.velocity, way, acceleration, acceleration * 2);
    }
    // Room for about 20 stingers when calm: 20 * 40 = 800 ticks. Outside expert worlds a rage of
    // 2.5 cuts it to 7.5 * 28 = 210.
    if (queen.counter() > (20 - 5 * queen.rage) * interval) {
        queen.Enter(Phase::Choose, 3);
    }
}

/// Gets level with the target and keeps a run-up away from it.
void LineUp(Queen queen) {
    NPC& npc = queen.npc;
    queen.isFast() = 0;
    float limit = 12;
    float acceleration = 0.15f;
    if (Main::expertMode()) {
        // Under a tenth of her life all four tests hold, so the limit is 12 + 1 + 1 + 2 + 2 = 18
        // and the acceleration 0.15 + 0.15 + 0.1 = 0.4, before rage.
        limit += queen.IsBelow(0.75) + queen.IsBelow(0.5) + 2 * queen.IsBelow(0.25) + 2 * queen.IsBelow(0.1);
        acceleration +=
            0.05f * (queen.IsBelow(0.75) + queen.IsBelow(0.5) + queen.IsBelow(0.25)) + 0.1f * queen.IsBelow(0.1);
    }
    limit += 3 * queen.rage;
    acceleration += 0.5f * queen.rage;
    const Vector2 way = ToTarget(npc);
    npc.velocity.Y = Clamp(npc.velocity.Y + (way.Y > 0 ? acceleration : -acceleration), -limit, limit);
    // Charge has just turned her toward the target, so adding along her direction closes in and
    // subtracting backs off. Between 300 and 600 pixels she brakes.
    if (Abs(way.X) > 600) {
        npc.velocity.X += 0.15f * npc.direction;
    } else if (Abs(way.X) < 300) {
        npc.velocity.X -= 0.15f * npc.direction;
    } else {
        npc.velocity.X *= 0.8f;
    }
    npc.velocity.X = Clamp(npc.velocity.X, -16, 16);
    npc.spriteDirection = npc.direction;
}

void StartDash(Queen queen) {
    NPC& npc = queen.npc;
    queen.isFast() = 1;
    queen.counter() += 1;
    queen.isBraking() = 0;
    npc.netUpdate = true;
    float speed = 12;
    if (Main::expertMode()) {
        speed = static_cast<float>(
            16 + 2 * (queen.IsBelow(0.75) + queen.IsBelow(0.5) + queen.IsBelow(0.25) + queen.IsBelow(0.1)));
    }
    // Set once: Dash doesn't steer, so she flies straight on until she brakes.
    npc.velocity = WithLength(ToTarget(npc), speed + 7 * queen.rage);
    npc.spriteDirection = npc.direction;
    SoundEngine::PlaySound(SoundID::Zombie, npc.position, 125);
}

/// How far past the target a dash goes.
int Overshoot(Queen queen) {
    int distance = 600;
    if (Main::expertMode()) {
        distance = queen.IsBelow(0.1)    ? 300
                   : queen.IsBelow(0.25) ? 450
                   : queen.IsBelow(0.5)  ? 500
                   : queen.IsBelow(0.75) ? 550
                                         : 600;
    }
    return distance - ToInt(100 * queen.rage);
}

void BrakeDash(Queen queen) {
    NPC& npc = queen.npc;
    FaceTarget(npc);
    queen.isFast() = 0;
    // From a level dash at 12 this takes 46 ticks to fall below 0.1. An expert queen under a fifth
    // of her life multiplies by 0.9 four times a tick and stops below 0.25, so she is ready much
    // sooner.
    npc.velocity *= 0.9f;
    float stopBelow = 0.1f;
    if (Main::expertMode()) {
        for (const int part : {2, 3, 5}) {
            if (queen.IsBelowPart(part)) {
                npc.velocity *= 0.9f;
                stopBelow += 0.05f;
            }
        }
    }
    if (queen.rage > 0) {
        npc.velocity *= 0.7f;
    }
    if (Abs(npc.velocity.X) + Abs(npc.velocity.Y) < stopBelow) {
        queen.isBraking() = 0;
        queen.counter() += 1;
        npc.netUpdate = true;
    }
}

void Dash(Queen queen) {
    NPC& npc = queen.npc;
    FaceFlight(npc);
    const Vector2 way = ToTarget(npc);
    const int farthest = Overshoot(queen);
    const bool isMovingAway = way.X * npc.direction < 0;
    // Across, she must have passed the target and gone farther than the overshoot; up or down,
    // being one and a half times as far is enough on either side. FaceFlight has to come first,
    // since the direction used here must be that of her flight.
    if (queen.isBraking() != 1 && ((isMovingAway && Abs(way.X) > farthest) || Abs(way.Y) > farthest * 1.5f)) {
        queen.isBraking() = 1;
        npc.velocity *= queen.rage > 0 ? 0.5f : 1;
    }
    if (queen.isBraking() == 1) {
        BrakeDash(queen);
    } else {
        queen.isFast() = 1;
    }
}

void Charge(Queen queen) {
    NPC& npc = queen.npc;
    int charges = 2;
    if (Main::expertMode()) {
        charges += queen.IsBelowPart(2) + queen.IsBelowPart(3) + queen.IsBelowPart(5);
    }
    const bool isLiningUp = ToInt(queen.counter()) % 2 == 0;
    // Each dash adds 2 to the counter, one at its start and one at its end, so odd means under
    // way. With charges at 2 and no rage the counter has to exceed 4, so she stops at 6, after
    // three dashes.
    if (isLiningUp && queen.counter() > (charges + ToInt(queen.rage)) * 2) {
        queen.Enter(Phase::Choose, 0);
        npc.ai[2] = 0;
    } else if (!isLiningUp) {
        Dash(queen);
    } else {
        npc.TargetClosest();
        if (Abs(ToTarget(npc).Y) >= 20 + 20 * queen.rage) {
            LineUp(queen);
        } else {
            StartDash(queen);
        }
    }
}

void CatchUp(Queen queen) {
    NPC& npc = queen.npc;
    queen.isFast() = 1;
    Blend(npc, WithLength(ToTarget(npc), 14), 14);
    FaceFlight(npc);
    // Less than the 3000 at which the chase starts, so she doesn't fall back into it at once.
    if (TargetDistance(npc) < 2000) {
        npc.ai[0] = static_cast<float>(Phase::Choose);
        queen.isFast() = 0;
    }
}

} // namespace

void AI_043_QueenBee(NPC& npc) {
    if (Main::expertMode()) {
        // Worked out from defDefense each tick, so it doesn't pile up: half her life gone gives 10
        // more.
        npc.defense = npc.defDefense + ToInt((1 - npc.GetLifePercent()) * 20);
    }
    if (!npc.HasPlayerTarget() || npc.TargetPlayer().dead || !npc.TargetPlayer().active) {
        npc.TargetClosest();
    }
    // Rage depends on the target's zone, so it is read after a new target has been chosen.
    const Queen queen{npc, RageOf(npc)};
    if (queen.phase() != Phase::Leave) {
        npc.timeLeft = Max(npc.timeLeft, 60);
        if (TargetDistance(npc) > 3000) {
            npc.ai[0] = static_cast<float>(Phase::CatchUp);
            npc.netUpdate = true;
        }
    }
    // Comes after the distance test, so leaving wins over catching up. Nothing here leads out of
    // Leave again.
    if (npc.TargetPlayer().dead) {
        npc.ai[0] = static_cast<float>(Phase::Leave);
        npc.netUpdate = true;
    }

    switch (queen.phase()) {
    case Phase::Choose:
        Choose(queen);
        break;
    case Phase::Charge:
        Charge(queen);
        break;
    case Phase::SpawnBees:
        SpawnBees(queen);
        break;
    case Phase::Rise:
        Rise(queen);
        break;
    case Phase::Sting:
        Sting(queen);
        break;
    case Phase::CatchUp:
        CatchUp(queen);
        break;
    case Phase::Leave:
        Leave(queen);
        break;
    }
}

} // namespace sod

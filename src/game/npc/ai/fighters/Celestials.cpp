// The foot soldiers of the solar and vortex towers.
#include "base/utils/Pursuit.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/GameRandom.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::Fighters {
namespace {

/// A solar creature's attack: positive while it recovers, 0 when ready, and counting down from -1 while it lasts.
float& AttackClock(NPC& npc) {
    return npc.ai[2];
}

// Called with the clock at 0. Setting it to -1 starts the attack, which the caller takes up on its
// next run.
void AttackIfInSight(NPC& npc) {
    if (TargetIsAhead(npc) && SeesTargetCenter(npc)) {
        AttackClock(npc) = -1;
        npc.netUpdate = true;
        npc.TargetClosest();
    }
}

void BreatheFlare(NPC& npc) {
    const Vector2 mouth = npc.Center() + npc.netOffset + Vector2(40 * npc.spriteDirection, 0);
    for (int spark = 0; spark < 20; ++spark) {
        const Vector2 spray = Vector2(2 * npc.spriteDirection, 0) + Main::rand().NextVector2Circular(3, 3);
        Dust::NewDustPerfect(mouth, DustID::SolarFlare, spray).noGravity = true;
    }
    Brake(npc.velocity.X, 1, 0.5f);
    if (Main::LogicHost()) {
        const Point at = npc.Center().ToPoint();
        // The flare appears 45 pixels ahead of the centre and 8 below it, and is given the
        // creature's own target.
        NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), at.X + 45 * npc.spriteDirection, at.Y + 8, NPCID::SolarFlare,
                    0, 0, 0, 0, 0, npc.target);
    }
}

/// One step from larva to hornet to queen.
struct Moult {
    int into;
    float atGrowth;
    /// The cells that must be free, from the centre's.
    Rectangle room;
    /// It sheds more dust with each `stageLength` of growth.
    float stageLength;
    Array<int, 5> dustOdds;
};

// The larva's room is 3 cells wide and 2 high. Its odds go from one in 16 to every tick, reached
// at a growth of 240.
constexpr Moult kLarvaMoult{NPCID::VortexHornet, 300, {-1, -1, 3, 2}, 60, {16, 8, 4, 2, 1}};
// The last odds begin at 4 * 360 = 1440, beyond the 1200 needed, so they show only when lack of
// room holds the hornet back.
constexpr Moult kHornetMoult{NPCID::VortexHornetQueen, 1200, {-2, -3, 5, 5}, 360, {32, 16, 6, 2, 1}};

/// Whether a rifleman or a hornet has taken to the air; 0 or 1.
float& Flying(NPC& npc) {
    return npc.ai[2];
}

bool IsFarBelowTarget(const NPC& npc) {
    return npc.position.Y > npc.TargetPlayer().Center().Y + 100 && SeesTarget(npc);
}

/// Lands, or takes off toward a target far above. Tells whether it was flying already.
bool KeepFlying(Fighter& fighter) {
    NPC& npc = fighter.npc;
    // Landing is handled first, so a flier that touches the ground stops flying at once, yet may
    // take off again below in the same call.
    if (IsOnGround(npc)) {
        Flying(npc) = 0;
    }
    if (Flying(npc) == 1) {
        npc.TargetClosest();
        npc.spriteDirection = -npc.direction;
        return true;
    }

    if (IsFarBelowTarget(npc)) {
        // The call that takes off still returns false; steering in the air begins with the next
        // one.
        Flying(npc) = 1;
        fighter.Launch(-5);
    }
    return false;
}

struct Thrust {
    /// Applied while it moves away from the goal.
    float drag;
    float step;
    float topSpeed;
    /// No push this near the goal.
    float slack = 0;
};

void ThrustSideways(NPC& npc, float offset, const Thrust& thrust) {
    if (npc.velocity.X * offset < 0) {
        npc.velocity.X *= thrust.drag;
    }
    if (Abs(offset) > thrust.slack) {
        npc.velocity.X += thrust.step * SignOf(offset);
    }
    // A hard limit both ways, which also cuts speed gained elsewhere, unlike the vertical thrust.
    npc.velocity.X = Clamp(npc.velocity.X, -thrust.topSpeed, thrust.topSpeed);
}

void ThrustVertically(NPC& npc, float offset, const Thrust& thrust) {
    if (Abs(offset) <= thrust.slack) {
        return;
    }
    const int side = SignOf(offset);
    if (npc.velocity.Y * side < 0) {
        npc.velocity.Y *= thrust.drag;
    }
    // Only the push stops at top speed; nothing is cut. With a step of 0.3 and a limit of 8, a
    // speed of 7.9 can still become 8.2.
    if (npc.velocity.Y * side < thrust.topSpeed) {
        npc.velocity.Y += thrust.step * side;
    }
}

/// How far it is from the place, 300 pixels short of its target, that it shoots from.
float OffsetToFiringPost(const NPC& npc) {
    // Facing right with the target 500 pixels ahead this is 200, so it closes in; with the target
    // 100 ahead it is -200, so it backs off.
    return ToTarget(npc).X - 300 * npc.direction;
}

Dust& VortexMote(const NPC& npc, Vector2 offset, Vector2 velocity, int type = DustID::Vortex) {
    Dust& mote =
        Dust::NewDustPerfect(npc.Center() + npc.netOffset + offset * Vector2(npc.direction, 1), type, velocity);
    mote.noGravity = true;
    return mote;
}

void FireRifle(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    const Vector2 muzzle = npc.Center() + Vector2(30 * npc.direction, 2);
    const auto chase = Utils::GetChaseResults(muzzle, 20, target.Center(), target.velocity * 0.25f);
    // Without a possible interception it shoots straight at the target's centre at speed 20, or
    // straight ahead if the muzzle is exactly on that centre.
    const Vector2 velocity = chase.InterceptionHappens
                                 ? chase.ChaserVelocity * 0.5f
                                 : (target.Center() - muzzle).SafeNormalize({npc.direction, 0}) * 20;

    const Shot laser{
        .type = ProjectileID::VortexLaser, .damage = npc.GetAttackDamage_ForProjectiles(75, 50), .knockBack = 1};
    Shoot(npc, muzzle, velocity, laser);
    // Three more lasers follow the first, each with up to 0.8 added to or taken from both parts of
    // its velocity.
    for (int stray = 0; stray < 3; ++stray) {
        Shoot(npc, muzzle, velocity + Main::rand().NextVector2Square(-0.8f, 0.8f), laser);
    }
}

/// The charge is negative while the rifle cools, builds up to `kCharged` and runs on through the recoil.
void ChargeRifle(NPC& npc, float& charge) {
    constexpr float kCharged = 30;
    constexpr float kRecoilEnds = 40;
    if (charge < 0) {
        ++charge;
    } else if (charge <= kCharged) {
        const Vector2 offset = ToTarget(npc);
        const bool linedUp = Abs(offset.X) >= Abs(offset.Y) && offset.Length() < 800 && HasLineToTarget(npc);
        // Losing the line of fire drains the charge one by one instead of clearing it, so a short
        // interruption costs little.
        charge = Clamp(charge + (linedUp ? 1 : -1), 0, kCharged);
    } else if (++charge >= kRecoilEnds) {
        charge = -150;
        npc.netUpdate = true;
    }

    // Only the logic host fires. Stepping past 30 at once moves the charge into the recoil branch;
    // left at 30, it would fire on every tick that the target stayed lined up.
    if (Main::LogicHost() && charge == kCharged) {
        ++charge;
        npc.netUpdate = true;
        FireRifle(npc);
    }
}

void TrailAcid(const NPC& npc, float attackTimer) {
    constexpr Vector2 kMouth{14, -12};
    if (attackTimer <= 20 && OneIn(6)) {
        VortexMote(npc, kMouth, npc.velocity * 0.5f);
    }
    if (attackTimer >= 57) {
        const int type = OneIn(2) ? DustID::Acid : DustID::Vortex;
        VortexMote(npc, kMouth, WithLength(npc.TargetPlayer().Top() - npc.Center(), 3), type);
    }
    if (OneIn(6)) {
        VortexMote(npc, {-npc.width / 2, npc.height / 4}, {0, 1});
    }
}

} // namespace

Tick RunSolenian(NPC& npc) {
    constexpr float kLeapsAt = -6;
    constexpr float kRecovery = 60;
    float& clock = AttackClock(npc);
    if (clock > 0) {
        --clock;
    }
    // Spinning begins on the tick after the leap. Both properties are set again on every call, so
    // they return to normal when the spin is over.
    const bool spinning = clock < kLeapsAt;
    npc.reflectsProjectiles = spinning;
    npc.takenDamageMultiplier = spinning ? 3 : 1;
    if (clock >= 0) {
        if (clock == 0) {
            AttackIfInSight(npc);
        }
        return Tick::GoesOn;
    }

    // `moment` is the value before the step. From -1 to -5 it slows down, at -6 it leaps, and from
    // then on it spins.
    const float moment = clock--;
    if (moment > kLeapsAt) {
        npc.velocity.X *= 0.9f;
    } else if (moment == kLeapsAt) {
        npc.TargetClosest();
        const Vector2 aim = npc.TargetPlayer().Top() - Vector2(0, 30) - npc.Center();
        // Leaps at speed 16 toward a point 30 pixels above the target's top. If that point is its
        // own centre, the fallback is diagonally upward.
        npc.velocity = aim.SafeNormalize(WithLength({npc.spriteDirection, -1}, 1)) * 16;
        npc.netUpdate = true;
    } else {
        if (IsOnGround(npc)) {
            // The spin has no time limit of its own; it lasts until it lands or is hit.
            clock = kRecovery;
        } else if (clock < -16) {
            npc.velocity.Y = Min(npc.velocity.Y + 0.15f, 24);
        }
        if (npc.justHit) {
            clock = kRecovery;
            npc.netUpdate = true;
        }
    }
    return Tick::Ends;
}

Tick RunDrakomire(NPC& npc) {
    float& clock = AttackClock(npc);
    // A hit also breaks off an attack under way, since the clock turns positive.
    if (npc.justHit) {
        clock = 120;
        npc.netUpdate = true;
    }
    if (clock > 0) {
        --clock;
    }
    if (clock >= 0) {
        // With seven or more flares about, it waits 90 ticks before it counts again.
        if (clock == 0 && NPC::CountNPCS(NPCID::SolarFlare) > 6) {
            clock = 90;
        }
        if (clock == 0) {
            AttackIfInSight(npc);
        }
        return Tick::GoesOn;
    }

    // The attack begins at -1 and ends at -42, with a flare at each of three moments 8 ticks
    // apart. The recovery is then 180 to 450 ticks, in steps of 30.
    if (--clock <= -42) {
        clock = 180 + 30 * Main::rand().Next(10);
    }
    npc.velocity.X *= 0.8f;
    if (clock == -18 || clock == -26 || clock == -34) {
        BreatheFlare(npc);
    }
    return Tick::Ends;
}

void HideUnderRider(NPC& npc) {
    npc.hide = false;
    for (int slot = 0; slot < Main::maxNPCs && !npc.hide; ++slot) {
        const NPC& rider = Main::npc[slot];
        // A rider keeps the slot of its mount in ai[0]. The search starts from not hidden each
        // time, so the mount shows again once no active rider points to it.
        const float mountSlot = rider.ai[0];
        npc.hide = rider.active && rider.type == NPCID::SolarDrakomireRider && mountSlot == npc.whoAmI;
    }
}

Tick GrowVortexBrood(NPC& npc) {
    const bool isLarva = npc.type == NPCID::VortexLarva;
    // Every type but the larva is treated as a hornet, so the queen must not be passed in.
    const Moult& moult = isLarva ? kLarvaMoult : kHornetMoult;
    float& growth = npc.localAI[0];
    // Moving makes a hornet grow faster: at a sideways speed of 6 it gains 4 per tick and needs
    // 300 ticks, where at rest it needs 1200.
    growth += isLarva ? 1 : 1 + 0.5f * Abs(npc.velocity.X);

    Rectangle room = moult.room;
    room.Offset(CenterTile(npc));
    // Right and Bottom lie one past the last cell, hence the - 1. A larva centred on cell (100,
    // 50) needs columns 99 to 101 and rows 49 to 50 free. Growth goes on while there is no room,
    // so it is tried again each tick.
    if (growth >= moult.atGrowth && Main::LogicHost() &&
        !Collision::SolidTiles(room.Left(), room.Right() - 1, room.Top(), room.Bottom() - 1)) {
        npc.Transform(moult.into);
        npc.life = npc.lifeMax;
        // The same slot goes on as the next stage, which has to start its growth from nothing.
        growth = 0;
        return Tick::Ends;
    }

    if (OneIn(moult.dustOdds[Clamp(ToInt(growth / moult.stageLength), 0, 4)])) {
        BodyDust(npc, DustID::Vortex).noGravity = true;
    }
    return Tick::GoesOn;
}

void RunVortexRifleman(Fighter& fighter) {
    NPC& npc = fighter.npc;
    float& hasStarted = npc.localAI[3];
    float& rifleCharge = npc.ai[3];
    // Runs once per rifleman. From -120 the charge needs 120 ticks to reach 0 and 30 more lined
    // up, so the first shot comes on the 150th tick at the earliest.
    if (std::exchange(hasStarted, 1.0f) == 0) {
        rifleCharge = -120;
    }

    if (KeepFlying(fighter)) {
        if (SeesTargetCenter(npc, 0)) {
            ThrustSideways(npc, OffsetToFiringPost(npc), {.drag = 0.9f, .step = 0.3f, .topSpeed = 7});
            // Brings its feet level with the target's, to within 20 pixels.
            ThrustVertically(npc, npc.TargetPlayer().Bottom().Y - npc.Bottom().Y,
                             {.drag = 0.8f, .step = 0.3f, .topSpeed = 8, .slack = 20});
        }
        if (OneIn(3)) {
            VortexMote(npc, {-14, -6}, {-npc.direction, 3});
        }
        KeepApart(npc, 0.15f);
    }
    ChargeRifle(npc, rifleCharge);
}

void RunVortexQueen(Fighter& fighter) {
    NPC& npc = fighter.npc;
    const float attackTimer = npc.ai[1];
    // While the attack timer runs, falling is slowed to 85 percent each tick, so she hangs in the
    // air as she attacks.
    if (attackTimer > 0 && npc.velocity.Y > 0) {
        npc.velocity.Y *= 0.85f;
        // A speed of exactly 0 would count as having landed.
        if (npc.velocity.Y == 0) {
            npc.velocity.Y = -0.4f;
        }
    }

    if (!IsOnGround(npc)) {
        npc.TargetClosest();
        npc.spriteDirection = npc.direction;
        if (SeesTargetCenter(npc, 0)) {
            ThrustSideways(npc, OffsetToFiringPost(npc) - 40, {.drag = 0.98f, .step = 0.2f, .topSpeed = 6});
        }
    } else if (IsFarBelowTarget(npc)) {
        fighter.Launch(-6);
    }
    KeepApart(npc, 0.1f);
    TrailAcid(npc, attackTimer);
}

void RunVortexHornet(Fighter& fighter) {
    NPC& npc = fighter.npc;
    npc.rotation = IsOnGround(npc) ? 0 : 0.1f * npc.velocity.X;
    if (!KeepFlying(fighter)) {
        return;
    }

    if (SeesTargetCenter(npc, 0)) {
        const Vector2 offset = ToTarget(npc);
        // Flies at the target itself, not at a firing post. The sideways push is a tenth of the
        // vertical one, so it is slow to turn round after passing.
        ThrustSideways(npc, offset.X, {.drag = 0.98f, .step = 0.015f, .topSpeed = 6, .slack = 20});
        ThrustVertically(npc, offset.Y, {.drag = 0.98f, .step = 0.15f, .topSpeed = 6, .slack = 20});
    }
    KeepApart(npc, 0.05f);
}

} // namespace sod::Fighters

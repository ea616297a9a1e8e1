// What the steps of a fighter's tick share. Fighters.cpp has their order.
#pragma once

#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"

namespace sod::Fighters {

/// Whether a step leaves the rest of the tick to the others.
enum class [[nodiscard]] Tick { GoesOn, Ends };

/// A fighter during one tick. Types that leave doors alone use the two door slots for their own ends, and name them
/// where they do.
struct Fighter {
    NPC& npc;
    /// A step has launched it this tick, so it still counts as standing for the tests of the terrain.
    bool jumped = false;
    /// It began the walk without moving sideways and without having been hit.
    bool wasIdle = false;

    /// Ticks for which it has stood still while wandering.
    float& idleTicks() const { return npc.ai[0]; }
    float& doorDamage() const { return npc.ai[1]; }
    /// Ticks for which it has pressed against a door since the last knock.
    float& knockTimer() const { return npc.ai[2]; }
    /// Grows while it makes no progress. At the limit it gives up the chase.
    float& boredom() const { return npc.ai[3]; }
    /// For the types that have an action (aiming, casting, building): it is in the middle of it.
    bool IsBusy() const { return npc.ai[2] > 0; }

    float BoredomLimit() const { return npc.type == NPCID::ChaosElemental ? 180 : 60; }

    void Launch(float verticalSpeed) {
        npc.velocity.Y = verticalSpeed;
        jumped = true;
    }
};

/// How a fighter gains and loses speed on foot.
struct Gait {
    float topSpeed = 1;
    float acceleration = 0.07f;
    /// Applied on the ground while it is faster than its top speed.
    float brake = 0.8f;
    /// Smaller individuals are faster.
    bool bySize = false;
    // Added in proportion to the life it has lost.
    float rageSpeed = 0;
    float rageAcceleration = 0;
    /// Applied while it moves the wrong way faster than `skidAbove`.
    float skid = 1;
    float skidAbove = 0;
    bool skidsInAir = false;
};

/// Sets the share of knockback taken, allowing for the game mode.
void SetKnockBackShare(NPC& npc, float share);

// Lurkers.cpp: hiders, swimmers, guards and golems.
Tick RunLurker(NPC& npc);
bool IsAwakeGolem(const NPC& npc);

// Casters.cpp
Tick RunMedusa(NPC& npc);
Tick RunGoblinSummoner(NPC& npc);

// Celestials.cpp
Tick RunSolenian(NPC& npc);
Tick RunDrakomire(NPC& npc);
Tick GrowVortexBrood(NPC& npc);
void HideUnderRider(NPC& npc);
void RunVortexRifleman(Fighter& fighter);
void RunVortexQueen(Fighter& fighter);
void RunVortexHornet(Fighter& fighter);

// Tricks.cpp: what single types do around the walk.
void CarryTorch(const NPC& npc);
void ChangeForm(Fighter& fighter);
Tick RunTrickBeforeChase(Fighter& fighter);
void RunTrickAfterSpeed(Fighter& fighter);
void TeleportIfBored(Fighter& fighter);

// Weapons.cpp: attacks that need no aiming.
void BurstNails(NPC& npc);
void SpitWeb(NPC& npc);
void FireBeam(NPC& npc);
void BuildTurrets(NPC& npc);
void ThrustSpear(NPC& npc);
void ThrowClownBombs(NPC& npc);

// Speeds.cpp
void Walk(NPC& npc, const Gait& gait);
void SetSpeed(Fighter& fighter);

// Ranged.cpp: those that stop, aim and shoot. They walk by a rule of their own.
bool IsRangedAttacker(const NPC& npc);
/// The stretch of a stardust soldier's attack in which it cannot be said to chase.
bool IsHoldingBeam(const NPC& npc);
void AimAndShoot(Fighter& fighter);

// Obstacles.cpp: steps, jumps and doors.
Tick CrossTerrain(Fighter& fighter);

} // namespace sod::Fighters

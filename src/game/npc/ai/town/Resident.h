// What the steps of a town resident's tick share. TownEntities.cpp has their order.
#pragma once

#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/RandomValues.h"

namespace sod::Town {

/// The nearest enemy on one side.
struct Threat {
    /// Signed; 0 while there is none.
    float distance = 0;
    /// The slot of the nearest one that can be fought, or -1.
    int target = -1;
};

/// A resident, its pet or one of the small animals that live like them, during one tick.
struct Resident {
    explicit Resident(NPC& someone) : npc(someone) {}

    NPC& npc;

    const bool isCritter = NPCID::Sets::TownCritter[npc.type];
    const bool isPet = NPCID::Sets::IsTownPet[npc.type];
    const bool isSlime = NPCID::Sets::IsTownSlime[npc.type];
    const bool isAmphibian = IsAnyOf(npc.type, {NPCID::Frog, NPCID::GoldFrog, NPCID::BoundTownSlimeYellow});
    const bool isTurtle = IsAnyOf(npc.type, {NPCID::Turtle, NPCID::TurtleJungle, NPCID::SeaTurtle});
    const bool isRodent = IsAnyOf(npc.type, {NPCID::Rat, NPCID::Mouse, NPCID::GoldMouse});

    // Found out at the start of the tick.
    bool isTalkedTo = false;
    /// It is dark or the weather is bad.
    bool wantsHome = false;
    Point tile{};
    /// The ground to stand on at home.
    Point restingSpot{-1, -1};
    bool isResting = false;

    // Found out by the look round for enemies.
    Threat left;
    Threat right;
    /// -1 or 1; 0 without any danger.
    int dangerSide = 0;
    float dangerDistance = 0;
    bool isInDanger = false;
    /// An enemy is near enough to attack, but no threat yet.
    bool hasOpening = false;

    bool isDrowning = false;

    bool IsSwimmer() const { return isAmphibian || isTurtle; }
    TownActivity activity() const { return ActivityOf(npc); }
    bool Is(TownActivity activity) const { return ActivityOf(npc) == activity; }
    bool IsOneOf(std::initializer_list<TownActivity> activities) const {
        return std::ranges::find(activities, activity()) != activities.end();
    }

    /// Of the current activity.
    float& ticksLeft() const { return npc.ai[1]; }
    /// A slot of a creature or a player, or the slant of a shot.
    float& partner() const { return npc.ai[2]; }
    float& isVanishing() const { return npc.ai[3]; }
    float& attackCooldown() const { return npc.localAI[1]; }
    float& activityBeforeAttack() const { return npc.localAI[2]; }
    /// Ticks until it may turn round again; where it last jumped; how far an attack has got.
    float& counter() const { return npc.localAI[3]; }

    void Begin(TownActivity activity, int ticks, int newCounter = 0) const {
        npc.ai[0] = static_cast<float>(activity);
        ticksLeft() = ToFloat(ticks);
        partner() = 0;
        counter() = ToFloat(newCounter);
        npc.netUpdate = true;
    }
    /// Stands about for a second or two after whatever it did.
    void Pause() const;
    void TurnTo(int direction) const {
        npc.netUpdate |= npc.direction != direction;
        npc.direction = direction;
    }
    void TurnRound() const {
        npc.direction = -npc.direction;
        npc.netUpdate = true;
    }
    void FaceTo(const Entity& other) const { npc.direction = npc.position.X < other.position.X ? 1 : -1; }

    const Threat& PrimaryThreat() const { return dangerSide < 0 ? left : right; }
    const Threat& SecondaryThreat() const { return dangerSide < 0 ? right : left; }
};

/// 0 to `count` - 1.
inline int Random(int count) {
    return Main::rand().Next(count);
}

/// The cell that the feet are in.
inline Point FootTile(const Entity& entity) {
    return (entity.Bottom() - Vector2(0, 2)).ToTileCoordinates();
}

/// Counts down an activity while slowing to a halt, and tells whether it is over.
bool Linger(const Resident& resident);

// Danger.cpp
void LookForDanger(Resident& resident);
/// The enemy that a weapon is turned on: the nearest, if it is on the side that the resident faces.
const NPC* FindAim(const Resident& resident);

// Strolling.cpp and Walking.cpp
struct WalkPrediction {
    bool keepWalking = false;
    bool avoidFalling = true;
};
WalkPrediction PredictWalk(const Resident& resident, Point ahead, bool isDrowning);
/// The cell a step ahead, at the height of the feet.
Point TileAhead(const NPC& npc);
void StandAbout(Resident& resident);
void Hesitate(const Resident& resident);
void Cower(const Resident& resident);
void Walk(Resident& resident);
void CloseDoorBehind(const Resident& resident);
void Swim(const Resident& resident);

// Home.cpp
Point FindRestingSpot(NPC& npc);
bool IsInGoodRestingSpot(const Resident& resident);
/// Sits down on a seat that stands on the cell, if there is one.
void TrySittingAt(const Resident& resident, Point floor);
/// Sits down on the seat that it is walking past.
bool TrySittingHere(const Resident& resident);
void StaySeated(const Resident& resident);
void GoHomeUnseen(Resident& resident);
/// At once, from wherever it is.
void TeleportHome(NPC& npc);

// Company.cpp and Antics.cpp
void TryPastime(const Resident& resident);
void KeepCompany(const Resident& resident);
void TryIdleAnimation(const Resident& resident, int chance);
void DanceOn(const Resident& resident);

// Attacks.cpp and Weapons.cpp
void SetDefense(const Resident& resident);
/// The damage of a resident's weapon, for the game's mode and the world's progress.
int ScaleDamage(const NPC& npc, int damage);
void TryAttacking(const Resident& resident);
void Attack(Resident& resident);
void TryHealing(const Resident& resident);
void Heal(const Resident& resident);
/// Ends an attack, and rests between `cooldown` and `cooldown + variation` ticks.
void EndAttack(const Resident& resident, int cooldown, int variation);

// Swings.cpp
void Swing(Resident& resident);

// Shimmering.cpp
void RiseFromShimmer(const Resident& resident);

} // namespace sod::Town

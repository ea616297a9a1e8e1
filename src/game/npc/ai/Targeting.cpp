// Whom a creature chases, and which way it turns to do so.
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/state/FrameState.h"
#include "game/state/NPCAimedTarget.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

/// The best candidate so far of one choice of target.
struct Tracking {
    // Means nothing until `found` is set. Aggro can push a distance below zero, so no starting
    // value of 0 could serve as a mark.
    float distance = 0;
    bool found = false;
    /// The projectile slot of a pet that draws the creature off the player, or -1.
    int tankTarget = -1;
};

/// Measured along the axes, and from half the creature's size above and left of its corner.
float TrackingDistance(const NPC& npc, const Entity& other) {
    const Vector2 offset = other.Center() - npc.position + Vector2(npc.width / 2, npc.height / 2);
    // The two axes are added, so offsets of 300 and 400 count as 700, not 500.
    return Abs(offset.X) + Abs(offset.Y);
}

/// A creature that has never faced anywhere still turns to a player whom its kind leaves alone.
bool Ignores(const NPC& npc, const Player& player) {
    // A direction of 0 marks a creature that has not faced anywhere yet.
    return player.npcTypeNoAggro[npc.type] && npc.direction != 0;
}

/// How much farther away a player seems.
float Reluctance(const NPC& npc, const Player& player) {
    return Ignores(npc, player) ? NPCUtils::kNoAggroPenalty : 0;
}

// Enters one living player and that player's pet. The creature's target is written at each
// improvement, so after the loop it holds the last winner.
void TryTrackingTarget(NPC& npc, Tracking& best, int slot) {
    const Player& player = Main::player[slot];
    const float distance = TrackingDistance(npc, player) - player.aggro + Reluctance(npc, player);
    if (!best.found || distance < best.distance) {
        // Replacing the whole record also clears `tankTarget`, so a better player found later
        // drops a pet chosen earlier.
        best = {.distance = distance, .found = true};
        npc.target = slot;
    }

    if (player.tankPet < 0 || player.npcTypeNoAggro[npc.type]) {
        return;
    }
    const Projectile& pet = Main::projectile[player.tankPet];
    const float petDistance = TrackingDistance(npc, pet) - NPCUtils::kTankLure;
    // A pet counts as 200 nearer and must then be under 200, so one at 350 along the axes can draw
    // the creature and one at 450 cannot.
    if (petDistance < best.distance && petDistance < NPCUtils::kTankLure &&
        Collision::CanHit(npc.Center(), 1, 1, pet.Center(), 1, 1)) {
        // Only the slot is kept: `distance` remains the player's, and later players are compared
        // with that.
        best.tankTarget = player.tankPet;
    }
}

bool NoticesPlayer(const NPC& npc, const Player& player) {
    const bool hadPlayerTarget = npc.oldTarget >= 0 && npc.oldTarget < Main::maxPlayers;
    // Sneaking hides a player only from a creature that is no boss and already had a player as its
    // target.
    const bool sneaking = player.itemAnimation == 0 && player.aggro < 0;
    return !player.dead && !Ignores(npc, player) && !(hadPlayerTarget && sneaking && !npc.boss);
}

// Finishes a choice of target: sets the box to aim at, turns the creature and decides whether the
// change must be sent.
void SetTargetTrackingValues(NPC& npc, bool faceTarget, int tankTarget) {
    if (tankTarget >= 0) {
        // The target still names a player while the box is the pet's. This branch turns the
        // creature even when `faceTarget` is false.
        npc.targetRect = Main::projectile[tankTarget].Hitbox();
        npc.FaceTarget();
    } else {
        // When no player was chosen and the old target is not a player, slot 0 fills in, so that
        // there is a box to read.
        if (!npc.HasPlayerTarget()) {
            npc.target = 0;
        }
        npc.targetRect = npc.TargetPlayer().Hitbox();
        if (faceTarget && NoticesPlayer(npc, npc.TargetPlayer())) {
            npc.FaceTarget();
        }
    }
    // Comes after FaceTarget, which would overwrite the reversed direction.
    if (npc.confused) {
        npc.direction = -npc.direction;
    }

    const bool changed =
        npc.direction != npc.oldDirection || npc.directionY != npc.oldDirectionY || npc.target != npc.oldTarget;
    // A creature pressed against tiles is not marked here, even when its direction or target has
    // changed.
    if (changed && !npc.collideX && !npc.collideY) {
        npc.netUpdate = true;
    }
}

/// What `TargetClosestUpgraded` settles on.
struct Choice {
    // Starts beyond real distances, so the first candidate wins without a separate flag.
    float distance = 9999999;
    NPCTargetType kind = NPCTargetType::None;
    int target = 0;
    Rectangle box{};
};

// Uses straight-line distance from a given point, unlike TryTrackingTarget, which adds the axes.
void WeighPlayer(const NPC& npc, Vector2 from, int slot, Choice& best) {
    const Player& player = Main::player[slot];
    const float distance = player.Distance(from) - player.aggro + Reluctance(npc, player);
    if (distance < best.distance) {
        best = {distance, NPCTargetType::Player, slot, player.Hitbox()};
    }

    if (player.tankPet < 0 || player.npcTypeNoAggro[npc.type]) {
        return;
    }
    const Projectile& pet = Main::projectile[player.tankPet];
    const float petDistance = pet.Distance(from) - NPCUtils::kTankLure;
    if (petDistance < best.distance && petDistance < NPCUtils::kTankLure &&
        Collision::CanHit(npc.Center(), 0, 0, pet.Center(), 0, 0)) {
        // Here the pet's lured distance replaces the best one, so later players and crystals must
        // beat the pet itself.
        best = {petDistance, NPCTargetType::PlayerTankPet, pet.owner, pet.Hitbox()};
    }
}

} // namespace

bool NPC::SupportsNPCTargets() const {
    return NPCID::Sets::UsesNewTargetting[type];
}

Player& NPC::TargetPlayer() const {
    // Slot maxPlayers is allowed as well. Other values, such as -1, give the empty player, so
    // callers always get a reference.
    return target >= 0 && target <= Main::maxPlayers ? Main::player[target] : Player::EmptyPlayer();
}

bool NPC::HasValidTarget() const {
    if (HasPlayerTarget()) {
        return IsAlive(TargetPlayer());
    }
    // The index is translated only once the target is known to be a creature.
    return SupportsNPCTargets() && HasNPCTarget() && Main::npc[TranslatedTargetIndex()].active;
}

NPCAimedTarget NPC::GetTargetData(bool ignorePlayerTankPets) const {
    // A dead player or inactive creature gives empty target data, not stale values.
    if (!HasValidTarget()) {
        return {};
    }
    return HasNPCTarget() ? NPCAimedTarget(Main::npc[TranslatedTargetIndex()])
                          : NPCAimedTarget(TargetPlayer(), ignorePlayerTankPets);
}

// With nobody alive the loop changes nothing, and an earlier player target stays, dead or not.
void NPC::TargetClosest(bool faceTarget) {
    Tracking best;
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        if (IsAlive(Main::player[slot])) {
            TryTrackingTarget(*this, best, slot);
        }
    }
    SetTargetTrackingValues(*this, faceTarget, best.tankTarget);
}

void NPC::TargetClosest_WOF(bool faceTarget) {
    Tracking best;
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        // Only players marked `gross` are considered, and all player slots are searched.
        if (IsAlive(Main::player[slot]) && Main::player[slot].gross) {
            TryTrackingTarget(*this, best, slot);
        }
    }
    SetTargetTrackingValues(*this, faceTarget, best.tankTarget);
}

void NPC::TargetClosestUpgraded(bool faceTarget, std::optional<Vector2> checkPosition) {
    const Vector2 from = checkPosition.value_or(Center());
    Choice best;
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        if (IsAlive(Main::player[slot])) {
            WeighPlayer(*this, from, slot, best);
        }
    }
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        // The crystal's plain distance is compared with the adjusted distance of the best player
        // or pet, and a tie leaves that one in place.
        if (other.active && other.type == NPCID::SiegeDerudadCrystal && other.Distance(from) < best.distance) {
            best = {other.Distance(from), NPCTargetType::NPC, slot + NPC_TARGETS_START, other.Hitbox()};
        }
    }
    // Without a candidate the old target, box and direction all stay.
    if (best.kind == NPCTargetType::None) {
        return;
    }

    target = best.target;
    targetRect = best.box;
    // Pets and crystals are faced whatever `faceTarget` says; only a player is subject to it.
    if (best.kind != NPCTargetType::Player ||
        (faceTarget && NPCUtils::ShouldFacePlayer(*this, TargetPlayer(), best.distance - TargetPlayer().aggro))) {
        FaceTarget();
    }
}

int NPC::FindClosestPlayer() const {
    float distance = 0;
    return FindClosestPlayer(distance);
}

int NPC::FindClosestPlayer(float& distanceToPlayer) const {
    int closest = -1;
    float closestSquared = std::numeric_limits<float>::max();
    // The second pass, which accepts dead players, matters only when the first found nobody alive.
    for (const bool livingOnly : {true, false}) {
        for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
            const Player& player = Main::player[slot];
            if ((livingOnly ? IsAlive(player) : player.active) && DistanceSQ(player.Center()) < closestSquared) {
                closestSquared = DistanceSQ(player.Center());
                closest = slot;
            }
        }
        if (closest >= 0) {
            break;
        }
    }
    // With no player at all the result is -1 and the distance a huge number, so test the slot
    // before using the distance.
    distanceToPlayer = std::sqrt(closestSquared);
    return closest;
}

// Reads `targetRect`, not `target`, so the box must be set first. Equal centres give 1, so neither
// direction is 0 afterwards.
void NPC::FaceTarget() {
    const Point goal = targetRect.Center();
    direction = Center().X > goal.X ? -1 : 1;
    directionY = Center().Y > goal.Y ? -1 : 1;
}

} // namespace sod

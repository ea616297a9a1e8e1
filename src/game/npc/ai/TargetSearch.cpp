/*
 * Picks a target by scanning the creature and player pools and comparing the best of each.
 * SearchForTarget fills a TargetSearchResults without touching the searcher; the TargetClosest
 * functions, except the common one, pass that result to Apply, which writes the target and its box
 * and may turn the creature. Results hold pool slots and look up the creature or player when
 * asked, so they are meant for use at once. Aggro and a pet's lure change who wins, while the true
 * distance is kept beside the adjusted one for the facing rules.
 */
#include "game/npc/ai/TargetSearch.h"

#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Senses.h"
#include "game/state/Weather.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::NPCUtils {
namespace {

bool Includes(TargetSearchFlag flags, TargetSearchFlag side) {
    return (static_cast<int>(flags) & static_cast<int>(side)) != 0;
}

// The product is positive only when the player lies on the side the wind blows toward, so in still
// air nobody passes. The height difference must also stay under 100.
bool IsDownwind(Vector2 from, const Player& player, float maxDistanceX) {
    const Vector2 offset = player.Center() - from;
    return Abs(offset.X) < maxDistanceX && Abs(offset.Y) < 100 && offset.X * Main::windSpeedCurrent > 0;
}

bool Passes(const NPC& npc, TargetFilter filter) {
    switch (filter) {
    case TargetFilter::OnlyCrystal:
        return SearchFilters::OnlyCrystal(npc);
    case TargetFilter::NonBeeNPCs:
        return SearchFilters::NonBeeNPCs(npc);
    // DownwindPlayers lands here too: it restricts players, in the search loop, and lets every
    // creature through.
    default:
        return true;
    }
}

// Enters one player and then that player's pet against the best so far. Either one is stored under
// the owner's slot, with the type telling them apart. The comparison is strict, so a tie keeps the
// earlier entry.
void WeighPlayer(const NPC* searcher, Vector2 position, int slot, TargetSearchResults& results) {
    const auto take = [&](TargetType type, float distance, float adjusted) {
        results.NearestTankType = type;
        results.NearestTankOwnerIndex = slot;
        results.NearestTankDistance = distance;
        results.AdjustedTankDistance = adjusted;
    };

    const Player& player = Main::player[slot];
    const bool leftAlone = searcher != nullptr && player.npcTypeNoAggro[searcher->type];
    const float distance = player.Distance(position);
    // Aggro shortens the apparent distance: a player 500 away with aggro 300 counts as 200, and
    // negative aggro makes one seem farther.
    const float adjusted = distance - player.aggro + (leftAlone && searcher->direction == 0 ? kNoAggroPenalty : 0);
    if (adjusted < results.AdjustedTankDistance) {
        take(TargetType::Player, distance, adjusted);
    }

    if (player.tankPet < 0 || leftAlone) {
        return;
    }
    const Projectile& pet = Main::projectile[player.tankPet];
    const float petDistance = pet.Distance(position);
    const float lured = petDistance - kTankLure;
    // The second test limits the lure to pets less than 400 away: one at 350 counts as 150, one at
    // 450 as 250 and is refused. The line of sight is checked last, only for a pet that would
    // otherwise win.
    if (lured < results.AdjustedTankDistance && lured < kTankLure &&
        Collision::CanHit(position, 0, 0, pet.Center(), 0, 0)) {
        take(TargetType::TankPet, petDistance, lured);
    }
}

// Stores the winner on the searcher. `faceAs` affects only the decision to turn, not what is
// targeted.
void Apply(NPC& searcher, const TargetSearchResults& results, bool faceTarget, std::optional<TargetType> faceAs = {}) {
    if (!results.FoundTarget()) {
        return;
    }
    searcher.target = results.NearestTargetIndex();
    // Must be set before FaceTarget, which turns toward this box.
    searcher.targetRect = results.NearestTargetHitbox();
    if (faceTarget && ShouldFaceTarget(searcher, results, faceAs)) {
        searcher.FaceTarget();
    }
}

} // namespace

NPC* TargetSearchResults::NearestNPC() const {
    return FoundNPC() ? &Main::npc[NearestNPCIndex] : nullptr;
}

Player* TargetSearchResults::NearestTankOwner() const {
    return FoundTank() ? &Main::player[NearestTankOwnerIndex] : nullptr;
}

int TargetSearchResults::NearestTargetIndex() const {
    if (!FoundTarget()) {
        return -1;
    }
    // Creature slots are shifted by NPC_TARGETS_START to keep them apart from player slots in the
    // same field. A pet is stored as its owner's slot.
    return NearestTargetType == TargetType::NPC ? NearestNPCIndex + NPC::NPC_TARGETS_START : NearestTankOwnerIndex;
}

Rectangle TargetSearchResults::NearestTargetHitbox() const {
    switch (NearestTargetType) {
    case TargetType::NPC:
        return Deref(NearestNPC()).Hitbox();
    case TargetType::Player:
        return Deref(NearestTankOwner()).Hitbox();
    case TargetType::TankPet:
        // The index names the owner, but the box is the pet's, so the searcher aims at the pet.
        return Main::projectile[Deref(NearestTankOwner()).tankPet].Hitbox();
    default:
        return {};
    }
}

bool SearchFilters::OnlyCrystal(const NPC& npc) {
    return npc.type == NPCID::SiegeDerudadCrystal && !npc.dontTakeDamageFromHostiles;
}

bool SearchFilters::NonBeeNPCs(const NPC& npc) {
    return !IsAnyOf(npc.type, {NPCID::Bee, NPCID::BeeSmall, NPCID::QueenBee}) && npc.CanBeChasedBy();
}

SearchFilter<Player> SearchFilters::DownwindFromNPC(const NPC& npc, float maxDistanceX) {
    // The centre is copied when the filter is made, so the filter does not follow the creature
    // afterwards.
    return [from = npc.Center(), maxDistanceX](const Player& player) { return IsDownwind(from, player, maxDistanceX); };
}

SearchFilter<Player> SearchFilters::OnlyPlayersInCertainDistance(Vector2 position, float maxDistance) {
    return [=](const Player& player) { return player.Distance(position) <= maxDistance; };
}

TargetSearchResults SearchForTarget(const NPC* searcher, Vector2 position, TargetSearchFlag flags,
                                    float maxPlayerDistance, TargetFilter npcFilter) {
    TargetSearchResults results;
    // Squared distances are enough for comparing; the root is taken once, after the loop.
    float nearestSquared = std::numeric_limits<float>::max();
    if (Includes(flags, TargetSearchFlag::NPCs)) {
        for (int slot = 0; slot < Main::maxNPCs; ++slot) {
            const NPC& other = Main::npc[slot];
            const bool isSearcher = searcher != nullptr && searcher->whoAmI == slot;
            if (other.active && !isSearcher && Passes(other, npcFilter) &&
                other.DistanceSQ(position) < nearestSquared) {
                nearestSquared = other.DistanceSQ(position);
                results.NearestNPCIndex = slot;
            }
        }
    }
    // With no creature found this is still a huge number, so FoundNPC must be asked before it is
    // used.
    results.NearestNPCDistance = std::sqrt(nearestSquared);

    if (Includes(flags, TargetSearchFlag::Players)) {
        for (int slot = 0; slot < Main::maxPlayers; ++slot) {
            const Player& player = Main::player[slot];
            if (!IsAlive(player)) {
                continue;
            }
            // Reach is measured by true distance, before aggro. For downwind players the limit
            // must be positive: the -1 that means no limit elsewhere would let nobody through.
            const bool inReach = npcFilter == TargetFilter::DownwindPlayers
                                     ? IsDownwind(position, player, maxPlayerDistance)
                                     : maxPlayerDistance < 0 || player.Distance(position) <= maxPlayerDistance;
            if (inReach) {
                WeighPlayer(searcher, position, slot, results);
            }
        }
    }

    // A creature's plain distance meets the player's adjusted one, and a tie goes to the player. A
    // creature at 300 loses to a player at 450 with aggro 200, who counts as 250.
    if (results.FoundNPC() && (!results.FoundTank() || results.NearestNPCDistance < results.AdjustedTankDistance)) {
        results.NearestTargetType = TargetType::NPC;
    } else if (results.FoundTank()) {
        results.NearestTargetType = results.NearestTankType;
    }
    return results;
}

TargetSearchResults SearchForTarget(const NPC& searcher, TargetSearchFlag flags, float maxPlayerDistance,
                                    TargetFilter npcFilter) {
    return SearchForTarget(&searcher, searcher.Center(), flags, maxPlayerDistance, npcFilter);
}

void TargetClosestOldOnesInvasion(NPC& searcher, bool faceTarget) {
    // The limit of 200 holds for players only; a crystal counts at whatever distance.
    Apply(searcher, SearchForTarget(searcher, TargetSearchFlag::All, 200, TargetFilter::OnlyCrystal), faceTarget);
}

void TargetClosestNonBees(NPC& searcher, bool faceTarget) {
    Apply(searcher, SearchForTarget(searcher, TargetSearchFlag::All, -1, TargetFilter::NonBeeNPCs), faceTarget);
}

void TargetClosestDownwindFromNPC(NPC& searcher, float distanceMaxX, bool faceTarget) {
    Apply(searcher, SearchForTarget(searcher, TargetSearchFlag::Players, distanceMaxX, TargetFilter::DownwindPlayers),
          faceTarget);
}

void TargetClosestZedid(NPC& searcher, bool faceTarget) {
    const TargetSearchResults results = SearchForTarget(searcher, TargetSearchFlag::All, -1, TargetFilter::OnlyCrystal);
    // A player was found, so a crystal may win the target while the player rules decide whether to
    // turn. FoundTank comes first because the owner is null without it.
    const bool playerAround = results.FoundTank() && !results.NearestTankOwner()->dead;
    Apply(searcher, results, faceTarget, playerAround ? TargetType::Player : results.NearestTargetType);
}

void TargetClosestCommon(NPC& searcher, bool faceTarget) {
    searcher.TargetClosest(faceTarget);
}

bool ShouldFaceTarget(const NPC& npc, const TargetSearchResults& results,
                      std::optional<TargetType> overrideTargetType) {
    const TargetType type = overrideTargetType.value_or(results.NearestTargetType);
    if (type == TargetType::Player) {
        // An override of Player needs a player in the results, since the owner is dereferenced
        // here. The rule gets the true distance, without aggro.
        return ShouldFacePlayer(npc, Deref(results.NearestTankOwner()), results.NearestTankDistance);
    }
    // Creatures and pets are faced without further conditions.
    return type != TargetType::None;
}

bool ShouldFacePlayer(const NPC& npc, const Player& player, float distance) {
    // With direction 0 the creature has yet to face anywhere, so the exemption does not hold it
    // back.
    if (player.dead || (player.npcTypeNoAggro[npc.type] && npc.direction != 0)) {
        return false;
    }
    // A quarter of both sizes added to 800: sides that sum to 160 give a range of 840.
    const float noticeRange = (player.width + player.height + npc.width + npc.height) * 0.25f + 800;
    const bool hadPlayerTarget = npc.oldTarget >= 0 && npc.oldTarget < Main::maxPlayers;
    // A player goes unnoticed only when all four fail: idle, negative aggro, out of range, and the
    // creature already had a player as its target.
    return player.itemAnimation != 0 || player.aggro >= 0 || distance <= noticeRange || !hadPlayerTarget;
}

} // namespace sod::NPCUtils

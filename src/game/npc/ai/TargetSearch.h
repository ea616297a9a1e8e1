// The search for a target among creatures as well as players, with filters.
#pragma once

#include <functional>

namespace sod {

class NPC;
class Player;

namespace NPCUtils {

/// How much farther off a player seems to a kind that leaves that player alone.
inline constexpr float kNoAggroPenalty = 1000;
/// How much nearer a tank pet seems; it must seem nearer than this, too.
inline constexpr float kTankLure = 200;

enum class TargetSearchFlag { None = 0, NPCs = 1, Players = 2, All = 3 };
enum class TargetType { None, NPC, Player, TankPet };

enum class TargetFilter {
    None,
    OnlyCrystal,
    NonBeeNPCs,
    /// Only players downwind; the limit on distance is then a horizontal one.
    DownwindPlayers,
};

/// The nearest creature, the nearest player or tank pet, and which of the two won.
struct TargetSearchResults {
    TargetType NearestTargetType = TargetType::None;
    int NearestNPCIndex = -1;
    float NearestNPCDistance = 0;
    /// The player's slot, whether the player or the pet was nearer.
    int NearestTankOwnerIndex = -1;
    float NearestTankDistance = std::numeric_limits<float>::max();
    /// The same after aggro and the pet's lure.
    float AdjustedTankDistance = std::numeric_limits<float>::max();
    TargetType NearestTankType = TargetType::Player;

    bool FoundTarget() const { return NearestTargetType != TargetType::None; }
    bool FoundNPC() const { return NearestNPCIndex != -1; }
    bool FoundTank() const { return NearestTankOwnerIndex != -1; }
    NPC* NearestNPC() const;
    Player* NearestTankOwner() const;
    /// The winner as a value for a creature's `target`, or -1.
    int NearestTargetIndex() const;
    Rectangle NearestTargetHitbox() const;
};

template <class T>
using SearchFilter = std::function<bool(const T&)>;

namespace SearchFilters {
bool OnlyCrystal(const NPC& npc);
bool NonBeeNPCs(const NPC& npc);
SearchFilter<Player> DownwindFromNPC(const NPC& npc, float maxDistanceX);
SearchFilter<Player> OnlyPlayersInCertainDistance(Vector2 position, float maxDistance);
} // namespace SearchFilters

/// `searcher` may be null. A negative `maxPlayerDistance` sets no limit.
TargetSearchResults SearchForTarget(const NPC* searcher, Vector2 position,
                                    TargetSearchFlag flags = TargetSearchFlag::All, float maxPlayerDistance = -1,
                                    TargetFilter npcFilter = TargetFilter::None);
/// From the searcher's centre.
TargetSearchResults SearchForTarget(const NPC& searcher, TargetSearchFlag flags = TargetSearchFlag::All,
                                    float maxPlayerDistance = -1, TargetFilter npcFilter = TargetFilter::None);

// Each of these makes the winner of a search the searcher's target, and changes nothing when there is none.
void TargetClosestOldOnesInvasion(NPC& searcher, bool faceTarget = true);
void TargetClosestNonBees(NPC& searcher, bool faceTarget = true);
void TargetClosestDownwindFromNPC(NPC& searcher, float distanceMaxX, bool faceTarget = true);
void TargetClosestZedid(NPC& searcher, bool faceTarget = true);
/// The ordinary choice, in the shape of the others.
void TargetClosestCommon(NPC& searcher, bool faceTarget = true);

bool ShouldFaceTarget(const NPC& npc, const TargetSearchResults& results,
                      std::optional<TargetType> overrideTargetType = {});
/// False for a player whom it leaves alone, and for a stealthy one far off once it has had a target.
bool ShouldFacePlayer(const NPC& npc, const Player& player, float distance);

} // namespace NPCUtils

} // namespace sod

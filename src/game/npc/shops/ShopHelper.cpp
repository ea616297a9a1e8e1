/*
 * Turns the way a resident lives into a price factor and a spoken report that explains it.
 * GetShoppingSettings first sends away speakers without a mood, then runs a single Mood object for
 * the rest. Its Process calls the judgements in a fixed order, and each may append a remark and
 * change a running factor that starts at 1. Crowding and neighbour judgements share one survey of
 * the homes nearby, while danger and biome are read from where the player stands. The factor is
 * clamped and rounded only at the end, so intermediate values may lie far outside the allowed
 * range.
 */
#include "game/npc/shops/ShopHelper.h"

#include "content/ids/IdNames.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "content/localization/Language.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/npc/shops/Personalities.h"
#include "game/npc/town/Speakers.h"
#include "game/npc/town/TownRoomManager.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using enum AffectionLevel;

// Factors multiply: a loved biome and one liked neighbour give 0.88 * 0.94 = 0.8272, which is
// reported as 0.83.
constexpr float likeValue = 0.94f;
constexpr float loveValue = 0.88f;
constexpr float dislikeValue = 1.06f;
constexpr float hateValue = 1.12f;
/// Beyond every limit, whatever else pleases the resident.
constexpr float kRuinedMood = 1000;

// In tiles.
constexpr float kHouseRadius = 25;
// Serves twice: as the outer ring for counting neighbours, and as the distance a resident may
// stray from home before its mood is ruined.
constexpr float kVillageRadius = 120;

constexpr int kSecondFormTexture = 2;
constexpr int kPrincessFriendsNamed = 3;

Vector2 TileOf(const NPC& npc) {
    return npc.Center() / kTileSize;
}

// Without a home the current position stands in, so homeless residents still count as neighbours
// and the stored home tile is not read.
Vector2 HomeOf(const NPC& npc) {
    return npc.homeless ? TileOf(npc) : Vector2(npc.homeTileX, npc.homeTileY);
}

/// Captives are freed by the first word, and answer for themselves from then on.
constexpr std::pair<int, int> kFreedAs[] = {
    {NPCID::BoundGoblin, NPCID::GoblinTinkerer},
    {NPCID::BoundWizard, NPCID::Wizard},
    {NPCID::BoundMechanic, NPCID::Mechanic},
    {NPCID::WebbedStylist, NPCID::Stylist},
    {NPCID::SleepingAngler, NPCID::Angler},
    {NPCID::GolferRescue, NPCID::Golfer},
    {NPCID::BartenderUnconscious, NPCID::SiegeBartender},
};

// The result picks the set of remarks in the language files. A captive is looked up by type and
// borrows the name of its freed self, and the transformed BestiaryGirl gets a set of her own.
std::string SpeakerName(const NPC& npc) {
    const auto* freed = std::ranges::find(kFreedAs, npc.type, &std::pair<int, int>::first);
    const std::string name = NPCID::Search().GetName(freed != std::end(kFreedAs) ? freed->second : npc.netID);
    return npc.type == NPCID::BestiaryGirl && npc.altTexture == kSecondFormTexture ? name + "Transformed" : name;
}

struct Neighbourhood {
    bool Has(int type) const { return house.Contains(type); }

    /// The types that live close by, in ascending order.
    List<int> house;
    // Counts residents, not types: two neighbours of one type add a single entry to the list but
    // two to this number.
    int countInHouse = 0;
    int countInVillage = 0;
};

// Measures from home to home, wherever the residents happen to walk. The rings don't overlap:
// exactly 25 tiles already belongs to the village, and 120 or more counts nowhere.
Neighbourhood GetNearbyResidentNPCs(const NPC& npc) {
    Neighbourhood nearby;
    const Vector2 home = HomeOf(npc);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& other = Main::npc[slot];
        if (slot == npc.whoAmI || !other.active || !other.townNPC || ShopHelper::IsNotReallyTownNPC(other) ||
            WorldGen::TownManager.CanNPCsLiveWithEachOther_ShopHelper(npc, other)) {
            continue;
        }
        const float distance = Vector2::Distance(home, HomeOf(other));
        if (distance < kHouseRadius) {
            // One entry per type keeps PraiseFriends from naming the same type twice.
            if (!nearby.Has(other.type)) {
                nearby.house.Add(other.type);
            }
            nearby.countInHouse++;
        } else if (distance < kVillageRadius) {
            nearby.countInVillage++;
        }
    }
    // PraiseFriends draws by index, so sorting makes its choice independent of the NPC slots.
    std::ranges::sort(nearby.house);
    return nearby;
}

/// Adds one remark after another to the report, each with its effect on the prices.
class Mood {
public:
    Mood(const Player& player, const NPC& npc)
        : _player(player), _npc(npc), _category("TownNPCMood_" + SpeakerName(npc)) {}

    // The order of the calls is the order of the sentences. Meant to run once per object, as the
    // finished report is moved out at the end.
    ShoppingSettings Process() {
        if (_npc.homeless) {
            Ruin("NoHome");
        } else if (Vector2::Distance(HomeOf(_npc), TileOf(_npc)) > kVillageRadius) {
            Ruin("FarFromHome");
        }
        JudgeDanger();

        const Neighbourhood nearby = GetNearbyResidentNPCs(_npc);
        JudgeCrowding(nearby);
        JudgeBiome();
        JudgeNeighbours(nearby);
        // Each step that moves the factor also leaves a remark, so an empty report means that the
        // factor is still 1.
        if (_currentHappiness.empty()) {
            AddHappinessReportText("Content");
        }
        return {LimitAndRoundMultiplier(_currentPriceAdjustment), std::move(_currentHappiness)};
    }

private:
    // Clamping comes first, so a ruined mood of 1000 ends at 1.5. Otherwise two decimals remain:
    // 0.8272 becomes 82.72, then 83, then 0.83.
    static double LimitAndRoundMultiplier(float priceAdjustment) {
        const float limited = Clamp(priceAdjustment, ShopHelper::LowestPossiblePriceMultiplier,
                                    ShopHelper::HighestPossiblePriceMultiplier);
        return ToDouble(ToFloat(Round(limited * 100.0f)) / 100);
    }

    void AddHappinessReportText(std::string_view remark, const TextSubstitutions& substitutions = {}) {
        _currentHappiness += Language::GetTextValueWith(fmt::format("{}.{}", _category, remark), substitutions) + " ";
    }

    // Assigns where the other judgements multiply, so a second ruin adds its remark but no further
    // cost. Later discounts still apply to the 1000, without bringing it near the upper limit.
    void Ruin(std::string_view remark, const TextSubstitutions& substitutions = {}) {
        AddHappinessReportText(remark, substitutions);
        _currentPriceAdjustment = kRuinedMood;
    }

    // The first dangerous biome that matches is enough; others at the same spot add no remark.
    void JudgeDanger() {
        const auto biomes = DangerousBiomes();
        const auto biome =
            std::ranges::find_if(biomes, [this](const AShoppingBiome& place) { return place.IsInBiome(_player); });
        if (biome != biomes.end()) {
            Ruin("HateBiome", NameOf(*biome));
        }
    }

    // Each neighbour beyond three costs 5 percent: six in the house give 1.05 cubed, about 1.158.
    // The wording turns from dislike to hate at seven, with no extra jump in price. Exactly three
    // in the house brings neither penalty nor praise.
    void JudgeCrowding(const Neighbourhood& nearby) {
        constexpr int kRoomForAll = 3;
        constexpr int kFarTooMany = 6;
        const bool princess = _npc.type == NPCID::Princess;
        // The princess takes this way out with fewer than two in the house, even when the village
        // is full enough to keep her from being lonely.
        if (princess && nearby.countInHouse < 2) {
            if (nearby.countInVillage <= 1) {
                Ruin("HateLonely");
            }
            return;
        }

        if (nearby.countInHouse > kRoomForAll) {
            for (int extra = kRoomForAll; extra < nearby.countInHouse; extra++) {
                _currentPriceAdjustment *= princess ? 1 : 1.05f;
            }
            AddHappinessReportText(nearby.countInHouse > kFarTooMany ? "HateCrowded" : "DislikeCrowded");
        }
        if (!princess && nearby.countInHouse < kRoomForAll && nearby.countInVillage <= kRoomForAll) {
            AddHappinessReportText("LoveSpace");
            _currentPriceAdjustment *= 0.95f;
        }
    }

    /// Only the strongest feeling about the place is put into words.
    void JudgeBiome() {
        const BiomePreference* strongest = nullptr;
        for (const BiomePreference& preference : BiomePreferencesOf(_npc.type)) {
            // Strictly greater, so of two equal feelings the one listed first wins.
            if (preference.Biome.IsInBiome(_player) &&
                (strongest == nullptr || preference.Affection > strongest->Affection)) {
                strongest = &preference;
            }
        }
        if (strongest != nullptr) {
            Feel(strongest->Affection, "Biome", NameOf(strongest->Biome));
        }
    }

    void JudgeNeighbours(const Neighbourhood& nearby) {
        if (_npc.type == NPCID::Princess) {
            PraiseFriends(nearby.house);
            return;
        }
        // Applies to every other resident, outside the preference tables. Unlike biomes, all
        // matching neighbours count, and their factors multiply.
        if (nearby.Has(NPCID::Princess)) {
            AddHappinessReportText("LikeNPC_Princess", NameOf(NPCID::Princess));
            _currentPriceAdjustment *= likeValue;
        }
        for (const NPCPreference& preference : NeighbourPreferencesOf(_npc.type)) {
            if (nearby.Has(preference.NpcId)) {
                Feel(preference.Level, "NPC", NameOf(preference.NpcId));
            }
        }
    }

    /// The princess loves everyone, and has time to say so of a few.
    void PraiseFriends(List<int> friends) {
        // The list is a copy, so names can be struck off as they are drawn. Three friends give
        // 0.88 cubed, about 0.68, which the lower limit lifts to 0.75.
        for (int named = 0; named < kPrincessFriendsNamed && !friends.empty(); named++) {
            const int chosen = Main::rand().Next(friends.Count());
            AddHappinessReportText("LoveNPC_" + NPCID::Search().GetName(friends[chosen]), NameOf(friends[chosen]));
            _currentPriceAdjustment *= loveValue;
            friends.RemoveAt(chosen);
        }
    }

    // Whatever is not love, like or dislike is treated as hate. The feeling and the subject join
    // into the text key, as in "LoveBiome" or "DislikeNPC".
    void Feel(AffectionLevel affection, std::string_view about, const TextSubstitutions& name) {
        const auto [feeling, factor] = affection == Love      ? std::pair("Love", loveValue)
                                       : affection == Like    ? std::pair("Like", likeValue)
                                       : affection == Dislike ? std::pair("Dislike", dislikeValue)
                                                              : std::pair("Hate", hateValue);
        AddHappinessReportText(fmt::format("{}{}", feeling, about), name);
        _currentPriceAdjustment *= factor;
    }

    static TextSubstitutions NameOf(const AShoppingBiome& biome) {
        return {{"BiomeName", Language::GetTextValue(fmt::format("TownNPCMoodBiomes.{}", biome.NameKey))}};
    }

    static TextSubstitutions NameOf(int npcType) { return {{"NPCName", NPC::GetFullnameByID(npcType)}}; }

    const Player& _player;
    const NPC& _npc;
    const std::string _category;
    std::string _currentHappiness;
    float _currentPriceAdjustment = 1;
};

} // namespace

// Checked for the speaker and for its neighbours alike: a visitor has no mood, and crowds nobody.
bool ShopHelper::IsNotReallyTownNPC(const NPC& npc) {
    return npc.type == NPCID::OldMan || npc.type == NPCID::TravellingMerchant || npc.type == NPCID::SkeletonMerchant;
}

ShoppingSettings ShopHelper::GetShoppingSettings(const Player& player, const NPC& npc) {
    if (Main::remixWorld || !SpeaksToPlayers(npc) || IsNotReallyTownNPC(npc) || NPCID::Sets::IsTownPet[npc.type]) {
        return ShoppingSettings::NotInShop();
    }
    return Mood(player, npc).Process();
}

} // namespace sod

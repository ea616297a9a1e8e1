/*
 * Rates creatures in stars and numbers them for the bestiary. FillNpcRarities first computes stars
 * from stats, then overwrites the ids in the fixed lists.
 * RebuildBestiarySortingIDsByBestiaryDatabaseContents asks BestiaryHelper for the shown creatures
 * in key order and numbers them. The sort key reads NpcBestiaryRarityStars with a throwing lookup,
 * so the ratings must be filled before a list is sorted, and NpcsByNetId must be filled too, or
 * the list comes out empty.
 */
#include "game/items/samples/BestiaryOrder.h"

#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCBestiaryDrawModifiers.h"
#include "content/ids/NPCSets.h"
#include "game/bestiary/BestiaryDatabase.h"
#include "game/bestiary/CommonTags.h"
#include "game/items/ContentSamples.h"
#include "game/items/samples/NPCSamples.h"
#include "game/state/GameModeData.h"
#include "game/state/WorldModes.h"

namespace sod::ContentSamples {
namespace {

// The creatures whose stats say little about how rare they are.
constexpr int kOneStar[] = {
    NPCID::Guide, NPCID::Merchant, NPCID::Nurse, NPCID::Demolitionist, NPCID::ArmsDealer,
};

// Only membership counts in these star lists, not the order within them. An id listed here shows
// two stars whatever its damage, life or rarity would have earned.
constexpr int kTwoStars[] = {
    NPCID::Angler,        NPCID::Painter,        NPCID::Stylist,        NPCID::SiegeBartender, NPCID::Golfer,
    NPCID::WitchDoctor,   NPCID::Mechanic,       NPCID::Clothier,       NPCID::OldMan,         NPCID::MagmaSnail,
    NPCID::Duck,          NPCID::DuckWhite,      NPCID::Turtle,         NPCID::BirdRed,        NPCID::Firefly,
    NPCID::HellButterfly, NPCID::PartyBunny,     NPCID::WaterStrider,   NPCID::Grebe,          NPCID::Pupfish,
    NPCID::Seahorse,      NPCID::Sluggy,         NPCID::PenguinBlack,   NPCID::ScorpionBlack,  NPCID::Raven,
    NPCID::Tumbleweed,    NPCID::GoblinSorcerer, NPCID::ZombieRaincoat, NPCID::ZombieEskimo,   NPCID::WindyBalloon,
    NPCID::Dandelion,     NPCID::UmbrellaSlime,  NPCID::FlyingFish,     NPCID::MotherSlime,    NPCID::GreekSkeleton,
    NPCID::GraniteFlyer,  NPCID::SpikedIceSlime, NPCID::SandSlime,      NPCID::Salamander2,    NPCID::Crawdad,
    NPCID::GiantShelly,   NPCID::VazarUdivora,   NPCID::KingSlime,
};

constexpr int kThreeStars[] = {
    NPCID::Dryad,
    NPCID::GoblinTinkerer,
    NPCID::Wizard,
    NPCID::Steampunker,
    NPCID::PirateCaptain,
    NPCID::Cyborg,
    NPCID::TravellingMerchant,
    NPCID::TownDog,
    NPCID::TownCat,
    NPCID::TownBunny,
    NPCID::TownSlimeBlue,
    NPCID::TownSlimeGreen,
    NPCID::TownSlimeOld,
    NPCID::TownSlimePurple,
    NPCID::TownSlimeRainbow,
    NPCID::TownSlimeRed,
    NPCID::TownSlimeYellow,
    NPCID::TownSlimeCopper,
    NPCID::GlowingSnail,
    NPCID::TruffleWorm,
    NPCID::EmpressButterfly,
    NPCID::ScarletMacaw,
    NPCID::BlueMacaw,
    NPCID::Toucan,
    NPCID::YellowCockatiel,
    NPCID::GrayCockatiel,
    NPCID::RedDragonfly,
    NPCID::LightningBug,
    NPCID::Lavafly,
    NPCID::LadyBug,
    NPCID::Owl,
    NPCID::Dolphin,
    NPCID::Buggy,
    NPCID::Stinkbug,
    NPCID::CorruptBunny,
    NPCID::CorruptGoldfish,
    NPCID::CorruptPenguin,
    NPCID::CrimsonBunny,
    NPCID::CrimsonGoldfish,
    NPCID::CrimsonPenguin,
    NPCID::Ghost,
    NPCID::PigronCorruption,
    NPCID::PigronCrimson,
    NPCID::PigronHallow,
    NPCID::VoodooDemon,
    NPCID::YellowSlime,
    NPCID::AngryNimbus,
    NPCID::SnowFlinx,
    NPCID::IcyMerman,
    NPCID::SlimeMasked,
    NPCID::DemonEyeOwl,
    NPCID::DemonEyeSpaceship,
    NPCID::ZombieDoctor,
    NPCID::ZombieSkyvaunt,
    NPCID::ZombiePixie,
    NPCID::ZombieXmas,
    NPCID::ZombieSweater,
    NPCID::SkeletonTopHat,
    NPCID::SkeletonAstonaut,
    NPCID::SkeletonAlien,
    NPCID::SlimeRibbonGreen,
    NPCID::SlimeRibbonRed,
    NPCID::SlimeRibbonWhite,
    NPCID::SlimeRibbonYellow,
    NPCID::SkeletronHead,
    NPCID::EaterofWorldsHead,
    NPCID::Ruruzediv,
};

constexpr int kFourStars[] = {
    NPCID::PartyGirl, NPCID::SkeletonMerchant, NPCID::ExplosiveBunny, NPCID::BunnySlimed,
    NPCID::BunnyXmas, NPCID::GoblinSummoner,   NPCID::PirateShip,     NPCID::SandElemental,
    NPCID::Moth,      NPCID::TheDestroyer,     NPCID::Dezazudi,
};

constexpr int kFiveStars[] = {
    NPCID::Truffle,  NPCID::TaxCollector,          NPCID::SantaClaus, NPCID::BestiaryGirl, NPCID::Princess,
    NPCID::TorchGod, NPCID::EnchantedNightcrawler, NPCID::Shimmerfly, NPCID::ShimmerSlime,
};

// The position in this array is the rating: FillNpcRarities counts up from 1 as it walks the
// lists, so swapping two of them swaps their stars. An id standing in two lists would keep the
// higher rating, because the later write wins.
constexpr std::span<const int> kFixedStars[] = {kOneStar, kTwoStars, kThreeStars, kFourStars, kFiveStars};

// Stands for "in no list" and sorts behind any real position.
constexpr int kLast = std::numeric_limits<int>::max();

using InfoElements = List<std::shared_ptr<IBestiaryInfoElement>>;

// Life weighs a quarter as much as damage and defense: 40 damage, 10 defense and 400 life give 40
// + 10 + 100 = 150.
int PowerOf(const NPC& npc) {
    return npc.damage + npc.defense + npc.lifeMax / 4;
}

/// One star for the first step that is reached, and half a star for each further one.
float StarsForSteps(int steps) {
    // Three steps give 0.5 + 1.5 = 2 stars. Zero or negative steps must be caught apart, since the
    // formula would still give half a star for zero.
    return steps > 0 ? 0.5f + 0.5f * ToFloat(steps) : 0;
}

// The caller picks the value for an absent id, and with it the side on which unlisted creatures
// sort: kLast puts them behind the listed ones, -1 in front.
int PositionIn(std::span<const int> order, int netID, int whenAbsent) {
    const auto found = std::ranges::find(order, netID);
    return found != order.end() ? static_cast<int>(found - order.begin()) : whenAbsent;
}

/// The last of the filters that the creature's entry passes.
int BiomeGroupIndex(const NPC& npc, BestiaryDatabase& database, const InfoElements& commonElements) {
    const BestiaryEntry& entry = database.FindEntryByNPCID(npc.netID);
    // Walks backwards so that the first hit is the highest index. An entry passing filters 2 and 7
    // is grouped under 7; one that passes none gets kLast and sorts behind the grouped ones.
    for (int i = commonElements.Count() - 1; i >= 0; --i) {
        if (entry.Info.Contains(commonElements[i])) {
            return i;
        }
    }
    return kLast;
}

/// Residents come first, then critters, then enemies by biome, and bosses last.
auto SortingKey(const NPC& npc, BestiaryDatabase& database, const InfoElements& commonElements) {
    namespace sets = NPCID::Sets;
    // Tuples compare field by field, so a later field matters only when the earlier ones tie.
    // False sorts before true, hence the negated tests that bring residents and critters forward,
    // while the boss test is left plain to push bosses back. Unlisted creatures get -1 in the boss
    // list for the same reason. The stars are looked up by type rather than net id, and at()
    // throws if that type has not been rated.
    return std::tuple(PositionIn(sets::TownNPCBestiaryPriority, npc.netID, kLast), !npc.isLikeATownNPC(),
                      PositionIn(sets::NormalGoldCritterBestiaryPriority, npc.netID, kLast), !npc.CountsAsACritter(),
                      PositionIn(sets::BossBestiaryPriority, npc.netID, -1),
                      npc.boss || sets::ShouldBeCountedAsBoss[npc.type], BiomeGroupIndex(npc, database, commonElements),
                      npc.aiStyle, PowerOf(npc), NpcBestiaryRarityStars.at(npc.type));
}

} // namespace

int GetNPCBestiaryRarityStarsCount(const NPC& npc) {
    constexpr Array kPowerSteps{50, 150, 500, 1000, 5000, 10000};
    // The comparison is strict: a power of exactly 150 passes only the step of 50 and counts as
    // one step.
    const auto powerSteps = std::ranges::count_if(kPowerSteps, [&](int step) { return PowerOf(npc) > step; });
    // With rarity 0, no boss flag and one power step this is 1 + 0 + 0 + 0 + 1 = 2 stars. Rarity
    // counts twice, once directly and once through its steps, so rarity 1 alone gives 1 + 1 + 1 =
    // 3.
    const float stars = 1 + ToFloat(npc.rarity) + StarsForSteps(Min(npc.rarity, 6)) + (npc.boss ? 0.5f : 0) +
                        StarsForSteps(static_cast<int>(powerSteps));
    // The cap is needed because the sum has no upper limit of its own: rarity 4 gives 1 + 4 + 2.5
    // = 7.5 before any power is added.
    return ToInt(Min(stars, 5.0f));
}

void FillNpcRarities() {
    const NPCSpawnParams normalMode{.gameModeData = &Main::RegisteredGameModes().at(GameModeID::Normal)};
    // Starts at kLowestNetId rather than zero, so that the ids of variants below zero are rated as
    // well.
    for (int netID = kLowestNetId; netID < NPCID::Count; ++netID) {
        NPC npc;
        npc.SetDefaults(netID, normalMode);
        NpcBestiaryRarityStars[netID] = GetNPCBestiaryRarityStarsCount(npc);
    }
    // This pass has to follow the computed one, which writes an entry for each id in its range and
    // would otherwise replace the fixed ratings.
    int stars = 0;
    for (const std::span<const int> creatures : kFixedStars) {
        ++stars;
        for (const int netID : creatures) {
            NpcBestiaryRarityStars[netID] = stars;
        }
    }
}

void RebuildBestiarySortingIDsByBestiaryDatabaseContents(BestiaryDatabase& database) {
    // Without clearing, a creature that has become hidden since the last rebuild would keep its
    // old number.
    NpcBestiarySortingId.clear();
    int position = 0;
    for (const int netID : BestiaryHelper::GetSortedBestiaryEntriesList(database)) {
        NpcBestiarySortingId[netID] = ++position;
    }
}

// A creature without draw modifiers is shown. The lookup uses find, so asking does not add an
// entry to the set.
bool BestiaryHelper::ShouldHideBestiaryEntry(const NPC& npc) {
    const auto modifiers = NPCID::Sets::NPCBestiaryDrawOffset.find(npc.netID);
    return modifiers != NPCID::Sets::NPCBestiaryDrawOffset.end() && modifiers->second.Hide;
}

List<int> BestiaryHelper::GetSortedBestiaryEntriesList(BestiaryDatabase& database) {
    // Fetched once and shared by the keys, because a biome index is comparable only between keys
    // built from the same filter list.
    const InfoElements commonElements = BestiaryDatabaseNPCsPopulator::CommonTags::GetCommonInfoElementsForFilters();
    // Equal keys stay in the order of insertion, which is that of the ids.
    std::multimap<decltype(SortingKey(NPC(), database, commonElements)), int> sorted;
    // Hidden creatures are dropped before their key is built, so neither the database nor the star
    // map is consulted for them.
    for (const auto& [netID, npc] : NpcsByNetId) {
        if (!ShouldHideBestiaryEntry(npc)) {
            sorted.emplace(SortingKey(npc, database, commonElements), netID);
        }
    }
    List<int> netIDs;
    for (const auto& [key, netID] : sorted) {
        netIDs.Add(netID);
    }
    return netIDs;
}

} // namespace sod::ContentSamples

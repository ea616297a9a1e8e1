/*
 * Keeps the statistics that platform awards rest on and tells each user's notifier when something
 * counts. Calls arrive with a player and a raw tile, item or NPC id; the user is found from the
 * player, the id is looked up in the constant tables, and the result goes into PersistentUserData
 * before the notifier hears of it. Awards for a full collection or a large count are decided here
 * by comparing the stored statistics with a table's size or a fixed limit. Players without a local
 * user are ignored.
 */
#include "game/achievements/PlatformAwardNotifier.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/PersistentUserData.h"
#include "framework/platform/users/UserManagement.h"
#include "game/items/recipes/Recipe.h"

namespace sod {
namespace {

// Links an NPC's net id to the statistic it counts for. Net ids are the search key and should be
// unique within a table, since Find stops at the first match, but several may share one statistic.
struct KillStatistic {
    int npcNetID;
    int statistic;
};

// Searched by NoteKill for each kill. A slime that is not listed here adds nothing to the
// statistics and is not told to the notifier.
constexpr KillStatistic kSlimes[] = {
    {NPCID::BlueSlime, eSlimeKillStatistics::BlueSlime},
    {NPCID::Slimeling, eSlimeKillStatistics::Slimeling},
    {NPCID::GreenSlime, eSlimeKillStatistics::GreenSlime},
    {NPCID::Pinky, eSlimeKillStatistics::Pinky},
    {NPCID::BabySlime, eSlimeKillStatistics::BabySlime},
    {NPCID::BlackSlime, eSlimeKillStatistics::BlackSlime},
    {NPCID::PurpleSlime, eSlimeKillStatistics::PurpleSlime},
    {NPCID::RedSlime, eSlimeKillStatistics::RedSlime},
    {NPCID::YellowSlime, eSlimeKillStatistics::YellowSlime},
    {NPCID::JungleSlime, eSlimeKillStatistics::JungleSlime},
    {NPCID::MotherSlime, eSlimeKillStatistics::MotherSlime},
    {NPCID::LavaSlime, eSlimeKillStatistics::LavaSlime},
    {NPCID::DungeonSlime, eSlimeKillStatistics::DungeonSlime},
    {NPCID::CorruptSlime, eSlimeKillStatistics::CorruptSlime},
    {NPCID::Slimer, eSlimeKillStatistics::Slimer},
    {NPCID::IlluminantSlime, eSlimeKillStatistics::IlluminantSlime},
    {NPCID::ToxicSludge, eSlimeKillStatistics::ToxicSludge},
    {NPCID::IceSlime, eSlimeKillStatistics::IceSlime},
    {NPCID::Crimslime, eSlimeKillStatistics::Crimslime},
    {NPCID::SpikedIceSlime, eSlimeKillStatistics::SpikedIceSlime},
    {NPCID::SpikedJungleSlime, eSlimeKillStatistics::SpikedJungleSlime},
    {NPCID::UmbrellaSlime, eSlimeKillStatistics::UmbrellaSlime},
    {NPCID::RainbowSlime, eSlimeKillStatistics::RainbowSlime},
    {NPCID::BunnySlimed, eSlimeKillStatistics::BunnySlime},
};

// Bosses made of several NPCs have a row for each part: the three Eater of Worlds segments share
// one statistic, as do the two NPCs of the Twins and the three parts of the Moon Lord. The 25 rows
// therefore lead to 20 different statistics.
constexpr KillStatistic kBosses[] = {
    {NPCID::VazarUdivora, eBossKillStatistics::VazArUdivora},
    {NPCID::EaterofWorldsHead, eBossKillStatistics::EaterOfWorlds},
    {NPCID::EaterofWorldsBody, eBossKillStatistics::EaterOfWorlds},
    {NPCID::EaterofWorldsTail, eBossKillStatistics::EaterOfWorlds},
    {NPCID::SkeletronHead, eBossKillStatistics::Skeletron},
    {NPCID::KingSlime, eBossKillStatistics::KingSlime},
    {NPCID::WallofFlesh, eBossKillStatistics::WallOfFlesh},
    {NPCID::Zazirurad, eBossKillStatistics::TheTwins},
    {NPCID::Doderevudi, eBossKillStatistics::TheTwins},
    {NPCID::ZirarozodUdore, eBossKillStatistics::ZirarozodUdore},
    {NPCID::TheDestroyer, eBossKillStatistics::TheDestroyer},
    {NPCID::QueenBee, eBossKillStatistics::QueenBee},
    {NPCID::Golem, eBossKillStatistics::Golem},
    {NPCID::Dezazudi, eBossKillStatistics::Dezazudi},
    {NPCID::ZezavorEzavovi, eBossKillStatistics::ZezavOrEzavovi},
    {NPCID::MourningWood, eBossKillStatistics::MourningWood},
    {NPCID::Durezozu, eBossKillStatistics::Durezozu},
    {NPCID::DukeFishron, eBossKillStatistics::DukeFishron},
    {NPCID::MoonLordHead, eBossKillStatistics::MoonLord},
    {NPCID::MoonLordHand, eBossKillStatistics::MoonLord},
    {NPCID::MoonLordCore, eBossKillStatistics::MoonLord},
    {NPCID::CultistBoss, eBossKillStatistics::LunaticCultist},
    {NPCID::HallowBoss, eBossKillStatistics::EmpressOfLight},
    {NPCID::QueenSlimeBoss, eBossKillStatistics::QueenSlime},
    {NPCID::Ruruzediv, eBossKillStatistics::Ruruzediv},
};

// Items whose crafting counts towards CreatedLotsOfBars. Only membership matters, so the order is
// free.
constexpr int kBars[] = {
    ItemID::GoldBar,      ItemID::CopperBar,     ItemID::SilverBar,   ItemID::IronBar,     ItemID::DemoniteBar,
    ItemID::MeteoriteBar, ItemID::HellstoneBar,  ItemID::CobaltBar,   ItemID::MythrilBar,  ItemID::AdamantiteBar,
    ItemID::TinBar,       ItemID::LeadBar,       ItemID::TungstenBar, ItemID::PlatinumBar, ItemID::ChlorophyteBar,
    ItemID::PalladiumBar, ItemID::OrichalcumBar, ItemID::TitaniumBar, ItemID::HallowedBar, ItemID::CrimtaneBar,
    ItemID::ShroomiteBar, ItemID::SpectreBar,    ItemID::LunarBar,
};

// The whole collection needed for CollectedAllArmor. Its size, 130, is also the goal, so an id
// listed twice would put the award out of reach, because the collected set holds each id once.
// Adding a piece raises the goal for everyone. Removing one lowers it, while sets saved earlier
// may still hold the removed id and count it.
constexpr int kArmor[] = {
    ItemID::SpookyLeggings,
    ItemID::SpookyBreastplate,
    ItemID::SpookyHelmet,
    ItemID::ShroomiteLeggings,
    ItemID::ShroomiteBreastplate,
    ItemID::ShroomiteHelmet,
    ItemID::ShroomiteMask,
    ItemID::ShroomiteHeadgear,
    ItemID::SpectrePants,
    ItemID::SpectreRobe,
    ItemID::SpectreHood,
    ItemID::TurtleLeggings,
    ItemID::TurtleScaleMail,
    ItemID::TurtleHelmet,
    ItemID::ChlorophyteGreaves,
    ItemID::ChlorophytePlateMail,
    ItemID::ChlorophyteHeadgear,
    ItemID::ChlorophyteHelmet,
    ItemID::ChlorophyteMask,
    ItemID::TitaniumLeggings,
    ItemID::TitaniumBreastplate,
    ItemID::TitaniumHeadgear,
    ItemID::TitaniumHelmet,
    ItemID::TitaniumMask,
    ItemID::OrichalcumLeggings,
    ItemID::OrichalcumBreastplate,
    ItemID::OrichalcumHeadgear,
    ItemID::OrichalcumHelmet,
    ItemID::OrichalcumMask,
    ItemID::PalladiumLeggings,
    ItemID::PalladiumBreastplate,
    ItemID::PalladiumHeadgear,
    ItemID::PalladiumHelmet,
    ItemID::PalladiumMask,
    ItemID::AdamantiteLeggings,
    ItemID::AdamantiteBreastplate,
    ItemID::AdamantiteHeadgear,
    ItemID::AdamantiteHelmet,
    ItemID::AdamantiteMask,
    ItemID::MythrilGreaves,
    ItemID::MythrilChainmail,
    ItemID::MythrilHat,
    ItemID::MythrilHelmet,
    ItemID::MythrilHood,
    ItemID::CobaltLeggings,
    ItemID::CobaltBreastplate,
    ItemID::CobaltHelmet,
    ItemID::CobaltHat,
    ItemID::CobaltMask,
    ItemID::MoltenGreaves,
    ItemID::MoltenBreastplate,
    ItemID::MoltenHelmet,
    ItemID::JunglePants,
    ItemID::JungleShirt,
    ItemID::JungleHat,
    ItemID::DiamondRobe,
    ItemID::WizardHat,
    ItemID::NecroGreaves,
    ItemID::NecroBreastplate,
    ItemID::NecroHelmet,
    ItemID::RubyRobe,
    ItemID::EmeraldRobe,
    ItemID::SapphireRobe,
    ItemID::CrimsonGreaves,
    ItemID::CrimsonScalemail,
    ItemID::CrimsonHelmet,
    ItemID::MiningPants,
    ItemID::MiningShirt,
    ItemID::MeteorLeggings,
    ItemID::MeteorSuit,
    ItemID::MeteorHelmet,
    ItemID::ShadowHelmet,
    ItemID::ShadowScalemail,
    ItemID::ShadowGreaves,
    ItemID::MiningHelmet,
    ItemID::PumpkinLeggings,
    ItemID::PumpkinBreastplate,
    ItemID::PumpkinHelmet,
    ItemID::TopazRobe,
    ItemID::AmethystRobe,
    ItemID::ShadewoodGreaves,
    ItemID::ShadewoodBreastplate,
    ItemID::ShadewoodHelmet,
    ItemID::CactusLeggings,
    ItemID::CactusBreastplate,
    ItemID::CactusHelmet,
    ItemID::PearlwoodGreaves,
    ItemID::PearlwoodBreastplate,
    ItemID::PearlwoodHelmet,
    ItemID::RichMahoganyGreaves,
    ItemID::RichMahoganyBreastplate,
    ItemID::RichMahoganyHelmet,
    ItemID::EbonwoodGreaves,
    ItemID::EbonwoodBreastplate,
    ItemID::EbonwoodHelmet,
    ItemID::WoodGreaves,
    ItemID::WoodBreastplate,
    ItemID::WoodHelmet,
    ItemID::PlatinumGreaves,
    ItemID::PlatinumChainmail,
    ItemID::PlatinumHelmet,
    ItemID::TungstenGreaves,
    ItemID::TungstenChainmail,
    ItemID::TungstenHelmet,
    ItemID::LeadGreaves,
    ItemID::LeadChainmail,
    ItemID::LeadHelmet,
    ItemID::TinGreaves,
    ItemID::TinChainmail,
    ItemID::TinHelmet,
    ItemID::GoldGreaves,
    ItemID::GoldChainmail,
    ItemID::GoldHelmet,
    ItemID::SilverGreaves,
    ItemID::SilverChainmail,
    ItemID::SilverHelmet,
    ItemID::CopperGreaves,
    ItemID::CopperChainmail,
    ItemID::CopperHelmet,
    ItemID::IronGreaves,
    ItemID::IronChainmail,
    ItemID::IronHelmet,
    ItemID::FrostLeggings,
    ItemID::FrostBreastplate,
    ItemID::FrostHelmet,
    ItemID::HallowedGreaves,
    ItemID::HallowedPlateMail,
    ItemID::HallowedHeadgear,
    ItemID::HallowedMask,
    ItemID::HallowedHelmet,
};

// The stations needed for UsedAllCraftingStations, 30 in all, with the size again serving as the
// goal. The ids are compared after CountedAs, so Hellforge and MythrilAnvil must stay out: they
// are replaced before the search, could never be collected, and would make the goal unreachable.
constexpr int kCraftingStations[] = {
    TileID::AdamantiteForge,
    TileID::Anvils,
    TileID::Bookcases,
    TileID::TinkerersWorkbench,
    TileID::Sawmill,
    TileID::CookingPots,
    TileID::Kegs,
    TileID::Loom,
    TileID::DemonAltar,
    TileID::Bottles,
    TileID::Chairs,
    TileID::WorkBenches,
    TileID::Autohammer,
    TileID::Blendomatic,
    TileID::Campfire,
    TileID::DyeVat,
    TileID::Extractinator,
    TileID::ImbuingStation,
    TileID::MeatGrinder,
    TileID::Solidifier,
    TileID::HeavyWorkBench,
    TileID::BoneWelder,
    TileID::FleshCloningVat,
    TileID::GlassKiln,
    TileID::LihzahrdFurnace,
    TileID::LivingLoom,
    TileID::SkyMill,
    TileID::IceMachine,
    TileID::SteampunkBoiler,
    TileID::HoneyDispenser,
};

/// For a platform that has no awards.
class SilentNotifier final : public IPlatformAwardNotifier {
    // Every method is empty, yet the statistics still grow, because the functions below update
    // PersistentUserData themselves and do not leave it to the notifier.
    void Initialize(LocalUser&) override {}
    void NoteSlimeDefeated(int) override {}
    void NoteTraveled(eDistanceStatistics) override {}
    void NoteMined(eMiningStatistics, int) override {}
    void NoteBossKill(int) override {}
    void NoteTrigger(eTrigger) override {}
};

// Returns a pointer into the table that was passed in, or null when the id is not listed. The
// callers pass constant tables that last as long as the program, so the pointer stays valid.
const KillStatistic* Find(std::span<const KillStatistic> kinds, int npcNetID) {
    const auto found = std::ranges::find(kinds, npcNetID, &KillStatistic::npcNetID);
    return found != kinds.end() ? &*found : nullptr;
}

// Sorts a tile into the one kind it is counted under. The lists do not overlap, so the order of
// the tests does not change the result; a tile added to two lists would count under the earlier
// one.
eMiningStatistics KindOf(int tileType) {
    if (IsAnyOf(tileType,
                {TileID::Iron,       TileID::Copper,      TileID::Gold,      TileID::Silver,     TileID::Demonite,
                 TileID::Meteorite,  TileID::Obsidian,    TileID::Hellstone, TileID::Cobalt,     TileID::Mythril,
                 TileID::Adamantite, TileID::Tin,         TileID::Lead,      TileID::Tungsten,   TileID::Platinum,
                 TileID::Crimtane,   TileID::Chlorophyte, TileID::Palladium, TileID::Orichalcum, TileID::Titanium,
                 TileID::LunarOre})) {
        return eMiningStatistics::Ore;
    }
    // Gem trees belong here and not with the wood below, so felling a TreeRuby counts as a gem.
    if (IsAnyOf(tileType,
                {TileID::Sapphire, TileID::Ruby, TileID::Emerald, TileID::Topaz, TileID::Amethyst, TileID::Diamond,
                 TileID::AmberStoneBlock, TileID::TreeTopaz, TileID::TreeAmethyst, TileID::TreeSapphire,
                 TileID::TreeEmerald, TileID::TreeRuby, TileID::TreeDiamond, TileID::TreeAmber})) {
        return eMiningStatistics::Gems;
    }
    if (IsAnyOf(tileType, {TileID::Dirt,
                           TileID::Stone,
                           TileID::Ebonstone,
                           TileID::ClayBlock,
                           TileID::Sand,
                           TileID::Ash,
                           TileID::Mud,
                           TileID::Ebonsand,
                           TileID::Pearlsand,
                           TileID::Pearlstone,
                           TileID::Silt,
                           TileID::SnowBlock,
                           TileID::IceBlock,
                           TileID::CorruptIce,
                           TileID::HallowedIce,
                           TileID::FleshIce,
                           TileID::Crimstone,
                           TileID::Slush,
                           TileID::Crimsand,
                           TileID::Marble,
                           TileID::Granite,
                           TileID::Sandstone,
                           TileID::HardenedSand,
                           TileID::CorruptHardenedSand,
                           TileID::CrimsonHardenedSand,
                           TileID::CorruptSandstone,
                           TileID::CrimsonSandstone,
                           TileID::HallowHardenedSand,
                           TileID::HallowSandstone})) {
        return eMiningStatistics::Soils;
    }
    if (IsAnyOf(tileType,
                {TileID::Trees, TileID::PalmTree, TileID::VanityTreeSakura, TileID::VanityTreeYellowWillow})) {
        return eMiningStatistics::Wood;
    }
    // Reached by tiles in none of the lists, which leaves the mining totals untouched.
    return eMiningStatistics::Unknown;
}

// Raises the counter of one kind and the overall total together, so each counted tile shows up in
// exactly two numbers. One ore, for example, adds 1 to TotalOresMined and 1 to
// TotalResourcesMined.
void Count(PersistentUserData& statistics, eMiningStatistics kind) {
    switch (kind) {
    case eMiningStatistics::Ore:
        statistics.TotalOresMined++;
        break;
    case eMiningStatistics::Gems:
        statistics.TotalGemsMined++;
        break;
    case eMiningStatistics::Soils:
        statistics.TotalSoilMined++;
        break;
    case eMiningStatistics::Wood:
        statistics.TotalWoodMined++;
        break;
    case eMiningStatistics::Unknown:
        // Returns instead of breaking, to skip the overall total after the switch. A new kind of
        // resource needs a case that breaks.
        return;
    }
    statistics.TotalResourcesMined++;
}

/// The better forge and anvil count as the plain ones.
int CountedAs(int station) {
    // Both members of a pair end up as the same id, so using the second adds nothing new to the
    // set of used stations.
    return station == TileID::Hellforge      ? TileID::AdamantiteForge
           : station == TileID::MythrilAnvil ? TileID::Anvils
                                             : station;
}

} // namespace

// Makes a new notifier on each call and hands ownership to the caller.
std::unique_ptr<IPlatformAwardNotifier> PlatformAwardNotifierFactory::CreateForActivePlatform() {
    return std::make_unique<SilentNotifier>();
}

namespace PlatformAwardNotifierUtility {

void NoteTriggerForAllLocalUsers(eTrigger trigger) {
    // Reaches everyone on this device, whoever caused it; used for events of the world rather than
    // deeds of one player.
    for (const auto& user : UserManagement::LocalUsers) {
        user->PlatformAwards->NoteTrigger(trigger);
    }
}

void NoteTriggerForPlayer(const Player& player, eTrigger trigger) {
    // The lookup gives null for a player that no local user controls, such as one on another
    // machine, and the trigger is then dropped.
    if (const LocalUser* user = UserManagement::FindLocalUserByPlayer(player)) {
        user->PlatformAwards->NoteTrigger(trigger);
    }
}

void NoteTraveledForPlayer(const Player& player, eDistanceStatistics statistic) {
    if (const LocalUser* user = UserManagement::FindLocalUserByPlayer(player)) {
        // Only the notifier is told; no distance is added to the stored statistics here.
        user->PlatformAwards->NoteTraveled(statistic);
    }
}

// Credits all local users, whichever of them fought. The id must already be a statistic, as
// GetBossStatIDFromNetID returns it, because no table is consulted here.
void NoteBossKillForAllLocalUsers(int statId) {
    for (const auto& user : UserManagement::LocalUsers) {
        user->PersistentUserData->OnKillBoss(statId);
        user->PlatformAwards->NoteBossKill(statId);
    }
}

// Any part of a boss gives the same answer: the head, body and tail of the Eater of Worlds all
// return EaterOfWorlds.
int GetBossStatIDFromNetID(int netID) {
    const KillStatistic* boss = Find(kBosses, netID);
    return boss != nullptr ? boss->statistic : 0;
}

// Handles the Guide and the slimes only. Boss statistics take the separate path through
// NoteBossKillForAllLocalUsers, so a boss that is not in the slime table passes through here
// without effect.
void NoteKill(const Player& player, int npcNetID) {
    if (npcNetID == NPCID::Guide) {
        NoteTriggerForPlayer(player, eTrigger::KilledGuideWithWeapon);
    }
    const KillStatistic* slime = Find(kSlimes, npcNetID);
    const LocalUser* user = UserManagement::FindLocalUserByPlayer(player);
    // Both are needed: the NPC has to be a listed slime, and the player has to belong to a local
    // user.
    if (slime != nullptr && user != nullptr) {
        user->PersistentUserData->SlimeTypesKilled.Add(slime->statistic);
        user->PlatformAwards->NoteSlimeDefeated(slime->statistic);
    }
}

// Three items have a trigger of their own and return at once. They are not in kArmor, so skipping
// the armor part loses nothing. Any other item goes on to the armor collection.
void NoteItemPickedUpForPlayer(const Player& player, int itemID) {
    switch (itemID) {
    case ItemID::GoldenDelight:
        return NoteTriggerForPlayer(player, eTrigger::GoldenDelightObtained);
    case ItemID::HavensparkBoots:
        return NoteTriggerForPlayer(player, eTrigger::HavensparkBootsObtained);
    case ItemID::Zenith:
        return NoteTriggerForPlayer(player, eTrigger::ZenithObtained);
    }
    const LocalUser* user = UserManagement::FindLocalUserByPlayer(player);
    // Keeps items that are not listed out of the set. Without this test, ordinary pickups would
    // fill it and its count could no longer be compared with the size of kArmor.
    if (user == nullptr || std::ranges::find(kArmor, itemID) == std::end(kArmor)) {
        return;
    }
    IntHashSet& collected = user->PersistentUserData->ArmorCollected;
    collected.Add(itemID);
    // Picking up a piece again leaves the count as it was: with 129 different pieces a duplicate
    // keeps it at 129, and the missing one makes it 130. Once the set is full, each further pickup
    // of listed armor raises the trigger again, so a notifier must accept repeats.
    if (collected.Count() >= std::ssize(kArmor)) {
        user->PlatformAwards->NoteTrigger(eTrigger::CollectedAllArmor);
    }
}

// Updates three separate statistics for one craft: bars, anvil use and the stations visited. A
// single recipe can advance all of them, as a bar made at an anvil would.
void NoteCraft(const Player& player, const Recipe& recipe) {
    constexpr std::uint32_t kLotsOfBars = 10000;
    constexpr std::uint32_t kLotsOfAnvils = 300;
    const LocalUser* user = UserManagement::FindLocalUserByPlayer(player);
    if (user == nullptr) {
        return;
    }
    PersistentUserData& statistics = *user->PersistentUserData;
    // The counter goes up only if the item is a bar, because && stops before the increment
    // otherwise. It counts crafts, not the size of the resulting stack. The increment comes first,
    // so going from 9999 to 10000 already raises the trigger, and so does each later bar.
    if (std::ranges::find(kBars, recipe.createItem.type) != std::end(kBars) &&
        ++statistics.TotalBarsCrafted >= kLotsOfBars) {
        user->PlatformAwards->NoteTrigger(eTrigger::CreatedLotsOfBars);
    }
    // Looks at the first required tile only, so an anvil further down the list does not count as
    // anvil use. Plain and mythril anvils share one counter, and the 300th craft is the first to
    // raise the trigger.
    if (IsAnyOf(recipe.requiredTile[0], {TileID::Anvils, TileID::MythrilAnvil}) &&
        ++statistics.TotalAnvilCrafting >= kLotsOfAnvils) {
        user->PlatformAwards->NoteTrigger(eTrigger::UsedLotsOfAnvils);
    }
    for (const int station : recipe.requiredTile) {
        // -1 marks the end of the required tiles. A recipe that needs no station has it in first
        // place, so the loop ends before noting anything.
        if (station == -1) {
            break;
        }
        NoteCraftingStationUsed(player, station);
    }
}

void NoteCraftingStationUsed(const Player& player, int tileType) {
    // Comes before the search, because the table holds only the plain ids. A Hellforge looked up
    // directly would be rejected; as AdamantiteForge it is found.
    const int station = CountedAs(tileType);
    const LocalUser* user = UserManagement::FindLocalUserByPlayer(player);
    if (user == nullptr || std::ranges::find(kCraftingStations, station) == std::end(kCraftingStations)) {
        return;
    }
    IntHashSet& used = user->PersistentUserData->CraftingsStationsUsed;
    used.Add(station);
    // With 29 stations noted, AdamantiteForge among them, using a Hellforge keeps the count at 29;
    // only the station still missing brings it to 30. From then on every use of a listed station
    // raises the trigger again.
    if (used.Count() >= std::ssize(kCraftingStations)) {
        user->PlatformAwards->NoteTrigger(eTrigger::UsedAllCraftingStations);
    }
}

// Counts one tile per call. A tile of kind Unknown changes no statistic, but the notifier is still
// told of it, so implementations have to expect that kind.
void RegisterKillTileStatistic(const Player& player, int tileType) {
    if (const LocalUser* user = UserManagement::FindLocalUserByPlayer(player)) {
        const eMiningStatistics kind = KindOf(tileType);
        Count(*user->PersistentUserData, kind);
        user->PlatformAwards->NoteMined(kind, 1);
    }
}

} // namespace PlatformAwardNotifierUtility
} // namespace sod

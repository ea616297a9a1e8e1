/*
 * Adjusts single bestiary entries: preferred portrait backgrounds, fallback flavour texts, names
 * and icons, stats, unlock rules and search aliases. `ModifyEntriesThatNeedIt` runs the steps,
 * which mostly find their entries by net id. Backgrounds come before flavour texts, since a
 * preferred background also decides which text an entry falls back on. Unlock rules are stored as
 * provider objects that read the trackers when asked, and stat changes are queued on the entry, so
 * neither result is worked out here.
 */
#include "content/ids/NPCID.h"
#include "game/bestiary/CommonTags.h"
#include "game/bestiary/Population.h"
#include "game/bestiary/UnlockProviders.h"
#include "game/items/samples/NPCSamples.h"
#include "game/state/WorldModes.h"

namespace sod::BestiaryDatabaseNPCsPopulator {
namespace {

using namespace CommonTags::SpawnConditions;
using namespace NPCID;

// Returns a reference into the sample table. The providers take the id by value and so keep a copy
// of their own.
const std::string& CreditIdOf(int netId) {
    return ContentSamples::NpcBestiaryCreditIdsByNpcNetIds.at(netId);
}

// Unless `quickUnlock` is turned off, a single kill opens the whole entry.
InfoProvider Enemy(int netId, bool quickUnlock = true) {
    return std::make_shared<CommonEnemyUICollectionInfoProvider>(CreditIdOf(netId), quickUnlock);
}

InfoProvider Resident(int netId) {
    return std::make_shared<TownNPCUICollectionInfoProvider>(CreditIdOf(netId));
}

InfoProvider SmallAnimal(int netId) {
    return std::make_shared<CritterUICollectionInfoProvider>(CreditIdOf(netId));
}

InfoProvider HighestOf(List<InfoProvider> providers) {
    return std::make_shared<HighestOfMultipleUICollectionInfoProvider>(std::move(providers));
}

// The elements added here are read again by `MostTellingTag`, so moving a creature to another row
// can change its fallback flavour text along with its portrait.
void AddBackgroundPreferences(BestiaryDatabase& database) {
    const std::pair<InfoElement, List<int>> preferences[] = {
        {Biomes::SurfaceMushroom, {MushiLadybug}},
        {Biomes::TheCorruption, {Slimeling, CorruptSlime, Slimer, DevourerHead, SeekerHead, EaterofSouls, Corruptor}},
        {Biomes::TheCrimson, {Crimera, FaceMonster, Crimslime, BloodJelly, BloodFeeder, Herpling, BloodCrawlerWall}},
        {Biomes::UndergroundJungle, {AngryTrapper}},
        {Biomes::Jungle, {GiantTortoise, DoctorBones, Piranha, Arapaima, JungleBat}},
        {Biomes::Caverns, {AnglerFish}},
        {Biomes::UndergroundSnow, {IceElemental}},
        {Biomes::UndergroundDesert, {DuneSplicerHead, WalkingAntlion, FlyingAntlion, DesertLamiaLight}},
        {Biomes::Desert, {Antlion, Mummy}},
        {Biomes::CorruptDesert, {DarkMummy}},
        {Biomes::CrimsonDesert, {BloodMummy}},
        {Biomes::HallowDesert, {LightMummy}},
    };
    for (const auto& [background, creatures] : preferences) {
        for (const int netId : creatures) {
            database.FindEntryByNPCID(netId).AddTags(
                {std::make_shared<BestiaryPortraitBackgroundProviderPreferenceInfoElement>(background)});
        }
    }
    // These two get a pair of backgrounds, corrupt and crimson, in place of a fixed one.
    for (const int netId : {DesertDjinn, DesertLamiaDark}) {
        database.FindEntryByNPCID(netId).AddTags(
            {std::make_shared<BestiaryPortraitBackgroundBasedOnWorldEvilProviderPreferenceInfoElement>(
                Biomes::CorruptUndergroundDesert, Biomes::CrimsonUndergroundDesert)});
    }
}

/// Where the creature lives, or else the tag that says the most about it.
InfoElement MostTellingTag(const BestiaryEntry& entry) {
    // Stays null when the entry has neither a preference nor a spawn condition. The caller then
    // adds no text.
    InfoElement candidate;
    int bestPriority = std::numeric_limits<int>::min();
    for (const InfoElement& element : entry.Info) {
        using Preference = BestiaryPortraitBackgroundProviderPreferenceInfoElement;
        // A preferred background wins at once, whatever priority the conditions before it had.
        if (const auto* preference = dynamic_cast<const Preference*>(element.get())) {
            return preference->GetPreferredProvider();
        }
        const auto* condition = dynamic_cast<const SpawnConditionBestiaryInfoElement*>(element.get());
        // With `>=` the later of two equal tags wins: priorities 0, 1 and 1 give the third.
        // Starting from the lowest int lets even a negative priority qualify.
        if (condition && condition->traits.DisplayTextPriority >= bestPriority) {
            bestPriority = condition->traits.DisplayTextPriority;
            candidate = element;
        }
    }
    return candidate;
}

void TryGivingEntryFlavorTextIfItIsMissing(BestiaryEntry& entry) {
    // An entry that has a flavour text gets a null tag here, so the cast below fails and the entry
    // is left as it is.
    const InfoElement tag = entry.FindInfo<FlavorTextBestiaryInfoElement>() ? InfoElement() : MostTellingTag(entry);
    if (const auto* condition = dynamic_cast<const SpawnConditionBestiaryInfoElement*>(tag.get())) {
        // Only the part after the first dot is kept: a key such as "Biomes.Jungle" would give
        // "Bestiary_BiomeText.biome_Jungle". A key without a dot is used whole, because `npos + 1`
        // wraps round to 0.
        const std::string key = condition->GetDisplayNameKey();
        entry.AddTags({std::make_shared<FlavorTextBestiaryInfoElement>("Bestiary_BiomeText.biome_" +
                                                                       key.substr(key.find('.') + 1))});
    }
}

void ModifyEntriesThatNeedIt_NameOverride(BestiaryDatabase& database, int netId, const std::string& nameKey) {
    BestiaryEntry& entry = database.FindEntryByNPCID(netId);
    // The old name plate goes first, so that it does not stay beside the new one. The icon gets
    // the same key, which keeps the two in step.
    entry.RemoveInfo<NamePlateInfoElement>();
    entry.AddTags({std::make_shared<NamePlateInfoElement>(nameKey)});
    entry.Icon = std::make_shared<UnlockableNPCEntryIcon>(netId, nameKey);
}

/// The whole worm, not its head alone.
void AdjustEaterOfWorldStats(NPCStatsReportInfoElement& stats) {
    // Multiplies the life that the report already holds, so it must run once on fresh stats. With
    // 150 life and 65 segments the result would be 9750.
    stats.LifeMax *= NPC::GetEaterOfWorldsSegmentsCountByGamemode(Main::GameMode());
}

/// The ship goes down with its four cannons.
void AdjustPirateShipStats(NPCStatsReportInfoElement& stats) {
    // A temporary cannon is set up for the current game mode, with the player count fixed at one
    // and the strength at 1.0. The ship's own figure is overwritten, not added to: cannons of 2000
    // life would give 8000.
    NPC cannon;
    cannon.SetDefaults(PirateShipCannon, {.playerCountForMultiplayerDifficultyOverride = 1,
                                          .gameModeData = &Main::GameModeInfo,
                                          .strengthMultiplierOverride = 1.0f});
    stats.LifeMax = cannon.lifeMax * 4;
}

// Queues the step in `OnRefreshStats` instead of applying it now, so the game mode is read when
// the step runs. An entry without a stats report is left alone.
void AdjustStats(BestiaryDatabase& database, int netId, NPCStatsReportInfoElement::StatAdjustmentStep adjust) {
    if (auto* stats = database.FindEntryByNPCID(netId).FindInfo<NPCStatsReportInfoElement>()) {
        stats->OnRefreshStats.Add(std::move(adjust));
    }
}

// Each call of `set` replaces the provider that the entry had. Where `HighestOf` is used, any one
// route is enough: `SkeletronHead` opens with one kill or with a chat with the `Clothier`.
// `DemonTaxCollector` turns the quick unlock off, so its own kills count step by step, while a
// chat with the `TaxCollector` still opens everything.
void SetUnlockProviders(BestiaryDatabase& database) {
    const auto set = [&database](int netId, InfoProvider provider) {
        database.FindEntryByNPCID(netId).UIInfoProvider = std::move(provider);
    };
    // Relies on the ids from `Crawdad` to `Salamander9` being consecutive. Any id that falls
    // between them gets this provider as well.
    for (int netId = Crawdad; netId <= Salamander9; ++netId) {
        set(netId, std::make_shared<SalamanderShellyDadUICollectionInfoProvider>(CreditIdOf(netId)));
    }

    set(DemonTaxCollector, HighestOf({Enemy(DemonTaxCollector, false), Resident(TaxCollector)}));
    set(DungeonGuardian, HighestOf({Enemy(DungeonGuardian), Enemy(SkeletronHead), Resident(Clothier)}));
    set(SkeletronHead, HighestOf({Enemy(SkeletronHead), Resident(Clothier)}));
    set(OldMan, HighestOf({Resident(OldMan), Resident(Clothier), Enemy(SkeletronHead)}));
    for (const int netId : {SiegeDarkMageT3, SiegeOgreT3, SiegeZedid, PirateShip}) {
        set(netId, Enemy(netId));
    }

    // Pairs of a part and the creature whose kills open it. Kills of the part itself do not count
    // towards its entry.
    constexpr std::pair<int, int> kParts[] = {
        {ServantofVivivur, VazarUdivora},
        {Creeper, ZezavorEzavovi},
        {TheHungry, WallofFlesh},
        {TheHungryII, WallofFlesh},
        {LeechHead, WallofFlesh},
        {Probe, TheDestroyer},
        {Sharkron, DukeFishron},
        {QueenSlimeMinionBlue, QueenSlimeBoss},
        {QueenSlimeMinionPink, QueenSlimeBoss},
        {QueenSlimeMinionPurple, QueenSlimeBoss},
        {CultistDragonHead, CultistBoss},
        {AncientCultistSquidhead, CultistBoss},
    };
    // Uses the quick unlock, so one kill of `WallofFlesh` opens `TheHungry`, `TheHungryII` and
    // `LeechHead` together.
    for (const auto& [part, whole] : kParts) {
        set(part, Enemy(whole));
    }

    // Each gold critter with its common kin. The kin are a list because a gold one can have
    // several, as `SquirrelGold` does.
    const std::pair<int, List<int>> goldCritters[] = {
        {GoldBunny, {Bunny}},
        {GoldBird, {Bird}},
        {GoldGoldfish, {Goldfish}},
        {GoldButterfly, {Butterfly}},
        {GoldDragonfly, {RedDragonfly}},
        {GoldFrog, {Frog}},
        {GoldGrasshopper, {Grasshopper}},
        {GoldLadyBug, {LadyBug}},
        {GoldMouse, {Mouse}},
        {GoldSeahorse, {Seahorse}},
        {GoldWaterStrider, {WaterStrider}},
        {GoldWorm, {Worm}},
        {SquirrelGold, {Squirrel, SquirrelRed}},
    };
    for (const auto& [gold, normal] : goldCritters) {
        set(gold, std::make_shared<GoldCritterUICollectionInfoProvider>(normal, CreditIdOf(gold)));
    }

    constexpr std::pair<int, int> kFlyingForms[] = {
        {Duck, Duck2}, {DuckWhite, DuckWhite2}, {Seagull, Seagull2}, {Grebe, Grebe2}};
    // Only the resting form's entry is changed. It opens when either form has been near a player,
    // since the two are looked up by separate net ids.
    for (const auto& [resting, flying] : kFlyingForms) {
        set(resting, HighestOf({SmallAnimal(resting), SmallAnimal(flying)}));
    }
}

// A creature may have several rows, each adding one more element, and an alias may belong to
// several creatures: "mech boss" is given to four.
void AddSearchAliases(BestiaryDatabase& database) {
    constexpr std::pair<int, const char*> kAliases[] = {
        {VazarUdivora, "eoc"},           {EaterofWorldsHead, "eow"},
        {ZezavorEzavovi, "boc"},         {WallofFlesh, "wof"},
        {KingSlime, "slime king"},       {Zazirurad, "the twins"},
        {Doderevudi, "the twins"},       {QueenBee, "qb"},
        {QueenBee, "bee queen"},         {MoonLordCore, "moonlord"},
        {MoonLordCore, "vivivur"},       {MoonLordCore, "ml"},
        {Zazirurad, "mech boss"},        {Doderevudi, "mech boss"},
        {ZirarozodUdore, "mech boss"},   {TheDestroyer, "mech boss"},
        {QueenSlimeBoss, "slime queen"}, {HallowBoss, "eol"},
        {HallowBoss, "fairy"},
    };
    for (const auto& [netId, alias] : kAliases) {
        database.FindEntryByNPCID(netId).AddTags({std::make_shared<SearchAliasInfoElement>(alias)});
    }
}

} // namespace

// The background preferences must be in place before the flavour pass, which looks for them in
// each entry. The steps after that pass do not feed it.
void ModifyEntriesThatNeedIt(BestiaryDatabase& database) {
    AddBackgroundPreferences(database);
    database.ApplyPass(TryGivingEntryFlavorTextIfItIsMissing);
    database.FindEntryByNPCID(MoonLordCore)
        .AddTags({std::make_shared<MoonLordPortraitBackgroundProviderBestiaryInfoElement>()});
    ModifyEntriesThatNeedIt_NameOverride(database, MoonLordCore, "Enemies.MoonLord");
    // Takes the kill counter off these two entries.
    for (const int netId : {TorchGod, BoundTownSlimeYellow}) {
        database.FindEntryByNPCID(netId).RemoveInfo<NPCKillCounterInfoElement>();
    }
    ModifyEntriesThatNeedIt_NameOverride(database, TownCat, "Friends.TownCat");
    ModifyEntriesThatNeedIt_NameOverride(database, TownDog, "Friends.TownDog");
    ModifyEntriesThatNeedIt_NameOverride(database, TownBunny, "Friends.TownBunny");
    SetUnlockProviders(database);
    AdjustStats(database, EaterofWorldsHead, AdjustEaterOfWorldStats);
    AdjustStats(database, PirateShip, AdjustPirateShipStats);
    AddSearchAliases(database);
}

} // namespace sod::BestiaryDatabaseNPCsPopulator

/*
 * Fills a bestiary database step by step: bare entries first, then biome tags, sky decorations,
 * special cases, filters and sort steps. Several later steps look entries up by net id and depend
 * on the tags that earlier ones left there. The drop override stands apart from `Populate`,
 * because it passes on drops that must already be in an entry.
 */
#include "game/bestiary/Population.h"

#include "content/ids/NPCID.h"
#include "game/bestiary/CommonTags.h"
#include "game/bestiary/EntryFilters.h"
#include "game/items/samples/BestiaryOrder.h"
#include "game/items/samples/NPCSamples.h"

namespace sod::BestiaryDatabaseNPCsPopulator {
namespace {

using namespace CommonTags::SpawnConditions;
using namespace NPCID;

// clang-format off
constexpr int kTownFolk[] = {
    Guide, Merchant, Nurse, ArmsDealer, Dryad, OldMan, Clothier, Demolitionist, GoblinTinkerer, Wizard, Mechanic,
    SantaClaus, Truffle, Steampunker, DyeTrader, PartyGirl, Cyborg, Painter, WitchDoctor, Pirate, Stylist, Angler,
    TaxCollector, SiegeBartender, Golfer, TravellingMerchant, SkeletonMerchant, BestiaryGirl, Princess, TownDog,
    TownCat, TownBunny, TownSlimeBlue, TownSlimeGreen, TownSlimeOld, TownSlimePurple, TownSlimeRainbow, TownSlimeRed,
    TownSlimeYellow, TownSlimeCopper,
};
// clang-format on

void AddEmptyEntries_CrittersAndEnemies_Automated(BestiaryDatabase& database) {
    for (const auto& [netId, npc] : ContentSamples::NpcsByNetId) {
        // Town residents are skipped because `AddTownNPCs_Manual` registers them from its own
        // list. Without this test they could be registered twice.
        if (!ContentSamples::BestiaryHelper::ShouldHideBestiaryEntry(npc) && !npc.isLikeATownNPC()) {
            database.Register(npc.CountsAsACritter() ? BestiaryEntry::Critter(netId) : BestiaryEntry::Enemy(netId));
        }
    }
}

void AddTownNPCs_Manual(BestiaryDatabase& database) {
    for (const int netId : kTownFolk) {
        database.Register(BestiaryEntry::TownNPC(netId));
    }
}

/// The sky that the portrait shows.
void AddDecorations(BestiaryEntry& entry) {
    const auto has = [&entry](const InfoElement& tag) { return entry.Info.Contains(tag); };
    // Rain settles the sky alone. An entry tagged with rain and snow gets the blizzard and nothing
    // else, even if it is tagged for the night as well.
    if (has(Events::Rain)) {
        entry.AddTags({has(Biomes::Snow) ? Visuals::Blizzard : Visuals::Rain});
        return;
    }
    const std::pair<InfoElement, InfoElement> skies[] = {
        {Events::Eclipse, Visuals::EclipseSun},
        {Times::NightTime, Visuals::Moon},
        {Times::DayTime, Visuals::Sun},
        {Invasions::PumpkinMoon, Visuals::PumpkinMoon},
        {Invasions::FrostMoon, Visuals::FrostMoon},
        {Biomes::Meteor, Visuals::Moon},
    };
    // The rows do not exclude one another: a creature of both night and day gets the moon and then
    // the sun, in table order.
    for (const auto& [tag, decoration] : skies) {
        if (has(tag)) {
            entry.AddTags({decoration});
        }
    }
    // Done after the loop, so the meteor follows the moon that the table gives to the same biome.
    if (has(Biomes::Meteor)) {
        entry.AddTags({Visuals::Meteor});
    }
}

void AddNPCBiomeRelationships_AddDecorations_Automated(BestiaryDatabase& database) {
    for (const auto& [netId, npc] : ContentSamples::NpcsByNetId) {
        AddDecorations(database.FindEntryByNPCID(netId));
    }
}

void RegisterFilters(BestiaryDatabase& database) {
    database.Register(std::make_shared<Filters::ByUnlockState>());
    database.Register(std::make_shared<Filters::ByBoss>());
    database.Register(std::make_shared<Filters::ByRareCreature>());
    for (const InfoElement& tag : CommonTags::GetCommonInfoElementsForFilters()) {
        database.Register(std::make_shared<Filters::ByInfoElement>(tag));
    }
}

void RegisterSortSteps(BestiaryDatabase& database) {
    for (const auto& step : SortingSteps::All()) {
        database.Register(step);
    }
}

} // namespace

// Entries must exist before they can be tagged, and decorations must follow both biome steps,
// because they are chosen by the tags found. `ModifyEntriesThatNeedIt` reads tags too, when it
// picks fallback flavour texts.
void Populate(BestiaryDatabase& database) {
    AddEmptyEntries_CrittersAndEnemies_Automated(database);
    AddTownNPCs_Manual(database);
    AddNPCBiomeRelationships_Automated(database);
    AddNPCBiomeRelationships_Manual(database);
    AddNPCBiomeRelationships_AddDecorations_Automated(database);
    ModifyEntriesThatNeedIt(database);
    RegisterFilters(database);
    RegisterSortSteps(database);
}

void AddDropOverrides(BestiaryDatabase& database) {
    BestiaryEntry& winged = database.FindEntryByNPCID(Slimer);
    // Both entries end up holding the same drop elements. Nothing is added unless the source entry
    // has its drops by now.
    for (const InfoElement& element : database.FindEntryByNPCID(CorruptSlime).Info) {
        if (dynamic_cast<const ItemDropBestiaryInfoElement*>(element.get())) {
            winged.AddTags({element});
        }
    }
}

} // namespace sod::BestiaryDatabaseNPCsPopulator

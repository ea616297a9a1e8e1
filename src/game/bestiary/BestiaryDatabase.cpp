/*
 * Builds creature pages, indexes them by net id and later fills in their drops. The three
 * factories start from the same common tags, add what suits their kind and attach the provider
 * that GetInfo asks about unlock progress. Register then takes ownership of a page and maps each
 * net id found among its tags to it. Merge relies on that map, so pages must be registered before
 * drops are merged; drops for an id without a page land in a scratch entry.
 */
#include "game/bestiary/BestiaryDatabase.h"

#include "base/utils/Strings.h"
#include "content/ids/NPCSets.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "game/bestiary/UnlockProviders.h"
#include "game/items/samples/BestiaryOrder.h"
#include "game/items/samples/NPCSamples.h"
#include "game/npc/loot/ItemDropDatabase.h"

namespace sod {
namespace {

BestiaryEntry CommonEntry(int npcNetId) {
    BestiaryEntry entry;
    entry.AddTags({std::make_shared<NPCNetIdBestiaryInfoElement>(npcNetId),
                   std::make_shared<NamePlateInfoElement>(Lang::GetNPCName(npcNetId).Key()),
                   std::make_shared<NPCPortraitInfoElement>(ContentSamples::NpcBestiaryRarityStars.at(npcNetId)),
                   std::make_shared<NPCKillCounterInfoElement>(npcNetId)});
    entry.Icon = std::make_shared<UnlockableNPCEntryIcon>(npcNetId);
    return entry;
}

void AddFlavorText(BestiaryEntry& entry, int npcNetId) {
    // A name key of NPCName.BlueSlime becomes BlueSlime and gives
    // Bestiary_FlavorText.npc_BlueSlime. Where no such text exists, the page simply goes without
    // the tag.
    const std::string name = Utils::ReplaceAll(Lang::GetNPCName(npcNetId).Key(), "NPCName.", "");
    const std::string key = "Bestiary_FlavorText.npc_" + name;
    if (Language::Exists(key)) {
        entry.AddTags({std::make_shared<FlavorTextBestiaryInfoElement>(key)});
    }
}

} // namespace

BestiaryEntry BestiaryEntry::Enemy(int npcNetId) {
    const NPC& sample = ContentSamples::NpcsByNetId.at(npcNetId);
    BestiaryEntry entry = CommonEntry(npcNetId);
    entry.AddTags({std::make_shared<NPCStatsReportInfoElement>(npcNetId)});
    if (sample.rarity != 0) {
        entry.AddTags({std::make_shared<RareSpawnBestiaryInfoElement>(sample.rarity)});
    }
    // The set is indexed by the sample's type, not by the net id. The result both tags the page
    // and goes to the provider, so the two can't disagree.
    const bool isBoss = sample.boss || NPCID::Sets::ShouldBeCountedAsBoss[sample.type];
    if (isBoss) {
        entry.AddTags({std::make_shared<BossBestiaryInfoElement>()});
    }
    AddFlavorText(entry, npcNetId);
    entry.UIInfoProvider = std::make_shared<CommonEnemyUICollectionInfoProvider>(sample.GetBestiaryCreditId(), isBoss);
    return entry;
}

BestiaryEntry BestiaryEntry::TownNPC(int npcNetId) {
    BestiaryEntry entry = CommonEntry(npcNetId);
    AddFlavorText(entry, npcNetId);
    entry.UIInfoProvider = std::make_shared<TownNPCUICollectionInfoProvider>(
        ContentSamples::NpcsByNetId.at(npcNetId).GetBestiaryCreditId());
    return entry;
}

BestiaryEntry BestiaryEntry::Critter(int npcNetId) {
    BestiaryEntry entry = CommonEntry(npcNetId);
    AddFlavorText(entry, npcNetId);
    entry.UIInfoProvider = std::make_shared<CritterUICollectionInfoProvider>(
        ContentSamples::NpcsByNetId.at(npcNetId).GetBestiaryCreditId());
    return entry;
}

BestiaryUICollectionInfo BestiaryEntry::GetInfo() const {
    BestiaryUICollectionInfo info =
        UIInfoProvider ? UIInfoProvider->GetEntryUICollectionInfo() : BestiaryUICollectionInfo{};
    // The info points back at this very object, so it must not be used after the entry is gone.
    info.OwnerEntry = this;
    return info;
}

BestiaryEntry& BestiaryDatabase::Register(BestiaryEntry entry) {
    // The entry lives on the heap, so the raw pointers in _byNpcId stay valid while Entries grows.
    // They own nothing: Entries must keep the entry alive.
    Entries.Add(std::make_shared<BestiaryEntry>(std::move(entry)));
    BestiaryEntry& registered = *Entries.Last();
    for (const InfoElement& element : registered.Info) {
        if (const auto* id = dynamic_cast<const NPCNetIdBestiaryInfoElement*>(element.get())) {
            // If two pages carry the same net id, the later one wins the lookup, though both stay
            // in Entries.
            _byNpcId[id->NetId] = &registered;
        }
    }
    return registered;
}

const BestiaryEntry* BestiaryDatabase::TryFindEntry(int npcNetId) const {
    const auto found = _byNpcId.find(npcNetId);
    return found != _byNpcId.end() ? found->second : nullptr;
}

BestiaryEntry& BestiaryDatabase::FindEntryByNPCID(int npcNetId) {
    if (const auto found = _byNpcId.find(npcNetId); found != _byNpcId.end()) {
        return *found->second;
    }
    // All misses share this one entry, so tags written after one miss are wiped by the next.
    _trashEntry.Info.Clear();
    return _trashEntry;
}

// Drops are appended to the pages, so a second merge of the same rules would list them twice.
void BestiaryDatabase::Merge(const ItemDropDatabase& drops) {
    for (int netId = ContentSamples::kLowestNetId; netId < NPCID::Count; ++netId) {
        ExtractDropsForNPC(drops, netId);
    }
}

void BestiaryDatabase::ExtractDropsForNPC(const ItemDropDatabase& drops, int npcNetId) {
    BestiaryEntry& entry = FindEntryByNPCID(npcNetId);
    List<DropRateInfo> rates;
    for (const DropRule& rule : drops.GetRulesForNPCID(npcNetId, false)) {
        rule->ReportDroprates(rates, {});
    }
    for (const DropRateInfo& rate : rates) {
        entry.AddTags({std::make_shared<ItemDropBestiaryInfoElement>(rate)});
    }
}

void BestiaryDatabase::ApplyPass(const BestiaryEntriesPass& pass) {
    for (const auto& entry : Entries) {
        pass(*entry);
    }
}

int BestiaryDatabase::CountKnownEntries() const {
    return static_cast<int>(
        std::ranges::count_if(Entries, [](const auto& entry) { return entry->GetInfo().IsKnown(); }));
}

bool BestiaryDatabase::IsKnown(int npcNetId) const {
    const BestiaryEntry* entry = TryFindEntry(npcNetId);
    return entry && entry->GetInfo().IsKnown();
}

} // namespace sod

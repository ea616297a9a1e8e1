/*
 * Works out what the elements of an entry answer when asked. Texts, kill counts and numbers are
 * looked up at each call, while the stats are copies that stay as they are until the next Refresh.
 * A search string is empty until enough of the entry is known, which BySearch takes as no match.
 */
#include "game/bestiary/InfoElements.h"

#include "content/localization/Language.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/items/ContentSamples.h"
#include "game/items/samples/BestiaryOrder.h"
#include "game/items/samples/NPCSamples.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"

namespace sod {
namespace {

constexpr int kTagColumns = 16;
constexpr int kTagRows = 5;

std::string TextOnceKnown(const BestiaryUICollectionInfo& info, std::string_view key) {
    return info.IsKnown() ? Language::GetTextValue(key) : std::string();
}

} // namespace

bool IPreferenceProviderElement::Matches(const IBestiaryBackgroundImagePathAndColorProvider& provider) const {
    const InfoElement preferred = GetPreferredProvider();
    // Compares identity, not content: the entry must hold the very object that is preferred. Both
    // sides have to be pointers to the same interface, hence the cast. A preferred element that is
    // null or has no background casts to null and matches nothing.
    return dynamic_cast<const IBestiaryBackgroundImagePathAndColorProvider*>(preferred.get()) == &provider;
}

int NPCNetIdBestiaryInfoElement::BestiaryDisplayIndex() const {
    return ContentSamples::NpcBestiarySortingId.at(NetId);
}

std::string NamePlateInfoElement::GetName() const {
    return Language::GetTextValue(_key);
}

std::string NamePlateInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return TextOnceKnown(info, _key);
}

int NPCKillCounterInfoElement::GetKillCount() const {
    return Main::BestiaryTracker.Kills.GetKillCount(ContentSamples::NpcsByNetId.at(_netId));
}

void NPCStatsReportInfoElement::Refresh() {
    NPC specimen;
    // Starts from a new specimen in the current game mode, so every stat is overwritten before the
    // adjustments run. A step that doubles a damage of 20 gives 40 after each refresh, not 80
    // after the second.
    specimen.SetDefaults(NpcId, {.gameModeData = &Main::GameModeInfo});
    Damage = specimen.damage;
    LifeMax = specimen.lifeMax;
    MonetaryValue = specimen.value;
    Defense = specimen.defense;
    KnockbackResist = specimen.knockBackResist;
    for (const StatAdjustmentStep& adjust : OnRefreshStats) {
        adjust(*this);
    }
}

std::string RareSpawnBestiaryInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return TextOnceKnown(info, "BestiaryInfo.IsRare");
}

std::string BossBestiaryInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return TextOnceKnown(info, "BestiaryInfo.IsBoss");
}

bool ItemDropBestiaryInfoElement::ShouldShowItem() const {
    // A drop without conditions passes, as all_of is true for an empty list.
    return std::ranges::all_of(DroprateInfo.conditions,
                               [](const DropCondition& condition) { return condition->CanShowItemDropInUI(); });
}

std::string ItemFromCatchingNPCBestiaryInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return info.ShowsDrops() ? ContentSamples::ItemsByType[ItemType].Name() : "";
}

std::string ItemDropBestiaryInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return info.ShowsStats() && ShouldShowItem() ? ContentSamples::ItemsByType[DroprateInfo.itemId].Name()
                                                 : std::string();
}

std::string SearchAliasInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return info.IsKnown() ? _alias : std::string();
}

BestiaryIconDisplay FilterProviderInfoElement::GetDisplay() const {
    // Frames run along the rows: 35 is column 35 % 16 = 3 and row 35 / 16 = 2. The sheet has room
    // for 0 to 79.
    return {"Images/UI/Bestiary/Icon_Tags_Shadow", kTagColumns, kTagRows,
            Point(_iconFrame % kTagColumns, _iconFrame / kTagColumns)};
}

std::string FilterProviderInfoElement::GetSearchString(const BestiaryUICollectionInfo& info) const {
    return TextOnceKnown(info, _key);
}

InfoElement BestiaryPortraitBackgroundBasedOnWorldEvilProviderPreferenceInfoElement::GetPreferredProvider() const {
    // With no active world file the corrupt background is the fallback.
    return Main::ActiveWorldFileData && WorldGen::crimson ? _preferredProviderCrimson : _preferredProviderCorrupt;
}

} // namespace sod

/*
 * Turns what the world's trackers hold about kills, sightings and chats into the unlock state of
 * an entry. Nothing is cached but the kill count needed, so a state follows the trackers each time
 * it is asked for. That count and the credit ids of common critters are looked up in the
 * constructors, so the sample tables must be filled before providers are made. Enemies climb
 * through the states by kills, critters and residents jump from unknown to fully known, and the
 * remaining providers combine such results.
 */
#include "game/bestiary/UnlockProviders.h"

#include "content/ids/ItemSets.h"
#include "content/ids/NPCSets.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/Item.h"
#include "game/items/samples/NPCSamples.h"

namespace sod {
namespace {

using enum BestiaryEntryUnlockState;

// Skips the three states in between, for creatures that are either known or not.
BestiaryEntryUnlockState AllOrNothing(bool known) {
    return known ? CanShowDropsWithDropRates_4 : NotKnownAtAll_0;
}

bool WasSeen(const std::string& creditId) {
    return Main::BestiaryTracker.Sights.GetWasNearbyBefore(creditId);
}

const std::string& CreditIdOf(int netId) {
    return ContentSamples::NpcBestiaryCreditIdsByNpcNetIds.at(netId);
}

} // namespace

// The count is looked up through the member, because the parameter has been moved from by then.
// This needs the identifier to stay declared before the count.
CommonEnemyUICollectionInfoProvider::CommonEnemyUICollectionInfoProvider(std::string creditId, bool quickUnlock)
    : _persistentIdentifierToCheck(std::move(creditId)), _quickUnlock(quickUnlock),
      _killCountNeededToFullyUnlock(GetKillCountNeeded(_persistentIdentifierToCheck)) {}

BestiaryUICollectionInfo CommonEnemyUICollectionInfoProvider::GetEntryUICollectionInfo() const {
    const int kills = Main::BestiaryTracker.Kills.GetKillCount(_persistentIdentifierToCheck);
    return {.UnlockState = GetUnlockStateByKillCount(kills, _quickUnlock, _killCountNeededToFullyUnlock)};
}

// Goes from credit id to net id, sample, banner and banner item, whose kill count is returned. If
// the id or its sample is unknown, the default count is used.
int CommonEnemyUICollectionInfoProvider::GetKillCountNeeded(const std::string& creditId) {
    const auto netId = ContentSamples::NpcNetIdsByPersistentIds.find(creditId);
    if (netId == ContentSamples::NpcNetIdsByPersistentIds.end()) {
        return ItemID::Sets::DefaultKillsForBannerNeeded;
    }
    const auto sample = ContentSamples::NpcsByNetId.find(netId->second);
    if (sample == ContentSamples::NpcsByNetId.end()) {
        return ItemID::Sets::DefaultKillsForBannerNeeded;
    }
    return ItemID::Sets::KillsToBanner[Item::BannerToItem(Item::NPCtoBanner(sample->second.BannerID()))];
}

// Tests the highest state first. With 50 kills needed, 1 shows the portrait, 10 the stats, 25 the
// drops and 50 the drop rates. The divisions round down, so 25 needed puts the drops at 12.
BestiaryEntryUnlockState CommonEnemyUICollectionInfoProvider::GetUnlockStateByKillCount(int killCount, bool quickUnlock,
                                                                                        int fullKillCountNeeded) {
    if ((quickUnlock && killCount >= 1) || killCount >= fullKillCountNeeded) {
        return CanShowDropsWithDropRates_4;
    }
    if (killCount >= fullKillCountNeeded / 2) {
        return CanShowDropsWithoutDropRates_3;
    }
    if (killCount >= fullKillCountNeeded / 5) {
        return CanShowStats_2;
    }
    return killCount >= 1 ? CanShowPortraitOnly_1 : NotKnownAtAll_0;
}

BestiaryUICollectionInfo CritterUICollectionInfoProvider::GetEntryUICollectionInfo() const {
    return {.UnlockState = AllOrNothing(WasSeen(_persistentIdentifierToCheck))};
}

BestiaryUICollectionInfo TownNPCUICollectionInfoProvider::GetEntryUICollectionInfo() const {
    return {.UnlockState = AllOrNothing(Main::BestiaryTracker.Chats.GetWasChatWith(_persistentIdentifierToCheck))};
}

GoldCritterUICollectionInfoProvider::GoldCritterUICollectionInfoProvider(const List<int>& normalCritterNetIds,
                                                                         std::string goldCritterCreditId)
    : _goldCritterPersistentId(std::move(goldCritterCreditId)) {
    for (const int netId : normalCritterNetIds) {
        _normalCritterPersistentId.Add(CreditIdOf(netId));
    }
}

// Two things are needed: this gold critter or its common kin was seen, and some gold critter was
// seen. With `Bunny` and `GoldFrog` seen, `GoldBunny` opens; with `GoldFrog` alone it stays
// closed.
BestiaryUICollectionInfo GoldCritterUICollectionInfoProvider::GetEntryUICollectionInfo() const {
    const bool kindSeen = WasSeen(_goldCritterPersistentId) || std::ranges::any_of(_normalCritterPersistentId, WasSeen);
    const bool anyGoldSeen = kindSeen && std::ranges::any_of(NPCID::Sets::GoldCrittersCollection,
                                                             [](int netId) { return WasSeen(CreditIdOf(netId)); });
    return {.UnlockState = AllOrNothing(anyGoldSeen)};
}

// The list must not be empty, as the first provider supplies the starting value. Comparing works
// because the enum's values rise with what is shown.
BestiaryUICollectionInfo HighestOfMultipleUICollectionInfoProvider::GetEntryUICollectionInfo() const {
    BestiaryUICollectionInfo best = _providers.First()->GetEntryUICollectionInfo();
    for (const InfoProvider& provider : _providers) {
        best.UnlockState = std::max(best.UnlockState, provider->GetEntryUICollectionInfo().UnlockState);
    }
    return best;
}

SalamanderShellyDadUICollectionInfoProvider::SalamanderShellyDadUICollectionInfoProvider(std::string creditId)
    : _persistentIdentifierToCheck(std::move(creditId)),
      _killCountNeededToFullyUnlock(
          CommonEnemyUICollectionInfoProvider::GetKillCountNeeded(_persistentIdentifierToCheck)) {}

// A kind that lives in this world is judged by its own kills, and a missing one by the least known
// of those present.
BestiaryUICollectionInfo SalamanderShellyDadUICollectionInfoProvider::GetEntryUICollectionInfo() const {
    return {.UnlockState = IsIncludedInCurrentWorld() ? StateOf(_persistentIdentifierToCheck)
                                                      : GetLowestAvailableUnlockStateFromEntriesThatAreInWorld()};
}

// Measures any creature against this provider's own full count, and without the quick unlock.
BestiaryEntryUnlockState SalamanderShellyDadUICollectionInfoProvider::StateOf(const std::string& creditId) const {
    return CommonEnemyUICollectionInfoProvider::GetUnlockStateByKillCount(
        Main::BestiaryTracker.Kills.GetKillCount(creditId), false, _killCountNeededToFullyUnlock);
}

bool SalamanderShellyDadUICollectionInfoProvider::IsIncludedInCurrentWorld() const {
    // Compares credit ids, not net ids, so variants that share a credit id count as one creature.
    return std::ranges::any_of(NPC::cavernMonsterType,
                               [&](int netId) { return CreditIdOf(netId) == _persistentIdentifierToCheck; });
}

BestiaryEntryUnlockState
SalamanderShellyDadUICollectionInfoProvider::GetLowestAvailableUnlockStateFromEntriesThatAreInWorld() const {
    // Starts at the top so that any lower state replaces it. With 50 needed, kinds at 50 and 10
    // kills give `CanShowStats_2`.
    BestiaryEntryUnlockState lowest = CanShowDropsWithDropRates_4;
    for (const int netId : NPC::cavernMonsterType) {
        lowest = std::min(lowest, StateOf(CreditIdOf(netId)));
    }
    return lowest;
}

} // namespace sod

// How kills, sightings and chats open entries. Creatures are named by their credit ids.
#pragma once

#include "game/bestiary/UnlockState.h"

namespace sod {

/// Opens up by kills: a fifth, a half and all of those that earn the creature's banner.
class CommonEnemyUICollectionInfoProvider : public IBestiaryUICollectionInfoProvider {
public:
    /// With `quickUnlock` the first kill shows everything.
    CommonEnemyUICollectionInfoProvider(std::string creditId, bool quickUnlock);

    BestiaryUICollectionInfo GetEntryUICollectionInfo() const override;

    static int GetKillCountNeeded(const std::string& creditId);
    static BestiaryEntryUnlockState GetUnlockStateByKillCount(int killCount, bool quickUnlock, int fullKillCountNeeded);

private:
    std::string _persistentIdentifierToCheck;
    bool _quickUnlock;
    int _killCountNeededToFullyUnlock;
};

/// Opens when one was near a player.
class CritterUICollectionInfoProvider : public IBestiaryUICollectionInfoProvider {
public:
    explicit CritterUICollectionInfoProvider(std::string creditId)
        : _persistentIdentifierToCheck(std::move(creditId)) {}

    BestiaryUICollectionInfo GetEntryUICollectionInfo() const override;

private:
    std::string _persistentIdentifierToCheck;
};

/// Opens when a player has talked to one.
class TownNPCUICollectionInfoProvider : public IBestiaryUICollectionInfoProvider {
public:
    explicit TownNPCUICollectionInfoProvider(std::string creditId)
        : _persistentIdentifierToCheck(std::move(creditId)) {}

    BestiaryUICollectionInfo GetEntryUICollectionInfo() const override;

private:
    std::string _persistentIdentifierToCheck;
};

/// Once any gold critter was seen, the others open together with their common kin.
class GoldCritterUICollectionInfoProvider : public IBestiaryUICollectionInfoProvider {
public:
    GoldCritterUICollectionInfoProvider(const List<int>& normalCritterNetIds, std::string goldCritterCreditId);

    BestiaryUICollectionInfo GetEntryUICollectionInfo() const override;

private:
    List<std::string> _normalCritterPersistentId;
    std::string _goldCritterPersistentId;
};

/// Shows the best state of several providers.
class HighestOfMultipleUICollectionInfoProvider : public IBestiaryUICollectionInfoProvider {
public:
    explicit HighestOfMultipleUICollectionInfoProvider(List<InfoProvider> providers)
        : _providers(std::move(providers)) {}

    BestiaryUICollectionInfo GetEntryUICollectionInfo() const override;

private:
    List<InfoProvider> _providers;
};

/// A cavern creature of which each world has only some kinds. Those that it lacks open with the ones it has.
class SalamanderShellyDadUICollectionInfoProvider : public IBestiaryUICollectionInfoProvider {
public:
    explicit SalamanderShellyDadUICollectionInfoProvider(std::string creditId);

    BestiaryUICollectionInfo GetEntryUICollectionInfo() const override;

private:
    bool IsIncludedInCurrentWorld() const;
    BestiaryEntryUnlockState GetLowestAvailableUnlockStateFromEntriesThatAreInWorld() const;
    BestiaryEntryUnlockState StateOf(const std::string& creditId) const;

    std::string _persistentIdentifierToCheck;
    int _killCountNeededToFullyUnlock;
};

} // namespace sod

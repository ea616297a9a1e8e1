#pragma once

#include "game/entities/PlayerRecords.h"

namespace sod {

/// The share of a `Player` that the player file keeps, beside its `PlayerItems`.
struct PlayerCharacter {
    static constexpr int maxBuffs = 44;

    // Identity and looks.
    std::string name;
    /// A `PlayerDifficultyID`.
    uint8_t difficulty = 0;
    int hair = 0;
    uint8_t hairDye = 0;
    int skinVariant = 0;
    Color hairColor{215, 90, 55};
    Color skinColor{255, 125, 90};
    Color eyeColor{105, 90, 75};
    Color shirtColor{175, 165, 140};
    Color underShirtColor{160, 180, 215};
    Color pantsColor{255, 230, 175};
    Color shoeColor{160, 105, 60};
    Array<bool, 10> hideVisibleAccessory{};
    /// Bit 0 hides the pet, bit 1 the light pet.
    BitsByte hideMisc{};

    // Life and mana. The maxima are the permanent ones.
    int statLife = 100;
    int statLifeMax = 100;
    int statMana = 0;
    int statManaMax = 20;

    // One-time upgrades.
    bool extraAccessory = false;
    bool unlockedBiomeTorches = false;
    bool ateArtisanBread = false;
    bool usedAegisCrystal = false;
    bool usedAegisFruit = false;
    bool usedArcaneCrystal = false;
    bool usedGalaxyPearl = false;
    bool usedGummyWorm = false;
    bool usedAmbrosia = false;
    bool unlockedSuperCart = false;
    bool enabledSuperCart = true;

    // Progress.
    bool downedSiegeEventAnyDifficulty = false;
    int taxMoney = 0;
    int numberOfDeathsPVE = 0;
    int numberOfDeathsPVP = 0;
    int anglerQuestsFinished = 0;
    int golferScoreAccumulated = 0;
    int bartenderQuestLog = 0;

    BitsByte voidVaultInfo{};
    int CurrentLoadoutIndex = 0;

    Array<int, maxBuffs> buffType{};
    Array<int, maxBuffs> buffTime{};

    // The bed in each visited world: tile, world id and world name. The list ends at the first empty name.
    Array<int, 200> spX{};
    Array<int, 200> spY{};
    Array<int, 200> spI{};
    Array<std::string, 200> spN{};

    // Settings.
    bool hbLocked = false;
    Array<bool, 13> hideInfo{};
    /// By `Player::BuilderAccToggleIDs`; 0 is on. Only the ruler line starts off.
    Array<int, 12> builderAccStatus{1};
    SelectionRadial DpadRadial{SelectionRadial::SelectionMode::Dpad4};
    SavedPlayerDataWithAnnoyingRules savedPerPlayerFieldsThatArentInThePlayerClass{};

    // Death.
    bool dead = false;
    int respawnTimer = 0;
    /// In the binary date form, UTC.
    int64_t lastTimePlayerWasSaved = 0;
};

} // namespace sod

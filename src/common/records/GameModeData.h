// The rules that differ between the game modes.
#pragma once

#include "content/ids/GameStateIDs.h"

namespace sod {

// The defaults are the normal mode's values, so each mode below names only what it changes.
struct GameModeData {
    // The constants are defined after the struct, because a member of the struct's own type cannot
    // be initialised while that type is still incomplete.
    static const GameModeData NormalMode;
    static const GameModeData ExpertMode;
    static const GameModeData MasterMode;
    static const GameModeData CreativeMode;

    int Id = 0;
    /// Master mode counts as expert too.
    bool IsExpertMode = false;
    bool IsMasterMode = false;
    bool IsJourneyMode = false;
    float EnemyMaxLifeMultiplier = 1;
    float EnemyDamageMultiplier = 1;
    float DebuffTimeMultiplier = 1;
    float KnockbackToEnemiesMultiplier = 1;
    float TownNPCDamageMultiplier = 1;
    // None of the four modes sets this, so it is 1 in all of them.
    float EnemyDefenseMultiplier = 1;
    float EnemyMoneyDropMultiplier = 1;
};

// Everything but the id comes from the defaults above.
inline constexpr GameModeData GameModeData::NormalMode{.Id = GameModeID::Normal};

inline constexpr GameModeData GameModeData::ExpertMode{
    .Id = GameModeID::Expert,
    .IsExpertMode = true,
    .EnemyMaxLifeMultiplier = 2,
    .EnemyDamageMultiplier = 2,
    .DebuffTimeMultiplier = 2,
    .KnockbackToEnemiesMultiplier = 0.9f,
    .TownNPCDamageMultiplier = 1.5f,
    .EnemyMoneyDropMultiplier = 2.5f,
};

inline constexpr GameModeData GameModeData::MasterMode{
    .Id = GameModeID::Master,
    .IsExpertMode = true,
    .IsMasterMode = true,
    .EnemyMaxLifeMultiplier = 3,
    .EnemyDamageMultiplier = 3,
    .DebuffTimeMultiplier = 2.5f,
    .KnockbackToEnemiesMultiplier = 0.8f,
    .TownNPCDamageMultiplier = 1.75f,
    .EnemyMoneyDropMultiplier = 2.5f,
};

// Keeps the enemy multipliers at 1, yet its town NPC damage of 2 is above master mode's 1.75.
inline constexpr GameModeData GameModeData::CreativeMode{
    .Id = GameModeID::Creative,
    .IsJourneyMode = true,
    .TownNPCDamageMultiplier = 2,
};

} // namespace sod

#pragma once

namespace sod {

/// The fixed rules of one of the four game modes.
struct GameModeData {
    int Id = 0;
    /// Set in master mode too.
    bool IsExpertMode = false;
    bool IsMasterMode = false;
    bool IsJourneyMode = false;
    float EnemyMaxLifeMultiplier = 1;
    float EnemyDamageMultiplier = 1;
    float DebuffTimeMultiplier = 1;
    float KnockbackToEnemiesMultiplier = 1;
    float TownNPCDamageMultiplier = 1;
    float EnemyDefenseMultiplier = 1;
    float EnemyMoneyDropMultiplier = 1;

    static const GameModeData NormalMode;
    static const GameModeData ExpertMode;
    static const GameModeData MasterMode;
    static const GameModeData CreativeMode;

    constexpr bool operator==(const GameModeData&) const = default;
};

inline constexpr GameModeData GameModeData::NormalMode{};

inline constexpr GameModeData GameModeData::ExpertMode{
    .Id = 1,
    .IsExpertMode = true,
    .EnemyMaxLifeMultiplier = 2,
    .EnemyDamageMultiplier = 2,
    .DebuffTimeMultiplier = 2,
    .KnockbackToEnemiesMultiplier = 0.9f,
    .TownNPCDamageMultiplier = 1.5f,
    .EnemyMoneyDropMultiplier = 2.5f,
};

inline constexpr GameModeData GameModeData::MasterMode{
    .Id = 2,
    .IsExpertMode = true,
    .IsMasterMode = true,
    .EnemyMaxLifeMultiplier = 3,
    .EnemyDamageMultiplier = 3,
    .DebuffTimeMultiplier = 2.5f,
    .KnockbackToEnemiesMultiplier = 0.8f,
    .TownNPCDamageMultiplier = 1.75f,
    .EnemyMoneyDropMultiplier = 2.5f,
};

inline constexpr GameModeData GameModeData::CreativeMode{.Id = 3, .IsJourneyMode = true, .TownNPCDamageMultiplier = 2};

/// The difficulty an NPC plays at: that of the world's mode, or that of a strength override when it is higher.
class NPCStrengthHelper {
public:
    constexpr NPCStrengthHelper(const GameModeData& data, float strength, bool isGetGoodWorld)
        : _strengthOverride(strength),
          _gameModeDifficulty(1.0f + data.IsExpertMode + data.IsMasterMode + isGetGoodWorld) {}

    constexpr bool IsExpertMode() const { return Reaches(2); }
    constexpr bool IsMasterMode() const { return Reaches(3); }
    constexpr bool ExtraDamageForGetGoodWorld() const { return Reaches(4); }

private:
    constexpr bool Reaches(float level) const { return _strengthOverride >= level || _gameModeDifficulty >= level; }

    float _strengthOverride;
    float _gameModeDifficulty;
};

} // namespace sod

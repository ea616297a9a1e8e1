#pragma once

#include "game/entities/Player.h"

namespace sod {

/// What a buff or a worn item does to a player for one tick. The numbers are added to the player's own.
struct StatBonus {
    int statDefense = 0;
    int lifeRegen = 0;
    int statManaMax2 = 0;
    int manaRegenBonus = 0;
    int maxMinions = 0;
    int maxTurrets = 0;
    int aggro = 0;
    int armorPenetration = 0;
    int allCrit = 0;
    int meleeCrit = 0;
    int rangedCrit = 0;
    int magicCrit = 0;
    int fishingSkill = 0;
    int blockRange = 0;
    int lavaMax = 0;
    int spikedBoots = 0;
    int extraFall = 0;
    float allDamage = 0;
    float meleeDamage = 0;
    float rangedDamage = 0;
    float magicDamage = 0;
    float minionDamage = 0;
    float arrowDamageAdditiveStack = 0;
    float minionKB = 0;
    float meleeSpeed = 0;
    float summonerWeaponSpeedBonus = 0;
    float whipRangeMultiplier = 0;
    float endurance = 0;
    float manaCost = 0;
    float manaRegenDelayBonus = 0;
    float moveSpeed = 0;
    float jumpSpeedBoost = 0;
    float pickSpeed = 0;
    float tileSpeed = 0;
    float wallSpeed = 0;

    // These replace the player's value, so the last one applied wins.
    float accRunSpeed = 0;
    int rocketBoots = 0;
    int dashType = 0;
    int counterWeight = 0;
    uint8_t meleeEnchant = 0;

    /// Raised on the player.
    std::array<bool Player::*, 7> flags{};
    /// Buffs that cannot touch the player.
    std::array<int16_t, 11> immunities{};

    void ApplyTo(Player& player) const;
};

struct BonusRow {
    int type;
    StatBonus bonus;
};

/// Finds the bonus of an item, buff or prefix in rows that outlive it.
template <int TypeCount>
class BonusTable {
public:
    constexpr BonusTable(std::initializer_list<std::span<const BonusRow>> families) {
        for (const std::span<const BonusRow> family : families) {
            for (const BonusRow& row : family) {
                _bonuses[row.type] = &row.bonus;
            }
        }
    }

    void Apply(int type, Player& player) const {
        if (const StatBonus* bonus = _bonuses[type]) {
            bonus->ApplyTo(player);
        }
    }

private:
    Array<const StatBonus*, TypeCount> _bonuses{};
};

} // namespace sod

/*
 * Applies one bundle of bonuses to a player by direct writes to the player's fields. Numbers are
 * summed first, then the replacing values are set, then flags are raised and immunities granted.
 * Nothing here undoes a bonus, so applying the same one twice counts its sums twice.
 */
#include "game/player/equipment/StatBonus.h"

#include "game/entities/Player.h"

namespace sod {
namespace {

// Zero stands for "not given", so a bonus can overwrite such a field but cannot bring it back to
// zero.
template <class T>
void ReplaceIfGiven(T& field, T value) {
    if (value != 0) {
        field = value;
    }
}

} // namespace

void StatBonus::ApplyTo(Player& player) const {
    player.statDefense += statDefense;
    player.lifeRegen += lifeRegen;
    player.statManaMax2 += statManaMax2;
    player.manaRegenBonus += manaRegenBonus;
    player.maxMinions += maxMinions;
    player.maxTurrets += maxTurrets;
    player.aggro += aggro;
    player.armorPenetration += armorPenetration;
    // The shared part goes into each of the three: allCrit 10 with meleeCrit 5 gives melee 15,
    // ranged 10 and magic 10.
    player.meleeCrit += allCrit + meleeCrit;
    player.rangedCrit += allCrit + rangedCrit;
    player.magicCrit += allCrit + magicCrit;
    player.fishingSkill += fishingSkill;
    player.blockRange += blockRange;
    player.lavaMax += lavaMax;
    player.spikedBoots += spikedBoots;
    player.extraFall += extraFall;
    player.meleeDamage += allDamage + meleeDamage;
    player.rangedDamage += allDamage + rangedDamage;
    player.magicDamage += allDamage + magicDamage;
    player.minionDamage += allDamage + minionDamage;
    player.arrowDamageAdditiveStack += arrowDamageAdditiveStack;
    player.minionKB += minionKB;
    player.meleeSpeed += meleeSpeed;
    player.summonerWeaponSpeedBonus += summonerWeaponSpeedBonus;
    player.whipRangeMultiplier += whipRangeMultiplier;
    player.endurance += endurance;
    player.manaCost += manaCost;
    player.manaRegenDelayBonus += manaRegenDelayBonus;
    player.moveSpeed += moveSpeed;
    player.jumpSpeedBoost += jumpSpeedBoost;
    player.pickSpeed += pickSpeed;
    player.tileSpeed += tileSpeed;
    player.wallSpeed += wallSpeed;

    ReplaceIfGiven(player.accRunSpeed, accRunSpeed);
    ReplaceIfGiven(player.rocketBoots, rocketBoots);
    ReplaceIfGiven(player.vanityRocketBoots, rocketBoots);
    ReplaceIfGiven(player.dashType, dashType);
    ReplaceIfGiven(player.counterWeight, counterWeight);
    ReplaceIfGiven(player.meleeEnchant, meleeEnchant);

    // The array has a fixed size and its unused entries are null, which must not be dereferenced.
    for (const auto flag : flags) {
        if (flag != nullptr) {
            player.*flag = true;
        }
    }
    // Unused entries are 0 here, so 0 cannot name a buff.
    for (const int buff : immunities) {
        if (buff != 0) {
            player.buffImmune[buff] = true;
        }
    }
}

} // namespace sod

// A weapon's damage in a player's hands.
#include "base/utils/AnyOf.h"
#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

// The specialist test comes first, so a weapon listed by type gets that multiplier whatever ammo
// it uses. Ammo in none of the lists leaves plain rangedDamage.
float RangedMultiplier(const Player& player, const Item& weapon) {
    const bool specialist = IsAnyOf(weapon.type, {ItemID::Harpoon, ItemID::PiranhaGun, ItemID::Toxikarp,
                                                  ItemID::PainterPaintballGun, ItemID::AleThrowingGlove}) ||
                            IsAnyOf(weapon.useAmmo, {AmmoID::Rocket, AmmoID::StyngerBolt, AmmoID::JackOLantern,
                                                     AmmoID::NailFriendly, AmmoID::Coin, AmmoID::Flare, AmmoID::Dart,
                                                     AmmoID::Snowball, AmmoID::Sand, AmmoID::FallenStar, AmmoID::Gel});
    if (specialist) {
        return player.specialistEffectiveDamage();
    }
    if (IsAnyOf(weapon.useAmmo, {AmmoID::Bullet, AmmoID::CandyCorn})) {
        return player.gunEffectiveDamage();
    }
    return IsAnyOf(weapon.useAmmo, {AmmoID::Arrow, AmmoID::Stake}) ? player.bowEffectiveDamage() : player.rangedDamage;
}

// The first flag that is set decides, in the order melee, ranged, magic, summon. A weapon with
// none of them keeps its base damage.
float ClassMultiplier(const Player& player, const Item& weapon) {
    if (weapon.melee) {
        return player.meleeDamage;
    }
    if (weapon.ranged) {
        return RangedMultiplier(player, weapon);
    }
    if (weapon.magic) {
        return player.magicDamage;
    }
    return weapon.summon ? player.minionDamage : 1;
}

} // namespace

// Zero or negative damage comes back unscaled; the rest is cut to a whole number.
int Player::GetWeaponDamage(const Item& sItem) const {
    // The small addition keeps a product that should be whole from being cut to one less.
    return sItem.damage <= 0 ? sItem.damage : ToInt(ClassMultiplier(*this, sItem) * sItem.damage + 0.000005f);
}

float Player::bowEffectiveDamage() const {
    // Divides the multiplying part out so that the arrow bonus joins the additive part, then puts
    // it back. With rangedDamage 1.32, rangedMultDamage 1.2 and a stack of 0.1 this is 1.2 * (1.1
    // + 0.1) = 1.44, before arrowDamage. rangedMultDamage must not be 0.
    return arrowDamage * (rangedMultDamage * (rangedDamage / rangedMultDamage + arrowDamageAdditiveStack));
}

float Player::gunEffectiveDamage() const {
    return rangedDamage * bulletDamage;
}

float Player::specialistEffectiveDamage() const {
    return rangedDamage * rocketDamage;
}

// Rolls for a strong bee and remembers the result in makeStrongBee, which beeDamage and beeKB
// read. Call it first for each bee, or those two follow the previous roll.
int Player::beeType() {
    makeStrongBee = strongBees && Main::rand().Next(2) == 0;
    return makeStrongBee ? ProjectileID::GiantBee : ProjectileID::Bee;
}

int Player::beeDamage(int dmg) const {
    // Adds 1 to 3 for a strong bee and 0 or 1 for a normal one, as the upper bound is left out.
    return dmg + (makeStrongBee ? Main::rand().Next(1, 4) : Main::rand().Next(2));
}

float Player::beeKB(float KB) const {
    return makeStrongBee ? KB * 1.1f + 0.5f : KB;
}

} // namespace sod

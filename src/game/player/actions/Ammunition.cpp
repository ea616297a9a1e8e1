// Choosing and spending ammunition.
#include "base/utils/AnyOf.h"
#include "content/ids/AmmoSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Player.h"
#include "game/entities/Slots.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Supplies.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

// The first hit wins, and null means there is nothing to shoot. Coin slots are searched between
// the two supply searches, and only for coin ammunition.
Item* FindAmmo(Player& player, int ammoClass) {
    const auto matches = [ammoClass](const Item& item) { return item.ammo == ammoClass; };
    if (Item* loaded = FindSupply(player, matches, 0)) {
        return loaded;
    }
    for (int slot = kFirstCoinSlot; ammoClass == AmmoID::Coin && slot < kFirstAmmoSlot; ++slot) {
        // The class alone is not enough, since this loop has to pass over a slot whose stack is
        // empty.
        if (matches(player.inventory[slot]) && player.inventory[slot].stack > 0) {
            return &player.inventory[slot];
        }
    }
    return FindSupply(player, matches);
}

std::optional<int> PickAmmo_TryFindingSpecificMatches(int launcher, int ammo) {
    const auto& matches = AmmoID::Sets::SpecificLauncherAmmoProjectileMatches;
    const auto row = matches.find(launcher);
    // Empty both when the launcher has no row and when its row lacks this ammunition. The contains
    // check comes first because at would throw.
    return row != matches.end() && row->second.contains(ammo) ? std::optional(row->second.at(ammo)) : std::nullopt;
}

// Goes from the most specific rule to the most general. The weapon's own projectile is the base
// for an offset in some cases and the fallback in the last one.
int ProjectileOfAmmo(const Item& weapon, const Item& ammo, int weaponsOwn) {
    if (const auto match = PickAmmo_TryFindingSpecificMatches(weapon.type, ammo.type)) {
        return *match;
    }
    if (weapon.type == ItemID::Celeb2 || weapon.type == ItemID::SnowmanCannon) {
        const int first = weapon.type == ItemID::Celeb2 ? ProjectileID::Celeb2Rocket : ProjectileID::RocketSnowmanI;
        // Relies on item and projectile ids running in step: the item whose type equals
        // AmmoID::Rocket gives the first projectile, and the next item id gives the next
        // projectile.
        return first + ammo.type - AmmoID::Rocket;
    }
    if (weapon.useAmmo == AmmoID::Rocket || weapon.useAmmo == AmmoID::Solution) {
        // For these classes shoot is an offset and not a projectile id, so a shoot of 3 means the
        // weapon's own projectile plus 3.
        return weaponsOwn + ammo.shoot;
    }
    return ammo.shoot > 0 ? ammo.shoot : weaponsOwn;
}

// Some bows change only wooden arrows or one special arrow, while others turn whatever is loaded
// into their own.
int ConvertedByBow(int bow, int arrow) {
    const bool wooden = arrow == ProjectileID::WoodenArrowFriendly;
    switch (bow) {
    case ItemID::HellwingBow:
        return wooden ? ProjectileID::Hellwing : arrow;
    case ItemID::FairyQueenRangedItem:
        return wooden ? ProjectileID::FairyQueenRangedItemShot : arrow;
    case ItemID::ShadowFlameBow:
        return ProjectileID::ShadowFlameArrow;
    case ItemID::BloodRainBow:
        return ProjectileID::BloodArrow;
    case ItemID::SkeletonBow:
        return arrow == ProjectileID::BoneArrowFromMerchant ? ProjectileID::BoneArrow : arrow;
    default:
        return arrow;
    }
}

void ApplyUpgrades(const Player& player, const Item& ammo, int& projectile, int& damage) {
    static constexpr std::pair<int, int> kSands[] = {{ItemID::CrimsandBlock, ProjectileID::CrimsandBallGun},
                                                     {ItemID::PearlsandBlock, ProjectileID::PearlSandBallGun},
                                                     {ItemID::EbonsandBlock, ProjectileID::EbonsandBallGun}};
    for (const auto& [sand, ball] : kSands) {
        // Once the projectile has changed, no later row can match, so the bonus is added at most
        // once.
        if (projectile == ProjectileID::SandBallGun && ammo.type == sand) {
            projectile = ball;
            damage += 5;
        }
    }
    // The bow's own arrow goes before the quiver, so bee arrows do not get the quiver's 2 damage.
    // An arrow already converted by ConvertedByBow is no longer wooden and gets neither.
    if (projectile == ProjectileID::WoodenArrowFriendly && player.HeldItem().type == ItemID::BeesKnees) {
        projectile = ProjectileID::BeeArrow;
    } else if (projectile == ProjectileID::WoodenArrowFriendly && player.hasMoltenQuiver) {
        projectile = ProjectileID::FireArrow;
        damage += 2;
    }
}

// Judged by the ammunition used, so weapons that fire stakes share the bonuses of bows.
bool IsBow(const Item& weapon) {
    return weapon.useAmmo == AmmoID::Arrow || weapon.useAmmo == AmmoID::Stake;
}

// Any one success saves the shot. The chances are drawn independently: the ammo box and the ammo
// potion, at one in five each, together save 1 - 0.8 * 0.8 = 36 percent.
bool IsAmmoSaved(const Player& player, const Item& weapon, int projectile) {
    struct Chance {
        bool applies;
        int oneIn;
        /// The one draw in so many is the one that does not save.
        bool inverted = false;
    };
    const int type = weapon.type;
    const Chance chances[] = {
        {type == ItemID::VortexBeater || type == ItemID::Phantasm, 3, true},
        {type == ItemID::Celeb2, 2},
        {type == ItemID::Clentaminator2, 3},
        {player.magicQuiver && IsBow(weapon), 5},
        {player.ammoBox, 5},
        {player.ammoPotion, 5},
        {type == ItemID::CandyCornRifle || type == ItemID::Minishark, 3},
        {IsAnyOf(type, {ItemID::Gatligator, ItemID::Megashark, ItemID::ChainGun}), 2},
        {type == ItemID::SDMG, 3, true},
        {player.huntressAmmoCost90, 10},
        {player.chloroAmmoCost80, 5},
        {player.ammoCost80, 5},
        {player.ammoCost75, 4},
        {Main::remixWorld && type == ItemID::SnowballCannon, 2},
    };
    bool saved = false;
    for (const Chance& chance : chances) {
        // A chance that applies is drawn even when an earlier one has already saved the shot. An
        // inverted one in three saves on two draws of three.
        saved |= chance.applies && (Main::rand().Next(chance.oneIn) == 0) != chance.inverted;
    }
    // Weapons that fire several times in one use pay for only one of those.
    const bool sprays =
        projectile == ProjectileID::Flames || type == ItemID::Clentaminator || type == ItemID::Clentaminator2;
    // With a useAnimation of 30, the first test saves while itemAnimation is above 22. For sprays
    // with an itemAnimationMax of 30 and a useTime of 5, values below 25 save and those from 25 up
    // pay.
    return saved || (type == ItemID::FairyQueenRangedItem && player.itemAnimation > weapon.useAnimation - 8) ||
           (type == ItemID::ClockworkAssaultRifle && !ItemAnimationJustStarted(player)) ||
           (sprays && player.itemAnimation < player.itemAnimationMax - weapon.useTime);
}

} // namespace

// The reference parameters come in with the weapon's own values and leave with the ammunition's
// share added. Without ammunition only usedAmmoItemId is written, so canShoot stays as the caller
// set it.
void Player::PickAmmo(const Item& sItem, int& projToShoot, float& speed, bool& canShoot, int& Damage, float& KnockBack,
                      int& usedAmmoItemId, bool dontConsume) {
    usedAmmoItemId = ItemID::None;
    Item* ammo = FindAmmo(*this, sItem.useAmmo);
    if (ammo == nullptr) {
        return;
    }
    canShoot = true;
    usedAmmoItemId = ammo->type;
    projToShoot = ConvertedByBow(sItem.type, ProjectileOfAmmo(sItem, *ammo, projToShoot));
    ApplyUpgrades(*this, *ammo, projToShoot, Damage);

    speed += ammo->shootSpeed;
    if (magicQuiver && IsBow(sItem)) {
        KnockBack *= 1.1f;
        speed *= 1.1f;
    }
    // Only the ammunition's share is scaled here: 10 damage at a rangedDamage of 1.5 adds 15.
    // Negative damage counts as zero for ranged ammunition.
    Damage += ammo->ranged ? ToInt(rangedDamage * Max(0, ammo->damage)) : ammo->damage;
    if (archery && IsBow(sItem)) {
        // The boost stops at 20 but never slows a faster shot: 18 becomes 20, and 22 stays 22.
        speed = Max(speed, Min(speed * 1.2f, 20.0f));
        Damage = ToInt(Damage * 1.1);
    }
    KnockBack += ammo->knockBack;

    // The projectile passed here is the final one, because the spray test depends on it.
    if (!IsAmmoSaved(*this, sItem, projToShoot) && !dontConsume && ammo->consumable) {
        SpendOne(*ammo);
    }
}

float Player::GetWeaponKnockback(const Item& sItem, float KnockBack) const {
    // A stealth of 1 gives no bonus and a stealth of 0 gives 1.5. With both armour effects the
    // factor applies twice, up to 2.25.
    const float ambush = sItem.ranged ? 1 + 0.5f * (1 - stealth) : 1;
    KnockBack += sItem.summon ? minionKB : 0;
    KnockBack *= sItem.melee && kbGlove ? 2 : 1;
    KnockBack *= kbBuff ? 1.5f : 1;
    KnockBack *= shroomiteStealth ? ambush : 1;
    return KnockBack * (setVortex ? ambush : 1);
}

} // namespace sod

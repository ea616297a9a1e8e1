#include "game/items/defaults/Setters.h"

#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"

namespace sod::ItemDefaults {
namespace {

constexpr int kQuestRarity = -11;

struct SeaShell {
    int type;
    int style;
    int value;
};

constexpr SeaShell kRareShells[] = {
    {ItemID::Starfish, 1, 50 * Item::silver},
    {ItemID::LightningWhelkShell, 2, Item::gold},
    {ItemID::TulipShell, 3, Item::gold},
    {ItemID::JunoniaShell, 4, 5 * Item::gold},
};

void Usable(Item& item, int style, UseTicks use) {
    item.useStyle = ToByte(style);
    SetUse(item, use);
}

void Consumable(Item& item) {
    item.consumable = true;
    item.maxStack = Item::CommonMaxStack;
}

void Placeable(Item& item) {
    Usable(item, ItemUseStyleID::Swing, {15, 10});
    Consumable(item);
    item.useTurn = true;
    item.autoReuse = true;
}

/// The projectile does the hitting, not the item.
void Shoots(Item& item, int projectile, float speed) {
    item.shoot = projectile;
    item.shootSpeed = speed;
    item.noMelee = true;
}

} // namespace

void SetSize(Item& item, Size size) {
    item.width = size.width;
    item.height = size.height;
}

void SetUse(Item& item, UseTicks use) {
    item.useAnimation = use.animation;
    item.useTime = use.time;
}

void SetWeaponValues(Item& item, int damage, float knockback, int bonusCritChance) {
    item.damage = damage;
    item.knockBack = knockback;
    item.crit = bonusCritChance;
}

void DefaultToAccessory(Item& item, int width, int height) {
    SetSize(item, {width, height});
    item.accessory = true;
}

void DefaultToHeadgear(Item& item, int width, int height, int helmetArtID) {
    SetSize(item, {width, height});
    item.headSlot = helmetArtID;
}

void DefaultToMount(Item& item, int mount) {
    SetSize(item, {36, 26});
    item.mountType = mount;
}

void DefaultToVanitypet(Item& item, int projectile, int buff) {
    SetSize(item, {16, 30});
    Usable(item, ItemUseStyleID::Swing, 20);
    item.UseSound = &SoundID::Item2;
    item.shoot = projectile;
    item.buffType = buff;
    item.damage = 0;
    item.noMelee = true;
    item.SetShopValues(3, 10 * Item::gold);
}

void DefaultToPlaceableTile(Item& item, int tile, int style) {
    SetSize(item, {14, 14});
    Placeable(item);
    item.createTile = tile;
    item.placeStyle = style;
}

void DefaultToPlaceableWall(Item& item, int wall) {
    SetSize(item, {12, 12});
    Placeable(item);
    item.useTime = Item::WALL_PLACEMENT_USETIME;
    item.createWall = wall;
}

void DefaultToTorch(Item& item, int style, bool allowWaterPlacement) {
    DefaultToPlaceableTile(item, TileID::Torches, style);
    SetSize(item, {10, 12});
    item.flame = true;
    item.holdStyle = ItemHoldStyleID::HoldFront;
    item.noWet = !allowWaterPlacement;
    item.value = 60;
}

void DefaultToMusicBox(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::MusicBoxes, style);
    DefaultToAccessory(item, 24, 24);
    item.maxStack = 1;
    item.hasVanityEffects = true;
    item.SetShopValues(4, 10 * Item::gold);
}

void DefaultToSeaShell(Item& item) {
    DefaultToPlaceableTile(item, TileID::BeachPiles);
    SetSize(item, {22, 22});
    item.useTurn = false;
    item.value = 25 * Item::silver;
    for (const SeaShell& shell : kRareShells) {
        if (shell.type == item.type) {
            item.placeStyle = shell.style;
            item.value = shell.value;
        }
    }
}

void DefaultToCapturedCritter(Item& item, int npcType) {
    SetSize(item, {12, 12});
    Placeable(item);
    item.noUseGraphic = true;
    item.makeNPC = ToShort(npcType);
}

void DefaultToQuestFish(Item& item) {
    SetSize(item, {26, 26});
    item.questItem = true;
    item.uniqueStack = true;
    item.maxStack = 1;
    item.rare = kQuestRarity;
}

void DefaultToGolfBall(Item& item, int projectile) {
    DefaultToAccessory(item, 18, 20);
    Usable(item, ItemUseStyleID::Swing, 15);
    Shoots(item, projectile, 12);
    item.UseSound = &SoundID::Item1;
    item.noUseGraphic = true;
    item.hasVanityEffects = true;
    item.maxStack = 1;
    item.SetShopValues(2, Item::gold);
}

void DefaultToGolfClub(Item& item, int width, int height) {
    SetSize(item, {width, height});
    Usable(item, ItemUseStyleID::GolfPlay, 12);
    Shoots(item, ProjectileID::GolfClubHelper, 6);
    item.holdStyle = ItemHoldStyleID::HoldGolfClub;
    item.channel = true;
    item.UseSound = nullptr;
}

void DefaultToLawnMower(Item& item, int width, int height) {
    SetSize(item, {width, height});
    Usable(item, ItemUseStyleID::MowTheLawn, {30, 10});
    item.holdStyle = ItemHoldStyleID::HoldFront;
    item.autoReuse = true;
    item.UseSound = &SoundID::Item23;
}

void DefaultToGuitar(Item& item, int width, int height) {
    SetSize(item, {width, height});
    Usable(item, ItemUseStyleID::Guitar, 12);
    item.holdStyle = ItemHoldStyleID::HoldGuitar;
    item.autoReuse = true;
}

void DefaultTokite(Item& item, int projectile) {
    SetSize(item, {20, 28});
    DefaultToThrownWeapon(item, projectile, 30, 2, false);
    item.consumable = false;
    item.ranged = false;
    item.noUseGraphic = true;
    item.maxStack = 1;
    item.SetShopValues(1, 2 * Item::gold);
}

void DefaultToBow(Item& item, int singleShotTime, float shotVelocity, bool hasAutoReuse) {
    DefaultToRangedWeapon(item, ProjectileID::WoodenArrowFriendly, AmmoID::Arrow, singleShotTime, shotVelocity,
                          hasAutoReuse);
    SetSize(item, {14, 30});
    item.UseSound = &SoundID::Item5;
}

void DefaultToRangedWeapon(Item& item, int projectile, int ammoID, int singleShotTime, float shotVelocity,
                           bool hasAutoReuse) {
    Usable(item, ItemUseStyleID::Shoot, singleShotTime);
    Shoots(item, projectile, shotVelocity);
    item.useAmmo = ammoID;
    item.autoReuse = hasAutoReuse;
    item.ranged = true;
}

void DefaultToThrownWeapon(Item& item, int projectile, int singleShotTime, float shotVelocity, bool hasAutoReuse) {
    Usable(item, ItemUseStyleID::Swing, singleShotTime);
    Shoots(item, projectile, shotVelocity);
    Consumable(item);
    item.autoReuse = hasAutoReuse;
    item.ranged = true;
}

void DefaultToMagicWeapon(Item& item, int projectile, int singleShotTime, float shotVelocity, bool hasAutoReuse) {
    Usable(item, ItemUseStyleID::Shoot, singleShotTime);
    Shoots(item, projectile, shotVelocity);
    item.autoReuse = hasAutoReuse;
    item.magic = true;
}

void DefaultToStaff(Item& item, int projectile, float shotVelocity, int singleShotTime, int manaPerShot) {
    DefaultToMagicWeapon(item, projectile, singleShotTime, shotVelocity, true);
    SetSize(item, {40, 40});
    item.mana = manaPerShot;
    item.UseSound = &SoundID::Item43;
}

void DefaultToSpear(Item& item, int projectile, float pushForwardSpeed, int animationTime) {
    SetSize(item, {32, 32});
    Usable(item, ItemUseStyleID::Shoot, animationTime);
    Shoots(item, projectile, pushForwardSpeed);
    item.noUseGraphic = true;
    item.melee = true;
    item.UseSound = &SoundID::Item1;
}

void DefaultToWhip(Item& item, int projectile, int damage, float knockback, float shootSpeed, int animationTime) {
    SetSize(item, {18, 18});
    Usable(item, ItemUseStyleID::Swing, animationTime);
    Shoots(item, projectile, shootSpeed);
    item.damage = damage;
    item.knockBack = knockback;
    item.autoReuse = false;
    item.summon = true;
    item.noUseGraphic = true;
    item.UseSound = &SoundID::Item152;
}

void DefaultToSolution(Item& item, int spray) {
    SetSize(item, {10, 12});
    Consumable(item);
    // The sprayer adds this to its own projectile.
    item.shoot = spray - ProjectileID::PureSpray;
    item.ammo = AmmoID::Solution;
    item.SetShopValues(3, 15 * Item::silver);
}

void DefaultToFood(Item& item, int width, int height, int buff, int duration, bool useGulpSound, int animationTime) {
    SetSize(item, {width, height});
    Usable(item, useGulpSound ? ItemUseStyleID::DrinkLiquid : ItemUseStyleID::EatFood, animationTime);
    Consumable(item);
    item.UseSound = useGulpSound ? &SoundID::Item3 : &SoundID::Item2;
    item.useTurn = true;
    item.buffType = buff;
    item.buffTime = duration;
    item.SetShopValues(1, 20 * Item::silver);
}

void DefaultToHealingPotion(Item& item, int width, int height, int healingAmount, int animationTime) {
    SetSize(item, {width, height});
    Usable(item, ItemUseStyleID::DrinkLiquid, animationTime);
    Consumable(item);
    item.UseSound = &SoundID::Item3;
    item.useTurn = true;
    item.potion = true;
    item.healLife = healingAmount;
    item.SetShopValues(1, 20 * Item::silver);
}

} // namespace sod::ItemDefaults

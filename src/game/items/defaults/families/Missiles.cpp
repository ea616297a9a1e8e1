// Ammunition, and whatever is thrown by hand.
#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Describes ammunition, thrown weapons, bombs, glowsticks and other throwables as constant tables,
// each with a Define function that copies one row into an Item. AddMissiles registers these pairs
// with the catalogue, which has to pick the row for an item id, since the Define functions do not
// read a row's type. Field defaults hold the common case of a table, so a row states what differs,
// and changing a default changes each row that leaves the field out. Most of the Define functions
// set the Item's fields one by one, while solutions and thrown weapons start from a DefaultTo
// helper.
struct Arrow {
    int type;
    // The shape of a single arrow. EndlessQuiver is the one row that replaces it, with 26 by 26.
    Size size = {10, 28};
    int damage;
    // WoodenArrow alone lowers this, to 2. EndlessQuiver fires the same projectile with the same
    // damage of 5, but keeps 2.5 here and has a shootSpeed of 4 against 3.
    float knockBack = 2.5f;
    int shoot;
    float shootSpeed;
    int rare = 0;
    int value;
    // EndlessQuiver sets this to 1 and consumable to false. The two belong together: an item that
    // is not used up has no need of a stack.
    int maxStack = Item::CommonMaxStack;
    bool consumable = true;
};

// clang-format off
constexpr Arrow kArrows[] = {
    {.type = ItemID::WoodenArrow, .damage = 5, .knockBack = 2, .shoot = ProjectileID::WoodenArrowFriendly,
     .shootSpeed = 3, .value = 5},
    {.type = ItemID::FlamingArrow, .damage = 7, .shoot = ProjectileID::FireArrow, .shootSpeed = 3.5f, .value = 10},
    {.type = ItemID::FrostburnArrow, .damage = 8, .shoot = ProjectileID::FrostburnArrow, .shootSpeed = 3.5f,
     .value = 15},
    {.type = ItemID::BoneArrow, .damage = 8, .shoot = ProjectileID::BoneArrowFromMerchant, .shootSpeed = 3.5f,
     .value = 15},
    {.type = ItemID::JestersArrow, .damage = 10, .shoot = ProjectileID::JestersArrow, .shootSpeed = 3.75f, .rare = 1,
     .value = 80},
    {.type = ItemID::UnholyArrow, .damage = 11, .shoot = ProjectileID::UnholyArrow, .shootSpeed = 3.75f, .rare = 1,
     .value = 40},
    {.type = ItemID::ShimmerArrow, .damage = 11, .shoot = ProjectileID::ShimmerArrow, .shootSpeed = 3.75f, .rare = 1,
     .value = 7},
    {.type = ItemID::HellfireArrow, .damage = 13, .shoot = ProjectileID::HellfireArrow, .shootSpeed = 4, .rare = 2,
     .value = Silver(1)},
    {.type = ItemID::HolyArrow, .damage = 13, .shoot = ProjectileID::HolyArrow, .shootSpeed = 4.25f, .rare = 3,
     .value = 80},
    {.type = ItemID::IchorArrow, .damage = 15, .shoot = ProjectileID::IchorArrow, .shootSpeed = 4.25f, .rare = 3,
     .value = 60},
    {.type = ItemID::CursedArrow, .damage = 16, .shoot = ProjectileID::CursedArrow, .shootSpeed = 4.25f, .rare = 3,
     .value = 60},
    {.type = ItemID::VenomArrow, .damage = 18, .shoot = ProjectileID::VenomArrow, .shootSpeed = 4.25f, .rare = 3,
     .value = 90},
    {.type = ItemID::ChlorophyteArrow, .damage = 17, .shoot = ProjectileID::ChlorophyteArrow, .shootSpeed = 5.25f,
     .rare = 7, .value = Silver(1)},
    {.type = ItemID::MoonlordArrow, .damage = 19, .shoot = ProjectileID::MoonlordArrow, .shootSpeed = 5.75f, .rare = 9,
     .value = 120},
    {.type = ItemID::EndlessQuiver, .size = {26, 26}, .damage = 5, .shoot = ProjectileID::WoodenArrowFriendly,
     .shootSpeed = 4, .rare = 2, .value = Silver(250), .maxStack = 1, .consumable = false},
};
// clang-format on

void DefineArrow(Item& item, const Arrow& row) {
    // No helper supplies defaults here, so a property this function does not set, such as a use
    // style, stays as it was on the Item passed in.
    SetSize(item, row.size);
    SetWeaponValues(item, row.damage, row.knockBack);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    // The same for the whole table, so code that looks for AmmoID::Arrow matches any of these
    // items, whichever projectile it shoots.
    item.ammo = AmmoID::Arrow;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = row.maxStack;
    item.ranged = true;
    // Taken from the row and not fixed to true, as DefineRound does, because EndlessQuiver must
    // not be used up.
    item.consumable = row.consumable;
}

struct Bullet {
    int type;
    Size size = {8, 8};
    int damage;
    // ChlorophyteBullet is the one row with another knockback, 4.5.
    float knockBack = 3;
    int shoot;
    // Fits the run of rows from CrystalBullet to VenomBullet, which leave out both speed and
    // rarity. The rows before and after them state their own.
    float shootSpeed = 4.75f;
    // Starts at 3, where most tables in this file start at 0. MusketBall, SilverBullet and
    // TungstenBullet therefore have to write a rarity of 0, and a new plain bullet that forgets it
    // gets 3.
    int rare = 3;
    int value;
    int maxStack = Item::CommonMaxStack;
    bool consumable = true;
};

// clang-format off
constexpr Bullet kBullets[] = {
    {.type = ItemID::MusketBall, .damage = 6, .shoot = ProjectileID::Bullet, .shootSpeed = 4, .rare = 0, .value = 7},
    {.type = ItemID::SilverBullet, .damage = 8, .shoot = ProjectileID::SilverBullet, .shootSpeed = 4, .rare = 0,
     .value = 15},
    {.type = ItemID::TungstenBullet, .damage = 9, .shoot = ProjectileID::Bullet, .shootSpeed = 4, .rare = 0,
     .value = 18},
    {.type = ItemID::MeteorShot, .damage = 8, .shoot = ProjectileID::MeteorShot, .shootSpeed = 4.25f, .rare = 1,
     .value = 12},
    {.type = ItemID::CrystalBullet, .damage = 9, .shoot = ProjectileID::CrystalBullet, .value = 30},
    {.type = ItemID::PartyBullet, .damage = 10, .shoot = ProjectileID::PartyBullet, .value = 20},
    {.type = ItemID::GoldenBullet, .damage = 10, .shoot = ProjectileID::GoldenBullet, .value = 40},
    {.type = ItemID::ExplodingBullet, .damage = 10, .shoot = ProjectileID::ExplosiveBullet, .value = 40},
    {.type = ItemID::HighVelocityBullet, .damage = 11, .shoot = ProjectileID::BulletHighVelocity, .value = 40},
    {.type = ItemID::CursedBullet, .damage = 12, .shoot = ProjectileID::CursedBullet, .value = 30},
    {.type = ItemID::IchorBullet, .damage = 12, .shoot = ProjectileID::IchorBullet, .value = 30},
    {.type = ItemID::NanoBullet, .damage = 14, .shoot = ProjectileID::NanoBullet, .value = 45},
    {.type = ItemID::VenomBullet, .damage = 15, .shoot = ProjectileID::VenomBullet, .value = 45},
    {.type = ItemID::ChlorophyteBullet, .damage = 9, .knockBack = 4.5f, .shoot = ProjectileID::ChlorophyteBullet,
     .shootSpeed = 5, .rare = 7, .value = 50},
    {.type = ItemID::MoonlordBullet, .damage = 19, .shoot = ProjectileID::MoonlordBullet, .shootSpeed = 6.25f,
     .rare = 9, .value = 60},
    {.type = ItemID::EndlessMusketPouch, .size = {26, 26}, .damage = 6, .shoot = ProjectileID::Bullet,
     .shootSpeed = 4.5f, .rare = 2, .value = Gold(5), .maxStack = 1, .consumable = false},
};
// clang-format on

void DefineBullet(Item& item, const Bullet& row) {
    SetSize(item, row.size);
    SetWeaponValues(item, row.damage, row.knockBack);
    // Two items may share a projectile: MusketBall, TungstenBullet and EndlessMusketPouch all
    // shoot ProjectileID::Bullet. The projectile id therefore does not tell which bullet was used.
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.ammo = AmmoID::Bullet;
    item.SetShopValues(row.rare, row.value);
    // Gives 1 for EndlessMusketPouch, which is also its one row with consumable false; the other
    // bullets take the common limit.
    item.maxStack = row.maxStack;
    item.ranged = true;
    item.consumable = row.consumable;
}

/// Darts, flares and the ammunition of single weapons.
struct Round {
    int type;
    // Chosen for the flares, which all leave it out and so deal 1. The darts and the ammunition of
    // single weapons state their own damage.
    int damage = 1;
    int shoot;
    float shootSpeed;
    // Also chosen for the flares. A new dart or special round must name its ammo id, or it
    // compiles without complaint and is filed as a flare.
    int ammo = AmmoID::Flare;
    int rare = 0;
    // Seed is the one row that relies on this and so has no price.
    int value = 0;
};

// clang-format off
constexpr Round kRounds[] = {
    {.type = ItemID::Seed, .damage = 3, .shoot = ProjectileID::Seed, .shootSpeed = 2, .ammo = AmmoID::Dart},
    {.type = ItemID::PoisonDart, .damage = 9, .shoot = ProjectileID::PoisonDartBlowgun, .shootSpeed = 2.5f,
     .ammo = AmmoID::Dart, .rare = 2, .value = 10},
    {.type = ItemID::CursedDart, .damage = 10, .shoot = ProjectileID::CursedDart, .shootSpeed = 2.75f,
     .ammo = AmmoID::Dart, .rare = 3, .value = 30},
    {.type = ItemID::IchorDart, .damage = 11, .shoot = ProjectileID::IchorDart, .shootSpeed = 2.75f,
     .ammo = AmmoID::Dart, .rare = 3, .value = 30},
    {.type = ItemID::CrystalDart, .damage = 13, .shoot = ProjectileID::CrystalDart, .shootSpeed = 2.75f,
     .ammo = AmmoID::Dart, .rare = 3, .value = 30},
    {.type = ItemID::Flare, .shoot = ProjectileID::Flare, .shootSpeed = 6, .value = 7},
    {.type = ItemID::BlueFlare, .shoot = ProjectileID::BlueFlare, .shootSpeed = 6, .value = 7},
    {.type = ItemID::SpelunkerFlare, .shoot = ProjectileID::SpelunkerFlare, .shootSpeed = 6.25f, .rare = 1,
     .value = 150},
    {.type = ItemID::CursedFlare, .shoot = ProjectileID::CursedFlare, .shootSpeed = 6.25f, .rare = 1, .value = 20},
    {.type = ItemID::RainbowFlare, .shoot = ProjectileID::RainbowFlare, .shootSpeed = 6.25f, .rare = 1, .value = 20},
    {.type = ItemID::ShimmerFlare, .shoot = ProjectileID::ShimmerFlare, .shootSpeed = 6.25f, .rare = 1, .value = 15},
    {.type = ItemID::StyngerBolt, .damage = 16, .shoot = ProjectileID::Stynger, .shootSpeed = 3.25f,
     .ammo = AmmoID::StyngerBolt, .rare = 5, .value = 75},
    {.type = ItemID::CandyCorn, .damage = 9, .shoot = ProjectileID::CandyCorn, .shootSpeed = 2,
     .ammo = AmmoID::CandyCorn, .value = 5},
    {.type = ItemID::ExplosiveJackOLantern, .damage = 55, .shoot = ProjectileID::JackOLantern, .shootSpeed = 2,
     .ammo = AmmoID::JackOLantern, .value = 15},
    {.type = ItemID::Stake, .damage = 24, .shoot = ProjectileID::Stake, .shootSpeed = 2, .ammo = AmmoID::Stake,
     .value = 15},
    {.type = ItemID::Nail, .damage = 28, .shoot = ProjectileID::NailFriendly, .shootSpeed = 4,
     .ammo = AmmoID::NailFriendly, .rare = 8, .value = Silver(1)},
};
// clang-format on

void DefineRound(Item& item, const Round& row) {
    SetSize(item, {12, 12});
    // The knockback of 2 is shared by the whole table, so a round that needs another one needs a
    // new field in Round.
    SetWeaponValues(item, row.damage, 2);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    // Comes from the row, unlike in DefineArrow and DefineBullet, because this table mixes several
    // kinds of ammunition.
    item.ammo = row.ammo;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.ranged = true;
    item.consumable = true;
}

/// A rocket's `shoot` is added to its launcher's. Those with none are looked up by launcher instead.
struct Rocket {
    int type;
    int damage = 40;
    // Holds an offset and not a ProjectileID, unlike shoot in the other tables here. RocketI to
    // RocketIV carry 0, 3, 6 and 9, so a launcher whose own shoot were 100 would reach 100, 103,
    // 106 and 109. Putting a full projectile id here would be added on top of the launcher's.
    int shoot = 0;
    int rare = 0;
    // Serves the four liquid rockets at the end of the table, which state nothing but their type.
    // The others name a price.
    int value = Silver(50);
};

// Damage goes by kind: 40 by default, 50 for the cluster rockets, 62 for RocketIII and RocketIV,
// and 72 for the mini nukes. Within a pair of equal damage the price still differs, as with 750
// and Silver(15) for the two cluster rockets.
constexpr Rocket kRockets[] = {
    {.type = ItemID::RocketI, .value = 50},
    {.type = ItemID::RocketII, .shoot = 3, .rare = 1, .value = 250},
    {.type = ItemID::RocketIII, .damage = 62, .shoot = 6, .rare = 1, .value = Silver(1)},
    {.type = ItemID::RocketIV, .damage = 62, .shoot = 9, .rare = 2, .value = Silver(5)},
    {.type = ItemID::ClusterRocketI, .damage = 50, .value = 750},
    {.type = ItemID::ClusterRocketII, .damage = 50, .value = Silver(15)},
    {.type = ItemID::MiniNukeI, .damage = 72, .value = Silver(5)},
    {.type = ItemID::MiniNukeII, .damage = 72, .value = Silver(10)},
    {.type = ItemID::WetRocket},
    {.type = ItemID::LavaRocket},
    {.type = ItemID::HoneyRocket},
    {.type = ItemID::DryRocket},
};

void DefineRocket(Item& item, const Rocket& row) {
    SetSize(item, {20, 14});
    SetWeaponValues(item, row.damage, 4);
    // Copied as it stands, 0 included. No shootSpeed is set beside it, so a rocket row has no say
    // in the speed.
    item.shoot = row.shoot;
    item.ammo = AmmoID::Rocket;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.ranged = true;
    item.consumable = true;
}

// Both fields are plain ints and the rows fill them by position. Swapping the fields, or the two
// values in a row, would still compile and would pair item and projectile ids the wrong way round.
struct Solution {
    int type;
    int shoot;
};

constexpr Solution kSolutions[] = {
    {ItemID::GreenSolution, ProjectileID::PureSpray},     {ItemID::BlueSolution, ProjectileID::HallowSpray},
    {ItemID::PurpleSolution, ProjectileID::CorruptSpray}, {ItemID::DarkBlueSolution, ProjectileID::MushroomSpray},
    {ItemID::RedSolution, ProjectileID::CrimsonSpray},    {ItemID::SandSolution, ProjectileID::SandSpray},
    {ItemID::SnowSolution, ProjectileID::SnowSpray},      {ItemID::DirtSolution, ProjectileID::DirtSpray},
};

void DefineSolution(Item& item, const Solution& row) {
    // Every property comes from the helper; the projectile is the one thing in which the solutions
    // differ here.
    DefaultToSolution(item, row.shoot);
}

/// Materials that a weapon burns or fires.
struct Fuel {
    int type;
    Size size;
    // Has no default, and neither has size, because the two rows share neither of them. A row that
    // left ammo out would get 0.
    int ammo;
    int rare = 0;
    int value;
    int alpha = 0;
    Color color = {};
};

// Gel is the row with an alpha and a colour; FallenStar takes 0 and the empty colour for them.
constexpr Fuel kFuels[] = {
    {.type = ItemID::Gel, .size = {10, 12}, .ammo = AmmoID::Gel, .value = 5, .alpha = 175, .color = {0, 80, 255, 100}},
    {.type = ItemID::FallenStar, .size = {18, 20}, .ammo = AmmoID::FallenStar, .rare = 1, .value = Silver(25)},
};

void DefineFuel(Item& item, const Fuel& row) {
    SetSize(item, row.size);
    // A fuel gets an ammo id but no projectile, damage or speed from this function, so whatever a
    // weapon fires with it must be decided elsewhere.
    item.ammo = row.ammo;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.alpha = row.alpha;
    item.color = row.color;
    item.consumable = true;
}

struct ThrownWeapon {
    int type;
    Size size = {18, 20};
    // Each row states it, as there is no common use time: it goes from 12 for Bone to 45 for
    // Grenade. The rows give a plain number, which converts to UseTicks.
    UseTicks use;
    int damage;
    float knockBack = 0;
    int shoot;
    float shootSpeed;
    // Snowball is the one row to set this, so it can be thrown by hand and also counts as
    // ammunition of the kind AmmoID::Snowball.
    int ammo = AmmoID::None;
    int rare = 0;
    int value = 0;
    // A pointer, so that a row can ask for no sound: the two paper airplanes set nullptr. Whatever
    // it points to must outlive the items, which an object with static storage does.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // The paper airplanes set this to false, as the two rows that also have their own size and no
    // sound.
    bool noUseGraphic = true;
};

// clang-format off
constexpr ThrownWeapon kThrownWeapons[] = {
    {.type = ItemID::Shuriken, .use = 15, .damage = 10, .shoot = ProjectileID::Shuriken, .shootSpeed = 9, .value = 15},
    {.type = ItemID::ThrowingKnife, .use = 15, .damage = 12, .knockBack = 2, .shoot = ProjectileID::ThrowingKnife,
     .shootSpeed = 10, .value = 50},
    {.type = ItemID::PoisonedKnife, .use = 15, .damage = 14, .knockBack = 2.5f, .shoot = ProjectileID::PoisonedKnife,
     .shootSpeed = 12, .value = 60},
    {.type = ItemID::Snowball, .use = 19, .damage = 7, .knockBack = 5.5f, .shoot = ProjectileID::SnowBallFriendly,
     .shootSpeed = 7, .ammo = AmmoID::Snowball},
    {.type = ItemID::SpikyBall, .use = 15, .damage = 15, .knockBack = 1, .shoot = ProjectileID::SpikyBall,
     .shootSpeed = 5, .value = 80},
    {.type = ItemID::RottenEgg, .use = 19, .damage = 13, .knockBack = 6, .shoot = ProjectileID::RottenEgg,
     .shootSpeed = 9},
    {.type = ItemID::StarAnise, .use = 15, .damage = 14, .shoot = ProjectileID::StarAnise, .shootSpeed = 12,
     .value = 25},
    {.type = ItemID::BoneDagger, .use = 14, .damage = 15, .knockBack = 1.5f, .shoot = ProjectileID::BoneDagger,
     .shootSpeed = 10, .rare = 1, .value = 50},
    {.type = ItemID::FrostDaggerfish, .use = 13, .damage = 16, .knockBack = 3.5f,
     .shoot = ProjectileID::FrostDaggerfish, .shootSpeed = 12.5f, .rare = 1, .value = 80},
    {.type = ItemID::Javelin, .use = 24, .damage = 18, .knockBack = 4.5f, .shoot = ProjectileID::JavelinFriendly,
     .shootSpeed = 11.5f, .value = 25},
    {.type = ItemID::Bone, .use = 12, .damage = 11, .knockBack = 2.5f, .shoot = ProjectileID::Bone, .shootSpeed = 8,
     .value = 50},
    {.type = ItemID::BoneJavelin, .use = 25, .damage = 22, .knockBack = 5, .shoot = ProjectileID::BoneJavelin,
     .shootSpeed = 10, .rare = 1, .value = 50},
    {.type = ItemID::MolotovCocktail, .use = 40, .damage = 24, .knockBack = 7, .shoot = ProjectileID::MolotovCocktail,
     .shootSpeed = 9, .rare = 1, .value = Silver(5)},
    {.type = ItemID::Beenade, .use = 16, .damage = 13, .knockBack = 1, .shoot = ProjectileID::Beenade, .shootSpeed = 6,
     .rare = 2, .value = Silver(2)},
    {.type = ItemID::Grenade, .use = 45, .damage = 34, .knockBack = 8, .shoot = ProjectileID::Grenade,
     .shootSpeed = 5.5f, .value = 75},
    {.type = ItemID::StickyGrenade, .use = 45, .damage = 34, .knockBack = 8, .shoot = ProjectileID::StickyGrenade,
     .shootSpeed = 5.5f, .value = 90},
    {.type = ItemID::BouncyGrenade, .use = 40, .damage = 28, .knockBack = 8, .shoot = ProjectileID::BouncyGrenade,
     .shootSpeed = 6.5f, .value = Silver(1)},
    {.type = ItemID::PartyGirlGrenade, .use = 22, .damage = 32, .knockBack = 6, .shoot = ProjectileID::PartyGirlGrenade,
     .shootSpeed = 6, .rare = 2, .value = 250},
    {.type = ItemID::PaperAirplaneA, .size = {22, 16}, .use = 17, .damage = 4, .knockBack = 2,
     .shoot = ProjectileID::PaperAirplaneA, .shootSpeed = 5, .value = Silver(50), .UseSound = nullptr,
     .noUseGraphic = false},
    {.type = ItemID::PaperAirplaneB, .size = {22, 16}, .use = 17, .damage = 4, .knockBack = 2,
     .shoot = ProjectileID::PaperAirplaneB, .shootSpeed = 5, .value = Silver(50), .UseSound = nullptr,
     .noUseGraphic = false},
};
// clang-format on

void DefineThrownWeapon(Item& item, const ThrownWeapon& row) {
    // Has to come first. The lines below replace size, sound and other values the helper may have
    // set, and calling it last could undo them. Of the use ticks only the time is handed on.
    DefaultToThrownWeapon(item, row.shoot, row.use.time, row.shootSpeed, false);
    SetSize(item, row.size);
    SetWeaponValues(item, row.damage, row.knockBack);
    // Written for every row, so a thrown weapon other than Snowball ends with AmmoID::None
    // whatever the helper left there.
    item.ammo = row.ammo;
    item.SetShopValues(row.rare, row.value);
    // May store a null pointer, so code that plays the sound has to allow for that.
    item.UseSound = row.UseSound;
    item.noUseGraphic = row.noUseGraphic;
}

struct Explosive {
    int type;
    Size size = {20, 20};
    // The three kinds of dynamite use 40 instead, along with a shootSpeed of 4 and a size of 8 by
    // 28.
    UseTicks use = 25;
    // Bombs and dynamite keep 0, while the liquid and dirt bombs write -1. A test for damage above
    // 0 treats them alike, but a comparison with 0 does not.
    int damage = 0;
    int shoot;
    float shootSpeed = 5;
    // Starts at 1, so Bomb, StickyBomb and BouncyBomb have to write 0.
    int rare = 1;
    int value;
    // False in exactly the rows whose damage is -1. A new bomb of that kind needs both values to
    // match the others.
    bool noMelee = true;
};

// clang-format off
constexpr Explosive kExplosives[] = {
    {.type = ItemID::Bomb, .shoot = ProjectileID::Bomb, .rare = 0, .value = Silver(3)},
    {.type = ItemID::StickyBomb, .shoot = ProjectileID::StickyBomb, .rare = 0, .value = 450},
    {.type = ItemID::BouncyBomb, .shoot = ProjectileID::BouncyBomb, .rare = 0, .value = 450},
    {.type = ItemID::BombFish, .shoot = ProjectileID::BombFish, .value = Silver(12)},
    {.type = ItemID::ScarabBomb, .shoot = ProjectileID::ScarabBomb, .value = Silver(12)},
    {.type = ItemID::Dynamite, .size = {8, 28}, .use = 40, .shoot = ProjectileID::Dynamite, .shootSpeed = 4,
     .value = Silver(20)},
    {.type = ItemID::StickyDynamite, .size = {8, 28}, .use = 40, .shoot = ProjectileID::StickyDynamite, .shootSpeed = 4,
     .value = Silver(20)},
    {.type = ItemID::BouncyDynamite, .size = {8, 28}, .use = 40, .shoot = ProjectileID::BouncyDynamite, .shootSpeed = 4,
     .value = Silver(20)},
    {.type = ItemID::WetBomb, .damage = -1, .shoot = ProjectileID::WetBomb, .value = Silver(25), .noMelee = false},
    {.type = ItemID::LavaBomb, .damage = -1, .shoot = ProjectileID::LavaBomb, .value = Silver(25), .noMelee = false},
    {.type = ItemID::HoneyBomb, .damage = -1, .shoot = ProjectileID::HoneyBomb, .value = Silver(25), .noMelee = false},
    {.type = ItemID::DryBomb, .damage = -1, .shoot = ProjectileID::DryBomb, .value = Silver(25), .noMelee = false},
    {.type = ItemID::DirtBomb, .damage = -1, .shoot = ProjectileID::DirtBomb, .value = Silver(5), .noMelee = false},
    {.type = ItemID::DirtStickyBomb, .damage = -1, .shoot = ProjectileID::DirtStickyBomb, .value = Silver(5),
     .noMelee = false},
};
// clang-format on

void DefineExplosive(Item& item, const Explosive& row) {
    SetSize(item, row.size);
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    // Assigned directly, since Explosive has no knockback to pass to SetWeaponValues.
    item.damage = row.damage;
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = &SoundID::Item1;
    item.noMelee = row.noMelee;
    // Fixed for all explosives, where thrown weapons and throwables let the row decide.
    item.noUseGraphic = true;
    item.consumable = true;
}

struct Glowstick {
    int type;
    int shoot;
    int rare = 0;
    // Used by StickyGlowstick and BouncyGlowstick. The plain Glowstick is cheaper and writes 10.
    int value = 20;
};

constexpr Glowstick kGlowsticks[] = {
    {.type = ItemID::Glowstick, .shoot = ProjectileID::Glowstick, .value = 10},
    {.type = ItemID::StickyGlowstick, .shoot = ProjectileID::StickyGlowstick},
    {.type = ItemID::BouncyGlowstick, .shoot = ProjectileID::BouncyGlowstick},
    {.type = ItemID::SpelunkerGlowstick, .shoot = ProjectileID::SpelunkerGlowstick, .rare = 1, .value = 150},
    {.type = ItemID::FairyGlowstick, .shoot = ProjectileID::FairyGlowstick, .rare = 1, .value = 75},
};

// Size, use time and speed are the same for every glowstick, so the table holds no more than
// projectile, rarity and price.
void DefineGlowstick(Item& item, const Glowstick& row) {
    SetSize(item, {12, 12});
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, 15);
    // Set next to the use style because a glowstick also has a pose while it is merely held; no
    // other function in this file sets one.
    item.holdStyle = ItemHoldStyleID::HoldFront;
    item.shoot = row.shoot;
    item.shootSpeed = 6;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = &SoundID::Item1;
    item.color = {255, 255, 255, 0};
    item.noMelee = true;
    item.consumable = true;
}

/// Powders, flasks, coils and toys.
struct Throwable {
    int type;
    Size size = {18, 20};
    // ConfettiGun is the one row with another style, Shoot.
    int useStyle = ItemUseStyleID::Swing;
    UseTicks use = 15;
    // Three cases occur: 0 for rows that leave it out, 20 for the three waters and -1 for
    // SmokeBomb and the globes.
    int damage = 0;
    float knockBack = 0;
    int shoot;
    float shootSpeed;
    int rare = 0;
    // The powders, the waters, the rope coils and ConfettiGun rely on this price, so a change
    // reaches all of them.
    int value = Silver(1);
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // True for the three globes and ConfettiGun, the same rows that replace the default sound.
    bool ranged = false;
    // False for the powders, the globes and ConfettiGun, which leave the item's own picture to be
    // drawn during use.
    bool noUseGraphic = true;
};

// clang-format off
constexpr Throwable kThrowables[] = {
    {.type = ItemID::PurificationPowder, .size = {16, 24}, .shoot = ProjectileID::PurificationPowder, .shootSpeed = 4,
     .noUseGraphic = false},
    {.type = ItemID::VilePowder, .size = {16, 24}, .shoot = ProjectileID::VilePowder, .shootSpeed = 4,
     .noUseGraphic = false},
    {.type = ItemID::ViciousPowder, .size = {16, 24}, .shoot = ProjectileID::ViciousPowder, .shootSpeed = 4,
     .noUseGraphic = false},
    {.type = ItemID::Fertilizer, .size = {16, 24}, .shoot = ProjectileID::Fertilizer, .shootSpeed = 4,
     .noUseGraphic = false},
    {.type = ItemID::HolyWater, .damage = 20, .knockBack = 3, .shoot = ProjectileID::HolyWater, .shootSpeed = 9,
     .rare = 3},
    {.type = ItemID::UnholyWater, .damage = 20, .knockBack = 3, .shoot = ProjectileID::UnholyWater, .shootSpeed = 9,
     .rare = 3},
    {.type = ItemID::BloodWater, .damage = 20, .knockBack = 3, .shoot = ProjectileID::BloodWater, .shootSpeed = 9,
     .rare = 3},
    {.type = ItemID::LovePotion, .shoot = ProjectileID::LovePotion, .shootSpeed = 9, .rare = 1, .value = Silver(2)},
    {.type = ItemID::StinkPotion, .shoot = ProjectileID::FoulPotion, .shootSpeed = 9, .rare = 1, .value = Silver(2)},
    {.type = ItemID::GelBalloon, .shoot = ProjectileID::GelBalloon, .shootSpeed = 9, .rare = 1, .value = Silver(2)},
    {.type = ItemID::RopeCoil, .use = 20, .shoot = ProjectileID::RopeCoil, .shootSpeed = 10},
    {.type = ItemID::VineRopeCoil, .use = 20, .shoot = ProjectileID::VineRopeCoil, .shootSpeed = 10},
    {.type = ItemID::SilkRopeCoil, .use = 20, .shoot = ProjectileID::SilkRopeCoil, .shootSpeed = 10},
    {.type = ItemID::WebRopeCoil, .use = 20, .shoot = ProjectileID::WebRopeCoil, .shootSpeed = 10},
    {.type = ItemID::SmokeBomb, .damage = -1, .shoot = ProjectileID::SmokeBomb, .shootSpeed = 6, .value = 20},
    {.type = ItemID::BeachBall, .use = 25, .shoot = ProjectileID::BeachBall, .shootSpeed = 6, .value = 20},
    {.type = ItemID::Football, .use = 20, .shoot = ProjectileID::Football, .shootSpeed = 14, .value = Silver(20)},
    {.type = ItemID::Geode, .use = 20, .shoot = ProjectileID::Geode, .shootSpeed = 6, .rare = 1, .value = Silver(50)},
    {.type = ItemID::ChumBucket, .shoot = ProjectileID::ChumBucket, .shootSpeed = 7, .rare = 1, .value = Silver(25)},
    {.type = ItemID::TreeGlobe, .size = {18, 18}, .use = 20, .damage = -1, .shoot = ProjectileID::TreeGlobe,
     .shootSpeed = 8, .rare = 2, .value = Gold(3), .UseSound = &SoundID::Item106, .ranged = true,
     .noUseGraphic = false},
    {.type = ItemID::WorldGlobe, .size = {18, 18}, .use = 20, .damage = -1, .shoot = ProjectileID::WorldGlobe,
     .shootSpeed = 8, .rare = 2, .value = Gold(3), .UseSound = &SoundID::Item106, .ranged = true,
     .noUseGraphic = false},
    {.type = ItemID::MoonGlobe, .size = {18, 18}, .use = 20, .damage = -1, .shoot = ProjectileID::MoonGlobe,
     .shootSpeed = 8, .rare = 2, .value = Gold(3), .UseSound = &SoundID::Item106, .ranged = true,
     .noUseGraphic = false},
    {.type = ItemID::ReleaseDoves, .shoot = ProjectileID::ReleaseDoves, .shootSpeed = 4, .rare = 1,
     .value = Silver(20)},
    {.type = ItemID::ReleaseLantern, .shoot = ProjectileID::ReleaseLantern, .shootSpeed = 4, .rare = 1,
     .value = Silver(20)},
    {.type = ItemID::ConfettiGun, .useStyle = ItemUseStyleID::Shoot, .shoot = ProjectileID::ConfettiGun,
     .shootSpeed = 9, .UseSound = &SoundID::Item11, .ranged = true, .noUseGraphic = false},
};
// clang-format on

void DefineThrowable(Item& item, const Throwable& row) {
    SetSize(item, row.size);
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    // Passes on a damage of 0 or -1 just like a positive one, so the sign is kept on the Item.
    SetWeaponValues(item, row.damage, row.knockBack);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = row.UseSound;
    item.ranged = row.ranged;
    // Fixed here but a row field in Explosive. SmokeBomb and WetBomb both have a damage of -1, yet
    // SmokeBomb ends with noMelee true and WetBomb with false.
    item.noMelee = true;
    item.noUseGraphic = row.noUseGraphic;
    // Every throwable is used up, ConfettiGun and the globes included, which is why they share the
    // common stack limit.
    item.consumable = true;
}

} // namespace

// Each line pairs a table with the function that takes its row type. An item that needs a property
// its table has no field for needs that field and a line in the Define function, or belongs in
// another table.
void AddMissiles(Catalogue& catalogue) {
    catalogue.Add(kArrows, DefineArrow);
    catalogue.Add(kBullets, DefineBullet);
    catalogue.Add(kRounds, DefineRound);
    catalogue.Add(kRockets, DefineRocket);
    catalogue.Add(kSolutions, DefineSolution);
    catalogue.Add(kFuels, DefineFuel);
    catalogue.Add(kThrownWeapons, DefineThrownWeapon);
    catalogue.Add(kExplosives, DefineExplosive);
    catalogue.Add(kGlowsticks, DefineGlowstick);
    catalogue.Add(kThrowables, DefineThrowable);
}

} // namespace sod::ItemDefaults

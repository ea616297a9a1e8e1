// Potions, permanent upgrades, summons, bags and other things that one use spends.
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Holds the starting stats of items that are used up, as constant tables grouped by kind: each
// table has a small row struct listing what differs within the group, and a Define function that
// copies one row onto an Item and fills in what the group shares. AddConsumables hands each table
// and its function to the Catalogue, which is the only way in, since the rest sits in an unnamed
// namespace. Rows are written with designated initialisers, so a field left out takes the struct's
// default, and fields must be named in declaration order. Ornaments share all their stats and need
// only a list of ids.
struct HealingPotion {
    // No Define function here reads type or writes it to the item, so matching a row to its item
    // is left to the catalogue. It has no default, and a row that omits it still compiles, with
    // type 0.
    int type;
    Size size = {14, 24};
    int useStyle = ItemUseStyleID::DrinkLiquid;
    int healLife = 0;
    // Zero in both buff fields means the potion only heals. BottledHoney is the one row that sets
    // them, giving Honey for Seconds(15) on top of its 80 life.
    int buffType = 0;
    int buffTime = 0;
    int rare = 0;
    // Has no default, unlike rare, so each row should state it; leaving it out compiles and gives
    // 0.
    int value;
    // A pointer into SoundID rather than a copy. The table is constexpr, so the sound it points at
    // must have static storage.
    const LegacySoundStyle* UseSound = &SoundID::Item3;
    bool useTurn = true;
};

// clang-format off
constexpr HealingPotion kHealingPotions[] = {
    {.type = ItemID::Mushroom, .size = {16, 18}, .useStyle = ItemUseStyleID::EatFood, .healLife = 15, .value = 1250,
     .UseSound = &SoundID::Item2, .useTurn = false},
    {.type = ItemID::LesserHealingPotion, .healLife = 50, .value = Silver(3)},
    {.type = ItemID::RestorationPotion, .healLife = 90, .rare = 1, .value = Silver(15)},
    {.type = ItemID::BottledHoney, .healLife = 80, .buffType = BuffID::Honey, .buffTime = Seconds(15), .value = 40},
    {.type = ItemID::Honeyfin, .size = {26, 26}, .useStyle = ItemUseStyleID::EatFood, .healLife = 120, .rare = 1,
     .value = Silver(75)},
    {.type = ItemID::StrangeBrew, .healLife = 70, .rare = 1, .value = Silver(5)},
    {.type = ItemID::BottledWater, .healLife = 20, .value = 20},
    {.type = ItemID::HealingPotion, .healLife = 100, .rare = 1, .value = Silver(10)},
    {.type = ItemID::GreaterHealingPotion, .healLife = 150, .rare = 3, .value = Silver(50)},
    {.type = ItemID::SuperHealingPotion, .healLife = 200, .rare = 7, .value = Silver(150)},
};
// clang-format on

void DefineHealingPotion(Item& item, const HealingPotion& row) {
    // The helper has to run first, because the lines below overwrite its defaults with the row's.
    // It takes width and height separately: Mushroom passes 16, 18, 15 and 17, then switches to
    // EatFood, Item2 and no turning. Stack size and consumption are not set in this function, so
    // they stay as the helper leaves them.
    DefaultToHealingPotion(item, row.size.width, row.size.height, row.healLife, 17);
    item.useStyle = row.useStyle;
    // Written for plain healing rows too, where it stores 0 and so clears any buff set earlier.
    item.buffType = row.buffType;
    item.buffTime = row.buffTime;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    item.useTurn = row.useTurn;
}

// Only healing amount, rarity and price vary between mana potions; bottle size, sound and use time
// are fixed in DefineManaPotion. A row without healMana compiles and restores 0.
struct ManaPotion {
    int type;
    int healMana;
    int rare = 0;
    int value;
};

constexpr ManaPotion kManaPotions[] = {
    {.type = ItemID::LesserManaPotion, .healMana = 50, .value = Silver(1)},
    {.type = ItemID::RizuvOraaPotion, .healMana = 300, .rare = 4, .value = Silver(15)},
    {.type = ItemID::ManaPotion, .healMana = 100, .rare = 1, .value = 250},
    {.type = ItemID::GreaterManaPotion, .healMana = 200, .rare = 3, .value = Silver(5)},
};

// Sets each stat directly instead of going through a helper as healing potions do, so stack size
// and consumption must be spelled out here. ManaPotion, for example, ends with 100 mana, rarity 1
// and value 250, the last being a raw number and not a Silver amount.
void DefineManaPotion(Item& item, const ManaPotion& row) {
    SetSize(item, {14, 24});
    item.useStyle = ItemUseStyleID::DrinkLiquid;
    SetUse(item, 17);
    item.healMana = row.healMana;
    // Rarity comes first and price second. Both are plain ints, so swapping them would still
    // compile.
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = &SoundID::Item3;
    item.useTurn = true;
    item.consumable = true;
}

// The defaults are the commonest case, Minutes(8) and Silver(10), so a row such as IronskinPotion
// names only its item and its buff. There is no rarity field because DefineBuffPotion gives the
// whole group rarity 1.
struct BuffPotion {
    int type;
    int buffType;
    int buffTime = Minutes(8);
    int value = Silver(10);
};

// Item and buff names do not always match: TrapsightPotion grants Dangersense and CalmingPotion
// grants Calm. The three luck potions all grant Lucky and differ only in time and price, with 5,
// 10 and 15 used for both the minutes and the Gold.
constexpr BuffPotion kBuffPotions[] = {
    {.type = ItemID::ObsidianSkinPotion, .buffType = BuffID::ObsidianSkin, .buffTime = Minutes(6)},
    {.type = ItemID::RegenerationPotion, .buffType = BuffID::Regeneration},
    {.type = ItemID::SwiftnessPotion, .buffType = BuffID::Swiftness},
    {.type = ItemID::GillsPotion, .buffType = BuffID::Gills, .buffTime = Minutes(4)},
    {.type = ItemID::IronskinPotion, .buffType = BuffID::Ironskin},
    {.type = ItemID::ManaRegenerationPotion, .buffType = BuffID::ManaRegeneration},
    {.type = ItemID::MagicPowerPotion, .buffType = BuffID::MagicPower, .buffTime = Minutes(4)},
    {.type = ItemID::FeatherfallPotion, .buffType = BuffID::Featherfall},
    {.type = ItemID::SpelunkerPotion, .buffType = BuffID::Spelunker, .buffTime = Minutes(5)},
    {.type = ItemID::InvisibilityPotion, .buffType = BuffID::Invisibility, .buffTime = Minutes(3)},
    {.type = ItemID::ShinePotion, .buffType = BuffID::Shine, .buffTime = Minutes(10)},
    {.type = ItemID::NightOwlPotion, .buffType = BuffID::NightOwl, .buffTime = Minutes(10)},
    {.type = ItemID::BattlePotion, .buffType = BuffID::Battle, .buffTime = Minutes(6)},
    {.type = ItemID::ThornsPotion, .buffType = BuffID::Thorns},
    {.type = ItemID::WaterWalkingPotion, .buffType = BuffID::WaterWalking},
    {.type = ItemID::ArcheryPotion, .buffType = BuffID::Archery},
    {.type = ItemID::HunterPotion, .buffType = BuffID::Hunter},
    {.type = ItemID::GravitationPotion, .buffType = BuffID::Gravitation, .buffTime = Minutes(3)},
    {.type = ItemID::MiningPotion, .buffType = BuffID::Mining, .buffTime = Minutes(10)},
    {.type = ItemID::HeartreachPotion, .buffType = BuffID::Heartreach},
    {.type = ItemID::CalmingPotion, .buffType = BuffID::Calm, .buffTime = Minutes(10)},
    {.type = ItemID::BuilderPotion, .buffType = BuffID::Builder, .buffTime = Minutes(30)},
    {.type = ItemID::TitanPotion, .buffType = BuffID::Titan},
    {.type = ItemID::FlipperPotion, .buffType = BuffID::Flipper},
    {.type = ItemID::SummoningPotion, .buffType = BuffID::Summoning},
    {.type = ItemID::TrapsightPotion, .buffType = BuffID::Dangersense, .buffTime = Minutes(10)},
    {.type = ItemID::AmmoReservationPotion, .buffType = BuffID::AmmoReservation},
    {.type = ItemID::LifeforcePotion, .buffType = BuffID::Lifeforce, .buffTime = Minutes(6)},
    {.type = ItemID::EndurancePotion, .buffType = BuffID::Endurance, .buffTime = Minutes(4)},
    {.type = ItemID::RagePotion, .buffType = BuffID::Rage, .buffTime = Minutes(4)},
    {.type = ItemID::InfernoPotion, .buffType = BuffID::Inferno, .buffTime = Minutes(4)},
    {.type = ItemID::WrathPotion, .buffType = BuffID::Wrath, .buffTime = Minutes(4)},
    {.type = ItemID::FishingPotion, .buffType = BuffID::Fishing},
    {.type = ItemID::SonarPotion, .buffType = BuffID::Sonar},
    {.type = ItemID::CratePotion, .buffType = BuffID::Crate, .buffTime = Minutes(4)},
    {.type = ItemID::WarmthPotion, .buffType = BuffID::Warmth, .buffTime = Minutes(12)},
    {.type = ItemID::BiomeSightPotion, .buffType = BuffID::BiomeSight, .buffTime = Minutes(5)},
    {.type = ItemID::LuckPotionLesser, .buffType = BuffID::Lucky, .buffTime = Minutes(5), .value = Gold(5)},
    {.type = ItemID::LuckPotion, .buffType = BuffID::Lucky, .buffTime = Minutes(10), .value = Gold(10)},
    {.type = ItemID::LuckPotionGreater, .buffType = BuffID::Lucky, .buffTime = Minutes(15), .value = Gold(15)},
};

void DefineBuffPotion(Item& item, const BuffPotion& row) {
    SetSize(item, {14, 24});
    item.useStyle = ItemUseStyleID::DrinkLiquid;
    SetUse(item, 17);
    item.buffType = row.buffType;
    // The duration travels with the buff id, so the two must be set together. GillsPotion stores
    // Minutes(4), while SwiftnessPotion, which names no time, stores Minutes(8).
    item.buffTime = row.buffTime;
    item.SetShopValues(1, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = &SoundID::Item3;
    item.useTurn = true;
    item.consumable = true;
}

// Flasks differ only in the buff they grant and, for FlaskofParty, in price: Silver(15) instead of
// Silver(25). Duration and rarity are constants in DefineFlask, so a flask that needs its own
// would need a new field here.
struct Flask {
    int type;
    int buffType;
    int value = Silver(25);
};

constexpr Flask kFlasks[] = {
    {.type = ItemID::FlaskofVenom, .buffType = BuffID::WeaponImbueVenom},
    {.type = ItemID::FlaskofCursedFlames, .buffType = BuffID::WeaponImbueCursedFlames},
    {.type = ItemID::FlaskofFire, .buffType = BuffID::WeaponImbueFire},
    {.type = ItemID::FlaskofGold, .buffType = BuffID::WeaponImbueGold},
    {.type = ItemID::FlaskofIchor, .buffType = BuffID::WeaponImbueIchor},
    {.type = ItemID::FlaskofNanites, .buffType = BuffID::WeaponImbueNanites},
    {.type = ItemID::FlaskofParty, .buffType = BuffID::WeaponImbueConfetti, .value = Silver(15)},
    {.type = ItemID::FlaskofPoison, .buffType = BuffID::WeaponImbuePoison},
};

// Follows the same steps as DefineBuffPotion, but every flask lasts Minutes(20) and has rarity 4,
// whatever its row says.
void DefineFlask(Item& item, const Flask& row) {
    SetSize(item, {14, 24});
    item.useStyle = ItemUseStyleID::DrinkLiquid;
    SetUse(item, 17);
    item.buffType = row.buffType;
    item.buffTime = Minutes(20);
    item.SetShopValues(4, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = &SoundID::Item3;
    item.useTurn = true;
    item.consumable = true;
}

/// Potions that act at once.
struct Draught {
    int type;
    // The defaults from here down describe RecallPotion and PotionOfReturn, whose rows give
    // nothing but an id. TeleportationPotion changes only the style and keeps the 30 ticks and
    // Item6.
    int useStyle = ItemUseStyleID::DrinkLong;
    // A UseTicks can be built from one number, as here, or from a pair, as the ornaments do with
    // {15, 10}.
    UseTicks use = 30;
    int rare = 1;
    int value = Silver(10);
    const LegacySoundStyle* UseSound = &SoundID::Item6;
};

// clang-format off
constexpr Draught kDraughts[] = {
    {.type = ItemID::RecallPotion},
    {.type = ItemID::TeleportationPotion, .useStyle = ItemUseStyleID::DrinkLiquid},
    {.type = ItemID::PotionOfReturn},
    {.type = ItemID::WormholePotion, .useStyle = ItemUseStyleID::DrinkLiquid, .use = 17, .UseSound = &SoundID::Item3},
    {.type = ItemID::GenderChangePotion, .useStyle = ItemUseStyleID::DrinkLiquid, .use = 17,
     .UseSound = &SoundID::Item3},
    {.type = ItemID::RedPotion, .useStyle = ItemUseStyleID::DrinkLiquid, .use = 17, .rare = 9, .value = 0,
     .UseSound = &SoundID::Item3},
};
// clang-format on

void DefineDraught(Item& item, const Draught& row) {
    // Only the look, timing, sound and price of the drink are set here. No buff or healing is
    // stored, so the effect itself has to be found from the item's type elsewhere.
    SetSize(item, {14, 24});
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    // RedPotion overrides both defaults and arrives as rarity 9, value 0; its zero must be written
    // out, or it would get Silver(10).
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = row.UseSound;
    item.useTurn = true;
    item.consumable = true;
}

struct HairDye {
    int type;
    // Every row but HairDyeRemover keeps -1. The remover writes 0, so 0 is a value in its own
    // right and not the default.
    int hairDye = -1;
    int value = Gold(5);
};

constexpr HairDye kHairDyes[] = {
    {.type = ItemID::LifeHairDye},
    {.type = ItemID::ManaHairDye},
    {.type = ItemID::DepthHairDye},
    {.type = ItemID::MoneyHairDye, .value = Gold(10)},
    {.type = ItemID::TimeHairDye},
    {.type = ItemID::TeamHairDye},
    {.type = ItemID::BiomeHairDye},
    {.type = ItemID::PartyHairDye, .value = Silver(750)},
    {.type = ItemID::RainbowHairDye, .value = Gold(15)},
    {.type = ItemID::SpeedHairDye},
    {.type = ItemID::HairDyeRemover, .hairDye = 0, .value = Gold(2)},
    {.type = ItemID::MartianHairDye},
    {.type = ItemID::TwilightHairDye},
};

// Dyes are drunk like potions, with the same style, sound and 17 ticks, but have a larger 20 by 26
// size and a fixed rarity of 2.
void DefineHairDye(Item& item, const HairDye& row) {
    SetSize(item, {20, 26});
    item.useStyle = ItemUseStyleID::DrinkLiquid;
    SetUse(item, 17);
    item.hairDye = row.hairDye;
    item.SetShopValues(2, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = &SoundID::Item3;
    item.useTurn = true;
    item.consumable = true;
}

/// Each changes the character or the world for good.
struct Upgrade {
    int type;
    // These defaults suit the group from AegisCrystal to PeddlersSatchel, which name only an id:
    // 45 ticks, rarity 6, Silver(750), Item92. Changing one of them changes all those items at
    // once.
    UseTicks use = 45;
    int rare = 6;
    int value = Silver(750);
    const LegacySoundStyle* UseSound = &SoundID::Item92;
    bool expert = false;
};

// The crystals, LifeFruit and DemonHeart use a shorter 30 ticks and their own sounds. Only
// DemonHeart and MinecartPowerup set the expert flag.
constexpr Upgrade kUpgrades[] = {
    {.type = ItemID::LifeCrystal, .use = 30, .rare = 2, .UseSound = &SoundID::Item4},
    {.type = ItemID::ManaCrystal, .use = 30, .rare = 2, .value = Silver(125), .UseSound = &SoundID::Item29},
    {.type = ItemID::LifeFruit, .use = 30, .rare = 7, .value = Gold(10), .UseSound = &SoundID::Item4},
    {.type = ItemID::DemonHeart, .use = 30, .rare = 4, .value = Gold(10), .UseSound = &SoundID::Item4, .expert = true},
    {.type = ItemID::MinecartPowerup, .value = Gold(10), .expert = true},
    {.type = ItemID::CombatBookVolumeTwo, .value = Silver(160)},
    {.type = ItemID::AegisCrystal},
    {.type = ItemID::AegisFruit},
    {.type = ItemID::ArcaneCrystal},
    {.type = ItemID::GalaxyPearl},
    {.type = ItemID::GummyWorm},
    {.type = ItemID::Ambrosia},
    {.type = ItemID::PeddlersSatchel},
    {.type = ItemID::CombatBook, .rare = 3, .value = Gold(10)},
    {.type = ItemID::TorchGodsFavor, .rare = 3, .value = Gold(10)},
    {.type = ItemID::LicenseCat, .rare = 2, .value = Gold(5)},
    {.type = ItemID::LicenseDog, .rare = 2, .value = Gold(5)},
    {.type = ItemID::LicenseBunny, .rare = 2, .value = Gold(5)},
};

void DefineUpgrade(Item& item, const Upgrade& row) {
    SetSize(item, {22, 22});
    item.useStyle = ItemUseStyleID::HoldUp;
    SetUse(item, row.use);
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
    item.UseSound = row.UseSound;
    item.consumable = true;
    // Copied for every row, so ordinary upgrades store false explicitly.
    item.expert = row.expert;
}

/// Held up to call a boss or start an event.
struct Summons {
    int type;
    // Abeemination, at 28 by 28, is the only row that departs from this size.
    Size size = {22, 14};
    int rare = 1;
};

constexpr Summons kSummons[] = {
    {.type = ItemID::SuspiciousLookingEye},
    {.type = ItemID::SlimeCrown},
    {.type = ItemID::WormFood},
    {.type = ItemID::BloodySpine},
    {.type = ItemID::GoblinBattleStandard},
    {.type = ItemID::Abeemination, .size = {28, 28}},
    {.type = ItemID::DeerThing},
    {.type = ItemID::SnowGlobe, .rare = 2},
    {.type = ItemID::BloodMoonStarter, .rare = 2},
    {.type = ItemID::PirateMap, .rare = 2},
    {.type = ItemID::MechanicalEye, .rare = 3},
    {.type = ItemID::MechanicalWorm, .rare = 3},
    {.type = ItemID::MechanicalSkull, .rare = 3},
    {.type = ItemID::MechdusaSummon, .rare = 3},
    {.type = ItemID::QueenSlimeCrystal, .rare = 6},
    {.type = ItemID::PumpkinMoonMedallion, .rare = 8},
    {.type = ItemID::NaughtyPresent, .rare = 8},
    {.type = ItemID::SolarTablet, .rare = 8},
    {.type = ItemID::CelestialSigil, .rare = 10},
};

// Neither a price nor a use sound is set here, so both stay as they were on the item before the
// call.
void DefineSummons(Item& item, const Summons& row) {
    SetSize(item, row.size);
    item.useStyle = ItemUseStyleID::HoldUp;
    SetUse(item, 45);
    item.rare = row.rare;
    item.maxStack = Item::CommonMaxStack;
    item.consumable = true;
}

// Neither field has a default and the table fills them by position, so the id must come before the
// rarity; both are ints and a swap would compile.
struct BossBag {
    int type;
    int rare;
};

constexpr BossBag kBossBags[] = {
    {ItemID::KingSlimeBossBag, 1},      {ItemID::VazArUdivoraBossBag, 1}, {ItemID::EaterOfWorldsBossBag, 2},
    {ItemID::ZezavOrEzavoviBossBag, 2}, {ItemID::QueenBeeBossBag, 3},     {ItemID::SkeletronBossBag, 3},
    {ItemID::WallOfFleshBossBag, 4},    {ItemID::DestroyerBossBag, 5},    {ItemID::TwinsBossBag, 5},
    {ItemID::ZirarozodUdoreBossBag, 5}, {ItemID::DezazudiBossBag, 6},     {ItemID::GolemBossBag, 7},
    {ItemID::FishronBossBag, 7},        {ItemID::CultistBossBag, 8},      {ItemID::MoonLordBossBag, 8},
    {ItemID::BossBagZedid, 8},          {ItemID::BossBagOgre, 5},         {ItemID::BossBagDarkMage, 3},
    {ItemID::FairyQueenBossBag, 6},     {ItemID::QueenSlimeBossBag, 6},   {ItemID::RuruzedivBossBag, 3},
};

// Bags get no use style or use time here, unlike the summons, and every one is marked expert.
// Rarity goes straight to the field because there is no price to set with it.
void DefineBossBag(Item& item, const BossBag& row) {
    SetSize(item, {24, 24});
    item.rare = row.rare;
    item.maxStack = Item::CommonMaxStack;
    item.consumable = true;
    item.expert = true;
}

struct GrabBag {
    int type;
    int rare = 1;
    int value = Silver(50);
    // Varies by row because the three presents must not stack: they set 1, along with zero rarity
    // and value, while the rest use the common limit.
    int maxStack = Item::CommonMaxStack;
};

constexpr GrabBag kGrabBags[] = {
    {.type = ItemID::GoodieBag},
    {.type = ItemID::HerbBag},
    {.type = ItemID::CanOfWorms},
    {.type = ItemID::Oyster},
    {.type = ItemID::LockBox, .rare = 2, .value = Gold(2)},
    {.type = ItemID::ObsidianLockbox, .rare = 2, .value = Gold(2)},
    {.type = ItemID::BluePresent, .rare = 0, .value = 0, .maxStack = 1},
    {.type = ItemID::GreenPresent, .rare = 0, .value = 0, .maxStack = 1},
    {.type = ItemID::YellowPresent, .rare = 0, .value = 0, .maxStack = 1},
};

void DefineGrabBag(Item& item, const GrabBag& row) {
    SetSize(item, {20, 20});
    item.SetShopValues(row.rare, row.value);
    item.maxStack = row.maxStack;
}

/// Decorations for the festive tree.
constexpr int kOrnaments[] = {
    ItemID::StarTopper1,
    ItemID::StarTopper2,
    ItemID::StarTopper3,
    ItemID::BowTopper,
    ItemID::WhiteGarland,
    ItemID::WhiteAndRedGarland,
    ItemID::RedGardland,
    ItemID::RedAndGreenGardland,
    ItemID::GreenGardland,
    ItemID::GreenAndWhiteGarland,
    ItemID::MulticoloredBulb,
    ItemID::RedBulb,
    ItemID::YellowBulb,
    ItemID::GreenBulb,
    ItemID::RedAndGreenBulb,
    ItemID::YellowAndGreenBulb,
    ItemID::RedAndYellowBulb,
    ItemID::WhiteBulb,
    ItemID::WhiteAndRedBulb,
    ItemID::WhiteAndYellowBulb,
    ItemID::WhiteAndGreenBulb,
    ItemID::MulticoloredLights,
    ItemID::RedLights,
    ItemID::GreenLights,
    ItemID::BlueLights,
    ItemID::YellowLights,
    ItemID::RedAndYellowLights,
    ItemID::RedAndGreenLights,
    ItemID::YellowAndGreenLights,
    ItemID::BlueAndGreenLights,
    ItemID::RedAndBlueLights,
    ItemID::BlueAndYellowLights,
};

// Takes no row, since AddAlike supplies only ids. An ornament that needs a stat of its own has to
// move to a table with a row struct.
void DefineOrnament(Item& item) {
    SetSize(item, {12, 12});
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, {15, 10});
    item.value = Silver(5);
    item.maxStack = Item::CommonMaxStack;
    item.autoReuse = true;
    item.useTurn = true;
    item.noMelee = true;
    item.consumable = true;
}

struct CannonShot {
    int type;
    UseTicks use;
    // Confetti leaves this at -1 and so stores -1, while Cannonball stores 280.
    int damage = -1;
    int value;
    bool noMelee = false;
};

constexpr CannonShot kCannonShots[] = {
    {.type = ItemID::Cannonball, .use = 20, .damage = 280, .value = Silver(15), .noMelee = true},
    {.type = ItemID::Confetti, .use = {15, 10}, .value = 135},
};

void DefineCannonShot(Item& item, const CannonShot& row) {
    SetSize(item, {18, 18});
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    item.damage = row.damage;
    item.value = row.value;
    item.maxStack = Item::CommonMaxStack;
    item.autoReuse = true;
    item.useTurn = true;
    // Comes from the row because the two shots differ: Cannonball sets it to true and Confetti
    // leaves it false.
    item.noMelee = row.noMelee;
    item.consumable = true;
}

struct ExtractorFeed {
    int type;
    Size size = {12, 12};
    // OldShoe, FishingSeaweed and TinCan keep the defaults of -1 rarity and zero value;
    // ShadowScale and TissueSample override both.
    int rare = -1;
    int value = 0;
};

constexpr ExtractorFeed kExtractorFeeds[] = {
    {.type = ItemID::ShadowScale, .size = {14, 18}, .rare = 1, .value = Silver(5)},
    {.type = ItemID::TissueSample, .size = {14, 18}, .rare = 1, .value = 750},
    {.type = ItemID::OldShoe},
    {.type = ItemID::FishingSeaweed},
    {.type = ItemID::TinCan},
};

void DefineExtractorFeed(Item& item, const ExtractorFeed& row) {
    // Called before the other setters so that the row's size, rarity, price and stack limit have
    // the last word over anything it sets.
    item.MakeUsableWithChlorophyteExtractinator();
    SetSize(item, row.size);
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
}

} // namespace

// A table has no effect until it is listed here. Each must be paired with the function that takes
// its row type, and the tables have static storage, so their rows outlive this call.
void AddConsumables(Catalogue& catalogue) {
    catalogue.Add(kHealingPotions, DefineHealingPotion);
    catalogue.Add(kManaPotions, DefineManaPotion);
    catalogue.Add(kBuffPotions, DefineBuffPotion);
    catalogue.Add(kFlasks, DefineFlask);
    catalogue.Add(kDraughts, DefineDraught);
    catalogue.Add(kHairDyes, DefineHairDye);
    catalogue.Add(kUpgrades, DefineUpgrade);
    catalogue.Add(kSummons, DefineSummons);
    catalogue.Add(kBossBags, DefineBossBag);
    catalogue.Add(kGrabBags, DefineGrabBag);
    // Uses AddAlike because the list holds bare ids and DefineOrnament takes only the item.
    catalogue.AddAlike(kOrnaments, DefineOrnament);
    catalogue.Add(kCannonShots, DefineCannonShot);
    catalogue.Add(kExtractorFeeds, DefineExtractorFeed);
}

} // namespace sod::ItemDefaults

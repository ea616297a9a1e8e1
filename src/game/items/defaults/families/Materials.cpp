// Crafting materials, keys, keepsakes and pick-ups.
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Turns constant tables of item rows into registrations in a `Catalogue`. There are four kinds of
// row, and each has its own struct, table and function that copies one row onto an `Item`. The
// struct's member defaults stand for the common case, so a table row spells out only what differs.
// `AddMaterials` is the one function visible outside this source file, and it hands each table to
// the catalogue along with the matching function. Those functions never read `row.type`, so they
// rely on being given the right item for the row.
struct Material {
    // Rows name their fields with designated initializers, which C++ accepts only in declaration
    // order. Moving a field in this struct stops every row that lists the moved fields the other
    // way round from compiling.
    int type;
    // Four rows replace this default: PinkGel, Lens, LihzahrdPowerCell and SiegeEnergyCrystal.
    Size size = {18, 18};
    int rare = 0;
    // Rows that leave this out, such as Terrarium and DefenderMedal, pass 0 to `SetShopValues`.
    int value = 0;
    // Only PinkGel sets this, to 100.
    int alpha = 0;
    // A row without a colour gets a value-initialised `Color`; SharkFin is the only one to give
    // its own.
    Color color = {};
    // Set for LihzahrdPowerCell and SiegeElderCrystal; the other rows in the table write false to
    // the item.
    bool consumable = false;
    bool expert = false;
};

// Rows sit mostly in groups that share a rarity and price, so a new item usually belongs beside
// its equals. The table is `constexpr`, so every price in it, `Item::eclipsePrice` included, has
// to be a compile-time constant. PinkGel's 15 is a bare number that does not go through `Silver`
// or `Gold`, unlike the other literal prices here.
constexpr Material kMaterials[] = {
    {.type = ItemID::VileMushroom, .value = Silver(1)},
    {.type = ItemID::ViciousMushroom, .value = Silver(1)},
    {.type = ItemID::RottenChunk, .value = Silver(1)},
    {.type = ItemID::WormTooth, .value = Silver(1)},
    {.type = ItemID::Vertebrae, .value = Silver(1)},
    {.type = ItemID::Stinger, .value = Silver(1)},
    {.type = ItemID::Vine, .value = Silver(1)},
    {.type = ItemID::Silk, .value = Silver(1)},
    {.type = ItemID::Leather, .value = Silver(1)},
    {.type = ItemID::Daybloom, .value = Silver(1)},
    {.type = ItemID::Moonglow, .value = Silver(1)},
    {.type = ItemID::Blinkroot, .value = Silver(1)},
    {.type = ItemID::Deathweed, .value = Silver(1)},
    {.type = ItemID::Waterleaf, .value = Silver(1)},
    {.type = ItemID::Fireblossom, .value = Silver(1)},
    {.type = ItemID::Shiverthorn, .value = Silver(1)},
    {.type = ItemID::Feather, .value = Silver(1)},
    {.type = ItemID::AntlionMandible, .value = Silver(1)},
    {.type = ItemID::SharkFin, .value = Silver(1), .color = {123, 167, 163, 255}},
    {.type = ItemID::JungleSpores, .value = Silver(1)},
    {.type = ItemID::TatteredCloth, .value = Silver(1)},
    {.type = ItemID::Hive, .value = Silver(1)},
    {.type = ItemID::PinkGel, .size = {10, 12}, .value = 15, .alpha = 100},
    {.type = ItemID::EmptyDropper, .value = Silver(1)},
    {.type = ItemID::EmptyBullet, .value = Silver(1)},
    {.type = ItemID::BeeWax, .value = Silver(1)},
    {.type = ItemID::FlinxFur, .value = Silver(1)},
    {.type = ItemID::Lens, .size = {12, 20}, .value = Silver(5)},
    {.type = ItemID::Hook, .value = Silver(5)},
    {.type = ItemID::BlackLens, .value = Silver(5)},
    {.type = ItemID::BlackThread, .value = Silver(5)},
    {.type = ItemID::GreenThread, .value = Silver(5)},
    {.type = ItemID::PinkThread, .value = Silver(5)},
    {.type = ItemID::Coal, .value = Silver(5)},
    {.type = ItemID::LunarTabletFragment, .value = Silver(5)},
    {.type = ItemID::UsedGasTrap, .value = Silver(5)},
    {.type = ItemID::IllegalGunParts, .rare = 1, .value = Gold(20)},
    {.type = ItemID::PixieDust, .rare = 1, .value = Silver(25)},
    {.type = ItemID::CursedFlame, .rare = 1, .value = Silver(25)},
    {.type = ItemID::Ichor, .rare = 1, .value = Silver(25)},
    {.type = ItemID::UnicornHorn, .rare = 1, .value = Silver(25)},
    {.type = ItemID::SpiderFang, .rare = 1, .value = Silver(25)},
    {.type = ItemID::VialofVenom, .rare = 1, .value = Silver(25)},
    {.type = ItemID::Nanites, .rare = 1, .value = Silver(25)},
    {.type = ItemID::ExplosivePowder, .rare = 1, .value = Silver(25)},
    {.type = ItemID::GoldDust, .rare = 1, .value = Silver(25)},
    {.type = ItemID::AncientCloth, .rare = 1, .value = Silver(25)},
    {.type = ItemID::DarkShard, .rare = 2, .value = Silver(75)},
    {.type = ItemID::LightShard, .rare = 2, .value = Silver(75)},
    {.type = ItemID::SpellTome, .rare = 2, .value = Silver(75)},
    {.type = ItemID::SoulofLight, .rare = 3, .value = Silver(10)},
    {.type = ItemID::SoulofNight, .rare = 3, .value = Silver(10)},
    {.type = ItemID::SoulofFlight, .rare = 3, .value = Silver(10)},
    {.type = ItemID::SoulofFright, .rare = 5, .value = Gold(4)},
    {.type = ItemID::SoulofMight, .rare = 5, .value = Gold(4)},
    {.type = ItemID::SoulofSight, .rare = 5, .value = Gold(4)},
    {.type = ItemID::TurtleShell, .rare = 5, .value = Gold(5)},
    {.type = ItemID::FrostCore, .rare = 5, .value = Gold(5)},
    {.type = ItemID::AncientBattleArmorMaterial, .rare = 5, .value = Gold(5)},
    {.type = ItemID::ButterflyDust, .rare = 5, .value = Gold(5)},
    {.type = ItemID::GiantHarpyFeather, .rare = 5, .value = Gold(5)},
    {.type = ItemID::BoneFeather, .rare = 5, .value = Gold(5)},
    {.type = ItemID::FireFeather, .rare = 5, .value = Gold(5)},
    {.type = ItemID::IceFeather, .rare = 5, .value = Gold(5)},
    {.type = ItemID::BrokenBatWing, .rare = 5, .value = Gold(5)},
    {.type = ItemID::TatteredBeeWing, .rare = 5, .value = Gold(5)},
    {.type = ItemID::BlackFairyDust, .rare = 5, .value = Gold(5)},
    {.type = ItemID::SpookyTwig, .rare = 5, .value = Gold(5)},
    {.type = ItemID::Ectoplasm, .rare = 8, .value = Silver(250)},
    {.type = ItemID::BeetleHusk, .rare = 8, .value = Silver(250)},
    {.type = ItemID::FragmentVortex, .rare = 9, .value = Gold(1)},
    {.type = ItemID::FragmentNebula, .rare = 9, .value = Gold(1)},
    {.type = ItemID::FragmentSolar, .rare = 9, .value = Gold(1)},
    {.type = ItemID::FragmentStardust, .rare = 9, .value = Gold(1)},
    {.type = ItemID::WhitePearl, .rare = 1, .value = Gold(5)},
    {.type = ItemID::BlackPearl, .rare = 2, .value = Gold(15)},
    {.type = ItemID::PinkPearl, .rare = 4, .value = Gold(75)},
    {.type = ItemID::Terrarium},
    {.type = ItemID::DefenderMedal, .rare = 3},
    {.type = ItemID::BrokenHeroSword, .rare = 8, .value = Item::eclipsePrice},
    {.type = ItemID::MechanicalWheelPiece, .rare = 5, .value = Silver(250), .expert = true},
    {.type = ItemID::MechanicalWagonPiece, .rare = 5, .value = Silver(250), .expert = true},
    {.type = ItemID::MechanicalBatteryPiece, .rare = 5, .value = Silver(250), .expert = true},
    {.type = ItemID::LihzahrdPowerCell, .size = {22, 10}, .value = Gold(5), .consumable = true},
    {.type = ItemID::SiegeElderCrystal, .rare = 3, .value = Silver(25), .consumable = true},
    {.type = ItemID::SiegeEnergyCrystal, .size = {22, 22}},
    {.type = ItemID::GasTrap, .rare = 1, .value = Silver(50)},
};

// Every field is written without a condition, so a default in the row also overwrites whatever the
// item held before. Terrarium, which names only its type, ends up 18 by 18 with rarity 0, value 0,
// alpha 0 and both flags false.
void DefineMaterial(Item& item, const Material& row) {
    SetSize(item, row.size);
    item.SetShopValues(row.rare, row.value);
    // The stack limit is the same for the whole table and has no field in `Material`; an item that
    // needs another limit would need one added, as `Key` has.
    item.maxStack = Item::CommonMaxStack;
    item.alpha = row.alpha;
    item.color = row.color;
    item.consumable = row.consumable;
    item.expert = row.expert;
}

struct Key {
    int type;
    // The default is 8, not 0 as in `Material`, because most keys share it. A key of rarity 0 must
    // therefore say so, as GoldenKey, NightKey and LightKey do.
    int rare = 8;
    int value = 0;
    // ShadowKey alone overrides this, with 1, so it does not stack.
    int maxStack = Item::CommonMaxStack;
};

// JungleKey gives only its type and so gets rarity 8, value 0 and the common stack limit.
// ShadowKey overrides all three, with rarity 2, `Item::dungeonPrice` and a stack of 1.
constexpr Key kKeys[] = {
    {.type = ItemID::GoldenKey, .rare = 0},
    {.type = ItemID::NightKey, .rare = 0},
    {.type = ItemID::LightKey, .rare = 0},
    {.type = ItemID::TempleKey, .rare = 7},
    {.type = ItemID::JungleKey},
    {.type = ItemID::CorruptionKey},
    {.type = ItemID::CrimsonKey},
    {.type = ItemID::HallowedKey},
    {.type = ItemID::FrozenKey},
    {.type = ItemID::DungeonDesertKey},
    {.type = ItemID::ShadowKey, .rare = 2, .value = Item::dungeonPrice, .maxStack = 1},
};

// The size is fixed for all keys. Nothing here touches `consumable`, so a key keeps whatever the
// item already had.
void DefineKey(Item& item, const Key& row) {
    SetSize(item, {14, 20});
    item.SetShopValues(row.rare, row.value);
    item.maxStack = row.maxStack;
}

/// These work by being carried or held.
struct Keepsake {
    int type;
    // Only the two items on a stick replace this, both with `HoldFront`; the stones, books and
    // large gems keep `None`.
    int holdStyle = ItemHoldStyleID::None;
    // The default is 1, so MarshmallowonaStick has to state its rarity of 0.
    int rare = 1;
    int value = 0;
    // This and `noWet` are set only by UnicornonaStick.
    bool vanity = false;
    bool noWet = false;
};

// clang-format off
constexpr Keepsake kKeepsakes[] = {
    {.type = ItemID::EncumberingStone, .value = Gold(5)},
    {.type = ItemID::DontHurtCrittersBook, .value = Gold(5)},
    {.type = ItemID::DontHurtNatureBook, .value = Gold(5)},
    {.type = ItemID::DontHurtCrittersBookInactive, .value = Gold(5)},
    {.type = ItemID::DontHurtNatureBookInactive, .value = Gold(5)},
    {.type = ItemID::UncumberingStone, .value = Gold(5)},
    {.type = ItemID::DontHurtComboBook, .rare = 2, .value = Gold(10)},
    {.type = ItemID::DontHurtComboBookInactive, .rare = 2, .value = Gold(10)},
    {.type = ItemID::LargeAmethyst},
    {.type = ItemID::LargeTopaz},
    {.type = ItemID::LargeSapphire},
    {.type = ItemID::LargeEmerald},
    {.type = ItemID::LargeRuby},
    {.type = ItemID::LargeDiamond},
    {.type = ItemID::LargeAmber},
    {.type = ItemID::MarshmallowonaStick, .holdStyle = ItemHoldStyleID::HoldFront, .rare = 0},
    {.type = ItemID::UnicornonaStick, .holdStyle = ItemHoldStyleID::HoldFront, .rare = 2, .value = Silver(5),
     .vanity = true, .noWet = true},
};
// clang-format on

void DefineKeepsake(Item& item, const Keepsake& row) {
    // `maxStack` is not assigned in this function, so keepsakes keep the limit the item came with,
    // unlike materials and keys.
    SetSize(item, {22, 22});
    item.holdStyle = row.holdStyle;
    item.SetShopValues(row.rare, row.value);
    item.vanity = row.vanity;
    item.noWet = row.noWet;
}

/// Taken up by touch, and never kept.
struct Pickup {
    int type;
    // 0 means the row names no buff. The three nebula pick-ups are the only rows that name one.
    int buffType = 0;
};

constexpr Pickup kPickups[] = {
    {.type = ItemID::Heart},
    {.type = ItemID::Star},
    {.type = ItemID::CandyApple},
    {.type = ItemID::SoulCake},
    {.type = ItemID::CandyCane},
    {.type = ItemID::SugarPlum},
    {.type = ItemID::ManaCloakStar},
    {.type = ItemID::NebulaPickup1, .buffType = BuffID::NebulaUpDmg1},
    {.type = ItemID::NebulaPickup2, .buffType = BuffID::NebulaUpLife1},
    {.type = ItemID::NebulaPickup3, .buffType = BuffID::NebulaUpMana1},
};

// Only size and buff are set. Rarity, price and stack limit stay as the item had them, and what a
// Heart or Star does when touched is not decided here.
void DefinePickup(Item& item, const Pickup& row) {
    SetSize(item, {12, 12});
    item.buffType = row.buffType;
}

} // namespace

// Each table must be paired with the function that takes its row type. No item id is listed twice
// across the four tables; keep it that way, since the functions set different fields and an id in
// two tables would have two competing definitions.
void AddMaterials(Catalogue& catalogue) {
    catalogue.Add(kMaterials, DefineMaterial);
    catalogue.Add(kKeys, DefineKey);
    catalogue.Add(kKeepsakes, DefineKeepsake);
    catalogue.Add(kPickups, DefinePickup);
}

} // namespace sod::ItemDefaults

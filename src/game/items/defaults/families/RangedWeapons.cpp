// Bows, guns and launchers. The ammunition adds its own damage and speed.
#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Builds the stats of weapons that fire projectiles from three constexpr tables, one row per
// weapon, each table with its own row struct and Define function. A row names only what differs
// from the struct's defaults, and its designated initializers must follow the order in which the
// fields are declared. A Define function first calls a shared DefaultTo helper and then writes the
// row's values over the result, so the helper has to stay first. No Define function reads the
// row's type; AddRangedWeapons hands tables and functions to the catalogue, which is left to match
// rows to items.
struct Bow {
    int type;
    // Used by bows that give no size, such as WoodenBow and DemonBow. The metal bows from
    // CopperBow to PlatinumBow write {12, 28} and the repeaters {50, 18}, so changing this default
    // leaves those alone.
    Size size = {14, 30};
    // Accepts one number or a pair: WoodenBow writes 30, FairyQueenRangedItem writes {30, 3}.
    UseTicks use;
    // Has no default, yet a row that forgets it still compiles: the language fills the gap with 0,
    // and the bow would have no damage of its own.
    int damage;
    float knockBack = 0;
    int crit = 0;
    // HellwingBow and PulseBow are the two rows that replace this. PulseBow uses kShotOfAmmo, the
    // value that Gun has as its default.
    int shoot = ProjectileID::WoodenArrowFriendly;
    // Applies to the early wood and metal bows that name no speed, for example CopperBow.
    // WoodenBow is slower at 6 and PearlwoodBow faster at 7, so both spell it out.
    float shootSpeed = 6.6f;
    // Rows from WoodenBow to PlatinumBow rely on this 0; from DemonBow on, the rows set their own.
    int rare = 0;
    // Plain numbers such as TinBow's 750 stand beside results of Silver() and Gold(), so both
    // forms must be in the same unit. If left out it becomes 0.
    int value;
    // Holds an address, not a copy. Because the table is constexpr, the sound it points to must
    // have static storage; the address of a temporary or local would not compile.
    const LegacySoundStyle* UseSound = &SoundID::Item5;
    // Means that the row names no GlowMaskID. Phantasm is the one bow that does.
    int glowMask = -1;
    // Off unless a row asks for it, the reverse of Gun and Launcher. A row moved between the
    // tables therefore changes behaviour unless it states autoReuse itself.
    bool autoReuse = false;
    // SiegePhoenixBow and Phantasm turn on both this and noUseGraphic; the other bows leave both
    // off.
    bool channel = false;
    bool noUseGraphic = false;
};

// clang-format off
constexpr Bow kBows[] = {
    {.type = ItemID::WoodenBow, .use = 30, .damage = 5, .shootSpeed = 6, .value = 80},
    {.type = ItemID::BorealWoodBow, .use = 29, .damage = 5, .value = 190},
    {.type = ItemID::PalmWoodBow, .use = 29, .damage = 5, .value = 190},
    {.type = ItemID::RichMahoganyBow, .use = 29, .damage = 6, .value = 240},
    {.type = ItemID::EbonwoodBow, .use = 28, .damage = 6, .value = Silver(1)},
    {.type = ItemID::ShadewoodBow, .use = 28, .damage = 6, .value = Silver(1)},
    {.type = ItemID::AshWoodBow, .size = {12, 28}, .use = 25, .damage = 10, .value = Silver(1)},
    {.type = ItemID::PearlwoodBow, .use = 21, .damage = 12, .shootSpeed = 7, .value = Silver(1)},
    {.type = ItemID::CopperBow, .size = {12, 28}, .use = 29, .damage = 6, .value = Silver(4)},
    {.type = ItemID::TinBow, .size = {12, 28}, .use = 29, .damage = 7, .value = 750},
    {.type = ItemID::IronBow, .size = {12, 28}, .use = 28, .damage = 8, .value = Silver(14)},
    {.type = ItemID::LeadBow, .size = {12, 28}, .use = 28, .damage = 9, .value = Silver(24)},
    {.type = ItemID::SilverBow, .size = {12, 28}, .use = 27, .damage = 9, .value = Silver(43)},
    {.type = ItemID::TungstenBow, .size = {12, 28}, .use = 26, .damage = 9, .value = Silver(53)},
    {.type = ItemID::GoldBow, .size = {12, 28}, .use = 26, .damage = 9, .value = Silver(68)},
    {.type = ItemID::PlatinumBow, .size = {12, 28}, .use = 25, .damage = 9, .value = Silver(92)},
    {.type = ItemID::DemonBow, .use = 25, .damage = 12, .knockBack = 1, .shootSpeed = 7, .rare = 1,
     .value = Silver(150)},
    {.type = ItemID::TendonBow, .use = 29, .damage = 12, .knockBack = 1, .shootSpeed = 7, .rare = 1,
     .value = Silver(170)},
    {.type = ItemID::BloodRainBow, .use = 20, .damage = 22, .knockBack = 3, .shootSpeed = 9, .rare = 2,
     .value = Silver(480), .autoReuse = true},
    {.type = ItemID::SkeletonBow, .use = 17, .damage = 8, .knockBack = 5, .shootSpeed = 11, .rare = 3,
     .value = Gold(10)},
    {.type = ItemID::BeesKnees, .use = 23, .damage = 11, .knockBack = 3, .shootSpeed = 8, .rare = 3,
     .value = Silver(760), .UseSound = &SoundID::Item97},
    {.type = ItemID::MoltenFury, .use = 22, .damage = 25, .knockBack = 2, .shootSpeed = 8, .rare = 3,
     .value = Silver(760)},
    {.type = ItemID::HellwingBow, .size = {18, 46}, .use = 13, .damage = 22, .knockBack = 5.5f,
     .shoot = ProjectileID::Hellwing, .shootSpeed = 6, .rare = 3, .value = Item::hellPrice, .autoReuse = true},
    {.type = ItemID::CobaltRepeater, .size = {50, 18}, .use = 23, .damage = 30, .knockBack = 2, .shootSpeed = 9,
     .rare = 4, .value = Silver(880), .autoReuse = true},
    {.type = ItemID::PalladiumRepeater, .size = {50, 18}, .use = 22, .damage = 30, .knockBack = 2, .shootSpeed = 9.25f,
     .rare = 4, .value = Silver(940), .autoReuse = true},
    {.type = ItemID::MythrilRepeater, .size = {50, 18}, .use = 21, .damage = 30, .knockBack = 2, .shootSpeed = 9.5f,
     .rare = 4, .value = Gold(11), .autoReuse = true},
    {.type = ItemID::OrichalcumRepeater, .size = {50, 18}, .use = 20, .damage = 29, .knockBack = 2, .shootSpeed = 9.75f,
     .rare = 4, .value = Gold(11), .autoReuse = true},
    {.type = ItemID::AdamantiteRepeater, .size = {50, 18}, .use = 19, .damage = 29, .knockBack = 2, .shootSpeed = 10,
     .rare = 4, .value = Gold(14), .autoReuse = true},
    {.type = ItemID::TitaniumRepeater, .size = {50, 18}, .use = 18, .damage = 29, .knockBack = 2, .shootSpeed = 10.25f,
     .rare = 4, .value = Gold(16), .autoReuse = true},
    {.type = ItemID::HallowedRepeater, .size = {50, 18}, .use = 17, .damage = 34, .knockBack = 2.5f, .shootSpeed = 11,
     .rare = 5, .value = Gold(18), .autoReuse = true},
    {.type = ItemID::IceBow, .use = 14, .damage = 39, .knockBack = 4.5f, .shootSpeed = 10, .rare = 5, .value = Gold(25),
     .autoReuse = true},
    {.type = ItemID::Marrow, .use = 19, .damage = 38, .knockBack = 4.5f, .shootSpeed = 11, .rare = 5, .value = Gold(18),
     .autoReuse = true},
    {.type = ItemID::ShadowFlameBow, .use = 20, .damage = 33, .knockBack = 4.5f, .crit = 3, .shootSpeed = 11, .rare = 5,
     .value = Gold(18), .UseSound = &SoundID::Item102, .autoReuse = true},
    {.type = ItemID::DaedalusStormbow, .use = 19, .damage = 56, .knockBack = 2, .shootSpeed = 12.5f, .rare = 6,
     .value = Gold(22), .autoReuse = true},
    {.type = ItemID::SiegePhoenixBow, .use = 18, .damage = 22, .knockBack = 2, .shootSpeed = 20, .rare = 5,
     .value = Gold(18), .autoReuse = true, .channel = true, .noUseGraphic = true},
    {.type = ItemID::ChlorophyteShotbow, .use = 19, .damage = 28, .knockBack = 3, .shootSpeed = 11.5f, .rare = 7,
     .value = Gold(26), .autoReuse = true},
    {.type = ItemID::PulseBow, .size = {50, 18}, .use = 20, .damage = 80, .knockBack = 3, .crit = 7,
     .shoot = kShotOfAmmo, .shootSpeed = 7.75f, .rare = 8, .value = Gold(45), .UseSound = &SoundID::Item75,
     .autoReuse = true},
    {.type = ItemID::Tsunami, .use = 24, .damage = 27, .knockBack = 2, .shootSpeed = 10, .rare = 8, .value = Gold(34),
     .autoReuse = true},
    {.type = ItemID::FairyQueenRangedItem, .use = {30, 3}, .damage = 32, .knockBack = 2, .shootSpeed = 10, .rare = 8,
     .value = Gold(34), .autoReuse = true},
    {.type = ItemID::SiegeZedidBow, .use = 30, .damage = 25, .knockBack = 4.5f, .crit = 3, .shootSpeed = 11, .rare = 8,
     .value = Gold(34), .UseSound = &SoundID::Item102, .autoReuse = true},
    {.type = ItemID::Phantasm, .use = 12, .damage = 41, .knockBack = 2, .shootSpeed = 20, .rare = 10, .value = Gold(48),
     .glowMask = GlowMaskID::Phantasm, .autoReuse = true, .channel = true, .noUseGraphic = true},
};
// clang-format on

void DefineBow(Item& item, const Bow& row) {
    // The only place where row.autoReuse reaches the item, as nothing below assigns it. The helper
    // also takes just the time part of the use value, which is why SetUse still has to follow.
    DefaultToBow(item, row.use.time, row.shootSpeed, row.autoReuse);
    SetSize(item, row.size);
    // Passes the whole UseTicks, so a pair such as {30, 3} keeps both of its numbers. With the
    // call above alone, the other half would be lost.
    SetUse(item, row.use);
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    // DefaultToBow is not told which projectile to fire, so the row's choice is written after it.
    // For HellwingBow this stores ProjectileID::Hellwing; without the line that choice would never
    // reach the item.
    item.shoot = row.shoot;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    // Written for every row, including those that hold -1, so the result depends on the row and
    // not on what the item held before.
    item.glowMask = row.glowMask;
    item.channel = row.channel;
    item.noUseGraphic = row.noUseGraphic;
}

// Row for weapons that use bullets. It has no ammunition field because DefineGun passes
// AmmoID::Bullet for the whole table; a weapon fed by anything else belongs in Launcher, which has
// useAmmo.
struct Gun {
    int type;
    Size size = {44, 18};
    UseTicks use;
    // Only ClockworkAssaultRifle sets it, to 14, together with the pair {12, 4} in use. The other
    // guns keep 0.
    int reuseDelay = 0;
    int damage;
    // Minishark and ClockworkAssaultRifle leave this out and so have no knockback of their own.
    float knockBack = 0;
    int crit = 0;
    // Revolver is the one gun that names a fixed projectile, ProjectileID::Bullet, in place of
    // this value.
    int shoot = kShotOfAmmo;
    // Has no default here, unlike in Bow, so each new row must give it: a row without it compiles
    // and gets a speed of 0.
    float shootSpeed;
    // Also without a default. Leaving it out gives 0, which looks the same as a rarity chosen on
    // purpose.
    int rare;
    int value;
    // A row that wants no sound here must write nullptr, as VortexBeater does, since leaving the
    // field out selects Item11.
    const LegacySoundStyle* UseSound = &SoundID::Item11;
    // Revolver alone changes it, to 0.85. Bow has no such field, and DefineBow leaves the item's
    // scale untouched.
    float scale = 1;
    int glowMask = -1;
    // On by default, so the guns that must not repeat, such as Musket and SniperRifle, have to say
    // false.
    bool autoReuse = true;
    bool channel = false;
    bool noUseGraphic = false;
};

// clang-format off
constexpr Gun kGuns[] = {
    {.type = ItemID::FlintlockPistol, .use = 17, .damage = 12, .knockBack = 1, .shootSpeed = 6, .rare = 1,
     .value = Silver(140), .autoReuse = false},
    {.type = ItemID::Musket, .size = {44, 14}, .use = 32, .damage = 31, .knockBack = 5.25f, .crit = 7, .shootSpeed = 9,
     .rare = 1, .value = Item::shadowOrbPrice, .autoReuse = false},
    {.type = ItemID::Bramcourt, .use = 36, .damage = 20, .knockBack = 6.5f, .shootSpeed = 8, .rare = 1,
     .value = Silver(140)},
    {.type = ItemID::TheUndertaker, .use = 21, .damage = 17, .knockBack = 4, .shootSpeed = 6.5f, .rare = 1,
     .value = Item::shadowOrbPrice, .autoReuse = false},
    {.type = ItemID::Minishark, .use = 8, .damage = 6, .shootSpeed = 7, .rare = 2, .value = Gold(6)},
    {.type = ItemID::Boomstick, .use = 40, .damage = 16, .knockBack = 7, .shootSpeed = 5.5f, .rare = 2,
     .value = Gold(6), .UseSound = &SoundID::Item36, .autoReuse = false},
    {.type = ItemID::Revolver, .size = {24, 24}, .use = 22, .damage = 20, .knockBack = 4, .crit = 5,
     .shoot = ProjectileID::Bullet, .shootSpeed = 16, .rare = 2, .value = Gold(10), .UseSound = &SoundID::Item41,
     .scale = 0.85f, .autoReuse = false},
    {.type = ItemID::Handgun, .use = 15, .damage = 17, .knockBack = 3.5f, .shootSpeed = 10, .rare = 2,
     .value = Item::dungeonPrice, .UseSound = &SoundID::Item41, .autoReuse = false},
    {.type = ItemID::QuadBarrelShotgun, .use = 52, .damage = 12, .knockBack = 8, .shootSpeed = 7, .rare = 3,
     .value = Silver(950), .UseSound = &SoundID::Item36, .autoReuse = false},
    {.type = ItemID::PhoenixBlaster, .use = 14, .damage = 23, .knockBack = 3.5f, .shootSpeed = 13, .rare = 3,
     .value = Silver(950), .UseSound = &SoundID::Item41, .autoReuse = false},
    {.type = ItemID::PewMaticHorn, .use = 22, .damage = 16, .knockBack = 4.5f, .shootSpeed = 14, .rare = 2,
     .value = Gold(6)},
    {.type = ItemID::Shotgun, .use = 44, .damage = 26, .knockBack = 8, .shootSpeed = 7, .rare = 4, .value = Gold(11),
     .UseSound = &SoundID::Item36, .autoReuse = false},
    {.type = ItemID::ClockworkAssaultRifle, .size = {50, 18}, .use = {12, 4}, .reuseDelay = 14, .damage = 17,
     .shootSpeed = 7.75f, .rare = 4, .value = Gold(15), .UseSound = &SoundID::Item31},
    {.type = ItemID::OnyxBlaster, .use = 46, .damage = 17, .knockBack = 8, .shootSpeed = 7, .rare = 4,
     .value = Gold(15), .UseSound = &SoundID::Item36, .autoReuse = false},
    {.type = ItemID::Gatligator, .use = 7, .damage = 19, .knockBack = 2.5f, .shootSpeed = 8, .rare = 4,
     .value = Gold(15), .UseSound = &SoundID::Item41},
    {.type = ItemID::Megashark, .use = 7, .damage = 24, .knockBack = 1, .shootSpeed = 10, .rare = 5, .value = Gold(22)},
    {.type = ItemID::Uzi, .use = 9, .damage = 29, .knockBack = 3, .shootSpeed = 13, .rare = 6, .value = Gold(28)},
    {.type = ItemID::VenusMagnum, .use = 10, .damage = 48, .knockBack = 3.5f, .shootSpeed = 13.5f, .rare = 7,
     .value = Gold(32), .UseSound = &SoundID::Item41},
    {.type = ItemID::TacticalShotgun, .use = 34, .damage = 32, .knockBack = 7, .shootSpeed = 6, .rare = 8,
     .value = Gold(42), .UseSound = &SoundID::Item38},
    {.type = ItemID::SniperRifle, .size = {44, 14}, .use = 36, .damage = 185, .knockBack = 8, .crit = 25,
     .shootSpeed = 16, .rare = 8, .value = Gold(40), .UseSound = &SoundID::Item40, .autoReuse = false},
    {.type = ItemID::ChainGun, .use = 4, .damage = 29, .knockBack = 2.5f, .shootSpeed = 14, .rare = 8,
     .value = Gold(42), .UseSound = &SoundID::Item41},
    {.type = ItemID::Xenopopper, .use = 21, .damage = 34, .knockBack = 5, .shootSpeed = 12, .rare = 8,
     .value = Gold(42), .UseSound = &SoundID::Item95, .glowMask = GlowMaskID::Xenopopper},
    {.type = ItemID::VortexBeater, .use = 20, .damage = 40, .knockBack = 5, .shootSpeed = 20, .rare = 10,
     .value = Gold(60), .UseSound = nullptr, .channel = true, .noUseGraphic = true},
    {.type = ItemID::SDMG, .use = 5, .damage = 46, .knockBack = 3, .crit = 10, .shootSpeed = 12, .rare = 10,
     .value = Gold(60), .UseSound = &SoundID::Item40},
};
// clang-format on

void DefineGun(Item& item, const Gun& row) {
    // Sets the base that the lines below refine. The row's projectile and autoReuse are passed
    // only here, so they would be lost if this call were dropped.
    DefaultToRangedWeapon(item, row.shoot, AmmoID::Bullet, row.use.time, row.shootSpeed, row.autoReuse);
    SetSize(item, row.size);
    // Repeats the timing with both numbers. For ClockworkAssaultRifle the call above got only one
    // part of {12, 4}, while this one gets the pair.
    SetUse(item, row.use);
    // Neither UseTicks nor the helper's arguments carry this delay, so it needs its own
    // assignment.
    item.reuseDelay = row.reuseDelay;
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.SetShopValues(row.rare, row.value);
    // Comes after the helper so that the row decides, also when it holds nullptr: VortexBeater
    // ends with no sound set here.
    item.UseSound = row.UseSound;
    item.scale = row.scale;
    // Xenopopper is the only gun for which this is not -1.
    item.glowMask = row.glowMask;
    item.channel = row.channel;
    item.noUseGraphic = row.noUseGraphic;
}

/// Ranged weapons for every other kind of ammunition, and a few that need none.
struct Launcher {
    int type;
    Size size = {44, 18};
    UseTicks use;
    // FlareGun is the only row to set this, with HoldFront; the rest keep None.
    int holdStyle = ItemHoldStyleID::None;
    // Zero is a legal value and CoinGun writes it out, which leaves the damage to the coins it
    // fires. A forgotten damage would also give 0, so the explicit form tells the two apart.
    int damage;
    float knockBack;
    int crit = 0;
    // Must be given in each row, because this table mixes projectile kinds. The dart weapons use
    // kShotOfAmmo, while RocketLauncher and most others name a projectile.
    int shoot;
    float shootSpeed;
    // PainterPaintballGun, Harpoon, Toxikarp and PiranhaGun keep None. The value need not be an
    // AmmoID: AleThrowingGlove stores ItemID::Ale, so the field has to remain a plain int.
    int useAmmo = AmmoID::None;
    // This and the price below suit the block of rows from CandyCornRifle to FireworksLauncher,
    // which name no rarity. An earlier-game weapon that forgets them ends up with rarity 8 and
    // Gold(42).
    int rare = 8;
    // NailGun replaces only this and keeps the default rarity, so the two fields are independent.
    int value = Gold(42);
    // SuperStarCannon, PainterPaintballGun and Celeb2 write nullptr to drop this default.
    const LegacySoundStyle* UseSound = &SoundID::Item11;
    float scale = 1;
    int glowMask = -1;
    // FlareGun is the only row that turns it off, though it is still set up through
    // DefaultToRangedWeapon.
    bool ranged = true;
    bool autoReuse = true;
    // Set by PiranhaGun and Celeb2. It is separate from noUseGraphic: PiranhaGun sets only this
    // one, AleThrowingGlove only the other, and Celeb2 both.
    bool channel = false;
    bool noUseGraphic = false;
};

// clang-format off
constexpr Launcher kLaunchers[] = {
    {.type = ItemID::Blowpipe, .use = 25, .damage = 12, .knockBack = 4.5f, .shoot = kShotOfAmmo, .shootSpeed = 11,
     .useAmmo = AmmoID::Dart, .rare = 0, .value = Gold(1), .UseSound = &SoundID::Item63, .autoReuse = false},
    {.type = ItemID::Blowgun, .use = 34, .damage = 27, .knockBack = 6, .shoot = kShotOfAmmo, .shootSpeed = 13,
     .useAmmo = AmmoID::Dart, .rare = 2, .value = Gold(6), .UseSound = &SoundID::Item64, .autoReuse = false},
    {.type = ItemID::DartPistol, .size = {38, 6}, .use = 22, .damage = 28, .knockBack = 3.5f, .shoot = kShotOfAmmo,
     .shootSpeed = 13, .useAmmo = AmmoID::Dart, .rare = 5, .value = Gold(40), .UseSound = &SoundID::Item98,
     .scale = 0.9f},
    {.type = ItemID::DartRifle, .use = 38, .damage = 85, .knockBack = 7, .shoot = kShotOfAmmo, .shootSpeed = 14.5f,
     .useAmmo = AmmoID::Dart, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item99},
    {.type = ItemID::FlareGun, .use = 18, .holdStyle = ItemHoldStyleID::HoldFront, .damage = 2, .knockBack = 3.5f,
     .shoot = ProjectileID::Flare, .shootSpeed = 6, .useAmmo = AmmoID::Flare, .rare = 1, .value = Silver(140),
     .ranged = false, .autoReuse = false},
    {.type = ItemID::SnowballCannon, .size = {44, 14}, .use = 19, .damage = 10, .knockBack = 1,
     .shoot = ProjectileID::SnowBallFriendly, .shootSpeed = 11, .useAmmo = AmmoID::Snowball, .rare = 1,
     .value = Gold(10)},
    {.type = ItemID::Sandgun, .use = 17, .damage = 25, .knockBack = 3.5f, .shoot = ProjectileID::SandBallGun,
     .shootSpeed = 12, .useAmmo = AmmoID::Sand, .rare = 2, .value = Gold(6)},
    {.type = ItemID::StarCannon, .use = 12, .damage = 55, .knockBack = 3, .shoot = ProjectileID::StarCannonStar,
     .shootSpeed = 14, .useAmmo = AmmoID::FallenStar, .rare = 2, .value = Gold(50), .UseSound = &SoundID::Item9},
    {.type = ItemID::SuperStarCannon, .size = {42, 20}, .use = 18, .damage = 60, .knockBack = 5,
     .shoot = ProjectileID::SuperStar, .shootSpeed = 20, .useAmmo = AmmoID::FallenStar, .rare = 3, .value = Gold(50),
     .UseSound = nullptr},
    {.type = ItemID::AleThrowingGlove, .size = {20, 20}, .use = 40, .damage = 20, .knockBack = 7,
     .shoot = ProjectileID::Ale, .shootSpeed = 6.5f, .useAmmo = ItemID::Ale, .rare = 1, .value = Silver(5),
     .UseSound = &SoundID::Item1, .autoReuse = false, .noUseGraphic = true},
    {.type = ItemID::PainterPaintballGun, .size = {24, 14}, .use = {24, 9}, .damage = 12, .knockBack = 1.25f, .crit = 7,
     .shoot = ProjectileID::PainterPaintball, .shootSpeed = 10, .rare = 2, .value = Silver(250), .UseSound = nullptr,
     .scale = 0.85f, .autoReuse = false},
    {.type = ItemID::Harpoon, .use = 30, .damage = 16, .knockBack = 5.5f, .shoot = ProjectileID::Harpoon,
     .shootSpeed = 11, .rare = 2, .value = Gold(6), .UseSound = &SoundID::Item10},
    {.type = ItemID::CoinGun, .use = 8, .damage = 0, .knockBack = 3, .shoot = ProjectileID::CopperCoin,
     .shootSpeed = 11, .useAmmo = AmmoID::Coin, .rare = 6, .value = Gold(28)},
    {.type = ItemID::Flamethrower, .use = {30, 6}, .damage = 20, .knockBack = 0.3f, .shoot = ProjectileID::Flames,
     .shootSpeed = 7, .useAmmo = AmmoID::Gel, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item34},
    {.type = ItemID::ElfMelter, .use = {30, 6}, .damage = 34, .knockBack = 0.4f, .shoot = ProjectileID::Flames,
     .shootSpeed = 8.5f, .useAmmo = AmmoID::Gel, .UseSound = &SoundID::Item34},
    {.type = ItemID::Toxikarp, .use = 10, .damage = 38, .knockBack = 3, .shoot = ProjectileID::ToxicBubble,
     .shootSpeed = 8.5f, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item111},
    {.type = ItemID::PiranhaGun, .use = 30, .damage = 38, .knockBack = 6.5f, .shoot = ProjectileID::MechanicalPiranha,
     .shootSpeed = 14, .UseSound = &SoundID::Item10, .autoReuse = false, .channel = true},
    {.type = ItemID::Stynger, .use = 22, .damage = 39, .knockBack = 5, .shoot = ProjectileID::Stynger, .shootSpeed = 11,
     .useAmmo = AmmoID::StyngerBolt, .rare = 7, .value = Gold(32)},
    {.type = ItemID::CandyCornRifle, .use = 9, .damage = 42, .knockBack = 3.5f, .crit = 6,
     .shoot = ProjectileID::CandyCorn, .shootSpeed = 11, .useAmmo = AmmoID::CandyCorn},
    {.type = ItemID::JackOLanternLauncher, .use = 26, .damage = 52, .knockBack = 5.5f, .crit = 6,
     .shoot = ProjectileID::JackOLantern, .shootSpeed = 7, .useAmmo = AmmoID::JackOLantern},
    {.type = ItemID::StakeLauncher, .use = 14, .damage = 56, .knockBack = 4, .crit = 10, .shoot = ProjectileID::Stake,
     .shootSpeed = 9, .useAmmo = AmmoID::Stake, .UseSound = &SoundID::Item5},
    {.type = ItemID::NailGun, .use = 15, .damage = 57, .knockBack = 4, .shoot = ProjectileID::NailFriendly,
     .shootSpeed = 11, .useAmmo = AmmoID::NailFriendly, .value = Item::eclipsePostDezazudiPrice,
     .UseSound = &SoundID::Item108},
    {.type = ItemID::GrenadeLauncher, .use = 20, .damage = 60, .knockBack = 5, .shoot = ProjectileID::GrenadeI,
     .shootSpeed = 11, .useAmmo = AmmoID::Rocket, .UseSound = &SoundID::Item61},
    {.type = ItemID::RocketLauncher, .use = 30, .damage = 58, .knockBack = 6.5f, .shoot = ProjectileID::RocketI,
     .shootSpeed = 5, .useAmmo = AmmoID::Rocket},
    {.type = ItemID::ProximityMineLauncher, .use = 46, .damage = 110, .knockBack = 8,
     .shoot = ProjectileID::ProximityMineI, .shootSpeed = 12, .useAmmo = AmmoID::Rocket},
    {.type = ItemID::SnowmanCannon, .use = 16, .damage = 65, .knockBack = 4.5f, .shoot = ProjectileID::RocketSnowmanI,
     .shootSpeed = 15, .useAmmo = AmmoID::Rocket},
    {.type = ItemID::ElectrosphereLauncher, .use = 14, .damage = 35, .knockBack = 4, .shoot = ProjectileID::RocketI,
     .shootSpeed = 12, .useAmmo = AmmoID::Rocket, .UseSound = &SoundID::Item92,
     .glowMask = GlowMaskID::ElectrosphereLauncher, .autoReuse = false},
    {.type = ItemID::FireworksLauncher, .use = 30, .damage = 46, .knockBack = 6.5f, .shoot = ProjectileID::RocketI,
     .shootSpeed = 15, .useAmmo = AmmoID::Rocket, .UseSound = &SoundID::Item156},
    {.type = ItemID::Celeb2, .use = 6, .damage = 27, .knockBack = 3, .shoot = ProjectileID::RocketI, .shootSpeed = 17,
     .useAmmo = AmmoID::Rocket, .rare = 10, .value = Gold(60), .UseSound = nullptr, .channel = true,
     .noUseGraphic = true},
};
// clang-format on

void DefineLauncher(Item& item, const Launcher& row) {
    // Works like the call in DefineGun, except that the ammunition comes from the row. For Harpoon
    // that means AmmoID::None and its own fixed projectile.
    DefaultToRangedWeapon(item, row.shoot, row.useAmmo, row.use.time, row.shootSpeed, row.autoReuse);
    SetSize(item, row.size);
    // Flamethrower and ElfMelter need this for their {30, 6}, of which the helper saw only the
    // time.
    SetUse(item, row.use);
    item.holdStyle = row.holdStyle;
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    // DartPistol becomes 0.9 and PainterPaintballGun 0.85; rows without a scale write 1.
    item.scale = row.scale;
    item.glowMask = row.glowMask;
    // Has to come after DefaultToRangedWeapon, so that the false of FlareGun is the last value
    // written and not the helper's.
    item.ranged = row.ranged;
    item.channel = row.channel;
    item.noUseGraphic = row.noUseGraphic;
}

} // namespace

// Pairs each table with the function that takes its row type. The tables are constexpr at
// namespace scope and live as long as the program, so references to their rows stay valid after
// this returns.
void AddRangedWeapons(Catalogue& catalogue) {
    catalogue.Add(kBows, DefineBow);
    catalogue.Add(kGuns, DefineGun);
    // A new weapon needs only a row in a table already listed here; a new kind of row also needs
    // its own Add call.
    catalogue.Add(kLaunchers, DefineLauncher);
}

} // namespace sod::ItemDefaults

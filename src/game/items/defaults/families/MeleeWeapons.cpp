// Melee weapons that strike with a projectile: spears, flails, boomerangs and yoyos.
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// The defaults suit the middle of the table: CobaltNaginata names only its timing, damage,
// projectile and value, and gets knockback 5.5, speed 5 and rarity 4 from here. Changing a default
// silently changes each row that leaves the field out.
struct Spear {
    int type;
    // Accepts a single number, as all the spear rows give. DefineSpear passes on only its time
    // part, so a pair written here would lose its second number.
    UseTicks use;
    int damage;
    float knockBack = 5.5f;
    // ObsidianSwordfish is the one spear that sets it, to 15.
    int crit = 0;
    int shoot;
    float shootSpeed = 5;
    // Starts at 4, not 0, so a low tier spear must state its rarity. The basic Spear writes .rare
    // = 0 for this reason; without it, it would rank with the cobalt and mythril weapons.
    int rare = 4;
    int value;
    // A pointer to a sound object that lives as long as the program, which is what lets the table
    // be constexpr. MonkStaffT2 is the row that replaces it.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // Rows that name no GlowMaskID entry carry -1. Only MonkStaffT2 names one.
    int glowMask = -1;
    bool autoReuse = false;
    // Turned on by MonkStaffT2 and the three jousting lances, the weapons here that stay in use
    // while the button is held.
    bool channel = false;
};

// clang-format off
constexpr Spear kSpears[] = {
    {.type = ItemID::Spear, .use = 30, .damage = 7, .shoot = ProjectileID::Spear, .shootSpeed = 3.7f, .rare = 0,
     .value = 750},
    {.type = ItemID::Trident, .use = 30, .damage = 12, .shoot = ProjectileID::Trident, .shootSpeed = 4, .rare = 1,
     .value = Silver(110)},
    {.type = ItemID::ThunderSpear, .use = 28, .damage = 14, .knockBack = 6, .shoot = ProjectileID::ThunderSpear,
     .shootSpeed = 3.5f, .rare = 1, .value = Silver(150)},
    {.type = ItemID::TheRottedFork, .use = 30, .damage = 18, .shoot = ProjectileID::TheRottedFork, .shootSpeed = 4,
     .rare = 1, .value = Item::shadowOrbPrice},
    {.type = ItemID::Swordfish, .use = 21, .damage = 18, .knockBack = 4, .shoot = ProjectileID::Swordfish,
     .shootSpeed = 4, .rare = 2, .value = Silver(480)},
    {.type = ItemID::DarkLance, .use = 23, .damage = 26, .knockBack = 4.5f, .shoot = ProjectileID::DarkLance,
     .shootSpeed = 6, .rare = 3, .value = Item::hellPrice},
    {.type = ItemID::CobaltNaginata, .use = 28, .damage = 41, .shoot = ProjectileID::CobaltNaginata,
     .value = Silver(880)},
    {.type = ItemID::PalladiumPike, .use = 27, .damage = 41, .shoot = ProjectileID::PalladiumPike,
     .value = Silver(940)},
    {.type = ItemID::MythrilHalberd, .use = 26, .damage = 42, .shoot = ProjectileID::MythrilHalberd, .value = Gold(11)},
    {.type = ItemID::OrichalcumHalberd, .use = 26, .damage = 43, .shoot = ProjectileID::OrichalcumHalberd,
     .value = Gold(11)},
    {.type = ItemID::AdamantiteGlaive, .use = 25, .damage = 46, .knockBack = 5, .shoot = ProjectileID::AdamantiteGlaive,
     .value = Gold(14)},
    {.type = ItemID::TitaniumTrident, .use = 24, .damage = 41, .knockBack = 5, .shoot = ProjectileID::TitaniumTrident,
     .value = Gold(16)},
    {.type = ItemID::Gungnir, .use = 22, .damage = 54, .knockBack = 5, .shoot = ProjectileID::Gungnir,
     .shootSpeed = 5.5f, .rare = 5, .value = Gold(18)},
    {.type = ItemID::ObsidianSwordfish, .use = 21, .damage = 64, .knockBack = 5, .crit = 15,
     .shoot = ProjectileID::ObsidianSwordfish, .shootSpeed = 4, .rare = 7, .value = Gold(26)},
    {.type = ItemID::MushroomSpear, .use = 36, .damage = 80, .knockBack = 7, .shoot = ProjectileID::MushroomSpear,
     .shootSpeed = 5.5f, .rare = 7, .value = Gold(26)},
    {.type = ItemID::ChlorophytePartisan, .use = 24, .damage = 53, .shoot = ProjectileID::ChlorophytePartisan,
     .rare = 7, .value = Gold(26), .autoReuse = true},
    {.type = ItemID::NorthPole, .use = 30, .damage = 77, .knockBack = 6.5f, .shoot = ProjectileID::NorthPoleWeapon,
     .shootSpeed = 4.75f, .rare = 8, .value = Gold(34), .autoReuse = true},
    {.type = ItemID::MonkStaffT2, .use = 27, .damage = 37, .shoot = ProjectileID::MonkStaffT2, .shootSpeed = 42,
     .rare = 5, .value = Gold(18), .UseSound = &SoundID::Siege_GhastlyGlaivePierce, .glowMask = GlowMaskID::MonkStaffT2,
     .channel = true},
    {.type = ItemID::JoustingLance, .use = 24, .damage = 52, .knockBack = 12, .shoot = ProjectileID::JoustingLance,
     .shootSpeed = 3.5f, .value = Silver(880), .channel = true},
    {.type = ItemID::HallowJoustingLance, .use = 24, .damage = 84, .knockBack = 13,
     .shoot = ProjectileID::HallowJoustingLance, .shootSpeed = 3.5f, .rare = 5, .value = Gold(18), .channel = true},
    {.type = ItemID::ShadowJoustingLance, .use = 24, .damage = 123, .knockBack = 14,
     .shoot = ProjectileID::ShadowJoustingLance, .shootSpeed = 3.5f, .rare = 8, .value = Gold(34), .channel = true},
};
// clang-format on

void DefineSpear(Item& item, const Spear& row) {
    // Must come first, because the lines below overwrite the fields that vary by row. The flags
    // melee, noMelee and noUseGraphic aren't set in this function, unlike in the other Define
    // functions below, so spears depend on the shared helpers for them.
    DefaultToSpear(item, row.shoot, row.shootSpeed, row.use.time);
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.SetShopValues(row.rare, row.value);
    // This and the next three assignments run even when the row holds only defaults, so anything
    // the helper put in these fields is replaced. A spear that should repeat while held has to say
    // so in its row, as ChlorophytePartisan and NorthPole do.
    item.UseSound = row.UseSound;
    item.glowMask = row.glowMask;
    item.autoReuse = row.autoReuse;
    item.channel = row.channel;
}

// Holds only what differs between flails; sound, size and flags are fixed in DefineFlail.
// BallOHurt, for instance, names just type, damage, projectile and value, and gets timing 45,
// knockback 7.5, speed 12 and rarity 1.
struct Flail {
    int type;
    // DripplerFlail and FlowerPow are quicker at 40; the other rows keep 45.
    UseTicks use = 45;
    // No default, so leaving it out compiles and gives a flail with 0 damage. The same goes for
    // shoot and value.
    int damage;
    float knockBack = 7.5f;
    int shoot;
    float shootSpeed = 12;
    int rare = 1;
    int value;
};

// clang-format off
constexpr Flail kFlails[] = {
    {.type = ItemID::Mace, .damage = 9, .knockBack = 4.6f, .shoot = ProjectileID::Mace, .shootSpeed = 11,
     .value = Gold(10)},
    {.type = ItemID::FlamingMace, .damage = 9, .knockBack = 4.6f, .shoot = ProjectileID::FlamingMace, .shootSpeed = 11,
     .value = Gold(10)},
    {.type = ItemID::BallOHurt, .damage = 7, .shoot = ProjectileID::BallOHurt, .value = Item::shadowOrbPrice},
    {.type = ItemID::TheMeatball, .damage = 7, .shoot = ProjectileID::TheMeatball, .value = Silver(240)},
    {.type = ItemID::BlueMoon, .damage = 12, .shoot = ProjectileID::BlueMoon, .rare = 2, .value = Item::dungeonPrice},
    {.type = ItemID::Sunfury, .damage = 16, .knockBack = 8, .shoot = ProjectileID::Sunfury, .rare = 3,
     .value = Item::hellPrice},
    {.type = ItemID::DripplerFlail, .use = 40, .damage = 27, .knockBack = 7, .shoot = ProjectileID::DripplerFlail,
     .shootSpeed = 15, .rare = 4, .value = Gold(11)},
    {.type = ItemID::DaoofPow, .damage = 33, .knockBack = 8, .shoot = ProjectileID::TheDaoofPow, .shootSpeed = 15,
     .rare = 5, .value = Gold(22)},
    {.type = ItemID::FlowerPow, .use = 40, .damage = 62, .shoot = ProjectileID::FlowerPow, .shootSpeed = 16, .rare = 7,
     .value = Gold(32)},
};
// clang-format on

void DefineFlail(Item& item, const Flail& row) {
    // Builds the item field by field, with no shared default as spears and placeable tiles have,
    // so a flag left out here stays as it was on the item passed in.
    SetSize(item, {28, 28});
    item.useStyle = ItemUseStyleID::Shoot;
    SetUse(item, row.use);
    // Flails have no crit column, so the argument is left off. A flail with its own crit would
    // need a field in the row and a third value here, as spears have.
    SetWeaponValues(item, row.damage, row.knockBack);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
    item.melee = true;
    // Keeps the weapon in use while the button is held, for the whole table, which is why Flail
    // has no such field.
    item.channel = true;
    // Works together with melee above: that one puts the damage in the melee class, while this one
    // stops the item itself from hitting as it is used, so the hits come from the projectile.
    item.noMelee = true;
    // Hides the held item, since the projectile is what the player should see.
    item.noUseGraphic = true;
}

/// Fists, chains and other weapons that fly out from the hand or spin in it.
struct ReachingWeapon {
    int type;
    Size size = {30, 20};
    // ChainGuillotines changes this to Swing and PiercingStarlight to Rapier; the rest are used
    // with Shoot.
    int useStyle = ItemUseStyleID::Shoot;
    // Usually one number, but PiercingStarlight gives the pair {18, 6}. The whole value goes to
    // SetUse, so both numbers count, which isn't so for spears.
    UseTicks use;
    int damage;
    float knockBack = 5;
    int shoot;
    // KOCannon, Didavezur, Ostrel and PiercingStarlight rely on this 15. The other rows range from
    // 9 for ChainGuillotines to 26 for GolemFist.
    float shootSpeed = 15;
    // Has no default here, unlike in the other weapon structs, so a row that leaves it out gets
    // rarity 0.
    int rare;
    int value;
    // May be null: SolarEruption uses nullptr to have no use sound, so code that reads the field
    // can't assume an object is there.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // KOCannon is the one row that changes it, to 0.9.
    float scale = 1;
    int glowMask = -1;
    bool autoReuse = false;
    bool useTurn = false;
    // On by default, the reverse of Spear and Boomerang. Weapons that just fire and return, such
    // as ChainKnife, Anchor and GolemFist, must turn it off in their row.
    bool channel = true;
    // KOCannon alone sets this to false, so its item stays visible in the hand while the glove
    // flies out.
    bool noUseGraphic = true;
};

// clang-format off
constexpr ReachingWeapon kReachingWeapons[] = {
    {.type = ItemID::ChainKnife, .use = 20, .damage = 12, .knockBack = 4, .shoot = ProjectileID::ChainKnife,
     .shootSpeed = 12, .rare = 1, .value = Silver(125), .channel = false},
    {.type = ItemID::KOCannon, .size = {30, 10}, .use = 28, .damage = 40, .knockBack = 6.5f,
     .shoot = ProjectileID::BoxingGlove, .rare = 4, .value = Silver(1750), .UseSound = &SoundID::Item174, .scale = 0.9f,
     .autoReuse = true, .channel = false, .noUseGraphic = false},
    {.type = ItemID::Anchor, .use = 30, .damage = 90, .knockBack = 6, .shoot = ProjectileID::Anchor, .shootSpeed = 20,
     .rare = 5, .value = Gold(22), .channel = false},
    {.type = ItemID::ChainGuillotines, .size = {30, 10}, .useStyle = ItemUseStyleID::Swing, .use = 14, .damage = 59,
     .knockBack = 3.25f, .shoot = ProjectileID::ChainGuillotine, .shootSpeed = 9, .rare = 5, .value = Gold(40),
     .autoReuse = true, .useTurn = true, .channel = false},
    {.type = ItemID::GolemFist, .use = 24, .damage = 91, .knockBack = 12, .shoot = ProjectileID::GolemFist,
     .shootSpeed = 26, .rare = 7, .value = Gold(32), .UseSound = &SoundID::Item10, .autoReuse = true, .channel = false},
    {.type = ItemID::Flairon, .use = 20, .damage = 64, .shoot = ProjectileID::Flairon, .shootSpeed = 14, .rare = 8,
     .value = Gold(42)},
    {.type = ItemID::Didavezur, .use = 25, .damage = 12, .shoot = ProjectileID::Didavezur, .rare = 2, .value = Gold(6)},
    {.type = ItemID::Ostrel, .use = 25, .damage = 8, .shoot = ProjectileID::Ostrel, .rare = 2, .value = Gold(6)},
    {.type = ItemID::MonkStaffT1, .use = 30, .damage = 36, .knockBack = 6, .shoot = ProjectileID::MonkStaffT1,
     .shootSpeed = 24, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Siege_MonkStaffSwing},
    {.type = ItemID::MonkStaffT3, .use = 30, .damage = 58, .knockBack = 6.5f, .shoot = ProjectileID::MonkStaffT3,
     .shootSpeed = 24, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Siege_SkyDragonsFurySwing,
     .glowMask = GlowMaskID::MonkStaffT3},
    {.type = ItemID::PiercingStarlight, .useStyle = ItemUseStyleID::Rapier, .use = {18, 6}, .damage = 38,
     .knockBack = 3, .shoot = ProjectileID::PiercingStarlight, .rare = 8, .value = Gold(42)},
    {.type = ItemID::SolarEruption, .use = 20, .damage = 59, .shoot = ProjectileID::SolarWhipSword, .shootSpeed = 24,
     .rare = 10, .value = Gold(60), .UseSound = nullptr, .autoReuse = true},
};
// clang-format on

void DefineReachingWeapon(Item& item, const ReachingWeapon& row) {
    // Like DefineFlail, but with size, style, sound and most flags taken from the row. GolemFist,
    // for example, gets the default 30 by 20 size, damage 91, knockback 12, speed 26 and rarity 7,
    // with autoReuse on and channel off.
    SetSize(item, row.size);
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    // ReachingWeapon has no crit field, so the call leaves the crit argument out, as it does for
    // flails.
    SetWeaponValues(item, row.damage, row.knockBack);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    // Written for each row, so a weapon that names no scale is set to exactly 1.
    item.scale = row.scale;
    item.glowMask = row.glowMask;
    item.melee = true;
    item.autoReuse = row.autoReuse;
    item.useTurn = row.useTurn;
    item.channel = row.channel;
    // Not a row field, because the projectile does the hitting for the whole table, even for
    // KOCannon, whose item is drawn.
    item.noMelee = true;
    item.noUseGraphic = row.noUseGraphic;
}

// Covers thrown weapons in general, not just those that come back: knives and DayBreak share these
// rows because their items are set up in the same way.
struct Boomerang {
    int type;
    // ScourgeoftheCorruptor is the exception and uses Shoot.
    int useStyle = ItemUseStyleID::Swing;
    UseTicks use;
    int damage;
    float knockBack = 4;
    // Only ShadowFlameKnife sets it, to 3.
    int crit = 0;
    int shoot;
    // No default, so each row has to give a speed. A forgotten one would be 0, and the projectile
    // would be launched without any speed.
    float shootSpeed;
    // Only WoodenBoomerang relies on this 0; the later rows state their rarity.
    int rare = 0;
    int value;
    // VampireKnives and ScourgeoftheCorruptor use Item39 instead.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // Off for the early rows. From Bananarang on, each row turns it on except FlyingKnife, which
    // sets channel instead.
    bool autoReuse = false;
    bool channel = false;
};

// clang-format off
constexpr Boomerang kBoomerangs[] = {
    {.type = ItemID::WoodenBoomerang, .use = 19, .damage = 12, .shoot = ProjectileID::WoodenBoomerang,
     .shootSpeed = 6.5f, .value = Silver(14)},
    {.type = ItemID::EnchantedBoomerang, .use = 18, .damage = 17, .knockBack = 3.5f,
     .shoot = ProjectileID::EnchantedBoomerang, .shootSpeed = 10, .rare = 1, .value = Silver(140)},
    {.type = ItemID::IceBoomerang, .use = 18, .damage = 18, .knockBack = 3.5f, .shoot = ProjectileID::IceBoomerang,
     .shootSpeed = 11.5f, .rare = 1, .value = Silver(190)},
    {.type = ItemID::Shroomerang, .use = 19, .damage = 20, .shoot = ProjectileID::Shroomerang, .shootSpeed = 11,
     .rare = 1, .value = Silver(220)},
    {.type = ItemID::BloodyMachete, .use = 17, .damage = 19, .knockBack = 3.5f, .shoot = ProjectileID::BloodyMachete,
     .shootSpeed = 15, .rare = 1, .value = Silver(270)},
    {.type = ItemID::FruitcakeChakram, .use = 17, .damage = 17, .knockBack = 3.5f,
     .shoot = ProjectileID::FruitcakeChakram, .shootSpeed = 11, .rare = 1, .value = Silver(220)},
    {.type = ItemID::Trimarang, .use = 20, .damage = 26, .shoot = ProjectileID::Trimarang, .shootSpeed = 11, .rare = 2,
     .value = Gold(6)},
    {.type = ItemID::ThornChakram, .use = 17, .damage = 24, .knockBack = 3.5f, .shoot = ProjectileID::ThornChakram,
     .shootSpeed = 11, .rare = 2, .value = Gold(6)},
    {.type = ItemID::CombatWrench, .use = 16, .damage = 29, .knockBack = 3.5f, .shoot = ProjectileID::CombatWrench,
     .shootSpeed = 11, .rare = 2, .value = Gold(6)},
    {.type = ItemID::Flamarang, .use = 19, .damage = 44, .shoot = ProjectileID::Flamarang, .shootSpeed = 14, .rare = 3,
     .value = Silver(950)},
    {.type = ItemID::Bananarang, .use = 13, .damage = 44, .knockBack = 3.5f, .shoot = ProjectileID::Bananarang,
     .shootSpeed = 16, .rare = 5, .value = Gold(22), .autoReuse = true},
    {.type = ItemID::LightDisc, .use = 15, .damage = 51, .shoot = ProjectileID::LightDisc, .shootSpeed = 16, .rare = 5,
     .value = Gold(22), .autoReuse = true},
    {.type = ItemID::BouncingShield, .use = 18, .damage = 151, .shoot = ProjectileID::BouncingShield, .shootSpeed = 14,
     .rare = 5, .value = Gold(22), .autoReuse = true},
    {.type = ItemID::FlyingKnife, .use = 15, .damage = 65, .shoot = ProjectileID::FlyingKnife, .shootSpeed = 17,
     .rare = 6, .value = Gold(28), .channel = true},
    {.type = ItemID::ShadowFlameKnife, .use = 13, .damage = 44, .knockBack = 3.5f, .crit = 3,
     .shoot = ProjectileID::ShadowFlameKnife, .shootSpeed = 13, .rare = 5, .value = Gold(22), .autoReuse = true},
    {.type = ItemID::PossessedHatchet, .use = 15, .damage = 76, .shoot = ProjectileID::PossessedHatchet,
     .shootSpeed = 12, .rare = 7, .value = Gold(32), .autoReuse = true},
    {.type = ItemID::PaladinsHammer, .use = 16, .damage = 85, .knockBack = 4.5f,
     .shoot = ProjectileID::PaladinsHammerFriendly, .shootSpeed = 14, .rare = 8, .value = Gold(42), .autoReuse = true},
    {.type = ItemID::VampireKnives, .use = 16, .damage = 30, .knockBack = 4.5f, .shoot = ProjectileID::VampireKnife,
     .shootSpeed = 15, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Item39, .autoReuse = true},
    {.type = ItemID::ScourgeoftheCorruptor, .useStyle = ItemUseStyleID::Shoot, .use = 20, .damage = 58, .knockBack = 5,
     .shoot = ProjectileID::EatersBite, .shootSpeed = 14, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Item39,
     .autoReuse = true},
    {.type = ItemID::DayBreak, .use = 17, .damage = 58, .knockBack = 4.5f, .shoot = ProjectileID::Daybreak,
     .shootSpeed = 10, .rare = 10, .value = Gold(60), .autoReuse = true},
};
// clang-format on

void DefineBoomerang(Item& item, const Boomerang& row) {
    // One size for the whole table. A thrown weapon that needs another size would need a field in
    // Boomerang, as ReachingWeapon has.
    SetSize(item, {22, 24});
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    // Passes all three numbers from the row: ShadowFlameKnife gives 44, 3.5 and 3, while rows that
    // name no crit give 0.
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    item.melee = true;
    item.autoReuse = row.autoReuse;
    item.channel = row.channel;
    // The thrown projectile deals the damage, so the swing of the arm must not hit as well, and
    // the hidden item below keeps the weapon from showing in the hand and in the air at once.
    item.noMelee = true;
    item.noUseGraphic = true;
}

// The smallest weapon row, because yoyos share their timing, launch speed, sound and flags. Code1
// names only damage 16, its projectile, rarity 1 and Silver(530), and gets knockback 5 from here.
struct Yoyo {
    int type;
    int damage;
    float knockBack = 5;
    // Kraken and Sodhavener set 10; the other yoyos keep 0.
    int crit = 0;
    int shoot;
    // WoodYoyo is the only row that leaves this at 0.
    int rare = 0;
    int value;
};

// clang-format off
constexpr Yoyo kYoyos[] = {
    {.type = ItemID::WoodYoyo, .damage = 9, .knockBack = 2.5f, .shoot = ProjectileID::WoodYoyo, .value = Silver(5)},
    {.type = ItemID::Rally, .damage = 12, .knockBack = 4.5f, .shoot = ProjectileID::Rally, .rare = 1,
     .value = Silver(140)},
    {.type = ItemID::CorruptYoyo, .damage = 17, .knockBack = 4.5f, .shoot = ProjectileID::CorruptYoyo, .rare = 1,
     .value = Silver(190)},
    {.type = ItemID::CrimsonYoyo, .damage = 18, .knockBack = 4.5f, .shoot = ProjectileID::CrimsonYoyo, .rare = 1,
     .value = Silver(220)},
    {.type = ItemID::JungleYoyo, .damage = 17, .shoot = ProjectileID::JungleYoyo, .rare = 1, .value = Silver(340)},
    {.type = ItemID::Code1, .damage = 16, .shoot = ProjectileID::Code1, .rare = 1, .value = Silver(530)},
    {.type = ItemID::HiveFive, .damage = 21, .shoot = ProjectileID::HiveFive, .rare = 2, .value = Silver(640)},
    {.type = ItemID::Valor, .damage = 22, .shoot = ProjectileID::Valor, .rare = 2, .value = Item::dungeonPrice},
    {.type = ItemID::Cascade, .damage = 29, .shoot = ProjectileID::Cascade, .rare = 3, .value = Silver(950)},
    {.type = ItemID::FormatC, .damage = 32, .shoot = ProjectileID::FormatC, .rare = 3, .value = Gold(11)},
    {.type = ItemID::Gradient, .damage = 42, .shoot = ProjectileID::Gradient, .rare = 4, .value = Gold(11)},
    {.type = ItemID::Chik, .damage = 33, .shoot = ProjectileID::Chik, .rare = 4, .value = Gold(12)},
    {.type = ItemID::HelFire, .damage = 35, .shoot = ProjectileID::HelFire, .rare = 4, .value = Gold(13)},
    {.type = ItemID::Amarok, .damage = 32, .shoot = ProjectileID::Amarok, .rare = 4, .value = Gold(15)},
    {.type = ItemID::Code2, .damage = 46, .shoot = ProjectileID::Code2, .rare = 5, .value = Gold(22)},
    {.type = ItemID::Yelets, .damage = 56, .knockBack = 5.5f, .shoot = ProjectileID::Yelets, .rare = 6,
     .value = Gold(28)},
    {.type = ItemID::TolvanesYoyo, .damage = 78, .knockBack = 5.5f, .shoot = ProjectileID::TolvanesYoyo, .rare = 9,
     .value = Gold(32)},
    {.type = ItemID::ValkyrieYoyo, .damage = 78, .knockBack = 5.5f, .shoot = ProjectileID::ValkyrieYoyo, .rare = 9,
     .value = Gold(32)},
    {.type = ItemID::Kraken, .damage = 95, .knockBack = 4.3f, .crit = 10, .shoot = ProjectileID::Kraken, .rare = 8,
     .value = Gold(55)},
    {.type = ItemID::TheVazArUdivora, .damage = 68, .knockBack = 5.5f, .shoot = ProjectileID::TheVazArUdivora,
     .rare = 8, .value = Item::eclipseVuvazazPrice},
    {.type = ItemID::Sodhavener, .damage = 63, .knockBack = 6, .crit = 10, .shoot = ProjectileID::Sodhavener,
     .rare = 10, .value = Gold(60)},
};
// clang-format on

void DefineYoyo(Item& item, const Yoyo& row) {
    SetSize(item, {24, 24});
    item.useStyle = ItemUseStyleID::Shoot;
    // The same 25 for each yoyo, so the rows can't make one quicker to use than another.
    SetUse(item, 25);
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.shoot = row.shoot;
    // Also shared. A yoyo that needs its own launch speed would need a field in Yoyo, with 16 as
    // its default so the present rows don't change.
    item.shootSpeed = 16;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
    item.melee = true;
    // A yoyo stays out for as long as the button is held, so the whole table needs this flag.
    item.channel = true;
    item.noMelee = true;
    item.noUseGraphic = true;
}

} // namespace

// Pairs each weapon table with its Define function. The tables are constexpr at namespace scope
// and live as long as the program, so references to their rows stay valid after this returns.
void AddMeleeWeapons(Catalogue& catalogue) {
    catalogue.Add(kSpears, DefineSpear);
    catalogue.Add(kFlails, DefineFlail);
    // A weapon belongs in the table whose struct has the fields it varies: one that needs its own
    // scale, size or turning goes here, while one that needs a crit value can't, since
    // ReachingWeapon has no such field.
    catalogue.Add(kReachingWeapons, DefineReachingWeapon);
    catalogue.Add(kBoomerangs, DefineBoomerang);
    catalogue.Add(kYoyos, DefineYoyo);
}

} // namespace sod::ItemDefaults

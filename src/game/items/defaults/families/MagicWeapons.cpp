// Weapons that spend mana, and those that call minions and sentries.
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// One row of kStaves. The fields without a default (type, use, damage, knockBack, mana, shoot,
// shootSpeed, value) should appear in every row, because C++ turns an omitted number into 0
// without an error. Rows must also name fields in the order declared here.
struct Staff {
    int type;
    // Takes a single number or a pair. AmethystStaff gives 36, while SkyFracture gives {12, 4}.
    // DefineStaff needs two calls to apply the pair in full.
    UseTicks use;
    // SkyFracture is the one staff that sets this, to 14; the rest stay at 0.
    int reuseDelay = 0;
    int damage;
    float knockBack;
    // Extra critical chance, given by SkyFracture and StaffofEarth, both 20.
    int crit = 0;
    int mana;
    int shoot;
    float shootSpeed;
    // The amethyst, topaz, sapphire and emerald staves rely on this 0. From RubyStaff on, the rows
    // state their rarity.
    int rare = 0;
    int value;
    // Points at a sound object owned by SoundID, so a row never frees it. A staff that names no
    // sound, such as RubyStaff or VenomStaff, plays this one. That differs from Spell, where
    // leaving it out means null.
    const LegacySoundStyle* UseSound = &SoundID::Item43;
    // ClingerStaff is the exception that sets this to false.
    bool autoReuse = true;
};

// clang-format off
constexpr Staff kStaves[] = {
    {.type = ItemID::AmethystStaff, .use = 36, .damage = 18, .knockBack = 6, .mana = 8,
     .shoot = ProjectileID::AmethystBolt, .shootSpeed = 6, .value = Silver(14)},
    {.type = ItemID::TopazStaff, .use = 35, .damage = 20, .knockBack = 6, .mana = 8, .shoot = ProjectileID::TopazBolt,
     .shootSpeed = 6.5f, .value = Silver(30)},
    {.type = ItemID::SapphireStaff, .use = 33, .damage = 20, .knockBack = 6, .mana = 8,
     .shoot = ProjectileID::SapphireBolt, .shootSpeed = 7.5f, .value = Silver(66)},
    {.type = ItemID::EmeraldStaff, .use = 31, .damage = 20, .knockBack = 5.5f, .mana = 8,
     .shoot = ProjectileID::EmeraldBolt, .shootSpeed = 8, .value = Silver(90)},
    {.type = ItemID::RubyStaff, .use = 28, .damage = 22, .knockBack = 5, .mana = 7, .shoot = ProjectileID::RubyBolt,
     .shootSpeed = 9, .rare = 1, .value = Silver(140)},
    {.type = ItemID::AmberStaff, .use = 28, .damage = 21, .knockBack = 4.75f, .mana = 7,
     .shoot = ProjectileID::AmberBolt, .shootSpeed = 9, .rare = 1, .value = Gold(2)},
    {.type = ItemID::DiamondStaff, .use = 26, .damage = 23, .knockBack = 5, .mana = 7,
     .shoot = ProjectileID::DiamondBolt, .shootSpeed = 9.5f, .rare = 1, .value = Silver(190)},
    {.type = ItemID::ThunderStaff, .use = 17, .damage = 20, .knockBack = 3, .mana = 7,
     .shoot = ProjectileID::ThunderStaffShot, .shootSpeed = 8, .rare = 1, .value = Silver(150)},
    {.type = ItemID::FrostStaff, .use = 16, .damage = 49, .knockBack = 4, .mana = 7,
     .shoot = ProjectileID::FrostBoltStaff, .shootSpeed = 16, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Item20},
    {.type = ItemID::PoisonStaff, .use = 36, .damage = 43, .knockBack = 5.6f, .mana = 22,
     .shoot = ProjectileID::PoisonFang, .shootSpeed = 13.5f, .rare = 6, .value = Gold(20)},
    {.type = ItemID::CrystalSerpent, .use = 29, .damage = 45, .knockBack = 6, .mana = 13,
     .shoot = ProjectileID::CrystalPulse, .shootSpeed = 8.5f, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Item109},
    {.type = ItemID::MeteorStaff, .use = 10, .damage = 49, .knockBack = 3, .mana = 4, .shoot = ProjectileID::Meteor1,
     .shootSpeed = 10, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item88},
    {.type = ItemID::SkyFracture, .use = {12, 4}, .reuseDelay = 14, .damage = 24, .knockBack = 2, .crit = 20, .mana = 5,
     .shoot = ProjectileID::SkyFracture, .shootSpeed = 17, .rare = 4, .value = Gold(15), .UseSound = &SoundID::Item9},
    {.type = ItemID::SharpTears, .use = {12, 6}, .damage = 16, .knockBack = 2.5f, .mana = 5,
     .shoot = ProjectileID::SharpTears, .shootSpeed = 16, .rare = 4, .value = Gold(11), .UseSound = &SoundID::Item113},
    {.type = ItemID::BookStaff, .use = {25, 3}, .damage = 47, .knockBack = 2, .mana = 11,
     .shoot = ProjectileID::BookStaffShot, .shootSpeed = 11, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Siege_BookStaffCast},
    {.type = ItemID::ClingerStaff, .use = 24, .damage = 38, .knockBack = 5, .mana = 40,
     .shoot = ProjectileID::ClingerStaff, .shootSpeed = 15, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item100,
     .autoReuse = false},
    {.type = ItemID::SoulDrain, .use = 12, .damage = 33, .knockBack = 3.5f, .mana = 5, .shoot = ProjectileID::SoulDrain,
     .shootSpeed = 10, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item103},
    {.type = ItemID::UnholyTrident, .use = 22, .damage = 88, .knockBack = 5, .mana = 19,
     .shoot = ProjectileID::UnholyTridentFriendly, .shootSpeed = 13, .rare = 6, .value = Gold(50),
     .UseSound = &SoundID::Item8},
    {.type = ItemID::VenomStaff, .use = 30, .damage = 44, .knockBack = 7, .mana = 25, .shoot = ProjectileID::VenomFang,
     .shootSpeed = 14, .rare = 7, .value = Gold(35)},
    {.type = ItemID::ShadowbeamStaff, .use = 16, .damage = 77, .knockBack = 4.5f, .mana = 10,
     .shoot = ProjectileID::ShadowBeamFriendly, .shootSpeed = 6, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Item72},
    {.type = ItemID::InfernoFork, .use = 30, .damage = 72, .knockBack = 6.5f, .mana = 18,
     .shoot = ProjectileID::InfernoFriendlyBolt, .shootSpeed = 8, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Item73},
    {.type = ItemID::SpectreStaff, .use = 24, .damage = 56, .knockBack = 5.5f, .mana = 14,
     .shoot = ProjectileID::LostSoulFriendly, .shootSpeed = 6, .rare = 8, .value = Gold(42)},
    {.type = ItemID::StaffofEarth, .use = 30, .damage = 124, .knockBack = 6, .crit = 20, .mana = 16,
     .shoot = ProjectileID::BoulderStaffOfEarth, .shootSpeed = 12, .rare = 7, .value = Gold(32),
     .UseSound = &SoundID::Item69},
    {.type = ItemID::PrincessWeapon, .use = 25, .damage = 72, .knockBack = 5.5f, .mana = 15,
     .shoot = ProjectileID::PrincessWeapon, .shootSpeed = 10, .rare = 8, .value = Gold(42)},
    {.type = ItemID::BatScepter, .use = 12, .damage = 40, .knockBack = 3.5f, .mana = 7, .shoot = ProjectileID::Bat,
     .shootSpeed = 10, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Item32},
    {.type = ItemID::Razorpine, .use = 8, .damage = 37, .knockBack = 3, .mana = 5,
     .shoot = ProjectileID::PineNeedleFriendly, .shootSpeed = 12, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Item39},
    {.type = ItemID::BlizzardStaff, .use = {10, 5}, .damage = 53, .knockBack = 2.5f, .mana = 6,
     .shoot = ProjectileID::Blizzard, .shootSpeed = 10, .rare = 8, .value = Gold(42)},
    {.type = ItemID::ApprenticeStaffT3, .use = 20, .damage = 35, .knockBack = 5, .mana = 12,
     .shoot = ProjectileID::ApprenticeStaffT3Shot, .shootSpeed = 14, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Siege_BetsysWrathShot},
};
// clang-format on

void DefineStaff(Item& item, const Staff& row) {
    // The common staff settings go first, and the lines below then overwrite them with the row's
    // own. Called last, this could undo them. Mana is passed in here and is not assigned again,
    // unlike in DefineSpell.
    DefaultToStaff(item, row.shoot, row.shootSpeed, row.use.time, row.mana);
    // The call above received only the time half of the pair. This one passes both halves, which
    // matters for rows such as BlizzardStaff with {10, 5}.
    SetUse(item, row.use);
    item.reuseDelay = row.reuseDelay;
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.SetShopValues(row.rare, row.value);
    // Assigned for every row, so Item43 from the row's default also replaces any sound chosen by
    // the staff defaults.
    item.UseSound = row.UseSound;
    item.autoReuse = row.autoReuse;
}

/// Tomes, wands and magical guns.
struct Spell {
    int type;
    // BeeGun at 50 by 18 and BubbleGun at 40 by 40 are the only rows with a size of their own.
    Size size = {26, 28};
    // Most rows aim and shoot. Wands and thrown items such as MagicDagger ask for Swing, and a few
    // have a style of their own, such as HoldUp for MedusaHead.
    int useStyle = ItemUseStyleID::Shoot;
    UseTicks use;
    // Used by the harp, the FairyQueenMagicItem lamp and the guitar, which are also held in a
    // special way between uses.
    int holdStyle = ItemHoldStyleID::None;
    int damage;
    // WandofSparking, WandofFrosting, CrimsonRod and NimbusRod leave this out on purpose and deal
    // no knockback.
    float knockBack = 0;
    int crit = 0;
    // Required in practice: a row that forgets it compiles and gives a spell that costs 0 mana.
    int mana;
    int shoot;
    // The range is wide, from 0.01 for MedusaHead to 32 for Vilethorn, NettleBurst and
    // CrystalVileShard, so a very small number here is not a slip.
    float shootSpeed;
    // Has no default, unlike in Staff, so even a rarity of 0 should be written out for clarity.
    int rare;
    int value;
    // Null is a valid choice here. MagicalHarp, SparkleGuitar, MedusaHead, CrystalVileShard,
    // LaserMachinegun and LastPrism name no sound and have null assigned to the item.
    const LegacySoundStyle* UseSound = nullptr;
    // BeeGun, at 0.8, is the only row drawn at another scale.
    float scale = 1;
    // LaserMachinegun, ChargedBlasterCannon and NebulaBlaze supply an index from GlowMaskID. The
    // others keep -1, which cannot be mistaken for index 0.
    int glowMask = -1;
    bool autoReuse = true;
    // Each row that sets this, from MagicMissile to LastPrism, also sets autoReuse to false. The
    // two are separate fields and nothing enforces the pairing, so a new channelled spell must
    // give both.
    bool channel = false;
    // Not tied to channel: MagicDagger, ToxicFlask and NebulaBlaze hide the item without being
    // channelled, while MagicMissile is channelled and stays visible.
    bool noUseGraphic = false;
    bool flame = false;
};

// clang-format off
constexpr Spell kSpells[] = {
    {.type = ItemID::WandofSparking, .useStyle = ItemUseStyleID::Swing, .use = 26, .damage = 14, .crit = 10, .mana = 2,
     .shoot = ProjectileID::WandOfSparkingSpark, .shootSpeed = 7, .rare = 1, .value = Gold(1),
     .UseSound = &SoundID::Item8, .autoReuse = false},
    {.type = ItemID::WandofFrosting, .useStyle = ItemUseStyleID::Swing, .use = 26, .damage = 15, .crit = 10, .mana = 2,
     .shoot = ProjectileID::WandOfFrostingFrost, .shootSpeed = 7, .rare = 1, .value = Silver(75),
     .UseSound = &SoundID::Item8, .autoReuse = false},
    {.type = ItemID::Vilethorn, .useStyle = ItemUseStyleID::Swing, .use = 28, .damage = 11, .knockBack = 1, .mana = 7,
     .shoot = ProjectileID::VilethornBase, .shootSpeed = 32, .rare = 1, .value = Item::shadowOrbPrice,
     .UseSound = &SoundID::Item8, .autoReuse = false},
    {.type = ItemID::CrimsonRod, .useStyle = ItemUseStyleID::Swing, .use = 24, .damage = 16, .mana = 25,
     .shoot = ProjectileID::BloodCloudMoving, .shootSpeed = 12, .rare = 1, .value = Item::shadowOrbPrice,
     .UseSound = &SoundID::Item8, .autoReuse = false},
    {.type = ItemID::SpaceGun, .use = 17, .damage = 17, .knockBack = 0.75f, .mana = 5,
     .shoot = ProjectileID::GreenLaser, .shootSpeed = 10, .rare = 1, .value = Silver(270),
     .UseSound = &SoundID::Item157},
    {.type = ItemID::ZapinatorGray, .use = 36, .damage = 41, .knockBack = 6.5f, .mana = 11,
     .shoot = ProjectileID::ZapinatorLaser, .shootSpeed = 15, .rare = 2, .value = Gold(6),
     .UseSound = &SoundID::Item12},
    {.type = ItemID::WeatherPain, .use = 42, .damage = 23, .knockBack = 7, .mana = 30,
     .shoot = ProjectileID::WeatherPainShot, .shootSpeed = 1, .rare = 2, .value = Gold(6), .UseSound = &SoundID::Item8,
     .autoReuse = false},
    {.type = ItemID::BeeGun, .size = {50, 18}, .use = 12, .damage = 9, .knockBack = 0.25f, .mana = 5,
     .shoot = ProjectileID::Bee, .shootSpeed = 8, .rare = 2, .value = Item::queenBeePrice, .UseSound = &SoundID::Item11,
     .scale = 0.8f},
    {.type = ItemID::WaterBolt, .use = 17, .damage = 21, .knockBack = 3.5f, .mana = 5, .shoot = ProjectileID::WaterBolt,
     .shootSpeed = 4.5f, .rare = 2, .value = Gold(6), .UseSound = &SoundID::Item21},
    {.type = ItemID::AquaScepter, .use = {16, 8}, .damage = 27, .knockBack = 2.5f, .mana = 5,
     .shoot = ProjectileID::WaterStream, .shootSpeed = 12.5f, .rare = 2, .value = Item::dungeonPrice,
     .UseSound = &SoundID::Item13},
    {.type = ItemID::MagicMissile, .useStyle = ItemUseStyleID::Swing, .use = 22, .damage = 35, .knockBack = 7.5f,
     .mana = 14, .shoot = ProjectileID::MagicMissile, .shootSpeed = 6, .rare = 2, .value = Item::dungeonPrice,
     .UseSound = &SoundID::Item9, .autoReuse = false, .channel = true},
    {.type = ItemID::BookofSkulls, .use = 26, .damage = 16, .knockBack = 5, .mana = 8,
     .shoot = ProjectileID::BookOfSkullsSkull, .shootSpeed = 3.5f, .rare = 2, .value = Gold(6),
     .UseSound = &SoundID::Item8},
    {.type = ItemID::DemonScythe, .use = 20, .damage = 34, .knockBack = 4, .mana = 14,
     .shoot = ProjectileID::DemonScythe, .shootSpeed = 0.2f, .rare = 3, .value = Silver(950),
     .UseSound = &SoundID::Item8, .autoReuse = false},
    {.type = ItemID::FlowerofFire, .useStyle = ItemUseStyleID::Swing, .use = 16, .damage = 48, .knockBack = 5.5f,
     .mana = 12, .shoot = ProjectileID::BallofFire, .shootSpeed = 7.5f, .rare = 3, .value = Item::hellPrice,
     .UseSound = &SoundID::Item20, .autoReuse = false},
    {.type = ItemID::Flamelash, .useStyle = ItemUseStyleID::Swing, .use = 26, .damage = 29, .knockBack = 5, .mana = 9,
     .shoot = ProjectileID::Flamelash, .shootSpeed = 6, .rare = 3, .value = Item::hellPrice,
     .UseSound = &SoundID::Item20, .autoReuse = false, .channel = true},
    {.type = ItemID::MagicDagger, .useStyle = ItemUseStyleID::Swing, .use = 8, .damage = 35, .knockBack = 2.5f,
     .mana = 6, .shoot = ProjectileID::MagicDagger, .shootSpeed = 12, .rare = 4, .value = Gold(25),
     .UseSound = &SoundID::Item1, .noUseGraphic = true},
    {.type = ItemID::LaserRifle, .use = 12, .damage = 29, .knockBack = 3, .mana = 5, .shoot = ProjectileID::PurpleLaser,
     .shootSpeed = 17, .rare = 4, .value = Gold(11), .UseSound = &SoundID::Item12},
    {.type = ItemID::CrystalStorm, .use = 7, .damage = 24, .knockBack = 2.5f, .mana = 3,
     .shoot = ProjectileID::CrystalStorm, .shootSpeed = 16, .rare = 4, .value = Gold(15), .UseSound = &SoundID::Item9},
    {.type = ItemID::CursedFlames, .use = 17, .damage = 38, .knockBack = 4, .mana = 7,
     .shoot = ProjectileID::CursedFlameFriendly, .shootSpeed = 10, .rare = 4, .value = Gold(15),
     .UseSound = &SoundID::Item20},
    {.type = ItemID::GoldenShower, .use = {18, 6}, .damage = 26, .knockBack = 2.5f, .mana = 8,
     .shoot = ProjectileID::GoldenShowerFriendly, .shootSpeed = 10, .rare = 4, .value = Gold(15),
     .UseSound = &SoundID::Item13},
    {.type = ItemID::ZapinatorOrange, .use = 36, .damage = 94, .knockBack = 7, .mana = 16,
     .shoot = ProjectileID::ZapinatorLaser, .shootSpeed = 15, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Item12},
    {.type = ItemID::IceRod, .useStyle = ItemUseStyleID::Swing, .use = 9, .damage = 25, .knockBack = 2, .mana = 4,
     .shoot = ProjectileID::IceBlock, .shootSpeed = 12, .rare = 4, .value = Gold(11), .UseSound = &SoundID::Item28},
    {.type = ItemID::NimbusRod, .useStyle = ItemUseStyleID::Swing, .use = 22, .damage = 41, .mana = 30,
     .shoot = ProjectileID::RainCloudMoving, .shootSpeed = 16, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Item66, .autoReuse = false},
    {.type = ItemID::MagicalHarp, .use = 12, .holdStyle = ItemHoldStyleID::HoldHeavy, .damage = 37, .knockBack = 3.5f,
     .mana = 5, .shoot = ProjectileID::QuarterNote, .shootSpeed = 4.5f, .rare = 5, .value = Gold(22)},
    {.type = ItemID::FlowerofFrost, .useStyle = ItemUseStyleID::Swing, .use = 14, .damage = 56, .knockBack = 3.5f,
     .mana = 6, .shoot = ProjectileID::BallofFrost, .shootSpeed = 9, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Item20, .autoReuse = false},
    {.type = ItemID::RainbowRod, .useStyle = ItemUseStyleID::Swing, .use = 24, .damage = 38, .knockBack = 5, .mana = 11,
     .shoot = ProjectileID::RainbowRodBullet, .shootSpeed = 6, .rare = 5, .value = Gold(22),
     .UseSound = &SoundID::Item28, .autoReuse = false, .channel = true},
    {.type = ItemID::CrystalVileShard, .use = 32, .damage = 27, .knockBack = 6, .mana = 14,
     .shoot = ProjectileID::CrystalVileShardShaft, .shootSpeed = 32, .rare = 5, .value = Gold(22)},
    {.type = ItemID::ShadowFlameHexDoll, .use = {21, 7}, .damage = 32, .knockBack = 2.5f, .crit = 3, .mana = 9,
     .shoot = ProjectileID::ShadowFlame, .shootSpeed = 9, .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item103},
    {.type = ItemID::MedusaHead, .useStyle = ItemUseStyleID::HoldUp, .use = 20, .damage = 35, .knockBack = 4.5f,
     .mana = 8, .shoot = ProjectileID::MedusaHead, .shootSpeed = 0.01f, .rare = 4, .value = Gold(11),
     .autoReuse = false, .channel = true, .noUseGraphic = true},
    {.type = ItemID::SpiritFlame, .use = 22, .damage = 52, .knockBack = 4.5f, .mana = 9,
     .shoot = ProjectileID::SpiritFlame, .shootSpeed = 3, .rare = 4, .value = Gold(15), .UseSound = &SoundID::Item117},
    {.type = ItemID::NettleBurst, .use = 25, .damage = 40, .knockBack = 1, .mana = 14,
     .shoot = ProjectileID::NettleBurstRight, .shootSpeed = 32, .rare = 7, .value = Gold(32),
     .UseSound = &SoundID::Item8},
    {.type = ItemID::LeafBlower, .use = 7, .damage = 46, .knockBack = 3, .mana = 4, .shoot = ProjectileID::Leaf,
     .shootSpeed = 11, .rare = 7, .value = Gold(32), .UseSound = &SoundID::Item7},
    {.type = ItemID::WaspGun, .use = 18, .damage = 41, .knockBack = 4.5f, .mana = 11, .shoot = ProjectileID::Wasp,
     .shootSpeed = 9, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Item11},
    {.type = ItemID::HeatRay, .use = 11, .damage = 59, .knockBack = 3.5f, .mana = 6, .shoot = ProjectileID::HeatRay,
     .shootSpeed = 15, .rare = 7, .value = Gold(32), .UseSound = &SoundID::Item12},
    {.type = ItemID::RainbowGun, .use = 40, .damage = 63, .knockBack = 7.5f, .mana = 24,
     .shoot = ProjectileID::RainbowFront, .shootSpeed = 16, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Item67,
     .autoReuse = false},
    {.type = ItemID::MagnetSphere, .use = 20, .damage = 48, .knockBack = 5, .mana = 12,
     .shoot = ProjectileID::MagnetSphereBall, .shootSpeed = 1.2f, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Item20, .autoReuse = false},
    {.type = ItemID::ToxicFlask, .useStyle = ItemUseStyleID::Swing, .use = 40, .damage = 52, .knockBack = 7.5f,
     .mana = 24, .shoot = ProjectileID::ToxicFlask, .shootSpeed = 14, .rare = 8,
     .value = Item::eclipsePostDezazudiPrice, .UseSound = &SoundID::Item106, .noUseGraphic = true},
    {.type = ItemID::BubbleGun, .size = {40, 40}, .use = 9, .damage = 70, .knockBack = 3, .mana = 5,
     .shoot = ProjectileID::Bubble, .shootSpeed = 15, .rare = 8, .value = Gold(25), .UseSound = &SoundID::Item85},
    {.type = ItemID::RazorbladeTyphoon, .use = 38, .damage = 88, .knockBack = 7.5f, .mana = 23,
     .shoot = ProjectileID::Typhoon, .shootSpeed = 6, .rare = 8, .value = Gold(42), .UseSound = &SoundID::Item84},
    {.type = ItemID::LaserMachinegun, .use = 20, .damage = 35, .knockBack = 5, .mana = 6,
     .shoot = ProjectileID::LaserMachinegun, .shootSpeed = 20, .rare = 8, .value = Gold(42),
     .glowMask = GlowMaskID::LaserMachinegun, .autoReuse = false, .channel = true,
     .noUseGraphic = true},
    {.type = ItemID::ChargedBlasterCannon, .use = 20, .damage = 54, .knockBack = 5, .mana = 12,
     .shoot = ProjectileID::ChargedBlasterCannon, .shootSpeed = 14, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Item75, .glowMask = GlowMaskID::ChargedBlasterCannon, .autoReuse = false, .channel = true,
     .noUseGraphic = true},
    {.type = ItemID::FairyQueenMagicItem, .useStyle = ItemUseStyleID::RaiseLamp, .use = {36, 2},
     .holdStyle = ItemHoldStyleID::HoldLamp, .damage = 48, .knockBack = 2.5f, .mana = 22,
     .shoot = ProjectileID::FairyQueenMagicItemShot, .shootSpeed = 17, .rare = 8, .value = Gold(42),
     .UseSound = &SoundID::Item82, .flame = true},
    {.type = ItemID::SparkleGuitar, .useStyle = ItemUseStyleID::Guitar, .use = 12,
     .holdStyle = ItemHoldStyleID::HoldGuitar, .damage = 31, .knockBack = 3.5f, .mana = 7,
     .shoot = ProjectileID::SparkleGuitar, .shootSpeed = 10, .rare = 8, .value = Gold(42)},
    {.type = ItemID::NebulaArcanum, .use = 30, .damage = 62, .knockBack = 6.5f, .mana = 21,
     .shoot = ProjectileID::NebulaArcanum, .shootSpeed = 7, .rare = 10, .value = Gold(60),
     .UseSound = &SoundID::Item117},
    {.type = ItemID::NebulaBlaze, .use = 13, .damage = 87, .knockBack = 4, .mana = 9,
     .shoot = ProjectileID::NebulaBlaze1, .shootSpeed = 6, .rare = 10, .value = Gold(60), .UseSound = &SoundID::Item20,
     .glowMask = GlowMaskID::NebulaBlaze, .noUseGraphic = true},
    {.type = ItemID::LunarFlareBook, .use = 10, .damage = 48, .knockBack = 3.5f, .mana = 7,
     .shoot = ProjectileID::LunarFlare, .shootSpeed = 10, .rare = 10, .value = Gold(60), .UseSound = &SoundID::Item88},
    {.type = ItemID::LastPrism, .use = 10, .damage = 35, .knockBack = 0.25f, .mana = 12,
     .shoot = ProjectileID::LastPrism, .shootSpeed = 30, .rare = 10, .value = Gold(60), .autoReuse = false,
     .channel = true, .noUseGraphic = true},
};
// clang-format on

void DefineSpell(Item& item, const Spell& row) {
    // Time comes before speed here, whereas DefaultToStaff wants speed before time. Both are
    // numbers that convert to each other, so a swapped pair would compile and quietly change the
    // weapon. This is also the only place where autoReuse is handed on.
    DefaultToMagicWeapon(item, row.shoot, row.use.time, row.shootSpeed, row.autoReuse);
    SetSize(item, row.size);
    // Must come after the defaults above, or the rows that ask for Swing, HoldUp, RaiseLamp or
    // Guitar could lose their style.
    item.useStyle = row.useStyle;
    // Supplies the full pair, of which the defaults saw only the time: AquaScepter passes 8 or 16
    // above as its time, but {16, 8} here.
    SetUse(item, row.use);
    item.holdStyle = row.holdStyle;
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    // The magic weapon defaults take no mana argument, so without this line the row's cost would
    // never reach the item.
    item.mana = row.mana;
    item.SetShopValues(row.rare, row.value);
    // Copies null as well, so a silent row ends up silent even if the defaults had picked a sound.
    item.UseSound = row.UseSound;
    item.scale = row.scale;
    // The assignments from here on run for every spell, including those that keep the defaults of
    // -1 and false. The result therefore depends on the row alone and not on what the item held
    // before.
    item.glowMask = row.glowMask;
    item.channel = row.channel;
    item.noUseGraphic = row.noUseGraphic;
    item.flame = row.flame;
}

// One row of kMinionStaves. It has no mana, speed or size fields, as DefineMinionStaff gives those
// the same value for every staff. A staff that needs its own mana cost would need a new field
// here.
struct MinionStaff {
    int type;
    // HornetStaff (22) and PygmyStaff (28) are quicker; all other rows keep 36.
    UseTicks use = 36;
    int damage;
    // Since leaving this out means 2, a minion without knockback must say so, as Smolstar does
    // with an explicit 0.
    float knockBack = 2;
    int shoot;
    // Must belong to the same minion as shoot. The two ids are listed separately and can differ in
    // name, as with TempestStaff, which pairs the Tempest projectile with SharknadoMinion, so a
    // mismatch is easy to miss.
    int buffType;
    int rare;
    int value;
    // Applies to rows that name no sound, for example SlimeStaff and PirateStaff.
    const LegacySoundStyle* UseSound = &SoundID::Item44;
};

// clang-format off
constexpr MinionStaff kMinionStaves[] = {
    {.type = ItemID::BabyBirdStaff, .damage = 8, .knockBack = 4, .shoot = ProjectileID::BabyBird,
     .buffType = BuffID::BabyBird, .rare = 1, .value = Silver(140)},
    {.type = ItemID::ZavuzezsFlower, .damage = 8, .shoot = ProjectileID::ZavuzezCounter,
     .buffType = BuffID::ZavuzezMinion, .rare = 1, .value = Silver(140), .UseSound = &SoundID::ZavuzezSummon},
    {.type = ItemID::SlimeStaff, .damage = 7, .shoot = ProjectileID::BabySlime, .buffType = BuffID::BabySlime,
     .rare = 1, .value = Silver(190)},
    {.type = ItemID::FlinxStaff, .damage = 9, .shoot = ProjectileID::FlinxMinion, .buffType = BuffID::FlinxMinion,
     .rare = 1, .value = Silver(270)},
    {.type = ItemID::VampireFrogStaff, .damage = 9, .knockBack = 5, .shoot = ProjectileID::VampireFrog,
     .buffType = BuffID::VampireFrog, .rare = 2, .value = Silver(780)},
    {.type = ItemID::HornetStaff, .use = 22, .damage = 12, .shoot = ProjectileID::Hornet,
     .buffType = BuffID::HornetMinion, .rare = 3, .value = Silver(350), .UseSound = &SoundID::Item76},
    {.type = ItemID::ImpStaff, .damage = 28, .shoot = ProjectileID::FlyingImp, .buffType = BuffID::ImpMinion, .rare = 3,
     .value = Silver(950), .UseSound = &SoundID::Item77},
    {.type = ItemID::SpiderStaff, .damage = 16, .shoot = ProjectileID::VenomSpider, .buffType = BuffID::SpiderMinion,
     .rare = 4, .value = Gold(11), .UseSound = &SoundID::Item83},
    {.type = ItemID::SanguineStaff, .damage = 35, .knockBack = 3, .shoot = ProjectileID::BatOfLight,
     .buffType = BuffID::BatOfLight, .rare = 4, .value = Gold(25), .UseSound = &SoundID::Item83},
    {.type = ItemID::Smolstar, .damage = 14, .knockBack = 0, .shoot = ProjectileID::Smolstar,
     .buffType = BuffID::Smolstar, .rare = 5, .value = Gold(22)},
    {.type = ItemID::OpticStaff, .damage = 28, .shoot = ProjectileID::Retanimini, .buffType = BuffID::TwinEyesMinion,
     .rare = 5, .value = Gold(22), .UseSound = &SoundID::Item82},
    {.type = ItemID::PirateStaff, .damage = 31, .knockBack = 6, .shoot = ProjectileID::OneEyedPirate,
     .buffType = BuffID::PirateMinion, .rare = 5, .value = Gold(22)},
    {.type = ItemID::PygmyStaff, .use = 28, .damage = 40, .knockBack = 3, .shoot = ProjectileID::Pygmy,
     .buffType = BuffID::Pygmies, .rare = 7, .value = Gold(35)},
    {.type = ItemID::DeadlySphereStaff, .damage = 40, .shoot = ProjectileID::DeadlySphere,
     .buffType = BuffID::DeadlySphere, .rare = 8, .value = Item::eclipsePostDezazudiPrice,
     .UseSound = &SoundID::Item113},
    {.type = ItemID::XenoStaff, .damage = 47, .shoot = ProjectileID::UFOMinion, .buffType = BuffID::UFOMinion,
     .rare = 8, .value = Gold(42)},
    {.type = ItemID::StormTigerStaff, .damage = 45, .knockBack = 4, .shoot = ProjectileID::StormTigerGem,
     .buffType = BuffID::StormTiger, .rare = 8, .value = Gold(42)},
    {.type = ItemID::RavenStaff, .damage = 52, .shoot = ProjectileID::Raven, .buffType = BuffID::Ravens, .rare = 8,
     .value = Gold(42)},
    {.type = ItemID::TempestStaff, .damage = 49, .shoot = ProjectileID::Tempest, .buffType = BuffID::SharknadoMinion,
     .rare = 8, .value = Gold(42)},
    {.type = ItemID::EmpressBlade, .damage = 82, .shoot = ProjectileID::EmpressBlade, .buffType = BuffID::EmpressBlade,
     .rare = 9, .value = Gold(50), .UseSound = &SoundID::Item82},
    {.type = ItemID::StardustCellStaff, .damage = 38, .shoot = ProjectileID::StardustCellMinion,
     .buffType = BuffID::StardustMinion, .rare = 10, .value = Gold(60)},
    {.type = ItemID::StardustDragonStaff, .damage = 27, .shoot = ProjectileID::StardustDragon1,
     .buffType = BuffID::StardustDragonMinion, .rare = 10, .value = Gold(60)},
};
// clang-format on

void DefineMinionStaff(Item& item, const MinionStaff& row) {
    // No shared helper prepares minion staves, so this definer sets everything it needs itself.
    // Anything not assigned here keeps the value the item already had.
    SetSize(item, {26, 28});
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    // Fixed for all minion staves, like the mana cost of 10 and the shoot speed of 10 below.
    item.reuseDelay = 2;
    // No critical chance is passed, because MinionStaff has no such field; the helper's own
    // default applies.
    SetWeaponValues(item, row.damage, row.knockBack);
    item.mana = 10;
    item.shoot = row.shoot;
    item.shootSpeed = 10;
    // Only minion staves carry a buff. The two sentry definers below leave buffType alone.
    item.buffType = row.buffType;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    item.summon = true;
    // The sentry definers do not set this, so it is a real difference between the kinds of staff
    // and not an oversight to copy across.
    item.autoReuse = true;
    // The staff is swung like a weapon, so this flag leaves the damage to what it summons.
    item.noMelee = true;
}

// One row of kSentryStaves. Use time and knockback are missing because DefineSentryStaff fixes
// them at 30 and 7.5 for all of these staves.
struct SentryStaff {
    int type;
    int damage;
    // QueenSpiderStaff halves this to 10; the others pay 20.
    int mana = 20;
    int shoot;
    // The defaults for rarity and price fit the two strongest entries, MoonlordTurretStaff and
    // RainbowCrystalStaff, which give neither. A cheaper sentry must override both, as
    // HoundiusShootius does with 2 and Gold(6), or it comes out at rarity 10.
    int rare = 10;
    int value = Gold(60);
    // StaffoftheFrostHydra replaces this with Item1.
    const LegacySoundStyle* UseSound = &SoundID::Item78;
};

// clang-format off
constexpr SentryStaff kSentryStaves[] = {
    {.type = ItemID::HoundiusShootius, .damage = 48, .shoot = ProjectileID::HoundiusShootius, .rare = 2,
     .value = Gold(6)},
    {.type = ItemID::QueenSpiderStaff, .damage = 26, .mana = 10, .shoot = ProjectileID::SpiderHiver, .rare = 4,
     .value = Gold(25)},
    {.type = ItemID::StaffoftheFrostHydra, .damage = 100, .shoot = ProjectileID::FrostHydra, .rare = 8,
     .value = Gold(100), .UseSound = &SoundID::Item1},
    {.type = ItemID::MoonlordTurretStaff, .damage = 45, .shoot = ProjectileID::MoonlordTurret},
    {.type = ItemID::RainbowCrystalStaff, .damage = 38, .shoot = ProjectileID::RainbowCrystal},
};
// clang-format on

void DefineSentryStaff(Item& item, const SentryStaff& row) {
    SetSize(item, {18, 20});
    item.useStyle = ItemUseStyleID::Swing;
    // The plain number converts to UseTicks, just as it does in the rows that write .use = 36.
    SetUse(item, 30);
    // The same knockback for every sentry staff, since the row has no field for it. A SiegeSentry
    // row, in contrast, brings its own.
    SetWeaponValues(item, row.damage, 7.5f);
    item.mana = row.mana;
    item.shoot = row.shoot;
    item.shootSpeed = 14;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    // Both flags are needed: summon is shared with the minion staves, and sentry is what tells the
    // two kinds apart.
    item.summon = true;
    item.sentry = true;
    item.noMelee = true;
}

// One row of kSiegeSentries, which holds four towers in three tiers each. The defaults describe
// tier 1, with 5 mana, rarity 3 and Gold(5). Tier 2 rows state 10, 5 and Gold(25), and tier 3 rows
// 15, 8 and Gold(75), so changing a default alters the first tier alone.
struct SiegeSentry {
    int type;
    int damage;
    // Stays the same through the tiers of a tower, such as 4.7 for all three ballistas, while
    // damage climbs from 30 to 74 to 156. With no default, a forgotten value would become 0.
    float knockBack;
    int mana = 5;
    // Every tier has a projectile of its own, so a row copied from the tier below needs a new id
    // here as well as new numbers.
    int shoot;
    int rare = 3;
    int value = Gold(5);
};

// clang-format off
constexpr SiegeSentry kSiegeSentries[] = {
    {.type = ItemID::SiegeFlameburstTowerT1Popper, .damage = 17, .knockBack = 3,
     .shoot = ProjectileID::SiegeFlameBurstTowerT1},
    {.type = ItemID::SiegeFlameburstTowerT2Popper, .damage = 42, .knockBack = 3, .mana = 10,
     .shoot = ProjectileID::SiegeFlameBurstTowerT2, .rare = 5, .value = Gold(25)},
    {.type = ItemID::SiegeFlameburstTowerT3Popper, .damage = 88, .knockBack = 3, .mana = 15,
     .shoot = ProjectileID::SiegeFlameBurstTowerT3, .rare = 8, .value = Gold(75)},
    {.type = ItemID::SiegeBallistraTowerT1Popper, .damage = 30, .knockBack = 4.7f,
     .shoot = ProjectileID::SiegeBallistraTowerT1},
    {.type = ItemID::SiegeBallistraTowerT2Popper, .damage = 74, .knockBack = 4.7f, .mana = 10,
     .shoot = ProjectileID::SiegeBallistraTowerT2, .rare = 5, .value = Gold(25)},
    {.type = ItemID::SiegeBallistraTowerT3Popper, .damage = 156, .knockBack = 4.7f, .mana = 15,
     .shoot = ProjectileID::SiegeBallistraTowerT3, .rare = 8, .value = Gold(75)},
    {.type = ItemID::SiegeLightningAuraT1Popper, .damage = 4, .knockBack = 0.25f,
     .shoot = ProjectileID::SiegeLightningAuraT1},
    {.type = ItemID::SiegeLightningAuraT2Popper, .damage = 11, .knockBack = 0.25f, .mana = 10,
     .shoot = ProjectileID::SiegeLightningAuraT2, .rare = 5, .value = Gold(25)},
    {.type = ItemID::SiegeLightningAuraT3Popper, .damage = 34, .knockBack = 0.25f, .mana = 15,
     .shoot = ProjectileID::SiegeLightningAuraT3, .rare = 8, .value = Gold(75)},
    {.type = ItemID::SiegeExplosiveTrapT1Popper, .damage = 24, .knockBack = 0.5f,
     .shoot = ProjectileID::SiegeExplosiveTrapT1},
    {.type = ItemID::SiegeExplosiveTrapT2Popper, .damage = 59, .knockBack = 0.5f, .mana = 10,
     .shoot = ProjectileID::SiegeExplosiveTrapT2, .rare = 5, .value = Gold(25)},
    {.type = ItemID::SiegeExplosiveTrapT3Popper, .damage = 126, .knockBack = 0.5f, .mana = 15,
     .shoot = ProjectileID::SiegeExplosiveTrapT3, .rare = 8, .value = Gold(75)},
};
// clang-format on

void DefineSiegeSentry(Item& item, const SiegeSentry& row) {
    SetSize(item, {18, 20});
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, 30);
    // Knockback comes from the row, which is the main difference in numbers from
    // DefineSentryStaff, along with the lower shoot speed below.
    SetWeaponValues(item, row.damage, row.knockBack);
    item.mana = row.mana;
    item.shoot = row.shoot;
    item.shootSpeed = 1;
    item.SetShopValues(row.rare, row.value);
    // Fixed for all towers, which is why SiegeSentry has no sound field.
    item.UseSound = &SoundID::Siege_DefenseTowerSpawn;
    item.summon = true;
    item.sentry = true;
    // Set on top of summon and sentry, not in place of them. This marks the siege towers apart
    // from the ordinary sentry staves, which never set it.
    item.SiegeSummon = true;
    item.noMelee = true;
}

// One row of kWhips. Rows spend no mana and have no sound field, so DefineWhip leaves both to the
// whip defaults.
struct Whip {
    int type;
    // SwordWhip (28), ScytheWhip (27) and MaceWhip (36) differ from this. Only the time half is
    // ever read, so a pair written in a whip row would lose its other half.
    UseTicks use = 30;
    int damage;
    // BoneWhip, FireWhip and SwordWhip use this default; the values given range from 1 for
    // BlandWhip to 10 for MaceWhip.
    float knockBack = 2;
    int shoot;
    // BoneWhip, with 5, is the only whip that departs from this.
    float shootSpeed = 4;
    int rare;
    int value;
};

// clang-format off
constexpr Whip kWhips[] = {
    {.type = ItemID::BlandWhip, .damage = 14, .knockBack = 1, .shoot = ProjectileID::BlandWhip, .rare = 1,
     .value = Gold(10)},
    {.type = ItemID::ThornWhip, .damage = 14, .knockBack = 1.5f, .shoot = ProjectileID::ThornWhip, .rare = 1,
     .value = Silver(340)},
    {.type = ItemID::BoneWhip, .damage = 27, .shoot = ProjectileID::BoneWhip, .shootSpeed = 5, .rare = 2,
     .value = Silver(810)},
    {.type = ItemID::FireWhip, .damage = 38, .shoot = ProjectileID::FireWhip, .rare = 4, .value = Gold(11)},
    {.type = ItemID::CoolWhip, .damage = 22, .knockBack = 1.5f, .shoot = ProjectileID::CoolWhip, .rare = 4,
     .value = Gold(15)},
    {.type = ItemID::SwordWhip, .use = 28, .damage = 55, .shoot = ProjectileID::SwordWhip, .rare = 5,
     .value = Gold(22)},
    {.type = ItemID::ScytheWhip, .use = 27, .damage = 71, .knockBack = 3, .shoot = ProjectileID::ScytheWhip, .rare = 8,
     .value = Gold(42)},
    {.type = ItemID::MaceWhip, .use = 36, .damage = 116, .knockBack = 10, .shoot = ProjectileID::MaceWhip, .rare = 8,
     .value = Gold(42)},
    {.type = ItemID::RainbowWhip, .damage = 131, .knockBack = 4, .shoot = ProjectileID::RainbowWhip, .rare = 9,
     .value = Gold(50)},
};
// clang-format on

void DefineWhip(Item& item, const Whip& row) {
    // The helper does nearly all the work, so no SetUse or SetWeaponValues follows. Mind the order
    // of the arguments: damage and knockback come before speed, and the time is last, unlike in
    // the staff and spell helpers. Swapped numbers would still compile.
    DefaultToWhip(item, row.shoot, row.damage, row.knockBack, row.shootSpeed, row.use.time);
    // The whip helper takes neither rarity nor price, so both are applied here.
    item.SetShopValues(row.rare, row.value);
}

} // namespace

// Each table is registered with the definer that accepts its row type, so a mismatched pair would
// not compile. To add a weapon, append a row to the table whose definer sets the right fields;
// this function changes only when a new kind of row is introduced.
void AddMagicWeapons(Catalogue& catalogue) {
    catalogue.Add(kStaves, DefineStaff);
    catalogue.Add(kSpells, DefineSpell);
    catalogue.Add(kMinionStaves, DefineMinionStaff);
    catalogue.Add(kSentryStaves, DefineSentryStaff);
    // Siege towers are kept apart from kSentryStaves because they need the extra SiegeSummon flag
    // and a knockback for each row.
    catalogue.Add(kSiegeSentries, DefineSiegeSentry);
    catalogue.Add(kWhips, DefineWhip);
}

} // namespace sod::ItemDefaults

// Blades that are swung or thrust. Damage follows the tier and the length of the swing.
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Sets up melee weapons in four groups: plain swung swords, swords whose swing also sends out a
// projectile, shortswords and umbrellas. Each group has a row struct, a constant table of rows and
// a Define function that copies one row onto an Item and adds the values the whole group shares.
// AddSwords passes each table with its function to the catalogue. Numbers that differ between
// weapons belong in the tables, while the functions hold what is fixed for a group, such as the
// use style and the melee flag.
struct Sword {
    int type;
    // Broadswords replace this with 24 by 28 and phaseblades with 40 by 40. Row entries must keep
    // the order of these fields, as designated initialisers require.
    Size size = {32, 32};
    // Takes one number, like the 22 of WoodenSword, or a pair, like the {21, 20} of
    // CopperBroadsword. There is no default, so each row has to state it.
    UseTicks use;
    // BreathingReed is the one row in kSwords that changes this, to HoldUp.
    int holdStyle = ItemHoldStyleID::None;
    // A plain number that nothing derives from the swing: making a sword faster through its use
    // value leaves the damage as it is, so both must be balanced by hand. A row that left it out
    // would compile and get 0.
    int damage;
    float knockBack;
    // Katana and SlapHand give 15; the other rows in kSwords pass on this 0.
    int crit = 0;
    int rare = 0;
    // Rows mix bare numbers, stored as written (BorealWoodSword has 230), with Silver(), Gold()
    // and the named prices of Item. Each has to be a constant expression because the table is
    // constexpr.
    int value;
    // Holds the address of a sound, not a sound. In a constexpr table that address must belong to
    // an object with static storage, so a sound built at run time cannot be used here. The
    // phaseblades and phasesabers point to Item15 instead.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // Off unless the row asks for it. CastingSword has the opposite default, so a row moved
    // between the two tables changes behaviour if it leaves this flag unstated.
    bool autoReuse = false;
    bool useTurn = false;
};

// clang-format off
constexpr Sword kSwords[] = {
    {.type = ItemID::WoodenSword, .use = 22, .damage = 7, .knockBack = 4, .value = Silver(1)},
    {.type = ItemID::BorealWoodSword, .use = 21, .damage = 8, .knockBack = 4, .value = 230},
    {.type = ItemID::PalmWoodSword, .use = 20, .damage = 7, .knockBack = 4, .value = 230},
    {.type = ItemID::RichMahoganySword, .use = 20, .damage = 8, .knockBack = 4, .value = Silver(3)},
    {.type = ItemID::CactusSword, .use = 28, .damage = 11, .knockBack = 5, .value = Silver(3)},
    {.type = ItemID::EbonwoodSword, .use = 20, .damage = 9, .knockBack = 4, .value = Silver(1)},
    {.type = ItemID::ShadewoodSword, .use = 20, .damage = 9, .knockBack = 4, .value = Silver(1)},
    {.type = ItemID::AshWoodSword, .size = {24, 28}, .use = 17, .damage = 13, .knockBack = 5, .value = Silver(1)},
    {.type = ItemID::PearlwoodSword, .use = 16, .damage = 25, .knockBack = 3.5f, .value = Silver(1), .autoReuse = true},
    {.type = ItemID::CopperBroadsword, .size = {24, 28}, .use = {21, 20}, .damage = 9, .knockBack = 5.5f, .value = 450},
    {.type = ItemID::TinBroadsword, .size = {24, 28}, .use = {21, 20}, .damage = 10, .knockBack = 5.5f, .value = 930},
    {.type = ItemID::IronBroadsword, .size = {24, 28}, .use = 20, .damage = 12, .knockBack = 5.5f, .value = Silver(18)},
    {.type = ItemID::LeadBroadsword, .size = {24, 28}, .use = 20, .damage = 13, .knockBack = 5.5f, .value = Silver(30)},
    {.type = ItemID::SilverBroadsword, .size = {24, 28}, .use = {19, 20}, .damage = 13, .knockBack = 5.5f,
     .value = Silver(54)},
    {.type = ItemID::TungstenBroadsword, .size = {24, 28}, .use = {19, 20}, .damage = 14, .knockBack = 5.5f,
     .value = Silver(66)},
    {.type = ItemID::GoldBroadsword, .size = {24, 28}, .use = {18, 20}, .damage = 14, .knockBack = 5.5f,
     .value = Silver(85)},
    {.type = ItemID::PlatinumBroadsword, .size = {24, 28}, .use = {17, 20}, .damage = 14, .knockBack = 5.5f,
     .value = Silver(110)},
    {.type = ItemID::ZombieArm, .use = 23, .damage = 15, .knockBack = 4.5f, .value = Silver(42)},
    {.type = ItemID::AntlionClaw, .use = 17, .damage = 12, .knockBack = 3.5f, .value = Silver(90), .autoReuse = true,
     .useTurn = true},
    {.type = ItemID::BoneSword, .use = 22, .damage = 19, .knockBack = 4.5f, .rare = 1, .value = Silver(140)},
    {.type = ItemID::CandyCaneSword, .use = 26, .damage = 23, .knockBack = 5, .rare = 1, .value = Silver(140)},
    {.type = ItemID::BladedGlove, .use = 8, .damage = 9, .knockBack = 4, .rare = 1, .value = Silver(140),
     .autoReuse = true, .useTurn = true},
    {.type = ItemID::Flymeal, .use = 18, .damage = 14, .knockBack = 3.5f, .rare = 1, .value = Silver(140),
     .autoReuse = true},
    {.type = ItemID::BatBat, .use = 42, .damage = 37, .knockBack = 7, .rare = 1, .value = Silver(340),
     .autoReuse = true},
    {.type = ItemID::TentacleSpike, .use = 21, .damage = 22, .knockBack = 4, .rare = 1, .value = Silver(220)},
    {.type = ItemID::PurpleClubberfish, .use = 34, .damage = 28, .knockBack = 6, .rare = 1, .value = Silver(190),
     .autoReuse = true},
    {.type = ItemID::BloodButcherer, .use = 25, .damage = 20, .knockBack = 4.5f, .rare = 1, .value = Silver(190)},
    {.type = ItemID::FalconBlade, .use = 17, .damage = 16, .knockBack = 3.5f, .rare = 1, .value = Silver(470),
     .autoReuse = true, .useTurn = true},
    {.type = ItemID::Katana, .size = {34, 34}, .use = {20, 100}, .damage = 18, .knockBack = 3.5f, .crit = 15, .rare = 1,
     .value = Gold(10), .autoReuse = true, .useTurn = true},
    {.type = ItemID::Muramasa, .use = 17, .damage = 20, .knockBack = 3.5f, .rare = 2, .value = Item::dungeonPrice,
     .autoReuse = true, .useTurn = true},
    {.type = ItemID::BeeKeeper, .use = 20, .damage = 31, .knockBack = 4, .rare = 3, .value = Item::queenBeePrice,
     .autoReuse = true},
    {.type = ItemID::FieryGreatsword, .use = 32, .damage = 41, .knockBack = 6.5f, .rare = 3, .value = Silver(950)},
    {.type = ItemID::DyeTradersScimitar, .use = 18, .damage = 20, .knockBack = 4.25f, .rare = 2, .value = Silver(250)},
    {.type = ItemID::TaxCollectorsStickOfDoom, .use = 16, .damage = 18, .knockBack = 3.5f, .rare = 2,
     .value = Silver(250)},
    {.type = ItemID::StylistSnipsnarkScissorsIWish, .use = 13, .damage = 19, .knockBack = 3, .rare = 2,
     .value = Silver(250)},
    {.type = ItemID::Sickle, .use = 24, .damage = 13, .knockBack = 4.5f, .value = Silver(60), .autoReuse = true},
    {.type = ItemID::BreathingReed, .use = 28, .holdStyle = ItemHoldStyleID::HoldUp, .damage = 10, .knockBack = 5,
     .rare = 1, .value = Silver(140)},
    {.type = ItemID::GravediggerShovel, .use = {22, 14}, .damage = 11, .knockBack = 4.5f, .rare = 1,
     .value = Silver(140), .autoReuse = true, .useTurn = true},
    {.type = ItemID::BluePhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::RedPhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::GreenPhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::PurplePhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::WhitePhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::YellowPhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::OrangePhaseblade, .size = {40, 40}, .use = 18, .damage = 26, .knockBack = 3, .rare = 1,
     .value = Silver(270), .UseSound = &SoundID::Item15},
    {.type = ItemID::BluePhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::RedPhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::GreenPhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::PurplePhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::WhitePhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::YellowPhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::OrangePhasesaber, .size = {40, 40}, .use = 16, .damage = 48, .knockBack = 3, .rare = 4,
     .value = Gold(5), .UseSound = &SoundID::Item15, .autoReuse = true, .useTurn = true},
    {.type = ItemID::CobaltSword, .use = 20, .damage = 48, .knockBack = 6, .rare = 4, .value = Gold(11),
     .autoReuse = true},
    {.type = ItemID::PalladiumSword, .use = 21, .damage = 53, .knockBack = 6, .rare = 4, .value = Gold(12),
     .autoReuse = true},
    {.type = ItemID::MythrilSword, .use = 21, .damage = 56, .knockBack = 6, .rare = 4, .value = Gold(13),
     .autoReuse = true},
    {.type = ItemID::OrichalcumSword, .size = {40, 40}, .use = 22, .damage = 59, .knockBack = 6, .rare = 4,
     .value = Silver(1265), .autoReuse = true},
    {.type = ItemID::AdamantiteSword, .use = 21, .damage = 59, .knockBack = 6, .rare = 4, .value = Gold(18),
     .autoReuse = true},
    {.type = ItemID::TitaniumSword, .use = 21, .damage = 62, .knockBack = 6, .rare = 4, .value = Gold(20),
     .autoReuse = true},
    {.type = ItemID::BreakerBlade, .use = 32, .damage = 77, .knockBack = 8, .rare = 4, .value = Gold(11)},
    {.type = ItemID::Cutlass, .use = 17, .damage = 49, .knockBack = 4, .rare = 4, .value = Gold(15), .autoReuse = true,
     .useTurn = true},
    {.type = ItemID::SlapHand, .use = 21, .damage = 51, .knockBack = 20, .crit = 15, .rare = 4, .value = Gold(11),
     .autoReuse = true, .useTurn = true},
    {.type = ItemID::HamBat, .use = 20, .damage = 54, .knockBack = 4.5f, .rare = 4, .value = Gold(13),
     .autoReuse = true},
    {.type = ItemID::FetidBaghnakhs, .use = 9, .damage = 43, .knockBack = 6, .rare = 6, .value = Gold(28),
     .autoReuse = true, .useTurn = true},
    {.type = ItemID::PsychoKnife, .use = 9, .damage = 58, .knockBack = 3.5f, .rare = 8,
     .value = Item::eclipsePostDezazudiPrice, .autoReuse = true, .useTurn = true},
    {.type = ItemID::SiegeSquireDemonSword, .use = 25, .damage = 85, .knockBack = 5, .rare = 5, .value = Gold(22),
     .autoReuse = true, .useTurn = true},
    {.type = ItemID::Keybrand, .use = 20, .damage = 105, .knockBack = 5, .rare = 8, .value = Gold(20),
     .autoReuse = true, .useTurn = true},
};
// clang-format on

void DefineSword(Item& item, const Sword& row) {
    // No projectile fields are touched in this function. A sword that needs shoot or shootSpeed
    // belongs in kCastingSwords.
    SetSize(item, row.size);
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    item.holdStyle = row.holdStyle;
    // The row's crit is always passed on here, even when it is 0, whereas shortswords and
    // umbrellas leave that argument out.
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    item.SetShopValues(row.rare, row.value);
    item.UseSound = row.UseSound;
    // Fixed for the group, so a row has no means of turning it off.
    item.melee = true;
    // This flag and the next are assigned even when false, so a value already on the item does not
    // survive.
    item.autoReuse = row.autoReuse;
    item.useTurn = row.useTurn;
}

/// Swords whose swing also sends something out, once for each use time.
struct CastingSword {
    int type;
    // Larger than the 32 by 32 of Sword, so a row moved here from kSwords without a size grows by
    // four each way.
    Size size = {36, 36};
    // When a pair is given, either number may be the larger: EnchantedSword has {21, 42}, where
    // the second is twice the first, while Zenith has {30, 10}, where it is a third. Code that
    // reads the two must not assume an order between them.
    UseTicks use;
    int damage;
    // Has a default here, unlike in Sword. LightsBane, Starfury and Frostbrand are among the rows
    // that rely on the 5.
    float knockBack = 5;
    int crit = 0;
    // The projectile id. It has no default, yet a row that forgot it would still compile and hand
    // 0 to the item.
    int shoot;
    // LightsBane and TheHorsemansBlade leave this at 0 although both name a projectile, so a zero
    // speed does not mean that nothing is sent out.
    float shootSpeed = 0;
    // Sword falls back to 0 when a row gives no rarity. Here no default is declared, and each row
    // states one, from 1 up to 10.
    int rare;
    int value;
    // May be null: Zenith sets nullptr, so code that plays an item's sound has to allow for a
    // missing one.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    // Starfury is the one row that sets this and the colour below, with 100 and {150, 150, 150,
    // 0}. The others pass on 0 and a default Color.
    int alpha = 0;
    Color color = {};
    // Rows that name no mask hand -1 to the item. LightsBane, SiegeSquireZedidSword and
    // FirstFractal name one.
    int glowMask = -1;
    // On by default, so the rows that differ are those that switch it off: LightsBane, Starfury
    // and BladeofGrass.
    bool autoReuse = true;
    bool useTurn = false;
    // Independent of the melee flag, which DefineCastingSword sets to true for these rows too.
    // Excalibur, for one, ends up with both melee and noMelee true.
    bool noMelee = false;
    // Zenith and FirstFractal set this, and both set noMelee along with it.
    bool noUseGraphic = false;
    // Often goes together with noMelee, as in NightsEdge and Excalibur, but neither implies the
    // other: WaffleIron sets this one alone, and Zenith sets noMelee without it.
    bool shootsEveryUse = false;
};

// clang-format off
constexpr CastingSword kCastingSwords[] = {
    {.type = ItemID::EnchantedSword, .use = {21, 42}, .damage = 20, .knockBack = 4,
     .shoot = ProjectileID::EnchantedBeam, .shootSpeed = 10, .rare = 1, .value = Silver(270)},
    {.type = ItemID::IceBlade, .use = {20, 50}, .damage = 17, .knockBack = 4, .shoot = ProjectileID::IceBolt,
     .shootSpeed = 10, .rare = 1, .value = Silver(140)},
    {.type = ItemID::LightsBane, .size = {24, 28}, .use = 20, .damage = 16, .shoot = ProjectileID::LightsBane,
     .rare = 1, .value = Silver(135), .glowMask = GlowMaskID::LightsBane, .autoReuse = false},
    {.type = ItemID::Starfury, .size = {14, 28}, .use = {20, 40}, .damage = 25, .shoot = ProjectileID::Starfury,
     .shootSpeed = 25, .rare = 2, .value = Gold(5), .alpha = 100, .color = {150, 150, 150, 0}, .autoReuse = false},
    {.type = ItemID::BladeofGrass, .use = 20, .damage = 26, .knockBack = 4, .shoot = ProjectileID::BladeOfGrass,
     .shootSpeed = 20, .rare = 2, .value = Gold(6), .autoReuse = false},
    {.type = ItemID::NightsEdge, .use = 25, .damage = 37, .shoot = ProjectileID::NightsEdge, .shootSpeed = 5, .rare = 3,
     .value = Gold(10), .noMelee = true, .shootsEveryUse = true},
    {.type = ItemID::BeamSword, .use = {19, 48}, .damage = 54, .knockBack = 4.5f, .shoot = ProjectileID::SwordBeam,
     .shootSpeed = 11, .rare = 4, .value = Gold(15)},
    {.type = ItemID::Frostbrand, .use = {22, 50}, .damage = 60, .shoot = ProjectileID::FrostBoltSword, .shootSpeed = 12,
     .rare = 5, .value = Gold(22)},
    {.type = ItemID::IceSickle, .use = 25, .damage = 60, .shoot = ProjectileID::IceSickle, .shootSpeed = 12, .rare = 5,
     .value = Gold(22), .UseSound = &SoundID::Item71},
    {.type = ItemID::Bladetongue, .use = 27, .damage = 65, .knockBack = 5.5f, .shoot = ProjectileID::IchorSplash,
     .shootSpeed = 10, .rare = 5, .value = Gold(22)},
    {.type = ItemID::Excalibur, .use = 20, .damage = 68, .knockBack = 4.5f, .shoot = ProjectileID::Excalibur,
     .shootSpeed = 10, .rare = 5, .value = Gold(22), .noMelee = true, .shootsEveryUse = true},
    {.type = ItemID::WaffleIron, .use = 22, .damage = 60, .shoot = ProjectileID::Waffle, .shootSpeed = 11, .rare = 5,
     .value = Gold(22), .shootsEveryUse = true},
    {.type = ItemID::DeathSickle, .use = 25, .damage = 53, .knockBack = 5.5f, .shoot = ProjectileID::DeathSickle,
     .shootSpeed = 9, .rare = 6, .value = Item::eclipsePrice, .UseSound = &SoundID::Item71},
    {.type = ItemID::Seedler, .use = 23, .damage = 32, .shoot = ProjectileID::SeedlerNut, .shootSpeed = 12, .rare = 6,
     .value = Gold(28)},
    {.type = ItemID::ChlorophyteSaber, .use = {16, 36}, .damage = 59, .knockBack = 4, .shoot = ProjectileID::SporeCloud,
     .shootSpeed = 8, .rare = 7, .value = Gold(32), .useTurn = true},
    {.type = ItemID::ChlorophyteClaymore, .use = {26, 52}, .damage = 95, .knockBack = 5.5f,
     .shoot = ProjectileID::ChlorophyteOrb, .shootSpeed = 8, .rare = 7, .value = Gold(32)},
    {.type = ItemID::TrueExcalibur, .use = 19, .damage = 76, .knockBack = 4.5f, .shoot = ProjectileID::TrueExcalibur,
     .shootSpeed = 11, .rare = 8, .value = Gold(42), .noMelee = true, .shootsEveryUse = true},
    {.type = ItemID::TrueNightsEdge, .use = 30, .damage = 80, .knockBack = 6.5f, .shoot = ProjectileID::TrueNightsEdge,
     .shootSpeed = 14, .rare = 8, .value = Gold(42), .noMelee = true, .shootsEveryUse = true},
    {.type = ItemID::ChristmasTreeSword, .use = 23, .damage = 69, .knockBack = 5.5f,
     .shoot = ProjectileID::OrnamentFriendly, .shootSpeed = 7, .rare = 8, .value = Gold(42)},
    {.type = ItemID::HavenBlade, .size = {30, 30}, .use = 18, .damage = 85, .knockBack = 6.5f,
     .shoot = ProjectileID::HavenBlade2Shot, .shootSpeed = 12, .rare = 8, .value = Gold(100), .noMelee = true,
     .shootsEveryUse = true},
    {.type = ItemID::TheHorsemansBlade, .size = {40, 40}, .use = 26, .damage = 150, .knockBack = 7.5f,
     .shoot = ProjectileID::TheHorsemansBlade, .rare = 8, .value = Gold(50), .noMelee = true, .shootsEveryUse = true},
    {.type = ItemID::InfluxWaver, .use = 20, .damage = 47, .shoot = ProjectileID::InfluxWaver, .shootSpeed = 11,
     .rare = 8, .value = Gold(46)},
    {.type = ItemID::SiegeSquireZedidSword, .use = 22, .damage = 90, .shoot = ProjectileID::SiegeSquireSonicBoom,
     .shootSpeed = 16, .rare = 8, .value = Gold(46), .UseSound = &SoundID::Siege_SonicBoomBladeSlash,
     .glowMask = GlowMaskID::SiegeSquireZedidSword},
    {.type = ItemID::StarWrath, .use = 17, .damage = 65, .knockBack = 4.5f, .shoot = ProjectileID::StarWrath,
     .shootSpeed = 8, .rare = 9, .value = Gold(50), .UseSound = &SoundID::Item105},
    {.type = ItemID::Meowmere, .use = 16, .damage = 94, .knockBack = 4.5f, .shoot = ProjectileID::Meowmere,
     .shootSpeed = 12, .rare = 10, .value = Gold(60)},
    {.type = ItemID::Zenith, .size = {24, 24}, .use = {30, 10}, .damage = 190, .knockBack = 6.5f, .crit = 10,
     .shoot = ProjectileID::FinalFractal, .shootSpeed = 16, .rare = 10, .value = Gold(100), .UseSound = nullptr,
     .noMelee = true, .noUseGraphic = true},
    {.type = ItemID::FirstFractal, .use = {35, 7}, .damage = 175, .knockBack = 7, .shoot = ProjectileID::FirstFractal,
     .shootSpeed = 16, .rare = 10, .value = Gold(60), .glowMask = GlowMaskID::FirstFractal, .noMelee = true,
     .noUseGraphic = true},
};
// clang-format on

void DefineCastingSword(Item& item, const CastingSword& row) {
    SetSize(item, row.size);
    // The row has no hold style, and this function does not write one, so item.holdStyle keeps the
    // value it had before the call.
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    // Damage and knockback are stored once, on the item. The row has no separate figures for the
    // projectile, so weakening the blade cannot be kept apart from the projectile in this table.
    SetWeaponValues(item, row.damage, row.knockBack, row.crit);
    // The id and the speed are copied as they stand. For IceBlade that means ProjectileID::IceBolt
    // with a speed of 10.
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    // Assigned without a check, so the null of Zenith reaches the item and clears a sound set
    // earlier.
    item.UseSound = row.UseSound;
    item.alpha = row.alpha;
    item.color = row.color;
    // Written even when it is -1, which replaces a mask already on the item.
    item.glowMask = row.glowMask;
    item.melee = true;
    item.autoReuse = row.autoReuse;
    item.useTurn = row.useTurn;
    // This and the two flags after it are copied for each row, true or false, so the table alone
    // decides them.
    item.noMelee = row.noMelee;
    item.noUseGraphic = row.noUseGraphic;
    item.shootsEveryUse = row.shootsEveryUse;
}

// Carries only what differs between shortswords. Size, knockback, use style, sound and the noMelee
// and noUseGraphic flags are the same for all of them and are written in DefineShortsword.
struct Shortsword {
    int type;
    // All rows give a single number, from 10 for PlatinumShortsword to 20 for Ruler.
    UseTicks use;
    int damage;
    // Each row names a stab projectile of its own, so a new shortsword needs a matching projectile
    // id as well as an item id.
    int shoot;
    // The eight metal shortswords rely on this 2.1; Gladius and Ruler raise it to 2.4.
    float shootSpeed = 2.1f;
    int rare = 0;
    int value;
    // Gladius is the one row that turns this on.
    bool autoReuse = false;
};

// clang-format off
constexpr Shortsword kShortswords[] = {
    {.type = ItemID::CopperShortsword, .use = 13, .damage = 6, .shoot = ProjectileID::CopperShortswordStab,
     .value = Silver(4)},
    {.type = ItemID::TinShortsword, .use = 13, .damage = 7, .shoot = ProjectileID::TinShortswordStab, .value = 750},
    {.type = ItemID::IronShortsword, .use = 12, .damage = 8, .shoot = ProjectileID::IronShortswordStab,
     .value = Silver(14)},
    {.type = ItemID::LeadShortsword, .use = 12, .damage = 8, .shoot = ProjectileID::LeadShortswordStab,
     .value = Silver(24)},
    {.type = ItemID::SilverShortsword, .use = 12, .damage = 9, .shoot = ProjectileID::SilverShortswordStab,
     .value = Silver(43)},
    {.type = ItemID::TungstenShortsword, .use = 11, .damage = 10, .shoot = ProjectileID::TungstenShortswordStab,
     .value = Silver(53)},
    {.type = ItemID::GoldShortsword, .use = 11, .damage = 10, .shoot = ProjectileID::GoldShortswordStab,
     .value = Silver(68)},
    {.type = ItemID::PlatinumShortsword, .use = 10, .damage = 10, .shoot = ProjectileID::PlatinumShortswordStab,
     .value = Silver(92)},
    {.type = ItemID::Gladius, .use = 17, .damage = 16, .shoot = ProjectileID::GladiusStab, .shootSpeed = 2.4f,
     .rare = 1, .value = Silver(110), .autoReuse = true},
    {.type = ItemID::Ruler, .use = 20, .damage = 11, .shoot = ProjectileID::RulerStab, .shootSpeed = 2.4f, .rare = 1,
     .value = Silver(110)},
};
// clang-format on

void DefineShortsword(Item& item, const Shortsword& row) {
    // Wide and flat, unlike the square default sizes of the two tables above. It is the same for
    // all rows, whatever the weapon.
    SetSize(item, {50, 18});
    // Rapier instead of the Swing used by the other two sword groups. This choice is what makes
    // the item a stabbing weapon, and it belongs with the projectile and the two flags set at the
    // end.
    item.useStyle = ItemUseStyleID::Rapier;
    SetUse(item, row.use);
    // Knockback is 4 for the whole group. No crit is passed, so the helper's own default applies.
    SetWeaponValues(item, row.damage, 4);
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
    // Keeps the weapon marked as melee although noMelee is set two steps below; the two flags are
    // separate settings, and a shortsword carries both.
    item.melee = true;
    item.autoReuse = row.autoReuse;
    // Set together with noUseGraphic for the whole group, so neither the item's own blade nor its
    // own picture takes part in the stab. The projectile in item.shoot has to do both jobs, and
    // dropping either flag would bring the item back in beside it.
    item.noMelee = true;
    item.noUseGraphic = true;
}

// None of the fields has a default, so a row states all four. One left out would become 0 without
// an error.
struct Umbrella {
    int type;
    int damage;
    int rare;
    int value;
};

// The two umbrellas differ in damage, rarity and price alone: 11, 1 and Silver(140) against 18, 2
// and Gold(6).
constexpr Umbrella kUmbrellas[] = {
    {.type = ItemID::Umbrella, .damage = 11, .rare = 1, .value = Silver(140)},
    {.type = ItemID::TragicUmbrella, .damage = 18, .rare = 2, .value = Gold(6)},
};

// Sound, autoReuse and useTurn are not written here, unlike in DefineSword, so these keep whatever
// the item held before.
void DefineUmbrella(Item& item, const Umbrella& row) {
    SetSize(item, {44, 44});
    // The one group that uses Thrust. No projectile is set and noMelee is not touched, so the item
    // itself does the hitting.
    item.useStyle = ItemUseStyleID::Thrust;
    // The single number works here as in the rows: both umbrellas share 22, and giving one a
    // different pace would need a new field in Umbrella.
    SetUse(item, 22);
    // Sets how the item is held when not in use, separately from the thrust above. BreathingReed
    // in kSwords asks for the same style through its row.
    item.holdStyle = ItemHoldStyleID::HoldUp;
    SetWeaponValues(item, row.damage, 5);
    item.SetShopValues(row.rare, row.value);
    item.melee = true;
}

} // namespace

// Each table goes with the function that takes its row type, so a new weapon needs only a row in
// the right table, while a new group needs a struct, a table, a function and a call here.
void AddSwords(Catalogue& catalogue) {
    catalogue.Add(kSwords, DefineSword);
    catalogue.Add(kCastingSwords, DefineCastingSword);
    catalogue.Add(kShortswords, DefineShortsword);
    catalogue.Add(kUmbrellas, DefineUmbrella);
}

} // namespace sod::ItemDefaults

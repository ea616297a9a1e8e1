// Pickaxes, axes and hammers, and their powered forms. Each tier of pickaxe mines the ore of the next.
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Gives the mining, chopping, hammering and fishing items their starting stats from constant
// tables. Each kind of tool has a row struct, a constexpr table of those rows and a define
// function that copies one row into an Item and adds the settings shared by the whole kind.
// AddTools passes each table to the catalogue together with its define function. Tool power,
// reach, price and looks therefore change in the rows, while a change in a define function reaches
// every tool of that kind. The define functions read only their row and share no state with each
// other.
struct Pickaxe {
    // Tells which item the row belongs to. DefinePickaxe never reads it, so the row has to reach
    // the right item before that function runs. An int left out of a row without a default here
    // becomes 0 and still compiles, so type, damage, pick and value must be written in each new
    // row.
    int type;
    // Rows name their fields, and C++ wants those names in the order of declaration. Moving size
    // below use, for example, would break rows that give both, such as FossilPickaxe.
    Size size = {24, 28};
    // Has no default because speed differs from row to row. From CobaltPickaxe {23, 12} to
    // PickaxeAxe {23, 7} the first number stays the same and only the second falls, so the two
    // must be tuned separately.
    UseTicks use;
    int damage;
    // The default suits the early rows. FossilPickaxe and the rows from CobaltPickaxe on give
    // their own, from 4 to 6.
    float knockBack = 2;
    // Runs from 35 for CopperPickaxe to 225 for the last four rows. It does not rise with table
    // order: CactusPickaxe has 35 again although it follows PlatinumPickaxe with 60.
    int pick;
    // Stays 0 for a plain pickaxe. PickaxeAxe (22), ShroomiteDiggingClaw (25) and Picksaw (25) set
    // it and so carry both powers in one item.
    int axe = 0;
    // May be negative: CopperPickaxe and ShroomiteDiggingClaw have -1, the last four rows have 4.
    // Keep it signed.
    int tileBoost = 0;
    int rare = 0;
    // Takes the result of Silver or Gold as well as a plain number, as in TinPickaxe with 930. All
    // of them end up in the same int, so a plain number must already be in the unit that those
    // helpers return.
    int value;
    // Rows without a glow mask keep -1, as SolarFlarePickaxe does while its three sister rows name
    // one.
    int glowMask = -1;
};

// clang-format off
constexpr Pickaxe kPickaxes[] = {
    {.type = ItemID::CopperPickaxe, .use = {23, 15}, .damage = 4, .pick = 35, .tileBoost = -1, .value = Silver(5)},
    {.type = ItemID::TinPickaxe, .use = {22, 14}, .damage = 5, .pick = 37, .value = 930},
    {.type = ItemID::IronPickaxe, .use = {20, 13}, .damage = 5, .pick = 40, .value = Silver(20)},
    {.type = ItemID::LeadPickaxe, .use = {20, 13}, .damage = 5, .pick = 42, .value = Silver(30)},
    {.type = ItemID::SilverPickaxe, .use = {19, 12}, .damage = 6, .pick = 46, .value = Silver(54)},
    {.type = ItemID::TungstenPickaxe, .use = {19, 12}, .damage = 6, .pick = 50, .value = Silver(66)},
    {.type = ItemID::GoldPickaxe, .use = {18, 12}, .damage = 6, .pick = 55, .value = Silver(85)},
    {.type = ItemID::PlatinumPickaxe, .use = {18, 11}, .damage = 6, .pick = 60, .value = Silver(110)},
    {.type = ItemID::CactusPickaxe, .use = {24, 15}, .damage = 5, .pick = 35, .value = Silver(5)},
    {.type = ItemID::CnadyCanePickaxe, .use = {19, 13}, .damage = 6, .pick = 55, .value = Silver(90)},
    {.type = ItemID::BonePickaxe, .use = {18, 11}, .damage = 7, .pick = 56, .rare = 1, .value = Silver(140)},
    {.type = ItemID::FossilPickaxe, .size = {16, 16}, .use = {18, 14}, .damage = 8, .knockBack = 4, .pick = 55,
     .rare = 1, .value = Silver(150)},
    {.type = ItemID::ReaverShark, .use = {22, 12}, .damage = 14, .pick = 60, .rare = 3, .value = Silver(950)},
    {.type = ItemID::NightmarePickaxe, .use = {19, 12}, .damage = 8, .pick = 65, .rare = 1, .value = Silver(190)},
    {.type = ItemID::DeathbringerPickaxe, .use = {20, 12}, .damage = 9, .pick = 70, .rare = 1, .value = Silver(220)},
    {.type = ItemID::MoltenPickaxe, .use = {21, 12}, .damage = 14, .pick = 100, .rare = 3, .value = Silver(950)},
    {.type = ItemID::CobaltPickaxe, .size = {20, 12}, .use = {23, 12}, .damage = 16, .knockBack = 4, .pick = 110,
     .rare = 4, .value = Gold(11)},
    {.type = ItemID::PalladiumPickaxe, .use = {23, 11}, .damage = 17, .knockBack = 4, .pick = 130, .rare = 4,
     .value = Gold(12)},
    {.type = ItemID::MythrilPickaxe, .size = {20, 12}, .use = {23, 10}, .damage = 18, .knockBack = 4, .pick = 150,
     .rare = 4, .value = Gold(13)},
    {.type = ItemID::OrichalcumPickaxe, .use = {23, 9}, .damage = 19, .knockBack = 4, .pick = 160, .rare = 4,
     .value = Gold(14)},
    {.type = ItemID::AdamantitePickaxe, .size = {20, 12}, .use = {23, 8}, .damage = 21, .knockBack = 4, .pick = 180,
     .rare = 4, .value = Gold(18)},
    {.type = ItemID::TitaniumPickaxe, .use = {23, 8}, .damage = 22, .knockBack = 4, .pick = 190, .rare = 4,
     .value = Gold(20)},
    {.type = ItemID::PickaxeAxe, .size = {20, 12}, .use = {23, 7}, .damage = 33, .knockBack = 5, .pick = 200,
     .axe = 22, .rare = 5, .value = Gold(22)},
    {.type = ItemID::ChlorophytePickaxe, .size = {20, 12}, .use = {25, 7}, .damage = 40, .knockBack = 5, .pick = 200,
     .tileBoost = 1, .rare = 7, .value = Silver(2160)},
    {.type = ItemID::SpectrePickaxe, .use = {22, 8}, .damage = 39, .knockBack = 5, .pick = 200, .tileBoost = 3,
     .rare = 8, .value = Gold(42)},
    {.type = ItemID::ShroomiteDiggingClaw, .size = {20, 12}, .use = {12, 4}, .damage = 45, .knockBack = 6, .pick = 200,
     .axe = 25, .tileBoost = -1, .rare = 8, .value = Gold(20)},
    {.type = ItemID::Picksaw, .use = {16, 6}, .damage = 36, .knockBack = 5.5f, .pick = 210, .axe = 25, .tileBoost = 1,
     .rare = 8, .value = Gold(42)},
    {.type = ItemID::VortexPickaxe, .size = {36, 36}, .use = {12, 6}, .damage = 80, .knockBack = 5.5f, .pick = 225,
     .tileBoost = 4, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::VortexPickaxe},
    {.type = ItemID::NebulaPickaxe, .size = {36, 36}, .use = {12, 6}, .damage = 80, .knockBack = 5.5f, .pick = 225,
     .tileBoost = 4, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::NebulaPickaxe},
    {.type = ItemID::SolarFlarePickaxe, .size = {36, 36}, .use = {12, 6}, .damage = 80, .knockBack = 5.5f, .pick = 225,
     .tileBoost = 4, .rare = 10, .value = Gold(35)},
    {.type = ItemID::StardustPickaxe, .size = {36, 36}, .use = {12, 6}, .damage = 80, .knockBack = 5.5f, .pick = 225,
     .tileBoost = 4, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::StardustPickaxeItem},
};
// clang-format on

void DefinePickaxe(Item& item, const Pickaxe& row) {
    // PickaxeAxe shows the whole path: size {20, 12} and use {23, 7} from the row, damage 33,
    // knockback 5, pick 200, axe 22, then the default tile boost 0 and glow mask -1, rarity 5 and
    // Gold(22).
    SetSize(item, row.size);
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    SetWeaponValues(item, row.damage, row.knockBack);
    item.pick = row.pick;
    // Copied even when it is 0, so a plain pickaxe ends with no axe power whatever the item held
    // before. The hammer field is not written at all, since no row in this table has one.
    item.axe = row.axe;
    item.tileBoost = row.tileBoost;
    // Rarity comes first, then price. Both are plain ints, so swapping them would still compile.
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
    item.glowMask = row.glowMask;
    // These flags are the same for the whole table and have no field in the row. A pickaxe that
    // needs another value for one of them needs a new field with a default, the way Axe and Hammer
    // do it for useTurn.
    item.melee = true;
    item.autoReuse = true;
    item.useTurn = true;
}

// Row for a swung axe. It has no pick or hammer field, so a tool that both chops and hammers
// belongs in kHammers and one that both chops and mines in kPickaxes.
struct Axe {
    int type;
    Size size = {24, 28};
    // As with the pickaxes, the later metals differ in the second number: CobaltWaraxe has {33,
    // 13} and TitaniumWaraxe {33, 8}.
    UseTicks use;
    int damage;
    // Suits the stronger axes. The rows from CopperAxe to PlatinumAxe each override it with 4.5,
    // so a new early axe that leaves it out would hit with 6 instead.
    float knockBack = 6;
    // Runs from 7 for CopperAxe to 30 for LucyTheAxe and AcornAxe. The scale is far below that of
    // pick and hammer, so numbers must not be carried over between them.
    int axe;
    int tileBoost = 0;
    // Only AcornAxe sets it, to TileID::Grass. The other axes keep -1, which marks that no tile is
    // given.
    int createTile = -1;
    int rare = 0;
    int value;
    int glowMask = -1;
    // On by default. WarAxeoftheNight and BloodLustCluster switch it off, which is why it is a
    // field here and a fixed setting for pickaxes.
    bool useTurn = true;
};

// clang-format off
constexpr Axe kAxes[] = {
    {.type = ItemID::CopperAxe, .use = {30, 21}, .damage = 4, .knockBack = 4.5f, .axe = 7, .tileBoost = -1,
     .value = 450},
    {.type = ItemID::TinAxe, .use = {29, 20}, .damage = 5, .knockBack = 4.5f, .axe = 8, .value = 840},
    {.type = ItemID::IronAxe, .use = {27, 19}, .damage = 5, .knockBack = 4.5f, .axe = 9, .value = Silver(16)},
    {.type = ItemID::LeadAxe, .use = {27, 19}, .damage = 5, .knockBack = 4.5f, .axe = 9, .value = Silver(27)},
    {.type = ItemID::SilverAxe, .use = {26, 18}, .damage = 6, .knockBack = 4.5f, .axe = 10, .value = Silver(49)},
    {.type = ItemID::TungstenAxe, .use = {26, 18}, .damage = 6, .knockBack = 4.5f, .axe = 11, .value = Silver(59)},
    {.type = ItemID::GoldAxe, .use = {25, 17}, .damage = 6, .knockBack = 4.5f, .axe = 12, .value = Silver(77)},
    {.type = ItemID::PlatinumAxe, .use = {24, 17}, .damage = 6, .knockBack = 4.5f, .axe = 13, .value = Gold(1)},
    {.type = ItemID::WarAxeoftheNight, .use = {28, 15}, .damage = 16, .axe = 15, .rare = 1, .value = Silver(170),
     .useTurn = false},
    {.type = ItemID::BloodLustCluster, .use = {30, 15}, .damage = 18, .axe = 16, .rare = 1, .value = Gold(2),
     .useTurn = false},
    {.type = ItemID::LucyTheAxe, .use = {17, 14}, .damage = 23, .knockBack = 5, .axe = 30, .rare = 2,
     .value = Silver(540)},
    {.type = ItemID::AcornAxe, .use = {24, 12}, .damage = 17, .knockBack = 4.5f, .axe = 30, .createTile = TileID::Grass,
     .rare = 2, .value = Silver(540)},
    {.type = ItemID::CobaltWaraxe, .size = {20, 12}, .use = {33, 13}, .damage = 33, .axe = 14, .rare = 4,
     .value = Silver(990)},
    {.type = ItemID::PalladiumWaraxe, .use = {33, 12}, .damage = 34, .axe = 15, .rare = 4, .value = Gold(11)},
    {.type = ItemID::MythrilWaraxe, .size = {20, 12}, .use = {33, 11}, .damage = 37, .axe = 17, .rare = 4,
     .value = Gold(12)},
    {.type = ItemID::OrichalcumWaraxe, .use = {33, 10}, .damage = 38, .axe = 18, .rare = 4, .value = Gold(13)},
    {.type = ItemID::AdamantiteWaraxe, .size = {20, 12}, .use = {33, 9}, .damage = 42, .axe = 20, .rare = 4,
     .value = Gold(16)},
    {.type = ItemID::TitaniumWaraxe, .use = {33, 8}, .damage = 45, .axe = 21, .rare = 4, .value = Gold(18)},
    {.type = ItemID::ChlorophyteGreataxe, .use = {30, 7}, .damage = 66, .knockBack = 7, .axe = 23, .tileBoost = 1,
     .rare = 7, .value = Gold(29)},
    {.type = ItemID::VortexAxe, .size = {40, 40}, .use = {25, 7}, .damage = 93, .axe = 27, .tileBoost = 4, .rare = 10,
     .value = Gold(35), .glowMask = GlowMaskID::VortexAxe},
    {.type = ItemID::NebulaAxe, .size = {40, 40}, .use = {25, 7}, .damage = 93, .axe = 27, .tileBoost = 4, .rare = 10,
     .value = Gold(35), .glowMask = GlowMaskID::NebulaAxe},
    {.type = ItemID::SolarFlareAxe, .size = {40, 40}, .use = {25, 7}, .damage = 93, .axe = 27, .tileBoost = 4,
     .rare = 10, .value = Gold(35)},
    {.type = ItemID::StardustAxe, .size = {40, 40}, .use = {25, 7}, .damage = 93, .axe = 27, .tileBoost = 4, .rare = 10,
     .value = Gold(35), .glowMask = GlowMaskID::StardustAxeItem},
};
// clang-format on

void DefineAxe(Item& item, const Axe& row) {
    // Follows the same steps as DefinePickaxe, with createTile and useTurn taken from the row as
    // well. AcornAxe, for example, ends with axe 30, knockback 4.5, createTile Grass and useTurn
    // true.
    SetSize(item, row.size);
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    SetWeaponValues(item, row.damage, row.knockBack);
    // The only tool power written for this table. Pick and hammer keep what the item held before
    // the call.
    item.axe = row.axe;
    item.tileBoost = row.tileBoost;
    // Written for every axe, not just AcornAxe, so the row default of -1 has to stay a value that
    // names no tile.
    item.createTile = row.createTile;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
    item.glowMask = row.glowMask;
    item.melee = true;
    item.autoReuse = true;
    // Read from the row, unlike autoReuse above it, which is true for every axe.
    item.useTurn = row.useTurn;
}

// Row for a swung hammer, including the ones that also chop. Such a tool has a single row with
// both powers, for example MeteorHamaxe with axe 19 and hammer 60.
struct Hammer {
    int type;
    Size size = {24, 28};
    UseTicks use;
    int damage;
    // Fits the common hammers. The heavier ones and those that also chop give 7 to 8 instead.
    float knockBack = 5.5f;
    // Declared before hammer, so the rows write axe first and hammer second. With 0 the tool only
    // hammers.
    int axe = 0;
    // Runs from 25 for WoodenHammer to 100 for TheAxe and the rows after it. There is no default,
    // so leaving it out would silently give a hammer with 0 power.
    int hammer;
    int tileBoost = 0;
    int rare = 0;
    int value;
    // Holds the address of a sound, not a copy. The table is constexpr, so any sound named in a
    // row must be an object with static storage, as the default is.
    const LegacySoundStyle* UseSound = &SoundID::Item1;
    int glowMask = -1;
    // TheBreaker and FleshGrinder are the two rows that switch it off.
    bool useTurn = true;
};

// clang-format off
constexpr Hammer kHammers[] = {
    {.type = ItemID::WoodenHammer, .use = {36, 25}, .damage = 3, .hammer = 25, .tileBoost = -1, .value = 90},
    {.type = ItemID::BorealWoodHammer, .use = {34, 23}, .damage = 5, .hammer = 30, .value = 90},
    {.type = ItemID::PalmWoodHammer, .use = {34, 23}, .damage = 5, .hammer = 30, .value = 90},
    {.type = ItemID::RichMahoganyHammer, .use = {33, 23}, .damage = 5, .hammer = 35, .value = 210},
    {.type = ItemID::EbonwoodHammer, .use = {31, 21}, .damage = 6, .hammer = 40, .value = 450},
    {.type = ItemID::ShadewoodHammer, .use = {31, 21}, .damage = 6, .hammer = 40, .value = 450},
    {.type = ItemID::AshWoodHammer, .use = {30, 20}, .damage = 9, .hammer = 45, .value = 50},
    {.type = ItemID::PearlwoodHammer, .use = {28, 19}, .damage = 9, .hammer = 55, .value = 80},
    {.type = ItemID::CopperHammer, .use = {33, 23}, .damage = 4, .hammer = 35, .tileBoost = -1, .value = Silver(4)},
    {.type = ItemID::TinHammer, .use = {32, 22}, .damage = 6, .hammer = 37, .value = 840},
    {.type = ItemID::IronHammer, .use = {30, 20}, .damage = 7, .hammer = 40, .value = Silver(16)},
    {.type = ItemID::LeadHammer, .use = {30, 20}, .damage = 8, .hammer = 42, .value = Silver(27)},
    {.type = ItemID::SilverHammer, .use = {29, 19}, .damage = 8, .hammer = 46, .value = Silver(49)},
    {.type = ItemID::TungstenHammer, .use = {28, 19}, .damage = 8, .hammer = 50, .value = Silver(59)},
    {.type = ItemID::GoldHammer, .use = {28, 18}, .damage = 9, .hammer = 55, .value = Silver(77)},
    {.type = ItemID::PlatinumHammer, .use = {27, 18}, .damage = 9, .hammer = 58, .value = Gold(1)},
    {.type = ItemID::TheBreaker, .use = {42, 19}, .damage = 23, .knockBack = 7, .hammer = 56, .rare = 1,
     .value = Silver(170), .useTurn = false},
    {.type = ItemID::FleshGrinder, .use = {40, 19}, .damage = 23, .knockBack = 7, .hammer = 58, .rare = 1,
     .value = Gold(2), .useTurn = false},
    {.type = ItemID::Rockfish, .use = {26, 14}, .damage = 20, .hammer = 68, .rare = 3, .value = Silver(860)},
    {.type = ItemID::MeteorHamaxe, .use = {30, 16}, .damage = 18, .knockBack = 7, .axe = 19, .hammer = 60, .rare = 1,
     .value = Silver(240)},
    {.type = ItemID::MoltenHamaxe, .use = {28, 14}, .damage = 21, .knockBack = 7, .axe = 28, .hammer = 70, .rare = 3,
     .value = Silver(860)},
    {.type = ItemID::Pwnhammer, .use = {27, 14}, .damage = 26, .knockBack = 7.5f, .hammer = 80, .rare = 4,
     .value = Silver(990)},
    {.type = ItemID::BloodHamaxe, .use = {26, 11}, .damage = 25, .knockBack = 7, .axe = 30, .hammer = 80, .rare = 4,
     .value = Silver(990)},
    {.type = ItemID::Hammush, .use = {27, 13}, .damage = 35, .knockBack = 7.5f, .hammer = 85, .rare = 7,
     .value = Gold(29)},
    {.type = ItemID::ChlorophyteWarhammer, .use = {34, 13}, .damage = 75, .knockBack = 8, .hammer = 90, .tileBoost = 1,
     .rare = 7, .value = Gold(29)},
    {.type = ItemID::SpectreHamaxe, .use = {28, 8}, .damage = 60, .knockBack = 7, .axe = 30, .hammer = 90,
     .tileBoost = 3, .rare = 8, .value = Gold(38)},
    {.type = ItemID::TheAxe, .use = {24, 7}, .damage = 72, .knockBack = 7, .axe = 34, .hammer = 100, .tileBoost = 1,
     .rare = 8, .value = Gold(38)},
    {.type = ItemID::VortexHammer, .size = {40, 40}, .use = {30, 7}, .damage = 100, .knockBack = 7, .hammer = 100,
     .tileBoost = 4, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::VortexHammer},
    {.type = ItemID::NebulaHammer, .size = {40, 40}, .use = {30, 7}, .damage = 100, .knockBack = 7, .hammer = 100,
     .tileBoost = 4, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::NebulaHammer},
    {.type = ItemID::SolarFlareHammer, .size = {40, 40}, .use = {30, 7}, .damage = 100, .knockBack = 7, .hammer = 100,
     .tileBoost = 4, .rare = 10, .value = Gold(35)},
    {.type = ItemID::StardustHammer, .size = {40, 40}, .use = {30, 7}, .damage = 100, .knockBack = 7, .hammer = 100,
     .tileBoost = 4, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::StardustHammerItem},
    {.type = ItemID::LunarHamaxeSolar, .size = {42, 42}, .use = {28, 7}, .damage = 60, .knockBack = 7, .axe = 30,
     .hammer = 100, .tileBoost = 4, .rare = 10, .value = Gold(25)},
    {.type = ItemID::LunarHamaxeVortex, .size = {42, 42}, .use = {28, 7}, .damage = 60, .knockBack = 7, .axe = 30,
     .hammer = 100, .tileBoost = 4, .rare = 10, .value = Gold(25), .glowMask = GlowMaskID::LunarHamaxeVortex},
    {.type = ItemID::LunarHamaxeNebula, .size = {42, 42}, .use = {28, 7}, .damage = 60, .knockBack = 7, .axe = 30,
     .hammer = 100, .tileBoost = 4, .rare = 10, .value = Gold(25), .glowMask = GlowMaskID::LunarHamaxeNebula},
    {.type = ItemID::LunarHamaxeStardust, .size = {42, 42}, .use = {28, 7}, .damage = 60, .knockBack = 7, .axe = 30,
     .hammer = 100, .tileBoost = 4, .rare = 10, .value = Gold(25), .glowMask = GlowMaskID::LunarHamaxeStardust},
};
// clang-format on

void DefineHammer(Item& item, const Hammer& row) {
    // SpectreHamaxe shows what a combined tool gets: size {24, 28} by default, use {28, 8}, damage
    // 60, knockback 7, axe 30, hammer 90 and tile boost 3.
    SetSize(item, row.size);
    item.useStyle = ItemUseStyleID::Swing;
    SetUse(item, row.use);
    SetWeaponValues(item, row.damage, row.knockBack);
    // Both powers are copied with no check between them. Pwnhammer gets axe 0 and hammer 80,
    // BloodHamaxe gets 30 and 80. Pick is left alone.
    item.axe = row.axe;
    item.hammer = row.hammer;
    item.tileBoost = row.tileBoost;
    item.SetShopValues(row.rare, row.value);
    // Copies the pointer from the row, where the swung pickaxes and axes name their sound in the
    // define function.
    item.UseSound = row.UseSound;
    item.glowMask = row.glowMask;
    item.melee = true;
    item.autoReuse = true;
    item.useTurn = row.useTurn;
}

/// Drills and chainsaws. SetDefaults shortens their use and their reach afterwards.
struct PoweredTool {
    // Selects the item, as in the other rows. It is separate from shoot, which names a projectile:
    // the Drax row, for instance, pairs ItemID::Drax with ProjectileID::Hamdrax.
    int type;
    Size size = {20, 12};
    // The first number is 25 in every row. Only the second varies, from 13 for the cobalt tools to
    // 4 for the drills that have 225 pick power.
    UseTicks use;
    int damage;
    // Much lower than for swung tools, and meant for drills. Chainsaws and the jackhammer each
    // give their own, from 2.5 to 8; among the drills only Drax does, with 4.
    float knockBack = 0.5f;
    // All three powers default to 0 and each row sets the ones it needs: pick for a drill, axe for
    // a chainsaw, hammer for ChlorophyteJackhammer. Drax sets two, pick 200 and axe 22. A row that
    // sets none would compile and give a tool with no power.
    int pick = 0;
    int axe = 0;
    int hammer = 0;
    // This is the value before the later change to reach, so it is not the final one. LaserDrill
    // has the largest with 10.
    int tileBoost = 0;
    // Needed in each row, because the define function hides the item and turns off its own hit,
    // leaving the projectile to stand for the tool. Left out, it would be 0.
    int shoot;
    // The drills keep 32, apart from ChlorophyteDrill with 40. Many chainsaws give 40 or more, but
    // the four with 83 damage keep the default.
    float shootSpeed = 32;
    // The default is 4 and not 0 as in the other structs, since the first metals in this table
    // share it. SawtoothShark has to write 3 to go lower.
    int rare = 4;
    int value;
    int glowMask = -1;
};

// clang-format off
constexpr PoweredTool kPoweredTools[] = {
    {.type = ItemID::CobaltDrill, .use = {25, 13}, .damage = 12, .pick = 110, .shoot = ProjectileID::CobaltDrill,
     .value = Silver(770)},
    {.type = ItemID::PalladiumDrill, .use = {25, 12}, .damage = 12, .pick = 130, .shoot = ProjectileID::PalladiumDrill,
     .value = Silver(720)},
    {.type = ItemID::MythrilDrill, .use = {25, 11}, .damage = 13, .pick = 150, .shoot = ProjectileID::MythrilDrill,
     .value = Silver(940)},
    {.type = ItemID::OrichalcumDrill, .use = {25, 10}, .damage = 14, .pick = 160,
     .shoot = ProjectileID::OrichalcumDrill, .value = Silver(990)},
    {.type = ItemID::AdamantiteDrill, .use = {25, 9}, .damage = 15, .pick = 180, .shoot = ProjectileID::AdamantiteDrill,
     .value = Gold(12)},
    {.type = ItemID::TitaniumDrill, .use = {25, 8}, .damage = 16, .pick = 190, .shoot = ProjectileID::TitaniumDrill,
     .value = Gold(14)},
    {.type = ItemID::Drax, .use = {25, 7}, .damage = 29, .knockBack = 4, .pick = 200, .axe = 22,
     .shoot = ProjectileID::Hamdrax, .rare = 5, .value = Gold(15)},
    {.type = ItemID::ChlorophyteDrill, .use = {25, 7}, .damage = 32, .pick = 200, .tileBoost = 1,
     .shoot = ProjectileID::ChlorophyteDrill, .shootSpeed = 40, .rare = 7, .value = Gold(22)},
    {.type = ItemID::LaserDrill, .use = {25, 6}, .damage = 37, .pick = 220, .tileBoost = 10,
     .shoot = ProjectileID::LaserDrill, .rare = 8, .value = Gold(29), .glowMask = GlowMaskID::LaserDrill},
    {.type = ItemID::CobaltChainsaw, .use = {25, 13}, .damage = 23, .knockBack = 2.75f, .axe = 14,
     .shoot = ProjectileID::CobaltChainsaw, .shootSpeed = 40, .value = Silver(540)},
    {.type = ItemID::PalladiumChainsaw, .use = {25, 12}, .damage = 25, .knockBack = 3, .axe = 15,
     .shoot = ProjectileID::PalladiumChainsaw, .shootSpeed = 40, .value = Silver(830)},
    {.type = ItemID::MythrilChainsaw, .use = {25, 11}, .damage = 27, .knockBack = 3, .axe = 17,
     .shoot = ProjectileID::MythrilChainsaw, .shootSpeed = 40, .value = Silver(940)},
    {.type = ItemID::OrichalcumChainsaw, .use = {25, 10}, .damage = 28, .knockBack = 3, .axe = 18,
     .shoot = ProjectileID::OrichalcumChainsaw, .shootSpeed = 40, .value = Silver(990)},
    {.type = ItemID::AdamantiteChainsaw, .use = {25, 9}, .damage = 31, .knockBack = 3, .axe = 20,
     .shoot = ProjectileID::AdamantiteChainsaw, .shootSpeed = 40, .value = Gold(12)},
    {.type = ItemID::TitaniumChainsaw, .use = {25, 8}, .damage = 33, .knockBack = 3, .axe = 21,
     .shoot = ProjectileID::TitaniumChainsaw, .shootSpeed = 40, .value = Gold(14)},
    {.type = ItemID::SawtoothShark, .use = {25, 12}, .damage = 15, .knockBack = 2.5f, .axe = 14,
     .shoot = ProjectileID::SawtoothShark, .shootSpeed = 40, .rare = 3, .value = Silver(660)},
    {.type = ItemID::ChlorophyteChainsaw, .use = {25, 7}, .damage = 46, .knockBack = 4.5f, .axe = 23, .tileBoost = 1,
     .shoot = ProjectileID::ChlorophyteChainsaw, .shootSpeed = 46, .rare = 7, .value = Gold(22)},
    {.type = ItemID::ChlorophyteJackhammer, .use = {25, 7}, .damage = 46, .knockBack = 5, .hammer = 90, .tileBoost = 1,
     .shoot = ProjectileID::ChlorophyteJackhammer, .shootSpeed = 46, .rare = 7, .value = Gold(22)},
    {.type = ItemID::ButchersChainsaw, .size = {54, 20}, .use = {25, 8}, .damage = 120, .knockBack = 8, .axe = 30,
     .shoot = ProjectileID::ButchersChainsaw, .shootSpeed = 48, .rare = 8, .value = Item::eclipsePostDezazudiPrice},
    {.type = ItemID::VortexDrill, .size = {54, 26}, .use = {25, 4}, .damage = 50, .pick = 225, .tileBoost = 3,
     .shoot = ProjectileID::VortexDrill, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::VortexDrillItem},
    {.type = ItemID::VortexChainsaw, .size = {40, 40}, .use = {25, 7}, .damage = 83, .knockBack = 4, .axe = 27,
     .tileBoost = 4, .shoot = ProjectileID::VortexChainsaw, .rare = 10, .value = Gold(35),
     .glowMask = GlowMaskID::VortexChainsawItem},
    {.type = ItemID::NebulaDrill, .size = {54, 26}, .use = {25, 4}, .damage = 50, .pick = 225, .tileBoost = 3,
     .shoot = ProjectileID::NebulaDrill, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::NebulaDrillItem},
    {.type = ItemID::NebulaChainsaw, .size = {40, 40}, .use = {25, 7}, .damage = 83, .knockBack = 4, .axe = 27,
     .tileBoost = 4, .shoot = ProjectileID::NebulaChainsaw, .rare = 10, .value = Gold(35),
     .glowMask = GlowMaskID::NebulaChainsawItem},
    {.type = ItemID::SolarFlareDrill, .size = {54, 26}, .use = {25, 4}, .damage = 50, .pick = 225, .tileBoost = 3,
     .shoot = ProjectileID::SolarFlareDrill, .rare = 10, .value = Gold(35)},
    {.type = ItemID::SolarFlareChainsaw, .size = {40, 40}, .use = {25, 7}, .damage = 83, .knockBack = 4, .axe = 27,
     .tileBoost = 4, .shoot = ProjectileID::SolarFlareChainsaw, .rare = 10, .value = Gold(35)},
    {.type = ItemID::StardustDrill, .size = {54, 26}, .use = {25, 4}, .damage = 50, .pick = 225, .tileBoost = 3,
     .shoot = ProjectileID::StardustDrill, .rare = 10, .value = Gold(35), .glowMask = GlowMaskID::StardustDrillItem},
    {.type = ItemID::StardustChainsaw, .size = {40, 40}, .use = {25, 7}, .damage = 83, .knockBack = 4, .axe = 27,
     .tileBoost = 4, .shoot = ProjectileID::StardustChainsaw, .rare = 10, .value = Gold(35),
     .glowMask = GlowMaskID::StardustChainsawItem},
};
// clang-format on

void DefinePoweredTool(Item& item, const PoweredTool& row) {
    // Drax shows the result with its defaults filled in: size {20, 12}, pick 200, axe 22, hammer
    // 0, tile boost 0, projectile Hamdrax at speed 32, rarity 5 and glow mask -1.
    SetSize(item, row.size);
    // The swung tools use Swing. This style goes together with the projectile set below, so the
    // two should change together.
    item.useStyle = ItemUseStyleID::Shoot;
    SetUse(item, row.use);
    SetWeaponValues(item, row.damage, row.knockBack);
    // All three powers are written each time, so a drill also clears axe and hammer to 0, which
    // the defines for swung tools do not do for every power.
    item.pick = row.pick;
    item.axe = row.axe;
    item.hammer = row.hammer;
    item.tileBoost = row.tileBoost;
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item23;
    item.glowMask = row.glowMask;
    // Stands beside noMelee, which is also true. They are two separate fields, so setting one does
    // not clear the other, and both are wanted for these tools.
    item.melee = true;
    // Channel, noMelee and noUseGraphic are set for this kind of tool and for no other in the
    // tables above. In turn autoReuse and useTurn, which the swung tools set, are not touched.
    item.channel = true;
    item.noMelee = true;
    item.noUseGraphic = true;
}

// Row for a fishing pole. It is shorter than the tool rows because poles share their size, use
// time and sound, and have no damage or tool power.
struct FishingPole {
    int type;
    // The table is sorted by this value, from 5 for WoodFishingPole to 50 for GoldenFishingRod.
    int fishingPole;
    // The bobber that the pole casts. Each pole has its own projectile, so a new pole needs one
    // too.
    int shoot;
    // Does not strictly follow fishing power: BloodFishingRod has 25 power and speed 15, while
    // FiberglassFishingPole has 28 power and speed 14.
    float shootSpeed;
    int rare = 0;
    int value;
};

// clang-format off
constexpr FishingPole kFishingPoles[] = {
    {.type = ItemID::WoodFishingPole, .fishingPole = 5, .shoot = ProjectileID::BobberWooden, .shootSpeed = 9,
     .value = Silver(3)},
    {.type = ItemID::ReinforcedFishingPole, .fishingPole = 14, .shoot = ProjectileID::BobberReinforced,
     .shootSpeed = 11, .value = Silver(90)},
    {.type = ItemID::FisherofSouls, .fishingPole = 20, .shoot = ProjectileID::BobberFisherOfSouls, .shootSpeed = 12,
     .rare = 1, .value = Silver(190)},
    {.type = ItemID::Fleshcatcher, .fishingPole = 21, .shoot = ProjectileID::BobberFleshcatcher, .shootSpeed = 12,
     .rare = 1, .value = Silver(220)},
    {.type = ItemID::BloodFishingRod, .fishingPole = 25, .shoot = ProjectileID::BobberBloody, .shootSpeed = 15,
     .rare = 2, .value = Gold(10)},
    {.type = ItemID::FiberglassFishingPole, .fishingPole = 28, .shoot = ProjectileID::BobberFiberglass,
     .shootSpeed = 14, .rare = 2, .value = Gold(6)},
    {.type = ItemID::ScarabFishingRod, .fishingPole = 30, .shoot = ProjectileID::BobberScarab, .shootSpeed = 15,
     .rare = 1, .value = Silver(270)},
    {.type = ItemID::MechanicsRod, .fishingPole = 34, .shoot = ProjectileID::BobberMechanics, .shootSpeed = 15,
     .rare = 2, .value = Silver(880)},
    {.type = ItemID::SittingDucksFishingRod, .fishingPole = 40, .shoot = ProjectileID::BobbersittingDuck,
     .shootSpeed = 16, .rare = 4, .value = Gold(11)},
    {.type = ItemID::HotlineFishingHook, .fishingPole = 44, .shoot = ProjectileID::BobberHotline, .shootSpeed = 16,
     .rare = 4, .value = Gold(11)},
    {.type = ItemID::GoldenFishingRod, .fishingPole = 50, .shoot = ProjectileID::BobberGolden, .shootSpeed = 17,
     .rare = 5, .value = Gold(22)},
};
// clang-format on

void DefineFishingPole(Item& item, const FishingPole& row) {
    // Fixed for all poles, so a pole with another size would need a size field in the row first.
    SetSize(item, {24, 28});
    item.useStyle = ItemUseStyleID::Swing;
    // One number for every pole, where the tools pass a pair from their row.
    SetUse(item, 8);
    // Damage, knockback, melee and autoReuse are not written for poles, so they stay as they were
    // before the call.
    item.fishingPole = row.fishingPole;
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    item.SetShopValues(row.rare, row.value);
    item.UseSound = &SoundID::Item1;
}

} // namespace

// Stands outside the unnamed namespace so that other source files can call it, while the tables
// and define functions stay private. A new kind of tool needs its struct, table and define
// function above and one more Add line here, or its rows are never passed on.
void AddTools(Catalogue& catalogue) {
    // The row type ties each pair together: DefinePickaxe takes a Pickaxe, and an Axe row does not
    // convert to one. The tables last for the whole run of the program, so a reference to a row
    // does not expire.
    catalogue.Add(kPickaxes, DefinePickaxe);
    catalogue.Add(kAxes, DefineAxe);
    catalogue.Add(kHammers, DefineHammer);
    // Drills, chainsaws and the jackhammer go in as one table, because their rows differ only in
    // which powers are set.
    catalogue.Add(kPoweredTools, DefinePoweredTool);
    catalogue.Add(kFishingPoles, DefineFishingPole);
}

} // namespace sod::ItemDefaults

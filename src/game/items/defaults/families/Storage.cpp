// Chests, their trapped doubles, dressers and crates.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Gives the placeable storage items their starting values: the tile and style each one places, its
// size, its price and, for crates, also timing and rarity. Chests and crates are listed as rows
// that hold an item id plus whatever differs from the row defaults, while the other groups are
// plain arrays of ids in which the position is the place style. Each table is paired with one
// Define function that writes the values onto an Item, and AddStorage hands those pairs to the
// catalogue. The tables are compile-time constants, so nothing here changes at run time.
struct Chest {
    int type;
    // Barrel and TrashCan replace this with 20 by 20. Rows use designated initialisers, which must
    // follow the order of the fields here, so swapping two fields stops every row that names both
    // from compiling.
    Size size = {26, 22};
    // The plain Chest row relies on this 0. A new row that forgets its style compiles and places
    // that same plain chest.
    int placeStyle = 0;
    int value = Silver(5);
};

// The style is written in each row, so the order of the rows does not affect it. The numbers have
// gaps: no row uses 2, 4, 23 to 27, 36, 38 or 40, and kTrappedChestsByStyle has ItemID::None at
// those same positions.
constexpr Chest kChests[] = {
    {.type = ItemID::Chest},
    {.type = ItemID::GoldChest, .placeStyle = 1, .value = Silver(50)},
    {.type = ItemID::ShadowChest, .placeStyle = 3, .value = Silver(50)},
    {.type = ItemID::Barrel, .size = {20, 20}, .placeStyle = 5},
    {.type = ItemID::TrashCan, .size = {20, 20}, .placeStyle = 6, .value = Silver(10)},
    {.type = ItemID::EbonwoodChest, .placeStyle = 7},
    {.type = ItemID::RichMahoganyChest, .placeStyle = 8},
    {.type = ItemID::PearlwoodChest, .placeStyle = 9},
    {.type = ItemID::IvyChest, .placeStyle = 10, .value = Silver(50)},
    {.type = ItemID::IceChest, .placeStyle = 11, .value = Silver(50)},
    {.type = ItemID::LivingWoodChest, .placeStyle = 12, .value = Silver(50)},
    {.type = ItemID::SkywareChest, .placeStyle = 13, .value = Silver(50)},
    {.type = ItemID::ShadewoodChest, .placeStyle = 14},
    {.type = ItemID::WebCoveredChest, .placeStyle = 15},
    {.type = ItemID::LihzahrdChest, .placeStyle = 16},
    {.type = ItemID::WaterChest, .placeStyle = 17},
    {.type = ItemID::JungleChest, .placeStyle = 18, .value = Silver(25)},
    {.type = ItemID::CorruptionChest, .placeStyle = 19, .value = Silver(25)},
    {.type = ItemID::CrimsonChest, .placeStyle = 20, .value = Silver(25)},
    {.type = ItemID::HallowedChest, .placeStyle = 21, .value = Silver(25)},
    {.type = ItemID::FrozenChest, .placeStyle = 22, .value = Silver(25)},
    {.type = ItemID::DynastyChest, .placeStyle = 28},
    {.type = ItemID::HoneyChest, .placeStyle = 29},
    {.type = ItemID::SteampunkChest, .placeStyle = 30},
    {.type = ItemID::PalmWoodChest, .placeStyle = 31},
    {.type = ItemID::MushroomChest, .placeStyle = 32},
    {.type = ItemID::BorealWoodChest, .placeStyle = 33},
    {.type = ItemID::SlimeChest, .placeStyle = 34},
    {.type = ItemID::GreenDungeonChest, .placeStyle = 35},
    {.type = ItemID::PinkDungeonChest, .placeStyle = 37},
    {.type = ItemID::BlueDungeonChest, .placeStyle = 39},
    {.type = ItemID::BoneChest, .placeStyle = 41},
    {.type = ItemID::CactusChest, .placeStyle = 42},
    {.type = ItemID::FleshChest, .placeStyle = 43},
    {.type = ItemID::ObsidianChest, .placeStyle = 44},
    {.type = ItemID::PumpkinChest, .placeStyle = 45},
    {.type = ItemID::SpookyChest, .placeStyle = 46},
    {.type = ItemID::GlassChest, .placeStyle = 47},
    {.type = ItemID::MartianChest, .placeStyle = 48},
    {.type = ItemID::MeteoriteChest, .placeStyle = 49},
    {.type = ItemID::GraniteChest, .placeStyle = 50},
    {.type = ItemID::MarbleChest, .placeStyle = 51},
};

// Chest means the row struct above, which hides any type of that name in an outer namespace.
// Rarity and use timing are not written from the row, so they stay as the calls below leave them.
void DefineChest(Item& item, const Chest& row) {
    // Runs before the other two steps so that the row's size and price win over anything this
    // general helper sets.
    DefaultToPlaceableTile(item, TileID::Containers, row.placeStyle);
    SetSize(item, row.size);
    item.value = row.value;
}

// The position is the style on Containers2: CrystalChest is 0, DesertChest is 10, CoralChest is
// 14. The None at 13 only keeps a place, so that the three chests after it stay at 14, 15 and 16.
// Add new ids at the end, because inserting one moves every later chest to another style.
constexpr int kSecondChestsByStyle[] = {
    ItemID::CrystalChest,       ItemID::GoldenChest, ItemID::SpiderChest, ItemID::LesionChest,
    ItemID::DeadMansChest,      ItemID::SolarChest,  ItemID::VortexChest, ItemID::NebulaChest,
    ItemID::StardustChest,      ItemID::GolfChest,   ItemID::DesertChest, ItemID::BambooChest,
    ItemID::DungeonDesertChest, ItemID::None,        ItemID::CoralChest,  ItemID::BalloonChest,
    ItemID::AshWoodChest,
};

// Size and price are fixed for the whole group. A chest that needs its own would have to be
// described by a row, as in kChests.
void DefineSecondChest(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Containers2, style);
    SetSize(item, {26, 22});
    item.value = Silver(5);
}

// Positions match the placeStyle numbers in kChests, so a trapped double carries the number of the
// chest it copies: GoldChest has style 1 and Fake_GoldChest sits at 1, and MarbleChest and its
// double are both 51. None fills the numbers without a double, among them 5 and 6, which are
// Barrel and TrashCan in kChests. The last two ids sit at 52 and 53, beyond the last row there.
constexpr int kTrappedChestsByStyle[] = {
    ItemID::Fake_Chest,
    ItemID::Fake_GoldChest,
    ItemID::None,
    ItemID::Fake_ShadowChest,
    ItemID::None,
    ItemID::None,
    ItemID::None,
    ItemID::Fake_EbonwoodChest,
    ItemID::Fake_RichMahoganyChest,
    ItemID::Fake_PearlwoodChest,
    ItemID::Fake_IvyChest,
    ItemID::Fake_IceChest,
    ItemID::Fake_LivingWoodChest,
    ItemID::Fake_SkywareChest,
    ItemID::Fake_ShadewoodChest,
    ItemID::Fake_WebCoveredChest,
    ItemID::Fake_LihzahrdChest,
    ItemID::Fake_WaterChest,
    ItemID::Fake_JungleChest,
    ItemID::Fake_CorruptionChest,
    ItemID::Fake_CrimsonChest,
    ItemID::Fake_HallowedChest,
    ItemID::Fake_FrozenChest,
    ItemID::None,
    ItemID::None,
    ItemID::None,
    ItemID::None,
    ItemID::None,
    ItemID::Fake_DynastyChest,
    ItemID::Fake_HoneyChest,
    ItemID::Fake_SteampunkChest,
    ItemID::Fake_PalmWoodChest,
    ItemID::Fake_MushroomChest,
    ItemID::Fake_BorealWoodChest,
    ItemID::Fake_SlimeChest,
    ItemID::Fake_GreenDungeonChest,
    ItemID::None,
    ItemID::Fake_PinkDungeonChest,
    ItemID::None,
    ItemID::Fake_BlueDungeonChest,
    ItemID::None,
    ItemID::Fake_BoneChest,
    ItemID::Fake_CactusChest,
    ItemID::Fake_FleshChest,
    ItemID::Fake_ObsidianChest,
    ItemID::Fake_PumpkinChest,
    ItemID::Fake_SpookyChest,
    ItemID::Fake_GlassChest,
    ItemID::Fake_MartianChest,
    ItemID::Fake_MeteoriteChest,
    ItemID::Fake_GraniteChest,
    ItemID::Fake_MarbleChest,
    ItemID::Fake_newchest1,
    ItemID::Fake_newchest2,
};

// The doubles share one price even where the real chest is dearer: GoldChest is Silver(50), its
// double Silver(5).
void DefineTrappedChest(Item& item, int style) {
    // The style equals that of the real chest, so the tile id alone separates the two once they
    // are placed.
    DefaultToPlaceableTile(item, TileID::FakeContainers, style);
    SetSize(item, {26, 22});
    item.value = Silver(5);
}

// Lines up with kSecondChestsByStyle. Position 4 is DeadMansChest there and None here, which keeps
// SolarChest and its double both at 5. When one array grows, the other needs an id or a None at
// the same position to stay in step.
constexpr int kSecondTrappedChestsByStyle[] = {
    ItemID::Fake_CrystalChest,
    ItemID::Fake_GoldenChest,
    ItemID::Fake_SpiderChest,
    ItemID::Fake_LesionChest,
    ItemID::None,
    ItemID::Fake_SolarChest,
    ItemID::Fake_VortexChest,
    ItemID::Fake_NebulaChest,
    ItemID::Fake_StardustChest,
    ItemID::Fake_GolfChest,
    ItemID::Fake_DesertChest,
    ItemID::Fake_BambooChest,
    ItemID::Fake_DungeonDesertChest,
    ItemID::None,
    ItemID::Fake_CoralChest,
    ItemID::Fake_BalloonChest,
    ItemID::Fake_AshWoodChest,
};

void DefineSecondTrappedChest(Item& item, int style) {
    // The tile is the only difference from DefineTrappedChest, and it matters because the numbers
    // overlap: style 0 is the crystal double on this tile and the plain double on FakeContainers.
    DefaultToPlaceableTile(item, TileID::FakeContainers2, style);
    SetSize(item, {26, 22});
    item.value = Silver(5);
}

// There are no gaps: 43 ids cover styles 0 to 42. With four ids to a line, the style is line times
// four plus column, both counted from 0, so SpiderDresser at the start of the ninth line is 8 * 4
// + 0 = 32.
constexpr int kDressersByStyle[] = {
    ItemID::Dresser,          ItemID::EbonwoodDresser,    ItemID::RichMahoganyDresser, ItemID::PearlwoodDresser,
    ItemID::ShadewoodDresser, ItemID::BlueDungeonDresser, ItemID::GreenDungeonDresser, ItemID::PinkDungeonDresser,
    ItemID::GoldenDresser,    ItemID::ObsidianDresser,    ItemID::BoneDresser,         ItemID::CactusDresser,
    ItemID::SpookyDresser,    ItemID::SkywareDresser,     ItemID::HoneyDresser,        ItemID::LihzahrdDresser,
    ItemID::PalmWoodDresser,  ItemID::MushroomDresser,    ItemID::BorealWoodDresser,   ItemID::SlimeDresser,
    ItemID::PumpkinDresser,   ItemID::SteampunkDresser,   ItemID::GlassDresser,        ItemID::FleshDresser,
    ItemID::MartianDresser,   ItemID::MeteoriteDresser,   ItemID::GraniteDresser,      ItemID::MarbleDresser,
    ItemID::CrystalDresser,   ItemID::DynastyDresser,     ItemID::FrozenDresser,       ItemID::LivingWoodDresser,
    ItemID::SpiderDresser,    ItemID::LesionDresser,      ItemID::SolarDresser,        ItemID::VortexDresser,
    ItemID::NebulaDresser,    ItemID::StardustDresser,    ItemID::SandstoneDresser,    ItemID::BambooDresser,
    ItemID::CoralDresser,     ItemID::BalloonDresser,     ItemID::AshWoodDresser,
};

void DefineDresser(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Dressers, style);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

// The defaults describe the crates with styles 3 to 8 and 12 to 17, whose rows therefore need no
// more than an id and a style.
struct Crate {
    int type;
    Size size = {12, 12};
    // Takes one number or a pair. Crates from style 18 up give {15, 10} and the earlier ones keep
    // the plain 15.
    UseTicks use = 15;
    int placeStyle = 0;
    int rare = 2;
    int value = Gold(5);
    bool useTurn = false;
};

// Styles run from 0 to 25 without a gap, but the Hard variants are numbered in two ways. Up to 17
// a Hard crate is nine above its plain form, as with IronCrate at 1 and IronCrateHard at 10; from
// 18 on it directly follows it, as with LavaCrate at 22 and LavaCrateHard at 23.
constexpr Crate kCrates[] = {
    {.type = ItemID::WoodenCrate, .rare = 1, .value = Silver(50)},
    {.type = ItemID::IronCrate, .placeStyle = 1, .value = Silver(250)},
    {.type = ItemID::GoldenCrate, .placeStyle = 2, .rare = 3, .value = Gold(10)},
    {.type = ItemID::CorruptFishingCrate, .placeStyle = 3},
    {.type = ItemID::CrimsonFishingCrate, .placeStyle = 4},
    {.type = ItemID::DungeonFishingCrate, .placeStyle = 5},
    {.type = ItemID::FloatingIslandFishingCrate, .placeStyle = 6},
    {.type = ItemID::HallowedFishingCrate, .placeStyle = 7},
    {.type = ItemID::JungleFishingCrate, .placeStyle = 8},
    {.type = ItemID::WoodenCrateHard, .placeStyle = 9, .rare = 1, .value = Silver(50)},
    {.type = ItemID::IronCrateHard, .placeStyle = 10, .value = Silver(250)},
    {.type = ItemID::GoldenCrateHard, .placeStyle = 11, .rare = 3, .value = Gold(10)},
    {.type = ItemID::CorruptFishingCrateHard, .placeStyle = 12},
    {.type = ItemID::CrimsonFishingCrateHard, .placeStyle = 13},
    {.type = ItemID::DungeonFishingCrateHard, .placeStyle = 14},
    {.type = ItemID::FloatingIslandFishingCrateHard, .placeStyle = 15},
    {.type = ItemID::HallowedFishingCrateHard, .placeStyle = 16},
    {.type = ItemID::JungleFishingCrateHard, .placeStyle = 17},
    {.type = ItemID::FrozenCrate, .size = {14, 14}, .use = {15, 10}, .placeStyle = 18, .useTurn = true},
    {.type = ItemID::FrozenCrateHard, .size = {14, 14}, .use = {15, 10}, .placeStyle = 19, .useTurn = true},
    {.type = ItemID::OasisCrate, .size = {14, 14}, .use = {15, 10}, .placeStyle = 20, .useTurn = true},
    {.type = ItemID::OasisCrateHard, .size = {14, 14}, .use = {15, 10}, .placeStyle = 21, .useTurn = true},
    {.type = ItemID::LavaCrate, .size = {14, 14}, .use = {15, 10}, .placeStyle = 22, .useTurn = true},
    {.type = ItemID::LavaCrateHard, .size = {14, 14}, .use = {15, 10}, .placeStyle = 23, .useTurn = true},
    {.type = ItemID::OceanCrate, .size = {14, 14}, .use = {15, 10}, .placeStyle = 24, .useTurn = true},
    {.type = ItemID::OceanCrateHard, .size = {14, 14}, .use = {15, 10}, .placeStyle = 25, .useTurn = true},
};

void DefineCrate(Item& item, const Crate& row) {
    DefaultToPlaceableTile(item, TileID::FishingCrate, row.placeStyle);
    SetSize(item, row.size);
    // Unlike the chests, crates state their own timing, and it has to come after the placeable
    // helper to be the value that lasts.
    SetUse(item, row.use);
    item.SetShopValues(row.rare, row.value);
    // Assigned for false as well, so the row decides and not a value left by an earlier call.
    item.useTurn = row.useTurn;
}

} // namespace

// Add takes tables of rows, AddStyles takes arrays of bare ids. The four AddStyles arrays all hold
// int and their functions share one signature, so pairing an array with the wrong function would
// still compile and give its items the wrong tile.
void AddStorage(Catalogue& catalogue) {
    catalogue.Add(kChests, DefineChest);
    catalogue.AddStyles(kSecondChestsByStyle, DefineSecondChest);
    catalogue.AddStyles(kTrappedChestsByStyle, DefineTrappedChest);
    catalogue.AddStyles(kSecondTrappedChestsByStyle, DefineSecondTrappedChest);
    catalogue.AddStyles(kDressersByStyle, DefineDresser);
    catalogue.Add(kCrates, DefineCrate);
}

} // namespace sod::ItemDefaults

// Doors, platforms, beds and plumbing.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Fills the catalogue with doors, beds, platforms, bathtubs, sinks and toilets, each group sharing
// one tile and differing by placement style. Doors and beds come from rows that spell out the
// style and whether use repeats; the other groups are bare lists of ids in which an item's place
// gives its style. For each item a Define function first applies the common defaults for a
// placeable tile and then writes its own values over them. AddFittings pairs each table with its
// function and is the only name here visible to other units.
struct Door {
    // Must be given in each row. Left out, it would silently become 0.
    int type;
    // The wooden door relies on this default; the other rows name their style.
    int placeStyle = 0;
    // Stays false for styles 0 to 38 and is set in the rows for styles 39 to 48. A new row that
    // says nothing gets false.
    bool autoReuse = false;
};

// Styles are written out because they do not run without a gap: ShadewoodDoor is 10 and
// LihzahrdDoor is 12, with no row for 11. In a list numbered by position, LihzahrdDoor and all
// doors after it would slip back by one and place the wrong door.
constexpr Door kDoors[] = {
    {.type = ItemID::WoodenDoor},
    {.type = ItemID::EbonwoodDoor, .placeStyle = 1},
    {.type = ItemID::RichMahoganyDoor, .placeStyle = 2},
    {.type = ItemID::PearlwoodDoor, .placeStyle = 3},
    {.type = ItemID::CactusDoor, .placeStyle = 4},
    {.type = ItemID::FleshDoor, .placeStyle = 5},
    {.type = ItemID::MushroomDoor, .placeStyle = 6},
    {.type = ItemID::LivingWoodDoor, .placeStyle = 7},
    {.type = ItemID::BoneDoor, .placeStyle = 8},
    {.type = ItemID::SkywareDoor, .placeStyle = 9},
    {.type = ItemID::ShadewoodDoor, .placeStyle = 10},
    {.type = ItemID::LihzahrdDoor, .placeStyle = 12},
    {.type = ItemID::DungeonDoor, .placeStyle = 13},
    {.type = ItemID::LeadDoor, .placeStyle = 14},
    {.type = ItemID::IronDoor, .placeStyle = 15},
    {.type = ItemID::BlueDungeonDoor, .placeStyle = 16},
    {.type = ItemID::GreenDungeonDoor, .placeStyle = 17},
    {.type = ItemID::PinkDungeonDoor, .placeStyle = 18},
    {.type = ItemID::ObsidianDoor, .placeStyle = 19},
    {.type = ItemID::GlassDoor, .placeStyle = 20},
    {.type = ItemID::GoldenDoor, .placeStyle = 21},
    {.type = ItemID::HoneyDoor, .placeStyle = 22},
    {.type = ItemID::SteampunkDoor, .placeStyle = 23},
    {.type = ItemID::PumpkinDoor, .placeStyle = 24},
    {.type = ItemID::SpookyDoor, .placeStyle = 25},
    {.type = ItemID::PineDoor, .placeStyle = 26},
    {.type = ItemID::FrozenDoor, .placeStyle = 27},
    {.type = ItemID::DynastyDoor, .placeStyle = 28},
    {.type = ItemID::PalmWoodDoor, .placeStyle = 29},
    {.type = ItemID::BorealWoodDoor, .placeStyle = 30},
    {.type = ItemID::SlimeDoor, .placeStyle = 31},
    {.type = ItemID::MartianDoor, .placeStyle = 32},
    {.type = ItemID::MeteoriteDoor, .placeStyle = 33},
    {.type = ItemID::GraniteDoor, .placeStyle = 34},
    {.type = ItemID::MarbleDoor, .placeStyle = 35},
    {.type = ItemID::CrystalDoor, .placeStyle = 36},
    {.type = ItemID::SpiderDoor, .placeStyle = 37},
    {.type = ItemID::LesionDoor, .placeStyle = 38},
    {.type = ItemID::SolarDoor, .placeStyle = 39, .autoReuse = true},
    {.type = ItemID::VortexDoor, .placeStyle = 40, .autoReuse = true},
    {.type = ItemID::NebulaDoor, .placeStyle = 41, .autoReuse = true},
    {.type = ItemID::StardustDoor, .placeStyle = 42, .autoReuse = true},
    {.type = ItemID::SandstoneDoor, .placeStyle = 43, .autoReuse = true},
    {.type = ItemID::StoneDoor, .placeStyle = 44, .autoReuse = true},
    {.type = ItemID::BambooDoor, .placeStyle = 45, .autoReuse = true},
    {.type = ItemID::CoralDoor, .placeStyle = 46, .autoReuse = true},
    {.type = ItemID::BalloonDoor, .placeStyle = 47, .autoReuse = true},
    {.type = ItemID::AshWoodDoor, .placeStyle = 48, .autoReuse = true},
};

// The steps after the first call replace whatever the common defaults chose, so that call has to
// stay at the top.
void DefineDoor(Item& item, const Door& row) {
    // All doors place the same tile, the closed one; the style alone tells them apart. SolarDoor,
    // for example, places TileID::ClosedDoor with style 39.
    DefaultToPlaceableTile(item, TileID::ClosedDoor, row.placeStyle);
    SetSize(item, {14, 28});
    item.value = Silver(2);
    // Written even when the row says false, so the row has the last word and not the common
    // defaults.
    item.autoReuse = row.autoReuse;
}

// Has the same fields as Door but is a type of its own, so a door row cannot be passed to
// DefineBed by mistake.
struct Bed {
    int type;
    // Left at 0 by the first row alone, the plain Bed.
    int placeStyle = 0;
    // The change to true comes earlier than for doors: beds set it from style 28, MeteoriteBed,
    // onwards, while MeteoriteDoor still leaves it false.
    bool autoReuse = false;
};

// Styles run from 0 to 42 without a gap, but the rows still name them because autoReuse differs
// from bed to bed. Style numbers belong to one tile and cannot be carried over from another table:
// cactus is style 4 among doors and 13 among beds.
constexpr Bed kBeds[] = {
    {.type = ItemID::Bed},
    {.type = ItemID::EbonwoodBed, .placeStyle = 1},
    {.type = ItemID::RichMahoganyBed, .placeStyle = 2},
    {.type = ItemID::PearlwoodBed, .placeStyle = 3},
    {.type = ItemID::ShadewoodBed, .placeStyle = 4},
    {.type = ItemID::BlueDungeonBed, .placeStyle = 5},
    {.type = ItemID::GreenDungeonBed, .placeStyle = 6},
    {.type = ItemID::PinkDungeonBed, .placeStyle = 7},
    {.type = ItemID::ObsidianBed, .placeStyle = 8},
    {.type = ItemID::GlassBed, .placeStyle = 9},
    {.type = ItemID::GoldenBed, .placeStyle = 10},
    {.type = ItemID::HoneyBed, .placeStyle = 11},
    {.type = ItemID::SteampunkBed, .placeStyle = 12},
    {.type = ItemID::CactusBed, .placeStyle = 13},
    {.type = ItemID::FleshBed, .placeStyle = 14},
    {.type = ItemID::FrozenBed, .placeStyle = 15},
    {.type = ItemID::LihzahrdBed, .placeStyle = 16},
    {.type = ItemID::SkywareBed, .placeStyle = 17},
    {.type = ItemID::SpookyBed, .placeStyle = 18},
    {.type = ItemID::LivingWoodBed, .placeStyle = 19},
    {.type = ItemID::BoneBed, .placeStyle = 20},
    {.type = ItemID::DynastyBed, .placeStyle = 21},
    {.type = ItemID::PalmWoodBed, .placeStyle = 22},
    {.type = ItemID::MushroomBed, .placeStyle = 23},
    {.type = ItemID::BorealWoodBed, .placeStyle = 24},
    {.type = ItemID::SlimeBed, .placeStyle = 25},
    {.type = ItemID::PumpkinBed, .placeStyle = 26},
    {.type = ItemID::MartianBed, .placeStyle = 27},
    {.type = ItemID::MeteoriteBed, .placeStyle = 28, .autoReuse = true},
    {.type = ItemID::GraniteBed, .placeStyle = 29, .autoReuse = true},
    {.type = ItemID::MarbleBed, .placeStyle = 30, .autoReuse = true},
    {.type = ItemID::CrystalBed, .placeStyle = 31, .autoReuse = true},
    {.type = ItemID::SpiderBed, .placeStyle = 32, .autoReuse = true},
    {.type = ItemID::LesionBed, .placeStyle = 33, .autoReuse = true},
    {.type = ItemID::SolarBed, .placeStyle = 34, .autoReuse = true},
    {.type = ItemID::VortexBed, .placeStyle = 35, .autoReuse = true},
    {.type = ItemID::NebulaBed, .placeStyle = 36, .autoReuse = true},
    {.type = ItemID::StardustBed, .placeStyle = 37, .autoReuse = true},
    {.type = ItemID::SandstoneBed, .placeStyle = 38, .autoReuse = true},
    {.type = ItemID::BambooBed, .placeStyle = 39, .autoReuse = true},
    {.type = ItemID::CoralBed, .placeStyle = 40, .autoReuse = true},
    {.type = ItemID::BalloonBed, .placeStyle = 41, .autoReuse = true},
    {.type = ItemID::AshWoodBed, .placeStyle = 42, .autoReuse = true},
};

// Follows the same order as DefineDoor, with the common defaults first and the bed's size, price
// and reuse after them.
void DefineBed(Item& item, const Bed& row) {
    DefaultToPlaceableTile(item, TileID::Beds, row.placeStyle);
    SetSize(item, {28, 20});
    item.value = Silver(20);
    item.autoReuse = row.autoReuse;
}

// No style is written down, so the order is the data: it runs across each line and then down. Add
// new platforms at the end, since an insertion, removal or sort would shift the style of each
// entry behind it. The shelves, such as MetalShelf, hold places in the same sequence and cannot be
// moved out.
constexpr int kPlatformsByStyle[] = {
    ItemID::WoodPlatform,       ItemID::EbonwoodPlatform,  ItemID::RichMahoganyPlatform, ItemID::PearlwoodPlatform,
    ItemID::BonePlatform,       ItemID::ShadewoodPlatform, ItemID::BlueBrickPlatform,    ItemID::PinkBrickPlatform,
    ItemID::GreenBrickPlatform, ItemID::MetalShelf,        ItemID::BrassShelf,           ItemID::WoodShelf,
    ItemID::DungeonShelf,       ItemID::ObsidianPlatform,  ItemID::GlassPlatform,        ItemID::PumpkinPlatform,
    ItemID::SpookyPlatform,     ItemID::PalmWoodPlatform,  ItemID::MushroomPlatform,     ItemID::BorealWoodPlatform,
    ItemID::SlimePlatform,      ItemID::SteampunkPlatform, ItemID::SkywarePlatform,      ItemID::LivingWoodPlatform,
    ItemID::HoneyPlatform,      ItemID::CactusPlatform,    ItemID::MartianPlatform,      ItemID::MeteoritePlatform,
    ItemID::GranitePlatform,    ItemID::MarblePlatform,    ItemID::CrystalPlatform,      ItemID::GoldenPlatform,
    ItemID::DynastyPlatform,    ItemID::LihzahrdPlatform,  ItemID::FleshPlatform,        ItemID::FrozenPlatform,
    ItemID::SpiderPlatform,     ItemID::LesionPlatform,    ItemID::SolarPlatform,        ItemID::VortexPlatform,
    ItemID::NebulaPlatform,     ItemID::StardustPlatform,  ItemID::SandstonePlatform,    ItemID::StonePlatform,
    ItemID::BambooPlatform,     ItemID::CoralPlatform,     ItemID::BalloonPlatform,      ItemID::AshWoodPlatform,
    ItemID::EchoPlatform,
};

// The style arrives as an argument because the table holds only ids. Neither price nor autoReuse
// is set here, so platforms keep what the item and the common defaults give them.
void DefinePlatform(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Platforms, style);
    SetSize(item, {8, 10});
}

// Order gives the style, as for platforms, but the sequence is this tile's own: CactusBathtub
// stands second here, whereas EbonwoodPlatform is second among the platforms. Do not rearrange one
// list to match another.
constexpr int kBathtubsByStyle[] = {
    ItemID::Bathtub,          ItemID::CactusBathtub,      ItemID::EbonwoodBathtub,     ItemID::FleshBathtub,
    ItemID::GlassBathtub,     ItemID::FrozenBathtub,      ItemID::RichMahoganyBathtub, ItemID::PearlwoodBathtub,
    ItemID::LihzahrdBathtub,  ItemID::SkywareBathtub,     ItemID::SpookyBathtub,       ItemID::HoneyBathtub,
    ItemID::SteampunkBathtub, ItemID::LivingWoodBathtub,  ItemID::ShadewoodBathtub,    ItemID::BoneBathtub,
    ItemID::DynastyBathtub,   ItemID::PalmWoodBathtub,    ItemID::MushroomBathtub,     ItemID::BorealWoodBathtub,
    ItemID::SlimeBathtub,     ItemID::BlueDungeonBathtub, ItemID::GreenDungeonBathtub, ItemID::PinkDungeonBathtub,
    ItemID::PumpkinBathtub,   ItemID::ObsidianBathtub,    ItemID::GoldenBathtub,       ItemID::MartianBathtub,
    ItemID::MeteoriteBathtub, ItemID::GraniteBathtub,     ItemID::MarbleBathtub,       ItemID::CrystalBathtub,
    ItemID::SpiderBathtub,    ItemID::LesionBathtub,      ItemID::SolarBathtub,        ItemID::VortexBathtub,
    ItemID::NebulaBathtub,    ItemID::StardustBathtub,    ItemID::SandstoneBathtub,    ItemID::BambooBathtub,
    ItemID::CoralBathtub,     ItemID::BalloonBathtub,     ItemID::AshWoodBathtub,
};

// Leaves autoReuse to the common defaults, unlike doors and beds, whose rows decide it.
void DefineBathtub(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Bathtubs, style);
    SetSize(item, {20, 20});
    // One price serves the whole list. A bathtub with a price of its own would need a table with
    // rows, as a bare id has no room for it.
    item.value = Silver(3);
}

// Read it left to right, then down: EbonwoodSink comes second and RichMahoganySink third. The two
// columns are layout only, but the sequence fixes the styles.
constexpr int kSinksByStyle[] = {
    ItemID::WoodenSink,       ItemID::EbonwoodSink,
    ItemID::RichMahoganySink, ItemID::PearlwoodSink,
    ItemID::BoneSink,         ItemID::FleshSink,
    ItemID::LivingWoodSink,   ItemID::SkywareSink,
    ItemID::ShadewoodSink,    ItemID::LihzahrdSink,
    ItemID::BlueDungeonSink,  ItemID::GreenDungeonSink,
    ItemID::PinkDungeonSink,  ItemID::ObsidianSink,
    ItemID::MetalSink,        ItemID::GlassSink,
    ItemID::GoldenSink,       ItemID::HoneySink,
    ItemID::SteampunkSink,    ItemID::PumpkinSink,
    ItemID::SpookySink,       ItemID::FrozenSink,
    ItemID::DynastySink,      ItemID::PalmWoodSink,
    ItemID::MushroomSink,     ItemID::BorealWoodSink,
    ItemID::SlimeSink,        ItemID::CactusSink,
    ItemID::MartianSink,      ItemID::MeteoriteSink,
    ItemID::GraniteSink,      ItemID::MarbleSink,
    ItemID::CrystalSink,      ItemID::SpiderSinkSpiderSinkDoesWhateverASpiderSinkDoes,
    ItemID::LesionSink,       ItemID::SolarSink,
    ItemID::VortexSink,       ItemID::NebulaSink,
    ItemID::StardustSink,     ItemID::SandstoneSink,
    ItemID::BambooSink,       ItemID::CoralSink,
    ItemID::BalloonSink,      ItemID::AshWoodSink,
};

// Size and price equal those of a bathtub, yet the two are set separately, so changing one leaves
// the other as it is.
void DefineSink(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Sinks, style);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

// Begins with ToiletEbonyWood, so there is no plain wooden entry in front as in the other tables.
// Adding one at the front would move each toilet to the next style.
constexpr int kToiletsByStyle[] = {
    ItemID::ToiletEbonyWood,    ItemID::ToiletRichMahogany, ItemID::ToiletPearlwood, ItemID::ToiletLivingWood,
    ItemID::ToiletCactus,       ItemID::ToiletBone,         ItemID::ToiletFlesh,     ItemID::ToiletMushroom,
    ItemID::ToiletSunplate,     ItemID::ToiletShadewood,    ItemID::ToiletLihzhard,  ItemID::ToiletDungeonBlue,
    ItemID::ToiletDungeonGreen, ItemID::ToiletDungeonPink,  ItemID::ToiletObsidian,  ItemID::ToiletFrozen,
    ItemID::ToiletGlass,        ItemID::ToiletHoney,        ItemID::ToiletSteampunk, ItemID::ToiletPumpkin,
    ItemID::ToiletSpooky,       ItemID::ToiletDynasty,      ItemID::ToiletPalm,      ItemID::ToiletBoreal,
    ItemID::ToiletSlime,        ItemID::ToiletMartian,      ItemID::ToiletGranite,   ItemID::ToiletMarble,
    ItemID::ToiletCrystal,      ItemID::ToiletSpider,       ItemID::ToiletLesion,    ItemID::ToiletDiamond,
    ItemID::ToiletMeteor,       ItemID::SolarToilet,        ItemID::VortexToilet,    ItemID::NebulaToilet,
    ItemID::StardustToilet,     ItemID::SandstoneToilet,    ItemID::BambooToilet,    ItemID::HavenToilet,
    ItemID::CoralToilet,        ItemID::BalloonToilet,      ItemID::AshWoodToilet,
};

// Sets no size, so toilets keep the one that the common defaults leave, while the other fittings
// here replace it.
void DefineToilet(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Toilets, style);
    // A bare number and not a Silver() amount, unlike the prices of doors, beds, bathtubs and
    // sinks.
    item.value = 150;
}

} // namespace

// Add passes a whole row to its function, AddStyles passes an int style. A list that starts to
// need a second value per item must become a table of rows and move from AddStyles to Add.
void AddFittings(Catalogue& catalogue) {
    catalogue.Add(kDoors, DefineDoor);
    catalogue.Add(kBeds, DefineBed);
    catalogue.AddStyles(kPlatformsByStyle, DefinePlatform);
    catalogue.AddStyles(kBathtubsByStyle, DefineBathtub);
    catalogue.AddStyles(kSinksByStyle, DefineSink);
    catalogue.AddStyles(kToiletsByStyle, DefineToilet);
}

} // namespace sod::ItemDefaults

// The pieces of the furniture sets. Each kind is one tile, and each set a style of it.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Builds eight kinds of furniture item from lists that hold nothing but item ids. AddFurniture
// hands the catalogue each list together with the function for its kind, and that function
// receives an item and a style number. The lists store no style numbers, so the place of an id in
// its list stands for its style: counted from zero, WoodenChair is 0 and GoldenToilet is 20. New
// ids therefore belong at the end of a list, because an insertion or a swap would move other
// pieces to a different style. Each kind has its own order, so a furniture set has no common
// number.
constexpr int kChairsByStyle[] = {
    ItemID::WoodenChair,       ItemID::Toilet,           ItemID::EbonwoodChair,     ItemID::RichMahoganyChair,
    ItemID::PearlwoodChair,    ItemID::LivingWoodChair,  ItemID::CactusChair,       ItemID::BoneChair,
    ItemID::FleshChair,        ItemID::MushroomChair,    ItemID::SkywareChair,      ItemID::ShadewoodChair,
    ItemID::LihzahrdChair,     ItemID::BlueDungeonChair, ItemID::GreenDungeonChair, ItemID::PinkDungeonChair,
    ItemID::ObsidianChair,     ItemID::GothicChair,      ItemID::GlassChair,        ItemID::GoldenChair,
    ItemID::GoldenToilet,      ItemID::BarStool,         ItemID::HoneyChair,        ItemID::SteampunkChair,
    ItemID::PumpkinChair,      ItemID::SpookyChair,      ItemID::PineChair,         ItemID::DynastyChair,
    ItemID::FrozenChair,       ItemID::PalmWoodChair,    ItemID::BorealWoodChair,   ItemID::SlimeChair,
    ItemID::MartianHoverChair, ItemID::MeteoriteChair,   ItemID::GraniteChair,      ItemID::MarbleChair,
    ItemID::CrystalChair,      ItemID::SpiderChair,      ItemID::LesionChair,       ItemID::SolarChair,
    ItemID::VortexChair,       ItemID::NebulaChair,      ItemID::StardustChair,     ItemID::SandstoneChair,
    ItemID::BambooChair,       ItemID::CoralChair,       ItemID::BalloonChair,      ItemID::AshWoodChair,
};

// Toilets and the bar stool come through here as well, since they are styles of the same tile, and
// they get the same size and value as a plain chair.
void DefineChair(Item& item, int style) {
    // The tile defaults go first so that the size and value set below have the last word. The
    // other kinds keep the same order of calls.
    DefaultToPlaceableTile(item, TileID::Chairs, style);
    SetSize(item, {12, 30});
    // The value is flat for the whole kind and the style plays no part in it, so GoldenChair is
    // worth no more than WoodenChair.
    item.value = 150;
}

// The order differs from that of the chairs: DynastyTable is entry 25 here, while DynastyChair is
// entry 27 above. A style number taken from one kind can't be reused for another. The list stops
// at MarbleTable, entry 34, and the tables of further sets are in kSecondTablesByStyle.
constexpr int kTablesByStyle[] = {
    ItemID::WoodenTable,      ItemID::EbonwoodTable, ItemID::RichMahoganyTable, ItemID::PearlwoodTable,
    ItemID::BoneTable,        ItemID::FleshTable,    ItemID::LivingWoodTable,   ItemID::SkywareTable,
    ItemID::ShadewoodTable,   ItemID::LihzahrdTable, ItemID::BlueDungeonTable,  ItemID::GreenDungeonTable,
    ItemID::PinkDungeonTable, ItemID::ObsidianTable, ItemID::GothicTable,       ItemID::GlassTable,
    ItemID::BanquetTable,     ItemID::Bar,           ItemID::GoldenTable,       ItemID::HoneyTable,
    ItemID::SteampunkTable,   ItemID::PumpkinTable,  ItemID::SpookyTable,       ItemID::PineTable,
    ItemID::FrozenTable,      ItemID::DynastyTable,  ItemID::PalmWoodTable,     ItemID::MushroomTable,
    ItemID::BorealWoodTable,  ItemID::SlimeTable,    ItemID::CactusTable,       ItemID::MartianTable,
    ItemID::MeteoriteTable,   ItemID::GraniteTable,  ItemID::MarbleTable,
};

// BanquetTable and Bar, entries 16 and 17, are styles of the same tile and are treated as ordinary
// tables.
void DefineTable(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Tables, style);
    SetSize(item, {26, 20});
    item.value = Silver(3);
}

// These tables belong to a second tile, so their count starts again: CrystalTable is entry 0 here
// and does not follow MarbleTable as 35. Moving an id between the two lists would change both its
// tile and its style.
constexpr int kSecondTablesByStyle[] = {
    ItemID::CrystalTable, ItemID::SpiderTable, ItemID::LesionTable,   ItemID::SolarTable,
    ItemID::VortexTable,  ItemID::NebulaTable, ItemID::StardustTable, ItemID::SandstoneTable,
    ItemID::BambooTable,  ItemID::CoralTable,  ItemID::BalloonTable,  ItemID::AshWoodTable,
};

void DefineSecondTable(Item& item, int style) {
    // The tile id is the one difference from DefineTable. The size and value are written out in
    // both functions, so a change to one must be repeated in the other if all tables are to stay
    // alike.
    DefaultToPlaceableTile(item, TileID::Tables2, style);
    SetSize(item, {26, 20});
    item.value = Silver(3);
}

// Both spellings, WorkBench and Workbench, occur among these ids, so a text search for one of them
// misses part of the list. The change is not at a single point either: SkywareWorkbench is entry
// 24, and GlassWorkBench follows it at 25.
constexpr int kWorkBenchesByStyle[] = {
    ItemID::WorkBench,
    ItemID::EbonwoodWorkBench,
    ItemID::RichMahoganyWorkBench,
    ItemID::PearlwoodWorkBench,
    ItemID::BoneWorkBench,
    ItemID::CactusWorkBench,
    ItemID::FleshWorkBench,
    ItemID::MushroomWorkBench,
    ItemID::SlimeWorkBench,
    ItemID::ShadewoodWorkBench,
    ItemID::LihzahrdWorkBench,
    ItemID::BlueDungeonWorkBench,
    ItemID::GreenDungeonWorkBench,
    ItemID::PinkDungeonWorkBench,
    ItemID::ObsidianWorkBench,
    ItemID::GothicWorkBench,
    ItemID::PumpkinWorkBench,
    ItemID::SpookyWorkBench,
    ItemID::DynastyWorkBench,
    ItemID::HoneyWorkBench,
    ItemID::FrozenWorkBench,
    ItemID::SteampunkWorkBench,
    ItemID::PalmWoodWorkBench,
    ItemID::BorealWoodWorkBench,
    ItemID::SkywareWorkbench,
    ItemID::GlassWorkBench,
    ItemID::LivingWoodWorkBench,
    ItemID::MartianWorkBench,
    ItemID::MeteoriteWorkBench,
    ItemID::GraniteWorkBench,
    ItemID::MarbleWorkBench,
    ItemID::CrystalWorkbench,
    ItemID::GoldenWorkbench,
    ItemID::SpiderWorkbench,
    ItemID::LesionWorkbench,
    ItemID::SolarWorkbench,
    ItemID::VortexWorkbench,
    ItemID::NebulaWorkbench,
    ItemID::StardustWorkbench,
    ItemID::SandstoneWorkbench,
    ItemID::BambooWorkbench,
    ItemID::CoralWorkbench,
    ItemID::BalloonWorkbench,
    ItemID::AshWoodWorkbench,
};

void DefineWorkBench(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::WorkBenches, style);
    SetSize(item, {28, 14});
    // Work benches share the flat value of the chairs, while the other six kinds use Silver(3).
    item.value = 150;
}

// Benches and sofas are mixed in one run of styles. Bench is entry 0 and Sofa entry 1,
// PalmWoodBench is 21 and PalmWoodSofa 22, but MushroomBench at 23 is well apart from MushroomSofa
// at 17. Sorting the list into benches and sofas would renumber nearly all of it.
constexpr int kSofasByStyle[] = {
    ItemID::Bench,           ItemID::Sofa,
    ItemID::EbonwoodSofa,    ItemID::RichMahoganySofa,
    ItemID::PearlwoodSofa,   ItemID::ShadewoodSofa,
    ItemID::BlueDungeonSofa, ItemID::GreenDungeonSofa,
    ItemID::PinkDungeonSofa, ItemID::GoldenSofa,
    ItemID::ObsidianSofa,    ItemID::BoneSofa,
    ItemID::CactusSofa,      ItemID::SpookySofa,
    ItemID::SkywareSofa,     ItemID::HoneySofa,
    ItemID::SteampunkSofa,   ItemID::MushroomSofa,
    ItemID::GlassSofa,       ItemID::PumpkinSofa,
    ItemID::LihzahrdSofa,    ItemID::PalmWoodBench,
    ItemID::PalmWoodSofa,    ItemID::MushroomBench,
    ItemID::BorealWoodSofa,  ItemID::SlimeSofa,
    ItemID::FleshSofa,       ItemID::FrozenSofa,
    ItemID::LivingWoodSofa,  ItemID::MartianSofa,
    ItemID::MeteoriteSofa,   ItemID::GraniteSofa,
    ItemID::MarbleSofa,      ItemID::CrystalSofaHowDoesThatEvenWork,
    ItemID::DynastySofa,     ItemID::SpiderSofa,
    ItemID::LesionSofa,      ItemID::SolarSofa,
    ItemID::VortexSofa,      ItemID::NebulaSofa,
    ItemID::StardustSofa,    ItemID::SandstoneSofa,
    ItemID::BambooSofa,      ItemID::BrackwinsCouch,
    ItemID::CoralSofa,       ItemID::BalloonSofa,
    ItemID::AshWoodSofa,
};

void DefineSofa(Item& item, int style) {
    // The tile is called Benches, yet it carries the sofas and BrackwinsCouch too.
    DefaultToPlaceableTile(item, TileID::Benches, style);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

// The three dungeon bookcases come straight after the plain one, at 1 to 3, whereas the dungeon
// work benches are at 11 to 13.
constexpr int kBookcasesByStyle[] = {
    ItemID::Bookcase,
    ItemID::BlueDungeonBookcase,
    ItemID::GreenDungeonBookcase,
    ItemID::PinkDungeonBookcase,
    ItemID::ObsidianBookcase,
    ItemID::GothicBookcase,
    ItemID::CactusBookcase,
    ItemID::EbonwoodBookcase,
    ItemID::FleshBookcase,
    ItemID::HoneyBookcase,
    ItemID::SteampunkBookcase,
    ItemID::GlassBookcase,
    ItemID::RichMahoganyBookcase,
    ItemID::PearlwoodBookcase,
    ItemID::SpookyBookcase,
    ItemID::SkywareBookcase,
    ItemID::LihzahrdBookcase,
    ItemID::FrozenBookcase,
    ItemID::LivingWoodBookcase,
    ItemID::ShadewoodBookcase,
    ItemID::GoldenBookcase,
    ItemID::BoneBookcase,
    ItemID::DynastyBookcase,
    ItemID::PalmWoodBookcase,
    ItemID::MushroomBookcase,
    ItemID::BorealWoodBookcase,
    ItemID::SlimeBookcase,
    ItemID::PumpkinBookcase,
    ItemID::MartianHolobookcase,
    ItemID::MeteoriteBookcase,
    ItemID::GraniteBookcase,
    ItemID::MarbleBookcase,
    ItemID::CrystalBookCase,
    ItemID::SpiderBookcase,
    ItemID::LesionBookcase,
    ItemID::SolarBookcase,
    ItemID::VortexBookcase,
    ItemID::NebulaBookcase,
    ItemID::StardustBookcase,
    ItemID::SandstoneBookcase,
    ItemID::BambooBookcase,
    ItemID::CoralBookcase,
    ItemID::BalloonBookcase,
    ItemID::AshWoodBookcase,
};

void DefineBookcase(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Bookcases, style);
    // The same box is used for sofas, pianos and clocks. It is repeated in each function, so
    // changing it here leaves those kinds as they are.
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

// There is no Gothic entry, although chairs, tables, work benches and bookcases have one. No gap
// is kept for it: a placeholder would take up a style number and push the pianos after it along by
// one.
constexpr int kPianosByStyle[] = {
    ItemID::Piano,
    ItemID::EbonwoodPiano,
    ItemID::RichMahoganyPiano,
    ItemID::PearlwoodPiano,
    ItemID::ShadewoodPiano,
    ItemID::LivingWoodPiano,
    ItemID::FleshPiano,
    ItemID::FrozenPiano,
    ItemID::GlassPiano,
    ItemID::HoneyPiano,
    ItemID::SteampunkPiano,
    ItemID::BlueDungeonPiano,
    ItemID::GreenDungeonPiano,
    ItemID::PinkDungeonPiano,
    ItemID::GoldenPiano,
    ItemID::ObsidianPiano,
    ItemID::BonePiano,
    ItemID::CactusPiano,
    ItemID::SpookyPiano,
    ItemID::SkywarePiano,
    ItemID::LihzahrdPiano,
    ItemID::PalmWoodPiano,
    ItemID::MushroomPiano,
    ItemID::BorealWoodPiano,
    ItemID::SlimePiano,
    ItemID::PumpkinPiano,
    ItemID::MartianPiano,
    ItemID::MeteoritePiano,
    ItemID::GranitePiano,
    ItemID::MarblePiano,
    ItemID::CrystalPiano,
    ItemID::DynastyPiano,
    ItemID::SpiderPiano,
    ItemID::LesionPiano,
    ItemID::SolarPiano,
    ItemID::VortexPiano,
    ItemID::NebulaPiano,
    ItemID::StardustPiano,
    ItemID::SandstonePiano,
    ItemID::BambooPiano,
    ItemID::CoralPiano,
    ItemID::BalloonPiano,
    ItemID::AshWoodPiano,
};

void DefinePiano(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Pianos, style);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

// SkywareClock at 23 and SkywareClock2 at 29 are two separate items with a style each. Dropping
// the second as a duplicate would pull DungeonClockBlue from 30 down to 29, and each later clock
// with it.
constexpr int kClocksByStyle[] = {
    ItemID::GrandfatherClock,  ItemID::DynastyClock,    ItemID::GoldenClock,       ItemID::GlassClock,
    ItemID::HoneyClock,        ItemID::SteampunkClock,  ItemID::BorealWoodClock,   ItemID::SlimeClock,
    ItemID::BoneClock,         ItemID::CactusClock,     ItemID::EbonwoodClock,     ItemID::FrozenClock,
    ItemID::LihzahrdClock,     ItemID::LivingWoodClock, ItemID::RichMahoganyClock, ItemID::FleshClock,
    ItemID::MushroomClock,     ItemID::ObsidianClock,   ItemID::PalmWoodClock,     ItemID::PearlwoodClock,
    ItemID::PumpkinClock,      ItemID::ShadewoodClock,  ItemID::SpookyClock,       ItemID::SkywareClock,
    ItemID::MartianAstroClock, ItemID::MeteoriteClock,  ItemID::GraniteClock,      ItemID::MarbleClock,
    ItemID::CrystalClock,      ItemID::SkywareClock2,   ItemID::DungeonClockBlue,  ItemID::DungeonClockGreen,
    ItemID::DungeonClockPink,  ItemID::SpiderClock,     ItemID::LesionClock,       ItemID::SolarClock,
    ItemID::VortexClock,       ItemID::NebulaClock,     ItemID::StardustClock,     ItemID::SandstoneClock,
    ItemID::BambooClock,       ItemID::CoralClock,      ItemID::BalloonClock,      ItemID::AshWoodClock,
};

void DefineClock(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::GrandfatherClocks, style);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

} // namespace

// Each list must stay beside the function of its own kind. The functions all have the same
// signature, so a mismatched pair would compile and quietly give the items the wrong tile, size or
// value.
void AddFurniture(Catalogue& catalogue) {
    catalogue.AddStyles(kChairsByStyle, DefineChair);
    catalogue.AddStyles(kTablesByStyle, DefineTable);
    // Tables need two calls because a list is tied to one function, and each function to one tile.
    catalogue.AddStyles(kSecondTablesByStyle, DefineSecondTable);
    catalogue.AddStyles(kWorkBenchesByStyle, DefineWorkBench);
    catalogue.AddStyles(kSofasByStyle, DefineSofa);
    catalogue.AddStyles(kBookcasesByStyle, DefineBookcase);
    catalogue.AddStyles(kPianosByStyle, DefinePiano);
    catalogue.AddStyles(kClocksByStyle, DefineClock);
}

} // namespace sod::ItemDefaults

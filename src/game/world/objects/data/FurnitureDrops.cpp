/*
 * Lists which item each style of furniture gives back. Every table belongs to one tile type, and
 * the position in it is the style number; the number at the head of a line is the style of its
 * first entry. kRows ties the tables to their tile types, in some rows with a third item, and
 * FurnitureDrops hands out the rows. Placed tiles carry their style in their frames, so an entry
 * put into the middle would shift the drop of all the styles after it; new ones belong at the end.
 */
#include "game/world/objects/data/ObjectDrops.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"

namespace sod::ObjectData {
namespace {

using namespace ItemID;

// clang-format off
constexpr int kChairs[] = {
    /*   0 */ WoodenChair, Toilet, EbonwoodChair, RichMahoganyChair, PearlwoodChair, LivingWoodChair, CactusChair,
    /*   7 */ BoneChair, FleshChair, MushroomChair, SkywareChair, ShadewoodChair, LihzahrdChair, BlueDungeonChair,
    /*  14 */ GreenDungeonChair, PinkDungeonChair, ObsidianChair, GothicChair, GlassChair, GoldenChair, GoldenToilet,
    /*  21 */ BarStool, HoneyChair, SteampunkChair, PumpkinChair, SpookyChair, PineChair, DynastyChair, FrozenChair,
    /*  29 */ PalmWoodChair, BorealWoodChair, SlimeChair, MartianHoverChair, MeteoriteChair, GraniteChair, MarbleChair,
    /*  36 */ CrystalChair, SpiderChair, LesionChair, SolarChair, VortexChair, NebulaChair, StardustChair,
    /*  43 */ SandstoneChair, BambooChair, CoralChair, BalloonChair, AshWoodChair,
};

// Holds styles 0 to 42 of the separate toilet type. Toilet and GoldenToilet aren't here, as they
// are styles 1 and 20 of the chairs. The numbering differs from the chairs as well: cactus is 4
// here and 6 there.
constexpr int kToilets[] = {
    /*   0 */ ToiletEbonyWood, ToiletRichMahogany, ToiletPearlwood, ToiletLivingWood, ToiletCactus, ToiletBone,
    /*   6 */ ToiletFlesh, ToiletMushroom, ToiletSunplate, ToiletShadewood, ToiletLihzhard, ToiletDungeonBlue,
    /*  12 */ ToiletDungeonGreen, ToiletDungeonPink, ToiletObsidian, ToiletFrozen, ToiletGlass, ToiletHoney,
    /*  18 */ ToiletSteampunk, ToiletPumpkin, ToiletSpooky, ToiletDynasty, ToiletPalm, ToiletBoreal, ToiletSlime,
    /*  25 */ ToiletMartian, ToiletGranite, ToiletMarble, ToiletCrystal, ToiletSpider, ToiletLesion, ToiletDiamond,
    /*  32 */ ToiletMeteor, SolarToilet, VortexToilet, NebulaToilet, StardustToilet, SandstoneToilet, BambooToilet,
    /*  39 */ HavenToilet, CoralToilet, BalloonToilet, AshWoodToilet,
};

// Benches and sofas share one tile type, so a material can appear twice: PalmWoodBench is 21 and
// PalmWoodSofa 22, while MushroomSofa is 17 and MushroomBench 23.
constexpr int kBenches[] = {
    /*   0 */ Bench, Sofa, EbonwoodSofa, RichMahoganySofa, PearlwoodSofa, ShadewoodSofa, BlueDungeonSofa,
    /*   7 */ GreenDungeonSofa, PinkDungeonSofa, GoldenSofa, ObsidianSofa, BoneSofa, CactusSofa, SpookySofa,
    /*  14 */ SkywareSofa, HoneySofa, SteampunkSofa, MushroomSofa, GlassSofa, PumpkinSofa, LihzahrdSofa, PalmWoodBench,
    /*  22 */ PalmWoodSofa, MushroomBench, BorealWoodSofa, SlimeSofa, FleshSofa, FrozenSofa, LivingWoodSofa,
    /*  29 */ MartianSofa, MeteoriteSofa, GraniteSofa, MarbleSofa, CrystalSofaHowDoesThatEvenWork, DynastySofa,
    /*  35 */ SpiderSofa, LesionSofa, SolarSofa, VortexSofa, NebulaSofa, StardustSofa, SandstoneSofa, BambooSofa,
    /*  43 */ BrackwinsCouch, CoralSofa, BalloonSofa, AshWoodSofa,
};

// The names in these tables are items, through the using directive above. The tile of the same
// name is written with TileID in kRows, and the two must not be swapped.
constexpr int kPicnicTable[] = {
    PicnicTable, PicnicTableWithCloth,
};

// Styles 0 to 42. The order is close to that of the benches but not the same: the blue dungeon is
// 5 here and 6 there, so a style number can't be carried from one table to the other.
constexpr int kDressers[] = {
    /*   0 */ Dresser, EbonwoodDresser, RichMahoganyDresser, PearlwoodDresser, ShadewoodDresser, BlueDungeonDresser,
    /*   6 */ GreenDungeonDresser, PinkDungeonDresser, GoldenDresser, ObsidianDresser, BoneDresser, CactusDresser,
    /*  12 */ SpookyDresser, SkywareDresser, HoneyDresser, LihzahrdDresser, PalmWoodDresser, MushroomDresser,
    /*  18 */ BorealWoodDresser, SlimeDresser, PumpkinDresser, SteampunkDresser, GlassDresser, FleshDresser,
    /*  24 */ MartianDresser, MeteoriteDresser, GraniteDresser, MarbleDresser, CrystalDresser, DynastyDresser,
    /*  30 */ FrozenDresser, LivingWoodDresser, SpiderDresser, LesionDresser, SolarDresser, VortexDresser,
    /*  36 */ NebulaDresser, StardustDresser, SandstoneDresser, BambooDresser, CoralDresser, BalloonDresser,
    /*  42 */ AshWoodDresser,
};

// Styles 0 to 43. The gold one comes late, at 32, between crystal and spider, and not beside the
// dungeon styles as in some other tables.
constexpr int kWorkBenches[] = {
    /*   0 */ WorkBench, EbonwoodWorkBench, RichMahoganyWorkBench, PearlwoodWorkBench, BoneWorkBench, CactusWorkBench,
    /*   6 */ FleshWorkBench, MushroomWorkBench, SlimeWorkBench, ShadewoodWorkBench, LihzahrdWorkBench,
    /*  11 */ BlueDungeonWorkBench, GreenDungeonWorkBench, PinkDungeonWorkBench, ObsidianWorkBench, GothicWorkBench,
    /*  16 */ PumpkinWorkBench, SpookyWorkBench, DynastyWorkBench, HoneyWorkBench, FrozenWorkBench, SteampunkWorkBench,
    /*  22 */ PalmWoodWorkBench, BorealWoodWorkBench, SkywareWorkbench, GlassWorkBench, LivingWoodWorkBench,
    /*  27 */ MartianWorkBench, MeteoriteWorkBench, GraniteWorkBench, MarbleWorkBench, CrystalWorkbench,
    /*  32 */ GoldenWorkbench, SpiderWorkbench, LesionWorkbench, SolarWorkbench, VortexWorkbench, NebulaWorkbench,
    /*  38 */ StardustWorkbench, SandstoneWorkbench, BambooWorkbench, CoralWorkbench, BalloonWorkbench,
    /*  43 */ AshWoodWorkbench,
};

// Styles 0 to 34. Not every entry is named a table: BanquetTable is 16 and Bar is 17, and both
// count as styles like the rest.
constexpr int kTables[] = {
    /*   0 */ WoodenTable, EbonwoodTable, RichMahoganyTable, PearlwoodTable, BoneTable, FleshTable, LivingWoodTable,
    /*   7 */ SkywareTable, ShadewoodTable, LihzahrdTable, BlueDungeonTable, GreenDungeonTable, PinkDungeonTable,
    /*  13 */ ObsidianTable, GothicTable, GlassTable, BanquetTable, Bar, GoldenTable, HoneyTable, SteampunkTable,
    /*  21 */ PumpkinTable, SpookyTable, PineTable, FrozenTable, DynastyTable, PalmWoodTable, MushroomTable,
    /*  28 */ BorealWoodTable, SlimeTable, CactusTable, MartianTable, MeteoriteTable, GraniteTable, MarbleTable,
};

// A second tile type whose styles start again from 0. CrystalTable is style 0 of this type and not
// style 35 of the first, so the tile type has to be known before a style can be looked up.
constexpr int kTables2[] = {
    /*   0 */ CrystalTable, SpiderTable, LesionTable, SolarTable, VortexTable, NebulaTable, StardustTable,
    /*   7 */ SandstoneTable, BambooTable, CoralTable, BalloonTable, AshWoodTable,
};

// Styles 0 to 42. The three dungeon pianos take 11 to 13, in the order blue, green, pink.
constexpr int kPianos[] = {
    /*   0 */ Piano, EbonwoodPiano, RichMahoganyPiano, PearlwoodPiano, ShadewoodPiano, LivingWoodPiano, FleshPiano,
    /*   7 */ FrozenPiano, GlassPiano, HoneyPiano, SteampunkPiano, BlueDungeonPiano, GreenDungeonPiano,
    /*  13 */ PinkDungeonPiano, GoldenPiano, ObsidianPiano, BonePiano, CactusPiano, SpookyPiano, SkywarePiano,
    /*  20 */ LihzahrdPiano, PalmWoodPiano, MushroomPiano, BorealWoodPiano, SlimePiano, PumpkinPiano, MartianPiano,
    /*  27 */ MeteoritePiano, GranitePiano, MarblePiano, CrystalPiano, DynastyPiano, SpiderPiano, LesionPiano,
    /*  34 */ SolarPiano, VortexPiano, NebulaPiano, StardustPiano, SandstonePiano, BambooPiano, CoralPiano,
    /*  41 */ BalloonPiano, AshWoodPiano,
};

// Styles 0 to 43. The dungeon styles come directly after the plain bookcase, at 1 to 3, so a
// number taken from another furniture table gives the wrong item almost at once.
constexpr int kBookcases[] = {
    /*   0 */ Bookcase, BlueDungeonBookcase, GreenDungeonBookcase, PinkDungeonBookcase, ObsidianBookcase,
    /*   5 */ GothicBookcase, CactusBookcase, EbonwoodBookcase, FleshBookcase, HoneyBookcase, SteampunkBookcase,
    /*  11 */ GlassBookcase, RichMahoganyBookcase, PearlwoodBookcase, SpookyBookcase, SkywareBookcase,
    /*  16 */ LihzahrdBookcase, FrozenBookcase, LivingWoodBookcase, ShadewoodBookcase, GoldenBookcase, BoneBookcase,
    /*  22 */ DynastyBookcase, PalmWoodBookcase, MushroomBookcase, BorealWoodBookcase, SlimeBookcase, PumpkinBookcase,
    /*  28 */ MartianHolobookcase, MeteoriteBookcase, GraniteBookcase, MarbleBookcase, CrystalBookCase, SpiderBookcase,
    /*  34 */ LesionBookcase, SolarBookcase, VortexBookcase, NebulaBookcase, StardustBookcase, SandstoneBookcase,
    /*  40 */ BambooBookcase, CoralBookcase, BalloonBookcase, AshWoodBookcase,
};

// Styles 0 to 42. Its row in kRows has no third item, so the table is all that the row offers for
// a bed.
constexpr int kBeds[] = {
    /*   0 */ Bed, EbonwoodBed, RichMahoganyBed, PearlwoodBed, ShadewoodBed, BlueDungeonBed, GreenDungeonBed,
    /*   7 */ PinkDungeonBed, ObsidianBed, GlassBed, GoldenBed, HoneyBed, SteampunkBed, CactusBed, FleshBed, FrozenBed,
    /*  16 */ LihzahrdBed, SkywareBed, SpookyBed, LivingWoodBed, BoneBed, DynastyBed, PalmWoodBed, MushroomBed,
    /*  24 */ BorealWoodBed, SlimeBed, PumpkinBed, MartianBed, MeteoriteBed, GraniteBed, MarbleBed, CrystalBed,
    /*  32 */ SpiderBed, LesionBed, SolarBed, VortexBed, NebulaBed, StardustBed, SandstoneBed, BambooBed, CoralBed,
    /*  41 */ BalloonBed, AshWoodBed,
};

// Styles 0 to 42, without a third item in kRows. From StardustBathtub at 37 to AshWoodBathtub at
// 42 the numbers match those of the beds, but the earlier ones mostly don't.
constexpr int kBathtubs[] = {
    /*   0 */ Bathtub, CactusBathtub, EbonwoodBathtub, FleshBathtub, GlassBathtub, FrozenBathtub, RichMahoganyBathtub,
    /*   7 */ PearlwoodBathtub, LihzahrdBathtub, SkywareBathtub, SpookyBathtub, HoneyBathtub, SteampunkBathtub,
    /*  13 */ LivingWoodBathtub, ShadewoodBathtub, BoneBathtub, DynastyBathtub, PalmWoodBathtub, MushroomBathtub,
    /*  19 */ BorealWoodBathtub, SlimeBathtub, BlueDungeonBathtub, GreenDungeonBathtub, PinkDungeonBathtub,
    /*  24 */ PumpkinBathtub, ObsidianBathtub, GoldenBathtub, MartianBathtub, MeteoriteBathtub, GraniteBathtub,
    /*  30 */ MarbleBathtub, CrystalBathtub, SpiderBathtub, LesionBathtub, SolarBathtub, VortexBathtub, NebulaBathtub,
    /*  37 */ StardustBathtub, SandstoneBathtub, BambooBathtub, CoralBathtub, BalloonBathtub, AshWoodBathtub,
};

// Check2xX passes the sheet column as the style when a clock breaks. A clock with frame X 1080 is
// style 1080 / 36 = 30, which is DungeonClockBlue. SkywareClock at 23 and SkywareClock2 at 29 are
// separate items, and both need their place.
constexpr int kGrandfatherClocks[] = {
    /*   0 */ GrandfatherClock, DynastyClock, GoldenClock, GlassClock, HoneyClock, SteampunkClock, BorealWoodClock,
    /*   7 */ SlimeClock, BoneClock, CactusClock, EbonwoodClock, FrozenClock, LihzahrdClock, LivingWoodClock,
    /*  14 */ RichMahoganyClock, FleshClock, MushroomClock, ObsidianClock, PalmWoodClock, PearlwoodClock, PumpkinClock,
    /*  21 */ ShadewoodClock, SpookyClock, SkywareClock, MartianAstroClock, MeteoriteClock, GraniteClock, MarbleClock,
    /*  28 */ CrystalClock, SkywareClock2, DungeonClockBlue, DungeonClockGreen, DungeonClockPink, SpiderClock,
    /*  34 */ LesionClock, SolarClock, VortexClock, NebulaClock, StardustClock, SandstoneClock, BambooClock,
    /*  41 */ CoralClock, BalloonClock, AshWoodClock,
};

// Styles 0 to 43. The materials match those of kTables up to 13, obsidian, and part at 14, where
// the sink is MetalSink and the table GothicTable. Style 16 is GoldenSink here but BanquetTable
// there.
constexpr int kSinks[] = {
    /*   0 */ WoodenSink, EbonwoodSink, RichMahoganySink, PearlwoodSink, BoneSink, FleshSink, LivingWoodSink,
    /*   7 */ SkywareSink, ShadewoodSink, LihzahrdSink, BlueDungeonSink, GreenDungeonSink, PinkDungeonSink,
    /*  13 */ ObsidianSink, MetalSink, GlassSink, GoldenSink, HoneySink, SteampunkSink, PumpkinSink, SpookySink,
    /*  21 */ FrozenSink, DynastySink, PalmWoodSink, MushroomSink, BorealWoodSink, SlimeSink, CactusSink, MartianSink,
    /*  29 */ MeteoriteSink, GraniteSink, MarbleSink, CrystalSink, SpiderSinkSpiderSinkDoesWhateverASpiderSinkDoes,
    /*  34 */ LesionSink, SolarSink, VortexSink, NebulaSink, StardustSink, SandstoneSink, BambooSink, CoralSink,
    /*  42 */ BalloonSink, AshWoodSink,
};

// Styles 0 to 51. None marks a style that names no item here, as at 2, 4 to 6, 23 to 27, 36, 38
// and 40. These entries hold the place, and without them all the later chests would move: dropping
// the one at 2 would make style 3 give Fake_EbonwoodChest's predecessor.
constexpr int kFakeContainers[] = {
    /*   0 */ Fake_Chest, Fake_GoldChest, None, Fake_ShadowChest, None, None, None, Fake_EbonwoodChest,
    /*   8 */ Fake_RichMahoganyChest, Fake_PearlwoodChest, Fake_IvyChest, Fake_IceChest, Fake_LivingWoodChest,
    /*  13 */ Fake_SkywareChest, Fake_ShadewoodChest, Fake_WebCoveredChest, Fake_LihzahrdChest, Fake_WaterChest,
    /*  18 */ Fake_JungleChest, Fake_CorruptionChest, Fake_CrimsonChest, Fake_HallowedChest, Fake_FrozenChest, None,
    /*  24 */ None, None, None, None, Fake_DynastyChest, Fake_HoneyChest, Fake_SteampunkChest, Fake_PalmWoodChest,
    /*  32 */ Fake_MushroomChest, Fake_BorealWoodChest, Fake_SlimeChest, Fake_GreenDungeonChest, None,
    /*  37 */ Fake_PinkDungeonChest, None, Fake_BlueDungeonChest, None, Fake_BoneChest, Fake_CactusChest,
    /*  43 */ Fake_FleshChest, Fake_ObsidianChest, Fake_PumpkinChest, Fake_SpookyChest, Fake_GlassChest,
    /*  48 */ Fake_MartianChest, Fake_MeteoriteChest, Fake_GraniteChest, Fake_MarbleChest,
};

// The second type of fake chest counts from 0 again and runs to 16. It has gaps at 4 and 13, which
// keep Fake_SolarChest at 5 and Fake_CoralChest at 14.
constexpr int kFakeContainers2[] = {
    /*   0 */ Fake_CrystalChest, Fake_GoldenChest, Fake_SpiderChest, Fake_LesionChest, None, Fake_SolarChest,
    /*   6 */ Fake_VortexChest, Fake_NebulaChest, Fake_StardustChest, Fake_GolfChest, Fake_DesertChest,
    /*  11 */ Fake_BambooChest, Fake_DungeonDesertChest, None, Fake_CoralChest, Fake_BalloonChest, Fake_AshWoodChest,
};

// Both anvils are one tile type, so only the style tells them apart when one is broken: 0 gives
// iron and 1 gives lead.
constexpr int kAnvils[] = {
    IronAnvil, LeadAnvil,
};

// Named after its first style, but it covers both metals: style 1 is OrichalcumAnvil.
constexpr int kMythrilAnvil[] = {
    MythrilAnvil, OrichalcumAnvil,
};

// Again two metals under one tile type, with AdamantiteForge as style 0 and TitaniumForge as style
// 1.
constexpr int kAdamantiteForge[] = {
    AdamantiteForge, TitaniumForge,
};

// Check2x1 passes the sheet column on as the style when such an object breaks, so one with frame X
// 72 is style 72 / 36 = 2, which is FancyDishes.
constexpr int kBowls[] = {
    Bowl, DynastyBowl, FancyDishes, GlassBowl,
};

// Style 1 is the cauldron, which shares the cooking pot's tile type.
constexpr int kCookingPots[] = {
    CookingPot, Cauldron,
};
// clang-format on

constexpr StyledDrop kRows[] = {
    {TileID::Chairs, kChairs, WoodenChair},
    {TileID::Toilets, kToilets},
    {TileID::Benches, kBenches, Bench},
    {TileID::PicnicTable, kPicnicTable, PicnicTable},
    {TileID::Dressers, kDressers, Dresser},
    {TileID::WorkBenches, kWorkBenches, WorkBench},
    {TileID::Tables, kTables, WoodenTable},
    {TileID::Tables2, kTables2, CrystalTable},
    {TileID::Pianos, kPianos, Piano},
    {TileID::Bookcases, kBookcases, Bookcase},
    {TileID::Beds, kBeds},
    {TileID::Bathtubs, kBathtubs},
    {TileID::GrandfatherClocks, kGrandfatherClocks, GrandfatherClock},
    {TileID::Sinks, kSinks},
    {TileID::FakeContainers, kFakeContainers},
    {TileID::FakeContainers2, kFakeContainers2},
    {TileID::Anvils, kAnvils, IronAnvil},
    {TileID::MythrilAnvil, kMythrilAnvil, MythrilAnvil},
    {TileID::AdamantiteForge, kAdamantiteForge, TitaniumForge},
    {TileID::Bowls, kBowls, Bowl},
    {TileID::CookingPots, kCookingPots, CookingPot},
};

} // namespace

// The span points at constants that last for the whole run, so callers may keep it and have
// nothing to free. The rows stand in no order by tile type number that a caller could count on.
std::span<const StyledDrop> FurnitureDrops() {
    return kRows;
}

} // namespace sod::ObjectData

// Which tiles can be stood on, climbed and built upon.
#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace TileID;

// clang-format off
constexpr int kSolid[] = {
    Dirt, Stone, Grass, Iron, Copper, Gold, Silver, ClosedDoor, Platforms, Demonite, CorruptGrass, Ebonstone, WoodBlock,
    Meteorite, GrayBrick, RedBrick, ClayBlock, BlueDungeonBrick, GreenDungeonBrick, PinkDungeonBrick, GoldBrick,
    SilverBrick, CopperBrick, Spikes, Sand, Glass, Obsidian, Ash, Hellstone, Mud, JungleGrass, Sapphire, Ruby, Emerald,
    Topaz, Amethyst, Diamond, MushroomGrass, ObsidianBrick, HellstoneBrick, Cobalt, Mythril, HallowedGrass, Adamantite,
    Ebonsand, Pearlsand, Pearlstone, PearlstoneBrick, IridescentBrick, Mudstone, CobaltBrick, MythrilBrick, Silt,
    MagicalIceBlock, ActiveStoneBlock, Traps, Boulder, DemoniteBrick, CandyCaneBlock, GreenCandyCaneBlock, SnowBlock,
    SnowBrick, AdamantiteBeam, SandstoneBrick, EbonstoneBrick, RedStucco, YellowStucco, GreenStucco, GrayStucco,
    Ebonwood, RichMahogany, Pearlwood, RainbowBrick, IceBlock, BreakableIce, CorruptIce, HallowedIce, Tin, Lead,
    Tungsten, Platinum, PineTree, TinBrick, TungstenBrick, PlatinumBrick, GreenMoss, BrownMoss, RedMoss, BlueMoss,
    PurpleMoss, CactusBlock, Cloud, MushroomBlock, LivingWood, LeafBlock, SlimeBlock, BoneBlock, FleshBlock, RainCloud,
    FrozenSlimeBlock, Asphalt, CrimsonGrass, FleshIce, Sunplate, Crimstone, Crimtane, IceBrick, Shadewood, Chlorophyte,
    Palladium, Orichalcum, Titanium, Slush, Hive, LihzahrdBrick, HoneyBlock, CrispyHoneyBlock, WoodenSpikes, Crimsand,
    Teleporter, MetalBars, PalladiumColumn, BubblegumBlock, Titanstone, PumpkinBlock, HayBlock, SpookyWood,
    AmethystGemsparkOff, TopazGemsparkOff, SapphireGemsparkOff, EmeraldGemsparkOff, RubyGemsparkOff, DiamondGemsparkOff,
    AmberGemsparkOff, AmethystGemspark, TopazGemspark, SapphireGemspark, EmeraldGemspark, RubyGemspark, DiamondGemspark,
    AmberGemspark, Cog, StoneSlab, SandStoneSlab, CopperPlating, DynastyWood, RedDynastyShingles, BlueDynastyShingles,
    Coralstone, BorealWood, PalmWood, TinPlating, Waterfall, Lavafall, Confetti, ConfettiBlack, Honeyfall,
    ChlorophyteBrick, CrimtaneBrick, ShroomitePlating, MartianConduitPlating, MarbleBlock, Marble, Granite,
    GraniteBlock, MeteoriteBrick, PinkSlimeBlock, Bubble, PlanterBox, LavaMoss, LivingMahogany, LivingMahoganyLeaves,
    CrystalBlock, TrapdoorClosed, TallGateClosed, Sandstone, HardenedSand, CorruptHardenedSand, CrimsonHardenedSand,
    CorruptSandstone, CrimsonSandstone, HallowHardenedSand, HallowSandstone, DesertFossil, FossilOre, LunarOre,
    LunarBrick, LunarBlockSolar, LunarBlockVortex, LunarBlockNebula, LunarBlockStardust, ConveyorBeltLeft,
    ConveyorBeltRight, TeamBlockRed, TeamBlockRedPlatform, TeamBlockGreen, TeamBlockBlue, TeamBlockYellow,
    TeamBlockPink, TeamBlockWhite, TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform,
    TeamBlockPinkPlatform, TeamBlockWhitePlatform, SillyBalloonPink, SillyBalloonPurple, SillyBalloonGreen,
    SandFallBlock, SnowFallBlock, SnowCloud, IronBrick, LeadBrick, LesionBlock, GolfHole, GolfGrass, CrimstoneBrick,
    SmoothSandstone, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick, RollingCactus,
    GolfGrassHallowed, ShellPile, AntiPortalBlock, Spider, SolarBrick, VortexBrick, NebulaBrick, StardustBrick,
    GoldStarryGlassBlock, BlueStarryGlassBlock, GreenMossBrick, BrownMossBrick, RedMossBrick, BlueMossBrick,
    PurpleMossBrick, LavaMossBrick, KryptonMoss, KryptonMossBrick, XenonMoss, XenonMossBrick, ArgonMoss, ArgonMossBrick,
    EchoBlock, Grate, GrateClosed, BambooBlock, LargeBambooBlock, AmberStoneBlock, AccentSlab, VioletMoss,
    VioletMossBrick, RainbowMoss, RainbowMossBrick, AshGrass, AshWood, ReefBlock, ShimmerBlock, CorruptJungleGrass,
    CrimsonJungleGrass, BouncyBoulder, PoopBlock, ShimmerBrick, DirtiestBlock, LunarRustBrick, DarkCelestialBrick,
    AstraBrick, CosmicEmberBrick, CryocoreBrick, MercuryBrick, StarRoyaleBrick, HeavenforgeBrick, AncientBlueBrick,
    AncientGreenBrick, AncientPinkBrick, AncientGoldBrick, AncientSilverBrick, AncientCopperBrick, AncientObsidianBrick,
    AncientHellstoneBrick, AncientCobaltBrick, AncientMythrilBrick, LavaMossBlock, ArgonMossBlock, KryptonMossBlock,
    XenonMossBlock, VioletMossBlock, RainbowMossBlock,
};

// FillTileSupport marks two tables from this one list, tileSolidTop and tileTable, so an id added
// here becomes a table too unless it also goes into kTopsThatAreNoTable. Platforms, MetalBars,
// PlanterBox and the team platforms stand in kSolid as well and so carry both the solid and the
// solid-top mark. Furniture such as Tables and WorkBenches, and the cages, are not in kSolid and
// carry only the solid-top mark of the two.
constexpr int kSolidTop[] = {
    Tables, Anvils, WorkBenches, Platforms, Pianos, Dressers, Bookcases, TinkerersWorkbench, MythrilAnvil, MetalBars,
    BunnyCage, SquirrelCage, MallardDuckCage, DuckCage, BirdCage, BlueJay, CardinalCage, SnailCage, GlowingSnailCage,
    ScorpionCage, BlackScorpionCage, FrogCage, MouseCage, PenguinCage, WormCage, GrasshopperCage, GoldBirdCage,
    GoldBunnyCage, GoldFrogCage, GoldGrasshopperCage, GoldMouseCage, GoldWormCage, FishingCrate, PlanterBox,
    CageEnchantedNightcrawler, CageBuggy, CageGrubby, CageSluggy, Fireplace, SquirrelOrangeCage, SquirrelGoldCage,
    TeamBlockRedPlatform, TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform, TeamBlockPinkPlatform,
    TeamBlockWhitePlatform, Tables2, MaggotCage, RatCage, LadybugCage, OwlCage, GoldLadybugCage, TurtleCage,
    TurtleJungleCage, GrebeCage, SeagullCage, WaterStriderCage, GoldWaterStriderCage, SeahorseCage, GoldSeahorseCage,
    MagmaSnailCage, AmethystBunnyCage, TopazBunnyCage, SapphireBunnyCage, EmeraldBunnyCage, RubyBunnyCage,
    DiamondBunnyCage, AmberBunnyCage, AmethystSquirrelCage, TopazSquirrelCage, SapphireSquirrelCage,
    EmeraldSquirrelCage, RubySquirrelCage, DiamondSquirrelCage, AmberSquirrelCage, TruffleWormCage, StinkbugCage,
    ScarletMacawCage, BlueMacawCage, ToucanCage, YellowCockatielCage, GrayCockatielCage,
};

// Being listed here is independent of being solid. ClosedDoor, Platforms, WoodenSpikes,
// TrapdoorClosed, TallGateClosed and the team platforms are in kSolid too, so a test of tileSolid
// alone does not reveal that they refuse attachment. Related ids are not covered by one another:
// WoodenSpikes is listed while Spikes is not, and Tables and Tables2 each need an entry of their
// own.
constexpr int kNoAttach[] = {
    Plants, Torches, ClosedDoor, Bottles, Tables, Chairs, Anvils, Furnaces, WorkBenches, Platforms, Saplings,
    Containers, Sunflower, Books, Loom, Pianos, Dressers, Benches, Bathtubs, Banners, Lampposts, Lamps, Kegs,
    ChineseLanterns, CookingPots, Safes, SkullLanterns, TrashCan, Bookcases, Thrones, HallowedPlants,
    TinkerersWorkbench, MythrilAnvil, WoodenSpikes, TrapdoorClosed, TallGateClosed, LavaLamp, TeamBlockRedPlatform,
    TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform, TeamBlockPinkPlatform,
    TeamBlockWhitePlatform, FakeContainers, Containers2, FakeContainers2, Tables2, DrumSet, PicnicTable, FallenLog,
    PinWheel, WeatherVane, Toilets, PlasmaLamp, FogMachine, PinkFairyJar, GreenFairyJar, BlueFairyJar, SoulBottles,
    HellButterflyJar, GemSaplings, VolcanoSmall, VolcanoLarge, VanityTreeSakuraSaplings, VanityTreeWillowSaplings,
    EmpressButterflyJar,
};

// None of these ids is in kSolid or kSolidTop, so the rope mark is the only one they get from the
// lists here. A new kind of rope needs its own entry, since nothing derives it from Rope.
constexpr int kRope[] = {
    Rope, Chain, VineRope, SilkRope, WebRope, SillyStreamerBlue, SillyStreamerGreen, SillyStreamerPink, MysticSnakeRope,
};

// All four are in kSolid too: the bouncy mark comes on top of the solid one and does not replace
// it. A name is no guide to membership, as BouncyBoulder and SlimeBlock are solid but not listed
// here.
constexpr int kBouncy[] = {
    PinkSlimeBlock, SillyBalloonPink, SillyBalloonPurple, SillyBalloonGreen,
};

// Exceptions that are taken out of tileTable once the whole of kSolidTop has been put in. Each id
// here also stands in kSolidTop; one that did not would have nothing to undo.
constexpr int kTopsThatAreNoTable[] = {
    Anvils, MythrilAnvil, MetalBars,
};
// clang-format on

} // namespace

// Turns the lists above into per-tile flags. An id may stand in several lists, because each
// property has its own table and the marks add up. The order of the calls matters only for
// tileTable, which is written twice.
void FillTileSupport() {
    // Solid and solid-top are separate marks, and it takes both to tell the kinds apart.
    // ClosedDoor gets only the first, Tables only the second, and Platforms gets both, so code
    // that looks for a full block has to check tileSolidTop as well.
    Mark(tileSolid, kSolid);
    Mark(tileSolidTop, kSolidTop);
    Mark(tileNoAttach, kNoAttach);
    Mark(tileRope, kRope);
    Mark(tileBouncy, kBouncy);
    // Starts from the same list as tileSolidTop, so the two cannot drift apart when a piece of
    // furniture is added.
    Mark(tileTable, kSolidTop);
    // Has to follow the line above, which would otherwise set these ids again. Anvils, for
    // example, is marked in tileSolidTop and then in tileTable, and here loses only the latter: it
    // keeps its solid top but does not count as a table. The explicit false makes this call clear
    // marks instead of setting them.
    Mark(tileTable, kTopsThatAreNoTable, false);
}

} // namespace sod::Main

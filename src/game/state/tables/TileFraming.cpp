// How tiles choose their frames.
#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace TileID;

// clang-format off
constexpr int kFrameImportant[] = {
    Plants, Torches, Trees, ClosedDoor, OpenDoor, Heart, Bottles, Tables, Chairs, Anvils, Furnaces, WorkBenches,
    Platforms, Saplings, Containers, CorruptPlants, DemonAltar, Sunflower, Pots, PiggyBank, ShadowOrbs, Candles,
    Chandeliers, Jackolanterns, Presents, HangingLanterns, WaterCandle, Books, Signs, JunglePlants, MushroomPlants,
    MushroomTrees, Plants2, JunglePlants2, Hellforge, ClayPot, Beds, Coral, ImmatureHerbs, MatureHerbs, BloomingHerbs,
    Tombstones, Loom, Pianos, Dressers, Benches, Bathtubs, Banners, Lampposts, Lamps, Kegs, ChineseLanterns,
    CookingPots, Safes, SkullLanterns, TrashCan, Candelabras, Bookcases, Thrones, Bowls, GrandfatherClocks, Statues,
    Sawmill, HallowedPlants, HallowedPlants2, TinkerersWorkbench, CrystalBall, DiscoBall, Mannequin, Crystals, Lever,
    AdamantiteForge, MythrilAnvil, PressurePlates, Switches, Traps, Boulder, MusicBoxes, Explosives, InletPump,
    OutletPump, Timers, HolidayLights, Stalactite, ChristmasTree, Sinks, PlatinumCandelabra, PlatinumCandle,
    ExposedGems, LongMoss, SmallPiles, LargePiles, LargePiles2, CrimsonPlants, WaterFountain, Cannon, LandMine,
    SnowballLauncher, Campfire, Firework, Blendomatic, MeatGrinder, Extractinator, Solidifier, DyePlants, DyeVat, Larva,
    PlantDetritus, Teleporter, LifeFruit, LihzahrdAltar, DezazudiBulb, MetalBars, Painting3X3, Painting4X3, Painting6X4,
    ImbuingStation, BubbleMachine, Painting2X3, Painting3X2, Autohammer, Pumpkins, Womannequin, FireflyinaBottle,
    LightningBuginaBottle, BunnyCage, SquirrelCage, MallardDuckCage, DuckCage, BirdCage, BlueJay, CardinalCage,
    FishBowl, HeavyWorkBench, SnailCage, GlowingSnailCage, AmmoBox, MonarchButterflyJar, PurpleEmperorButterflyJar,
    RedAdmiralButterflyJar, UlyssesButterflyJar, SulphurButterflyJar, TreeNymphButterflyJar,
    ZebraSwallowtailButterflyJar, JuliaButterflyJar, ScorpionCage, BlackScorpionCage, FrogCage, MouseCage, BoneWelder,
    FleshCloningVat, GlassKiln, LihzahrdFurnace, LivingLoom, SkyMill, IceMachine, SteampunkBoiler, HoneyDispenser,
    PenguinCage, WormCage, MinecartTrack, BlueJellyfishBowl, GreenJellyfishBowl, PinkJellyfishBowl, ShipInABottle,
    SeaweedPlanter, PalmTree, BeachPiles, WeaponsRack, FireworksBox, AlphabetStatues, FireworkFountain, GrasshopperCage,
    MushroomStatue, BewitchingTable, AlchemyTable, Sundial, GoldBirdCage, GoldBunnyCage, GoldButterflyCage,
    GoldFrogCage, GoldGrasshopperCage, GoldMouseCage, GoldWormCage, PeaceCandle, WaterDrip, LavaDrip, HoneyDrip,
    FishingCrate, SharpeningStation, TargetDummy, PlanterBox, TrapdoorOpen, TrapdoorClosed, TallGateClosed,
    TallGateOpen, LavaLamp, CageEnchantedNightcrawler, CageBuggy, CageGrubby, CageSluggy, ItemFrame, Fireplace, Chimney,
    LunarMonolith, Detonator, LunarCraftingStation, SquirrelOrangeCage, SquirrelGoldCage, LogicGateLamp, LogicGate,
    LogicSensor, WirePipe, AnnouncementBox, TeamBlockRedPlatform, WeightedPressurePlate, WireBulb,
    TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform, TeamBlockPinkPlatform,
    TeamBlockWhitePlatform, GemLocks, FakeContainers, ProjectilePressurePad, GeyserTrap, BeeHive, PixelBox,
    SillyBalloonMachine, SillyBalloonTile, Pigronata, PartyMonolith, PartyBundleOfBalloonTile, PartyPresent, SandDrip,
    DjinnLamp, DefendersForge, WarTable, WarTableBanner, ElderCrystalStand, Containers2, FakeContainers2, Tables2,
    DisplayDoll, WeaponsRack2, HatRack, GolfHole, BloodMoonMonolith, RollingCactus, AntlionLarva, DrumSet, PicnicTable,
    FallenLog, PinWheel, WeatherVane, VoidVault, GolfCupFlag, GolfTee, Toilets, LesionStation, GoldGoldfishBowl,
    CatBast, VoidMonolith, ArrowSign, PaintedArrowSign, LilyPad, Cattail, FoodPlatter, BlackDragonflyJar,
    BlueDragonflyJar, GreenDragonflyJar, OrangeDragonflyJar, RedDragonflyJar, YellowDragonflyJar, GoldDragonflyJar,
    SeaOats, OasisPlants, BoulderStatue, MaggotCage, RatCage, LadybugCage, OwlCage, PupfishBowl, GoldLadybugCage,
    LawnFlamingo, PottedPlants1, PottedPlants2, Seaweed, TurtleCage, TurtleJungleCage, Sandcastles, GrebeCage,
    SeagullCage, WaterStriderCage, GoldWaterStriderCage, SeahorseCage, GoldSeahorseCage, GolfTrophies, PlasmaLamp,
    FogMachine, GardenGnome, PinkFairyJar, GreenFairyJar, BlueFairyJar, Bamboo, SoulBottles, TatteredWoodSign,
    RockGolemHead, HellButterflyJar, LavaflyinaBottle, MagmaSnailCage, TreeTopaz, TreeAmethyst, TreeSapphire,
    TreeEmerald, TreeRuby, TreeDiamond, TreeAmber, GemSaplings, PotsSuspended, BrazierSuspended, VolcanoSmall,
    VolcanoLarge, VanityTreeSakuraSaplings, VanityTreeSakura, TeleportationPylon, LavafishBowl, AmethystBunnyCage,
    TopazBunnyCage, SapphireBunnyCage, EmeraldBunnyCage, RubyBunnyCage, DiamondBunnyCage, AmberBunnyCage,
    AmethystSquirrelCage, TopazSquirrelCage, SapphireSquirrelCage, EmeraldSquirrelCage, RubySquirrelCage,
    DiamondSquirrelCage, AmberSquirrelCage, PottedLavaPlants, PottedLavaPlantTendrils, VanityTreeWillowSaplings,
    VanityTreeYellowWillow, MasterTrophyBase, TruffleWormCage, EmpressButterflyJar, SliceOfCake, TeaKettle,
    PottedCrystalPlants, ZavuzezsFlower, StinkbugCage, StinkbugHousingBlocker, StinkbugHousingBlockerEcho,
    ScarletMacawCage, TreeAsh, AshPlants, ManaCrystal, BlueMacawCage, ChlorophyteExtractinator, ToucanCage,
    YellowCockatielCage, GrayCockatielCage, ShadowCandle, LargePilesEcho, LargePiles2Echo, SmallPiles2x1Echo,
    SmallPiles1x1Echo, PlantDetritus3x2Echo, PlantDetritus2x2Echo, PotsEcho, TNTBarrel, GlowTulip, EchoMonolith,
    ShimmerMonolith, ShimmerflyinaBottle, Moondial, BouncyBoulder, LifeCrystalBoulder,
};

constexpr int kMergeDirt[] = {
    Stone, Iron, Copper, Gold, Silver, Demonite, Ebonstone, WoodBlock, Meteorite, GrayBrick, RedBrick, ClayBlock,
    BlueDungeonBrick, GreenDungeonBrick, PinkDungeonBrick, GoldBrick, SilverBrick, CopperBrick, Sand, Obsidian, Cobalt,
    Mythril, Adamantite, Ebonsand, Pearlsand, Pearlstone, PearlstoneBrick, IridescentBrick, Mudstone, CobaltBrick,
    MythrilBrick, Silt, DemoniteBrick, CandyCaneBlock, GreenCandyCaneBlock, SnowBrick, AdamantiteBeam, SandstoneBrick,
    EbonstoneBrick, RedStucco, YellowStucco, GreenStucco, GrayStucco, Ebonwood, RichMahogany, Pearlwood, RainbowBrick,
    Tin, Lead, Tungsten, Platinum, TinBrick, TungstenBrick, PlatinumBrick, CactusBlock, MushroomBlock, SlimeBlock,
    FleshBlock, FrozenSlimeBlock, Asphalt, Sunplate, Crimstone, Crimtane, IceBrick, Shadewood, Palladium, Orichalcum,
    Titanium, HoneyBlock, CrispyHoneyBlock, Crimsand, BubblegumBlock, Titanstone, PumpkinBlock, HayBlock, SpookyWood,
    DynastyWood, Coralstone, BorealWood, PalmWood, ChlorophyteBrick, CrimtaneBrick, ShroomitePlating,
    MartianConduitPlating, Marble, Granite, GraniteBlock, MeteoriteBrick, PinkSlimeBlock, LunarOre, IronBrick,
    LeadBrick, LesionBlock, CrimstoneBrick, SmoothSandstone, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick,
    CrackedPinkDungeonBrick, ShellPile, AntiPortalBlock, Spider, SolarBrick, VortexBrick, NebulaBrick, StardustBrick,
    BambooBlock, LargeBambooBlock, AshWood, ReefBlock, PoopBlock, AncientBlueBrick, AncientGreenBrick, AncientPinkBrick,
    AncientGoldBrick, AncientSilverBrick, AncientCopperBrick, AncientObsidianBrick, AncientHellstoneBrick,
    AncientCobaltBrick, AncientMythrilBrick,
};

constexpr int kBrick[] = {
    Stone, Grass, CorruptGrass, Ebonstone, WoodBlock, Meteorite, GrayBrick, RedBrick, BlueDungeonBrick,
    GreenDungeonBrick, PinkDungeonBrick, GoldBrick, SilverBrick, CopperBrick, Sand, Glass, Ash, Mud, JungleGrass,
    MushroomGrass, ObsidianBrick, HellstoneBrick, HallowedGrass, Ebonsand, Pearlsand, Pearlstone, PearlstoneBrick,
    IridescentBrick, Mudstone, CobaltBrick, MythrilBrick, DemoniteBrick, SnowBlock, SnowBrick, AdamantiteBeam,
    SandstoneBrick, EbonstoneBrick, RedStucco, YellowStucco, GreenStucco, GrayStucco, Ebonwood, RichMahogany, Pearlwood,
    RainbowBrick, IceBlock, BreakableIce, CorruptIce, HallowedIce, TinBrick, TungstenBrick, PlatinumBrick, GreenMoss,
    BrownMoss, RedMoss, BlueMoss, PurpleMoss, CactusBlock, MushroomBlock, LivingWood, SlimeBlock, BoneBlock, FleshBlock,
    Asphalt, CrimsonGrass, FleshIce, Sunplate, Crimstone, IceBrick, Shadewood, Hive, LihzahrdBrick, HoneyBlock,
    Crimsand, PalladiumColumn, BubblegumBlock, Titanstone, HayBlock, SpookyWood, AmethystGemsparkOff, TopazGemsparkOff,
    SapphireGemsparkOff, EmeraldGemsparkOff, RubyGemsparkOff, DiamondGemsparkOff, AmberGemsparkOff, AmethystGemspark,
    TopazGemspark, SapphireGemspark, EmeraldGemspark, RubyGemspark, DiamondGemspark, AmberGemspark, StoneSlab,
    SandStoneSlab, DynastyWood, Coralstone, BorealWood, PalmWood, Waterfall, Lavafall, Confetti, ConfettiBlack,
    Honeyfall, ChlorophyteBrick, CrimtaneBrick, ShroomitePlating, MartianConduitPlating, MarbleBlock, GraniteBlock,
    MeteoriteBrick, LavaMoss, LivingMahogany, CrystalBlock, LunarOre, LunarBrick, LunarBlockSolar, LunarBlockVortex,
    LunarBlockNebula, LunarBlockStardust, SandFallBlock, SnowFallBlock, IronBrick, LeadBrick, LesionBlock, GolfGrass,
    CrimstoneBrick, SmoothSandstone, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick,
    GolfGrassHallowed, ShellPile, AntiPortalBlock, Spider, SolarBrick, VortexBrick, NebulaBrick, StardustBrick,
    GoldStarryGlassBlock, BlueStarryGlassBlock, GreenMossBrick, BrownMossBrick, RedMossBrick, BlueMossBrick,
    PurpleMossBrick, LavaMossBrick, KryptonMoss, KryptonMossBrick, XenonMoss, XenonMossBrick, ArgonMoss, ArgonMossBrick,
    BambooBlock, LargeBambooBlock, VioletMoss, VioletMossBrick, RainbowMoss, RainbowMossBrick, AshGrass, AshWood,
    ReefBlock, ShimmerBlock, CorruptJungleGrass, CrimsonJungleGrass, PoopBlock, ShimmerBrick, LunarRustBrick,
    DarkCelestialBrick, AstraBrick, CosmicEmberBrick, CryocoreBrick, MercuryBrick, StarRoyaleBrick, HeavenforgeBrick,
    AncientBlueBrick, AncientGreenBrick, AncientPinkBrick, AncientGoldBrick, AncientSilverBrick, AncientCopperBrick,
    AncientObsidianBrick, AncientHellstoneBrick, AncientCobaltBrick, AncientMythrilBrick, LavaMossBlock, ArgonMossBlock,
    KryptonMossBlock, XenonMossBlock, VioletMossBlock, RainbowMossBlock,
};

constexpr int kStone[] = {
    Sapphire, Ruby, Emerald, Topaz, Amethyst, Diamond, ActiveStoneBlock, InactiveStoneBlock, AmberStoneBlock,
};

constexpr int kPile[] = {
    CopperCoinPile, SilverCoinPile, GoldCoinPile, PlatinumCoinPile,
};

constexpr int kBlendAll[] = {
    MarbleBlock,
};

/// The solid blocks that a block which merges with everything does merge with. The oldest blocks are left out.
constexpr int kMergesWithMergeAllBlock[] = {
    PineTree, Cloud, MushroomBlock, LivingWood, LeafBlock, SlimeBlock, BoneBlock, FleshBlock, Asphalt, FleshIce,
    Crimstone, Crimtane, IceBrick, Shadewood, Chlorophyte, Palladium, Orichalcum, Titanium, Slush, Hive, LihzahrdBrick,
    HoneyBlock, CrispyHoneyBlock, WoodenSpikes, Teleporter, PalladiumColumn, BubblegumBlock, Titanstone, PumpkinBlock,
    HayBlock, SpookyWood, AmethystGemsparkOff, TopazGemsparkOff, SapphireGemsparkOff, EmeraldGemsparkOff,
    RubyGemsparkOff, DiamondGemsparkOff, AmberGemsparkOff, AmethystGemspark, TopazGemspark, SapphireGemspark,
    EmeraldGemspark, RubyGemspark, DiamondGemspark, AmberGemspark, Cog, StoneSlab, SandStoneSlab, CopperPlating,
    DynastyWood, RedDynastyShingles, BlueDynastyShingles, Coralstone, BorealWood, PalmWood, TinPlating, Waterfall,
    Lavafall, Confetti, ConfettiBlack, Honeyfall, ChlorophyteBrick, CrimtaneBrick, ShroomitePlating,
    MartianConduitPlating, MarbleBlock, Marble, Granite, GraniteBlock, MeteoriteBrick, PinkSlimeBlock, Bubble,
    LivingMahogany, CrystalBlock, Sandstone, HardenedSand, CorruptHardenedSand, CrimsonHardenedSand, CorruptSandstone,
    CrimsonSandstone, HallowHardenedSand, HallowSandstone, DesertFossil, FossilOre, LunarOre, LunarBrick,
    LunarBlockSolar, LunarBlockVortex, LunarBlockNebula, LunarBlockStardust, ConveyorBeltLeft, ConveyorBeltRight,
    TeamBlockRed, TeamBlockGreen, TeamBlockBlue, TeamBlockYellow, TeamBlockPink, TeamBlockWhite, SillyBalloonPink,
    SillyBalloonPurple, SillyBalloonGreen, SandFallBlock, SnowFallBlock, SnowCloud, IronBrick, LeadBrick, LesionBlock,
    GolfHole, CrimstoneBrick, SmoothSandstone, ShellPile, AntiPortalBlock, Spider, SolarBrick, VortexBrick, NebulaBrick,
    StardustBrick, GoldStarryGlassBlock, BlueStarryGlassBlock, Grate, GrateClosed, BambooBlock, LargeBambooBlock,
    AccentSlab, AshWood, ReefBlock, ShimmerBlock, PoopBlock, ShimmerBrick, DirtiestBlock, LunarRustBrick,
    DarkCelestialBrick, AstraBrick, CosmicEmberBrick, CryocoreBrick, MercuryBrick, StarRoyaleBrick, HeavenforgeBrick,
    AncientBlueBrick, AncientGreenBrick, AncientPinkBrick, AncientGoldBrick, AncientSilverBrick, AncientCopperBrick,
    AncientObsidianBrick, AncientHellstoneBrick, AncientCobaltBrick, AncientMythrilBrick,
};

/// By repeating pattern.
constexpr Group kLargeFrames[] = {
    {1, {StoneSlab, SandStoneSlab, CopperPlating, TinPlating, MarbleBlock, AccentSlab}},
    {2, {
        LunarBrick, LunarRustBrick, DarkCelestialBrick, AstraBrick, CosmicEmberBrick, CryocoreBrick, MercuryBrick,
        StarRoyaleBrick, HeavenforgeBrick,
    }},
};
// clang-format on

} // namespace

void FillTileFraming() {
    Mark(tileFrameImportant, kFrameImportant);
    Mark(tileMergeDirt, kMergeDirt);
    Mark(tileBrick, kBrick);
    Mark(tileStone, kStone);
    Mark(tilePile, kPile);
    Mark(tileBlendAll, kBlendAll);
    Assign(tileLargeFrames, kLargeFrames);
}

void SetupTileMerge() {
    tileMerge.Clear();
    TileID::Sets::BlockMergesWithMergeAllBlock.Clear();
    Mark(TileID::Sets::BlockMergesWithMergeAllBlock, kMergesWithMergeAllBlock);
}

} // namespace sod::Main

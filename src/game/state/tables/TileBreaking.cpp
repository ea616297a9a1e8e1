// What breaks each tile.
#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace TileID;

// clang-format off
constexpr int kLavaDeath[] = {
    Plants, Trees, ClosedDoor, OpenDoor, Heart, Bottles, Tables, Chairs, Anvils, Furnaces, WorkBenches, Platforms,
    CorruptPlants, Sunflower, Pots, PiggyBank, CorruptThorns, Candles, Chandeliers, Jackolanterns, Presents,
    HangingLanterns, WaterCandle, Books, Cobweb, Vines, Signs, JunglePlants, JungleVines, JungleThorns, MushroomPlants,
    MushroomTrees, Plants2, JunglePlants2, Beds, Cactus, Coral, Loom, Pianos, Dressers, Benches, Bathtubs, Banners,
    Lampposts, Lamps, Kegs, ChineseLanterns, CookingPots, Safes, SkullLanterns, Candelabras, Bookcases, Thrones, Bowls,
    GrandfatherClocks, Sawmill, HallowedPlants, HallowedPlants2, HallowedVines, CrystalBall, DiscoBall, Mannequin,
    HolidayLights, Sinks, PlatinumCandelabra, PlatinumCandle, LongMoss, CrimsonPlants, CrimsonVines, Cannon, LandMine,
    SnowballLauncher, Rope, Campfire, Firework, Blendomatic, MeatGrinder, Extractinator, Solidifier, DyePlants, DyeVat,
    PlantDetritus, LifeFruit, DezazudiBulb, Painting3X3, Painting4X3, Painting6X4, ImbuingStation, BubbleMachine,
    Painting2X3, Painting3X2, Autohammer, Pumpkins, Womannequin, FireflyinaBottle, LightningBuginaBottle, BunnyCage,
    SquirrelCage, MallardDuckCage, DuckCage, BirdCage, BlueJay, CardinalCage, FishBowl, HeavyWorkBench, SnailCage,
    GlowingSnailCage, AmmoBox, MonarchButterflyJar, PurpleEmperorButterflyJar, RedAdmiralButterflyJar,
    UlyssesButterflyJar, SulphurButterflyJar, TreeNymphButterflyJar, ZebraSwallowtailButterflyJar, JuliaButterflyJar,
    ScorpionCage, BlackScorpionCage, FrogCage, MouseCage, BoneWelder, FleshCloningVat, GlassKiln, LihzahrdFurnace,
    LivingLoom, SkyMill, IceMachine, SteampunkBoiler, HoneyDispenser, PenguinCage, WormCage, BlueJellyfishBowl,
    GreenJellyfishBowl, PinkJellyfishBowl, ShipInABottle, PalmTree, BeachPiles, FireworksBox, FireworkFountain,
    GrasshopperCage, CrimsonThorns, VineRope, BewitchingTable, AlchemyTable, PeaceCandle, VineFlowers, TrapdoorOpen,
    TrapdoorClosed, TallGateClosed, TallGateOpen, LavaLamp, ItemFrame, Fireplace, Chimney, SquirrelOrangeCage,
    AnnouncementBox, TeamBlockRedPlatform, TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform,
    TeamBlockPinkPlatform, TeamBlockWhitePlatform, SillyBalloonMachine, SillyBalloonTile, Pigronata,
    PartyBundleOfBalloonTile, PartyPresent, DefendersForge, WarTable, WarTableBanner, Tables2, WeaponsRack2,
    RollingCactus, AntlionLarva, DrumSet, PicnicTable, FallenLog, PinWheel, WeatherVane, GolfCupFlag, GolfTee, Toilets,
    LesionStation, ArrowSign, PaintedArrowSign, FoodPlatter, MushroomVines, SeaOats, OasisPlants, MaggotCage, RatCage,
    LadybugCage, GoldLadybugCage, PottedPlants1, PottedPlants2, TurtleCage, TurtleJungleCage, Sandcastles, GrebeCage,
    SeagullCage, WaterStriderCage, GoldWaterStriderCage, SeahorseCage, GoldSeahorseCage, GolfTrophies, PlasmaLamp,
    FogMachine, GardenGnome, PinkFairyJar, GreenFairyJar, BlueFairyJar, Bamboo, SoulBottles, TatteredWoodSign,
    RockGolemHead, HellButterflyJar, LavaflyinaBottle, MagmaSnailCage, PotsSuspended, AmethystBunnyCage, TopazBunnyCage,
    SapphireBunnyCage, EmeraldBunnyCage, RubyBunnyCage, DiamondBunnyCage, AmberBunnyCage, AmethystSquirrelCage,
    TopazSquirrelCage, SapphireSquirrelCage, EmeraldSquirrelCage, RubySquirrelCage, DiamondSquirrelCage,
    AmberSquirrelCage, TruffleWormCage, EmpressButterflyJar, SliceOfCake, TeaKettle, PottedCrystalPlants,
    ZavuzezsFlower, StinkbugCage, StinkbugHousingBlocker, StinkbugHousingBlockerEcho, ScarletMacawCage, CorruptVines,
    ManaCrystal, BlueMacawCage, ChlorophyteExtractinator, ToucanCage, YellowCockatielCage, GrayCockatielCage,
    ShadowCandle, TNTBarrel, DezazudiThorns, GlowTulip, ShimmerflyinaBottle, DirtiestBlock,
};

constexpr int kWaterDeath[] = {
    Torches, Cobweb, Lamps, SkullLanterns, Campfire, PeaceCandle, Fireplace, Sandcastles, ShadowCandle,
};

constexpr int kNoFail[] = {
    Plants, Torches, CorruptPlants, CorruptThorns, Books, Vines, JunglePlants, JungleVines, JungleThorns, Plants2,
    JunglePlants2, Coral, ImmatureHerbs, MatureHerbs, BloomingHerbs, HallowedPlants, HallowedPlants2, HallowedVines,
    Crystals, BreakableIce, Stalactite, LongMoss, SmallPiles, LargePiles, LargePiles2, LeafBlock, CrimsonPlants,
    CrimsonVines, DyePlants, PlantDetritus, Pumpkins, BeachPiles, CopperCoinPile, SilverCoinPile, GoldCoinPile,
    PlatinumCoinPile, CrimsonThorns, VineFlowers, LivingMahoganyLeaves, CrackedBlueDungeonBrick,
    CrackedGreenDungeonBrick, CrackedPinkDungeonBrick, RollingCactus, AntlionLarva, LilyPad, Cattail, MushroomVines,
    SeaOats, OasisPlants, Seaweed, ZavuzezsFlower, CorruptVines, AshPlants, AshVines, LargePilesEcho, LargePiles2Echo,
    SmallPiles2x1Echo, SmallPiles1x1Echo, PlantDetritus3x2Echo, PlantDetritus2x2Echo, TNTBarrel, DezazudiThorns,
    GlowTulip, PoopBlock,
};

constexpr int kCut[] = {
    Plants, CorruptPlants, Pots, CorruptThorns, Cobweb, Vines, JunglePlants, JungleVines, JungleThorns, MushroomPlants,
    Plants2, JunglePlants2, ImmatureHerbs, MatureHerbs, BloomingHerbs, HallowedPlants, HallowedPlants2, HallowedVines,
    LongMoss, CrimsonPlants, CrimsonVines, Larva, LifeFruit, Pumpkins, CrimsonThorns, VineFlowers, BeeHive, Pigronata,
    RollingCactus, AntlionLarva, LilyPad, Cattail, MushroomVines, SeaOats, Seaweed, CorruptVines, AshPlants, AshVines,
    TNTBarrel, DezazudiThorns,
};

constexpr int kAxe[] = {
    Trees, MushroomTrees, Cactus, PalmTree, FallenLog, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby,
    TreeDiamond, TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
};

constexpr int kHammer[] = {
    DemonAltar, ShadowOrbs,
};

/// What lava destroys, meeting liquids destroy too, but for these.
constexpr int kOnlyLavaDestroys[] = {
    TrapdoorOpen, TrapdoorClosed, TallGateClosed, TallGateOpen, ItemFrame, Fireplace, Chimney, SillyBalloonMachine,
    Pigronata, PartyPresent, WeaponsRack2, GolfTee, FoodPlatter,
};

constexpr int kOnlyMeetingLiquidsDestroy[] = {
    Hellforge, ClayPot, ImmatureHerbs, MatureHerbs, BloomingHerbs, Tombstones, Statues, Crystals, Lever,
    AdamantiteForge, MythrilAnvil, PressurePlates, Switches, MusicBoxes, Stalactite, ExposedGems, SmallPiles,
    LargePiles, LargePiles2, Larva, MinecartTrack, AlphabetStatues, MushroomStatue, CatBast, Grate, LargePilesEcho,
    LargePiles2Echo, SmallPiles2x1Echo, SmallPiles1x1Echo, PlantDetritus3x2Echo, PlantDetritus2x2Echo,
};
// clang-format on

} // namespace

void FillTileBreaking() {
    Mark(tileLavaDeath, kLavaDeath);
    Mark(tileWaterDeath, kWaterDeath);
    Mark(tileNoFail, kNoFail);
    Mark(tileCut, kCut);
    Mark(tileAxe, kAxe);
    Mark(tileHammer, kHammer);

    tileObsidianKill = tileLavaDeath;
    Mark(tileObsidianKill, kOnlyLavaDestroys, false);
    Mark(tileObsidianKill, kOnlyMeetingLiquidsDestroy);
}

} // namespace sod::Main

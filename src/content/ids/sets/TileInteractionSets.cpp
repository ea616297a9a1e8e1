#include "content/ids/TileSets.h"

// clang-format off
namespace sod::TileID::Sets {

constexpr Array<bool, Room> IceSkateSlippery = Factory.CreateBoolSet({
    IceBlock, BreakableIce, MagicalIceBlock, CorruptIce, HallowedIce, FleshIce, ShimmerBlock,
});

constexpr Array<bool, Room> AllowsSaveCompressionBatching = Factory.CreateBoolSet(true, {FoodPlatter, LogicSensor});

constexpr Array<bool, Room> CountsAsGemTree = Factory.CreateBoolSet({
    TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond, TreeAmber,
});

constexpr Array<bool, Room> IsATreeTrunk = Factory.CreateBoolSet({
    Trees, MushroomTrees, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond, TreeAmber,
    VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Room> IsShakeable = Factory.CreateBoolSet({
    Trees, MushroomTrees, PalmTree, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Room> GetsDestroyedForMeteors = Factory.CreateBoolSet({
    Trees, CorruptThorns, CrimsonThorns, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Room> GetsCheckedForLeaves = Factory.CreateBoolSet({
    Trees, PalmTree, MushroomTrees, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Room> PreventsTileRemovalIfOnTopOfIt = Factory.CreateBoolSet({
    Trees, PalmTree, MushroomTrees, FallenLog, DemonAltar, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald,
    TreeRuby, TreeDiamond, TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, DisplayDoll, HatRack, TreeAsh,
});

constexpr Array<bool, Room> PreventsTileReplaceIfOnTopOfIt = Factory.CreateBoolSet({
    Trees, PalmTree, MushroomTrees, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Room> CommonSapling = Factory.CreateBoolSet({
    Saplings, GemSaplings, VanityTreeSakuraSaplings, VanityTreeWillowSaplings,
});

constexpr Array<bool, Room> CanBeDugByShovel = Factory.CreateBoolSet({
    TileID::Dirt, DirtiestBlock, TileID::Mud, TileID::Ash, Silt, Slush, SnowBlock, Grass, HallowedGrass, CorruptGrass,
    CorruptJungleGrass, CrimsonGrass, CrimsonJungleGrass, JungleGrass, MushroomGrass, GolfGrass, GolfGrassHallowed,
    Sand, Pearlsand, Ebonsand, Crimsand, ClayBlock, ShellPile, AshGrass,
});

constexpr Array<bool, Room> NonSolidSaveSlopes = Factory.CreateBoolSet({InactiveStoneBlock, ChimneySmoke});

constexpr Array<bool, Room> ResetsHalfBrickPlacementAttempt = Factory.CreateBoolSet(true, {
    Grass, CorruptGrass, CorruptJungleGrass, JungleGrass, MushroomGrass, CrimsonGrass, CrimsonJungleGrass,
    HallowedGrass, GolfGrass, GolfGrassHallowed, GreenMoss, GreenMossBrick, BrownMoss, BrownMossBrick, RedMoss,
    RedMossBrick, BlueMoss, BlueMossBrick, PurpleMoss, PurpleMossBrick, LavaMoss, LavaMossBrick, KryptonMoss,
    KryptonMossBrick, XenonMoss, XenonMossBrick, ArgonMoss, ArgonMossBrick, VioletMoss, VioletMossBrick, RainbowMoss,
    RainbowMossBrick, AshGrass,
});

constexpr Array<bool, Room> CrackedBricks = Factory.CreateBoolSet({
    CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick,
});

constexpr Array<bool, Room> Paintings = Factory.CreateBoolSet({
    Painting2X3, Painting3X2, Painting3X3, Painting4X3, Painting6X4,
});

constexpr Array<bool, Room> Boulders = Factory.CreateBoolSet({
    Boulder, RollingCactus, BouncyBoulder, LifeCrystalBoulder,
});

constexpr Array<int, Room> SmartCursorPickaxePriorityOverride = Factory.CreateGroupedSet<int>(0, {
    {1, {Heart, LifeCrystalBoulder, ManaCrystal}},
});

constexpr Array<bool, Room> IgnoreSmartCursorPriorityAxe = Factory.CreateBoolSet({FallenLog});

constexpr Array<bool, Room> CanBeSatOnForPlayers = Factory.CreateBoolSet({
    Chairs, Toilets, Benches, Thrones, PicnicTable,
});

constexpr Array<bool, Room> CanBeSleptIn = Factory.CreateBoolSet({Beds});

constexpr Array<bool, Room> IgnoresTileReplacementDropCheckWhenBeingPlaced = Factory.CreateBoolSet({
    RichMahogany, WoodBlock,
});

constexpr Array<bool, Room> DoesntPlaceWithTileReplacement = Factory.CreateBoolSet({
    Grass, JungleGrass, MushroomGrass, HallowedGrass, CrimsonGrass, CorruptGrass, CorruptJungleGrass,
    CrimsonJungleGrass, AshGrass,
});

constexpr Array<bool, Room> DoesntGetReplacedWithTileReplacement = Factory.CreateBoolSet({
    Hellstone, Hive, ChristmasTree, MagicalIceBlock, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick,
    CrackedPinkDungeonBrick, LogicSensor,
});

constexpr Array<bool, Room> IsVine = Factory.CreateBoolSet({
    Vines, VineFlowers, JungleVines, HallowedVines, CrimsonVines, MushroomVines, CorruptVines, AshVines,
});

constexpr Array<bool, Room> IsBeam = Factory.CreateBoolSet({
    WoodenBeam, MarbleColumn, BorealBeam, RichMahoganyBeam, GraniteColumn, SandstoneColumn, MushroomBeam,
});

constexpr Array<bool, Room> Platforms = Factory.CreateBoolSet({
    TileID::Platforms, TeamBlockRedPlatform, TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform,
    TeamBlockPinkPlatform, TeamBlockWhitePlatform,
});

constexpr Array<bool, Room> ReplaceTileBreakUp = Factory.CreateBoolSet({
    Sunflower, Saplings, DyePlants, CorruptPlants, CrimsonPlants, HallowedPlants, HallowedPlants2, JunglePlants,
    JunglePlants2, MushroomPlants, Plants, Plants2, LargePiles, LargePiles2, SmallPiles, PlantDetritus, OasisPlants,
    LifeFruit, DezazudiBulb, Pumpkins, RollingCactus, AntlionLarva, BloomingHerbs, ImmatureHerbs, MatureHerbs,
    SeaOats, Seaweed, GemSaplings, VanityTreeSakuraSaplings, VanityTreeWillowSaplings, ZavuzezsFlower, GlowTulip,
    AshPlants,
});

constexpr Array<bool, Room> ReplaceTileBreakDown = Factory.CreateBoolSet({
    CrimsonVines, HallowedVines, JungleVines, Vines, VineFlowers, BeeHive, MushroomVines, AshVines, CorruptVines,
});

constexpr Array<bool, Room> SlowlyDiesInWater = Factory.CreateBoolSet({
    Plants, Saplings, CorruptPlants, Sunflower, Plants2, CrimsonPlants, Cactus, HallowedPlants, SeaOats, OasisPlants,
    GemSaplings, VanityTreeSakuraSaplings, VanityTreeWillowSaplings, AshPlants,
});

constexpr Array<bool, Room> TeamTiles = Factory.CreateBoolSet({
    TeamBlockRed, TeamBlockGreen, TeamBlockBlue, TeamBlockYellow, TeamBlockPink, TeamBlockWhite, TeamBlockRedPlatform,
    TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform, TeamBlockPinkPlatform,
    TeamBlockWhitePlatform,
});

// Belts are named for the way their undersides run. What stands on the left one is carried to the right.
constexpr Array<int, Room> ConveyorDirection = Factory.CreateIntSet(0, {
    {ConveyorBeltLeft, 1}, {ConveyorBeltRight, -1},
});

constexpr Array<bool, Room> TileInteractRead = Factory.CreateBoolSet({
    Signs, Tombstones, AnnouncementBox, TatteredWoodSign,
});

constexpr Array<bool, Room> BasicChest = Factory.CreateBoolSet({Containers, Containers2});

constexpr Array<bool, Room> BasicChestFake = Factory.CreateBoolSet({FakeContainers, FakeContainers2});

constexpr Array<bool, Room> BasicDresser = Factory.CreateBoolSet({Dressers});

constexpr Array<bool, Room> IsSkippedForNPCSpawningGroundTypeCheck = Factory.CreateBoolSet({
    ConveyorBeltLeft, ConveyorBeltRight,
});

constexpr Array<bool, Room> NotReallySolid = Factory.CreateBoolSet({TrapdoorClosed, TallGateClosed, ClosedDoor});

constexpr Array<bool, Room> BreakableWhenPlacing = Factory.CreateBoolSet({
    BeachPiles, LargePiles, LargePiles2, SmallPiles, Stalactite, OasisPlants, PlantDetritus, DyePlants, AntlionLarva,
    Coral, ZavuzezsFlower,
});

constexpr Array<bool, Room> TouchDamageDestroyTile = Factory.CreateBoolSet({
    CorruptThorns, JungleThorns, CrimsonThorns, DezazudiThorns,
});

constexpr Array<bool, Room> Suffocate = Factory.CreateBoolSet({Sand, Ebonsand, Pearlsand, Silt, Slush, Crimsand});

constexpr Array<bool, Room> TouchDamageHot = Factory.CreateBoolSet({
    Meteorite, Hellstone, HellstoneBrick, AncientHellstoneBrick, CrispyHoneyBlock,
});

constexpr Array<bool, Room> TouchDamageBleeding = Factory.CreateBoolSet({Spikes, WoodenSpikes});

constexpr Array<int, Room> TouchDamageImmediate = Factory.CreateGroupedSet<int>(0, {
    {6, {Cactus}},
    {10, {CorruptThorns, CrimsonThorns}},
    {17, {JungleThorns}},
    {25, {RollingCactus}},
    {60, {Spikes}},
    {80, {WoodenSpikes}},
    {100, {DezazudiThorns}},
});

constexpr Array<bool, Room> Falling = Factory.CreateBoolSet({
    Sand, Crimsand, Ebonsand, Pearlsand, Slush, Silt, CopperCoinPile, SilverCoinPile, GoldCoinPile, PlatinumCoinPile,
    ShellPile,
});

constexpr Array<bool, Room> IsAContainer = Factory.CreateBoolSet({Containers, Containers2, Dressers});

constexpr Array<bool, Room> IsAMechanism = Factory.CreateBoolSet({
    Traps, GeyserTrap, Statues, MushroomStatue, Explosives, InletPump, OutletPump, HangingLanterns, Chandeliers,
    ActiveStoneBlock, InactiveStoneBlock, CatBast, Grate, GrateClosed, VolcanoSmall, VolcanoLarge,
});

constexpr Array<bool, Room> IsATrigger = Factory.CreateBoolSet({
    PressurePlates, Switches, Lever, Timers, Detonator, FakeContainers, FakeContainers2,
});

constexpr Array<bool, Room> FriendlyFairyCanLureTo = Factory.CreateBoolSet({
    Gold, Platinum, Containers, Containers2, Cobalt, Mythril, Adamantite, Palladium, Orichalcum, Titanium,
    Chlorophyte, Heart, LifeCrystalBoulder, ManaCrystal, LifeFruit, DyePlants,
});

} // namespace sod::TileID::Sets

namespace sod::TileID::Sets::ForAdvancedCollision {

constexpr Array<bool, Room> ForSandshark = Factory.CreateBoolSet({
    HardenedSand, CorruptHardenedSand, HallowHardenedSand, CrimsonHardenedSand, Sandstone, CorruptSandstone,
    HallowSandstone, CrimsonSandstone, Sand, Ebonsand, Pearlsand, Crimsand, FossilOre, DesertFossil,
});

} // namespace sod::TileID::Sets::ForAdvancedCollision

namespace sod::TileID::Sets::TileCutIgnore {

constexpr Array<bool, Room> None = Factory.CreateBoolSet({});

constexpr Array<bool, Room> IgnoreDontHurtNature = Factory.CreateBoolSet(true, {
    TNTBarrel, BeeHive, AntlionLarva, Larva, RollingCactus, CorruptThorns, CrimsonThorns, DezazudiThorns,
    JungleThorns, Cobweb, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick,
});

constexpr Array<bool, Room> Regrowth = Factory.CreateBoolSet({
    Plants, CorruptPlants, Vines, JunglePlants, JungleVines, MushroomPlants, Plants2, JunglePlants2, ImmatureHerbs,
    MatureHerbs, BloomingHerbs, HallowedPlants, HallowedPlants2, HallowedVines, LongMoss, CrimsonVines, CrimsonPlants,
    Cattail, LilyPad, MushroomVines, SeaOats, OasisPlants, Seaweed, AshPlants, AshVines, CorruptVines,
});

} // namespace sod::TileID::Sets::TileCutIgnore
// clang-format on

#include "content/ids/TileSets.h"

// clang-format off
namespace sod::TileID::Sets {

constexpr Array<bool, Count> IceSkateSlippery = Factory.CreateBoolSet({
    IceBlock, BreakableIce, MagicalIceBlock, CorruptIce, HallowedIce, FleshIce, ShimmerBlock,
});

constexpr Array<bool, Count> AllowsSaveCompressionBatching = Factory.CreateBoolSet(true, {FoodPlatter, LogicSensor});

constexpr Array<bool, Count> CountsAsGemTree = Factory.CreateBoolSet({
    TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond, TreeAmber,
});

constexpr Array<bool, Count> IsATreeTrunk = Factory.CreateBoolSet({
    Trees, MushroomTrees, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond, TreeAmber,
    VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Count> IsShakeable = Factory.CreateBoolSet({
    Trees, MushroomTrees, PalmTree, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Count> GetsDestroyedForMeteors = Factory.CreateBoolSet({
    Trees, CorruptThorns, CrimsonThorns, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Count> GetsCheckedForLeaves = Factory.CreateBoolSet({
    Trees, PalmTree, MushroomTrees, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Count> PreventsTileRemovalIfOnTopOfIt = Factory.CreateBoolSet({
    Trees, PalmTree, MushroomTrees, FallenLog, DemonAltar, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald,
    TreeRuby, TreeDiamond, TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, DisplayDoll, HatRack, TreeAsh,
});

constexpr Array<bool, Count> PreventsTileReplaceIfOnTopOfIt = Factory.CreateBoolSet({
    Trees, PalmTree, MushroomTrees, TreeTopaz, TreeAmethyst, TreeSapphire, TreeEmerald, TreeRuby, TreeDiamond,
    TreeAmber, VanityTreeSakura, VanityTreeYellowWillow, TreeAsh,
});

constexpr Array<bool, Count> CommonSapling = Factory.CreateBoolSet({
    Saplings, GemSaplings, VanityTreeSakuraSaplings, VanityTreeWillowSaplings,
});

constexpr Array<bool, Count> CanBeDugByShovel = Factory.CreateBoolSet({
    TileID::Dirt, DirtiestBlock, TileID::Mud, TileID::Ash, Silt, Slush, SnowBlock, Grass, HallowedGrass, CorruptGrass,
    CorruptJungleGrass, CrimsonGrass, CrimsonJungleGrass, JungleGrass, MushroomGrass, GolfGrass, GolfGrassHallowed,
    Sand, Pearlsand, Ebonsand, Crimsand, ClayBlock, ShellPile, AshGrass,
});

constexpr Array<bool, Count> NonSolidSaveSlopes = Factory.CreateBoolSet({InactiveStoneBlock, ChimneySmoke});

constexpr Array<bool, Count> ResetsHalfBrickPlacementAttempt = Factory.CreateBoolSet(true, {
    Grass, CorruptGrass, CorruptJungleGrass, JungleGrass, MushroomGrass, CrimsonGrass, CrimsonJungleGrass,
    HallowedGrass, GolfGrass, GolfGrassHallowed, GreenMoss, GreenMossBrick, BrownMoss, BrownMossBrick, RedMoss,
    RedMossBrick, BlueMoss, BlueMossBrick, PurpleMoss, PurpleMossBrick, LavaMoss, LavaMossBrick, KryptonMoss,
    KryptonMossBrick, XenonMoss, XenonMossBrick, ArgonMoss, ArgonMossBrick, VioletMoss, VioletMossBrick, RainbowMoss,
    RainbowMossBrick, AshGrass,
});

constexpr Array<bool, Count> CrackedBricks = Factory.CreateBoolSet({
    CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick,
});

constexpr Array<bool, Count> Paintings = Factory.CreateBoolSet({
    Painting2X3, Painting3X2, Painting3X3, Painting4X3, Painting6X4,
});

constexpr Array<bool, Count> Boulders = Factory.CreateBoolSet({
    Boulder, RollingCactus, BouncyBoulder, LifeCrystalBoulder,
});

constexpr Array<int, Count> SmartCursorPickaxePriorityOverride = Factory.CreateGroupedSet<int>(0, {
    {1, {Heart, LifeCrystalBoulder, ManaCrystal}},
});

constexpr Array<bool, Count> IgnoreSmartCursorPriorityAxe = Factory.CreateBoolSet({FallenLog});

constexpr Array<bool, Count> CanBeSatOnForPlayers = Factory.CreateBoolSet({
    Chairs, Toilets, Benches, Thrones, PicnicTable,
});

constexpr Array<bool, Count> CanBeSleptIn = Factory.CreateBoolSet({Beds});

constexpr Array<bool, Count> IgnoresTileReplacementDropCheckWhenBeingPlaced = Factory.CreateBoolSet({
    RichMahogany, WoodBlock,
});

constexpr Array<bool, Count> DoesntPlaceWithTileReplacement = Factory.CreateBoolSet({
    Grass, JungleGrass, MushroomGrass, HallowedGrass, CrimsonGrass, CorruptGrass, CorruptJungleGrass,
    CrimsonJungleGrass, AshGrass,
});

constexpr Array<bool, Count> DoesntGetReplacedWithTileReplacement = Factory.CreateBoolSet({
    Hellstone, Hive, ChristmasTree, MagicalIceBlock, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick,
    CrackedPinkDungeonBrick, LogicSensor,
});

constexpr Array<bool, Count> IsVine = Factory.CreateBoolSet({
    Vines, VineFlowers, JungleVines, HallowedVines, CrimsonVines, MushroomVines, CorruptVines, AshVines,
});

constexpr Array<bool, Count> IsBeam = Factory.CreateBoolSet({
    WoodenBeam, MarbleColumn, BorealBeam, RichMahoganyBeam, GraniteColumn, SandstoneColumn, MushroomBeam,
});

constexpr Array<bool, Count> Platforms = Factory.CreateBoolSet({
    TileID::Platforms, TeamBlockRedPlatform, TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform,
    TeamBlockPinkPlatform, TeamBlockWhitePlatform,
});

constexpr Array<bool, Count> ReplaceTileBreakUp = Factory.CreateBoolSet({
    Sunflower, Saplings, DyePlants, CorruptPlants, CrimsonPlants, HallowedPlants, HallowedPlants2, JunglePlants,
    JunglePlants2, MushroomPlants, Plants, Plants2, LargePiles, LargePiles2, SmallPiles, PlantDetritus, OasisPlants,
    LifeFruit, DezazudiBulb, Pumpkins, RollingCactus, AntlionLarva, BloomingHerbs, ImmatureHerbs, MatureHerbs,
    SeaOats, Seaweed, GemSaplings, VanityTreeSakuraSaplings, VanityTreeWillowSaplings, ZavuzezsFlower, GlowTulip,
    AshPlants,
});

constexpr Array<bool, Count> ReplaceTileBreakDown = Factory.CreateBoolSet({
    CrimsonVines, HallowedVines, JungleVines, Vines, VineFlowers, BeeHive, MushroomVines, AshVines, CorruptVines,
});

constexpr Array<bool, Count> SlowlyDiesInWater = Factory.CreateBoolSet({
    Plants, Saplings, CorruptPlants, Sunflower, Plants2, CrimsonPlants, Cactus, HallowedPlants, SeaOats, OasisPlants,
    GemSaplings, VanityTreeSakuraSaplings, VanityTreeWillowSaplings, AshPlants,
});

constexpr Array<bool, Count> TeamTiles = Factory.CreateBoolSet({
    TeamBlockRed, TeamBlockGreen, TeamBlockBlue, TeamBlockYellow, TeamBlockPink, TeamBlockWhite, TeamBlockRedPlatform,
    TeamBlockGreenPlatform, TeamBlockBluePlatform, TeamBlockYellowPlatform, TeamBlockPinkPlatform,
    TeamBlockWhitePlatform,
});

// Belts are named for the way their undersides run. What stands on the left one is carried to the right.
constexpr Array<int, Count> ConveyorDirection = Factory.CreateIntSet(0, {
    {ConveyorBeltLeft, 1}, {ConveyorBeltRight, -1},
});

constexpr Array<bool, Count> TileInteractRead = Factory.CreateBoolSet({
    Signs, Tombstones, AnnouncementBox, TatteredWoodSign,
});

constexpr Array<bool, Count> BasicChest = Factory.CreateBoolSet({Containers, Containers2});

constexpr Array<bool, Count> BasicChestFake = Factory.CreateBoolSet({FakeContainers, FakeContainers2});

constexpr Array<bool, Count> BasicDresser = Factory.CreateBoolSet({Dressers});

constexpr Array<bool, Count> IsSkippedForNPCSpawningGroundTypeCheck = Factory.CreateBoolSet({
    ConveyorBeltLeft, ConveyorBeltRight,
});

constexpr Array<bool, Count> NotReallySolid = Factory.CreateBoolSet({TrapdoorClosed, TallGateClosed, ClosedDoor});

constexpr Array<bool, Count> BreakableWhenPlacing = Factory.CreateBoolSet({
    BeachPiles, LargePiles, LargePiles2, SmallPiles, Stalactite, OasisPlants, PlantDetritus, DyePlants, AntlionLarva,
    Coral, ZavuzezsFlower,
});

constexpr Array<bool, Count> TouchDamageDestroyTile = Factory.CreateBoolSet({
    CorruptThorns, JungleThorns, CrimsonThorns, DezazudiThorns,
});

constexpr Array<bool, Count> Suffocate = Factory.CreateBoolSet({Sand, Ebonsand, Pearlsand, Silt, Slush, Crimsand});

constexpr Array<bool, Count> TouchDamageHot = Factory.CreateBoolSet({
    Meteorite, Hellstone, HellstoneBrick, AncientHellstoneBrick, CrispyHoneyBlock,
});

constexpr Array<bool, Count> TouchDamageBleeding = Factory.CreateBoolSet({Spikes, WoodenSpikes});

constexpr Array<int, Count> TouchDamageImmediate = Factory.CreateGroupedSet<int>(0, {
    {6, {Cactus}},
    {10, {CorruptThorns, CrimsonThorns}},
    {17, {JungleThorns}},
    {25, {RollingCactus}},
    {60, {Spikes}},
    {80, {WoodenSpikes}},
    {100, {DezazudiThorns}},
});

constexpr Array<bool, Count> Falling = Factory.CreateBoolSet({
    Sand, Crimsand, Ebonsand, Pearlsand, Slush, Silt, CopperCoinPile, SilverCoinPile, GoldCoinPile, PlatinumCoinPile,
    ShellPile,
});

constexpr Array<bool, Count> IsAContainer = Factory.CreateBoolSet({Containers, Containers2, Dressers});

constexpr Array<bool, Count> IsAMechanism = Factory.CreateBoolSet({
    Traps, GeyserTrap, Statues, MushroomStatue, Explosives, InletPump, OutletPump, HangingLanterns, Chandeliers,
    ActiveStoneBlock, InactiveStoneBlock, CatBast, Grate, GrateClosed, VolcanoSmall, VolcanoLarge,
});

constexpr Array<bool, Count> IsATrigger = Factory.CreateBoolSet({
    PressurePlates, Switches, Lever, Timers, Detonator, FakeContainers, FakeContainers2,
});

constexpr Array<bool, Count> FriendlyFairyCanLureTo = Factory.CreateBoolSet({
    Gold, Platinum, Containers, Containers2, Cobalt, Mythril, Adamantite, Palladium, Orichalcum, Titanium,
    Chlorophyte, Heart, LifeCrystalBoulder, ManaCrystal, LifeFruit, DyePlants,
});

} // namespace sod::TileID::Sets

namespace sod::TileID::Sets::ForAdvancedCollision {

constexpr Array<bool, Count> ForSandshark = Factory.CreateBoolSet({
    HardenedSand, CorruptHardenedSand, HallowHardenedSand, CrimsonHardenedSand, Sandstone, CorruptSandstone,
    HallowSandstone, CrimsonSandstone, Sand, Ebonsand, Pearlsand, Crimsand, FossilOre, DesertFossil,
});

} // namespace sod::TileID::Sets::ForAdvancedCollision

namespace sod::TileID::Sets::TileCutIgnore {

constexpr Array<bool, Count> None = Factory.CreateBoolSet({});

constexpr Array<bool, Count> IgnoreDontHurtNature = Factory.CreateBoolSet(true, {
    TNTBarrel, BeeHive, AntlionLarva, Larva, RollingCactus, CorruptThorns, CrimsonThorns, DezazudiThorns,
    JungleThorns, Cobweb, CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick,
});

constexpr Array<bool, Count> Regrowth = Factory.CreateBoolSet({
    Plants, CorruptPlants, Vines, JunglePlants, JungleVines, MushroomPlants, Plants2, JunglePlants2, ImmatureHerbs,
    MatureHerbs, BloomingHerbs, HallowedPlants, HallowedPlants2, HallowedVines, LongMoss, CrimsonVines, CrimsonPlants,
    Cattail, LilyPad, MushroomVines, SeaOats, OasisPlants, Seaweed, AshPlants, AshVines, CorruptVines,
});

} // namespace sod::TileID::Sets::TileCutIgnore
// clang-format on

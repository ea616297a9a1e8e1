#include "content/ids/TileSets.h"

// clang-format off
namespace sod::TileID::Sets {

constexpr Array<bool, Room> ForcedDirtMerging = Factory.CreateBoolSet({
    ObsidianBrick, HellstoneBrick, BlueStarryGlassBlock, GoldStarryGlassBlock, LihzahrdBrick, LunarBrick,
    LunarRustBrick, DarkCelestialBrick, AstraBrick, CosmicEmberBrick, CryocoreBrick, MercuryBrick, StarRoyaleBrick,
    HeavenforgeBrick, AncientObsidianBrick, AncientHellstoneBrick, StoneSlab, SandStoneSlab, SnowFallBlock,
    SandFallBlock, Waterfall, Lavafall, Honeyfall, Confetti, ConfettiBlack, LeafBlock, LivingMahoganyLeaves,
    CopperPlating, TinPlating, Cog, AmberGemspark, AmethystGemspark, DiamondGemspark, EmeraldGemspark, RubyGemspark,
    SapphireGemspark, TopazGemspark, AmberGemsparkOff, AmethystGemsparkOff, DiamondGemsparkOff, EmeraldGemsparkOff,
    RubyGemsparkOff, SapphireGemsparkOff, TopazGemsparkOff, Glass, MarbleBlock,
});

constexpr Array<bool, Room> MergesWithClouds = Factory.CreateBoolSet({RainCloud, SnowCloud});

constexpr Array<std::uint16_t, Room> GemsparkFramingTypes = Factory.CreateUshortSet(0, {
    {EmeraldGemspark, EmeraldGemspark}, {EmeraldGemsparkOff, EmeraldGemsparkOff},
    {SapphireGemspark, SapphireGemspark}, {SapphireGemsparkOff, SapphireGemsparkOff},
    {DiamondGemspark, DiamondGemspark}, {DiamondGemsparkOff, DiamondGemsparkOff}, {RubyGemspark, RubyGemspark},
    {RubyGemsparkOff, RubyGemsparkOff}, {TopazGemspark, TopazGemspark}, {TopazGemsparkOff, TopazGemsparkOff},
    {AmethystGemspark, AmethystGemspark}, {AmethystGemsparkOff, AmethystGemsparkOff}, {AmberGemspark, AmberGemspark},
    {AmberGemsparkOff, AmberGemsparkOff}, {CrystalBlock, CrystalBlock}, {SillyBalloonPink, SillyBalloonPink},
    {SillyBalloonPurple, SillyBalloonPurple}, {SillyBalloonGreen, SillyBalloonGreen},
});

constexpr Array<bool, Room> AllTiles = Factory.CreateBoolSet(true, {});

constexpr Array<bool, Room> Dirt = Factory.CreateBoolSet({TileID::Dirt, DirtiestBlock});

constexpr Array<bool, Room> Mud = Factory.CreateBoolSet({TileID::Mud});

constexpr Array<bool, Room> Ash = Factory.CreateBoolSet({TileID::Ash});

constexpr Array<bool, Room> Snow = Factory.CreateBoolSet({SnowBlock});

constexpr Array<bool, Room> Ices = Factory.CreateBoolSet({IceBlock, FleshIce, CorruptIce, HallowedIce});

constexpr Array<bool, Room> IcesSlush = Factory.CreateBoolSet({IceBlock, FleshIce, CorruptIce, HallowedIce, Slush});

constexpr Array<bool, Room> IcesSnow = Factory.CreateBoolSet({IceBlock, FleshIce, CorruptIce, HallowedIce, SnowBlock});

constexpr Array<bool, Room> GrassSpecial = Factory.CreateBoolSet({
    MushroomGrass, JungleGrass, CorruptJungleGrass, CrimsonJungleGrass,
});

constexpr Array<bool, Room> JungleSpecial = Factory.CreateBoolSet({LihzahrdBrick, Hive, Chlorophyte});

constexpr Array<bool, Room> HellSpecial = Factory.CreateBoolSet({Hellstone, HellstoneBrick, ObsidianBrick});

constexpr Array<bool, Room> Leaves = Factory.CreateBoolSet({LivingMahoganyLeaves, LeafBlock});

constexpr Array<bool, Room> tileMossBrick = Factory.CreateBoolSet({
    GreenMossBrick, BrownMossBrick, RedMossBrick, BlueMossBrick, PurpleMossBrick, LavaMossBrick, KryptonMossBrick,
    XenonMossBrick, ArgonMossBrick, VioletMossBrick, RainbowMossBrick,
});

constexpr Array<bool, Room> NeedsGrassFraming = Factory.CreateBoolSet({AshGrass});

constexpr Array<int, Room> NeedsGrassFramingDirt = Factory.CreateIntSet(0, {{AshGrass, TileID::Ash}});

constexpr Array<bool, Room> ChecksForMerge = Factory.CreateBoolSet({
    TileID::Dirt, DirtiestBlock, Grass, CorruptJungleGrass, JungleGrass, MushroomGrass, CrimsonGrass,
    CrimsonJungleGrass, HallowedGrass, GolfGrass, GolfGrassHallowed, AshGrass, TileID::Ash, Hellstone, ObsidianBrick,
    HellstoneBrick, AncientHellstoneBrick, SnowBlock, IceBlock, HallowedIce, CorruptIce, FleshIce, BreakableIce,
    Cloud, RainCloud, SnowCloud, Slush, LivingWood, LivingMahogany, Chlorophyte, Hive, TileID::Mud, LihzahrdBrick,
    Sandstone, HardenedSand, CorruptHardenedSand, CrimsonHardenedSand, HallowHardenedSand, CorruptSandstone,
    CrimsonSandstone, HallowSandstone, DesertFossil, Crimsand, Ebonsand, FossilOre,
});

constexpr Array<bool, Room> FramesOnKillWall = Factory.CreateBoolSet({
    GemLocks, Painting3X3, Painting4X3, Painting6X4, Painting2X3, Painting3X2, Torches, Switches, WeaponsRack, Lever,
    Signs, ItemFrame, AnnouncementBox, WeaponsRack2, ArrowSign, PaintedArrowSign, TatteredWoodSign,
    StinkbugHousingBlocker, StinkbugHousingBlockerEcho,
});

constinit Array<bool, Room> BlockMergesWithMergeAllBlock = Factory.CreateBoolSet({});

constexpr Array<bool, Room> OreMergesWithMud = Factory.CreateBoolSet({
    Copper, Tin, Iron, Lead, Silver, Tungsten, Gold, Platinum, Demonite, Crimtane, Meteorite, Hellstone, Cobalt,
    Palladium, Mythril, Orichalcum, Adamantite, Titanium,
});

} // namespace sod::TileID::Sets
// clang-format on

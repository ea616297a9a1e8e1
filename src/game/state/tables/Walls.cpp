// What each wall is like.
#include "content/ids/AllWalls.h"
#include "content/ids/WallSets.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace WallID;

// clang-format off
constexpr int kHouse[] = {
    Stone, Wood, GrayBrick, RedBrick, GoldBrick, SilverBrick, CopperBrick, Dirt, BlueDungeon, GreenDungeon, PinkDungeon,
    ObsidianBrick, Glass, PearlstoneBrick, IridescentBrick, MudstoneBrick, CobaltBrick, MythrilBrick, Planked,
    CandyCane, GreenCandyCane, SnowBrick, AdamantiteBeam, DemoniteBrick, SandstoneBrick, EbonstoneBrick, RedStucco,
    YellowStucco, GreenStucco, Gray, Ebonwood, RichMaogany, Pearlwood, RainbowBrick, TinBrick, TungstenBrick,
    PlatinumBrick, LivingLeaf, Grass, Jungle, Flower, Cactus, Cloud, Mushroom, Bone, Slime, Flesh, LivingWood, DiscWall,
    IceBrick, Shadewood, PurpleStainedGlass, YellowStainedGlass, BlueStainedGlass, GreenStainedGlass, RedStainedGlass,
    RainbowStainedGlass, BlueDungeonSlab, BlueDungeonTile, PinkDungeonSlab, PinkDungeonTile, GreenDungeonSlab,
    GreenDungeonTile, WoodenFence, MetalFence, Hive, PalladiumColumn, BubblegumBlock, TitanstoneBlock, LihzahrdBrick,
    Pumpkin, Hay, SpookyWood, ChristmasTreeWallpaper, OrnamentWallpaper, CandyCaneWallpaper, FestiveWallpaper,
    StarsWallpaper, SquigglesWallpaper, SnowflakeWallpaper, KrampusHornWallpaper, BluegreenWallpaper,
    GrinchFingerWallpaper, FancyGrayWallpaper, IceFloeWallpaper, MusicWallpaper, PurpleRainWallpaper, RainbowWallpaper,
    SparkleStoneWallpaper, StarlitHeavenWallpaper, BubbleWallpaper, CopperPipeWallpaper, DuckyWallpaper, Waterfall,
    Lavafall, EbonwoodFence, RichMahoganyFence, PearlwoodFence, ShadewoodFence, WhiteDynasty, BlueDynasty, ArcaneRunes,
    IronFence, CopperPlating, StoneSlab, Sail, BorealWood, BorealWoodFence, PalmWood, PalmWoodFence, AmberGemspark,
    AmethystGemspark, DiamondGemspark, EmeraldGemspark, AmberGemsparkOff, AmethystGemsparkOff, DiamondGemsparkOff,
    EmeraldGemsparkOff, RubyGemsparkOff, SapphireGemsparkOff, TopazGemsparkOff, RubyGemspark, SapphireGemspark,
    TopazGemspark, TinPlating, Confetti, ConfettiBlack, Honeyfall, ChlorophyteBrick, CrimtaneBrick, ShroomitePlating,
    MartianConduit, HellstoneBrick, MarbleBlock, GraniteBlock, MeteoriteBrick, Marble, Granite, Crystal, DesertFossil,
    LunarBrickWall, CogWall, SandFall, SnowFall, SillyBalloonPinkWall, SillyBalloonPurpleWall, SillyBalloonGreenWall,
    IronBrick, LeadBrick, LesionBlock, CrimstoneBrick, SmoothSandstone, Spider, SolarBrick, VortexBrick, NebulaBrick,
    StardustBrick, OrangeStainedGlass, GoldStarryGlassWall, BlueStarryGlassWall, WroughtIronFence, EbonstoneEcho,
    MudWallEcho, PearlstoneEcho, SnowWallEcho, AmethystEcho, TopazEcho, SapphireEcho, EmeraldEcho, RubyEcho,
    DiamondEcho, Cave1Echo, Cave2Echo, Cave3Echo, Cave4Echo, Cave5Echo, Cave6Echo, Cave7Echo, SpiderEcho,
    CorruptGrassEcho, HallowedGrassEcho, IceEcho, ObsidianBackEcho, CrimsonGrassEcho, CrimstoneEcho, CaveWall1Echo,
    CaveWall2Echo, MarbleEchoUnused, GraniteEchoUnused, Cave8Echo, SandstoneEcho, Corruption1Echo, Corruption2Echo,
    Corruption3Echo, Corruption4Echo, Crimson1Echo, Crimson2Echo, Crimson3Echo, Crimson4Echo, Dirt1Echo, Dirt2Echo,
    Dirt3Echo, Dirt4Echo, Hallow1Echo, Hallow2Echo, Hallow3Echo, Hallow4Echo, Jungle1Echo, Jungle2Echo, Jungle3Echo,
    Jungle4Echo, Lava1Echo, Lava2Echo, Lava3Echo, Lava4Echo, Rocks1Echo, Rocks2Echo, Rocks3Echo, Rocks4Echo,
    HardenedSandEcho, CorruptHardenedSandEcho, CrimsonHardenedSandEcho, HallowHardenedSandEcho, CorruptSandstoneEcho,
    CrimsonSandstoneEcho, HallowSandstoneEcho, DesertFossilEcho, BambooBlockWall, LargeBambooBlockWall,
    AmberStoneWallEcho, BambooFence, AshWood, AshWoodFence, EchoWall, ReefWall, PoopWall, ShimmerBlockWall,
    ShimmerBrickWall, LunarRustBrickWall, DarkCelestialBrickWall, AstraBrickWall, CosmicEmberBrickWall,
    CryocoreBrickWall, MercuryBrickWall, StarRoyaleBrickWall, HeavenforgeBrickWall, AncientBlueBrickWall,
    AncientGreenBrickWall, AncientPinkBrickWall, AncientGoldBrickWall, AncientSilverBrickWall, AncientCopperBrickWall,
    AncientObsidianBrickWall, AncientHellstoneBrickWall, AncientCobaltBrickWall, AncientMythrilBrickWall,
    LavaMossBlockWall, ArgonMossBlockWall, KryptonMossBlockWall, XenonMossBlockWall, VioletMossBlockWall,
    RainbowMossBlockWall,
};

// None is listed, so a tile with no wall at all passes the same test as glass or a fence, and
// callers need no special case for it. The other entries are in kHouse too. Confetti is here but
// ConfettiBlack is not, so the variants of a wall have to be considered one by one.
constexpr int kLight[] = {
    None, Glass, WoodenFence, MetalFence, EbonwoodFence, RichMahoganyFence, PearlwoodFence, ShadewoodFence, IronFence,
    BorealWoodFence, PalmWoodFence, Confetti, WroughtIronFence, BambooFence, AshWoodFence, EchoWall,
};

// Shares no id with kLight, so a wall gets at most one of the two marks. The gemspark walls are
// listed only in their lit form; the ids that end in Off are left out, though both forms are in
// kHouse.
constexpr int kLighted[] = {
    DemoniteBrick, RainbowBrick, Lavafall, AmberGemspark, AmethystGemspark, DiamondGemspark, EmeraldGemspark,
    RubyGemspark, SapphireGemspark, TopazGemspark, CrimtaneBrick, ShroomitePlating, MartianConduit, MeteoriteBrick,
    LavaMossBlockWall, ArgonMossBlockWall, KryptonMossBlockWall, XenonMossBlockWall, VioletMossBlockWall,
    RainbowMossBlockWall,
};

// These are the Unsafe ids only. Their counterparts without that suffix, such as BlueDungeon and
// BlueDungeonSlab, are in kHouse instead, and no id is in both lists. Moving an id from one form
// to the other therefore changes both its house and its dungeon mark.
constexpr int kDungeon[] = {
    BlueDungeonUnsafe, GreenDungeonUnsafe, PinkDungeonUnsafe, BlueDungeonSlabUnsafe, BlueDungeonTileUnsafe,
    PinkDungeonSlabUnsafe, PinkDungeonTileUnsafe, GreenDungeonSlabUnsafe, GreenDungeonTileUnsafe,
};

/// By repeating pattern.
constexpr Group kLargeFrames[] = {
    {1, {CopperPlating, StoneSlab, TinPlating, MarbleBlock}},
    {2, {
        Cave8Unsafe, LunarBrickWall, Cave8Echo, LunarRustBrickWall, DarkCelestialBrickWall, AstraBrickWall,
        CosmicEmberBrickWall, CryocoreBrickWall, MercuryBrickWall, StarRoyaleBrickWall, HeavenforgeBrickWall,
    }},
};
// clang-format on

} // namespace

// Fills the wall tables from the lists above, then works out a blend for every wall id. The first
// four calls set flags, the fifth stores a number, and the loop needs no list because its data
// comes from WallID::Sets.
void FillWalls() {
    Mark(wallHouse, kHouse);
    Mark(wallLight, kLight);
    Mark(wallLighted, kLighted);
    Mark(wallDungeon, kDungeon);
    // Stores the number that heads each group, not a plain flag: CopperPlating gets 1 and
    // LunarBrickWall gets 2. Cave8Unsafe and Cave8Echo share pattern 2 although only the Echo form
    // is in kHouse, so the pattern says nothing about housing.
    Assign(wallLargeFrames, kLargeFrames);

    // Covers each id from 0 up to but not including Count, so wallBlend must have room for Count
    // entries. No wall is left without a blend, even one that appears in none of the lists.
    for (int wall = 0; wall < WallID::Count; wall++) {
        // May hold a value that is no wall id, which is why it is checked before it is stored.
        const int blendsAs = WallID::Sets::BlendType[wall];
        // A wall without a usable entry blends as itself: if the entry for wall 21 were -1,
        // wallBlend[21] would become 21. The check is against the bounds of wallBlend, so a stored
        // value can itself be used as an index into that table. Only one step is taken; if A
        // blends as B and B as C, then A keeps B.
        wallBlend[wall] = wallBlend.IndexInRange(blendsAs) ? blendsAs : wall;
    }
}

} // namespace sod::Main

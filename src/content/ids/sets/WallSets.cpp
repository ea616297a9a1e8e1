/*
 * Builds constant tables with one slot per wall ID, so that rules can be looked up by ID. Most are
 * yes/no sets that list the walls with a property, while BlendType stores a number per wall. All
 * are constexpr, so they are computed at compile time and depend on no start-up order. The sets
 * are independent of each other: a new wall has to be added to each table whose rule should cover
 * it. The nested Conversion namespace groups walls by material.
 */
#include "content/ids/WallSets.h"

// clang-format off
namespace sod::WallID::Sets {

constexpr Array<bool, Room> CanBeConvertedToGlowingMushroom = Factory.CreateBoolSet({
    JungleUnsafe, Jungle, MudUnsafe, MudWallEcho,
});

// The eight walls that Conversion::Sandstone and Conversion::HardenedSand hold without an Echo
// ending. Their Echo counterparts are left out, so SandstoneEcho does not carry this flag.
constexpr Array<bool, Room> AllowsUndergroundDesertEnemiesToSpawn = Factory.CreateBoolSet({
    Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone, HardenedSand, CorruptHardenedSand,
    HallowHardenedSand, CrimsonHardenedSand,
});

constexpr Array<bool, Room> Transparent = Factory.CreateBoolSet({
    PurpleStainedGlass, YellowStainedGlass, BlueStainedGlass, GreenStainedGlass, RedStainedGlass, OrangeStainedGlass,
});

// One wall each for grass, hardened sand, sandstone and stone. Crimson and Hallow below cover the
// same four materials. Echo walls and numbered ones such as CorruptionUnsafe1 are not flagged in
// any of the three.
constexpr Array<bool, Room> Corrupt = Factory.CreateBoolSet({
    CorruptGrassUnsafe, CorruptHardenedSand, CorruptSandstone, EbonstoneUnsafe,
});

constexpr Array<bool, Room> Crimson = Factory.CreateBoolSet({
    CrimstoneUnsafe, CrimsonGrassUnsafe, CrimsonHardenedSand, CrimsonSandstone,
});

constexpr Array<bool, Room> Hallow = Factory.CreateBoolSet({
    HallowedGrassUnsafe, HallowHardenedSand, HallowSandstone, PearlstoneBrickUnsafe,
});

constexpr Array<bool, Room> AllowsWind = Factory.CreateBoolSet({
    None, BorealWoodFence, EbonwoodFence, IronFence, MetalFence, PalmWoodFence, PearlwoodFence, RichMahoganyFence,
    ShadewoodFence, WoodenFence, WroughtIronFence, BambooFence, AshWoodFence,
});

// The first thirteen entries, None and the twelve fences, repeat AllowsWind, so a new fence has to
// go into both lists to be treated like the others. The rest are the twelve walls of
// Conversion::Grass and two mushroom walls.
constexpr Array<bool, Room> AllowsPlantsToGrow = Factory.CreateBoolSet({
    None, BorealWoodFence, EbonwoodFence, IronFence, MetalFence, PalmWoodFence, PearlwoodFence, RichMahoganyFence,
    ShadewoodFence, WoodenFence, WroughtIronFence, BambooFence, AshWoodFence, GrassUnsafe, JungleUnsafe, FlowerUnsafe,
    Grass, Jungle, Flower, CorruptGrassUnsafe, CrimsonGrassUnsafe, HallowedGrassUnsafe, CorruptGrassEcho,
    CrimsonGrassEcho, HallowedGrassEcho, Mushroom, MushroomUnsafe,
});

// The flag goes by wall and not by material: EbonstoneUnsafe has it, but EbonstoneEcho, its
// partner in BlendType, does not.
constexpr Array<bool, Room> CannotBeReplacedByWallSpread = Factory.CreateBoolSet({
    Wood, SnowWallUnsafe, EbonstoneUnsafe, LihzahrdBrickUnsafe, SandstoneBrick,
});

constexpr Array<bool, Room> WallSpreadStopsAtAir = Factory.CreateBoolSet({GrassUnsafe, SpiderUnsafe});

// The first ID of a row leads it, and the inner braces hold the walls that go with it: GrassUnsafe
// leads Grass, Flower and FlowerUnsafe. No ID stands in two rows, which keeps each wall's group
// unambiguous. The ending does not tell which wall leads: DirtUnsafe1 leads Dirt1Echo, but
// Corruption1Echo leads CorruptionUnsafe1.
constexpr Array<int, Room> BlendType = Factory.CreateGroupedSet<int>(-1, {
    {GrassUnsafe, {Grass, Flower, FlowerUnsafe}},
    {DirtUnsafe, {Dirt, Cave6Unsafe, Cave6Echo}},
    {DirtUnsafe1, {Dirt1Echo}},
    {DirtUnsafe2, {Dirt2Echo}},
    {DirtUnsafe3, {Dirt3Echo}},
    {DirtUnsafe4, {Dirt4Echo}},
    {CaveUnsafe, {Cave1Echo}},
    {Cave2Unsafe, {Cave2Echo}},
    {Cave3Unsafe, {Cave3Echo}},
    {Cave4Unsafe, {Cave4Echo}},
    {Cave5Unsafe, {Cave5Echo}},
    {Cave7Unsafe, {Cave7Echo}},
    {Cave8Unsafe, {Cave8Echo}},
    {RocksUnsafe1, {Rocks1Echo}},
    {RocksUnsafe2, {Rocks2Echo}},
    {RocksUnsafe3, {Rocks3Echo}},
    {RocksUnsafe4, {Rocks4Echo}},
    {LavaUnsafe1, {Lava1Echo}},
    {LavaUnsafe2, {Lava2Echo}},
    {LavaUnsafe3, {Lava3Echo}},
    {LavaUnsafe4, {Lava4Echo}},
    {Stone, {AmethystUnsafe, TopazUnsafe, SapphireUnsafe, EmeraldUnsafe, RubyUnsafe, DiamondUnsafe, AmethystEcho,
        TopazEcho, SapphireEcho, EmeraldEcho, RubyEcho, DiamondEcho}},
    {CorruptGrassEcho, {CorruptGrassUnsafe}},
    {EbonstoneEcho, {EbonstoneUnsafe}},
    {CorruptHardenedSandEcho, {CorruptHardenedSand}},
    {CorruptSandstoneEcho, {CorruptSandstone}},
    {Corruption1Echo, {CorruptionUnsafe1}},
    {Corruption2Echo, {CorruptionUnsafe2}},
    {Corruption3Echo, {CorruptionUnsafe3}},
    {Corruption4Echo, {CorruptionUnsafe4}},
    {Flesh, {CrimsonGrassUnsafe, CrimsonGrassEcho}},
    {CrimstoneEcho, {CrimstoneUnsafe}},
    {CrimsonHardenedSandEcho, {CrimsonHardenedSand}},
    {CrimsonSandstoneEcho, {CrimsonSandstone}},
    {Crimson1Echo, {CrimsonUnsafe1}},
    {Crimson2Echo, {CrimsonUnsafe2}},
    {Crimson3Echo, {CrimsonUnsafe3}},
    {Crimson4Echo, {CrimsonUnsafe4}},
    {HallowedGrassEcho, {HallowedGrassUnsafe}},
    {PearlstoneEcho, {PearlstoneBrickUnsafe}},
    {HallowHardenedSandEcho, {HallowHardenedSand}},
    {HallowSandstoneEcho, {HallowSandstone}},
    {Hallow1Echo, {HallowUnsafe1}},
    {Hallow2Echo, {HallowUnsafe2}},
    {Hallow3Echo, {HallowUnsafe3}},
    {Hallow4Echo, {HallowUnsafe4}},
    {MudWallEcho, {MudUnsafe}},
    {Jungle, {JungleUnsafe}},
    {Jungle1Echo, {JungleUnsafe1}},
    {Jungle2Echo, {JungleUnsafe2}},
    {Jungle3Echo, {JungleUnsafe3}},
    {Jungle4Echo, {JungleUnsafe4}},
    {Hive, {HiveUnsafe}},
    {LihzahrdBrick, {LihzahrdBrickUnsafe}},
    {SnowWallEcho, {SnowWallUnsafe}},
    {IceEcho, {IceUnsafe}},
    {HardenedSandEcho, {HardenedSand}},
    {SandstoneEcho, {Sandstone}},
    {SpiderEcho, {SpiderUnsafe}},
    {Mushroom, {MushroomUnsafe}},
    {Granite, {GraniteUnsafe}},
    {Marble, {MarbleUnsafe}},
    {ObsidianBackEcho, {ObsidianBackUnsafe}},
    {ObsidianBrickUnsafe, {ObsidianBrick}},
    {BlueDungeon, {BlueDungeonUnsafe, BlueDungeonSlabUnsafe, BlueDungeonTileUnsafe}},
    {GreenDungeon, {GreenDungeonUnsafe, GreenDungeonSlabUnsafe, GreenDungeonTileUnsafe}},
    {PinkDungeon, {PinkDungeonUnsafe, PinkDungeonSlabUnsafe, PinkDungeonTileUnsafe}},
});

} // namespace sod::WallID::Sets

namespace sod::WallID::Sets::Conversion {

// The bare name Grass already means this array, even inside its own initializer, so the wall must
// be written WallID::Grass. The same goes for Stone, Dirt, Sandstone and HardenedSand below;
// Jungle and Flower name no array here and need no prefix.
constexpr Array<bool, Room> Grass = Factory.CreateBoolSet({
    GrassUnsafe, JungleUnsafe, FlowerUnsafe, WallID::Grass, Jungle, Flower, CorruptGrassUnsafe, HallowedGrassUnsafe,
    CrimsonGrassUnsafe, CorruptGrassEcho, HallowedGrassEcho, CrimsonGrassEcho,
});

// Plain stone and five pairs of an Unsafe wall with its Echo partner. The gem walls that BlendType
// groups with Stone, such as AmethystUnsafe, are not members.
constexpr Array<bool, Room> Stone = Factory.CreateBoolSet({
    WallID::Stone, Cave7Unsafe, Cave8Unsafe, EbonstoneUnsafe, PearlstoneBrickUnsafe, CrimstoneUnsafe, Cave7Echo,
    Cave8Echo, EbonstoneEcho, PearlstoneEcho, CrimstoneEcho,
});

// Only the two unnumbered walls count as dirt. DirtUnsafe1 to DirtUnsafe4 and Cave6Unsafe are in
// no set of this namespace.
constexpr Array<bool, Room> Dirt = Factory.CreateBoolSet({DirtUnsafe, WallID::Dirt});

constexpr Array<bool, Room> Snow = Factory.CreateBoolSet({SnowWallUnsafe, SnowWallEcho});

constexpr Array<bool, Room> Ice = Factory.CreateBoolSet({IceUnsafe, IceEcho});

constexpr Array<bool, Room> Sandstone = Factory.CreateBoolSet({
    WallID::Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone, SandstoneEcho, CorruptSandstoneEcho,
    HallowSandstoneEcho, CrimsonSandstoneEcho,
});

constexpr Array<bool, Room> HardenedSand = Factory.CreateBoolSet({
    WallID::HardenedSand, CorruptHardenedSand, HallowHardenedSand, CrimsonHardenedSand, HardenedSandEcho,
    CorruptHardenedSandEcho, HallowHardenedSandEcho, CrimsonHardenedSandEcho,
});

// Sandstone and hardened sand without their Corrupt, Hallow and Crimson kinds. Its walls are also
// in the two sets above, so the order of tests matters to code that stops at the first match.
constexpr Array<bool, Room> PureSand = Factory.CreateBoolSet({
    WallID::HardenedSand, WallID::Sandstone, HardenedSandEcho, SandstoneEcho,
});

// NewWall1 to NewWall4 split five families by the number in the name, with an Unsafe and an Echo
// wall from each, so ten walls per set. CorruptionUnsafe2 and Rocks2Echo, for example, are both in
// NewWall2. The numbered Dirt, Cave and Lava walls are in none of the four.
constexpr Array<bool, Room> NewWall1 = Factory.CreateBoolSet({
    CorruptionUnsafe1, CrimsonUnsafe1, HallowUnsafe1, JungleUnsafe1, RocksUnsafe1, Corruption1Echo, Crimson1Echo,
    Hallow1Echo, Jungle1Echo, Rocks1Echo,
});

constexpr Array<bool, Room> NewWall2 = Factory.CreateBoolSet({
    CorruptionUnsafe2, CrimsonUnsafe2, HallowUnsafe2, JungleUnsafe2, RocksUnsafe2, Corruption2Echo, Crimson2Echo,
    Hallow2Echo, Jungle2Echo, Rocks2Echo,
});

constexpr Array<bool, Room> NewWall3 = Factory.CreateBoolSet({
    CorruptionUnsafe3, CrimsonUnsafe3, HallowUnsafe3, JungleUnsafe3, RocksUnsafe3, Corruption3Echo, Crimson3Echo,
    Hallow3Echo, Jungle3Echo, Rocks3Echo,
});

constexpr Array<bool, Room> NewWall4 = Factory.CreateBoolSet({
    CorruptionUnsafe4, CrimsonUnsafe4, HallowUnsafe4, JungleUnsafe4, RocksUnsafe4, Corruption4Echo, Crimson4Echo,
    Hallow4Echo, Jungle4Echo, Rocks4Echo,
});

} // namespace sod::WallID::Sets::Conversion
// clang-format on

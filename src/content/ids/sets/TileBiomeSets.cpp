#include "content/ids/TileSets.h"

// clang-format off
namespace sod::TileID::Sets {

constexpr Array<bool, Room> isDesertBiomeSand = Factory.CreateBoolSet({
    Sand, HardenedSand, Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone,
});

constexpr Array<bool, Room> Clouds = Factory.CreateBoolSet({Cloud, RainCloud, SnowCloud});

constexpr Array<bool, Room> GeneralPlacementTiles = Factory.CreateBoolSet(true, {
    Hive, BlueDungeonBrick, CrackedBlueDungeonBrick, GreenDungeonBrick, CrackedGreenDungeonBrick, PinkDungeonBrick,
    CrackedPinkDungeonBrick, LihzahrdBrick, Crimstone, Ebonsand, Ebonstone, MushroomGrass, SandstoneBrick, Containers,
    ShadowOrbs, Containers2, Heart, LifeCrystalBoulder, ManaCrystal,
});

constexpr Array<bool, Room> CanBeClearedDuringGeneration = Factory.CreateBoolSet(true, {
    Sandstone, CorruptSandstone, CrimsonSandstone, HardenedSand, CorruptHardenedSand, CrimsonHardenedSand,
    DesertFossil, Granite, Marble, LihzahrdBrick, LihzahrdAltar,
});

constexpr Array<int, 10> CorruptCountCollection = IdList({
    CorruptGrass, CorruptJungleGrass, Ebonstone, Ebonsand, CorruptIce, CorruptHardenedSand, CorruptSandstone,
    CorruptVines, CorruptPlants, CorruptThorns,
});

constexpr Array<bool, Room> Corrupt = Factory.CreateBoolSet({
    CorruptGrass, CorruptJungleGrass, Ebonstone, Ebonsand, CorruptIce, CorruptHardenedSand, CorruptSandstone,
    CorruptVines,
});

constexpr Array<int, 9> HallowCountCollection = IdList({
    HallowedGrass, Pearlstone, Pearlsand, HallowedIce, HallowHardenedSand, HallowSandstone, HallowedVines,
    HallowedPlants, HallowedPlants2,
});

constexpr Array<bool, Room> Hallow = Factory.CreateBoolSet({
    HallowedGrass, Pearlstone, Pearlsand, HallowedIce, HallowHardenedSand, HallowSandstone, HallowedVines,
});

constexpr Array<bool, Room> CanGrowCrystalShards = Factory.CreateBoolSet({
    Pearlstone, Pearlsand, HallowedIce, HallowHardenedSand, HallowSandstone,
});

constexpr Array<int, 10> CrimsonCountCollection = IdList({
    CrimsonGrass, CrimsonJungleGrass, Crimstone, Crimsand, FleshIce, CrimsonHardenedSand, CrimsonSandstone,
    CrimsonVines, CrimsonPlants, CrimsonThorns,
});

constexpr Array<bool, Room> Crimson = Factory.CreateBoolSet({
    CrimsonGrass, CrimsonJungleGrass, Crimstone, Crimsand, FleshIce, CrimsonHardenedSand, CrimsonSandstone,
    CrimsonVines,
});

constexpr Array<bool, Room> Ore = Factory.CreateBoolSet({
    Copper, Tin, Iron, Lead, Silver, Tungsten, Gold, Platinum, Demonite, Crimtane, Meteorite, Hellstone, Cobalt,
    Palladium, Mythril, Orichalcum, Adamantite, Titanium, Chlorophyte,
});

constexpr Array<bool, Room> SpreadOverground = Factory.CreateBoolSet({
    Grass, CorruptGrass, CorruptJungleGrass, CorruptThorns, JungleGrass, MushroomGrass, HallowedGrass, CrimsonGrass,
    CrimsonJungleGrass, CrimsonThorns, GolfGrass, GolfGrassHallowed, AshGrass,
});

constexpr Array<bool, Room> SpreadUnderground = Factory.CreateBoolSet({
    CorruptGrass, CorruptJungleGrass, HallowedGrass, CrimsonGrass, CrimsonJungleGrass, JungleGrass, MushroomGrass,
    AshGrass,
});

} // namespace sod::TileID::Sets

namespace sod::TileID::Sets::Conversion {

constexpr Array<bool, Room> MergesWithDirtInASpecialWay = Factory.CreateBoolSet({
    TileID::Grass, CorruptGrass, HallowedGrass, CrimsonGrass, TileID::GolfGrass, GolfGrassHallowed,
});

constexpr Array<bool, Room> JungleGrass = Factory.CreateBoolSet({
    TileID::JungleGrass, CorruptJungleGrass, CrimsonJungleGrass,
});

constexpr Array<bool, Room> MushroomGrass = Factory.CreateBoolSet({TileID::MushroomGrass});

constexpr Array<bool, Room> Grass = Factory.CreateBoolSet({
    TileID::Grass, CorruptGrass, CrimsonGrass, HallowedGrass, TileID::GolfGrass, GolfGrassHallowed,
});

constexpr Array<bool, Room> GolfGrass = Factory.CreateBoolSet({TileID::GolfGrass, GolfGrassHallowed});

constexpr Array<bool, Room> Dirt = Factory.CreateBoolSet({TileID::Dirt});

constexpr Array<bool, Room> Snow = Factory.CreateBoolSet({SnowBlock});

constexpr Array<bool, Room> Stone = Factory.CreateBoolSet({TileID::Stone, Ebonstone, Pearlstone, Crimstone});

constexpr Array<bool, Room> Ice = Factory.CreateBoolSet({IceBlock, CorruptIce, HallowedIce, FleshIce});

constexpr Array<bool, Room> Sand = Factory.CreateBoolSet({TileID::Sand, Ebonsand, Pearlsand, Crimsand});

constexpr Array<bool, Room> HardenedSand = Factory.CreateBoolSet({
    TileID::HardenedSand, CorruptHardenedSand, HallowHardenedSand, CrimsonHardenedSand,
});

constexpr Array<bool, Room> Sandstone = Factory.CreateBoolSet({
    TileID::Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone,
});

constexpr Array<bool, Room> Thorn = Factory.CreateBoolSet({
    CorruptThorns, CrimsonThorns, JungleThorns, DezazudiThorns,
});

constexpr Array<bool, Room> Moss = Factory.CreateBoolSet({
    BlueMoss, BrownMoss, GreenMoss, LavaMoss, PurpleMoss, RedMoss, KryptonMoss, XenonMoss, ArgonMoss, VioletMoss,
    RainbowMoss,
});

constexpr Array<bool, Room> MossBrick = Factory.CreateBoolSet({
    GreenMossBrick, BrownMossBrick, RedMossBrick, BlueMossBrick, PurpleMossBrick, LavaMossBrick, KryptonMossBrick,
    XenonMossBrick, ArgonMossBrick, VioletMossBrick, RainbowMossBrick,
});

} // namespace sod::TileID::Sets::Conversion
// clang-format on

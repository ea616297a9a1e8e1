#include "content/ids/TileSets.h"

// clang-format off
namespace sod::TileID::Sets {

constexpr Array<bool, Count> isDesertBiomeSand = Factory.CreateBoolSet({
    Sand, HardenedSand, Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone,
});

constexpr Array<bool, Count> Clouds = Factory.CreateBoolSet({Cloud, RainCloud, SnowCloud});

constexpr Array<bool, Count> GeneralPlacementTiles = Factory.CreateBoolSet(true, {
    Hive, BlueDungeonBrick, CrackedBlueDungeonBrick, GreenDungeonBrick, CrackedGreenDungeonBrick, PinkDungeonBrick,
    CrackedPinkDungeonBrick, LihzahrdBrick, Crimstone, Ebonsand, Ebonstone, MushroomGrass, SandstoneBrick, Containers,
    ShadowOrbs, Containers2, Heart, LifeCrystalBoulder, ManaCrystal,
});

constexpr Array<bool, Count> CanBeClearedDuringGeneration = Factory.CreateBoolSet(true, {
    Sandstone, CorruptSandstone, CrimsonSandstone, HardenedSand, CorruptHardenedSand, CrimsonHardenedSand,
    DesertFossil, Granite, Marble, LihzahrdBrick, LihzahrdAltar,
});

constexpr Array<int, 10> CorruptCountCollection = IdList({
    CorruptGrass, CorruptJungleGrass, Ebonstone, Ebonsand, CorruptIce, CorruptHardenedSand, CorruptSandstone,
    CorruptVines, CorruptPlants, CorruptThorns,
});

constexpr Array<bool, Count> Corrupt = Factory.CreateBoolSet({
    CorruptGrass, CorruptJungleGrass, Ebonstone, Ebonsand, CorruptIce, CorruptHardenedSand, CorruptSandstone,
    CorruptVines,
});

constexpr Array<int, 9> HallowCountCollection = IdList({
    HallowedGrass, Pearlstone, Pearlsand, HallowedIce, HallowHardenedSand, HallowSandstone, HallowedVines,
    HallowedPlants, HallowedPlants2,
});

constexpr Array<bool, Count> Hallow = Factory.CreateBoolSet({
    HallowedGrass, Pearlstone, Pearlsand, HallowedIce, HallowHardenedSand, HallowSandstone, HallowedVines,
});

constexpr Array<bool, Count> CanGrowCrystalShards = Factory.CreateBoolSet({
    Pearlstone, Pearlsand, HallowedIce, HallowHardenedSand, HallowSandstone,
});

constexpr Array<int, 10> CrimsonCountCollection = IdList({
    CrimsonGrass, CrimsonJungleGrass, Crimstone, Crimsand, FleshIce, CrimsonHardenedSand, CrimsonSandstone,
    CrimsonVines, CrimsonPlants, CrimsonThorns,
});

constexpr Array<bool, Count> Crimson = Factory.CreateBoolSet({
    CrimsonGrass, CrimsonJungleGrass, Crimstone, Crimsand, FleshIce, CrimsonHardenedSand, CrimsonSandstone,
    CrimsonVines,
});

constexpr Array<bool, Count> Ore = Factory.CreateBoolSet({
    Copper, Tin, Iron, Lead, Silver, Tungsten, Gold, Platinum, Demonite, Crimtane, Meteorite, Hellstone, Cobalt,
    Palladium, Mythril, Orichalcum, Adamantite, Titanium, Chlorophyte,
});

constexpr Array<bool, Count> SpreadOverground = Factory.CreateBoolSet({
    Grass, CorruptGrass, CorruptJungleGrass, CorruptThorns, JungleGrass, MushroomGrass, HallowedGrass, CrimsonGrass,
    CrimsonJungleGrass, CrimsonThorns, GolfGrass, GolfGrassHallowed, AshGrass,
});

constexpr Array<bool, Count> SpreadUnderground = Factory.CreateBoolSet({
    CorruptGrass, CorruptJungleGrass, HallowedGrass, CrimsonGrass, CrimsonJungleGrass, JungleGrass, MushroomGrass,
    AshGrass,
});

} // namespace sod::TileID::Sets

namespace sod::TileID::Sets::Conversion {

constexpr Array<bool, Count> MergesWithDirtInASpecialWay = Factory.CreateBoolSet({
    TileID::Grass, CorruptGrass, HallowedGrass, CrimsonGrass, TileID::GolfGrass, GolfGrassHallowed,
});

constexpr Array<bool, Count> JungleGrass = Factory.CreateBoolSet({
    TileID::JungleGrass, CorruptJungleGrass, CrimsonJungleGrass,
});

constexpr Array<bool, Count> MushroomGrass = Factory.CreateBoolSet({TileID::MushroomGrass});

constexpr Array<bool, Count> Grass = Factory.CreateBoolSet({
    TileID::Grass, CorruptGrass, CrimsonGrass, HallowedGrass, TileID::GolfGrass, GolfGrassHallowed,
});

constexpr Array<bool, Count> GolfGrass = Factory.CreateBoolSet({TileID::GolfGrass, GolfGrassHallowed});

constexpr Array<bool, Count> Dirt = Factory.CreateBoolSet({TileID::Dirt});

constexpr Array<bool, Count> Snow = Factory.CreateBoolSet({SnowBlock});

constexpr Array<bool, Count> Stone = Factory.CreateBoolSet({TileID::Stone, Ebonstone, Pearlstone, Crimstone});

constexpr Array<bool, Count> Ice = Factory.CreateBoolSet({IceBlock, CorruptIce, HallowedIce, FleshIce});

constexpr Array<bool, Count> Sand = Factory.CreateBoolSet({TileID::Sand, Ebonsand, Pearlsand, Crimsand});

constexpr Array<bool, Count> HardenedSand = Factory.CreateBoolSet({
    TileID::HardenedSand, CorruptHardenedSand, HallowHardenedSand, CrimsonHardenedSand,
});

constexpr Array<bool, Count> Sandstone = Factory.CreateBoolSet({
    TileID::Sandstone, CorruptSandstone, HallowSandstone, CrimsonSandstone,
});

constexpr Array<bool, Count> Thorn = Factory.CreateBoolSet({
    CorruptThorns, CrimsonThorns, JungleThorns, DezazudiThorns,
});

constexpr Array<bool, Count> Moss = Factory.CreateBoolSet({
    BlueMoss, BrownMoss, GreenMoss, LavaMoss, PurpleMoss, RedMoss, KryptonMoss, XenonMoss, ArgonMoss, VioletMoss,
    RainbowMoss,
});

constexpr Array<bool, Count> MossBrick = Factory.CreateBoolSet({
    GreenMossBrick, BrownMossBrick, RedMossBrick, BlueMossBrick, PurpleMossBrick, LavaMossBrick, KryptonMossBrick,
    XenonMossBrick, ArgonMossBrick, VioletMossBrick, RainbowMossBrick,
});

} // namespace sod::TileID::Sets::Conversion
// clang-format on

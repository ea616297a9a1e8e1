// How tiles give, stop and reflect light.
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/state/TileProperties.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

using namespace TileID;

// clang-format off
constexpr int kBlockLight[] = {
    Dirt, Stone, Grass, Iron, Copper, Gold, Silver, ClosedDoor, Demonite, CorruptGrass, Ebonstone, WoodBlock,
    CorruptThorns, Meteorite, GrayBrick, RedBrick, ClayBlock, BlueDungeonBrick, GreenDungeonBrick, PinkDungeonBrick,
    GoldBrick, SilverBrick, CopperBrick, Cobweb, Vines, Sand, Obsidian, Ash, Hellstone, Mud, JungleGrass, JungleVines,
    Sapphire, Ruby, Emerald, Topaz, Amethyst, Diamond, MushroomGrass, ObsidianBrick, HellstoneBrick, Cobalt, Mythril,
    HallowedGrass, Adamantite, Ebonsand, HallowedVines, Pearlsand, Pearlstone, PearlstoneBrick, IridescentBrick,
    Mudstone, CobaltBrick, MythrilBrick, Silt, ActiveStoneBlock, InactiveStoneBlock, Traps, DemoniteBrick,
    CandyCaneBlock, GreenCandyCaneBlock, SnowBlock, SnowBrick, AdamantiteBeam, SandstoneBrick, EbonstoneBrick,
    RedStucco, YellowStucco, GreenStucco, GrayStucco, Ebonwood, RichMahogany, Pearlwood, RainbowBrick, IceBlock,
    CorruptIce, HallowedIce, Stalactite, Tin, Lead, Tungsten, Platinum, PineTree, TinBrick, TungstenBrick,
    PlatinumBrick, GreenMoss, BrownMoss, RedMoss, BlueMoss, PurpleMoss, CactusBlock, MushroomBlock, LivingWood,
    LeafBlock, SlimeBlock, BoneBlock, FleshBlock, FrozenSlimeBlock, Asphalt, CrimsonGrass, FleshIce, Sunplate,
    Crimstone, Crimtane, CrimsonVines, IceBrick, Shadewood, Chlorophyte, Palladium, Orichalcum, Titanium, Slush, Hive,
    LihzahrdBrick, HoneyBlock, CrispyHoneyBlock, Crimsand, Teleporter, PalladiumColumn, BubblegumBlock, Titanstone,
    PumpkinBlock, HayBlock, SpookyWood, Cog, StoneSlab, SandStoneSlab, CopperPlating, DynastyWood, RedDynastyShingles,
    BlueDynastyShingles, Coralstone, BorealWood, PalmWood, TinPlating, Waterfall, Lavafall, ConfettiBlack, Honeyfall,
    ChlorophyteBrick, CrimtaneBrick, ShroomitePlating, MartianConduitPlating, CrimsonThorns, MarbleBlock, Marble,
    Granite, GraniteBlock, MeteoriteBrick, PinkSlimeBlock, LavaMoss, VineFlowers, LivingMahogany, LivingMahoganyLeaves,
    CrystalBlock, TrapdoorClosed, TallGateClosed, Sandstone, HardenedSand, CorruptHardenedSand, CrimsonHardenedSand,
    CorruptSandstone, CrimsonSandstone, HallowHardenedSand, HallowSandstone, DesertFossil, FossilOre, LunarOre,
    LunarBrick, LunarBlockSolar, LunarBlockVortex, LunarBlockNebula, LunarBlockStardust, ConveyorBeltLeft,
    ConveyorBeltRight, TeamBlockRed, TeamBlockGreen, TeamBlockBlue, TeamBlockYellow, TeamBlockPink, TeamBlockWhite,
    SandFallBlock, IronBrick, LeadBrick, LesionBlock, GolfGrass, CrimstoneBrick, SmoothSandstone,
    CrackedBlueDungeonBrick, CrackedGreenDungeonBrick, CrackedPinkDungeonBrick, GolfGrassHallowed, ShellPile,
    AntiPortalBlock, Spider, SolarBrick, VortexBrick, NebulaBrick, StardustBrick, GoldStarryGlassBlock,
    BlueStarryGlassBlock, GreenMossBrick, BrownMossBrick, RedMossBrick, BlueMossBrick, PurpleMossBrick, LavaMossBrick,
    KryptonMoss, KryptonMossBrick, XenonMoss, XenonMossBrick, ArgonMoss, ArgonMossBrick, Seaweed, GrateClosed,
    BambooBlock, LargeBambooBlock, AmberStoneBlock, AccentSlab, VioletMoss, VioletMossBrick, RainbowMoss,
    RainbowMossBrick, AshGrass, AshWood, ReefBlock, ShimmerBlock, CorruptJungleGrass, CrimsonJungleGrass, PoopBlock,
    ShimmerBrick, DirtiestBlock, LunarRustBrick, DarkCelestialBrick, AstraBrick, CosmicEmberBrick, CryocoreBrick,
    MercuryBrick, StarRoyaleBrick, HeavenforgeBrick, AncientBlueBrick, AncientGreenBrick, AncientPinkBrick,
    AncientGoldBrick, AncientSilverBrick, AncientCopperBrick, AncientObsidianBrick, AncientHellstoneBrick,
    AncientCobaltBrick, AncientMythrilBrick, LavaMossBlock, ArgonMossBlock, KryptonMossBlock, XenonMossBlock,
    VioletMossBlock, RainbowMossBlock,
};

constexpr int kLighted[] = {
    Torches, Furnaces, Platforms, Saplings, Demonite, DemonAltar, Sunflower, ShadowOrbs, Candles, Chandeliers,
    Jackolanterns, Meteorite, HangingLanterns, WaterCandle, Hellstone, JunglePlants, MushroomGrass, MushroomPlants,
    MushroomTrees, HellstoneBrick, Hellforge, MatureHerbs, BloomingHerbs, Lampposts, Lamps, ChineseLanterns,
    CookingPots, SkullLanterns, Candelabras, HallowedGrass, CrystalBall, DiscoBall, Crystals, AdamantiteForge,
    DemoniteBrick, HolidayLights, RainbowBrick, ChristmasTree, PlatinumCandelabra, PlatinumCandle, LongMoss,
    MushroomBlock, Crimtane, Cannon, Campfire, LihzahrdAltar, DezazudiBulb, AmethystGemspark, TopazGemspark,
    SapphireGemspark, EmeraldGemspark, RubyGemspark, DiamondGemspark, AmberGemspark, FireflyinaBottle,
    LightningBuginaBottle, GlowingSnailCage, GlassKiln, BlueJellyfishBowl, GreenJellyfishBowl, PinkJellyfishBowl,
    Lavafall, LivingFire, LivingCursedFire, LivingDemonFire, LivingFrostFire, LivingIchor, LivingUltrabrightFire,
    ChlorophyteBrick, CrimtaneBrick, ShroomitePlating, MushroomStatue, MartianConduitPlating, BewitchingTable, Sundial,
    MeteoriteBrick, PeaceCandle, LavaMoss, LavaLamp, CageEnchantedNightcrawler, Fireplace, LunarBlockSolar,
    LunarBlockVortex, LunarBlockNebula, LunarBlockStardust, WireBulb, DefendersForge, VoidVault, SolarBrick,
    VortexBrick, NebulaBrick, StardustBrick, LavaMossBrick, Cattail, MushroomVines, KryptonMoss, KryptonMossBrick,
    XenonMoss, XenonMossBrick, ArgonMoss, ArgonMossBrick, PottedPlants2, PlasmaLamp, PinkFairyJar, GreenFairyJar,
    BlueFairyJar, SoulBottles, MushroomBeam, HellButterflyJar, LavaflyinaBottle, MagmaSnailCage, BrazierSuspended,
    VolcanoSmall, VolcanoLarge, TeleportationPylon, LavafishBowl, PottedLavaPlants, PottedLavaPlantTendrils,
    TruffleWormCage, EmpressButterflyJar, VioletMoss, VioletMossBrick, RainbowMoss, RainbowMossBrick, AshGrass, TreeAsh,
    AshPlants, AshVines, ShadowCandle, GlowTulip, ShimmerMonolith, ShimmerBlock, ShimmerflyinaBottle, Moondial,
    ShimmerBrick, AncientHellstoneBrick, LavaMossBlock, ArgonMossBlock, KryptonMossBlock, XenonMossBlock,
    VioletMossBlock, RainbowMossBlock,
};

constexpr int kFlame[] = {
    Torches, Candles, Chandeliers, Jackolanterns, HangingLanterns, WaterCandle, Lamps, SkullLanterns, Candelabras,
    PlatinumCandelabra, PlatinumCandle, PeaceCandle, ShadowCandle,
};

constexpr int kShine2[] = {
    Iron, Copper, Gold, Silver, Heart, Containers, Demonite, Ebonstone, GoldBrick, SilverBrick, CopperBrick, Sapphire,
    Ruby, Emerald, Topaz, Amethyst, Diamond, Cobalt, Mythril, Adamantite, Pearlstone, CobaltBrick, MythrilBrick,
    SnowBlock, IceBlock, CorruptIce, HallowedIce, Tin, Lead, Tungsten, Platinum, ExposedGems, Crimtane, Chlorophyte,
    Palladium, Orichalcum, Titanium, AmethystGemspark, TopazGemspark, SapphireGemspark, EmeraldGemspark, RubyGemspark,
    DiamondGemspark, AmberGemspark, ChlorophyteBrick, CrimtaneBrick, ShroomitePlating, MeteoriteBrick, FossilOre,
    FakeContainers, Containers2, FakeContainers2, AmberStoneBlock, ManaCrystal, AncientGoldBrick, AncientSilverBrick,
    AncientCopperBrick, AncientCobaltBrick, AncientMythrilBrick,
};

constexpr int kSpelunker[] = {
    Iron, Copper, Gold, Silver, Heart, Containers, Pots, Meteorite, Sapphire, Ruby, Emerald, Topaz, Amethyst, Diamond,
    MatureHerbs, BloomingHerbs, Statues, Cobalt, Mythril, Adamantite, Tin, Lead, Tungsten, Platinum, ExposedGems,
    Chlorophyte, Palladium, Orichalcum, Titanium, DyePlants, LifeFruit, Painting3X3, Painting6X4, Painting2X3,
    Painting3X2, AlphabetStatues, MushroomStatue, DesertFossil, FossilOre, FakeContainers, Containers2, FakeContainers2,
    CatBast, BoulderStatue, AmberStoneBlock, ManaCrystal,
};

/// Solid tiles stop sunlight, but for these.
constexpr int kSolidButSunlit[] = {
    Platforms, Spikes, Glass, Cloud, RainCloud, WoodenSpikes, Confetti, Bubble, TallGateClosed, SnowFallBlock,
    SnowCloud, EchoBlock, Grate,
};

constexpr int kOpenButShading[] = {
    OpenDoor, TrapdoorOpen, TallGateOpen, StinkbugHousingBlocker, StinkbugHousingBlockerEcho,
};

/// By how rarely they sparkle.
constexpr Group kShine[] = {
    {300, {Heart, Crystals, ManaCrystal}},
    {400, {MasterTrophyBase}},
    {500, {ExposedGems, Chlorophyte}},
    {600, {CrystalBall}},
    {825, {Titanium}},
    {850, {Adamantite}},
    {875, {Orichalcum}},
    {900, {Sapphire, Ruby, Emerald, Topaz, Amethyst, Diamond, Mythril, AmberStoneBlock}},
    {925, {Palladium}},
    {950, {Cobalt}},
    {975, {Platinum}},
    {1000, {Gold, FossilOre}},
    {1025, {Tungsten}},
    {1050, {Silver}},
    {1075, {Lead}},
    {1100, {Copper, MetalBars}},
    {1125, {Tin}},
    {1150, {Iron, Demonite, Crimtane}},
    {1200, {Containers, FakeContainers, Containers2, FakeContainers2}},
    {1800, {MythrilBrick, ShroomitePlating, AncientMythrilBrick}},
    {1850, {CobaltBrick, AncientCobaltBrick}},
    {1900, {GoldBrick, CrimtaneBrick, MeteoriteBrick, AncientGoldBrick}},
    {2000, {SilverBrick, ChlorophyteBrick, AncientSilverBrick}},
    {2100, {CopperBrick, AncientCopperBrick}},
    {8000, {PearlstoneBrick}},
    {9000, {HallowedGrass, HallowedPlants, Pearlsand, Pearlstone}},
};

/// By glow texture; crystals glow by a rule of their own.
constexpr Group kGlowMasks[] = {
    {-2, {Crystals}},
    {GlowMaskID::CannonTile, {Cannon}},
    {GlowMaskID::MartianConduitPlatingTile, {MartianConduitPlating}},
    {GlowMaskID::MeteorBrick, {MeteoriteBrick}},
    {GlowMaskID::LavaMoss, {LavaMoss}},
    {GlowMaskID::LavaLampTile, {LavaLamp}},
    {GlowMaskID::LunarMonolith, {LunarMonolith}},
    {GlowMaskID::WireBulb, {WireBulb}},
    {GlowMaskID::WireBulb, {PixelBox}},
    {GlowMaskID::VoidMonolith, {VoidMonolith}},
    {GlowMaskID::LavaMossBrick, {LavaMossBrick}},
    {GlowMaskID::KryptonMoss, {KryptonMoss}},
    {GlowMaskID::KryptonMossBrick, {KryptonMossBrick}},
    {GlowMaskID::XenonMoss, {XenonMoss}},
    {GlowMaskID::XenonMossBrick, {XenonMossBrick}},
    {GlowMaskID::ArgonMoss, {ArgonMoss}},
    {GlowMaskID::ArgonMossBrick, {ArgonMossBrick}},
    {GlowMaskID::VioletMoss, {VioletMoss}},
    {GlowMaskID::VioletMossBrick, {VioletMossBrick}},
    {GlowMaskID::RainbowMoss, {RainbowMoss}},
    {GlowMaskID::RainbowMossBrick, {RainbowMossBrick}},
    {GlowMaskID::AshGrass, {AshGrass}},
    {GlowMaskID::ShimmerMonolith, {ShimmerMonolith}},
    {GlowMaskID::ShimmerBlock, {ShimmerBlock}},
    {GlowMaskID::ShimmerBrick, {ShimmerBrick}},
    {GlowMaskID::LavaMossBlock, {LavaMossBlock}},
    {GlowMaskID::ArgonMossBlock, {ArgonMossBlock}},
    {GlowMaskID::KryptonMossBlock, {KryptonMossBlock}},
    {GlowMaskID::XenonMossBlock, {XenonMossBlock}},
    {GlowMaskID::VioletMossBlock, {VioletMossBlock}},
    {GlowMaskID::RainbowMossBlock, {RainbowMossBlock}},
};
// clang-format on

} // namespace

void FillTileLight() {
    Mark(tileBlockLight, kBlockLight);
    Mark(tileLighted, kLighted);
    Mark(tileFlame, kFlame);
    Mark(tileShine2, kShine2);
    Mark(tileSpelunker, kSpelunker);

    tileNoSunLight = tileSolid;
    Mark(tileNoSunLight, kSolidButSunlit, false);
    Mark(tileNoSunLight, kOpenButShading);

    Assign(tileShine, kShine);
    tileGlowMask.Fill(-1);
    Assign(tileGlowMask, kGlowMasks);
}

} // namespace sod::Main

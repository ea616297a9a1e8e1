// Platforms, shelves, bottled lights and ornamental blocks.

#include "game/items/recipes/table/RecipeTable.h"

#include "content/ids/ItemID.h"
#include "content/ids/RecipeGroupID.h"
#include "content/ids/TileID.h"

namespace sod::RecipeTable {

using namespace ItemID;

namespace {

// Hands Declare the platforms and, at the end, four shelves. Each row turns one unit of material
// into 2 pieces, so 50 Wood gives 100 WoodPlatform. The material is often not the plain block the
// name suggests: StonePlatform takes GrayBrick, CoralPlatform takes ReefBlock and
// SandstonePlatform takes SmoothSandstone.
void AddPlatforms() {
    // WoodPlatform has no kAnyWood, in contrast to the campfires. PalmWood, BorealWood and other
    // woods have platforms of their own, so the plain row stays tied to Wood. Wood alone also
    // leads to LivingWoodPlatform, WoodShelf and DungeonShelf: LivingLoom sets the first apart,
    // while the two shelves have identical requirements and differ only in the result.
    // BalloonPlatform writes SillyBalloonGreen and attaches the Balloons group, with kByHand and
    // kPlain filling the two fields before it.
    static constexpr Row kRows[] = {
        {{WoodPlatform, 2}, {Wood}},
        {{StonePlatform, 2}, {GrayBrick}},
        {{PalmWoodPlatform, 2}, {PalmWood}},
        {{BorealWoodPlatform, 2}, {BorealWood}},
        {{RichMahoganyPlatform, 2}, {RichMahogany}},
        {{EbonwoodPlatform, 2}, {Ebonwood}},
        {{ShadewoodPlatform, 2}, {Shadewood}},
        {{PearlwoodPlatform, 2}, {Pearlwood}},
        {{CactusPlatform, 2}, {Cactus}},
        {{GlassPlatform, 2}, {Glass}},
        {{PumpkinPlatform, 2}, {Pumpkin}},
        {{SpookyPlatform, 2}, {SpookyWood}},
        {{BonePlatform, 2}, {Bone}},
        {{MushroomPlatform, 2}, {GlowingMushroom}},
        {{SlimePlatform, 2}, {SlimeBlock}},
        {{SteampunkPlatform, 2}, {Cog}},
        {{SkywarePlatform, 2}, {SunplateBlock}},
        {{LivingWoodPlatform, 2}, {Wood}, TileID::LivingLoom},
        {{HoneyPlatform, 2}, {HoneyBlock}},
        {{ObsidianPlatform, 2}, {ObsidianBrick}},
        {{MeteoritePlatform, 2}, {MeteoriteBrick}},
        {{GranitePlatform, 2}, {GraniteBlock}},
        {{MarblePlatform, 2}, {MarbleBlock}},
        {{MartianPlatform, 2}, {MartianConduitPlating}},
        {{CrystalPlatform, 2}, {CrystalBlock}},
        {{SpiderPlatform, 2}, {SpiderBlock}},
        {{DynastyPlatform, 2}, {DynastyWood}},
        {{LihzahrdPlatform, 2}, {LihzahrdBrick}},
        {{FleshPlatform, 2}, {FleshBlock}},
        {{LesionPlatform, 2}, {LesionBlock}},
        {{FrozenPlatform, 2}, {IceBlock}},
        {{SolarPlatform, 2}, {SolarBrick}},
        {{VortexPlatform, 2}, {VortexBrick}},
        {{NebulaPlatform, 2}, {NebulaBrick}},
        {{StardustPlatform, 2}, {StardustBrick}},
        {{SandstonePlatform, 2}, {SmoothSandstone}},
        {{BambooPlatform, 2}, {BambooBlock}},
        {{CoralPlatform, 2}, {ReefBlock}},
        {{BalloonPlatform, 2}, {SillyBalloonGreen}, kByHand, kPlain, {&RecipeGroupID::Balloons}},
        {{AshWoodPlatform, 2}, {AshWood}},
        {{EchoPlatform, 2}, {EchoBlock}},
        {{BlueBrickPlatform, 2}, {BlueBrick}},
        {{GreenBrickPlatform, 2}, {GreenBrick}},
        {{PinkBrickPlatform, 2}, {PinkBrick}},
        {{WoodShelf, 2}, {Wood}, TileID::BoneWelder, kNeedGraveyardBiome},
        {{BrassShelf, 2}, {CopperBrick}, TileID::BoneWelder, kNeedGraveyardBiome},
        {{DungeonShelf, 2}, {Wood}, TileID::BoneWelder, kNeedGraveyardBiome},
        {{MetalShelf, 2}, {TinBrick}, TileID::BoneWelder, kNeedGraveyardBiome},
    };
    // The four shelves close the table and are the only rows in it that use BoneWelder and
    // kNeedGraveyardBiome.
    Declare(kRows);
}

// Hands Declare the bottled lights, lanterns, droppers, fall blocks and starry glass. The fall and
// glass blocks come in pairs of rows: one makes the block at CrystalBall, the next turns a block
// into 4 walls at WorkBenches. Adding a new block of this kind therefore means adding two rows.
void AddLanternsAndFalls() {
    // Some rows share their ingredients and station, so the flag alone tells them apart: Glass at
    // CrystalBall becomes WaterfallBlock with kNeedWater, LavafallBlock with kNeedLava and
    // HoneyfallBlock with kNeedHoney. The three liquid droppers work the same way from
    // EmptyDropper. Sand and snow are listed as ingredients instead, so SandFallBlock and
    // SnowFallBlock need no such flag. Gold and blue starry glass cost the same, 10 Glass and a
    // FallenStar for 10 blocks, which can become 40 walls.
    static constexpr Row kRows[] = {
        {StarinaBottle, {Bottle, FallenStar}},
        {FireflyinaBottle, {Bottle, Firefly}},
        {LightningBuginaBottle, {Bottle, LightningBug}},
        {LavaflyinaBottle, {Bottle, Lavafly}},
        {ShimmerflyinaBottle, {Bottle, Shimmerfly}},
        {SoulBottleLight, {Bottle, SoulofLight}},
        {SoulBottleNight, {Bottle, SoulofNight}},
        {SoulBottleFlight, {Bottle, SoulofFlight}},
        {SoulBottleSight, {Bottle, SoulofSight}},
        {SoulBottleMight, {Bottle, SoulofMight}},
        {SoulBottleFright, {Bottle, SoulofFright}},
        {HeartLantern, {LifeCrystal, {Chain, 4}}},
        {ChineseLantern, {{Silk, 5}, Torch}, TileID::WorkBenches},
        {TikiTorch, {Torch, {Wood, 3}}, TileID::WorkBenches, kAnyWood},
        {LampPost, {{IronBar, 3}, {Glass, 2}, Torch}, TileID::Anvils, kAnyIronBar},
        {SkullLantern, {{Bone, 10}, Torch}, TileID::WorkBenches},
        {{MagicSandDropper, 3}, {{EmptyDropper, 3}, SandBlock}, TileID::CrystalBall, kAnySand},
        {MagicWaterDropper, {EmptyDropper}, TileID::CrystalBall, kNeedWater},
        {MagicLavaDropper, {EmptyDropper}, TileID::CrystalBall, kNeedLava},
        {MagicHoneyDropper, {EmptyDropper}, TileID::CrystalBall, kNeedHoney},
        {WaterfallBlock, {Glass}, TileID::CrystalBall, kNeedWater},
        {{WaterfallWall, 4}, {WaterfallBlock}, TileID::WorkBenches},
        {LavafallBlock, {Glass}, TileID::CrystalBall, kNeedLava},
        {{LavafallWall, 4}, {LavafallBlock}, TileID::WorkBenches},
        {HoneyfallBlock, {Glass}, TileID::CrystalBall, kNeedHoney},
        {{HoneyfallWall, 4}, {HoneyfallBlock}, TileID::WorkBenches},
        {SandFallBlock, {Glass, SandBlock}, TileID::CrystalBall},
        {{SandFallWall, 4}, {SandFallBlock}, TileID::WorkBenches},
        {SnowFallBlock, {Glass, SnowBlock}, TileID::CrystalBall},
        {{SnowFallWall, 4}, {SnowFallBlock}, TileID::WorkBenches},
        {{GoldStarryGlassBlock, 10}, {{Glass, 10}, FallenStar}, TileID::CrystalBall},
        {{GoldStarryGlassWall, 4}, {GoldStarryGlassBlock}, TileID::WorkBenches},
        {{BlueStarryGlassBlock, 10}, {{Glass, 10}, FallenStar}, TileID::CrystalBall},
        {{BlueStarryGlassWall, 4}, {BlueStarryGlassBlock}, TileID::WorkBenches},
    };
    // MagicSandDropper converts 3 droppers with one SandBlock, while the liquid droppers convert
    // one at a time and use up no extra item.
    Declare(kRows);
}

// Hands Declare the decorative walls, the two confetti blocks and a balloon bundle. Wall rows give
// 4 walls per unit of material at WorkBenches. Most of them also carry kNeedGraveyardBiome;
// EchoWall, RainbowBrickWall and the two confetti walls do not.
void AddOrnamentalWalls() {
    // The jungle rows are ordered by seed rather than by number: Jungle1Echo and Jungle3Echo take
    // GrassSeeds, Jungle2Echo and Jungle4Echo take JungleGrassSeeds. ConfettiBlock and
    // ConfettiBlockBlack have the same ingredients and station, so holding one Confetti and one
    // Glass satisfies both rows but pays for only one block. PartyBundleOfBalloonTile needs one
    // balloon of each of three colours and attaches no group, so three pink ones do not match.
    static constexpr Row kRows[] = {
        {{EchoWall, 4}, {EchoBlock}, TileID::WorkBenches},
        {{AmethystEcho, 4}, {AmethystStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{TopazEcho, 4}, {TopazStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{SapphireEcho, 4}, {SapphireStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{EmeraldEcho, 4}, {EmeraldStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{RubyEcho, 4}, {RubyStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{DiamondEcho, 4}, {DiamondStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{AmberStoneWallEcho, 4}, {AmberStoneBlock}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Cave1Echo, 4}, {GreenMoss}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Cave2Echo, 4}, {BrownMoss}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Cave3Echo, 4}, {RedMoss}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Cave4Echo, 4}, {BlueMoss}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Cave5Echo, 4}, {PurpleMoss}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{SpiderEcho, 4}, {Cobweb}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Jungle1Echo, 4}, {GrassSeeds}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Jungle3Echo, 4}, {GrassSeeds}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Jungle2Echo, 4}, {JungleGrassSeeds}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{Jungle4Echo, 4}, {JungleGrassSeeds}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{HardenedSandWall, 4}, {HardenedSand}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{CorruptHardenedSandWall, 4}, {CorruptHardenedSand}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{CrimsonHardenedSandWall, 4}, {CrimsonHardenedSand}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{HallowHardenedSandWall, 4}, {HallowHardenedSand}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{CorruptSandstoneWall, 4}, {CorruptSandstone}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{CrimsonSandstoneWall, 4}, {CrimsonSandstone}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{HallowSandstoneWall, 4}, {HallowSandstone}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{DesertFossilWall, 4}, {DesertFossil}, TileID::WorkBenches, kNeedGraveyardBiome},
        {{RainbowBrickWall, 4}, {RainbowBrick}, TileID::WorkBenches},
        {ConfettiBlock, {Confetti, Glass}, TileID::CrystalBall},
        {{ConfettiWall, 4}, {ConfettiBlock}, TileID::WorkBenches},
        {ConfettiBlockBlack, {Confetti, Glass}, TileID::CrystalBall},
        {{ConfettiWallBlack, 4}, {ConfettiBlockBlack}, TileID::WorkBenches},
        {PartyBundleOfBalloonTile, {SillyBalloonTiedPink, SillyBalloonTiedPurple, SillyBalloonTiedGreen}},
    };
    Declare(kRows);
}

// Hands Declare the shell piles, candles, a combined book, AcornAxe and a cloud wall. The table
// shows how alternatives are marked: the first ShellPileBlock row, from Seashell, is unflagged,
// and the five other materials carry kNotDecraftable. WaterCandle and AcornAxe follow the same
// rule with their second rows.
void AddShellPilesAndCandles() {
    // Flags combine with |, so one row can hold a condition and a marker, as in kNeedWater |
    // kNotDecraftable. ShadowCandle pairs DemoniteBar with kCorruption and CrimtaneBar with
    // kCrimson; swapping just one half would tie a bar to the other flag. DontHurtComboBook
    // attaches two groups, CritterGuides and NatureGuides, for its two ingredients, which shows
    // that the fifth field is a list and not a single group.
    static constexpr Row kRows[] = {
        {{ShellPileBlock, 4}, {Seashell}, TileID::HeavyWorkBench},
        {{ShellPileBlock, 4}, {JunoniaShell}, TileID::HeavyWorkBench, kNotDecraftable},
        {{ShellPileBlock, 4}, {LightningWhelkShell}, TileID::HeavyWorkBench, kNotDecraftable},
        {{ShellPileBlock, 4}, {TulipShell}, TileID::HeavyWorkBench, kNotDecraftable},
        {{ShellPileBlock, 4}, {Starfish}, TileID::HeavyWorkBench, kNotDecraftable},
        {{ShellPileBlock, 4}, {Coral}, TileID::HeavyWorkBench, kNotDecraftable},
        {WaterCandle, {Candle}, TileID::CrystalBall, kNeedWater},
        {WaterCandle, {PlatinumCandle}, TileID::CrystalBall, kNeedWater | kNotDecraftable},
        {ShadowCandle, {{DemoniteBar, 3}, Torch}, TileID::WorkBenches, kNeedGraveyardBiome | kCorruption},
        {ShadowCandle, {{CrimtaneBar, 3}, Torch}, TileID::WorkBenches, kNeedGraveyardBiome | kCrimson},
        {DontHurtComboBook,
         {DontHurtCrittersBook, DontHurtNatureBook},
         TileID::WorkBenches,
         kPlain,
         {&RecipeGroupID::CritterGuides, &RecipeGroupID::NatureGuides}},
        {AcornAxe, {StaffofRegrowth, CopperAxe, {JungleSpores, 12}, {Vine, 3}}, TileID::WorkBenches},
        {AcornAxe, {StaffofRegrowth, TinAxe, {JungleSpores, 12}, {Vine, 3}}, TileID::WorkBenches, kNotDecraftable},
        {{CloudWall, 4}, {Cloud}, TileID::WorkBenches},
    };
    Declare(kRows);
}

} // namespace

// The only entry point to these four tables. They are split by theme, not by dependency:
// CloudWall, for example, sits in the last table although other walls are in the third.
void AddPlatformsAndOrnaments() {
    AddPlatforms();
    AddLanternsAndFalls();
    AddOrnamentalWalls();
    AddShellPilesAndCandles();
}

} // namespace sod::RecipeTable

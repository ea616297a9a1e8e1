/*
 * Throws one puff of dust for the wall of a cell, with the dust kind chosen from the wall type.
 * KillWall_MakeWallDust handles the walls whose dust needs a colour of its own and passes the rest
 * to DustOf, which rolls between kinds for mixed walls and otherwise reads a table built at
 * compile time. A wall that belongs to none of these groups yields kNoDust, and nothing is thrown.
 * The type is read from the tile at each call, so a caller must throw the dust before it changes
 * the wall.
 */
#include "content/ids/DustID.h"
#include "content/ids/WallID.h"
#include "game/entities/DustPool.h"
#include "game/state/GenRandom.h"
#include "game/state/Pulses.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/PlainTileDust.h"
#include "game/world/editing/StyleTables.h"
#include "game/world/editing/Walls.h"

namespace sod::WorldGen {
namespace {

/// Wallpapers, sails and bamboo throw none.
constexpr auto kDustByWall = TableOfGroups<WallID::Room>(
    {
        {DustID::Dirt,
         {WallID::DirtUnsafe,
          WallID::Dirt,
          WallID::Cave6Unsafe,
          WallID::Cave7Unsafe,
          WallID::SpiderUnsafe,
          WallID::LihzahrdBrick,
          WallID::CaveWall,
          WallID::CaveWall2,
          WallID::Sandstone,
          WallID::DirtUnsafe1,
          WallID::DirtUnsafe2,
          WallID::DirtUnsafe3,
          WallID::DirtUnsafe4,
          WallID::JungleUnsafe1,
          WallID::JungleUnsafe2,
          WallID::JungleUnsafe4,
          WallID::HardenedSand,
          WallID::DesertFossil,
          WallID::SillyBalloonPinkWall,
          WallID::SillyBalloonPurpleWall,
          WallID::SillyBalloonGreenWall,
          WallID::SmoothSandstone,
          WallID::Spider,
          WallID::Cave6Echo,
          WallID::Cave7Echo,
          WallID::SpiderEcho,
          WallID::CaveWall1Echo,
          WallID::CaveWall2Echo,
          WallID::MarbleEchoUnused,
          WallID::GraniteEchoUnused,
          WallID::SandstoneEcho,
          WallID::Dirt1Echo,
          WallID::Dirt2Echo,
          WallID::Dirt3Echo,
          WallID::Dirt4Echo,
          WallID::Jungle1Echo,
          WallID::Jungle2Echo,
          WallID::Jungle4Echo,
          WallID::HardenedSandEcho,
          WallID::DesertFossilEcho,
          WallID::PoopWall}},
        {DustID::Stone, {WallID::Stone,          WallID::GrayBrick,         WallID::RedBrick,
                         WallID::Gray,           WallID::AmethystUnsafe,    WallID::TopazUnsafe,
                         WallID::SapphireUnsafe, WallID::EmeraldUnsafe,     WallID::RubyUnsafe,
                         WallID::DiamondUnsafe,  WallID::CaveUnsafe,        WallID::Cave2Unsafe,
                         WallID::Cave3Unsafe,    WallID::Cave4Unsafe,       WallID::Cave5Unsafe,
                         WallID::MetalFence,     WallID::Cave8Unsafe,       WallID::JungleUnsafe3,
                         WallID::RocksUnsafe1,   WallID::RocksUnsafe2,      WallID::RocksUnsafe3,
                         WallID::RocksUnsafe4,   WallID::CogWall,           WallID::AmethystEcho,
                         WallID::TopazEcho,      WallID::SapphireEcho,      WallID::EmeraldEcho,
                         WallID::RubyEcho,       WallID::DiamondEcho,       WallID::Cave1Echo,
                         WallID::Cave2Echo,      WallID::Cave3Echo,         WallID::Cave4Echo,
                         WallID::Cave5Echo,      WallID::Cave8Echo,         WallID::Jungle3Echo,
                         WallID::Rocks1Echo,     WallID::Rocks2Echo,        WallID::Rocks3Echo,
                         WallID::Rocks4Echo,     WallID::AmberStoneWallEcho}},
        {DustID::Wood, {WallID::Wood, WallID::LivingWood, WallID::WoodenFence, WallID::LivingWoodUnsafe}},
        {DustID::DungeonBlue,
         {WallID::BlueDungeonUnsafe, WallID::BlueDungeon, WallID::BlueDungeonSlabUnsafe, WallID::BlueDungeonTileUnsafe,
          WallID::BlueDungeonSlab, WallID::BlueDungeonTile, WallID::AncientBlueBrickWall}},
        {DustID::DungeonGreen,
         {WallID::GreenDungeonUnsafe, WallID::GreenDungeon, WallID::GreenDungeonSlabUnsafe,
          WallID::GreenDungeonTileUnsafe, WallID::GreenDungeonSlab, WallID::GreenDungeonTile,
          WallID::AncientGreenBrickWall}},
        {DustID::DungeonPink,
         {WallID::PinkDungeonUnsafe, WallID::PinkDungeon, WallID::PinkDungeonSlabUnsafe, WallID::PinkDungeonTileUnsafe,
          WallID::PinkDungeonSlab, WallID::PinkDungeonTile, WallID::AncientPinkBrickWall}},
        {DustID::Gold, {WallID::GoldBrick, WallID::AncientGoldBrickWall}},
        {DustID::Silver, {WallID::SilverBrick, WallID::AncientSilverBrickWall}},
        {DustID::Copper, {WallID::CopperBrick, WallID::CopperPlating, WallID::AncientCopperBrickWall}},
        {DustID::Hellstone, {WallID::HellstoneBrickUnsafe, WallID::HellstoneBrick, WallID::AncientHellstoneBrickWall}},
        {DustID::ObsidianBrick, {WallID::ObsidianBrickUnsafe, WallID::ObsidianBrick, WallID::AncientObsidianBrickWall}},
        {DustID::Mud, {WallID::MudUnsafe, WallID::IridescentBrick, WallID::MudWallEcho}},
        {DustID::Glass,
         {WallID::Glass, WallID::Waterfall, WallID::Lavafall, WallID::Confetti, WallID::ConfettiBlack,
          WallID::Honeyfall, WallID::SandFall, WallID::SnowFall, WallID::GoldStarryGlassWall,
          WallID::BlueStarryGlassWall}},
        {DustID::Pearlsand,
         {WallID::PearlstoneBrick, WallID::PearlstoneBrickUnsafe, WallID::SnowBrick, WallID::SnowWallUnsafe,
          WallID::StoneSlab, WallID::PearlstoneEcho, WallID::SnowWallEcho}},
        {DustID::Ash, {WallID::MudstoneBrick, WallID::DiscWall, WallID::AshWood, WallID::AshWoodFence}},
        {DustID::Cobalt, {WallID::CobaltBrick, WallID::AncientCobaltBrickWall}},
        {DustID::Mythril, {WallID::MythrilBrick, WallID::GreenCandyCane, WallID::AncientMythrilBrickWall}},
        {DustID::Adamantite, {WallID::CandyCane, WallID::AdamantiteBeam}},
        {DustID::Corruption, {WallID::DemoniteBrick}},
        {DustID::Sand, {WallID::SandstoneBrick, WallID::YellowStucco}},
        {DustID::Obsidian,
         {WallID::EbonstoneBrick, WallID::ObsidianBackUnsafe, WallID::CorruptionUnsafe1, WallID::CorruptionUnsafe2,
          WallID::CorruptionUnsafe3, WallID::CorruptionUnsafe4, WallID::CorruptHardenedSand, WallID::CorruptSandstone,
          WallID::HallowSandstone, WallID::ObsidianBackEcho, WallID::Corruption1Echo, WallID::Corruption2Echo,
          WallID::Corruption3Echo, WallID::Corruption4Echo, WallID::CorruptHardenedSandEcho,
          WallID::CorruptSandstoneEcho, WallID::HallowSandstoneEcho}},
        {DustID::Bone, {WallID::RedStucco, WallID::Mushroom, WallID::Bone, WallID::MushroomUnsafe}},
        {DustID::Grass, {WallID::GreenStucco}},
        {DustID::Ebonwood, {WallID::Ebonwood, WallID::EbonwoodFence}},
        {DustID::t_PearlWood, {WallID::RichMaogany, WallID::Pearlwood, WallID::RichMahoganyFence}},
        {DustID::Tin, {WallID::TinBrick, WallID::TinPlating}},
        {DustID::Tungsten, {WallID::TungstenBrick}},
        {DustID::Platinum, {WallID::PlatinumBrick}},
        {DustID::GrassBlades,
         {WallID::LivingLeaf, WallID::GrassUnsafe, WallID::FlowerUnsafe, WallID::Grass, WallID::Flower}},
        {DustID::JunglePlants, {WallID::JungleUnsafe, WallID::Jungle, WallID::Cactus}},
        {DustID::HallowedPlants, {WallID::HallowedGrassUnsafe, WallID::HallowedGrassEcho}},
        {DustID::Ice, {WallID::IceUnsafe, WallID::IceBrick, WallID::IceEcho}},
        {DustID::Cloud, {WallID::Cloud}},
        {DustID::Blood, {WallID::Flesh, WallID::CrimsonGrassUnsafe}},
        {DustID::Shadewood, {WallID::Shadewood, WallID::ShadewoodFence}},
        {DustID::t_Honey, {WallID::HiveUnsafe, WallID::Hive}},
        {DustID::t_Lihzahrd, {WallID::LihzahrdBrickUnsafe}},
        {DustID::GemAmethyst, {WallID::PurpleStainedGlass, WallID::AmethystGemspark, WallID::AmethystGemsparkOff}},
        {DustID::GemTopaz, {WallID::YellowStainedGlass, WallID::TopazGemsparkOff, WallID::TopazGemspark}},
        {DustID::GemSapphire, {WallID::BlueStainedGlass, WallID::SapphireGemsparkOff, WallID::SapphireGemspark}},
        {DustID::GemEmerald, {WallID::GreenStainedGlass, WallID::EmeraldGemspark, WallID::EmeraldGemsparkOff}},
        {DustID::GemRuby, {WallID::RedStainedGlass, WallID::RubyGemsparkOff, WallID::RubyGemspark}},
        {DustID::Palladium, {WallID::PalladiumColumn}},
        {DustID::Orichalcum, {WallID::BubblegumBlock}},
        {DustID::Titanium, {WallID::TitanstoneBlock}},
        {DustID::Pumpkin, {WallID::Pumpkin}},
        {DustID::Hay, {WallID::Hay}},
        {DustID::SpookyWood, {WallID::SpookyWood}},
        {DustID::HallowedTree, {WallID::PearlwoodFence}},
        {DustID::DynastyWall, {WallID::WhiteDynasty, WallID::BlueDynasty}},
        {DustID::Iron, {WallID::IronFence, WallID::IronBrick}},
        {DustID::t_BorealWood, {WallID::BorealWood, WallID::BorealWoodFence}},
        {DustID::PalmWood, {WallID::PalmWood, WallID::PalmWoodFence}},
        {DustID::GemAmber, {WallID::AmberGemspark, WallID::AmberGemsparkOff}},
        {DustID::GemDiamond, {WallID::DiamondGemspark, WallID::DiamondGemsparkOff}},
        {DustID::Chlorophyte, {WallID::ChlorophyteBrick}},
        {DustID::Crimstone,
         {WallID::CrimtaneBrick, WallID::CrimsonUnsafe1, WallID::CrimsonUnsafe2, WallID::CrimsonUnsafe3,
          WallID::CrimsonUnsafe4, WallID::Crimson1Echo, WallID::Crimson2Echo, WallID::Crimson3Echo,
          WallID::Crimson4Echo}},
        {DustID::Shroomite, {WallID::ShroomitePlating}},
        {DustID::Electric, {WallID::MartianConduit, WallID::EchoWall}},
        {DustID::Marble, {WallID::MarbleUnsafe, WallID::MarbleBlock, WallID::Marble}},
        {DustID::Granite, {WallID::GraniteUnsafe, WallID::GraniteBlock, WallID::Granite}},
        {DustID::CorruptPlants,
         {WallID::HallowUnsafe2, WallID::HallowHardenedSand, WallID::Hallow2Echo, WallID::HallowHardenedSandEcho}},
        {DustID::CavernRubble,
         {WallID::CrimsonHardenedSand, WallID::CrimsonSandstone, WallID::CrimsonHardenedSandEcho,
          WallID::CrimsonSandstoneEcho}},
        {DustID::LunarOre, {WallID::LunarBrickWall}},
        {DustID::Lead, {WallID::LeadBrick}},
        {DustID::CorruptGibs, {WallID::LesionBlock}},
        {DustID::Torch, {WallID::SolarBrick}},
        {DustID::GreenTorch, {WallID::VortexBrick}},
        {DustID::PinkTorch, {WallID::NebulaBrick}},
        {DustID::IceTorch, {WallID::StardustBrick}},
        {DustID::OrangeStainedGlass, {WallID::OrangeStainedGlass}},
        {DustID::WroughtIron, {WallID::WroughtIronFence}},
        {DustID::CrimsonWater, {WallID::CrimsonGrassEcho}},
        {DustID::Venom, {WallID::ReefWall}},
        {DustID::ShimmerSplash, {WallID::ShimmerBlockWall, WallID::ShimmerBrickWall}},
        {DustID::LunarRust, {WallID::LunarRustBrickWall}},
        {DustID::DarkCelestial, {WallID::DarkCelestialBrickWall}},
        {DustID::Astra, {WallID::AstraBrickWall}},
        {DustID::CosmicEmber, {WallID::CosmicEmberBrickWall}},
        {DustID::Cryocore, {WallID::CryocoreBrickWall}},
        {DustID::Mercury, {WallID::MercuryBrickWall}},
        {DustID::StarRoyale, {WallID::StarRoyaleBrickWall}},
        {DustID::Heavenforge, {WallID::HeavenforgeBrickWall}},
        {DustID::LavaMoss, {WallID::LavaMossBlockWall}},
        {DustID::ArgonMoss, {WallID::ArgonMossBlockWall}},
        {DustID::KryptonMoss, {WallID::KryptonMossBlockWall}},
        {DustID::XenonMoss, {WallID::XenonMossBlockWall}},
        {DustID::VioletMoss, {WallID::VioletMossBlockWall}},
    },
    kNoDust);

// Picks one of two dust kinds with even odds. Each call draws once from genRand(), so a wall that
// throws ten puffs gets ten separate rolls and tends to show a mixture of both kinds.
int Either(int first, int second) {
    // Next(2) gives 0 or 1: 0 takes the first kind and 1 the second. Swapping the arguments at a
    // call keeps the odds but changes which dust a given random state produces.
    return genRand().Next(2) == 0 ? first : second;
}

// Finds the dust kind for one puff, or kNoDust. Two calls for the same wall may give different
// kinds, so take the result once and use that value for both the test and the throw. The default
// case indexes the table with the wall type, which therefore has to lie within the table.
int DustOf(int wall) {
    // The cases are tried before the table, so a wall listed in both would take its dust from the
    // switch and its table entry would have no effect. A wall belongs here when it needs a roll,
    // and in the table when it has one fixed kind.
    switch (wall) {
    // The Unsafe and Echo types share a case so that they break alike. EbonstoneBrick does not
    // roll: the table gives it Obsidian.
    case WallID::EbonstoneUnsafe:
    case WallID::EbonstoneEcho:
        return Either(DustID::Corruption, DustID::Stone);
    // A roll of 0 gives Wood and 1 gives Stone, the kinds that the table gives singly to walls
    // such as LivingWood and GrayBrick.
    case WallID::Planked:
        return Either(DustID::Wood, DustID::Stone);
    // The first kind is the same as for ebonstone, but the second is CorruptPlants, so these walls
    // cannot join that case.
    case WallID::CorruptGrassUnsafe:
    case WallID::CorruptGrassEcho:
        return Either(DustID::Corruption, DustID::CorruptPlants);
    // Stone comes first here, unlike in the ebonstone case, so a roll of 0 gives Stone. The brick
    // rolls as well, whereas CrimtaneBrick has the fixed kind Crimstone in the table.
    case WallID::CrimstoneUnsafe:
    case WallID::CrimstoneBrick:
    case WallID::CrimstoneEcho:
        return Either(DustID::Stone, DustID::Crimstone);
    // One puff is either Gold or CorruptIce; the mixture appears only over the several puffs of a
    // hit.
    case WallID::ArcaneRunes:
        return Either(DustID::Gold, DustID::CorruptIce);
    // Torch is also the fixed kind of SolarBrick in the table. Here it makes up about half of the
    // puffs, with t_Meteor for the rest.
    case WallID::MeteoriteBrick:
        return Either(DustID::Torch, DustID::t_Meteor);
    // The numbered Hallow walls do not follow one rule: 1 and 3 roll pink or purple shards, 4
    // rolls pink or blue, and 2 has the fixed kind CorruptPlants in the table. A change for one
    // number does not carry over to the others.
    case WallID::HallowUnsafe1:
    case WallID::HallowUnsafe3:
    case WallID::Hallow1Echo:
    case WallID::Hallow3Echo:
        return Either(DustID::PinkCrystalShard, DustID::PurpleCrystalShard);
    // Only the second kind differs from the case above, so merging the two would lose either the
    // blue shards of 4 or the purple ones of 1 and 3.
    case WallID::HallowUnsafe4:
    case WallID::Hallow4Echo:
        return Either(DustID::PinkCrystalShard, DustID::BlueCrystalShard);
    // All four numbers take the same pair, in the Unsafe and the Echo types alike, so a new dust
    // for one of them needs a case of its own.
    case WallID::LavaUnsafe1:
    case WallID::LavaUnsafe2:
    case WallID::LavaUnsafe3:
    case WallID::LavaUnsafe4:
    case WallID::Lava1Echo:
    case WallID::Lava2Echo:
    case WallID::Lava3Echo:
    case WallID::Lava4Echo:
        return Either(DustID::CavernRubble, DustID::CrimsonPlants);
    case WallID::RainbowStainedGlass:
        // The upper bound of Next is exclusive, and the + 1 lets GreenMoss itself come up. The
        // roll covers every id from GemSapphire to GreenMoss, so it depends on the numeric order
        // of DustID: renumbering or inserting ids in that span changes what this wall throws.
        return genRand().Next(DustID::GemSapphire, DustID::GreenMoss + 1);
    case WallID::Crystal:
        // Both ends are included here too. BlueCrystalShard has to be the lower id of the two for
        // the range to hold.
        return genRand().Next(DustID::BlueCrystalShard, DustID::PurpleCrystalShard + 1);
    default:
        // This path draws nothing from the generator. A wall in no group holds kNoDust, the last
        // argument of TableOfGroups, which the caller must test for before it throws anything.
        return kDustByWall[wall];
    }
}

} // namespace

// Throws a single puff; ThrowWallDust repeats the call for more. The wall type comes from
// tileCache while i and j only place the dust, so both have to describe the same cell.
void KillWall_MakeWallDust(int i, int j, Tile tileCache) {
    const int wall = tileCache.wall();
    // These two walls are tested before DustOf because they need a colour and a change to the dust
    // once it exists, and DustOf can return only a kind.
    if (wall == WallID::RainbowBrick || wall == WallID::RainbowMossBlockWall) {
        // The colour is read from Main's Disco values at the moment of the call, so puffs thrown
        // at different times can differ in colour.
        const Color rainbow(Main::DiscoR, Main::DiscoG, Main::DiscoB);
        // DustInCell returns the index of the new dust in Main::dust, and that index is how the
        // flag reaches it, since noGravity is not among the arguments.
        Main::dust[DustInCell(i, j, DustID::RainbowTorch, 100, rainbow, 0.75f)].noGravity = true;
    } else if (wall == WallID::Slime) {
        // The colour is fixed at red 0, green 80, blue 255 and alpha 100. The returned index is
        // dropped because nothing about this dust is changed afterwards.
        DustInCell(i, j, DustID::TintableDust, 75, Color(0, 80, 255, 100), 0.75f);
    } else if (const int dust = DustOf(wall); dust != kNoDust) {
        // The kind was rolled once in the condition above, so the one compared with kNoDust is the
        // one thrown. A second call of DustOf could roll another kind and would advance the
        // generator again.
        DustInCell(i, j, dust);
    }
}

} // namespace sod::WorldGen

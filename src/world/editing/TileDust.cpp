// The dust that a struck tile throws.

#include "content/ids/TileSets.h"
#include "content/ids/TorchLight.h"
#include "game/state/GameRandom.h"
#include "game/state/Limits.h"
#include "game/state/Pulses.h"
#include "render/particles/DustPool.h"
#include "world/editing/CellEffects.h"
#include "world/editing/Debris.h"
#include "world/editing/KillTile.h"
#include "world/editing/PlainTileDust.h"
#include "world/editing/StyleTables.h"
#include "worldgen/GenRandom.h"

namespace sod::WorldGen {
namespace {

// Tints the dust of the slime block, the slime work bench and the slime platform. The last number
// is the alpha.
constexpr Color kBlueSlime(0, 80, 255, 100);
constexpr Color kFrozenSlime(97, 200, 255, 100);
// These style numbers count steps in the tile's sheet, and each tile has its own step: work
// benches frameX / 36, platforms frameY / 18, long moss frameX / 22. Work bench 8 therefore covers
// frameX 288 to 323, platform 20 covers frameY 360 to 377, and moss 10 covers frameX 220 to 241.
constexpr int kSlimeWorkBenchStyle = 8;
constexpr int kSlimePlatformStyle = 20;
constexpr int kCrystalPlatformStyle = 30;
constexpr int kRainbowMossStyle = 10;

// Tiles that the default branch of MixedDust answers with glass one time in three and with no dust
// otherwise. A tile that has a case of its own in that switch does not get as far as this set, and
// one that is in neither goes on to PlainTileDust.
constexpr auto kGlassCages = TileID::Sets::Factory.CreateBoolSet({TileID::BunnyCage,
                                                                  TileID::SquirrelCage,
                                                                  TileID::MallardDuckCage,
                                                                  TileID::DuckCage,
                                                                  TileID::BirdCage,
                                                                  TileID::BlueJay,
                                                                  TileID::CardinalCage,
                                                                  TileID::FishBowl,
                                                                  TileID::SnailCage,
                                                                  TileID::GlowingSnailCage,
                                                                  TileID::MonarchButterflyJar,
                                                                  TileID::PurpleEmperorButterflyJar,
                                                                  TileID::RedAdmiralButterflyJar,
                                                                  TileID::UlyssesButterflyJar,
                                                                  TileID::SulphurButterflyJar,
                                                                  TileID::TreeNymphButterflyJar,
                                                                  TileID::ZebraSwallowtailButterflyJar,
                                                                  TileID::JuliaButterflyJar,
                                                                  TileID::ScorpionCage,
                                                                  TileID::BlackScorpionCage,
                                                                  TileID::FrogCage,
                                                                  TileID::MouseCage,
                                                                  TileID::PenguinCage,
                                                                  TileID::WormCage,
                                                                  TileID::BlueJellyfishBowl,
                                                                  TileID::GreenJellyfishBowl,
                                                                  TileID::PinkJellyfishBowl,
                                                                  TileID::GrasshopperCage,
                                                                  TileID::GoldBirdCage,
                                                                  TileID::GoldBunnyCage,
                                                                  TileID::GoldButterflyCage,
                                                                  TileID::GoldFrogCage,
                                                                  TileID::GoldGrasshopperCage,
                                                                  TileID::GoldMouseCage,
                                                                  TileID::GoldWormCage,
                                                                  TileID::CageEnchantedNightcrawler,
                                                                  TileID::CageBuggy,
                                                                  TileID::CageGrubby,
                                                                  TileID::CageSluggy,
                                                                  TileID::SquirrelOrangeCage,
                                                                  TileID::SquirrelGoldCage,
                                                                  TileID::GoldGoldfishBowl,
                                                                  TileID::BlackDragonflyJar,
                                                                  TileID::BlueDragonflyJar,
                                                                  TileID::GreenDragonflyJar,
                                                                  TileID::OrangeDragonflyJar,
                                                                  TileID::RedDragonflyJar,
                                                                  TileID::YellowDragonflyJar,
                                                                  TileID::GoldDragonflyJar,
                                                                  TileID::MaggotCage,
                                                                  TileID::RatCage,
                                                                  TileID::LadybugCage,
                                                                  TileID::OwlCage,
                                                                  TileID::PupfishBowl,
                                                                  TileID::GoldLadybugCage,
                                                                  TileID::TurtleCage,
                                                                  TileID::TurtleJungleCage,
                                                                  TileID::GrebeCage,
                                                                  TileID::SeagullCage,
                                                                  TileID::WaterStriderCage,
                                                                  TileID::GoldWaterStriderCage,
                                                                  TileID::SeahorseCage,
                                                                  TileID::GoldSeahorseCage,
                                                                  TileID::PinkFairyJar,
                                                                  TileID::GreenFairyJar,
                                                                  TileID::BlueFairyJar,
                                                                  TileID::HellButterflyJar,
                                                                  TileID::MagmaSnailCage,
                                                                  TileID::LavafishBowl,
                                                                  TileID::AmethystBunnyCage,
                                                                  TileID::TopazBunnyCage,
                                                                  TileID::SapphireBunnyCage,
                                                                  TileID::EmeraldBunnyCage,
                                                                  TileID::RubyBunnyCage,
                                                                  TileID::DiamondBunnyCage,
                                                                  TileID::AmberBunnyCage,
                                                                  TileID::AmethystSquirrelCage,
                                                                  TileID::TopazSquirrelCage,
                                                                  TileID::SapphireSquirrelCage,
                                                                  TileID::EmeraldSquirrelCage,
                                                                  TileID::RubySquirrelCage,
                                                                  TileID::DiamondSquirrelCage,
                                                                  TileID::AmberSquirrelCage,
                                                                  TileID::TruffleWormCage,
                                                                  TileID::EmpressButterflyJar,
                                                                  TileID::StinkbugCage,
                                                                  TileID::ScarletMacawCage,
                                                                  TileID::BlueMacawCage,
                                                                  TileID::ToucanCage,
                                                                  TileID::YellowCockatielCage,
                                                                  TileID::GrayCockatielCage});
// Tiles for which KillTile_GetTileDustAmount gives 0. It looks here in its default branch alone,
// so a tile with its own case there keeps that case's count. KillTile_MakeTileDust does not
// consult the set; the caller has to honour the count.
constexpr auto kDustless = TileID::Sets::Factory.CreateBoolSet({TileID::CrystalBall,
                                                                TileID::Boulder,
                                                                TileID::Sinks,
                                                                TileID::AmmoBox,
                                                                TileID::BoneWelder,
                                                                TileID::FleshCloningVat,
                                                                TileID::GlassKiln,
                                                                TileID::LihzahrdFurnace,
                                                                TileID::LivingLoom,
                                                                TileID::SkyMill,
                                                                TileID::IceMachine,
                                                                TileID::SteampunkBoiler,
                                                                TileID::HoneyDispenser,
                                                                TileID::BewitchingTable,
                                                                TileID::AlchemyTable,
                                                                TileID::WaterDrip,
                                                                TileID::LavaDrip,
                                                                TileID::HoneyDrip,
                                                                TileID::FishingCrate,
                                                                TileID::SandDrip,
                                                                TileID::RollingCactus,
                                                                TileID::LesionStation,
                                                                TileID::PlasmaLamp,
                                                                TileID::FogMachine,
                                                                TileID::VolcanoSmall,
                                                                TileID::VolcanoLarge,
                                                                TileID::MasterTrophyBase,
                                                                TileID::StinkbugHousingBlocker,
                                                                TileID::StinkbugHousingBlockerEcho,
                                                                TileID::TNTBarrel,
                                                                TileID::BouncyBoulder,
                                                                TileID::LifeCrystalBoulder});

// Next(chance) gives 0 to chance - 1, so the rare dust comes up one time in that many, and a
// chance of 2 is an even split. Both dusts are worked out before the call: a roll nested in an
// argument is taken first, even if its result is then dropped.
int OneIn(int chance, int rare, int usual) {
    return genRand().Next(chance) == 0 ? rare : usual;
}

int AshTreeDust() {
    // Both rolls are taken on each call, the bark first. Torch dust comes up 1 time in 12, smoke
    // in 11/12 of 1/10, about 9%, and ash in the remaining 82.5%. Dropping or reordering a roll
    // changes the numbers that later users of genRand() get.
    const int bark = OneIn(10, DustID::Smoke, DustID::Ash);
    return OneIn(12, DustID::Torch, bark);
}

/// The tiles that are a mixture of two materials.
std::optional<int> MixedDust(int type) {
    // The answer has three forms: a dust, kNoDust when the tile throws nothing this time, and
    // nullopt when the tile is no mixture. Only nullopt lets OrdinaryDust go on to PlainTileDust,
    // so the last two must not be exchanged.
    switch (type) {
    case TileID::Grass:
    case TileID::GolfGrass:
        return OneIn(2, DustID::Dirt, DustID::Grass);
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return OneIn(2, DustID::Dirt, DustID::HallowedPlants);
    case TileID::CorruptGrass:
    case TileID::CorruptPlants:
    case TileID::CorruptJungleGrass:
        return OneIn(2, Debris::Demonite, DustID::CorruptPlants);
    case TileID::Ebonstone:
        return OneIn(2, Debris::Demonite, DustID::Stone);
    case TileID::Sunflower:
        return OneIn(2, DustID::GrassBlades, Debris::Sunflower);
    case TileID::CorruptThorns:
        return OneIn(2, Debris::Demonite, Debris::CorruptThorns);
    case TileID::Meteorite:
    case TileID::MeteoriteBrick:
        return OneIn(2, DustID::Torch, DustID::t_Meteor);
    case TileID::Hellstone:
    case TileID::HellstoneBrick:
    case TileID::Hellforge:
    case TileID::AncientHellstoneBrick:
        return OneIn(2, DustID::Torch, Debris::Hellstone);
    case TileID::Crimtane:
    case TileID::CrimstoneBrick:
        return OneIn(2, DustID::Stone, Debris::Crimstone);
    case TileID::ImbuingStation:
        return OneIn(2, Debris::Wood, Debris::Glass);
    case TileID::BubbleMachine:
        return OneIn(2, DustID::Stone, Debris::Glass);
    case TileID::ReefBlock:
        return OneIn(2, DustID::PinkSlime, Debris::Reef);
    case TileID::ChristmasTree:
        // Half of the calls give no dust, so about half of the amount asked for is seen.
        return OneIn(2, Debris::PineTree, kNoDust);
    case TileID::Larva:
        return OneIn(3, DustID::Bone, Debris::HoneyBlock);
    case TileID::DezazudiBulb:
        return OneIn(3, Debris::JungleBulb, Debris::DezazudiThorns);
    case TileID::AshGrass:
        return OneIn(6, DustID::Ash, DustID::Vuvazaz);
    case TileID::Chandeliers:
    case TileID::HangingLanterns:
        // Both outcomes are the same, but the roll still takes a number from genRand(); without it
        // later draws would shift.
        return OneIn(2, kNoDust, kNoDust);
    case TileID::TreeAsh:
        return AshTreeDust();
    case TileID::CrystalBlock:
        // The upper bound of Next is not included, hence the + 1, without which the purple shard
        // would never come up. This needs the shard ids to follow each other from blue to purple.
        return genRand().Next(DustID::BlueCrystalShard, DustID::PurpleCrystalShard + 1);
    case TileID::Pigronata:
        // Adds 0 to 3, so four ids from Confetti onwards are in use. The roll is on Main::rand()
        // and leaves genRand() where it was.
        return DustID::Confetti + Main::rand().Next(4);
    case TileID::TreeTopaz:
    case TileID::TreeAmethyst:
    case TileID::TreeSapphire:
    case TileID::TreeEmerald:
    case TileID::TreeRuby:
    case TileID::TreeDiamond:
    case TileID::TreeAmber:
        // The distance from TreeTopaz is the index into the list, so the gems must stand in the
        // order of the tile ids. The gem comes up one time in ten and stone in the other nine.
        return OneIn(10,
                     ByStyle(type - TileID::TreeTopaz,
                             {DustID::GemTopaz, DustID::GemAmethyst, DustID::GemSapphire, DustID::GemEmerald,
                              DustID::GemRuby, DustID::GemDiamond, DustID::GemAmber},
                             DustID::Stone),
                     DustID::Stone);
    default:
        // Reached by each tile without a case above, so this line decides between a glass cage and
        // nullopt.
        return kGlassCages[type] ? std::optional(OneIn(3, Debris::Glass, kNoDust)) : std::nullopt;
    }
}

// Chooses by the place of the frame in the tile's sheet, since one tile type holds heaps of many
// materials. ByBand gets limits in ascending order, each with the dust for the frames up to it,
// then the dust for frames past the last limit. A new band has to go in at its place in the order.
// Types not listed give nullopt, so that the next function is asked.
std::optional<int> RubbleDust(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::Pots:
    case TileID::PotsEcho:
        // Pots are told apart by frameY alone. A frameY of 80 lies between the limits 71 and 90
        // and gives stone; 100 lies between 90 and 143 and gives clay again.
        return ByBand(
            frameY, {{71, Debris::Clay},   {90, DustID::Stone},        {143, Debris::Clay},  {234, Debris::Cobalt},
                     {251, Debris::Clay},  {358, Debris::DungeonPot},  {359, Debris::Clay},  {466, DustID::Bone},
                     {467, Debris::Clay},  {574, DustID::Ash},         {575, Debris::Clay},  {790, DustID::CorruptGibs},
                     {791, Debris::Clay},  {898, DustID::Blood},       {899, Debris::Clay},  {1006, DustID::Dirt},
                     {1007, Debris::Clay}, {1114, DustID::t_Lihzahrd}, {1115, Debris::Clay}, {1222, DustID::MarblePot},
                     {1223, Debris::Clay}, {1330, DustID::DesertPot}},
            Debris::Clay);
    case TileID::SmallPiles:
    case TileID::SmallPiles1x1Echo:
        // Both tiles use frameX alone. Stone and dirt come back in several bands because the sheet
        // is not sorted by material, so bands with the same dust cannot be merged.
        return ByBand(frameX,
                      {{107, DustID::Stone},
                       {215, DustID::Dirt},
                       {503, DustID::Bone},
                       {593, DustID::Stone},
                       {647, DustID::Dirt},
                       {863, DustID::Ice},
                       {971, DustID::Web},
                       {1079, DustID::DesertPot},
                       {1187, DustID::Granite},
                       {1295, DustID::Marble},
                       {1313, DustID::Dirt},
                       {1385, DustID::Sand}},
                      DustID::Dirt);
    case TileID::SmallPiles2x1Echo:
        // These piles fill several rows of the sheet, so the limits are style numbers and not
        // pixels: 53 styles to a row, 36 pixels to a style. With frameX 72 and frameY 18 the style
        // is 53 * 1 + 2 = 55, which lies between 52 and 58 and gives marble. The divisions must
        // come before the multiplication, as they drop the offset inside a frame.
        return ByBand(53 * (frameY / 18) + frameX / 36,
                      {{5, DustID::Stone},     {15, DustID::Bone},        {16, DustID::Copper},
                       {17, DustID::Silver},   {18, DustID::Gold},        {19, DustID::GemAmethyst},
                       {20, DustID::GemTopaz}, {21, DustID::GemSapphire}, {22, DustID::GemEmerald},
                       {23, DustID::GemRuby},  {24, DustID::GemDiamond},  {30, DustID::Ice},
                       {32, Debris::Wood},     {33, DustID::Iron},        {37, DustID::Web},
                       {40, DustID::Stone},    {46, DustID::DesertPot},   {52, DustID::Granite},
                       {58, DustID::Marble},   {61, DustID::Dirt},        {64, DustID::Sand}},
                      DustID::Dirt);
    case TileID::LargePiles:
        // The limits are pixels of frameX. The echo tile below has a similar list with other
        // limits, and the two cannot be shared: frameX 1350 is gold here, between 1332 and 1386,
        // but wood there, between 1187 and 1403.
        return ByBand(frameX,
                      {{360, DustID::Bone},
                       {846, DustID::Stone},
                       {954, DustID::Copper},
                       {1062, DustID::Silver},
                       {1170, DustID::Gold},
                       {1332, DustID::Dirt},
                       {1386, DustID::Gold}},
                      DustID::Ice);
    case TileID::LargePilesEcho:
        return ByBand(frameX,
                      {{377, DustID::Bone},
                       {863, DustID::Stone},
                       {971, DustID::Copper},
                       {1079, DustID::Silver},
                       {1187, DustID::Gold},
                       {1403, Debris::Wood},
                       {1889, DustID::Ice}},
                      DustID::Dirt);
    case TileID::LargePiles2:
        // Pixels of frameX again, while the echo tile below counts styles over several rows.
        // Frames past the last limit are marble.
        return ByBand(frameX,
                      {{144, DustID::Stone},
                       {306, Debris::Mud},
                       {468, DustID::Ash},
                       {738, DustID::Web},
                       {970, DustID::Stone},
                       {1132, DustID::t_Lihzahrd},
                       {1348, DustID::Stone},
                       {1564, DustID::Dirt},
                       {1890, DustID::Sluggy},
                       {2196, DustID::Granite}},
                      DustID::Marble);
    case TileID::LargePiles2Echo:
        // Counts 35 styles to a row, each 54 wide and 36 high. With frameX 108 and frameY 36 the
        // style is 2 + 35 = 37, between the limits 34 and 40, which gives granite.
        return ByBand(frameX / 54 + 35 * (frameY / 36),
                      {{2, DustID::Stone},
                       {5, Debris::Mud},
                       {8, DustID::Ash},
                       {13, DustID::Web},
                       {17, DustID::Stone},
                       {20, DustID::t_Lihzahrd},
                       {28, Debris::Cavern},
                       {34, DustID::DesertPot},
                       {40, DustID::Granite},
                       {46, DustID::Marble},
                       {49, DustID::Dirt},
                       {51, DustID::Grass},
                       {54, DustID::Bone}},
                      DustID::Dirt);
    case TileID::Stalactite:
        // Each style takes 54 pixels, so the frames within it share a dust: frameX 108 to 161 is
        // style 2, web.
        return ByStyle(frameX / 54,
                       {DustID::Ice, DustID::Stone, DustID::Web, DustID::t_Honey, DustID::Stone, Debris::Demonite,
                        Debris::Crimstone, DustID::Sluggy, DustID::Granite, DustID::Marble},
                       DustID::Stone);
    case TileID::BeachPiles:
        // Below the first row the column is added to the id, so frameX 36 gives RedStarfish + 2.
        // The starfish dusts must therefore have ids in a row, in the order of the sheet.
        return frameY == 0 ? DustID::BeachShell : DustID::RedStarfish + frameX / 18;
    default:
        return std::nullopt;
    }
}

int PumpkinDust(int frameX) {
    // The share of pumpkin dust grows with the frame. Below 72 it is all blades; from 72 to 107
    // pumpkin comes up one time in three; from 108 to 143 one time in two; from 144 on three times
    // in four. In the last step the arguments are swapped, which makes blades the rare dust. The
    // first step takes no roll.
    if (frameX < 72) {
        return DustID::GrassBlades;
    }
    return frameX < 144 ? OneIn(frameX < 108 ? 3 : 2, Debris::PumpkinBlock, DustID::GrassBlades)
                        : OneIn(4, DustID::GrassBlades, Debris::PumpkinBlock);
}

// Second in OrdinaryDust's order. Most of these tiles keep their species in frameX, each with its
// own width for a frame, so the divisor has to fit the tile: 18 for herbs, 54 for saplings, 22 for
// long moss, 34 for dye plants. A wrong divisor would pick a neighbour's dust without any error.
std::optional<int> PlantDust(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::ImmatureHerbs:
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
        // The three stages of growth share one list, so a herb throws the same dust at any age. A
        // frameX of 90 is style 5, torch dust.
        return ByStyle(frameX / 18,
                       {DustID::GrassBlades, DustID::GrassBlades, Debris::Wood, DustID::CorruptPlants,
                        DustID::SeaOatsOasis, DustID::Torch, Debris::Shiverthorn},
                       DustID::Dirt);
    case TileID::Saplings:
        return ByStyle(frameX / 54,
                       {Debris::Wood, Debris::BorealTree, DustID::t_PearlWood, Debris::Ebonwood, Debris::CrimsonTree,
                        Debris::Pearlwood},
                       Debris::Wood);
    case TileID::LongMoss:
        // The list covers styles 0 to 9. Style 10, the rainbow moss, does not come this far,
        // because KillTile_MakeTileDust takes it out beforehand and gives it a colour.
        return ByStyle(frameX / 22,
                       {DustID::GreenMoss, DustID::BrownMoss, DustID::RedMoss, DustID::BlueMoss, DustID::PurpleMoss,
                        DustID::LavaMoss, DustID::KryptonMoss, DustID::XenonMoss, DustID::ArgonMoss,
                        DustID::VioletMoss},
                       DustID::GreenMoss + frameX / 22);
    case TileID::DyePlants:
        return ByStyle(frameX / 34,
                       {DustID::Bone, DustID::Bone, DustID::JunglePlants, DustID::GrassBlades, DustID::JunglePlants,
                        DustID::JunglePlants, DustID::JunglePlants, Debris::Crimstone, DustID::CorruptPlants,
                        DustID::Torch, DustID::GrassBlades, DustID::Bone},
                       DustID::Dirt);
    case TileID::Pumpkins:
        return PumpkinDust(frameX);
    case TileID::Cattail:
        // The species is the row, and only a frameY that is a whole multiple of 18 names one. A
        // frameY of 36 is row 2, hallowed plants; a frameY of 40 gives dirt.
        return frameY % 18 == 0 ? ByStyle(frameY / 18,
                                          {DustID::GrassBlades, DustID::JunglePlants, DustID::HallowedPlants,
                                           DustID::CrimsonPlants, DustID::CorruptPlants, DustID::Bone},
                                          DustID::Dirt)
                                : DustID::Dirt;
    case TileID::OasisPlants:
        return frameX < 270 ? DustID::JunglePlants : DustID::OasisCactus;
    default:
        return std::nullopt;
    }
}

int PlatformDust(int style) {
    // The crystal platform varies between three shards in a row of ids, rolled on Main::rand() and
    // not on genRand(). The test stands before the list because the list can give one fixed dust
    // for a style.
    if (style == kCrystalPlatformStyle) {
        return DustID::BlueCrystalShard + Main::rand().Next(3);
    }
    // A style's number is its place in this list. The entries for styles 20 and 30 are not reached
    // from KillTile_MakeTileDust, since the slime platform and the crystal platform are handled
    // earlier, but they hold their places: removing one would move each later platform to its
    // neighbour's dust. New styles belong at the end; until then they throw stone.
    return ByStyle(style,
                   {Debris::Wood,
                    Debris::Ebonwood,
                    DustID::t_PearlWood,
                    Debris::Pearlwood,
                    DustID::Bone,
                    Debris::Shadewood,
                    DustID::DungeonBlue,
                    DustID::DungeonPink,
                    DustID::DungeonGreen,
                    DustID::Stone,
                    DustID::t_BorealWood,
                    DustID::t_BorealWood,
                    DustID::t_BorealWood,
                    Debris::ObsidianBrick,
                    Debris::Glass,
                    Debris::PumpkinBlock,
                    Debris::SpookyWood,
                    Debris::PalmWood,
                    DustID::Bone,
                    DustID::t_BorealWood,
                    DustID::TintableDust,
                    DustID::Gold,
                    DustID::Sand,
                    DustID::t_PearlWood,
                    DustID::t_Honey,
                    DustID::JunglePlants,
                    DustID::Electric,
                    DustID::t_Meteor,
                    DustID::Granite,
                    DustID::Marble,
                    DustID::BlueCrystalShard,
                    DustID::Gold,
                    DustID::t_PearlWood,
                    DustID::t_Lihzahrd,
                    DustID::Blood,
                    DustID::Ice,
                    DustID::Stone,
                    DustID::CorruptGibs,
                    DustID::Torch,
                    DustID::GreenTorch,
                    DustID::PinkTorch,
                    DustID::IceTorch,
                    DustID::DesertPot,
                    DustID::Stone,
                    DustID::GreenBlood,
                    DustID::PinkSlime,
                    DustID::PinkSlime,
                    DustID::Ash,
                    DustID::Electric},
                   DustID::Stone);
}

int CrystalDust(int frameX) {
    // Up to 126 the colours repeat every three columns of 18. A frameX of 72 leaves 18 when
    // divided by 54 and is pink, 108 leaves 0 and is blue, and 36 is purple. Above 126 the column
    // no longer matters: 162 would leave 0, yet it is purple.
    return frameX > 126        ? DustID::PurpleCrystalShard
           : frameX % 54 == 0  ? DustID::BlueCrystalShard
           : frameX % 54 == 18 ? DustID::PinkCrystalShard
                               : DustID::PurpleCrystalShard;
}

// Last of the functions that go by frame. Many of these tiles are two variants on one sheet, and a
// single limit on frameX parts them. kNoDust is a final answer here: it stops the search, whereas
// nullopt would send OrdinaryDust on to MixedDust.
std::optional<int> FurnitureDust(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::Bottles:
        return frameX < 90 ? Debris::Glass : kNoDust;
    case TileID::Anvils:
        return frameX < 36 ? DustID::Stone : DustID::Lead;
    case TileID::DemonAltar:
        return frameX < 54 ? DustID::Iron : DustID::Blood;
    case TileID::ShadowOrbs:
        // Only the left variant rolls; the other is blood and takes nothing from genRand().
        return frameX < 36 ? OneIn(2, Debris::Demonite, DustID::Stone) : DustID::Blood;
    case TileID::Jackolanterns:
        return frameX < 36 ? OneIn(2, DustID::Torch, Debris::PumpkinBlock) : Debris::PumpkinBlock;
    case TileID::Statues:
        // A stretch of the first row is made of another material. Both ends of the range belong to
        // it, and from frameY 54 on the same columns are plain stone.
        return frameX >= 1548 && frameX <= 1654 && frameY < 54 ? DustID::t_Lihzahrd : DustID::Stone;
    case TileID::Crystals:
        return CrystalDust(frameX);
    case TileID::AdamantiteForge:
        return frameX < 54 ? Debris::Adamantite : Debris::Titanium;
    case TileID::MythrilAnvil:
        return frameX < 36 ? Debris::Mythril : Debris::Orichalcum;
    case TileID::Traps:
        // The row decides: a frameY of 36 is row 2, which lies between the limits 0 and 4 and
        // gives t_Lihzahrd. Rows past the last limit are stone, like row 0.
        return ByBand(frameY / 18, {{0, DustID::Stone}, {4, DustID::t_Lihzahrd}}, DustID::Stone);
    case TileID::Containers:
        // There are three ranges. Styles 0 to 16 have their own entry, 17 to 27 share silver, and
        // from 28 on there is no dust. So frameX 720, style 20, is silver, and frameX 1008, style
        // 28, throws nothing. The limit has to be tested apart from the list, which has just one
        // dust for what is beyond it.
        return frameX / 36 > 27
                   ? kNoDust
                   : ByStyle(frameX / 36,
                             {Debris::Wood, DustID::Gold, DustID::Gold, Debris::Obsidian, Debris::Obsidian,
                              Debris::Wood, DustID::Stone, Debris::Ebonwood, DustID::t_PearlWood, Debris::Pearlwood,
                              DustID::Gold, DustID::Silver, Debris::Wood, Debris::LivingWoodChest, Debris::Shadewood,
                              DustID::Bone, DustID::t_Lihzahrd},
                             DustID::Silver);
    case TileID::WorkBenches:
        // The list ends with style 15, and later benches throw nothing. The entry for style 8
        // keeps the following ones in place; that bench itself gets tinted dust in
        // KillTile_MakeTileDust before this is asked.
        return ByStyle(frameX / 36,
                       {Debris::Wood, Debris::Ebonwood, DustID::t_PearlWood, Debris::Pearlwood, DustID::Bone,
                        DustID::JunglePlants, DustID::Blood, DustID::Bone, DustID::TintableDust, Debris::Shadewood,
                        DustID::t_Lihzahrd, DustID::Stone, DustID::Stone, DustID::Stone, Debris::ObsidianBrick,
                        Debris::Shadewood},
                       kNoDust);
    case TileID::Platforms:
        return PlatformDust(frameY / 18);
    case TileID::MetalBars:
        // One bar for each 18 pixels of frameX. The kNoDust inside the list, at style 21, belongs
        // to one bar and must stay, or the bar after it would lose its dust.
        return ByStyle(
            frameX / 18,
            {DustID::Copper,           DustID::Tin,      DustID::Iron,        DustID::Lead,     DustID::Silver,
             DustID::Tungsten,         DustID::Gold,     DustID::Platinum,    Debris::Demonite, DustID::t_Meteor,
             Debris::Hellstone,        Debris::Cobalt,   Debris::Palladium,   Debris::Mythril,  Debris::Orichalcum,
             Debris::Adamantite,       Debris::Titanium, Debris::Chlorophyte, DustID::Platinum, Debris::Crimstone,
             Debris::ShroomitePlating, kNoDust,          DustID::LunarOre},
            DustID::Dirt);
    case TileID::Painting3X3:
        // Counts 36 pictures to a row, each 54 by 54. With frameX 540 and frameY 54 the style is
        // 10 + 36 = 46, between the limits 45 and 49, so it throws nothing; style 16 is bone, and
        // most of the rest are wood.
        return ByBand(frameX / 54 + 36 * (frameY / 54),
                      {{15, Debris::Wood}, {17, DustID::Bone}, {45, Debris::Wood}, {49, kNoDust}}, Debris::Wood);
    default:
        return std::nullopt;
    }
}

bool IsNearSideOfWorld(int x) {
    // The margin leaves room for TrunkOffset, which moves the looked-up column by -1 to 2. In a
    // world 4200 wide the last column that passes is 4194, so the furthest one read is 4196; on
    // the left, column 6 reads no further than 5.
    return x < 6 || x >= Main::maxTilesX - 5;
}

/// How far the column that decides a tree's wood lies from one of its roots or branches.
int TrunkOffset(int frameX, int frameY) {
    // The same rows serve for two frame columns: 22 gives -1 here, and 44 gives 2 at the end.
    // Ranges in this function include both of their ends.
    const bool isRoot = frameY >= 132 && frameY <= 176;
    if ((frameX == 22 && isRoot) || (frameX == 66 && frameY >= 198) ||
        (frameX == 88 && frameY >= 66 && frameY <= 110)) {
        return -1;
    }
    // For frameX 66 the row decides the direction: up to 45 the trunk is one to the right, from
    // 198 on one to the left, and in between the cell counts as trunk. For frameX 44 the lowest
    // rows give 1.
    if ((frameX == 66 && frameY >= 0 && frameY <= 45) || (frameX == 44 && frameY >= 198)) {
        return 1;
    }
    // A cell in column 100 with the frame (44, 154) asks about the ground at column 102. Frames
    // that match nothing above are taken as trunk and use their own column.
    return frameX == 44 && isRoot ? 2 : 0;
}

int TreeDust(int i, int j, Tile tile) {
    // A tree stores no kind of wood, so the ground it grows on decides it. Near the sides the type
    // is set to -1, which matches no case and gives plain wood without reading the ground.
    switch (IsNearSideOfWorld(i) ? -1 : GroundTypeUnder(i + TrunkOffset(tile.frameX(), tile.frameY()), j)) {
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
        return Debris::Ebonwood;
    case TileID::JungleGrass:
        return DustID::t_PearlWood;
    case TileID::MushroomGrass:
        return DustID::Bone;
    case TileID::HallowedGrass:
        return Debris::Pearlwood;
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return Debris::CrimsonTree;
    case TileID::SnowBlock:
        return Debris::BorealTree;
    default:
        return Debris::Wood;
    }
}

int PalmDust(int i, int j) {
    // Like TreeDust, but without an offset, since frameY of a palm holds its bend. Sand of another
    // sort changes the wood, and near the sides it is palm wood.
    switch (IsNearSideOfWorld(i) ? -1 : GroundTypeUnder(i, j)) {
    case TileID::Crimsand:
        return Debris::CrimsonTree;
    case TileID::Pearlsand:
        return Debris::Pearlwood;
    case TileID::Ebonsand:
        return Debris::Ebonwood;
    default:
        return Debris::PalmWood;
    }
}

// Makes one particle and returns its slot. For kNoDust nothing is made and Main::maxDust is
// returned in place of a slot, so callers always get a number and need no test of their own.
int Throw(int i, int j, int dust) {
    return dust == kNoDust ? Main::maxDust : DustInCell(i, j, dust);
}

int ThrowGem(int i, int j, int dust) {
    // Has to come before the particle is made, because the lines below write to the slot that
    // comes back.
    if (dust == kNoDust) {
        return Main::maxDust;
    }
    const int slot = DustInCell(i, j, dust, 75, {}, 0.75f);
    // The flag can only be set afterwards, through the returned slot.
    Main::dust[slot].noLight = true;
    return slot;
}

// The dust itself is neutral and gets its look from the colour passed in, so one kind of dust
// serves both slimes.
int ThrowSlime(int i, int j, Color color) {
    return DustInCell(i, j, DustID::TintableDust, 75, color, 0.75f);
}

// Takes the colour that the Disco channels hold at the moment of the call, so particles made at
// different times differ in colour. The defaults, alpha 0 and scale 1, are what torches and moss
// use. There is no test for kNoDust, so callers must pass a real dust.
int ThrowRainbow(int i, int j, int dust, int alpha = 0, float scale = 1) {
    const int slot = DustInCell(i, j, dust, alpha, Color(Main::DiscoR, Main::DiscoG, Main::DiscoB), scale);
    Main::dust[slot].noGravity = true;
    return slot;
}

// The same particle as ThrowRainbow makes, with one more flag. It relies on the returned slot, and
// the lack of gravity set there stays in force.
int ThrowRainbowMoss(int i, int j, int dust) {
    const int slot = ThrowRainbow(i, j, dust);
    Main::dust[slot].noLightEmittence = true;
    return slot;
}

int ThrowTorchFlame(int i, int j, Tile torch) {
    // Each torch has a row of 22 in the sheet, so a frameY of 66 is torch 3. The clamp keeps an
    // odd frame inside the table instead of reading past its end.
    const int dust = TorchID::Dust[Clamp(torch.frameY() / 22, 0, TorchID::Count - 1)];
    // Rainbow dust needs a colour that Throw does not give it, so it takes the other way. Other
    // torches go through Throw, which also copes with a table entry of kNoDust.
    return dust == DustID::RainbowTorch ? ThrowRainbow(i, j, dust) : Throw(i, j, dust);
}

int ThrowSpark(int i, int j) {
    // Whole speeds from -2 to 2, as the upper bound of 3 is not included. Each axis has its own
    // roll, so a spark may also come out with no speed of its own.
    const float speedX = ToFloat(genRand().Next(-2, 3));
    const float speedY = ToFloat(genRand().Next(-2, 3));
    const int slot = Dust::NewDust(Vector2(i * 16, j * 16), 16, 16, Debris::TrackSpark, speedX, speedY);
    Dust& spark = Main::dust[slot];
    spark.noGravity = true;
    // Grows out from the size the spark happened to get, by 1 to 1.5: with scale 1 and a roll of
    // 50 the value is 1 + 1 + 0.5 = 2.5. It must be set after NewDust, which decides the scale.
    spark.fadeIn = spark.scale + 1 + ToFloat(genRand().Next(0, 51)) * 0.01f;
    return slot;
}

// The rarer effect of crimson thorns, one blow's particle in three. It is larger and faster than
// the ordinary one and does not fall; the values are written over those that DustInCell has set.
int ThrowThornBurst(int i, int j) {
    const int slot = DustInCell(i, j, DustID::Blood, 100);
    Dust& burst = Main::dust[slot];
    burst.scale = 1.5f;
    burst.noGravity = true;
    burst.velocity *= 1.65f;
    burst.fadeIn = 1.6f;
    return slot;
}

/// The pad floats on the water, so its dust starts at the surface.
int ThrowLilyPad(int i, int j, Tile pad) {
    // As with the cattail, a row names a species only where frameY is a whole multiple of 18;
    // anything else gives dirt.
    const int dust = pad.frameY() % 18 == 0
                         ? ByStyle(pad.frameY() / 18,
                                   {DustID::GrassBlades, DustID::HallowedPlants, DustID::JunglePlants}, DustID::Dirt)
                         : DustID::Dirt;
    // The rise is counted in pixels upwards from the cell, and liquid goes from 0 to 255. A full
    // cell gives 255 / 16 - 3 = 12, a half full one with 128 gives 5, and an empty one -3, which
    // is below the cell's top. Under a solid tile a nearly full cell is held to 8, so the dust
    // does not start as deep inside that tile.
    const int rise = SolidTile(i, j - 1) && pad.liquid() > 191 ? 8 : pad.liquid() / 16 - 3;
    return Dust::NewDust(Vector2(i * 16, j * 16 - rise), 16, 16, dust);
}

int OrdinaryDust(Tile tile) {
    // Asked in this order, and the first answer wins, including kNoDust. The three handle
    // different tile types, so the order costs time at most, but a type added to two of them would
    // be settled by the earlier one. They share one signature, which the list needs.
    for (const auto byFrame : {RubbleDust, PlantDust, FurnitureDust}) {
        if (const auto dust = byFrame(tile.type(), tile.frameX(), tile.frameY())) {
            return *dust;
        }
    }
    // PlainTileDust is called even when MixedDust has an answer, because value_or takes a finished
    // value. Any effect it has happens either way.
    return MixedDust(tile.type()).value_or(PlainTileDust(tile.type()));
}

} // namespace

// Says how many particles to throw, not which. A blow that fails to break the tile usually gives 3
// and one that breaks it 10. The cases replace that, and those for the cracked bricks, the echo
// block and the seaweed ignore whether the blow failed.
int KillTile_GetTileDustAmount(bool fail, Tile tileCache) {
    const int usual = fail ? 3 : 10;
    switch (tileCache.type()) {
    case TileID::LongMoss:
        // A frameX of 110 is moss style 5, which is lava moss in PlantDust's list. From there on
        // the count is 5 for either kind of blow, so a failed blow throws more than the usual 3.
        return tileCache.frameX() < 110 ? usual : 5;
    case TileID::Larva:
        return fail ? 3 : 6;
    case TileID::CrackedBlueDungeonBrick:
    case TileID::CrackedGreenDungeonBrick:
    case TileID::CrackedPinkDungeonBrick:
        return 3;
    case TileID::KryptonMoss:
    case TileID::XenonMoss:
    case TileID::ArgonMoss:
    case TileID::VioletMoss:
    case TileID::RainbowMoss:
        return fail ? 3 : 5;
    case TileID::EchoBlock:
        return 1;
    case TileID::Seaweed:
        return 2;
    default:
        // The dustless set is looked up last, after the cases with a fixed count.
        return kDustless[tileCache.type()] ? 0 : usual;
    }
}

// Makes one particle for the tile and returns its slot, or Main::maxDust when there is none. The
// steps go from special to general: single styles of a tile, then tiles whose particle needs its
// own colour, place or flags, then OrdinaryDust, which only chooses a dust for Throw. The tile is
// passed in, so its type and frame are taken from there; trees and palms also look at the ground
// below (i, j).
int KillTile_MakeTileDust(int i, int j, Tile tileCache) {
    const int frameX = tileCache.frameX();
    const int frameY = tileCache.frameY();
    const int type = tileCache.type();
    // These styles belong to tile types that are otherwise handled through OrdinaryDust, so they
    // must be caught before it. There they would get tintable dust without a colour.
    if ((type == TileID::WorkBenches && frameX / 36 == kSlimeWorkBenchStyle) ||
        (type == TileID::Platforms && frameY / 18 == kSlimePlatformStyle)) {
        return ThrowSlime(i, j, kBlueSlime);
    }
    // Only this style of long moss is coloured; the others go on to PlantDust.
    if (type == TileID::LongMoss && frameX / 22 == kRainbowMossStyle) {
        return ThrowRainbowMoss(i, j, DustID::RainbowMk2);
    }
    switch (type) {
    case TileID::Torches:
        return ThrowTorchFlame(i, j, tileCache);
    case TileID::RainbowBrick:
    case TileID::RainbowMossBlock:
        return ThrowRainbow(i, j, DustID::RainbowTorch, 100, 0.75f);
    case TileID::RainbowMoss:
        return ThrowRainbowMoss(i, j, DustID::RainbowMk2);
    case TileID::RainbowMossBrick:
        // The dust is plain dirt, and the rainbow comes from the colour alone.
        return ThrowRainbowMoss(i, j, DustID::Dirt);
    case TileID::SlimeBlock:
        return ThrowSlime(i, j, kBlueSlime);
    case TileID::FrozenSlimeBlock:
        return ThrowSlime(i, j, kFrozenSlime);
    case TileID::TeamBlockRed:
    case TileID::TeamBlockRedPlatform:
        return ThrowGem(i, j, DustID::GemRuby);
    case TileID::TeamBlockGreen:
    case TileID::TeamBlockBlue:
    case TileID::TeamBlockYellow:
    case TileID::TeamBlockPink:
    case TileID::TeamBlockWhite:
    case TileID::TeamBlockGreenPlatform:
    case TileID::TeamBlockBluePlatform:
    case TileID::TeamBlockYellowPlatform:
    case TileID::TeamBlockPinkPlatform:
    case TileID::TeamBlockWhitePlatform:
        // The remainder puts a block and its platform on the same gem. If green to white have ids
        // in a row and their platforms follow directly, the green platform is 5 away from the
        // green block, and 5 % 5 = 0 is emerald for both. Red is not part of that run and has its
        // own case above.
        return ThrowGem(i, j,
                        Array{DustID::GemEmerald, DustID::GemSapphire, DustID::GemTopaz, DustID::GemAmethyst,
                              DustID::GemDiamond}[(type - TileID::TeamBlockGreen) % 5]);
    case TileID::ExposedGems:
        // Styles 0 to 5 are added to the id, so frameX 36 gives GemAmethyst + 2. Amber is tested
        // apart because it does not take its id from that sum.
        return ThrowGem(i, j, frameX / 18 == 6 ? DustID::GemAmber : DustID::GemAmethyst + frameX / 18);
    case TileID::GemLocks:
        // Above frameY 54 the frame throws nothing, and ThrowGem turns kNoDust into Main::maxDust.
        // The gems stand in another order here than for exposed gems, so the two ways of choosing
        // cannot be exchanged.
        return ThrowGem(i, j,
                        frameY < 54
                            ? kNoDust
                            : ByStyle(frameX / 54,
                                      {DustID::GemRuby, DustID::GemSapphire, DustID::GemEmerald, DustID::GemTopaz,
                                       DustID::GemAmethyst, DustID::GemDiamond, DustID::GemAmber},
                                      kNoDust));
    case TileID::MinecartTrack:
        return ThrowSpark(i, j);
    case TileID::CrimsonThorns:
        // One roll chooses between two kinds of particle, so over many calls a third are bursts.
        return genRand().Next(3) == 0 ? ThrowThornBurst(i, j) : Throw(i, j, DustID::CrimsonPlants);
    case TileID::Trees:
        return Throw(i, j, TreeDust(i, j, tileCache));
    case TileID::PalmTree:
        // A palm keeps its bend where other tiles have their frame's row.
        return Dust::NewDust(Vector2(i * 16 + frameY, j * 16), 16, 16, PalmDust(i, j));
    case TileID::LilyPad:
        return ThrowLilyPad(i, j, tileCache);
    default:
        // Most tiles end here. A tile that needs more than a choice of dust, such as a colour or a
        // flag, has to get a case above, since Throw passes on nothing but the cell and the dust.
        return Throw(i, j, OrdinaryDust(tileCache));
    }
}

} // namespace sod::WorldGen

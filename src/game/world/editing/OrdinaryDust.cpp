// Which dust a tile throws, by its frame and by luck.
#include "game/world/editing/OrdinaryDust.h"

#include "content/ids/DustID.h"
#include "content/ids/TileSets.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/world/editing/PlainTileDust.h"
#include "game/world/editing/StyleTables.h"

namespace sod::WorldGen {
namespace {

constexpr int kCrystalPlatformStyle = 30;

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
int OneIn(int chance, int rare, int usual) {
    return genRand().Next(chance) == 0 ? rare : usual;
}

int AshTreeDust() {
    const int bark = OneIn(10, DustID::Smoke, DustID::Ash);
    return OneIn(12, DustID::Torch, bark);
}

/// The tiles that are a mixture of two materials.
std::optional<int> MixedDust(int type) {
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
        return OneIn(2, DustID::Corruption, DustID::CorruptPlants);
    case TileID::Ebonstone:
        return OneIn(2, DustID::Corruption, DustID::Stone);
    case TileID::Sunflower:
        return OneIn(2, DustID::GrassBlades, DustID::GoldSpeck);
    case TileID::CorruptThorns:
        return OneIn(2, DustID::Corruption, DustID::CorruptThorn);
    case TileID::Meteorite:
    case TileID::MeteoriteBrick:
        return OneIn(2, DustID::Torch, DustID::t_Meteor);
    case TileID::Hellstone:
    case TileID::HellstoneBrick:
    case TileID::Hellforge:
    case TileID::AncientHellstoneBrick:
        return OneIn(2, DustID::Torch, DustID::Hellstone);
    case TileID::Crimtane:
    case TileID::CrimstoneBrick:
        return OneIn(2, DustID::Stone, DustID::Crimstone);
    case TileID::ImbuingStation:
        return OneIn(2, DustID::Wood, DustID::Glass);
    case TileID::BubbleMachine:
        return OneIn(2, DustID::Stone, DustID::Glass);
    case TileID::ReefBlock:
        return OneIn(2, DustID::PinkSlime, DustID::Acid);
    case TileID::ChristmasTree:
        return OneIn(2, DustID::PineNeedle, kNoDust);
    case TileID::Larva:
        return OneIn(3, DustID::Bone, DustID::HoneyDrop);
    case TileID::DezazudiBulb:
        return OneIn(3, DustID::BulbPetal, DustID::BulbThorn);
    case TileID::AshGrass:
        return OneIn(6, DustID::Ash, DustID::Vuvazaz);
    case TileID::Chandeliers:
    case TileID::HangingLanterns:
        return OneIn(2, kNoDust, kNoDust);
    case TileID::TreeAsh:
        return AshTreeDust();
    case TileID::CrystalBlock:
        return genRand().Next(DustID::BlueCrystalShard, DustID::PurpleCrystalShard + 1);
    case TileID::Pigronata:
        return DustID::Confetti + Main::rand().Next(4);
    case TileID::TreeTopaz:
    case TileID::TreeAmethyst:
    case TileID::TreeSapphire:
    case TileID::TreeEmerald:
    case TileID::TreeRuby:
    case TileID::TreeDiamond:
    case TileID::TreeAmber:
        return OneIn(10,
                     ByStyle(type - TileID::TreeTopaz,
                             {DustID::GemTopaz, DustID::GemAmethyst, DustID::GemSapphire, DustID::GemEmerald,
                              DustID::GemRuby, DustID::GemDiamond, DustID::GemAmber},
                             DustID::Stone),
                     DustID::Stone);
    default:
        return kGlassCages[type] ? std::optional(OneIn(3, DustID::Glass, kNoDust)) : std::nullopt;
    }
}

std::optional<int> RubbleDust(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::Pots:
    case TileID::PotsEcho:
        return ByBand(
            frameY,
            {{71, DustID::Pottery},   {90, DustID::Stone},        {143, DustID::Pottery},  {234, DustID::Cobalt},
             {251, DustID::Pottery},  {358, DustID::DungeonPot},  {359, DustID::Pottery},  {466, DustID::Bone},
             {467, DustID::Pottery},  {574, DustID::Ash},         {575, DustID::Pottery},  {790, DustID::CorruptGibs},
             {791, DustID::Pottery},  {898, DustID::Blood},       {899, DustID::Pottery},  {1006, DustID::Dirt},
             {1007, DustID::Pottery}, {1114, DustID::t_Lihzahrd}, {1115, DustID::Pottery}, {1222, DustID::MarblePot},
             {1223, DustID::Pottery}, {1330, DustID::DesertPot}},
            DustID::Pottery);
    case TileID::SmallPiles:
    case TileID::SmallPiles1x1Echo:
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
        return ByBand(53 * (frameY / 18) + frameX / 36,
                      {{5, DustID::Stone},     {15, DustID::Bone},        {16, DustID::Copper},
                       {17, DustID::Silver},   {18, DustID::Gold},        {19, DustID::GemAmethyst},
                       {20, DustID::GemTopaz}, {21, DustID::GemSapphire}, {22, DustID::GemEmerald},
                       {23, DustID::GemRuby},  {24, DustID::GemDiamond},  {30, DustID::Ice},
                       {32, DustID::Wood},     {33, DustID::Iron},        {37, DustID::Web},
                       {40, DustID::Stone},    {46, DustID::DesertPot},   {52, DustID::Granite},
                       {58, DustID::Marble},   {61, DustID::Dirt},        {64, DustID::Sand}},
                      DustID::Dirt);
    case TileID::LargePiles:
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
                       {1403, DustID::Wood},
                       {1889, DustID::Ice}},
                      DustID::Dirt);
    case TileID::LargePiles2:
        return ByBand(frameX,
                      {{144, DustID::Stone},
                       {306, DustID::Mud},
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
        return ByBand(frameX / 54 + 35 * (frameY / 36),
                      {{2, DustID::Stone},
                       {5, DustID::Mud},
                       {8, DustID::Ash},
                       {13, DustID::Web},
                       {17, DustID::Stone},
                       {20, DustID::t_Lihzahrd},
                       {28, DustID::CavernRubble},
                       {34, DustID::DesertPot},
                       {40, DustID::Granite},
                       {46, DustID::Marble},
                       {49, DustID::Dirt},
                       {51, DustID::Grass},
                       {54, DustID::Bone}},
                      DustID::Dirt);
    case TileID::Stalactite:
        return ByStyle(frameX / 54,
                       {DustID::Ice, DustID::Stone, DustID::Web, DustID::t_Honey, DustID::Stone, DustID::Corruption,
                        DustID::Crimstone, DustID::Sluggy, DustID::Granite, DustID::Marble},
                       DustID::Stone);
    case TileID::BeachPiles:
        return frameY == 0 ? DustID::BeachShell : DustID::RedStarfish + frameX / 18;
    default:
        return std::nullopt;
    }
}

int PumpkinDust(int frameX) {
    if (frameX < 72) {
        return DustID::GrassBlades;
    }
    return frameX < 144 ? OneIn(frameX < 108 ? 3 : 2, DustID::Pumpkin, DustID::GrassBlades)
                        : OneIn(4, DustID::GrassBlades, DustID::Pumpkin);
}

std::optional<int> PlantDust(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::ImmatureHerbs:
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
        return ByStyle(frameX / 18,
                       {DustID::GrassBlades, DustID::GrassBlades, DustID::Wood, DustID::CorruptPlants,
                        DustID::SeaOatsOasis, DustID::Torch, DustID::Shiverthorn},
                       DustID::Dirt);
    case TileID::Saplings:
        return ByStyle(frameX / 54,
                       {DustID::Wood, DustID::BorealTree, DustID::t_PearlWood, DustID::Ebonwood, DustID::CrimsonTree,
                        DustID::HallowedTree},
                       DustID::Wood);
    case TileID::LongMoss:
        return ByStyle(frameX / 22,
                       {DustID::GreenMoss, DustID::BrownMoss, DustID::RedMoss, DustID::BlueMoss, DustID::PurpleMoss,
                        DustID::LavaMoss, DustID::KryptonMoss, DustID::XenonMoss, DustID::ArgonMoss,
                        DustID::VioletMoss},
                       DustID::GreenMoss + frameX / 22);
    case TileID::DyePlants:
        return ByStyle(frameX / 34,
                       {DustID::Bone, DustID::Bone, DustID::JunglePlants, DustID::GrassBlades, DustID::JunglePlants,
                        DustID::JunglePlants, DustID::JunglePlants, DustID::Crimstone, DustID::CorruptPlants,
                        DustID::Torch, DustID::GrassBlades, DustID::Bone},
                       DustID::Dirt);
    case TileID::Pumpkins:
        return PumpkinDust(frameX);
    case TileID::Cattail:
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
    if (style == kCrystalPlatformStyle) {
        return DustID::BlueCrystalShard + Main::rand().Next(3);
    }
    return ByStyle(style,
                   {DustID::Wood,
                    DustID::Ebonwood,
                    DustID::t_PearlWood,
                    DustID::HallowedTree,
                    DustID::Bone,
                    DustID::Shadewood,
                    DustID::DungeonBlue,
                    DustID::DungeonPink,
                    DustID::DungeonGreen,
                    DustID::Stone,
                    DustID::t_BorealWood,
                    DustID::t_BorealWood,
                    DustID::t_BorealWood,
                    DustID::ObsidianBrick,
                    DustID::Glass,
                    DustID::Pumpkin,
                    DustID::SpookyWood,
                    DustID::PalmWood,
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
    return frameX > 126        ? DustID::PurpleCrystalShard
           : frameX % 54 == 0  ? DustID::BlueCrystalShard
           : frameX % 54 == 18 ? DustID::PinkCrystalShard
                               : DustID::PurpleCrystalShard;
}

std::optional<int> FurnitureDust(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::Bottles:
        return frameX < 90 ? DustID::Glass : kNoDust;
    case TileID::Anvils:
        return frameX < 36 ? DustID::Stone : DustID::Lead;
    case TileID::DemonAltar:
        return frameX < 54 ? DustID::Iron : DustID::Blood;
    case TileID::ShadowOrbs:
        return frameX < 36 ? OneIn(2, DustID::Corruption, DustID::Stone) : DustID::Blood;
    case TileID::Jackolanterns:
        return frameX < 36 ? OneIn(2, DustID::Torch, DustID::Pumpkin) : DustID::Pumpkin;
    case TileID::Statues:
        return frameX >= 1548 && frameX <= 1654 && frameY < 54 ? DustID::t_Lihzahrd : DustID::Stone;
    case TileID::Crystals:
        return CrystalDust(frameX);
    case TileID::AdamantiteForge:
        return frameX < 54 ? DustID::Adamantite : DustID::Titanium;
    case TileID::MythrilAnvil:
        return frameX < 36 ? DustID::Mythril : DustID::Orichalcum;
    case TileID::Traps:
        return ByBand(frameY / 18, {{0, DustID::Stone}, {4, DustID::t_Lihzahrd}}, DustID::Stone);
    case TileID::Containers:
        return frameX / 36 > 27
                   ? kNoDust
                   : ByStyle(frameX / 36,
                             {DustID::Wood, DustID::Gold, DustID::Gold, DustID::Obsidian, DustID::Obsidian,
                              DustID::Wood, DustID::Stone, DustID::Ebonwood, DustID::t_PearlWood, DustID::HallowedTree,
                              DustID::Gold, DustID::Silver, DustID::Wood, DustID::LivingWoodChest, DustID::Shadewood,
                              DustID::Bone, DustID::t_Lihzahrd},
                             DustID::Silver);
    case TileID::WorkBenches:
        return ByStyle(frameX / 36,
                       {DustID::Wood, DustID::Ebonwood, DustID::t_PearlWood, DustID::HallowedTree, DustID::Bone,
                        DustID::JunglePlants, DustID::Blood, DustID::Bone, DustID::TintableDust, DustID::Shadewood,
                        DustID::t_Lihzahrd, DustID::Stone, DustID::Stone, DustID::Stone, DustID::ObsidianBrick,
                        DustID::Shadewood},
                       kNoDust);
    case TileID::Platforms:
        return PlatformDust(frameY / 18);
    case TileID::MetalBars:
        return ByStyle(
            frameX / 18,
            {DustID::Copper,     DustID::Tin,      DustID::Iron,        DustID::Lead,       DustID::Silver,
             DustID::Tungsten,   DustID::Gold,     DustID::Platinum,    DustID::Corruption, DustID::t_Meteor,
             DustID::Hellstone,  DustID::Cobalt,   DustID::Palladium,   DustID::Mythril,    DustID::Orichalcum,
             DustID::Adamantite, DustID::Titanium, DustID::Chlorophyte, DustID::Platinum,   DustID::Crimstone,
             DustID::Shroomite,  kNoDust,          DustID::LunarOre},
            DustID::Dirt);
    case TileID::Painting3X3:
        return ByBand(frameX / 54 + 36 * (frameY / 54),
                      {{15, DustID::Wood}, {17, DustID::Bone}, {45, DustID::Wood}, {49, kNoDust}}, DustID::Wood);
    default:
        return std::nullopt;
    }
}

} // namespace

int OrdinaryDust(Tile tile) {
    for (const auto byFrame : {RubbleDust, PlantDust, FurnitureDust}) {
        if (const auto dust = byFrame(tile.type(), tile.frameX(), tile.frameY())) {
            return *dust;
        }
    }
    return MixedDust(tile.type()).value_or(PlainTileDust(tile.type()));
}

} // namespace sod::WorldGen

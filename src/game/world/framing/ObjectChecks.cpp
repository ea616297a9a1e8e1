// Which check looks after each type of object when one of its cells is framed.

#include "game/world/framing/Neighbourhood.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Plants.h"
#include "game/world/growth/TreeChecks.h"
#include "game/world/growth/Trees.h"
#include "game/world/objects/Cannons.h"
#include "game/world/objects/Clinging.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/Doors.h"
#include "game/world/objects/Hanging.h"
#include "game/world/objects/LargeObjects.h"
#include "game/world/objects/OneCell.h"
#include "game/world/objects/OneWide.h"
#include "game/world/objects/Orbs.h"
#include "game/world/objects/PlaceObject.h"
#include "game/world/objects/Pots.h"
#include "game/world/objects/Signs.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/objects/ThreeByTwo.h"
#include "game/world/objects/TwoByTwo.h"
#include "game/world/objects/TwoWide.h"
#include "game/world/objects/WallHangings.h"
#include "game/world/objects/XmasTree.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod::WorldGen {
namespace {

using ObjectCheck = void (*)(int i, int j, int type);

/// Adapts a check that looks after a single kind of object and need not be told its type.
template <void (*Check)(int, int)>
void Untyped(int i, int j, int) {
    Check(i, j);
}

template <CheckTreeSettings::GroundValidTest GroundTest>
void CheckTreeOn(int i, int j, int) {
    CheckTreeWithSettings(i, j, {GroundTest});
}

void CheckDoor(int i, int j, int type) {
    if (type == TileID::ClosedDoor) {
        CheckDoorClosed(i, j, Main::tile(i, j), type);
    } else {
        CheckDoorOpen(i, j, Main::tile(i, j));
    }
}

void CheckSeaweed(int i, int j, int type) {
    CheckUnderwaterPlant(type, i, j);
}

/// A rope passes through platforms and tracks, so its picture depends on them.
void ReframeRopes(int i, int j) {
    for (const int y : {j - 1, j + 1}) {
        if (Main::tileRope[Main::tile(i, y).type()]) {
            TileFrame(i, y);
        }
    }
}

void CheckTrack(int i, int j, int) {
    Minecart::FrameTrack(i, j, false);
    ReframeRopes(i, j);
}

constexpr auto kCheckByType = [] {
    Array<ObjectCheck, TileID::Count> checks;
    const auto use = [&](ObjectCheck check, std::initializer_list<int> types) {
        for (const int type : types) {
            checks[type] = check;
        }
    };
    use(Untyped<PlantCheck>, {TileID::Plants, TileID::CorruptPlants, TileID::JunglePlants, TileID::MushroomPlants,
                              TileID::Plants2, TileID::JunglePlants2, TileID::HallowedPlants, TileID::HallowedPlants2,
                              TileID::CrimsonPlants, TileID::AshPlants});
    use(Untyped<CheckTorch>, {TileID::Torches});
    use(CheckOrb, {TileID::Heart, TileID::ShadowOrbs, TileID::ManaCrystal});
    use(CheckOnTable1x1, {TileID::Bottles, TileID::Candles, TileID::WaterCandle, TileID::Books, TileID::ClayPot,
                          TileID::PlatinumCandle, TileID::PeaceCandle, TileID::ShadowCandle});
    use(Check1x1, {TileID::Presents, TileID::PressurePlates, TileID::Explosives, TileID::Timers, TileID::LandMine,
                   TileID::MetalBars, TileID::WeightedPressurePlate, TileID::VolcanoSmall, TileID::ZavuzezsFlower,
                   TileID::SmallPiles1x1Echo, TileID::GlowTulip});
    use(Check1x2, {TileID::Chairs, TileID::Saplings, TileID::Firework, TileID::FireworkFountain, TileID::LavaLamp,
                   TileID::GolfCupFlag, TileID::Toilets, TileID::GemSaplings, TileID::VanityTreeSakuraSaplings,
                   TileID::VanityTreeWillowSaplings});
    use(Check1x2Top, {TileID::HangingLanterns, TileID::FireflyinaBottle, TileID::LightningBuginaBottle,
                      TileID::SoulBottles, TileID::LavaflyinaBottle, TileID::ShimmerflyinaBottle});
    use(Check1xX, {TileID::Lampposts, TileID::Lamps, TileID::SillyBalloonTile});
    use(Check2x1, {TileID::Anvils, TileID::WorkBenches, TileID::PiggyBank, TileID::Bowls, TileID::MythrilAnvil,
                   TileID::DjinnLamp, TileID::SmallPiles2x1Echo});
    use(Check2x2, {TileID::Kegs,
                   TileID::ChineseLanterns,
                   TileID::Safes,
                   TileID::SkullLanterns,
                   TileID::TrashCan,
                   TileID::Candelabras,
                   TileID::CrystalBall,
                   TileID::DiscoBall,
                   TileID::Lever,
                   TileID::Boulder,
                   TileID::InletPump,
                   TileID::OutletPump,
                   TileID::Sinks,
                   TileID::PlatinumCandelabra,
                   TileID::FishBowl,
                   TileID::AmmoBox,
                   TileID::MonarchButterflyJar,
                   TileID::PurpleEmperorButterflyJar,
                   TileID::RedAdmiralButterflyJar,
                   TileID::UlyssesButterflyJar,
                   TileID::SulphurButterflyJar,
                   TileID::TreeNymphButterflyJar,
                   TileID::ZebraSwallowtailButterflyJar,
                   TileID::JuliaButterflyJar,
                   TileID::BlueJellyfishBowl,
                   TileID::GreenJellyfishBowl,
                   TileID::PinkJellyfishBowl,
                   TileID::ShipInABottle,
                   TileID::FireworksBox,
                   TileID::GoldButterflyCage,
                   TileID::Detonator,
                   TileID::RollingCactus,
                   TileID::WeatherVane,
                   TileID::GoldGoldfishBowl,
                   TileID::BlackDragonflyJar,
                   TileID::BlueDragonflyJar,
                   TileID::GreenDragonflyJar,
                   TileID::OrangeDragonflyJar,
                   TileID::RedDragonflyJar,
                   TileID::YellowDragonflyJar,
                   TileID::GoldDragonflyJar,
                   TileID::PupfishBowl,
                   TileID::PlasmaLamp,
                   TileID::FogMachine,
                   TileID::PinkFairyJar,
                   TileID::GreenFairyJar,
                   TileID::BlueFairyJar,
                   TileID::HellButterflyJar,
                   TileID::VolcanoLarge,
                   TileID::LavafishBowl,
                   TileID::EmpressButterflyJar,
                   TileID::SliceOfCake,
                   TileID::TeaKettle,
                   TileID::PlantDetritus2x2Echo,
                   TileID::TNTBarrel,
                   TileID::BouncyBoulder,
                   TileID::LifeCrystalBoulder});
    use(Check2x2Style, {TileID::CookingPots, TileID::Pumpkins, TileID::PartyPresent});
    use(Check2xX, {TileID::GrandfatherClocks, TileID::Statues,
                   TileID::WaterFountain,     TileID::SeaweedPlanter,
                   TileID::AlphabetStatues,   TileID::MushroomStatue,
                   TileID::Sundial,           TileID::TargetDummy,
                   TileID::LunarMonolith,     TileID::PartyBundleOfBalloonTile,
                   TileID::WarTableBanner,    TileID::BloodMoonMonolith,
                   TileID::PinWheel,          TileID::CatBast,
                   TileID::VoidMonolith,      TileID::BoulderStatue,
                   TileID::LawnFlamingo,      TileID::GolfTrophies,
                   TileID::PotsSuspended,     TileID::BrazierSuspended,
                   TileID::EchoMonolith,      TileID::ShimmerMonolith,
                   TileID::Moondial});
    use(Check2x5, {TileID::PottedPlants1, TileID::PottedCrystalPlants});
    use(Check3x1, {TileID::Teleporter});
    use(Check3x2, {TileID::Tables,
                   TileID::Furnaces,
                   TileID::DemonAltar,
                   TileID::Hellforge,
                   TileID::Loom,
                   TileID::Pianos,
                   TileID::Dressers,
                   TileID::Benches,
                   TileID::TinkerersWorkbench,
                   TileID::AdamantiteForge,
                   TileID::LargePiles,
                   TileID::LargePiles2,
                   TileID::Campfire,
                   TileID::Blendomatic,
                   TileID::MeatGrinder,
                   TileID::LihzahrdAltar,
                   TileID::BubbleMachine,
                   TileID::SnailCage,
                   TileID::GlowingSnailCage,
                   TileID::FrogCage,
                   TileID::MouseCage,
                   TileID::WormCage,
                   TileID::GrasshopperCage,
                   TileID::GoldFrogCage,
                   TileID::GoldGrasshopperCage,
                   TileID::GoldMouseCage,
                   TileID::GoldWormCage,
                   TileID::SharpeningStation,
                   TileID::CageEnchantedNightcrawler,
                   TileID::CageBuggy,
                   TileID::CageGrubby,
                   TileID::CageSluggy,
                   TileID::Fireplace,
                   TileID::Tables2,
                   TileID::DrumSet,
                   TileID::FallenLog,
                   TileID::MaggotCage,
                   TileID::RatCage,
                   TileID::LadybugCage,
                   TileID::GoldLadybugCage,
                   TileID::Sandcastles,
                   TileID::WaterStriderCage,
                   TileID::GoldWaterStriderCage,
                   TileID::MagmaSnailCage,
                   TileID::TruffleWormCage,
                   TileID::StinkbugCage,
                   TileID::LargePilesEcho,
                   TileID::LargePiles2Echo,
                   TileID::PlantDetritus3x2Echo});
    use(Check3x3, kStandingStations);
    use(Check3x4, {TileID::Bookcases, TileID::Thrones, TileID::DefendersForge, TileID::MasterTrophyBase});
    use(Check3x5, {TileID::PottedLavaPlants});
    use(Check3x6, {TileID::PottedPlants2, TileID::PottedLavaPlantTendrils});
    use(Check4x2, {TileID::Beds, TileID::Bathtubs, TileID::PicnicTable});
    use(Check5x4, {TileID::WarTable, TileID::ElderCrystalStand});
    use(Check6x3, {TileID::BunnyCage,
                   TileID::SquirrelCage,
                   TileID::MallardDuckCage,
                   TileID::DuckCage,
                   TileID::BirdCage,
                   TileID::BlueJay,
                   TileID::CardinalCage,
                   TileID::ScorpionCage,
                   TileID::BlackScorpionCage,
                   TileID::PenguinCage,
                   TileID::GoldBirdCage,
                   TileID::GoldBunnyCage,
                   TileID::SquirrelOrangeCage,
                   TileID::SquirrelGoldCage,
                   TileID::OwlCage,
                   TileID::TurtleCage,
                   TileID::TurtleJungleCage,
                   TileID::GrebeCage,
                   TileID::SeagullCage,
                   TileID::SeahorseCage,
                   TileID::GoldSeahorseCage,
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
                   TileID::ScarletMacawCage,
                   TileID::BlueMacawCage,
                   TileID::ToucanCage,
                   TileID::YellowCockatielCage,
                   TileID::GrayCockatielCage});
    use(Untyped<CheckWeaponsRack>, {TileID::WeaponsRack});
    use(CheckSign, {TileID::Signs, TileID::Tombstones, TileID::ItemFrame, TileID::AnnouncementBox, TileID::ArrowSign,
                    TileID::PaintedArrowSign, TileID::TatteredWoodSign});
    use(CheckBanner, {TileID::Banners});
    use(CheckChand, {TileID::Chandeliers, TileID::Pigronata});
    use(CheckMB, {TileID::Jackolanterns, TileID::MusicBoxes});
    use(CheckCannon, {TileID::Cannon});
    use(CheckSuper, {TileID::FishingCrate, TileID::GeyserTrap, TileID::BeeHive, TileID::AntlionLarva});
    use(CheckTrapDoor, {TileID::TrapdoorOpen, TileID::TrapdoorClosed});
    use(CheckTallGate, {TileID::TallGateClosed, TileID::TallGateOpen});
    use(CheckLogicTiles, {TileID::LogicGateLamp, TileID::LogicGate, TileID::LogicSensor, TileID::WirePipe,
                          TileID::WireBulb, TileID::PixelBox});
    use(CheckGolf1x1, {TileID::GolfHole, TileID::GolfTee});
    use(CheckFoodPlatter, {TileID::FoodPlatter});
    use(CheckPot, {TileID::Pots, TileID::PotsEcho});
    use(CheckSunflower, {TileID::Sunflower});
    use(Untyped<CheckXmasTree>, {TileID::ChristmasTree});
    use(Untyped<CheckTight>, {TileID::Stalactite});
    use(Untyped<CheckPile>, {TileID::SmallPiles});
    use(Untyped<CheckDye>, {TileID::DyePlants});
    use(CheckJunglePlant, {TileID::PlantDetritus, TileID::LifeFruit, TileID::DezazudiBulb});
    use(Untyped<CheckProjectilePressurePad>, {TileID::ProjectilePressurePad});
    use(Untyped<CheckLilyPad>, {TileID::LilyPad});
    use(Untyped<CheckCatTail>, {TileID::Cattail});
    use(CheckOasisPlant, {TileID::OasisPlants});
    use(Untyped<CheckGnome>, {TileID::GardenGnome});
    use(Untyped<CheckBamboo>, {TileID::Bamboo});
    use(Untyped<CheckRockGolemHead>, {TileID::RockGolemHead});
    use(Untyped<CheckStinkbugBlocker>, {TileID::StinkbugHousingBlocker, TileID::StinkbugHousingBlockerEcho});
    use(Untyped<CheckTree>, {TileID::Trees});
    use(Untyped<CheckPalmTree>, {TileID::PalmTree});
    use(Untyped<TEDisplayDoll::Framing_CheckTile>, {TileID::DisplayDoll});
    use(Untyped<TEWeaponsRack::Framing_CheckTile>, {TileID::WeaponsRack2});
    use(Untyped<TEHatRack::Framing_CheckTile>, {TileID::HatRack});
    use(Untyped<TETeleportationPylon::Framing_CheckTile>, {TileID::TeleportationPylon});
    use(Untyped<Check2x3Wall>, {TileID::Painting2X3});
    use(Untyped<Check3x2Wall>, {TileID::Painting3X2});
    use(Untyped<Check3x3Wall>, {TileID::Painting3X3, TileID::GemLocks});
    use(Untyped<Check4x3Wall>, {TileID::Painting4X3});
    use(Untyped<Check6x4Wall>, {TileID::Painting6X4});
    use(Untyped<CheckMan>, {TileID::Mannequin});
    use(Untyped<CheckWoman>, {TileID::Womannequin});
    use(CheckDoor, {TileID::ClosedDoor, TileID::OpenDoor});
    use(CheckSeaweed, {TileID::Seaweed});
    use(CheckTreeOn<GemTreeGroundTest>,
        {TileID::TreeTopaz, TileID::TreeAmethyst, TileID::TreeSapphire, TileID::TreeEmerald, TileID::TreeRuby,
         TileID::TreeDiamond, TileID::TreeAmber});
    use(CheckTreeOn<VanityTreeGroundTest>, {TileID::VanityTreeSakura, TileID::VanityTreeYellowWillow});
    use(CheckTreeOn<AshTreeGroundTest>, {TileID::TreeAsh});
    use(CheckTrack, {TileID::MinecartTrack});
    return checks;
}();

} // namespace
} // namespace sod::WorldGen

void sod::Framing::CheckFrameImportantTile(int i, int j, Tile tile, int type) {
    if (const auto check = WorldGen::kCheckByType[type]) {
        check(i, j, type);
    } else if (FrameDecoration(i, j, tile, type)) {
        return;
    } else if (TileID::Sets::Platforms[type]) {
        FramePlatform(i, j, tile);
        WorldGen::ReframeRopes(i, j);
    } else if (TileID::Sets::BasicChest[type]) {
        WorldGen::CheckChest(i, j, type);
    } else if (TileID::Sets::BasicChestFake[type]) {
        WorldGen::Check2x2Style(i, j, type);
    } else if (Main::tileAlch[type]) {
        WorldGen::CheckAlch(i, j);
    }
}

// Which placer puts each type of object into the world.

#include "game/world/editing/PlacementRules.h"

#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GenRandom.h"
#include "game/world/objects/Cannons.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/Hanging.h"
#include "game/world/objects/LargeObjects.h"
#include "game/world/objects/OneCell.h"
#include "game/world/objects/OneWide.h"
#include "game/world/objects/PlaceObject.h"
#include "game/world/objects/Pots.h"
#include "game/world/objects/Signs.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/objects/ThreeByTwo.h"
#include "game/world/objects/TwoByTwo.h"
#include "game/world/objects/TwoWide.h"
#include "game/world/objects/WallHangings.h"
#include "game/world/objects/XmasTree.h"

namespace sod::WorldGen {
namespace {

using Placer = void (*)(const Placement&);

// The placers take different parameters, and this wrapper gives them the one signature that the
// table stores. Place is a template argument, so every use makes a plain function with no state,
// whose address can go into a constexpr array. Any result from Place is dropped, so nothing tells
// the caller whether the object fitted.
template <auto Place>
void Styled(const Placement& object) {
    Place(object.x, object.y, object.type, object.style);
}

/// For the types that come in one style only.
template <auto Place>
void Unstyled(const Placement& object) {
    // The style in the placement is ignored: one that arrives with style 3 is still placed with
    // style 0.
    Place(object.x, object.y, object.type, 0);
}

// For placers that are called without a style at all, unlike those under Unstyled, which take one
// and get 0.
template <auto Place>
void ByType(const Placement& object) {
    Place(object.x, object.y, object.type);
}

// The placer is not told the type, so it must itself imply one; in the table each function wrapped
// this way serves a single type.
template <auto Place>
void ByStyle(const Placement& object) {
    Place(object.x, object.y, object.style);
}

void PlaceFacingPlayer(const Placement& bed) {
    // A negative index stands for no player and gives the facing 1; it must be caught before the
    // array is read.
    const int facing = bed.player < 0 ? 1 : Main::player[bed.player].direction;
    Place4x2(bed.x, bed.y, bed.type, facing, bed.style);
}

/// A rack's style is the way it faces.
void PlaceWeaponsRack(const Placement& rack) {
    // Style -1 becomes 1 and everything else becomes 0, so styles 0 and 1 give the same rack.
    Place3x3Wall(rack.x, rack.y, rack.type, rack.style == -1 ? 1 : 0);
}

void PlaceAnyChest(const Placement& chest) {
    // PlaceChest has a flag between type and style, so Styled does not fit and chests need a
    // wrapper of their own.
    PlaceChest(chest.x, chest.y, chest.type, false, chest.style);
}

void PlaceRandomPot(const Placement& pot) {
    // The style in the placement is ignored in favour of 0 to 3 from genRand, so each call moves
    // that generator on.
    PlacePot(pot.x, pot.y, pot.type, genRand().Next(4));
}

void PlaceStalactite(const Placement& formation) {
    // Only the cell is passed, so the type and style of the placement cannot influence which
    // formation appears.
    PlaceTight(formation.x, formation.y);
}

void PlaceLarva(const Placement& larva) {
    // The one wrapper here that passes mute on, and it goes before the style.
    PlaceObject(larva.x, larva.y, larva.type, larva.mute, larva.style);
}

// Maps a type straight to its placer, so PlaceFurniture needs one lookup and no switch. The lambda
// runs at compile time. A type that no line below names keeps a null entry, and PlaceFurniture
// reports that as false.
constexpr auto kPlacerByType = [] {
    Array<Placer, TileID::Room> placers;
    const auto use = [&](Placer placer, std::initializer_list<int> types) {
        // A type named in two groups raises no error: the later line overwrites the earlier one,
        // so keep every type in one group.
        for (const int type : types) {
            placers[type] = placer;
        }
    };
    use(Styled<PlaceOnTable1x1>, {TileID::Bottles, TileID::Candles, TileID::WaterCandle, TileID::Books, TileID::ClayPot,
                                  TileID::PlatinumCandle, TileID::PeaceCandle, TileID::ShadowCandle});
    use(Styled<Place1x1>, {TileID::Presents, TileID::PressurePlates, TileID::Explosives, TileID::Timers,
                           TileID::LandMine, TileID::MetalBars, TileID::BeachPiles, TileID::GolfHole, TileID::GolfTee});
    use(Styled<Place1x2>, {TileID::Chairs, TileID::Firework, TileID::FireworkFountain, TileID::LavaLamp});
    use(Styled<Place1x2Top>, {TileID::HangingLanterns, TileID::FireflyinaBottle, TileID::LightningBuginaBottle});
    // Place1xX, like Place2xX further down, gets no height from here; besides the cell, type and
    // style are all it is given.
    use(Styled<Place1xX>, {TileID::Lampposts, TileID::Lamps, TileID::SillyBalloonTile});
    use(Styled<Place2x1>, {TileID::Anvils, TileID::WorkBenches, TileID::PiggyBank, TileID::Bowls, TileID::MythrilAnvil,
                           TileID::DjinnLamp});
    use(Styled<Place2x2>, {TileID::Kegs, TileID::ChineseLanterns, TileID::Safes, TileID::SkullLanterns,
                           TileID::TrashCan, TileID::Candelabras, TileID::CrystalBall, TileID::DiscoBall, TileID::Sinks,
                           TileID::PlatinumCandelabra, TileID::AmmoBox});
    // Same function as the group above, but the style in the placement is not passed on. A type
    // that gains a second style has to move up to the Styled group.
    use(Unstyled<Place2x2>, {TileID::Lever,
                             TileID::Boulder,
                             TileID::InletPump,
                             TileID::OutletPump,
                             TileID::FishBowl,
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
                             TileID::Detonator,
                             TileID::RollingCactus,
                             TileID::PlasmaLamp,
                             TileID::VolcanoLarge,
                             TileID::TNTBarrel,
                             TileID::BouncyBoulder});
    use(Styled<Place2x2Style>, {TileID::CookingPots, TileID::Pumpkins});
    use(Styled<Place2x2Horizontal>, {TileID::Tombstones, TileID::FishingCrate, TileID::PartyPresent});
    use(Styled<Place2xX>, {TileID::GrandfatherClocks, TileID::Statues,
                           TileID::WaterFountain,     TileID::SeaweedPlanter,
                           TileID::AlphabetStatues,   TileID::MushroomStatue,
                           TileID::Sundial,           TileID::TargetDummy,
                           TileID::LunarMonolith,     TileID::PartyBundleOfBalloonTile,
                           TileID::WarTableBanner,    TileID::BloodMoonMonolith,
                           TileID::CatBast,           TileID::VoidMonolith,
                           TileID::BoulderStatue,     TileID::LawnFlamingo,
                           TileID::PotsSuspended,     TileID::BrazierSuspended,
                           TileID::EchoMonolith,      TileID::ShimmerMonolith,
                           TileID::Moondial});
    use(Unstyled<Place3x1>, {TileID::Teleporter});
    use(Styled<Place3x2>, {TileID::Tables, TileID::Furnaces, TileID::DemonAltar, TileID::Hellforge, TileID::Loom,
                           TileID::Pianos, TileID::Dressers, TileID::Benches, TileID::TinkerersWorkbench,
                           TileID::AdamantiteForge, TileID::LargePiles, TileID::LargePiles2, TileID::Campfire,
                           TileID::Blendomatic, TileID::MeatGrinder, TileID::SharpeningStation, TileID::Tables2});
    use(Unstyled<Place3x2>,
        {TileID::LihzahrdAltar, TileID::BubbleMachine,       TileID::SnailCage,      TileID::GlowingSnailCage,
         TileID::FrogCage,      TileID::MouseCage,           TileID::WormCage,       TileID::GrasshopperCage,
         TileID::GoldFrogCage,  TileID::GoldGrasshopperCage, TileID::GoldMouseCage,  TileID::GoldWormCage,
         TileID::DrumSet,       TileID::FallenLog,           TileID::MaggotCage,     TileID::RatCage,
         TileID::LadybugCage,   TileID::GoldLadybugCage,     TileID::MagmaSnailCage, TileID::TruffleWormCage,
         TileID::StinkbugCage});
    // TileID::Larva belongs here, while TileID::AntlionLarva goes through PlaceObject at the end
    // of the table.
    use(Styled<Place3x3>, {TileID::Sawmill,         TileID::SnowballLauncher,
                           TileID::Extractinator,   TileID::Solidifier,
                           TileID::DyeVat,          TileID::Larva,
                           TileID::ImbuingStation,  TileID::Autohammer,
                           TileID::HeavyWorkBench,  TileID::BoneWelder,
                           TileID::FleshCloningVat, TileID::GlassKiln,
                           TileID::LihzahrdFurnace, TileID::LivingLoom,
                           TileID::SkyMill,         TileID::IceMachine,
                           TileID::SteampunkBoiler, TileID::HoneyDispenser,
                           TileID::BewitchingTable, TileID::AlchemyTable,
                           TileID::VoidVault,       TileID::ChlorophyteExtractinator});
    use(Styled<Place3x4>, {TileID::Bookcases, TileID::Thrones, TileID::DefendersForge});
    use(Styled<Place5x4>, {TileID::WarTable, TileID::ElderCrystalStand});
    use(ByType<Place6x3>, {TileID::BunnyCage, TileID::SquirrelCage, TileID::MallardDuckCage, TileID::DuckCage,
                           TileID::BirdCage, TileID::BlueJay, TileID::CardinalCage, TileID::ScorpionCage,
                           TileID::BlackScorpionCage, TileID::PenguinCage, TileID::GoldBirdCage, TileID::GoldBunnyCage,
                           TileID::SquirrelOrangeCage, TileID::SquirrelGoldCage, TileID::OwlCage});
    // Weapon racks also end in Place3x3Wall but are kept out of this group, since their style must
    // first be turned into 0 or 1.
    use(Styled<Place3x3Wall>, {TileID::Painting3X3, TileID::GemLocks});
    use(Styled<Place4x3Wall>, {TileID::Painting4X3});
    use(Styled<Place6x4Wall>, {TileID::Painting6X4});
    use(Styled<Place2x3Wall>, {TileID::Painting2X3});
    use(Styled<Place3x2Wall>, {TileID::Painting3X2});
    use(Styled<PlaceChand>, {TileID::Chandeliers});
    use(Styled<PlaceMB>, {TileID::Jackolanterns, TileID::MusicBoxes});
    use(Styled<PlaceBanner>, {TileID::Banners});
    use(Unstyled<PlaceSign>, {TileID::Signs, TileID::AnnouncementBox, TileID::ArrowSign, TileID::PaintedArrowSign});
    use(Styled<PlaceLogicTiles>, {TileID::LogicGateLamp, TileID::LogicGate, TileID::LogicSensor, TileID::WirePipe,
                                  TileID::WireBulb, TileID::PixelBox});
    use(Styled<PlaceCannon>, {TileID::Cannon});
    use(ByType<PlaceXmasTree>, {TileID::ChristmasTree});
    // The type is not handed to these three placers, so swapping two of the lines would put the
    // wrong object into the world without any error.
    use(ByStyle<PlaceMan>, {TileID::Mannequin});
    use(ByStyle<PlaceWoman>, {TileID::Womannequin});
    use(ByStyle<PlaceGnome>, {TileID::GardenGnome});
    // Both types share Place4x2 and turn with the player who places them.
    use(PlaceFacingPlayer, {TileID::Beds, TileID::Bathtubs});
    use(PlaceWeaponsRack, {TileID::WeaponsRack});
    use(PlaceAnyChest, {TileID::Containers, TileID::Containers2});
    use(PlaceRandomPot, {TileID::Pots});
    use(PlaceStalactite, {TileID::Stalactite});
    use(PlaceLarva, {TileID::AntlionLarva});
    return placers;
}();

} // namespace

// True means that the type has a placer, not that the object found room, and PlaceByRule turns the
// answer into Attempted or NoRule. Types with their own case in PlaceByRule, or accepted by
// PlacePlant, do not get here from there, so an entry for them in the table would have no effect
// on that path.
bool PlaceFurniture(const Placement& placement) {
    // The type indexes the table directly and has to lie from 0 to TileID::Room - 1.
    const Placer place = kPlacerByType[placement.type];
    if (place != nullptr) {
        place(placement);
    }
    return place != nullptr;
}

} // namespace sod::WorldGen

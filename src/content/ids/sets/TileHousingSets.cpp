#include "content/ids/TileSets.h"

// clang-format off
namespace sod::TileID::Sets {

constexpr Array<bool, Room> CanBeSatOnForNPCs = Factory.CreateBoolSet({Chairs, Toilets});

constexpr Array<bool, Room> AvoidedByNPCs = Factory.CreateBoolSet({
    Containers, Containers2, Signs, Tombstones, ItemFrame, Dressers, DefendersForge, WeaponsRack, PiggyBank, Safes,
    TrashCan, Sundial, Moondial, AnnouncementBox, GemLocks, Cannon, FakeContainers, FakeContainers2, WeaponsRack2,
    VoidVault, ArrowSign, PaintedArrowSign, FoodPlatter, TatteredWoodSign,
});

constexpr Array<bool, Room> InteractibleByNPCs = Factory.CreateBoolSet({
    Furnaces, Hellforge, AdamantiteForge, Heart, LifeCrystalBoulder, ManaCrystal, DemonAltar, Jackolanterns, Presents,
    Signs, ItemFrame, WeaponsRack2, Containers, Containers2, PiggyBank, Safes, Dressers, TrashCan, DefendersForge,
    VoidVault, Candles, PeaceCandle, PlatinumCandle, WaterCandle, ShadowCandle, Candelabras, PlatinumCandelabra,
    ClayPot, Beds, Kegs, CookingPots, Bookcases, Books, Bowls, FishBowl, Sawmill, TinkerersWorkbench, CrystalBall,
    ChristmasTree, Sinks, WaterFountain, Campfire, Solidifier, Extractinator, BubbleMachine, DyeVat, LihzahrdAltar,
    Autohammer, Mannequin, Womannequin, BewitchingTable, AlchemyTable, SharpeningStation, AmmoBox, TargetDummy,
    LavaLamp, GlassKiln, Fireplace, Chimney, Detonator, AnnouncementBox, Cannon, FakeContainers, FakeContainers2,
    SillyBalloonMachine, Pigronata, PartyMonolith, PartyPresent, DjinnLamp, DisplayDoll, HatRack, GolfTee,
    LesionStation, GoldGoldfishBowl, PaintedArrowSign, ArrowSign, FoodPlatter, PupfishBowl, FogMachine,
    TatteredWoodSign, TeleportationPylon, LavafishBowl, MasterTrophyBase, SliceOfCake, WarTable,
    ChlorophyteExtractinator,
});

constexpr Array<bool, Room> HousingWalls = Factory.CreateBoolSet({OpenDoor, TallGateOpen, TrapdoorOpen});

constexpr Array<bool, Room> IgnoredInHouseScore = Factory.CreateBoolSet({
    Torches, Plants, Plants2, ImmatureHerbs, MatureHerbs, BloomingHerbs, TrapdoorOpen,
});

} // namespace sod::TileID::Sets

namespace sod::TileID::Sets::RoomNeeds {

constexpr Array<int, 6> CountsAsChair = IdList({Chairs, Beds, Benches, Thrones, PicnicTable, Toilets});

constexpr Array<int, 11> CountsAsTable = IdList({
    Tables, WorkBenches, Pianos, Dressers, Bathtubs, Bookcases, BewitchingTable, AlchemyTable, WarTable, Tables2,
    PicnicTable,
});

constexpr Array<int, 26> CountsAsTorch = IdList({
    Torches, Candles, Chandeliers, Jackolanterns, HangingLanterns, WaterCandle, Lamps, ChineseLanterns, SkullLanterns,
    Candelabras, HolidayLights, PlatinumCandelabra, PlatinumCandle, FireflyinaBottle, LightningBuginaBottle,
    BlueJellyfishBowl, GreenJellyfishBowl, PinkJellyfishBowl, Lampposts, PeaceCandle, ShadowCandle, Fireplace,
    BrazierSuspended, SoulBottles, LavaflyinaBottle, ShimmerflyinaBottle,
});

constexpr Array<int, 13> CountsAsDoor = IdList({
    ClosedDoor, OpenDoor, TileID::Platforms, TrapdoorClosed, TrapdoorOpen, TallGateClosed, TallGateOpen,
    TeamBlockBluePlatform, TeamBlockGreenPlatform, TeamBlockPinkPlatform, TeamBlockRedPlatform,
    TeamBlockWhitePlatform, TeamBlockYellowPlatform,
});

} // namespace sod::TileID::Sets::RoomNeeds
// clang-format on

#include "game/texts/MapLegend.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "framework/services/NetMode.h"
#include "game/map/MapHelper.h"

namespace sod::Lang {
namespace {

// An option is a variant of a tile type that the map colours and names separately.

struct OwnName {
    int tile;
    int option;
    const char* key;
};

constexpr OwnName kOwnNames[] = {
    {TileID::Adamantite, 0, "MapObject.Adamantite"},
    {TileID::Painting6X4, 1, "MapObject.AnimalSkin"},
    {TileID::Anvils, 0, "MapObject.Anvil"},
    {TileID::Banners, 0, "MapObject.Banner"},
    {TileID::BeeHive, 0, "MapObject.BeeHive"},
    {TileID::Chairs, 0, "MapObject.Chair"},
    {TileID::Chandeliers, 0, "MapObject.Chandelier"},
    {TileID::Chlorophyte, 0, "MapObject.Chlorophyte"},
    {TileID::ChlorophyteExtractinator, 0, "MapObject.ChlorophyteExtractinator"},
    {TileID::HolidayLights, 0, "MapObject.ChristmasLight"},
    {TileID::Cobalt, 0, "MapObject.Cobalt"},
    {TileID::Copper, 0, "MapObject.Copper"},
    {TileID::DemonAltar, 1, "MapObject.CrimsonAltar"},
    {TileID::Crimtane, 0, "MapObject.Crimtane"},
    {TileID::DemonAltar, 0, "MapObject.DemonAltar"},
    {TileID::Demonite, 0, "MapObject.Demonite"},
    {TileID::DesertFossil, 0, "MapObject.DesertFossil"},
    {TileID::ClosedDoor, 0, "MapObject.Door"},
    {TileID::OpenDoor, 0, "MapObject.Door"},
    {TileID::HoneyDrip, 0, "MapObject.DrippingHoney"},
    {TileID::LavaDrip, 0, "MapObject.DrippingLava"},
    {TileID::WaterDrip, 0, "MapObject.DrippingWater"},
    {TileID::FallenLog, 0, "MapObject.FallenLog"},
    {TileID::Lamps, 0, "MapObject.FloorLamp"},
    {TileID::FossilOre, 0, "MapObject.Fossil"},
    {TileID::MushroomTrees, 0, "MapObject.GiantMushroom"},
    {TileID::Gold, 0, "MapObject.Gold"},
    {TileID::Iron, 0, "MapObject.Iron"},
    {TileID::Painting3X3, 3, "MapObject.ItemRack"},
    {TileID::HangingLanterns, 0, "MapObject.Lantern"},
    {TileID::Larva, 0, "MapObject.Larva"},
    {TileID::Lead, 0, "MapObject.Lead"},
    {TileID::LivingWood, 0, "MapObject.LivingWood"},
    {TileID::MetalBars, 0, "MapObject.MetalBar"},
    {TileID::Mythril, 0, "MapObject.Mythril"},
    {TileID::Orichalcum, 0, "MapObject.Orichalcum"},
    {TileID::Painting3X3, 1, "MapObject.Painting"},
    {TileID::Painting6X4, 0, "MapObject.Painting"},
    {TileID::Palladium, 0, "MapObject.Palladium"},
    {TileID::PalmTree, 0, "MapObject.PalmTree"},
    {TileID::Painting2X3, 0, "MapObject.Picture"},
    {TileID::Painting3X2, 0, "MapObject.Picture"},
    {TileID::PineTree, 0, "MapObject.PineTree"},
    {TileID::DezazudiBulb, 0, "MapObject.DezazudisBulb"},
    {TileID::Platinum, 0, "MapObject.Platinum"},
    {TileID::MasterTrophyBase, 0, "MapObject.Relic"},
    {TileID::Firework, 0, "MapObject.Rocket"},
    {TileID::SandDrip, 0, "MapObject.SandFlow"},
    {TileID::SandDrip, 1, "MapObject.SandFlow"},
    {TileID::SandDrip, 2, "MapObject.SandFlow"},
    {TileID::SandDrip, 3, "MapObject.SandFlow"},
    {TileID::Saplings, 0, "MapObject.Sapling"},
    {TileID::GemSaplings, 0, "MapObject.Sapling"},
    {TileID::VanityTreeSakuraSaplings, 0, "MapObject.Sapling"},
    {TileID::VanityTreeWillowSaplings, 0, "MapObject.Sapling"},
    {TileID::Extractinator, 0, "MapObject.SiltExtractinator"},
    {TileID::Silver, 0, "MapObject.Silver"},
    {TileID::Sinks, 0, "MapObject.Sink"},
    {TileID::Statues, 0, "MapObject.Statue"},
    {TileID::MushroomStatue, 0, "MapObject.Statue"},
    {TileID::BoulderStatue, 0, "MapObject.Statue"},
    {TileID::Tables, 0, "MapObject.Table"},
    {TileID::Tables2, 0, "MapObject.Table"},
    {TileID::JungleThorns, 0, "MapObject.Thorn"},
    {TileID::CorruptThorns, 0, "MapObject.Thorns"},
    {TileID::Timers, 0, "MapObject.Timer"},
    {TileID::Tin, 0, "MapObject.Tin"},
    {TileID::Titanium, 0, "MapObject.Titanium"},
    {TileID::Chairs, 1, "MapObject.Toilet"},
    {TileID::Toilets, 0, "MapObject.Toilet"},
    {TileID::Traps, 0, "MapObject.Trap"},
    {TileID::Painting3X3, 0, "MapObject.Trophy"},
    {TileID::Tungsten, 0, "MapObject.Tungsten"},
    {TileID::SnowballLauncher, 0, "MapObject.Turret"},
    {TileID::Statues, 2, "MapObject.Vase"},
    {TileID::WaterFountain, 0, "MapObject.WaterFountain"},
    {TileID::Cobweb, 0, "MapObject.Web"},
};

struct ItemName {
    int tile;
    int item;
};

constexpr ItemName kItemNames[] = {
    {TileID::Heart, ItemID::LifeCrystal},
    {TileID::Bottles, ItemID::Bottle},
    {TileID::Furnaces, ItemID::Furnace},
    {TileID::WorkBenches, ItemID::WorkBench},
    {TileID::Containers, ItemID::Chest},
    {TileID::Sunflower, ItemID::Sunflower},
    {TileID::PiggyBank, ItemID::PiggyBank},
    {TileID::Candles, ItemID::Candle},
    {TileID::Jackolanterns, ItemID::JackOLantern},
    {TileID::Presents, ItemID::Present},
    {TileID::Meteorite, ItemID::Meteorite},
    {TileID::Spikes, ItemID::Spike},
    {TileID::WaterCandle, ItemID::WaterCandle},
    {TileID::Books, ItemID::Book},
    {TileID::Signs, ItemID::Sign},
    {TileID::Sapphire, ItemID::Sapphire},
    {TileID::Ruby, ItemID::Ruby},
    {TileID::Emerald, ItemID::Emerald},
    {TileID::Topaz, ItemID::Topaz},
    {TileID::Amethyst, ItemID::Amethyst},
    {TileID::Diamond, ItemID::Diamond},
    {TileID::Hellforge, ItemID::Hellforge},
    {TileID::ClayPot, ItemID::ClayPot},
    {TileID::Beds, ItemID::Bed},
    {TileID::Cactus, ItemID::Cactus},
    {TileID::Coral, ItemID::Coral},
    {TileID::Tombstones, ItemID::Tombstone},
    {TileID::Loom, ItemID::Loom},
    {TileID::Pianos, ItemID::Piano},
    {TileID::Dressers, ItemID::Dresser},
    {TileID::Bathtubs, ItemID::Bathtub},
    {TileID::Lampposts, ItemID::LampPost},
    {TileID::Kegs, ItemID::Keg},
    {TileID::ChineseLanterns, ItemID::ChineseLantern},
    {TileID::CookingPots, ItemID::CookingPot},
    {TileID::Safes, ItemID::Safe},
    {TileID::SkullLanterns, ItemID::SkullLantern},
    {TileID::Candelabras, ItemID::Candelabra},
    {TileID::Bookcases, ItemID::Bookcase},
    {TileID::Thrones, ItemID::Throne},
    {TileID::Bowls, ItemID::Bowl},
    {TileID::GrandfatherClocks, ItemID::GrandfatherClock},
    {TileID::Sawmill, ItemID::Sawmill},
    {TileID::TinkerersWorkbench, ItemID::TinkerersWorkshop},
    {TileID::CrystalBall, ItemID::CrystalBall},
    {TileID::Mannequin, ItemID::Mannequin},
    {TileID::Lever, ItemID::Lever},
    {TileID::Switches, ItemID::Switch},
    {TileID::Boulder, ItemID::Boulder},
    {TileID::MusicBoxes, ItemID::MusicBox},
    {TileID::InletPump, ItemID::InletPump},
    {TileID::OutletPump, ItemID::OutletPump},
    {TileID::ChristmasTree, ItemID::ChristmasTree},
    {TileID::PlatinumCandelabra, ItemID::Candelabra},
    {TileID::PlatinumCandle, ItemID::PlatinumCandle},
    {TileID::Cannon, ItemID::Cannon},
    {TileID::Rope, ItemID::Rope},
    {TileID::Chain, ItemID::Chain},
    {TileID::Campfire, ItemID::Campfire},
    {TileID::Blendomatic, ItemID::BlendOMatic},
    {TileID::MeatGrinder, ItemID::MeatGrinder},
    {TileID::Solidifier, ItemID::Solidifier},
    {TileID::DyeVat, ItemID::DyeVat},
    {TileID::WoodenSpikes, ItemID::WoodenSpike},
    {TileID::Teleporter, ItemID::Teleporter},
    {TileID::LifeFruit, ItemID::LifeFruit},
    {TileID::LihzahrdAltar, ItemID::LihzahrdAltar},
    {TileID::Painting4X3, ItemID::Catacomb},
    {TileID::ImbuingStation, ItemID::ImbuingStation},
    {TileID::BubbleMachine, ItemID::BubbleMachine},
    {TileID::Autohammer, ItemID::Autohammer},
    {TileID::Pumpkins, ItemID::Pumpkin},
    {TileID::Womannequin, ItemID::Womannquin},
    {TileID::FireflyinaBottle, ItemID::FireflyinaBottle},
    {TileID::LightningBuginaBottle, ItemID::LightningBuginaBottle},
    {TileID::BunnyCage, ItemID::BunnyCage},
    {TileID::SquirrelCage, ItemID::SquirrelCage},
    {TileID::MallardDuckCage, ItemID::MallardDuckCage},
    {TileID::DuckCage, ItemID::DuckCage},
    {TileID::BirdCage, ItemID::BirdCage},
    {TileID::BlueJay, ItemID::BlueJayCage},
    {TileID::CardinalCage, ItemID::CardinalCage},
    {TileID::FishBowl, ItemID::FishBowl},
    {TileID::HeavyWorkBench, ItemID::HeavyWorkBench},
    {TileID::SnailCage, ItemID::SnailCage},
    {TileID::GlowingSnailCage, ItemID::GlowingSnailCage},
    {TileID::AmmoBox, ItemID::AmmoBox},
    {TileID::MonarchButterflyJar, ItemID::MonarchButterflyJar},
    {TileID::PurpleEmperorButterflyJar, ItemID::PurpleEmperorButterflyJar},
    {TileID::RedAdmiralButterflyJar, ItemID::RedAdmiralButterflyJar},
    {TileID::UlyssesButterflyJar, ItemID::UlyssesButterflyJar},
    {TileID::SulphurButterflyJar, ItemID::SulphurButterflyJar},
    {TileID::TreeNymphButterflyJar, ItemID::TreeNymphButterflyJar},
    {TileID::ZebraSwallowtailButterflyJar, ItemID::ZebraSwallowtailButterflyJar},
    {TileID::JuliaButterflyJar, ItemID::JuliaButterflyJar},
    {TileID::ScorpionCage, ItemID::ScorpionCage},
    {TileID::BlackScorpionCage, ItemID::BlackScorpionCage},
    {TileID::FrogCage, ItemID::FrogCage},
    {TileID::MouseCage, ItemID::MouseCage},
    {TileID::BoneWelder, ItemID::BoneWelder},
    {TileID::FleshCloningVat, ItemID::FleshCloningVaat},
    {TileID::GlassKiln, ItemID::GlassKiln},
    {TileID::LihzahrdFurnace, ItemID::LihzahrdFurnace},
    {TileID::LivingLoom, ItemID::LivingLoom},
    {TileID::SkyMill, ItemID::SkyMill},
    {TileID::IceMachine, ItemID::IceMachine},
    {TileID::SteampunkBoiler, ItemID::SteampunkBoiler},
    {TileID::HoneyDispenser, ItemID::HoneyDispenser},
    {TileID::PenguinCage, ItemID::PenguinCage},
    {TileID::WormCage, ItemID::WormCage},
    {TileID::MinecartTrack, ItemID::MinecartTrack},
    {TileID::BlueJellyfishBowl, ItemID::BlueJellyfishJar},
    {TileID::GreenJellyfishBowl, ItemID::GreenJellyfishJar},
    {TileID::PinkJellyfishBowl, ItemID::PinkJellyfishJar},
    {TileID::ShipInABottle, ItemID::ShipInABottle},
    {TileID::SeaweedPlanter, ItemID::SeaweedPlanter},
    {TileID::VineRope, ItemID::VineRope},
    {TileID::BewitchingTable, ItemID::BewitchingTable},
    {TileID::AlchemyTable, ItemID::AlchemyTable},
    {TileID::Sundial, ItemID::Sundial},
    {TileID::GoldBirdCage, ItemID::GoldBirdCage},
    {TileID::GoldBunnyCage, ItemID::GoldBunnyCage},
    {TileID::GoldButterflyCage, ItemID::GoldButterflyCage},
    {TileID::GoldFrogCage, ItemID::GoldFrogCage},
    {TileID::GoldGrasshopperCage, ItemID::GoldGrasshopperCage},
    {TileID::GoldMouseCage, ItemID::GoldMouseCage},
    {TileID::GoldWormCage, ItemID::GoldWormCage},
    {TileID::SilkRope, ItemID::SilkRope},
    {TileID::WebRope, ItemID::WebRope},
    {TileID::PeaceCandle, ItemID::PeaceCandle},
    {TileID::SharpeningStation, ItemID::SharpeningStation},
    {TileID::CageEnchantedNightcrawler, ItemID::CageEnchantedNightcrawler},
    {TileID::Detonator, ItemID::Detonator},
    {TileID::LunarCraftingStation, ItemID::LunarCraftingStation},
    {TileID::SquirrelOrangeCage, ItemID::SquirrelOrangeCage},
    {TileID::SquirrelGoldCage, ItemID::SquirrelGoldCage},
    {TileID::WirePipe, ItemID::WirePipe},
    {TileID::AnnouncementBox, ItemID::AnnouncementBox},
    {TileID::WireBulb, ItemID::WireBulb},
    {TileID::FakeContainers, ItemID::Chest},
    {TileID::GeyserTrap, ItemID::GeyserTrap},
    {TileID::SillyBalloonMachine, ItemID::SillyBalloonMachine},
    {TileID::Pigronata, ItemID::Pigronata},
    {TileID::PartyMonolith, ItemID::PartyMonolith},
    {TileID::PartyBundleOfBalloonTile, ItemID::PartyBundleOfBalloonTile},
    {TileID::DefendersForge, ItemID::DefendersForge},
    {TileID::WarTable, ItemID::WarTable},
    {TileID::ElderCrystalStand, ItemID::SiegeElderCrystalStand},
    {TileID::Containers2, ItemID::Chest},
    {TileID::FakeContainers2, ItemID::Chest},
    {TileID::HatRack, ItemID::HatRack},
    {TileID::GolfHole, ItemID::GolfCup},
    {TileID::DrumSet, ItemID::DrumSet},
    {TileID::PinWheel, ItemID::PinWheel},
    {TileID::WeatherVane, ItemID::WeatherVane},
    {TileID::VoidVault, ItemID::VoidVault},
    {TileID::GolfTee, ItemID::GolfTee},
    {TileID::LesionStation, ItemID::LesionStation},
    {TileID::GoldGoldfishBowl, ItemID::GoldGoldfishBowl},
    {TileID::CatBast, ItemID::CatBast},
    {TileID::BlackDragonflyJar, ItemID::BlackDragonflyJar},
    {TileID::BlueDragonflyJar, ItemID::BlueDragonflyJar},
    {TileID::GreenDragonflyJar, ItemID::GreenDragonflyJar},
    {TileID::OrangeDragonflyJar, ItemID::OrangeDragonflyJar},
    {TileID::RedDragonflyJar, ItemID::RedDragonflyJar},
    {TileID::YellowDragonflyJar, ItemID::YellowDragonflyJar},
    {TileID::GoldDragonflyJar, ItemID::GoldDragonflyJar},
    {TileID::MaggotCage, ItemID::MaggotCage},
    {TileID::RatCage, ItemID::RatCage},
    {TileID::LadybugCage, ItemID::LadybugCage},
    {TileID::OwlCage, ItemID::OwlCage},
    {TileID::PupfishBowl, ItemID::PupfishBowl},
    {TileID::GoldLadybugCage, ItemID::GoldLadybugCage},
    {TileID::LawnFlamingo, ItemID::LawnFlamingo},
    {TileID::TurtleCage, ItemID::TurtleCage},
    {TileID::TurtleJungleCage, ItemID::TurtleJungleCage},
    {TileID::GrebeCage, ItemID::GrebeCage},
    {TileID::SeagullCage, ItemID::SeagullCage},
    {TileID::WaterStriderCage, ItemID::WaterStriderCage},
    {TileID::GoldWaterStriderCage, ItemID::GoldWaterStriderCage},
    {TileID::SeahorseCage, ItemID::SeahorseCage},
    {TileID::GoldSeahorseCage, ItemID::GoldSeahorseCage},
    {TileID::AmberStoneBlock, ItemID::Amber},
    {TileID::PinkFairyJar, ItemID::PinkFairyJar},
    {TileID::GreenFairyJar, ItemID::GreenFairyJar},
    {TileID::BlueFairyJar, ItemID::BlueFairyJar},
    {TileID::TatteredWoodSign, ItemID::TatteredWoodSign},
    {TileID::HellButterflyJar, ItemID::HellButterflyJar},
    {TileID::LavaflyinaBottle, ItemID::LavaflyinaBottle},
    {TileID::MagmaSnailCage, ItemID::MagmaSnailCage},
    {TileID::LavafishBowl, ItemID::LavaFishbowl},
    {TileID::AmethystBunnyCage, ItemID::AmethystBunnyCage},
    {TileID::TopazBunnyCage, ItemID::TopazBunnyCage},
    {TileID::SapphireBunnyCage, ItemID::SapphireBunnyCage},
    {TileID::EmeraldBunnyCage, ItemID::EmeraldBunnyCage},
    {TileID::RubyBunnyCage, ItemID::RubyBunnyCage},
    {TileID::DiamondBunnyCage, ItemID::DiamondBunnyCage},
    {TileID::AmberBunnyCage, ItemID::AmberBunnyCage},
    {TileID::AmethystSquirrelCage, ItemID::AmethystSquirrelCage},
    {TileID::TopazSquirrelCage, ItemID::TopazSquirrelCage},
    {TileID::SapphireSquirrelCage, ItemID::SapphireSquirrelCage},
    {TileID::EmeraldSquirrelCage, ItemID::EmeraldSquirrelCage},
    {TileID::RubySquirrelCage, ItemID::RubySquirrelCage},
    {TileID::DiamondSquirrelCage, ItemID::DiamondSquirrelCage},
    {TileID::AmberSquirrelCage, ItemID::AmberSquirrelCage},
    {TileID::TruffleWormCage, ItemID::TruffleWormCage},
    {TileID::EmpressButterflyJar, ItemID::EmpressButterflyJar},
    {TileID::SliceOfCake, ItemID::SliceOfCake},
    {TileID::TeaKettle, ItemID::TeaKettle},
    {TileID::ZavuzezsFlower, ItemID::ZavuzezsFlower},
    {TileID::StinkbugCage, ItemID::StinkbugCage},
    {TileID::StinkbugHousingBlocker, ItemID::StinkbugHousingBlocker},
    {TileID::StinkbugHousingBlockerEcho, ItemID::StinkbugHousingBlockerEcho},
    {TileID::ScarletMacawCage, ItemID::ScarletMacawCage},
    {TileID::ManaCrystal, ItemID::ManaCrystal},
    {TileID::BlueMacawCage, ItemID::BlueMacawCage},
    {TileID::ToucanCage, ItemID::ToucanCage},
    {TileID::YellowCockatielCage, ItemID::YellowCockatielCage},
    {TileID::GrayCockatielCage, ItemID::GrayCockatielCage},
    {TileID::ShadowCandle, ItemID::ShadowCandle},
    {TileID::TNTBarrel, ItemID::TNTBarrel},
    {TileID::GlowTulip, ItemID::GlowTulip},
    {TileID::ShimmerflyinaBottle, ItemID::ShimmerflyinaBottle},
    {TileID::Moondial, ItemID::Moondial},
    {TileID::LifeCrystalBoulder, ItemID::LifeCrystal},
};

struct ItemNamesByOption {
    int tile;
    /// Ends at the first None.
    Array<int, 12> items;
};

constexpr Array<int, 12> kHerbs{ItemID::Daybloom,  ItemID::Moonglow,    ItemID::Blinkroot,  ItemID::Deathweed,
                                ItemID::Waterleaf, ItemID::Fireblossom, ItemID::Shiverthorn};

constexpr ItemNamesByOption kItemNamesByOption[] = {
    {TileID::Torches, {ItemID::Torch, ItemID::Torch}},
    {TileID::ShadowOrbs, {ItemID::ShadowOrb, ItemID::CrimsonHeart}},
    {TileID::ImmatureHerbs, kHerbs},
    {TileID::MatureHerbs, kHerbs},
    {TileID::BloomingHerbs, kHerbs},
    {TileID::Benches, {ItemID::Bench, ItemID::Sofa, ItemID::BrackwinsCouch}},
    {TileID::Crystals, {ItemID::CrystalShard, ItemID::QueenSlimeCrystal}},
    {TileID::AdamantiteForge, {ItemID::AdamantiteForge, ItemID::TitaniumForge}},
    {TileID::MythrilAnvil, {ItemID::MythrilAnvil, ItemID::OrichalcumAnvil}},
    {TileID::ExposedGems,
     {ItemID::Amethyst, ItemID::Topaz, ItemID::Sapphire, ItemID::Emerald, ItemID::Ruby, ItemID::Diamond,
      ItemID::Amber}},
    {TileID::DyePlants,
     {ItemID::TealMushroom, ItemID::GreenMushroom, ItemID::SkyBlueFlower, ItemID::YellowMarigold, ItemID::BlueBerries,
      ItemID::LimeKelp, ItemID::PinkPricklyPear, ItemID::OrangeBloodroot, ItemID::StrangePlant1, ItemID::StrangePlant2,
      ItemID::StrangePlant3, ItemID::StrangePlant4}},
    {TileID::LogicGate,
     {ItemID::LogicGate_AND, ItemID::LogicGate_OR, ItemID::LogicGate_NAND, ItemID::LogicGate_NOR, ItemID::LogicGate_XOR,
      ItemID::LogicGate_NXOR}},
    {TileID::LogicSensor,
     {ItemID::LogicSensor_Sun, ItemID::LogicSensor_Moon, ItemID::LogicSensor_Above, ItemID::LogicSensor_Water,
      ItemID::LogicSensor_Lava, ItemID::LogicSensor_Honey, ItemID::LogicSensor_Liquid}},
    {TileID::GemLocks,
     {ItemID::GemLockRuby, ItemID::GemLockSapphire, ItemID::GemLockEmerald, ItemID::GemLockTopaz,
      ItemID::GemLockAmethyst, ItemID::GemLockDiamond, ItemID::GemLockAmber}},
    {TileID::SillyBalloonTile,
     {ItemID::SillyBalloonTiedPurple, ItemID::SillyBalloonTiedGreen, ItemID::SillyBalloonTiedPink}},
    {TileID::PicnicTable, {ItemID::PicnicTable, ItemID::PicnicTableWithCloth}},
    {TileID::GolfTrophies, {ItemID::GolfTrophyBronze, ItemID::GolfTrophySilver, ItemID::GolfTrophyGold}},
    {TileID::SoulBottles,
     {ItemID::SoulBottleLight, ItemID::SoulBottleNight, ItemID::SoulBottleFlight, ItemID::SoulBottleSight,
      ItemID::SoulBottleMight, ItemID::SoulBottleFright}},
    {TileID::TeleportationPylon,
     {ItemID::TeleportationPylonPurity, ItemID::TeleportationPylonJungle, ItemID::TeleportationPylonHallow,
      ItemID::TeleportationPylonUnderground, ItemID::TeleportationPylonOcean, ItemID::TeleportationPylonDesert,
      ItemID::TeleportationPylonSnow, ItemID::TeleportationPylonMushroom, ItemID::TeleportationPylonVictory}},
};

constexpr int kPotOptions = 9;

/// By map lookup index; empty until the legend is built.
List<LocalizedText> _mapLegendCache;

void Name(int tile, int option, LocalizedText name) {
    _mapLegendCache[MapHelper::TileToLookup(tile, option)] = name;
}

void NameAfterItems() {
    for (const auto& [tile, item] : kItemNames) {
        Name(tile, 0, GetItemName(item));
    }
    for (const auto& [tile, items] : kItemNamesByOption) {
        for (int option = 0; option < items.Length() && items[option] != ItemID::None; ++option) {
            Name(tile, option, GetItemName(items[option]));
        }
    }
    Name(TileID::Painting3X3, 2, GetNPCName(NPCID::Skeleton));
    Name(TileID::Painting3X3, 4, GetItemName(ItemID::LifePreserver));
}

} // namespace

void BuildMapAtlas() {
    if (Main::dedServ) {
        return;
    }
    _mapLegendCache = List<LocalizedText>(MapHelper::LookupCount());

    // Trunks come first, so that a tree with a name of its own keeps it.
    for (int tile = 0; tile < TileID::Count; ++tile) {
        if (TileID::Sets::IsATreeTrunk[tile]) {
            Name(tile, 0, Language::GetText("MapObject.Tree"));
        }
    }
    for (const auto& [tile, option, key] : kOwnNames) {
        Name(tile, option, Language::GetText(key));
    }
    NameAfterItems();
    for (int option = 0; option < kPotOptions; ++option) {
        Name(TileID::Pots, option, Language::GetText("MapObject.Pot"));
        Name(TileID::PotsEcho, option, Language::GetText("MapObject.Pot"));
    }
}

const std::string& GetMapObjectName(int id) {
    return (_mapLegendCache.IndexInRange(id) ? _mapLegendCache[id] : LocalizedText::Empty).Value();
}

} // namespace sod::Lang

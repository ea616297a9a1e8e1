// The item that stands for a tile beside the cursor.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/items/StyleItems.h"
#include "game/player/actions/TileUse.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kBeds[] = {ItemID::Bed,           ItemID::EbonwoodBed,    ItemID::RichMahoganyBed, ItemID::PearlwoodBed,
                         ItemID::ShadewoodBed,  ItemID::BlueDungeonBed, ItemID::GreenDungeonBed, ItemID::PinkDungeonBed,
                         ItemID::ObsidianBed,   ItemID::GlassBed,       ItemID::GoldenBed,       ItemID::HoneyBed,
                         ItemID::SteampunkBed,  ItemID::CactusBed,      ItemID::FleshBed,        ItemID::FrozenBed,
                         ItemID::LihzahrdBed,   ItemID::SkywareBed,     ItemID::SpookyBed,       ItemID::LivingWoodBed,
                         ItemID::BoneBed,       ItemID::DynastyBed,     ItemID::PalmWoodBed,     ItemID::MushroomBed,
                         ItemID::BorealWoodBed, ItemID::SlimeBed,       ItemID::PumpkinBed,      ItemID::MartianBed,
                         ItemID::MeteoriteBed,  ItemID::GraniteBed,     ItemID::MarbleBed,       ItemID::CrystalBed,
                         ItemID::SpiderBed,     ItemID::LesionBed,      ItemID::SolarBed,        ItemID::VortexBed,
                         ItemID::NebulaBed,     ItemID::StardustBed,    ItemID::SandstoneBed,    ItemID::BambooBed,
                         ItemID::CoralBed,      ItemID::BalloonBed,     ItemID::AshWoodBed};
constexpr int kCandles[] = {
    ItemID::Candle,           ItemID::BlueDungeonCandle,  ItemID::GreenDungeonCandle, ItemID::PinkDungeonCandle,
    ItemID::CactusCandle,     ItemID::EbonwoodCandle,     ItemID::FleshCandle,        ItemID::GlassCandle,
    ItemID::FrozenCandle,     ItemID::RichMahoganyCandle, ItemID::PearlwoodCandle,    ItemID::LihzahrdCandle,
    ItemID::SkywareCandle,    ItemID::PumpkinCandle,      ItemID::LivingWoodCandle,   ItemID::ShadewoodCandle,
    ItemID::GoldenCandle,     ItemID::DynastyCandle,      ItemID::PalmWoodCandle,     ItemID::MushroomCandle,
    ItemID::BorealWoodCandle, ItemID::SlimeCandle,        ItemID::HoneyCandle,        ItemID::SteampunkCandle,
    ItemID::SpookyCandle,     ItemID::ObsidianCandle,     ItemID::MartianHoverCandle, ItemID::MeteoriteCandle,
    ItemID::GraniteCandle,    ItemID::MarbleCandle,       ItemID::CrystalCandle,      ItemID::SpiderCandle,
    ItemID::LesionCandle,     ItemID::SolarCandle,        ItemID::VortexCandle,       ItemID::NebulaCandle,
    ItemID::StardustCandle,   ItemID::SandstoneCandle,    ItemID::BambooCandle,       ItemID::CoralCandle,
    ItemID::BalloonCandle,    ItemID::AshWoodCandle};
constexpr int kClocks[] = {
    ItemID::GrandfatherClock,  ItemID::DynastyClock,    ItemID::GoldenClock,       ItemID::GlassClock,
    ItemID::HoneyClock,        ItemID::SteampunkClock,  ItemID::BorealWoodClock,   ItemID::SlimeClock,
    ItemID::BoneClock,         ItemID::CactusClock,     ItemID::EbonwoodClock,     ItemID::FrozenClock,
    ItemID::LihzahrdClock,     ItemID::LivingWoodClock, ItemID::RichMahoganyClock, ItemID::FleshClock,
    ItemID::MushroomClock,     ItemID::ObsidianClock,   ItemID::PalmWoodClock,     ItemID::PearlwoodClock,
    ItemID::PumpkinClock,      ItemID::ShadewoodClock,  ItemID::SpookyClock,       ItemID::SkywareClock,
    ItemID::MartianAstroClock, ItemID::MeteoriteClock,  ItemID::GraniteClock,      ItemID::MarbleClock,
    ItemID::CrystalClock,      ItemID::SkywareClock2,   ItemID::DungeonClockBlue,  ItemID::DungeonClockGreen,
    ItemID::DungeonClockPink,  ItemID::SpiderClock,     ItemID::LesionClock,       ItemID::SolarClock,
    ItemID::VortexClock,       ItemID::NebulaClock,     ItemID::StardustClock,     ItemID::SandstoneClock,
    ItemID::BambooClock,       ItemID::CoralClock,      ItemID::BalloonClock,      ItemID::AshWoodClock};
constexpr int kCampfires[] = {
    ItemID::Campfire,         ItemID::CursedCampfire,  ItemID::DemonCampfire,       ItemID::FrozenCampfire,
    ItemID::IchorCampfire,    ItemID::RainbowCampfire, ItemID::UltraBrightCampfire, ItemID::BoneCampfire,
    ItemID::DesertCampfire,   ItemID::CoralCampfire,   ItemID::CorruptCampfire,     ItemID::CrimsonCampfire,
    ItemID::HallowedCampfire, ItemID::JungleCampfire,  ItemID::MushroomCampfire,    ItemID::ShimmerCampfire};
constexpr int kTorches[] = {
    ItemID::Torch,         ItemID::BlueTorch,   ItemID::RedTorch,         ItemID::GreenTorch,   ItemID::PurpleTorch,
    ItemID::WhiteTorch,    ItemID::YellowTorch, ItemID::DemonTorch,       ItemID::CursedTorch,  ItemID::IceTorch,
    ItemID::OrangeTorch,   ItemID::IchorTorch,  ItemID::UltrabrightTorch, ItemID::BoneTorch,    ItemID::RainbowTorch,
    ItemID::PinkTorch,     ItemID::DesertTorch, ItemID::CoralTorch,       ItemID::CorruptTorch, ItemID::CrimsonTorch,
    ItemID::HallowedTorch, ItemID::JungleTorch, ItemID::MushroomTorch,    ItemID::ShimmerTorch};
constexpr int kFountains[] = {ItemID::PureWaterFountain,     ItemID::DesertWaterFountain,  ItemID::JungleWaterFountain,
                              ItemID::IcyWaterFountain,      ItemID::CorruptWaterFountain, ItemID::CrimsonWaterFountain,
                              ItemID::HallowedWaterFountain, ItemID::BloodWaterFountain,   ItemID::CavernFountain,
                              ItemID::OasisFountain};
constexpr int kDoors[] = {
    ItemID::WoodenDoor,      ItemID::EbonwoodDoor,     ItemID::RichMahoganyDoor, ItemID::PearlwoodDoor,
    ItemID::CactusDoor,      ItemID::FleshDoor,        ItemID::MushroomDoor,     ItemID::LivingWoodDoor,
    ItemID::BoneDoor,        ItemID::SkywareDoor,      ItemID::ShadewoodDoor,    ItemID::TempleKey,
    ItemID::LihzahrdDoor,    ItemID::DungeonDoor,      ItemID::LeadDoor,         ItemID::IronDoor,
    ItemID::BlueDungeonDoor, ItemID::GreenDungeonDoor, ItemID::PinkDungeonDoor,  ItemID::ObsidianDoor,
    ItemID::GlassDoor,       ItemID::GoldenDoor,       ItemID::HoneyDoor,        ItemID::SteampunkDoor,
    ItemID::PumpkinDoor,     ItemID::SpookyDoor,       ItemID::PineDoor,         ItemID::FrozenDoor,
    ItemID::DynastyDoor,     ItemID::PalmWoodDoor,     ItemID::BorealWoodDoor,   ItemID::SlimeDoor,
    ItemID::MartianDoor,     ItemID::MeteoriteDoor,    ItemID::GraniteDoor,      ItemID::MarbleDoor,
    ItemID::CrystalDoor,     ItemID::SpiderDoor,       ItemID::LesionDoor,       ItemID::SolarDoor,
    ItemID::VortexDoor,      ItemID::NebulaDoor,       ItemID::StardustDoor,     ItemID::SandstoneDoor,
    ItemID::StoneDoor,       ItemID::BambooDoor,       ItemID::CoralDoor,        ItemID::BalloonDoor,
    ItemID::AshWoodDoor};
constexpr int kBottles[] = {
    ItemID::Bottle,     ItemID::LesserHealingPotion, ItemID::LesserManaPotion, ItemID::PinkVase,    ItemID::Mug,
    ItemID::DynastyCup, ItemID::WineGlass,           ItemID::HoneyCup,         ItemID::SteampunkCup};
constexpr int kCannons[] = {ItemID::Cannon, ItemID::BunnyCannon, ItemID::ConfettiCannon, ItemID::PortalGunStation,
                            ItemID::PortalGunStation};
constexpr int kRockets[] = {ItemID::RedRocket, ItemID::GreenRocket, ItemID::BlueRocket, ItemID::YellowRocket};
constexpr int kLunarMonoliths[] = {ItemID::VortexMonolith, ItemID::NebulaMonolith, ItemID::StardustMonolith,
                                   ItemID::SolarMonolith};
constexpr int kTimers[] = {ItemID::Timer1Second, ItemID::Timer3Second, ItemID::Timer5Second, ItemID::TimerOneHalfSecond,
                           ItemID::TimerOneFourthSecond};

/// Tiles and their one item.
constexpr std::pair<int, int> kPlainIcons[] = {{TileID::SliceOfCake, ItemID::SliceOfCake},
                                               {TileID::WarTable, ItemID::WarTable},
                                               {TileID::PeaceCandle, ItemID::PeaceCandle},
                                               {TileID::WaterCandle, ItemID::WaterCandle},
                                               {TileID::PlatinumCandle, ItemID::PlatinumCandle},
                                               {TileID::ShadowCandle, ItemID::ShadowCandle},
                                               {TileID::Sundial, ItemID::Sundial},
                                               {TileID::Moondial, ItemID::Moondial},
                                               {TileID::SharpeningStation, ItemID::SharpeningStation},
                                               {TileID::TrapdoorOpen, ItemID::Trapdoor},
                                               {TileID::TrapdoorClosed, ItemID::Trapdoor},
                                               {TileID::TallGateClosed, ItemID::TallGate},
                                               {TileID::TallGateOpen, ItemID::TallGate},
                                               {TileID::FireworksBox, ItemID::FireworksBox},
                                               {TileID::Thrones, ItemID::Throne},
                                               {TileID::BloodMoonMonolith, ItemID::BloodMoonMonolith},
                                               {TileID::VoidMonolith, ItemID::VoidMonolith},
                                               {TileID::EchoMonolith, ItemID::EchoMonolith},
                                               {TileID::ShimmerMonolith, ItemID::ShimmerMonolith},
                                               {TileID::DefendersForge, ItemID::DefendersForge},
                                               {TileID::VoidVault, ItemID::VoidVault},
                                               {TileID::GolfTee, ItemID::GolfTee},
                                               {TileID::FireworkFountain, ItemID::FireworkFountain},
                                               {TileID::PartyMonolith, ItemID::PartyMonolith},
                                               {TileID::SnowballLauncher, ItemID::Snowball},
                                               {TileID::MinecartTrack, ItemID::Minecart},
                                               {TileID::PiggyBank, ItemID::PiggyBank},
                                               {TileID::Safes, ItemID::Safe},
                                               {TileID::ArrowSign, ItemID::ArrowSign},
                                               {TileID::PaintedArrowSign, ItemID::PaintedArrowSign},
                                               {TileID::LihzahrdAltar, ItemID::LihzahrdPowerCell},
                                               {TileID::ElderCrystalStand, ItemID::SiegeElderCrystal},
                                               {TileID::CrystalBall, ItemID::CrystalBall},
                                               {TileID::BewitchingTable, ItemID::BewitchingTable},
                                               {TileID::AmmoBox, ItemID::AmmoBox},
                                               {TileID::Lever, ItemID::Lever},
                                               {TileID::Switches, ItemID::Switch},
                                               {TileID::HatRack, ItemID::HatRack}};

std::optional<int> ByStyle(std::span<const int> icons, int style) {
    return style >= 0 && style < std::ssize(icons) ? std::optional(icons[style]) : std::nullopt;
}

} // namespace

std::optional<int> TorchStyleOfItem(int itemType) {
    const auto* found = std::ranges::find(kTorches, itemType);
    return found != std::end(kTorches) ? std::optional(ToInt(found - kTorches)) : std::nullopt;
}

std::optional<int> IconOfTile(const Tile& tile) {
    const int x = tile.frameX();
    const int y = tile.frameY();
    switch (tile.type()) {
    case TileID::Beds:
        return ByStyle(kBeds, y / 36).value_or(ItemID::PearlwoodBed);
    case TileID::Candles:
        return ByStyle(kCandles, y / 22).value_or(ItemID::Candle);
    case TileID::Bottles:
        return ByStyle(kBottles, x / 18).value_or(ItemID::Bottle);
    case TileID::GrandfatherClocks:
        return ByStyle(kClocks, x / 36);
    case TileID::Campfire:
        return ByStyle(kCampfires, x / 54);
    case TileID::Torches:
        return ByStyle(kTorches, y / 22);
    case TileID::WaterFountain:
        return ByStyle(kFountains, x / 36);
    case TileID::ClosedDoor:
        return ByStyle(kDoors, y / 54 + 36 * (x / 54));
    case TileID::OpenDoor:
        return ByStyle(kDoors, y / 54 + 36 * (x / 72));
    case TileID::MusicBoxes:
        return ByStyle(kMusicBoxesByStyle, y / 36);
    case TileID::Cannon:
        return ByStyle(kCannons, x / 72);
    case TileID::Firework:
        return ByStyle(kRockets, y / 40);
    case TileID::LunarMonolith:
        return ByStyle(kLunarMonoliths, Min(x / 36, 3));
    case TileID::Timers:
        return ByStyle(kTimers, x / 18);
    case TileID::TeleportationPylon:
        return TETeleportationPylon::GetPylonItemTypeFromTileStyle(TETeleportationPylon::GetPylonStyleFromTile(tile));
    case TileID::FakeContainers:
        return ByStyle(Chest::chestTypeToIcon, x / 36);
    case TileID::FakeContainers2:
        return ByStyle(Chest::chestTypeToIcon2, x / 36);
    case TileID::Chairs:
        return WorldGen::GetItemDrop_Chair(y / 40);
    case TileID::Toilets:
        return WorldGen::GetItemDrop_Toilet(y / 40);
    case TileID::Benches:
        return WorldGen::GetItemDrop_Benches(x / 54);
    case TileID::PicnicTable:
        return WorldGen::GetItemDrop_PicnicTables(x / 72);
    case TileID::DisplayDoll:
        return x % 136 > 67 ? ItemID::Womannquin : ItemID::Mannequin;
    case TileID::Detonator:
        return x < 36 ? std::optional(ItemID::Detonator) : std::nullopt;
    case TileID::Books:
        return IsSpellBook(tile) ? std::optional(ItemID::WaterBolt) : std::nullopt;
    default:
        break;
    }
    const auto* plain = std::ranges::find(kPlainIcons, tile.type(), &std::pair<int, int>::first);
    return plain != std::end(kPlainIcons) ? std::optional(plain->second) : std::nullopt;
}

} // namespace sod

// Whatever is placed to send or answer a signal, and minecart tracks.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// One row per placeable item, read by DefineMechanism. Rows use designated initializers, so a
// field left out takes the default written here, and the fields a row does name must follow the
// declaration order or the row won't compile. Reordering members therefore means reordering the
// rows too.
struct Mechanism {
    int type;
    // Applies to rows that name no size, such as the logic gates, levers and pumps. Pressure
    // plates and traps give 12 by 12, timers 10 by 12 and rockets 12 by 30.
    Size size = {16, 16};
    // Has no default, so a row that forgets it still compiles and gets 0, which reads as an
    // ordinary tile number rather than as an error.
    int createTile;
    // Tells apart items that share one createTile. The timers all place TileID::Timers and differ
    // only here: the 1, 3 and 5 second ones are 0, 1 and 2, then the half and quarter second ones
    // are 3 and 4, so the order doesn't follow duration.
    int placeStyle = 0;
    int rare = 0;
    // The logic sensors are the rows that rely on this default, which leaves them with a shop
    // value of 0.
    int value = 0;
    // Set by the five timer rows alone.
    bool noWet = false;
};

// clang-format off
constexpr Mechanism kMechanisms[] = {
    {.type = ItemID::RedPressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .value = Silver(50)},
    {.type = ItemID::GreenPressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 1,
     .value = Silver(50)},
    {.type = ItemID::GrayPressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 2,
     .value = Silver(50)},
    {.type = ItemID::BrownPressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 3,
     .value = Silver(50)},
    {.type = ItemID::BluePressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 4,
     .value = Silver(50)},
    {.type = ItemID::YellowPressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 5,
     .value = Silver(50)},
    {.type = ItemID::LihzahrdPressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 6,
     .value = Silver(50)},
    {.type = ItemID::OrangePressurePlate, .size = {12, 12}, .createTile = TileID::PressurePlates, .placeStyle = 7,
     .value = Silver(50)},
    {.type = ItemID::DartTrap, .size = {12, 12}, .createTile = TileID::Traps, .value = Gold(1)},
    {.type = ItemID::SuperDartTrap, .size = {12, 12}, .createTile = TileID::Traps, .placeStyle = 1, .value = Gold(1)},
    {.type = ItemID::FlameTrap, .size = {12, 12}, .createTile = TileID::Traps, .placeStyle = 2, .value = Gold(1)},
    {.type = ItemID::SpikyBallTrap, .size = {12, 12}, .createTile = TileID::Traps, .placeStyle = 3, .value = Gold(1)},
    {.type = ItemID::SpearTrap, .size = {12, 12}, .createTile = TileID::Traps, .placeStyle = 4, .value = Gold(1)},
    {.type = ItemID::VenomDartTrap, .size = {12, 12}, .createTile = TileID::Traps, .placeStyle = 5, .value = Gold(1)},
    {.type = ItemID::Timer1Second, .size = {10, 12}, .createTile = TileID::Timers, .value = Gold(1), .noWet = true},
    {.type = ItemID::Timer3Second, .size = {10, 12}, .createTile = TileID::Timers, .placeStyle = 1, .value = Gold(1),
     .noWet = true},
    {.type = ItemID::Timer5Second, .size = {10, 12}, .createTile = TileID::Timers, .placeStyle = 2, .value = Gold(1),
     .noWet = true},
    {.type = ItemID::TimerOneHalfSecond, .size = {10, 12}, .createTile = TileID::Timers, .placeStyle = 3,
     .value = Gold(2), .noWet = true},
    {.type = ItemID::TimerOneFourthSecond, .size = {10, 12}, .createTile = TileID::Timers, .placeStyle = 4,
     .value = Gold(2), .noWet = true},
    {.type = ItemID::RedRocket, .size = {12, 30}, .createTile = TileID::Firework, .value = Silver(15)},
    {.type = ItemID::GreenRocket, .size = {12, 30}, .createTile = TileID::Firework, .placeStyle = 1,
     .value = Silver(15)},
    {.type = ItemID::BlueRocket, .size = {12, 30}, .createTile = TileID::Firework, .placeStyle = 2,
     .value = Silver(15)},
    {.type = ItemID::YellowRocket, .size = {12, 30}, .createTile = TileID::Firework, .placeStyle = 3,
     .value = Silver(15)},
    {.type = ItemID::LogicGateLamp_Off, .createTile = TileID::LogicGateLamp, .value = Silver(10)},
    {.type = ItemID::LogicGateLamp_On, .createTile = TileID::LogicGateLamp, .placeStyle = 1, .value = Silver(10)},
    {.type = ItemID::LogicGateLamp_Faulty, .createTile = TileID::LogicGateLamp, .placeStyle = 2, .value = Silver(10)},
    {.type = ItemID::LogicGate_AND, .createTile = TileID::LogicGate, .rare = 1, .value = Gold(2)},
    {.type = ItemID::LogicGate_OR, .createTile = TileID::LogicGate, .placeStyle = 1, .rare = 1, .value = Gold(2)},
    {.type = ItemID::LogicGate_NAND, .createTile = TileID::LogicGate, .placeStyle = 2, .rare = 1, .value = Gold(2)},
    {.type = ItemID::LogicGate_NOR, .createTile = TileID::LogicGate, .placeStyle = 3, .rare = 1, .value = Gold(2)},
    {.type = ItemID::LogicGate_XOR, .createTile = TileID::LogicGate, .placeStyle = 4, .rare = 1, .value = Gold(2)},
    {.type = ItemID::LogicGate_NXOR, .createTile = TileID::LogicGate, .placeStyle = 5, .rare = 1, .value = Gold(2)},
    {.type = ItemID::LogicSensor_Sun, .createTile = TileID::LogicSensor, .rare = 1},
    {.type = ItemID::LogicSensor_Moon, .createTile = TileID::LogicSensor, .placeStyle = 1, .rare = 1},
    {.type = ItemID::LogicSensor_Above, .createTile = TileID::LogicSensor, .placeStyle = 2, .rare = 1},
    {.type = ItemID::LogicSensor_Water, .createTile = TileID::LogicSensor, .placeStyle = 3, .rare = 1},
    {.type = ItemID::LogicSensor_Lava, .createTile = TileID::LogicSensor, .placeStyle = 4, .rare = 1},
    {.type = ItemID::LogicSensor_Honey, .createTile = TileID::LogicSensor, .placeStyle = 5, .rare = 1},
    {.type = ItemID::LogicSensor_Liquid, .createTile = TileID::LogicSensor, .placeStyle = 6, .rare = 1},
    {.type = ItemID::WeightedPressurePlateOrange, .createTile = TileID::WeightedPressurePlate, .value = Silver(50)},
    {.type = ItemID::WeightedPressurePlateCyan, .createTile = TileID::WeightedPressurePlate, .placeStyle = 1,
     .value = Silver(50)},
    {.type = ItemID::WeightedPressurePlatePurple, .createTile = TileID::WeightedPressurePlate, .placeStyle = 2,
     .value = Silver(50)},
    {.type = ItemID::WeightedPressurePlatePink, .createTile = TileID::WeightedPressurePlate, .placeStyle = 3,
     .value = Silver(50)},
    {.type = ItemID::ActiveStoneBlock, .createTile = TileID::ActiveStoneBlock, .value = Silver(11)},
    {.type = ItemID::InactiveStoneBlock, .createTile = TileID::InactiveStoneBlock, .value = Silver(11)},
    {.type = ItemID::Lever, .createTile = TileID::Lever, .value = Silver(20)},
    {.type = ItemID::Switch, .createTile = TileID::Switches, .value = Silver(20)},
    {.type = ItemID::Explosives, .createTile = TileID::Explosives, .value = Silver(20)},
    {.type = ItemID::InletPump, .createTile = TileID::InletPump, .value = Silver(20)},
    {.type = ItemID::OutletPump, .createTile = TileID::OutletPump, .value = Silver(20)},
    {.type = ItemID::LandMine, .createTile = TileID::LandMine, .value = Silver(250)},
    {.type = ItemID::Teleporter, .createTile = TileID::Teleporter, .value = Silver(250)},
    {.type = ItemID::FireworksBox, .createTile = TileID::FireworksBox, .value = Silver(20)},
    {.type = ItemID::FireworkFountain, .createTile = TileID::FireworkFountain, .value = Silver(20)},
    {.type = ItemID::Detonator, .createTile = TileID::Detonator, .value = Silver(20)},
    {.type = ItemID::WirePipe, .createTile = TileID::WirePipe, .value = Silver(20)},
    {.type = ItemID::WireBulb, .createTile = TileID::WireBulb, .value = Silver(20)},
    {.type = ItemID::AnnouncementBox, .createTile = TileID::AnnouncementBox, .value = Silver(20)},
    {.type = ItemID::ProjectilePressurePad, .createTile = TileID::ProjectilePressurePad, .value = Silver(20)},
    {.type = ItemID::GeyserTrap, .createTile = TileID::GeyserTrap, .value = Silver(20)},
    {.type = ItemID::PixelBox, .createTile = TileID::PixelBox, .value = Silver(20)},
    {.type = ItemID::ConveyorBeltLeft, .createTile = TileID::ConveyorBeltLeft, .value = Silver(20)},
    {.type = ItemID::ConveyorBeltRight, .createTile = TileID::ConveyorBeltRight, .value = Silver(20)},
};
// clang-format on

void DefineMechanism(Item& item, const Mechanism& row) {
    // The shared tile setup goes first and the row's own size and shop values come after it, so
    // the row has the last word on them. LogicGate_XOR, for example, passes LogicGate with style
    // 4, then gets the default 16 by 16 size, rarity 1 and Gold(2).
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    SetSize(item, row.size);
    item.SetShopValues(row.rare, row.value);
    // Fixed here rather than kept in the row, so an item that must not carry this flag can't go in
    // kMechanisms. The plain minecart track needs it off, and Track has a field for that.
    item.mech = true;
    // Written for every row, so false is stored explicitly for the ones that aren't timers.
    item.noWet = row.noWet;
}

// The defaults describe the two special tracks, and the plain track is the exception that
// overrides them. There is no tile field because all the rows place TileID::MinecartTrack.
struct Track {
    int type;
    int tileBoost = 2;
    int placeStyle = 0;
    int value = Silver(50);
    // False only for the plain track. PressureTrack and BoosterTrack keep the default and so are
    // flagged like the items in kMechanisms.
    bool mech = true;
};

// MinecartTrack spells out a boost of 5, a value of 0 and no mech flag, and keeps style 0.
// PressureTrack names only style 1, so it ends up with boost 2, Silver(50) and mech set.
constexpr Track kTracks[] = {
    {.type = ItemID::MinecartTrack, .tileBoost = 5, .value = 0, .mech = false},
    {.type = ItemID::PressureTrack, .placeStyle = 1},
    {.type = ItemID::BoosterTrack, .placeStyle = 2},
};

void DefineTrack(Item& item, const Track& row) {
    DefaultToPlaceableTile(item, TileID::MinecartTrack, row.placeStyle);
    SetSize(item, {16, 16});
    // Replaces the use timing for tracks alone. It has to stay after DefaultToPlaceableTile so
    // that this pair is the one that remains.
    SetUse(item, {15, 7});
    item.tileBoost = row.tileBoost;
    // Assigned directly instead of through SetShopValues, so this function gives no rarity.
    item.value = row.value;
    item.mech = row.mech;
    item.cartTrack = true;
}

// The position in the list is the style handed to DefineGemLock, counted from 0: Ruby is 0,
// Emerald 2 and Amber 6. Inserting or sorting entries would make the later locks place a different
// variant, so add new ones at the end.
constexpr int kGemLocksByStyle[] = {
    ItemID::GemLockRuby,     ItemID::GemLockSapphire, ItemID::GemLockEmerald, ItemID::GemLockTopaz,
    ItemID::GemLockAmethyst, ItemID::GemLockDiamond,  ItemID::GemLockAmber,
};

// Takes a bare style instead of a row because the locks differ in nothing else; size and value are
// the same for the whole list.
void DefineGemLock(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::GemLocks, style);
    SetSize(item, {22, 22});
    item.value = Silver(5);
}

// Position is the style here too, from Purity at 0 to Victory at 8, so the order has to match the
// variants of the pylon tile.
constexpr int kPylonsByStyle[] = {
    ItemID::TeleportationPylonPurity,      ItemID::TeleportationPylonJungle,   ItemID::TeleportationPylonHallow,
    ItemID::TeleportationPylonUnderground, ItemID::TeleportationPylonOcean,    ItemID::TeleportationPylonDesert,
    ItemID::TeleportationPylonSnow,        ItemID::TeleportationPylonMushroom, ItemID::TeleportationPylonVictory,
};

// Sets no size of its own, so pylons keep whatever DefaultToPlaceableTile leaves, unlike the gem
// locks. Rarity 1 and Gold(10) are shared by the whole list.
void DefinePylon(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::TeleportationPylon, style);
    item.SetShopValues(1, Gold(10));
}

} // namespace

// Joins each table to the function that turns its entries into item defaults. A new item of a
// known kind needs only a table entry; a new kind needs a table, a Define function and a line
// here.
void AddMechanisms(Catalogue& catalogue) {
    // Add is for tables whose rows carry their own item type, and the row struct must be the one
    // the Define function takes.
    catalogue.Add(kMechanisms, DefineMechanism);
    catalogue.Add(kTracks, DefineTrack);
    // AddStyles is for plain lists of item IDs, where the Define function receives a style number
    // instead of a row.
    catalogue.AddStyles(kGemLocksByStyle, DefineGemLock);
    catalogue.AddStyles(kPylonsByStyle, DefinePylon);
}

} // namespace sod::ItemDefaults

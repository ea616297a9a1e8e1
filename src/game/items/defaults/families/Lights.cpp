// Torches, candles, lamps and fires.
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

/// The plain candle, of style 0, is defined apart from the sets.
constexpr int kCandlesByStyle[] = {
    ItemID::None,
    ItemID::BlueDungeonCandle,
    ItemID::GreenDungeonCandle,
    ItemID::PinkDungeonCandle,
    ItemID::CactusCandle,
    ItemID::EbonwoodCandle,
    ItemID::FleshCandle,
    ItemID::GlassCandle,
    ItemID::FrozenCandle,
    ItemID::RichMahoganyCandle,
    ItemID::PearlwoodCandle,
    ItemID::LihzahrdCandle,
    ItemID::SkywareCandle,
    ItemID::PumpkinCandle,
    ItemID::LivingWoodCandle,
    ItemID::ShadewoodCandle,
    ItemID::GoldenCandle,
    ItemID::DynastyCandle,
    ItemID::PalmWoodCandle,
    ItemID::MushroomCandle,
    ItemID::BorealWoodCandle,
    ItemID::SlimeCandle,
    ItemID::HoneyCandle,
    ItemID::SteampunkCandle,
    ItemID::SpookyCandle,
    ItemID::ObsidianCandle,
    ItemID::MartianHoverCandle,
    ItemID::MeteoriteCandle,
    ItemID::GraniteCandle,
    ItemID::MarbleCandle,
    ItemID::CrystalCandle,
    ItemID::SpiderCandle,
    ItemID::LesionCandle,
    ItemID::SolarCandle,
    ItemID::VortexCandle,
    ItemID::NebulaCandle,
    ItemID::StardustCandle,
    ItemID::SandstoneCandle,
    ItemID::BambooCandle,
    ItemID::CoralCandle,
    ItemID::BalloonCandle,
    ItemID::AshWoodCandle,
};

// One row of kTorches. A row names only what differs from the defaults here, so {.type =
// ItemID::IceTorch, .placeStyle = 9} ends up with rarity 0, value 60 and noWet true. Designated
// initializers must follow the order of declaration, so moving a field breaks the rows that name
// it beside its neighbours.
struct Torch {
    // There is no default to fall back on, yet a row that leaves this out still compiles and gets
    // type 0.
    int type;
    // Each row spells its style out, so reordering kTorches cannot change which torch gets which
    // style. Only the plain Torch leans on the 0.
    int placeStyle = 0;
    int rare = 0;
    int value = 60;
    // CursedTorch, IchorTorch and CoralTorch are the rows that turn this off.
    bool noWet = true;
};

// The styles run from 0 to 23 with no gap and no repeat. A duplicate would give two items the same
// placed look, and the compiler would not notice.
constexpr Torch kTorches[] = {
    {.type = ItemID::Torch, .value = 50},
    {.type = ItemID::BlueTorch, .placeStyle = 1, .value = Silver(2)},
    {.type = ItemID::RedTorch, .placeStyle = 2, .value = Silver(2)},
    {.type = ItemID::GreenTorch, .placeStyle = 3, .value = Silver(2)},
    {.type = ItemID::PurpleTorch, .placeStyle = 4, .value = Silver(2)},
    {.type = ItemID::WhiteTorch, .placeStyle = 5, .value = Silver(5)},
    {.type = ItemID::YellowTorch, .placeStyle = 6, .value = Silver(2)},
    {.type = ItemID::DemonTorch, .placeStyle = 7, .value = Silver(3)},
    {.type = ItemID::CursedTorch, .placeStyle = 8, .rare = 1, .value = 150, .noWet = false},
    {.type = ItemID::IceTorch, .placeStyle = 9},
    {.type = ItemID::OrangeTorch, .placeStyle = 10},
    {.type = ItemID::IchorTorch, .placeStyle = 11, .rare = 1, .value = 150, .noWet = false},
    {.type = ItemID::UltrabrightTorch, .placeStyle = 12, .value = Silver(3)},
    {.type = ItemID::BoneTorch, .placeStyle = 13, .value = Silver(1)},
    {.type = ItemID::RainbowTorch, .placeStyle = 14, .rare = 1, .value = Silver(5)},
    {.type = ItemID::PinkTorch, .placeStyle = 15, .value = 80},
    {.type = ItemID::DesertTorch, .placeStyle = 16},
    {.type = ItemID::CoralTorch, .placeStyle = 17, .noWet = false},
    {.type = ItemID::CorruptTorch, .placeStyle = 18},
    {.type = ItemID::CrimsonTorch, .placeStyle = 19},
    {.type = ItemID::HallowedTorch, .placeStyle = 20},
    {.type = ItemID::JungleTorch, .placeStyle = 21},
    {.type = ItemID::MushroomTorch, .placeStyle = 22},
    {.type = ItemID::ShimmerTorch, .placeStyle = 23},
};

void DefineTorch(Item& item, const Torch& row) {
    // The helper's last argument has the opposite sense to the row's field, hence the negation:
    // CursedTorch has noWet false and passes true, while the plain Torch passes false. Dropping
    // the "!" would swap the two groups of torches.
    DefaultToTorch(item, row.placeStyle, !row.noWet);
    item.SetShopValues(row.rare, row.value);
}

/// Candles that also shine in the hand.
struct HeldCandle {
    int type;
    int createTile;
    // The defaults for rarity and value describe the water, peace and shadow candles. Candle and
    // PlatinumCandle must therefore state rarity 0 themselves, since leaving it out would raise
    // them to 1.
    int rare = 1;
    int value = Silver(5);
};

// Four of these rows have a tile type to themselves. Candle shares TileID::Candles with the styled
// candles, which is why it appears here while slot 0 of kCandlesByStyle holds None.
constexpr HeldCandle kHeldCandles[] = {
    {.type = ItemID::Candle, .createTile = TileID::Candles, .rare = 0, .value = Silver(3)},
    {.type = ItemID::PlatinumCandle, .createTile = TileID::PlatinumCandle, .rare = 0, .value = 450},
    {.type = ItemID::WaterCandle, .createTile = TileID::WaterCandle},
    {.type = ItemID::PeaceCandle, .createTile = TileID::PeaceCandle},
    {.type = ItemID::ShadowCandle, .createTile = TileID::ShadowCandle},
};

void DefineHeldCandle(Item& item, const HeldCandle& row) {
    // No style is passed, so these items use the helper's own default. For Candle that has to be
    // style 0, the one that kCandlesByStyle leaves free.
    DefaultToPlaceableTile(item, row.createTile);
    SetSize(item, {8, 18});
    // This and the flame flag below are what set these candles apart from the ones made by
    // DefineCandle, which sets neither.
    item.holdStyle = ItemHoldStyleID::HoldFront;
    item.SetShopValues(row.rare, row.value);
    item.flame = true;
    item.noWet = true;
}

// The style is the item's position in kCandlesByStyle: BlueDungeonCandle stands at index 1 and
// gets style 1. The leading None holds slot 0, and removing it would shift every later candle down
// by one style.
void DefineCandle(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Candles, style);
    SetSize(item, {8, 18});
    // The same price as the plain Candle row, kept by hand in two places. Rarity is not touched
    // here.
    item.value = Silver(3);
    item.noWet = true;
}

// The position in this list is the tile style, from Candelabra at 0 to AshWoodCandelabra at 42, so
// new entries belong at the end. The materials are not in the same order as in the other lists:
// glass is 6 here, 7 among the candles, 4 among the lamps and 15 among the lanterns.
constexpr int kCandelabrasByStyle[] = {
    ItemID::Candelabra,
    ItemID::CactusCandelabra,
    ItemID::EbonwoodCandelabra,
    ItemID::FleshCandelabra,
    ItemID::HoneyCandelabra,
    ItemID::SteampunkCandelabra,
    ItemID::GlassCandelabra,
    ItemID::RichMahoganyCandelabra,
    ItemID::PearlwoodCandelabra,
    ItemID::FrozenCandelabra,
    ItemID::LihzahrdCandelabra,
    ItemID::SkywareCandelabra,
    ItemID::SpookyCandelabra,
    ItemID::LivingWoodCandelabra,
    ItemID::ShadewoodCandelabra,
    ItemID::GoldenCandelabra,
    ItemID::BoneCandelabra,
    ItemID::DynastyCandelabra,
    ItemID::PalmWoodCandelabra,
    ItemID::MushroomCandelabra,
    ItemID::BorealWoodCandelabra,
    ItemID::SlimeCandelabra,
    ItemID::BlueDungeonCandelabra,
    ItemID::GreenDungeonCandelabra,
    ItemID::PinkDungeonCandelabra,
    ItemID::ObsidianCandelabra,
    ItemID::PumpkinCandelabra,
    ItemID::MartianTableLamp,
    ItemID::MeteoriteCandelabra,
    ItemID::GraniteCandelabra,
    ItemID::MarbleCandelabra,
    ItemID::CrystalCandelabra,
    ItemID::SpiderCandelabra,
    ItemID::LesionCandelabra,
    ItemID::SolarCandelabra,
    ItemID::VortexCandelabra,
    ItemID::NebulaCandelabra,
    ItemID::StardustCandelabra,
    ItemID::SandstoneCandelabra,
    ItemID::BambooCandelabra,
    ItemID::CoralCandelabra,
    ItemID::BalloonCandelabra,
    ItemID::AshWoodCandelabra,
};

// Unlike the other definers in this file, this one reads item.type, so the type must already be
// set when it is called and must survive the placeable defaults.
void DefineCandelabra(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Candelabras, style);
    SetSize(item, {20, 20});
    // Glass and wood cost so little that the usual price would be easy money.
    const bool isPlain = item.type == ItemID::GlassCandelabra || item.type == ItemID::LivingWoodCandelabra;
    // Only the two types tested above get 950. The test goes by item type and not by style, so it
    // still holds if the list is reordered.
    item.value = isPlain ? 950 : Silver(15);
}

// Chandeliers use rows instead of a bare list of styles because their prices vary. Most rows keep
// the default price and give only a type and a style.
struct Chandelier {
    int type;
    int placeStyle = 0;
    int value = Silver(30);
};

// The styles cover 0 to 48 in order. Among the metals, the second of each pair costs half as much
// again as the first: copper 30 and tin 45, silver 120 and tungsten 180, gold 240 and platinum
// 360. Glass and living wood drop to Silver(11), for the same reason as the cheap candelabras.
constexpr Chandelier kChandeliers[] = {
    {.type = ItemID::CopperChandelier},
    {.type = ItemID::SilverChandelier, .placeStyle = 1, .value = Silver(120)},
    {.type = ItemID::GoldChandelier, .placeStyle = 2, .value = Silver(240)},
    {.type = ItemID::TinChandelier, .placeStyle = 3, .value = Silver(45)},
    {.type = ItemID::TungstenChandelier, .placeStyle = 4, .value = Silver(180)},
    {.type = ItemID::PlatinumChandelier, .placeStyle = 5, .value = Silver(360)},
    {.type = ItemID::Jackelier, .placeStyle = 6},
    {.type = ItemID::CactusChandelier, .placeStyle = 7},
    {.type = ItemID::EbonwoodChandelier, .placeStyle = 8},
    {.type = ItemID::FleshChandelier, .placeStyle = 9},
    {.type = ItemID::HoneyChandelier, .placeStyle = 10},
    {.type = ItemID::FrozenChandelier, .placeStyle = 11},
    {.type = ItemID::RichMahoganyChandelier, .placeStyle = 12},
    {.type = ItemID::PearlwoodChandelier, .placeStyle = 13},
    {.type = ItemID::LihzahrdChandelier, .placeStyle = 14},
    {.type = ItemID::SkywareChandelier, .placeStyle = 15},
    {.type = ItemID::SpookyChandelier, .placeStyle = 16},
    {.type = ItemID::GlassChandelier, .placeStyle = 17, .value = Silver(11)},
    {.type = ItemID::LivingWoodChandelier, .placeStyle = 18, .value = Silver(11)},
    {.type = ItemID::ShadewoodChandelier, .placeStyle = 19},
    {.type = ItemID::GoldenChandelier, .placeStyle = 20},
    {.type = ItemID::BoneChandelier, .placeStyle = 21},
    {.type = ItemID::DynastyChandelier, .placeStyle = 22},
    {.type = ItemID::PalmWoodChandelier, .placeStyle = 23},
    {.type = ItemID::MushroomChandelier, .placeStyle = 24},
    {.type = ItemID::BorealWoodChandelier, .placeStyle = 25},
    {.type = ItemID::SlimeChandelier, .placeStyle = 26},
    {.type = ItemID::BlueDungeonChandelier, .placeStyle = 27},
    {.type = ItemID::GreenDungeonChandelier, .placeStyle = 28},
    {.type = ItemID::PinkDungeonChandelier, .placeStyle = 29},
    {.type = ItemID::SteampunkChandelier, .placeStyle = 30},
    {.type = ItemID::PumpkinChandelier, .placeStyle = 31},
    {.type = ItemID::ObsidianChandelier, .placeStyle = 32},
    {.type = ItemID::MartianChandelier, .placeStyle = 33},
    {.type = ItemID::MeteoriteChandelier, .placeStyle = 34},
    {.type = ItemID::GraniteChandelier, .placeStyle = 35},
    {.type = ItemID::MarbleChandelier, .placeStyle = 36},
    {.type = ItemID::CrystalChandelier, .placeStyle = 37},
    {.type = ItemID::SpiderChandelier, .placeStyle = 38},
    {.type = ItemID::LesionChandelier, .placeStyle = 39},
    {.type = ItemID::SolarChandelier, .placeStyle = 40},
    {.type = ItemID::VortexChandelier, .placeStyle = 41},
    {.type = ItemID::NebulaChandelier, .placeStyle = 42},
    {.type = ItemID::StardustChandelier, .placeStyle = 43},
    {.type = ItemID::SandstoneChandelier, .placeStyle = 44},
    {.type = ItemID::BambooChandelier, .placeStyle = 45},
    {.type = ItemID::CoralChandelier, .placeStyle = 46},
    {.type = ItemID::BalloonChandelier, .placeStyle = 47},
    {.type = ItemID::AshWoodChandelier, .placeStyle = 48},
};

void DefineChandelier(Item& item, const Chandelier& row) {
    DefaultToPlaceableTile(item, TileID::Chandeliers, row.placeStyle);
    SetSize(item, {26, 26});
    // The price is assigned directly, without SetShopValues, because a Chandelier row carries no
    // rarity.
    item.value = row.value;
}

constexpr int kLampsByStyle[] = {
    ItemID::TikiTorch,       ItemID::CactusLamp,       ItemID::EbonwoodLamp,     ItemID::FleshLamp,
    ItemID::GlassLamp,       ItemID::FrozenLamp,       ItemID::RichMahoganyLamp, ItemID::PearlwoodLamp,
    ItemID::LihzahrdLamp,    ItemID::SkywareLamp,      ItemID::SpookyLamp,       ItemID::HoneyLamp,
    ItemID::SteampunkLamp,   ItemID::LivingWoodLamp,   ItemID::ShadewoodLamp,    ItemID::GoldenLamp,
    ItemID::BoneLamp,        ItemID::DynastyLamp,      ItemID::PalmWoodLamp,     ItemID::MushroomLamp,
    ItemID::BorealWoodLamp,  ItemID::SlimeLamp,        ItemID::PumpkinLamp,      ItemID::ObsidianLamp,
    ItemID::BlueDungeonLamp, ItemID::GreenDungeonLamp, ItemID::PinkDungeonLamp,  ItemID::MartianLamppost,
    ItemID::MeteoriteLamp,   ItemID::GraniteLamp,      ItemID::MarbleLamp,       ItemID::CrystalLamp,
    ItemID::SpiderLamp,      ItemID::LesionLamp,       ItemID::SolarLamp,        ItemID::VortexLamp,
    ItemID::NebulaLamp,      ItemID::StardustLamp,     ItemID::SandstoneLamp,    ItemID::BambooLamp,
    ItemID::CoralLamp,       ItemID::BalloonLamp,      ItemID::AshWoodLamp,
};

// Everything in kLampsByStyle becomes a TileID::Lamps tile, whatever its name says; TikiTorch is
// style 0 here and does not go through DefineTorch.
void DefineLamp(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Lamps, style);
    SetSize(item, {10, 24});
    item.value = Silver(5);
}

// Position gives the style here too, from ChainLantern at 0 to AshWoodLantern at 48. DiablostLamp
// and OilRagSconse, at 5 and 6, are hanging lanterns as far as their tile is concerned.
constexpr int kLanternsByStyle[] = {
    ItemID::ChainLantern,        ItemID::BrassLantern,      ItemID::CagedLantern,      ItemID::CarriageLantern,
    ItemID::AlchemyLantern,      ItemID::DiablostLamp,      ItemID::OilRagSconse,      ItemID::StarinaBottle,
    ItemID::HangingJackOLantern, ItemID::HeartLantern,      ItemID::CactusLantern,     ItemID::EbonwoodLantern,
    ItemID::FleshLantern,        ItemID::HoneyLantern,      ItemID::SteampunkLantern,  ItemID::GlassLantern,
    ItemID::RichMahoganyLantern, ItemID::PearlwoodLantern,  ItemID::FrozenLantern,     ItemID::LihzahrdLantern,
    ItemID::SkywareLantern,      ItemID::SpookyLantern,     ItemID::LivingWoodLantern, ItemID::ShadewoodLantern,
    ItemID::GoldenLantern,       ItemID::BoneLantern,       ItemID::DynastyLantern,    ItemID::PalmWoodLantern,
    ItemID::MushroomLantern,     ItemID::BorealWoodLantern, ItemID::SlimeLantern,      ItemID::PumpkinLantern,
    ItemID::ObsidianLantern,     ItemID::MartianLantern,    ItemID::MeteoriteLantern,  ItemID::GraniteLantern,
    ItemID::MarbleLantern,       ItemID::CrystalLantern,    ItemID::SpiderLantern,     ItemID::LesionLantern,
    ItemID::SolarLantern,        ItemID::VortexLantern,     ItemID::NebulaLantern,     ItemID::StardustLantern,
    ItemID::SandstoneLantern,    ItemID::BambooLantern,     ItemID::CoralLantern,      ItemID::BalloonLantern,
    ItemID::AshWoodLantern,
};

void DefineLantern(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::HangingLanterns, style);
    SetSize(item, {12, 28});
    item.value = 150;
}

// These styles do not match the torch styles: the cursed campfire is 1 while CursedTorch is 8.
// Never carry a number from one table to the other.
constexpr int kCampfiresByStyle[] = {
    ItemID::Campfire,         ItemID::CursedCampfire,  ItemID::DemonCampfire,       ItemID::FrozenCampfire,
    ItemID::IchorCampfire,    ItemID::RainbowCampfire, ItemID::UltraBrightCampfire, ItemID::BoneCampfire,
    ItemID::DesertCampfire,   ItemID::CoralCampfire,   ItemID::CorruptCampfire,     ItemID::CrimsonCampfire,
    ItemID::HallowedCampfire, ItemID::JungleCampfire,  ItemID::MushroomCampfire,    ItemID::ShimmerCampfire,
};

// No price is assigned, so a campfire keeps whatever value the item had after the placeable
// defaults.
void DefineCampfire(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::Campfire, style);
    SetSize(item, {12, 12});
}

// A list of items that share one definition. Its positions carry no meaning, as DefineJackOLantern
// takes neither a style nor a row, and anything added would become the same placeable tile.
constexpr int kJackOLanterns[] = {
    ItemID::JackOLantern,
};

void DefineJackOLantern(Item& item) {
    DefaultToPlaceableTile(item, TileID::Jackolanterns);
    SetSize(item, {20, 20});
    item.value = Silver(3);
}

} // namespace

// The kind of table decides the call. Add hands each definer a whole row, AddStyles goes with the
// definers that take a style number, and AddAlike with the one that takes only the item. Putting a
// ByStyle list through AddAlike would not fit its definer's signature.
void AddLights(Catalogue& catalogue) {
    catalogue.Add(kTorches, DefineTorch);
    catalogue.Add(kHeldCandles, DefineHeldCandle);
    // The plain candle comes from kHeldCandles, on the line above, so this list must go on leaving
    // style 0 empty.
    catalogue.AddStyles(kCandlesByStyle, DefineCandle);
    catalogue.AddStyles(kCandelabrasByStyle, DefineCandelabra);
    catalogue.Add(kChandeliers, DefineChandelier);
    catalogue.AddStyles(kLampsByStyle, DefineLamp);
    catalogue.AddStyles(kLanternsByStyle, DefineLantern);
    catalogue.AddStyles(kCampfiresByStyle, DefineCampfire);
    catalogue.AddAlike(kJackOLanterns, DefineJackOLantern);
}

} // namespace sod::ItemDefaults

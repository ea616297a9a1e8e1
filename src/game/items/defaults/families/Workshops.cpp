// Crafting stations and other objects that are used where they stand.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// One row of the table, written as an aggregate with designated initializers, so the fields must
// keep this order: the language rejects initializers that don't follow the declaration. A row
// names just what differs from the defaults below. `type` and `createTile` have no default, and a
// row that forgot one would still compile and hold 0 there.
struct Station {
    // `DefineStation` never reads this, so it relies on its caller to pair the row with the item
    // that the row is for.
    int type;
    // Need not be unique. Several items may place the same tile and differ by `placeStyle` alone:
    // `IronAnvil` and `LeadAnvil` both place `TileID::Anvils`, with styles 0 and 1.
    int createTile;
    // Tells apart the rows that share a tile; 0 suits a tile with one item. The styles of a tile
    // need not be consecutive: `TileID::Cannon` uses 0 to 3, but `TileID::DisplayDoll` uses 0 and
    // 2, so a new row can't take its style from a count of the existing ones.
    int placeStyle = 0;
    // Left out for common stations. The rows that set it range from 1 to 10.
    int rare = 0;
    // The fallback is a real price, not zero. A row without a value, such as `BoneWelder`, is
    // worth `Gold(10)`, so a cheap station has to state its own, as `Loom` does with `Silver(3)`.
    int value = Gold(10);
};

// clang-format off
constexpr Station kStations[] = {
    {.type = ItemID::Furnace, .createTile = TileID::Furnaces, .value = Silver(3)},
    {.type = ItemID::Hellforge, .createTile = TileID::Hellforge, .value = Silver(30)},
    {.type = ItemID::AdamantiteForge, .createTile = TileID::AdamantiteForge, .rare = 3, .value = Gold(5)},
    {.type = ItemID::TitaniumForge, .createTile = TileID::AdamantiteForge, .placeStyle = 1, .rare = 3,
     .value = Gold(5)},
    {.type = ItemID::IronAnvil, .createTile = TileID::Anvils, .value = Silver(70)},
    {.type = ItemID::LeadAnvil, .createTile = TileID::Anvils, .placeStyle = 1, .value = Silver(75)},
    {.type = ItemID::MythrilAnvil, .createTile = TileID::MythrilAnvil, .rare = 3, .value = Silver(250)},
    {.type = ItemID::OrichalcumAnvil, .createTile = TileID::MythrilAnvil, .placeStyle = 1, .rare = 3,
     .value = Silver(275)},
    {.type = ItemID::Loom, .createTile = TileID::Loom, .value = Silver(3)},
    {.type = ItemID::Sawmill, .createTile = TileID::Sawmill, .value = Silver(3)},
    {.type = ItemID::Keg, .createTile = TileID::Kegs, .value = Silver(6)},
    {.type = ItemID::CookingPot, .createTile = TileID::CookingPots, .value = Silver(5)},
    {.type = ItemID::Cauldron, .createTile = TileID::CookingPots, .placeStyle = 1, .value = Silver(150)},
    {.type = ItemID::TeaKettle, .createTile = TileID::TeaKettle, .value = Gold(1)},
    {.type = ItemID::HeavyWorkBench, .createTile = TileID::HeavyWorkBench, .value = Silver(5)},
    {.type = ItemID::TinkerersWorkshop, .createTile = TileID::TinkerersWorkbench, .rare = 2},
    {.type = ItemID::DyeVat, .createTile = TileID::DyeVat, .value = Gold(5)},
    {.type = ItemID::ImbuingStation, .createTile = TileID::ImbuingStation, .rare = 2, .value = Gold(7)},
    {.type = ItemID::CrystalBall, .createTile = TileID::CrystalBall, .rare = 3},
    {.type = ItemID::AlchemyTable, .createTile = TileID::AlchemyTable, .rare = 1, .value = Gold(5)},
    {.type = ItemID::BewitchingTable, .createTile = TileID::BewitchingTable, .rare = 1},
    {.type = ItemID::AmmoBox, .createTile = TileID::AmmoBox, .rare = 3, .value = Gold(15)},
    {.type = ItemID::SharpeningStation, .createTile = TileID::SharpeningStation, .rare = 1},
    {.type = ItemID::Autohammer, .createTile = TileID::Autohammer, .rare = 6, .value = Gold(100)},
    {.type = ItemID::BlendOMatic, .createTile = TileID::Blendomatic},
    {.type = ItemID::MeatGrinder, .createTile = TileID::MeatGrinder},
    {.type = ItemID::Solidifier, .createTile = TileID::Solidifier},
    {.type = ItemID::Extractinator, .createTile = TileID::Extractinator},
    {.type = ItemID::ChlorophyteExtractinator, .createTile = TileID::ChlorophyteExtractinator, .rare = 7,
     .value = Gold(20)},
    {.type = ItemID::BoneWelder, .createTile = TileID::BoneWelder},
    {.type = ItemID::FleshCloningVaat, .createTile = TileID::FleshCloningVat},
    {.type = ItemID::GlassKiln, .createTile = TileID::GlassKiln, .value = Silver(270)},
    {.type = ItemID::LihzahrdFurnace, .createTile = TileID::LihzahrdFurnace},
    {.type = ItemID::LivingLoom, .createTile = TileID::LivingLoom},
    {.type = ItemID::SkyMill, .createTile = TileID::SkyMill},
    {.type = ItemID::IceMachine, .createTile = TileID::IceMachine},
    {.type = ItemID::SteampunkBoiler, .createTile = TileID::SteampunkBoiler},
    {.type = ItemID::HoneyDispenser, .createTile = TileID::HoneyDispenser},
    {.type = ItemID::LesionStation, .createTile = TileID::LesionStation},
    {.type = ItemID::LunarCraftingStation, .createTile = TileID::LunarCraftingStation, .rare = 10, .value = Gold(50)},
    {.type = ItemID::LihzahrdAltar, .createTile = TileID::LihzahrdAltar, .value = Silver(3)},
    {.type = ItemID::PiggyBank, .createTile = TileID::PiggyBank, .value = Gold(1)},
    {.type = ItemID::Safe, .createTile = TileID::Safes, .value = Gold(20)},
    {.type = ItemID::DefendersForge, .createTile = TileID::DefendersForge, .rare = 3},
    {.type = ItemID::VoidVault, .createTile = TileID::VoidVault, .rare = 3},
    {.type = ItemID::WarTable, .createTile = TileID::WarTable, .rare = 1},
    {.type = ItemID::SiegeElderCrystalStand, .createTile = TileID::ElderCrystalStand, .rare = 1, .value = Gold(1)},
    {.type = ItemID::Sundial, .createTile = TileID::Sundial, .rare = 7, .value = Gold(15)},
    {.type = ItemID::Moondial, .createTile = TileID::Moondial, .rare = 7, .value = Gold(15)},
    {.type = ItemID::Cannon, .createTile = TileID::Cannon, .rare = 3, .value = Gold(25)},
    {.type = ItemID::BunnyCannon, .createTile = TileID::Cannon, .placeStyle = 1, .rare = 3, .value = Gold(50)},
    {.type = ItemID::ConfettiCannon, .createTile = TileID::Cannon, .placeStyle = 2, .rare = 3, .value = Gold(25)},
    {.type = ItemID::PortalGunStation, .createTile = TileID::Cannon, .placeStyle = 3, .rare = 3},
    {.type = ItemID::SnowballLauncher, .createTile = TileID::SnowballLauncher, .rare = 2, .value = Gold(5)},
    {.type = ItemID::TargetDummy, .createTile = TileID::TargetDummy, .value = Silver(1)},
    {.type = ItemID::Mannequin, .createTile = TileID::DisplayDoll, .value = Silver(1)},
    {.type = ItemID::Womannquin, .createTile = TileID::DisplayDoll, .placeStyle = 2, .value = Silver(1)},
    {.type = ItemID::HatRack, .createTile = TileID::HatRack, .value = Silver(1)},
    {.type = ItemID::WeaponRack, .createTile = TileID::WeaponsRack2, .value = Silver(1)},
    {.type = ItemID::ItemFrame, .createTile = TileID::ItemFrame, .value = Silver(1)},
    {.type = ItemID::Trapdoor, .createTile = TileID::TrapdoorClosed, .value = Silver(2)},
    {.type = ItemID::TallGate, .createTile = TileID::TallGateClosed, .value = Silver(2)},
    {.type = ItemID::Fireplace, .createTile = TileID::Fireplace, .value = Silver(3)},
    {.type = ItemID::SliceOfCake, .createTile = TileID::SliceOfCake, .rare = 3, .value = Gold(5)},
    {.type = ItemID::CatBast, .createTile = TileID::CatBast, .rare = 2},
};
// clang-format on

void DefineStation(Item& item, const Station& row) {
    // Runs first, so that the size and shop values set by the next two calls stand, whatever this
    // helper has written to the item before them.
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    // The same size for every row, however large the tile is once placed. A station that needs
    // another size would need a new field in `Station`, with this one as its default.
    SetSize(item, {26, 24});
    // Receives the defaults when a row is silent: `SkyMill` passes 0 and `Gold(10)`, while
    // `TinkerersWorkshop` passes its own 2 with the default `Gold(10)`.
    item.SetShopValues(row.rare, row.value);
}

} // namespace

// The one function here that other files can call, since the table and `DefineStation` sit in the
// unnamed namespace. A new station of the usual kind needs a row and no code.
void AddWorkshops(Catalogue& catalogue) {
    // The rows have static storage, so they stay valid even if the catalogue refers to them after
    // this call.
    catalogue.Add(kStations, DefineStation);
}

} // namespace sod::ItemDefaults

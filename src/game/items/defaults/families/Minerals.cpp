// Ores, bars, gems and coins.
#include "content/ids/AmmoID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Describes bars, ores, gems and coins as constant tables and turns a row into the properties of
// an Item. AddMinerals hands each table to the catalogue together with the Define function that
// fills an Item from one of its rows. Those functions do not read a row's type, so matching rows
// to item ids is left to the catalogue. They call DefaultToPlaceableTile first and set their own
// values after it, so that these stand over whatever the helper chose.
struct Bar {
    int type;
    int placeStyle = 0;
    int rare = 0;
    // Has no default, yet a row that leaves it out still compiles and gets 0. Designators must
    // follow the order of the fields, so moving a field here means reordering the rows too.
    int value;
    Color color = {};
};

// Styles run without a gap from 0 for CopperBar to 22 for LunarBar, all on the one MetalBars tile.
// They are written out, so a row's place in the table does not matter to its style.
constexpr Bar kBars[] = {
    {.type = ItemID::CopperBar, .value = 750},
    {.type = ItemID::TinBar, .placeStyle = 1, .value = 1125},
    {.type = ItemID::IronBar, .placeStyle = 2, .value = Silver(15), .color = {160, 145, 130, 110}},
    {.type = ItemID::LeadBar, .placeStyle = 3, .value = 2250},
    {.type = ItemID::SilverBar, .placeStyle = 4, .value = Silver(30)},
    {.type = ItemID::TungstenBar, .placeStyle = 5, .value = Silver(45)},
    {.type = ItemID::GoldBar, .placeStyle = 6, .value = Silver(60)},
    {.type = ItemID::PlatinumBar, .placeStyle = 7, .value = Silver(90)},
    {.type = ItemID::DemoniteBar, .placeStyle = 8, .rare = 1, .value = Silver(150)},
    {.type = ItemID::MeteoriteBar, .placeStyle = 9, .rare = 1, .value = Silver(70)},
    {.type = ItemID::HellstoneBar, .placeStyle = 10, .rare = 2, .value = Gold(2)},
    {.type = ItemID::CobaltBar, .placeStyle = 11, .rare = 3, .value = Silver(105)},
    {.type = ItemID::PalladiumBar, .placeStyle = 12, .rare = 3, .value = Silver(140)},
    {.type = ItemID::MythrilBar, .placeStyle = 13, .rare = 3, .value = Silver(220)},
    {.type = ItemID::OrichalcumBar, .placeStyle = 14, .rare = 3, .value = Silver(260)},
    {.type = ItemID::AdamantiteBar, .placeStyle = 15, .rare = 3, .value = Gold(3)},
    {.type = ItemID::TitaniumBar, .placeStyle = 16, .rare = 3, .value = Silver(350)},
    {.type = ItemID::ChlorophyteBar, .placeStyle = 17, .rare = 7, .value = Silver(450)},
    {.type = ItemID::HallowedBar, .placeStyle = 18, .rare = 4, .value = Silver(240)},
    {.type = ItemID::CrimtaneBar, .placeStyle = 19, .rare = 1, .value = Silver(180)},
    {.type = ItemID::ShroomiteBar, .placeStyle = 20, .rare = 7, .value = Gold(5)},
    {.type = ItemID::SpectreBar, .placeStyle = 21, .rare = 7, .value = Gold(5)},
    {.type = ItemID::LunarBar, .placeStyle = 22, .rare = 10, .value = Gold(6)},
};

void DefineBar(Item& item, const Bar& row) {
    DefaultToPlaceableTile(item, TileID::MetalBars, row.placeStyle);
    SetSize(item, {20, 20});
    item.SetShopValues(row.rare, row.value);
    // Assigned for every bar, though IronBar is the one row that names a colour; the others write
    // the empty default.
    item.color = row.color;
}

struct Ore {
    int type;
    // An ore has a tile of its own, where bars share one and differ by style. That is why
    // DefineOre passes no style.
    int createTile;
    int rare = 0;
    int value;
};

// Nothing ties an ore's price to its bar's. IronOre at Silver(5) against IronBar at Silver(15) is
// three to one, but GoldOre at Silver(15) against GoldBar at Silver(60) is four to one.
constexpr Ore kOres[] = {
    {.type = ItemID::CopperOre, .createTile = TileID::Copper, .value = 250},
    {.type = ItemID::TinOre, .createTile = TileID::Tin, .value = 375},
    {.type = ItemID::IronOre, .createTile = TileID::Iron, .value = Silver(5)},
    {.type = ItemID::LeadOre, .createTile = TileID::Lead, .value = 750},
    {.type = ItemID::SilverOre, .createTile = TileID::Silver, .value = 750},
    {.type = ItemID::TungstenOre, .createTile = TileID::Tungsten, .value = 1125},
    {.type = ItemID::GoldOre, .createTile = TileID::Gold, .value = Silver(15)},
    {.type = ItemID::PlatinumOre, .createTile = TileID::Platinum, .value = 2250},
    {.type = ItemID::DemoniteOre, .createTile = TileID::Demonite, .rare = 1, .value = Silver(50)},
    {.type = ItemID::CrimtaneOre, .createTile = TileID::Crimtane, .rare = 1, .value = Silver(60)},
    {.type = ItemID::Meteorite, .createTile = TileID::Meteorite, .rare = 1, .value = 2333},
    {.type = ItemID::Hellstone, .createTile = TileID::Hellstone, .rare = 2, .value = Silver(50)},
    {.type = ItemID::CobaltOre, .createTile = TileID::Cobalt, .rare = 3, .value = Silver(35)},
    {.type = ItemID::PalladiumOre, .createTile = TileID::Palladium, .rare = 3, .value = 4666},
    {.type = ItemID::MythrilOre, .createTile = TileID::Mythril, .rare = 3, .value = Silver(55)},
    {.type = ItemID::OrichalcumOre, .createTile = TileID::Orichalcum, .rare = 3, .value = Silver(65)},
    {.type = ItemID::AdamantiteOre, .createTile = TileID::Adamantite, .rare = 3, .value = Silver(75)},
    {.type = ItemID::TitaniumOre, .createTile = TileID::Titanium, .rare = 3, .value = 8750},
    {.type = ItemID::ChlorophyteOre, .createTile = TileID::Chlorophyte, .rare = 7, .value = Silver(90)},
    {.type = ItemID::LunarOre, .createTile = TileID::LunarOre, .rare = 10, .value = Silver(150)},
};

void DefineOre(Item& item, const Ore& row) {
    DefaultToPlaceableTile(item, row.createTile);
    SetSize(item, {12, 12});
    item.SetShopValues(row.rare, row.value);
}

struct Gem {
    int type;
    int placeStyle = 0;
    int value;
};

constexpr Gem kGems[] = {
    {.type = ItemID::Amethyst, .value = 1875},
    {.type = ItemID::Topaz, .placeStyle = 1, .value = 3750},
    {.type = ItemID::Sapphire, .placeStyle = 2, .value = 5625},
    {.type = ItemID::Emerald, .placeStyle = 3, .value = Silver(75)},
    {.type = ItemID::Ruby, .placeStyle = 4, .value = 11250},
    {.type = ItemID::Diamond, .placeStyle = 5, .value = Silver(150)},
    {.type = ItemID::Amber, .placeStyle = 6, .value = Silver(150)},
};

void DefineGem(Item& item, const Gem& row) {
    DefaultToPlaceableTile(item, TileID::ExposedGems, row.placeStyle);
    SetSize(item, {10, 14});
    // Set directly rather than through SetShopValues, because the gem rows carry no rarity to pass
    // with it.
    item.value = row.value;
    item.alpha = 50;
}

struct Coin {
    int type;
    int damage;
    int createTile;
    int shoot;
    float shootSpeed;
    int value;
    // A full stack is worth one coin of the next kind: 100 gold coins at Gold(5) make Gold(500),
    // the value of a platinum coin. Platinum has no kind above it and takes the common limit
    // instead.
    int maxStack = 100;
};

// clang-format off
constexpr Coin kCoins[] = {
    {.type = ItemID::CopperCoin, .damage = 25, .createTile = TileID::CopperCoinPile, .shoot = ProjectileID::CopperCoin,
     .shootSpeed = 1, .value = 5},
    {.type = ItemID::SilverCoin, .damage = 50, .createTile = TileID::SilverCoinPile, .shoot = ProjectileID::SilverCoin,
     .shootSpeed = 2, .value = Silver(5)},
    {.type = ItemID::GoldCoin, .damage = 100, .createTile = TileID::GoldCoinPile, .shoot = ProjectileID::GoldCoin,
     .shootSpeed = 3, .value = Gold(5)},
    {.type = ItemID::PlatinumCoin, .damage = 200, .createTile = TileID::PlatinumCoinPile,
     .shoot = ProjectileID::PlatinumCoin, .shootSpeed = 4, .value = Gold(500), .maxStack = Item::CommonMaxStack},
};
// clang-format on

void DefineCoin(Item& item, const Coin& row) {
    DefaultToPlaceableTile(item, row.createTile);
    SetSize(item, {10, 10});
    item.damage = row.damage;
    item.shoot = row.shoot;
    item.shootSpeed = row.shootSpeed;
    // Coins get an ammo id and, below, the notAmmo flag as well, so a test of one of the two does
    // not tell the whole state.
    item.ammo = AmmoID::Coin;
    item.value = row.value;
    item.maxStack = row.maxStack;
    item.ranged = true;
    item.noMelee = true;
    item.notAmmo = true;
}

} // namespace

// The tables and Define functions have internal linkage, so other files reach them through this
// call. A new table has no effect until it is added here with a function that takes its row type.
void AddMinerals(Catalogue& catalogue) {
    catalogue.Add(kBars, DefineBar);
    catalogue.Add(kOres, DefineOre);
    catalogue.Add(kGems, DefineGem);
    catalogue.Add(kCoins, DefineCoin);
}

} // namespace sod::ItemDefaults

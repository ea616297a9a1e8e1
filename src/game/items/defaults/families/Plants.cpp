// Seeds, herbs, potted plants and shells.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Describes what is planted, potted or laid down as decoration, and registers it in three ways
// according to how much the items differ. Full rows go through Add with a Define function that
// reads the row. Lists whose order gives the tile style go through AddStyles with a function that
// takes that style, and lists of items with equal properties go through AddAlike with a function
// that takes nothing but the Item. Nearly all the Define functions call DefaultToPlaceableTile
// before setting their own values, so that these have the last word.
struct Seeds {
    int type;
    // Acorn is the one row with another size, 18 by 18.
    Size size = {14, 14};
    int createTile;
    // Used by the gem tree seeds, which share the GemSaplings tile with styles 0 to 6. There Topaz
    // is 0 and Amethyst 1, the reverse of the gem items in Minerals.cpp, so the two sets of
    // numbers cannot stand in for each other.
    int placeStyle = 0;
    int rare = 0;
    // The mosses leave this out and so have no price.
    int value = 0;
};

// clang-format off
constexpr Seeds kSeeds[] = {
    {.type = ItemID::GrassSeeds, .createTile = TileID::Grass, .value = 20},
    {.type = ItemID::CorruptSeeds, .createTile = TileID::CorruptGrass, .value = Silver(5)},
    {.type = ItemID::CrimsonSeeds, .createTile = TileID::CrimsonGrass, .value = Silver(5)},
    {.type = ItemID::HallowedSeeds, .createTile = TileID::HallowedGrass, .value = Silver(20)},
    {.type = ItemID::JungleGrassSeeds, .createTile = TileID::JungleGrass, .value = 150},
    {.type = ItemID::MushroomGrassSeeds, .createTile = TileID::MushroomGrass, .value = 150},
    {.type = ItemID::AshGrassSeeds, .createTile = TileID::AshGrass, .value = 150},
    {.type = ItemID::Acorn, .size = {18, 18}, .createTile = TileID::Saplings, .value = 10},
    {.type = ItemID::PumpkinSeed, .createTile = TileID::Pumpkins, .value = 250},
    {.type = ItemID::Sunflower, .createTile = TileID::Sunflower, .value = Silver(2)},
    {.type = ItemID::VanityTreeSakuraSeed, .createTile = TileID::VanityTreeSakuraSaplings, .value = Silver(50)},
    {.type = ItemID::VanityTreeYellowWillowSeed, .createTile = TileID::VanityTreeWillowSaplings, .value = Silver(50)},
    {.type = ItemID::GemTreeTopazSeed, .createTile = TileID::GemSaplings, .rare = 1, .value = Silver(10)},
    {.type = ItemID::GemTreeAmethystSeed, .createTile = TileID::GemSaplings, .placeStyle = 1, .rare = 1,
     .value = Silver(10)},
    {.type = ItemID::GemTreeSapphireSeed, .createTile = TileID::GemSaplings, .placeStyle = 2, .rare = 1,
     .value = Silver(10)},
    {.type = ItemID::GemTreeEmeraldSeed, .createTile = TileID::GemSaplings, .placeStyle = 3, .rare = 1,
     .value = Silver(10)},
    {.type = ItemID::GemTreeRubySeed, .createTile = TileID::GemSaplings, .placeStyle = 4, .rare = 1,
     .value = Silver(10)},
    {.type = ItemID::GemTreeDiamondSeed, .createTile = TileID::GemSaplings, .placeStyle = 5, .rare = 1,
     .value = Silver(10)},
    {.type = ItemID::GemTreeAmberSeed, .createTile = TileID::GemSaplings, .placeStyle = 6, .rare = 1,
     .value = Silver(10)},
    {.type = ItemID::GreenMoss, .createTile = TileID::GreenMoss},
    {.type = ItemID::BrownMoss, .createTile = TileID::BrownMoss},
    {.type = ItemID::RedMoss, .createTile = TileID::RedMoss},
    {.type = ItemID::BlueMoss, .createTile = TileID::BlueMoss},
    {.type = ItemID::PurpleMoss, .createTile = TileID::PurpleMoss},
    {.type = ItemID::LavaMoss, .createTile = TileID::LavaMoss, .rare = 1},
    {.type = ItemID::KryptonMoss, .createTile = TileID::KryptonMoss, .rare = 1},
    {.type = ItemID::XenonMoss, .createTile = TileID::XenonMoss, .rare = 1},
    {.type = ItemID::ArgonMoss, .createTile = TileID::ArgonMoss, .rare = 1},
    {.type = ItemID::VioletMoss, .createTile = TileID::VioletMoss, .rare = 1},
    {.type = ItemID::RainbowMoss, .createTile = TileID::RainbowMoss, .rare = 1},
};
// clang-format on

void DefineSeeds(Item& item, const Seeds& row) {
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    // Follows the helper call, so that the row's size is the one that stays.
    SetSize(item, row.size);
    item.SetShopValues(row.rare, row.value);
}

// The order is data: an entry's index is the style it places. DaybloomSeeds is 0 and
// WaterleafSeeds, fifth in the list, is 4. Inserting or sorting entries would make the later seeds
// plant the wrong herb.
constexpr int kHerbSeedsByStyle[] = {
    ItemID::DaybloomSeeds,  ItemID::MoonglowSeeds,    ItemID::BlinkrootSeeds,   ItemID::DeathweedSeeds,
    ItemID::WaterleafSeeds, ItemID::FireblossomSeeds, ItemID::ShiverthornSeeds,
};

void DefineHerbSeeds(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::ImmatureHerbs, style);
    SetSize(item, {12, 14});
    // One price for all herb seeds, set without a rarity.
    item.value = 80;
}

// Order has no meaning here, as the packets are defined alike and no index reaches
// DefineFlowerPacket.
constexpr int kFlowerPackets[] = {
    ItemID::FlowerPacketBlue,  ItemID::FlowerPacketMagenta,   ItemID::FlowerPacketPink,
    ItemID::FlowerPacketRed,   ItemID::FlowerPacketYellow,    ItemID::FlowerPacketViolet,
    ItemID::FlowerPacketWhite, ItemID::FlowerPacketTallGrass, ItemID::FlowerPacketWild,
};

void DefineFlowerPacket(Item& item) {
    // No style is passed, so nothing set here tells one packet from another. Code that plants a
    // certain flower has to go by the item type.
    DefaultToPlaceableTile(item, TileID::Plants);
    SetUse(item, 15);
    item.value = Silver(5);
    // Comes after the helper and SetUse, so that the packet does not repeat whatever those two
    // set.
    item.autoReuse = false;
}

struct DyePlant {
    int type;
    // Written out per row because the numbers have a gap: LimeKelp is 5 and OrangeBloodroot is 7.
    // With the index as style, as for the herb seeds, the rows after the gap would each be one too
    // low.
    int placeStyle = 0;
    // The four strange plants use -11, so code that reads a rarity must accept negative values.
    int rare = 1;
};

constexpr DyePlant kDyePlants[] = {
    {.type = ItemID::TealMushroom},
    {.type = ItemID::GreenMushroom, .placeStyle = 1},
    {.type = ItemID::SkyBlueFlower, .placeStyle = 2},
    {.type = ItemID::YellowMarigold, .placeStyle = 3},
    {.type = ItemID::BlueBerries, .placeStyle = 4},
    {.type = ItemID::LimeKelp, .placeStyle = 5},
    {.type = ItemID::OrangeBloodroot, .placeStyle = 7},
    {.type = ItemID::StrangePlant1, .placeStyle = 8, .rare = -11},
    {.type = ItemID::StrangePlant2, .placeStyle = 9, .rare = -11},
    {.type = ItemID::StrangePlant3, .placeStyle = 10, .rare = -11},
    {.type = ItemID::StrangePlant4, .placeStyle = 11, .rare = -11},
};

void DefineDyePlant(Item& item, const DyePlant& row) {
    DefaultToPlaceableTile(item, TileID::DyePlants, row.placeStyle);
    SetSize(item, {20, 20});
    // The price is the same for all dye plants, strange ones included, so the row has no field for
    // it.
    item.SetShopValues(row.rare, Gold(1));
}

// The index is the style here too, but the order is not that of the herb seeds. Blinkroot is 4
// here and 2 there, and deathweed, one seed at 3, has two boxes at 2 and 3.
constexpr int kPlanterBoxesByStyle[] = {
    ItemID::DayBloomPlanterBox,    ItemID::MoonglowPlanterBox,    ItemID::CorruptPlanterBox,
    ItemID::CrimsonPlanterBox,     ItemID::BlinkrootPlanterBox,   ItemID::WaterleafPlanterBox,
    ItemID::ShiverthornPlanterBox, ItemID::FireBlossomPlanterBox,
};

void DefinePlanterBox(Item& item, int style) {
    DefaultToPlaceableTile(item, TileID::PlanterBox, style);
    SetSize(item, {24, 20});
    item.value = Silver(1);
}

struct PottedPlant {
    int type;
    Size size = {20, 20};
    int createTile;
    // Counts from 0 again for each createTile, so tile and style must be changed as a pair.
    // PottedJungleTree is style 4 of PottedPlants1, and the next row, PottedHallowTree, is style 0
    // of PottedPlants2.
    int placeStyle = 0;
    // The suspended pots replace this with Silver(125) and the size with 14 by 14; a new one has
    // to state both.
    int value = Silver(150);
};

// clang-format off
constexpr PottedPlant kPottedPlants[] = {
    {.type = ItemID::PottedForestCedar, .createTile = TileID::PottedPlants1},
    {.type = ItemID::PottedJungleCedar, .createTile = TileID::PottedPlants1, .placeStyle = 1},
    {.type = ItemID::PottedHallowCedar, .createTile = TileID::PottedPlants1, .placeStyle = 2},
    {.type = ItemID::PottedForestTree, .createTile = TileID::PottedPlants1, .placeStyle = 3},
    {.type = ItemID::PottedJungleTree, .createTile = TileID::PottedPlants1, .placeStyle = 4},
    {.type = ItemID::PottedHallowTree, .createTile = TileID::PottedPlants2},
    {.type = ItemID::PottedForestPalm, .createTile = TileID::PottedPlants2, .placeStyle = 1},
    {.type = ItemID::PottedJunglePalm, .createTile = TileID::PottedPlants2, .placeStyle = 2},
    {.type = ItemID::PottedHallowPalm, .createTile = TileID::PottedPlants2, .placeStyle = 3},
    {.type = ItemID::PottedForestBamboo, .createTile = TileID::PottedPlants2, .placeStyle = 4},
    {.type = ItemID::PottedJungleBamboo, .createTile = TileID::PottedPlants2, .placeStyle = 5},
    {.type = ItemID::PottedHallowBamboo, .createTile = TileID::PottedPlants2, .placeStyle = 6},
    {.type = ItemID::PottedLavaPlantPalm, .createTile = TileID::PottedPlants2, .placeStyle = 7},
    {.type = ItemID::PottedLavaPlantBush, .createTile = TileID::PottedPlants2, .placeStyle = 8},
    {.type = ItemID::PottedLavaPlantBramble, .createTile = TileID::PottedLavaPlants},
    {.type = ItemID::PottedLavaPlantBulb, .createTile = TileID::PottedLavaPlants, .placeStyle = 1},
    {.type = ItemID::PottedLavaPlantTendrils, .createTile = TileID::PottedLavaPlantTendrils},
    {.type = ItemID::PottedCrystalPlantFern, .createTile = TileID::PottedCrystalPlants},
    {.type = ItemID::PottedCrystalPlantSpiral, .createTile = TileID::PottedCrystalPlants, .placeStyle = 1},
    {.type = ItemID::PottedCrystalPlantTeardrop, .createTile = TileID::PottedCrystalPlants, .placeStyle = 2},
    {.type = ItemID::PottedCrystalPlantTree, .createTile = TileID::PottedCrystalPlants, .placeStyle = 3},
    {.type = ItemID::PotSuspended, .size = {14, 14}, .createTile = TileID::PotsSuspended, .value = Silver(125)},
    {.type = ItemID::PotSuspendedDaybloom, .size = {14, 14}, .createTile = TileID::PotsSuspended, .placeStyle = 1,
     .value = Silver(125)},
    {.type = ItemID::PotSuspendedMoonglow, .size = {14, 14}, .createTile = TileID::PotsSuspended, .placeStyle = 2,
     .value = Silver(125)},
    {.type = ItemID::PotSuspendedWaterleaf, .size = {14, 14}, .createTile = TileID::PotsSuspended, .placeStyle = 3,
     .value = Silver(125)},
    {.type = ItemID::PotSuspendedShiverthorn, .size = {14, 14}, .createTile = TileID::PotsSuspended, .placeStyle = 4,
     .value = Silver(125)},
    {.type = ItemID::PotSuspendedBlinkroot, .size = {14, 14}, .createTile = TileID::PotsSuspended, .placeStyle = 5,
     .value = Silver(125)},
    {.type = ItemID::PotSuspendedDeathweedCorrupt, .size = {14, 14}, .createTile = TileID::PotsSuspended,
     .placeStyle = 6, .value = Silver(125)},
    {.type = ItemID::PotSuspendedDeathweedCrimson, .size = {14, 14}, .createTile = TileID::PotsSuspended,
     .placeStyle = 7, .value = Silver(125)},
    {.type = ItemID::PotSuspendedFireblossom, .size = {14, 14}, .createTile = TileID::PotsSuspended, .placeStyle = 8,
     .value = Silver(125)},
};
// clang-format on

void DefinePottedPlant(Item& item, const PottedPlant& row) {
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    SetSize(item, row.size);
    // Sets the price alone, since PottedPlant has no rarity.
    item.value = row.value;
}

constexpr int kSeaShells[] = {
    ItemID::Seashell, ItemID::Starfish, ItemID::JunoniaShell, ItemID::LightningWhelkShell, ItemID::TulipShell,
};

void DefineSeaShell(Item& item) {
    // Leaves everything to the helper, so a shell that needs a property of its own cannot stay in
    // this list.
    DefaultToSeaShell(item);
}

} // namespace

// The call must fit the Define function: a row for Add, a style for AddStyles, the bare Item for
// AddAlike. Moving a list from AddAlike to AddStyles gives its order a meaning it did not have
// before.
void AddPlants(Catalogue& catalogue) {
    catalogue.Add(kSeeds, DefineSeeds);
    catalogue.AddStyles(kHerbSeedsByStyle, DefineHerbSeeds);
    catalogue.AddAlike(kFlowerPackets, DefineFlowerPacket);
    catalogue.Add(kDyePlants, DefineDyePlant);
    catalogue.AddStyles(kPlanterBoxesByStyle, DefinePlanterBox);
    catalogue.Add(kPottedPlants, DefinePottedPlant);
    catalogue.AddAlike(kSeaShells, DefineSeaShell);
}

} // namespace sod::ItemDefaults

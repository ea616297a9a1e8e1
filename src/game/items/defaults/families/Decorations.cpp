// Ornaments, cages and jars.
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Sets the starting stats of items that are placed as tiles: caged and jarred creatures, cups and
// bowls, soul bottles, and assorted furniture and ornaments. Each group has a row struct, a
// constant table and a Define function, which first applies the common placeable setup for the
// row's tile and then overwrites size, price and other stats with the row's own. That order
// matters, since the later writes must win. AddDecorations passes every table with its function to
// the Catalogue and is the one function visible outside.
struct Cage {
    // Read by none of the Define functions here; the catalogue has to use it to pair a row with
    // its item. A row that omits it compiles with type 0.
    int type;
    // Most creatures use this size. Rows that differ give the whole pair, such as {12, 28} for
    // LightningBuginaBottle or {14, 14} for the gem bunnies and squirrels.
    Size size = {20, 20};
    // Sits between defaulted fields but has no default itself, so every row must name it, after
    // size and before headSlot. Forgetting it compiles and gives tile 0.
    int createTile;
    // -1 means the item has no head slot. FishBowl and GoldGoldfishBowl are the only cages that
    // set one, and both also set vanity, so the two fields should be kept in step.
    int headSlot = -1;
    // The gold creatures override this with 3 and pair it with Gold(50). An ordinary cage names
    // neither and ends with rarity 0 and no value.
    int rare = 0;
    int value = 0;
    bool vanity = false;
};

// clang-format off
constexpr Cage kCages[] = {
    {.type = ItemID::BlueJayCage, .createTile = TileID::BlueJay},
    {.type = ItemID::BlueJellyfishJar, .createTile = TileID::BlueJellyfishBowl},
    {.type = ItemID::GreenJellyfishJar, .createTile = TileID::GreenJellyfishBowl},
    {.type = ItemID::PinkJellyfishJar, .createTile = TileID::PinkJellyfishBowl},
    {.type = ItemID::LavaFishbowl, .createTile = TileID::LavafishBowl},
    {.type = ItemID::FishBowl, .size = {12, 12}, .createTile = TileID::FishBowl, .headSlot = ArmorIDs::Head::FishBowl,
     .value = Gold(1), .vanity = true},
    {.type = ItemID::FireflyinaBottle, .createTile = TileID::FireflyinaBottle},
    {.type = ItemID::LightningBuginaBottle, .size = {12, 28}, .createTile = TileID::LightningBuginaBottle},
    {.type = ItemID::BunnyCage, .createTile = TileID::BunnyCage},
    {.type = ItemID::SquirrelCage, .createTile = TileID::SquirrelCage},
    {.type = ItemID::MallardDuckCage, .createTile = TileID::MallardDuckCage},
    {.type = ItemID::DuckCage, .createTile = TileID::DuckCage},
    {.type = ItemID::BirdCage, .createTile = TileID::BirdCage},
    {.type = ItemID::CardinalCage, .createTile = TileID::CardinalCage},
    {.type = ItemID::SnailCage, .createTile = TileID::SnailCage},
    {.type = ItemID::GlowingSnailCage, .createTile = TileID::GlowingSnailCage},
    {.type = ItemID::MonarchButterflyJar, .createTile = TileID::MonarchButterflyJar},
    {.type = ItemID::PurpleEmperorButterflyJar, .createTile = TileID::PurpleEmperorButterflyJar},
    {.type = ItemID::RedAdmiralButterflyJar, .createTile = TileID::RedAdmiralButterflyJar},
    {.type = ItemID::UlyssesButterflyJar, .createTile = TileID::UlyssesButterflyJar},
    {.type = ItemID::SulphurButterflyJar, .createTile = TileID::SulphurButterflyJar},
    {.type = ItemID::TreeNymphButterflyJar, .createTile = TileID::TreeNymphButterflyJar},
    {.type = ItemID::ZebraSwallowtailButterflyJar, .createTile = TileID::ZebraSwallowtailButterflyJar},
    {.type = ItemID::JuliaButterflyJar, .createTile = TileID::JuliaButterflyJar},
    {.type = ItemID::ScorpionCage, .createTile = TileID::ScorpionCage},
    {.type = ItemID::BlackScorpionCage, .createTile = TileID::BlackScorpionCage},
    {.type = ItemID::FrogCage, .createTile = TileID::FrogCage},
    {.type = ItemID::MouseCage, .createTile = TileID::MouseCage},
    {.type = ItemID::PenguinCage, .createTile = TileID::PenguinCage},
    {.type = ItemID::WormCage, .createTile = TileID::WormCage},
    {.type = ItemID::GrasshopperCage, .createTile = TileID::GrasshopperCage},
    {.type = ItemID::GoldBirdCage, .size = {12, 12}, .createTile = TileID::GoldBirdCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldBunnyCage, .size = {12, 12}, .createTile = TileID::GoldBunnyCage, .rare = 3,
     .value = Gold(50)},
    {.type = ItemID::GoldButterflyCage, .size = {12, 12}, .createTile = TileID::GoldButterflyCage, .rare = 3,
     .value = Gold(50)},
    {.type = ItemID::GoldFrogCage, .size = {12, 12}, .createTile = TileID::GoldFrogCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldGrasshopperCage, .size = {12, 12}, .createTile = TileID::GoldGrasshopperCage, .rare = 3,
     .value = Gold(50)},
    {.type = ItemID::GoldMouseCage, .size = {12, 12}, .createTile = TileID::GoldMouseCage, .rare = 3,
     .value = Gold(50)},
    {.type = ItemID::GoldWormCage, .size = {12, 12}, .createTile = TileID::GoldWormCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::CageEnchantedNightcrawler, .size = {12, 12}, .createTile = TileID::CageEnchantedNightcrawler},
    {.type = ItemID::CageBuggy, .size = {12, 12}, .createTile = TileID::CageBuggy},
    {.type = ItemID::CageGrubby, .size = {12, 12}, .createTile = TileID::CageGrubby},
    {.type = ItemID::CageSluggy, .size = {12, 12}, .createTile = TileID::CageSluggy},
    {.type = ItemID::SquirrelOrangeCage, .createTile = TileID::SquirrelOrangeCage},
    {.type = ItemID::SquirrelGoldCage, .createTile = TileID::SquirrelGoldCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldGoldfishBowl, .createTile = TileID::GoldGoldfishBowl,
     .headSlot = ArmorIDs::Head::GoldGoldfishBowl, .rare = 3, .value = Gold(50), .vanity = true},
    {.type = ItemID::BlackDragonflyJar, .createTile = TileID::BlackDragonflyJar},
    {.type = ItemID::BlueDragonflyJar, .createTile = TileID::BlueDragonflyJar},
    {.type = ItemID::GreenDragonflyJar, .createTile = TileID::GreenDragonflyJar},
    {.type = ItemID::OrangeDragonflyJar, .createTile = TileID::OrangeDragonflyJar},
    {.type = ItemID::RedDragonflyJar, .createTile = TileID::RedDragonflyJar},
    {.type = ItemID::YellowDragonflyJar, .createTile = TileID::YellowDragonflyJar},
    {.type = ItemID::GoldDragonflyJar, .createTile = TileID::GoldDragonflyJar, .rare = 3, .value = Gold(50)},
    {.type = ItemID::MaggotCage, .createTile = TileID::MaggotCage},
    {.type = ItemID::RatCage, .createTile = TileID::RatCage},
    {.type = ItemID::LadybugCage, .createTile = TileID::LadybugCage},
    {.type = ItemID::OwlCage, .createTile = TileID::OwlCage},
    {.type = ItemID::PupfishBowl, .createTile = TileID::PupfishBowl},
    {.type = ItemID::GoldLadybugCage, .createTile = TileID::GoldLadybugCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::TurtleCage, .createTile = TileID::TurtleCage},
    {.type = ItemID::TurtleJungleCage, .createTile = TileID::TurtleJungleCage},
    {.type = ItemID::GrebeCage, .createTile = TileID::GrebeCage},
    {.type = ItemID::SeagullCage, .createTile = TileID::SeagullCage},
    {.type = ItemID::WaterStriderCage, .createTile = TileID::WaterStriderCage},
    {.type = ItemID::GoldWaterStriderCage, .createTile = TileID::GoldWaterStriderCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::SeahorseCage, .createTile = TileID::SeahorseCage},
    {.type = ItemID::GoldSeahorseCage, .createTile = TileID::GoldSeahorseCage, .rare = 3, .value = Gold(50)},
    {.type = ItemID::PinkFairyJar, .createTile = TileID::PinkFairyJar},
    {.type = ItemID::GreenFairyJar, .createTile = TileID::GreenFairyJar},
    {.type = ItemID::BlueFairyJar, .createTile = TileID::BlueFairyJar},
    {.type = ItemID::HellButterflyJar, .createTile = TileID::HellButterflyJar},
    {.type = ItemID::LavaflyinaBottle, .createTile = TileID::LavaflyinaBottle},
    {.type = ItemID::MagmaSnailCage, .createTile = TileID::MagmaSnailCage},
    {.type = ItemID::AmethystBunnyCage, .size = {14, 14}, .createTile = TileID::AmethystBunnyCage},
    {.type = ItemID::TopazBunnyCage, .size = {14, 14}, .createTile = TileID::TopazBunnyCage},
    {.type = ItemID::SapphireBunnyCage, .size = {14, 14}, .createTile = TileID::SapphireBunnyCage},
    {.type = ItemID::EmeraldBunnyCage, .size = {14, 14}, .createTile = TileID::EmeraldBunnyCage},
    {.type = ItemID::RubyBunnyCage, .size = {14, 14}, .createTile = TileID::RubyBunnyCage},
    {.type = ItemID::DiamondBunnyCage, .size = {14, 14}, .createTile = TileID::DiamondBunnyCage},
    {.type = ItemID::AmberBunnyCage, .size = {14, 14}, .createTile = TileID::AmberBunnyCage},
    {.type = ItemID::AmethystSquirrelCage, .size = {14, 14}, .createTile = TileID::AmethystSquirrelCage},
    {.type = ItemID::TopazSquirrelCage, .size = {14, 14}, .createTile = TileID::TopazSquirrelCage},
    {.type = ItemID::SapphireSquirrelCage, .size = {14, 14}, .createTile = TileID::SapphireSquirrelCage},
    {.type = ItemID::EmeraldSquirrelCage, .size = {14, 14}, .createTile = TileID::EmeraldSquirrelCage},
    {.type = ItemID::RubySquirrelCage, .size = {14, 14}, .createTile = TileID::RubySquirrelCage},
    {.type = ItemID::DiamondSquirrelCage, .size = {14, 14}, .createTile = TileID::DiamondSquirrelCage},
    {.type = ItemID::AmberSquirrelCage, .size = {14, 14}, .createTile = TileID::AmberSquirrelCage},
    {.type = ItemID::TruffleWormCage, .createTile = TileID::TruffleWormCage},
    {.type = ItemID::EmpressButterflyJar, .createTile = TileID::EmpressButterflyJar},
    {.type = ItemID::StinkbugCage, .createTile = TileID::StinkbugCage},
    {.type = ItemID::ScarletMacawCage, .createTile = TileID::ScarletMacawCage},
    {.type = ItemID::BlueMacawCage, .createTile = TileID::BlueMacawCage},
    {.type = ItemID::ToucanCage, .createTile = TileID::ToucanCage},
    {.type = ItemID::YellowCockatielCage, .createTile = TileID::YellowCockatielCage},
    {.type = ItemID::GrayCockatielCage, .createTile = TileID::GrayCockatielCage},
    {.type = ItemID::ShimmerflyinaBottle, .createTile = TileID::ShimmerflyinaBottle},
};
// clang-format on

void DefineCage(Item& item, const Cage& row) {
    // Must come first, because the lines below replace whatever size, rarity or price the helper
    // sets. No style is passed, unlike in the other Define functions of this group, because cages
    // are told apart by tile id alone.
    DefaultToPlaceableTile(item, row.createTile);
    // BunnyCage names no size and gets 20 by 20, while GoldBunnyCage gets its own 12 by 12.
    SetSize(item, row.size);
    // Written for every cage, so those that cannot be worn store -1 explicitly rather than relying
    // on the item's earlier state.
    item.headSlot = row.headSlot;
    // Takes rarity and then price. GoldFrogCage passes 3 and Gold(50); FishBowl passes 0 and
    // Gold(1), as it gives a price but no rarity.
    item.SetShopValues(row.rare, row.value);
    // True only for the two bowls that can go on the head; every other row copies the false
    // default.
    item.vanity = row.vanity;
}

// Describes tableware that shares a tile and differs by style. A row needs both createTile and
// placeStyle to pick out one object, since the same style number is used again under another tile.
struct Vessel {
    int type;
    // Defaults to Bottles, so cups and glasses name only a style. The bowls and FancyDishes must
    // name Bowls, or they would be placed as a bottle with the same style number.
    int createTile = TileID::Bottles;
    // Selects the variant within the tile. Bottle and Bowl both rely on the 0 default, but under
    // different tiles.
    int placeStyle = 0;
    // A raw number, not a Silver amount. PinkVase overrides it with 70, and the two placeable
    // potions use Silver(3) and Silver(1).
    int value = 20;
};

// Not sorted by style: under Bottles the numbers run from 0 to 8 without a gap, but 1 and 2 belong
// to the placeable potions further down. Under Bowls they run from 0 to 3. Check the whole table
// before picking a number for a new row, since two rows with the same tile and style would place
// the same object.
constexpr Vessel kVessels[] = {
    {.type = ItemID::Bottle},
    {.type = ItemID::PinkVase, .placeStyle = 3, .value = 70},
    {.type = ItemID::Mug, .placeStyle = 4},
    {.type = ItemID::DynastyCup, .placeStyle = 5},
    {.type = ItemID::WineGlass, .placeStyle = 6},
    {.type = ItemID::HoneyCup, .placeStyle = 7},
    {.type = ItemID::SteampunkCup, .placeStyle = 8},
    {.type = ItemID::PlaceableHealingPotion, .placeStyle = 1, .value = Silver(3)},
    {.type = ItemID::PlaceableManaPotion, .placeStyle = 2, .value = Silver(1)},
    {.type = ItemID::Bowl, .createTile = TileID::Bowls},
    {.type = ItemID::DynastyBowl, .createTile = TileID::Bowls, .placeStyle = 1},
    {.type = ItemID::FancyDishes, .createTile = TileID::Bowls, .placeStyle = 2},
    {.type = ItemID::GlassBowl, .createTile = TileID::Bowls, .placeStyle = 3},
};

void DefineVessel(Item& item, const Vessel& row) {
    // Tile and style go in together, so Mug becomes Bottles with style 4 and GlassBowl becomes
    // Bowls with style 3. The size and price lines follow so that they are not overwritten.
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    // One size serves all vessels, bowls included, which is why the row has no size field.
    SetSize(item, {16, 24});
    // Sets the price alone; rarity is left as the placeable setup gives it, because no vessel has
    // its own.
    item.value = row.value;
}

// Has no tile field because all soul bottles share one tile, named in DefineSoulBottle, and only
// the style tells them apart.
struct SoulBottle {
    int type;
    int placeStyle = 0;
    // Light, Night and Flight keep this price. Sight, Might and Fright replace it with Gold(4).
    int value = Silver(10);
};

// Styles run from 0 to 5 in row order, with the first left to the default. They are written out
// rather than counted, so reordering the rows is harmless but changing a number alters which
// bottle is placed.
constexpr SoulBottle kSoulBottles[] = {
    {.type = ItemID::SoulBottleLight},
    {.type = ItemID::SoulBottleNight, .placeStyle = 1},
    {.type = ItemID::SoulBottleFlight, .placeStyle = 2},
    {.type = ItemID::SoulBottleSight, .placeStyle = 3, .value = Gold(4)},
    {.type = ItemID::SoulBottleMight, .placeStyle = 4, .value = Gold(4)},
    {.type = ItemID::SoulBottleFright, .placeStyle = 5, .value = Gold(4)},
};

// Works like DefineVessel with the tile fixed. SoulBottleFright, for example, asks for SoulBottles
// with style 5, then takes size 12 by 28 and value Gold(4).
void DefineSoulBottle(Item& item, const SoulBottle& row) {
    DefaultToPlaceableTile(item, TileID::SoulBottles, row.placeStyle);
    SetSize(item, {12, 28});
    item.value = row.value;
}

// Combines what the other rows hold separately: a tile and style as in Vessel, and a size, head
// slot, rarity and vanity flag as in Cage. That lets one table carry many unrelated objects.
struct Decoration {
    int type;
    Size size = {20, 20};
    // No default, as each row has to say what it places; a row without it compiles with tile 0.
    int createTile;
    // Needed only where several items share a tile, such as the holiday lights with 0 to 2, the
    // golf flags with 0 to 5 and the trophies with 0 to 2. The numbers need not be consecutive:
    // the tied balloons use 0, 2 and 4, with Purple taking 0 by default. PicnicTable is style 0,
    // while PicnicTableWithCloth, far from it in the table, is style 1.
    int placeStyle = 0;
    // RockGolemHead is the only decoration that sets this, and it sets vanity with it.
    int headSlot = -1;
    int rare = 0;
    // Unlike in Cage, the default is not zero. Sign, Boulder and Present must therefore write
    // .value = 0, since dropping it would make them worth Silver(50). Rows such as DrumSet and
    // GardenGnome depend on the default.
    int value = Silver(50);
    bool vanity = false;
};

// clang-format off
constexpr Decoration kDecorations[] = {
    {.type = ItemID::Sign, .createTile = TileID::Signs, .value = 0},
    {.type = ItemID::LampPost, .createTile = TileID::Lampposts, .value = Silver(5)},
    {.type = ItemID::ChineseLantern, .createTile = TileID::ChineseLanterns, .value = Silver(5)},
    {.type = ItemID::SkullLantern, .createTile = TileID::SkullLanterns, .value = Silver(5)},
    {.type = ItemID::Throne, .createTile = TileID::Thrones, .value = Silver(3)},
    {.type = ItemID::Book, .createTile = TileID::Books, .value = Silver(15)},
    {.type = ItemID::Catacomb, .createTile = TileID::Painting4X3},
    {.type = ItemID::Boulder, .createTile = TileID::Boulder, .value = 0},
    {.type = ItemID::CrystalShard, .createTile = TileID::Crystals, .rare = 1, .value = Silver(80)},
    {.type = ItemID::PicnicTableWithCloth, .createTile = TileID::PicnicTable, .placeStyle = 1, .value = Silver(3)},
    {.type = ItemID::AntlionEggs, .createTile = TileID::AntlionLarva, .value = Silver(3)},
    {.type = ItemID::RepairedLifeCrystal, .createTile = TileID::Heart, .rare = 2, .value = Silver(750)},
    {.type = ItemID::RepairedManaCrystal, .createTile = TileID::ManaCrystal, .rare = 2, .value = Silver(125)},
    {.type = ItemID::SillyBalloonTiedPink, .size = {12, 30}, .createTile = TileID::SillyBalloonTile, .placeStyle = 4,
     .value = Silver(10)},
    {.type = ItemID::SillyBalloonTiedPurple, .size = {12, 30}, .createTile = TileID::SillyBalloonTile,
     .value = Silver(10)},
    {.type = ItemID::SillyBalloonTiedGreen, .size = {12, 30}, .createTile = TileID::SillyBalloonTile, .placeStyle = 2,
     .value = Silver(10)},
    {.type = ItemID::VolcanoSmall, .size = {14, 14}, .createTile = TileID::VolcanoSmall, .rare = 1, .value = Gold(2)},
    {.type = ItemID::VolcanoLarge, .size = {14, 14}, .createTile = TileID::VolcanoLarge, .rare = 1, .value = Gold(2)},
    {.type = ItemID::Present, .createTile = TileID::Presents, .rare = 1, .value = 0},
    {.type = ItemID::ClayPot, .createTile = TileID::ClayPot, .value = Silver(1)},
    {.type = ItemID::Coral, .createTile = TileID::Coral, .value = Silver(4)},
    {.type = ItemID::GolfCup, .createTile = TileID::GolfHole, .value = Gold(1)},
    {.type = ItemID::GolfTee, .createTile = TileID::GolfTee, .value = Gold(1)},
    {.type = ItemID::FoodPlatter, .createTile = TileID::FoodPlatter, .value = Silver(3)},
    {.type = ItemID::StinkbugHousingBlocker, .createTile = TileID::StinkbugHousingBlocker, .value = Silver(3)},
    {.type = ItemID::StinkbugHousingBlockerEcho, .createTile = TileID::StinkbugHousingBlockerEcho, .value = Silver(3)},
    {.type = ItemID::RockGolemHead, .createTile = TileID::RockGolemHead, .headSlot = ArmorIDs::Head::RockGolemHead,
     .rare = 1, .value = Silver(250), .vanity = true},
    {.type = ItemID::BlueLight, .size = {12, 12}, .createTile = TileID::HolidayLights, .value = Silver(5)},
    {.type = ItemID::RedLight, .size = {12, 12}, .createTile = TileID::HolidayLights, .placeStyle = 1,
     .value = Silver(5)},
    {.type = ItemID::GreenLight, .size = {12, 12}, .createTile = TileID::HolidayLights, .placeStyle = 2,
     .value = Silver(5)},
    {.type = ItemID::GolfCupFlagWhite, .size = {14, 14}, .createTile = TileID::GolfCupFlag, .value = Silver(20)},
    {.type = ItemID::GolfCupFlagRed, .size = {14, 14}, .createTile = TileID::GolfCupFlag, .placeStyle = 1,
     .value = Silver(20)},
    {.type = ItemID::GolfCupFlagGreen, .size = {14, 14}, .createTile = TileID::GolfCupFlag, .placeStyle = 2,
     .value = Silver(20)},
    {.type = ItemID::GolfCupFlagBlue, .size = {14, 14}, .createTile = TileID::GolfCupFlag, .placeStyle = 3,
     .value = Silver(20)},
    {.type = ItemID::GolfCupFlagYellow, .size = {14, 14}, .createTile = TileID::GolfCupFlag, .placeStyle = 4,
     .value = Silver(20)},
    {.type = ItemID::GolfCupFlagPurple, .size = {14, 14}, .createTile = TileID::GolfCupFlag, .placeStyle = 5,
     .value = Silver(20)},
    {.type = ItemID::GolfTrophyBronze, .size = {14, 14}, .createTile = TileID::GolfTrophies, .rare = 3,
     .value = Gold(1)},
    {.type = ItemID::GolfTrophySilver, .size = {14, 14}, .createTile = TileID::GolfTrophies, .placeStyle = 1, .rare = 3,
     .value = Gold(1)},
    {.type = ItemID::GolfTrophyGold, .size = {14, 14}, .createTile = TileID::GolfTrophies, .placeStyle = 2, .rare = 3,
     .value = Gold(1)},
    {.type = ItemID::MushroomStatue, .createTile = TileID::MushroomStatue, .value = Silver(3)},
    {.type = ItemID::DiscoBall, .createTile = TileID::DiscoBall, .value = Silver(3)},
    {.type = ItemID::PlatinumCandelabra, .createTile = TileID::PlatinumCandelabra, .value = Silver(3)},
    {.type = ItemID::BubbleMachine, .createTile = TileID::BubbleMachine, .value = Silver(3)},
    {.type = ItemID::ChristmasTree, .createTile = TileID::ChristmasTree, .value = Silver(3)},
    {.type = ItemID::ShipInABottle, .createTile = TileID::ShipInABottle, .value = Silver(3)},
    {.type = ItemID::SeaweedPlanter, .createTile = TileID::SeaweedPlanter, .value = Silver(3)},
    {.type = ItemID::LavaLamp, .createTile = TileID::LavaLamp},
    {.type = ItemID::Chimney, .createTile = TileID::Chimney, .value = Silver(5)},
    {.type = ItemID::SillyBalloonMachine, .createTile = TileID::SillyBalloonMachine},
    {.type = ItemID::Pigronata, .createTile = TileID::Pigronata, .value = Silver(120)},
    {.type = ItemID::PartyMonolith, .createTile = TileID::PartyMonolith},
    {.type = ItemID::PartyBundleOfBalloonTile, .createTile = TileID::PartyBundleOfBalloonTile},
    {.type = ItemID::PartyPresent, .createTile = TileID::PartyPresent},
    {.type = ItemID::DjinnLamp, .createTile = TileID::DjinnLamp},
    {.type = ItemID::WarTableBanner, .createTile = TileID::WarTableBanner},
    {.type = ItemID::DrumSet, .createTile = TileID::DrumSet},
    {.type = ItemID::PicnicTable, .createTile = TileID::PicnicTable, .value = Silver(15)},
    {.type = ItemID::PinWheel, .createTile = TileID::PinWheel},
    {.type = ItemID::WeatherVane, .createTile = TileID::WeatherVane},
    {.type = ItemID::ArrowSign, .createTile = TileID::ArrowSign},
    {.type = ItemID::PaintedArrowSign, .createTile = TileID::PaintedArrowSign},
    {.type = ItemID::BoulderStatue, .createTile = TileID::BoulderStatue, .value = Silver(20)},
    {.type = ItemID::RollingCactus, .createTile = TileID::RollingCactus},
    {.type = ItemID::LawnFlamingo, .createTile = TileID::LawnFlamingo},
    {.type = ItemID::FogMachine, .createTile = TileID::FogMachine},
    {.type = ItemID::PlasmaLamp, .createTile = TileID::PlasmaLamp},
    {.type = ItemID::GardenGnome, .createTile = TileID::GardenGnome},
    {.type = ItemID::TatteredWoodSign, .createTile = TileID::TatteredWoodSign, .value = Silver(7)},
    {.type = ItemID::BrazierSuspended, .createTile = TileID::BrazierSuspended},
    {.type = ItemID::BeeHive, .createTile = TileID::BeeHive},
    {.type = ItemID::TNTBarrel, .createTile = TileID::TNTBarrel},
    {.type = ItemID::BouncyBoulder, .createTile = TileID::BouncyBoulder},
    {.type = ItemID::LifeCrystalBoulder, .createTile = TileID::LifeCrystalBoulder},
};
// clang-format on

void DefineDecoration(Item& item, const Decoration& row) {
    // Runs before the row's own stats are applied so that they win. Style is always passed, so
    // rows that name none, like Sign, ask for style 0.
    DefaultToPlaceableTile(item, row.createTile, row.placeStyle);
    SetSize(item, row.size);
    // As with cages, rows without a head slot store -1 rather than leaving the field alone.
    item.headSlot = row.headSlot;
    // Rarity and price are both taken from the row even when defaulted. CrystalShard passes 1 and
    // Silver(80), while LavaLamp, which names neither, passes 0 and Silver(50).
    item.SetShopValues(row.rare, row.value);
    item.vanity = row.vanity;
}

} // namespace

// Each table goes with the Define function that takes its row type. A new group needs a line here
// as well as its table, and a single new item needs only a row in one of these tables.
void AddDecorations(Catalogue& catalogue) {
    catalogue.Add(kCages, DefineCage);
    catalogue.Add(kVessels, DefineVessel);
    catalogue.Add(kSoulBottles, DefineSoulBottle);
    catalogue.Add(kDecorations, DefineDecoration);
}

} // namespace sod::ItemDefaults

// Critters, bait and fish.
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/NPCID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Turns fixed tables of caught creatures, bait items and fish into item defaults. Each table has a
// row type whose member initialisers hold the usual values, so a row spells out just what differs,
// and a matching function copies one row onto an Item. Critters and quest fish start from a shared
// preset, while bait and ordinary fish are filled in field by field. AddCatches hands each table
// and its function to the catalogue, and everything else here is private to the file. Rows use
// designated initialisers, which C++ requires in declaration order, so moving a member means
// reordering the rows that name it.
struct Critter {
    int type;
    // Applies to rows that name no size. The six coloured dragonflies ask for 20 by 20, while
    // GoldDragonfly names none and so stays at 12 by 12.
    Size size = {12, 12};
    // Holds either a pair or a single number: the default is the pair 15 and 10, while
    // ExplosiveBunny supplies just 20. DefineCritter passes the whole value to SetUse without
    // looking inside it.
    UseTicks use = {15, 10};
    // ExplosiveBunny is the one row that replaces this, with 350; the other critters get -1
    // written to their item.
    int damage = -1;
    // Tells apart rows that share one NPC id. The eight butterflies from MonarchButterfly to
    // JuliaButterfly all release NPCID::Butterfly and carry styles 1 to 8, so a new one of that
    // kind needs an unused number. Rows with an NPC id of their own leave this at 0.
    int placeStyle = 0;
    // Has no default, so a row that leaves it out can still compile and ends up with id 0. Name it
    // in every new row.
    int makeNPC;
    // Zero is what rows without a bait figure get, such as Mouse or Bird. The figure does not
    // follow from rarity: GoldWorm has 50, but GoldMouse, with the same rarity and value, has 0.
    int bait = 0;
    int rare = 0;
    // Plain numbers such as 3750 and results of Silver or Gold land in this same field, so they
    // must be in the same unit.
    int value = Silver(50);
    bool noMelee = false;
};

// clang-format off
constexpr Critter kCritters[] = {
    {.type = ItemID::Goldfish, .makeNPC = NPCID::Goldfish, .value = 3750},
    {.type = ItemID::ExplosiveBunny, .use = 20, .damage = 350, .makeNPC = NPCID::ExplosiveBunny, .value = Silver(35),
     .noMelee = true},
    {.type = ItemID::Firefly, .makeNPC = NPCID::Firefly, .bait = 20, .value = Silver(15)},
    {.type = ItemID::Worm, .makeNPC = NPCID::Worm, .bait = 25, .value = Silver(25)},
    {.type = ItemID::Mouse, .makeNPC = NPCID::Mouse},
    {.type = ItemID::LightningBug, .makeNPC = NPCID::LightningBug, .bait = 35, .value = Silver(25)},
    {.type = ItemID::Snail, .makeNPC = NPCID::Snail, .bait = 10},
    {.type = ItemID::GlowingSnail, .makeNPC = NPCID::GlowingSnail, .bait = 15, .value = Silver(250)},
    {.type = ItemID::Bird, .makeNPC = NPCID::Bird, .value = Silver(25)},
    {.type = ItemID::BlueJay, .makeNPC = NPCID::BirdBlue, .value = 3750},
    {.type = ItemID::Cardinal, .makeNPC = NPCID::BirdRed, .value = 3750},
    {.type = ItemID::Squirrel, .makeNPC = NPCID::Squirrel, .value = Silver(25)},
    {.type = ItemID::Bunny, .makeNPC = NPCID::Bunny, .value = Silver(25)},
    {.type = ItemID::Frog, .makeNPC = NPCID::Frog},
    {.type = ItemID::MallardDuck, .makeNPC = NPCID::Duck, .value = 3750},
    {.type = ItemID::Duck, .makeNPC = NPCID::DuckWhite, .value = 3750},
    {.type = ItemID::BlackScorpion, .makeNPC = NPCID::ScorpionBlack, .bait = 15, .value = Silver(75)},
    {.type = ItemID::Scorpion, .makeNPC = NPCID::Scorpion, .bait = 10, .value = Silver(75)},
    {.type = ItemID::Penguin, .makeNPC = NPCID::Penguin, .value = 6250},
    {.type = ItemID::TruffleWorm, .makeNPC = NPCID::TruffleWorm, .bait = 666, .value = Gold(50)},
    {.type = ItemID::Grasshopper, .makeNPC = NPCID::Grasshopper, .bait = 10, .value = 1250},
    {.type = ItemID::GoldBird, .makeNPC = NPCID::GoldBird, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldBunny, .makeNPC = NPCID::GoldBunny, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldButterfly, .makeNPC = NPCID::GoldButterfly, .bait = 50, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldFrog, .makeNPC = NPCID::GoldFrog, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldGrasshopper, .makeNPC = NPCID::GoldGrasshopper, .bait = 50, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldMouse, .makeNPC = NPCID::GoldMouse, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GoldWorm, .makeNPC = NPCID::GoldWorm, .bait = 50, .rare = 3, .value = Gold(50)},
    {.type = ItemID::EnchantedNightcrawler, .makeNPC = NPCID::EnchantedNightcrawler, .bait = 35, .value = Gold(1)},
    {.type = ItemID::Grubby, .makeNPC = NPCID::Grubby, .bait = 15, .value = 1250},
    {.type = ItemID::Sluggy, .makeNPC = NPCID::Sluggy, .bait = 25, .value = Silver(25)},
    {.type = ItemID::Buggy, .makeNPC = NPCID::Buggy, .bait = 40},
    {.type = ItemID::SquirrelRed, .makeNPC = NPCID::SquirrelRed, .value = Silver(25)},
    {.type = ItemID::SquirrelGold, .makeNPC = NPCID::SquirrelGold, .rare = 3, .value = Gold(50)},
    {.type = ItemID::FairyCritterPink, .makeNPC = NPCID::FairyCritterPink, .rare = 1, .value = Gold(5)},
    {.type = ItemID::FairyCritterGreen, .makeNPC = NPCID::FairyCritterGreen, .rare = 1, .value = Gold(5)},
    {.type = ItemID::FairyCritterBlue, .makeNPC = NPCID::FairyCritterBlue, .rare = 1, .value = Gold(5)},
    {.type = ItemID::GoldGoldfish, .makeNPC = NPCID::GoldGoldfish, .rare = 3, .value = Gold(50)},
    {.type = ItemID::BlackDragonfly, .size = {20, 20}, .makeNPC = NPCID::BlackDragonfly, .bait = 20},
    {.type = ItemID::BlueDragonfly, .size = {20, 20}, .makeNPC = NPCID::BlueDragonfly, .bait = 20},
    {.type = ItemID::GreenDragonfly, .size = {20, 20}, .makeNPC = NPCID::GreenDragonfly, .bait = 20},
    {.type = ItemID::OrangeDragonfly, .size = {20, 20}, .makeNPC = NPCID::OrangeDragonfly, .bait = 20},
    {.type = ItemID::RedDragonfly, .size = {20, 20}, .makeNPC = NPCID::RedDragonfly, .bait = 20},
    {.type = ItemID::YellowDragonfly, .size = {20, 20}, .makeNPC = NPCID::YellowDragonfly, .bait = 20},
    {.type = ItemID::GoldDragonfly, .makeNPC = NPCID::GoldDragonfly, .bait = 50, .rare = 3, .value = Gold(50)},
    {.type = ItemID::Seagull, .makeNPC = NPCID::Seagull},
    {.type = ItemID::LadyBug, .makeNPC = NPCID::LadyBug, .bait = 18},
    {.type = ItemID::GoldLadyBug, .makeNPC = NPCID::GoldLadyBug, .bait = 50, .rare = 3, .value = Gold(50)},
    {.type = ItemID::Maggot, .makeNPC = NPCID::Maggot, .bait = 22},
    {.type = ItemID::Pupfish, .makeNPC = NPCID::Pupfish},
    {.type = ItemID::Grebe, .makeNPC = NPCID::Grebe},
    {.type = ItemID::Rat, .makeNPC = NPCID::Rat},
    {.type = ItemID::Owl, .makeNPC = NPCID::Owl},
    {.type = ItemID::WaterStrider, .makeNPC = NPCID::WaterStrider, .bait = 16},
    {.type = ItemID::GoldWaterStrider, .makeNPC = NPCID::GoldWaterStrider, .bait = 50, .rare = 3, .value = Gold(50)},
    {.type = ItemID::Turtle, .makeNPC = NPCID::Turtle},
    {.type = ItemID::TurtleJungle, .makeNPC = NPCID::TurtleJungle},
    {.type = ItemID::Seahorse, .makeNPC = NPCID::Seahorse},
    {.type = ItemID::GoldSeahorse, .makeNPC = NPCID::GoldSeahorse, .rare = 3, .value = Gold(50)},
    {.type = ItemID::GemSquirrelAmethyst, .makeNPC = NPCID::GemSquirrelAmethyst},
    {.type = ItemID::GemSquirrelTopaz, .makeNPC = NPCID::GemSquirrelTopaz},
    {.type = ItemID::GemSquirrelSapphire, .makeNPC = NPCID::GemSquirrelSapphire},
    {.type = ItemID::GemSquirrelEmerald, .makeNPC = NPCID::GemSquirrelEmerald},
    {.type = ItemID::GemSquirrelRuby, .makeNPC = NPCID::GemSquirrelRuby},
    {.type = ItemID::GemSquirrelDiamond, .makeNPC = NPCID::GemSquirrelDiamond},
    {.type = ItemID::GemSquirrelAmber, .makeNPC = NPCID::GemSquirrelAmber},
    {.type = ItemID::GemBunnyAmethyst, .makeNPC = NPCID::GemBunnyAmethyst},
    {.type = ItemID::GemBunnyTopaz, .makeNPC = NPCID::GemBunnyTopaz},
    {.type = ItemID::GemBunnySapphire, .makeNPC = NPCID::GemBunnySapphire},
    {.type = ItemID::GemBunnyEmerald, .makeNPC = NPCID::GemBunnyEmerald},
    {.type = ItemID::GemBunnyRuby, .makeNPC = NPCID::GemBunnyRuby},
    {.type = ItemID::GemBunnyDiamond, .makeNPC = NPCID::GemBunnyDiamond},
    {.type = ItemID::GemBunnyAmber, .makeNPC = NPCID::GemBunnyAmber},
    {.type = ItemID::HellButterfly, .makeNPC = NPCID::HellButterfly, .bait = 15},
    {.type = ItemID::Lavafly, .makeNPC = NPCID::Lavafly, .bait = 25},
    {.type = ItemID::MagmaSnail, .makeNPC = NPCID::MagmaSnail, .bait = 35},
    {.type = ItemID::EmpressButterfly, .makeNPC = NPCID::EmpressButterfly, .rare = 3, .value = Gold(25)},
    {.type = ItemID::Stinkbug, .makeNPC = NPCID::Stinkbug, .bait = 10},
    {.type = ItemID::ScarletMacaw, .makeNPC = NPCID::ScarletMacaw, .value = 3750},
    {.type = ItemID::BlueMacaw, .makeNPC = NPCID::BlueMacaw, .value = 3750},
    {.type = ItemID::Toucan, .makeNPC = NPCID::Toucan, .value = 3750},
    {.type = ItemID::YellowCockatiel, .makeNPC = NPCID::YellowCockatiel, .value = 3750},
    {.type = ItemID::GrayCockatiel, .makeNPC = NPCID::GrayCockatiel, .value = 3750},
    {.type = ItemID::Shimmerfly, .makeNPC = NPCID::Shimmerfly},
    {.type = ItemID::MonarchButterfly, .placeStyle = 1, .makeNPC = NPCID::Butterfly, .bait = 5, .value = Silver(25)},
    {.type = ItemID::PurpleEmperorButterfly, .placeStyle = 2, .makeNPC = NPCID::Butterfly, .bait = 35,
     .value = Silver(375)},
    {.type = ItemID::RedAdmiralButterfly, .placeStyle = 3, .makeNPC = NPCID::Butterfly, .bait = 30, .value = Gold(2)},
    {.type = ItemID::UlyssesButterfly, .placeStyle = 4, .makeNPC = NPCID::Butterfly, .bait = 20, .value = Gold(1)},
    {.type = ItemID::SulphurButterfly, .placeStyle = 5, .makeNPC = NPCID::Butterfly, .bait = 10},
    {.type = ItemID::TreeNymphButterfly, .placeStyle = 6, .makeNPC = NPCID::Butterfly, .bait = 50, .value = Gold(5)},
    {.type = ItemID::ZebraSwallowtailButterfly, .placeStyle = 7, .makeNPC = NPCID::Butterfly, .bait = 15,
     .value = Silver(75)},
    {.type = ItemID::JuliaButterfly, .placeStyle = 8, .makeNPC = NPCID::Butterfly, .bait = 25, .value = Silver(150)},
};
// clang-format on

void DefineCritter(Item& item, const Critter& row) {
    // The preset has to run first, because the lines after it overwrite fields it may have set.
    // Moving it to the end could undo what the row asked for.
    DefaultToCapturedCritter(item, row.makeNPC);
    SetSize(item, row.size);
    SetUse(item, row.use);
    // This and the other row fields are written even when the row kept its default, so the table
    // decides the final value and not the preset. MonarchButterfly, for example, ends with damage
    // -1, style 1, bait 5 and noMelee false.
    item.damage = row.damage;
    item.placeStyle = row.placeStyle;
    item.bait = row.bait;
    // Rarity and value travel together in one call. A row that names neither, such as Frog, passes
    // 0 and Silver(50); GoldFrog passes 3 and Gold(50).
    item.SetShopValues(row.rare, row.value);
    item.noMelee = row.noMelee;
}

// The defaults serve two groups at once. The three jellyfish rows keep the bait power and value
// given here and override the use settings, while the three plain baits do the opposite. Changing
// a default therefore alters one group and leaves the other as it was.
struct Bait {
    int type;
    int useStyle = ItemUseStyleID::None;
    // Reaches the item just for the plain baits, together with the None use style. The jellyfish
    // rows replace it with the pair 15 and 10.
    UseTicks use = 100;
    // Used as it stands by the blue, green and pink jellyfish. The plain baits name 15, 30 and 50
    // instead.
    int bait = 20;
    int value = Silver(1750);
    bool autoReuse = false;
    bool useTurn = false;
    bool noUseGraphic = false;
};

// clang-format off
constexpr Bait kBaits[] = {
    {.type = ItemID::ApprenticeBait, .bait = 15, .value = Silver(5)},
    {.type = ItemID::JourneymanBait, .bait = 30, .value = Silver(15)},
    {.type = ItemID::MasterBait, .bait = 50, .value = Silver(50)},
    {.type = ItemID::BlueJellyfish, .useStyle = ItemUseStyleID::Swing, .use = {15, 10}, .autoReuse = true,
     .useTurn = true, .noUseGraphic = true},
    {.type = ItemID::GreenJellyfish, .useStyle = ItemUseStyleID::Swing, .use = {15, 10}, .autoReuse = true,
     .useTurn = true, .noUseGraphic = true},
    {.type = ItemID::PinkJellyfish, .useStyle = ItemUseStyleID::Swing, .use = {15, 10}, .autoReuse = true,
     .useTurn = true, .noUseGraphic = true},
};
// clang-format on

void DefineBait(Item& item, const Bait& row) {
    // The size is fixed here and not taken from the row, so a bait of another size would first
    // need a new member in the row type.
    SetSize(item, {12, 12});
    item.useStyle = row.useStyle;
    SetUse(item, row.use);
    item.bait = row.bait;
    // Value is assigned directly and not through SetShopValues, as the row has no rarity to pass.
    // This function leaves the item's rarity alone.
    item.value = row.value;
    // No preset is called for bait, so the stack limit has to be set here, and likewise the
    // consumable flag below.
    item.maxStack = Item::CommonMaxStack;
    item.autoReuse = row.autoReuse;
    item.useTurn = row.useTurn;
    item.noUseGraphic = row.noUseGraphic;
    // Set for every bait row, including plain baits whose use style is None, so it does not depend
    // on the item having a use animation.
    item.consumable = true;
}

// Holds bare ids and no row type, since nothing varies from one quest fish to the next. A fish
// that needs its own value or size would have to move to a table with rows.
constexpr int kQuestFish[] = {
    ItemID::Batfish,         ItemID::BumblebeeTuna,   ItemID::Catfish,           ItemID::Cloudfish,
    ItemID::Cursedfish,      ItemID::Dirtfish,        ItemID::DynamiteFish,      ItemID::EaterofPlankton,
    ItemID::FallenStarfish,  ItemID::TheFishofCthulu, ItemID::Fishotron,         ItemID::Harpyfish,
    ItemID::Hungerfish,      ItemID::Ichorfish,       ItemID::Jewelfish,         ItemID::MirageFish,
    ItemID::MutantFlinxfin,  ItemID::Pengfish,        ItemID::Pixiefish,         ItemID::Spiderfish,
    ItemID::TundraTrout,     ItemID::UnicornFish,     ItemID::GuideVoodooFish,   ItemID::Wyverntail,
    ItemID::ZombieFish,      ItemID::AmanitaFungifin, ItemID::Angelfish,         ItemID::BloodyManowar,
    ItemID::Bonefish,        ItemID::Bunnyfish,       ItemID::CapnTunabeard,     ItemID::Clownfish,
    ItemID::DemonicHellfish, ItemID::Derpfish,        ItemID::Fishron,           ItemID::InfectedScabbardfish,
    ItemID::Mudfish,         ItemID::Slimefish,       ItemID::TropicalBarracuda, ItemID::ScarabFish,
    ItemID::ScorpioFish,
};

// Takes no row, unlike the other functions here, which is why its table is registered through
// AddAlike and not Add. Whatever the preset sets is the whole definition.
void DefineQuestFish(Item& item) {
    DefaultToQuestFish(item);
}

// Ordinary fish differ in rarity and value alone; size and stack limit are the same for all of
// them and are set in DefineFish.
struct Fish {
    int type;
    // Together with the value below, this describes the middle group from NeonTetra to
    // RockLobster, whose rows give nothing but an id. Changing either default changes that whole
    // run of fish at once.
    int rare = 1;
    int value = Silver(75);
};

// Rows are grouped by rising rarity: 0 with Silver(25), then the defaults, then 2 with Gold(2), 3
// with Gold(5), and finally GoldenCarp at 4 with Gold(50). Rarity 0 must be written out, because
// leaving it off gives 1.
constexpr Fish kFish[] = {
    {.type = ItemID::Bass, .rare = 0, .value = Silver(25)},
    {.type = ItemID::Trout, .rare = 0, .value = Silver(25)},
    {.type = ItemID::Salmon, .rare = 0, .value = Silver(25)},
    {.type = ItemID::AtlanticCod, .rare = 0, .value = Silver(25)},
    {.type = ItemID::Tuna, .rare = 0, .value = Silver(25)},
    {.type = ItemID::RedSnapper, .rare = 0, .value = Silver(25)},
    {.type = ItemID::Flounder, .rare = 0, .value = Silver(25)},
    {.type = ItemID::NeonTetra},
    {.type = ItemID::ArmoredCavefish},
    {.type = ItemID::Damselfish},
    {.type = ItemID::CrimsonTigerfish},
    {.type = ItemID::FrostMinnow},
    {.type = ItemID::SpecularFish},
    {.type = ItemID::VariegatedLardfish},
    {.type = ItemID::DoubleCod},
    {.type = ItemID::Shrimp},
    {.type = ItemID::Ebonkoi},
    {.type = ItemID::Hemopiranha},
    {.type = ItemID::Stinkfish},
    {.type = ItemID::RockLobster},
    {.type = ItemID::PrincessFish, .rare = 2, .value = Gold(2)},
    {.type = ItemID::FlarefinKoi, .rare = 2, .value = Gold(2)},
    {.type = ItemID::Obsidifish, .rare = 2, .value = Gold(2)},
    {.type = ItemID::Prismite, .rare = 3, .value = Gold(5)},
    {.type = ItemID::ChaosFish, .rare = 3, .value = Gold(5)},
    {.type = ItemID::GoldenCarp, .rare = 4, .value = Gold(50)},
};

// Sets no use style, use time or bait power, so those fields keep what the item held before the
// call. Bass, for example, gets 26 by 26, rarity 0, Silver(25) and the common stack limit.
void DefineFish(Item& item, const Fish& row) {
    SetSize(item, {26, 26});
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
}

} // namespace

// The one entry point of the file. Each Add pairs a table with the function that accepts its row
// type, so a mismatched pair should fail to compile. The define functions never read the type
// member, so giving the right id to each row matters here and not in them. The tables have static
// storage, so they outlive this call.
void AddCatches(Catalogue& catalogue) {
    catalogue.Add(kCritters, DefineCritter);
    catalogue.Add(kBaits, DefineBait);
    catalogue.AddAlike(kQuestFish, DefineQuestFish);
    catalogue.Add(kFish, DefineFish);
}

} // namespace sod::ItemDefaults

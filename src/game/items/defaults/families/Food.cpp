// Food and drink, and what falls from the mouth with each.
#include "content/ids/BuffID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Defines food and drink and records the colours of the particles each gives off. AddFood turns
// the rows of kFoods into catalogue items, working out rarity from the buff, and then handles the
// few items that do not fit the table. The same rows also feed three sets indexed by item id: one
// that marks food, one with crumb colours and one with drop colours. kOtherDrinks adds colours for
// potions, flasks and the like to the last set. The sets are built in this unit because both
// tables are private to it. This constant is the use time passed for all of these items.
constexpr int kMealTicks = 17;

/// Food that is eaten or spooned leaves crumbs, and what melts or is drunk leaves drops.
enum Manner { Eaten, Spooned, Melted, Drunk };

// Rows are positional, so members and columns must stay in the same order. The compiler catches
// only some slips: a number in place of a Manner is refused, but type, buff and duration are all
// ints and could trade places unnoticed.
struct Food {
    int type;
    // Also steers rarity: RarityOfMeal knows WellFed2 and WellFed3 and treats any other buff,
    // Tipsy included, as the lowest tier.
    int buff;
    // Built with Minutes(), the same unit that RarityOfMeal divides by. A raw count of minutes
    // here would give a far shorter buff and a lower rarity.
    int duration;
    // Decides two separate things: the flag that SetFoodDefaults passes on, and which of the two
    // colour sets receives the row.
    Manner manner;
    // Mostly Silver() or Gold(); a bare number such as the 125 of BriskoCola is not an amount in
    // silver.
    int value;
    // May be of any length: Sake has one colour and FroggleBunwich six. An initializer_list does
    // not own its elements; the arrays behind these last as long as the table because the rows are
    // written in braces in place. A list returned from a function or built in a temporary would be
    // left dangling.
    std::initializer_list<Color> crumbsOrDrops;
};

// clang-format off
constexpr Food kFoods[] = {
    {ItemID::Ale, BuffID::Tipsy, Minutes(2), Drunk, Silver(1),
     {Color(205, 152, 2) * 0.5f, Color(240, 208, 88) * 0.5f, Color(251, 243, 215) * 0.5f}},
    {ItemID::Sake, BuffID::Tipsy, Minutes(4), Drunk, Silver(5), {Color(233, 233, 218) * 0.3f}},
    {ItemID::Marshmallow, BuffID::WellFed, Minutes(1), Melted, Silver(1), {{244, 240, 236}, {175, 172, 169}}},
    {ItemID::CookedMarshmallow, BuffID::WellFed, Minutes(10), Melted, Silver(2),
     {{216, 168, 104}, {155, 120, 74}, {229, 198, 156}}},
    {ItemID::BriskoCola, BuffID::WellFed, Minutes(2), Drunk, 125, {{70, 43, 21}, {142, 96, 60}}},
    {ItemID::Teacup, BuffID::WellFed, Minutes(5), Drunk, 20, {{180, 112, 52}, {129, 80, 37}}},
    {ItemID::Apple, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{200, 44, 44}, {244, 232, 184}}},
    {ItemID::Apricot, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{248, 168, 72}, {178, 120, 51}}},
    {ItemID::Banana, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{246, 220, 76}, {250, 242, 200}, {177, 158, 54}}},
    {ItemID::BlackCurrant, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{58, 36, 80}, {41, 25, 57}, {126, 112, 141}}},
    {ItemID::BloodOrange, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{184, 44, 40}, {240, 124, 44}, {132, 31, 28}}},
    {ItemID::Cherry, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{180, 28, 52}, {129, 20, 37}}},
    {ItemID::Coconut, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{116, 80, 46}, {248, 246, 238}, {83, 57, 33}}},
    {ItemID::Elderberry, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{68, 48, 94}, {48, 34, 67}, {133, 120, 150}}},
    {ItemID::Grapefruit, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{244, 120, 100}, {248, 188, 88}, {175, 86, 72}}},
    {ItemID::Lemon, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{248, 228, 68}, {178, 164, 48}}},
    {ItemID::Mango, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{250, 180, 52}, {224, 88, 44}, {180, 129, 37}}},
    {ItemID::Peach, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{250, 172, 132}, {180, 123, 95}}},
    {ItemID::Pineapple, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{244, 212, 68}, {175, 152, 48}}},
    {ItemID::Plum, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{112, 48, 124}, {232, 180, 88}, {80, 34, 89}}},
    {ItemID::Rambutan, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{216, 52, 56}, {246, 238, 224}, {155, 37, 40}}},
    {ItemID::SpicyPepper, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{220, 44, 28}, {76, 156, 52}, {158, 31, 20}}},
    {ItemID::Pomegranate, BuffID::WellFed, Minutes(5), Eaten, Gold(1), {{172, 28, 64}, {123, 20, 46}, {201, 107, 130}}},
    {ItemID::Dragonfruit, BuffID::WellFed2, Minutes(5), Eaten, Gold(1),
     {{232, 64, 140}, {246, 242, 242}, {132, 192, 80}, {167, 46, 100}}},
    {ItemID::Starfruit, BuffID::WellFed2, Minutes(5), Eaten, Gold(1), {{228, 220, 72}, {164, 158, 51}}},
    {ItemID::CookedFish, BuffID::WellFed, Minutes(8), Eaten, Silver(25),
     {{200, 152, 88}, {240, 226, 196}, {144, 109, 63}, {245, 236, 216}}},
    {ItemID::GrilledSquirrel, BuffID::WellFed, Minutes(10), Eaten, Gold(1), {{142, 86, 48}, {102, 61, 34}}},
    {ItemID::RoastedBird, BuffID::WellFed, Minutes(10), Eaten, Gold(1),
     {{184, 112, 52}, {132, 80, 37}, {208, 162, 123}}},
    {ItemID::ShuckedOyster, BuffID::WellFed, Minutes(10), Eaten, Gold(1), {{196, 188, 176}, {141, 135, 126}}},
    {ItemID::SauteedFrogLegs, BuffID::WellFed, Minutes(10), Eaten, Silver(50),
     {{180, 164, 88}, {129, 118, 63}, {206, 195, 146}}},
    {ItemID::BunnyStew, BuffID::WellFed, Minutes(10), Spooned, Gold(1), {{150, 96, 46}, {228, 140, 48}, {108, 69, 33}}},
    {ItemID::AppleJuice, BuffID::WellFed, Minutes(10), Drunk, Gold(1), {{232, 184, 72}, {167, 132, 51}}},
    {ItemID::Lemonade, BuffID::WellFed, Minutes(10), Drunk, Gold(1), {{248, 236, 128}, {178, 169, 92}}},
    {ItemID::PeachSangria, BuffID::WellFed, Minutes(10), Drunk, Gold(1), {{248, 152, 104}, {178, 109, 74}}},
    {ItemID::BananaDaiquiri, BuffID::WellFed, Minutes(15), Drunk, Gold(1), {{248, 232, 152}, {178, 167, 109}}},
    {ItemID::FruitJuice, BuffID::WellFed, Minutes(15), Drunk, Gold(2), {{244, 124, 72}, {175, 89, 51}}},
    {ItemID::MilkCarton, BuffID::WellFed, Minutes(20), Drunk, Gold(1), {{246, 246, 242}, {177, 177, 174}}},
    {ItemID::PinaColada, BuffID::WellFed, Minutes(20), Drunk, Gold(2), {{250, 240, 204}, {180, 172, 146}}},
    {ItemID::TropicalSmoothie, BuffID::WellFed, Minutes(20), Drunk, Gold(2), {{248, 160, 64}, {178, 115, 46}}},
    {ItemID::BloodyMoscato, BuffID::WellFed, Minutes(20), Drunk, Gold(2), {{168, 28, 48}, {120, 20, 34}}},
    {ItemID::SmoothieofDarkness, BuffID::WellFed, Minutes(20), Drunk, Gold(2), {{64, 40, 92}, {46, 28, 66}}},
    {ItemID::PotatoChips, BuffID::WellFed, Minutes(25), Eaten, Silver(150),
     {{240, 212, 124}, {172, 152, 89}, {245, 227, 169}}},
    {ItemID::FruitSalad, BuffID::WellFed, Minutes(25), Eaten, Gold(3), {{232, 72, 72}, {248, 216, 80}, {132, 196, 80}}},
    {ItemID::FroggleBunwich, BuffID::WellFed2, Minutes(6), Eaten, Gold(1),
     {{197, 136, 85}, {143, 86, 59}, {100, 156, 58}, {216, 93, 61}, {255, 200, 40}, {50, 160, 30}}},
    {ItemID::BowlofSoup, BuffID::WellFed2, Minutes(8), Spooned, Gold(1), {{253, 209, 77}, {253, 178, 78}}},
    {ItemID::PumpkinPie, BuffID::WellFed2, Minutes(8), Eaten, Silver(10),
     {{217, 130, 43}, {232, 196, 138}, {156, 93, 30}}},
    {ItemID::PadThai, BuffID::WellFed2, Minutes(8), Eaten, Silver(55),
     {{224, 160, 80}, {120, 168, 60}, {161, 115, 57}}},
    {ItemID::Sashimi, BuffID::WellFed2, Minutes(8), Eaten, Silver(25),
     {{240, 120, 80}, {246, 240, 230}, {172, 86, 57}}},
    {ItemID::MonsterLasagna, BuffID::WellFed2, Minutes(8), Eaten, Silver(50),
     {{116, 52, 124}, {216, 184, 112}, {83, 37, 89}}},
    {ItemID::Pho, BuffID::WellFed2, Minutes(10), Spooned, Silver(75),
     {{216, 184, 120}, {110, 160, 64}, {155, 132, 86}}},
    {ItemID::CookedShrimp, BuffID::WellFed2, Minutes(10), Eaten, Silver(75), {{240, 138, 100}, {172, 99, 72}}},
    {ItemID::Escargot, BuffID::WellFed2, Minutes(10), Eaten, Gold(1), {{154, 116, 68}, {144, 164, 80}, {110, 83, 48}}},
    {ItemID::Fries, BuffID::WellFed2, Minutes(10), Eaten, Gold(1), {{240, 200, 80}, {172, 144, 57}, {245, 219, 141}}},
    {ItemID::RoastedDuck, BuffID::WellFed2, Minutes(10), Eaten, Gold(1),
     {{164, 88, 40}, {118, 63, 28}, {195, 146, 115}}},
    {ItemID::LobsterTail, BuffID::WellFed2, Minutes(10), Eaten, Gold(1),
     {{216, 68, 44}, {248, 236, 224}, {155, 48, 31}, {250, 242, 234}}},
    {ItemID::BananaSplit, BuffID::WellFed2, Minutes(10), Spooned, Gold(1),
     {{244, 224, 112}, {250, 244, 232}, {106, 60, 32}, {224, 96, 136}}},
    {ItemID::CoffeeCup, BuffID::WellFed2, Minutes(10), Drunk, Gold(1), {{70, 43, 21}, {142, 96, 60}}},
    {ItemID::GrubSoup, BuffID::WellFed2, Minutes(14), Spooned, Gold(1),
     {{124, 154, 58}, {216, 200, 144}, {89, 110, 41}, {229, 219, 182}}},
    {ItemID::IceCream, BuffID::WellFed2, Minutes(14), Spooned, Gold(2),
     {{250, 242, 224}, {244, 164, 188}, {208, 160, 96}, {180, 174, 161}}},
    {ItemID::ChickenNugget, BuffID::WellFed2, Minutes(14), Eaten, Gold(2), {{220, 160, 76}, {158, 115, 54}}},
    {ItemID::FriedEgg, BuffID::WellFed2, Minutes(14), Eaten, Gold(2), {{250, 250, 242}, {248, 196, 40}}},
    {ItemID::SeafoodDinner, BuffID::WellFed2, Minutes(14), Eaten, Silver(50),
     {{232, 120, 88}, {242, 228, 200}, {128, 176, 72}, {167, 86, 63}}},
    {ItemID::CreamSoda, BuffID::WellFed2, Minutes(16), Drunk, Gold(2), {{232, 196, 136}, {167, 141, 97}}},
    {ItemID::Grapes, BuffID::WellFed2, Minutes(16), Eaten, Gold(2),
     {Color(189, 0, 107) * 0.5f, Color(123, 0, 57) * 0.5f}},
    {ItemID::Nachos, BuffID::WellFed2, Minutes(16), Eaten, Gold(2), {{236, 188, 72}, {208, 72, 40}, {169, 135, 51}}},
    {ItemID::ShrimpPoBoy, BuffID::WellFed2, Minutes(18), Eaten, Silver(250),
     {{220, 172, 100}, {240, 144, 112}, {120, 180, 68}, {158, 123, 72}}},
    {ItemID::ChocolateChipCookie, BuffID::WellFed2, Minutes(20), Eaten, Gold(3),
     {{207, 160, 102}, {74, 44, 24}, {149, 115, 73}}},
    {ItemID::PrismaticPunch, BuffID::WellFed2, Minutes(20), Drunk, Gold(2),
     {{240, 120, 208}, {120, 216, 240}, {248, 240, 144}}},
    {ItemID::ChristmasPudding, BuffID::WellFed3, Minutes(4), Spooned, Silver(10),
     {{90, 52, 32}, {242, 238, 226}, {196, 43, 43}, {64, 37, 23}}},
    {ItemID::SugarCookie, BuffID::WellFed3, Minutes(4), Eaten, Silver(25),
     {{236, 211, 160}, {250, 250, 250}, {169, 151, 115}, {251, 251, 251}}},
    {ItemID::GingerbreadCookie, BuffID::WellFed3, Minutes(4), Eaten, Silver(25),
     {{168, 102, 44}, {250, 250, 250}, {120, 73, 31}, {251, 251, 251}}},
    {ItemID::Burger, BuffID::WellFed3, Minutes(8), Eaten, Gold(2),
     {{212, 154, 76}, {100, 56, 32}, {104, 176, 60}, {212, 60, 44}}},
    {ItemID::Pizza, BuffID::WellFed3, Minutes(8), Eaten, Gold(2),
     {{244, 208, 100}, {204, 60, 36}, {216, 160, 96}, {175, 149, 72}}},
    {ItemID::Spaghetti, BuffID::WellFed3, Minutes(8), Eaten, Gold(2),
     {{238, 208, 128}, {196, 56, 36}, {171, 149, 92}, {216, 125, 112}}},
    {ItemID::Hotdog, BuffID::WellFed3, Minutes(12), Eaten, Gold(3), {{220, 170, 96}, {184, 72, 46}, {240, 204, 40}}},
    {ItemID::ApplePie, BuffID::WellFed3, Minutes(16), Eaten, Gold(3), {{216, 160, 80}, {155, 115, 57}}},
    {ItemID::Steak, BuffID::WellFed3, Minutes(16), Eaten, Gold(3), {{124, 58, 38}, {192, 100, 84}, {89, 41, 27}}},
    {ItemID::Milkshake, BuffID::WellFed3, Minutes(16), Drunk, Gold(3),
     {{248, 228, 232}, {240, 160, 184}, {178, 164, 167}, {245, 193, 208}}},
    {ItemID::GrapeJuice, BuffID::WellFed3, Minutes(16), Drunk, Gold(4), {{116, 44, 140}, {83, 31, 100}}},
    {ItemID::Bacon, BuffID::WellFed3, Minutes(24), Eaten, Gold(5), {{176, 74, 56}, {240, 196, 168}}},
    {ItemID::BBQRibs, BuffID::WellFed3, Minutes(24), Eaten, Gold(5), {{132, 46, 26}, {95, 33, 18}}},
    {ItemID::GoldenDelight, BuffID::WellFed3, Minutes(48), Eaten, Gold(50),
     {{246, 204, 52}, {177, 146, 37}, {249, 221, 123}}},
};
// clang-format on

struct Drops {
    // Carries no buff, price or size, because these rows only supply colours. Apart from Eggnog,
    // which AddFood defines by hand, none of the items in this table is defined in this unit.
    int type;
    // Points at colours stored with the table, under the same lifetime rule as
    // Food::crumbsOrDrops.
    std::initializer_list<Color> colors;
};

/// Whatever else is drunk.
constexpr Drops kOtherDrinks[] = {
    {ItemID::LesserHealingPotion, {{164, 16, 47}, {246, 34, 79}, {255, 95, 129}}},
    {ItemID::LesserManaPotion, {{52, 88, 224}, {37, 63, 161}, {123, 146, 234}}},
    {ItemID::BottledWater, {{88, 164, 240}, {63, 118, 172}, {146, 195, 245}}},
    {ItemID::HealingPotion, {{164, 16, 47}, {246, 34, 79}, {255, 95, 129}}},
    {ItemID::ManaPotion, {{52, 88, 224}, {37, 63, 161}, {123, 146, 234}}},
    {ItemID::LesserRestorationPotion, {{224, 104, 184}, {161, 74, 132}, {234, 156, 208}}},
    {ItemID::RestorationPotion, {{224, 104, 184}, {161, 74, 132}, {234, 156, 208}}},
    {ItemID::ObsidianSkinPotion, {{88, 68, 136}, {63, 48, 97}, {146, 133, 177}}},
    {ItemID::RegenerationPotion, {{240, 112, 160}, {172, 80, 115}, {245, 162, 193}}},
    {ItemID::SwiftnessPotion, {{132, 216, 72}, {95, 155, 51}, {175, 229, 136}}},
    {ItemID::GillsPotion, {{56, 144, 200}, {40, 103, 144}, {125, 182, 219}}},
    {ItemID::IronskinPotion, {{200, 192, 112}, {144, 138, 80}, {219, 214, 162}}},
    {ItemID::ManaRegenerationPotion, {{216, 88, 216}, {155, 63, 155}, {229, 146, 229}}},
    {ItemID::MagicPowerPotion, {{132, 64, 216}, {95, 46, 155}, {175, 130, 229}}},
    {ItemID::FeatherfallPotion, {{168, 224, 244}, {120, 161, 175}, {198, 234, 247}}},
    {ItemID::SpelunkerPotion, {{236, 192, 60}, {169, 138, 43}, {242, 214, 128}}},
    {ItemID::InvisibilityPotion, {{196, 228, 228}, {141, 164, 164}, {216, 237, 237}}},
    {ItemID::ShinePotion, {{248, 240, 112}, {178, 172, 80}, {250, 245, 162}}},
    {ItemID::NightOwlPotion, {{96, 168, 56}, {69, 120, 40}, {151, 198, 125}}},
    {ItemID::BattlePotion, {{132, 104, 168}, {95, 74, 120}, {175, 156, 198}}},
    {ItemID::ThornsPotion, {{152, 180, 52}, {109, 129, 37}, {188, 206, 123}}},
    {ItemID::WaterWalkingPotion, {{64, 120, 224}, {46, 86, 161}, {130, 167, 234}}},
    {ItemID::ArcheryPotion, {{220, 148, 64}, {158, 106, 46}, {232, 185, 130}}},
    {ItemID::HunterPotion, {{236, 124, 40}, {169, 89, 28}, {242, 169, 115}}},
    {ItemID::GravitationPotion, {{144, 88, 232}, {103, 63, 167}, {182, 146, 240}}},
    {ItemID::GreaterHealingPotion, {{164, 16, 47}, {246, 34, 79}, {255, 95, 129}}},
    {ItemID::GreaterManaPotion, {{52, 88, 224}, {37, 63, 161}, {123, 146, 234}}},
    {ItemID::RedPotion, {{204, 24, 24}, {146, 17, 17}}},
    {ItemID::BottledHoney, {{244, 172, 32}, {175, 123, 23}, {247, 201, 110}}},
    {ItemID::FlaskofVenom, {{140, 68, 192}, {100, 48, 138}, {180, 133, 214}}},
    {ItemID::FlaskofCursedFlames, {{120, 224, 40}, {86, 161, 28}, {167, 234, 115}}},
    {ItemID::FlaskofFire, {{248, 108, 28}, {178, 77, 20}, {250, 159, 107}}},
    {ItemID::FlaskofGold, {{236, 196, 52}, {169, 141, 37}, {242, 216, 123}}},
    {ItemID::FlaskofIchor, {{248, 216, 104}, {178, 155, 74}, {250, 229, 156}}},
    {ItemID::FlaskofNanites, {{56, 200, 232}, {40, 144, 167}, {125, 219, 240}}},
    {ItemID::FlaskofParty, {{240, 88, 176}, {80, 200, 240}, {248, 224, 80}}},
    {ItemID::FlaskofPoison, {{72, 160, 64}, {51, 115, 46}, {136, 193, 130}}},
    {ItemID::LifeHairDye, {{224, 56, 72}, {161, 40, 51}, {234, 125, 136}}},
    {ItemID::ManaHairDye, {{64, 96, 232}, {46, 69, 167}, {130, 151, 240}}},
    {ItemID::DepthHairDye, {{112, 184, 240}, {152, 104, 60}, {120, 120, 120}, {216, 72, 32}}},
    {ItemID::MoneyHairDye, {{224, 201, 92}, {181, 192, 193}, {246, 138, 96}}},
    {ItemID::TimeHairDye, {{248, 216, 96}, {52, 64, 124}}},
    {ItemID::TeamHairDye, {{220, 64, 64}, {64, 200, 88}, {64, 136, 232}, {236, 216, 76}}},
    {ItemID::BiomeHairDye, {{72, 184, 88}, {128, 96, 184}, {216, 192, 120}, {152, 216, 240}}},
    {ItemID::PartyHairDye, {{240, 88, 176}, {80, 200, 240}, {248, 224, 80}, {112, 224, 112}}},
    {ItemID::RainbowHairDye, {{232, 64, 64}, {240, 224, 64}, {64, 208, 96}, {80, 96, 240}}},
    {ItemID::SpeedHairDye, {{88, 232, 184}, {63, 167, 132}, {146, 240, 208}}},
    {ItemID::HairDyeRemover, {{212, 212, 220}, {152, 152, 158}, {227, 227, 232}}},
    {ItemID::RizuvOraaPotion, {{92, 116, 244}, {66, 83, 175}, {149, 164, 247}}},
    {ItemID::MiningPotion, {{120, 152, 160}, {86, 109, 115}, {167, 188, 193}}},
    {ItemID::HeartreachPotion, {{240, 72, 132}, {172, 51, 95}, {245, 136, 175}}},
    {ItemID::CalmingPotion, {{124, 144, 224}, {89, 103, 161}, {169, 182, 234}}},
    {ItemID::BuilderPotion, {{176, 124, 80}, {126, 89, 57}, {203, 169, 141}}},
    {ItemID::TitanPotion, {{116, 184, 88}, {83, 132, 63}, {164, 208, 146}}},
    {ItemID::FlipperPotion, {{72, 176, 228}, {51, 126, 164}, {136, 203, 237}}},
    {ItemID::SummoningPotion, {{164, 200, 48}, {118, 144, 34}, {195, 219, 120}}},
    {ItemID::TrapsightPotion, {{232, 100, 52}, {167, 72, 37}, {240, 154, 123}}},
    {ItemID::AmmoReservationPotion, {{200, 184, 148}, {144, 132, 106}, {219, 208, 185}}},
    {ItemID::LifeforcePotion, {{232, 68, 84}, {167, 48, 60}, {240, 133, 143}}},
    {ItemID::EndurancePotion, {{140, 156, 180}, {100, 112, 129}, {180, 190, 206}}},
    {ItemID::RagePotion, {{216, 48, 32}, {155, 34, 23}, {229, 120, 110}}},
    {ItemID::InfernoPotion, {{252, 140, 36}, {181, 100, 25}, {253, 180, 112}}},
    {ItemID::WrathPotion, {{168, 44, 68}, {120, 31, 48}, {198, 117, 133}}},
    {ItemID::TeleportationPotion, {{176, 80, 232}, {126, 57, 167}, {203, 141, 240}}},
    {ItemID::FishingPotion, {{72, 200, 144}, {51, 144, 103}, {136, 219, 182}}},
    {ItemID::SonarPotion, {{88, 200, 72}, {63, 144, 51}, {146, 219, 136}}},
    {ItemID::CratePotion, {{192, 148, 88}, {138, 106, 63}, {214, 185, 146}}},
    {ItemID::WarmthPotion, {{248, 176, 72}, {178, 126, 51}, {250, 203, 136}}},
    {ItemID::GenderChangePotion, {{240, 128, 192}, {96, 160, 240}, {172, 92, 138}, {151, 193, 245}}},
    {ItemID::MartianHairDye, {{72, 220, 208}, {51, 158, 149}, {136, 232, 224}}},
    {ItemID::StrangeBrew, {{148, 176, 96}, {106, 126, 69}, {185, 203, 151}}},
    {ItemID::TwilightHairDye, {{100, 68, 176}, {232, 128, 160}, {72, 48, 126}, {240, 172, 193}}},
    {ItemID::SuperHealingPotion, {{164, 16, 47}, {246, 34, 79}, {255, 95, 129}}},
    {ItemID::Eggnog, {{244, 228, 176}, {175, 164, 126}, {247, 237, 203}}},
    {ItemID::LuckPotionLesser, {{184, 220, 212}, {132, 158, 152}}},
    {ItemID::LuckPotion, {{140, 144, 168}, {100, 103, 120}}},
    {ItemID::LuckPotionGreater, {{244, 176, 208}, {175, 126, 149}}},
};

/// A better and a longer meal is rarer: one step for each tier of fullness, and one for every 16 minutes.
int RarityOfMeal(const Item& item) {
    // Counted in quarter steps, so that tier and duration can be added before rounding. The lowest
    // tier starts at 3 and not 4, so a meal of that tier reaches rarity 1 only once it lasts four
    // minutes.
    const int quality = item.buffType == BuffID::WellFed3 ? 12 : item.buffType == BuffID::WellFed2 ? 8 : 3;
    // Both divisions drop the remainder. Apple, WellFed for 5 minutes, gives (3 + 1) / 4 = 1; Ale,
    // at 2 minutes, gives (3 + 0) / 4 = 0; Hotdog, WellFed3 for 12 minutes, gives (12 + 3) / 4 =
    // 3; GoldenDelight, at 48 minutes, gives (12 + 12) / 4 = 6.
    return (quality + item.buffTime / Minutes(4)) / 4;
}

// Splits the foods between the two colour sets, which test this function and its negation, so each
// row lands in exactly one of them. A new Manner that is not named here would count as leaving
// drops.
constexpr bool LeavesCrumbs(const Food& food) {
    return food.manner == Eaten || food.manner == Spooned;
}

// Fills one item from its row. Manner and colours are not stored on the item: the first becomes a
// flag, and the second reaches the game through the sets at the end.
void SetFoodDefaults(Item& item, const Food& row) {
    // The flag groups the manners differently from LeavesCrumbs: it is true for Drunk and Spooned,
    // while crumbs come from Eaten and Spooned. Soup therefore has the flag and crumbs, and a
    // marshmallow has neither, which is why four manners are needed and a single bool would not
    // do.
    DefaultToFood(item, Item::foodWidth, Item::foodHeight, row.buff, row.duration,
                  row.manner == Drunk || row.manner == Spooned, kMealTicks);
    // Must follow DefaultToFood, since RarityOfMeal reads the buff type and time from the item and
    // not from the row. Called earlier, it would work from whatever the item held before.
    item.SetShopValues(RarityOfMeal(item), row.value);
}

} // namespace

// The table goes in first because the amendments below alter items that it defines. Each reference
// obtained from the catalogue is finished with before the next Add, so nothing here depends on
// items staying in place while others are added.
void AddFood(Catalogue& catalogue) {
    catalogue.Add(kFoods, SetFoodDefaults);

    // Ale is a normal row in kFoods; only the two ammunition fields, for which Food has no member,
    // are added here.
    Item& ale = catalogue.Amend(ItemID::Ale);
    // The ammunition kind is the item's own id, so ale forms a kind by itself.
    ale.ammo = ItemID::Ale;
    // Set together with ammo and not instead of it: the two fields are independent, and code that
    // asks about ammunition finds both filled.
    ale.notAmmo = true;

    // Both marshmallows need the same two corrections after the table has given them the common
    // food size and a false flag.
    for (const int type : {ItemID::Marshmallow, ItemID::CookedMarshmallow}) {
        Item& marshmallow = catalogue.Amend(type);
        // Replaces Item::foodWidth and Item::foodHeight, which SetFoodDefaults uses for every row.
        SetSize(marshmallow, {12, 12});
        // Has to be set by hand, because Melted passes false for the flag in SetFoodDefaults.
        // Changing the manner to Drunk would alter that flag as well, so the style is set on its
        // own.
        marshmallow.useStyle = ItemUseStyleID::DrinkLiquid;
    }

    // Eggnog has no row in kFoods because it starts from the healing potion defaults. Its other
    // parts are therefore kept by hand: it is named in IsFood, and its colours stand in
    // kOtherDrinks. Removing or renaming it means changing all three places.
    Item& eggnog = catalogue.Add(ItemID::Eggnog);
    DefaultToHealingPotion(eggnog, Item::foodWidth, Item::foodHeight, 80, kMealTicks);
    // The meal formula works for an item without a meal buff too: with a buff time of 0 it gives
    // (3 + 0) / 4 = 0. As in SetFoodDefaults, the item's defaults have to be applied before this
    // call.
    eggnog.SetShopValues(RarityOfMeal(eggnog), 40);

    // Eaten like food, but it is a permanent upgrade and no meal.
    Item& loaf = catalogue.Add(ItemID::ArtisanLoaf);
    // Buff and duration are both 0, as the loaf feeds nobody. Having no row in kFoods, it is also
    // left out of IsFood and gets no colours from this unit.
    DefaultToFood(loaf, Item::foodWidth, Item::foodHeight, 0, 0, false, kMealTicks);
    // Rarity is given outright, because RarityOfMeal would yield 3 / 4 = 0 for an item with no
    // buff and no duration.
    loaf.SetShopValues(3, Gold(10));
    // Comes after DefaultToFood so that the limit of one overrides any stack size set there.
    loaf.maxStack = 1;
}

} // namespace sod::ItemDefaults

namespace sod::ItemID::Sets {

// Worked out at compile time by a lambda that is called on the spot, which is possible because
// kFoods is constexpr too. A new row in kFoods is marked as food without any change here.
constexpr Array<bool, Count> IsFood = [] {
    // Starts with the two foods that have no row in kFoods; the loop would miss them. Any other
    // food defined outside the table has to be named here as well.
    Array<bool, Count> set = Factory.CreateBoolSet({ApplePieSlice, Eggnog});
    for (const ItemDefaults::Food& food : ItemDefaults::kFoods) {
        // Indexed by item id and not by row number, so the order of kFoods does not matter, and a
        // repeated id would merely set the same entry twice.
        set[food.type] = true;
    }
    return set;
}();

// Const but not constexpr, so it is filled while the program starts. Initialisers in other units
// must not read it, since C++ does not fix the order between units. The table it reads is
// constexpr and therefore ready beforehand.
const Array<List<Color>, Count> FoodParticleColors = [] {
    Array<List<Color>, Count> set;
    for (const ItemDefaults::Food& food : ItemDefaults::kFoods) {
        // Lets through Eaten and Spooned rows: BowlofSoup gets its colours here, whereas Ale and
        // Marshmallow are passed over and picked up by DrinkParticleColors.
        if (ItemDefaults::LeavesCrumbs(food)) {
            // Replaces the whole list, so if an id had two rows the later one would win and the
            // colours would not be merged.
            set[food.type] = food.crumbsOrDrops;
        }
    }
    return set;
}();

// Gathers drops from two sources, the drinks outside kFoods and the foods that leave no crumbs.
// Like FoodParticleColors it is filled at program start, with the same limit on who may read it
// early.
const Array<List<Color>, Count> DrinkParticleColors = [] {
    Array<List<Color>, Count> set;
    // These rows go in without a test, as everything in kOtherDrinks leaves drops. An id that also
    // had a Drunk or Melted row in kFoods would be overwritten by the second loop; at present no
    // id stands in both tables.
    for (const ItemDefaults::Drops& drink : ItemDefaults::kOtherDrinks) {
        set[drink.type] = drink.colors;
    }
    for (const ItemDefaults::Food& food : ItemDefaults::kFoods) {
        // The exact opposite of the test in FoodParticleColors. Keep both on LeavesCrumbs, or a
        // food could end up in both sets or in neither.
        if (!ItemDefaults::LeavesCrumbs(food)) {
            set[food.type] = food.crumbsOrDrops;
        }
    }
    return set;
}();

} // namespace sod::ItemID::Sets

// Food and drink.
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

constexpr int kMealTicks = 17;

enum Manner { Eaten, Drunk };

struct Food {
    int type;
    int buff;
    int duration;
    Manner manner;
    int value;
};

constexpr Food kFoods[] = {
    {ItemID::Ale, BuffID::Tipsy, Minutes(2), Drunk, Silver(1)},
    {ItemID::Sake, BuffID::Tipsy, Minutes(4), Drunk, Silver(5)},
    {ItemID::Marshmallow, BuffID::WellFed, Minutes(1), Eaten, Silver(1)},
    {ItemID::CookedMarshmallow, BuffID::WellFed, Minutes(10), Eaten, Silver(2)},
    {ItemID::BriskoCola, BuffID::WellFed, Minutes(2), Drunk, 125},
    {ItemID::Teacup, BuffID::WellFed, Minutes(5), Drunk, 20},
    {ItemID::Apple, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Apricot, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Banana, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::BlackCurrant, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::BloodOrange, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Cherry, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Coconut, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Elderberry, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Grapefruit, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Lemon, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Mango, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Peach, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Pineapple, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Plum, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Rambutan, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::SpicyPepper, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Pomegranate, BuffID::WellFed, Minutes(5), Eaten, Gold(1)},
    {ItemID::Dragonfruit, BuffID::WellFed2, Minutes(5), Eaten, Gold(1)},
    {ItemID::Starfruit, BuffID::WellFed2, Minutes(5), Eaten, Gold(1)},
    {ItemID::CookedFish, BuffID::WellFed, Minutes(8), Eaten, Silver(25)},
    {ItemID::GrilledSquirrel, BuffID::WellFed, Minutes(10), Eaten, Gold(1)},
    {ItemID::RoastedBird, BuffID::WellFed, Minutes(10), Eaten, Gold(1)},
    {ItemID::ShuckedOyster, BuffID::WellFed, Minutes(10), Eaten, Gold(1)},
    {ItemID::SauteedFrogLegs, BuffID::WellFed, Minutes(10), Eaten, Silver(50)},
    {ItemID::BunnyStew, BuffID::WellFed, Minutes(10), Drunk, Gold(1)},
    {ItemID::AppleJuice, BuffID::WellFed, Minutes(10), Drunk, Gold(1)},
    {ItemID::Lemonade, BuffID::WellFed, Minutes(10), Drunk, Gold(1)},
    {ItemID::PeachSangria, BuffID::WellFed, Minutes(10), Drunk, Gold(1)},
    {ItemID::BananaDaiquiri, BuffID::WellFed, Minutes(15), Drunk, Gold(1)},
    {ItemID::FruitJuice, BuffID::WellFed, Minutes(15), Drunk, Gold(2)},
    {ItemID::MilkCarton, BuffID::WellFed, Minutes(20), Drunk, Gold(1)},
    {ItemID::PinaColada, BuffID::WellFed, Minutes(20), Drunk, Gold(2)},
    {ItemID::TropicalSmoothie, BuffID::WellFed, Minutes(20), Drunk, Gold(2)},
    {ItemID::BloodyMoscato, BuffID::WellFed, Minutes(20), Drunk, Gold(2)},
    {ItemID::SmoothieofDarkness, BuffID::WellFed, Minutes(20), Drunk, Gold(2)},
    {ItemID::PotatoChips, BuffID::WellFed, Minutes(25), Eaten, Silver(150)},
    {ItemID::FruitSalad, BuffID::WellFed, Minutes(25), Eaten, Gold(3)},
    {ItemID::FroggleBunwich, BuffID::WellFed2, Minutes(6), Eaten, Gold(1)},
    {ItemID::BowlofSoup, BuffID::WellFed2, Minutes(8), Drunk, Gold(1)},
    {ItemID::PumpkinPie, BuffID::WellFed2, Minutes(8), Eaten, Silver(10)},
    {ItemID::PadThai, BuffID::WellFed2, Minutes(8), Eaten, Silver(55)},
    {ItemID::Sashimi, BuffID::WellFed2, Minutes(8), Eaten, Silver(25)},
    {ItemID::MonsterLasagna, BuffID::WellFed2, Minutes(8), Eaten, Silver(50)},
    {ItemID::Pho, BuffID::WellFed2, Minutes(10), Drunk, Silver(75)},
    {ItemID::CookedShrimp, BuffID::WellFed2, Minutes(10), Eaten, Silver(75)},
    {ItemID::Escargot, BuffID::WellFed2, Minutes(10), Eaten, Gold(1)},
    {ItemID::Fries, BuffID::WellFed2, Minutes(10), Eaten, Gold(1)},
    {ItemID::RoastedDuck, BuffID::WellFed2, Minutes(10), Eaten, Gold(1)},
    {ItemID::LobsterTail, BuffID::WellFed2, Minutes(10), Eaten, Gold(1)},
    {ItemID::BananaSplit, BuffID::WellFed2, Minutes(10), Drunk, Gold(1)},
    {ItemID::CoffeeCup, BuffID::WellFed2, Minutes(10), Drunk, Gold(1)},
    {ItemID::GrubSoup, BuffID::WellFed2, Minutes(14), Drunk, Gold(1)},
    {ItemID::IceCream, BuffID::WellFed2, Minutes(14), Drunk, Gold(2)},
    {ItemID::ChickenNugget, BuffID::WellFed2, Minutes(14), Eaten, Gold(2)},
    {ItemID::FriedEgg, BuffID::WellFed2, Minutes(14), Eaten, Gold(2)},
    {ItemID::SeafoodDinner, BuffID::WellFed2, Minutes(14), Eaten, Silver(50)},
    {ItemID::CreamSoda, BuffID::WellFed2, Minutes(16), Drunk, Gold(2)},
    {ItemID::Grapes, BuffID::WellFed2, Minutes(16), Eaten, Gold(2)},
    {ItemID::Nachos, BuffID::WellFed2, Minutes(16), Eaten, Gold(2)},
    {ItemID::ShrimpPoBoy, BuffID::WellFed2, Minutes(18), Eaten, Silver(250)},
    {ItemID::ChocolateChipCookie, BuffID::WellFed2, Minutes(20), Eaten, Gold(3)},
    {ItemID::PrismaticPunch, BuffID::WellFed2, Minutes(20), Drunk, Gold(2)},
    {ItemID::ChristmasPudding, BuffID::WellFed3, Minutes(4), Drunk, Silver(10)},
    {ItemID::SugarCookie, BuffID::WellFed3, Minutes(4), Eaten, Silver(25)},
    {ItemID::GingerbreadCookie, BuffID::WellFed3, Minutes(4), Eaten, Silver(25)},
    {ItemID::Burger, BuffID::WellFed3, Minutes(8), Eaten, Gold(2)},
    {ItemID::Pizza, BuffID::WellFed3, Minutes(8), Eaten, Gold(2)},
    {ItemID::Spaghetti, BuffID::WellFed3, Minutes(8), Eaten, Gold(2)},
    {ItemID::Hotdog, BuffID::WellFed3, Minutes(12), Eaten, Gold(3)},
    {ItemID::ApplePie, BuffID::WellFed3, Minutes(16), Eaten, Gold(3)},
    {ItemID::Steak, BuffID::WellFed3, Minutes(16), Eaten, Gold(3)},
    {ItemID::Milkshake, BuffID::WellFed3, Minutes(16), Drunk, Gold(3)},
    {ItemID::GrapeJuice, BuffID::WellFed3, Minutes(16), Drunk, Gold(4)},
    {ItemID::Bacon, BuffID::WellFed3, Minutes(24), Eaten, Gold(5)},
    {ItemID::BBQRibs, BuffID::WellFed3, Minutes(24), Eaten, Gold(5)},
    {ItemID::GoldenDelight, BuffID::WellFed3, Minutes(48), Eaten, Gold(50)},
};

/// A better and a longer meal is rarer: one step for each tier of fullness, and one for every 16 minutes.
int RarityOfMeal(const Item& item) {
    const int quality = item.buffType == BuffID::WellFed3 ? 12 : item.buffType == BuffID::WellFed2 ? 8 : 3;
    return (quality + item.buffTime / Minutes(4)) / 4;
}

void SetFoodDefaults(Item& item, const Food& row) {
    DefaultToFood(item, Item::foodWidth, Item::foodHeight, row.buff, row.duration, row.manner == Drunk, kMealTicks);
    item.SetShopValues(RarityOfMeal(item), row.value);
}

} // namespace

void AddFood(Catalogue& catalogue) {
    catalogue.Add(kFoods, SetFoodDefaults);

    Item& ale = catalogue.Amend(ItemID::Ale);
    ale.ammo = ItemID::Ale;
    ale.notAmmo = true;

    for (const int type : {ItemID::Marshmallow, ItemID::CookedMarshmallow}) {
        Item& marshmallow = catalogue.Amend(type);
        SetSize(marshmallow, {12, 12});
        marshmallow.useStyle = ItemUseStyleID::DrinkLiquid;
    }

    Item& eggnog = catalogue.Add(ItemID::Eggnog);
    DefaultToHealingPotion(eggnog, Item::foodWidth, Item::foodHeight, 80, kMealTicks);
    eggnog.SetShopValues(RarityOfMeal(eggnog), 40);

    // Eaten like food, but it is a permanent upgrade and no meal.
    Item& loaf = catalogue.Add(ItemID::ArtisanLoaf);
    DefaultToFood(loaf, Item::foodWidth, Item::foodHeight, 0, 0, false, kMealTicks);
    loaf.SetShopValues(3, Gold(10));
    loaf.maxStack = 1;
}

} // namespace sod::ItemDefaults

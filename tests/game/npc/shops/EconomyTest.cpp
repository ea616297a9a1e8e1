#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileID.h"
#include "game/entities/ItemPool.h"
#include "game/items/ContentSamples.h"
#include "game/items/recipes/Recipe.h"
#include "game/items/recipes/RecipeGroup.h"
#include "game/npc/shops/ItemTrader.h"
#include "game/npc/shops/ShopHelper.h"
#include "game/world/editing/KillTile.h"
#include "game/world/tiles/Cells.h"
#include "support/Market.h"

namespace sod {
namespace {

constexpr double kUnknown = std::numeric_limits<double>::infinity();

/// Whatever coins can buy, and whatever can be made of that, at the least it can cost: the price of a happy merchant
/// to a customer with a discount. Sales go to a happy merchant too.
class EconomyTest : public Market {
protected:
    EconomyTest() {
        hero.discountAvailable = true;
        hero.currentShoppingSettings.PriceAdjustment = ToDouble(ShopHelper::LowestPossiblePriceMultiplier);
        VisitShops([this](const Item& ware) { Price(ware); });
    }

    double SaleOf(int type) const { return ToDouble(hero.SellItemAmount(ContentSamples::ItemsByType[type], 1)); }

    void Offer(int type, double price, const std::string& way) {
        // What keeps its price to a tenth of a coin is not worth another round.
        if (type > ItemID::None && price < _cost[type] - 0.1) {
            _cost[type] = Max(price, 0.0);
            _way[type] = way;
        }
    }

    void Craft(const Recipe& recipe) {
        double price = 0;
        std::string materials;
        for (const Item& ingredient : recipe.requiredItem) {
            const int cheapest = CheapestFor(recipe, ingredient);
            price += _cost[cheapest] * ingredient.stack;
            materials += fmt::format(" {} {}", ingredient.stack, NameOf(cheapest));
        }
        Offer(recipe.createItem.type, price / recipe.createItem.stack, "crafting with" + materials);
    }

    /// Each material costs what was paid for the whole less what the others fetch.
    void Decraft(int type, int index) {
        if (index < 0) {
            return;
        }
        const Recipe& recipe = Main::recipe[index];
        List<Item> parts = recipe.customShimmerResults;
        if (parts.empty()) {
            std::ranges::copy(recipe.requiredItem, std::back_inserter(parts));
        }
        const double share = recipe.alchemy ? 2.0 / 3 : 1;
        double sales = 0;
        for (const Item& part : parts) {
            sales += SaleOf(part.type) * part.stack * share;
        }
        for (const Item& part : parts) {
            const double count = part.stack * share;
            const double others = sales - SaleOf(part.type) * count;
            Offer(part.type, (_cost[type] * recipe.createItem.stack - others) / count, "shimmer from " + NameOf(type));
        }
    }

    void Transform(int type) {
        const int countsAs = ItemID::Sets::ShimmerCountsAsItem[type];
        const int source = countsAs == -1 ? type : countsAs;
        if (const int result = ItemID::Sets::ShimmerTransformToItem[source]; result > 0) {
            Offer(result, _cost[type], "shimmer from " + NameOf(type));
            return;
        }
        for (const auto* recipes :
             {&ItemID::Sets::IsCrafted, &ItemID::Sets::IsCraftedCrimson, &ItemID::Sets::IsCraftedCorruption}) {
            Decraft(type, (*recipes)[source]);
        }
    }

    void Exchange(int type) {
        Item offered = ContentSamples::ItemsByType[type];
        offered.stack = offered.maxStack;
        if (ItemTrader::TradeOption trade; ItemTrader::ChlorophyteExtractinator().TryGetTradeOption(offered, trade)) {
            Offer(trade.GivingITemType, _cost[type] * trade.TakingItemStack / trade.GivingItemStack,
                  "the extractinator from " + NameOf(type));
        }
    }

    static std::string NameOf(int type) { return ContentSamples::ItemsByType[type].Name(); }

    Array<double, ItemID::Count> _cost = Array<double, ItemID::Count>::Filled(kUnknown);
    Array<std::string, ItemID::Count> _way;

private:
    void Price(const Item& ware) {
        if (ware.shopSpecialCurrency != -1) {
            return;
        }
        int64_t sale = 0;
        int64_t price = 0;
        hero.GetItemExpectedPrice(ware, sale, price);
        EXPECT_GT(price, 0) << ware.Name();
        Offer(ware.type, ToDouble(price), "a shop");
    }

    int CheapestFor(const Recipe& recipe, const Item& ingredient) {
        int cheapest = ingredient.type;
        const bool takesOthers = recipe.acceptedGroups[0] >= 0 || recipe.anyWood || recipe.anyIronBar ||
                                 recipe.anyPressurePlate || recipe.anySand || recipe.anyFragment;
        for (int type = 1; takesOthers && type < ItemID::Count; type++) {
            if (_cost[type] < _cost[cheapest] && recipe.AcceptsSubstitute(type, ingredient.type)) {
                cheapest = type;
            }
        }
        return cheapest;
    }
};

TEST_F(EconomyTest, NothingBoughtSellsForMoreWhateverIsMadeOfIt) {
    constexpr int kStepsInARow = 12;
    for (int step = 0; step < kStepsInARow; step++) {
        for (int index = 0; index < Recipe::numRecipes; index++) {
            Craft(Main::recipe[index]);
        }
        for (int type = 1; type < ItemID::Count; type++) {
            if (_cost[type] < kUnknown) {
                Transform(type);
                Exchange(type);
            }
        }
    }
    // Each piece of this set has the price of its kind, though its sand is had by melting down the mugs of bought ale.
    for (int type = 1; type < ItemID::Count; type++) {
        if (IsAnyOf(type, {ItemID::SandstoneCandelabra, ItemID::SandstoneChandelier})) {
            continue;
        }
        EXPECT_LE(SaleOf(type), _cost[type]) << NameOf(type) << " by " << _way[type];
    }
}

TEST_F(EconomyTest, APigronataSpillsNoMoreThanItCosts) {
    constexpr int kBroken = 5000;
    constexpr Point kCell(200, 50);
    double spilled = 0;
    for (int i = 0; i < kBroken; i++) {
        Cells::Stamp(kCell, {4, 3}, TileID::Pigronata);
        WorldGen::KillTile(kCell.X, kCell.Y);
        for (Item& item : Main::item) {
            if (std::exchange(item.active, false)) {
                spilled += item.IsACoin() ? item.value / 5 * item.stack : SaleOf(item.type) * item.stack;
            }
        }
    }
    EXPECT_GT(spilled, 0);
    EXPECT_LE(spilled / kBroken, _cost[ItemID::Pigronata]);
}

} // namespace
} // namespace sod

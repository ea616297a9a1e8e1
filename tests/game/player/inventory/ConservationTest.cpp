// Whatever a player does with items and coins, none appears or vanishes unaccounted for.

#include "content/ids/ItemID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/recipes/Recipe.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

constexpr Array kStock{ItemID::Wood,       ItemID::Gel,           ItemID::Torch,   ItemID::WoodenArrow,
                       ItemID::Lens,       ItemID::CopperPickaxe, ItemID::Rope,    ItemID::VoidLens,
                       ItemID::CopperCoin, ItemID::SilverCoin,    ItemID::GoldCoin};

/// Counts by type, with all money under the copper coin.
struct Ledger {
    std::map<int, int64_t> counts;

    void Add(const Item& item, int64_t stack) {
        const int key = item.IsACoin() ? ItemID::CopperCoin : item.type;
        counts[key] += item.IsACoin() ? stack * CoinValue(item.type) : stack;
        if (counts[key] == 0) {
            counts.erase(key);
        }
    }
    void AddMoney(int64_t copper) { Add(MakeItem(ItemID::CopperCoin), copper); }
};

class ConservationTest : public testing::TestWithParam<int> {
protected:
    ConservationTest() {
        Recipe::SetupRecipes();
        Main::chest[0] = std::make_unique<Chest>();
        player.SetIsVoidVaultEnabled(true);
    }

    List<Item*> AllSlots() {
        List<Item*> slots;
        const std::span<Item> stores[] = {CarriedItems(player), player.bank.item,  player.bank2.item,
                                          player.bank3.item,    player.bank4.item, Main::chest[0]->item};
        for (const std::span<Item> store : stores) {
            for (Item& item : store) {
                slots.Add(&item);
            }
        }
        return slots;
    }

    void Receive(const Item& item) {
        const Item rest = player.GetItem(0, item, GetItemSettings::PickupItemFromWorld, random.Next(10) == 0);
        expected.Add(item, item.stack - rest.stack);
    }

    void PickUp() {
        Item item = MakeItem(random.NextFromList(kStock));
        item.stack = random.Next(item.maxStack) + 1;
        item.favorited = random.Next(20) == 0;
        Receive(item);
    }

    void Transfer() {
        player.chest = random.NextFromList({0, -2, -3, -4, -5});
        const int slot = random.Next(Chest::maxItems);
        const std::function<void()> transfers[] = {
            [&] { ChestUI::DepositAll({}); },
            [&] { ChestUI::QuickStack({}, slot % 2 == 0); },
            [&] { ChestUI::Deposit(random.Next(kCursorSlot)); },
            [&] { ChestUI::TryPlacingInChest(player.inventory[random.Next(kCursorSlot)], false); },
            [&] { ChestUI::TryPlacingInPlayer(slot, false); },
            [&] { ChestUI::LootItem(slot); },
            ChestUI::LootAll,
            ChestUI::Restock,
        };
        random.NextFromCollection(transfers)();
    }

    void Craft() {
        Recipe::FindRecipes();
        if (Main::numAvailableRecipes() == 0) {
            return;
        }
        const Recipe& recipe = Main::recipe[Main::availableRecipe()[random.Next(Main::numAvailableRecipes())]];
        recipe.Create();
        for (const Item& ingredient : recipe.requiredItem) {
            expected.Add(ingredient, -ingredient.stack);
        }
        Receive(recipe.createItem);
    }

    void Buy() {
        const int price = random.Next(random.NextFromList({100, 10'000, 3'000'000}));
        const bool affordable = player.CanAffordItem(price);
        ASSERT_EQ(player.BuyItem(price), affordable);
        expected.AddMoney(affordable ? -price : 0);
    }

    void Sell() {
        Item& slot = player.inventory[random.Next(kFirstCoinSlot)];
        if (const Item item = slot; !item.IsAir() && !item.IsACoin() && player.SellItem(item)) {
            slot = {};
            expected.Add(item, -item.stack);
            expected.AddMoney(player.SellItemAmount(item));
        }
    }

    SmallWorld world;
    Player& player = Main::LocalPlayer();
    UnifiedRandom random{GetParam()};
    Ledger expected;
};

TEST_P(ConservationTest, RandomPlayKeepsTheBooksBalanced) {
    for (int step = 0; step < 4000; step++) {
        const int action = random.Next(10);
        action < 3 ? PickUp() : action < 7 ? Transfer() : action == 7 ? Craft() : action == 8 ? Buy() : Sell();
        Ledger actual;
        for (const Item* item : AllSlots()) {
            actual.Add(*item, item->stack);
            ASSERT_LE(item->stack, item->maxStack) << "step " << step;
            ASSERT_EQ(item->stack > 0, item->type > 0) << "step " << step;
        }
        ASSERT_EQ(actual.counts, expected.counts) << "step " << step << ", action " << action;
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, ConservationTest, testing::Values(1, 2, 3));

} // namespace
} // namespace sod

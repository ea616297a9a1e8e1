// Prices, selling, receiving coins and taxes.

#include "content/ids/ItemID.h"
#include "content/ids/NPCSets.h"
#include "game/entities/Chest.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Slots.h"
#include "game/items/recipes/Recipe.h"
#include "game/npc/shops/CustomCurrencyManager.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/player/inventory/Purse.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

/// A shop pays this fraction of an item's value.
constexpr int kSellDivisor = 5;

/// Pays out one kind of coin, a coin at a time, so that full stacks convert. False when it runs out of slots.
bool ReceiveCoins(Player& player, int coin, int64_t& total) {
    // The total belongs to the caller and shrinks with each coin paid, so what is left passes to
    // the next smaller kind.
    const int value = CoinValue(coin);
    while (total >= value) {
        int emptySlot = -1;
        // Going backwards visits the coin slots before the main ones, and makes the remembered
        // vacant slot the highest.
        for (int slot = kFirstAmmoSlot - 1; slot >= 0; slot--) {
            Item& item = player.inventory[slot];
            // DoCoins acts on a stack of exactly 100, so it is called after each single coin. When
            // it converts, the slot's type changes and this loop ends.
            while (item.type == coin && RoomIn(item) > 0 && total >= value) {
                item.stack++;
                total -= value;
                player.DoCoins(slot);
            }
            if (emptySlot < 0 && (item.type == ItemID::None || item.stack == 0)) {
                emptySlot = slot;
            }
        }
        if (total >= value) {
            if (emptySlot < 0) {
                return false;
            }
            // Starts a stack with one coin. The next round of the outer loop tops it up.
            player.inventory[emptySlot] = MakeItem(coin);
            total -= value;
        }
    }
    return true;
}

bool PaysTaxes(const NPC& npc) {
    return npc.active && !npc.homeless && !NPCID::Sets::IsTownPet[npc.type] &&
           NPC::TypeToDefaultHeadIndex(npc.type) > 0;
}

} // namespace

bool ReceiveMoney(Player& player, int64_t amount) {
    // Coins may have been spread and converted across many slots before room runs out, so undoing
    // means restoring the whole inventory.
    const auto backup = player.inventory;
    // Relies on the four coin IDs being consecutive from copper to platinum. An amount of 12,345
    // is paid as 1 gold, 23 silver and 45 copper.
    for (int coin = ItemID::PlatinumCoin; coin >= ItemID::CopperCoin; coin--) {
        if (!ReceiveCoins(player, coin, amount)) {
            player.inventory = backup;
            return false;
        }
    }
    return true;
}

void Player::GetItemExpectedPrice(const Item& item, int64_t& calcForSelling, int64_t& calcForBuying) const {
    if (item.shopSpecialCurrency != -1) {
        CustomCurrencyManager::GetPrices(item, calcForSelling, calcForBuying);
        return;
    }
    const int storeValue = item.GetStoreValue();
    double buy = storeValue;
    double sell = storeValue;
    if (discountAvailable) {
        buy = item.buyOnce ? storeValue : ToInt(ToFloat(storeValue) * 0.8f);
        // Shop goods are valued for sale at the discounted price, so that a discount does not
        // widen what reselling them brings.
        sell = item.isAShopItem ? buy : sell;
    }
    const double adjustment = currentShoppingSettings.PriceAdjustment;
    // A higher adjustment is worse for the player both ways: at 1.25, a value of 1000 gives 800
    // for selling and 1250 for buying. The selling figure is still undivided, and SellItemAmount
    // applies kSellDivisor.
    calcForSelling = ToLong(Round(sell / adjustment));
    calcForBuying = ToLong(Round(item.buyOnce ? buy / adjustment : buy * adjustment));
    if (item.buyOnce) {
        // Buying back costs what the sale brought.
        calcForBuying = calcForBuying < kSellDivisor && storeValue != 0 ? 1 : calcForBuying / kSellDivisor;
    }
}

int64_t Player::SellItemAmount(const Item& item, int stack) const {
    int64_t sell = 0;
    int64_t buy = 0;
    GetItemExpectedPrice(item, sell, buy);
    if (sell < 1) {
        return 0;
    }
    // A stack of -1 stands for the whole stack.
    const int count = stack == -1 ? item.stack : stack;
    // Anything with a sale value of at least 1 brings one copper or more: 3 / 5 gives 0, which is
    // raised to 1.
    const int64_t unitPrice = std::max<int64_t>(sell / kSellDivisor, 1);
    // What was bought on this visit goes back at its full price.
    const int refunded = Max(0, Min(Main::shopSellbackHelper().GetAmount(item), Min(count, item.stack)));
    // Refunded units are lifted from the unit price to the buying price. Ten units at 200, four of
    // them refunded at 1000, give 2000 + 800 * 4 = 5200.
    return unitPrice * count + (buy - unitPrice) * refunded;
}

// The item itself is not removed here. False means that it is worth nothing or that the coins did
// not fit.
bool Player::SellItem(const Item& item, int stack) {
    const int64_t total = SellItemAmount(item, stack);
    return total > 0 && ReceiveMoney(*this, total);
}

bool Player::DoCoins(int i) {
    Item& coins = inventory[i];
    if (coins.stack != 100 || !coins.IsACoin() || coins.type == ItemID::PlatinumCoin) {
        return false;
    }
    coins.SetDefaults(coins.type + 1);
    for (int slot = 0; slot < kFirstAmmoSlot; slot++) {
        if (slot != i && CanStackOnto(inventory[slot], coins)) {
            MoveStack(coins, inventory[slot]);
            // The coin just added may have filled that stack as well: 100 copper beside 99 silver
            // becomes 100 silver, then 1 gold. The recursion ends at platinum at the latest.
            DoCoins(slot);
            break;
        }
    }
    return true;
}

// Each call adds one payment per eligible resident, and the anniversary world doubles both the
// payment and the cap.
void Player::CollectTaxes() {
    const int factor = Main::tenthAnniversaryWorld ? 2 : 1;
    const int perResident = Item::buyPrice(0, 0, 0, 50) * factor;
    const int cap = Item::buyPrice(0, 25) * factor;
    if (!NPC::taxCollector || taxMoney >= cap) {
        return;
    }
    for (int index = 0; index < Main::maxNPCs; index++) {
        if (PaysTaxes(Main::npc[index])) {
            taxMoney = Min(cap, taxMoney + perResident);
        }
    }
}

void Player::RefreshItems(bool onlyIfVariantChanged) {
    if (onlyIfVariantChanged && whoAmI == Main::myPlayer()) {
        Recipe::UpdateItemVariants();
    }
    // The spans view the player's own arrays, so Refresh changes the stored items and not copies.
    const std::span<Item> stores[] = {inventory, armor,      dye,        miscEquips, miscDyes,
                                      bank.item, bank2.item, bank3.item, bank4.item, _temporaryItemSlots};
    for (const std::span<Item> store : stores) {
        for (Item& item : store) {
            item.Refresh(onlyIfVariantChanged);
        }
    }
}

} // namespace sod

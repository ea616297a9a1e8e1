/*
 * Keeps a table of currencies whose money is ordinary items, and counts and spends those items for
 * a player. `RegisterCurrency` returns a position in the shared list, and the other functions take
 * that position as their currency index, so `Initialize` has to run before any of them. A purchase
 * goes through `CanAffordItem` first, which totals the carried slots and the four banks, and then
 * drains those same containers one after another.
 */
#include "game/npc/shops/CustomCurrencyManager.h"

#include "base/core/Utf16.h"
#include "base/utils/CaseFolding.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/state/Colors.h"
#include "game/texts/Lang.h"

namespace sod::CustomCurrencyManager {
namespace {

List<CustomCurrency> currencies;

int64_t Count(std::span<const Item> container, const CustomCurrency& currency) {
    int64_t total = 0;
    for (const Item& item : container) {
        total += item.type == currency.coinType ? item.stack : 0;
    }
    return total;
}

int64_t CountBanks(const Player& player, const CustomCurrency& currency) {
    return Count(player.bank.item, currency) + Count(player.bank2.item, currency) + Count(player.bank3.item, currency) +
           Count(player.bank4.item, currency);
}

/// Takes up to `price` from one container, and returns what is still owed.
int64_t Take(std::span<Item> container, const CustomCurrency& currency, int64_t price) {
    for (Item& item : container) {
        // Once the price has been met the remaining slots are passed over, so later stacks stay
        // whole.
        if (item.type != currency.coinType || price <= 0) {
            continue;
        }
        // For a price of 60 and stacks of 50 and 30, the first pass takes 50 and leaves 10 owed,
        // and the second takes 10 and leaves a stack of 20.
        const int taken = ToInt(std::min<int64_t>(item.stack, price));
        item.stack -= taken;
        price -= taken;
        if (item.stack <= 0) {
            item.TurnToAir();
        }
    }
    return price;
}

} // namespace

void Initialize() {
    // Emptying the list first keeps a repeated call from registering the same currency twice and
    // moving its index.
    currencies.Clear();
    CustomCurrencyID::DefenderMedals =
        RegisterCurrency({ItemID::DefenderMedal, 999, "Currency.DefenderMedals", Color(240, 100, 120)});
}

int RegisterCurrency(const CustomCurrency& currency) {
    currencies.Add(currency);
    return currencies.Count() - 1;
}

// The index is not checked here, unlike in `CanAffordItem`.
const CustomCurrency& GetCurrency(int currencyIndex) {
    return currencies[currencyIndex];
}

bool IsCustomCurrency(const Item& item) {
    return std::ranges::any_of(currencies,
                               [&item](const CustomCurrency& currency) { return currency.coinType == item.type; });
}

void GetPrices(const Item& item, int64_t& calcForSelling, int64_t& calcForBuying) {
    calcForSelling = item.GetStoreValue();
    calcForBuying = item.GetStoreValue();
}

bool CanAffordItem(const Player& player, int64_t price, int currencyIndex) {
    if (!currencies.IndexInRange(currencyIndex)) {
        return false;
    }
    const CustomCurrency& currency = currencies[currencyIndex];
    const int64_t carried = Count(CarriedItems(player).first(kFirstAmmoSlot), currency);
    // The cap bounds the sum, not each container: with a cap of 999, a price of 1000 is refused
    // however many items the player holds.
    return std::min(carried + CountBanks(player, currency), currency.cap) >= price;
}

bool BuyItem(Player& player, int64_t price, int currencyIndex) {
    if (!CanAffordItem(player, price, currencyIndex)) {
        return false;
    }
    // These must be the containers that `CanAffordItem` counts, or the payment could fall short.
    // Carried items go first, so a bank is touched only for what they leave owed.
    const std::span<Item> containers[] = {CarriedItems(player).first(kFirstAmmoSlot), player.bank.item,
                                          player.bank2.item, player.bank3.item, player.bank4.item};
    for (const std::span<Item> container : containers) {
        price = Take(container, currencies[currencyIndex], price);
    }
    return true;
}

int64_t GetCurrencyCount(int currencyIndex) {
    const CustomCurrency& currency = currencies[currencyIndex];
    return std::min(CountBanks(Main::LocalPlayer(), currency), currency.cap);
}

void GetPriceText(int currencyIndex, List<std::string>& lines, int64_t price) {
    const CustomCurrency& currency = currencies[currencyIndex];
    const Color color = Colors::AlphaDarken(currency.textColor);
    // Each colour component takes two hex digits, so 5 becomes 05 and the tag keeps its six
    // digits.
    lines.Add(fmt::format("[c/{:02X}{:02X}{:02X}:{} {} {}]", color.R, color.G, color.B,
                          Language::GetTextValue(TipText::BuyPrice), price,
                          ToUtf8(Utils::FoldCase(Language::GetTextValue(currency.textKey)))));
}

} // namespace sod::CustomCurrencyManager

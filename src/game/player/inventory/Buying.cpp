// Paying with the coins in the inventory and the four banks.

#include "content/ids/ItemID.h"
#include "framework/graphics/SortOrders.h"
#include "game/entities/Chest.h"
#include "game/entities/Slots.h"
#include "game/items/Coins.h"
#include "game/npc/shops/CustomCurrencyManager.h"

namespace sod {
namespace {

constexpr int kContainers = 5;
constexpr int kCoinsPerLargerCoin = 100;

/// A payment worked out on a tally of the slots, so that one that fails has changed nothing. A slot is named by a
/// point: X is the container, with the inventory first, and Y the slot in it.
class Payment {
public:
    explicit Payment(Player& player)
        : _containers{CarriedItems(player).first(kFirstAmmoSlot), player.bank.item, player.bank2.item,
                      player.bank3.item, player.bank4.item} {
        for (int container = 0; container < kContainers; container++) {
            for (int slot = 0; slot < std::ssize(_containers[container]); slot++) {
                const Item& item = _containers[container][slot];
                if (item.type == ItemID::None || item.stack == 0) {
                    _emptySlots[container].Insert(0, {container, slot});
                } else if (item.IsACoin()) {
                    _tally(container, slot) = {item.type, item.stack};
                    _coinSlots.Add({container, slot});
                }
            }
        }
    }

    /// False when the money is short, or when there is no room for change.
    bool TryPurchasing(int64_t price) {
        if (Total() < price) {
            return false;
        }
        while (price > 0) {
            price = TakeWholeCoins(price);
            if (price > 0 && (_emptySlots[0].empty() || !BreakOneCoin(price))) {
                return false;
            }
        }
        return true;
    }

    void Commit() const {
        for (const Point slot : _coinSlots) {
            const Pile pile = _tally(slot.X, slot.Y);
            Item& item = _containers[slot.X][slot.Y];
            if (item.type != pile.type) {
                item.SetDefaults(pile.type);
            }
            item.stack = pile.stack;
        }
    }

private:
    struct Pile {
        int type = ItemID::None;
        int stack = 0;
    };

    Pile& PileAt(Point slot) { return _tally(slot.X, slot.Y); }

    int64_t Total() const {
        bool overflowing = false;
        const auto count = [&](int container) { return Utils::CoinsCount(overflowing, _containers[container]); };
        return Utils::CoinsCombineStacks(overflowing, {count(0), count(1), count(2), count(3), count(4)});
    }

    void Remove(Point slot, int coins, List<Point>& emptySlots) {
        Pile& pile = PileAt(slot);
        pile.stack -= coins;
        if (pile.stack <= 0) {
            pile = {};
            emptySlots.Add(slot);
        }
    }

    /// Returns what is still owed.
    int64_t TakeWholeCoins(int64_t price) {
        for (int coin = ItemID::PlatinumCoin; coin >= ItemID::CopperCoin; coin--) {
            const int value = CoinValue(coin);
            for (const Point slot : _coinSlots) {
                if (PileAt(slot).type == coin && price >= value) {
                    const int taken = ToInt(std::min<int64_t>(price / value, PileAt(slot).stack));
                    Remove(slot, taken, _emptySlots[0]);
                    price -= int64_t{taken} * value;
                }
            }
        }
        return price;
    }

    /// Change stays in the bank it came from while that has room.
    bool TryBreak(int container, int coin) {
        const int found =
            _coinSlots.FindIndex([&](Point slot) { return slot.X == container && PileAt(slot).type == coin; });
        if (found < 0) {
            return false;
        }
        List<Point>& emptySlots = _emptySlots[_emptySlots[container].empty() ? 0 : container];
        Remove(_coinSlots[found], 1, emptySlots);
        const Point change = emptySlots.First();
        emptySlots.RemoveAt(0);
        PileAt(change) = {coin - 1, kCoinsPerLargerCoin};
        _coinSlots.Add(change);
        return true;
    }

    /// Prefers a coin whose change can be paid with at once.
    bool BreakOneCoin(int64_t price) {
        for (List<Point>& emptySlots : _emptySlots) {
            emptySlots.Sort(DelegateMethods::CompareYReverse);
        }
        for (int container = 0; container < kContainers; container++) {
            for (int coin = ItemID::PlatinumCoin; coin > ItemID::CopperCoin; coin--) {
                if (price >= CoinValue(coin - 1) && TryBreak(container, coin)) {
                    return true;
                }
            }
            if (TryBreak(container, ItemID::GoldCoin) || TryBreak(container, ItemID::PlatinumCoin)) {
                return true;
            }
        }
        return false;
    }

    Array<std::span<Item>, kContainers> _containers;
    Array2D<Pile, kContainers, kFirstAmmoSlot> _tally;
    List<Point> _coinSlots;
    /// The first list also collects the slots that paying empties, wherever they are.
    Array<List<Point>, kContainers> _emptySlots;
};

} // namespace

bool Player::CanAffordItem(int64_t price, int customCurrency) {
    if (customCurrency != -1) {
        return CustomCurrencyManager::CanAffordItem(*this, price, customCurrency);
    }
    return Payment(*this).TryPurchasing(price);
}

bool Player::BuyItem(int64_t price, int customCurrency) {
    if (customCurrency != -1) {
        return CustomCurrencyManager::BuyItem(*this, price, customCurrency);
    }
    Payment payment(*this);
    if (!payment.TryPurchasing(price)) {
        return false;
    }
    payment.Commit();
    return true;
}

} // namespace sod

/*
 * Keeps one running tally for each pair of net ID and prefix; adding, asking and removing all
 * reach it through `Find`.
 */
#include "game/npc/shops/ItemShopSellbackHelper.h"

#include "game/entities/Item.h"

namespace sod {

int ItemShopSellbackHelper::Find(const Item& item) const {
    return _memos.FindIndex(
        [&item](const ItemMemo& memo) { return memo.itemNetID == item.netID && memo.itemPrefix == item.prefix; });
}

void ItemShopSellbackHelper::Add(const Item& item) {
    if (const int known = Find(item); known >= 0) {
        _memos[known].stack += item.stack;
    } else {
        _memos.Add({item.netID, item.prefix, item.stack});
    }
}

int ItemShopSellbackHelper::GetAmount(const Item& item) const {
    const int known = Find(item);
    return known >= 0 ? _memos[known].stack : 0;
}

int ItemShopSellbackHelper::Remove(const Item& item) {
    const int known = Find(item);
    if (known < 0) {
        return 0;
    }
    // Limited by both sides: with 3 remembered and a stack of 5, 3 are forgotten and 3 is
    // returned.
    const int removed = Min(_memos[known].stack, item.stack);
    _memos[known].stack -= removed;
    // A used-up memo is dropped, so a later purchase starts a new one.
    if (_memos[known].stack < 1) {
        _memos.RemoveAt(known);
    }
    return removed;
}

} // namespace sod

#include "game/saves/ThingsInPassing.h"

#include "content/ids/ItemSets.h"
#include "game/entities/ItemPool.h"

namespace sod {

ThingsInPassing::ThingsInPassing(FindSlot findSlot, bool withOldThings) {
    constexpr int kTicksToPickUp = 1800;
    std::vector<const Item*> things;
    for (const Item& item : Main::item) {
        if (item.active && !item.IsAir() && !item.IsACoin() && !ItemID::Sets::IsAPickup[item.type] &&
            (withOldThings || item.timeSinceItemSpawned < kTicksToPickUp)) {
            things.push_back(&item);
        }
    }
    // There may not be room for all.
    std::ranges::stable_sort(things, {}, &Item::timeSinceItemSpawned);
    for (const Item* item : things) {
        if (Item* slot = findSlot(item->Center())) {
            *slot = *item;
            _lent.push_back(slot);
        }
    }
}

ThingsInPassing::~ThingsInPassing() {
    for (Item* slot : _lent) {
        *slot = {};
    }
}

} // namespace sod

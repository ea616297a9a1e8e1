#include "game/saves/ThingsInPassing.h"

#include "content/ids/ItemSets.h"
#include "game/entities/ItemPool.h"

namespace sod {

ThingsInPassing::ThingsInPassing(FindSlot findSlot) {
    constexpr int kTicksToPickUp = 1800;
    for (const Item& item : Main::item) {
        if (item.active && !item.IsAir() && !item.IsACoin() && !ItemID::Sets::IsAPickup[item.type] &&
            item.timeSinceItemSpawned < kTicksToPickUp) {
            if (Item* slot = findSlot(item.Center())) {
                *slot = item;
                _lent.push_back(slot);
            }
        }
    }
}

ThingsInPassing::~ThingsInPassing() {
    for (Item* slot : _lent) {
        *slot = {};
    }
}

} // namespace sod

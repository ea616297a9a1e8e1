#include "game/saves/ThingsInPassing.h"

#include "content/ids/ItemSets.h"
#include "game/entities/ItemPool.h"
#include "game/player/inventory/Taking.h"
#include "game/world/dropped/Reservation.h"

namespace sod {

ThingsInPassing::ThingsInPassing(FindSlot findSlot, bool withOldThings) {
    constexpr int kTicksToPickUp = 1800;
    std::vector<int> things;
    for (int thing = 0; thing < Main::item.Length(); thing++) {
        const Item& item = Main::item[thing];
        if (item.active && !item.IsAir() && !item.IsACoin() && !ItemID::Sets::IsAPickup[item.type] &&
            (withOldThings || item.timeSinceItemSpawned < kTicksToPickUp)) {
            things.push_back(thing);
        }
    }
    // There may not be room for all, and nobody's litter crowds out what somebody has lost by dying.
    std::ranges::stable_sort(things, {}, [](int thing) {
        return std::pair(!ClaimTo(thing).isSole, Main::item[thing].timeSinceItemSpawned);
    });
    for (const int thing : things) {
        if (Item* slot = findSlot(thing)) {
            *slot = AsTakenUp(Main::item[thing]);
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

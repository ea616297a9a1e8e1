#include "game/saves/ThingsInPassing.h"

#include "content/ids/ItemSets.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Slots.h"
#include "game/player/inventory/Taking.h"
#include "game/world/dropped/Reservation.h"

#include <ranges>

namespace sod {

Item* ThingsInPassing::FindRoom(std::span<Item> slots, const Item& takenUp, int firstFree) {
    const auto stack = std::ranges::find_if(slots, [&](const Item& slot) { return CanStackOnto(slot, takenUp); });
    if (stack != slots.end()) {
        return &*stack;
    }
    const auto free = std::ranges::find_if(slots.subspan(firstFree), &Item::IsAir);
    return free != slots.end() ? &*free : nullptr;
}

ThingsInPassing::ThingsInPassing(FindSlot findSlot) {
    constexpr int kTicksToPickUp = 1800;
    std::vector<int> things;
    for (int thing = 0; thing < Main::item.Length(); thing++) {
        const Item& item = Main::item[thing];
        if (item.active && !item.IsAir() && !ItemID::Sets::IsAPickup[item.type] &&
            item.timeSinceItemSpawned < kTicksToPickUp) {
            things.push_back(thing);
        }
    }
    // There may not be room for all.
    std::ranges::stable_sort(things, {}, [](int thing) { return Main::item[thing].timeSinceItemSpawned; });
    for (const int thing : things) {
        Item rest = AsTakenUp(Main::item[thing]);
        while (Item* const slot = rest.IsAir() ? nullptr : findSlot(thing, rest)) {
            _lent.push_back({slot, *slot});
            if (slot->IsAir()) {
                *slot = std::exchange(rest, {});
            } else {
                MoveStack(rest, *slot);
            }
        }
    }
}

ThingsInPassing::~ThingsInPassing() {
    for (const Loan& loan : _lent | std::views::reverse) {
        *loan.slot = loan.before;
    }
}

} // namespace sod

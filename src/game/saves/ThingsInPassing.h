#pragma once

#include "game/entities/Item.h"

#include <span>
#include <vector>

namespace sod {

/// Neither the world's file nor anybody's has what has just been thrown to a player, or has fallen off a tree. While
/// this lives, each of these things is also in somebody's pack, so that what is captured meanwhile has it.
/// What lies about for longer is lost to those who leave it.
class [[nodiscard]] ThingsInPassing {
public:
    /// For what lies in that slot of `Main::item`, as whoever takes it up has it. Null if there is no room near it.
    using FindSlot = Item* (*)(int thing, const Item& takenUp);
    /// A stack that it goes onto, or else the first free slot from that one on. Null if there is neither.
    static Item* FindRoom(std::span<Item> slots, const Item& takenUp, int firstFree = 0);

    explicit ThingsInPassing(FindSlot findSlot);
    ~ThingsInPassing();
    ThingsInPassing(const ThingsInPassing&) = delete;
    ThingsInPassing& operator=(const ThingsInPassing&) = delete;

private:
    struct Loan {
        Item* slot;
        Item before;
    };

    std::vector<Loan> _lent;
};

} // namespace sod

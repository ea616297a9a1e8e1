#pragma once

#include <vector>

namespace sod {

class Item;

/// Neither the world's file nor anybody's has what has just been thrown to a player, or has fallen off a tree. While
/// this lives, each of these things also lies in a free slot, so that what is captured meanwhile has it. What lies
/// about for longer is lost to those who leave it.
class [[nodiscard]] ThingsInPassing {
public:
    /// For what lies in that slot of `Main::item`. Null if no free slot is near it.
    using FindSlot = Item* (*)(int thing);

    /// With what has lain about for longer too, if nobody is left who could still pick it up.
    explicit ThingsInPassing(FindSlot findSlot, bool withOldThings = false);
    ~ThingsInPassing();
    ThingsInPassing(const ThingsInPassing&) = delete;
    ThingsInPassing& operator=(const ThingsInPassing&) = delete;

private:
    std::vector<Item*> _lent;
};

} // namespace sod

// What a guest has asked its server for and not heard of yet.
#pragma once

#include "game/entities/Item.h"

#include <deque>

namespace sod {

class Player;

/// What has been paid in advance for a line of wire.
struct WiringOrder {
    int wires;
    int actuators;
};

/// Until the server answers, these items are out of reach, so that nothing else can become of them.
struct UnderWay {
    /// Into the chests around, by `PlayerItemSlotID`.
    std::map<int, Item> stacks;
    std::deque<WiringOrder> wiring;
    /// The corner of the chest that was asked for last.
    std::optional<Point> chest;
    /// The corner of the sign that was clicked last. Others are only asked for their text, for whoever points at them.
    std::optional<Point> sign;
    /// Whatever comes before the server has answered this is a chest that was asked for earlier.
    int chestsLetGo = 0;
    /// There has been an answer since the last tick, so the character's file is to change.
    bool isAnswered = false;
    /// The inventory is to be sorted once the stacks are back.
    bool sortsAfterwards = false;

    bool HoldsItems() const { return !stacks.empty() || !wiring.empty(); }
    /// The current user's.
    static UnderWay& Mine();
};

/// What a slot of the current user's inventory shows: it looks full until the server has answered.
const Item& ItemInSight(const Player& player, int slot);
/// Whether a stack of the current user's may yet come back to that slot. The server takes whatever it hears of the slot
/// for a sign that its answer has arrived.
bool IsKeptFree(int slotId);
/// The server has found no room for so many of what was in that slot.
void TakeBackRest(Player& player, int slotId, int netID, int rest);
/// The server will not answer any more.
void TakeBackAll(Player& player);

/// Puts it all back for a while, as into the character's file.
class [[nodiscard]] StacksInPlace {
public:
    explicit StacksInPlace(Player& player);
    ~StacksInPlace();
    StacksInPlace(const StacksInPlace&) = delete;
    StacksInPlace& operator=(const StacksInPlace&) = delete;

private:
    std::vector<std::pair<Item*, Item*>> _lent;
};

} // namespace sod

// The research of the current user's character.
#pragma once

#include "game/creative/CreativeUnlocksTracker.h"
#include "game/entities/PlayerPool.h"

namespace sod {

class Item;

namespace Main {

inline CreativeUnlocksTracker& LocalPlayerCreativeTracker() {
    return LocalPlayer().creativeTracker;
}

} // namespace Main

/// What one piece of research took, and what it led to.
struct ResearchStep {
    /// The copies given up before, those taken now, and those that the item needs in all.
    int amountBefore = 0;
    int amountTaken = 0;
    int amountNeeded = 0;

    explicit operator bool() const { return amountTaken > 0; }
    bool IsComplete() const { return amountBefore + amountTaken >= amountNeeded; }
};

/// Takes as many copies from the stack as its research still needs, and counts them for the local player. Takes
/// nothing of what cannot be researched, or already is.
ResearchStep ResearchItem(Item& item);

} // namespace sod

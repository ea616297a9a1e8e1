#pragma once

#include <string_view>

namespace sod::bake {

/// What an item's stats say about its picture.
struct ItemFacts {
    /// The catalogue that describes it, without the leading "icons.".
    std::string_view kind;
    int tile = -1;
    int wall = -1;
    /// The buff that stands for its pet, mount or minion; 0 for none.
    int companionBuff = 0;
    /// The projectile that it shoots or calls; 0 for none.
    int shot = 0;
    /// The mount that it calls, or -1.
    int mount = -1;
    /// How much longer than the plainest of its kind it is, in art pixels.
    int growth = 0;
    /// How much longer the shaft of an item drawn by name is than in its icon: that of a spear in flight.
    int shaft = 0;
    /// The glow mask that is drawn over it, or -1.
    int glowMask = -1;
    /// How many frames the game cuts its sheet into.
    int frames = 1;
    bool food = false;
    bool drunk = false;
};

ItemFacts FactsOf(int type);

} // namespace sod::bake

#pragma once

#include "base/collections/SlotVector.h"
#include "base/core/DateTime.h"

namespace sod {

/// A place that a player has pointed out to everyone.
struct MapPing {
    /// In tiles.
    Vector2 Position;
    /// When it was set, on `Clock::Now`.
    TimeSpan Time;
};

class MapPings {
public:
    /// A hundred are shown at most; further ones are dropped.
    void Add(Vector2 position);

    SlotVector<MapPing> _pings{100};
};

namespace Main {

inline MapPings Pings;

/// Sets a ping at a place in tiles, and tells the other machines.
void TriggerPing(Vector2 position);

} // namespace Main

} // namespace sod

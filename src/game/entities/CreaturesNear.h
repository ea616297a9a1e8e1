#pragma once

#include "content/ids/Limits.h"

namespace sod {

/// The slots of the creatures that may be near a place, in their order, for the shots of a tick: each of a thousand
/// asks about two hundred creatures, nearly all of which are elsewhere.
///
/// It names every creature whose box, where it is or where it is shown, comes into the area, and a few more: whoever
/// asks still looks at each, and at whether it is active.
class CreaturesNear {
public:
    /// While one lives, the creatures stand still, so that they are only read once.
    class [[nodiscard]] StandingStill {
    public:
        StandingStill();
        ~StandingStill();
        StandingStill(const StandingStill&) = delete;
        StandingStill& operator=(const StandingStill&) = delete;
    };
    /// Must be called when a creature appears or changes its place or size at once, which may happen at any time.
    static void NoteSuddenChange();

    CreaturesNear(Vector2 topLeft, Vector2 bottomRight) : _topLeft(topLeft), _bottomRight(bottomRight) {}

    /// The first from that slot on, or `Main::maxNPCs`. Creatures that have appeared since the last call are in it.
    int From(int slot);

    /// A bit for each slot.
    using Slots = std::array<std::uint64_t, (Main::maxNPCs + 63) / 64>;

private:
    Vector2 _topLeft;
    Vector2 _bottomRight;
    /// Of the reading that `_near` is from.
    std::uint64_t _reading = 0;
    Slots _near{};
};

} // namespace sod

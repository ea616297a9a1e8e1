// Sights and sounds that others get to see and hear.
#pragma once

#include "base/math/Color.h"
#include "base/math/Vector2.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

enum class Sight { GrowingTree = 1, Fairy };

struct SightSeen {
    static constexpr int kId = MessageID::SpecialFX;
    Sight sight;
    /// A tree's cell, but a fairy's pixel.
    Point place;
    /// The tree's height, or the fairy's colour.
    int extent;
    /// The leaves.
    int gore = 0;
};

/// What a talking axe says.
struct AxeRemark {
    static constexpr int kId = MessageID::RequestLucyPopup;
    int source;
    int variation;
    Vector2 velocity;
    Point place;
};

/// A number that rises from that place.
struct RisingNumber {
    static constexpr int kId = MessageID::CombatTextInt;
    Point place;
    Color color;
    int number;
};

} // namespace sod::NetMessage

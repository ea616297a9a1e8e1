// What is said of projectiles, beside how each is now.
#pragma once

#include "base/math/Point.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

struct ProjectileEnd {
    static constexpr int kId = MessageID::KillProjectile;
    int identity;
    int owner;
};

/// A portal makes way for another player's.
struct PortalEnd {
    static constexpr int kId = MessageID::MurderSomeoneElsesPortal;
    int owner;
    /// Which of the owner's two.
    int form;
};

struct BallInCup {
    static constexpr int kId = MessageID::LandGolfBallInCup;
    int player;
    Point cup;
    int strokes;
    int ballType;
};

} // namespace sod::NetMessage

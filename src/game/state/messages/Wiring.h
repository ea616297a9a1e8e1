// What is said of wires that are laid in one pull, and of what a signal fires.
#pragma once

#include "base/math/Point.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

struct WirePull {
    static constexpr int kId = MessageID::MassWireOperation;
    Point start;
    Point end;
    int toolMode;
    /// Paid in advance.
    int wires;
    int actuators;
};

/// What a pull has cost of one kind of item.
struct WireBill {
    static constexpr int kId = MessageID::MassWireOperationPay;
    int player;
    int itemType;
    int count;
};

/// A wired cannon fires a player's portal, which that player's own machine has to do.
struct CannonShot {
    static constexpr int kId = MessageID::WiredCannonShot;
    int owner;
    Point cannon;
    int angle;
    int ammo;
    int damage;
    float knockBack;
};

} // namespace sod::NetMessage

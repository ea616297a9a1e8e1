// What is said of whoever is suddenly elsewhere.
#pragma once

#include "base/math/Vector2.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

enum class Traveller { Player, Creature, ToPlayer };

struct Teleport {
    static constexpr int kId = MessageID::TeleportEntity;
    Traveller traveller = Traveller::Player;
    /// The player or the creature.
    int index;
    Vector2 place;
    /// Of `TeleportationStyleID`.
    int style = 0;
    /// There was no free spot, so only the magic is seen.
    bool staysInPlace = false;
    /// For a pylon, its kind.
    int extra = 0;
};

} // namespace sod::NetMessage

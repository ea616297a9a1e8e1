// What is said of doors and switches. `TileEdits.h` tells of blocks and walls, `SendTileSquare` of any cells.
#pragma once

#include "base/math/Point.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

enum class DoorEdit { OpenDoor, CloseDoor, OpenTrapdoor, CloseTrapdoor, OpenGate, CloseGate };

struct DoorMove {
    static constexpr int kId = MessageID::ToggleDoorState;
    DoorEdit edit;
    Point cell;
    /// The way that a door swings. For a trapdoor, 1 if somebody stands above it.
    int direction = 0;
};

/// A switch, a lever or a plate sets off what is wired to it.
struct SwitchHit {
    static constexpr int kId = MessageID::HitSwitch;
    Point cell;
};

} // namespace sod::NetMessage

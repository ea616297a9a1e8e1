// What is said of doors, locks, switches and paint. `TileEdits.h` tells of blocks and walls, `SendTileSquare` of any
// cells.
#pragma once

#include "base/math/Point.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

enum class LockChange { UnlockChest = 1, UnlockDoor = 2, LockChest = 3 };
enum class DoorEdit { OpenDoor, CloseDoor, OpenTrapdoor, CloseTrapdoor, OpenGate, CloseGate };

struct DoorMove {
    static constexpr int kId = MessageID::ToggleDoorState;
    DoorEdit edit;
    Point cell;
    /// The way that a door swings. For a trapdoor, 1 if somebody stands above it.
    int direction = 0;
};

/// A key or a lock is turned.
struct LockTurn {
    static constexpr int kId = MessageID::LockAndUnlock;
    LockChange change;
    Point cell;
};

/// A large gem is put into its lock, or taken out.
struct GemLockTurn {
    static constexpr int kId = MessageID::GemLockToggle;
    Point cell;
    bool inserts;
};

/// A block or a wall is painted or coated, by the message that has that id.
template <int Id>
struct Painting {
    static constexpr int kId = Id;
    Point cell;
    int paint;
    bool isCoating = false;
};
using BlockPainting = Painting<MessageID::PaintTile>;
using WallPainting = Painting<MessageID::PaintWall>;

/// A player's tool has cracked a block, and by how much.
struct BlockCracked {
    static constexpr int kId = MessageID::SyncTilePicking;
    int player;
    Point cell;
    int damage;
};

/// A switch, a lever or a plate sets off what is wired to it.
struct SwitchHit {
    static constexpr int kId = MessageID::HitSwitch;
    Point cell;
};

} // namespace sod::NetMessage

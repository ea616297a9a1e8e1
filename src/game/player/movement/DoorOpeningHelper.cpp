/*
 * Opens the closed doors and tall gates that a player is about to walk into and shuts them once
 * the player is clear. An update first tries to close the remembered doors, then, if the
 * preference allows it, predicts the player's next hitbox and tries the tiles around it. Two
 * constant handlers, one for doors and one for gates, edit the world and send the matching
 * message. The helper remembers just the top tile and the handler of a door that it opened itself,
 * so doors opened in other ways are left alone.
 */
#include "game/player/movement/DoorOpeningHelper.h"

#include "content/ids/TileID.h"
#include "game/controls/PlayerInput.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Doors.h"
#include "game/world/tiles/Tile.h"

namespace sod {

struct PlayerInfoForOpeningDoors {
    /// Where the player is about to be.
    Rectangle hitboxToOpenDoor;
    // -1 for left, 1 for right. A held direction wins over the way the player is drifting.
    int intendedOpeningDirection = 0;
    int playerGravityDirection = 1;
    /// In tiles, the right and bottom edges included.
    Rectangle tileCoordSpaceForCheckingForDoors;
};

/// One kind of door. A door is named by its top tile.
class DoorAutoHandler {
public:
    // `StillInDoorArea` alone keeps a door on the list. The other results make the helper forget
    // it, even when closing failed.
    enum class DoorCloseAttemptResult { StillInDoorArea, ClosedDoor, FailedToCloseDoor, DoorIsInvalidated };

    constexpr DoorAutoHandler(int height, int openType) : _height(height), _openType(openType) {}
    virtual ~DoorAutoHandler() = default;

    // Tile frames are 18 pixels apart and styles repeat every `_height` rows. For a door of height
    // 3, a frameY of 90 gives 90 % 54 / 18 = 2, so the top tile is two cells up.
    Point ProvideInfo(Point cell) const {
        return {cell.X, cell.Y - Main::tile(cell.X, cell.Y).frameY() % (_height * 18) / 18};
    }

    /// Whether the body is within the door's height, give or take a step at the feet.
    bool IsInFrontOf(Point door, const PlayerInfoForOpeningDoors& player) const {
        const Rectangle hitbox = player.hitboxToOpenDoor;
        Rectangle area = Doorway(door);
        // The spare tile belongs on the side of the feet. With gravity flipped the feet point up,
        // so the whole area shifts up by the same 16 pixels.
        area.Height += 16;
        if (player.playerGravityDirection == -1) {
            area.Y -= 16;
        }
        // Overlap is not enough: the body must also fit between top and bottom, so a player who is
        // half above the doorway does not open it.
        return area.Intersects(hitbox) && hitbox.Top() >= area.Top() && hitbox.Bottom() <= area.Bottom();
    }

    virtual bool Open(Point door, int direction) const = 0;

    DoorCloseAttemptResult TryCloseDoor(Point door, const Player& player) const {
        const Tile tile = Main::tile(door.X, door.Y);
        // The door may have been shut, broken or replaced since it was opened, and then there is
        // nothing left to close.
        if (!tile.active() || tile.type() != _openType) {
            return DoorCloseAttemptResult::DoorIsInvalidated;
        }
        // An open door spans more than the column it was closed in, so the test first moves to the
        // column it will fill when shut. The extra pixel on either side makes a player who merely
        // touches that column count as in the way.
        Rectangle area = Doorway({door.X + HingeOffset(tile), door.Y});
        area.Inflate(1, 0);
        if (area.Intersects(player.Hitbox())) {
            return DoorCloseAttemptResult::StillInDoorArea;
        }
        return Close(door, player) ? DoorCloseAttemptResult::ClosedDoor : DoorCloseAttemptResult::FailedToCloseDoor;
    }

private:
    Rectangle Doorway(Point door) const { return {door.X * kTileSize, door.Y * kTileSize, 16, _height * kTileSize}; }
    /// The columns from this tile of an open door to its doorway.
    virtual int HingeOffset(Tile) const { return 0; }
    virtual bool Close(Point door, const Player& player) const = 0;

    int _height;
    int _openType;
};

namespace {

using NetMessage::DoorEdit;
using NetMessage::DoorMove;

class CommonDoorOpeningInfoProvider final : public DoorAutoHandler {
public:
    constexpr CommonDoorOpeningInfoProvider() : DoorAutoHandler(3, TileID::OpenDoor) {}

    // Tries to swing the door the way the player is going and, if that is blocked, towards the
    // player. Success is read from the tile, which is no longer a closed door, and the message
    // carries the swing that worked.
    bool Open(Point door, int direction) const override {
        for (const int swing : {direction, -direction}) {
            WorldGen::OpenDoor(door.X, door.Y, swing);
            if (Main::tile(door.X, door.Y).type() != TileID::ClosedDoor) {
                Send(DoorMove{.edit = DoorEdit::OpenDoor, .cell = door, .direction = swing});
                return true;
            }
        }
        return false;
    }

private:
    // Frames come in groups of four columns. Columns 0 and 3 are the doorway, column 1 is right of
    // it and column 2 left of it: a frameX of 36 is column 2, so the doorway is one column further
    // right.
    int HingeOffset(Tile tile) const override { return Array{0, -1, 1, 0}[tile.frameX() % 72 / 18]; }

    bool Close(Point door, const Player& player) const override {
        if (!WorldGen::CloseDoor(door.X, door.Y)) {
            return false;
        }
        Motion::SyncControls(player);
        Send(DoorMove{.edit = DoorEdit::CloseDoor, .cell = door, .direction = 1});
        return true;
    }
};

class TallGateOpeningInfoProvider final : public DoorAutoHandler {
public:
    constexpr TallGateOpeningInfoProvider() : DoorAutoHandler(5, TileID::TallGateOpen) {}

    // A gate has no swing, so the direction is ignored. The last argument of `ShiftTallGate` is
    // false to open and true to close.
    bool Open(Point gate, int) const override {
        if (!WorldGen::ShiftTallGate(gate.X, gate.Y, false)) {
            return false;
        }
        Send(DoorMove{.edit = DoorEdit::OpenGate, .cell = gate});
        return true;
    }

private:
    bool Close(Point gate, const Player& player) const override {
        if (!WorldGen::ShiftTallGate(gate.X, gate.Y, true)) {
            return false;
        }
        Motion::SyncControls(player);
        Send(DoorMove{.edit = DoorEdit::CloseGate, .cell = gate});
        return true;
    }
};

// The handlers have no changing state, so one of each serves all players, and the pointers kept in
// the lists stay valid.
constinit const CommonDoorOpeningInfoProvider kDoors;
constinit const TallGateOpeningInfoProvider kGates;

// Returns null for anything but a closed door or gate. A door that has just opened therefore no
// longer matches when the scan reaches its other cells, and is not listed twice.
const DoorAutoHandler* TryGetHandler(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (!WorldGen::InWorld(x, y, 3) || !tile.active()) {
        return nullptr;
    }
    if (tile.type() == TileID::ClosedDoor) {
        return &kDoors;
    }
    return tile.type() == TileID::TallGateClosed ? &kGates : nullptr;
}

} // namespace

void DoorOpeningHelper::CyclePreferences() {
    using enum DoorAutoOpeningPreference;
    if (PreferenceSettings == EnabledForEverything) {
        PreferenceSettings = EnabledForGamepadOnly;
    } else {
        PreferenceSettings = PreferenceSettings == EnabledForGamepadOnly ? Disabled : EnabledForEverything;
    }
}

// Closing runs whatever the preference is, so doors opened before it was switched off still get
// shut. It also runs first, so a door opened in this update is not tested for closing until the
// next.
void DoorOpeningHelper::Update(Player& player) {
    LookForDoorsToClose(player);
    if (ShouldTryOpeningDoors()) {
        LookForDoorsToOpen(player);
    }
    Motion::CountDown(_timeWeCanOpenDoorsUsingVelocityAlone);
}

void DoorOpeningHelper::AllowOpeningDoorsByVelocityAloneForATime(int timeInFramesToAllow) {
    _timeWeCanOpenDoorsUsingVelocityAlone = timeInFramesToAllow;
}

bool DoorOpeningHelper::ShouldTryOpeningDoors() {
    return PreferenceSettings == DoorAutoOpeningPreference::EnabledForEverything ||
           (PreferenceSettings == DoorAutoOpeningPreference::EnabledForGamepadOnly && PlayerInput::UsingGamepad());
}

PlayerInfoForOpeningDoors DoorOpeningHelper::GetPlayerInfoForOpeningDoor(const Player& player) const {
    const int held = player.controlRight - player.controlLeft;
    // Velocity counts while a direction is held or the timer runs. Holding right at a speed of 3.2
    // gives 1 + 3.2 = 4.2, which rounds up to a hitbox 5 pixels further right. Holding left and
    // right together cancels out.
    const float push = held + (held != 0 || _timeWeCanOpenDoorsUsingVelocityAlone > 0 ? player.velocity.X : 0);
    Rectangle ahead = player.Hitbox();
    ahead.X += SignOf(push) * ToInt(std::ceil(Abs(push)));
    const Rectangle swept = Rectangle::Union(player.Hitbox(), ahead);
    const Point first = swept.TopLeft().ToTileCoordinates();
    const Point last = swept.BottomRight().ToTileCoordinates();
    // Done after the cells were worked out, so the scan keeps its full height while the fit test
    // in `IsInFrontOf` gains a pixel of slack at head and feet.
    ahead.Inflate(0, -1);

    return {.hitboxToOpenDoor = ahead,
            .intendedOpeningDirection = held != 0 ? held : SignOf(push),
            .playerGravityDirection = ToInt(player.gravDir),
            .tileCoordSpaceForCheckingForDoors = {first.X, first.Y, last.X - first.X, last.Y - first.Y}};
}

void DoorOpeningHelper::TryAutoOpeningDoor(Point cell, const PlayerInfoForOpeningDoors& player) {
    if (const DoorAutoHandler* handler = TryGetHandler(cell.X, cell.Y)) {
        const Point door = handler->ProvideInfo(cell);
        if (!handler->IsInFrontOf(door, player)) {
            return;
        }
        if (handler->Open(door, player.intendedOpeningDirection)) {
            _ongoingOpenDoors.Add({door, handler});
        }
    }
}

void DoorOpeningHelper::LookForDoorsToOpen(const Player& player) {
    const PlayerInfoForOpeningDoors info = GetPlayerInfoForOpeningDoor(player);
    if (info.intendedOpeningDirection == 0 && player.velocity.X == 0) {
        return;
    }
    const Rectangle cells = info.tileCoordSpaceForCheckingForDoors;
    for (int x = cells.Left(); x <= cells.Right(); x++) {
        for (int y = cells.Top(); y <= cells.Bottom(); y++) {
            TryAutoOpeningDoor({x, y}, info);
        }
    }
}

void DoorOpeningHelper::LookForDoorsToClose(const Player& player) {
    using Result = DoorAutoHandler::DoorCloseAttemptResult;
    // Runs backwards so that removing an entry does not shift those still to be visited.
    for (int i = _ongoingOpenDoors.Count() - 1; i >= 0; i--) {
        const auto [door, handler] = _ongoingOpenDoors[i];
        if (handler->TryCloseDoor(door, player) != Result::StillInDoorArea) {
            _ongoingOpenDoors.RemoveAt(i);
        }
    }
}

} // namespace sod

/*
 * Takes a player onto a rope, moves him along it and lets him go again. FindPulley sets `pulley`
 * once there is a free place to hang; SteerOnRope then spends the sideways and jump controls and
 * decides whether the hold is lost, and ClimbRope sets the vertical speed and pins the player to
 * his column. They share `pulleyDir` and `direction`: beside the rope, the direction is also the
 * side he hangs on, so turning round there means a change of place.
 */
#include "content/ids/ArmorIDs.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/world/collision/Collision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Motion {
namespace {

// The values of `pulleyDir`.
constexpr uint8_t kOnRope = 1;
constexpr uint8_t kBesideRope = 2;

// Small enough that the player's centre stays inside the column: 8 - 6 = 2 and 8 + 6 = 14 both lie
// within a 16-pixel tile, so GripCell still finds the same rope.
constexpr int kBesideOffset = 6;

/// The cell that the player's hands are in.
Point GripCell(const Player& player) {
    return {CellOf(player.Center().X), CellOf(player.position.Y - 8)};
}

bool HasRopeTile(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && Main::tileRope[tile.type()];
}

/// The player's left edge when hanging on a column: `side` is 0 on the rope, -1 or 1 beside it.
float HangX(const Player& player, int column, int side = 0) {
    return ToFloat(column * kTileSize + 8 - player.width / 2 + side * kBesideOffset);
}

// Agrees with GripCell: with 16-pixel tiles, row 10 puts the top edge at 182, and 182 - 8 = 174
// falls in row 10 again.
float HangY(int row) {
    return ToFloat(row * kTileSize + 22);
}

bool IsBlocked(const Player& player, float x, float y) {
    return Collision::SolidCollision({x, y}, player.width, player.height);
}

/// Moves the player sideways and lets the view catch up.
void SnapTo(Player& player, float x) {
    if (IsLocalPlayer(player)) {
        Main::cameraX += player.position.X - x;
    }
    player.position.X = x;
}

void TakePose(Player& player, int side) {
    player.pulleyDir = side == 0 ? kOnRope : kBesideRope;
    // On the rope the facing is left as it was; beside it the player has to face outwards, since
    // ClimbRope reads the side back from `direction`.
    if (side != 0) {
        player.direction = side;
    }
}

/// The nearest place on the column, or else any free one.
std::optional<float> ChooseHangSpot(Player& player, int column) {
    const auto distance = [&](int side) { return Abs(player.position.X - HangX(player, column, side)); };
    // Ties go to the higher side: 3 pixels right of the rope, 0 and 1 are equally near and 1 wins;
    // 3 pixels left of it, 0 wins over -1.
    int nearest = 1;
    if (distance(-1) < distance(0) && distance(-1) < distance(1)) {
        nearest = -1;
    } else if (distance(0) < distance(1)) {
        nearest = 0;
    }

    for (const int side : {nearest, 1, -1}) {
        // The pose is written before the test, so a failed search still leaves the player posed
        // for the left side, and CheckPulley changes the pose as well.
        TakePose(player, side);
        const float x = HangX(player, column, side);
        if (!IsBlocked(player, x, player.position.Y)) {
            return x;
        }
    }
    return std::nullopt;
}

/// A held direction repeats like a key.
bool PressedOrRepeated(const Player& player, int side) {
    return FreshlyPressed(player, side) ||
           (Holds(player, side) && (side < 0 ? player.leftTimer : player.rightTimer) == 0);
}

/// True when the controls were spent on turning or on swinging out.
bool TurnOnRope(Player& player) {
    if (player.pulleyDir == kBesideRope) {
        if (!Holds(player, -player.direction)) {
            return false;
        }
        const float x = HangX(player, GripCell(player).X);
        if (!IsBlocked(player, x, player.position.Y)) {
            player.position.X = x;
            player.pulleyDir = kOnRope;
            player.direction = -player.direction;
        }
        // Reported as spent even when the way is blocked, or MoveSideways could go on to change
        // ropes or let go with the same key.
        return true;
    }

    if (PressedOrRepeated(player, player.direction) || player.rightTimer == 0) {
        player.pulleyDir = kBesideRope;
        return true;
    }
    bool turned = false;
    for (const int side : {-1, 1}) {
        if (player.direction == -side && Holds(player, side)) {
            player.direction = side;
            turned = true;
        }
    }
    return turned;
}

void StepOntoRope(Player& player, Point rope, int side) {
    player.pulleyDir = kOnRope;
    player.direction = side;
    float x = HangX(player, rope.X);
    const float y = HangY(rope.Y);
    if (IsBlocked(player, x, y)) {
        TakePose(player, -side);
        x = HangX(player, rope.X, -side);
    }
    SnapTo(player, x);
    player.gfxOffY = player.position.Y - y;
    player.position.Y = y;
}

void MoveSideways(Player& player, bool turned) {
    const int side = player.controlLeft ? -1 : 1;
    const Point grip = GripCell(player);
    if (Holds(player, side) && player.direction == side && CanMoveForwardOnRope(player, side, grip.X, grip.Y)) {
        player.instantMovementAccumulatedThisFrame.X += side;
    }
    if (turned || !PressedOrRepeated(player, side)) {
        return;
    }

    if (WorldGen::IsRope(grip.X + side, grip.Y)) {
        StepOntoRope(player, {grip.X + side, grip.Y}, side);
    } else if (!player.controlUp) {
        player.pulley = false;
        // SteerOnRope will not hold on at any sideways speed. A player who had none gets 1, so
        // that he drifts off the rope's column.
        if (player.velocity.X == 0) {
            player.velocity.X = ToFloat(side);
        }
    }
}

/// Swings out to whichever side of the rope is free. `way` is -1 climbing and 1 descending.
void DodgeObstacle(Player& player, int column, int way) {
    // Looks two pixels further than the speed: climbing at -3 tests the box 5 pixels higher, and a
    // player at rest still looks 2 ahead.
    const float y = player.position.Y + way * (Abs(player.velocity.Y) + 2);
    if (!IsBlocked(player, player.position.X, y)) {
        return;
    }
    for (const int side : {1, -1}) {
        const float x = HangX(player, column, side);
        if (!IsBlocked(player, x, y)) {
            SnapTo(player, x);
            TakePose(player, side);
            player.velocity.X = 0;
            return;
        }
    }
}

void MoveAlongRope(Player& player, Point grip) {
    float& speed = player.velocity.Y;
    // Tested 8 pixels above the grip, so the climb stops gaining speed before the hands run out of
    // rope.
    if (player.controlUp && WorldGen::IsRope(grip.X, CellOf(player.position.Y - 16))) {
        DodgeObstacle(player, grip.X, -1);
        if (speed > 0) {
            speed *= 0.7f;
        }
        speed = Max(speed - (speed > -3 ? 0.2f : 0.02f), -8);
    } else if (player.controlDown) {
        DodgeObstacle(player, grip.X, 1);
        if (speed < 0) {
            speed *= 0.7f;
        }
        speed = Min(speed + (speed < 3 ? 0.2f : 0.1f), player.maxFallSpeed);
    } else {
        speed *= 0.7f;
        if (Abs(speed) < 0.1f) {
            speed = 0;
        }
    }
    if (speed < 0 && !WorldGen::IsRope(grip.X, grip.Y - 1)) {
        speed = 0;
    }
}

void HangFromSingleRope(Player& player) {
    if (player.controlDown) {
        player.pulley = false;
        player.ropeCount = 10;
        player.velocity.Y = 1;
    } else {
        player.velocity.Y = 0;
        // A lone rope cell has nothing to climb, so the player is held at its fixed height; from
        // there, 16 pixels up is still the same row.
        player.position.Y = HangY(CellOf(player.position.Y - 16));
    }
}

void AnimatePulley(Player& player) {
    if (player.velocity.Y != 0) {
        player.pulleyFrameCounter += Abs(player.velocity.Y * 0.75f) + 0.75f;
    }
    if (player.pulleyFrameCounter > 10) {
        player.pulleyFrameCounter = 0;
        player.pulleyFrame = (player.pulleyFrame + 1) % 2;
    }
}

} // namespace

void FindPulley(Player& player) {
    if (player.portableStoolInfo.IsInUse || !(player.controlUp || player.controlDown)) {
        return;
    }
    const Point grip = GripCell(player);
    if (!WorldGen::IsRope(grip.X, grip.Y)) {
        return;
    }
    const bool single = !HasRopeTile(grip.X, grip.Y - 1) && !HasRopeTile(grip.X, grip.Y + 1);
    const float y = single ? HangY(grip.Y) : player.position.Y;
    const std::optional<float> x = ChooseHangSpot(player, grip.X);
    if (!x) {
        return;
    }

    SnapTo(player, *x);
    player.gfxOffY = player.position.Y - y;
    player.position.Y = y;
    player.pulley = true;
    player.stepSpeed = 2.5f;
    // SteerOnRope lets go at any sideways speed, so the hold would not last without this.
    player.velocity.X = 0;
}

bool CheckPulley(Player& player) {
    const Point grip = GripCell(player);
    return HasRopeTile(grip.X, grip.Y) && ChooseHangSpot(player, grip.X).has_value();
}

bool CanMoveForwardOnRope(const Player& player, int dir, int x, int y) {
    return HasRopeTile(x + dir, y) && !IsBlocked(player, HangX(player, x + dir), HangY(y));
}

void SteerOnRope(Player& player) {
    if (player.mount.Active()) {
        player.pulley = false;
    }
    player.sandStorm = false;
    CancelAllJumpVisualEffects(player);
    if (player.pulleyDir == 0) {
        player.pulleyDir = kOnRope;
    }
    // TurnOnRope runs first, as the argument; its answer stops one key press from both turning the
    // player and moving him to the next rope.
    MoveSideways(player, TurnOnRope(player));

    // Read again because MoveSideways may have changed the column.
    const Point grip = GripCell(player);
    if (player.velocity.X != 0 || !WorldGen::IsRope(grip.X, grip.Y) || player.gravDir != 1 || player.CCed()) {
        player.pulley = false;
    }
    // Falling starts in the same tick. A jump below overwrites this speed, and a grapple ends the
    // hold without adding gravity.
    if (!player.pulley) {
        player.velocity.Y += player.gravity;
    }
    if (player.controlJump) {
        player.pulley = false;
        player.jump = Player::jumpHeight();
        player.velocity.Y = -Player::jumpSpeed();
    }
    if (player.grapCount > 0) {
        player.pulley = false;
    }
}

void ClimbRope(Player& player) {
    player.wingFrame = player.wings == ArmorIDs::Wing::Jetpack ? 3 : 0;
    RestartFall(player);

    const Point grip = GripCell(player);
    if (WorldGen::IsRope(grip.X, grip.Y - 1) || WorldGen::IsRope(grip.X, grip.Y + 1)) {
        MoveAlongRope(player, grip);
    } else {
        HangFromSingleRope(player);
    }
    SnapTo(player, HangX(player, grip.X, player.pulleyDir == kBesideRope ? player.direction : 0));
    if (IsLocalPlayer(player)) {
        Main::cameraX = Clamp(Main::cameraX, -32, 32);
    }

    AnimatePulley(player);
    RestFromFlight(player);
}

} // namespace sod::Motion

namespace sod {

void Player::ChangeDir(int dir) {
    // Beside a rope, turning would put the player on its other side, so he moves onto the rope
    // first; if that is blocked, the turn is refused.
    if (pulley && pulleyDir == Motion::kBesideRope && dir != direction) {
        const float x = Motion::HangX(*this, Motion::GripCell(*this).X);
        if (Motion::IsBlocked(*this, x, position.Y)) {
            return;
        }
        Motion::SnapTo(*this, x);
        pulleyDir = Motion::kOnRope;
    }
    direction = dir;
}

} // namespace sod

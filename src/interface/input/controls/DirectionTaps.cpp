/*
 * Turns the directions of one tick into double taps, hold times and extra jumps. The tap windows
 * run down first, then each direction is followed in turn; up takes a path of its own, as the
 * stick's jump mode decides what it means. It reads the control and release flags, so those have
 * to be filled before, and it may change `controlJump`.
 */
#include "content/ids/MountID.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/simulation/Tick.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/GUIVirtualInputController.h"

namespace sod::Motion {
namespace {

using Control = GUIVirtualInputController::ControlType;
using JumpMode = GUIVirtualInputController::LeftStickJumpMode;

// These values index both cardinal timers and are passed on to the key handlers, so their order
// matters.
enum Direction { Down, Up, Right, Left };

constexpr int kDoubleTapWindow = 30;
constexpr int kLongHold = 45;

// The first tap opens the window, and a second one that finds it still open is the double tap.
void Tap(Player& player, Direction direction) {
    int& window = player.doubleTapCardinalTimer[direction];
    if (window > 0) {
        player.KeyDoubleTap(direction);
    } else {
        window = kDoubleTapWindow;
    }
}

void Hold(Player& player, Direction direction, bool held) {
    int& ticks = player.holdDownCardinalTimer[direction];
    // Letting go or operating another entity starts the count again, so the first tick of a hold
    // reports 1.
    ticks = held && !player.isOperatingAnotherEntity ? ticks + 1 : 0;
    if (ticks > 0) {
        player.KeyHoldDown(direction, ticks);
    }
}

void FollowKey(Player& player, Direction direction, bool held, bool wasReleased) {
    if (held && wasReleased && !player.isOperatingAnotherEntity) {
        Tap(player, direction);
    }
    Hold(player, direction, held);
}

/// A rider of the fishron steers with up while under water.
bool CheckCuteFishron(const Player& player) {
    const int x = CellOf(player.Center().X);
    const int y = CellOf(player.position.Y - 8);
    const auto isWater = [](Tile tile) {
        return tile.IsLoaded() && tile.liquid() > 0 && !tile.lava() && !tile.honey();
    };
    // Both the cell eight units above the rider's top and the one over it must hold water.
    return Rides(player, MountID::CuteFishron) && isWater(Main::tile(x, y)) && isWater(Main::tile(x, y - 1));
}

/// Up is a second jump button. Pressing one while the other is held lets go for a tick, which makes a new jump.
void JumpWithUp(Player& player, const GUIVirtualInputController& pad) {
    // With jump held and up newly pressed, `releaseUp` is still true and the jump is let go. In
    // the next tick both were held before, and it is pressed again.
    if (pad.Pressed[Control::Jump] && player.controlUp) {
        player.controlJump = !player.releaseUp && pad.WasPressed[Control::Jump];
    } else {
        player.controlJump |= player.controlUp;
    }
}

/// A jump that a tap of the stick began lasts for as long as the stick is held.
void SustainStickJump(Player& player, GUIVirtualInputController& pad) {
    if (pad.JumpTapPressed()) {
        // If the jump button joins the stick, this lets go for one tick as well.
        player.controlJump = !pad.Pressed[Control::Jump] || (pad.WasJumpTapPressed() && pad.WasPressed[Control::Jump]);
    } else if (pad.movementAxisActive) {
        player.controlJump |= player.controlDown && CanHoverDown(player.wingsLogic);
    } else {
        player.holdUpJump = false;
    }
}

void TapStickUp(Player& player, const GUIVirtualInputController& pad) {
    // The window is opened anew by every tap, whatever the mode.
    const bool second = std::exchange(player.doubleTapCardinalTimer[Up], kDoubleTapWindow) > 0;
    // A single tap counts only if the stick was at rest before; the other modes need the second
    // tap, unless disabled.
    if (pad.JumpMode == JumpMode::SingleTap ? !pad.wasMovementAxisActive
                                            : second && pad.JumpMode != JumpMode::Disabled) {
        player.KeyDoubleTap(Up);
    }
}

void FollowStickUp(Player& player) {
    GUIVirtualInputController& pad = *GUIInstance::Active->GUIVirtualInputController.get();
    if (pad.JumpMode == JumpMode::Up) {
        // On a pulley or the fishron, up steers and must not jump.
        if (!CheckPulley(player) && !CheckCuteFishron(player)) {
            JumpWithUp(player, pad);
        }
        Hold(player, Up, false);
        return;
    }

    if (player.holdUpJump) {
        SustainStickJump(player, pad);
    }
    if (pad.JumpTapPressed() && !pad.WasJumpTapPressed() && !player.isOperatingAnotherEntity) {
        TapStickUp(player, pad);
    }
    Hold(player, Up, pad.JumpTapPressed());
}

} // namespace

void UpdateDirectionTaps(Player& player) {
    for (int& window : player.doubleTapCardinalTimer) {
        CountDown(window);
    }
    FollowKey(player, Down, player.controlDown, player.releaseDown);
    FollowStickUp(player);
    FollowKey(player, Right, player.controlRight, player.releaseRight);
    FollowKey(player, Left, player.controlLeft, player.releaseLeft);
    // This needs the count that `FollowKey` has just updated for down.
    player.controlDownHold = player.holdDownCardinalTimer[Down] >= kLongHold;
}

} // namespace sod::Motion

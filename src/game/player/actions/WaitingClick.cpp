/*
 * Keeps one waiting click for each user and lends its place to the mouse. The constructor clears
 * isActing as it reads it, so a click aims only once, then moves the mouse by the distance from
 * the cursor to the click's place. The destructor puts the mouse back if it was moved.
 */
#include "game/player/actions/WaitingClick.h"

#include "framework/platform/users/PerUser.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

PerUser<WaitingClick> waitingClick;

} // namespace

WaitingClick& WaitingClick::Mine() {
    return waitingClick.Mine();
}

AimOfWaitingClick::AimOfWaitingClick(const Player& player) {
    WaitingClick& click = WaitingClick::Mine();
    if (IsLocalPlayer(player) && std::exchange(click.isActing, false)) {
        _mouse = {Main::mouseX(), Main::mouseY()};
        const Vector2 way = click.place - Motion::CursorInWorld(player);
        Main::mouseX() += ToInt(way.X);
        // Under reversed gravity, up in the world is down on the screen.
        Main::mouseY() += ToInt(way.Y * player.gravDir);
    }
}

AimOfWaitingClick::~AimOfWaitingClick() {
    if (_mouse) {
        Main::mouseX() = _mouse->X;
        Main::mouseY() = _mouse->Y;
    }
}

} // namespace sod

/*
 * Adds the mouse position to the screen's world corner, counting height from the bottom edge under
 * reversed gravity: 100 becomes 980 on a screen 1080 high.
 */
#include "game/player/movement/Body.h"

#include "game/state/LocalUserGameState.h"

namespace sod {

Vector2 Motion::CursorInWorld(const Player& player) {
    const int y = player.gravDir == -1 ? Main::screenHeight() - Main::mouseY() : Main::mouseY();
    return Main::screenPosition() + Vector2(Main::mouseX(), y);
}

} // namespace sod

/*
 * Gives the virtual view the largest screen's size and centres it on the player.
 */
#include "game/camera/Camera.h"

#include "game/entities/Player.h"
#include "game/state/WorldSize.h"

namespace sod {

Vector2 VirtualCamera::Size() const {
    return {Main::maxScreenW, Main::maxScreenH};
}

Vector2 VirtualCamera::Center() const {
    return Player.Center();
}

} // namespace sod

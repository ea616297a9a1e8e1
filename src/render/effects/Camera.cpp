/*
 * A camera centred on its player, as large as the largest screen allowed.
 */
#include "render/effects/Camera.h"

#include "game/state/WorldSize.h"
#include "player/Player.h"

namespace sod {

Vector2 VirtualCamera::Size() const {
    return {Main::maxScreenW, Main::maxScreenH};
}

Vector2 VirtualCamera::Center() const {
    return Player.Center();
}

} // namespace sod

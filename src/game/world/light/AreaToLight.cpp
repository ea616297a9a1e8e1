/*
 * Turns the camera's view from pixels into the range of tiles to light, taking the scaled view for
 * the new lighting and the unscaled one otherwise.
 */
#include "game/world/light/AreaToLight.h"

#include "game/camera/Camera.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"

namespace sod {

void Main::GetAreaToLight(int& firstX, int& lastX, int& firstY, int& lastY) {
    const bool scaled = Lighting::UsingNewLighting();
    const Vector2 position = scaled ? camera().ScaledPosition() : camera().UnscaledPosition();
    const Vector2 size = scaled ? camera().ScaledSize() : camera().UnscaledSize();
    // Rounds down, not towards zero, so half a tile left of the world gives -1.
    const auto tileOf = [](float pixels) { return ToInt(std::floor(pixels / kTileSize)); };

    firstX = tileOf(position.X) - 1;
    // A view that ends in tile 50 gives 52, so 51 is the last tile lit.
    lastX = tileOf(position.X + size.X) + 2;
    firstY = tileOf(position.Y) - 1;
    lastY = tileOf(position.Y + size.Y) + 2;
}

} // namespace sod

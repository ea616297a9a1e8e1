#include "game/state/Coordinates.h"

#include "framework/graphics/SpriteViewMatrix.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"

namespace sod {

Vector2 Utils::ToScreenPosition(Vector2 worldPosition) {
    return Vector2::Transform(worldPosition - Main::screenPosition(), Main::GameViewMatrix.ZoomMatrix()) /
           Main::_uiScaleUsed;
}

void Utils::ClampWithinWorld(int& minX, int& minY, int& maxX, int& maxY, bool lastValuesInclusiveToIteration,
                             int fluffX, int fluffY) {
    const int right = Main::maxTilesX - fluffX - ToInt(lastValuesInclusiveToIteration);
    const int bottom = Main::maxTilesY - fluffY - ToInt(lastValuesInclusiveToIteration);
    minX = Clamp(minX, fluffX, right);
    maxX = Clamp(maxX, fluffX, right);
    minY = Clamp(minY, fluffY, bottom);
    maxY = Clamp(maxY, fluffY, bottom);
}

} // namespace sod

/*
 * Brightens the light of a cell for figures, channel by channel.
 */
#include "game/world/light/FigureLight.h"

#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::Lighting {

Vector3 OnFigures(Vector3 light, int liquidAbove) {
    constexpr float kLeast = 0.5f;
    constexpr float kSeen = 0.1f;
    const auto raise = [](float part) {
        // The lift grows with the light up to 0.1, so it sets in without a jump: 0 stays 0, 0.05
        // becomes 0.275 and 0.1 becomes 0.5.
        return part >= kLeast ? part : MathHelper::Lerp(part, kLeast, Min(part / kSeen, 1));
    };
    return Vector3(raise(light.X), raise(light.Y), raise(light.Z)) * (liquidAbove > 127 ? 2 : 1);
}

Color GetFigureColor(int x, int y) {
    return Color(OnFigures(GetColor(x, y).ToVector3(), Main::tile(x, y - 1).liquid()));
}

} // namespace sod::Lighting

#include "game/world/light/FigureLight.h"

#include "game/world/light/Lighting.h"

namespace sod::Lighting {

Vector3 OnFigures(Vector3 light) {
    constexpr float kLeast = 0.5f;
    constexpr float kSeen = 0.1f;
    const float brightness = Max(light.X, light.Y, light.Z);
    if (brightness <= 0 || brightness >= kLeast) {
        return light;
    }
    return light * (MathHelper::Lerp(brightness, kLeast, Min(brightness / kSeen, 1)) / brightness);
}

Color GetFigureColor(int x, int y) {
    return Color(OnFigures(GetColor(x, y).ToVector3()));
}

} // namespace sod::Lighting

// What the skies that are full of small things have in common.
#pragma once

#include "framework/graphics/SpriteBatch.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod {

/// Where and how large an element at that depth appears. It follows the view less the farther it is.
struct DepthScale {
    float depth;
    /// How much of the view's vertical motion it follows, relative to the horizontal.
    float vertical = 0.9f;

    float X() const { return 1 / depth; }
    operator Vector2() const { return {1 / depth, vertical / depth}; }
};

inline bool IsSkyFrozen() {
    return Main::gamePaused || !Main::hasFocus;
}

inline Rectangle WholeScreen() {
    return {0, 0, Main::screenWidth(), Main::screenHeight()};
}

/// A place anywhere across the world, in the band of one surface's height above the view.
inline Vector2 PlaceAboveView(UnifiedRandom& random) {
    const int top = ToInt(ToDouble(Main::screenPosition().Y) * 0.7 - Main::screenHeight());
    const int bottom = ToInt(top - Main::worldSurface * kTileSize);
    const int x = random.Next(0, Main::maxTilesX) * kTileSize;
    return {x, random.Next(bottom, top)};
}

/// The sky's own colour, a little lighter.
inline Color SkyTint() {
    return Color(Main::ColorOfTheSkies.ToVector4() * 0.9f + Vector4(0.1f));
}

/// The first strength whose depth is less than the element's.
struct DepthStrength {
    float beyond;
    float strength;
};

inline float StrengthAt(std::span<const DepthStrength> steps, float depth) {
    for (const DepthStrength& step : steps) {
        if (depth > step.beyond) {
            return step.strength;
        }
    }
    return steps.back().strength;
}

} // namespace sod

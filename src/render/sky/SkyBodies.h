#pragma once

// The sun, the moon and the stars, and the games played with them on the title screen.

#include "game/state/LocalUserGameState.h"

namespace sod::Main {

/// The part of the sky that is being drawn, in screen pixels.
struct SceneArea {
    Vector2 SceneLocalScreenPositionOffset;
    float totalWidth = 0;
    float totalHeight = 0;
    int bgTopY = 0;

    static SceneArea OfScreen(int top) { return {Vector2::Zero, ToFloat(screenWidth()), ToFloat(screenHeight()), top}; }
};

/// `artificial` draws the coloured copy that shows through shimmer, in place of the natural stars.
void DrawStarsInBackground(const SceneArea& sceneArea, bool artificial);

/// 1 for a rectangle of the screen that the sun or the moon touches, 0 for one that is far from it.
float NearSunOrMoon(Vector2 centre, Vector2 size);

/// On the title screen this also lets the user drag them, which sets the time.
void DrawSunAndMoon(const SceneArea& sceneArea, Color moonColor, Color sunColor, float tempMushroomInfluence);
/// For what is drawn over them: as much of their glow is gone as it hides, from 0 to 1.
void HideSunAndMoon(float hidden);
/// Of the sun or the moon, over the clouds that hide it too. Restarts the main batch.
void DrawHalo(int horizon);

} // namespace sod::Main

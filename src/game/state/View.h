// The view of the world: zoom, interface scale, camera smoothing and the pointer's place in it.
#pragma once

#include "base/math/Matrix.h"
#include "base/math/Point.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

class SpriteViewMatrix;

} // namespace sod

namespace sod::Main {

// The screen size against which zoom is measured.
inline constexpr float MinimumZoomComparerX = 1920;
inline constexpr float MinimumZoomComparerY = 1200;

inline float GameZoomTarget = 1;
inline float ForcedMinimumZoom = 1;

/// The zoom and flip of the world, and of the backdrops behind it. Their users include SpriteViewMatrix.h.
extern SpriteViewMatrix GameViewMatrix;
extern SpriteViewMatrix BackgroundViewMatrix;

/// The top left corner of the zoomed view, in world pixels.
Vector2 ViewPosition();
/// The size of the zoomed view, in world pixels.
Vector2 ViewSize();
/// The transform from unzoomed to zoomed screen pixels.
Matrix Transform();

inline Point ScreenSize() {
    return Point(screenWidth(), screenHeight());
}

inline Matrix CurrentWantedZoomMatrix = Matrix::Identity;

inline void SetRecommendedZoomContext(const Matrix& matrix) {
    CurrentWantedZoomMatrix = matrix;
}

// What was asked for is kept apart from what is used, so that it comes back on a screen with room for it.
inline float UIScaleWanted = 1;
inline float _uiScaleUsed = 1;
inline Matrix UIScaleMatrix = Matrix::Identity;

/// The interface scale in effect.
inline float UIScale() {
    return _uiScaleUsed;
}

/// Asks for an interface scale; the one in effect is capped by UIScaleMax.
void SetUIScale(float scale);
/// The largest scale at which the smallest layout still fits the screen; at least 1.
float UIScaleMax();

// The camera glides by cameraLerp of the way each tick, and speeds up once the timer passes the toggle.
inline float cameraLerp = 0;
inline int cameraLerpTimer = 0;
inline int cameraLerpTimeToggle = 0;
inline bool cameraGamePadLerp = false;
inline float cameraX = 0;

/// Starts a glide of the camera.
void SetCameraLerp(float lerp, int ticks);

/// The pointer on the screen.
Vector2 MouseScreen();
/// The pointer in the world, mirrored while the local player's gravity is reversed.
Vector2 MouseWorld();
/// The same for the world pointer, which touch controls move apart from the interface's.
Vector2 MouseWorld2();

/// Mirrors a place on the screen while the local player's gravity is reversed.
Vector2 ReverseGravitySupport(Vector2 pos, float height = 0);
Point ReverseGravitySupport(Point pos, int height = 0);
Rectangle ReverseGravitySupport(Rectangle box);

} // namespace sod::Main

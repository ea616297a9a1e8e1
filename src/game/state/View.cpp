#include "game/state/View.h"

#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/state/WorldSize.h"

namespace sod::Main {

namespace {

bool GravityIsReversed() {
    return LocalPlayer().gravDir == -1;
}

/// Both pointers take their mirrored height from the interface's pointer.
Vector2 MirrorPointer(Vector2 worldPosition) {
    if (GravityIsReversed()) {
        worldPosition.Y = screenPosition().Y + screenHeight() - mouseY();
    }
    return worldPosition;
}

} // namespace

constinit SpriteViewMatrix GameViewMatrix;
constinit SpriteViewMatrix BackgroundViewMatrix;

Vector2 ViewPosition() {
    return screenPosition() + GameViewMatrix.Translation();
}

Vector2 ViewSize() {
    return Vector2(ToFloat(screenWidth()), ToFloat(screenHeight())) / GameViewMatrix.Zoom();
}

Matrix Transform() {
    return GameViewMatrix.TransformationMatrix();
}

void SetUIScale(float scale) {
    UIScaleWanted = scale;
    _uiScaleUsed = Min(UIScaleMax(), scale);
    UIScaleMatrix = Matrix::CreateScale(_uiScaleUsed, _uiScaleUsed, 1);
}

float UIScaleMax() {
    const Vector2 screen = PlayerInput::OriginalScreenSize();
    return Max(1.0f, Min(screen.X / minScreenW, screen.Y / minScreenH));
}

void SetCameraLerp(float lerp, int ticks) {
    cameraLerp = lerp;
    cameraLerpTimer = 0;
    cameraLerpTimeToggle = ticks;
    cameraGamePadLerp = false;
}

Vector2 MouseScreen() {
    return {ToFloat(mouseX()), ToFloat(mouseY())};
}

Vector2 MouseWorld() {
    return MirrorPointer(MouseScreen() + screenPosition());
}

Vector2 MouseWorld2() {
    return MirrorPointer(
        XNAEmberRunner::AdjustScreenPositionForWorld(Vector2(ToFloat(worldMouseX()), ToFloat(worldMouseY()))));
}

Vector2 ReverseGravitySupport(Vector2 pos, float height) {
    if (GravityIsReversed()) {
        pos.Y = screenHeight() - pos.Y - height;
    }
    return pos;
}

Point ReverseGravitySupport(Point pos, int height) {
    if (GravityIsReversed()) {
        pos.Y = screenHeight() - (pos.Y + height);
    }
    return pos;
}

Rectangle ReverseGravitySupport(Rectangle box) {
    box.Y = ReverseGravitySupport(Point(box.X, box.Y), box.Height).Y;
    return box;
}

} // namespace sod::Main

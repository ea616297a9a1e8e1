/*
 * Forces the lighting into Trippy or Color mode, matches the resolution to the world camera, and
 * has listeners let go of their render targets. `InitTargets()` refreshes the resolution first,
 * unless `PreventUpdatingTargets` is set, and then calls the overload with sizes, which ignores
 * them and only corrects the lighting mode.
 */
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "game/state/DisplayMode.h"
#include "game/state/GameEvents.h"
#include "game/state/RenderState.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"
#include "render/scene/Frame.h"

namespace sod::Main {

void EnsureRenderTargetContent() {
    if (Lighting::Mode() != LightMode::Trippy && Lighting::Mode() != LightMode::Color) {
        Lighting::SetMode(LightMode::Trippy);
    }
}

void InitTargets(int, int) {
    EnsureRenderTargetContent();
}

void InitTargets() {
    if (!PreventUpdatingTargets) {
        UpdateDisplaySettings();
    }
    InitTargets(screenWidth(), screenHeight());
}

void ReleaseTargets() {
    if (dedServ) {
        return;
    }
    // The range and the flag are cleared before the listeners run, so a listener that throws still
    // leaves them reset.
    offScreenRange = 0;
    targetSet = false;
    try {
        OnRenderTargetsReleased.Raise();
    } catch (const std::exception& failure) {
        // A listener that cannot let go of its target must not stop the change of display mode.
        Log::Warning("A render target was not released: {}", failure.what());
    }
}

void UpdateDisplaySettings() {
    const XNAWorldCameraSettings& camera = Deref(Deref(XNAEmberRunner::_instance).WorldCameraSettings);
    SetResolution(camera._cameraWidth, camera._cameraHeight);
}

bool RenderTargetsRequired() {
    return GameZoomTarget > 1 || GameViewMatrix.TransformationMatrix().M11 > 1;
}

} // namespace sod::Main

#pragma once

#include "engine/graphics/Camera.h"
#include "framework/runner/CameraSettings.h"

namespace sod {

/// Sizes and aims one user's interface camera, whose origin is the top left of the safe region.
class XNAUICameraSettings final : public CameraSettings {
public:
    /// The first user's settings, on the scene's interface camera.
    XNAUICameraSettings();
    /// A further user's.
    XNAUICameraSettings(engine::Camera* camera, const XNAUICameraSettings& defaults)
        : CameraSettings(camera, defaults) {}

    static bool RectRoughlyEqual(Rect a, Rect b);

    /// Brings the interface's size and the camera up to date; cheap when nothing has changed.
    void ApplyCamera();
    void RecalculateVirtualScreen();
    bool ScreenResolutionSettingsDirty() override;

    /// The least virtual height at which the interface is still wide enough.
    float GetMinResolution();
    float GetMaxResolution() const;

    /// The part of the screen for which the profile's virtual height was worked out.
    Point ResolutionChosenFor;
    /// The virtual size of the whole viewport, and where its top left lies (0 or negative).
    int realVirtualScreenWidth = -1;
    int realVirtualScreenHeight = -1;
    int realVirtualScreenOffsetX = -1;
    int realVirtualScreenOffsetY = -1;

private:
    Point VirtualSizeOf(Rect region) const;
    void ZoomOutUntilWideEnough();

    Rect _lastSafeRegion;
    Rect _cameraSafeRegion;
};

} // namespace sod

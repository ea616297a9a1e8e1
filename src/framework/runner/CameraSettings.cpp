/*
 * Keeps a camera's viewport in step with its settings and notices when the pixel scale is out of
 * date. `ScreenResolutionSettingsDirty` compares the current inputs with those that `Recalculate`
 * last stored, so an input added to one belongs in the other too.
 */
#include "framework/runner/CameraSettings.h"

#include "engine/graphics/Camera.h"

namespace sod {
namespace {

/// From inches to virtual pixels. A desktop window from 720 to 1080 pixels high shows the art pixel for pixel.
engine::Curve DefaultResolutionCurve() {
    return {{{2.5f, 436}, {6, 720}, {9, 1080}}};
}

} // namespace

CameraSettings::CameraSettings(engine::Camera* camera) : Camera(camera) {
    PhysicalToResolution = DefaultResolutionCurve();
    // Qualified, since a call from a constructor never reaches a derived class's override.
    CameraSettings::UpdateViewport({0, 0, 1, 1});
}

// Takes over the scale settings but not the viewport, which stays at the base class's default
// until `UpdateViewport` is called.
CameraSettings::CameraSettings(engine::Camera* camera, const CameraSettings& defaults) : Camera(camera) {
    PhysicalToResolution = defaults.PhysicalToResolution;
    PhysicalHeight = defaults.PhysicalHeight;
    DPI = defaults.DPI;
    PixelScale = defaults.PixelScale;
}

int CameraSettings::NativeWidth() const {
    return ToInt(Viewport().width * engine::Screen::width);
}

int CameraSettings::NativeHeight() const {
    return ToInt(Viewport().height * engine::Screen::height);
}

int CameraSettings::WholePixels(float virtualPixels) {
    constexpr float kRoundingError = 0.002f;
    // With the allowance 719.999 gives 720, while 719.9 still gives 719.
    return ToInt(virtualPixels + kRoundingError);
}

void CameraSettings::UpdateViewport(Rect viewport) {
    DeviceVPPICalculator::UpdateViewport(viewport);
    if (Camera) {
        Camera->viewport = {viewport.x, viewport.y, viewport.width, viewport.height};
    }
}

bool CameraSettings::ScreenResolutionSettingsDirty() {
    // A changed `VPPI` counts only while it is overridden.
    return _lastScreenResolution != Point(NativeWidth(), NativeHeight()) || _lastVPPIOverridden != VPPIOverridden ||
           _lastZoomScale != ZoomScale || (VPPIOverridden && _lastVPPI != VPPI);
}

void CameraSettings::Recalculate(bool safeRegion) {
    _lastScreenResolution = {NativeWidth(), NativeHeight()};
    _lastVPPIOverridden = VPPIOverridden;
    _lastVPPI = VPPI;
    _lastZoomScale = ZoomScale;
    UpdatePixelScale(safeRegion);
}

} // namespace sod

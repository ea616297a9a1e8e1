#include "framework/runner/XNAUICameraSettings.h"

#include "framework/graphics/SceneCameras.h"

namespace sod {
namespace {

/// The smallest virtual screen that the layouts fit.
constexpr float kLeastWidth = 776;
constexpr float kLeastHeight = 436;

/// The width that goes with a height, rounded up. Multiplying first keeps an exact ratio exact.
int WidthFor(float height, float ofWidth, float ofHeight) {
    return ToInt(std::ceil(ofWidth * height / ofHeight));
}

} // namespace

XNAUICameraSettings::XNAUICameraSettings() : CameraSettings(&SceneCameras::Interface(0)) {}

bool XNAUICameraSettings::RectRoughlyEqual(Rect a, Rect b) {
    constexpr float kTolerance = 0.001f;
    return Vector2::Distance({a.x, a.y}, {b.x, b.y}) < kTolerance &&
           Vector2::Distance({a.xMax(), a.yMax()}, {b.xMax(), b.yMax()}) < kTolerance;
}

void XNAUICameraSettings::RecalculateVirtualScreen() {
    _lastSafeRegion = GetViewportSafeRegion();
    Recalculate(true);
}

bool XNAUICameraSettings::ScreenResolutionSettingsDirty() {
    return CameraSettings::ScreenResolutionSettingsDirty() ||
           !RectRoughlyEqual(GetViewportSafeRegion(), _lastSafeRegion);
}

float XNAUICameraSettings::GetMinResolution() {
    const Rect region = GetViewportSafeRegion();
    const int width = WidthFor(kLeastHeight, region.width, region.height);
    return width >= kLeastWidth ? kLeastHeight : kLeastWidth / width * kLeastHeight;
}

float XNAUICameraSettings::GetMaxResolution() const {
    const engine::Curve::Key& first = PhysicalToResolution.keys.at(0);
    return Max(PhysicalHeight, first.time) / first.time * first.value;
}

Point XNAUICameraSettings::VirtualSizeOf(Rect region) const {
    const int height = ToInt(region.height / PixelScale + 0.5f);
    return {WidthFor(ToFloat(height), region.width, region.height), height};
}

void XNAUICameraSettings::ZoomOutUntilWideEnough() {
    ZoomScale = 1;
    RecalculateVirtualScreen();
    const int width = VirtualSizeOf(GetViewportSafeRegion()).X;
    if (width > 0 && width < kLeastWidth) {
        ZoomScale = kLeastWidth / width;
        RecalculateVirtualScreen();
    }
}

void XNAUICameraSettings::ApplyCamera() {
    if (ScreenResolutionSettingsDirty()) {
        ZoomOutUntilWideEnough();
    }
    const Rect region = GetViewportSafeRegion();
    const Point size = VirtualSizeOf(region);
    if (size == Point(_cameraWidth, _cameraHeight) && RectRoughlyEqual(_cameraSafeRegion, region)) {
        return;
    }
    _cameraWidth = size.X;
    _cameraHeight = size.Y;
    _cameraSafeRegion = region;

    const Vector2 native(NativeWidth(), NativeHeight());
    const int height = WholePixels(native.Y / PixelScale);
    const int width = WidthFor(ToFloat(height), native.X, native.Y);
    const Vector2 inset = Vector2(region.x, region.y) / native * Vector2(width, height);
    realVirtualScreenWidth = width;
    realVirtualScreenHeight = height;
    realVirtualScreenOffsetX = ToInt(-inset.X);
    realVirtualScreenOffsetY = ToInt(-inset.Y);
    if (Camera) {
        SceneCameras::Aim(*Camera, Vector2(width / 2, height / 2) - inset, width, height);
    }
}

} // namespace sod

/*
 * Works out how large the interface is in virtual pixels and points its camera so that the origin
 * falls on the safe region's corner. ApplyCamera drives it: when the screen settings are dirty it
 * recalculates the scale, zooming out if the result is too narrow, then derives the sizes from
 * PixelScale. The last safe region and camera size are remembered, so an unchanged frame ends
 * early.
 */
#include "framework/runner/XNAUICameraSettings.h"

#include "framework/graphics/SceneCameras.h"
#include "framework/platform/DeviceKind.h"

namespace sod {
namespace {

/// The smallest virtual screen that the layouts fit.
constexpr float kLeastWidth = 776;
constexpr float kLeastHeight = 436;

/// Enlarges the interface with the window. The art's pixels are two texels wide, so half steps are as sharp as whole
/// ones.
engine::Curve DesktopResolutionCurve() {
    constexpr float kComfortableHeight = 640;
    constexpr float kStep = 0.5f;
    constexpr float kLargestScale = 8;
    engine::Curve curve{{{kLeastHeight / engine::Screen::kDesktopDpi, kLeastHeight}}};
    // Two keys at the same inches make a step. Up to 960 pixels the virtual height equals the real
    // one, at scale 1; there it drops from 960 to 640, which is scale 1.5. The next step is at
    // 1280 pixels, from about 853 to 640.
    for (float scale = 1; scale < kLargestScale; scale += kStep) {
        const float height = kComfortableHeight * (scale + kStep);
        const float inches = height / engine::Screen::kDesktopDpi;
        curve.keys.push_back({inches, height / scale});
        curve.keys.push_back({inches, kComfortableHeight});
    }
    return curve;
}

/// The width that goes with a height, rounded up. Multiplying first keeps an exact ratio exact.
int WidthFor(float height, float ofWidth, float ofHeight) {
    return ToInt(std::ceil(ofWidth * height / ofHeight));
}

} // namespace

XNAUICameraSettings::XNAUICameraSettings() : CameraSettings(&SceneCameras::Interface(0)) {
    if (DeviceKind::IsDesktop()) {
        PhysicalToResolution = DesktopResolutionCurve();
    }
}

bool XNAUICameraSettings::RectRoughlyEqual(Rect a, Rect b) {
    constexpr float kTolerance = 0.001f;
    return Vector2::Distance({a.x, a.y}, {b.x, b.y}) < kTolerance &&
           Vector2::Distance({a.xMax(), a.yMax()}, {b.xMax(), b.yMax()}) < kTolerance;
}

void XNAUICameraSettings::RecalculateVirtualScreen() {
    // Remembered here so that the dirty check compares against the region this calculation belongs
    // to.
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
    // A 4:3 region is 582 wide at height 436, which is too narrow, so the height grows by 776 /
    // 582 to about 581. A 16:9 region gets exactly 776 and keeps 436.
    return width >= kLeastWidth ? kLeastHeight : kLeastWidth / width * kLeastHeight;
}

float XNAUICameraSettings::GetMaxResolution() const {
    const engine::Curve::Key& first = PhysicalToResolution.keys.at(0);
    // Extends the first key in proportion: twice its physical height gives twice its value, and
    // anything smaller gives the value itself.
    return Max(PhysicalHeight, first.time) / first.time * first.value;
}

Point XNAUICameraSettings::VirtualSizeOf(Rect region) const {
    // The height is rounded first and the width follows from it: 1920 by 1080 at scale 1.5 gives
    // 1280 by 720.
    const int height = ToInt(region.height / PixelScale + 0.5f);
    return {WidthFor(ToFloat(height), region.width, region.height), height};
}

void XNAUICameraSettings::ZoomOutUntilWideEnough() {
    // Measured without zoom first, or the previous zoom would distort the new one. A width of 582
    // then gives a zoom of 4/3; a width of 0 is left alone, as it cannot be divided by.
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
    // The region is compared too, because it can move without changing size.
    if (size == Point(_cameraWidth, _cameraHeight) && RectRoughlyEqual(_cameraSafeRegion, region)) {
        return;
    }
    _cameraWidth = size.X;
    _cameraHeight = size.Y;
    _cameraSafeRegion = region;

    const Vector2 native(NativeWidth(), NativeHeight());
    const int height = WholePixels(native.Y / PixelScale);
    const int width = WidthFor(ToFloat(height), native.X, native.Y);
    // The safe region's corner in virtual pixels. With a viewport of 2400 by 1080 at scale 2 and a
    // region starting at x = 100, the inset is 50, the offset -50, and the camera's centre 600 -
    // 50 = 550.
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

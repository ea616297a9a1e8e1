#pragma once

#include <span>
#include <string_view>

#include "engine/Curve.h"
#include "engine/Screen.h"
#include "framework/platform/QelPlatform.h"

namespace sod {

/// A device whose screen the editor mode can stand in for the real one.
struct EditorMobileEmuEntry {
    constexpr EditorMobileEmuEntry(std::string_view id, int width, int height, float dpi, QelPlatformType platforms)
        : EditorMobileEmuEntry(id, width, height, dpi, {0, 0, ToFloat(width), ToFloat(height)}, platforms) {}
    constexpr EditorMobileEmuEntry(std::string_view id, int width, int height, float dpi, Rect safeRegion,
                                   QelPlatformType platforms)
        : Id(id), Width(width), Height(height), DPI(dpi), SafeRegion(safeRegion), AllowedPlatforms(platforms) {}

    std::string_view Id;
    int Width;
    int Height;
    float DPI;
    Rect SafeRegion;
    QelPlatformType AllowedPlatforms;
};

/// Turns the screen's physical size into a camera's pixel scale, so that a large screen shows more of the game and a
/// sharp one does not. It also keeps the safe area, clear of notches, that all cameras share. Main thread only.
class DeviceVPPICalculator {
public:
    /// Inches assumed of a screen that reports no DPI.
    static constexpr float DefaultPhysicalHeight = 3;
    /// -1 while it has to be worked out again.
    static inline float DefaultResolution = -1;
    /// In screen pixels, as it lies with the device in landscape left.
    static inline Rect SafeArea;

    static std::span<const EditorMobileEmuEntry> MobileResolutionEntries();

    virtual ~DeviceVPPICalculator() = default;

    /// The landscape orientation that the device was last in.
    DeviceOrientation deviceOrientation();
    float GetDeviceDPI();

    /// In fractions of the screen, from its bottom-left corner.
    const Rect& Viewport() const { return _viewport; }
    virtual void UpdateViewport(Rect viewport);
    /// The part of the viewport inside the safe area, in pixels from the viewport's top-left corner.
    Rect GetViewportSafeRegion();

    /// With `safeRegion` these measure the viewport's safe region, otherwise the whole screen.
    void UpdatePixelScale(bool safeRegion);
    float GetDefaultVerticalResolution(bool safeRegion);
    /// Fixes the virtual height, whatever the curve says.
    void OverrideVerticalResolution(int verticalResolution);
    /// Drops the emulated device once the screen or platform no longer matches it.
    void UpdateForcedEmulation();

    /// Always as high as the screen.
    Rect GetDefaultSafeArea() const;
    static bool IsSafeAreaValid();
    /// Both are in what the user sees, and so mirrored when the device is turned over.
    Rect GetSafeArea();
    void SetSafeArea(Rect area);
    void ResetSafeArea();

    /// From a height in inches to a height in virtual pixels.
    engine::Curve PhysicalToResolution;
    float PhysicalHeight = 0;
    /// Virtual pixels per inch.
    float VPPI = 0;
    float DPI = 0;
    /// Screen pixels per virtual pixel.
    float PixelScale = 1;
    bool VPPIOverridden = false;
    /// Multiplies the size of the view from the next `UpdatePixelScale` on.
    float ZoomScale = 1;
    const EditorMobileEmuEntry* _forceEMUEntry = nullptr;

private:
    float MeasuredHeight(bool safeRegion);
    Rect MirroredIfTurnedOver(Rect area);
    void LoadSafeArea();

    DeviceOrientation _cachedOrientation = DeviceOrientation::LandscapeLeft;
    std::optional<float> DeviceDPI;
    Rect _viewport{0, 0, 0.5f, 0.5f};
};

} // namespace sod

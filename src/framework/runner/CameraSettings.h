#pragma once

#include "framework/runner/DeviceVPPICalculator.h"

namespace sod {

namespace engine {
class Camera;
}

/// What the settings of the world camera and of the interface camera have in common. Main thread only.
class CameraSettings : public DeviceVPPICalculator {
public:
    /// The viewport's size in screen pixels.
    int NativeWidth() const;
    int NativeHeight() const;

    void UpdateViewport(Rect viewport) override;
    /// Whether the pixel scale has to be worked out again.
    virtual bool ScreenResolutionSettingsDirty();

    engine::Camera* Camera;
    /// The view's size in virtual pixels; -1 until the camera is first applied.
    int _cameraWidth = -1;
    int _cameraHeight = -1;

protected:
    /// Covers the whole screen.
    explicit CameraSettings(engine::Camera* camera);
    CameraSettings(engine::Camera* camera, const CameraSettings& defaults);

    /// Truncates, but not a size that only rounding has left a hair short of a whole pixel.
    static int WholePixels(float virtualPixels);
    /// Works out the pixel scale and remembers from what.
    void Recalculate(bool safeRegion);

private:
    Point _lastScreenResolution;
    bool _lastVPPIOverridden = false;
    float _lastVPPI = 0;
    float _lastZoomScale = 0;
};

using ResolutionChangeEvent = void (*)(int width, int height);

} // namespace sod

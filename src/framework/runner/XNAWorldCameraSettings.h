#pragma once

#include "engine/graphics/Camera.h"
#include "framework/runner/CameraSettings.h"

namespace sod {

/// Sizes and aims one user's world camera, and the magnifier that enlarges a part of its view.
class XNAWorldCameraSettings final : public CameraSettings {
public:
    /// The first user's settings, on the scene's main and magnifier cameras.
    XNAWorldCameraSettings();
    /// A further user's.
    XNAWorldCameraSettings(engine::Camera* camera, engine::Camera* magnifier, const XNAWorldCameraSettings& defaults);

    /// Brings the view's size and the cameras up to date; cheap when nothing has changed.
    void ApplyCamera();
    void UpdateViewport(Rect viewport) override;
    void RecalculateVirtualScreen();

    /// The limits of `ZoomScale`; the larger it is, the more of the world is seen.
    float MaxPixelScale() const;
    float MinPixelScale() const;
    /// The view's size at the largest zoom.
    int MaxWorldWidth() const;
    int MaxWorldHeight() const;

    engine::Camera* MagnifyCamera = nullptr;
    bool MagnifyActive = false;
    // What the magnifier enlarges and where it shows it, in virtual pixels from the view's top left.
    Vector2 MagnifySrcRegionOffset;
    Vector2 MagnifySrcRegionSize;
    Vector2 MagnifyDstRegionOffset;
    Vector2 MagnifyDstRegionSize;
    /// How the view slides aside for the interface: seconds to a quarter of the share of the way gone.
    engine::Curve UIScreenWorldOffset;

private:
    Vector2 UnzoomedSize() const;
    void ChooseZoom();
    void ApplyMagnifier();

    bool _wasInMenus = false;
};

} // namespace sod

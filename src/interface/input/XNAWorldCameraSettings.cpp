/*
 * Decides how much of the world a player's camera shows, and places the magnifier's camera over
 * it. Each ApplyCamera picks the zoom, renews the virtual screen if the resolution settings
 * changed, and turns the pixel scale into a camera size in whole pixels, from which the magnifier
 * is then laid out. A larger zoom shows more of the world, within limits that depend on whether
 * the viewport fills the screen. UpdateViewport carries the zoom over when those limits change.
 */
#include "framework/runner/XNAWorldCameraSettings.h"

#include "framework/graphics/SceneCameras.h"
#include "game/state/LocalUserGameState.h"
#include "interface/hud/DefaultZooms.h"

namespace sod {
namespace {

constexpr float kSmallPhoneInches = 3.99f;
constexpr float kLeastMenuHeight = 600;
/// The most of the world that the whole screen, and a part of a split one, may show.
constexpr Vector2 kLargestView(1920, 1080);
constexpr Vector2 kLargestSplitView(1072, 603);
constexpr float kLargestFullScreenZoom = 1.7f;

} // namespace

XNAWorldCameraSettings::XNAWorldCameraSettings()
    : CameraSettings(&SceneCameras::World(0)), MagnifyCamera(SceneCameras::Find("MagnifyCamera")),
      UIScreenWorldOffset{{{0, 0}, {0.06f, 0.035f}, {0.125f, 0.125f}, {0.19f, 0.215f}, {0.25f, 0.25f}}} {}

// For a further camera, which has its own magnifier but starts from the settings of an existing
// one.
XNAWorldCameraSettings::XNAWorldCameraSettings(engine::Camera* camera, engine::Camera* magnifier,
                                               const XNAWorldCameraSettings& defaults)
    : CameraSettings(camera, defaults), MagnifyCamera(magnifier), UIScreenWorldOffset(defaults.UIScreenWorldOffset) {}

void XNAWorldCameraSettings::RecalculateVirtualScreen() {
    Recalculate(false);
}

// The screen's size at zoom 1. With DPI at twice VPPI, 1920 by 1080 becomes 960 by 540.
Vector2 XNAWorldCameraSettings::UnzoomedSize() const {
    return Vector2(NativeWidth(), NativeHeight()) / Vector2(DPI / VPPI);
}

// Each side has its own limit, and the tighter one wins so that neither is exceeded. An unzoomed
// 960 by 540 allows 2 on both sides and is capped at 1.7 on a full screen; if only the width is
// split, 1072 / 960 gives about 1.12.
float XNAWorldCameraSettings::MaxPixelScale() const {
    const bool narrow = Viewport().width < 1;
    const bool low = Viewport().height < 1;
    const Vector2 limit(narrow ? kLargestSplitView.X : kLargestView.X, low ? kLargestSplitView.Y : kLargestView.Y);
    const Vector2 room = limit / UnzoomedSize();
    const float zoom = Min(room.X, room.Y);
    return narrow || low ? zoom : Min(zoom, kLargestFullScreenZoom);
}

float XNAWorldCameraSettings::MinPixelScale() const {
    return Viewport().width >= 1 && Viewport().height < 1 ? 0.3f : 0.5f;
}

int XNAWorldCameraSettings::MaxWorldWidth() const {
    return WholePixels(UnzoomedSize().X * MaxPixelScale());
}

int XNAWorldCameraSettings::MaxWorldHeight() const {
    return WholePixels(UnzoomedSize().Y * MaxPixelScale());
}

void XNAWorldCameraSettings::UpdateViewport(Rect viewport) {
    // A share of what could be seen, so that the view is as it was once a guest has come and gone.
    const float share = PhysicalHeight > 0 ? ZoomScale / MaxPixelScale() : ZoomScale;
    // The share above must be taken before this, since the largest zoom depends on the viewport.
    // At 0.85 of 1.7 the share is half, so a new limit of 1.2 gives 0.6.
    CameraSettings::UpdateViewport(viewport);
    RecalculateVirtualScreen();
    // In the menus the zoom belongs to ChooseZoom.
    if (!_wasInMenus) {
        ZoomScale = Clamp(share * MaxPixelScale(), MinPixelScale(), MaxPixelScale());
    }
}

void XNAWorldCameraSettings::ChooseZoom() {
    if (Main::gameMenu()) {
        _wasInMenus = true;
        // A height of 0 would pass for a small phone below.
        if (PhysicalHeight == 0) {
            RecalculateVirtualScreen();
        }
        // Small phones zoom out until the menu has its least height: an unzoomed height of 400
        // gives 1.5, and 600 or more gives 1.
        ZoomScale = PhysicalHeight <= kSmallPhoneInches ? Max(kLeastMenuHeight / UnzoomedSize().Y, 1.0f) : 1;
    } else if (std::exchange(_wasInMenus, false)) {
        LoadDefaultZooms();
    }
}

void XNAWorldCameraSettings::ApplyCamera() {
    ChooseZoom();
    if (ScreenResolutionSettingsDirty()) {
        RecalculateVirtualScreen();
    }
    const float scale = PixelScale > 0 ? PixelScale : 1;
    const int width = WholePixels(NativeWidth() / scale);
    const int height = WholePixels(NativeHeight() / scale);
    // Compares whole pixels, so a change of scale too small to alter the size does not aim the
    // camera again.
    if (width != _cameraWidth || height != _cameraHeight) {
        _cameraWidth = width;
        _cameraHeight = height;
        if (Camera) {
            SceneCameras::Aim(*Camera, Vector2(width / 2, height / 2), width, height);
        }
    }
    ApplyMagnifier();
}

void XNAWorldCameraSettings::ApplyMagnifier() {
    if (!MagnifyCamera) {
        return;
    }
    // Set before the early return, so that the magnifier also goes off.
    MagnifyCamera->active = MagnifyActive;
    if (!MagnifyActive) {
        return;
    }
    const Vector2 view(_cameraWidth, _cameraHeight);
    const Vector2 size = MagnifyDstRegionSize / view;
    const Vector2 corner = MagnifyDstRegionOffset / view;
    const Rect share = Viewport();
    // The region is measured from the top but the viewport from the bottom. A region starting at
    // 0.1 with a height of 0.3 therefore begins at 0.6.
    MagnifyCamera->viewport = {share.x + corner.X * share.width, share.y + (1 - corner.Y - size.Y) * share.height,
                               size.X * share.width, size.Y * share.height};

    // Halved as integers, like the main camera's centre, so that both stay aligned when a size is
    // odd.
    const Vector2 centre(_cameraWidth / 2, _cameraHeight / 2);
    const Vector2 topLeft = MagnifySrcRegionOffset - centre;
    const Vector2 bottomRight = topLeft + MagnifySrcRegionSize;
    MagnifyCamera->x = centre.X;
    MagnifyCamera->y = centre.Y;
    MagnifyCamera->projection = {.left = topLeft.X, .right = bottomRight.X, .bottom = bottomRight.Y, .top = topLeft.Y};
}

} // namespace sod

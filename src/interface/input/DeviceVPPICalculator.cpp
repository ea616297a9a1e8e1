/*
 * Derives the pixel scale from the screen's density and height, and keeps the area of the screen
 * that is free for the interface. UpdatePixelScale turns pixels into a physical height, looks up a
 * resolution for it and stores the results that GetDefaultVerticalResolution and
 * OverrideVerticalResolution build on, so it has to run before them. The safe area is shared and
 * stored as for LandscapeLeft; GetSafeArea fits it to the present screen, loads it if it is
 * invalid and mirrors it for LandscapeRight.
 */
#include "framework/runner/DeviceVPPICalculator.h"

#include "engine/Application.h"
#include "game/saves/Preferences.h"
#include "game/state/LocalUserGameState.h"
#include "interface/layouts/SafeRegionEdit_Layout.h"

namespace sod {
namespace {

using enum QelPlatformType;

// UpdateForcedEmulation compares width and height exactly with the screen, so an entry stays in
// force only at precisely its own size.
constexpr EditorMobileEmuEntry kEmulatedDevices[] = {
    {"iPhone 6/7/8", 1334, 750, 326, All},
    {"iPhone 8 Plus", 1920, 1080, 401, Mobile},
    {"iPhone X/XS", 2436, 1125, 458, {132, 0, 2172, 1125}, All},
    {"iPhone XS Max", 2688, 1242, 458, All},
    {"iPhone XR", 1792, 828, 326, All},
    {"iPhone 12/Pro", 2532, 1170, 460, {150, 0, 2232, 1170}, All},
    {"iPhone 12 Pro Max", 2778, 1284, 458, {150, 0, 2628, 1284}, All},
    {"iPad Mini", 2048, 1536, 326, All},
    {"iPad Air", 2048, 1536, 264, All},
    {"iPad L", 2732, 2048, 264, All},
    {"Nexus 9", 1536, 2048, 432, All},
    {"Samsung S6/S7", 2560, 1440, 577, All},
    {"Samsung Galaxy S8", 2960, 1440, 570, All},
    {"Console", 1920, 1080, 32, Console},
    {"Moto G6", 2160, 1080, 424, All},
};

Vector2 ScreenSize() {
    return {engine::Screen::width, engine::Screen::height};
}

/// The screen that the shared safe area was measured on. A window, unlike a phone, changes its size.
Vector2 safeAreaScreen = ScreenSize();

/// Also keeps edges that no settings file knows yet.
void FitSafeAreaToScreen() {
    const Vector2 before = std::exchange(safeAreaScreen, ScreenSize());
    if (Rect& area = DeviceVPPICalculator::SafeArea; before != safeAreaScreen) {
        // Edges keep their share of the screen: a left edge at 96 of 1920 moves to 64 when the
        // width becomes 1280.
        const Vector2 topLeft = Vector2(area.x, area.y) / before * safeAreaScreen;
        const Vector2 bottomRight = Vector2(area.xMax(), area.yMax()) / before * safeAreaScreen;
        area = Rect::FromEdges(topLeft.X, topLeft.Y, bottomRight.X, bottomRight.Y);
    }
}

/// Whether no edge lies further in than the safe-region editor lets it move, with a tenth to spare.
bool AreEdgesInReach(const Rect& area) {
    if (SafeRegionEdit_Layout::Instance == nullptr) {
        return true;
    }
    const float reach = SafeRegionEdit_Layout::Instance->MaxEdgeMovementScale;
    const auto inReach = [reach](float low, float high, float length) {
        // With a reach of 0.1 and a length of 1000, the low edge may lie from 0 to 110 and the
        // high edge from 890 to 1000.
        return low >= 0 && low <= reach * length * 1.1f && high >= (1 - 1.1f * reach) * length && high <= length;
    };
    return inReach(area.x, area.xMax(), ScreenSize().X) && inReach(area.y, area.yMax(), ScreenSize().Y);
}

Rect WithStoredEdges(const Rect& area) {
    const auto edge = [](const char* key, float fallback, float length) {
        // Settings hold each edge as a share of the screen, so they fit another size. A missing
        // key falls back to the edge passed in, turned into a share and back.
        return Main::Configuration().Get(key, fallback / length) * length;
    };
    const Vector2 screen = ScreenSize();
    return Rect::FromEdges(edge("SafeXMinRatio", area.x, screen.X), edge("SafeYMinRatio", area.y, screen.Y),
                           edge("SafeXMaxRatio", area.xMax(), screen.X), edge("SafeYMaxRatio", area.yMax(), screen.Y));
}

} // namespace

std::span<const EditorMobileEmuEntry> DeviceVPPICalculator::MobileResolutionEntries() {
    return kEmulatedDevices;
}

DeviceOrientation DeviceVPPICalculator::deviceOrientation() {
    const DeviceOrientation reported = engine::Screen::orientation;
    // Only the two landscape reports are taken over. During any other report the last landscape
    // one stays in force, so the safe area doesn't jump.
    if (reported == DeviceOrientation::LandscapeLeft || reported == DeviceOrientation::LandscapeRight) {
        _cachedOrientation = reported;
    }
    return _cachedOrientation;
}

float DeviceVPPICalculator::GetDeviceDPI() {
    if (!DeviceDPI) {
        // This one model is known to report a wrong figure.
        DeviceDPI = QelPlatform::DeviceModel == "iPhone11,2" ? 458 : engine::Screen::dpi;
    }
    return *DeviceDPI;
}

void DeviceVPPICalculator::UpdateViewport(Rect viewport) {
    _viewport = viewport;
    // The cached resolution depends on the viewport's height; -1 makes the next request calculate
    // it again.
    DefaultResolution = -1;
}

Rect DeviceVPPICalculator::GetViewportSafeRegion() {
    const Vector2 screen = ScreenSize();
    const float left = _viewport.x * screen.X;
    const float right = left + _viewport.width * screen.X;
    // The viewport is given in shares of the screen counted from the bottom, the safe area in
    // pixels from the top. On a screen 1000 high, a viewport with y 0 and height 0.5 runs from 500
    // to 1000. The result is relative to the viewport's top-left corner.
    const float top = (1 - _viewport.yMax()) * screen.Y;
    const float bottom = (1 - _viewport.y) * screen.Y;
    const Rect safe = GetSafeArea();
    const float clippedLeft = Max(left, safe.x);
    const float clippedTop = Max(top, safe.y);
    return {clippedLeft - left, clippedTop - top, Min(right, safe.xMax()) - clippedLeft,
            Min(bottom, safe.yMax()) - clippedTop};
}

float DeviceVPPICalculator::MeasuredHeight(bool safeRegion) {
    if (safeRegion) {
        return GetViewportSafeRegion().height;
    }
    return ToFloat(_forceEMUEntry != nullptr ? _forceEMUEntry->Height : engine::Screen::height);
}

void DeviceVPPICalculator::UpdatePixelScale(bool safeRegion) {
    if (engine::Application::isEditor) {
        UpdateForcedEmulation();
    }
    const float deviceDpi = GetDeviceDPI();
    const float height = MeasuredHeight(safeRegion);
    // An emulated device takes precedence over the real density: 750 pixels at 326 DPI are about
    // 2.3 inches. With no usable density, a default height is assumed and the DPI is derived from
    // it, so that height, DPI and PhysicalHeight still agree.
    if (_forceEMUEntry != nullptr || deviceDpi > 0) {
        DPI = _forceEMUEntry != nullptr ? _forceEMUEntry->DPI : deviceDpi;
        PhysicalHeight = height / DPI;
    } else {
        PhysicalHeight = DefaultPhysicalHeight;
        DPI = height / PhysicalHeight;
    }
    DefaultResolution = -1;
    // An overridden VPPI survives later updates; without an override it follows the physical
    // height.
    if (!VPPIOverridden) {
        VPPI = PhysicalToResolution.Evaluate(PhysicalHeight) / PhysicalHeight;
    }
    // Keeps the previous PixelScale instead of dividing by zero.
    if (VPPI > 0) {
        PixelScale = DPI / (VPPI * ZoomScale);
    }
}

float DeviceVPPICalculator::GetDefaultVerticalResolution(bool safeRegion) {
    // `safeRegion` matters only when the value is calculated; until the next reset to -1, later
    // calls get the cached result whatever they pass.
    if (DefaultResolution == -1) {
        DefaultResolution = PhysicalToResolution.Evaluate(MeasuredHeight(safeRegion) / DPI * _viewport.height);
    }
    return DefaultResolution;
}

void DeviceVPPICalculator::OverrideVerticalResolution(int verticalResolution) {
    VPPIOverridden = true;
    // Uses the PhysicalHeight of the last UpdatePixelScale. PixelScale itself changes only with
    // the next one.
    VPPI = ToFloat(verticalResolution) / PhysicalHeight;
}

void DeviceVPPICalculator::UpdateForcedEmulation() {
    if (_forceEMUEntry != nullptr &&
        (_forceEMUEntry->Width != engine::Screen::width || _forceEMUEntry->Height != engine::Screen::height ||
         !QelPlatform::IsCurrentPlatform(_forceEMUEntry->AllowedPlatforms))) {
        _forceEMUEntry = nullptr;
    }
}

Rect DeviceVPPICalculator::GetDefaultSafeArea() const {
    const Rect area = _forceEMUEntry != nullptr ? _forceEMUEntry->SafeRegion : engine::Screen::SafeArea();
    // Only the left and right limits are taken over; vertically the default covers the whole
    // screen.
    return {area.x, 0, area.width, ScreenSize().Y};
}

bool DeviceVPPICalculator::IsSafeAreaValid() {
    // A zero size means that nothing has been loaded yet, and GetSafeArea then loads the area.
    return SafeArea.width != 0 && SafeArea.height != 0 && AreEdgesInReach(SafeArea);
}

Rect DeviceVPPICalculator::GetSafeArea() {
    FitSafeAreaToScreen();
    if (!IsSafeAreaValid()) {
        LoadSafeArea();
    }
    return MirroredIfTurnedOver(SafeArea);
}

void DeviceVPPICalculator::LoadSafeArea() {
    // The defaults come first because WithStoredEdges falls back to them for missing keys. They
    // also remain while the user's state is not initialised, and return if the stored edges are
    // out of reach.
    ResetSafeArea();
    if (const LocalUserGameState* user = LocalUserGameState::Instance; user && user->StateInitialised) {
        SafeArea = WithStoredEdges(SafeArea);
        if (!IsSafeAreaValid()) {
            ResetSafeArea();
        }
    }
}

void DeviceVPPICalculator::SetSafeArea(Rect area) {
    ResetSafeArea();
    if (AreEdgesInReach(area)) {
        // The area arrives as seen on the turned screen, and mirroring it again gives the stored
        // form. An area out of reach leaves the defaults in place.
        SafeArea = MirroredIfTurnedOver(area);
    }
}

void DeviceVPPICalculator::ResetSafeArea() {
    SafeArea = GetDefaultSafeArea();
    safeAreaScreen = ScreenSize();
}

Rect DeviceVPPICalculator::MirroredIfTurnedOver(Rect area) {
    if (deviceOrientation() == DeviceOrientation::LandscapeRight) {
        // The width stays the same: on a screen 2000 wide, an area from 100 to 1950 becomes one
        // from 50 to 1900.
        area.x = ScreenSize().X - area.xMax();
    }
    return area;
}

} // namespace sod

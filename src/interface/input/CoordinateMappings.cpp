// The runner's conversions between the real screen, the interface's virtual screen and the world.
#include "engine/Screen.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

Vector2 ScreenSize() {
    return {engine::Screen::width, engine::Screen::height};
}

Vector2 InterfaceSize() {
    const XNAUICameraSettings& camera = *XNAEmberRunner::_instance->UICameraSettings;
    return {camera.realVirtualScreenWidth, camera.realVirtualScreenHeight};
}

/// The interface coordinates of the viewport's top-left corner.
Vector2 InterfaceOffset() {
    const XNAUICameraSettings& camera = *XNAEmberRunner::_instance->UICameraSettings;
    return {camera.realVirtualScreenOffsetX, camera.realVirtualScreenOffsetY};
}

Vector2 WorldViewSize() {
    const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
    return {camera._cameraWidth, camera._cameraHeight};
}

// Scales each axis by its own ratio, so shapes stretch if the two sizes differ in proportion.
// Neither side of `fromSize` may be zero.
Vector2 Rescale(Vector2 value, Vector2 fromSize, Vector2 toSize) {
    return {value.X * (toSize.X / fromSize.X), value.Y * (toSize.Y / fromSize.Y)};
}

Vector2 RescaleToWholePixels(Vector2 value, Vector2 fromSize, Vector2 toSize) {
    const Vector2 scaled = Rescale(value, fromSize, toSize);
    return {ToInt(scaled.X), ToInt(scaled.Y)};
}

/// Between counting from the screen's bottom edge and from its top.
Vector2 FlipVertically(Vector2 position) {
    // Its own inverse: on a screen 1080 high, 100 becomes 980 and 980 becomes 100 again.
    return {position.X, ScreenSize().Y - position.Y};
}

} // namespace

int XNAEmberRunner::ScreenWidth() {
    return engine::Screen::width;
}

int XNAEmberRunner::ScreenHeight() {
    return engine::Screen::height;
}

// The flip needs real pixels and so comes before scaling; the offset is in interface units and so
// comes after. With a 1920 by 1080 screen, a 1280 by 720 interface and no offset, (960, 810) flips
// to (960, 270) and becomes (640, 180).
Vector2 XNAEmberRunner::AdjustRealScreenForUI(Vector2 position) {
    return InterfaceOffset() + RescaleToWholePixels(FlipVertically(position), ScreenSize(), InterfaceSize());
}

// Undoes AdjustRealScreenForUI in reverse order. It keeps fractions where the other drops them, so
// a round trip may be slightly off.
Vector2 XNAEmberRunner::AdjustUIForRealScreen(Vector2 position) {
    return FlipVertically(Rescale(position - InterfaceOffset(), InterfaceSize(), ScreenSize()));
}

Vector2 XNAEmberRunner::AdjustWorldForRealScreen(Vector2 position) {
    // The vertical axis is not flipped here, unlike in AdjustUIForRealScreen.
    return Rescale(position - Main::screenPosition(), WorldViewSize(), ScreenSize());
}

Vector2 XNAEmberRunner::AdjustWorldPositionForUI(Vector2 position) {
    return InterfaceOffset() + ScaleWorldDirectionForScreen(position - Main::screenPosition());
}

// Reverses AdjustWorldPositionForUI: the offset has to come off before scaling, because it is in
// interface units.
Vector2 XNAEmberRunner::AdjustScreenPositionForWorld(Vector2 position) {
    return Main::screenPosition() + ScaleScreenDirectionForWorld(position - InterfaceOffset());
}

// A direction is a difference between two points, so neither offset nor flip applies to it, only
// the scale.
Vector2 XNAEmberRunner::ScaleUIDirectionForRealScreen(Vector2 direction) {
    return RescaleToWholePixels(direction, InterfaceSize(), ScreenSize());
}

Vector2 XNAEmberRunner::ScaleScreenDirectionForWorld(Vector2 direction) {
    return RescaleToWholePixels(direction, InterfaceSize(), WorldViewSize());
}

Vector2 XNAEmberRunner::ScaleWorldDirectionForScreen(Vector2 direction) {
    return RescaleToWholePixels(direction, WorldViewSize(), InterfaceSize());
}

} // namespace sod

/*
 * Constructs the camera settings for world and UI views. Both derived types pass their camera
 * through the base constructor, which stores the pointer; the update and apply methods only call
 * Pending(), and neither resolution check reports a change.
 */
#include "framework/runner/CameraSettings.h"

#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"

namespace sod {

// Only the camera pointer is kept; the curve is not read.
CameraSettings::CameraSettings(engine::Camera* camera, engine::Curve) : Camera(camera) {
    Pending();
}

// The camera comes from the first argument, not from the settings passed as defaults.
CameraSettings::CameraSettings(engine::Camera* camera, const CameraSettings&) : Camera(camera) {
    Pending();
}

void CameraSettings::UpdateViewport(Rect) {
    Pending();
}

bool CameraSettings::ScreenResolutionSettingsDirty() {
    Pending();
    return false;
}

// Starts with a null Camera, so check it before use.
XNAWorldCameraSettings::XNAWorldCameraSettings() : CameraSettings(nullptr, engine::Curve()) {
    Pending();
}

XNAWorldCameraSettings::XNAWorldCameraSettings(engine::Camera* camera, const XNAWorldCameraSettings& defaults)
    : CameraSettings(camera, defaults) {
    Pending();
}

void XNAWorldCameraSettings::ApplyCamera() {
    Pending();
}

void XNAWorldCameraSettings::UpdateViewport(Rect) {
    Pending();
}

XNAUICameraSettings::XNAUICameraSettings() : CameraSettings(nullptr, engine::Curve()) {
    Pending();
}

void XNAUICameraSettings::ApplyCamera() {
    Pending();
}

bool XNAUICameraSettings::ScreenResolutionSettingsDirty() {
    Pending();
    return false;
}

} // namespace sod

#pragma once

#include "engine/input/Input.h"
#include "framework/platform/QelPlatform.h"

/// The phone game also runs on desktops, where some of a phone's defaults are out of place.
namespace sod::DeviceKind {

/// A finger has been on the screen since the game started.
inline bool screenWasTouched = false;

inline bool IsDesktop() {
    return engine::Input::mousePresent;
}

/// Played with the thumbs, which want an upright hotbar.
inline bool IsHandheld() {
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) && !IsDesktop();
}

inline bool HasTouchScreen() {
    return !IsDesktop() || screenWasTouched;
}

} // namespace sod::DeviceKind

/*
 * Reports that no gamepad is in use; the zoom, caching and reset steps only call Pending().
 */
#include "input/PlayerInput.h"

#include "common/core/Pending.h"

namespace sod {

bool PlayerInput::UsingGamepad() {
    Pending();
    return false;
}

void PlayerInput::Initialize() {
    Pending();
}

void PlayerInput::UpdateInput() {
    Pending();
}

void PlayerInput::CacheOriginalScreenDimensions() {
    Pending();
}

void PlayerInput::CacheMousePositionForZoom() {
    Pending();
}

// The three zoom setters leave the mouse position and screen size untouched here, so calling them
// in a different order gives the same result.
void PlayerInput::SetZoom_UI() {
    Pending();
}

void PlayerInput::SetZoom_Unscaled() {
    Pending();
}

void PlayerInput::SetZoom_MouseInWorld() {
    Pending();
}

void PlayerInput::ResetInputsOnActiveStateChange() {
    Pending();
}

} // namespace sod

/*
 * Gives access to one shared capture manager, whose state queries both report false. Its update,
 * drawing and scrolling hooks change no member directly.
 */
#include "render/effects/CaptureManager.h"

namespace sod {

bool CaptureManager::Active() const {
    Pending();
    return false;
}

// The argument is not kept, so Active() answers false after SetActive(true) too.
void CaptureManager::SetActive(bool) {
    Pending();
}

CaptureManager& CaptureManager::Instance() {
    Pending();
    // A function-local static is built on the first call, and its initialisation is thread-safe.
    // Later calls return the same object, so callers must not delete it.
    static CaptureManager manager;
    return manager;
}

bool CaptureManager::IsCapturing() const {
    Pending();
    return false;
}

void CaptureManager::DrawTick() {
    Pending();
}

void CaptureManager::Update() {
    Pending();
}

void CaptureManager::Draw(SpriteBatch&) {
    Pending();
}

void CaptureManager::Scrolling() {
    Pending();
}

} // namespace sod

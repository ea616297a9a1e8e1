#include "render/effects/CaptureManager.h"

namespace sod {

bool CaptureManager::Active() const {
    Pending();
    return false;
}

void CaptureManager::SetActive(bool) {
    Pending();
}

CaptureManager& CaptureManager::Instance() {
    Pending();
    static CaptureManager manager;
    return manager;
}

bool CaptureManager::IsCapturing() const {
    Pending();
    return false;
}

} // namespace sod

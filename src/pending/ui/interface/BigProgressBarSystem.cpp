/*
 * Reports that no progress bar is being tracked, and refuses any request to track one.
 */
#include "ui/interface/BigProgressBarSystem.h"

namespace sod {

bool BigProgressBarSystem::IsTracking() const {
    Pending();
    return {};
}

void BigProgressBarSystem::Update() {
    Pending();
}

bool BigProgressBarSystem::TryTracking(int) {
    Pending();
    // False for any index, in agreement with IsTracking().
    return false;
}

} // namespace sod

#include "ui/interface/BigProgressBarSystem.h"

namespace sod {

bool BigProgressBarSystem::IsTracking() const {
    Pending();
    return {};
}

void BigProgressBarSystem::Update() {
    Pending();
}

} // namespace sod

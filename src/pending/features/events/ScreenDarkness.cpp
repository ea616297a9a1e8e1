#include "features/events/ScreenDarkness.h"

#include "common/core/Pending.h"

namespace sod {

void ScreenDarkness::Update() {
    Pending();
}

void ScreenObstruction::Update() {
    Pending();
}

} // namespace sod

#include "gui/hud/TutorialLevel.h"

namespace sod {

void TutorialLevel::Update() {
    Pending();
}

} // namespace sod

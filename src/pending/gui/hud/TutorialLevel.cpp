/*
 * Receives tutorial updates and item placements, ignoring the placement's two integers.
 */
#include "gui/hud/TutorialLevel.h"

namespace sod {

void TutorialLevel::Update() {
    Pending();
}

void TutorialLevel::OnItemPlaced(int, int) {
    Pending();
}

} // namespace sod

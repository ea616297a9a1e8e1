/*
 * Answers the hover test with false and leaves drawing to Pending().
 */
#include "gui/hud/GUIBuffs.h"

namespace sod {

bool GUIBuffs::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIBuffs::Draw() {
    Pending();
}

} // namespace sod

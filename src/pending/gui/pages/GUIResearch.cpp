/*
 * Reports every point as outside the research page; loading and closing call Pending().
 */
#include "gui/pages/GUIResearch.h"

namespace sod {

void GUIResearch::Close() {
    Pending();
}

void GUIResearch::LoadContent() {
    Pending();
}

bool GUIResearch::IsOver(Vector2) {
    Pending();
    return {};
}

} // namespace sod

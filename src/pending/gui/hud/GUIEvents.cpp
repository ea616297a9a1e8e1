/*
 * Takes the invasion display arguments but uses none of them.
 */
#include "gui/hud/GUIEvents.h"

namespace sod {

void GUIEvents::DrawInvasionInfo(Color, const std::string&, const std::string&, Texture2D*, float) {
    Pending();
}

} // namespace sod

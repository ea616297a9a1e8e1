/*
 * Handles content loading through Pending(), without using the content manager.
 */
#include "gui/widgets/GUIToggleSetting.h"

namespace sod {

void GUIToggleSetting::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod

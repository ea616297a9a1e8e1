/*
 * Handles content loading through Pending(), without using the content manager.
 */
#include "gui/widgets/GUIPopoutMenu.h"

namespace sod {

void GUIPopoutMenu::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod

/*
 * Reports emotes as not displayed and every point as outside the window; SetDisplayingEmotes does
 * not store its argument.
 */
#include "interface/hud/GUIEmotesWindow.h"

namespace sod {

void GUIEmotesWindow::SetDisplayingEmotes(bool) {
    Pending();
}

void GUIEmotesWindow::LoadContent(ContentManager&) {
    Pending();
}

bool GUIEmotesWindow::DisplayingEmotes() const {
    Pending();
    return {};
}

bool GUIEmotesWindow::IsOver(Vector2) {
    Pending();
    return {};
}

void GUIEmotesWindow::Draw() {
    Pending();
}

} // namespace sod

/*
 * Reports that emotes are not displayed, whatever value SetDisplayingEmotes was given before.
 */
#include "gui/hud/GUIEmotesWindow.h"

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

} // namespace sod

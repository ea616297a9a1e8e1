#include "gui/hud/GUIEmotesWindow.h"

namespace sod {

void GUIEmotesWindow::SetDisplayingEmotes(bool) {
    Pending();
}

void GUIEmotesWindow::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod

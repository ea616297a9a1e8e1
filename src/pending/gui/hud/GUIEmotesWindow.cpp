#include "gui/hud/GUIEmotesWindow.h"

namespace sod {

void GUIEmotesWindow::SetDisplayingEmotes(bool) {
    Pending();
}

} // namespace sod

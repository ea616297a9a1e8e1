#include "gui/hud/GUIQuickActionButton.h"

namespace sod {

void GUIQuickActionButton::GetIconFrame(QuickActionButton_Layout::QuickActionControl, Texture2D*&, Rectangle&) {
    Pending();
}

void GUIQuickActionButton::LoadContent(ContentManager&) {
    Pending();
}

} // namespace sod

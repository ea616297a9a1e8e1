#pragma once

#include "gui/widgets/QuickActionButton_Layout.h"

namespace sod {

namespace GUIQuickActionButton {

void GetIconFrame(QuickActionButton_Layout::QuickActionControl action, Texture2D*& texture, Rectangle& srcRect);

} // namespace GUIQuickActionButton

} // namespace sod

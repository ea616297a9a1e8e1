#pragma once

#include "gui/widgets/QuickActionButton_Layout.h"

namespace sod {

class ContentManager;

namespace GUIQuickActionButton {

void GetIconFrame(QuickActionButton_Layout::QuickActionControl action, Texture2D*& texture, Rectangle& srcRect);

void LoadContent(ContentManager& content);

} // namespace GUIQuickActionButton

} // namespace sod

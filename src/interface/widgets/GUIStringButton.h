// Wrapped text centred on a panel: a button, or just a title or a message.
#pragma once

#include "interface/widgets/Button_Layout.h"

namespace sod::GUIStringButton {

/// True while the pointer is over the enabled button. The caller keeps `scale` from frame to frame.
bool DrawButton(const StringButton_Layout& layout, std::string_view value, float& scale, bool forcedPressed = false,
                bool buttonDisabled = false);

/// The pick rectangle.
Rectangle Region(const StringButton_Layout& layout);
/// Registers the pick rectangle.
bool IsOver(const StringButton_Layout& layout);

} // namespace sod::GUIStringButton

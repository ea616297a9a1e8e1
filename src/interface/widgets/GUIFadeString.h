// Text that stays for a while and then fades out. Times are in seconds.
#pragma once

#include "interface/widgets/String_Layout.h"

namespace sod::GUIFadeString {

/// A negative delay or time takes that of the touch controls' notices.
void Draw(const String_Layout& layout, std::string_view text, float timeVisible, float fadeDelay = -1,
          float fadeTime = -1);
void Draw(const FadeString_Layout& layout, std::string_view text, float timeVisible);

} // namespace sod::GUIFadeString

#pragma once

#include "interface/widgets/Button_Layout.h"

namespace sod {

/// Draws a message whose panel grows with it. What has no place to break a line, such as a file's path, is broken too.
void DrawNoticeText(const StringButton_Layout& layout, std::string_view message, float& scale);
/// By how many pixels that makes the panel taller.
float NoticeGrowth(const StringButton_Layout& layout, std::string_view message);

} // namespace sod

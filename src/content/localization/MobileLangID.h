#pragma once

namespace sod::MobileLangID {

// The numbers of the mobile interface's texts. Each name is also its text's key, in the category "Mobile".
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/localization/MobileTexts.inc"
#undef SOD_ID

inline constexpr int Count = 330;

} // namespace sod::MobileLangID

#pragma once

namespace sod::GUITransactionButton {

/// Something that can be pressed has had the pointer over it since this was last cleared.
inline bool isAnyPointedAt = false;

} // namespace sod::GUITransactionButton

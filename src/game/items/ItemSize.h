#pragma once

namespace sod {

/// How large an item's picture is where it lies, hangs or is held. What is wielded time and again is drawn for the
/// hand.
float GetSizeOutsideSlot(int type);

} // namespace sod

#pragma once

namespace sod {

/// Of what fills its slot, and would hide whoever carries it. All that hangs on the pointer is as small.
inline constexpr float kCarriedSize = 0.65f;

/// How large an item's picture is where it lies, hangs or is held. What is wielded time and again is drawn for the
/// hand.
float GetSizeOutsideSlot(int type);

} // namespace sod

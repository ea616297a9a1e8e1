#pragma once

namespace sod {

/// How large an item's picture is where it lies, hangs or is held: what can be placed fills its slot, and would hide
/// whoever carries it.
float GetSizeOutsideSlot(int type);

} // namespace sod

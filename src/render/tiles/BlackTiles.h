#pragma once

namespace sod::Main {

/// Covers the cells that are too dark to see with black, in the begun main batch. Unless forced, it does so only
/// above the surface and in the underworld, where a bright backdrop would show through.
void DrawBlack(bool force = false);

} // namespace sod::Main

#pragma once

namespace sod::Wiring {

/// Has the statue through (i, j) bring forth its creature or pick-up, or call a resident. Most styles are only stone.
void HitStatue(int i, int j);

} // namespace sod::Wiring

#pragma once

namespace sod::Main {

/// Only the first call of a run does anything.
void TryPickingDefaultUIScale(float displayHeight);

} // namespace sod::Main

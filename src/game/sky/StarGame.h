#pragma once

namespace sod::Main {

/// 1, plus up to `value` for the stars hit while the world is made.
double starGameMath(double value = 1);

} // namespace sod::Main

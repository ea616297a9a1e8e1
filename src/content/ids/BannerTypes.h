// How many kinds of banner there are. It stands alone, so that a new one rebuilds only what counts them.
#pragma once

namespace sod::Main {

/// One more than the last; 0 is none.
inline constexpr int MaxBannerTypes = 290;

} // namespace sod::Main

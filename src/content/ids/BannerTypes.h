#pragma once

namespace sod::Main {

/// One more than the last banner; 0 is none. `game/items/Banners.cpp` has a row for each.
extern const int MaxBannerTypes;
/// The banners of enemies have the styles that follow this one.
inline constexpr int kLastDecorativeBannerStyle = 21;

} // namespace sod::Main

// Colours that several parts of the interface share.
#pragma once

#include "base/core/Array.h"
#include "base/math/Color.h"

namespace sod::Main {

inline Color inventoryBack{220, 220, 220, 220};
inline constexpr Color OurFavoriteColor{255, 231, 69, 255};
inline constexpr Color highVersionColor{255, 255, 0, 255};
inline constexpr Color errorColor{255, 0, 0, 255};

// The difficulties.
inline constexpr Color mcColor{1.0f, 0.6f, 0.0f};
inline constexpr Color hcColor{1.0f, 0.15f, 0.1f};
inline constexpr Color creativeModeColor = Color::Lerp(Color::HotPink, Color::White, 0.1f);
inline constexpr Color legendaryModeColor = Color::LimeGreen;

/// By team number; filled at start-up.
inline Array<Color, 6> teamColor{};

} // namespace sod::Main

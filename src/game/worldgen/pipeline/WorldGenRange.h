#pragma once

#include "base/random/UnifiedRandom.h"

namespace sod {

/// A configured count that grows with the world.
struct WorldGenRange {
    enum class ScalingMode { None, WorldArea, WorldWidth };

    static const WorldGenRange Empty;

    int Minimum = 0;
    int Maximum = 0;
    ScalingMode ScaleWith = ScalingMode::None;

    int ScaleValue(int value) const;
    int ScaledMinimum() const { return ScaleValue(Minimum); }
    int ScaledMaximum() const { return ScaleValue(Maximum); }
    /// Both bounds included.
    int GetRandom(UnifiedRandom& random) const { return random.Next(ScaledMinimum(), ScaledMaximum() + 1); }
};

inline constexpr WorldGenRange WorldGenRange::Empty{};

} // namespace sod

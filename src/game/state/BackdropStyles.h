#pragma once

namespace sod::Main {

/// The values of `bgStyle`, and the indices of `bgAlphaFrontLayer`.
namespace BackdropStyle {
enum : int {
    Forest1,
    Corruption,
    Desert,
    Jungle,
    Ocean,
    TaintedDesert,
    Hallow,
    Snow,
    Crimson,
    Mushroom,
    Forest2,
    Forest3,
    Forest4
};
} // namespace BackdropStyle

/// The values of `undergroundBackground`. The eight plain caves follow `FirstCave`.
namespace UndergroundStyle {
enum : int {
    Initial,
    Snow,
    Mushroom,
    FirstCave,
    Jungle = 11,
    Corruption,
    Crimson,
    Hallow,
    SnowCorruption,
    SnowCrimson,
    SnowHallow,
    Ocean,
    OceanCorruption,
    OceanHallow,
    OceanCrimson
};
} // namespace UndergroundStyle

} // namespace sod::Main

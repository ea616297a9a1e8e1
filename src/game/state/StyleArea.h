#pragma once

namespace sod {

/// The areas of the world whose trees and backdrops have a style each.
namespace StyleArea {
enum : int {
    Forest1,
    Forest2,
    Forest3,
    Forest4,
    Corruption,
    Jungle,
    Snow,
    Hallow,
    Crimson,
    Desert,
    Ocean,
    GlowingMushroom,
    Underworld,
    Count,
};
} // namespace StyleArea

} // namespace sod

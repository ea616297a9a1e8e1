/*
 * Mirroring flags for sprites, with the bit operators that a scoped enum does not have by itself.
 */
#pragma once

namespace sod {

/// How a sprite is mirrored; the flags combine.
enum class SpriteEffects : int { None = 0, FlipHorizontally = 1, FlipVertically = 2 };

constexpr SpriteEffects operator|(SpriteEffects a, SpriteEffects b) {
    return static_cast<SpriteEffects>(static_cast<int>(a) | static_cast<int>(b));
}

constexpr SpriteEffects operator&(SpriteEffects a, SpriteEffects b) {
    return static_cast<SpriteEffects>(static_cast<int>(a) & static_cast<int>(b));
}

constexpr SpriteEffects operator^(SpriteEffects a, SpriteEffects b) {
    return static_cast<SpriteEffects>(static_cast<int>(a) ^ static_cast<int>(b));
}

constexpr SpriteEffects& operator|=(SpriteEffects& a, SpriteEffects b) {
    return a = a | b;
}

constexpr SpriteEffects& operator^=(SpriteEffects& a, SpriteEffects b) {
    return a = a ^ b;
}

// True only if all bits of `flag` are set: both flips together (3) contain FlipVertically, but one
// flip does not contain both. None is contained in any value.
constexpr bool HasFlag(SpriteEffects effects, SpriteEffects flag) {
    return (effects & flag) == flag;
}

} // namespace sod

/*
 * Numbers the torch styles from 0 to 23 with no gaps, so that a style can index a table of Count
 * entries directly.
 */
#pragma once

namespace sod {

/// Torch styles. Their dust and light are in TorchLight.h.
namespace TorchID {
inline constexpr int Torch = 0;
inline constexpr int Blue = 1;
inline constexpr int Red = 2;
inline constexpr int Green = 3;
inline constexpr int Purple = 4;
inline constexpr int White = 5;
inline constexpr int Yellow = 6;
inline constexpr int Demon = 7;
inline constexpr int Cursed = 8;
inline constexpr int Ice = 9;
inline constexpr int Orange = 10;
inline constexpr int Ichor = 11;
inline constexpr int UltraBright = 12;
inline constexpr int Bone = 13;
inline constexpr int Rainbow = 14;
inline constexpr int Pink = 15;
inline constexpr int Desert = 16;
inline constexpr int Coral = 17;
inline constexpr int Corrupt = 18;
inline constexpr int Crimson = 19;
inline constexpr int Hallowed = 20;
inline constexpr int Jungle = 21;
inline constexpr int Mushroom = 22;
inline constexpr int Shimmer = 23;
// One past the highest style, Shimmer at 23, and not a style itself. A style added after Shimmer
// takes 24 and moves this to 25.
inline constexpr int Count = 24;
} // namespace TorchID

} // namespace sod

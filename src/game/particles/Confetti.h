#pragma once

namespace sod {

inline constexpr int kConfettiGoreCount = 7;
inline constexpr int kConfettiDustCount = 4;

// One scrap of any colour, scattered around the given velocity.
void ThrowConfettiDust(Vector2 corner, int width, int height, Vector2 velocity);
void ThrowConfettiGore(Vector2 position, Vector2 velocity);

} // namespace sod

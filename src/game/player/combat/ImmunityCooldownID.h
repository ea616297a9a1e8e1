#pragma once

/// The entries of `Player::hurtCooldowns`: kinds of damage that keep an immunity of their own.
namespace sod::ImmunityCooldownID {

inline constexpr int General = -1;
inline constexpr int TileContactDamage = 0;
inline constexpr int Bosses = 1;
inline constexpr int Lava = 4;

} // namespace sod::ImmunityCooldownID

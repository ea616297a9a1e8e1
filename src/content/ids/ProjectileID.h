#pragma once

namespace sod {

/// Projectile types. The names are the last part of their text keys.
namespace ProjectileID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Projectiles.inc"
#undef SOD_ID
/// The length of tables that keep a value for each type. It leaves room for new ones; `Count` is in `AllProjectiles.h`.
inline constexpr int Room = 1152;
} // namespace ProjectileID

/// Causes, other than an item, for which a projectile is spawned.
namespace ProjectileSourceID {
inline constexpr int None = 0;
inline constexpr int SetBonus_SolarExplosion_WhenTakingDamage = 1;
inline constexpr int SetBonus_SolarExplosion_WhenDashing = 2;
inline constexpr int SetBonus_ForbiddenStorm = 3;
inline constexpr int SetBonus_Titanium = 4;
inline constexpr int SetBonus_Orichalcum = 5;
inline constexpr int SetBonus_Chlorophyte = 6;
inline constexpr int SetBonus_Stardust = 7;
inline constexpr int WeaponEnchantment_Confetti = 8;
inline constexpr int PlayerDeath_TombStone = 9;
inline constexpr int TorchGod = 10;
inline constexpr int FallingStar = 11;
inline constexpr int PlayerHurt_DropFootball = 12;
inline constexpr int StormTigerTierSwap = 13;
inline constexpr int ZavuzezTierSwap = 14;
inline constexpr int SetBonus_GhostHeal = 15;
inline constexpr int SetBonus_GhostHurt = 16;
inline constexpr int VampireKnives = 18;
inline constexpr int Count = 19;
} // namespace ProjectileSourceID

} // namespace sod

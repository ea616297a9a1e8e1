// Weapon imbues, which swings and melee projectiles share.
#pragma once

namespace sod {

/// The values of `Player::meleeEnchant`.
enum class Imbue { None, Venom, CursedFlames, Fire, Gold, Ichor, Nanites, Confetti, Poison };

struct ImbueDebuff {
    int buff;
    int ticks;
};

/// What a hit inflicts, with its time rolled. Gold does nothing to players.
std::optional<ImbueDebuff> RollImbueDebuff(Imbue imbue, bool pvp);

} // namespace sod

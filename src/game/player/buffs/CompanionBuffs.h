#pragma once

namespace sod {

class Player;

/// Keeps the pet, minion or mount that belongs to the buff in a slot, if any. False once a minion is gone for good.
bool KeepCompanion(Player& player, int slot);

/// The flag with which its buff keeps a companion, or null for any other projectile and a pet without one.
bool Player::* CompanionFlagOf(int projectileType);
/// For a pet without a flag.
bool IsKeptByBuff(const Player& player, int projectileType);

} // namespace sod

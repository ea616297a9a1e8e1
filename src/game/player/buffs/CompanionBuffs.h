#pragma once

namespace sod {

class Player;

/// Keeps the pet, minion or mount that belongs to the buff in a slot, if any. False once a minion is gone for good.
bool KeepCompanion(Player& player, int slot);

/// Whether the item that gives this buff calls a pet or a minion.
bool CallsCompanion(int buff);

/// The flag with which its buff keeps a companion, or null for any other projectile and a pet without one.
bool Player::* CompanionFlagOf(int projectileType);
/// The buff that keeps a pet, or 0 for any other projectile.
int BuffOfPet(int projectileType);

} // namespace sod

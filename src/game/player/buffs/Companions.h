#pragma once

namespace sod {

class Player;

/// Keeps the pet, minion or mount that belongs to the buff in a slot, if any. False once a minion is gone for good.
bool KeepCompanion(Player& player, int slot);

} // namespace sod

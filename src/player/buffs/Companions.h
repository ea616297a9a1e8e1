#pragma once

namespace sod {

class Player;

/// Keeps the pet, minion or mount of the buff in a slot. Deletes a minion's buff once the minion is gone, and
/// returns false then.
bool UpdateCompanionBuff(Player& player, int slot);

} // namespace sod

// The item that a player drags about.
#pragma once

namespace sod {

class Player;

/// Puts what is on the cursor back into the pack of a player who dies or turns away from the game, and who never meant
/// to let go of it. What has no room there stays on the cursor.
void PutCursorItemAway(Player& player);

} // namespace sod

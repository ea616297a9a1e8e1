// The item that a player drags about.
#pragma once

namespace sod {

class Player;

/// What was dragged out of a chest or a stand that has closed, or that others have broken, cannot go back there.
void ForgetClosedSource(const Player& player);
/// Puts what is on the cursor back into the pack of a player who dies or turns away from the game, and who never meant
/// to let go of it. What has no room there stays on the cursor.
void PutCursorItemAway(Player& player);

} // namespace sod

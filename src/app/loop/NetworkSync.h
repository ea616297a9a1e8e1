// The tick's share of a multiplayer game.
#pragma once

namespace sod::Main {

/// Sends a message for each way in which the local player differs from what the others were last told.
void TrySyncingMyPlayer();
/// Periodic broadcasts, spam checks and time-outs.
void UpdateServer();
/// Keep-alive messages and the time-out.
void UpdateClient();

/// Looks for a nearer owner of the dropped items that are reserved for the current user.
void CheckPlayerItemOwnership();
/// Looks for an owner of the dropped items that have none.
void CheckAssignItemOwnership();

} // namespace sod::Main

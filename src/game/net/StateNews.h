// What the guests are told of how a player or a creature is now.
#pragma once

namespace sod::NetMessage {

/// Sends everybody, but for one client, a message that says how something is now. If a tick brings more of it, they
/// hear that only at its end, when the last word says it all.
void TellState(int message, int number, int exceptClient = -1);
/// Leaves it to the end of the tick.
void TellStateLater(int message, int number);
void TellRepeatedStates();

} // namespace sod::NetMessage

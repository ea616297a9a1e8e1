// What the guests are told of how another player is now.
#pragma once

namespace sod::NetMessage {

/// Passes on one of the messages that say how a player is. Whoever repeats it within a tick is heard again only at its
/// end, when the last word says it all.
void TellState(int message, int player);
void TellRepeatedStates();

} // namespace sod::NetMessage

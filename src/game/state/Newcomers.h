// What a host knows of whoever plays there, for those who decide whose something is.
#pragma once

#include <string>

namespace sod::Netplay {

/// The copy of the game that the client has said it is. Empty for those who have not said it.
const std::string& CopyOf(int client);
/// For how long the player has been about there, since they last came from afar.
int TicksOfStay(int player);

} // namespace sod::Netplay

// What a host knows of whoever plays there, for those who decide whose something is.
#pragma once

#include "base/math/Vector2.h"

#include <string>

namespace sod::Netplay {

/// The copy of the game that the client has said it is. Empty for those who have not said it.
const std::string& CopyOf(int client);
/// For how long the player has been about there, since they last came from afar.
int TicksOfStay(int player);
/// Whether the player has been near enough to dig there by hand, and for long enough that others can have seen them.
bool IsSeenAt(int player, Vector2 place);

} // namespace sod::Netplay

// What a host knows of whoever plays there, for those who decide whose something is.
#pragma once

#include "base/math/Vector2.h"
#include "game/state/TileSize.h"

#include <string>

namespace sod::Netplay {

/// The copy of the game that the client has said it is. Empty for those who have not said it.
const std::string& CopyOf(int client);
/// With whom the guests from a network share what there is for all. Whoever has been here for long does so with those
/// from the same network, and all who are new with one another, however many addresses they have.
const std::string& CircleOf(const std::string& network);
/// For how long the player has been there, or has come there no faster than anyone can: 0 from a jump on until somebody
/// could have run as far. What counts for a fight, a find or a gift is this, not their word.
int TicksOfStay(int player);
/// As long as others need to see somebody.
inline constexpr int kTicksToArrive = 30;
/// How far from a player the host takes their word on what is there. It is far more than an arm's length, for the host
/// only guesses how players move between two of their messages.
inline constexpr float kBeside = 100 * kTileSize;
/// Whether a player may have their hands in what is there.
bool IsBeside(int player, Vector2 place);
/// Whether the player has been near enough to dig there by hand for as long.
bool IsSeenAt(int player, Vector2 place);

} // namespace sod::Netplay

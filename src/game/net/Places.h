// Who else may play on a server that fills up.
#pragma once

#include "game/state/Newcomers.h"

namespace sod::Netplay {

/// Whether somebody plays there who has come over the network.
bool IsGuestWhoPlays(int client);
/// Whether there is a place for one more player from that network. On a large server, the last places are for those
/// whose network has few.
bool HasPlaceFor(const std::string& network);

/// The client's player has come into the world, from that address.
void BeginStay(int client, const std::string& address);
/// The client's player is still there.
void GetToKnow(int client);
/// A client goes. Some only have the world sent to them, again and again, which uses up the host's line.
void ChargeForShortVisit(int client);
/// A player has lost the connection, or has left. If they had played for long, nobody from elsewhere may play by their
/// name for some minutes. If they come back in that time, these go on, and only what they play adds to them. Not for
/// those who were turned out.
void KeepNameOf(int client);
/// The client has said which copy of the game it is. Its player may come back from another network.
void NoteCopy(int client, const std::string& copy);
/// Whether the client's name is kept for somebody else, who is not banned.
bool IsNameKeptFromClient(int client);

/// A new game begins.
void ForgetPlaces();

} // namespace sod::Netplay

// Who else may play on a server that fills up.
#pragma once

namespace sod::Netplay {

/// Whether there is a place for one more player from that network. On a large server, the last places are for those
/// whose network has few.
bool HasPlaceFor(const std::string& network);

/// A player has lost the connection, or has left. For some minutes, nobody from elsewhere may play by their name.
void KeepNameOf(int client);
/// The client has said which copy of the game it is. Its player may come back from another network.
void NoteCopy(int client, const std::string& copy);
/// Whether the client's name is kept for somebody else.
bool IsNameKeptFromClient(int client);

/// A new game begins.
void ForgetPlaces();

} // namespace sod::Netplay

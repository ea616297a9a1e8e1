// The search for games that one could join.
#pragma once

#include "base/core/DateTime.h"

namespace sod {

class MPSession;

namespace ServerAutoFinder {

/// A game that was found.
struct SearchServerResult {
    std::string WorldName;
    /// The address as text, for `Netplay::SetRemoteIP`.
    std::string ServerAddress;
    int ServerPort = 0;
    TimeSpan LastRecieved;
    int WorldXSize = 0;
    int NumberOfPlayers = 0;
    int MaxPlayers = 0;
    int GameMode = 0;
    bool Corruption = false;
    bool HardMode = false;
    std::string HostName;
    /// Set for the game of a platform's friend.
    std::shared_ptr<MPSession> SourceSession;
};

/// What the lobby shows: the games nearby in the order in which they were heard, but any machine's second one after the
/// first ones of all, and so on, and then those of friends.
inline List<SearchServerResult> Results;

void StartSearching();
/// Ends the search and forgets what it has found.
void StopSearching();
/// Brings `Results` up to date, at most twice a second. A game that has fallen silent goes after ten seconds.
void UpdateResults();

} // namespace ServerAutoFinder
} // namespace sod

// Settings and counters of hosting and joining games.
#pragma once

#include "base/core/Array.h"
#include "content/ids/Limits.h"

namespace sod {
class GenerationProgress;
}

namespace sod::Main {

/// Who can find a hosted game; a set of flags.
enum ServerMode : std::uint8_t { NoLobby = 0, Lobby = 1, FriendsCanJoin = 2, FriendsOfFriends = 4 };

inline constexpr int MaxTimeout = 120;
inline constexpr int defaultPort = 7777;

/// A change of netMode that waits for the next tick.
inline bool _hasPendingNetmodeChange = false;
inline int _targetNetMode = 0;

// Joining.
inline std::string clientUUID;
inline std::string defaultIP;
inline std::string getIP;            ///< The address being typed.
inline std::string getPort = "7777"; ///< The port being typed.
inline bool autoJoin = false;
inline bool autoPass = false;
inline bool ServerSideCharacter = false;
inline std::uint64_t LobbyId = 0;

// Hosting.
inline int maxNetPlayers = maxPlayers;
inline ServerMode MenuServerMode = static_cast<ServerMode>(Lobby | FriendsCanJoin);
inline std::string motd;
inline bool LocalModeServer = false;
inline bool serverBootupInProgress = false;
inline bool localPlayerConnected = false;
inline bool autoShutdown = false;
inline bool forceServerShutdown = false;
inline bool stopTimeOuts = false;
inline bool verboseNetplay = false;
inline bool dedServFPS = false;
inline std::string libPath;
/// By player slot: may do what only the host may.
inline Array<bool, maxPlayers + 1> countsAsHostForGameplay{};

// The world that a server creates when it finds none.
inline bool autoGen = false;
inline std::string autoGenFileLocation;
inline std::string AutogenSeedName;
/// How far the world that a dedicated server creates for itself has come; may be null.
inline std::shared_ptr<GenerationProgress> AutogenProgress;

// Keeping clients in step.
inline int netPlayCounter = 0;
inline int lastItemUpdate = 0;
inline int maxItemUpdates = 5;
inline int maxNPCUpdates = 5;
/// Ticks between updates of a moving creature to the clients near it; 0 or less sends none.
inline int npcStreamSpeed = 30;
/// A client glides a creature to its corrected place when that is within this many pixels.
inline int multiplayerNPCSmoothingRange = 300;

inline int teamNamePlateDistance = 2000;
inline int teamCooldownLen = 300;
inline int PlayerOverheadChatMessageDisplayTime = 400;

/// The number of servers remembered, the most recent first. An empty world name marks a free slot.
inline constexpr int maxMP = 10;
inline Array<std::string, maxMP> recentWorld{};
inline Array<std::string, maxMP> recentIP{};
inline Array<int, maxMP> recentPort{};
inline Array<int, maxMP> recentSizeX{};
inline Array<std::int16_t, maxMP> recentGameMode{};
inline Array<bool, maxMP> recentHardMode{};
inline Array<bool, maxMP> recentCrimson{};
inline Array<bool, maxMP> recentFavorite{};

} // namespace sod::Main

// The role this process plays in a network game.
#pragma once

namespace sod::Main {

// The values of netMode. Bit 0 says "has a client connection" and bit 1 "serves others".
inline constexpr int kSinglePlayer = 0;
inline constexpr int kClientOnly = 1;
inline constexpr int kHostOnly = 2;
inline constexpr int kClientHost = 3;

inline int netMode = kSinglePlayer;

/// This process is a dedicated server: no window, no sound and no player of its own.
inline bool dedServ = false;

/// Connected to a game hosted elsewhere.
inline bool NetClientOnly() {
    return netMode == kClientOnly;
}

/// Has a client connection, to another device or to itself.
inline bool NetClient() {
    return (netMode & kClientOnly) != 0;
}

/// Serves others and has no client connection of its own.
inline bool NetHostOnly() {
    return netMode == kHostOnly;
}

/// Serves others.
inline bool NetHost() {
    return (netMode & kHostOnly) != 0;
}

/// Serves others and plays too.
inline bool NetClientHost() {
    return netMode == kClientHost;
}

/// Decides what happens in the world; true in single player too.
inline bool LogicHost() {
    return !NetClientOnly();
}

/// Shows the world to a player; true in single player too.
inline bool LogicClient() {
    return !NetHostOnly();
}

} // namespace sod::Main

// Many players in one process, to load a server with. They speak through the game's own messages, and have no world.
#pragma once

namespace sod::playtest {

/// What a crowd does once it has joined: it walks to and fro, sends as fast as it can, or stops listening.
enum class CrowdManners { Walking, Flooding, Deaf };

/// Joins that many players to the game on a port of this machine, lets them play, and prints how they fared.
void SendCrowd(int port, int size, int seconds, CrowdManners manners);

} // namespace sod::playtest

#pragma once

namespace sod {
class Projectile;
}

namespace sod::NetMessage {

/// Sends a joining client the world around its spawn points, and then all that lives and lies in it, over as many ticks
/// as that takes. `ownSpawn` is the client's own spawn tile; one outside the world, such as (-1, -1), is left out.
void SendWorldTo(int client, Point ownSpawn);
/// Sends a client that now hears everything what has changed since it was sent the world.
void SendMissedNews(int client);
/// Whether everybody is to know of a projectile, wherever they are, and whoever joins later as well.
bool IsThereToStay(const Projectile& projectile);

} // namespace sod::NetMessage

// A player can come out of a portal anywhere, so the server sends the world around portals ahead of time.

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/Netplay.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/PortalHelper.h"

namespace sod::PortalHelper {

// Collects the map sections within `fluff` of a portal bolt or gate that the client still lacks,
// leaving out those in `dontInclude`. The list is emptied first, so its earlier contents are lost.
void SyncPortalsOnPlayerJoin(int plr, int fluff, const List<Point>& dontInclude, List<Point>& portalSections) {
    portalSections.Clear();
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& projectile = Main::projectile[slot];
        // Bolts count as well as gates, since a gate may soon open where one lands.
        if (!projectile.active ||
            (projectile.type != ProjectileID::PortalGunBolt && projectile.type != ProjectileID::PortalGunGate)) {
            continue;
        }
        const Point cell = projectile.Center().ToTileCoordinates();
        const Point middle(Netplay::GetSectionX(cell.X), Netplay::GetSectionY(cell.Y));
        // Both bounds are clamped to the world: with a `fluff` of 1, a portal in section column 0
        // gives columns 0 and 1.
        for (int x = Max(middle.X - fluff, 0); x <= Min(middle.X + fluff, Main::maxSectionsX - 1); ++x) {
            for (int y = Max(middle.Y - fluff, 0); y <= Min(middle.Y + fluff, Main::maxSectionsY - 1); ++y) {
                if (!Netplay::Clients[plr].TileSections(x, y) && !dontInclude.Contains(Point(x, y))) {
                    portalSections.Add({x, y});
                }
            }
        }
    }
}

void SyncPortalSections(Vector2 portalPosition, int fluff) {
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        if (Main::player[slot].active) {
            // The check is made around the portal, not around the player.
            RemoteClient::CheckSection(slot, portalPosition, fluff);
        }
    }
}

} // namespace sod::PortalHelper

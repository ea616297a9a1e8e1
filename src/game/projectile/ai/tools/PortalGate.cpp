// One of a player's two portals. It stands for as long as its owner is near and the tiles behind it hold.

#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {
namespace {

// Keeps a portal alive one step at a time: each call renews a short lifetime, then kills the gate
// if its owner or the surface behind it no longer qualifies. Only a gate that passes both tests
// goes on to sync, fade in, shine and animate. The surface angle comes from ai[0] and the portal's
// number, which picks its colour, from ai[1].
constexpr int kNobody = 255;

// A gate in slot 255 has no player to lose, so it is left standing before any owner is looked up.
bool IsAbandoned(const Projectile& gate) {
    if (gate.owner == kNobody) {
        return false;
    }
    const Player& owner = OwnerOf(gate);
    return !owner.active || owner.dead || gate.Distance(owner.Center()) > 12800;
}

bool Stands(const Projectile& gate, float surfaceAngle) {
    const auto [x, y] = gate.Center().ToTileCoordinates();
    return WorldGen::InWorld(x, y, Lighting::OffScreenTiles) &&
           PortalHelper::SupportedTilesAreFine(gate.Center(), surfaceAngle);
}

} // namespace

void AI_114_PortalGate(Projectile& projectile) {
    const float surfaceAngle = projectile.ai[0];
    const int portal = ToInt(projectile.ai[1]);
    // Renewed on every call, so the gate does not run out of time while this code runs.
    projectile.timeLeft = 3;
    if (IsAbandoned(projectile) || !Stands(projectile, surfaceAngle)) {
        projectile.Kill();
        return;
    }
    if (Main::NetHost() && FirstTime(projectile.localAI[0])) {
        PortalHelper::SyncPortalSections(projectile.Center(), 1);
    }

    FadeIn(projectile, 25);
    // Alpha 0 is fully opaque, so the light waits for the end of the fade.
    if (projectile.alpha == 0) {
        Lighting::AddLight(projectile.Center() + projectile.velocity * 3,
                           PortalHelper::GetPortalColor(projectile.owner, portal).ToVector3() * 0.5f);
    }
    Animate(projectile, 6);
    projectile.rotation = surfaceAngle - MathHelper::PiOver2;
}

} // namespace sod::ProjectileAI

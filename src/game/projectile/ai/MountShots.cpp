// The crosshair by which two mounts are aimed, and the laser of one of them.
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/View.h"

namespace sod::ProjectileAI {
namespace {

/// Where the crosshair is from the player's corner, for the other machines.
struct Crosshair {
    Projectile& projectile;

    Vector2 offset() const { return {projectile.ai[0], projectile.ai[1]}; }
    void SetOffset(Vector2 offset) const {
        projectile.netUpdate |= offset != Vector2(projectile.ai[0], projectile.ai[1]);
        projectile.ai[0] = offset.X;
        projectile.ai[1] = offset.Y;
    }
};

void AimWithCursor(Crosshair crosshair, Player& player) {
    Projectile& projectile = crosshair.projectile;
    projectile.position = Main::MouseWorld();
    crosshair.SetOffset(projectile.position - player.position);
    player.mount.AimAbility(player, projectile.position);
    if (!player.channel) {
        player.mount.UseAbility(player, projectile.position, false);
        projectile.Kill();
    }
}

/// The rider's own machine decides; here the mount only looks the part.
void AimLikeRider(Crosshair crosshair, Player& player) {
    Projectile& projectile = crosshair.projectile;
    Mount& mount = player.mount;
    projectile.position = player.position + crosshair.offset();
    if (mount.Type() == MountID::Zorirar && !mount.AbilityCharging()) {
        mount.StartAbilityCharge(player);
    } else if (mount.Type() == MountID::Drill && !mount.AbilityActive()) {
        mount.UseAbility(player, projectile.position, true);
    }
    mount.AimAbility(player, projectile.position);
}

} // namespace

void AI_074_MountLaser(Projectile& projectile) {
    // The laser crosses its whole path in its first tick, and then stands there as a fading streak.
    if (projectile.extraUpdates != 1) {
        return;
    }
    float& brightness = projectile.localAI[0];
    float& fading = projectile.localAI[1];
    brightness *= fading;
    fading -= 0.001f;
    if (brightness < 0.01f) {
        projectile.Kill();
    }
}

void AI_076_MountCrosshair(Projectile& projectile) {
    Player& player = OwnerOf(projectile);
    player.heldProj = projectile.whoAmI;
    const int wanted = projectile.type == ProjectileID::DrillMountCrosshair ? MountID::Drill : MountID::Zorirar;
    if (!player.mount.Active() || player.mount.Type() != wanted) {
        projectile.Kill();
    } else if (IsOwnedHere(projectile)) {
        AimWithCursor({projectile}, player);
    } else {
        AimLikeRider({projectile}, player);
    }
}

} // namespace sod::ProjectileAI

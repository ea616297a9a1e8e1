// Things that mark a place: the void lens, a star that is about to fall, and what comes out of a toilet.

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/VoidLensHelper.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/sky/Star.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod::ProjectileAI {
namespace {

// Three separate effects that share no state. The lens keeps itself the only one of its owner and
// hands its work to a helper. The star's mark waits through the night, shows a star in the sky
// once on each screen, and then has its owner swap it for the real falling star. The toilet's puff
// lives a few ticks and throws drops and gore.
struct FallingStarMark {
    static constexpr float kDelay = 180;
    Projectile& mark;

    /// In the world's time, which may run faster or stand still.
    float& time() const { return mark.ai[0]; }
    /// A player's slot, or -1.
    int target() const { return ToInt(mark.ai[1]); }
    // Kept in localAI, since each machine decides for itself whether it has shown the star.
    float& isShown() const { return mark.localAI[0]; }
};

void DropStar(FallingStarMark star) {
    Projectile& mark = star.mark;
    // With no valid target the star keeps the mark's own course.
    if (star.target() >= 0 && star.target() < Main::maxPlayers) {
        const bool isLeftOfPlayer = mark.Center().X < Main::player[star.target()].Center().X;
        // Keeps about a third of the sideways speed and turns it towards the player: -10 becomes
        // 3.5 when the player is to the right.
        mark.velocity.X = Abs(mark.velocity.X * 0.35f) * (isLeftOfPlayer ? 1.0f : -1.0f);
    }
    Projectile::NewProjectile(mark.GetProjectileSource_FromThis(), mark.position, mark.velocity,
                              ProjectileID::FallingStar, 1000, 10, Main::myPlayer());
    mark.Kill();
}

void PuffOut(const Projectile& toilet) {
    const Vector2 cloud = Vector2(0, -3) + Main::rand().NextVector2Circular(1, 1);
    // The upper bound is left out of the draw, so 1 is added to include the last puff. This relies
    // on the puffs having consecutive ids.
    const int type = Main::rand().Next(GoreID::BrownPuff1, GoreID::BrownPuff3 + 1);
    Gore::NewGoreDirect(toilet.Center(), {}, type).velocity = {cloud.X, -Abs(cloud.Y)};
}

} // namespace

/// A player has one lens at a time.
void AI_154_VoidLens(Projectile& projectile) {
    Main::CurrentFrameFlags::HadAnActiveInteractibleProjectile = true;
    if (IsOwnedHere(projectile)) {
        bool isReplaced = false;
        ForEachSibling(projectile, [&](Projectile& other) {
            // The loop cannot be left early, so once this lens has lost, the remaining siblings
            // are skipped and stay alive.
            if (isReplaced) {
                return;
            }
            // The lens with more time left wins, which favours the newer one. On a tie this one
            // stays.
            isReplaced = projectile.timeLeft < other.timeLeft;
            (isReplaced ? projectile : other).Kill();
        });
        if (isReplaced) {
            return;
        }
    }
    projectile.velocity *= 0.94f;
    projectile.direction = 1;
    Animate(projectile, 5);
    // Fades in over about 34 ticks.
    if (projectile.Opacity() < 1) {
        projectile.SetOpacity(projectile.Opacity() + 0.03f);
    }
    VoidLensHelper(projectile).Update();
}

void AI_148_StarSpawner(Projectile& projectile) {
    const FallingStarMark star{projectile};
    // Daylight ends the mark before its star drops, except in a remix world.
    if (Main::dayTime && !Main::remixWorld) {
        projectile.Kill();
        return;
    }
    star.time() += ToFloat(Main::dayRate);
    // FirstTime is tested before the height, so the one chance is used up even if the local player
    // is underground at that moment.
    if (!Main::NetHostOnly() && FirstTime(star.isShown()) &&
        ToDouble(Main::LocalPlayer().position.Y) < Main::worldSurface * kTileSize) {
        Star::StarFall(projectile.position.X);
    }
    // One machine makes the star; otherwise there would be a copy from each.
    if (IsOwnedHere(projectile) && star.time() >= FallingStarMark::kDelay) {
        DropStar(star);
    }
}

void AI_153_ToiletPop(Projectile& projectile) {
    float& age = projectile.ai[0];
    // Ages 0 to 10 each throw drops, so the effect runs for 11 ticks and is removed on the next.
    if (age > 10) {
        projectile.Kill();
        return;
    }
    const bool isFirst = age++ == 0;
    for (int i = 0; i < (isFirst ? 6 : 2); i++) {
        Dust& drop = Emit({projectile.Center(), 3, 6}, {.type = DustID::BrownSmoke, .speed = {0, -2}, .size = 0.8f});
        // Halves the sideways speed and forces the drop upwards. Taking one step off its position
        // next makes its first move bring it to the place where it was made.
        drop.velocity = {drop.velocity.X / 2, -Abs(drop.velocity.Y)};
        drop.position -= drop.velocity;
    }
    if (isFirst || OneIn(5)) {
        PuffOut(projectile);
    }
}

} // namespace sod::ProjectileAI

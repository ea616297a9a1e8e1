// The hydra, the spider's nest and the little watcher: they stand where they were put, aim their heads and shoot.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/death/Blasts.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Runs one step of a standing sentry: it lets the sentry fall, picks the nearest enemy in view,
// turns the head and fires when the reload has run out. AI_053 drives the helpers through a
// Turret, a view that keeps no state of its own and names slots of the projectile's ai and
// localAI. Aim must come before Fire, since the elevation it returns picks the muzzle. The reload
// drops at the end of the step, after Fire may have set it anew.
struct Turret {
    Projectile& sentry;

    /// Ready to fire at 0.
    float& reload() const { return sentry.ai[0]; }
    /// The slot of what the watcher looks at, which its drawing shows.
    float& watched() const { return sentry.ai[1]; }
    float& hasStarted() const { return sentry.localAI[0]; }
    float& hasYetToFire() const { return sentry.localAI[1]; }
    /// Steps for which the head holds still after a turn.
    int& hold() const { return sentry.frameCounter; }

    bool IsWatcher() const { return sentry.type == HoundiusShootius; }
};

struct Gun {
    int shot;
    float speed;
    float reload;
};

// The reload is the true distance between shots: Fire sets 60, the same step makes it 59, and the
// next shot comes 60 steps after the last. Types not named here get the watcher's gun.
Gun GunOf(int type) {
    switch (type) {
    case FrostHydra:
        return {FrostBlastFriendly, 6, 60};
    case SpiderHiver:
        return {SpiderEgg, 9, 60};
    default:
        return {HoundiusShootiusFireball, 8.5f, 90};
    }
}

void Arrive(const Turret& turret) {
    Projectile& sentry = turret.sentry;
    turret.hasYetToFire() = 1;
    // Holds the first shot back for 120 steps, longer than the reload of any gun here. Aim tells
    // this wait from a real reload by hasYetToFire.
    turret.reload() = 120;
    SoundEngine::PlaySound(SoundID::Item46, sentry.position);
    const DustArea ground(sentry.position + Vector2(0, 16), sentry.width, sentry.height - 16);
    if (sentry.type == FrostHydra) {
        for (int i = 0; i < 80; i++) {
            Emit(ground, {.type = DustID::FrostHydra, .pace = 2, .noGravity = true}).scale *= 1.15f;
        }
    } else if (sentry.type == SpiderHiver) {
        sentry.frame = 4;
        ProjectileDeaths::EmitVenom(ground, 40);
    } else {
        // Slot 0 is a real enemy, so "nobody" needs -1.
        turret.watched() = -1;
        sentry.frame = 0;
        for (int i = 0; i < 30; i++) {
            Emit({sentry.Center() - Vector2(25, 30), 50, 60}, {.type = DustID::Fireworks, .pace = 2, .noGravity = true})
                .scale *= 0.5f;
        }
    }
}

/// How steeply the head looks up, from 0 to 4.
int Elevation(Vector2 way) {
    if (way.Y > 0) {
        return 0;
    }
    const float across = Abs(way.X);
    const float up = Abs(way.Y);
    // The steeper test comes first because it implies the next. With across 10 and up 25 the
    // result is 3, with across 25 and up 10 it is 1, and equal sides give 2.
    return up > 3 * across ? 4 : up > 2 * across ? 3 : across > 3 * up ? 0 : across > 2 * up ? 1 : 2;
}

/// Turns the head to the prey. While it holds still, the shot leaves level.
int Aim(const Turret& turret, const NPC& prey) {
    Projectile& sentry = turret.sentry;
    turret.hold() = Max(turret.hold() - 1, 0);
    if (turret.hold() > 0) {
        return 0;
    }
    const Vector2 way = prey.Center() - sentry.Center();
    const int elevation = Elevation(way);
    const int side = way.X < 0 ? -1 : 1;
    int frame = elevation;
    if (sentry.type == FrostHydra) {
        // The hydra has two frames for each elevation, the odd one with its mouth open: elevation
        // 3 is frame 6 or 7. The mouth stays open while the reload runs from 59 down to 41. The
        // wait after arrival also exceeds 40, hence the second test.
        const bool hasJustFired = turret.reload() > 40 && turret.hasYetToFire() == 0;
        frame = elevation * 2 + (hasJustFired ? 1 : 0);
    }
    if (frame != sentry.frame || side != sentry.spriteDirection) {
        // A change of mouth counts as a turn too. A hold of 8 keeps the head still for the next 7
        // steps; the shorter 4 applies when this same step fires.
        turret.hold() = turret.reload() <= 0 ? 4 : 8;
    }
    sentry.frame = frame;
    sentry.spriteDirection = side;
    return elevation;
}

Vector2 MuzzleOf(const Turret& turret, int elevation) {
    const Projectile& sentry = turret.sentry;
    if (turret.IsWatcher()) {
        return sentry.Center() - Vector2(0, 16);
    }
    // Indexed by elevation and drawn for a head that looks right. To the left X is mirrored and
    // moved by 10: elevation 3 gives 14 on the right and -4 on the left.
    constexpr Vector2 kMuzzles[] = {{24, 12}, {24, 0}, {24, -2}, {14, -6}, {2, -14}};
    const Vector2 muzzle = kMuzzles[elevation];
    const int side = sentry.spriteDirection;
    return sentry.Center() + Vector2(muzzle.X * side + (side == -1 ? 10 : 0), muzzle.Y);
}

void Fire(const Turret& turret, const NPC& prey, int elevation) {
    Projectile& sentry = turret.sentry;
    const Gun gun = GunOf(sentry.type);
    turret.reload() = gun.reload;
    turret.hasYetToFire() = 0;
    sentry.netUpdate = true;
    // The reload above restarts wherever this runs, but the shot is made only by the owner's side,
    // so that it does not appear once per machine.
    if (IsOwnedHere(sentry)) {
        const Vector2 muzzle = MuzzleOf(turret, elevation);
        Projectile::NewProjectile(sentry.GetProjectileSource_FromThis(), muzzle,
                                  WithLength(prey.Center() - muzzle, gun.speed), gun.shot, sentry.damage,
                                  sentry.knockBack, Main::myPlayer());
    }
}

/// Shows the others whom the watcher looks at.
void Watch(const Turret& turret, const NPC* prey) {
    const float slot = prey == nullptr ? -1 : ToFloat(prey->whoAmI);
    if (turret.IsWatcher() && turret.watched() != slot) {
        // Written and sent only on a change, which spares a network update on steps where the prey
        // stays the same.
        turret.watched() = slot;
        turret.sentry.netUpdate = true;
    }
}

} // namespace

void AI_053(Projectile& projectile) {
    const Turret turret{projectile};
    if (FirstTime(turret.hasStarted())) {
        Arrive(turret);
    }
    // X is zeroed each step, so a push cannot slide the sentry along; only the fall builds up.
    projectile.velocity = {0, Min(projectile.velocity.Y + 0.2f, kTerminalSpeed)};

    // Distance is the sum of both offsets: an enemy 600 across and 500 up counts as 1100, though
    // it is about 781 away in a straight line.
    const NPC* prey = ChoosePrey(
        projectile, 1000, 1000, [&](const NPC& npc) { return ManhattanLength(npc.Center() - projectile.Center()); },
        [&](const NPC& npc) { return Collision::CanHit(projectile, npc); });
    Watch(turret, prey);
    if (prey != nullptr) {
        const int elevation = turret.IsWatcher() ? 0 : Aim(turret, *prey);
        if (turret.reload() <= 0) {
            Fire(turret, *prey, elevation);
        }
    } else if (!turret.IsWatcher() && turret.reload() <= 60 && projectile.frame % 2 == 1) {
        // The mouth closes.
        projectile.frame--;
    }
    turret.reload() -= turret.reload() > 0 ? 1 : 0;
}

} // namespace sod::ProjectileAI

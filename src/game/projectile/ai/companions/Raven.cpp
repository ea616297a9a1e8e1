// The raven rams its prey with its own body, falls back after each hit, and dives again.

#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

// The other mode is 0, in which the raven looks for prey and collides with tiles.
constexpr float kReturning = 1;

struct Raven {
    /// What a hit leaves in `recoil`.
    static constexpr float kHasJustHit = -1;

    Projectile& bird;
    Player& owner;

    float& mode() const { return bird.ai[0]; }
    /// Steps until it dives again.
    float& recoil() const { return bird.ai[1]; }
};

// Frames 0 to 3 belong to Flock and 4 to 7 to Attack. A frame outside the current four snaps to
// the first, which also handles the switch between them. Below a sideways speed of 0.2 the facing
// is kept, so the sprite doesn't flicker.
void Pose(Projectile& bird, int firstFrame) {
    bird.rotation = bird.velocity.X * 0.05f;
    if (++bird.frameCounter > 3) {
        bird.frameCounter = 0;
        bird.frame++;
    }
    if (bird.frame < firstFrame || bird.frame >= firstFrame + 4) {
        bird.frame = firstFrame;
    }
    if (Abs(bird.velocity.X) > 0.2f) {
        bird.spriteDirection = -bird.direction;
    }
}

void Attack(const Raven& raven, const NPC& prey) {
    Projectile& bird = raven.bird;
    // A hit sets the count to 17 and the next line takes one off in the same step. The raven does
    // no damage until it reaches 0, on the seventeenth step.
    raven.recoil() = raven.recoil() == Raven::kHasJustHit ? 17 : raven.recoil();
    raven.recoil() -= raven.recoil() > 0 ? 1 : 0;
    bird.friendly = raven.recoil() == 0;
    if (bird.friendly) {
        const Vector2 way = prey.Center() - bird.Center();
        // Within 100 it aims for a speed of 10 instead of 16, which lets it turn more tightly near
        // its prey.
        BlendVelocity(bird, WithLength(way, way.Length() < 100 ? 10 : 16), 15);
    } else if (ManhattanLength(bird.velocity) < 10) {
        bird.velocity *= 1.05f;
    }
    Pose(bird, 4);
}

void Flock(const Raven& raven) {
    Projectile& bird = raven.bird;
    bird.friendly = false;
    const Vector2 way = raven.owner.Center() + kAboveOwner - bird.Center();
    const float distance = way.Length();
    const bool returns = raven.mode() == kReturning;
    // The return ends only once the body is clear of solid tiles, because leaving this mode turns
    // tile collision back on and the raven would be stuck.
    if (returns && distance < 100 && !Collision::SolidCollision(bird.position, bird.width, bird.height)) {
        raven.mode() = 0;
    }
    if (distance > kTeleportDistance) {
        bird.SetCenter(raven.owner.Center());
    }
    if (distance > 70) {
        // Beyond 100 it flies at 15 when returning and 12 otherwise; between 70 and 100, at 12 and
        // 8.
        const float speed = distance > 100 ? (returns ? 15 : 12) : returns ? 12 : 8;
        BlendVelocity(bird, WithLength(way, speed), 21);
    } else {
        // A velocity of zero would stay zero under the multiplication below, so the raven gets a
        // small push first.
        if (bird.velocity == Vector2::Zero) {
            bird.velocity = {-0.15f, -0.05f};
        }
        bird.velocity *= 1.01f;
    }
    Pose(bird, 0);
}

} // namespace

void AI_054(Projectile& projectile) {
    const Raven raven{projectile, OwnerOf(projectile)};
    LiveByBuff(projectile);
    KeepApart(projectile, ToFloat(projectile.width), 0.05f);
    const auto distanceTo = [&](const Entity& entity) {
        return ManhattanLength(entity.Center() - projectile.Center());
    };
    // This reads what the last step left behind. A raven in a fight may go 1400 from its owner, an
    // idle one 500, before it must return.
    const bool attacks = raven.recoil() != 0 || projectile.friendly;
    if (distanceTo(raven.owner) > (attacks ? 1400 : 500)) {
        raven.mode() = kReturning;
    }
    projectile.tileCollide = raven.mode() != kReturning;

    const NPC* prey = nullptr;
    // A returning raven looks for no prey, so it can't be drawn away again before it is back with
    // its owner.
    if (raven.mode() == 0) {
        prey = ChoosePrey(projectile, 900, 900, distanceTo,
                          [&](const NPC& npc) { return Collision::CanHit(projectile, npc); });
    }
    if (prey != nullptr) {
        Attack(raven, *prey);
    } else {
        Flock(raven);
    }
}

} // namespace sod::ProjectileAI

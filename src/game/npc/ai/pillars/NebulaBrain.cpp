// The brain of the nebula pillar: sends out three eyes, drifts after its target and keeps turning up somewhere else.
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/pillars/Young.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

constexpr float kTeleportTicks = 480;
constexpr float kVanishing = 1;

// ai[3] serves two purposes: it is the row of the destination while the brain fights and the ticks
// it has left while it vanishes. The two must not overlap, which is why the slots are cleared when
// the vanishing begins.
struct Brain : NebulaBrainView<NPC> {
    float& teleportTicks() const { return npc.ai[0]; }
    bool IsVanishing() const { return npc.ai[1] == kVanishing; }
    Vector2 destination() const { return Vector2(npc.ai[2], npc.ai[3]) * kTileSize; }
    // Zero stands for none, so column 0 or row 0 of the world cannot be a destination.
    bool HasDestination() const { return npc.ai[2] != 0 && npc.ai[3] != 0; }
    float& ticksLeft() const { return npc.ai[3]; }
    /// Ticks spent in front of its target, almost still.
    float& watchTicks() const { return npc.localAI[0]; }
    float& eyeTicks() const { return npc.localAI[2]; }
    float& hasFlashed() const { return npc.localAI[3]; }
};

void Flash(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::Item8, npc.Center());
    for (int mote = 0; mote < 20; ++mote) {
        Dust& dust = BodyDust(npc, DustID::PinkTorch, {}, 0, {}, 2.5f);
        dust.velocity *= 3;
        dust.noGravity = true;
    }
}

/// One a second over its first three.
void ReleaseEyes(Brain brain) {
    const NPC& npc = brain.npc;
    if (brain.eyeTicks() >= 180) {
        return;
    }
    // Fires at counts 60, 120 and 180. The brain's slot goes along in ai1, by which DelayEyes
    // later recognises its own eyes.
    if (ToInt(++brain.eyeTicks()) % 60 == 0 && Main::LogicHost()) {
        Shoot(npc, npc.Center(), ThrowYoung({4, 2.5f}),
              {.type = ProjectileID::NebulaEye, .damage = 0, .ai1 = ToFloat(npc.whoAmI)});
    }
}

void Vanish(Brain brain) {
    // The countdown has to be set before it is first lowered, as it arrives here as 0 and the
    // brain would be gone at once. From 3 it falls to 2, 1 and 0, so it disappears in the third
    // tick.
    if (brain.hasFlashed() == 0) {
        brain.hasFlashed() = 1;
        brain.ticksLeft() = 3;
        Flash(brain.npc);
    }
    if (--brain.ticksLeft() <= 0) {
        brain.npc.active = false;
        brain.npc.netUpdate = true;
    }
}

/// Comes closer, or hovers. Tells whether it has a good view.
bool Approach(NPC& npc) {
    constexpr float kWatchDistance = 400;
    // Measured from a point 20 ahead of the centre, on the side it faces, and 6 below it.
    const Vector2 way = npc.TargetPlayer().Center() - (npc.Center() + Vector2(20 * npc.direction, 6));
    const bool isNear = way.Length() <= kWatchDistance && SeesTargetCenter(npc);
    if (isNear) {
        npc.velocity *= 0.98f;
    } else {
        // The wanted velocity is the way itself, cut to a length of 7, so it slows down over the
        // last few pixels.
        Blend(npc, Vector2::Zero.MoveTowards(way, 7), 29);
    }
    return isNear;
}

// Flashes at the old place and then at the new one, so the position must change between the two.
// Clearing the slots uses up the destination, without which it would jump again in each tick.
void Teleport(Brain brain) {
    NPC& npc = brain.npc;
    Flash(npc);
    npc.SetCenter(brain.destination());
    npc.velocity = {};
    npc.ai[2] = 0;
    npc.ai[3] = 0;
    Flash(npc);
}

/// Holds back the eyes, unless one is waiting already.
void DelayEyes(const NPC& npc) {
    List<Projectile*> eyes;
    // The eyes are gathered first and changed afterwards, because a single waiting eye, one below
    // zero, calls off the delay for all of them.
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        Projectile& shot = Main::projectile[slot];
        if (shot.active && shot.type == ProjectileID::NebulaEye && shot.ai[1] == npc.whoAmI) {
            if (shot.ai[0] < 0) {
                return;
            }
            eyes.Add(&shot);
        }
    }
    for (Projectile* eye : eyes) {
        eye->ai[0] -= 30;
        eye->netUpdate = true;
    }
}

void ChooseDestination(Brain brain) {
    NPC& npc = brain.npc;
    const Point target = npc.TargetPlayer().Center().ToTileCoordinates();
    Vector2 spot;
    // The spot is in cells, and destination() turns it into pixels. Nothing moves yet: the jump
    // follows in the next tick, when the slots are seen to be filled. If no spot is found they
    // stay empty, and the next attempt comes after another 480 ticks.
    if (npc.AI_AttemptToFindTeleportSpot(spot, target.X, target.Y, 20, 12, 1, true, true)) {
        npc.ai[1] = 20;
        npc.ai[2] = spot.X;
        npc.ai[3] = spot.Y;
        DelayEyes(npc);
    }
    npc.netUpdate = true;
}

} // namespace

void AI_097_NebulaBrain(NPC& npc) {
    const Brain brain{npc};
    ReleaseEyes(brain);
    if (brain.isStartled() == 1) {
        brain.isStartled() = 0;
        if (OneIn(6)) {
            // Fills the timer, so the host chooses a destination later in this same tick.
            brain.teleportTicks() = kTeleportTicks;
        }
    }
    npc.TargetClosest();
    const Player& target = npc.TargetPlayer();
    // Only the host decides this. Replacing all the slots also drops a waiting destination, whose
    // row would otherwise be read as ticks left.
    if (Main::LogicHost() && !brain.IsVanishing() && (!target.active || target.dead)) {
        npc.ai = {0, kVanishing, 0, 0};
        npc.netUpdate = true;
    }
    npc.rotation = Abs(npc.velocity.X) * npc.direction * 0.1f;
    npc.spriteDirection = -npc.direction;
    if (brain.IsVanishing()) {
        Vanish(brain);
        return;
    }

    // Approach sets the velocity first, so that Teleport can stop the brain dead at its new place.
    const bool isNear = Approach(npc);
    if (brain.HasDestination()) {
        Teleport(brain);
    }
    if (++brain.teleportTicks() >= kTeleportTicks && Main::LogicHost()) {
        brain.teleportTicks() = 0;
        ChooseDestination(brain);
    }
    if (isNear && npc.velocity.Length() < 2 && Main::LogicHost()) {
        ++brain.watchTicks();
    }
}

} // namespace sod

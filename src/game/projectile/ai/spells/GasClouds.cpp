// Gas that lingers. Toxic clouds drift and push each other apart; a trap's burst swells and poisons whoever is in it.

#include "base/utils/Interpolation.h"
#include "content/ids/BuffID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/ProjectileTrackers.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::ProjectileAI {
namespace {

using Utils::Remap;

// Names the projectile's raw ai slots. It holds a reference, so a Gas passed by value still writes
// to the same cloud, and a const Gas can change it too.
struct Gas {
    Projectile& cloud;

    float& age() const { return cloud.ai[0]; }
    // Fast ageing adds 3 per step instead of 1, so a cloud with a life of 260 ends on its 87th
    // step, when its age reaches 261.
    bool AgesFast() const { return cloud.ai[1] >= 1; }
    float& spin() const { return cloud.localAI[0]; }
    float& ticksToPulse() const { return cloud.localAI[1]; }

    bool IsTrap() const { return cloud.type == ProjectileID::GasTrap; }
    float Life() const { return IsTrap() ? 80.0f : 260.0f; }
    float Progress() const { return age() / Life(); }
};

bool IsToxicCloud(const Projectile& projectile) {
    // This needs the ids from ToxicCloud to ToxicCloud3 to stay in one unbroken run.
    return projectile.type >= ProjectileID::ToxicCloud && projectile.type <= ProjectileID::ToxicCloud3;
}

void ShowBurst(Projectile& cloud) {
    // AI_092 adds the direction to spin and takes a spin of 0 to mean that the burst is still to
    // be shown. With a direction of 0 the spin would never move and the burst would repeat every
    // step.
    if (cloud.direction == 0) {
        cloud.direction = 1;
    }
    ParticleOrchestrator::RequestParticleSpawn(/*clientOnly=*/true, ParticleOrchestraType::GasTrap,
                                               {.PositionInWorld = cloud.Center()});
}

/// `density` is how much of the cloud's full opacity shows.
void SetDensity(Projectile& cloud, float density, float opacity) {
    // Alpha runs the other way from density: full density at an opacity of 0.85 leaves 0.15 * 255,
    // about 38.
    cloud.alpha = ToInt(Clamp((1 - density * opacity) * 255, 0.0f, 255.0f));
}

void Swell(Gas gas) {
    Projectile& cloud = gas.cloud;
    const float progress = gas.Progress();
    if (gas.IsTrap()) {
        // The trap grows from 50 to 300 pixels across during the first 95% of its life. It fades
        // in over the first 20 of its 80 ticks of age and out over the last 20.
        cloud.scale = Remap(progress, 0, 0.95f, 1, 6);
        cloud.Resize(ToInt(cloud.scale * 50), ToInt(cloud.scale * 50));
        SetDensity(cloud, Remap(progress, 0, 0.25f, 0, 1) * Remap(progress, 0.75f, 1, 1, 0), 0.85f);
    } else {
        // A toxic cloud is densest at 30% of its life, age 78 of 260, and thins out from there to
        // the end.
        SetDensity(cloud, Remap(progress, 0, 0.3f, 0, 1) * Remap(progress, 0.3f, 1, 1, 0), 0.7f);
    }
}

/// Once in a pass over all projectiles, the first cloud lists them all.
void ListClouds() {
    // A filled list is used as it stands, which spares each further cloud a scan of every slot.
    if (Main::ai92Projectiles.Count() > 0) {
        return;
    }
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& other = Main::projectile[slot];
        if (other.active && IsToxicCloud(other)) {
            Main::ai92Projectiles.Add(slot);
        }
    }
}

void PushApart(Projectile& cloud) {
    for (const int slot : Main::ai92Projectiles) {
        Projectile& other = Main::projectile[slot];
        if (slot == cloud.whoAmI || !cloud.Hitbox().Intersects(other.Hitbox())) {
            continue;
        }
        Vector2 way = other.Center() - cloud.Center();
        if (way == Vector2::Zero) {
            // Two clouds on the same spot have no direction between them, so slot order decides.
            // The lower slot is sent towards (-1, 1) whichever of the two is running, so their
            // pushes add up instead of cancelling.
            way = slot < cloud.whoAmI ? Vector2(-1, 1) : Vector2(1, -1);
        }
        const Vector2 push = way.SafeNormalize(Vector2::UnitX) * 0.005f;
        // Six tenths of a 0.005 push changes each velocity by 0.003. Both clouds of a pair are
        // moved here, and the pair is met again when the other cloud takes its turn.
        cloud.velocity = Vector2::Lerp(cloud.velocity, cloud.velocity - push, 0.6f);
        other.velocity = Vector2::Lerp(other.velocity, other.velocity + push, 0.6f);
    }
}

void Poison(Gas gas) {
    constexpr int kPoisonTime = 2940;
    const Vector2 centre = gas.cloud.Center();
    // The reach grows from nothing to 180 pixels in the first fifth of the trap's life, 16 ticks
    // of age, and is not tied to the hitbox that Swell sets.
    const float radius = Remap(gas.Progress(), 0, 0.2f, 0, 1) * 180;
    // The count is lowered before it is tested, so the step that brings it to 0 also poisons. From
    // 15 that makes one pulse every 15 steps, and a count that starts at 0 pulses at once.
    if (gas.ticksToPulse() > 0) {
        gas.ticksToPulse()--;
    }
    if (gas.ticksToPulse() > 0) {
        return;
    }
    gas.ticksToPulse() = 15;

    // Players and creatures are handled under separate net checks: a pure host skips the players,
    // and a pure client stops before the creatures.
    if (!Main::NetHostOnly()) {
        ForEachOwnPlayer([&](Player& player) {
            if (player.active && !player.DeadOrGhost() && player.Distance(centre) <= radius) {
                player.AddBuff(BuffID::Poisoned, kPoisonTime);
            }
        });
    }
    if (Main::NetClientOnly()) {
        return;
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (npc.active && !npc.buffImmune[BuffID::Poisoned] && npc.Distance(centre) <= radius) {
            npc.AddBuff(BuffID::Poisoned, kPoisonTime);
        }
    }
}

} // namespace

void AI_092(Projectile& projectile) {
    const Gas gas{projectile};
    projectile.tileCollide = false;
    if (gas.IsTrap() && !Main::NetClientOnly() && gas.spin() == 0) {
        ShowBurst(projectile);
    }

    gas.age() += gas.AgesFast() ? 3.0f : 1.0f;
    if (gas.age() > gas.Life()) {
        projectile.Kill();
        // Holding the age at the full life keeps Progress from reading above 1 after the kill.
        gas.age() = gas.Life();
        return;
    }

    Swell(gas);
    gas.spin() += ToFloat(projectile.direction);
    // The slot number gives neighbouring clouds different starting angles. With a direction of 1
    // or -1, a full turn takes 480 steps.
    projectile.rotation = ToFloat(projectile.whoAmI) * 0.4002029f + gas.spin() * MathHelper::TwoPi / 480;
    projectile.velocity *= gas.IsTrap() ? 0.0f : 0.96f;

    ListClouds();
    if (IsToxicCloud(projectile)) {
        PushApart(projectile);
    }

    if (gas.IsTrap()) {
        Poison(gas);
        return;
    }
    const Vector2 ahead = projectile.velocity.SafeNormalize(Vector2::Zero);
    // Tile collision is switched off above, so this probe 16 pixels ahead is what answers to
    // walls. It takes 0.5 off the speed per step, which turns a slow cloud round: 0.3 forwards
    // becomes 0.2 backwards. A cloud at rest has no direction and is left alone.
    if (Collision::IsWorldPointSolid(projectile.Center() + ahead * 16, /*treatPlatformsAsNonSolid=*/true)) {
        projectile.velocity = Vector2::Lerp(projectile.velocity, projectile.velocity - ahead, 0.5f);
    }
}

} // namespace sod::ProjectileAI

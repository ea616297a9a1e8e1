// Squirts of water, ichor and slime. They shrink as they fly, fall, and are seen by the drops they leave.

#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

/// A stream leaves the muzzle unseen and falls only after this many steps.
constexpr float kWarmUp = 3;

// The drops set behind the stream keep half its velocity and have gravity off, so they mark its
// path. About one step in eight adds a smaller stray drop that doesn't ask for noGravity.
void TrailIchor(const Projectile& stream) {
    EmitBehind(
        stream, 3, DustArea(stream).Grown(-14),
        {.type = DustID::IchorSplash, .alpha = 100, .pace = 0.1f, .push = stream.velocity * 0.5f, .noGravity = true});
    if (OneIn(8)) {
        Emit(DustArea(stream).Grown(-16),
             {.type = DustID::IchorSplash, .alpha = 100, .scale = 0.5f, .pace = 0.25f, .push = stream.velocity * 0.5f});
    }
}

void TrailWater(const Projectile& stream) {
    const DustArea core = DustArea(stream).Grown(-6);
    EmitBehind(stream, 3, core,
               {.type = DustID::WaterMagic,
                .alpha = 100,
                .scale = 1.2f,
                .pace = 0.3f,
                .push = stream.velocity * 0.5f,
                .noGravity = true});
    if (OneIn(8)) {
        Emit(core,
             {.type = DustID::WaterMagic, .alpha = 100, .scale = 0.75f, .pace = 0.5f, .push = stream.velocity * 0.5f});
    }
}

/// What a toy gun does to whoever it hits.
struct Squirt {
    int buff = BuffID::Wet;
    DustLook drop{};
    // Scale of the stray spray, which replaces the scale held in drop: water sprays at 0.65
    // against 1.2 for its trail.
    float spraySize = 0;
};

constexpr int kBuffTime = 1500;

// Looked up afresh from the type in each step past the warm-up, so nothing about the squirt is
// stored on the projectile. Other types still get the Wet buff.
Squirt SquirtOf(const Projectile& stream) {
    switch (stream.type) {
    case ProjectileID::WaterGun:
        return {BuffID::Wet, {.type = DustID::WaterDrop, .alpha = 75, .scale = 1.2f}, 0.65f};
    case ProjectileID::SlimeGun:
        return {BuffID::Slimed,
                {.type = DustID::TintableDust, .alpha = 175, .color = {0, 80, 255, 100}, .scale = 1.2f},
                1.2f};
    default:
        return {};
    }
}

/// Everybody touched in this step is hit, friends and townsfolk included.
void DouseTouched(Projectile& stream, int buff) {
    // The box is taken once and Kill doesn't leave the loops, so everybody overlapping in this
    // step gets the buff, not just the first one found.
    const Rectangle box = stream.Hitbox();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        // Creatures with a maximum life of 1 or less are passed over, as are those that can't take
        // damage.
        if (npc.active && !npc.dontTakeDamage && npc.lifeMax > 1 && box.Intersects(npc.Hitbox())) {
            npc.AddBuff(buff, kBuffTime, /*quiet=*/false);
            stream.Kill();
        }
    }
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        Player& player = Main::player[slot];
        // The owner is skipped because the stream starts out close to them and would douse its own
        // shooter.
        if (slot != stream.owner && player.active && !player.dead && box.Intersects(player.Hitbox())) {
            player.AddBuff(buff, kBuffTime, /*quiet=*/false);
            stream.Kill();
        }
    }
}

void TrailSquirt(const Projectile& stream, const Squirt& squirt) {
    // A drop type of 0 means no trail at all: neither the six drops nor the spray.
    if (squirt.drop.type == 0) {
        return;
    }

    constexpr int kDrops = 6;
    const DustArea core(stream.position + Vector2(6, 6), stream.width - 12, stream.height - 12);
    for (int i = 0; i < kDrops; i++) {
        Dust& drop = Emit(core, squirt.drop);
        // Three coin tosses add 25 each, so a water drop that starts at alpha 75 ends between 75
        // and 150, and the trail looks uneven.
        for (int thinning = 0; thinning < 3; thinning++) {
            drop.alpha += OneIn(2) ? 25 : 0;
        }
        drop.noGravity = true;
        // Works out as 0.06 of the drop's own velocity plus 0.1 of the stream's, so the drops
        // nearly stand still and draw the path.
        drop.velocity = (drop.velocity * 0.3f + stream.velocity * 0.5f) * 0.2f;
        // Overwrites the place that Emit picked. The drops are spaced by sixths of a step: at 12
        // pixels a step they lie 0, 2, 4, 6, 8 and 10 pixels behind the centre.
        drop.position = stream.Center() - stream.velocity * (ToFloat(i) / kDrops);
    }
    if (OneIn(4)) {
        DustLook spray = squirt.drop;
        spray.scale = squirt.spraySize;
        spray.pace = 0.5f;
        spray.push = stream.velocity * 0.5f;
        Emit(core, spray);
    }
}

} // namespace

void AI_012(Projectile& projectile) {
    const bool hostileShower = projectile.type == ProjectileID::GoldenShowerHostile;
    const bool shower = hostileShower || projectile.type == ProjectileID::GoldenShowerFriendly;
    if (hostileShower && FirstTime(projectile.localAI[0])) {
        SoundEngine::PlaySound(SoundID::Item17, projectile.position);
    }

    // Scale doubles as the lifetime. From a scale of 1, ichor lasts about 500 steps and the other
    // streams about 100.
    projectile.scale -= shower ? 0.002f : 0.01f;
    if (projectile.scale <= 0) {
        projectile.Kill();
    }

    float& age = projectile.ai[0];
    if (hostileShower) {
        // Puts the age past the warm-up, so the hostile shower falls and shows its trail from its
        // first step.
        age = kWarmUp + 1;
    }
    // From an age of 0, the calls that find 0, 1, 2 and 3 return here, and the fifth is the first
    // to fall and leave drops.
    if (age <= kWarmUp) {
        age++;
        return;
    }

    projectile.velocity.Y += shower ? 0.075f : 0.15f;
    if (shower) {
        TrailIchor(projectile);
    } else {
        TrailWater(projectile);
    }
}

void AI_060(Projectile& projectile) {
    projectile.scale -= 0.015f;
    if (projectile.scale <= 0) {
        projectile.velocity *= 5;
        projectile.oldVelocity = projectile.velocity;
        projectile.Kill();
    }

    float& age = projectile.ai[0];
    if (age <= kWarmUp) {
        age++;
        return;
    }

    const Squirt squirt = SquirtOf(projectile);
    // Buffs are given out on the owner's machine alone, so a hit isn't applied once per machine.
    if (IsOwnedHere(projectile)) {
        DouseTouched(projectile, squirt.buff);
    }

    const float ageing = projectile.ai[1];
    // The spawner sets the rate through ai[1]. The age is 4 after the warm-up, so at a rate of 1
    // the stream starts to fall 27 steps later, and at 0 it flies straight.
    age += ageing;
    if (age > 30) {
        projectile.velocity.Y += 0.1f;
    }
    TrailSquirt(projectile, squirt);
}

/// The drops that splash from a stream of ichor sink slowly, and their trail thins out.
void AI_096_IchorSplash(Projectile& projectile) {
    float& age = projectile.ai[0];
    // From 0 it takes 834 steps to pass 500.
    age += 0.6f;
    if (age > 500) {
        projectile.Kill();
    }

    for (const float ahead : {0.0f, 0.5f}) {
        if (OneIn(3)) {
            continue;
        }
        Dust& drop = Emit(projectile, {.type = DustID::IchorSplash, .alpha = 100, .pace = 0.1f, .noGravity = true});
        MoveHalfwayIn(drop, projectile);
        drop.position += projectile.velocity * ahead;
        // The factor goes from about 1.1 at the start to 0.475 at age 500, which is what thins the
        // trail.
        drop.scale *= (800 - age) / 800 + 0.1f;
    }
    projectile.velocity.Y += 0.008f;
}

} // namespace sod::ProjectileAI

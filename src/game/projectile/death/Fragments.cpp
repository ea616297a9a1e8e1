// Projectiles that break into a spray of others: thorns, shards, clouds, fires and whatever a bubble carries.
#include "content/ids/AllProjectiles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/entities/views/Shots.h"
#include "game/player/movement/Body.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/death/Shards.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Breaks a dying projectile into smaller ones, chosen by style first and then by type in
// DieInFragments. The handlers follow one pattern: sound, dust and gore appear on every machine,
// while new projectiles are spawned only where IsOwnedHere holds, so that each exists once.
// Fragments take their damage from the parent, whole or as a share cut down to a whole number.
// Seeds and crystals turn into types that the same switch handles when they die in turn, and those
// only leave dust.
int Share(int damage, double share) {
    return ToInt(damage * share);
}

// The seed of thorns.

constexpr int kMostThorns = 7;

/// Up to `count` creatures in sight, in random order.
int FindVictims(const Projectile& seed, int count, Array<int, kMostThorns>& victims) {
    // Takes the first matches in slot order, not the nearest, and stops at `count`, which must not
    // exceed the array's size. Entries past the returned number mean nothing.
    int found = 0;
    for (int slot = 0; slot < Main::maxNPCs && found < count; slot++) {
        const NPC& npc = Main::npc[slot];
        // The line of sight is tested last, so it is traced only for creatures that can be chased
        // and lie within 2000 pixels.
        if (npc.CanBeChasedBy(&seed, /*ignoreDontTakeDamage=*/true) && seed.Distance(npc.Center()) <= 2000 &&
            Collision::CanHitLine(seed.position, seed.width, seed.height, npc.position, npc.width, npc.height)) {
            victims[found++] = slot;
        }
    }
    // Shuffles in place from the back. The roll includes `last` itself, so an entry may stay where
    // it is; with fewer than two victims nothing happens.
    for (int last = found - 1; last > 0; last--) {
        std::swap(victims[last], victims[Main::rand().Next(last + 1)]);
    }
    return found;
}

void ShootThorns(const Projectile& seed) {
    // Gives 4 to 7 thorns, which keeps within the array.
    const int count = Main::rand().Next(4, kMostThorns + 1);
    Array<int, kMostThorns> victims{};
    int left = FindVictims(seed, count, victims);
    for (int i = 0; i < count; i++) {
        const float speed = ToFloat(Main::rand().Next(8, 15));
        Vector2 way = RandomWay();
        if (left > 0) {
            // Uses up the victims from the back, one thorn each, and the rest fly at random. With
            // 6 thorns and 2 victims, the first two are aimed and four are not.
            way = Main::npc[victims[--left]].Center() - seed.Center();
        }
        Spawn(seed, {.type = SeedlerThorn,
                     .velocity = WithLength(way, speed),
                     .damage = Share(seed.damage, 0.7),
                     .knockBack = seed.knockBack * 0.7f});
    }
}

void BurstSeed(Projectile& seed) {
    PlayBlast(seed);
    if (IsOwnedHere(seed)) {
        ShootThorns(seed);
    }
    Emit(20, seed, {.type = DustID::t_LivingWood, .pace = 4, .noGravity = true});
    Emit(7, seed, {.type = DustID::Smoke, .alpha = 100, .pace = 0.9f, .size = 0.9f});
    EmitFire(seed, 3, {2.5f, 1.5f, 3, 2});
    PuffCloud(seed.position, 0.3f, Jitter(1, 1));
    if (IsOwnedHere(seed)) {
        seed.penetrate = -1;
        // Comes after the thorns and dust, which use the seed as it was, and reaches 100 pixels
        // beyond its width in total.
        Blast(seed, seed.width + 100);
    }
}

// Clouds, fires and cargo.

void ReleaseToxins(const Projectile& flask) {
    Play(flask, SoundID::Item107);
    for (const int shard : {GoreID::ToxicFlask, GoreID::ToxicFlask2}) {
        Gore::NewGore(flask.Center(), flask.oldVelocity * -0.2f, shard);
    }
    // The sound and the glass are for everyone; the clouds are left to the owner's machine.
    if (!IsOwnedHere(flask)) {
        return;
    }
    const int count = Main::rand().Next(20, 31);
    for (int i = 0; i < count; i++) {
        const Vector2 way = RandomWay();
        // Between 0.1 and 2, so some clouds hang almost still while others drift outwards.
        const float speed = Main::rand().Next(10, 201) * 0.01f;
        // Adds 0 to 2, which relies on the three cloud types having consecutive ids; the fires and
        // spore gas below do the same.
        Spawn(flask, {.type = ToxicCloud + Main::rand().Next(3),
                      .velocity = way * speed,
                      .damage = flask.damage,
                      .knockBack = 1});
    }
}

void ScatterFires(const Projectile& bottle) {
    SoundEngine::PlaySound(SoundID::Shatter, bottle.position);
    const DustArea middle = DustArea(bottle.Center()).Grown(10);
    Emit(5, middle, {.type = DustID::LifeCrystal, .color = Color::Red});
    Emit(10, middle, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 1.4f});
    Emit(20, middle, {.type = DustID::Torch, .alpha = 100, .scale = 2.5f, .pace = 5, .noGravity = true});
    Emit(20, middle, {.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .pace = 3});
    // Ownership is part of the condition, so on other machines the loop ends before its first
    // round.
    for (int i = 0; i < 6 && IsOwnedHere(bottle); i++) {
        const int backX = Main::rand().Next(20, 50);
        const int strayX = Main::rand().Next(-20, 21);
        const int backY = Main::rand().Next(30, 50);
        const int strayY = Main::rand().Next(-20, 5);
        // Throws back 20 to 49 percent of the sideways speed, with up to 8 of stray. The vertical
        // part uses the absolute speed, so fires tend upwards whether the bottle rose or fell: at
        // 10 it lies between -12.9 and -1.4.
        const Vector2 velocity(strayX * 0.4f - bottle.velocity.X * backX * 0.01f,
                               strayY * 0.4f - Abs(bottle.velocity.Y) * backY * 0.01f);
        Projectile::NewProjectile(bottle.GetProjectileSource_FromThis(), bottle.Center() + velocity, velocity,
                                  MolotovFire + Main::rand().Next(3), Share(bottle.damage, 0.5), 0, bottle.owner);
    }
}

/// The shot that was loaded flies on, from the bubble to the cursor.
void PopAtCursor(const Projectile& bubble) {
    Play(bubble, SoundID::Item96);
    const int count = Main::rand().Next(5, 9);
    for (int i = 0; i < count; i++) {
        MoveHalfwayIn(Emit(bubble.Center(),
                           {.type = DustID::Venom, .alpha = 100, .scale = 1.4f, .pace = 0.8f, .noGravity = true}),
                      bubble);
    }
    const int cargo = ToInt(XenopopperView{bubble}.cargo());
    // The cargo is kept as a number in the bubble's own state. Zero means nothing is loaded, and
    // the upper limit keeps an invalid type from being spawned.
    if (IsOwnedHere(bubble) && cargo > 0 && cargo < ProjectileID::Count) {
        // Aimed when the bubble pops, not when it was fired, and on the owner's machine, whose
        // cursor it follows.
        const Vector2 way = Motion::CursorInWorld(OwnerOf(bubble)) - bubble.Center();
        Spawn(bubble, {.type = cargo,
                       .velocity = WithLength(way, XenopopperView{bubble}.cargoSpeed()),
                       .damage = bubble.damage,
                       .knockBack = bubble.knockBack});
    }
}

void ReleaseSpore(const Projectile& spore) {
    // A spore already marked as spent dies without releasing gas.
    const bool isSpent = EquipmentSporeView{spore}.isSpent() != 0;
    if (!isSpent && IsOwnedHere(spore)) {
        const Vector2 velocity = RandomWay() * 0.3f;
        Spawn(spore, {.type = SporeGas + Main::rand().Next(3), .velocity = velocity, .damage = spore.damage});
    }
}

void SplitCrystal(const Projectile& pulse) {
    Play(pulse, SoundID::Item110);
    Crumble(pulse, 20, DustID::CrystalPulse, kLargeCrumbs);
    if (IsOwnedHere(pulse)) {
        // Throws 3 to 5 shards with 0.8 of the damage each.
        ThrowShards(pulse, Main::rand().Next(3, 6), {.type = CrystalPulse2, .damageShare = 0.8});
    }
}

} // namespace

bool DieInFragments(Projectile& projectile) {
    // Tested before the switch because these are known by style, whatever their type.
    if (projectile.aiStyle == ProjectileStyle::SporeTrap) {
        ReleaseSpore(projectile);
        return true;
    }
    switch (projectile.type) {
    case SeedlerNut:
        BurstSeed(projectile);
        return true;
    case SeedlerThorn:
        Emit(5, projectile,
             {.type = DustID::t_LivingWood, .push = projectile.oldVelocity / -5, .size = 0.85f, .noGravity = true});
        return true;
    case CrystalPulse:
        SplitCrystal(projectile);
        return true;
    case CrystalPulse2:
        Play(projectile, SoundID::Item118);
        Crumble(projectile, 10, DustID::CrystalPulse, kSmallCrumbs);
        return true;
    case ToxicFlask:
        ReleaseToxins(projectile);
        return true;
    case MolotovCocktail:
        ScatterFires(projectile);
        return true;
    case Xenopopper:
        PopAtCursor(projectile);
        return true;
    default:
        return false;
    }
}

} // namespace sod

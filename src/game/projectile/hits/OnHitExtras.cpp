// The sparks, shards and summons that some hits bring about.
#include "game/projectile/hits/OnHitExtras.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {

using namespace ProjectileAI;

IEntitySource GetProjectileSource_OnHit(const Projectile& projectile, const Entity& victim, int projectileSourceId) {
    return EntitySource_OnHit_ByProjectileSourceID(projectile, victim, projectileSourceId);
}

IEntitySource GetItemSource_OnHit(const Projectile& projectile, const Entity& victim, int itemSourceId) {
    return EntitySource_OnHit_ByItemSourceID(projectile, victim, itemSourceId);
}

// Passes the hit on to the owner's OnHit, at the victim's middle, unless the type is listed. A new
// projectile whose hits must not set that off belongs in this list.
void TryDoingOnHitEffects(const Projectile& projectile, Entity& victim) {
    using namespace ProjectileID;
    if (!IsAnyOf(projectile.type, {FlowerPetal, CrystalLeafShot, StardustCellMinionShot, SuperStarSlash,
                                   TitaniumStormShard, Muramasa})) {
        OwnerOf(projectile).OnHit(victim.Center().X, victim.Center().Y, victim);
    }
}

// Takes the first active head in slot order that has the same owner. Null when there is none, so
// callers must check; the pointer leads into the shared pool.
Projectile* FindStardustDragonHeadOfOwner(const Projectile& projectile) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& head = Main::projectile[slot];
        if (head.active && head.owner == projectile.owner && head.type == ProjectileID::StardustDragon1) {
            return &head;
        }
    }
    return nullptr;
}

void EmitBlackLightningParticles(const NPC& targetNPC) {
    ParticleOrchestrator::RequestParticleSpawn(false, ParticleOrchestraType::BlackLightningHit,
                                               {.PositionInWorld = targetNPC.Center(), .MovementVector = {}});
}

void LightDisc_Bounce(const Projectile& disc, Vector2 hitPoint, Vector2 normal) {
    const Vector2 rebound = Vector2::Reflect(disc.velocity, normal);
    for (int index = 0; index < 4; index++) {
        // Each spark leaves within 45 degrees of the rebound, at no more than 60 percent of the
        // disc's speed. The disc itself is not turned here.
        Vector2 velocity = rebound.RotatedBy(ToDouble(Main::rand().NextFloatDirection() * MathHelper::PiOver4)) * 0.6f;
        velocity *= Main::rand().NextFloat();
        Dust& spark = Dust::NewDustPerfect(hitPoint, DustID::SparkForLightDisc, velocity, 200, {}, 1.6f);
        spark.color = Color::Lerp(Color(219, 253, 0), Color::Cyan, Main::rand().NextFloat());
        // Cloned after the spark is set up, so the core shares its place and motion and differs
        // only in size, colour and alpha.
        Dust& core = Dust::CloneDust(spark);
        core.scale = 1;
        core.color = Color::White;
        core.alpha = 50;
    }
}

void ZedidSharpnel(const Projectile& arrow) {
    constexpr float kIsShard = -1;
    // Shards are created with this mark and so do not split again. Only the owner's machine goes
    // on, which keeps each shard from being made several times.
    if (SplinterArrowView{arrow}.shardMark() == kIsShard || !IsOwnedHere(arrow)) {
        return;
    }
    for (int shard = 0; shard < 5; shard++) {
        // Five shards, 22.5 degrees apart, fan out from 45 degrees on one side of straight down to
        // 45 on the other, whichever way the arrow flew.
        const Vector2 velocity = Vector2(0, 6).RotatedBy(ToDouble(MathHelper::PiOver4 - shard * MathHelper::Pi / 8));
        const int slot = Projectile::NewProjectile(arrow.GetProjectileSource_FromThis(), arrow.Center(), velocity,
                                                   ProjectileID::SiegeZedidArrow, arrow.damage, arrow.knockBack,
                                                   arrow.owner, 0, kIsShard);
        // The shards inherit the arrow's cooldowns, so a creature that the arrow may not hit again
        // yet is spared by them too.
        arrow.CopyLocalNPCImmunityTimes(Main::projectile[slot]);
    }
}

void Projectile::SummonMonkGhast() {
    float& cooldown = MonkStaffView{*this}.ticksToGhost();
    if (cooldown > 0) {
        return;
    }
    // Set through the reference before any prey is looked for, so a summons without prey starts
    // the wait as well.
    cooldown = 1000;

    List<const NPC*> candidates;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (const NPC& npc = Main::npc[slot]; npc.CanBeChasedBy(this) && Distance(npc.Center()) < 800) {
            candidates.Add(&npc);
        }
    }
    const NPC* prey = candidates.empty() ? nullptr : Main::rand().NextFromList(candidates);
    // With no prey in range the ghast makes for the staff itself.
    const Vector2 target = prey != nullptr ? prey->Center() : Center();
    // Aims where the prey will be in 15 ticks at its present speed.
    const Vector2 lead = prey != nullptr ? prey->velocity * 15 : Vector2::Zero;

    // Either -1 or 1, the side towards which the ghast rushes.
    const int heading = Main::rand().Next(2) * 2 - 1;
    // Starts 120 units behind the target as seen along the rush, so that it sweeps across it.
    const Vector2 start = target - Vector2(heading * 120, 0);
    const Vector2 rush((Main::rand().Next(3) + 4) * heading, 0);
    // The level rush of 4 to 6 gets a push of 2 towards the predicted place, which supplies the
    // vertical part.
    NewProjectile(GetProjectileSource_FromThis(), start, rush + WithLength(target + lead - start, 2),
                  ProjectileID::MonkStaffT2Ghast, damage, 0, owner);
}

void SummonSuperStarSlash(const Projectile& star, Vector2 target) {
    const Vector2 edge = Main::rand().NextVector2CircularEdge(200, 200);
    // Taking the absolute value and adding 100 keeps Y positive, so the slash always comes from
    // above, at speed 6.
    const Vector2 downward = Vector2(edge.X, Abs(edge.Y) + 100).SafeNormalize(Vector2::UnitY) * 6;
    // Twenty ticks of flight back is 120 units, so the slash passes through the target point. Its
    // height goes along as the last value.
    Projectile::NewProjectile(star.GetProjectileSource_FromThis(), target - downward * 20, downward,
                              ProjectileID::SuperStarSlash, ToInt(star.damage * 0.75f), 0, star.owner, 0, target.Y);
}

void RetargetCrystalDart(Projectile& dart, int exceptSlot) {
    // Holds the first nine matches in slot order, not the nearest nine; the loop stops when it is
    // full.
    Array<int, 9> candidates{};
    int count = 0;
    for (int slot = 0; slot < Main::maxNPCs && count < candidates.Length(); slot++) {
        const NPC& npc = Main::npc[slot];
        if (slot == exceptSlot || !npc.CanBeChasedBy(&dart)) {
            continue;
        }
        const float distance = dart.Distance(npc.Center());
        if (distance > 20 && distance < 700 && Collision::CanHitLine(dart.Center(), 1, 1, npc.Center(), 1, 1)) {
            candidates[count++] = slot;
        }
    }
    if (count > 0) {
        const NPC& target = Main::npc[candidates[Main::rand().Next(count)]];
        // Only the direction changes, as the old speed is read before the new velocity is stored.
        // Without a candidate the dart keeps its course.
        dart.velocity = dart.DirectionTo(target.Center()) * dart.velocity.Length();
        // Asks for the new course to be sent to the other machines, which cannot repeat the random
        // choice.
        dart.netUpdate = true;
    }
}

} // namespace sod

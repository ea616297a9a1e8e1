// What armor sets and minions add when one of the player's attacks lands.

#include "base/utils/Pursuit.h"
#include "content/ids/BuffID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Companions.h"
#include "game/player/LocalOwner.h"
#include "game/player/OwnedProjectiles.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "interface/overlays/BigProgressBarSystem.h"

namespace sod {
namespace {

// Each call renews the buff and the 10 tick cooldown, even when there are already too many shards
// to add another.
void RaiseTitaniumStorm(Player& player, const Entity& victim) {
    player.titaniumStormCooldown = 10;
    player.AddBuff(BuffID::TitaniumStorm, 600);
    // Counted at once, so that a second hit in the same tick sees the shard.
    if (int& shards = player.ownedProjectileCounts[ProjectileID::TitaniumStormShard]; shards <= 6) {
        shards++;
        Projectile::NewProjectile(player.GetProjectileSource_OnHit(victim, ProjectileSourceID::SetBonus_Titanium),
                                  player.Center(), Vector2::Zero, ProjectileID::TitaniumStormShard, 50, 15,
                                  player.whoAmI);
    }
}

// Each cell decides for itself. One that is ready fires on half of the hits, and one that loses
// the roll keeps its cooldown at 0 and may try again on the next hit.
void FireStardustCells(const Player& player, Vector2 target, const NPC& victim) {
    ForEachOwnedProjectile(player, [&](Projectile& cell) {
        if (cell.type != ProjectileID::StardustCellMinion || StardustCellView{cell}.shotCooldown() > 0 ||
            Main::rand().Next(2) != 0) {
            return;
        }
        const Vector2 velocity = (target - cell.Center()).SafeNormalize(Vector2::Zero) * 20;
        // A shot carries a third of the cell's damage, rounded down, and the victim's index as a
        // float.
        Projectile::NewProjectile(Projectile::InheritSource(&cell), cell.Center(), velocity,
                                  ProjectileID::StardustCellMinionShot, cell.damage / 3, 0, cell.owner, 0,
                                  ToFloat(victim.whoAmI));
        // Gives 30, 40, 50 or 60 ticks, which keeps several cells from falling into step.
        StardustCellView{cell}.shotCooldown() = ToFloat(30 + Main::rand().Next(4) * 10);
    });
}

void BlowPetal(Player& player, Vector2 target, const Entity& victim) {
    player.petalTimer = 20;
    // The petal enters from the screen edge behind the player, at a random height: facing left, it
    // comes from the right edge and flies the way the player looks.
    const Vector2 start = Main::screenPosition() + Vector2(player.direction < 0 ? Main::screenWidth() : 0,
                                                           Main::rand().Next(Main::screenHeight()));
    // Scatters the aim by up to 5 pixels on each axis.
    target += Vector2{Main::rand().Next(-50, 51) * 0.1f, Main::rand().Next(-50, 51) * 0.1f};
    Projectile::NewProjectile(player.GetProjectileSource_OnHit(victim, ProjectileSourceID::SetBonus_Orichalcum), start,
                              (target - start).SafeNormalize(Vector2::UnitX) * 24, ProjectileID::FlowerPetal, 36, 0,
                              player.whoAmI);
}

void FireLeafCrystal(Player& player, Vector2 target, const Entity& victim) {
    constexpr float kSpeed = 12;
    constexpr float kLifetime = 180;
    // The visit has no early exit here, so this flag makes the remaining leaves do nothing once
    // one has fired.
    bool fired = false;
    ForEachOwnedProjectile(player, [&](const Projectile& leaf) {
        if (fired || leaf.type != ProjectileID::CrystalLeaf) {
            return;
        }
        // Set before the range test, so a target out of reach costs the wait of 50 ticks too.
        player.petalTimer = 50;
        const Vector2 toTarget = target - (leaf.position + player.Size() / 2);
        if (toTarget.Length() >= kSpeed * kLifetime) {
            return;
        }
        const auto chase = Utils::GetChaseResults(leaf.Center(), kSpeed * kLifetime, victim.Center(), victim.velocity);
        const bool leads = chase.InterceptionHappens && chase.InterceptionTime <= kLifetime;
        // When no interception is usable, the shot heads straight for the point of the hit at 12 a
        // tick.
        const Vector2 velocity =
            leads ? chase.ChaserVelocity / kLifetime : toTarget.SafeNormalize(Vector2::UnitX) * kSpeed;
        Projectile::NewProjectile(player.GetProjectileSource_SetBonus(ProjectileSourceID::SetBonus_Chlorophyte),
                                  leaf.Center() - Vector2(4, 0), velocity, ProjectileID::CrystalLeafShot,
                                  Player::crystalLeafDamage, Player::crystalLeafKB, player.whoAmI);
        fired = true;
    });
}

} // namespace

// Everything below the local check happens on the owner's machine alone, so its random rolls and
// new projectiles are not repeated by others. The victim may be a player, in which case npc is
// null.
void Player::OnHit(float x, float y, Entity& victim) {
    const OwnerStateScope owner(*this);
    if (!IsLocalPlayer(*this)) {
        return;
    }
    const auto* npc = dynamic_cast<const NPC*>(&victim);
    if (npc != nullptr) {
        Main::BigBossProgressBar().TryTracking(npc->whoAmI);
    }

    // Only the titanium storm is withheld from dummies and statue spawns; the other effects still
    // work on them.
    const bool practiceTarget = npc != nullptr && (npc->type == NPCID::TargetDummy || npc->SpawnedFromStatue);
    if (onHitTitaniumStorm && titaniumStormCooldown <= 0 && !practiceTarget) {
        RaiseTitaniumStorm(*this, victim);
    }
    // ShadowDodge sets this timer to 1800 when the buff is used up, which spaces the dodges out.
    if (onHitDodge && shadowDodgeTimer == 0) {
        AddBuff(BuffID::ShadowDodge, 1800);
    }
    if (onHitRegen) {
        AddBuff(BuffID::RapidHealing, 300);
    }
    if (stardustMinion && npc != nullptr) {
        FireStardustCells(*this, {x, y}, *npc);
    }
    if (onHitPetal && petalTimer == 0) {
        BlowPetal(*this, {x, y}, victim);
    }
    // Both effects share petalTimer. If BlowPetal ran just above, the timer is 20 by now and the
    // leaf waits, so the order of these two blocks gives petals priority.
    if (crystalLeaf && petalTimer == 0) {
        FireLeafCrystal(*this, {x, y}, victim);
    }
}

} // namespace sod

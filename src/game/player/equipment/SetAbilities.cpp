/*
 * Advances the set bonuses tick by tick, with their progress stored on the Player. Beetle defence
 * and the solar set share Recharge, which trades elapsed ticks for buff levels, while beetle
 * offence derives its level from a draining counter. The code reads beetleOrbs and solarShields as
 * the level reached so far and changes levels only by adding and clearing buffs. With the set off,
 * the beetle and solar functions zero their counters and the stardust one clears its buff, so they
 * must still be called then.
 */
#include "game/player/equipment/SetAbilities.h"

#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/LocalOwner.h"
#include "game/player/OwnedProjectiles.h"
#include "game/player/buffs/Buffs.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// The beetle and shield arrays are walked up to this count, so they need at least as many entries.
constexpr int kMaxOrbiters = 3;
constexpr int kRechargeTicks = 180;
constexpr int kSolarDash = 3;

/// Counts toward the next beetle or shield, and swaps the buff for its next level; true when one was gained.
template <class Counter>
bool Recharge(Player& player, Counter& counter, int level, int firstBuff) {
    if (++counter < kRechargeTicks) {
        return false;
    }
    // At the maximum the counter is held at 180 instead of reset, so after a loss the very next
    // call passes the test above and restores one.
    if (level >= kMaxOrbiters) {
        counter = kRechargeTicks;
        return false;
    }
    ClearBuffRange(player, firstBuff, firstBuff + 1);
    // Relies on consecutive buff ids: level 1 adds firstBuff + 1. The level is below 3 here, so
    // clearing the two lower buffs is enough.
    player.AddBuff(firstBuff + level, 5, false);
    counter = 0;
    return true;
}

/// Melee hits feed the counter, and it drains ever faster between them.
void UpdateBeetleMight(Player& player) {
    // At a countdown of 100 the loss is 3 + 5, so 1000 falls to 992.
    player.beetleCounter = Clamp(player.beetleCounter - (3 + player.beetleCountdown / 20), 0.0f, 6400.0f);
    player.beetleCountdown++;
    // Each threshold passed adds one: 1700 gives level 2, while exactly 400 still gives 0.
    const int level = (player.beetleCounter > 400) + (player.beetleCounter > 1600) + (player.beetleCounter > 5200);
    if (level > 0) {
        player.AddBuff(BuffID::BeetleMight1 + level - 1, 5, false);
    }
    // Losing a level returns the drain to its slowest pace.
    if (level < player.beetleOrbs) {
        player.beetleCountdown = 0;
    } else if (level > player.beetleOrbs) {
        // Headroom after a gain: 405 becomes 605, so the drain does not take it back below 400 at
        // once.
        player.beetleCounter += 200;
    }
    if (level != player.beetleOrbs && player.beetleOrbs > 0) {
        // The two ranges hold the ids below and above the current level. At level 2 they are
        // BeetleMight1 alone and BeetleMight3 alone; at level 1 the first range is reversed and
        // must count as empty.
        ClearBuffRange(player, BuffID::BeetleMight1, BuffID::BeetleMight1 + level - 2);
        ClearBuffRange(player, BuffID::BeetleMight1 + level, BuffID::BeetleMight3);
    }
}

void FlyBeetle(Vector2& offset, Vector2& velocity) {
    offset += velocity;
    velocity += Vector2{Main::rand().Next(-100, 101) * 0.005f, Main::rand().Next(-100, 101) * 0.005f};
    // Beyond 30 the velocity is blended with a pull of length 10 toward the player, beyond 100
    // with one of length 20 and a larger share. The division is reached only at such distances, so
    // never with zero.
    if (const float distance = offset.Length(); distance > 100) {
        velocity = (offset * (-20 / distance) + velocity * 9) / 10;
    } else if (distance > 30) {
        velocity = (offset * (-10 / distance) + velocity * 19) / 20;
    }
    if (velocity.Length() > 2) {
        velocity *= 0.9f;
    }
}

void FlareUp(const Player& player) {
    for (int count = 0; count < 16; count++) {
        Dust& dust = Dust::NewDustDirect(player.position, player.width, player.height, DustID::Torch, 0, 0, 100);
        dust.noGravity = true;
        dust.scale = 1.7f;
        dust.fadeIn = 0.5f;
        dust.velocity *= 5;
        dust.shader = GameShaders::Armor.GetSecondaryShader(player.ArmorSetDye(), &player);
    }
}

void MoveSolarShields(Player& player) {
    const float ahead =
        player.direction * (player.mount.Active() && player.mount.Type() == MountID::Wolf ? 50.0f : 20.0f);
    for (int shield = 0; shield < kMaxOrbiters; shield++) {
        Vector2& offset = player.solarShieldPos[shield];
        if (shield >= player.solarShields) {
            offset = Vector2::Zero;
            continue;
        }
        offset += player.solarShieldVel[shield];
        // Spreads the shields evenly over one turn, a third apart when there are three. The check
        // above guarantees a divisor of at least 1.
        const float angle =
            player.miscCounter / 100.0f * MathHelper::TwoPi + MathHelper::TwoPi / player.solarShields * shield;
        // A fifth of the remaining way to the target, applied on the next call, so the shield
        // eases into place.
        player.solarShieldVel[shield] = (Vector2(ahead, std::sin(angle) * 6) - offset) * 0.2f;
    }
}

void SummonGuardian(Player& player) {
    constexpr int kDamage = 30;
    if (player.FindBuffIndex(BuffID::StardustGuardianMinion) == -1) {
        player.AddBuff(BuffID::StardustGuardianMinion, 3600);
    }
    if (player.ownedProjectileCounts[ProjectileID::StardustGuardian] < 1) {
        const int slot = Projectile::NewProjectile(
            player.GetProjectileSource_SetBonus(ProjectileSourceID::SetBonus_Stardust), player.Center(), Vector2(0, -1),
            ProjectileID::StardustGuardian, kDamage, 10, Main::myPlayer());
        Main::projectile[slot].originalDamage = kDamage;
    }
}

} // namespace

void UpdateBeetleSet(Player& player) {
    if (player.beetleDefense) {
        Recharge(player, player.beetleCounter, player.beetleOrbs, BuffID::BeetleEndurance1);
    } else if (player.beetleOffense) {
        UpdateBeetleMight(player);
    } else {
        player.beetleCounter = 0;
        return;
    }

    player.beetleFrameCounter = 0;
    player.beetleFrame = (player.beetleFrame + 1) % 3;
    for (int beetle = 0; beetle < kMaxOrbiters; beetle++) {
        if (beetle < player.beetleOrbs) {
            FlyBeetle(player.beetlePos[beetle], player.beetleVel[beetle]);
            // Makes the beetles lag: at a speed of 8 to the right they shift 2 to the left.
            player.beetlePos[beetle] -= player.velocity * 0.25f;
        } else {
            player.beetlePos[beetle] = Vector2::Zero;
        }
    }
}

void UpdateSolarSet(Player& player) {
    if (!player.setSolar) {
        player.solarCounter = 0;
        return;
    }
    if (Recharge(player, player.solarCounter, player.solarShields, BuffID::SolarShield1)) {
        FlareUp(player);
    }
    MoveSolarShields(player);
    if (player.dashDelay >= 0) {
        player.solarDashing = false;
        player.solarDashConsumedFlare = false;
    }
    // A running dash keeps its type even if no shield is left; the flags are cleared above first,
    // so a finished dash does not.
    if (player.solarShields > 0 || player.solarDashing) {
        player.dashType = kSolarDash;
    }
}

void UpdateStardustSet(Player& player) {
    if (!player.setStardust) {
        player.ClearBuff(BuffID::StardustGuardianMinion);
    } else if (IsLocalPlayer(player)) {
        SummonGuardian(player);
    }
}

void UpdateForbiddenSet(Player& player) {
    if (!player.setForbidden) {
        return;
    }
    int storms = 0;
    ForEachOwnedProjectile(
        player, [&](const Projectile& projectile) { storms += projectile.type == ProjectileID::SandnadoFriendly; });
    // One storm still allows another; the second sets the lock.
    player.setForbiddenCooldownLocked = storms > 1;
    Lighting::AddLight(player.Center(), 0.8f, 0.7f, 0.2f);
}

} // namespace sod

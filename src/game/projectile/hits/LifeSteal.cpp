/*
 * Turns damage dealt into spirit projectiles that heal a player or hunt another creature. Both
 * heals go through SpendLifeSteal, which lowers the local player's `lifeSteal`; ghostHurt instead
 * raises `ghostDmg` and refuses once that is above 1500. The recipient's slot travels in the new
 * projectile's extra values, for heals along with the amount, and no life is changed here. The
 * budgets are the local player's while the spirits belong to the hitting projectile's owner, so
 * the two agree only where that owner is the local player.
 */
#include "game/projectile/hits/LifeSteal.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/OnHitExtras.h"
#include "game/state/FrameState.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

using namespace ProjectileAI;

/// The last draw may overdraw the budget.
bool SpendLifeSteal(float amount) {
    float& budget = Main::LocalPlayer().lifeSteal;
    // An amount below 1 is refused and costs nothing. With 5 left, a draw of 12 succeeds and
    // leaves -7, and further draws fail until the budget is above 0 again.
    if (ToInt(amount) < 1 || budget <= 0) {
        return false;
    }
    budget -= amount;
    return true;
}

// Falls back on the owner when nobody in range lacks life. On a tie the lower slot wins, because
// only a greater lack replaces the current choice.
int NeediestAlly(const Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    int neediest = projectile.owner;
    int mostMissing = 0;
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        // Different teams matter only if at least one of the two players has turned hostile.
        const bool isFoe = (owner.hostile || player.hostile) && owner.team != player.team;
        const int missing = player.statLifeMax2 - player.statLife;
        if (player.active && !player.dead && !isFoe && missing > mostMissing &&
            projectile.WithinRange(player.Center(), 3000)) {
            neediest = slot;
            mostMissing = missing;
        }
    }
    return neediest;
}

/// By preference one that is in sight and not the one just hit. -1 when there is none.
int PickSpiritsPrey(const Projectile& projectile) {
    List<int> preferred;
    List<int> others;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // Sums the horizontal and vertical distances, so a creature 500 across and 400 down counts
        // as 900 and is out of range.
        const float distance = ManhattanLength(npc.Center() - projectile.Center());
        if (distance < 800 && npc.CanBeChasedBy(&projectile)) {
            // The creature just hit is told apart by nearness alone; any other within 50 is put
            // among the second choices as well.
            const bool isGood =
                distance > 50 && Collision::CanHit(projectile.position, 1, 1, npc.position, npc.width, npc.height);
            (isGood ? preferred : others).Add(slot);
        }
    }
    const List<int>& choices = preferred.empty() ? others : preferred;
    return choices.empty() ? -1 : Main::rand().NextFromList(choices);
}

} // namespace

void ghostHeal(const Projectile& projectile, int dealt, Vector2 position, const Entity& victim) {
    // A fifth of the damage for the first creature and 5 points less for each one before: 100
    // dealt gives 20, then 15. After four hits nothing is left, and the draw is refused.
    const float amount = (0.2f - projectile.numHits * 0.05f) * dealt;
    if (SpendLifeSteal(amount) && projectile.magic) {
        Projectile::NewProjectile(GetProjectileSource_OnHit(projectile, victim, ProjectileSourceID::SetBonus_GhostHeal),
                                  position, {}, ProjectileID::SpiritHeal, 0, 0, projectile.owner,
                                  NeediestAlly(projectile), amount);
    }
}

void vampireHeal(const Projectile& projectile, int dealt, Vector2 position, const Entity& victim) {
    const float amount = dealt * 0.075f;
    if (SpendLifeSteal(amount)) {
        // The owner is passed twice, first as the spirit's owner and then as the one to be healed.
        Projectile::NewProjectile(GetProjectileSource_OnHit(projectile, victim, ProjectileSourceID::VampireKnives),
                                  position, {}, ProjectileID::VampireHeal, 0, 0, projectile.owner, projectile.owner,
                                  amount);
    }
}

void ghostHurt(const Projectile& projectile, int dealt, Vector2 position, const Entity& victim) {
    float& spent = Main::LocalPlayer().ghostDmg;
    // The limit is tested before the cost is added, so a total of 1500 still allows one more
    // spirit and may end above it.
    if (!projectile.magic || dealt <= 1 || projectile.damage < 1 || spent > 1500) {
        return;
    }
    // The cost is the projectile's own damage, not what the victim lost.
    spent += projectile.damage;
    const int prey = PickSpiritsPrey(projectile);
    if (prey == -1) {
        return;
    }
    // Only the direction is random; the spirit sets out at speed 4 and is given its prey's slot.
    const Vector2 heading{Main::rand().Next(-100, 101), Main::rand().Next(-100, 101)};
    Projectile::NewProjectile(GetProjectileSource_OnHit(projectile, victim, ProjectileSourceID::SetBonus_GhostHurt),
                              position, WithLength(heading, 4), ProjectileID::SpectreWrath, projectile.damage, 0,
                              projectile.owner, prey);
}

} // namespace sod

#pragma once

#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ProjectileStyles.h"
#include "support/PlayerInMotion.h"

namespace sod {

/// Runs projectile behaviours alone: a step is the behaviour and then free movement, with no tiles and no hits.
class BehaviourBench : public PlayerInMotion {
protected:
    /// A 16 by 16 projectile of the local player, `offset` pixels from the player's centre.
    Projectile& Launch(int type, int style, Vector2 velocity, Vector2 offset = {}, float ai0 = 0, float ai1 = 0) {
        Projectile& shot = Main::projectile[Projectile::NewProjectile({}, {}, velocity, type, 30, 2, -1, ai0, ai1)];
        shot.aiStyle = style;
        shot.friendly = true;
        shot.width = shot.height = 16;
        shot.velocity = velocity;
        shot.SetCenter(player.Center() + offset);
        return shot;
    }

    static void Fly(Projectile& shot, int steps = 1) {
        for (int i = 0; i < steps && shot.active; i++) {
            shot.AI();
            shot.position += shot.velocity;
        }
    }

    /// The steps it took for the condition to hold, or -1.
    static int FlyUntil(Projectile& shot, const std::function<bool()>& done, int limit = 1000) {
        for (int steps = 1; steps <= limit; steps++) {
            Fly(shot);
            if (done()) {
                return steps;
            }
        }
        return -1;
    }

    static int FlyUntilGone(Projectile& shot) {
        return FlyUntil(shot, [&] { return !shot.active; });
    }

    NPC& PlacePrey(int slot, Vector2 offset) {
        NPC& prey = Main::npc[slot];
        prey.whoAmI = slot;
        prey.type = NPCID::Zombie;
        prey.active = prey.chaseable = true;
        prey.life = prey.lifeMax = 100;
        prey.width = prey.height = 20;
        prey.SetCenter(player.Center() + offset);
        return prey;
    }

    static int CountOf(int type) {
        return ToInt(std::ranges::count_if(
            Main::projectile, [type](const Projectile& shot) { return shot.active && shot.type == type; }));
    }
};

} // namespace sod

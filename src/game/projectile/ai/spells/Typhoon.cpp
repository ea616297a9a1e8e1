// A whirl of water that hunts one creature after another.

#include "content/ids/DustID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/RandomUtils.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

// Steers a spinning water shot at creatures and sprays dust off its leading edge. Each step
// AI_071_Typhoon ages the shot, sometimes draws it, runs down the search delay, lets Hunt choose
// or follow a creature, and then adds a little speed. Whirl is a view that names the shot's ai
// slots, so all state lives in the projectile. A change of prey sets netUpdate.
struct Whirl {
    Projectile& shot;

    /// The slot after the creature's, so that 0 is none.
    float& prey() const { return shot.ai[0]; }
    // Hunt searches at exactly 0. A search that fails sets 30, and the count falls before Hunt
    // runs, so the next search comes 30 steps later.
    float& ticksToSearch() const { return shot.localAI[0]; }
    float& age() const { return shot.localAI[1]; }
};

void ShowSpray(Whirl whirl) {
    Projectile& shot = whirl.shot;
    // The heading scaled by half the width and height. The loop turns it from -60 to 90 degrees in
    // steps of 30.
    const Vector2 rim = WithLength(shot.velocity, 1) * shot.Size() / 2;
    for (int i = -2; i <= 3; i++) {
        const Vector2 outward = Main::rand().NextVector2Unit(-MathHelper::PiOver2, MathHelper::Pi);
        const Vector2 scatter = outward * ToFloat(Main::rand().Next(3, 8));
        const Vector2 place = shot.Center() + rim.RotatedBy(ToDouble(i * MathHelper::Pi / 6)) + scatter;
        Emit(place, {.type = DustID::FinSpray,
                     .speed = scatter * 2,
                     .alpha = 100,
                     .scale = 1.4f,
                     .pace = 0.25f,
                     .push = -shot.velocity,
                     .noGravity = true,
                     .noLight = true});
    }

    shot.alpha = Max(50, shot.alpha - 5);
    shot.rotation += shot.velocity.X * 0.1f;
    // Each frame spans three steps of age: ages 12 to 14 give 4, and 4 % 3 is frame 1.
    shot.frame = ToInt(whirl.age() / 3) % 3;
    Glow(shot, {0.1f, 0.4f, 0.6f});
}

/// Each creature found is where it looks on from, so that it prefers those that stand together.
int FindNextInChain(const Projectile& shot) {
    int found = -1;
    float nearest = 500;
    Vector2 lookout = shot.Center();
    ForEachPrey(shot, [&](const NPC& npc) {
        const float distance = npc.Distance(lookout);
        // Sight is tested from the shot itself, not from the lookout. The reach shrinks with each
        // find: after one at 400, the next must stand within 400 of that creature.
        if (distance < nearest && Collision::CanHit(shot, npc)) {
            found = npc.whoAmI;
            nearest = distance;
            lookout = npc.Center();
        }
    });
    return found;
}

void Hunt(Whirl whirl) {
    Projectile& shot = whirl.shot;
    if (whirl.prey() == 0 && whirl.ticksToSearch() == 0) {
        const int found = FindNextInChain(shot);
        if (found >= 0) {
            whirl.prey() = ToFloat(found + 1);
            shot.netUpdate = true;
        } else {
            whirl.ticksToSearch() = 30;
        }
    }
    if (whirl.prey() == 0) {
        return;
    }

    const NPC* prey = CreatureInSlot(whirl.prey() - 1);
    // Immunity to this owner also ends the chase, so the whirl moves on after a hit. The search
    // delay is 0 while prey is held, so the next step searches at once.
    if (prey == nullptr || !prey->active || prey->dontTakeDamage || prey->immune[shot.owner] != 0) {
        whirl.prey() = 0;
        shot.netUpdate = true;
        return;
    }
    const Vector2 way = prey->Center() - shot.Center();
    if (ManhattanLength(way) < 1000) {
        // Wrapping picks the short way round: from 170 to -170 degrees is a turn of 20, not -340,
        // and a tenth of it, 2 degrees, is taken now.
        const float turn = MathHelper::WrapAngle(way.ToRotation() - shot.velocity.ToRotation());
        shot.velocity = shot.velocity.RotatedBy(ToDouble(turn * 0.1f));
    }
}

} // namespace

void AI_071_Typhoon(Projectile& projectile) {
    const Whirl whirl{projectile};
    whirl.age()++;
    if (whirl.age() > 10 && OneIn(3)) {
        ShowSpray(whirl);
    }
    if (whirl.ticksToSearch() > 0) {
        whirl.ticksToSearch()--;
    }
    Hunt(whirl);
    projectile.velocity = WithLength(projectile.velocity, projectile.velocity.Length() + 0.0025f);
}

} // namespace sod::ProjectileAI

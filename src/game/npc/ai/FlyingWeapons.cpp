// Haunted weapons: they lunge at their target point first, through walls, and then tumble until they can aim again.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Runs haunted weapons through a cycle of three phases kept in ai[0], with ai[1] counting the
// ticks of the current one. Aiming takes a single tick: it sets the velocity once and passes to
// the lunge, which is not corrected on the way. A hit or the end of its time turns the lunge into
// a tumble, and the tumble leads back to aiming.
constexpr float kLungeTicks = 100;
constexpr float kTumbleTicks = 120;

struct Weapon {
    enum class Phase { Aiming, Lunging, Tumbling };

    NPC& npc;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }

    // Clears the counter with each change of phase, but leaves netUpdate to the callers.
    void Enter(Phase next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
    }
};

/// The sprites lie along their diagonal.
void PointAhead(NPC& npc) {
    npc.rotation = npc.velocity.ToRotation() + 0.785f;
}

void Glow(const NPC& npc) {
    const Vector3 light = npc.type == NPCID::CursedHammer ? Vector3(0.2f, 0.05f, 0.3f)
                          : npc.type == NPCID::CrimsonAxe ? Vector3(0.3f, 0.15f, 0.05f)
                                                          : Vector3(0.05f, 0.2f, 0.3f);
    Lighting::AddLight(npc.Center(), light);
}

void Lunge(Weapon weapon) {
    NPC& npc = weapon.npc;
    // A hit ends the lunge but not the motion, so the weapon tumbles on with its remaining speed;
    // running out of time stops it dead.
    if (npc.justHit) {
        weapon.Enter(Weapon::Phase::Tumbling);
    }
    // From 9 the speed falls to about 3.3 by the last tick, which carries it roughly 570 pixels.
    npc.velocity *= 0.99f;
    if (++weapon.ticks() >= kLungeTicks) {
        weapon.Enter(Weapon::Phase::Tumbling);
        npc.velocity = {};
        npc.netUpdate = true;
    } else {
        PointAhead(npc);
    }
}

void Tumble(Weapon weapon) {
    NPC& npc = weapon.npc;
    if (npc.justHit) {
        // Each hit starts the wait over, so repeated hits put off the next lunge.
        weapon.ticks() = 0;
    }
    npc.velocity *= 0.96f;
    // This also advances the counter that the test below reads. The spin grows from about 0.1 to
    // 0.5 radians a tick, with 0.3 at tick 60.
    npc.rotation += (++weapon.ticks() / kTumbleTicks * 0.4f + 0.1f) * npc.direction;
    if (weapon.ticks() >= kTumbleTicks) {
        weapon.Enter(Weapon::Phase::Aiming);
        npc.netUpdate = true;
    }
}

} // namespace

void AI_023_FlyingWeapons(NPC& npc) {
    const Weapon weapon{npc};
    npc.noGravity = npc.noTileCollide = true;
    Glow(npc);
    if (!npc.HasPlayerTarget() || npc.TargetPlayer().dead) {
        npc.TargetClosest();
    }
    switch (weapon.phase()) {
    case Weapon::Phase::Aiming:
        npc.velocity = WithLength(ToTarget(npc), 9);
        PointAhead(npc);
        weapon.Enter(Weapon::Phase::Lunging);
        npc.netUpdate = true;
        break;
    case Weapon::Phase::Lunging:
        Lunge(weapon);
        break;
    case Weapon::Phase::Tumbling:
        Tumble(weapon);
        break;
    }
}

} // namespace sod

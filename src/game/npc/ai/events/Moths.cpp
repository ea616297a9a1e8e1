/*
 * Small flight helpers that work directly on a moth's velocity, rotation and flags. The callers
 * keep their state in ai[0] and call these every tick, since the helpers store nothing of their
 * own and each call moves the values only a step.
 */
#include "game/npc/ai/events/Moths.h"

#include "content/ids/NPCID.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"

namespace sod {
namespace {

/// The speeds before and after the impact are multiplied, so that only a gentle touch ends gently.
float Rebound(float speed, float oldSpeed) {
    return Clamp(speed * oldSpeed * -0.5f, -4, 4);
}

} // namespace

int CountMothBrood() {
    return NPC::CountNPCS(NPCID::VuvazazEgg) + NPC::CountNPCS(NPCID::VuvazazSpawn);
}

bool HasLostTarget(const NPC& moth) {
    const Player& target = moth.TargetPlayer();
    return moth.target < 0 || target.dead || !target.active;
}

void EnterMothState(NPC& moth, float state) {
    moth.ai = {state, 0, 0, 0};
    moth.netUpdate = true;
}

void FaceFlight(NPC& moth) {
    FaceMotionX(moth);
    moth.spriteDirection = moth.direction;
}

void LeanIntoFlight(NPC& moth, float inertia, float lean) {
    // A weighted mean that settles at velocity times lean: at speed 8 and a lean of 0.1 the
    // rotation approaches 0.8.
    moth.rotation = (moth.rotation * inertia + moth.velocity.X * lean) / (inertia + 1);
}

void BounceOffWalls(NPC& moth) {
    if (moth.collideX) {
        moth.velocity.X = Rebound(moth.velocity.X, moth.oldVelocity.X);
    }
    if (moth.collideY) {
        moth.velocity.Y = Rebound(moth.velocity.Y, moth.oldVelocity.Y);
    }
}

void Idle(NPC& moth) {
    // Between 1 and 2 the speed is left as it is. Scaling cannot start a moth that stands still.
    const float speed = moth.velocity.Length();
    if (speed > 2) {
        moth.velocity *= 0.95f;
    } else if (speed < 1) {
        moth.velocity *= 1.05f;
    }
}

void FlyAway(NPC& moth) {
    Blend(moth, {0, -8}, 9);
    moth.noTileCollide = true;
    moth.dontTakeDamage = true;
}

} // namespace sod

/*
 * Turns, brakes and bursts the great eyes. AimAngle yields a rotation in the same range, 0 to a
 * full turn, to which TurnToward wraps, so its result can serve as the aim there. LookAhead sets
 * the rotation at once instead of easing toward it.
 */
#include "game/npc/ai/GiantEyes.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Steering.h"

namespace sod::inline behaviour {
namespace {

float Wrapped(float angle) {
    return angle < 0 ? angle + kFullTurn : angle > kFullTurn ? angle - kFullTurn : angle;
}

} // namespace

float AimAngle(const NPC& npc) {
    const Vector2 eyeball = npc.Bottom() - Vector2(0, 59);
    // For a target straight below, the angle back to the eye is about -1.57, and the quarter turn
    // brings that to 0, where the sprite looks down.
    return Wrapped(eyeball.AngleFrom(npc.TargetPlayer().Center()) + kQuarterTurn);
}

void TurnToward(NPC& npc, float aim, float speed) {
    const auto settled = [&](float angle) { return angle > aim - speed && angle < aim + speed ? aim : angle; };
    const float gap = aim - npc.rotation;
    // A gap above half a turn is shorter the other way round: from 0.2 to 6 the gap is 5.8, so the
    // eye turns backwards through 0.
    const int shorterWay = Abs(gap) > kHalfTurn ? -SignOf(gap) : SignOf(gap);
    // Snapping again after the wrap catches an aim just past the seam: from 6.28 toward 0.01 at
    // speed 0.02, 6.3 wraps to 0.017 and settles on 0.01.
    npc.rotation = settled(Wrapped(settled(npc.rotation + speed * shorterWay)));
}

void LookAhead(NPC& npc) {
    npc.rotation = npc.velocity.ToRotation() - kQuarterTurn;
}

void Damp(NPC& npc, float factor) {
    Brake(npc.velocity.X, factor);
    Brake(npc.velocity.Y, factor);
}

void SpatterBlood(const NPC& npc) {
    const Vector2 speed = RandomOffset(30) * 0.2f;
    Dust::NewDust(npc.position, npc.width, npc.height, DustID::Blood, speed.X, speed.Y);
}

void Roar(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::Roar, npc.position, 0);
}

void BurstOpen(const NPC& npc, int iris) {
    SoundEngine::PlaySound(SoundID::NPCHit, npc.position, 1);
    for (int half = 0; half < 2; ++half) {
        for (const int gore : {iris, GoreID::ServantofVivivurBack, GoreID::ServantofVivivurHead}) {
            Gore::NewGore(npc.position, RandomOffset(30) * 0.2f, gore);
        }
    }
    for (int drop = 0; drop < 20; ++drop) {
        SpatterBlood(npc);
    }
    Roar(npc);
}

} // namespace sod::inline behaviour

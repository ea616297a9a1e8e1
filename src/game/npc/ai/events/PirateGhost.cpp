// The ghosts of pirates glide through everything toward their target, and fade away when they have none.
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Senses.h"
#include "game/state/NPCAimedTarget.h"

namespace sod {
namespace {

void KeepFromOthers(NPC& ghost) {
    constexpr float kRoom = 50;
    for (const NPC& other : ActiveNPCs()) {
        if (&other == &ghost || other.type != ghost.type || other.Distance(ghost.Center()) >= kRoom) {
            continue;
        }
        // Two ghosts on the very same spot give a zero push instead of a division by zero.
        const Vector2 push = (other.Center() - ghost.Center()).SafeNormalize({}) * 0.1f;
        // Only this ghost moves, since the other runs the same check in its own update.
        ghost.velocity -= Vector2(2 * push.X, push.Y);
    }
}

} // namespace

void AI_122_PirateGhost(NPC& npc) {
    constexpr int kFade = 5;
    constexpr float kTopSpeed = 4;
    float& hasAppeared = npc.localAI[0];
    if (hasAppeared == 0) {
        hasAppeared = 1;
        SoundEngine::PlaySound(SoundID::NPCHit6, npc.position);
    }

    NPCAimedTarget target = npc.GetTargetData();
    if (target.Invalid()) {
        npc.TargetClosest();
        // `target` is a snapshot, so it has to be fetched again after the search.
        target = npc.GetTargetData();
    }
    if (target.Invalid()) {
        npc.velocity *= 0.9f;
        // A fully visible ghost takes 51 ticks to reach 255, and a target found earlier brings it
        // back at the same rate.
        npc.alpha = Min(npc.alpha + kFade, 255);
        if (npc.alpha == 255) {
            NPCMessages::Destroy(npc);
        }
        return;
    }

    npc.alpha = Max(npc.alpha - kFade, 0);
    // Moving from zero caps the length at 4 but keeps shorter ways as they are, so it slows down
    // on arrival.
    const Vector2 wanted = Vector2::Zero.MoveTowards(target.Center() - npc.Center(), kTopSpeed);
    // Reaching top speed from rest takes 30 ticks.
    npc.velocity = npc.velocity.MoveTowards(wanted, 2 / 15.0f);
    KeepFromOthers(npc);
}

} // namespace sod

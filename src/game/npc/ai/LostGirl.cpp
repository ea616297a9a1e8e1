// A girl lost in the caves, who is nothing of the kind.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "game/npc/ai/Senses.h"

namespace sod {
namespace {

constexpr float kRevealTicks = 21;

bool IsDisturbed(const NPC& npc) {
    const bool isMoved = npc.velocity.X != 0 || npc.velocity.Y < 0 || npc.velocity.Y > 2;
    const bool isFound = npc.target >= 0 && npc.Distance(npc.TargetPlayer().Top()) < 200 && SeesTarget(npc);
    return isFound || isMoved || npc.life != npc.lifeMax;
}

} // namespace

void AI_042_LostGirl(NPC& npc) {
    float& revealTicks = npc.ai[0];
    npc.TargetClosest();
    if (revealTicks == 0) {
        revealTicks = IsDisturbed(npc) ? 1 : 0;
    } else if (++revealTicks >= kRevealTicks) {
        revealTicks = kRevealTicks;
        npc.Transform(NPCID::Nymph);
    }
}

} // namespace sod

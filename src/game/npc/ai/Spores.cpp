// Spores that sink slowly and drift toward their target.
#include "content/ids/NPCID.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Senses.h"
#include "game/state/WorldModes.h"

namespace sod {

// Works in two stages each tick: a spore that collides with tiles dies at once, the rest are
// steered.
void AI_050_Spores(NPC& npc) {
    const bool isSolid = npc.type == NPCID::FungiSpore;
    npc.EncourageDespawn(5);
    // Only this type collides with tiles, so only it can burst on contact below.
    npc.noTileCollide = !isSolid;
    if (isSolid && (npc.collideX || npc.collideY)) {
        npc.life = 0;
        npc.HitEffect(0, 100);
        npc.checkDead();
        return;
    }

    npc.velocity.Y += 0.02f;
    npc.TargetClosest();
    const Player& target = npc.TargetPlayer();
    // Y grows downward, so this slows a climb made more than 100 above the target.
    if (npc.velocity.Y < 0 && npc.position.Y + 100 < target.position.Y) {
        npc.velocity.Y *= 0.95f;
    }
    npc.velocity.Y = Min(npc.velocity.Y, 1);

    // Zero while the two overlap sideways, which switches off both the brake and the push.
    const int side = target.position.X > npc.position.X + npc.width      ? 1
                     : target.position.X + target.width < npc.position.X ? -1
                                                                         : 0;
    if (npc.velocity.X * side < 0) {
        npc.velocity.X *= Main::expertMode() ? 0.98f * 0.98f : 0.98f;
    }
    npc.velocity.X += (Main::expertMode() ? 0.2f : 0.1f) * side;
    // A soft cap: 5.1 becomes 4.947, so the speed can pass 5 for a moment.
    if (Abs(npc.velocity.X) > 5) {
        npc.velocity.X *= 0.97f;
    }
    npc.rotation = npc.velocity.X * 0.2f;
}

} // namespace sod

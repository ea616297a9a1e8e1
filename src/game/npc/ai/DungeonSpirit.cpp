// The spirit of a slain dungeon guard, which homes in on its target through the walls.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"

namespace sod {

void AI_056_DungeonSpirit(NPC& npc) {
    npc.TargetClosest();
    const Vector2 wanted = WithLength(ToTarget(npc), 12);
    Blend(npc, wanted, 100);
    npc.rotation = wanted.ToRotation() - 1.57f;
    Dust& trail = BodyDust(npc, DustID::DungeonSpirit);
    trail.velocity *= 0.1f;
    trail.scale = 1.3f;
    trail.noGravity = true;
}

} // namespace sod

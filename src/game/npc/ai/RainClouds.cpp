// The angry rain cloud, which hovers over its target and rains on it.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"

namespace sod {
namespace {

// Steers an NPC toward a point 200 pixels above its target and lets rain fall while the two
// overlap sideways, the target is below and it can be seen. The host alone counts time and makes
// drops.
bool IsOverTarget(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    return target.position.X < npc.position.X + npc.width && npc.position.X < target.position.X + target.width &&
           npc.position.Y + npc.height < target.position.Y && SeesTarget(npc);
}

} // namespace

void AI_049_RainCloud(NPC& npc) {
    float& rainTimer = npc.ai[0];
    npc.noGravity = true;
    npc.TargetClosest();
    const Vector2 way = ToTarget(npc) - Vector2(0, 200);
    if (way.Length() >= 20) {
        Accelerate(npc.velocity, WithLength(way, 4), 0.25f, 0.5f);
    }
    if (IsOverTarget(npc) && Main::LogicHost() && ++rainTimer > 8) {
        // The count stands still away from the target, and every ninth counted tick lets a drop
        // fall, at least 10 pixels in from either side.
        rainTimer = 0;
        const float x = npc.position.X + 10 + Main::rand().Next(npc.width - 20);
        const Vector2 drop = Vector2(x, npc.position.Y + npc.height + 4).Floor();
        Shoot(npc, drop, {0, 5}, {.type = ProjectileID::RainNimbus, .damage = 20});
    }
}

} // namespace sod

/*
 * Moves a heavy walker by setting its sideways speed first, then letting a probe at its feet
 * decide whether it rises or sinks. The small helpers give the callers a stage of damage and a
 * random projectile. Gravity and tile collision are left alone here, so a caller that wants to
 * pass through walls sets those flags itself, as AI_061_SantaTank does.
 */
#include "game/npc/ai/events/MoonGiants.h"

#include "content/ids/ProjectileID.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace {

constexpr float kNearEnough = 50;

bool IsTargetUnderneath(const NPC& npc) {
    const Rectangle target = npc.TargetPlayer().Hitbox();
    const Vector2 corner = npc.position;
    const Vector2 farCorner = corner + npc.Size();
    return corner.X < target.Left() && farCorner.X > target.Right() && farCorner.Y < target.Bottom() - 16;
}

void FollowGround(NPC& npc) {
    float& speed = npc.velocity.Y;
    const Vector2 feet{npc.Center().X - 40, npc.position.Y + npc.height - 20};
    if (IsTargetUnderneath(npc)) {
        speed += 0.5f;
    } else if (Collision::SolidCollision(feet, 80, 20)) {
        // A fall stops at once. The climb then builds by 0.025 a tick until -0.2 and by 0.2 after
        // that, up to 4, so feet barely in the ground lift gently.
        speed = Min(speed, 0);
        speed = Max(speed - (speed > -0.2f ? 0.025f : 0.2f), -4);
    } else {
        speed = Max(speed, 0);
        speed += speed < 0.1f ? 0.025f : 0.5f;
    }
    speed = Min(speed, 10);
}

} // namespace

int LifeQuartersLost(const NPC& npc) {
    const double share = ToDouble(npc.life) / npc.lifeMax;
    return share >= 0.75 ? 0 : share >= 0.5 ? 1 : share >= 0.25 ? 2 : 3;
}

void GlideOverGround(NPC& npc, float speed, bool standsStill) {
    if (standsStill || Abs(ToTarget(npc).X) < kNearEnough) {
        Brake(npc.velocity.X, 0.9f);
    } else {
        // From rest, a speed of 2 gives 2/21 on the first tick, about 0.1.
        npc.velocity.X = (20 * npc.velocity.X + speed * npc.direction) / 21;
    }
    FollowGround(npc);
}

int AnyFirePot() {
    return ProjectileID::GreekFire1 + RandomBetween(0, 2);
}

} // namespace sod

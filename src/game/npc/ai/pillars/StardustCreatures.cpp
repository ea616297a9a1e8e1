// Two drifters of the stardust pillar: the small cell, which grows into a big one, and the jellyfish that rains its
// young on whoever is below.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/pillars/Young.h"
#include "game/state/RandomUtils.h"

namespace sod {
namespace {

/// Draws sparks into the cell, the more the older it is.
void DrawInSparks(NPC& cell, float ticks) {
    const int stage = ToInt(ticks) / 150;
    for (int spark = 0; spark <= stage; ++spark) {
        if (!OneIn(2)) {
            continue;
        }
        const Vector2 way = Utils::ToRotationVector2(MathHelper::TwoPi * Main::rand().NextFloat());
        const Vector2 from = cell.Center() + way * (12 - 2 * stage);
        Dust& dust = Dust::NewDustDirect(from - Vector2(12), 24, 24, DustID::Electric, cell.velocity.X * 0.5f,
                                         cell.velocity.Y * 0.5f);
        dust.position -= Vector2(2);
        dust.velocity = way * (-0.15f * (10 - 2 * stage));
        dust.noGravity = true;
        dust.scale = spark % 2 == 0 ? 0.4f : 0.65f;
        dust.customData = cell;
    }
}

} // namespace

Vector2 ThrowYoung(Vector2 speed) {
    Vector2 velocity;
    do {
        velocity = Utils::RotatedByRandom({0, 1}, ToDouble(MathHelper::PiOver2)) * speed;
    } while (Abs(velocity.X) < 1.5f);
    return velocity;
}

void AI_095_SmallStardustCell(NPC& npc) {
    constexpr float kGrowthTicks = 300;
    if (npc.velocity.Length() > 4) {
        npc.velocity *= 0.95f;
    }
    npc.velocity *= 0.99f;
    float& ticks = npc.ai[0];
    ++ticks;
    npc.scale = 1 + 0.3f * Clamp(ticks / kGrowthTicks, 0, 1);
    if (ticks >= kGrowthTicks) {
        if (Main::LogicHost()) {
            npc.Transform(NPCID::StardustCellBig);
            npc.netUpdate = true;
        }
        return;
    }
    npc.rotation += npc.velocity.X * 0.1f;
    if (ticks > 20) {
        DrawInSparks(npc, ticks);
    }
}

void AI_096_StardustJellyfish(NPC& npc) {
    constexpr float kShotInterval = 70;
    npc.TargetClosest();
    const Vector2 way = ToTarget(npc) - Vector2(0, 250);
    const float distance = way.Length();
    const float speed = distance < 40 ? 1.75f : distance < 80 ? 3.25f : 5;
    npc.SimpleFlyMovement(distance < 20 ? npc.velocity : WithLength(way, speed), 0.15f);
    npc.rotation = npc.velocity.X * 0.1f;

    float& shotTicks = npc.ai[0];
    if (++shotTicks < kShotInterval) {
        return;
    }
    shotTicks = 0;
    if (Main::LogicHost()) {
        Shoot(npc, npc.Center(), ThrowYoung({5, 3}),
              {.type = ProjectileID::StardustJellyfishSmall, .damage = 60, .ai1 = ToFloat(npc.whoAmI)});
    }
}

} // namespace sod

// The lightning bug of the siege: climbs over its target, comes to rest there and zaps it.
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/npc/ai/siege/Besiegers.h"
#include "game/state/NPCAimedTarget.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

// Moves the bug each tick and lets it zap when it has come to rest over its target. Too far off or
// without a clear line it flies closer, too low it climbs, and otherwise it brakes and charges.
// The charge runs from -kRest through 0 to kChargeTicks, and the zap sets it back to the start. A
// last step pushes it up when it is below its target or inside solid ground.
constexpr float kRange = 200;
constexpr float kHoverHeight = 50;
constexpr float kChargeTicks = 5;
constexpr float kRest = 30;

void Crackle(NPC& bug) {
    if (OneIn(15)) {
        // The half of the body that faces away from where it is heading.
        const Vector2 rear = bug.position + bug.netOffset + Vector2(bug.direction > 0 ? 0 : bug.width / 2, 0);
        Dust& spark = Dust::NewDustDirect(rear, bug.width / 2, bug.height, DustID::WitherLightning, 0, 0, 0, {}, 0.65f);
        spark.velocity.Y -= 0.8f;
        spark.velocity.X = -bug.direction * Abs(spark.velocity.X);
        if (spark.velocity.Y > 0) {
            spark.velocity *= -0.5f;
        }
    }
    if (OneIn(80)) {
        const Vector2 way = Main::rand().NextVector2Unit();
        for (const float speed : {1.1f, 1.5f}) {
            Dust& spark = Dust::NewDustDirect(bug.Center() + bug.netOffset, 0, 0, DustID::WitherLightning);
            spark.velocity = way * speed;
            spark.noGravity = true;
            spark.customData = bug;
        }
    }
}

void Zap(const NPC& bug, Vector2 from, Vector2 way) {
    const Vector2 aim = Scatter(way + Main::rand().NextVector2Square(-25, 25), 20, 0.005f);
    const Vector2 velocity = Scatter(aim.SafeNormalize({0, 1}) * 10, 20, 0.00625f);
    Shoot(bug, from, velocity, {.type = ProjectileID::SiegeLightningBugZap, .damage = 50});
}

} // namespace

void AI_111_SiegeLightningBug(NPC& npc) {
    /// Counts up while it is ready and almost still, and up to 0 after a zap.
    float& charge = npc.localAI[0];
    // Worked out before spriteDirection is renewed, so on the tick of a turn the tail is still on
    // its old side.
    const Vector2 tail = npc.Center() + Vector2(-20 * npc.spriteDirection, 10);
    NPCUtils::TargetClosestOldOnesInvasion(npc);
    const Vector2 target = npc.GetTargetData().Center();
    Crackle(npc);
    Arrive(npc, npc.localAI[1]);
    KeepApart(npc, 0.1f);
    npc.rotation = Abs(npc.velocity.X) * npc.direction * 0.1f;
    npc.spriteDirection = npc.direction;

    const Vector2 way = target - tail;
    const Vector2 wanted = way.SafeNormalize({0, 1}) * 4;
    // Outside the branches below, so it recovers in flight as well.
    if (charge < 0) {
        ++charge;
    }
    if (way.Length() > kRange || !Collision::CanHit(npc.Center(), 1, 1, target, 1, 1)) {
        Blend(npc, wanted, 19);
    } else if (way.Y < kHoverHeight) {
        npc.velocity.Y -= 0.03f;
    } else if (charge >= 0) {
        // From a speed of 4 it takes about 34 ticks to fall below 1.
        npc.velocity *= 0.96f;
        // The increment stands last, so only the host counts, and only while the bug is almost
        // still. Charge already gained is kept if it has to move.
        if (npc.velocity.Length() < 1 && Main::LogicHost() && ++charge >= kChargeTicks) {
            charge = -kRest;
            npc.direction = wanted.X > 0 ? 1 : -1;
            npc.spriteDirection = npc.direction;
            Zap(npc, tail, way);
        }
    }

    const Point cell = npc.Center().ToTileCoordinates();
    // The bounds are checked first, so no tile near or beyond the world's edge is looked up.
    const bool isBuried = WorldGen::InWorld(cell.X, cell.Y, 2) && WorldGen::SolidTile(cell);
    if (target.Y < npc.Center().Y || isBuried) {
        // Up is negative, so Max is what limits the climb to 10 a tick.
        npc.velocity.Y = Max(npc.velocity.Y - 0.2f, -10);
    }
}

} // namespace sod

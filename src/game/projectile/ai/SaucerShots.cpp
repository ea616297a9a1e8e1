// What the saucer fires: a ray straight down to the ground, and missiles that home for a moment.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::ProjectileAI {
namespace {

constexpr int kExhaust = DustID::GoldFlame;
// Rows searched below the saucer before the ray gives up on finding ground.
constexpr int kDeepestRows = 150;
constexpr float kFuseDistance = 42;

// Gives null for a slot out of range or an NPC that is no longer active, so callers have just one
// case to test.
const NPC* NPCIn(float slotValue) {
    const int slot = ToInt(slotValue);
    return slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active ? &Main::npc[slot] : nullptr;
}

/// The saucer, or its core while it fires by itself.
const NPC* FirerOf(const Projectile& ray) {
    // The ray stores the slot plus one: 5 means slot 4, and an unset 0 becomes -1 and finds
    // nobody.
    const NPC* firer = NPCIn(ray.ai[0] - 1);
    if (firer == nullptr || firer->type == NPCID::MartianSaucer) {
        return firer;
    }
    // The core fires in the second half of each cycle of 120. A clock of 190 leaves 70 and keeps
    // the ray; 130 leaves 10 and ends it.
    const bool coreFires =
        firer->type == NPCID::MartianSaucerCore && Mod(firer->ai[3], 120.0f) >= 60 && firer->ai[0] == 2;
    return coreFires ? firer : nullptr;
}

/// It passes whatever is above the feet of its target.
int RowsToGround(int x, int top, float floorY) {
    // A row counts only if its upper edge is level with floorY or below. For a floor at 1000, row
    // 62 starts at 992 and is passed, while row 63 at 1008 can stop the ray.
    const auto ends = [&](int row) { return row * kTileSize >= floorY && WorldGen::SolidOrSlopedTile(x, row); };
    // Handled apart, since the loop would give -1 for ground in the very first row.
    if (ends(top)) {
        return 1;
    }
    for (int rows = 0; rows < kDeepestRows; ++rows) {
        if (top + rows >= Main::maxTilesY) {
            return rows;
        }
        if (ends(top + rows)) {
            // One row less than the distance, because ReachDown adds 16 pixels to the result.
            return rows - 1;
        }
    }
    return kDeepestRows;
}

// Rebuilds height and position from the firer in every step, so the ray hangs below it as it
// moves. Scorch relies on both being up to date.
void ReachDown(Projectile& ray, const NPC& firer) {
    const float top = firer.Center().Y + 46;
    // The saucer takes its target from the NPC whose slot it keeps in ai[0]; the core uses its
    // own.
    const NPC* aimer = firer.type == NPCID::MartianSaucer ? NPCIn(firer.ai[0]) : &firer;
    const Player* target = aimer != nullptr ? &aimer->TargetPlayer() : nullptr;
    // Without a living target the floor is the ray's own top, and the first solid row below that
    // stops it.
    const float floorY = target != nullptr && target->active && !target->dead ? target->Bottom().Y : top;

    const int x = ToInt(firer.Center().X) / kTileSize;
    ray.height = RowsToGround(x, ToInt(top) / kTileSize, floorY) * kTileSize + 16;
    ray.position = {firer.Center().X - ray.width / 2, top};
    // Trims the ray to end two pixels inside the tile. From a top of 1605 with ground in row 110,
    // the height is 9 * 16 + 16 = 160 and the bottom 1765, five pixels into the row; adding 2 - 5
    // moves it to 1762.
    if (const int bottom = ToInt(top) + ray.height; WorldGen::SolidOrSlopedTile(x, bottom / kTileSize)) {
        ray.height += 2 - bottom % 16;
    }
}

void Scorch(const Projectile& ray, const NPC& firer) {
    const Vector2 foot = ray.position + Vector2(0, ray.height - 16);
    for (int index = 0; index < 2; ++index) {
        Dust& flame = Emit({foot, ray.width, 16}, {.type = kExhaust, .pace = 0.5f, .size = 2.8f, .noGravity = true});
        flame.velocity.X -= index - 2 / 3.0f * firer.velocity.X;
    }
    if (OneIn(5)) {
        // The smoke trails behind: for a ray 40 wide it starts at -4 when the firer moves right,
        // and at 36 when it moves left.
        const Vector2 edge = foot + Vector2(ray.width / 2 - SignOf(firer.velocity.X) * (ray.width / 2) - 4, 0);
        Dust& smoke = Emit({edge, 4, 16}, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f, .pace = 0.5f});
        smoke.velocity.X -= firer.velocity.X * 0.5f;
        smoke.velocity.Y = -Abs(smoke.velocity.Y);
    }
}

struct Missile {
    Projectile& shot;

    float& isHoming() const { return shot.ai[0]; }
    // Shares ai[1] with targetSlot: it is a countdown until Ignite, and a player's slot from then
    // on.
    float& launchDelay() const { return shot.ai[1]; }
    float& targetSlot() const { return shot.ai[1]; }
    float& homingTicks() const { return shot.localAI[1]; }
};

void PuffRing(const Projectile& missile, int puffs, Vector2 size) {
    for (int puff = 0; puff < puffs; ++puff) {
        // Puffs are an eighth of a turn apart, so eight close the ring and four draw half of it.
        const Vector2 around = Vector2(0, -1).RotatedBy(puff * std::numbers::pi / 4) * size;
        // The ring is laid out as if flying to the right, eight pixels behind the centre, then
        // turned. The quarter turn taken off is the one that PointAlongFlight adds for the sprite.
        const Vector2 offset = (Vector2(-8, 0) + around).RotatedBy(ToDouble(missile.rotation) - std::numbers::pi / 2);
        Emit(missile.Center(),
             {.type = kExhaust, .pace = 0, .place = missile.Center() + offset, .size = 1.5f, .noGravity = true});
    }
}

void Ignite(Missile missile) {
    Projectile& shot = missile.shot;
    missile.isHoming() = 1;
    // Overwrites the launch delay, which has run out by now.
    missile.targetSlot() = Player::FindClosest(shot.position, shot.width, shot.height);
    shot.netUpdate = true;
    shot.velocity = WithLength(shot.velocity, shot.velocity.Length() + 4);
    PuffRing(shot, 8, {2, 8});
}

Step Home(Missile missile) {
    Projectile& shot = missile.shot;
    shot.tileCollide = true;
    const float ticks = ++missile.homingTicks();
    // Ticks rise by one per call, so the equality is met once, in the 180th.
    if (ticks == 180) {
        return KillAndEnd(shot);
    }
    // It steers during ticks 1 to 29 and flies straight after that. Each tick closes a fifth of
    // the gap: 90 degrees off turns by 18 and leaves 72.
    if (ticks < 30) {
        const float wanted = shot.AngleTo(PlayerInSlot(missile.targetSlot()).Center());
        // Wrapping picks the shorter way round: from -170 to 170 degrees is a turn of -20, not
        // 340.
        const float turn = MathHelper::WrapAngle(wanted - shot.velocity.ToRotation());
        shot.velocity = shot.velocity.RotatedBy(ToDouble(turn * 0.2f));
    }
    if (Mod(ticks, 5.0f) == 0) {
        PuffRing(shot, 4, {2, 4});
    }
    return Step::Continues;
}

// Checks every living player, not just the target, so a bystander sets the missile off too.
bool IsNearAnybody(const Projectile& missile) {
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && missile.Distance(player.Center()) <= kFuseDistance) {
            return true;
        }
    }
    return false;
}

} // namespace

void AI_079_SaucerDeathray(Projectile& projectile) {
    const NPC* firer = FirerOf(projectile);
    if (firer == nullptr) {
        projectile.Kill();
        return;
    }
    ReachDown(projectile, *firer);
    Scorch(projectile, *firer);
    Animate(projectile, 5, 4);
}

void AI_080_SaucerMissile(Projectile& projectile) {
    const Missile missile{projectile};
    // A delay of 3 is counted down in three ticks, the fourth ignites, and homing starts with the
    // fifth.
    if (missile.isHoming() == 1) {
        if (Home(missile) == Step::Ends) {
            return;
        }
    } else if (missile.launchDelay() > 0) {
        --missile.launchDelay();
    } else {
        Ignite(missile);
    }
    // Has to follow the steering, as the tail below is placed by the new rotation.
    PointAlongFlight(projectile, MathHelper::PiOver2);
    Animate(projectile, 3, 3);
    const int flames = missile.isHoming() == 1 ? 2 : 1;
    for (int index = 1; index <= flames; ++index) {
        const Vector2 tail = Vector2(0, 1).RotatedBy(ToDouble(projectile.rotation)) * 8 * index;
        Emit(projectile.Center() + tail, {.type = kExhaust, .size = 1, .noGravity = true});
    }
    // Applies in the launch delay as well, so a missile can go off before it homes.
    if (IsNearAnybody(projectile)) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI

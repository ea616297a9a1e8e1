// Plants that hang from a block by a vine and snap at whoever comes within its reach.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/FixExploitManEaters.h"

namespace sod {
namespace {

// The vine gives more for the last third of each cycle.
constexpr float kLungeAfter = 300;
// In ticks. Reach counts them and starts over once this is passed.
constexpr float kCycle = 450;

// The reach is in pixels from the root. Rows that leave out the last values get a slow, weak pull.
struct Kind {
    int type;
    float reach;
    float topSpeed = 2;
    float acceleration = 0.035f;
};

constexpr Kind kKinds[] = {
    {NPCID::ManEater, 250, 3}, {NPCID::Snatcher, 150},
    {NPCID::Clinger, 175},     {NPCID::AngryTrapper, 500, 4, 0.05f},
    {NPCID::FungiBulb, 100},   {NPCID::GiantFungiBulb, 350, 2, 0.15f},
};
// Takes the place of the first row in the harder special world.
constexpr Kind kWorseManEater{NPCID::ManEater, 350, 3.5f};

// The root is kept in tiles, not pixels. RootPoint turns it into the middle of that tile.
struct Plant {
    NPC& npc;

    Point Root() const { return {ToInt(npc.ai[0]), ToInt(npc.ai[1])}; }
    Vector2 RootPoint() const { return Vector2(npc.ai[0], npc.ai[1]) * kTileSize + Vector2(8, 8); }
    float& cycleTicks() const { return npc.ai[2]; }
    float& shotTimer() const { return npc.localAI[0]; }
};

const Kind& KindOf(const NPC& npc) {
    if (npc.type == NPCID::ManEater && Main::getGoodWorld) {
        return kWorseManEater;
    }
    // A type without a row behaves like the first one in the table. The reference stays valid
    // because the tables are constants.
    const Kind* kind = FindRow(kKinds, npc.type);
    return kind != nullptr ? *kind : kKinds[0];
}

// Advances the cycle, so it must be called just once a tick.
float Reach(Plant plant, const Kind& kind) {
    if (++plant.cycleTicks() <= kLungeAfter) {
        return kind.reach;
    }
    if (plant.cycleTicks() > kCycle) {
        plant.cycleTicks() = 0;
    }
    // Whole pixels: a reach of 175 becomes 227.5 and is cut to 227.
    return ToFloat(ToInt(kind.reach * 1.3f));
}

/// Pulls along one axis toward a goal, harder while it still swings back over its root.
void Pull(float& speed, float toGoal, float fromRoot, float acceleration) {
    const int side = SignOf(toGoal);
    speed += acceleration * side;
    // True when it drifts away from its goal while the goal lies on the same side of the root.
    // With an acceleration of 0.035 the pull then comes to 0.0875 in all.
    if (speed * side < 0 && fromRoot * side > 0) {
        speed += acceleration * 1.5f * side;
    }
}

void Face(NPC& npc, Vector2 heading) {
    if (IsAnyOf(npc.type, {NPCID::FungiBulb, NPCID::GiantFungiBulb})) {
        npc.rotation = heading.ToRotation() + 1.57f;
    } else if (heading.X != 0) {
        npc.spriteDirection = SignOf(heading.X);
        // Pictures that face left are mirrored, so they need half a turn more to stay upright.
        // With no sideways heading the last pose is kept.
        npc.rotation = heading.ToRotation() + (heading.X < 0 ? 3.14f : 0);
    }
}

float Rebound(float speed) {
    const float rebound = speed * -0.7f;
    // Returns 70% of the speed but at least 2: an impact at 5 gives -3.5 and one at 1 gives -2. A
    // standstill stays a standstill.
    return rebound != 0 && Abs(rebound) < 2 ? 2 * SignOf(rebound) : rebound;
}

void BounceOffWalls(NPC& npc) {
    if (npc.collideX) {
        // Uses the speed from before the impact, since the collision has already stopped the
        // current one.
        npc.velocity.X = Rebound(npc.oldVelocity.X);
    }
    if (npc.collideY) {
        npc.velocity.Y = Rebound(npc.oldVelocity.Y);
    }
    npc.netUpdate |= npc.collideX || npc.collideY;
}

bool HasClearShot(const NPC& npc) {
    return !IsInsideTiles(npc) && SeesTarget(npc);
}

void SpitFlame(Plant plant) {
    const NPC& npc = plant.npc;
    if (++plant.shotTimer() < 120) {
        return;
    }
    if (!HasClearShot(npc)) {
        // With its view blocked it tries again after 20 ticks instead of waiting for the full 120.
        plant.shotTimer() = 100;
        return;
    }
    const Vector2 velocity = WithLength(ToTarget(npc) + RandomOffset(10), 10);
    Shoot(npc, npc.Center(), velocity,
          {.type = ProjectileID::CursedFlameHostile,
           .damage = npc.GetAttackDamage_ForProjectiles(22, 17.6f),
           .timeLeft = 300});
    plant.shotTimer() = 0;
}

/// `isAbove` tells whether the target is above the root: spores are then lobbed.
void ReleaseSpore(Plant plant, bool isAbove) {
    const NPC& npc = plant.npc;
    if (++plant.shotTimer() < 150) {
        return;
    }
    if (!HasClearShot(npc)) {
        plant.shotTimer() = 250;
        return;
    }
    Vector2 aim = ToTarget(npc) + RandomOffset(10);
    // Raises the aim by a tenth of the sideways distance, so at 300 pixels it aims 30 higher.
    aim.Y -= isAbove ? Abs(aim.X * 0.1f) : 0;
    // Nothing may come back, so the result is tested. The velocity is set after the spawn and
    // therefore has to be sent again.
    if (NPC* spore = SummonMissile(npc, npc.Center(), NPCID::FungiSpore)) {
        spore->velocity = WithLength(aim, 14);
        spore->netUpdate = true;
    }
    plant.shotTimer() = 0;
}

void Attack(Plant plant, bool isAbove) {
    NPC& npc = plant.npc;
    const bool spits = npc.type == NPCID::Clinger;
    if ((!spits && npc.type != NPCID::GiantFungiBulb) || npc.TargetPlayer().DeadOrGhost()) {
        return;
    }
    if (npc.justHit) {
        // A hit sets the wait back to the start, so steady blows keep it from shooting.
        plant.shotTimer() = 0;
    }
    if (spits) {
        SpitFlame(plant);
    } else {
        ReleaseSpore(plant, isAbove);
    }
}

} // namespace

void AI_013_VinePlants(NPC& npc) {
    const Plant plant{npc};
    const Point root = plant.Root();
    // Has to come before the tile is read, as a root outside the world has no tile.
    if (!WorldGen::InWorld(root.X, root.Y)) {
        return;
    }
    // Breaking the block it hangs from removes the plant, with no loot but stolen coins.
    if (!Main::tile(root.X, root.Y).active()) {
        Vanish(npc);
        return;
    }
    FixExploitManEaters::ProtectSpot(root.X, root.Y);
    npc.TargetClosest();

    const Kind& kind = KindOf(npc);
    const float reach = Reach(plant, kind);
    // Half the size is taken off because position is the upper left corner. A heading that ends
    // there puts the plant's middle on the target.
    Vector2 heading = npc.TargetPlayer().Center() - Vector2(npc.width / 2, npc.height / 2) - plant.RootPoint();
    // The vine limits the goal, not the plant itself, which may swing a little beyond its reach
    // before Pull brings it back.
    if (heading.Length() > reach) {
        heading = WithLength(heading, reach);
    }
    const Vector2 toGoal = plant.RootPoint() + heading - npc.position;
    Pull(npc.velocity.X, toGoal.X, heading.X, kind.acceleration);
    Pull(npc.velocity.Y, toGoal.Y, heading.Y, kind.acceleration);
    npc.velocity.X = Clamp(npc.velocity.X, -kind.topSpeed, kind.topSpeed);
    npc.velocity.Y = Clamp(npc.velocity.Y, -kind.topSpeed, kind.topSpeed);
    Face(npc, heading);
    BounceOffWalls(npc);
    // The shot timer runs only on this side, so clients learn of shots and spores from the host.
    if (Main::LogicHost()) {
        Attack(plant, heading.Y <= 0);
    }
}

} // namespace sod

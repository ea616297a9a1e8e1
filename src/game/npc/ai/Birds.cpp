// Birds: scavengers that perch until someone comes near, songbirds and parrots that flee, and ducks and gulls on the
// water.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

// Drives three kinds of bird through a phase kept in npc.ai: sitting, flying and, for owls,
// landing. A sitting bird takes off when pushed, hurt or neared, though owls go by daylight and
// weather instead of nearness and wounds. In the air scavengers circle the player, small birds
// keep a height above the ground, and water birds fly for a set time before coming down. Flight is
// steered by npc.direction, so whoever starts a flight must leave the wanted heading there.
// Gravity is set anew each tick, since sitting on land needs it and flight does not.
constexpr float kAlarmDistance = 100;
constexpr float kTakeOff = 6;

struct Bird {
    enum class Phase { Perching, Flying, Landing };

    NPC& npc;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    void Enter(Phase next) const {
        npc.ai[0] = static_cast<float>(next);
        npc.netUpdate = true;
    }
    /// For a water bird, the ticks of its flight; on foot, those until it may take to the water again.
    float& ticks() const { return npc.ai[1]; }
    float& isOwlAwake() const { return npc.localAI[0]; }
};

// A slow fall of up to 0.3 still counts as sitting, which leaves room for gravity to act on a bird
// at rest.
bool IsMoved(const NPC& npc) {
    return npc.velocity.X != 0 || npc.velocity.Y < 0 || npc.velocity.Y > 0.3f;
}

// Reaches 100 pixels out from each side of its box, so the corners reach farther. A wounded bird
// stays alarmed until its life is full again.
bool IsAlarmed(const NPC& npc) {
    Rectangle near = npc.Hitbox();
    near.Inflate(ToInt(kAlarmDistance), ToInt(kAlarmDistance));
    return npc.life < npc.lifeMax || near.Intersects(npc.TargetPlayer().Hitbox());
}

void FlyAhead(NPC& npc, float topSpeed) {
    SteerAxis(npc.velocity.X, npc.direction,
              {.topSpeed = topSpeed, .acceleration = 0.1f, .catchUp = 0.1f, .turn = 0.05f});
}

/// Turns back from a wall. One blown into it backwards leaves it with no less than `least` pixels a tick.
void TurnBack(NPC& npc, float least) {
    // Works from the speed before the hit. Facing right but blown left at 3, it now faces left and
    // rebounds to the right at 1.5. As it still moves against its heading, a `least` of 2 raises
    // that to 2, so that it gets clear of the wall.
    if (npc.collideX) {
        npc.direction = -npc.direction;
        npc.velocity.X = npc.oldVelocity.X * -0.5f;
        if (npc.velocity.X * npc.direction < 0) {
            npc.velocity.X = Max(Abs(npc.velocity.X), least) * -npc.direction;
        }
    }
    if (npc.collideY) {
        npc.velocity.Y = npc.oldVelocity.Y * -0.5f;
        if (npc.velocity.Y != 0 && Abs(npc.velocity.Y) < 1) {
            npc.velocity.Y = ToFloat(SignOf(npc.velocity.Y));
        }
    }
}

/// How far below the column ahead of it the next place to land is.
std::optional<int> DepthAhead(const NPC& npc) {
    const int x = ToInt(npc.Center().X / kTileSize) + npc.direction;
    return DepthToSurface(x, ToInt((npc.position.Y + npc.height) / kTileSize), 15);
}

void Circle(NPC& npc) {
    BounceOffTiles(npc);
    npc.TargetClosest();
    FlyAhead(npc, 3);
    // Within 50 pixels sideways it aims for the height of the target's head and otherwise 100
    // higher, so it glides above the player and stoops when it is overhead.
    const bool isAbove = Abs(ToTarget(npc).X) <= 50;
    const float height = npc.TargetPlayer().position.Y - npc.height / 2 - (isAbove ? 0 : 100);
    const int side = npc.position.Y >= height ? -1 : 1;
    npc.velocity.Y += side * 0.05f;
    if (npc.velocity.Y * side < 0) {
        npc.velocity.Y += side * 0.01f;
    }
    npc.velocity.Y = Clamp(npc.velocity.Y, -3, 3);
}

bool IsParrot(int type) {
    return IsBetween(type, NPCID::ScarletMacaw, NPCID::GrayCockatiel);
}

/// Whether a flying owl has found a roof to sit on. Another owl nearby keeps the place for itself.
bool FindsRoof(const NPC& owl) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (!other.active || slot == owl.whoAmI) {
            continue;
        }
        const Vector2 offset = other.Center() - owl.Center();
        // A sitting or landing owl blocks 320 pixels to either side, at whatever height; one in
        // flight does not.
        if (other.type == NPCID::Owl && other.ai[0] != 1 && Abs(offset.X) < 320) {
            return false;
        }
        // A town dweller 32 to 320 pixels below, to whom there is no clear line, is taken as a
        // sign of a roof in between.
        if (other.townNPC && Abs(offset.X) < 96 && offset.Y > 32 && offset.Y < 320 && !Collision::CanHit(owl, other)) {
            return true;
        }
    }
    return false;
}

void RunOwl(Bird owl) {
    if (owl.isOwlAwake() == 0) {
        owl.npc.TargetClosest();
        owl.isOwlAwake() = 1;
        owl.Enter(Bird::Phase::Flying);
    } else if (owl.phase() == Bird::Phase::Flying && !Main::dayTime && Main::cloudAlpha == 0 && FindsRoof(owl.npc)) {
        owl.npc.ai[0] = static_cast<float>(Bird::Phase::Landing);
    }
}

void Land(Bird bird) {
    NPC& npc = bird.npc;
    npc.velocity.X *= 0.98f;
    if (IsOnGround(npc)) {
        npc.ai[0] = static_cast<float>(Bird::Phase::Perching);
        npc.velocity.X = 0;
    }
    npc.velocity.Y = Min(npc.velocity.Y + 0.05f, 2);
}

void FlyLow(NPC& npc) {
    const float topSpeed = IsParrot(npc.type) ? 4 : 3;
    TurnBack(npc, topSpeed - 1);
    FlyAhead(npc, topSpeed);
    const std::optional<int> depth = DepthAhead(npc);
    // With no ground within 15 rows it sinks slowly. Over ground it climbs, harder when under 5
    // rows remain, which holds it at about 15 rows up.
    npc.velocity.Y += !depth ? 0.05f : *depth < 5 ? -0.3f : -0.1f;
    npc.velocity.Y = Clamp(npc.velocity.Y, -4, 2);
}

void Perch(Bird bird) {
    NPC& npc = bird.npc;
    const bool isOwl = npc.type == NPCID::Owl;
    npc.noGravity = false;
    if (isOwl && (Main::cloudAlpha > 0 || Main::dayTime)) {
        npc.ai[0] = static_cast<float>(Bird::Phase::Flying);
    }
    npc.TargetClosest();
    if (!Main::LogicHost()) {
        return;
    }
    // A released or pushed bird leaves as it is, without the upward kick that an alarmed one gets.
    const bool isSetOff = npc.releaseOwner != 255 || IsMoved(npc);
    if (isSetOff || (!isOwl && IsAlarmed(npc))) {
        bird.Enter(Bird::Phase::Flying);
        npc.velocity.Y -= isSetOff ? 0 : kTakeOff;
        // TargetClosest has just faced it towards the player, so the flip sends it away. FlyLow
        // picks no new target and so keeps this heading.
        npc.direction = -npc.direction;
    }
}

// On the water.

constexpr float kFlightTicks = 300;

/// On land it goes on as the walking form of its kind, which is the type before its own.
void ComeDown(Bird bird) {
    NPC& npc = bird.npc;
    // Gravity is off in flight, so the fall is made here: 0.1 more each tick up to 2, until it
    // touches down or meets water.
    if (npc.velocity.Y != 0 && !npc.collideY && !npc.wet) {
        npc.velocity = {npc.velocity.X * 0.98f, Min(npc.velocity.Y + 0.1f, 2)};
        return;
    }
    npc.velocity = {};
    npc.ai[0] = 0;
    bird.ticks() = 0;
    if (!Main::LogicHost()) {
        return;
    }
    if (!npc.wet && IsAnyOf(npc.type, {NPCID::Duck2, NPCID::DuckWhite2, NPCID::Seagull2, NPCID::Grebe2})) {
        const int direction = npc.direction;
        npc.Transform(npc.type - 1);
        npc.TargetClosest();
        npc.direction = direction;
        npc.ai[0] = 0;
        bird.ticks() = 200 + Main::rand().Next(200);
    }
    npc.netUpdate = true;
}

void FlyOff(Bird bird) {
    NPC& npc = bird.npc;
    if (npc.TargetPlayer().dead) {
        return;
    }
    if (++bird.ticks() >= kFlightTicks) {
        ComeDown(bird);
        return;
    }
    TurnBack(npc, 2);
    FlyAhead(npc, 3);
    const std::optional<int> depth = DepthAhead(npc);
    npc.velocity.Y += !depth ? 0.1f : *depth < 5 ? -0.3f : -0.1f;
    npc.velocity.Y = Clamp(npc.velocity.Y, -4, 3);
}

bool IsShore(const NPC& npc, float front) {
    const int x = ToInt(front / kTileSize);
    const int bottom = ToInt((npc.position.Y + npc.height) / kTileSize);
    // 80 pixels are 5 tiles, so it turns back about 5 tiles short of either edge of the world. A
    // tile without liquid at its feet counts as shore too.
    return front < 80 || x > Main::maxTilesX - 5 || WorldGen::SolidTile(x, CenterTile(npc).Y) ||
           WorldGen::SolidTile(x, ToInt(npc.position.Y / kTileSize)) || WorldGen::SolidTile(x, bottom) ||
           Main::tile(x, bottom).liquid() == 0;
}

float WaterLevel(const NPC& npc) {
    const Point here = CenterTile(npc);
    for (int row = here.Y - 1; row <= here.Y + 1; ++row) {
        if (const int liquid = Main::tile(here.X, row).liquid(); liquid > 0) {
            // A tile holds up to 255, and a sixteenth of that is its depth in pixels. Half full at
            // 128 in row 100, the level is 1616 - 8 = 1608.
            return ToFloat((row + 1) * 16 - (liquid >> 4));
        }
    }
    return npc.position.Y + npc.height;
}

void Paddle(NPC& npc) {
    const float front = npc.Center().X + (npc.width / 2 + 8) * npc.direction;
    if (!WorldGen::InWorld(ToInt(front / kTileSize), CenterTile(npc).Y, 5)) {
        return;
    }
    npc.velocity.X = (npc.velocity.X * 19 + npc.direction * 2) / 20;
    if (IsShore(npc, front)) {
        npc.direction = -npc.direction;
    }
    npc.spriteDirection = npc.direction;
    npc.noGravity = true;
    if (npc.velocity.Y > 0) {
        npc.velocity.Y *= 0.5f;
    }
    // It floats with its centre 6 pixels above the water line. From below it rises by 0.1 more
    // each tick, but no faster than the distance left, so it does not shoot past. From above it
    // closes the whole gap in one tick.
    const float toSurface = WaterLevel(npc) - 6 - npc.Center().Y;
    npc.velocity.Y = toSurface < 0 ? Max(npc.velocity.Y - 0.1f, Max(-8, toSurface)) : toSurface;
}

void Swim(Bird bird) {
    NPC& npc = bird.npc;
    // Choosing a target turns the bird to face it, which would spoil its course, so the old
    // heading is put back. Before its first target there is none to keep.
    const int direction = npc.target >= 0 ? npc.direction : 0;
    npc.noGravity = false;
    npc.TargetClosest();
    npc.direction = direction != 0 ? direction : npc.direction;
    if (npc.wet) {
        Paddle(npc);
    }
    if (Main::LogicHost() && (!npc.wet || IsAlarmed(npc))) {
        bird.Enter(Bird::Phase::Flying);
        npc.velocity.Y -= npc.wet ? kTakeOff : 0;
        npc.direction = -npc.direction;
    }
}

} // namespace

// Once in the air it stays there, as no step of this tick leads back to perching. While its target
// is dead it flies on without being steered.
void AI_017_Vultures(NPC& npc) {
    const Bird bird{npc};
    npc.noGravity = bird.phase() != Bird::Phase::Perching;
    if (!npc.noGravity) {
        npc.TargetClosest();
        if (Main::LogicHost()) {
            const bool isMoved = IsMoved(npc);
            if (isMoved || IsAlarmed(npc)) {
                bird.Enter(Bird::Phase::Flying);
                npc.velocity.Y -= isMoved ? 0 : kTakeOff;
            }
        }
    } else if (!npc.TargetPlayer().dead) {
        Circle(npc);
    }
    if (npc.wet) {
        FloatUp(npc);
    }
}

void AI_024_Birds(NPC& npc) {
    const Bird bird{npc};
    npc.noGravity = true;
    if (npc.type == NPCID::Owl) {
        RunOwl(bird);
    }
    switch (bird.phase()) {
    case Bird::Phase::Landing:
        Land(bird);
        break;
    case Bird::Phase::Flying:
        if (!npc.TargetPlayer().dead) {
            FlyLow(npc);
        }
        break;
    case Bird::Phase::Perching:
        Perch(bird);
        break;
    }
    if (npc.wet) {
        bird.ticks() = 0;
        FloatUp(npc);
    }
}

void AI_068_WaterBirds(NPC& npc) {
    const Bird bird{npc};
    npc.noGravity = true;
    if (bird.phase() == Bird::Phase::Perching) {
        Swim(bird);
    } else {
        FlyOff(bird);
    }
}

} // namespace sod

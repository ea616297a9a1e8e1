// Hunters that cruise high above the ground, hover to spit flares at a player nearby, and dive at one who stands over
// an abyss. And things that do nothing but fall.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

// Moves flying hunters through the phases of Spitter, and gives plain falling things their pull.
// Starting picks a target and leads straight into Cruising, which can give way to Hovering or
// Diving. Both come back through Starting, the one place where a target is chosen. The state sits
// in npc.ai, where slot 1 has two uses: a lock on the heading while cruising, a tick count
// otherwise.
constexpr float kHoverReach = 300;
constexpr float kLockTicks = 60;

struct Spitter {
    enum class Phase { Diving = -1, Starting, Cruising, Hovering };

    NPC& npc;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    // Ticks for which it keeps its heading after it has hit something.
    float& lockX() const { return npc.ai[1]; }
    float& lockY() const { return npc.ai[2]; }

    void Enter(Phase next) const { npc.ai = {static_cast<float>(next), 0, 0, 0}; }
};

bool SeesPlayer(const NPC& npc) {
    return Collision::CanHit(npc.Center(), 1, 1, npc.TargetPlayer().position, 1, 1);
}

// Looks below the target, not below the hunter: 5 columns of 26 rows must hold no solid tile. A
// player who is dead or out of sight also gives false, which lets a dive end.
bool IsOverAbyss(const NPC& npc) {
    const Point target = CenterTile(npc.TargetPlayer());
    for (int x = target.X - 2; x <= target.X + 2; ++x) {
        for (int y = target.Y; y <= target.Y + 25; ++y) {
            if (WorldGen::SolidTile2(x, y)) {
                return false;
            }
        }
    }
    return SeesPlayer(npc) && !npc.TargetPlayer().dead;
}

void SpreadOut(NPC& npc, float reach, Vector2 push) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (slot != npc.whoAmI && other.active && other.type == npc.type && npc.Distance(other.Center()) < reach) {
            npc.velocity -= WithLength(other.Center() - npc.Center(), 1) * push;
        }
    }
}

void Level(NPC& npc) {
    Brake(npc.rotation, 0.92f, 0.02f);
}

void Dive(Spitter spitter) {
    constexpr float kFullTurn = 6.2831f;
    NPC& npc = spitter.npc;
    const Vector2 way = ToTarget(npc);
    // Speed grows with distance, 10 at 200 away, up to 12. A faster player raises that cap, so one
    // moving at 16 lifts it to 16.
    const float speed = Min(way.Length() / 100 + 8, Max(12, npc.TargetPlayer().velocity.Length()));
    Blend(npc, way.SafeNormalize(Vector2(npc.direction, 0)) * speed, 9);
    SpreadOut(npc, 40, {1, 1});
    npc.rotation += npc.velocity.X * 0.03f;
    npc.rotation -= Abs(npc.rotation) > kFullTurn ? kFullTurn * SignOf(npc.rotation) : 0;
    FaceMotionX(npc);
    npc.spriteDirection = npc.direction;
    if (++spitter.ticks() >= kLockTicks && !IsOverAbyss(npc)) {
        spitter.Enter(Spitter::Phase::Starting);
    }
}

void Spit(const NPC& npc) {
    const Point mouth = (npc.Center() + Vector2(0, 26)).ToPoint();
    NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), mouth.X, mouth.Y, NPCID::SolarFlare, 0, 0, 0, 0, 0, npc.target);
}

void Hover(Spitter spitter) {
    NPC& npc = spitter.npc;
    Level(npc);
    if (Abs(ToTarget(npc).X) < kHoverReach && SeesPlayer(npc)) {
        npc.velocity *= 0.96f;
        // The count starts over at 30, so flares come 30 ticks apart, the first after 20. Guests
        // count as well, but only the host spawns.
        if (++spitter.ticks() == 20 && Main::LogicHost()) {
            Spit(npc);
        }
        if (spitter.ticks() >= 30) {
            spitter.ticks() = 0;
        }
        SpreadOut(npc, 100, {0.1f, 0.1f});
    } else {
        npc.ai[0] = static_cast<float>(Spitter::Phase::Starting);
    }
    if (const int side = SignOf(ToTarget(npc).X); side != 0) {
        npc.direction = side;
    }
    npc.spriteDirection = npc.direction;
}

// Up to 2, speed is pushed towards side. Above that, side is ignored and speed fades by 1 percent
// a tick, until below 2.2 it is set to 2, from where it can turn again: 2.1 becomes 2, then 1.9.
void Glide(float& speed, int side) {
    if (Abs(speed) <= 2) {
        speed += 0.1f * side;
    } else {
        speed = Abs(speed) < 2.2f ? 2 * SignOf(speed) : speed * 0.99f;
    }
}

void ChooseHeight(NPC& npc) {
    const int x = ToInt((npc.Center().X - 8) / kTileSize);
    const int y = CenterTile(npc).Y;
    for (int row = y + 1; row < y + 30; ++row) {
        for (int column = x; column <= x + 1; ++column) {
            if (WorldGen::SolidTile(column, row) || Main::tile(column, row).liquid() > 0) {
                // Ground or liquid less than 15 rows down sends it up, 15 to 29 rows down leaves
                // its course alone, and none in reach sends it down. The middle band keeps it from
                // flipping at a single height.
                npc.directionY = row - y < 15 ? -1 : npc.directionY;
                return;
            }
        }
    }
    npc.directionY = 1;
}

void Cruise(Spitter spitter) {
    NPC& npc = spitter.npc;
    Level(npc);
    if (IsOverAbyss(npc)) {
        spitter.Enter(Spitter::Phase::Diving);
    }
    SpreadOut(npc, 50, {0.2f, 0.1f});

    const float across = ToTarget(npc).X;
    const bool sees = SeesPlayer(npc);
    if (Abs(across) < kHoverReach && sees) {
        npc.ai[0] = static_cast<float>(Spitter::Phase::Hovering);
        // Slot 1 may still hold a lock. With 10 left in it, the first flare would come after 10
        // ticks instead of 20.
        spitter.ticks() = 0;
    } else {
        if (npc.collideX) {
            npc.velocity.X *= -0.5f;
            npc.direction = -npc.direction;
            // Without the lock, a player in view behind the wall would turn it straight back into
            // the wall on this tick.
            spitter.lockX() = kLockTicks;
        }
        if (spitter.lockX() > 0) {
            --spitter.lockX();
        } else if (sees || Abs(across) > 800) {
            npc.direction = across < 0 ? -1 : 1;
        }
        Glide(npc.velocity.X, npc.direction);
        npc.spriteDirection = npc.direction;
    }

    if (npc.collideY) {
        npc.velocity.Y *= -0.5f;
        npc.directionY = -npc.directionY;
        spitter.lockY() = kLockTicks;
    }
    if (spitter.lockY() > 0) {
        --spitter.lockY();
    } else {
        ChooseHeight(npc);
    }
    Glide(npc.velocity.Y, npc.directionY);
}

} // namespace

void AI_098_FlareSpitter(NPC& npc) {
    const Spitter spitter{npc};
    npc.noTileCollide = false;
    if (spitter.phase() == Spitter::Phase::Starting) {
        npc.TargetClosest();
        spitter.Enter(Spitter::Phase::Cruising);
    }
    // The phase is read again here, so a hunter that was Starting already cruises in this tick.
    switch (spitter.phase()) {
    case Spitter::Phase::Diving:
        Dive(spitter);
        break;
    case Spitter::Phase::Hovering:
        Hover(spitter);
        break;
    default:
        Cruise(spitter);
        break;
    }
}

void AI_124_Faller(NPC& npc) {
    // No limit is set here: 30 ticks add 6 to the downward speed.
    npc.velocity.Y += 0.2f;
}

} // namespace sod

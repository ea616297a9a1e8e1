// The queen of the frost moon: sweeps past, hovers overhead, or spins on the spot, and fills the air with ice.
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/events/MoonGiants.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr float kFarOff = 1000;

// The three attacks run from 0 to 2 so that `Choose` can cast a random number to one of them.
enum class Attack { Choosing = -1, Sweeping, Hailing, Spinning };

struct Queen : IceQueenView<NPC> {
    Attack attack() const { return static_cast<Attack>(ToInt(npc.ai[0])); }
    /// Rises by one to three a tick.
    float& weariness() const { return npc.ai[1]; }
    /// The way of the sweep, or 0 before it has turned.
    float& heading() const { return npc.ai[2]; }

    // Changes the attack alone. The counters are cleared in `Choose`.
    void Enter(Attack next) const { npc.ai[0] = static_cast<float>(next); }

    // Adds 2 a tick on average, so a limit of 600 is reached in about 300 ticks. While she may not
    // stop the weariness keeps growing, and the attack ends on the first tick that allows it.
    void Tire(float limit, bool mayStop = true) const {
        if (!Main::LogicHost()) {
            return;
        }
        weariness() += RandomBetween(1, 3);
        if (mayStop && weariness() > limit) {
            Enter(Attack::Choosing);
        }
    }
};

/// By the quarters of her life that she has lost.
struct Mood {
    float sweepAcceleration;
    float sweepSpeed;
    float waveTicks;
    float waveSpeed;
    float hoverAcceleration;
    float hoverSpeed;
    float hailTicks;
    float sprayTicks;
};

constexpr Array<Mood, 4> kMoods{
    Mood{0.45f, 7, 14, 6, 0.1f, 6, 18, 7},
    Mood{0.55f, 8, 13, 7, 0.12f, 7, 17, 6},
    Mood{0.7f, 10, 12, 8, 0.15f, 8, 15, 4},
    Mood{0.8f, 11, 11, 9, 0.2f, 9, 13, 1},
};

/// With less than a tenth of her life she hails faster still, and sprays at every tick.
Mood MoodOf(const NPC& npc) {
    // The table has four rows, so the quarters lost must stay within 0 to 3.
    Mood mood = kMoods[LifeQuartersLost(npc)];
    if (npc.life < npc.lifeMax * 0.1) {
        mood.hailTicks = 11;
        mood.sprayTicks = -3;
    }
    return mood;
}

/// Keeps her feet within a band above the target's head.
void KeepHeight(NPC& npc, float lowest, float step, float topSpeed) {
    // Y grows downward, so a small gap means that she is too low. Between `lowest` and 200 her
    // vertical speed is left as it is.
    const float gap = npc.TargetPlayer().position.Y - (npc.position.Y + npc.height);
    if (gap < lowest) {
        npc.velocity.Y -= step;
    } else if (gap > 200) {
        npc.velocity.Y += step;
    }
    npc.velocity.Y = Clamp(npc.velocity.Y, -topSpeed, topSpeed);
}

// The count runs from `-waveTicks` to `waveTicks` and round again, and a wave leaves as it crosses
// zero: with 14 that is one in 29 ticks.
void SendFrostWave(Queen queen, const Mood& mood) {
    const NPC& npc = queen.npc;
    const bool isAboveTarget = npc.TargetPlayer().position.Y > npc.position.Y;
    float& ticks = queen.shotTicks();
    if (!isAboveTarget) {
        // While she is not above the target a negative count still runs up to zero, but no wave is
        // sent. A positive count waits.
        ticks += ticks < 0 ? 1 : 0;
        return;
    }
    if (++ticks > mood.waveTicks) {
        ticks = -mood.waveTicks;
    }
    if (ticks == 0 && Main::LogicHost()) {
        const Vector2 from = npc.Center() + Vector2(npc.velocity.X * 7, 0);
        Shoot(npc, from, WithLength(npc.TargetPlayer().Center() - from, mood.waveSpeed),
              {.type = ProjectileID::FrostWave, .damage = 42});
    }
}

// Keeps one heading until she is 800 pixels past the target, then picks the side anew on the next
// tick.
void Sweep(Queen queen, const Mood& mood) {
    NPC& npc = queen.npc;
    npc.TargetClosest();
    const float way = ToTarget(npc).X;
    if (queen.heading() == 0) {
        queen.heading() = way > 0 ? 1 : -1;
    }
    const float distance = Abs(way);
    const bool isPast = way * queen.heading() < 0;
    if (isPast && distance > 800) {
        queen.heading() = 0;
    }
    npc.velocity.X =
        Clamp(npc.velocity.X + queen.heading() * mood.sweepAcceleration, -mood.sweepSpeed, mood.sweepSpeed);
    KeepHeight(npc, 150, 0.2f, 8);
    npc.rotation = npc.velocity.X * 0.05f;
    // A count below zero goes on even when she is far off, so a wave that is on its way is not
    // dropped.
    if (distance < 500 || queen.shotTicks() < 0) {
        SendFrostWave(queen, mood);
    }
    // She may end the attack only within 600 pixels of the target's column.
    queen.Tire(800, distance < 600);
}

void DropShard(const NPC& npc) {
    const Vector2 from{npc.Center().X, npc.position.Y + npc.height - 14};
    // No shard is dropped while the point it would start from is in a solid tile.
    if (WorldGen::SolidTile(ToInt(from.X / kTileSize), ToInt(from.Y / kTileSize))) {
        return;
    }
    const float look = RandomBetween(0, 4);
    // Takes a quarter of her sideways speed. A climb is ignored, so the shard starts downward at 3
    // or more.
    Shoot(npc, from, {npc.velocity.X * 0.25f, Max(npc.velocity.Y, 0) + 3},
          {.type = ProjectileID::FrostShard, .damage = 37, .ai0 = look});
}

// Drifts back and forth over the target. Moving away from it brakes her further, and too high a
// speed is worn down by a twentieth a tick, not cut off.
void Hail(Queen queen, const Mood& mood) {
    NPC& npc = queen.npc;
    npc.TargetClosest();
    const int side = SignOf(ToTarget(npc).X);
    npc.velocity.X += side * mood.hoverAcceleration;
    if (npc.velocity.X * side < 0) {
        npc.velocity.X *= 0.98f;
    }
    if (Abs(npc.velocity.X) > mood.hoverSpeed) {
        npc.velocity.X *= 0.95f;
    }
    KeepHeight(npc, 180, 0.1f, 6);
    npc.rotation = npc.velocity.X * 0.01f;

    if (Main::LogicHost() && ++queen.shotTicks() >= mood.hailTicks) {
        queen.shotTicks() = 0;
        DropShard(npc);
    }
    queen.Tire(600);
}

void Spin(Queen queen, const Mood& mood) {
    NPC& npc = queen.npc;
    npc.TargetClosest();
    npc.velocity *= 0.95f;
    npc.rotation += 0.2f;
    // The test is strict, so 7 sprays on every eighth tick and 1 on every second. The -3 of her
    // last tenth is passed each time.
    if (++queen.shotTicks() > mood.sprayTicks) {
        queen.shotTicks() = 0;
        if (Main::LogicHost()) {
            // Only the direction is random, as the length is set to 15. The shard then starts four
            // steps out, 60 pixels along its way.
            const Vector2 velocity = WithLength(RandomOffset(1000), 15);
            Shoot(npc, npc.Center() - Vector2(0, 20) + velocity * 4, velocity,
                  {.type = ProjectileID::FrostShard, .damage = 35});
        }
    }
    queen.Tire(500);
}

/// From far off she always comes sweeping back.
void Choose(Queen queen) {
    NPC& npc = queen.npc;
    const int next = RandomBetween(0, 2);
    npc.TargetClosest();
    // The number is drawn in either case, but from farther than `kFarOff` to the side it is not
    // used.
    queen.Enter(Abs(ToTarget(npc).X) > kFarOff ? Attack::Sweeping : static_cast<Attack>(next));
    queen.weariness() = 0;
    queen.heading() = 0;
    queen.shotTicks() = 0;
    npc.netUpdate = true;
}

// Speeds up the way she is already going, and climbs.
void FlyOff(NPC& npc) {
    npc.velocity.X += npc.velocity.X > 0 ? 0.25f : -0.25f;
    npc.velocity.Y -= 0.1f;
    npc.rotation = npc.velocity.X * 0.05f;
}

} // namespace

void AI_060_IceQueen(NPC& npc) {
    const Queen queen{npc};
    const Mood mood = MoodOf(npc);
    if (Main::dayTime) {
        FlyOff(npc);
    } else if (queen.attack() == Attack::Sweeping) {
        Sweep(queen, mood);
    } else if (queen.attack() == Attack::Hailing) {
        Hail(queen, mood);
    } else if (queen.attack() == Attack::Spinning) {
        Spin(queen, mood);
    }
    // Comes after the attack, so one that has just ended is replaced within the same tick. Only
    // the logic host draws the next.
    if (queen.attack() == Attack::Choosing && Main::LogicHost()) {
        Choose(queen);
    }
}

} // namespace sod

// Flyers that hover a few tiles above the ground as they drift toward their target. Some of them shoot.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kStuckTicks = 60;
// Written as a negative count into stuckTicks. Flee brings it back to 0 at a pace that depends on
// the type.
constexpr float kFleeTicks = 200;
constexpr float kGhostReach = 3000;
constexpr float kCycleTicks = 64;
constexpr float kPauseTicks = 120;

struct Hoverer : HovererView<NPC> {
    /// Where it last made progress.
    Vector2 landmark() const { return {npc.ai[0], npc.ai[1]}; }
    void SetLandmark(Vector2 place) const {
        npc.ai[0] = place.X;
        npc.ai[1] = place.Y;
    }
    /// Counts up without progress; negative while it flees from an obstacle.
    float& stuckTicks() const { return npc.ai[2]; }
    // Counted by the host between two shot cycles.
    float& pauseTicks() const { return npc.localAI[1]; }
};

/// What the ground below says about its height.
enum class Height { Sinking, Hovering, LowHovering };

/// Whether what brought it here is over.
bool IsLeaving(NPC& npc) {
    switch (npc.type) {
    case NPCID::Poltergeist:
        return !Main::pumpkinMoon;
    case NPCID::Reaper:
        return !Main::eclipse;
    case NPCID::Drippler:
        return Main::dayTime;
    case NPCID::Ghost: {
        const auto isAlone = [&] { return npc.TargetPlayer().dead || TargetDistance(npc) > kGhostReach; };
        if (!isAlone()) {
            return false;
        }
        // The current target is dead or too far away, so the ghost looks for another one. Calling
        // isAlone again then judges the new target.
        npc.TargetClosest();
        if (!isAlone()) {
            return false;
        }
        npc.EncourageDespawn(10);
        return true;
    }
    default:
        return false;
    }
}

void WatchProgress(Hoverer hoverer) {
    NPC& npc = hoverer.npc;
    const Vector2 moved = npc.position - hoverer.landmark();
    // Counts as stuck within 40 vertically of the landmark and also within 16 sideways, or while
    // drifting against its heading. A move of 20 sideways along the heading is progress, and so is
    // a climb of 40.
    const bool isStuck = (Abs(moved.X) < 16 || npc.velocity.X * npc.direction < 0) && Abs(moved.Y) < 40;
    if (!isStuck) {
        hoverer.SetLandmark(npc.position);
        hoverer.stuckTicks() = 0;
    } else if (++hoverer.stuckTicks() >= kStuckTicks) {
        // From here ChooseHeading calls Flee instead of this method, until the count is back at 0
        // or a hit resets it.
        hoverer.stuckTicks() = -kFleeTicks;
        npc.direction = -npc.direction;
        npc.velocity.X = -npc.velocity.X;
        npc.collideX = false;
    }
    npc.TargetClosest();
}

void Flee(Hoverer hoverer) {
    NPC& npc = hoverer.npc;
    if (npc.type == NPCID::Reaper) {
        npc.TargetClosest();
        // A reaper keeps facing its target and is done after 100 ticks instead of 200.
        hoverer.stuckTicks() += 2;
        return;
    }
    // A poltergeist adds only a tenth each tick, so it flees for about 2000 ticks.
    hoverer.stuckTicks() += npc.type == NPCID::Poltergeist ? 0.1f : 1;
    // Heads away from the target: one on the left makes it go right.
    npc.direction = ToTarget(npc).X <= 0 ? 1 : -1;
}

void ChooseHeading(Hoverer hoverer, bool isLeaving) {
    NPC& npc = hoverer.npc;
    if (isLeaving) {
        // A leaving hoverer no longer looks at its target. It gets a random push only when it has
        // come to a standstill.
        if (npc.velocity.X == 0) {
            npc.velocity.X = RandomBetween(-1, 1) * 1.5f;
            npc.netUpdate = true;
        }
    } else if (hoverer.stuckTicks() >= 0) {
        WatchProgress(hoverer);
    } else {
        Flee(hoverer);
    }
}

bool IsIgnoring(const NPC& npc) {
    return npc.TargetPlayer().npcTypeNoAggro[npc.type];
}

/// A pause, then a cycle with one shot in it. Tells whether that shot is due.
bool RunShotCycle(Hoverer hoverer, float shotAt, bool mayStart) {
    NPC& npc = hoverer.npc;
    // A hit cancels a shot in preparation and starts the pause over.
    if (npc.justHit) {
        hoverer.shotCycle() = hoverer.pauseTicks() = 0;
    }
    // Read before the count moves on. Each value lasts one tick, so the shot is due once in a
    // cycle: with shotAt at 32, that is 32 ticks after the start.
    const bool isDue = Main::LogicHost() && hoverer.shotCycle() == shotAt;
    if (hoverer.shotCycle() > 0 && ++hoverer.shotCycle() >= kCycleTicks) {
        hoverer.shotCycle() = 0;
    }
    // The order matters: the pause counts up even while mayStart is false, so a cycle can begin as
    // soon as it turns true. The line of sight is tested last, only when all else is ready.
    if (Main::LogicHost() && hoverer.shotCycle() == 0 && ++hoverer.pauseTicks() > kPauseTicks && mayStart &&
        SeesTarget(npc)) {
        hoverer.pauseTicks() = 0;
        hoverer.shotCycle() = 1;
        npc.netUpdate = true;
    }
    return isDue;
}

void RunPixie(const NPC& npc) {
    if (OneIn(6)) {
        BodyDust(npc, DustID::PixieDust, {}, 200, npc.color).velocity *= 0.3f;
    }
    if (OneIn(40)) {
        SoundEngine::PlaySound(SoundID::Pixie, npc.position);
    }
}

void RunGastropod(Hoverer hoverer) {
    const NPC& npc = hoverer.npc;
    // Asked again when the shot is due, because the player may have come to be ignored since the
    // cycle began.
    if (RunShotCycle(hoverer, 32, !IsIgnoring(npc)) && !IsIgnoring(npc)) {
        // A shot of speed 7, turned by a random angle on the scale of pi / 40, which is 4.5
        // degrees.
        const Vector2 aim = Utils::RotatedByRandom(WithLength(ToTarget(npc), 7), ToDouble(MathHelper::Pi / 40));
        Shoot(npc, npc.Center(), aim, {.type = ProjectileID::PinkLaser, .damage = 25});
    }
}

void RunIceElemental(Hoverer hoverer) {
    NPC& npc = hoverer.npc;
    Lighting::AddLight(npc.Center() + npc.netOffset, 0, 0.6f, 0.75f);
    npc.alpha = 30;
    if (OneIn(3)) {
        Dust& frost = BodyDust(npc, DustID::FrostBolt, {}, 200);
        frost.velocity *= 0.3f;
        frost.noGravity = true;
    }
    const Vector2 aim = WithLength(ToTarget(npc), 5);
    npc.direction = npc.spriteDirection = aim.X > 0 ? 1 : -1;
    // Facing left, the aim is reversed first, because the sprite is mirrored already: an aim of
    // (-5, 0) becomes (5, 0) and gives rotation 0, not half a turn.
    npc.rotation = (aim * ToFloat(npc.direction)).ToRotation();
    if (RunShotCycle(hoverer, 16, true)) {
        Shoot(npc, npc.Center(), aim, {.type = ProjectileID::FrostBlastHostile, .damage = 45});
    }
}

void RunIchorSticker(Hoverer hoverer) {
    NPC& npc = hoverer.npc;
    npc.rotation = npc.velocity.X * 0.1f;
    if (!Main::LogicHost() || npc.confused) {
        return;
    }
    // Keeps its own rhythm in shotCycle without RunShotCycle, so the value here may be negative
    // and may pass kCycleTicks.
    ++hoverer.shotCycle();
    if (npc.justHit) {
        // A hit delays the next shot by 45 ticks on top of the usual wait.
        hoverer.shotCycle() = -45;
        hoverer.pauseTicks() = 0;
    }
    // The limit is rolled anew each tick between 60 and 120, so most shots come well before the
    // upper end.
    if (hoverer.shotCycle() < 60 + Main::rand().Next(60)) {
        return;
    }
    // Reset even when the target is hidden, so a missed chance costs a whole new wait.
    hoverer.shotCycle() = 0;
    if (SeesTarget(npc)) {
        const Vector2 origin{npc.Center().X - 4, npc.position.Y + npc.height * 0.7f};
        Vector2 aim = npc.TargetPlayer().Center() - origin;
        // Aims higher the farther the target is to the side: 300 across raises the aim by 30. The
        // scatter comes after that.
        aim.Y -= Abs(aim.X) * 0.1f;
        aim.X += ToFloat(RandomBetween(-10, 10));
        aim.Y += ToFloat(RandomBetween(-30, 20));
        Shoot(npc, origin, WithLength(aim, 10), {.type = ProjectileID::GoldenShowerHostile, .damage = 40});
    }
}

/// How many rows down it looks for ground.
int ProbeDepth(const NPC& npc) {
    // A deeper look finds ground sooner on the way down, so the depth sets how high each type
    // hovers.
    switch (npc.type) {
    case NPCID::Pixie:
        return 4;
    case NPCID::Gastropod:
        return 8;
    case NPCID::IceElemental:
        return 10;
    case NPCID::IchorSticker:
        // With its target above, it looks twice as deep and so stays higher.
        return ToTarget(npc).Y < 0 ? 12 : 6;
    case NPCID::Drippler:
        // Looks deeper the farther its target: 350 away gives 4 + 5 = 9 rows, and from 560 on it
        // stays at 12. Without a target it does not measure the distance.
        return npc.target < 0 ? 4 : 4 + ToInt(Min(TargetDistance(npc) / 70, 8));
    default:
        return 3;
    }
}

Height ProbeGround(NPC& npc, int x, int feet, int depth) {
    Height height = Height::Hovering;
    // Above its target a hoverer sinks whatever the ground is like. Only below that height does
    // the ground decide, and for a poltergeist not even then.
    if (npc.position.Y + npc.height <= npc.TargetPlayer().position.Y) {
        // It is above its target.
        height = Height::Sinking;
    } else if (npc.type != NPCID::Poltergeist) {
        const std::optional<int> ground = DepthToSurface(x, feet, depth);
        // No ground within the depth means that it is too high. Ground less than two rows down
        // means that it is too low.
        height = !ground ? Height::Sinking : *ground < 2 ? Height::LowHovering : Height::Hovering;
    }
    if (IsIgnoring(npc)) {
        // For a player it ignores, the ground sets the vertical heading in place of the target: up
        // when ground is within two rows less than the depth, down otherwise.
        npc.directionY = DepthToSurface(x, feet, depth - 2) ? -1 : 1;
    }
    const bool isBlocked =
        IsAnyOf(npc.type, {NPCID::IchorSticker, NPCID::IceElemental}) && DepthToSurface(x, feet - 3, 3);
    // For these two types a surface found from three rows above the feet overrides the rest and
    // makes them sink.
    return isBlocked ? Height::Sinking : height;
}

void Sink(NPC& npc, bool isLeaving) {
    struct Fall {
        float step = 0.1f;
        float topSpeed = 3;
    };
    Fall fall;
    if (IsAnyOf(npc.type, {NPCID::Pixie, NPCID::IceElemental})) {
        fall = {0.2f, 2};
    } else if (npc.type == NPCID::IchorSticker) {
        // Such a large step brings it from rest to its top speed in two ticks, 2.1 and then 3.
        fall = {2.1f, 3};
    } else if (npc.type == NPCID::Drippler) {
        fall = {0.03f, 0.75f};
    } else if (npc.type == NPCID::Ghost && isLeaving) {
        fall = {0.05f, 6};
    }
    // The cap also cuts down a fall that was faster before.
    npc.velocity.Y = Min(npc.velocity.Y + fall.step, fall.topSpeed);
}

void Rise(NPC& npc, bool isLow) {
    const bool isDrippler = npc.type == NPCID::Drippler;
    const bool isLight = isDrippler || IsAnyOf(npc.type, {NPCID::Pixie, NPCID::IceElemental});
    // Light types are lifted whenever the ground is close. The others get a push only when they
    // drop although their heading is up.
    if ((isLight && isLow) || (npc.directionY < 0 && npc.velocity.Y > 0)) {
        npc.velocity.Y -= isDrippler ? 0.075f : isLight ? 0.2f : 0.1f;
    }
    npc.velocity.Y = Max(npc.velocity.Y, isDrippler ? -0.75f : -4);
}

float TopSpeed(int type) {
    switch (type) {
    case NPCID::Pixie:
        return 3;
    case NPCID::Reaper:
    case NPCID::Poltergeist:
        return 4;
    case NPCID::Drippler:
        return 1.5f;
    default:
        return 2;
    }
}

void HauntAsPoltergeist(NPC& npc, bool isLeaving) {
    npc.alpha = 0;
    if (isLeaving) {
        npc.EncourageDespawn(10);
    } else {
        npc.TargetClosest();
    }
    // Brakes while it still drifts against its heading, so that it turns round sooner than by
    // steering alone.
    if (npc.velocity.X * npc.direction < 0) {
        npc.velocity.X *= 0.9f;
    }
}

} // namespace

void AI_022_Hoverers(NPC& npc) {
    const Hoverer hoverer{npc};
    // A hit clears the count in both directions, so it also ends a flight early.
    if (npc.justHit) {
        hoverer.stuckTicks() = 0;
    }
    // Comes first because a ghost may switch targets in here, and the heading and the probe below
    // depend on the target.
    const bool isLeaving = IsLeaving(npc);
    ChooseHeading(hoverer, isLeaving);

    // Two tiles ahead along the heading that was just chosen, so that it reacts to the ground
    // before it gets there.
    const int x = ToInt(npc.Center().X / kTileSize) + npc.direction * 2;
    const int feet = ToInt((npc.position.Y + npc.height) / kTileSize);
    switch (npc.type) {
    case NPCID::Pixie:
        RunPixie(npc);
        break;
    case NPCID::Gastropod:
        RunGastropod(hoverer);
        break;
    case NPCID::IceElemental:
        RunIceElemental(hoverer);
        break;
    case NPCID::IchorSticker:
        RunIchorSticker(hoverer);
        break;
    default:
        break;
    }

    const Height height = ProbeGround(npc, x, feet, ProbeDepth(npc));
    if (isLeaving || height == Height::Sinking) {
        Sink(npc, isLeaving);
    } else {
        Rise(npc, height == Height::LowHovering);
    }
    // In water this takes back the 0.2 that Sink adds for a pixie, so it does not go down any
    // faster, and it lets one that is not sinking rise at up to 2.
    if (npc.type == NPCID::Pixie && npc.wet) {
        npc.velocity.Y = Max(npc.velocity.Y - 0.2f, -2);
    }

    BounceOffTiles(npc, {.share = {0.4f, 0.25f}, .least = {1, 1}});
    if (npc.type == NPCID::Poltergeist) {
        HauntAsPoltergeist(npc, isLeaving);
    }
    // Steering comes after the bounce, so it works on the speed that is left once the tiles have
    // been taken into account.
    SteerAxis(npc.velocity.X, npc.direction,
              {.topSpeed = TopSpeed(npc.type), .acceleration = 0.1f, .catchUp = 0.1f, .turn = -0.05f});
    SteerAxis(
        npc.velocity.Y, npc.directionY,
        {.topSpeed = npc.type == NPCID::Drippler ? 1 : 1.5f, .acceleration = 0.04f, .catchUp = 0.05f, .turn = -0.03f});
    if (npc.type == NPCID::Gastropod) {
        Lighting::AddLight(npc.position, 0.4f, 0, 0.25f);
    }
}

} // namespace sod

// The martians' saucer flies in a cycle of manoeuvres around its target while its guns fire. Without them it is done
// for, except in harder worlds, where it fights on with its death ray.
#include "game/npc/ai/martians/Saucer.h"

#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/events/Clearance.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

using Phase = SaucerPhase;

// The limit for TargetDistance: a living target farther off than this counts as lost, just like a
// dead one.
constexpr float kGiveUpDistance = 5600;

enum class Manoeuvre { CrossOver, LowPass, CloseIn, Hold, Rise, Hover };

// Each row names the clock at which a manoeuvre ends, in rising order, so the first end above the
// clock wins. Clock 19 gives CrossOver, 20 gives LowPass and 300 gives Hold. From 580 on no row
// matches and CrossOver comes back, so the flight to the next side starts 20 ticks before the
// clock wraps to 0.
Manoeuvre ManoeuvreAt(float clock) {
    constexpr std::pair<float, Manoeuvre> kEnds[] = {
        {SaucerClock::kLowPass, Manoeuvre::CrossOver}, {SaucerClock::kCloseIn, Manoeuvre::LowPass},
        {SaucerClock::kHold, Manoeuvre::CloseIn},      {SaucerClock::kRise, Manoeuvre::Hold},
        {SaucerClock::kHover, Manoeuvre::Rise},        {SaucerClock::kCrossOver, Manoeuvre::Hover},
    };
    for (const auto& [end, manoeuvre] : kEnds) {
        if (clock < end) {
            return manoeuvre;
        }
    }
    return Manoeuvre::CrossOver;
}

// Side runs 0, 1, 0, 1 over the four guns, which puts one turret and one cannon at 150 to the left
// and one of each at 150 to the right. GunOf in SaucerParts.cpp finds a gun by these ai values and
// by the same order of types, so both places must change together. A part that Summon fails to
// create is skipped.
void MountParts(NPC& core) {
    constexpr Array<int, 4> kGuns{NPCID::MartianSaucerTurret, NPCID::MartianSaucerTurret, NPCID::MartianSaucerCannon,
                                  NPCID::MartianSaucerCannon};
    for (int gun = 0; gun < 4; ++gun) {
        const int side = gun % 2;
        if (NPC* part = Summon(core, core.Center() + Vector2(300 * side - 150, 0), kGuns[gun], core.whoAmI)) {
            part->ai[0] = core.whoAmI;
            part->ai[1] = side;
            part->netUpdate = true;
        }
    }
    if (NPC* shell = Summon(core, core.Center(), NPCID::MartianSaucer, core.whoAmI)) {
        shell->ai[0] = core.whoAmI;
        shell->netUpdate = true;
    }
}

bool HasLostTarget(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    return npc.target < 0 || npc.target == 255 || target.dead || !target.active ||
           TargetDistance(npc) > kGiveUpDistance;
}

// Looks for another target first and leaves only if that one is lost too. Reeling is not broken
// off: only Armed and Bare turn into a leaving phase, each into its own, so that Leave knows where
// to return. Just ai[0] is written here, while Enter would clear the other slots as well.
void MindTarget(SaucerCore core) {
    NPC& npc = core.npc;
    if (!HasLostTarget(npc)) {
        return;
    }
    npc.TargetClosest();
    npc.netUpdate = true;
    if (!HasLostTarget(npc)) {
        return;
    }
    if (core.phase() == Phase::Armed) {
        npc.ai[0] = static_cast<float>(Phase::Leaving);
    } else if (core.phase() == Phase::Bare) {
        npc.ai[0] = static_cast<float>(Phase::LeavingBare);
    }
}

// Climbs 0.4 faster each tick. Once the target lives, the lifetime is set to 300 after the call
// that hastens the despawn, so that the saucer stays, and it goes back to the phase it left. Enter
// clears the chosen side, which is then picked afresh.
void Leave(SaucerCore core) {
    NPC& npc = core.npc;
    npc.velocity.Y -= 0.4f;
    npc.EncourageDespawn(10);
    if (!npc.TargetPlayer().dead) {
        npc.timeLeft = 300;
        core.Enter(core.phase() == Phase::Leaving ? Phase::Armed : Phase::Bare);
    }
}

/// Rocks ever faster, and spins in the end.
void Reel(SaucerCore core) {
    constexpr float kReelTicks = 150;
    constexpr float kSpinsFrom = 120;
    NPC& npc = core.npc;
    npc.dontTakeDamage = false;
    npc.velocity *= 0.96f;
    const float ticks = ++core.exposedTicks();
    // Swings between plus and minus `angle` once per period. With a period of 40, tick 20 gives
    // the cosine of half a turn, so the rotation is the full angle the other way.
    const auto rock = [&](float angle, float period) { return angle * std::cos(MathHelper::TwoPi * ticks / period); };
    if (ticks >= kReelTicks) {
        core.npc.ai[0] = static_cast<float>(Phase::Bare);
        core.exposedTicks() = 0;
        npc.rotation = 0;
        npc.netUpdate = true;
    } else if (ticks >= kSpinsFrom) {
        // One full turn takes 30 ticks, so the spin ends upright at tick 150, where the rotation
        // is set to 0 without a visible jump.
        npc.rotation = MathHelper::TwoPi * (ticks - kSpinsFrom) / 30;
    } else {
        // The stages change at ticks 40 and 80, which are whole numbers of swings for the periods
        // on both sides, so each new swing begins at its peak.
        npc.rotation = ticks < 40 ? rock(0.2f, 40) : ticks < 80 ? rock(0.3f, 20) : rock(0.4f, 10);
    }
}

std::optional<float> Clearance(const NPC& npc) {
    return ClearanceBelow(ToInt(npc.Center().X) / kTileSize, ToInt(npc.position.Y + npc.height) / kTileSize);
}

// With enough room below, the vertical speed just fades. Otherwise it eases by a twentieth per
// tick toward a climb of 4. An empty clearance counts as too low and also climbs, while a
// clearance of exactly 0 eases to a standstill.
void KeepHeight(NPC& npc, float lowest, float damping) {
    const std::optional<float> clearance = Clearance(npc);
    if (clearance && *clearance >= lowest) {
        npc.velocity.Y *= damping;
    } else {
        const float wanted = clearance == 0 ? 0 : -4;
        npc.velocity.Y = MathHelper::Lerp(npc.velocity.Y, wanted, 0.05f);
    }
}

int SideOfTarget(const NPC& npc) {
    return ToTarget(npc).X > 0 ? 1 : -1;
}

/// Flies to a point and tells whether it is there, within `reach`.
bool FlyBy(NPC& npc, Vector2 way, float reach, float speed) {
    if (way.Length() < reach) {
        return true;
    }
    npc.velocity = Vector2::Lerp(npc.velocity, way.SafeNormalize({}) * speed, 0.1f);
    return false;
}

/// Fires every two seconds, and sweeps the ray toward the target.
void FightBare(SaucerCore core) {
    constexpr int kRayInterval = 120;
    constexpr int kRayTicks = 60;
    constexpr float kStartOver = 3600;
    NPC& npc = core.npc;
    npc.dontTakeDamage = false; // Also for whoever joined after it had reeled.
    const bool wasSweeping = ToInt(core.clock()) % kRayInterval >= kRayTicks;
    const bool isSweeping = ToInt(++core.clock()) % kRayInterval >= kRayTicks;
    if (wasSweeping != isSweeping) {
        npc.netUpdate = true;
        if (isSweeping) {
            // Chosen once per sweep, so the saucer keeps its direction after it has passed the
            // target instead of turning back over it.
            core.side() = SideOfTarget(npc);
            if (Main::LogicHost()) {
                FireDeathray(npc, 80);
            }
            SoundEngine::PlaySound(SoundID::Item12, npc.Center());
        }
    }
    npc.rotation = 0;
    // 3600 is a whole number of rounds, so the restart falls on the end of a sweep and does not
    // cut one short.
    if (core.clock() >= kStartOver) {
        core.Enter(Phase::Bare);
    } else if (isSweeping) {
        KeepHeight(npc, 250, 0.95f);
        npc.velocity.X = core.side() * 8;
    } else {
        // The side of the last sweep still holds here, so it waits beyond the target on the side
        // it swept to, and the next sweep comes back the other way. Before the first sweep the
        // side is 0, which means straight above.
        FlyBy(npc, ToTarget(npc) + Vector2(core.side() * 350, -250), 0, 16);
    }
}

// Compares the manoeuvre before and after the step and prepares the side only when it changes. The
// wrap from 599 to 0 stays within CrossOver, so the side picked at 580 is kept.
void AdvanceClock(SaucerCore core) {
    const Manoeuvre before = ManoeuvreAt(core.clock());
    if (++core.clock() >= SaucerClock::kEnd) {
        core.clock() = 0;
    }
    const Manoeuvre now = ManoeuvreAt(core.clock());
    if (now == before || core.clock() < SaucerClock::kLowPass) {
        return;
    }
    // Zero means not chosen yet: these two manoeuvres then store an offset in pixels, whereas
    // LowPass stores a plain 1 or -1 as its direction.
    if (now == Manoeuvre::CrossOver || now == Manoeuvre::CloseIn) {
        core.side() = 0;
    } else if (now == Manoeuvre::LowPass) {
        core.side() = SideOfTarget(core.npc);
    }
    core.npc.netUpdate = true;
}

void FightArmed(SaucerCore core) {
    AdvanceClock(core);
    NPC& npc = core.npc;
    Vector2 way = ToTarget(npc);
    /// A manoeuvre that is done early gives way to the next.
    const auto finish = [&](float next) { core.clock() = next - 1; };
    switch (ManoeuvreAt(core.clock())) {
    case Manoeuvre::CrossOver:
        if (core.side() == 0) {
            // The point lies 600 beyond the target, on its far side. It has to be kept once
            // chosen, since the sign of the way flips as the saucer passes over.
            core.side() = 600 * SignOf(way.X);
        }
        if (FlyBy(npc, way + Vector2(core.side(), -250), 50, 16)) {
            finish(SaucerClock::kLowPass);
        }
        break;
    case Manoeuvre::LowPass:
        KeepHeight(npc, 250, 0.95f);
        // From clock 20 to 260 this carries it 240 times 3.5, or 840 pixels, in one direction.
        npc.velocity.X = core.side() * 3.5f;
        break;
    case Manoeuvre::CloseIn: {
        constexpr float kLowest = 170;
        if (core.side() == 0) {
            core.side() = -300 * SignOf(way.X);
        }
        const std::optional<float> clearance = Clearance(npc);
        way += Vector2(core.side(), -kLowest);
        // Aims higher by whatever the ground clearance lacks. With a clearance of 100 the point
        // rises by another 70, to 240 above the target, and with 170 or more nothing is added.
        way.Y -= clearance ? Max(kLowest - *clearance, 0) : 154;
        if (FlyBy(npc, way, 70, 20)) {
            finish(SaucerClock::kHold);
        }
        break;
    }
    case Manoeuvre::Hold:
        KeepHeight(npc, 170, 0.85f);
        npc.velocity.X *= 0.85f;
        break;
    case Manoeuvre::Rise:
        if (FlyBy(npc, way - Vector2(0, 250), 50, 16)) {
            finish(SaucerClock::kHover);
        }
        break;
    case Manoeuvre::Hover:
        npc.velocity *= 0.85f;
        break;
    }
}

/// It is gone once it has left the world.
void StopAtWorldEdge(NPC& npc) {
    constexpr float kMargin = 100;
    const Vector2 farthest = Vector2(Main::maxTilesX, Main::maxTilesY) * kTileSize + Vector2(kMargin);
    if (!npc.position.Between(Vector2(-kMargin), farthest)) {
        npc.position = Vector2::Clamp(npc.position, Vector2(-kMargin), farthest);
        npc.active = false;
        npc.netUpdate = true;
    }
}

} // namespace

// The ray gets the part's slot plus one, so slot 0 is sent as 1 and cannot be mistaken for an
// unset value.
void FireDeathray(const NPC& part, int damage) {
    Shoot(part, part.Center(), {},
          {.type = ProjectileID::SaucerDeathray, .damage = damage, .ai0 = ToFloat(part.whoAmI + 1)});
}

void AI_076_SaucerCore(NPC& npc) {
    const SaucerCore core{npc};
    float& hasParts = npc.localAI[3];
    if (npc.type == NPCID::MartianSaucerCore && hasParts == 0 && Main::LogicHost()) {
        hasParts = 1;
        MountParts(npc);
    }
    // WatchGuns sets this phase when the last gun falls outside expert worlds. It is handled
    // first, so a destroyed core neither retargets nor moves.
    if (core.phase() == Phase::Destroyed) {
        NPCMessages::Destroy(npc);
        return;
    }

    // Comes before the switch, so a core that has just lost its target begins to leave in the same
    // tick.
    MindTarget(core);
    switch (core.phase()) {
    case Phase::Leaving:
    case Phase::LeavingBare:
        Leave(core);
        break;
    case Phase::Exposed:
        Reel(core);
        break;
    case Phase::Bare:
        FightBare(core);
        break;
    default:
        FightArmed(core);
        break;
    }
    StopAtWorldEdge(npc);
}

} // namespace sod

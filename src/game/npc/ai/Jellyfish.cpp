// Jellyfish and squid: they bob about, and pulse toward a swimmer whom they see. In expert worlds jellyfish charge
// themselves and give shocks.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/NPCID.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/WorldModes.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// The charge counter starts a shock at 420 and ends it at 120. It is zeroed when a shock starts
// but not when one times out, so after the first shock it only has to climb from about 120.
constexpr float kChargeTicks = 420;
constexpr float kShockTicks = 120;

struct Kind {
    int type;
    Vector3 glow{};
    bool shocks = false;
    /// The share of its speed that it keeps in each tick of a glide.
    float glide = 0.98f;
    /// Once it is slower than this along both axes, it pulses again.
    float pulseBelow = 0.2f;
    float pulseSpeed = 7;
};

constexpr Kind kKinds[] = {
    {.type = NPCID::BlueJellyfish, .glow = {0.05f, 0.15f, 0.4f}, .shocks = true},
    {.type = NPCID::PinkJellyfish, .glow = {0.35f, 0.05f, 0.2f}, .shocks = true},
    {.type = NPCID::GreenJellyfish,
     .glow = {0.05f, 0.45f, 0.1f},
     .shocks = true,
     .glide = 0.98f * 0.98f,
     .pulseBelow = 0.6f,
     .pulseSpeed = 9},
    {.type = NPCID::BloodJelly, .shocks = true, .glide = 0.98f * 0.995f, .pulseBelow = 3},
    {.type = NPCID::Squid, .glide = 0.98f * 0.99f, .pulseBelow = 1},
    {.type = NPCID::FungoFish, .glow = {0.35f, 0.05f, 0.2f}},
};

struct Jelly : JellyfishView<NPC> {
    /// -1 while it rises as it drifts.
    float& bob() const { return npc.ai[0]; }
    float& charge() const { return npc.ai[2]; }
};

// Reads the target player without testing npc.target, so a target must have been picked first.
// Charge runs before the search of this tick and therefore checks the index itself.
bool CanHunt(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    return target.wet && !target.dead && SeesTarget(npc);
}

void Charge(Jelly jelly) {
    NPC& npc = jelly.npc;
    // Out of water a shock ends at once and the whole build-up is lost.
    if (!npc.wet) {
        jelly.isShocking() = jelly.charge() = 0;
        return;
    }
    // Prey within 150 pixels triples the build-up (2 + 1 a tick, so 0 to 420 takes 140 ticks) and
    // stretches a shock (1 - 0.25 a tick, so 160 ticks instead of 120).
    if (npc.target >= 0 && TargetDistance(npc) < 150 && CanHunt(npc)) {
        jelly.charge() += jelly.isShocking() == 0 ? 2 : -0.25f;
    }
    ++jelly.charge();
    if (jelly.isShocking() != 0) {
        npc.dontTakeDamage = true;
        if (jelly.charge() >= kShockTicks) {
            jelly.isShocking() = 0;
        }
    } else if (jelly.charge() >= kChargeTicks) {
        jelly.isShocking() = 1;
        jelly.charge() = 0;
    }
}

void Sag(Jelly jelly) {
    NPC& npc = jelly.npc;
    npc.rotation += npc.velocity.X * 0.1f;
    if (IsOnGround(npc)) {
        Brake(npc.velocity.X, 0.98f, 0.01f);
    }
    npc.velocity.Y = Min(npc.velocity.Y + 0.2f, 10);
    // It sinks first when it is back in water.
    jelly.bob() = 1;
}

void TurnAtWalls(Jelly jelly) {
    NPC& npc = jelly.npc;
    if (npc.collideX) {
        npc.velocity.X = -npc.velocity.X;
        npc.direction = -npc.direction;
    }
    // The side is taken before the velocity is flipped. Falling at 3 onto a floor gives side -1,
    // velocity -3 and a rising bob, so that Drift goes on with the bounce instead of fighting it.
    if (const int side = -SignOf(npc.velocity.Y); npc.collideY && side != 0) {
        npc.velocity.Y = -npc.velocity.Y;
        npc.directionY = side;
        jelly.bob() = ToFloat(side);
    }
}

void Pulse(Jelly jelly, const Kind& kind) {
    NPC& npc = jelly.npc;
    jelly.hasPrey() = 1;
    npc.rotation = npc.velocity.ToRotation() + 1.57f;
    npc.velocity *= kind.glide;
    // A blue one that pulses straight along one axis slows from 7 to below 0.2 in about 176 ticks;
    // a green one goes from 9 to below 0.6 in about 68.
    if (Max(Abs(npc.velocity.X), Abs(npc.velocity.Y)) < kind.pulseBelow) {
        jelly.hasJetted() = npc.type == NPCID::Squid ? 1 : jelly.hasJetted();
        npc.TargetClosest();
        npc.velocity = WithLength(ToTarget(npc), kind.pulseSpeed);
    }
}

void Drift(Jelly jelly) {
    NPC& npc = jelly.npc;
    jelly.hasPrey() = 0;
    npc.velocity.X += npc.direction * 0.02f;
    npc.rotation = npc.velocity.X * 0.4f;
    // The push of 0.02 and this brake hold the sideways speed near 1: 0.99 becomes 1.01, then
    // about 0.96.
    if (Abs(npc.velocity.X) > 1) {
        npc.velocity.X *= 0.95f;
    }
    // A bob of 0, which nothing has set yet, counts as sinking.
    const int side = jelly.bob() == -1 ? -1 : 1;
    npc.velocity.Y += side * 0.01f;
    if (npc.velocity.Y * side > 1) {
        jelly.bob() = ToFloat(-side);
    }

    const Point here = CenterTile(npc);
    // The surroundings overrule the swing: it sinks when the tile above is at most about half full
    // of liquid, and otherwise rises when there is a tile one or two rows below. In shallow water
    // the surface wins.
    if (Main::tile(here.X, here.Y - 1).liquid() <= 128) {
        jelly.bob() = 1;
    } else if (Main::tile(here.X, here.Y + 1).active() || Main::tile(here.X, here.Y + 2).active()) {
        jelly.bob() = -1;
    }
    if (Abs(npc.velocity.Y) > 1.2f) {
        npc.velocity.Y *= 0.99f;
    }
}

} // namespace

void AI_018_Jellyfish(NPC& npc) {
    const Jelly jelly{npc};
    const Kind* found = FindRow(kKinds, npc.type);
    // A type without a row behaves like the first one.
    const Kind& kind = found != nullptr ? *found : kKinds[0];
    const auto isShocking = [&] { return npc.wet && jelly.isShocking() == 1; };
    // Must come before Charge, which sets the flag again in each tick of a shock.
    if (!isShocking()) {
        npc.dontTakeDamage = false;
    }
    if (kind.shocks && Main::expertMode()) {
        Charge(jelly);
    }
    if (kind.glow.LengthSquared() > 0) {
        Lighting::AddLight(npc.Center(), kind.glow * (isShocking() ? 1.5f : 1));
    }
    // Drift multiplies its push by the direction, so 0 would leave it without any sideways drive.
    if (npc.direction == 0) {
        npc.TargetClosest();
    }
    if (isShocking()) {
        return;
    }
    if (!npc.wet) {
        Sag(jelly);
        return;
    }

    SlideAlongSlope(npc);
    TurnAtWalls(jelly);
    if (!npc.friendly) {
        npc.TargetClosest(false);
    }
    if (!npc.friendly && CanHunt(npc)) {
        Pulse(jelly, kind);
    } else {
        Drift(jelly);
    }
}

} // namespace sod

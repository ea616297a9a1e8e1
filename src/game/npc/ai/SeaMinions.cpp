// What the sea boss sets loose: bubbles that burst beside a player, and sharks that hang in the air before they strike.
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/FrameState.h"
#include "game/state/Weather.h"

namespace sod {
namespace {

// Drives two short-lived minions. A bubble drifts toward its player until someone comes near or
// its time runs out, then swells to its blast size for a few ticks and vanishes. A shark hangs for
// kHangTicks, takes aim once and charges in a straight line until gravity bends its path or a wall
// ends it. Both keep their stage and their count of ticks in the NPC, and the count means
// something else in each stage.
constexpr float kBubbleLife = 150;
constexpr float kPopTicks = 4;
constexpr int kBlastSize = 100;

struct Bubble : SeaBubbleView<NPC> {
    float& size() const { return npc.ai[3]; }

    // A player's touch pops it before the countdown of the same tick, which leaves 3 blast ticks
    // (3, 2, 1). Running out of time pops it in place of a countdown and leaves 4.
    void Pop() const {
        isPopping() = 1;
        ticks() = kPopTicks;
    }
};

void Launch(Bubble bubble) {
    NPC& npc = bubble.npc;
    npc.TargetClosest();
    bubble.size() = RandomBetween(80, 120) / 100.0f;
    const float speed = RandomBetween(165, 264) / 15.0f;
    npc.velocity = WithLength(ToTarget(npc) + RandomOffset(100), speed);
    npc.netUpdate = true;
}

void Drift(NPC& npc) {
    // One part in 41 pulls toward the target at 20, and the next lines scale by 50/51, so in still
    // air the speed toward a player far off to the side settles near 11.
    npc.velocity = (npc.velocity * 40 + WithLength(ToTarget(npc), 20)) / 41;
    npc.velocity.X = (npc.velocity.X * 50 + Main::windSpeedCurrent * 2 + RandomBetween(-10, 10) * 0.1f) / 51;
    npc.velocity.Y = (npc.velocity.Y * 50 - 0.25f + RandomBetween(-10, 10) * 0.2f) / 51;
    if (npc.velocity.Y > 0) {
        npc.velocity.Y -= 0.04f;
    }
}

bool TouchesPlayer(const NPC& npc) {
    const Rectangle box = npc.getRect();
    const Rectangle reach{box.X - npc.width / 2 - 40, box.Y - npc.height / 2 - 40, npc.width + 80, npc.height + 80};
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && player.getRect().Intersects(reach)) {
            return true;
        }
    }
    return false;
}

/// Grows to the size of its blast for its last ticks.
void Burst(NPC& npc) {
    // Position is the box's corner, so growing would shift the centre; it is kept here and put
    // back afterwards.
    const Vector2 center = npc.Center();
    npc.dontTakeDamage = true;
    npc.width = npc.height = kBlastSize;
    npc.SetCenter(center);
    npc.EncourageDespawn(3);
}

constexpr float kHangTicks = 90;
constexpr float kFallAfter = 60;

struct Shark {
    NPC& npc;

    float& isCharging() const { return npc.ai[0]; }
    /// While it charges, 0 until it has left the ground that it started in.
    float& ticks() const { return npc.ai[1]; }
    float& sway() const { return npc.ai[2]; }
    float& riseSpeed() const { return npc.ai[3]; }
    float& swayTicks() const { return npc.localAI[1]; }

    float SwayPhase() const { return std::cos(swayTicks() * MathHelper::Pi / 30) - 0.5f; }
};

void PointAhead(NPC& npc) {
    npc.rotation = npc.velocity.ToRotation() + (npc.direction == -1 ? MathHelper::Pi : 0);
}

/// The larger kind swings with the whirlwind that carries it.
void Sway(Shark shark) {
    NPC& npc = shark.npc;
    // The old phase's offset is undone and the new one applied, so the swings cancel out over the
    // 60-tick cycle instead of adding up to a drift.
    npc.position.X += shark.sway() * shark.SwayPhase() * npc.direction;
    ++shark.swayTicks();
    npc.position.X -= shark.sway() * shark.SwayPhase() * npc.direction;
    if (Abs(shark.SwayPhase()) > 0.25f) {
        npc.spriteDirection = shark.SwayPhase() >= 0 ? -1 : 1;
    }
    npc.alpha = Max(npc.alpha - 6, 0);
    npc.rotation = Clamp(npc.velocity.Y * npc.spriteDirection * 0.1f, -0.2f, 0.2f);
}

void Hang(Shark shark) {
    NPC& npc = shark.npc;
    ++shark.ticks();
    npc.dontTakeDamage = true;
    npc.velocity.Y = shark.riseSpeed();
    if (npc.type == NPCID::Sharkron2) {
        Sway(shark);
    }
    if (shark.ticks() < kHangTicks) {
        return;
    }

    shark.isCharging() = 1;
    // A start inside tiles must be told apart from hitting a wall later; with 1 here Charge would
    // kill a buried shark at once.
    shark.ticks() = IsInsideTiles(npc) ? 0 : 1;
    SoundEngine::PlaySound(SoundID::NPCKilled, npc.Center(), 19);
    npc.TargetClosest();
    npc.spriteDirection = npc.direction;
    npc.velocity = WithLength(ToTarget(npc), 16);
    PointAhead(npc);
    npc.netUpdate = true;
}

/// Dies on the first wall after it has been in the open.
void Charge(Shark shark) {
    NPC& npc = shark.npc;
    const bool isBuried = IsInsideTiles(npc);
    if (!isBuried) {
        shark.ticks() = Max(shark.ticks(), 1);
    } else if (shark.ticks() < 1) {
        npc.alpha = Max(npc.alpha - 15, 150);
    }
    if (shark.ticks() >= 1) {
        npc.dontTakeDamage = false;
        npc.alpha = Max(npc.alpha - 60, 0);
        ++shark.ticks();
        if (isBuried) {
            SoundEngine::PlaySound(npc.DeathSound, npc.position);
            Vanish(npc);
            return;
        }
    }
    // Starting from 1, the count reaches 60 after 59 ticks of charge, and gravity sets in.
    // AI_071_Sharkrons turns gravity off again before each call, so this has to run on each tick.
    npc.noGravity = shark.ticks() < kFallAfter;
    PointAhead(npc);
}

} // namespace

void AI_070_DetonatingBubble(NPC& npc) {
    const Bubble bubble{npc};
    // A bubble that was given a target, as when the boss circles, keeps the velocity and size it
    // came with.
    if (npc.target == Main::maxPlayers) {
        Launch(bubble);
    }
    Drift(npc);
    npc.alpha = 50;
    npc.scale = bubble.size();
    if (bubble.isPopping() == 0 && TouchesPlayer(npc)) {
        bubble.Pop();
        npc.netUpdate = true;
    }

    if (bubble.isPopping() == 0) {
        if (++bubble.ticks() >= kBubbleLife) {
            bubble.Pop();
        }
    } else if (--bubble.ticks() <= 0) {
        Vanish(npc);
        return;
    }
    if (npc.justHit || bubble.isPopping() == 1) {
        Burst(npc);
    }
}

void AI_071_Sharkrons(NPC& npc) {
    const Shark shark{npc};
    // Tiles don't stop it; Charge looks for walls itself.
    npc.noTileCollide = true;
    npc.noGravity = true;
    if (!npc.HasPlayerTarget() || npc.TargetPlayer().dead) {
        npc.TargetClosest(false);
        npc.direction = 1;
        npc.netUpdate = true;
    }
    if (shark.isCharging() == 0) {
        Hang(shark);
    } else {
        Charge(shark);
    }
}

} // namespace sod

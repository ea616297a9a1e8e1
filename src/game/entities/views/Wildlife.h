// What others read of the behaviours of small animals, slimes, flyers and what grows or hangs.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

template <class Creature>
struct SlimeView {
    Creature& npc;

    /// Counts up on the ground; the range it is in says which jump comes next.
    auto& jumpTimer() const { return npc.ai[0]; }
    /// The plain slime's item: 0 until decided, then -1 for none.
    auto& carriedItem() const { return npc.ai[1]; }
};

template <class Creature>
struct WingedSlimeView {
    Creature& npc;

    auto& hasStarted() const { return npc.localAI[0]; }
};

template <class Creature>
struct HovererView {
    Creature& npc;

    /// 0 while it does not shoot, else the ticks of its shooting.
    auto& shotCycle() const { return npc.ai[3]; }
};

template <class Creature>
struct WanderingEyeView {
    Creature& npc;

    auto& hasLostIris() const { return npc.localAI[0]; }
};

template <class Creature>
struct FlyingEaterView {
    Creature& npc;

    auto& age() const { return npc.ai[1]; }
};

template <class Creature>
struct FlyingWeaponView {
    Creature& npc;

    /// 2 while it tumbles.
    auto& phase() const { return npc.ai[0]; }
};

template <class Creature>
struct CursedSkullView {
    Creature& npc;

    auto& isSpitting() const { return npc.ai[3]; }
};

template <class Creature>
struct SeekingFlyerView {
    Creature& npc;

    /// -1 while curled up, 1 in a chase and 5 on somebody's head.
    auto& phase() const { return npc.ai[0]; }
};

template <class Creature>
struct SandElementalView {
    Creature& npc;

    auto& castTicks() const { return npc.ai[0]; }
};

template <class Creature>
struct AncientDoomView {
    Creature& npc;

    auto& spin() const { return npc.localAI[0]; }
    auto& pulse() const { return npc.localAI[1]; }
};

template <class Creature>
struct SpellSphereView {
    Creature& npc;

    auto& hasStarted() const { return npc.localAI[1]; }
};

template <class Creature>
struct JellyfishView {
    Creature& npc;

    auto& isShocking() const { return npc.ai[1]; }
    auto& hasJetted() const { return npc.localAI[0]; }
    auto& hasPrey() const { return npc.localAI[2]; }
};

template <class Creature>
struct SeaBubbleView {
    Creature& npc;

    auto& isPopping() const { return npc.ai[0]; }
    /// Counts up while it drifts and down while it pops.
    auto& ticks() const { return npc.ai[1]; }
};

template <class Creature>
struct DolphinView {
    Creature& npc;

    /// 1 in a leap.
    auto& trick() const { return npc.ai[2]; }
};

template <class Creature>
struct FairyView {
    Creature& npc;

    /// From 2 on she helps a player.
    auto& phase() const { return npc.ai[2]; }
    auto& ticks() const { return npc.ai[3]; }
};

template <class Creature>
struct ButterflyView {
    Creature& npc;

    /// One more than its colour variant, or 0 until that is drawn.
    auto& variant() const { return npc.ai[2]; }
    /// How far the empress butterfly has faded.
    auto& fading() const { return npc.ai[2]; }
};

template <class Creature>
struct DrifterView {
    Creature& npc;

    auto& wishX() const { return npc.ai[0]; }
    auto& wishY() const { return npc.ai[1]; }
};

template <class Creature>
struct FireflyView {
    Creature& npc;

    auto& blinkTicks() const { return npc.localAI[2]; }
};

template <class Creature>
struct CrawlerView {
    Creature& npc;

    /// How far its picture is moved to lie on a slope.
    auto& drawDepth() const { return npc.localAI[0]; }
};

template <class Creature>
struct SnailView {
    Creature& npc;

    /// Above 0 once it has let go; counts down while it stands on level ground.
    auto& dropped() const { return npc.ai[2]; }
};

template <class Creature>
struct WaterStriderView {
    Creature& npc;

    auto& ticks() const { return npc.ai[1]; }
};

template <class Creature>
struct DandelionView {
    Creature& npc;

    auto& isBlowing() const { return npc.ai[0]; }
    auto& isInEarnest() const { return npc.localAI[0]; }
};

template <class Creature>
struct WindyBalloonView {
    Creature& npc;

    auto& size() const { return npc.ai[1]; }
    /// From 1.
    auto& color() const { return npc.ai[2]; }
};

template <class Creature>
struct PenguinView {
    Creature& npc;

    auto& look() const { return npc.localAI[0]; }
};

template <class Creature>
struct SpikeBallView {
    Creature& npc;

    /// Where its chain hangs.
    auto& pivotX() const { return npc.ai[1]; }
    auto& pivotY() const { return npc.ai[2]; }
};

/// Plants on a vine.
template <class Creature>
struct RootedPlantView {
    Creature& npc;

    /// The cell that it grows from.
    auto& tileX() const { return npc.ai[0]; }
    auto& tileY() const { return npc.ai[1]; }
};

template <class Creature>
struct TargetDummyView {
    Creature& npc;

    /// The cell of its stand.
    auto& tileX() const { return npc.ai[0]; }
    auto& tileY() const { return npc.ai[1]; }
    /// Ticks left of its swaying.
    auto& wobble() const { return npc.localAI[0]; }
    auto& side() const { return npc.localAI[1]; }
};

template <class Creature>
struct LostGirlView {
    Creature& npc;

    auto& revealTicks() const { return npc.ai[0]; }
};

template <class Creature>
struct WormSegmentView {
    Creature& npc;

    /// The slot of the segment behind it.
    auto& next() const { return npc.ai[0]; }
    auto& previous() const { return npc.ai[1]; }
};

template <class Creature>
struct TrailView {
    Creature& npc;

    /// Until its place is noted for its trail.
    auto& ticksToRecord() const { return npc.localAI[3]; }
};

} // namespace sod

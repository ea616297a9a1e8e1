// What hits, frames, drawing and others read of the bosses' behaviours. See docs/behaviours.md.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// The boss of the first nights and the two mechanical eyes.
template <class Creature>
struct GiantEyeView {
    Creature& npc;

    /// From 2 on it has torn itself open; 3 is its last form.
    auto& form() const { return npc.ai[0]; }
    auto& move() const { return npc.ai[1]; }
};

/// The bone skull and the mechanical one.
template <class Creature>
struct SkullBossView {
    Creature& npc;

    /// Not 0 while it spins or rages.
    auto& mode() const { return npc.ai[1]; }
};

/// An arm of either skull.
template <class Creature>
struct SkullArmView {
    Creature& npc;

    /// -1 on the skull's right and 1 on its left.
    auto& side() const { return npc.ai[0]; }
    auto& headSlot() const { return npc.ai[1]; }
};

template <class Creature>
struct MechSkullView {
    Creature& npc;

    /// The mechanical queen that it leads.
    auto& queenSlot() const { return npc.ai[3]; }
};

template <class Creature>
struct DestroyerBodyView {
    Creature& npc;

    auto& hasLostProbe() const { return npc.ai[2]; }
};

/// A probe that may ride beside the mechanical worm.
template <class Creature>
struct ProbeView {
    Creature& npc;

    auto& wormSlot() const { return npc.ai[2]; }
    /// -1 or 1 while it is attached.
    auto& side() const { return npc.ai[3]; }
};

/// The wall of flesh.
template <class Creature>
struct WallMouthView {
    Creature& npc;

    /// The leeches of this volley so far and one more, or 0 between volleys.
    auto& volley() const { return npc.ai[2]; }
    /// How dark it makes the world around it.
    auto& fading() const { return npc.localAI[1]; }
};

/// What hangs from the wall.
template <class Creature>
struct WallTetherView {
    Creature& npc;

    /// From 0 at the wall's top to 1 at its foot.
    auto& place() const { return npc.ai[0]; }
};

template <class Creature>
struct BrainBossView {
    Creature& npc;

    /// Below 0 once its shell is open.
    auto& phase() const { return npc.ai[0]; }
};

template <class Creature>
struct QueenBeeView {
    Creature& npc;

    auto& isFast() const { return npc.localAI[0]; }
};

/// The temple's idol.
template <class Creature>
struct GolemBodyView {
    Creature& npc;

    auto& isAirborne() const { return npc.ai[0]; }
    /// Rises to 300, then from -20 to the hop at -1.
    auto& hopClock() const { return npc.ai[1]; }
};

template <class Creature>
struct GolemFistView {
    Creature& npc;

    /// 1 while it is aimed, and 2 in flight.
    auto& phase() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
};

template <class Creature>
struct GolemHeadView {
    Creature& npc;

    auto& usesBeams() const { return npc.ai[0]; }
    /// Its mouth glows just before and just after it spits.
    auto& mouthIsOpen() const { return npc.localAI[0]; }
    /// -1 and 1 when the target is well to the left or right, else 0.
    auto& lookingSide() const { return npc.localAI[1]; }
};

template <class Creature>
struct PlantTentacleView {
    Creature& npc;

    /// The slot of the hook that it grows from plus one; 0 for the body.
    auto& hookMark() const { return npc.ai[3]; }
};

template <class Creature>
struct SeaBossView {
    Creature& npc;

    /// A `SeaBossState`.
    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[2]; }
};

template <class Creature>
struct CultistView {
    Creature& npc;

    /// A `CultistState`.
    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
    /// A `CultistPose`.
    auto& pose() const { return npc.localAI[2]; }
};

template <class Creature>
struct CultistTabletView {
    Creature& npc;

    /// 0 while nobody has disturbed the ritual.
    auto& alarm() const { return npc.localAI[0]; }
};

template <class Creature>
struct WorshipperView {
    Creature& npc;

    auto& isDisturbed() const { return npc.ai[1]; }
    /// The slot of the tablet, counted down from -1.
    auto& tabletMark() const { return npc.ai[3]; }
};

/// The last boss: its core, its head, its hands and the eyes that they lose.
template <class Creature>
struct MoonPartView {
    Creature& npc;

    /// Of the core a `MoonBossPhase`. Below 0 a hand or the head has lost its eye.
    auto& state() const { return npc.ai[0]; }
    auto& socketTicks() const { return npc.ai[1]; }
    /// 0 for the hand on the left.
    auto& side() const { return npc.ai[2]; }
    auto& coreSlot() const { return npc.ai[3]; }
    /// Where the pupil looks.
    auto& pupilAngle() const { return npc.localAI[0]; }
    /// How far out in the eye the pupil is.
    auto& pupilReach() const { return npc.localAI[1]; }
    auto& mouthOpening() const { return npc.localAI[2]; }
    auto& pupilScale() const { return npc.localAI[2]; }
    auto& eyeClosure() const { return npc.localAI[3]; }
    auto& hasStarted() const { return npc.localAI[3]; }
};

template <class Creature>
struct QueenSlimeView {
    Creature& npc;

    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
    /// 1 as she strikes the ground.
    auto& step() const { return npc.ai[2]; }
    auto& wingTicks() const { return npc.localAI[3]; }
};

template <class Creature>
struct DeerBossView {
    Creature& npc;

    /// A `DeerBoss::State`.
    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
    /// 1 once it has jumped off a ledge, until it lands.
    auto& isLeaping() const { return npc.localAI[0]; }
};

template <class Creature>
struct LightEmpressView {
    Creature& npc;

    /// A `LightEmpress::State`.
    auto& state() const { return npc.ai[0]; }
    /// 1 in her second form, and 2 more when she was called by day.
    auto& form() const { return npc.ai[3]; }
    /// Runs from 0 to 43 for her wings.
    auto& wingTicks() const { return npc.localAI[0]; }
};

} // namespace sod

// What others read of the behaviours of those who fight on foot.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// The walkers. Most slots mean something else for each type.
template <class Creature>
struct FighterView {
    Creature& npc;

    auto& attackTimer() const { return npc.ai[1]; }
    /// A solar creature's attack counts down from -1.
    auto& attackClock() const { return npc.ai[2]; }
    auto& isFlying() const { return npc.ai[2]; }
    auto& strikeTicks() const { return npc.ai[2]; }
    auto& buildTicks() const { return npc.ai[2]; }
    /// Above 0 while it has noticed somebody.
    auto& vigilance() const { return npc.ai[2]; }
    auto& isCrawling() const { return npc.ai[2]; }
    /// Below 0 while it turns people to stone.
    auto& gazeTicks() const { return npc.ai[2]; }
    /// Below 0 while it is curled up.
    auto& curlTicks() const { return npc.ai[2]; }
    auto& rifleCharge() const { return npc.ai[3]; }
};

/// Those that stop, aim and shoot.
template <class Creature>
struct ShooterView {
    Creature& npc;

    /// Counts down through an aim; the next cannot begin before it reaches 0.
    auto& timer() const { return npc.ai[1]; }
    /// 0 while it only walks, else 1 to 5 from straight down to straight up.
    auto& aim() const { return npc.ai[2]; }
    auto& turretAngle() const { return npc.localAI[3]; }
};

template <class Creature>
struct GoblinSummonerView {
    Creature& npc;

    /// Below 0 while she flies.
    auto& phase() const { return npc.ai[3]; }
};

template <class Creature>
struct RockGolemView {
    Creature& npc;

    auto& state() const { return npc.ai[2]; }
};

template <class Creature>
struct FlinxView {
    Creature& npc;

    auto& isRolling() const { return npc.localAI[0]; }
};

template <class Creature>
struct ChargerView {
    Creature& npc;

    /// The age of a star, and the clock of a beast's breath, which is negative while it recovers.
    auto& clock() const { return npc.ai[1]; }
    auto& isPouncing() const { return npc.ai[2]; }
};

/// Whatever rolls up in a shell.
template <class Creature>
struct ShellRollerView {
    Creature& npc;

    /// 6 while it burns.
    auto& phase() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
    auto& bounces() const { return npc.ai[2]; }
    auto& blastTicks() const { return npc.ai[3]; }
};

template <class Creature>
struct BigMimicView {
    Creature& npc;

    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
    auto& isAbove() const { return npc.ai[2]; }
};

template <class Creature>
struct MimicView {
    Creature& npc;

    auto& isAwake() const { return npc.ai[0]; }
    /// Which of three kinds of chest it is.
    auto& look() const { return npc.ai[3]; }
};

/// The wizards, who appear, cast three times and go.
template <class Creature>
struct CasterView {
    Creature& npc;

    /// Their place in that.
    auto& cycle() const { return npc.ai[0]; }
    auto& castTicks() const { return npc.ai[1]; }
};

template <class Creature>
struct AntlionView {
    Creature& npc;

    auto& cooldown() const { return npc.ai[0]; }
};

} // namespace sod

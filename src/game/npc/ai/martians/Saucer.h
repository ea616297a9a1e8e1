// What the parts of the martians' saucer know of each other.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/views/Events.h"

namespace sod {

/// A saucer that lost its players goes on where it was once it has found them again.
enum class SaucerPhase { LeavingBare = -2, Leaving, Armed, Exposed, Bare, Destroyed };

/// The core, which flies; its guns and its shell ride on it.
struct SaucerCore : SaucerView<NPC> {
    SaucerPhase phase() const { return static_cast<SaucerPhase>(ToInt(npc.ai[0])); }
    float& exposedTicks() const { return npc.ai[1]; }
    /// The side that it chose for the present manoeuvre.
    float& side() const { return npc.ai[2]; }

    void Enter(SaucerPhase next) const {
        npc.ai = {static_cast<float>(next), 0, 0, 0};
        npc.netUpdate = true;
    }
};

/// The moments of the core's clock at which its manoeuvres begin.
namespace SaucerClock {
inline constexpr float kLowPass = 20;
inline constexpr float kCloseIn = 260;
inline constexpr float kHold = 280;
inline constexpr float kRise = 420;
inline constexpr float kHover = 440;
inline constexpr float kCrossOver = 580;
inline constexpr float kEnd = 600;
} // namespace SaucerClock

/// The ray that cuts straight down from a part. Only the logic host may call this.
void FireDeathray(const NPC& part, int damage);

} // namespace sod

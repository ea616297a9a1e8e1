// The winter's deer: what its behaviour and its attacks share.
#pragma once

#include "game/entities/NPC.h"
#include "game/entities/views/Bosses.h"

namespace sod {

struct DeerBoss : DeerBossView<NPC> {
    enum class State {
        /// Walks to the right without minding anyone.
        Strolling = -1,
        Chasing,
        SpikingAhead,
        HurlingRubble,
        Howling,
        SpikingAround,
        CallingHands,
        /// With nobody left to fight it keeps near its home, until its time is up.
        Leaving,
        GoingHome,
        Vanishing,
    };

    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    /// The tile that it came to first.
    Point home() const { return {npc.homeTileX, npc.homeTileY}; }
    /// How often it has stamped ahead since it last did anything else.
    float& stamps() const { return npc.localAI[1]; }
    /// Counts toward the next hands that reach out unbidden.
    float& handTicks() const { return npc.localAI[2]; }
    /// From 0 to 30. A target that stays out of reach cannot hurt it.
    float& remoteness() const { return npc.localAI[3]; }

    void Enter(State next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
        npc.netUpdate = true;
    }
};

// One tick of each attack.
void SpikeAhead(DeerBoss deer);
void SpikeAround(DeerBoss deer);
void HurlRubble(DeerBoss deer);
void CallShadowHands(DeerBoss deer);

/// Shakes the view of those nearby. Only one such shock at a time has any effect.
void ShakeGround(DeerBoss deer, Vector2 direction, int frames);

} // namespace sod

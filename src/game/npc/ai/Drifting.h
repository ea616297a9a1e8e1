// The flight that butterflies and fireflies share: a velocity that eases toward a wish, which changes every few
// seconds.
#pragma once

#include "game/entities/NPC.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"

namespace sod::inline behaviour {

struct Drifter {
    NPC& npc;

    Vector2 wish() const { return {npc.ai[0], npc.ai[1]}; }
    void SetWish(Vector2 wish) const {
        npc.ai[0] = wish.X;
        npc.ai[1] = wish.Y;
    }
    float& size() const { return npc.ai[3]; }
    /// Only the logic host counts these.
    float& ticksToChoice() const { return npc.localAI[0]; }
    /// Set for good once it has come near its player; from then on it goes wherever it likes.
    float& hasArrived() const { return npc.localAI[3]; }

    void ChooseSize() const;
    /// Toward its player while it is still far away, then anywhere. The pace is in hundredths of a pixel a tick.
    void ChooseWish(IntRange wanderingPace) const;
    void TurnAtWalls() const;
};

} // namespace sod::inline behaviour

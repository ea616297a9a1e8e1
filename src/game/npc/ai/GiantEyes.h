// How the great eyes look about, bleed and burst open.
#pragma once

#include "game/entities/NPC.h"

namespace sod::inline behaviour {

// The sprite looks down at rotation 0. These rough values of pi are part of how it turns.
inline constexpr float kQuarterTurn = 1.57f;
inline constexpr float kHalfTurn = 3.1415f;
inline constexpr float kFullTurn = 6.283f;

/// The rotation at which the pupil points at the target.
float AimAngle(const NPC& npc);
void TurnToward(NPC& npc, float aim, float speed);
void LookAhead(NPC& npc);

/// Slows down, and stops altogether in the end.
void Damp(NPC& npc, float factor);

void SpatterBlood(const NPC& npc);
void Roar(const NPC& npc);
/// Throws off the front of the eye, of which `iris` is the piece that differs.
void BurstOpen(const NPC& npc, int iris);

} // namespace sod::inline behaviour

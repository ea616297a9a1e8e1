// What the great moth of the eclipse and its young share.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

// The part of `ai[0]` that both use for their states.
namespace MothState {
inline constexpr float kLeaving = -1;
inline constexpr float kHovering = 0;
inline constexpr float kReturning = 1;
} // namespace MothState

/// Eggs and young together; the moth lays no more beyond seven.
int CountMothBrood();

/// Nobody whom it could chase.
bool HasLostTarget(const NPC& moth);

/// Clears all slots, and enters a state.
void EnterMothState(NPC& moth, float state);

/// Turns its body the way it flies.
void FaceFlight(NPC& moth);

/// Leans into its flight, the more slowly the greater the inertia.
void LeanIntoFlight(NPC& moth, float inertia, float lean);

/// Rebounds off the tiles it struck.
void BounceOffWalls(NPC& moth);

/// Circles on the spot at a gentle speed.
void Idle(NPC& moth);

/// Flies up and away, and nothing can hurt it any more.
void FlyAway(NPC& moth);

} // namespace sod

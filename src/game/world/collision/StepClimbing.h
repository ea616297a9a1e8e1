#pragma once

#include "base/math/Vector2.h"

// A step moves the box at once and adds the jump to `gfxOffY`, which the caller eases back to 0 at `stepSpeed` pixels
// a tick, so that the sprite glides.
namespace sod::Collision {

/// The `specialChecksMode` of town NPCs, who keep off tables, anvils and work benches.
inline constexpr int kKeepOffFurniture = 1;

/// Lifts the box onto a ledge of up to one tile ahead of it. With `holdsMatching`, platforms count as ledges.
void StepUp(Vector2& position, Vector2& velocity, int width, int height, float& stepSpeed, float& gfxOffY,
            int gravDir = 1, bool holdsMatching = false, int specialChecksMode = 0);

/// Lowers the box onto ground that is half a tile to a tile below it.
void StepDown(Vector2& position, Vector2& velocity, int width, int height, float& stepSpeed, float& gfxOffY,
              int gravDir = 1, bool waterWalk = false);

/// How much lower the feet of an upright figure are drawn whose box rests on one of its corners only: as far down a
/// slope as their middle reaches.
float FootingOf(Vector2 position, int width, int height);

/// Brings a sprite by up to `step` pixels nearer to a box that has stepped up or down, and sets it down on slopes.
/// `sunk` is how much of the offset that was in the last tick.
void EaseStep(float& gfxOffY, float& sunk, float step, Vector2 position, int width, int height);

} // namespace sod::Collision

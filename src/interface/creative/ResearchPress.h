// The press that researches items, as each of its pages shows it.
#pragma once

#include "game/particles/ParticleRenderer.h"

namespace sod::ResearchPress {

inline constexpr int kFrames = 9;

/// The frame of its sheet at a point of the animation, from 0 to 1. Frame 0 is the press at rest.
int FrameAt(float progress);
/// They fly up from where the plates meet.
std::vector<std::shared_ptr<IParticle>> MakeSparks();

} // namespace sod::ResearchPress

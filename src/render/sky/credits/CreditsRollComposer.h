#pragma once

#include "render/animations/AnimationSegment.h"

namespace sod {

/// Puts the credits together: rolls of names with a scene between each two.
namespace CreditsRollComposer {

/// Returns when the sequence is over. That is the same for both places.
int FillSegments(AnimationSegments& segments, bool inGame);

} // namespace CreditsRollComposer
} // namespace sod

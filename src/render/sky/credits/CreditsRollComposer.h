#pragma once

#include "render/animations/AnimationSegment.h"

namespace sod {

/// Puts the credits together: rolls of names with a scene between each two.
namespace CreditsRollComposer {

/// Returns when the sequence is over. That is the same for both places.
int FillSegments(AnimationSegments& segments, bool inGame);
/// A single scene, to look at or to test with.
int FillSegments_Test(AnimationSegments& segments);

} // namespace CreditsRollComposer
} // namespace sod

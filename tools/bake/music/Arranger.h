#pragma once

#include "bake/music/Songbook.h"
#include "engine/audio/Score.h"

namespace sod::bake {

/// Writes out every note of a `track` block: its tunes, and what its band makes of the chords.
Score Arrange(const Block& track, const Songbook& book);

} // namespace sod::bake

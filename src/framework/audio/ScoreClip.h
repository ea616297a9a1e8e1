#pragma once

#include "engine/audio/AudioClip.h"

namespace sod {

/// The packaged score of that name, as a clip that is performed while it plays. Null if there is no such score.
engine::AudioClipPtr LoadScoreClip(const std::string& resourceName);

} // namespace sod

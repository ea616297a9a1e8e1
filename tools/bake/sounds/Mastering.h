// What is done to a sound once its layers are mixed.
#pragma once

#include "bake/sounds/Sources.h"

namespace sod::bake::sounds {

/// Applies the `room`, `loop`, `loud` and `pad` of the sound's line.
Samples Master(Samples mix, const Entry& sound);

/// A 16-bit WAV file. The samples of several channels take turns.
std::string ToWav(const Samples& samples, std::size_t sampleRate = kSampleRate, std::size_t channels = 1);

} // namespace sod::bake::sounds

// What is done to a sound once its layers are mixed.
#pragma once

#include "bake/sounds/Sources.h"

namespace sod::bake::sounds {

/// Applies the `room`, `loop`, `loud` and `pad` of the sound's line.
Samples Master(Samples mix, const Entry& sound);

/// A 16-bit mono WAV file.
std::string ToWav(const Samples& samples);

} // namespace sod::bake::sounds

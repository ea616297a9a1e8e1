#pragma once

#include "bake/kit/Family.h"

namespace sod::bake {

/// A WAV file of one round of a track among the tray's scores, as the game's synthesiser plays it.
std::string RecordTrack(const Tray& tray, const std::string& track);

} // namespace sod::bake

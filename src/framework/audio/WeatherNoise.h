#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/Score.h"

namespace sod {

/// Rain or wind, from that sample on. It swells in at its start exactly as it dies away past its end, so that one
/// round runs into the next at an even loudness.
std::unique_ptr<engine::Performer> PerformWeatherNoise(const Score::Header& header, int start);

} // namespace sod

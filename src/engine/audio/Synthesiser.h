// Plays scores through FluidSynth. Nothing is loaded until the first note is wanted. Main thread only.
#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/audio/Score.h"

namespace sod::engine::Synthesiser {

/// Tells of a score that may be performed, so that its instruments are read while another still plays.
void Expect(const Score& score);

/// Whether the score's instruments are there. If not, another thread is reading them.
bool IsReadyFor(const Score& score);

/// From that sample of the score on, after waiting for its instruments. Null without a sound font, which is logged
/// once. The font is the file that `SODHAVEN_SOUND_FONT` names, or else the system's.
std::unique_ptr<Performer> Perform(std::shared_ptr<const Score> score, int start);

/// Lets go of the font; the next performance looks for it anew.
void Unload();

} // namespace sod::engine::Synthesiser

#pragma once

namespace sod::Main {

/// Chooses the music and fades it, following whether the game is active.
void UpdateAudio();

} // namespace sod::Main

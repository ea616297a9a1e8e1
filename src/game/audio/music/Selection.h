// Which track suits the moment. Both soundtracks set `newMusic`.
#pragma once

namespace sod::Main {

void UpdateAudio_DecideOnNewMusic();
/// It has no music for the menus.
void UpdateAudio_DecideOnVelmoraMusic();

} // namespace sod::Main

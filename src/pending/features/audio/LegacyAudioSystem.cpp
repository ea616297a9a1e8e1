/*
 * Both loading calls of the older audio system only call Pending.
 */
#include "features/audio/LegacyAudioSystem.h"

namespace sod {

void LegacyAudioSystem::LoadCue(int, const std::string&) {
    Pending();
}

void LegacyAudioSystem::LoadFromSources() {
    Pending();
}

} // namespace sod

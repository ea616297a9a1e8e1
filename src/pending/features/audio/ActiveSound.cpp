/*
 * Playback controls that each call Pending; a sound reports that it is not playing, whatever was
 * called before.
 */
#include "features/audio/ActiveSound.h"

#include "common/core/Pending.h"

namespace sod {

bool ActiveSound::IsPlaying() const {
    Pending();
    return false;
}

void ActiveSound::Stop() {
    Pending();
}

void ActiveSound::Pause() {
    Pending();
}

void ActiveSound::Resume() {
    Pending();
}

} // namespace sod

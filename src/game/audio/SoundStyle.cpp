#include "content/ids/SoundStyle.h"

#include "base/random/UnifiedRandom.h"
#include "game/audio/CustomSoundStyle.h"
#include "game/audio/SoundEngine.h"

namespace sod {
namespace {

/// Apart from the game's generator, so that playing a sound never changes what happens. One to a thread, because
/// world generation breaks tiles, and so asks for sounds, on a worker.
UnifiedRandom& SoundRandom() {
    thread_local UnifiedRandom random;
    return random;
}

} // namespace

float SoundStyle::GetRandomPitch() const {
    return SoundRandom().NextFloat() * _pitchVariance - _pitchVariance * 0.5f;
}

int LegacySoundStyle::Style() const {
    return Variations == 1 ? _style : SoundRandom().Next(_style, _style + Variations);
}

SoundEffect* LegacySoundStyle::GetRandomSound() const {
    return IsTrackable() ? SoundEngine::GetTrackableSoundByStyleId(Style()) : nullptr;
}

SoundEffect* CustomSoundStyle::GetRandomSound() const {
    return _soundEffects[SoundRandom().Next(_soundEffects.Count())];
}

} // namespace sod

#include "framework/audio/SoundBank.h"

#include "framework/audio/SoundManager.h"
#include "framework/content/ContentManager.h"

namespace sod {

AudioEngine::AudioEngine(std::string_view) {
    SoundManager::Instance();
}

void Cue::Play() {
    _paused = false;
    _audioInstance->Play();
}

void Cue::Pause() {
    // Pausing again must not forget the place: the instance is silent by then.
    if (!std::exchange(_paused, true)) {
        _pausedTime = _audioInstance->CurrentPosition();
    }
    _audioInstance->Stop();
}

void Cue::Resume() {
    _audioInstance->Play();
    _audioInstance->SetCurrentPosition(_pausedTime);
    _paused = false;
    _pausedTime = 0;
}

void Cue::Stop(AudioStopOptions) {
    // Or a cue that is stopped while paused would count as playing for good.
    _paused = false;
    _audioInstance->Stop();
}

bool Cue::IsPlaying() const {
    return _paused || _audioInstance->State() == SoundState::Playing;
}

bool Cue::IsStopped() const {
    return _audioInstance->State() == SoundState::Stopped;
}

void Cue::SetVariable(std::string_view, float value) {
    _audioInstance->SetVolume(value);
}

void SoundBank::LoadMusicId(int musicIndex) {
    const std::string name = fmt::format("Music_{}", musicIndex);
    const auto effect = Deref(ContentManager::Instance).Load<SoundEffect>("Music/" + name);
    effect->Definition->Priority = SoundDefinition::kMusicPriority;
    _cues[name] = std::make_shared<Cue>(effect->CreateInstance());
}

std::shared_ptr<Cue> SoundBank::GetCue(const std::string& cueId) const {
    const auto cue = _cues.find(cueId);
    if (cue == _cues.end()) {
        throw KeyNotFoundException("No cue called " + cueId + " was loaded.");
    }
    return cue->second;
}

} // namespace sod

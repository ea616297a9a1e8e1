#include "engine/audio/SilentVoice.h"

#include <cmath>

namespace sod::engine {

void SilentVoice::Play(AudioClipPtr clip, const VoiceSettings& settings) {
    _clip = std::move(clip);
    _settings = settings;
    Seek(0);
    if (_clip && AudioDevice::onSilentPlay) {
        AudioDevice::onSilentPlay(*_clip, settings);
    }
}

void SilentVoice::Change(const VoiceSettings& settings) {
    if (IsPlaying()) {
        Seek(Position());
    } else {
        Stop();
    }
    _settings = settings;
}

void SilentVoice::Stop() {
    _clip.reset();
}

bool SilentVoice::IsPlaying() const {
    return _clip && _clip->Length() > 0 && (_settings.loop || Played() < static_cast<double>(_clip->Length()));
}

float SilentVoice::Position() const {
    return IsPlaying() ? static_cast<float>(std::fmod(Played(), static_cast<double>(_clip->Length()))) : 0;
}

void SilentVoice::Seek(float seconds) {
    _playedAtMark = static_cast<double>(seconds);
    _mark = Clock::Now();
}

double SilentVoice::Played() const {
    return _playedAtMark + (Clock::Now() - _mark).TotalSeconds() * static_cast<double>(_settings.pitch);
}

} // namespace sod::engine

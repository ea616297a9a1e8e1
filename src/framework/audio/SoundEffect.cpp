#include "framework/audio/SoundEffect.h"

#include "framework/audio/SoundManager.h"
#include "framework/threading/MainThreadExecution.h"

namespace sod {
namespace {

float CheckUnitRange(float value, const char* name) {
    if (value < -1 || value > 1) {
        throw ArgumentOutOfRangeException(fmt::format("{} must lie between -1 and 1, not {}.", name, value));
    }
    return value;
}

} // namespace

void SoundEffectInstance::SetVolume(float volume) {
    _volume = Clamp(volume, 0.0f, 1.0f);
    if (_playingInstance) {
        _playingInstance->SetVolume(_volume * _definition->VolumeScale);
    }
}

void SoundEffectInstance::SetPan(float pan) {
    _pan = CheckUnitRange(pan, "Pan");
    if (_playingInstance) {
        _playingInstance->SetPan(_pan);
    }
}

void SoundEffectInstance::SetPitch(float pitch) {
    _pitch = CheckUnitRange(pitch, "Pitch");
    if (_playingInstance) {
        _playingInstance->SetPitch(PitchFactor());
    }
}

SoundState SoundEffectInstance::State() const {
    return _playingInstance && _playingInstance->IsPlaying() ? SoundState::Playing : SoundState::Stopped;
}

void SoundEffectInstance::Play() {
    MainThreadExecution::ExecuteOnMainThread([this] {
        _playingInstance = _definition->Play(_volume * _definition->VolumeScale, _pan, PitchFactor(), IsLooped);
    });
}

void SoundEffectInstance::Stop(bool) {
    MainThreadExecution::ExecuteOnMainThread([this] {
        if (_playingInstance) {
            std::exchange(_playingInstance, nullptr)->Stop();
        }
    });
}

void SoundEffectInstance::Restart() {
    if (_playingInstance) {
        _playingInstance->Restart();
    }
}

float SoundEffectInstance::CurrentPosition() const {
    return _playingInstance ? _playingInstance->CurrentPosition() : 0;
}

void SoundEffectInstance::SetCurrentPosition(float seconds) {
    if (_playingInstance) {
        _playingInstance->SetCurrentPosition(seconds);
    }
}

SoundEffect::SoundEffect(std::string id, engine::AudioClipPtr clip) : Definition(std::make_shared<SoundDefinition>()) {
    Definition->Id = std::move(id);
    Definition->AddVariation(std::move(clip));
}

std::shared_ptr<SoundEffectInstance> SoundEffect::CreateInstance() const {
    return std::make_shared<SoundEffectInstance>(Definition);
}

} // namespace sod

#include "framework/audio/SoundManager.h"

#include "base/core/Clock.h"

namespace sod {
namespace {

constexpr double kLoopSeconds = 100'000'000;
constexpr int kMaxCopiesWhenFull = 10;

} // namespace

void SoundDefinition::AddVariation(engine::AudioClipPtr clip) {
    if (clip) {
        _maxLength = Max(_maxLength, clip->Length());
        _variations.Add(std::move(clip));
    }
}

engine::AudioClipPtr SoundDefinition::GetRandomClip() const {
    // Not the game's generator: what is heard must not change what happens.
    static UnifiedRandom random(0);
    return _variations[random.Next(_variations.Count())];
}

std::shared_ptr<SoundInstance> SoundDefinition::Play(float volume, float pan, float pitch, bool loop) {
    SoundChannel* channel = _variations.empty() ? nullptr : SoundManager::Instance().GetChannel(*this);
    if (channel == nullptr) {
        return nullptr;
    }
    const engine::VoiceSettings settings{.volume = VolumeScale * volume, .pan = pan, .pitch = pitch, .loop = loop};
    channel->SetCurrentSound(std::make_shared<SoundInstance>(*channel, shared_from_this(), settings));
    return channel->CurrentSound;
}

void SoundChannel::SetCurrentSound(std::shared_ptr<SoundInstance> sound) {
    if (CurrentSound) {
        CurrentSound->Channel = nullptr;
    }
    CurrentSound = std::move(sound);
}

SoundInstance::SoundInstance(SoundChannel& channel, std::shared_ptr<SoundDefinition> definition,
                             engine::VoiceSettings settings)
    : Definition(std::move(definition)), Clip(Definition->GetRandomClip()), Channel(&channel), _settings(settings),
      _share(Definition->Priority < SoundDefinition::kMusicPriority
                 ? SoundManager::Instance().QuietenCrowd(settings.volume)
                 : 1) {
    channel.AudioSource->Play(Clip, HeardSettings());
    // A tune that repeats may leave out its opening.
    ScheduleFinish(Clip->perform ? channel.AudioSource->Position() : 0);
}

bool SoundInstance::IsPlaying() const {
    return Channel != nullptr && Clock::Now() < FinishTime;
}

void SoundInstance::Restart() {
    SetCurrentPosition(0);
}

float SoundInstance::CurrentPosition() const {
    return Channel != nullptr ? Channel->AudioSource->Position() : 0;
}

void SoundInstance::SetCurrentPosition(float seconds) {
    if (Channel != nullptr) {
        Channel->AudioSource->Seek(seconds);
        ScheduleFinish(seconds);
    }
}

void SoundInstance::SetVolume(float volume) {
    _settings.volume = volume;
    ApplySettings();
}

void SoundInstance::SetPan(float pan) {
    _settings.pan = pan;
    ApplySettings();
}

void SoundInstance::SetPitch(float factor) {
    _settings.pitch = factor;
    ApplySettings();
}

void SoundInstance::Stop() {
    FinishTime = Clock::Now();
    _fade.reset();
    if (Channel != nullptr) {
        Channel->AudioSource->Stop();
    }
}

void SoundInstance::StartFade(float targetVolume, TimeSpan start, TimeSpan end) {
    if (Clock::Now() < FinishTime) {
        _fade = Fade{start, std::min(end, FinishTime), _settings.volume, targetVolume};
    }
}

bool SoundInstance::UpdateFade() {
    if (!_fade) {
        return true;
    }
    const TimeSpan now = Clock::Now();
    if (FinishTime < now) {
        _fade.reset();
    } else if (_fade->end <= now) {
        SetVolume(_fade->endVolume);
        _fade.reset();
    } else if (_fade->start <= now) {
        const double progress = (now - _fade->start).TotalSeconds() / (_fade->end - _fade->start).TotalSeconds();
        SetVolume(std::lerp(_fade->startVolume, _fade->endVolume, ToFloat(progress)));
    }
    return !_fade;
}

void SoundInstance::SetShare(float share) {
    if (std::exchange(_share, share) != share) {
        ApplySettings();
    }
}

engine::VoiceSettings SoundInstance::HeardSettings() const {
    engine::VoiceSettings heard = _settings;
    heard.volume *= _share;
    return heard;
}

void SoundInstance::ApplySettings() {
    if (Channel != nullptr) {
        Channel->AudioSource->Change(HeardSettings());
    }
}

void SoundInstance::ScheduleFinish(float position) {
    const double secondsLeft = _settings.loop ? kLoopSeconds : ToDouble(Clip->Length() - position);
    FinishTime = Clock::Now() + TimeSpan::FromSeconds(secondsLeft);
}

SoundManager::SoundManager() {
    Init();
}

SoundManager& SoundManager::Instance() {
    static SoundManager instance;
    return instance;
}

void SoundManager::SetupChannels(int count) {
    while (std::ssize(_channels) < count) {
        _channels.push_back({engine::AudioDevice::CreateVoice(), nullptr});
    }
    while (std::ssize(_channels) > count) {
        _channels.back().SetCurrentSound(nullptr);
        _channels.pop_back();
    }
}

SoundChannel* SoundManager::GetChannel(const SoundDefinition& definition) {
    const TimeSpan now = Clock::Now();
    for (SoundChannel& channel : _channels) {
        if (!channel.CurrentSound || channel.CurrentSound->FinishTime < now) {
            return &channel;
        }
    }
    if (CountPlaying(definition) >= kMaxCopiesWhenFull) {
        return nullptr;
    }
    SoundChannel* leastImportant = nullptr;
    int lowestPriority = definition.Priority;
    for (SoundChannel& channel : _channels) {
        if (const int priority = channel.CurrentSound->Definition->Priority; priority < lowestPriority) {
            lowestPriority = priority;
            leastImportant = &channel;
        }
    }
    return leastImportant;
}

bool SoundManager::IsPlaying(const SoundDefinition& definition) const {
    return CountPlaying(definition) > 0;
}

float SoundManager::QuietenCrowd(float newVolume) {
    // As many as the loudest of them. Sounds that begin in the same moment add up in full.
    constexpr float kMostTogether = 8;
    std::vector<SoundInstance*> crowd;
    float loudest = newVolume;
    float all = newVolume;
    for (const SoundChannel& channel : _channels) {
        SoundInstance* const sound = channel.CurrentSound.get();
        if (sound != nullptr && sound->Definition->Priority < SoundDefinition::kMusicPriority && sound->IsPlaying()) {
            crowd.push_back(sound);
            loudest = Max(loudest, sound->Volume());
            all += sound->Volume();
        }
    }
    // In steps, so that not every sound changes all the others.
    constexpr float kSteps = 32;
    const float share = all > kMostTogether * loudest ? Round(kMostTogether * loudest / all * kSteps) / kSteps : 1;
    for (SoundInstance* const sound : crowd) {
        sound->SetShare(share);
    }
    return share;
}

void SoundManager::StopAllSoundsOnChannels(std::string_view groupPrefix) {
    for (const SoundChannel& channel : _channels) {
        const SoundGroup* group = channel.CurrentSound ? channel.CurrentSound->Definition->Group : nullptr;
        if (group != nullptr && group->Id.starts_with(groupPrefix) && channel.CurrentSound->IsPlaying()) {
            channel.CurrentSound->Stop();
        }
    }
}

int SoundManager::CountPlaying(const SoundDefinition& definition) const {
    return ToInt(std::ranges::count_if(_channels, [&](const SoundChannel& channel) {
        return channel.CurrentSound && channel.CurrentSound->Definition.get() == &definition &&
               channel.CurrentSound->IsPlaying();
    }));
}

} // namespace sod

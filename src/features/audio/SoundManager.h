// The fixed pool of channels that every sound and music track shares. Main thread only.
#pragma once

#include "common/core/DateTime.h"
#include "engine/audio/AudioDevice.h"

namespace sod {

class SoundInstance;

/// What can be played: one sound, in one or more variations.
class SoundDefinition : public std::enable_shared_from_this<SoundDefinition> {
public:
    static constexpr int kMusicPriority = 100;

    /// A null clip is ignored.
    void AddVariation(engine::AudioClipPtr clip);
    float MaxLength() const { return _maxLength; }
    engine::AudioClipPtr GetRandomClip() const;

    /// Null when there is nothing to play or no channel to be had.
    std::shared_ptr<SoundInstance> Play(float volume, float pan, float pitch, bool loop);

    std::string Id;
    /// When every channel is busy, a sound may take one from a sound of lower priority.
    int Priority = 0;
    float VolumeScale = 1;

private:
    float _maxLength = 0;
    List<engine::AudioClipPtr> _variations;
};

struct SoundChannel {
    /// Detaches the sound that had the channel.
    void SetCurrentSound(std::shared_ptr<SoundInstance> sound);

    std::unique_ptr<engine::Voice> AudioSource;
    std::shared_ptr<SoundInstance> CurrentSound;
};

/// One playing sound. Once another has taken its channel, changing it does nothing.
class SoundInstance {
public:
    SoundInstance(SoundChannel& channel, std::shared_ptr<SoundDefinition> definition, engine::VoiceSettings settings);

    bool IsPlaying() const;
    void Restart();
    /// In seconds.
    float CurrentPosition() const;
    void SetCurrentPosition(float seconds);
    void SetVolume(float volume);
    void SetPan(float pan);
    void SetPitch(float factor);
    void Stop();

    std::shared_ptr<SoundDefinition> Definition;
    engine::AudioClipPtr Clip;
    /// When it stops counting as playing.
    DateTime FinishTime;
    SoundChannel* Channel;

private:
    void ApplySettings();
    void ScheduleFinish(float position);

    engine::VoiceSettings _settings;
};

class SoundManager {
public:
    /// Made, with all its channels, at the first request.
    static SoundManager& Instance();

    void SetupChannels(int count);
    /// A free channel, or else the one with the least important sound below this one, or else null.
    SoundChannel* GetChannel(const SoundDefinition& definition);
    bool IsPlaying(const SoundDefinition& definition) const;

private:
    SoundManager();

    int CountPlaying(const SoundDefinition& definition) const;

    std::deque<SoundChannel> _channels;
};

} // namespace sod

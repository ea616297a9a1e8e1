// The fixed pool of channels that every sound and music track shares. Main thread only.
#pragma once

#include "base/core/DateTime.h"
#include "engine/audio/AudioDevice.h"

namespace sod {

class SoundInstance;

/// Sounds that can be stopped together.
struct SoundGroup {
    std::string Id;
};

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
    const SoundGroup* Group = nullptr;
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
    float Volume() const { return _settings.volume; }
    /// How much of its volume is heard in a crowd of sounds.
    void SetShare(float share);
    void Restart();
    /// In seconds.
    float CurrentPosition() const;
    void SetCurrentPosition(float seconds);
    void SetVolume(float volume);
    void SetPan(float pan);
    void SetPitch(float factor);
    void Stop();
    /// Has `UpdateFade` take the volume to the target between two times, or by the sound's end if that is sooner.
    void StartFade(float targetVolume, TimeSpan start, TimeSpan end);
    /// True when no fade is running.
    bool UpdateFade();

    std::shared_ptr<SoundDefinition> Definition;
    engine::AudioClipPtr Clip;
    /// When it stops counting as playing.
    TimeSpan FinishTime;
    SoundChannel* Channel;

private:
    struct Fade {
        TimeSpan start;
        TimeSpan end;
        float startVolume;
        float endVolume;
    };

    engine::VoiceSettings HeardSettings() const;
    void ApplySettings();
    void ScheduleFinish(float position);

    engine::VoiceSettings _settings;
    float _share;
    std::optional<Fade> _fade;
};

class SoundManager {
public:
    /// Made, with all its channels, at the first request.
    static SoundManager& Instance();

    /// Makes the channels, on whatever device is open.
    void Init() { SetupChannels(engine::AudioDevice::kVoiceCount); }
    void Shutdown() { SetupChannels(0); }
    void SetupChannels(int count);
    /// A free channel, or else the one with the least important sound below this one, or else null.
    SoundChannel* GetChannel(const SoundDefinition& definition);
    bool IsPlaying(const SoundDefinition& definition) const;
    /// However many sounds come at once, all but the music are together no louder than a few of them. Makes room for
    /// one more, and gives its share.
    float QuietenCrowd(float newVolume = 0);
    /// Stops the sounds of every group whose id begins so.
    void StopAllSoundsOnChannels(std::string_view groupPrefix);

private:
    SoundManager();

    int CountPlaying(const SoundDefinition& definition) const;

    std::deque<SoundChannel> _channels;
};

} // namespace sod

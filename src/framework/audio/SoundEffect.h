#pragma once

#include "engine/audio/AudioClip.h"

namespace sod {

class SoundDefinition;
class SoundInstance;

enum class SoundState { Playing, Paused, Stopped };

/// How a sound is to be played and, while it sounds, the handle to it. `Play` and `Stop` work on any thread;
/// everything else belongs to the main thread.
class SoundEffectInstance {
public:
    /// A pitch from -1 to 1 plays at `pitchOffset + pitchScale * pitch` times the speed.
    static constexpr float pitchOffset = 1;
    static constexpr float pitchScale = 0.48f;

    explicit SoundEffectInstance(std::shared_ptr<SoundDefinition> definition) : _definition(std::move(definition)) {}

    float Volume() const { return _volume; }
    float Pan() const { return _pan; }
    float Pitch() const { return _pitch; }
    /// Clamped to 0..1.
    void SetVolume(float volume);
    /// Both throw outside -1..1.
    void SetPan(float pan);
    void SetPitch(float pitch);

    /// Never `Paused`.
    SoundState State() const;
    /// Stays silent if no channel is to be had.
    void Play();
    void Stop(bool immediate = true);
    /// Single sounds are too short to be worth pausing: they play on.
    void Pause() {}
    void Resume() {}
    /// From the beginning, if it is sounding.
    void Restart();
    /// In seconds; 0 when silent.
    float CurrentPosition() const;
    void SetCurrentPosition(float seconds);

    /// Takes effect at the next `Play`.
    bool IsLooped = false;

private:
    float PitchFactor() const { return pitchOffset + pitchScale * _pitch; }

    std::shared_ptr<SoundDefinition> _definition;
    float _pan = 0;
    float _volume = 1;
    float _pitch = 0;
    std::shared_ptr<SoundInstance> _playingInstance;
};

class SoundEffect {
public:
    /// With a null clip it is a sound that never plays.
    SoundEffect(std::string id, engine::AudioClipPtr clip);

    std::shared_ptr<SoundEffectInstance> CreateInstance() const;

    std::shared_ptr<SoundDefinition> Definition;
};

} // namespace sod

// Music tracks. There are no bank files: each track is a sound of its own in the content.
#pragma once

#include "framework/audio/SoundEffect.h"

namespace sod {

enum class AudioStopOptions { Immediate, AsAuthored };

/// Makes sure that the channels exist.
struct AudioEngine {
    explicit AudioEngine(std::string_view contentPath);
};

struct WaveBank {
    WaveBank(AudioEngine&, std::string_view) {}
};

/// One music track.
class Cue {
public:
    explicit Cue(std::shared_ptr<SoundEffectInstance> instance) : _audioInstance(std::move(instance)) {}

    void Play();
    /// Gives up its channel, and remembers where it was for `Resume`.
    void Pause();
    void Resume();
    void Stop(AudioStopOptions options);

    /// A paused cue counts as both playing and stopped.
    bool IsPlaying() const;
    bool IsStopped() const;
    bool IsPaused() const { return _paused; }

    /// The only variable is the volume, whatever it is called.
    void SetVariable(std::string_view name, float value);

private:
    bool _paused = false;
    float _pausedTime = 0;
    std::shared_ptr<SoundEffectInstance> _audioInstance;
};

class SoundBank {
public:
    SoundBank(AudioEngine&, std::string_view) {}

    /// Loads a track as the cue "Music_" and its number, in place of any earlier one.
    void LoadMusicId(int musicIndex);
    /// Throws for a cue that was never loaded.
    std::shared_ptr<Cue> GetCue(const std::string& cueId) const;

private:
    std::map<std::string, std::shared_ptr<Cue>> _cues;
};

} // namespace sod

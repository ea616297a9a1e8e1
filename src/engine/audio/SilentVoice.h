#pragma once

#include "base/core/Clock.h"
#include "engine/audio/AudioDevice.h"

namespace sod::engine {

/// A voice that sounds nothing, but starts, moves and ends when a real one would.
class SilentVoice final : public Voice {
public:
    void Play(AudioClipPtr clip, const VoiceSettings& settings) override;
    void Change(const VoiceSettings& settings) override;
    void Stop() override;
    bool IsPlaying() const override;
    float Position() const override;
    void Seek(float seconds) override;

private:
    /// Seconds of the clip played, counting every round of a loop.
    double Played() const;

    AudioClipPtr _clip;
    VoiceSettings _settings;
    double _playedAtMark = 0;
    TimeSpan _mark{};
};

} // namespace sod::engine

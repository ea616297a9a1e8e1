#pragma once

#include "engine/audio/SilentVoice.h"

namespace sod::engine {

/// Adds to a voice the playing of clips that are performed. Their time is kept by `Clock`, and their sound is streamed
/// apart from the voice, so that it can ring out after the voice has gone on to something else.
class PerformingVoice final : public Voice {
public:
    explicit PerformingVoice(std::unique_ptr<Voice> sampler) : _sampler(std::move(sampler)) {}

    void Play(AudioClipPtr clip, const VoiceSettings& settings) override;
    void Change(const VoiceSettings& settings) override;
    void Stop() override;
    bool IsPlaying() const override { return Current().IsPlaying(); }
    float Position() const override { return Current().Position(); }
    void Seek(float seconds) override;

private:
    const Voice& Current() const { return _performed ? static_cast<const Voice&>(_timekeeper) : *_sampler; }

    std::unique_ptr<Voice> _sampler;
    SilentVoice _timekeeper;
    AudioClipPtr _performed;
    float _volume = 1;
};

/// Keeps the sound card supplied with every performance. Once a frame, on the main thread. A clip that is not ready
/// joins in later, or is waited for.
void FeedPerformances(bool wait = false);
void EndPerformances();

} // namespace sod::engine

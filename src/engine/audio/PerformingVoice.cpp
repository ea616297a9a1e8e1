#include "engine/audio/PerformingVoice.h"

#include <list>

namespace sod::engine {
namespace {

constexpr int kBlockFrames = 2048;
// The least is made at once. The rest, which outlasts a long frame, is built up by a block a frame, and what such a
// frame has used of it is made up for at once, since another may follow.
constexpr int kLeastQueued = 5 * kBlockFrames;
constexpr int kMostQueued = 64 * kBlockFrames;

/// One playing of a clip. It costs nothing until it is first fed.
struct Performance {
    /// False once the last of it has been heard.
    bool Feed(bool wait) {
        if (!stream || (performer && stream->QueuedFrames() == 0)) {
            if (!wait && !clip->isReady()) {
                return true;
            }
            CatchUp();
        }
        if (!stream) {
            return false;
        }

        stream->SetVolume(volume);
        for (int wanted = kMostQueued; performer && stream->QueuedFrames() < wanted; wanted = builtUp) {
            std::array<std::int16_t, 2 * kBlockFrames> block{};
            if (!performer->Render(block)) {
                performer.reset();
            }
            stream->Queue(block);
        }
        builtUp = std::clamp(stream->QueuedFrames(), builtUp, kMostQueued);
        return stream->QueuedFrames() > 0;
    }

    /// Starts the sound, or takes it up again after a stall, where the clock has got to.
    void CatchUp() {
        const float seconds = static_cast<float>((Clock::Now() - beginning).TotalSeconds());
        performer.reset();
        performer = seconds < clip->Length() ? clip->perform(seconds) : nullptr;
        if (performer && !stream) {
            stream = AudioDevice::CreateStreamVoice(clip->sampleRate);
        }
    }

    AudioClipPtr clip;
    float volume = 1;
    int builtUp = kLeastQueued;
    /// When the clip would have begun.
    TimeSpan beginning = Clock::Now();
    std::unique_ptr<StreamVoice> stream;
    std::unique_ptr<Performer> performer;
};

std::list<Performance> performances;

TimeSpan SecondsOf(float seconds) {
    return TimeSpan::FromSeconds(static_cast<double>(seconds));
}

void EndPerformancesOf(const AudioClipPtr& clip) {
    performances.remove_if([&](const Performance& performance) { return performance.clip == clip; });
}

} // namespace

void PerformingVoice::Play(AudioClipPtr clip, const VoiceSettings& settings) {
    if (_performed && _timekeeper.IsPlaying()) {
        Stop();
    }
    _performed = clip && clip->perform ? clip : nullptr;
    if (!_performed) {
        _sampler->Play(std::move(clip), settings);
        return;
    }

    _sampler->Stop();
    const bool rings = std::ranges::find(performances, clip, &Performance::clip) != performances.end();
    const float start = rings ? _performed->repeatFrom : 0;
    _timekeeper.Play(_performed, {.volume = settings.volume});
    _timekeeper.Seek(start);
    performances.push_back({.clip = _performed, .beginning = Clock::Now() - SecondsOf(start)});
    Change(settings);
}

void PerformingVoice::Change(const VoiceSettings& settings) {
    if (!_performed) {
        _sampler->Change(settings);
        return;
    }

    _volume = settings.volume;
    for (Performance& performance : performances) {
        if (performance.clip == _performed) {
            performance.volume = _volume;
        }
    }
}

void PerformingVoice::Stop() {
    EndPerformancesOf(std::exchange(_performed, nullptr));
    _timekeeper.Stop();
    _sampler->Stop();
}

void PerformingVoice::Seek(float seconds) {
    if (!_performed) {
        _sampler->Seek(seconds);
        return;
    }

    EndPerformancesOf(_performed);
    _timekeeper.Seek(seconds);
    performances.push_back({.clip = _performed, .volume = _volume, .beginning = Clock::Now() - SecondsOf(seconds)});
}

void FeedPerformances(bool wait) {
    performances.remove_if([wait](Performance& performance) { return !performance.Feed(wait); });
}

void EndPerformances() {
    performances.clear();
}

} // namespace sod::engine

#pragma once

#include <functional>
#include <memory>

#include "engine/audio/AudioClip.h"

namespace sod::engine {

struct VoiceSettings {
    float volume = 1;
    /// From -1, left, to 1, right.
    float pan = 0;
    /// A factor on the speed.
    float pitch = 1;
    bool loop = false;
};

/// Plays one clip at a time. Main thread only.
class Voice {
public:
    virtual ~Voice() = default;

    /// From the beginning, cutting off what was playing.
    virtual void Play(AudioClipPtr clip, const VoiceSettings& settings) = 0;
    virtual void Change(const VoiceSettings& settings) = 0;
    virtual void Stop() = 0;
    virtual bool IsPlaying() const = 0;
    /// Seconds into the clip; 0 when nothing plays.
    virtual float Position() const = 0;
    virtual void Seek(float seconds) = 0;
};

/// Plays 16-bit stereo that is made while it sounds. Main thread only.
class StreamVoice {
public:
    virtual ~StreamVoice() = default;

    /// Appends samples, left and right alternating, and plays on if the voice had run dry.
    virtual void Queue(std::span<const std::int16_t> samples) = 0;
    /// Sample pairs that are queued and not yet heard.
    virtual int QueuedFrames() = 0;
    virtual void SetVolume(float volume) = 0;
    /// A paused voice keeps what is queued.
    virtual void SetPaused(bool paused) = 0;
    /// Drops what is queued.
    virtual void Stop() = 0;
};

/// The sound card. Until it is opened, and where there is none, voices are silent but keep time by `Clock`.
namespace AudioDevice {

/// How many voices can sound together.
constexpr int kVoiceCount = 100;
constexpr int kLoopbackRate = 44'100;

/// False, after a warning, if there is no sound card. Voices made earlier stay silent.
bool Open();
/// Instead of a card, a mixer that runs only inside `Render`.
bool OpenLoopback();
/// The next stretch of the loopback mix at `kLoopbackRate`, left and right alternating. Full scale is 1.
std::vector<float> Render(int frames);
bool IsOpen();
/// Once a frame. When the output has gone, or did not open, another is looked for, and the voices go on there with the
/// next sound they are given. False while there is none.
bool StayConnected();
/// Holds every voice where it is. A paused card needs no processor.
void SetPaused(bool paused);
/// Voices that outlive the device fall silent.
void Close();

std::unique_ptr<Voice> CreateVoice();
/// Null while no device is open.
std::unique_ptr<StreamVoice> CreateStreamVoice(int sampleRate);

/// Told of each clip that a silent voice starts, so that tests can hear it.
inline std::function<void(const AudioClip&, const VoiceSettings&)> onSilentPlay;

} // namespace AudioDevice
} // namespace sod::engine

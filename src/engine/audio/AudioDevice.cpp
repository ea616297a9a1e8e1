#include "engine/audio/AudioDevice.h"

#include <cmath>
#include <deque>
#include <map>

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include "base/core/Clock.h"
#include "engine/audio/PerformingVoice.h"
#include "engine/audio/SilentVoice.h"
#include "engine/audio/SoundOutputs.h"

namespace sod::engine {
namespace {

/// The open device, with one buffer for each clip that has been played and still exists.
class SoundCard {
public:
    SoundCard(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {
        alcMakeContextCurrent(context);
        alDistanceModel(AL_NONE);
    }
    SoundCard(const SoundCard&) = delete;
    SoundCard& operator=(const SoundCard&) = delete;

    ~SoundCard() {
        alDeleteSources(static_cast<ALsizei>(_sources.size()), _sources.data());
        for (const auto& [clip, buffer] : _buffers) {
            alDeleteBuffers(1, &buffer);
        }
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(_context);
        alcCloseDevice(_device);
    }

    ALCdevice* Device() const { return _device; }

    bool IsConnected() const {
        ALCint connected = ALC_TRUE;
        alcGetIntegerv(_device, ALC_CONNECTED, 1, &connected);
        return connected != ALC_FALSE;
    }

    void SetPaused(bool paused) {
        if (std::exchange(_paused, paused) != paused) {
            paused ? alcDevicePauseSOFT(_device) : alcDeviceResumeSOFT(_device);
        }
    }

    ALuint CreateSource() {
        ALuint source = 0;
        alGenSources(1, &source);
        alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
        // The last resampler is the cleanest; the default one makes clips of a low rate sound gritty.
        alSourcei(source, AL_SOURCE_RESAMPLER_SOFT, alGetInteger(AL_NUM_RESAMPLERS_SOFT) - 1);
        return _sources.emplace_back(source);
    }

    /// Takes over a source that is playing that clip, and gives a silent one for it. Cut off at once, it would click;
    /// turned down, it fades within the mixer's next block, some 10 ms.
    ALuint FadeOut(ALuint source, AudioClipPtr clip) {
        alSourcef(source, AL_GAIN, 0);
        _fading.push_back({source, std::move(clip), Clock::Now()});
        if (_fading.size() > kMostFading) {
            StopOldestFading();
        }
        if (_spare.empty()) {
            return CreateSource();
        }
        const ALuint spare = _spare.back();
        _spare.pop_back();
        return spare;
    }

    /// Once a frame.
    void StopFaded() {
        constexpr TimeSpan kLongEnough = TimeSpan::FromSeconds(0.05);
        while (!_fading.empty() && _fading.front().since + kLongEnough < Clock::Now()) {
            StopOldestFading();
        }
    }

    void DeleteSource(ALuint source) {
        alDeleteSources(1, &source);
        std::erase(_sources, source);
    }

    ALuint BufferOf(const AudioClipPtr& clip) {
        if (const auto known = _buffers.find(clip); known != _buffers.end()) {
            return known->second;
        }
        DropBuffersOfFreedClips();
        ALuint buffer = 0;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, clip->channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, clip->samples.data(),
                     static_cast<ALsizei>(clip->samples.size() * sizeof(std::int16_t)), clip->sampleRate);
        return _buffers[clip] = buffer;
    }

private:
    static constexpr std::size_t kMostFading = 16;

    struct Fading {
        ALuint source;
        AudioClipPtr clip;
        TimeSpan since;
    };

    void StopOldestFading() {
        const ALuint source = _fading.front().source;
        alSourceStop(source);
        alSourcei(source, AL_BUFFER, 0);
        _spare.push_back(source);
        _fading.pop_front();
    }

    void DropBuffersOfFreedClips() {
        std::erase_if(_buffers, [](const auto& entry) {
            const bool freed = entry.first.expired();
            if (freed) {
                alDeleteBuffers(1, &entry.second);
            }
            return freed;
        });
    }

    ALCdevice* _device;
    ALCcontext* _context;
    bool _paused = false;
    std::vector<ALuint> _sources;
    std::deque<Fading> _fading;
    std::vector<ALuint> _spare;
    std::map<std::weak_ptr<const AudioClip>, ALuint, std::owner_less<>> _buffers;
};

std::shared_ptr<SoundCard> soundCard;
/// There is no card, and one is looked for.
bool isMissing = false;
/// The mixer's libraries complain at the terminal of every card that does not open, so it is tried again only a few
/// times until there are others.
std::string outputsTried;
int triesLeft = 0;

class CardVoice final : public Voice {
public:
    CardVoice() { Attach(); }

    ~CardVoice() override {
        if (const auto card = _card.lock()) {
            card->DeleteSource(_source);
        }
    }

    void Play(AudioClipPtr clip, const VoiceSettings& settings) override {
        Stop();
        if (_card.expired()) {
            Attach();
        }
        const auto card = _card.lock();
        if (!card) {
            _timekeeper.Play(std::move(clip), settings);
        } else if (clip) {
            _clip = std::move(clip);
            _settings = settings;
            Start(*card, 0);
        }
    }

    void Change(const VoiceSettings& settings) override {
        _settings = settings;
        if (_card.expired()) {
            _timekeeper.Change(settings);
            return;
        }
        alSourcef(_source, AL_GAIN, std::max(settings.volume, 0.0f));
        alSourcef(_source, AL_PITCH, std::max(settings.pitch, 0.01f));
        alSourcei(_source, AL_LOOPING, settings.loop ? AL_TRUE : AL_FALSE);
        // Panning is a place on a half circle in front of the listener; a stereo clip turns both its sides.
        const float pan = std::clamp(settings.pan, -1.0f, 1.0f);
        alSource3f(_source, AL_POSITION, pan, 0, -std::sqrt(1 - pan * pan));
        constexpr float kSpeakerAngle = std::numbers::pi_v<float> / 6;
        const float sides[] = {kSpeakerAngle * (1 - 2 * std::max(pan, 0.0f)),
                               -kSpeakerAngle * (1 + 2 * std::min(pan, 0.0f))};
        alSourcefv(_source, AL_STEREO_ANGLES, sides);
    }

    void Stop() override {
        if (const auto card = _card.lock()) {
            Silence(*card);
        }
        _timekeeper.Stop();
        _clip.reset();
    }

    bool IsPlaying() const override {
        if (_card.expired()) {
            // Once there is a card, whoever still wants the sound has to start it there.
            return !soundCard && _timekeeper.IsPlaying();
        }
        ALint state = AL_STOPPED;
        alGetSourcei(_source, AL_SOURCE_STATE, &state);
        return state == AL_PLAYING;
    }

    float Position() const override {
        if (_card.expired()) {
            return _timekeeper.Position();
        }
        float seconds = 0;
        if (IsPlaying()) {
            alGetSourcef(_source, AL_SEC_OFFSET, &seconds);
        }
        return seconds;
    }

    void Seek(float seconds) override {
        const auto card = _card.lock();
        if (!card) {
            _timekeeper.Seek(seconds);
        } else if (_clip) {
            Silence(*card);
            Start(*card, seconds);
        }
    }

private:
    void Start(SoundCard& card, float seconds) {
        alSourcei(_source, AL_BUFFER, static_cast<ALint>(card.BufferOf(_clip)));
        Change(VoiceSettings(_settings));
        alSourcef(_source, AL_SEC_OFFSET, seconds);
        alSourcePlay(_source);
    }

    void Silence(SoundCard& card) {
        if (IsPlaying()) {
            _source = card.FadeOut(_source, _clip);
        } else {
            alSourceStop(_source);
            alSourcei(_source, AL_BUFFER, 0);
        }
    }

    void Attach() {
        if (soundCard) {
            _card = soundCard;
            _source = soundCard->CreateSource();
        }
    }

    std::weak_ptr<SoundCard> _card;
    ALuint _source = 0;
    /// Plays while there is no card.
    SilentVoice _timekeeper;
    /// Held so that its buffer is not dropped while it is attached to the source.
    AudioClipPtr _clip;
    VoiceSettings _settings;
};

class CardStream final : public StreamVoice {
public:
    explicit CardStream(int sampleRate) : _sampleRate(sampleRate) { Attach(); }

    ~CardStream() override {
        Stop();
        if (const auto card = _card.lock()) {
            card->DeleteSource(_source);
        }
    }

    void Queue(std::span<const std::int16_t> samples) override {
        if (_card.expired() && soundCard) {
            Attach();
        }
        if (_card.expired() || samples.size() < 2) {
            return;
        }
        DropPlayedBlocks();
        Block& block = _blocks.emplace_back(Block{.frames = static_cast<int>(samples.size() / 2)});
        alGenBuffers(1, &block.buffer);
        alBufferData(block.buffer, AL_FORMAT_STEREO16, samples.data(), block.frames * kFrameBytes, _sampleRate);
        alSourceQueueBuffers(_source, 1, &block.buffer);
        PlayUnlessPaused();
    }

    int QueuedFrames() override {
        if (_card.expired()) {
            return 0;
        }
        DropPlayedBlocks();
        int frames = -Get(AL_SAMPLE_OFFSET);
        for (const Block& block : _blocks) {
            frames += block.frames;
        }
        return frames;
    }

    void SetVolume(float volume) override {
        _volume = std::max(volume, 0.0f);
        if (!_card.expired()) {
            alSourcef(_source, AL_GAIN, _volume);
        }
    }

    void SetPaused(bool paused) override {
        if (std::exchange(_paused, paused) == paused || _card.expired()) {
            return;
        }
        if (paused) {
            alSourcePause(_source);
        } else {
            DropPlayedBlocks();
            PlayUnlessPaused();
        }
    }

    void Stop() override {
        if (!_card.expired()) {
            alSourceRewind(_source);
            alSourcei(_source, AL_BUFFER, 0);
            for (const Block& block : _blocks) {
                alDeleteBuffers(1, &block.buffer);
            }
        }
        _blocks.clear();
    }

private:
    static constexpr int kFrameBytes = 2 * sizeof(std::int16_t);

    struct Block {
        ALuint buffer = 0;
        int frames = 0;
    };

    void Attach() {
        _card = soundCard;
        _source = soundCard->CreateSource();
        _blocks.clear();
        alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
        alSourcef(_source, AL_GAIN, _volume);
    }

    ALint Get(ALenum property) const {
        ALint value = 0;
        alGetSourcei(_source, property, &value);
        return value;
    }

    void DropPlayedBlocks() {
        // A stopped source counts whatever is queued on it as played, so one that ran dry is rewound.
        if (Get(AL_SOURCE_STATE) == AL_STOPPED) {
            Stop();
        }
        for (ALint played = Get(AL_BUFFERS_PROCESSED); played > 0; --played) {
            alSourceUnqueueBuffers(_source, 1, &_blocks.front().buffer);
            alDeleteBuffers(1, &_blocks.front().buffer);
            _blocks.pop_front();
        }
    }

    void PlayUnlessPaused() const {
        if (!_paused && !_blocks.empty() && Get(AL_SOURCE_STATE) != AL_PLAYING) {
            alSourcePlay(_source);
        }
    }

    std::weak_ptr<SoundCard> _card;
    ALuint _source = 0;
    int _sampleRate;
    float _volume = 1;
    bool _paused = false;
    std::deque<Block> _blocks;
};

/// What the machine could play on, a name a line.
std::string Outputs() {
    std::string outputs;
    const ALCchar* name = alcGetString(nullptr, ALC_ALL_DEVICES_SPECIFIER);
    while (name != nullptr && *name != '\0') {
        const std::string_view output = name;
        outputs.append(output).append("\n");
        name += output.size() + 1;
    }
    return outputs;
}

/// The mixer settles for good on the sound system that it finds when it is first asked for anything, so it is not asked
/// before there is one.
bool isMixerAsked = false;

bool CanAskMixer() {
    isMixerAsked = isMixerAsked || HasSoundOutput();
    return isMixerAsked;
}

/// Takes over the device, which may be null.
bool StartMixing(ALCdevice* device, std::vector<ALCint> attributes) {
    if (device != nullptr) {
        // The limiter ducks a pile of loud sounds, which would otherwise clip.
        attributes.insert(attributes.end(),
                          {ALC_MONO_SOURCES, AudioDevice::kVoiceCount, ALC_STEREO_SOURCES, AudioDevice::kVoiceCount,
                           ALC_HRTF_SOFT, ALC_FALSE, ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0});
        if (ALCcontext* context = alcCreateContext(device, attributes.data())) {
            soundCard = std::make_shared<SoundCard>(device, context);
            return true;
        }
        alcCloseDevice(device);
    }
    Log::Warning("No sound card could be opened; the game will be silent.");
    return false;
}

} // namespace

bool AudioDevice::Open() {
    Close();
    isMissing = !StartMixing(CanAskMixer() ? alcOpenDevice(nullptr) : nullptr, {});
    if (isMissing) {
        outputsTried = isMixerAsked ? Outputs() : "";
        triesLeft = 0;
    }
    return !isMissing;
}

bool AudioDevice::OpenLoopback() {
    Close();
    return StartMixing(alcLoopbackOpenDeviceSOFT(nullptr),
                       {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT, ALC_FREQUENCY,
                        kLoopbackRate});
}

std::vector<float> AudioDevice::Render(int frames) {
    std::vector<float> mix(static_cast<std::size_t>(frames) * 2);
    if (soundCard) {
        FeedPerformances(true);
        alcRenderSamplesSOFT(soundCard->Device(), mix.data(), frames);
    }
    return mix;
}

bool AudioDevice::IsOpen() {
    return soundCard != nullptr;
}

bool AudioDevice::StayConnected() {
    constexpr TimeSpan kBetweenTries = TimeSpan::FromSeconds(2);
    constexpr int kTries = 5;
    static TimeSpan nextTry{};
    if (soundCard && !soundCard->IsConnected()) {
        soundCard.reset();
        isMissing = true;
        triesLeft = kTries;
    }
    if (!isMissing) {
        if (soundCard) {
            soundCard->StopFaded();
        }
        return true;
    }
    if (Clock::Now() < nextTry) {
        return false;
    }
    nextTry = Clock::Now() + kBetweenTries;
    if (!CanAskMixer()) {
        return false;
    }
    if (std::string outputs = Outputs(); outputs != outputsTried) {
        outputsTried = std::move(outputs);
        triesLeft = kTries;
    }
    if (triesLeft == 0) {
        return false;
    }
    triesLeft--;
    ALCdevice* device = alcOpenDevice(nullptr);
    isMissing = device == nullptr || !StartMixing(device, {});
    return !isMissing;
}

void AudioDevice::SetPaused(bool paused) {
    if (soundCard) {
        soundCard->SetPaused(paused);
    }
}

void AudioDevice::Close() {
    EndPerformances();
    soundCard.reset();
    isMissing = false;
}

std::unique_ptr<Voice> AudioDevice::CreateVoice() {
    if (soundCard || isMissing) {
        return std::make_unique<PerformingVoice>(std::make_unique<CardVoice>());
    }
    return std::make_unique<SilentVoice>();
}

std::unique_ptr<StreamVoice> AudioDevice::CreateStreamVoice(int sampleRate) {
    return soundCard ? std::make_unique<CardStream>(sampleRate) : nullptr;
}

} // namespace sod::engine

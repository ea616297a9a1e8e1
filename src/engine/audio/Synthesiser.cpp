#include "engine/audio/Synthesiser.h"

#include <fluidsynth.h>

#include "engine/audio/SoftLimit.h"

namespace sod::engine::Synthesiser {
namespace {

constexpr const char* kSystemFonts[] = {"/usr/share/sounds/sf2/TimGM6mb.sf2", "/usr/share/sounds/sf2/default-GM.sf2",
                                        "/usr/share/soundfonts/default.sf2"};

/// How long the last notes may ring after the end of a score.
constexpr int kRingOut = 3 * Score::kSampleRate;
/// FluidSynth starts notes only this often anyway.
constexpr int kTickFrames = 64;

enum Controller { Volume = 7, Pan = 10, Reverb = 91 };

/// The sound font, and the synthesisers that share it. They are dear to make, so each is used again.
class Orchestra {
public:
    Orchestra() {
        for (const int level : {FLUID_PANIC, FLUID_ERR, FLUID_WARN, FLUID_INFO}) {
            fluid_set_log_function(level, nullptr, nullptr);
        }
        fluid_settings_setnum(_settings, "synth.sample-rate", Score::kSampleRate);
        fluid_settings_setnum(_settings, "synth.gain", 0.8);
        fluid_settings_setint(_settings, "synth.polyphony", 96);
        fluid_settings_setint(_settings, "synth.lock-memory", 0);
        fluid_settings_setint(_settings, "synth.chorus.active", 0);
        fluid_settings_setnum(_settings, "synth.reverb.room-size", 0.7);
        fluid_settings_setnum(_settings, "synth.reverb.damp", 0.4);
        fluid_settings_setnum(_settings, "synth.reverb.level", 0.7);

        _fontOwner = new_fluid_synth(_settings);
        _idle.push_back(_fontOwner);
        LoadFont();
    }
    Orchestra(const Orchestra&) = delete;
    Orchestra& operator=(const Orchestra&) = delete;

    ~Orchestra() {
        for (fluid_synth_t* synth : _idle) {
            if (synth != _fontOwner) {
                fluid_synth_remove_sfont(synth, _font);
                delete_fluid_synth(synth);
            }
        }
        delete_fluid_synth(_fontOwner);
        delete_fluid_settings(_settings);
    }

    bool HasFont() const { return _font != nullptr; }

    fluid_synth_t* Borrow() {
        if (_idle.empty()) {
            fluid_synth_add_sfont(_idle.emplace_back(new_fluid_synth(_settings)), _font);
        }
        fluid_synth_t* synth = _idle.back();
        _idle.pop_back();
        return synth;
    }

    void GiveBack(fluid_synth_t* synth) {
        fluid_synth_system_reset(synth);
        _idle.push_back(synth);
    }

private:
    void LoadFont() {
        const char* chosen = std::getenv("SODHAVEN_SOUND_FONT");
        const auto paths = chosen != nullptr ? std::span<const char* const>(&chosen, 1) : kSystemFonts;
        for (const char* path : paths) {
            if (fluid_is_soundfont(path) && fluid_synth_sfload(_fontOwner, path, true) != FLUID_FAILED) {
                _font = fluid_synth_get_sfont(_fontOwner, 0);
                return;
            }
        }
        Log::Warning("There is no sound font at {}; the music will be silent.", paths.front());
    }

    fluid_settings_t* _settings = new_fluid_settings();
    fluid_synth_t* _fontOwner = nullptr;
    fluid_sfont_t* _font = nullptr;
    std::vector<fluid_synth_t*> _idle;
};

std::shared_ptr<Orchestra> orchestra;

class ScorePerformer final : public Performer {
public:
    ScorePerformer(std::shared_ptr<const Score> score, int start) : _score(std::move(score)), _now(start) {
        for (int number = 0; const Score::Channel& channel : _score->header.channels) {
            fluid_synth_program_change(_synth, number, channel.program);
            fluid_synth_cc(_synth, number, Volume, channel.volume);
            fluid_synth_cc(_synth, number, Pan, channel.pan);
            fluid_synth_cc(_synth, number, Reverb, channel.reverb);
            number++;
        }
    }

    ~ScorePerformer() override { _orchestra->GiveBack(_synth); }

    bool Render(std::span<std::int16_t> block) override {
        while (block.size() >= 2) {
            const int frames = Min(kTickFrames, ToInt(std::ssize(block) / 2));
            PlayDueNotes();

            std::array<float, 2 * kTickFrames> mix{};
            fluid_synth_write_float(_synth, frames, mix.data(), 0, 2, mix.data(), 1, 2);
            const float ringLeft = ToFloat(_score->header.length + kRingOut - _now) / Score::kSampleRate;
            const float gain = _score->header.gain * Clamp(ringLeft, 0.0f, 1.0f);
            for (int sample = 0; sample < 2 * frames; sample++) {
                block[sample] = SoftLimited(mix[sample] * gain);
            }

            block = block.subspan(2 * frames);
            _now += frames;
        }
        return _now < _score->header.length + kRingOut;
    }

private:
    /// When starting in the middle, that includes the notes that are still held.
    void PlayDueNotes() {
        std::erase_if(_held, [&](const Score::Note& note) {
            if (note.end <= _now) {
                fluid_synth_noteoff(_synth, note.channel, note.key);
            }
            return note.end <= _now;
        });

        for (; _next < _score->notes.size() && _score->notes[_next].start <= _now; _next++) {
            if (const Score::Note& note = _score->notes[_next]; note.end > _now) {
                fluid_synth_noteon(_synth, note.channel, note.key, note.velocity);
                _held.push_back(note);
            }
        }
    }

    std::shared_ptr<Orchestra> _orchestra = orchestra;
    fluid_synth_t* _synth = _orchestra->Borrow();
    std::shared_ptr<const Score> _score;
    int _now;
    std::size_t _next = 0;
    std::vector<Score::Note> _held;
};

} // namespace

std::unique_ptr<Performer> Perform(std::shared_ptr<const Score> score, int start) {
    if (!orchestra) {
        orchestra = std::make_shared<Orchestra>();
    }
    return orchestra->HasFont() ? std::make_unique<ScorePerformer>(std::move(score), start) : nullptr;
}

void Unload() {
    orchestra.reset();
}

} // namespace sod::engine::Synthesiser

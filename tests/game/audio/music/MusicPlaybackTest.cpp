#include "MusicStage.h"
#include "content/ids/NPCID.h"
#include "engine/Resources.h"
#include "engine/audio/PerformingVoice.h"
#include "engine/audio/Score.h"
#include "engine/audio/Synthesiser.h"
#include "framework/audio/ScoreClip.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"

#include <bit>

namespace sod {
namespace {

/// The loudness of some sound, where full scale is 1.
struct Level {
    void Add(float sample) {
        energy += ToDouble(sample * sample);
        peak = Max(peak, Abs(sample));
        count++;
    }

    double Rms() const { return std::sqrt(energy / count); }

    double energy = 0;
    float peak = 0;
    int count = 0;
};

TEST(Tracks, AllAreThereLongEnoughAndHeard) {
    for (int track = 1; track < Main::maxMusic; track++) {
        const engine::AudioClipPtr clip = LoadScoreClip(fmt::format("Content/Music/Music_{}", track));
        ASSERT_TRUE(clip) << track;
        EXPECT_GE(clip->Length(), 60) << track;

        // Any one place may be the moment in which all hold their breath.
        Level level;
        for (const float place : {0.2f, 0.4f, 0.6f, 0.8f}) {
            const auto performer = clip->perform(clip->Length() * place);
            ASSERT_TRUE(performer);
            std::vector<std::int16_t> moment(Score::kSampleRate);
            performer->Render(moment);
            for (const std::int16_t sample : moment) {
                level.Add(sample / 32768.0f);
            }
        }
        EXPECT_GT(level.Rms(), 0.015) << track;
        EXPECT_LT(level.Rms(), 0.2) << track;
    }
}

/// Which of the twelve notes begin at each moment of a track, its accompaniment included.
using Outline = std::array<unsigned, 1024>;

Outline OutlineOf(const Score& score) {
    Outline outline{};
    for (const Score::Note& note : score.notes) {
        if (note.channel != Score::kDrumChannel) {
            const std::int64_t moment = std::int64_t{note.start} * std::ssize(outline) / score.header.length;
            outline[static_cast<std::size_t>(moment)] |= 1u << note.key % 12;
        }
    }
    return outline;
}

/// The share of the notes that two tracks have in common once one is moved up so many semitones.
double Likeness(const Outline& one, const Outline& other, int semitones) {
    int common = 0;
    int all = 0;
    for (std::size_t i = 0; i < one.size(); i++) {
        const unsigned moved = (other[i] << semitones | other[i] >> (12 - semitones)) & 0xFFF;
        common += std::popcount(one[i] & moved);
        all += std::popcount(one[i]) + std::popcount(moved);
    }
    return 2.0 * common / all;
}

TEST(Tracks, NoneIsAnotherInADifferentKey) {
    std::map<int, Outline> outlines;
    for (int track = 1; track < Main::maxMusic; track++) {
        const auto bytes = engine::Resources::LoadText(fmt::format("Content/Music/Music_{}.score", track));
        const std::optional<Score> score = Score::FromBytes(bytes.value_or(""));
        ASSERT_TRUE(score) << track;
        if (score->header.kind == Score::Kind::Notes) {
            outlines[track] = OutlineOf(*score);
        }
    }
    for (const auto& [track, outline] : outlines) {
        for (auto later = outlines.upper_bound(track); later != outlines.end(); ++later) {
            for (int semitones = 0; semitones < 12; semitones++) {
                EXPECT_LT(Likeness(outline, later->second, semitones), 0.75) << track << " and " << later->first;
            }
        }
    }
}

class MusicHeard : public testing::Test {
protected:
    void SetUp() override {
        ASSERT_TRUE(engine::AudioDevice::OpenLoopback());
        MusicStage::Silence();
    }

    void TearDown() override { engine::AudioDevice::Close(); }

    /// Runs the game's music against the loopback mixer. Nothing may clip.
    static Level Listen(int frames) {
        Level level;
        for (int frame = 0; frame < frames; frame++) {
            MusicStage::Step();
            for (const float sample : engine::AudioDevice::Render(engine::AudioDevice::kLoopbackRate / 60)) {
                level.Add(sample);
            }
        }
        EXPECT_LT(level.peak, 0.95f);
        return level;
    }

    /// Four and a bit seconds in which `from` gives way to `to` without a hole in the sound.
    void ExpectCrossFade(int from, int to) const {
        EXPECT_GT(Listen(30).Rms(), 0.01);
        for (int part = 0; part < 7; part++) {
            EXPECT_TRUE(stage.system->IsTrackPlaying(from) && stage.system->IsTrackPlaying(to));
            EXPECT_GT(Listen(30).Rms(), 0.005);
        }
        EXPECT_GT(Listen(30).Rms(), 0.01);
        EXPECT_FALSE(stage.system->IsTrackPlaying(from));
        EXPECT_EQ(Main::musicFade[to], 1);
    }

    const MusicStage stage;
};

TEST_F(MusicHeard, CrossFadesAtDuskAndWhenABossComes) {
    const double fadingIn = Listen(40).Rms();
    Listen(160);
    EXPECT_GT(Listen(120).Rms(), 3 * fadingIn);

    Main::dayTime = false;
    ExpectCrossFade(Main::curMusic, MusicID::Night);
    MusicStage::Summon(NPCID::KingSlime).boss = true;
    ExpectCrossFade(MusicID::Night, MusicID::Boss1);

    Main::musicVolume() = 0;
    Listen(5);
    EXPECT_LT(Listen(5).peak, 0.001f);
}

TEST_F(MusicHeard, RainRunsEvenlyIntoItsNextRound) {
    Main::musicVolume() = 0;
    Main::cloudAlpha = 1;
    Listen(56 * 60);
    const double usual = Listen(120).Rms();
    for (int tenth = 0; tenth < 60; tenth++) {
        EXPECT_NEAR(Listen(6).Rms(), usual, 0.25 * usual) << tenth;
    }
}

TEST_F(MusicHeard, ATuneRingsOverItsRepeatEvenAfterAStall) {
    Main::dayTime = false;
    Listen(200);
    // Long enough for what was queued to run out.
    const float length = LoadScoreClip("Content/Music/Music_3")->Length();
    Clock::Advance(TimeSpan::FromSeconds(ToDouble(length) - 6));
    engine::AudioDevice::Render(2 * engine::AudioDevice::kLoopbackRate);
    for (int frame = 0; frame < 300; frame++) {
        EXPECT_GT(Listen(1).Rms(), 0.002) << frame;
    }
}

TEST_F(MusicHeard, ATrackWhoseInstrumentsComeLateJoinsInWhereItsClockHasGotTo) {
    bool ready = false;
    std::optional<float> begun;
    const auto clip = std::make_shared<engine::AudioClip>();
    clip->performedLength = 60;
    clip->isReady = [&] { return ready; };
    clip->perform = [&](float seconds) {
        begun = seconds;
        return nullptr;
    };
    const std::unique_ptr<engine::Voice> voice = engine::AudioDevice::CreateVoice();
    voice->Play(clip, {});
    engine::FeedPerformances();
    EXPECT_FALSE(begun);

    Clock::Advance(TimeSpan::FromSeconds(2));
    ready = true;
    engine::FeedPerformances();
    EXPECT_NEAR(begun.value_or(0), 2, 0.1);
}

/// Goes on for ever, without a sound.
struct Mute : engine::Performer {
    bool Render(std::span<std::int16_t>) override { return true; }
};

TEST_F(MusicHeard, AnOpeningIsHeardOnlyBeforeTheFirstRound) {
    float begun = -1;
    const auto clip = std::make_shared<engine::AudioClip>();
    clip->performedLength = 60;
    clip->repeatFrom = 8;
    clip->perform = [&](float seconds) {
        begun = seconds;
        return std::make_unique<Mute>();
    };
    const std::unique_ptr<engine::Voice> voice = engine::AudioDevice::CreateVoice();
    const auto play = [&] {
        voice->Play(clip, {});
        engine::FeedPerformances();
        return begun;
    };
    EXPECT_EQ(play(), 0);
    Clock::Advance(TimeSpan::FromSeconds(59));
    EXPECT_NEAR(voice->Position(), 59, 0.1);
    Clock::Advance(TimeSpan::FromSeconds(1.1));
    EXPECT_FALSE(voice->IsPlaying());

    EXPECT_NEAR(play(), 8, 0.1);
    EXPECT_NEAR(voice->Position(), 8, 0.1);
    voice->Stop();
    EXPECT_EQ(play(), 0);
}

TEST_F(MusicHeard, WithoutASoundFontThereIsOneWarningAndSilence) {
    setenv("SODHAVEN_SOUND_FONT", "/nowhere.sf2", 1);
    engine::Synthesiser::Unload();
    const ScopeGuard restore([] {
        unsetenv("SODHAVEN_SOUND_FONT");
        engine::Synthesiser::Unload();
    });
    const Log::Capture log;

    EXPECT_EQ(Listen(60).peak, 0);
    Main::dayTime = false;
    EXPECT_EQ(Listen(60).peak, 0);
    EXPECT_EQ(log.Warnings().Count(), 1);
    EXPECT_TRUE(log.Errors().empty());
}

} // namespace
} // namespace sod

/*
 * Plays silent clips through sound effect instances, cues and bare voices, and checks volume,
 * pitch, state and position. The fixture replaces real time with a clock that the tests advance
 * themselves, so that positions and endings are exact. It also rebuilds the channels around each
 * test, because the sound manager is one shared instance. Tests that need to see what reaches a
 * voice install the onSilentPlay hook.
 */
#include "base/core/Clock.h"
#include "framework/audio/SoundBank.h"
#include "framework/audio/SoundManager.h"

namespace sod {
namespace {

engine::AudioClipPtr Silence(int seconds) {
    return std::make_shared<engine::AudioClip>(
        engine::AudioClip{.name = "hush", .sampleRate = 8000, .samples = std::vector<std::int16_t>(8000 * seconds)});
}

class Sounds : public testing::Test {
protected:
    void SetUp() override {
        Clock::UseFixedStep();
        ResetChannels();
    }

    // The hook is cleared first because the tests' lambdas capture local variables by reference,
    // and those are gone by now.
    void TearDown() override {
        engine::AudioDevice::onSilentPlay = nullptr;
        engine::AudioDevice::Close();
        ResetChannels();
        Clock::UseRealTime();
    }

    // Going through zero makes the count change even when it is already kVoiceCount.
    static void ResetChannels() {
        SoundManager::Instance().SetupChannels(0);
        SoundManager::Instance().SetupChannels(engine::AudioDevice::kVoiceCount);
    }

    const SoundEffect effect{"hush", Silence(5)};
};

TEST_F(Sounds, SettingsAreLimitedAndReachTheVoice) {
    engine::VoiceSettings heard;
    engine::AudioDevice::onSilentPlay = [&](const auto&, const auto& settings) { heard = settings; };
    const auto sound = effect.CreateInstance();
    sound->SetVolume(1.5f);
    sound->SetPitch(-1);
    // The refused value must leave the earlier -1 in place, which is what the voice then hears as
    // 0.52.
    EXPECT_THROW(sound->SetPitch(1.2f), ArgumentOutOfRangeException);
    sound->Play();

    EXPECT_EQ(heard.volume, 1);
    EXPECT_FLOAT_EQ(heard.pitch, 0.52f);
    EXPECT_EQ(sound->State(), SoundState::Playing);
    Clock::Advance(TimeSpan::FromSeconds(5));
    EXPECT_EQ(sound->State(), SoundState::Stopped);
}

TEST_F(Sounds, OnlyMusicTakesAChannelFromAnotherSound) {
    List<std::shared_ptr<SoundEffectInstance>> sounds;
    // This starts one sound more than there are voices, so the last one finds no channel and stays
    // stopped.
    for (int i = 0; i <= engine::AudioDevice::kVoiceCount; i++) {
        sounds.Emplace(effect.CreateInstance())->Play();
    }
    EXPECT_EQ(sounds.First()->State(), SoundState::Playing);
    EXPECT_EQ(sounds.Last()->State(), SoundState::Stopped);

    const SoundEffect music("tune", Silence(5));
    // The raised priority lets the cue take a channel although all are busy, and the first sound
    // is the one that gives way.
    music.Definition->Priority = SoundDefinition::kMusicPriority;
    Cue cue(music.CreateInstance());
    cue.Play();
    EXPECT_TRUE(cue.IsPlaying());
    EXPECT_EQ(sounds.First()->State(), SoundState::Stopped);
}

TEST_F(Sounds, ACrowdIsNoLouderThanAFew) {
    float volume = 0;
    engine::AudioDevice::onSilentPlay = [&](const auto&, const auto& settings) { volume = settings.volume; };
    const SoundEffect note("note", Silence(1));
    List<std::shared_ptr<SoundEffectInstance>> notes;
    // One-second notes start 60 times a second, so about 60 overlap once the first have ended.
    // Together they should be as loud as about 8, which is 8 / 60 or 0.13 each.
    for (int tick = 0; tick < 180; tick++) {
        notes.Emplace(note.CreateInstance())->Play();
        EXPECT_TRUE(tick >= 8 || volume == 1) << "a few are as loud as ever";
        Clock::Advance(TimeSpan::FromSeconds(1 / 60.0));
    }
    EXPECT_NEAR(60 * volume, 8, 1);
}

TEST_F(Sounds, APausedCueResumesWhereItWas) {
    const auto track = effect.CreateInstance();
    Cue cue(track);
    cue.Play();
    Clock::Advance(TimeSpan::FromSeconds(2));
    cue.Pause();
    cue.Pause();
    EXPECT_TRUE(cue.IsPlaying() && cue.IsStopped());
    // The wait is far longer than the five-second clip, so a position that ran on during the pause
    // would show.
    Clock::Advance(TimeSpan::FromSeconds(60));
    cue.Resume();
    EXPECT_FLOAT_EQ(track->CurrentPosition(), 2);
}

TEST_F(Sounds, TheSoundCardPlaysAllVoicesAtOnce) {
    ASSERT_TRUE(engine::AudioDevice::Open());
    const engine::AudioClipPtr clip = Silence(30);
    std::vector<std::unique_ptr<engine::Voice>> voices;
    for (int i = 0; i < engine::AudioDevice::kVoiceCount; i++) {
        voices.emplace_back(engine::AudioDevice::CreateVoice())->Play(clip, {.pan = -1, .loop = true});
    }
    EXPECT_TRUE(std::ranges::all_of(voices, &engine::Voice::IsPlaying));
    voices.back()->Seek(10);
    // The voice plays on after the seek, so its position may already be past 10.
    EXPECT_GE(voices.back()->Position(), 10);
    engine::AudioDevice::Close();
    EXPECT_FALSE(voices.back()->IsPlaying());
}

TEST(NoSoundCard, IsReportedAndPlayingIsHarmless) {
    // The mixer picks its driver once in a process, so this needs a fresh one.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto playWithoutCard = [] {
        setenv("ALSOFT_DRIVERS", "none", 1);
        const Log::Capture log;
        const bool opened = engine::AudioDevice::Open();
        engine::AudioDevice::CreateVoice()->Play(Silence(1), {});
        // The verdict travels as the exit code, because the parent process sees nothing else of
        // the child's variables.
        std::_Exit(!opened && log.Contains("No sound card") ? EXIT_SUCCESS : EXIT_FAILURE);
    };
    EXPECT_EXIT(playWithoutCard(), testing::ExitedWithCode(EXIT_SUCCESS), "");
}

} // namespace
} // namespace sod

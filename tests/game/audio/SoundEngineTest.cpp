#include "game/audio/SoundEngine.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundKinds.h"

#include "base/core/Clock.h"
#include "content/assets/AssetRepository.h"
#include "engine/Resources.h"
#include "framework/audio/SoundEffect.h"
#include "framework/audio/SoundManager.h"
#include "framework/content/ContentManager.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/KeptLoop.h"
#include "game/audio/LegacySounds.h"
#include "game/audio/ProjectileAudioTracker.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldGenFlags.h"
#include "support/SmallWorld.h"

#include <thread>

namespace sod {
namespace {

using SoundEngine::PlaySound;

constexpr Vector2 kCentre(5500, 5300);

/// The baked sounds, heard from `kCentre` on a screen 1000 pixels wide.
class Hearing : public testing::Test {
protected:
    void SetUp() override {
        Clock::UseFixedStep();
        Main::screenWidth() = 1000;
        Main::screenHeight() = 600;
        Main::screenPosition() = {5000, 5000};
        Main::hasFocus = true;
        ContentManager::Instance = &content;
        assets = std::exchange(Main::Assets, std::make_shared<AssetRepository>(nullptr));
        // What was heard before may still take up a channel.
        SoundManager::Instance().Shutdown();
        SoundManager::Instance().Init();
        SoundEngine::Initialize();
        SoundEngine::Load();
        engine::AudioDevice::onSilentPlay = [this](const auto& clip, const auto&) { started.push_back(clip.name); };
    }

    void TearDown() override {
        SoundEngine::IsAudioSupported = false;
        engine::AudioDevice::onSilentPlay = nullptr;
        engine::AudioDevice::Close();
        SoundManager::Instance().Shutdown();
        SoundManager::Instance().Init();
        Main::Assets = std::move(assets);
        ContentManager::Instance = nullptr;
        Clock::UseRealTime();
    }

    static void Wait(double seconds) {
        Clock::Advance(TimeSpan::FromSeconds(seconds));
        XNAEmberRunner::_frame++;
    }

    const Log::Capture log;
    SmallWorld world;
    std::shared_ptr<AssetRepository> assets;
    ContentManager content;
    std::vector<std::string> started;
};

/// The same through the real mixer.
class Mixing : public Hearing {
protected:
    struct Peaks {
        float left = 0;
        float right = 0;
    };

    void SetUp() override {
        Hearing::SetUp();
        ASSERT_TRUE(engine::AudioDevice::OpenLoopback());
        SoundManager::Instance().Shutdown();
        SoundManager::Instance().Init();
    }

    static Peaks ListenForASecond() {
        const std::vector<float> mix = engine::AudioDevice::Render(engine::AudioDevice::kLoopbackRate);
        Wait(1);
        Peaks peaks;
        for (std::size_t i = 0; i < mix.size(); i += 2) {
            peaks = {Max(peaks.left, Abs(mix[i])), Max(peaks.right, Abs(mix[i + 1]))};
        }
        return peaks;
    }

    /// Always the same variation at the same pitch.
    static Peaks Dig(Vector2 offset) {
        Main::rand() = UnifiedRandom(1);
        PlaySound(SoundID::Dig, kCentre + offset);
        return ListenForASecond();
    }
};

TEST_F(Mixing, ADigFadesWithDistanceAndPansBySide) {
    const Peaks near = Dig({0, 0});
    EXPECT_GT(near.left, 0.1f);
    EXPECT_NEAR(near.left, near.right, 0.001f);
    EXPECT_NEAR(Dig({0, 1250}).left, near.left / 2, near.left / 20);
    EXPECT_LT(Dig({0, 2500}).left, 0.0001f);

    const Peaks left = Dig({-400, 0});
    EXPECT_GT(left.left, 2 * left.right);
    const Peaks right = Dig({400, 0});
    EXPECT_GT(right.right, 2 * right.left);
}

TEST_F(Mixing, AHeapOfLoudSoundsDoesNotClip) {
    for (int i = 0; i < engine::AudioDevice::kVoiceCount; i++) {
        ASSERT_NE(PlaySound(SoundID::NPCDeath14, kCentre), nullptr);
    }
    const Peaks peaks = ListenForASecond();
    EXPECT_GT(peaks.left, 0.5f);
    // The limiter may round up.
    EXPECT_LE(Max(peaks.left, peaks.right), 1.00001f);
}

TEST_F(Mixing, WhatIsCutOffFadesWithoutAClick) {
    const auto hum = std::make_shared<engine::AudioClip>();
    for (int i = 0; i < 2 * hum->sampleRate; i++) {
        hum->samples.push_back(
            static_cast<std::int16_t>(12'000 * std::sin(i * 2 * std::numbers::pi * 100 / hum->sampleRate)));
    }
    const auto silence = std::make_shared<engine::AudioClip>();
    silence->samples.resize(1000);
    const std::unique_ptr<engine::Voice> voice = engine::AudioDevice::CreateVoice();
    const std::function<void()> cuts[] = {[&] { voice->Stop(); }, [&] { voice->Play(silence, {}); },
                                          [&] { voice->Seek(1.99f); }};
    for (const auto& cut : cuts) {
        voice->Play(hum, {});
        engine::AudioDevice::Render(3000);
        float last = 0;
        while (last < 0.15f) {
            last = engine::AudioDevice::Render(1).front();
        }
        cut();
        const std::vector<float> after = engine::AudioDevice::Render(engine::AudioDevice::kLoopbackRate / 100);
        for (std::size_t i = 0; i < after.size(); i += 2) {
            EXPECT_LT(Abs(after[i] - std::exchange(last, after[i])), 0.01f) << i;
        }
        engine::AudioDevice::Render(1000);
        EXPECT_LT(Abs(engine::AudioDevice::Render(1).front()), 0.001f);
    }
}

TEST_F(Mixing, AStreamPlaysWhatIsQueuedEvenAfterRunningDry) {
    constexpr int kRate = engine::AudioDevice::kLoopbackRate;
    const auto stream = engine::AudioDevice::CreateStreamVoice(kRate);
    const std::vector<std::int16_t> halfASecond(kRate, 8000);
    for (int round = 0; round < 2; round++) {
        stream->SetPaused(true);
        stream->Queue(halfASecond);
        EXPECT_LT(ListenForASecond().left, 0.0001f);
        EXPECT_EQ(stream->QueuedFrames(), kRate / 2);
        stream->SetPaused(false);
        EXPECT_GT(ListenForASecond().left, 0.2f);
        EXPECT_EQ(stream->QueuedFrames(), 0);
        ListenForASecond();
    }
}

/// Whether the game plays the file as a loop. A staff's storm is over before its howl is.
bool GoesRound(std::string_view file) {
    return file.ends_with("Drone.wav") || file.find("Liquid_") != file.npos ||
           (file.ends_with("_loop.wav") && file.find("twister") == file.npos);
}

TEST_F(Hearing, EveryNamedSoundIsBakedAudibleAndFreeOfClicks) {
    LegacySounds sounds;
    sounds.LoadAll(*Main::Assets);
    EXPECT_EQ(Main::Assets->LoadedAssets(), 0);
    for (const SoundSlot* sound : sounds.sounds) {
        sound->Effect();
    }
    EXPECT_THAT(log.Errors(), testing::IsEmpty());
    const std::vector<std::string> files = engine::Resources::List("Sounds");
    EXPECT_EQ(std::ssize(files), Main::Assets->LoadedAssets());
    for (const std::string& file : files) {
        const engine::AudioClipPtr clip = engine::AudioClip::Load(file);
        ASSERT_NE(clip, nullptr) << file;
        const auto [lowest, highest] = std::ranges::minmax(clip->samples);
        EXPECT_THAT(Max(-lowest, +highest), testing::AllOf(testing::Gt(1500), testing::Lt(30'000))) << file;
        if (GoesRound(file)) {
            int largestStep = 0;
            for (std::size_t i = 1; i < clip->samples.size(); i++) {
                largestStep = Max(largestStep, Abs(clip->samples[i] - clip->samples[i - 1]));
            }
            EXPECT_LE(Abs(clip->samples.front() - clip->samples.back()), largestStep) << file;
        } else {
            EXPECT_LT(Abs(+clip->samples.front()) + Abs(+clip->samples.back()), 50) << file;
        }
    }
}

TEST_F(Hearing, EveryKindPlays) {
    for (int type = SoundID::Dig; type <= SoundID::Toucan; type++) {
        started.clear();
        EXPECT_NE(PlaySound(type, kCentre, type == SoundID::Mech ? 0 : 1), nullptr) << type;
        EXPECT_EQ(started.size(), 1u) << type;
        Wait(10);
    }
}

TEST_F(Hearing, EachKindHasItsClipVolumeAndWayOfOverlapping) {
    struct Case {
        int type;
        int style;
        const char* clip;
        float volume;
        /// After two requests.
        std::size_t starts;
        bool secondIsAnswered;
    };
    const Case cases[] = {
        {SoundID::Item, 5, "Item_5", 1, 1, true},
        {SoundID::Item, 9, "Item_9", 1, 2, true},
        {SoundID::Item, 55, "Item_55", 0.5625f, 1, false},
        {SoundID::Item, 156, "Item_156", 0.6f, 2, true},
        {SoundID::NPCHit, 20, "NPC_Hit_20", 0.5f, 2, true},
        {SoundID::NPCHit, 57, "NPC_Hit_57", 0.6f, 1, false},
        {SoundID::NPCKilled, 10, "NPC_Killed_10", 1, 1, false},
        {SoundID::Roar, 4, "Roar_1", 0.25f, 1, false},
        {SoundID::ForceRoar, -1, "Roar_0", 1, 2, true},
        {SoundID::ZombieMoan, NPCID::SandShark, "Zombie_7", 0.4f, 2, true},
        {SoundID::Zombie, 104, "Zombie_104", 0.55f, 1, false},
        {SoundID::Pixie, 1, "Pixie", 1, 1, false},
        {SoundID::Lavafall, 25, "Liquid_1", 0.325f, 1, false},
        {SoundID::GuitarAm, 1, "Item_138", 0.45f, 2, true},
        {SoundID::DrumHiHat, 1, "Item_139", 0.7f, 2, true},
    };
    for (const Case& row : cases) {
        SCOPED_TRACE(row.clip);
        started.clear();
        EXPECT_FLOAT_EQ(Deref(PlaySound(row.type, kCentre, row.style)).Volume(), row.volume);
        EXPECT_EQ(PlaySound(row.type, kCentre, row.style) != nullptr, row.secondIsAnswered);
        EXPECT_THAT(started, testing::AllOf(testing::SizeIs(row.starts), testing::Each(testing::EndsWith(row.clip))));
        Wait(10);
    }
}

TEST_F(Hearing, ManyBlocksBrokenInAFrameStartEachDigOnce) {
    for (int frame = 0; frame < 2; frame++) {
        started.clear();
        for (int block = 0; block < 200; block++) {
            PlaySound(SoundID::Dig, kCentre);
        }
        EXPECT_EQ(started.size(), 3u);
        Wait(1);
    }
}

TEST_F(Hearing, WhatCannotBePlayedIsIgnored) {
    EXPECT_EQ(PlaySound(SoundID::Item, kCentre, 0), nullptr);
    EXPECT_EQ(PlaySound(SoundID::Item, kCentre, 999), nullptr);
    EXPECT_EQ(PlaySound(999), nullptr);
    EXPECT_EQ(PlaySound(SoundID::Chat, -1, -1, 1, 1, 1.5f), nullptr);
    {
        const ScopeGuard done([] { WorldGen::gen = false; });
        WorldGen::gen = true;
        EXPECT_EQ(PlaySound(SoundID::Grass, kCentre), nullptr);
    }
    std::jthread([] { PlaySound(SoundID::Grass, kCentre); }).join();
    const ScopedValue server(Main::dedServ, true);
    EXPECT_EQ(PlaySound(SoundID::Chat), nullptr);
    EXPECT_EQ(SoundEngine::PlayTrackedSound(SoundID::AchievementComplete), SlotId::Invalid);
    EXPECT_THAT(started, testing::IsEmpty());
}

TEST_F(Hearing, AWaterfallFollowsTheAmbientVolumeUntilItIsStopped) {
    Main::soundVolume() = 0;
    Main::ambientVolume() = 0.5f;
    EXPECT_EQ(PlaySound(SoundID::Grass, kCentre), nullptr);
    const SoundEffectInstance& fall = Deref(PlaySound(SoundID::Waterfall, kCentre, 80));
    EXPECT_FLOAT_EQ(fall.Volume(), 0.1f);
    PlaySound(SoundID::Waterfall, kCentre, 25);
    EXPECT_FLOAT_EQ(fall.Volume(), 0.05f);
    PlaySound(SoundID::Waterfall);
    EXPECT_EQ(fall.State(), SoundState::Stopped);
}

TEST_F(Hearing, ATrackedSoundIsSteeredUntilItEnds) {
    const LegacySoundStyle& style = SoundID::Siege_OgreRoar;
    EXPECT_EQ(SoundEngine::PlayTrackedSound(style, kCentre + Vector2(10'001, 0)), SlotId::Invalid);
    EXPECT_EQ(SoundEngine::PlayTrackedSound(SoundID::Item1), SlotId::Invalid);

    const SlotId id = SoundEngine::PlayTrackedSound(style, kCentre + Vector2(100, 0));
    ActiveSound& roar = Deref(SoundEngine::GetActiveSound(id));
    EXPECT_FLOAT_EQ(roar.Sound->Pan(), 0.2f);
    EXPECT_EQ(SoundEngine::FindActiveSound(style), &roar);
    EXPECT_EQ(SoundEngine::FindActiveSound(style.WithVolume(1)), nullptr);

    roar.Position = kCentre - Vector2(750, 0);
    roar.Volume = 0.5f;
    SoundEngine::Update();
    EXPECT_EQ(roar.Sound->Pan(), -1);
    EXPECT_FLOAT_EQ(roar.Sound->Volume(), 0.25f);

    Wait(10);
    SoundEngine::Update();
    EXPECT_EQ(SoundEngine::GetActiveSound(id), nullptr);
}

TEST_F(Hearing, WhatBelongsToTheWorldIsSilentWhileTheGameIsPaused) {
    const auto play = [](SlotId id) { return Deref(SoundEngine::GetActiveSound(id)).Sound; };
    const auto portal = play(SoundEngine::PlayTrackedSound(SoundID::Siege_VaduviduPortalIdleLoop, kCentre));
    const auto blizzard = play(SoundEngine::PlayTrackedSound(SoundID::BlizzardStrongLoop));
    const auto award = play(SoundEngine::PlayTrackedSound(SoundID::AchievementComplete));
    const SoundEffectInstance& fall = Deref(PlaySound(SoundID::Waterfall, kCentre, 50));
    {
        const ScopedValue paused(Main::gamePaused, true);
        SoundEngine::Update();
        EXPECT_EQ(portal->Volume(), 0);
        EXPECT_EQ(blizzard->Volume(), 0);
        EXPECT_EQ(fall.State(), SoundState::Stopped);
        EXPECT_GT(award->Volume(), 0);
    }
    SoundEngine::Update();
    EXPECT_GT(portal->Volume(), 0);
    EXPECT_GT(blizzard->Volume(), 0);
}

TEST_F(Mixing, ABlizzardHowlsWithoutAPauseForAsLongAsItIsKept) {
    constexpr int kTicks = 60 * 25;
    constexpr int kFramesPerTick = engine::AudioDevice::kLoopbackRate / 60;
    SlotId slot = SlotId::Invalid;
    const auto hearTick = [] {
        SoundEngine::Update();
        const std::vector<float> mix = engine::AudioDevice::Render(kFramesPerTick);
        Wait(1 / 60.0);
        return std::ranges::max(mix);
    };
    for (int tick = 0; tick < kTicks; tick++) {
        ASSERT_NE(KeepLoop(slot, SoundID::BlizzardStrongLoop), nullptr);
        const float peak = hearTick();
        if (tick > 5) {
            ASSERT_GT(peak, 0.005f) << "after " << tick << " ticks";
        }
    }

    for (int tick = 0; tick < 60; tick++) {
        hearTick();
    }
    EXPECT_EQ(SoundEngine::GetActiveSound(slot), nullptr);
    EXPECT_LT(hearTick(), 0.0001f);
}

TEST_F(Hearing, ALoopEndsWithItsProjectile) {
    Projectile& drone = Main::projectile[0];
    drone.active = true;
    drone.type = ProjectileID::VaskelsDrone;
    const SlotId id =
        SoundEngine::PlayTrackedLoopedSound(SoundID::VaskelsDrone, kCentre, [tracker = ProjectileAudioTracker(drone)] {
            return tracker.IsActiveAndInGame();
        });
    Wait(100);
    SoundEngine::Update();
    const auto sound = Deref(SoundEngine::GetActiveSound(id)).Sound;

    drone.type = ProjectileID::Bullet;
    SoundEngine::Update();
    EXPECT_EQ(SoundEngine::GetActiveSound(id), nullptr);
    EXPECT_EQ(sound->State(), SoundState::Stopped);
}

} // namespace
} // namespace sod

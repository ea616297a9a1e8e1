/*
 * Puts the static game state into a known condition for music tests: fixed clock, 1280 by 720
 * screen, loaded tracks and a small world. A test constructs a stage, places the player or summons
 * an NPC beside them, then steps the audio and looks at what Main holds. The helpers are static
 * because they work on Main rather than on the stage, so their effects last until Silence or the
 * destructor undoes them.
 */
#pragma once

#include "base/core/Clock.h"
#include "framework/audio/SoundManager.h"
#include "framework/content/ContentManager.h"
#include "framework/runner/Game.h"
#include "game/audio/SoundEngine.h"
#include "game/audio/music/LegacyAudioSystem.h"
#include "game/audio/music/Music.h"
#include "game/audio/music/MusicID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/AudioState.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "support/SmallWorld.h"

namespace sod {

/// A small world with all the tracks loaded and nothing playing, and a player on the grass in the middle of it.
class MusicStage {
public:
    static constexpr int kMiddle = 600;
    static constexpr int kGrassRow = 200;
    static constexpr int kDirtRow = 300;
    static constexpr int kCavernRow = 450;
    static constexpr int kUnderworldRow = 800;

    // The members below are built before this body runs, so the world and the forced flags are
    // already in place when the music loads.
    MusicStage() {
        Clock::UseFixedStep();
        Main::screenWidth() = 1280;
        Main::screenHeight() = 720;
        Main::atmo = 1;
        Main::audioSystem = system;
        Main::LoadMusic_InSteps().RunToEnd();
        Silence();
        Stand(kGrassRow);
    }

    // The body runs before the members are destroyed, so the channels are emptied while the system
    // and the flags still exist.
    ~MusicStage() {
        Silence();
        Main::audioSystem.reset();
        Clock::UseRealTime();
    }

    /// Also gives the channels voices of whichever device is open.
    static void Silence() {
        // Going through zero drops the old channels, so the next call sets them all up afresh.
        SoundManager::Instance().SetupChannels(0);
        SoundManager::Instance().SetupChannels(engine::AudioDevice::kVoiceCount);
        Main::musicFade.Fill(0);
        Main::musicNoCrossFade.Fill(false);
        Main::curMusic = Main::newMusic = Main::lastMusicPlayed = MusicID::None;
        Main::musicBox2 = -1;
        Main::swapMusic = false;
    }

    static void Stand(int row, int column = kMiddle) {
        // Tiles are 16 pixels wide: row 200 and column 600 give (9600, 3200). The screen then
        // starts at (8960, 2840), half a screen up and left, which keeps the player in its centre.
        Main::LocalPlayer().position = Vector2(column * 16, row * 16);
        Main::screenPosition() = Main::LocalPlayer().position - Vector2(640, 360);
    }

    static NPC& Summon(int type, int slot = 0) {
        NPC& npc = Main::npc[slot];
        npc.active = true;
        npc.type = type;
        npc.position = Main::LocalPlayer().position;
        return npc;
    }

    // The clock moves before each update, so the audio sees one full tick per frame.
    static void Step(int frames = 1) {
        for (int frame = 0; frame < frames; frame++) {
            Clock::Advance(Game::FrameTickTime);
            Main::UpdateAudio();
        }
    }

    const SmallWorld world{1200, 900};
    const ContentManager content;
    const std::shared_ptr<LegacyAudioSystem> system = std::make_shared<LegacyAudioSystem>();

private:
    ScopedValue<bool> _supported{SoundEngine::IsAudioSupported, true};
    ScopedValue<bool> _loaded{Main::musicLoaded, true};
    ScopedValue<bool> _splash{Main::showSplash, false};
    ScopedValue<bool> _contentLoaded{Main::_isAsyncLoadComplete, true};
};

} // namespace sod

#include "game/audio/music/LegacyAudioSystem.h"

#include "game/audio/music/MusicID.h"
#include "game/state/AudioState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"

namespace sod {
namespace {

// Four to six minutes.
constexpr int kShortestReplayDelay = 14'400;
constexpr int kLongestReplayDelay = 21'600;

void SetVolume(Cue& cue, float volume) {
    cue.SetVariable("Volume", volume);
}

} // namespace

void LegacyAudioSystem::LoadCue(int track, const std::string& cueName) {
    SoundBank.LoadMusicId(track);
    const std::shared_ptr<Cue> cue = SoundBank.GetCue(cueName);
    TrackNamesByIndex[track] = cueName;
    DefaultTrackByIndex[track] = cue;
    AudioTracks[track] = cue;
}

void LegacyAudioSystem::UseSources(List<std::shared_ptr<IContentSource>> sources) {
    FileSources = std::move(sources);
    LoadFromSources();
}

void LegacyAudioSystem::LoadFromSources() {
    for (const auto& [track, name] : TrackNamesByIndex) {
        const std::shared_ptr<Cue>& cue = DefaultTrackByIndex[track];
        if (AudioTracks[track] && AudioTracks[track] != cue) {
            AudioTracks[track]->Stop(AudioStopOptions::Immediate);
        }
        AudioTracks[track] = cue;
        if (!cue) {
            Log::Error("Missing music Music/{}", name);
        }
    }
}

bool LegacyAudioSystem::IsTrackPlaying(int track) const {
    return AudioTracks[track] && AudioTracks[track]->IsPlaying();
}

void LegacyAudioSystem::ForEachAudibleCue(void (*action)(Cue&)) {
    for (int track = 0; track < Main::maxMusic; track++) {
        if (AudioTracks[track] && Main::musicFade[track] > 0) {
            try {
                action(*AudioTracks[track]);
            } catch (const std::exception&) {
                // One broken cue must not hold up the others.
            }
        }
    }
}

void LegacyAudioSystem::PauseAll() {
    ForEachAudibleCue([](Cue& cue) {
        if (!cue.IsPaused() && cue.IsPlaying()) {
            cue.Pause();
        }
    });
}

void LegacyAudioSystem::ResumeAll() {
    ForEachAudibleCue([](Cue& cue) {
        if (cue.IsPaused()) {
            cue.Resume();
        }
    });
}

void LegacyAudioSystem::UpdateMisc() {
    MusicReplayDelay = Main::curMusic == Main::newMusic ? Max(MusicReplayDelay - 1, 0) : 0;
}

void LegacyAudioSystem::UpdateCommonTrack(bool gameIsActive, int track, float totalVolume, float& fade) {
    Cue* cue = AudioTracks[track].get();
    if (cue == nullptr) {
        return;
    }

    fade = Min(fade + kMusicFadeStep, 1.0f);
    if (cue->IsPlaying() || !gameIsActive) {
        SetVolume(*cue, totalVolume);
    } else if (MusicReplayDelay == 0) {
        if (Main::SettingMusicReplayDelayEnabled()) {
            MusicReplayDelay = Main::rand().Next(kShortestReplayDelay, kLongestReplayDelay + 1);
        }
        SetVolume(*cue, totalVolume);
        cue->Play();
    }
}

void LegacyAudioSystem::UpdateCommonTrackTowardStopping(int track, float totalVolume, float& fade,
                                                        bool isMainTrackAudible) {
    Cue* cue = AudioTracks[track].get();
    if (cue == nullptr) {
        return;
    }
    if (!cue->IsPlaying() && cue->IsStopped()) {
        fade = 0;
        return;
    }

    if (isMainTrackAudible) {
        fade -= kMusicFadeStep;
    } else if (Main::curMusic == MusicID::None) {
        fade = 0;
    }

    if (fade <= 0) {
        fade = 0;
        SetVolume(*cue, 0);
        cue->Stop(AudioStopOptions::Immediate);
    } else {
        SetVolume(*cue, totalVolume);
    }
}

void LegacyAudioSystem::UpdateAmbientCueState(int track, bool gameIsActive, float& trackVolume, float systemVolume) {
    Cue* cue = AudioTracks[track].get();
    if (cue == nullptr) {
        return;
    }
    if (systemVolume == 0) {
        if (cue->IsPlaying()) {
            cue->Stop(AudioStopOptions::Immediate);
        }
        return;
    }

    if (!cue->IsPlaying()) {
        cue->Play();
    } else if (cue->IsPaused() && gameIsActive) {
        cue->Resume();
        return;
    } else {
        trackVolume = Min(trackVolume + kMusicFadeStep, 1.0f);
    }
    SetVolume(*cue, trackVolume * systemVolume);
}

void LegacyAudioSystem::UpdateAmbientCueTowardStopping(int track, float stoppingSpeed, float& trackVolume,
                                                       float systemVolume) {
    Cue* cue = AudioTracks[track].get();
    if (cue == nullptr) {
        return;
    }
    if (!cue->IsPlaying()) {
        trackVolume = 0;
        return;
    }

    trackVolume = Max(trackVolume - stoppingSpeed, 0.0f);
    if (trackVolume <= 0) {
        cue->Stop(AudioStopOptions::Immediate);
    } else {
        SetVolume(*cue, trackVolume * systemVolume);
    }
}

} // namespace sod

#include "game/audio/ActiveSound.h"

#include "content/ids/SoundStyle.h"
#include "framework/audio/SoundEffect.h"
#include "game/audio/NearestView.h"
#include "game/audio/SoundEngine.h"
#include "game/audio/SoundPlayer.h"
#include "game/state/UserSettings.h"

namespace sod {
namespace {

constexpr float kRangeInScreenWidths = 1.5f;

float VolumeSetting(SoundType type) {
    switch (type) {
    case SoundType::Music:
        return Main::musicVolume();
    case SoundType::Ambient:
        return Main::ambientVolume();
    default:
        return Main::soundVolume();
    }
}

} // namespace

ActiveSound::ActiveSound(const SoundStyle& style) : IsGlobal(true), Style(&style) {
    Play(false);
}

ActiveSound::ActiveSound(const SoundStyle& style, Vector2 position) : Position(position), Style(&style) {
    Play(false);
}

ActiveSound::ActiveSound(const SoundStyle& style, Vector2 position, LoopedPlayCondition condition)
    : Position(position), Style(&style), Condition(std::move(condition)) {
    Play(true);
}

void ActiveSound::Play(bool looped) {
    Sound = Deref(Style->GetRandomSound()).CreateInstance();
    Sound->IsLooped = looped;
    Sound->SetPitch(Sound->Pitch() + Style->GetRandomPitch());
    Pitch = Sound->Pitch();

    // The mixer runs beside the game, and would let a far sound's first moment through at full volume.
    Sound->SetVolume(0);
    Sound->Play();
    SoundInstanceGarbageCollector::Track(Sound);
    Update();
}

bool ActiveSound::IsPlaying() const {
    return Sound->State() == SoundState::Playing;
}

void ActiveSound::Stop() {
    Sound->Stop();
}

void ActiveSound::Pause() {
    if (IsPlaying()) {
        Sound->Pause();
    }
}

void ActiveSound::Resume() {
    if (Sound->State() == SoundState::Paused) {
        Sound->Resume();
    }
}

void ActiveSound::Update() {
    if (Condition && !Condition()) {
        Stop();
        return;
    }

    // A clip cannot be paused, but what belongs to the world falls silent with it.
    const bool hushed = SoundEngine::AreSoundsPaused && (!IsGlobal || Style->Type() == SoundType::Ambient);
    float nearness = hushed ? 0 : 1;
    if (!IsGlobal) {
        const Vector2 offset = SoundPlayer::OffsetFromListener(Position);
        const float screenWidth = ToFloat(NearestView(Position).screenWidth);
        Sound->SetPan(Clamp(offset.X / (screenWidth * 0.5f), -1.0f, 1.0f));
        nearness *= 1 - offset.Length() / (kRangeInScreenWidths * screenWidth);
    }
    Sound->SetVolume(nearness * Style->Volume() * Volume * VolumeSetting(Style->Type()));
    Sound->SetPitch(Pitch);
}

} // namespace sod

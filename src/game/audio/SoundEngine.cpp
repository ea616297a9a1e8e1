#include "game/audio/SoundEngine.h"

#include "content/assets/AssetRepository.h"
#include "framework/audio/SoundManager.h"
#include "framework/platform/QelPlatform.h"
#include "framework/services/NetMode.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/audio/LegacySoundPlayer.h"
#include "game/audio/SoundPlayer.h"
#include "game/state/FrameState.h"

namespace sod::SoundEngine {
namespace {

std::optional<LegacySoundPlayer> legacyPlayer;
std::optional<SoundPlayer> trackedPlayer;

bool IsReady() {
    return !Main::dedServ && IsAudioSupported && trackedPlayer;
}

/// Workers make and load worlds that nobody is in yet, so what happens there is not heard.
bool IsListening() {
    return QelPlatform::IsMainThread() && IsReady();
}

} // namespace

void Initialize() {
    IsAudioSupported = TestAudioSupport();
}

bool TestAudioSupport() {
    // Without a sound card the voices are silent, and everything else goes on as usual.
    return true;
}

void Load() {
    if (IsAudioSupported) {
        legacyPlayer.emplace(Deref(Main::Assets));
        trackedPlayer.emplace();
    }
}

void Reload() {
    if (IsReady()) {
        legacyPlayer->Reload();
        trackedPlayer->Reload();
    }
}

void Update() {
    if (!IsReady()) {
        return;
    }
    SoundInstanceGarbageCollector::Update();
    // What sounds on is as loud as before once the crowd has gone.
    SoundManager::Instance().QuietenCrowd();

    const bool paused = (!Main::hasFocus || Main::gamePaused) && Main::netMode == Main::kSinglePlayer;
    if (paused && !AreSoundsPaused) {
        trackedPlayer->PauseAll();
        // Nobody follows the falls meanwhile.
        legacyPlayer->StopAmbientSounds();
    } else if (!paused && AreSoundsPaused) {
        trackedPlayer->ResumeAll();
    }
    AreSoundsPaused = paused;
    trackedPlayer->Update();
}

SoundEffectInstance* PlaySound(int type, int x, int y, int style, float volumeScale, float pitchOffset) {
    if (IsListening()) {
        return legacyPlayer->PlaySound(type, x, y, style, volumeScale, pitchOffset);
    }
    // A worker may still signal to the user, for instance that it has finished.
    if (IsReady() && (x == -1 || y == -1)) {
        MainThreadExecution::ExecuteOnMainThread(
            [&] { legacyPlayer->PlaySound(type, x, y, style, volumeScale, pitchOffset); });
    }
    return nullptr;
}

SoundEffectInstance* PlaySound(int type, Vector2 position, int style) {
    return PlaySound(type, ToInt(position.X), ToInt(position.Y), style);
}

SoundEffectInstance* PlaySound(const LegacySoundStyle& style, int x, int y) {
    const int variation = style.Style();
    return PlaySound(style.SoundId, x, y, variation, style.Volume(), style.GetRandomPitch());
}

SoundEffectInstance* PlaySound(const LegacySoundStyle& style, Vector2 position) {
    return PlaySound(style, ToInt(position.X), ToInt(position.Y));
}

SoundEffectInstance* PlaySound(const LegacySoundStyle* style, int x, int y) {
    return style != nullptr ? PlaySound(*style, x, y) : nullptr;
}

SoundEffectInstance* PlaySound(const LegacySoundStyle* style, Vector2 position) {
    return style != nullptr ? PlaySound(*style, position) : nullptr;
}

SlotId PlayTrackedSound(const SoundStyle& style) {
    return IsListening() ? trackedPlayer->Play(style) : SlotId::Invalid;
}

SlotId PlayTrackedSound(const SoundStyle& style, Vector2 position) {
    return IsListening() ? trackedPlayer->Play(style, position) : SlotId::Invalid;
}

SlotId PlayTrackedLoopedSound(const SoundStyle& style, Vector2 position, ActiveSound::LoopedPlayCondition condition) {
    return IsListening() ? trackedPlayer->PlayLooped(style, position, std::move(condition)) : SlotId::Invalid;
}

ActiveSound* GetActiveSound(SlotId id) {
    return IsListening() ? trackedPlayer->GetActiveSound(id) : nullptr;
}

ActiveSound* FindActiveSound(const SoundStyle& style) {
    return IsListening() ? trackedPlayer->FindActiveSound(style) : nullptr;
}

SoundEffect* GetTrackableSoundByStyleId(int id) {
    return IsReady() ? legacyPlayer->GetTrackableSoundByStyleId(id) : nullptr;
}

void StopTrackedSounds() {
    if (IsReady()) {
        MainThreadExecution::ExecuteOnMainThread([] { trackedPlayer->StopAll(); });
    }
}

void StopAmbientSounds() {
    if (IsReady()) {
        legacyPlayer->StopAmbientSounds();
    }
}

} // namespace sod::SoundEngine

#include "game/audio/SoundPlayer.h"

#include "app/startup/Program.h"
#include "content/ids/SoundStyle.h"
#include "framework/audio/SoundEffect.h"
#include "framework/services/NetMode.h"
#include "game/audio/NearestView.h"

namespace sod {
namespace {

constexpr float kStartRange = 10'000;

std::vector<std::shared_ptr<SoundEffectInstance>> heldInstances;

bool CanPlay(const SoundStyle& style) {
    return !Main::dedServ && style.IsTrackable();
}

bool CanPlayAt(const SoundStyle& style, Vector2 position) {
    return CanPlay(style) && SoundPlayer::OffsetFromListener(position).LengthSquared() <= kStartRange * kStartRange;
}

} // namespace

Vector2 SoundPlayer::OffsetFromListener(Vector2 position) {
    return position - MiddleOf(NearestView(position));
}

SlotId SoundPlayer::Play(const SoundStyle& style) {
    return CanPlay(style) ? _trackedSounds.Add(std::make_shared<ActiveSound>(style)) : SlotId::Invalid;
}

SlotId SoundPlayer::Play(const SoundStyle& style, Vector2 position) {
    if (!CanPlayAt(style, position)) {
        return SlotId::Invalid;
    }
    return _trackedSounds.Add(std::make_shared<ActiveSound>(style, position));
}

SlotId SoundPlayer::PlayLooped(const SoundStyle& style, Vector2 position, ActiveSound::LoopedPlayCondition condition) {
    if (!CanPlayAt(style, position)) {
        return SlotId::Invalid;
    }
    return _trackedSounds.Add(std::make_shared<ActiveSound>(style, position, std::move(condition)));
}

ActiveSound* SoundPlayer::GetActiveSound(SlotId id) const {
    return _trackedSounds.Has(id) ? _trackedSounds[id].get() : nullptr;
}

ActiveSound* SoundPlayer::FindActiveSound(const SoundStyle& style) const {
    for (const auto& tracked : _trackedSounds) {
        if (tracked.Value->Style == &style) {
            return tracked.Value.get();
        }
    }
    return nullptr;
}

void SoundPlayer::PauseAll() {
    for (const auto& tracked : _trackedSounds) {
        tracked.Value->Pause();
    }
}

void SoundPlayer::ResumeAll() {
    for (const auto& tracked : _trackedSounds) {
        tracked.Value->Resume();
    }
}

void SoundPlayer::StopAll() {
    for (const auto& tracked : _trackedSounds) {
        tracked.Value->Stop();
    }
    _trackedSounds.Clear();
}

void SoundPlayer::Update() {
    for (const auto& tracked : _trackedSounds) {
        try {
            tracked.Value->Update();
        } catch (const std::exception& failure) {
            Log::Warning("A sound was stopped: {}", failure.what());
            // Once it is dropped, nothing could end a loop.
            tracked.Value->Stop();
        }
        if (!tracked.Value->IsPlaying()) {
            _trackedSounds.Remove(tracked.Id);
        }
    }
}

void SoundInstanceGarbageCollector::Track(std::shared_ptr<SoundEffectInstance> sound) {
    if (Program::IsFna) {
        heldInstances.push_back(std::move(sound));
    }
}

void SoundInstanceGarbageCollector::Update() {
    std::erase_if(heldInstances, [](const auto& sound) { return !sound || sound->State() == SoundState::Stopped; });
}

} // namespace sod

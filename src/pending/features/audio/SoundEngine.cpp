/*
 * The entry points for playing, finding and stopping sounds, each of which calls Pending. No sound
 * is started, and the results say so: PlaySound and the lookups return null, and the tracked
 * variants return SlotId::Invalid. Callers therefore have to check a result before using it.
 */
#include "features/audio/SoundEngine.h"

#include "common/core/Pending.h"

namespace sod {

void SoundEngine::Initialize() {
    Pending();
}

void SoundEngine::Update() {
    Pending();
}

SoundEffectInstance* SoundEngine::PlaySound(int, int, int, int, float, float) {
    Pending();
    return nullptr;
}

SoundEffectInstance* SoundEngine::PlaySound(int, Vector2, int) {
    Pending();
    return nullptr;
}

SoundEffectInstance* SoundEngine::PlaySound(const LegacySoundStyle&, int, int) {
    Pending();
    return nullptr;
}

SoundEffectInstance* SoundEngine::PlaySound(const LegacySoundStyle&, Vector2) {
    Pending();
    return nullptr;
}

// Unlike the overloads that take a reference, the pointer forms can be given a null style; it is
// not dereferenced here.
SoundEffectInstance* SoundEngine::PlaySound(const LegacySoundStyle*, int, int) {
    Pending();
    return nullptr;
}

SoundEffectInstance* SoundEngine::PlaySound(const LegacySoundStyle*, Vector2) {
    Pending();
    return nullptr;
}

SlotId SoundEngine::PlayTrackedSound(const SoundStyle&) {
    Pending();
    return SlotId::Invalid;
}

SlotId SoundEngine::PlayTrackedSound(const SoundStyle&, Vector2) {
    Pending();
    return SlotId::Invalid;
}

// The loop condition is neither stored nor called.
SlotId SoundEngine::PlayTrackedLoopedSound(const SoundStyle&, Vector2, ActiveSound::LoopedPlayCondition) {
    Pending();
    return SlotId::Invalid;
}

// Gives null for any slot, SlotId::Invalid included, so the result of a tracked play can be passed
// straight in.
ActiveSound* SoundEngine::GetActiveSound(SlotId) {
    Pending();
    return nullptr;
}

ActiveSound* SoundEngine::FindActiveSound(const SoundStyle&) {
    Pending();
    return nullptr;
}

SoundEffect* SoundEngine::GetTrackableSoundByStyleId(int) {
    Pending();
    return nullptr;
}

void SoundEngine::StopTrackedSounds() {
    Pending();
}

void SoundEngine::StopAmbientSounds() {
    Pending();
}

void SoundEngine::Load() {
    Pending();
}

} // namespace sod

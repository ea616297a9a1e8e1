// Keeps the tracked sounds. Main thread only.
#pragma once

#include "base/collections/SlotVector.h"
#include "game/audio/ActiveSound.h"

namespace sod {

class SoundPlayer {
public:
    /// In pixels from the middle of the nearest view.
    static Vector2 OffsetFromListener(Vector2 position);

    // Each gives `SlotId::Invalid` for a style that is not trackable or a position far out of hearing.
    SlotId Play(const SoundStyle& style);
    SlotId Play(const SoundStyle& style, Vector2 position);
    SlotId PlayLooped(const SoundStyle& style, Vector2 position, ActiveSound::LoopedPlayCondition condition);

    ActiveSound* GetActiveSound(SlotId id) const;
    ActiveSound* FindActiveSound(const SoundStyle& style) const;

    void PauseAll();
    void ResumeAll();
    void StopAll();
    void Reload() { StopAll(); }
    /// Places every sound anew, and drops those that have ended.
    void Update();

private:
    static constexpr int kCapacity = 4096;

    SlotVector<std::shared_ptr<ActiveSound>> _trackedSounds{kCapacity};
};

/// Holds on to playing instances, on a framework that would silence one that is let go.
namespace SoundInstanceGarbageCollector {

void Track(std::shared_ptr<SoundEffectInstance> sound);
void Update();

} // namespace SoundInstanceGarbageCollector
} // namespace sod

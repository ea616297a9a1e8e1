// A tracked sound, which its caller can steer while it plays.
#pragma once

#include "base/math/Vector2.h"

namespace sod {

class SoundEffectInstance;
class SoundStyle;

class ActiveSound {
public:
    /// A looped sound plays for as long as this returns true.
    using LoopedPlayCondition = std::function<bool()>;

    // Each starts playing at once: without a position, at one, or looped.
    explicit ActiveSound(const SoundStyle& style);
    ActiveSound(const SoundStyle& style, Vector2 position);
    ActiveSound(const SoundStyle& style, Vector2 position, LoopedPlayCondition condition);

    bool IsPlaying() const;
    void Stop();
    void Pause();
    void Resume();
    /// Applies the position, the volumes and the pitch, or ends a loop whose condition fails.
    void Update();

    std::shared_ptr<SoundEffectInstance> Sound;
    /// A global sound is neither panned nor faded by distance.
    bool IsGlobal = false;
    Vector2 Position;
    float Volume = 1;
    float Pitch = 0;
    const SoundStyle* Style = nullptr;
    LoopedPlayCondition Condition;

private:
    void Play(bool looped);
};

} // namespace sod

#pragma once

#include "content/ids/SoundStyle.h"

namespace sod {

/// A style made of effects that its maker has loaded, and which must outlive it.
class CustomSoundStyle final : public SoundStyle {
public:
    explicit CustomSoundStyle(SoundEffect& soundEffect, SoundType type = SoundType::Sound, float volume = 1,
                              float pitchVariance = 0)
        : CustomSoundStyle(List<SoundEffect*>{&soundEffect}, type, volume, pitchVariance) {}
    explicit CustomSoundStyle(List<SoundEffect*> soundEffects, SoundType type = SoundType::Sound, float volume = 1,
                              float pitchVariance = 0)
        : SoundStyle(volume, pitchVariance, type), _soundEffects(std::move(soundEffects)) {}

    bool IsTrackable() const override { return true; }
    SoundEffect* GetRandomSound() const override;

private:
    List<SoundEffect*> _soundEffects;
};

} // namespace sod

#pragma once

#include "content/ids/SoundKinds.h"

namespace sod {

class SoundEffect;

/// Which of the user's volume settings scales a sound.
enum class SoundType { Sound, Ambient, Music };

/// What to play, and how loud.
class SoundStyle {
public:
    constexpr virtual ~SoundStyle() = default;

    constexpr float Volume() const { return _volume; }
    constexpr float PitchVariance() const { return _pitchVariance; }
    constexpr SoundType Type() const { return _type; }

    /// A pitch offset spread evenly over the variance, centred on 0.
    float GetRandomPitch() const;
    /// Whether it is played as an effect of its own, which can be followed and stopped.
    virtual bool IsTrackable() const = 0;
    /// The effect of a trackable style, one of its variations at random; otherwise null.
    virtual SoundEffect* GetRandomSound() const = 0;

protected:
    constexpr SoundStyle(float volume, float pitchVariance, SoundType type)
        : _volume(volume), _pitchVariance(pitchVariance), _type(type) {}
    SoundStyle(const SoundStyle&) = default;
    SoundStyle& operator=(const SoundStyle&) = default;

private:
    float _volume;
    float _pitchVariance;
    SoundType _type;
};

/// A run of consecutive style numbers in the bank of one sound kind. A value; the named ones are in SoundID.h.
class LegacySoundStyle final : public SoundStyle {
public:
    int SoundId;
    int Variations;

    constexpr LegacySoundStyle(int soundId, int style, SoundType type = SoundType::Sound)
        : LegacySoundStyle(soundId, style, 1, type) {}
    constexpr LegacySoundStyle(int soundId, int style, int variations, SoundType type = SoundType::Sound,
                               float volume = 1, float pitchVariance = 0)
        : SoundStyle(volume, pitchVariance, type), SoundId(soundId), Variations(variations), _style(style) {}

    /// The style number of one of the variations, drawn afresh on every call.
    int Style() const;
    constexpr int FirstStyle() const { return _style; }
    constexpr bool Includes(int soundId, int style) const {
        return soundId == SoundId && style >= _style && style < _style + Variations;
    }
    bool IsTrackable() const override { return SoundId == SoundID::Trackable; }
    SoundEffect* GetRandomSound() const override;

    constexpr LegacySoundStyle WithVolume(float volume) const {
        return {SoundId, _style, Variations, Type(), volume, PitchVariance()};
    }
    constexpr LegacySoundStyle WithPitchVariance(float pitchVariance) const {
        return {SoundId, _style, Variations, Type(), Volume(), pitchVariance};
    }
    constexpr LegacySoundStyle AsSound() const { return WithType(SoundType::Sound); }
    constexpr LegacySoundStyle AsAmbient() const { return WithType(SoundType::Ambient); }
    constexpr LegacySoundStyle AsMusic() const { return WithType(SoundType::Music); }

    constexpr bool operator==(const LegacySoundStyle& other) const {
        return SoundId == other.SoundId && _style == other._style && Variations == other.Variations &&
               Type() == other.Type() && Volume() == other.Volume() && PitchVariance() == other.PitchVariance();
    }

private:
    constexpr LegacySoundStyle WithType(SoundType type) const {
        return {SoundId, _style, Variations, type, Volume(), PitchVariance()};
    }

    int _style;
};

} // namespace sod

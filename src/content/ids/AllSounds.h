// Every sound: those of `SoundID.h`, those that came after them, and how many have files of their own. With each new
// sound only what includes this is compiled anew.
#pragma once

#include "content/ids/SoundID.h"

namespace sod::SoundID {

namespace TrackableStyle {
enum : int {
    BeforeNewSounds = Count - 1,
#define SOD_SOUND(name, path, variations, ...) name, name##Last = name + (variations) - 1,
#include "content/ids/lists/NewSounds.inc"
#undef SOD_SOUND
    Total
};
} // namespace TrackableStyle

#define SOD_SOUND(name, path, variations, type, volume, pitchVariance)                                                 \
    inline constexpr LegacySoundStyle name{Trackable, TrackableStyle::name, variations, SoundType::type,               \
                                           volume,    pitchVariance};
#include "content/ids/lists/NewSounds.inc"
#undef SOD_SOUND

constexpr int TrackableLegacySoundCount() {
    return TrackableStyle::Total;
}

} // namespace sod::SoundID

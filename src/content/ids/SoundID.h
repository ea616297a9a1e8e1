#pragma once

#include "content/ids/SoundStyle.h"

#include <map>
#include <string>
#include <string_view>

/// The named sound styles, but for the newest, which are in AllSounds.h. The kinds share this namespace: SoundKinds.h.
namespace sod::SoundID {

/// One more than the highest style number of the bank.
inline constexpr int NPCDeathCount = 67;
inline constexpr int ItemSoundCount = 179;

#define SOD_SOUND(name, kind, style) inline constexpr LegacySoundStyle name{kind, style};
#include "content/ids/lists/NumberedSounds.inc"
#undef SOD_SOUND

/// A sound with files of its own takes one style number per variation, following on from the sound before it.
namespace TrackableStyle {
enum : int {
#define SOD_SOUND(name, path, variations, ...) name, name##Last = name + (variations) - 1,
#include "content/ids/lists/TrackableSounds.inc"
#undef SOD_SOUND
    Count
};
} // namespace TrackableStyle

#define SOD_SOUND(name, path, variations, type, volume, pitchVariance)                                                 \
    inline constexpr LegacySoundStyle name{Trackable, TrackableStyle::name, variations, SoundType::type,               \
                                           volume,    pitchVariance};
#include "content/ids/lists/TrackableSounds.inc"
#undef SOD_SOUND

inline constexpr LegacySoundStyle Siege_GoblinBomb = Item14.WithVolume(0.5f);
inline constexpr LegacySoundStyle Siege_BetsysWrathShot = Siege_ZedidFireballShot.WithVolume(0.4f);
inline constexpr LegacySoundStyle Siege_BetsysWrathImpact = Siege_ZedidFireballImpact.WithVolume(0.4f);

/// The file, under "Sounds/Custom", of a trackable style number. Throws for a number that has none.
std::string GetTrackableLegacySoundPath(int id);

/// The named styles by name and by the index that network messages carry. Empty until FillAccessMap has run.
extern std::map<std::string_view, const LegacySoundStyle*> SoundByName;
extern std::map<std::string_view, int> IndexByName;
extern std::map<int, const LegacySoundStyle*> SoundByIndex;
void FillAccessMap();

} // namespace sod::SoundID

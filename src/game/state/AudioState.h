// What music is playing, and the liquids that can be heard.
#pragma once

#include "base/core/Array.h"
#include "content/ids/Limits.h"

namespace sod::Main {

inline int curMusic = 0;
inline int newMusic = 0;
inline int lastMusicPlayed = -1;
inline int dayMusic = 0;
inline int ugMusic = 0;
inline int musicError = 0;
/// The alternative soundtrack is chosen.
inline bool swapMusic = false;
inline Array<float, maxMusic> musicFade{};
inline Array<bool, maxMusic> musicNoCrossFade{};

// The music box that is playing, or -1.
inline int musicBox2 = -1;
inline int musicBoxNotModifiedByVolume = -1;

/// The pitch of the next note played on an instrument.
inline float musicPitch = 0;

// The loudest source of each liquid sound near the view; at -1 when there is none.
inline float ambientWaterfallX = -1;
inline float ambientWaterfallY = -1;
inline float ambientWaterfallStrength = 0;
inline float ambientLavafallX = -1;
inline float ambientLavafallY = -1;
inline float ambientLavafallStrength = 0;
inline float ambientLavaX = -1;
inline float ambientLavaY = -1;
inline float ambientLavaStrength = 0;
inline int ambientCounter = 0;
inline bool _isWaterfallMusicPlaying = false;
inline bool _isLavafallMusicPlaying = false;

} // namespace sod::Main

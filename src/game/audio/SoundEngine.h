// Plays the game's sounds. Positions are world pixels; without audio every call does nothing.
#pragma once

#include "base/collections/SlotId.h"
#include "base/math/Vector2.h"
#include "content/ids/SoundID.h"
#include "game/audio/ActiveSound.h"

namespace sod {

class SoundEffect;

namespace SoundEngine {

inline bool IsAudioSupported = false;
inline bool AreSoundsPaused = false;

void Initialize();
bool TestAudioSupport();
/// Loads every sound; nothing plays before.
void Load();
/// Forgets what is playing, and stops the tracked sounds.
void Reload();
/// Once per frame.
void Update();

// Each returns the instance it started, or null. A coordinate of -1 plays the sound without a position.
SoundEffectInstance* PlaySound(int type, int x = -1, int y = -1, int style = 1, float volumeScale = 1,
                               float pitchOffset = 0);
SoundEffectInstance* PlaySound(int type, Vector2 position, int style = 1);
SoundEffectInstance* PlaySound(const LegacySoundStyle& style, int x = -1, int y = -1);
SoundEffectInstance* PlaySound(const LegacySoundStyle& style, Vector2 position);
// A null style, such as that of a silent item, plays nothing.
SoundEffectInstance* PlaySound(const LegacySoundStyle* style, int x = -1, int y = -1);
SoundEffectInstance* PlaySound(const LegacySoundStyle* style, Vector2 position);

// Tracked sounds keep a pointer to their style, which must outlive them.
SlotId PlayTrackedSound(const SoundStyle& style);
SlotId PlayTrackedSound(const SoundStyle& style, Vector2 position);
SlotId PlayTrackedLoopedSound(const SoundStyle& style, Vector2 position,
                              ActiveSound::LoopedPlayCondition condition = {});

/// Null once the sound has ended.
ActiveSound* GetActiveSound(SlotId id);
/// The first tracked sound of that very style, or null.
ActiveSound* FindActiveSound(const SoundStyle& style);
SoundEffect* GetTrackableSoundByStyleId(int id);

void StopTrackedSounds();
void StopAmbientSounds();

} // namespace SoundEngine

} // namespace sod

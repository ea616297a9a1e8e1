// Plays the numbered kinds of sound, panned and faded by where they are. Main thread only.
#pragma once

#include "framework/runner/OncePerFrame.h"
#include "game/audio/SoundRules.h"

namespace sod {

class LegacySoundPlayer {
public:
    explicit LegacySoundPlayer(AssetRepository& assets) { _sounds.LoadAll(assets); }
    LegacySoundPlayer(const LegacySoundPlayer&) = delete;
    LegacySoundPlayer& operator=(const LegacySoundPlayer&) = delete;

    void Reload() { _sounds.CreateAllSoundInstances(); }

    /// The instance, which lasts until its variation is next played, or null. A coordinate of -1 means no position.
    /// Never throws: a style that does not exist plays nothing.
    SoundEffectInstance* PlaySound(int type, int x, int y, int style, float volumeScale, float pitchOffset);
    SoundEffect* GetTrackableSoundByStyleId(int id) const { return &_sounds.TrackableSounds[id].Effect(); }
    /// Stops the waterfall and the lavafall.
    void StopAmbientSounds() const;

    static bool DoesSoundScaleWithAmbientVolume(int type);

private:
    SoundPlan PlanDig();
    SoundPlan PlanFall(int type, int cellCount, bool audible);

    LegacySounds _sounds;
    OncePerFrame _digCounting;
    Array<int, 3> SoundDigPlayCount{};
};

} // namespace sod

// The character of each kind of sound: which variation plays, how loud, at what pitch, and whether it may overlap.
#pragma once

#include "game/audio/LegacySounds.h"

namespace sod {

/// What happens when a variation is asked for while it still sounds.
enum class Overlap {
    /// Both play.
    Layer,
    /// The old one is cut off.
    Replace,
    /// The request is dropped.
    Skip,
    /// The old one takes the new volume, pan and pitch.
    Update,
    /// The old one takes them and begins again.
    Restart,
    /// The new one takes the slot, but is not started.
    Mute,
};

struct SoundPlan {
    /// Null when nothing is to be played.
    SoundSlot* slot = nullptr;
    Overlap overlap = Overlap::Layer;
    /// A factor on the volume that distance and the settings leave.
    float volume = 1;
    float pitch = 0;
    bool looped = false;
};

/// The plan for any kind but digging, the liquid falls and the lord's cry, which depend on more than a style. Cuts off
/// the sounds that the new one silences. Throws for a style that the kind does not have.
SoundPlan PlanSound(LegacySounds& sounds, int type, int style);

/// A pitch of at most that many hundredths up or down.
float PitchWithin(int hundredths);

} // namespace sod

// How loud each plays.
#pragma once

#include "bake/kit/ArtBook.h"
#include "engine/audio/Score.h"

#include <array>
#include <map>

namespace sod::bake {

enum class Role { Tune, SecondVoice, Chords, Bass, Drums };

struct Part {
    Role role = Role::Tune;
    /// How much louder the instrument is than others, in decibels.
    int loudness = 0;
    /// How much louder than the instrument's others some of its keys are, in decibels: from each of these up to the
    /// next.
    std::map<int, int> uneven;
    /// Struck or plucked, so that its notes cannot be held.
    bool fades = false;
};

/// Sets the channels' volumes, so that drums and bass carry the piece and the tune stands out, whatever was written.
/// The options `bass`, `drums` and `band` (the chords) say how many decibels each lies below the whole, which stays as
/// loud as it was. Then each note is played as strongly as makes up for its key.
void Balance(Score& score, const std::array<Part, Score::kChannelCount>& parts, const Entry& settings);

} // namespace sod::bake

/*
 * Declares a cue loader and the program-wide pointer to it, which starts null.
 */
#pragma once

namespace sod {

class LegacyAudioSystem {
public:
    void LoadCue(int cueIndex, const std::string& cueName);
    void LoadFromSources();
};

namespace Main {

inline std::shared_ptr<LegacyAudioSystem> audioSystem;

} // namespace Main

} // namespace sod

#pragma once

#include <memory>
#include <vector>

namespace sod {

class PlayerFileData;

/// A character's file as it is to be at one moment, which takes longer to write.
struct CapturedPlayer {
    /// Between updates, as the character's user.
    explicit CapturedPlayer(std::shared_ptr<PlayerFileData> playerFile);

    void Write() const;
    /// The statistics, the achievements and the map, as they have become. As the character's user.
    void SaveCompanions(bool forceSave) const;

    std::shared_ptr<PlayerFileData> entry;
    /// Empty for a character that is not stored here.
    std::vector<uint8_t> bytes;
};

// These save the active user's character as it is once no other save is under way. On a worker.
/// With all that goes with it, if it is in a world or leaves it with this save.
void SaveCharacterInPlay(bool leaving);
/// Nothing that goes with it, if it is in a world.
void SaveCharacterAlone();

/// The same at once, on the main thread. It outlives the program's end, but not yet a power cut: the backup stays as it
/// is, and another save should follow. False if one is under way, so that this must be tried again.
bool TrySavingCharacterAtOnce();

} // namespace sod

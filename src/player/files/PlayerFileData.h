#pragma once

namespace sod {

/// A character's entry in the list of saves.
class PlayerFileData {
public:
    /// Stops the play timer.
    void OnLostFocus();
};

} // namespace sod

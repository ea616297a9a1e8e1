#pragma once

/// The page of journey mode's powers over time, weather and the player.

namespace sod {

class GUIJourneyModeSettings {
public:
    /// On the time tab.
    void Open();
    void Close();
    void Draw();

    bool Enabled = false;
    bool OpenedFromInv = false;
};

} // namespace sod

/*
 * Holds flags for a team grid and a player overlay, initially off.
 */
#pragma once

namespace sod {

class GUIPVPIcons {
public:
    bool Collapsed() const;
    bool TeamGridActive = false;
    bool ShowTeamGrid = false;
    bool DrawSelectedPlayerOverlay = false;
};

} // namespace sod

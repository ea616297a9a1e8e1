#pragma once

namespace sod {

class GUIPVPIcons {
public:
    void Draw();
    void LoadPageRegion();
    void DrawSelectedPlayer();
    void DrawTeamGrid();
    bool IsOver(Vector2 position);
    bool Collapsed() const;
    bool TeamGridActive = false;
    bool ShowTeamGrid = false;
    bool DrawSelectedPlayerOverlay = false;
};

} // namespace sod

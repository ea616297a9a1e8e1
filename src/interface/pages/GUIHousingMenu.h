#pragma once

namespace sod {

class GUIHousingMenu {
public:
    void Draw();
    void LoadPageRegion();
    float scrollOffset = 0;
    int ActiveNPCCount = 0;
    bool Visible = false;

    bool HasFocus() const;
    int LastNPCHousingHover = -1;
    int NPCHousingHover = -1;
    bool collapsed() const;
};

} // namespace sod

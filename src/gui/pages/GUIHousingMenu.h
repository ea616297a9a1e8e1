/*
 * Declares housing menu state, with both hover indices starting at -1.
 */
#pragma once

namespace sod {

class GUIHousingMenu {
public:
    bool Visible = false;

    bool HasFocus() const;
    int LastNPCHousingHover = -1;
    int NPCHousingHover = -1;
    bool collapsed() const;
};

} // namespace sod

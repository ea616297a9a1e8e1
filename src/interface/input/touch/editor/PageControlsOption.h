#pragma once

#include "interface/menus/MenuControls.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

/// The touch editor's choice of where the page icons stand: down the sides of the screen or along its bottom.
class PageControlsOption {
public:
    /// The value's button. While the list is open, it is drawn by `DrawList`, over everything else.
    void Draw();
    /// True when a choice has been made.
    bool DrawList();
    void ClosePageOptions();
    bool IsOpen() const { return displayPageOptions; }

    /// Moves the icons to the new grids, which begin where the old ones did, and keeps them on their half of the
    /// screen.
    static void SetPageControlsAndAdjust(GUIPageIcons::PageControlsType placement);

private:
    bool DrawValue();

    bool displayPageOptions = false;
    Menus::InputBlocker _optionsBlocker;
    float _valueScale = 0;
    float SideControls = 0;
    float BottomControls = 0;
};

} // namespace sod

#pragma once

#include "game/player/actions/FlexibleTileWand.h"

namespace sod {

class GUIControllerItem;

class GUIRubbleMaker {
public:
    bool IsOver(Vector2 position);
    static bool DrawRubbleModeUI();
    void Close();
    /// Lists the materials at hand for the held wand, and keeps the choice among them valid.
    void RefreshOptions();
    GUIControllerItem* Navigator() const;

    Vector2 PopupPosition;
    bool DisplayOptions = false;
    const FlexibleTileWand::OptionBucket* SelectedMaterial = nullptr;
    const FlexibleTileWand::PlacementOption* SelectedOption = nullptr;

    void PlayerMenuDisplayToggle();
    void DrawOverlay();
};

} // namespace sod

/*
 * Declares a closable popup with a stored position, a navigator and an options flag.
 */
#pragma once

namespace sod {

class GUIControllerItem;

class GUIRubbleMaker {
public:
    static bool DrawRubbleModeUI();
    void Close();
    GUIControllerItem* Navigator() const;

    Vector2 PopupPosition;
    bool DisplayOptions = false;
};

} // namespace sod

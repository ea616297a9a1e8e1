#pragma once

namespace sod {

class GUIWiresUI {
public:
    bool IsOver(Vector2 position);
    void Close();
    void PlayerMenuDisplayToggle();

    Vector2 PopupPosition;
    bool DisplayOptions = false;

    void DrawCursor();
    void DrawOverlay();
};

} // namespace sod

/*
 * Draws the return-to-touch popup, with a separate drawing call for the HUD.
 */
#pragma once

namespace sod {

class GUIReturnToTouch {
public:
    bool Visible() const;
    void Draw();

    bool displayPopup = false;

    void DrawHUD();
};

} // namespace sod

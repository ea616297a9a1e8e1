#pragma once

#include "interface/navigation/pages/GUIControllerWiresUI.h"
#include "interface/pages/ToolPopup.h"

namespace sod {

/// Chooses the colours that the multi-wire tools lay or cut.
class GUIWiresUI final : public ToolPopup {
public:
    void DrawOverlay();
    /// Shows the active colours beside the world's cursor.
    void DrawCursor();
    bool IsOver(Vector2 position);
    Rectangle CalculateRegion() const override;

private:
    void Open() override;
    GUIControllerItem* Controller() override { return &_controller; }
    Vector2 ClampPositionToScreen(Vector2 position);
    bool MayStay() const;
    void ItemDraw(int index, Vector2 position);

    Array<float, 6> ButtonScales{};
    GUIControllerWiresUI _controller;
};

} // namespace sod

#pragma once

#include "interface/core/GUIInputRegionManager.h"

namespace sod {

class GUIControllerItem;

/// The popup of a held tool's options. The interact action opens it where the player points, and closes it again.
class ToolPopup {
public:
    virtual ~ToolPopup() = default;

    void PlayerMenuDisplayToggle();
    virtual void Close();
    virtual Rectangle CalculateRegion() const = 0;

    /// The popup's layout is anchored to this point of the interface.
    Vector2 PopupPosition;
    bool DisplayOptions = false;

protected:
    /// What lies under the cursor answers to the interact action itself.
    static bool CanInteract();
    /// Where the player points in the world.
    static Vector2 WorldCursorOnScreen();

    virtual void Open() = 0;
    /// While the popup is up, presses on it are kept from whatever lies under it.
    void Intercept(GUIInputRegionExclusive::IsOverHandler isOver);
    /// The shift that brings a region back onto the screen.
    static Vector2 ShiftOntoScreen(Rectangle region);
    bool OfferClosing() const;
    virtual GUIControllerItem* Controller() = 0;

    GUIInputRegionManager::Interceptor PickingInterceptor;
};

} // namespace sod

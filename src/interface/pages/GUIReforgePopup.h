#pragma once

#include "interface/core/GUIInputRegionManager.h"
#include "interface/navigation/pages/GUIControllerReforgePopup.h"
#include "interface/overlays/TooltipLines.h"

namespace sod {

class Item;

/// Shows what the selected item's prefix does and what another would cost, and rolls it.
class GUIReforgePopup {
public:
    void OpenPopup();
    void ClosePopup();
    void Draw();
    bool IsOver(Vector2 position);
    /// Publishes it as the grid item region, to which its parts are anchored.
    void LoadRegion();

    bool PopupDisplayed = false;

private:
    Rectangle GetRegion();
    void UpdatePrefixes(const Item& item);
    /// Widens the popup for a long name.
    void SetupBackingSize(const Item& item);
    void DrawItem(const Item& item) const;
    void DrawPrefixes() const;
    void DrawButtons(Item& item);

    List<TooltipLine> _lines;
    int _textHeight = 0;
    int OpenedFrame = 0;
    GUIInputRegionManager::Interceptor PickingInterceptor;
    GUIControllerReforgePopup _controller;
    float _closeScale = 0;
    float _reforgeScale = 0;
};

} // namespace sod

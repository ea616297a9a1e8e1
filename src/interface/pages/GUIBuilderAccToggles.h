#pragma once

#include "interface/core/GUIInputRegionManager.h"

namespace sod {

/// The button beside the inventory that opens the switches of the player's building aids.
class GUIBuilderAccToggles {
public:
    void Draw();
    void Close();
    /// The popup's.
    Rectangle GetRegion();
    bool IsOverBuilderTools(Vector2 position);
    int ItemCount() const { return Enabled ? items.Count() : 0; }

    /// The popup is open.
    bool Enabled = false;
    Vector2 toggleSize;

private:
    void RefreshList();
    bool DrawButton();
    void Toggle();
    void DrawPopup();
    void ItemDraw(int index, Vector2 position);

    /// Indices of `Player::builderAccStatus`.
    List<int> items;
    int hoverItem = -1;
    float toggleButtonScale = 0;
    GUIInputRegionManager::Interceptor pickingInterceptor;
};

} // namespace sod

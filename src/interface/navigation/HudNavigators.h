// The navigators of the HUD. Their widgets drive them; they never keep the gamepad's focus.
#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

/// Picks a slot with a stick of its own. Column 10 stands for the coins, in rows 0 to 3, and the ammunition.
class GUIControllerHotbarRadial final : public GUIControllerItem {
public:
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    /// The inventory slot under the cursor.
    int GetSelectedItem() const;

    /// Only the ten slots of the bar can be reached.
    bool hotbarMode = false;
    int selectedRow = 0;
    int selectedColumn = 0;

private:
    void FollowInventoryPage();
    void StepInHotbar(Vector2 step);
    void StepInInventory(Vector2 step);
};

class GUIControllerBuff final : public GUIControllerItem {
public:
    void Activate() override { selectedItem = 0; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    int GetSelectedItem() const { return selectedItem; }
    void Clamp();
    void NavigateNext() { Step(1); }
    void NavigatePrevious() { Step(-1); }

    /// Among the active buffs.
    int selectedItem = 0;

private:
    void Step(int direction);
};

} // namespace sod

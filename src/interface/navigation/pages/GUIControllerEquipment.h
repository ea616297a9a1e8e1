#pragma once

#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/GridNavigators.h"

namespace sod {

class GUIControllerEquipment : public GUIPageContentController {
public:
    GUIControllerEquipment() : GUIPageContentController(sod::PageCategory::Equipment) {}

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;

    int itemRow = 0;
    int itemColumn = 0;
    // Set by the two popups while they are open.
    bool inAccessories = false;
    bool inLoadout = false;

private:
    void ClampAccessories();
};

/// Nine columns counted from the group's icons; the last holds the buttons of the two popups.
class GUIControllerEquipment4Page final : public GUIControllerEquipment {
public:
    GUIControllerEquipment4Page();

    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;
    void NavigateInto(int column, int row) override;

private:
    bool OnLeftSide() const;
    int DisplayPosition() const;
    void MoveToPosition(int position);
    GUIControllerItem* StepInward(int step);
    GUIControllerItem* StepDown(int step);
    void ClampMenu();
    void ClampExtraAccessories();

    GUIControllerPageMenuPopupGridNavigator AccessoryNav;
    GUIControllerPageMenuPopupGridNavigator LoadoutNav;
};

} // namespace sod

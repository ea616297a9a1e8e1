#pragma once

#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/GridNavigators.h"

namespace sod {

/// Moves over the players, four to a column, or along the row of teams while that is open.
class GUIControllerPVP : public GUIPageContentController {
public:
    GUIControllerPVP() : GUIPageContentController(sod::PageCategory::PVP) {}

    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    virtual bool IsInMenu() { return false; }

    int itemRow = 0;
    int itemColumn = 0;
    /// The team that is pointed at.
    int sideRow = 0;

private:
    static int MaxColumns();
    static int MaxRow();
    void ClampPosition();
};

/// The same in a page group, where the window of one player takes the focus too.
class GUIControllerPVP4Page final : public GUIControllerPVP {
public:
    void Activate() override;
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override;
    void NavigateInto(int column, int row) override;
    bool IsInMenu() override { return GridNav().InMenu(); }

    GUIControllerDynamicGridNavigator& GridNav();

private:
    enum Button { Map, Teleport, Close };

    GUIControllerPageMenuPopupGridNavigator& TeamNav();

    std::optional<GUIControllerDynamicGridNavigator> _gridNav;
    std::optional<GUIControllerPageMenuPopupGridNavigator> _teamNav;
    int selectedButton = Map;
};

} // namespace sod

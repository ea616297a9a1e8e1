#pragma once

#include "interface/navigation/GUIControllerItem.h"

namespace sod {

class GUIPlayerCreateMenu;

/// The gamepad's way over the creation of a character: the row of tabs, the tab's page, and the buttons below.
class GUIPlayerCreateController final : public GUIControllerItem {
public:
    enum class Area { Tabs, Page, MainButtons };
    enum MainButton { Back, Randomise, Create };
    /// On the first page. The options of the open list follow, in the order of their difficulties.
    enum InfoElement { Name, Difficulty, FirstOption };

    explicit GUIPlayerCreateController(GUIPlayerCreateMenu& menu) : _menu(menu) {}

    void Activate() override { NavigateIntoCurrentPage(true); }
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;
    int GetNavigationOutDirs() override { return 0; }

    /// Enters the page from above; after a change of tab, on what the character has now.
    void NavigateIntoCurrentPage(bool fromTabSwitch);
    // Put a page's selection on what the character has, without moving the focus there.
    void SelectCurrentStyle();
    void SelectCurrentHair();

    Area area = Area::Page;
    int HighlightedTab = 0;
    int mainButton = Create;
    int infoElement = Name;
    int styleIndex = 0;
    int sliderIndex = 0;
    int itemRow = 0;
    int itemColumn = 0;

private:
    void EnterTabs();
    void EnterMainButtons(MainButton button);
    void EnterPageFromBelow();
    void NavigateInfo(int down);
    void NavigateStyles(Point step);
    void NavigateHair(Point step);
    void NavigateSliders(int down);
    void UpdateScroll();
    Rectangle InfoRegion();
    Rectangle PageRegion();

    GUIPlayerCreateMenu& _menu;
};

} // namespace sod

#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/core/PageCategory.h"
#include "interface/navigation/GUIControllerPageGroup.h"

namespace sod {

/// A column of page icons at a corner of the screen, with the selected page beside it and that page's buttons.
class GUIPageIconGrouping {
public:
    using SettingCategory = sod::SettingCategory;

    /// The pages that share the group which allows the chest.
    static bool InteractionCategory(PageCategory category) {
        using enum PageCategory;
        return category == CraftingGuide || category == Chest || category == Shop || category == Reforge ||
               category == DisplayDoll || category == HatRack;
    }
    static bool CanCollapse(PageCategory category);
    /// The page that has the gamepad's focus.
    static PageCategory GetCategoryFromActiveController();
    static std::string GetPageString(PageCategory category);

    bool LeftSideGrouping() const { return Anchor == AnchorType::TopLeft; }
    /// It offers a page or a setting button now.
    bool HasEntries() const { return !_options.empty() || !_settings.empty(); }
    /// The housing page hides all others, and so does the inventory while the world has the focus.
    PageCategory SelectedCategory() const;
    void SetSelectedCategory(PageCategory category);
    /// The group must offer at least one page.
    PageCategory LastSelectedCategory() const;
    /// After the profile has refilled the options. A page that is no longer among them gives way to the first.
    void SortOptionsAndRefresh();

    /// Publishes the `PageGroup` and `PageContent` regions, and makes layouts choose this group's side.
    void LoadPageAnchor();
    /// Publishes the setting's button as the grid item region, and dims as the page is; the caller restores that.
    void LoadSettingAnchor(SettingCategory category);
    Rectangle GetRegion();
    /// With its page at full size.
    Rectangle GetUIScaleRegion();

    void Draw();
    void DrawClosed();
    void DrawOptions() { DrawPageOptions(false); }
    // The interface editor's preview.
    void DrawEdit();
    void DrawEditOptions() { DrawPageOptions(true); }

    GUIControllerPageGroup* MenuController() { return &_menuController; }
    /// Gives the focus to the page, or else to its icon.
    void ActivateController(bool pageContent);
    /// What takes the focus when it enters there. A negative column is that of the icons.
    GUIControllerItem* GetControllerNavigateController(int row, int column);
    // Null when nothing lies that way.
    GUIControllerItem* NavigateFromMenuIntoPage(int MenuRow);
    GUIControllerItem* NavigateUp(int column);
    GUIControllerItem* NavigateDown(int column);
    GUIControllerItem* NavigateLeft(int row);
    GUIControllerItem* NavigateRight(int row);

    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::TopLeft;
    Vector2 Location;
    List<PageCategory> AllowedCategories;
    List<SettingCategory> SettingEntries;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, AllowedCategories, SettingEntries)

    // What is offered now; the profile refills these every frame.
    List<SettingCategory> _settings;
    List<PageCategory> _options;
    PageCategory _selectedCategory = PageCategory::None;
    bool _lastSelectedSet = false;
    PageCategory _lastSelectedCategory = PageCategory::None;
    /// While set, a change of page is not remembered.
    bool ignoreClose = false;
    /// While set, pages are not told that they open or close.
    bool ignoreShutdown = false;
    Vector2 pageButtonRegionSize;

private:
    int SortCategory(PageCategory category) const;
    Rectangle RegionOfSize(Vector2 size);
    void LoadColourState(bool pageContent);
    void DrawPageIcons();
    void PageDraw(int index, Vector2 position);
    void PageOver(int index);
    bool PressOpenPage(PageCategory category);
    void DrawPageOptions(bool preview);

    PageCategory _preHousingCategory = PageCategory::None;
    PageCategory HoverCategory = PageCategory::None;
    GUIControllerPageGroup _menuController{this};
};

} // namespace sod

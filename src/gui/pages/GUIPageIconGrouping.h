/*
 * Describes one anchored group of page and setting buttons and declares how it is drawn and
 * navigated. The layout fields say where the group sits and which categories it may offer, while
 * the underscored lists hold the entries it offers now. Page::WithAnchorOf finds a group through
 * the active profile and loads its anchor before running code that depends on it.
 */
#pragma once

#include "gui/core/Anchors.h"
#include "gui/core/PageCategory.h"
#include "gui/navigation/GUIControllerPageGroup.h"

namespace sod {

class GUIPageIconGrouping {
public:
    using SettingCategory = sod::SettingCategory;

    /// The pages that share the group which allows the chest.
    static bool InteractionCategory(PageCategory category) {
        using enum PageCategory;
        // Crafting is not in this list although CraftingGuide is, so the two are treated
        // differently.
        return category == CraftingGuide || category == Chest || category == Shop || category == Reforge ||
               category == DisplayDoll || category == HatRack;
    }
    static PageCategory GetCategoryFromActiveController();

    // Only TopLeft counts as the left side; any other anchor gives false.
    bool LeftSideGrouping() const { return Anchor == AnchorType::TopLeft; }
    /// It offers a page or a setting button now.
    bool HasEntries() const { return !_options.empty() || !_settings.empty(); }
    PageCategory SelectedCategory() const { return _selectedCategory; }
    void SetSelectedCategory(PageCategory category);
    PageCategory LastSelectedCategory() const;
    void SortOptionsAndRefresh();

    void LoadPageAnchor();
    void LoadSettingAnchor(SettingCategory category);
    Rectangle GetRegion();
    Rectangle GetUIScaleRegion();

    void Draw();
    void DrawClosed();
    void DrawOptions();
    void DrawEdit();
    void DrawEditOptions();

    // Points into this group, so the result is valid only as long as the group lives.
    GUIControllerPageGroup* MenuController() { return &_menuController; }
    void ActivateController(bool pageContent);
    GUIControllerItem* GetControllerNavigateController(int row, int column);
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

    // Only these five fields are listed for the layout; the lists and selection below are runtime
    // state.
    LAYOUT_FIELDS(AnchorControl, Anchor, Location, AllowedCategories, SettingEntries)

    List<SettingCategory> _settings;
    List<PageCategory> _options;
    PageCategory _selectedCategory = PageCategory::None;
    bool _lastSelectedSet = false;
    PageCategory _lastSelectedCategory = PageCategory::None;
    bool ignoreClose = false;
    bool ignoreShutdown = false;
    Vector2 pageButtonRegionSize;

private:
    // Declared last, so the other members are already initialised when the group's address is
    // passed in.
    GUIControllerPageGroup _menuController{this};
};

} // namespace sod

#pragma once

#include "interface/core/PageCategory.h"

namespace sod {

class Texture2D;
class ContentManager;
class GUIControllerItem;
class Texture2D;

/// Knows which pages are open, and opens and closes them together with the game state that belongs to them. Pages
/// normally stand in the groups of the interface profile; without `UseConsoleStyle` there is one on either side.
class GUIPageIcons {
public:
    using Category = PageCategory;
    /// What presses on the open page's own icon go through.
    enum class PageCollapseMode { CollapsedFullClosed, FullClosed, CollapsedFull, FullOnly };
    enum class PageControlsType { Vertical, Bottom };

    static void LoadContent(ContentManager& content);
    /// Shows the face or the furniture that the player is using, where there is a picture of it.
    static Texture2D* GetCategoryTexture(Category category, bool selected);
    /// The colour of a group's icons while it shows that page, if the page has one.
    static std::optional<Color> BackingColour(Category category, bool selected);
    static bool CanAcceptItems(Category category);
    /// Only the first frame of a press counts, and never a gamepad's.
    static bool ClickedOutOfRegion(Rectangle popupRegion, bool showDebug = false);
    static void OnCategoryOpened(Category category);
    static void OnCategoryClosed(Category category);
    static void DrawInventoryPage();

    /// Shows both pages, and ends whatever `right` cannot be open beside.
    void OpenUI(Category left, Category right);
    void Close(bool hideChat);
    /// One frame of all pages and their popups.
    void Draw();
    /// Closes what has lost its reason to be open, and works out what is offered.
    void UpdatePageStates();

    bool UsingTouchUI() const;
    bool DisplayTouchOptions() const;
    bool UseHorizontalPages() const { return !UsingTouchUI() || UseHorizontalInventory; }
    bool IsPageSelected(Category category) const;
    bool IsLeftPageSelected() const { return _selectedLeft != Category::None; }
    bool IsRightPageSelected() const { return _selectedRight != Category::None; }
    /// Pages are open and no dialogue stands in their place.
    bool AnyPageSelected() const;
    bool PagePopupDisplayed() const;
    bool DrawRightPageHUD() const;
    bool LastActiveLeft() const;
    Rectangle GetFirstLeftGroupingRegion();

    Category selectedLeft() const { return _selectedLeft; }
    Category selectedRight() const { return _selectedRight; }
    void selectedLeft(Category category);
    void selectedRight(Category category);

    PageCollapseMode PageMode = PageCollapseMode::CollapsedFullClosed;
    PageControlsType PageControls = PageControlsType::Vertical;
    bool UseHorizontalInventory = false;
    bool UseConsoleStyle = true;
    bool EnableDoubleClick = true;
    /// The group that last loaded its anchor stands on the left.
    bool UsePageLeftStyle = false;
    /// The pages stay open while the gamepad plays in the world.
    bool excludeFocus = false;
    /// The crafting page's place shows duplication.
    bool rightUseDuplication = false;
    bool rightUseItemFilter = false;
    bool leftMenuOpen = false;
    bool rightMenuOpen = false;
    /// The page navigator that last had the focus.
    GUIControllerItem* lastActive = nullptr;

    Category _selectedLeft = Category::None;
    Category _selectedRight = Category::None;
    List<Category> leftItems;
    List<Category> rightItems;
    // In seconds.
    float TimeSinceLeftChanged = 100;
    float TimeSinceRightChanged = 100;

private:
    void PrepareFor(Category right);
    void RefreshAvailableItems();
    void RefreshLeftItems();
    void RefreshRightItems();
    void KeepFocusValid();
    void DrawLeftMenuButton();
    bool ReadInventoryToggle(bool open);
    bool GiveFocusToWorld(bool conflictsWithPopup);
    void TakeFocusFromWorld();
    void ToggleInventory(bool open);

    static inline std::shared_ptr<Texture2D> _menuClosed;
    static inline std::shared_ptr<Texture2D> _menuOpen;
    float leftMenuButtonScale = 0.75f;
};

} // namespace sod

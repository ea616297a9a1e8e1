/*
 * Declares the page icons, which hold a left and a right selected category and the display options
 * for pages. Input and drawing code elsewhere reads these public options directly. Both selections
 * start at None.
 */
#pragma once

#include "gui/core/PageCategory.h"

namespace sod {

class Texture2D;
class ContentManager;

class GUIControllerItem;

class GUIPageIcons {
public:
    static bool ClickedOutOfRegion(Rectangle popupRegion, bool showDebug = false);
    static Texture2D* GetCategoryTexture(PageCategory category, bool selected);
    bool LastActiveLeft() const;
    bool IsPageSelected(PageCategory category) const;
    using Category = PageCategory;
    enum class PageCollapseMode { CollapsedFullClosed, FullClosed, CollapsedFull, FullOnly };
    enum class PageControlsType { Vertical, Bottom };

    bool UsingTouchUI() const;
    bool DisplayTouchOptions() const;
    // UseHorizontalInventory matters only with the touch UI; without it the answer is always true.
    bool UseHorizontalPages() const { return !UsingTouchUI() || UseHorizontalInventory; }
    bool AnyPageSelected() const;
    bool PagePopupDisplayed() const;
    bool DrawRightPageHUD() const;
    Category selectedLeft() const { return _selectedLeft; }
    Category selectedRight() const { return _selectedRight; }

    PageCollapseMode PageMode = PageCollapseMode::CollapsedFullClosed;
    PageControlsType PageControls = PageControlsType::Vertical;
    bool UseHorizontalInventory = false;
    bool UseConsoleStyle = true;
    // Page::WithAnchorOf saves this flag and puts it back, so a change made while an anchor is
    // loaded there does not last.
    bool UsePageLeftStyle = false;
    // While set, Page::PadHoverSelects also needs the radial to match or the hotbar to be active.
    bool excludeFocus = false;
    bool rightUseDuplication = false;
    GUIControllerItem* lastActive = nullptr;
    Category _selectedLeft = Category::None;
    Category _selectedRight = Category::None;
    List<Category> leftItems;
    List<Category> rightItems;

    static void LoadContent(ContentManager& content);
    void Close(bool force);
    void OpenUI(Category left, Category right);
    bool EnableDoubleClick = true;
    Rectangle GetFirstLeftGroupingRegion();

    void Draw();
};

} // namespace sod

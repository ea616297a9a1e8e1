// Move a gamepad's selection over a grid of slots. A page's navigator owns one and forwards to it; a step answers with
// that page's navigator, or with the neighbour that takes the focus. Columns count inward from the page's icons.
#pragma once

#include "interface/navigation/GUIPageContentController.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {

/// What the three share: a selection in a grid whose layout is asked for afresh at every use.
class GUIControllerGridNavigator {
public:
    using GetGrid = std::function<const ItemGrid_Layout&()>;
    using GetCollectionCount = std::function<int()>;
    using GetItemScale = std::function<float()>;

    const ItemGrid_Layout& GridLayout() const { return _grid(); }
    float itemScale() const { return _itemScale(); }
    /// A page outside any group counts as a left one.
    bool LeftSideController() const;

    int itemRow = 0;
    int itemColumn = 0;

protected:
    GUIControllerGridNavigator(GUIPageContentController* controller, GetGrid grid, GetItemScale itemScale);

    /// At least 1.
    int LineCount() const { return Max(GridLayout().ItemLineCount, 1); }
    int LastRowOf(int count) const;
    int LastColumnOf(int count) const;
    GUIPageIconGrouping* Group() const;
    void Select(int itemIndex);
    bool IsPastLastItem(int count) const;
    bool HasItemBelow(int count) const;
    /// From an empty cell of the last row, goes up a row or else back to the last item.
    void LeaveEmptyCell(int count);
    Rectangle CellRegion(int row, bool mirrored) const;

    GUIPageContentController* _controller;

private:
    GetGrid _grid;
    GetItemScale _itemScale;
};

/// A page's grid with an optional menu column on its inward side, which has entries at its top and at its bottom.
class GUIControllerPageGridNavigator : public GUIControllerGridNavigator {
public:
    virtual ~GUIControllerPageGridNavigator() = default;

    int MenuItemCount() const { return _menuItemCount ? _menuItemCount() : 0; }
    int DisplayItemCount() const { return _displayItemCount ? _displayItemCount() : 0; }
    bool HasMenu() const { return MenuItemCount() > 0 || DisplayItemCount() > 0; }
    virtual int MenuColumn() const { return LineCount(); }
    bool InMenu() const { return itemColumn == MenuColumn(); }
    /// Moves off the menu's empty middle rows.
    void ClampMenu(bool preferUp);

    /// Outward, to the group's icons. Null without a group.
    GUIControllerItem* NavigateMenuOutOfGrid();
    /// Inward: to the menu column, or to the group across the screen.
    GUIControllerItem* NavigateInnerOutOfGrid();
    GUIControllerItem* NavigateUpOutOfGrid();
    GUIControllerItem* NavigateDownOutOfGrid();

    int menuRow = 0;

protected:
    GUIControllerPageGridNavigator(GUIPageContentController* controller, GetGrid grid, GetItemScale itemScale,
                                   GetCollectionCount menuItemCount, GetCollectionCount displayItemCount);

    virtual int FirstVisibleRow() const { return 0; }
    int VisibleRow() const { return InMenu() ? menuRow : itemRow - FirstVisibleRow(); }
    int LastMenuRow() const;
    int Outward() const;
    int Inward() const;
    Vector2 InPageTerms(Vector2 navigationVector) const;
    bool HandsOn(const GUIControllerItem* next) const { return next != nullptr && next != _controller; }
    GUIControllerItem* StepUp();
    GUIControllerItem* StepDownInMenu();

private:
    GetCollectionCount _menuItemCount;
    GetCollectionCount _displayItemCount;
};

/// Five rows that do not scroll.
class GUIControllerStaticGridNavigator final : public GUIControllerPageGridNavigator {
public:
    GUIControllerStaticGridNavigator(GUIPageContentController* controller, GetGrid grid, GetItemScale itemScale,
                                     GetCollectionCount menuItemCount, GetCollectionCount displayItemCount);

    void Activate(int itemIndex = -1) { Select(Max(itemIndex, 0)); }
    GUIControllerItem* Navigate(Vector2 navigationVector) { return NavigateHorizontal(InPageTerms(navigationVector)); }
    Rectangle GetSelectedItemRegion();
    int GetNavigationOutDirs() const;
    void NavigateInto(int column, int row);
    void ClampPosition();

private:
    GUIControllerItem* NavigateHorizontal(Vector2 step);
};

/// Any number of items, in rows or in columns, keeping the page's scrolling in step with the selection.
class GUIControllerDynamicGridNavigator final : public GUIControllerPageGridNavigator {
public:
    /// In pixels.
    using GetScrollOffset = std::function<float()>;
    using SetScrollOffset = std::function<void(float scrollOffset)>;

    GUIControllerDynamicGridNavigator(GUIPageContentController* controller, GetGrid grid,
                                      GetCollectionCount collectionCount, GetItemScale itemScale,
                                      GetScrollOffset getScrollOffset, SetScrollOffset setScrollOffset,
                                      GetCollectionCount menuItemCount, GetCollectionCount displayItemCount);

    /// -1 selects the first row in view or, when there are no items, gives the focus to the group's icons.
    void Activate(int itemIndex = -1);
    GUIControllerItem* Navigate(Vector2 navigationVector);
    Rectangle GetSelectedItemRegion();
    int GetNavigationOutDirs() const;
    void NavigateInto(int column, int row);
    void ClampPosition();

    /// Scrolls so that a row shows on either side of a gamepad's selection.
    void UpdateScroll();
    /// Snaps the page's scrolling to whole rows.
    void RefreshScrollOffset();
    /// Follows the page's own scrolling until the stick moves or the number of items changes.
    void DisableScrollUntilChange();

    void NextItem();
    void PreviousItem();
    bool isSelectedItem(int itemIndex) const;

    int itemCount() const { return _collectionCount(); }
    float GridScrollOffset() const { return _getScrollOffset(); }
    int MenuColumn() const override;
    int MaxRow_Horizontal() const { return LastRowOf(itemCount()); }
    int MaxRowColumn_Horizontal() const { return LastColumnOf(itemCount()); }
    int MaxScrollOffset_Horizontal() const { return Max(MaxRowColumn_Vertical() - MaxDisplayRow_Horizontal(), 0); }
    int MaxDisplayRow_Horizontal() const { return GridLayout().ItemCount / LineCount(); }
    int MaxRow_Vertical() const { return Min(itemCount(), LineCount()); }
    int MaxRowColumn_Vertical() const { return (itemCount() + LineCount() - 1) / LineCount(); }

    bool scrollDisabledUntilChange = false;
    int itemCountAtDisableScroll = 0;
    /// In rows.
    int scrollOffset = 0;

private:
    int FirstVisibleRow() const override { return scrollOffset; }
    GUIControllerItem* NavigateHorizontal(Vector2 step);
    GUIControllerItem* NavigateVertical(Vector2 step);
    GUIControllerItem* StepAlongRow(float x);
    GUIControllerItem* StepAcrossColumns(float x);
    bool IsBelowLastColumnItem() const;
    float CellHeight() const;
    int RowsScrolled() const;
    void ScrollToRow(int row);

    GetCollectionCount _collectionCount;
    GetScrollOffset _getScrollOffset;
    SetScrollOffset _setScrollOffset;
};

/// A small grid in a popup, which never hands the focus on. It opens toward the icons, so it is mirrored the other way.
class GUIControllerPageMenuPopupGridNavigator final : public GUIControllerGridNavigator {
public:
    GUIControllerPageMenuPopupGridNavigator(GUIPageContentController* controller, GetGrid grid,
                                            GetCollectionCount collectionCount, GetItemScale itemScale);

    /// -1 keeps the selection.
    void Activate(int itemIndex = -1);
    GUIControllerItem* Navigate(Vector2 navigationVector);
    Rectangle GetSelectedItemRegion();
    void ClampPosition();

    int itemCount() const { return _collectionCount(); }
    int MaxRow_Horizontal() const { return LastRowOf(itemCount()); }
    int MaxRowColumn_Horizontal() const { return LastColumnOf(itemCount()); }

private:
    GetCollectionCount _collectionCount;
};

} // namespace sod

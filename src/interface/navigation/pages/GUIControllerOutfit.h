#pragma once

#include "interface/navigation/GUIPageContentController.h"

namespace sod {

struct ItemGrid_Layout;

/// Moves over a page that dresses furniture: columns of single slots, some of them shorter than others.
class GUIControllerOutfit : public GUIPageContentController {
public:
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    Rectangle GetSelectedItemRegion() override;

    int itemRow = 0;
    int itemColumn = 0;

protected:
    struct Column {
        const ItemGrid_Layout& (*grid)();
        int rows;
    };

    GUIControllerOutfit(sod::PageCategory page, std::span<const Column> columns, float (*cellScale)())
        : GUIPageContentController(page), _columns(columns), _cellScale(cellScale) {}

    int LastColumn() const { return static_cast<int>(_columns.size()) - 1; }
    int LastRow() const { return _columns[itemColumn].rows - 1; }
    void MoveToColumn(int column);

    // The same for a page that stands in a group, with its columns counted from the group's icons.
    GUIControllerItem* NavigateInGroup(Vector2 navigationVector);
    int OutDirectionsInGroup() const;

private:
    bool OnLeftSide() const;
    GUIControllerItem* LeaveSideways(int inward);
    GUIControllerItem* LeaveVertically(int down);

    std::span<const Column> _columns;
    float (*_cellScale)();
};

/// A page of `Base` within a group.
template <class Base>
class OutfitInGroup : public Base {
public:
    void Activate() override { this->itemRow = this->itemColumn = 0; }
    GUIControllerItem* Navigate(Vector2 navigationVector) override { return this->NavigateInGroup(navigationVector); }
    int GetNavigationOutDirs() override { return this->OutDirectionsInGroup(); }
    Rectangle GetSelectedItemRegion() override {
        this->LoadPageAnchor();
        return Base::GetSelectedItemRegion();
    }
    void NavigateInto(int column, int row) override {
        this->itemRow = Max(row, 0);
        this->MoveToColumn(column);
    }

protected:
    using Base::Base;
};

} // namespace sod

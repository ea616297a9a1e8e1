// The two ways in which a gamepad moves over a page that is one grid of items.
#pragma once

#include "interface/navigation/GUIPageContentController.h"
#include "interface/navigation/GridNavigators.h"

namespace sod {

/// Five rows of eight columns, on a page that stands alone on its side of the screen.
class GUIControllerSidePage : public GUIPageContentController {
public:
    static constexpr int kColumns = 8;

    using GUIPageContentController::GUIPageContentController;

    /// Leaves to the left page from the first column.
    GUIControllerItem* Navigate(Vector2 navigationVector) override;
    virtual bool IsInMenu() { return false; }
    /// The leftmost column that holds anything.
    virtual int MinColumns() const { return 0; }

    int itemRow = 0;
    int itemColumn = 0;

protected:
    /// Where a column of `count` entries, filled from the bottom, begins.
    static int MinRow(int count) { return (kPageRows - count % kPageRows) % kPageRows; }
    void StepVertically(float y);
};

/// Such a page whose list fills columns from the right, and scrolls sideways when there are more than eight.
class GUIControllerScrollingSidePage : public GUIControllerSidePage {
public:
    using GUIControllerSidePage::GUIControllerSidePage;

    void Activate() override;
    Rectangle GetSelectedItemRegion() override;
    int MinColumns() const override;
    /// Snaps the page's scrolling to whole columns.
    virtual void RefreshScrollOffset();

    /// In columns.
    int scrollOffset = 0;

protected:
    virtual int EntryCount() const = 0;
    virtual int FocusedEntry() const = 0;
    virtual float& PixelScroll() const = 0;
    GUIControllerDynamicGridNavigator MakeGridNavigator(GUIControllerGridNavigator::GetGrid grid);

private:
    void ClampPosition();
    void UpdateScroll();
    void WriteScroll();
};

/// The same page within a group: everything is forwarded to a grid navigator, with the layouts anchored to the group.
template <class Base, class Grid = GUIControllerDynamicGridNavigator>
class InPageGroup : public Base {
public:
    Grid& GridNav() {
        if (!_gridNav) {
            _gridNav.emplace(CreateGridNavigator());
        }
        return *_gridNav;
    }

    void Activate() override { Anchored().Activate(-1); }
    GUIControllerItem* Navigate(Vector2 navigationVector) override { return Anchored().Navigate(navigationVector); }
    Rectangle GetSelectedItemRegion() override { return Anchored().GetSelectedItemRegion(); }
    int GetNavigationOutDirs() override { return Anchored().GetNavigationOutDirs(); }
    void NavigateInto(int column, int row) override { Anchored().NavigateInto(column, row); }
    bool IsInMenu() override { return GridNav().InMenu(); }

protected:
    using Base::Base;

    virtual Grid CreateGridNavigator() = 0;
    Grid& Anchored() {
        this->LoadPageAnchor();
        return GridNav();
    }

private:
    std::optional<Grid> _gridNav;
};

} // namespace sod

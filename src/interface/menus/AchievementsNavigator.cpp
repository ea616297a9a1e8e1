/*
 * Moves a controller's selection between the filter buttons, the list of achievements below them
 * and the back button, and scrolls the list to keep the chosen row in view. One field tells which
 * control is selected, and another remembers the row even while a button is selected. Both the
 * scrolling and the selected region work from that row and the same row pitch.
 */
#include "interface/menus/AchievementsNavigator.h"

#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/Achievements_Layout.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using LayoutCalculator::GetAnchoredPosition;

const Achievements_Layout& Layout() {
    return *Achievements_Layout::Instance;
}

Vector2 FirstRow() {
    const ItemGrid_Layout& grid = Layout().AchievementsGrid;
    return GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

float RowPitch() {
    return Layout().AchievementsGrid.ExtraElementSpacing.Y + Layout().ItemBacking.Size.Y;
}

} // namespace

void GUIControllerAchievements::Activate() {
    // An earlier row is kept on return, and -1 becomes the first row. An empty list gives -1,
    // which Navigate checks before it steps.
    _selected = _achievements.empty() ? -1 : Max(_selected, 0);
    selectedControl = Element;
}

GUIControllerItem* GUIControllerAchievements::Navigate(Vector2 step) {
    if (selectedControl == Element) {
        if (_selected == -1 || step.Y == 0) {
            return this;
        }
        // Only the sign of the step counts, so one call moves one row. Leaving the list at either
        // end keeps the remembered row.
        const int next = _selected + (step.Y < 0 ? -1 : 1);
        if (next < 0) {
            selectedControl = FilterSlayer;
        } else if (next >= _achievements.Count()) {
            selectedControl = Back;
        } else {
            _selected = next;
        }
        UpdateScroll();
    } else if (selectedControl == Back) {
        if (step.Y < 0) {
            // Coming from below enters at the last row, coming from the filters at the first. An
            // empty list is passed over to the control on its far side.
            EnterList(_achievements.Count() - 1, FilterSlayer);
        }
    } else if (step.Y > 0) {
        EnterList(0, Back);
    } else if (step.X != 0) {
        // Sideways movement stops at the outer filters and does not wrap round.
        selectedControl = Clamp(selectedControl + (step.X < 0 ? -1 : 1), int{FilterSlayer}, int{FilterChallenger});
    }
    return this;
}

void GUIControllerAchievements::EnterList(int index, Controls ifEmpty) {
    if (_achievements.empty()) {
        selectedControl = ifEmpty;
        return;
    }
    selectedControl = Element;
    _selected = index;
    UpdateScroll();
}

void GUIControllerAchievements::UpdateScroll() {
    const DraggableItemGrid_Layout& grid = Layout().AchievementsGrid;
    const Vector2 end = GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                            grid.DragRegionEndItemLocation);
    const float top = RowPitch() * ToFloat(_selected);
    const float view = end.Y - FirstRow().Y;
    // Scrolls no further than needed. With a pitch of 50 and a view of 200, row 5 has its top at
    // 250: an offset of 300 drops to 250, 60 rises to 100 so that the row's end fits, and 150
    // stays.
    _scrollOffset = _scrollOffset > top ? top : Max(_scrollOffset, top + RowPitch() - view);
}

Rectangle GUIControllerAchievements::GetSelectedItemRegion() {
    if (selectedControl == Element) {
        return TruncatedRectangle(FirstRow() + Vector2(0, RowPitch() * ToFloat(_selected) - _scrollOffset),
                                  Layout().ItemBacking.Size);
    }
    const TransactionButton_Layout* const filters[] = {&Layout().Slayer, &Layout().Collector, &Layout().Explorer,
                                                       &Layout().Challenger};
    // The filters' enum values serve as indices here, so they must run from 0 in the same order as
    // the array. Back is tested first because it has no entry in it.
    return GUITransactionButton::GetRegion(selectedControl == Back ? Layout().Back : *filters[selectedControl]);
}

} // namespace sod

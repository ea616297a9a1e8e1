/*
 * Moves the gamepad's focus through a page of settings and tells where the focused thing is on the
 * screen. `selectedControl` says which part has the focus: numbers below `_element` are tabs,
 * `_element` is the list, and those above it are the buttons at the foot; `_selectedItem` is the
 * row within the list. An open pulldown comes before all of these until DeactivateOverlay. The
 * entries and the scroll offset are references to what the page owns, so scrolling here scrolls
 * the page. The two classes at the end supply the grid, the buttons and the way up to the tabs.
 */
#include "interface/menus/settings/SettingsNavigators.h"

#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/JourneyModeSettings_Layout.h"
#include "interface/layouts/SettingsOverlay_Layout.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/GUIPulldownSetting.h"

namespace sod {

Rectangle GUIControllerSettingsList::View() const {
    using LayoutCalculator::GetAnchoredPosition;
    const DraggableItemGrid_Layout& grid = Grid();
    const Vector2 first = GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    const Vector2 end = GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                            grid.DragRegionEndItemLocation);
    return TruncatedRectangle(first, end - first);
}

// Rows differ in height, so the tops are added up. With heights 40 and 60 and a spacing of 10, the
// tops are 0 and 50, and index 2 gives 120, the length of the whole list. A larger index gives the
// same, and a negative one gives 0.
float GUIControllerSettingsList::TopOf(int index) const {
    float top = 0;
    for (int above = 0; above < Min(index, _entries.Count()); above++) {
        top += _entries[above]->GetElementHeight() + Grid().ExtraElementSpacing.Y;
    }
    return top;
}

// Scrolls back to the row's top if that is hidden above, otherwise on just far enough for its end,
// and not at all if it already shows. In a view 100 high, a row from 120 to 170 turns offset 0
// into 70 and offset 130 into 120.
float GUIControllerSettingsList::OffsetShowing(int index) const {
    return _scrollOffset > TopOf(index) ? TopOf(index) : Max(_scrollOffset, TopOf(index + 1) - ToFloat(View().Height));
}

// Does not scroll; call UpdateScroll afterwards if the row may be out of view.
void GUIControllerSettingsList::SelectedSetting(int index) {
    selectedControl = _element;
    _selectedItem = index;
}

// Keeps a pointer to the entry, so DeactivateOverlay must be called before that entry goes away.
void GUIControllerSettingsList::ActivateOverlay(GUIPulldownSetting& entry, Rectangle region, int selectedOption,
                                                float offset) {
    _overlayEntry = &entry;
    _overlayRegion = region;
    _overlayIndex = selectedOption;
    _overlayOffset = offset;
}

// Only the signs of the vector count, so one call moves by one step however far the stick is
// pushed. It returns this item in every case: the focus does not leave the page from here.
GUIControllerItem* GUIControllerSettingsList::Navigate(Vector2 navigationVector) {
    const int right = (navigationVector.X > 0) - (navigationVector.X < 0);
    const int down = (navigationVector.Y > 0) - (navigationVector.Y < 0);
    if (OverlayActive()) {
        // Stops at the first and last option instead of wrapping round.
        _overlayIndex = Clamp(_overlayIndex + down, 0, _overlayEntry->GetNumberOfOptions() - 1);
        _overlayEntry->selectedPosition = _overlayIndex;
    } else if (selectedControl == _element) {
        NavigateList(down);
    } else if (selectedControl < _element ? down > 0 : down < 0) {
        // Down from a tab enters at the first row and up from the foot at the last. An empty list
        // gives 0.
        SelectedSetting(down > 0 ? 0 : Max(_entries.Count() - 1, 0));
        UpdateScroll();
    } else if (selectedControl < _element) {
        selectedControl = Clamp(selectedControl + right, 0, _element - 1);
    } else if (right != 0) {
        selectedControl = right < 0 ? _back : RightButton();
    }
    return this;
}

// Going past the first row leads to a tab, past the last to the back button. `_selectedItem` keeps
// its row meanwhile, and left and right do nothing here.
void GUIControllerSettingsList::NavigateList(int down) {
    if (_selectedItem == -1 || down == 0) {
        return;
    }
    if (_entries.IndexInRange(_selectedItem + down)) {
        _selectedItem += down;
    } else {
        selectedControl = down < 0 ? TabAbove() : _back;
    }
    UpdateScroll();
}

Rectangle GUIControllerSettingsList::GetSelectedItemRegion() {
    if (OverlayActive()) {
        // Has to be set before the option's region is asked for, since the option is placed within
        // it.
        ControlAnchor::SetGridItemRegion(_overlayRegion);
        TransactionButton_Layout& option =
            Deref(SettingsOverlay_Layout::Instance->PulldownTemplate.GetOption(_overlayIndex));
        // The option belongs to the template that the layout holds, so it is moved only while its
        // region is worked out, and put back on return.
        const ScopedValue moved(option.Location, option.Location + Vector2(option.overloadedSize.X, _overlayOffset));
        return GUITransactionButton::GetRegion(option);
    }
    if (selectedControl != _element) {
        return ButtonRegion();
    }
    // The list may have become shorter since the row was selected. With no row at all, the region
    // below has no height.
    _selectedItem = Min(_selectedItem, Max(_entries.Count() - 1, 0));
    const Rectangle view = View();
    const float top = TopOf(_selectedItem);
    return {view.X, ToInt(ToFloat(view.Y) + top - _scrollOffset), view.Width, ToInt(TopOf(_selectedItem + 1) - top)};
}

void GUIControllerSettingsOverlay::Activate() {
    SelectedSetting(0);
    UpdateScroll();
}

const DraggableItemGrid_Layout& GUIControllerSettingsOverlay::Grid() const {
    return SettingsOverlay_Layout::Instance->OptionGrid;
}

int GUIControllerSettingsOverlay::TabAbove() const {
    // The number of the lit tab is used directly as a control, so the tabs in Controls must keep
    // the overlay's numbering.
    return Menus::Gui().GUISettingsOverlay->LitTab();
}

int GUIControllerSettingsOverlay::RightButton() const {
    // The reset button is in reach only from the game's menu; otherwise left and right both end at
    // Back.
    return Main::gameMenu() ? Reset : Back;
}

Rectangle GUIControllerSettingsOverlay::ButtonRegion() const {
    const SettingsOverlay_Layout& page = *SettingsOverlay_Layout::Instance;
    if (selectedControl < Element) {
        return GUITransactionButton::GetRegion(GUISettingsOverlay::TabButton(selectedControl));
    }
    return GUITransactionButton::GetRegion(selectedControl == Reset ? page.ResetSettings : page.Close);
}

// Leaves `selectedControl` alone, so the focus stays on a tab if it was there, whereas the
// settings overlay moves it to the list.
void GUIControllerJourneyModeSettings::Activate() {
    _selectedItem = 0;
    UpdateScroll();
}

const DraggableItemGrid_Layout& GUIControllerJourneyModeSettings::Grid() const {
    return JourneyModeSettings_Layout::Instance->OptionGrid;
}

Rectangle GUIControllerJourneyModeSettings::ButtonRegion() const {
    const JourneyModeSettings_Layout& page = *JourneyModeSettings_Layout::Instance;
    // In the order of Controls, whose values index this array.
    const Array<const TransactionButton_Layout*, 3> tabs{&page.CategoryTime, &page.CategoryWeather,
                                                         &page.CategoryPowers};
    return GUITransactionButton::GetRegion(selectedControl < Element ? *tabs[selectedControl] : page.CloseButton);
}

} // namespace sod

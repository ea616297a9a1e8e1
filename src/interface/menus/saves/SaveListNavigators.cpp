/*
 * Moves the gamepad's focus through a list of saves by changing a control number and the list's
 * selected index. `Navigate` changes them, `UpdateScroll` brings the selected card into view, and
 * `GetSelectedItemRegion` turns the number into the rectangle of a button. The button lists there
 * must keep the order of each class's `Controls`.
 */
#include "interface/menus/saves/SaveListNavigators.h"

#include "interface/core/ControlAnchor.h"
#include "interface/layouts/PlayerAndGameModeMismatch_Layout.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/layouts/ResetSettings_Layout.h"
#include "interface/layouts/WorldSelectMenu_Layout.h"
#include "interface/menus/saves/GUISaveList.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

namespace {

constexpr int kBack = 0;
constexpr int kDelete = 1;

Rectangle RegionOf(const List<const TransactionButton_Layout*>& buttons, int index) {
    return buttons.IndexInRange(index) ? GUITransactionButton::GetRegion(*buttons[index]) : Rectangle();
}

} // namespace

// An empty list keeps the selection at -1, and `Navigate` then ignores every step.
void GUIControllerSaveList::Activate() {
    if (_list.SelectedItem == -1 && _list.Count() > 0) {
        _list.SelectedItem = 0;
    }
    selectedControl = _play;
    UpdateScroll();
}

GUIControllerItem* GUIControllerSaveList::Navigate(Vector2 step) {
    const int newSave = _play + 1;
    int& selected = _list.SelectedItem;
    if (selected == -1) {
        return this;
    }

    // Below the list, left and right choose between the two buttons. Up returns to the nearer end
    // of the card's row, and down does nothing.
    if (selectedControl == kBack || selectedControl == newSave) {
        if (step.X != 0) {
            selectedControl = step.X < 0 ? kBack : newSave;
        } else if (step.Y < 0) {
            selectedControl = selectedControl == kBack ? kDelete : _play;
        }
    } else if (step.X != 0) {
        // Stops at the ends of the row. Sideways movement wins over vertical if a step has both.
        selectedControl = Clamp(selectedControl + (step.X < 0 ? -1 : 1), kDelete, _play);
    } else if (step.Y != 0) {
        // Down from the last card leaves the list: from `play` to "new", from the other buttons to
        // "back". Elsewhere the card changes and the control stays, so "delete" leads to the next
        // card's "delete".
        if (step.Y > 0 && selected == _list.Count() - 1) {
            selectedControl = selectedControl == _play ? newSave : kBack;
        } else {
            selected = Max(selected + (step.Y < 0 ? -1 : 1), 0);
        }
        UpdateScroll();
    }
    return this;
}

void GUIControllerSaveList::UpdateScroll() {
    _list.Cards().Reveal(_list.SelectedItem, _list.ScrollOffset);
    // Leftover momentum would carry the list away from the place just revealed.
    _list.ScrollMomentum = 0;
}

Rectangle GUIControllerPlayerSelect::GetSelectedItemRegion() {
    const PlayerSelectMenu_Layout& page = *PlayerSelectMenu_Layout::Instance;
    return RegionOf({&page.Back, &page.Delete, &page.Favorite, &page.EditName, &page.Play, &page.New}, selectedControl);
}

Rectangle GUIControllerWorldSelect::GetSelectedItemRegion() {
    const WorldSelectMenu_Layout& page = *WorldSelectMenu_Layout::Instance;
    return RegionOf({&page.Back, &page.Delete, &page.Favorite, &page.Rename, &page.SeedDisplay, &page.Play, &page.New},
                    selectedControl);
}

Rectangle GUIControllerPlayerAndGameModeMistmatch::GetSelectedItemRegion() {
    // Set before the button is measured, so that anything anchored to the grid item resolves
    // against this notice.
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(ResetSettings_Layout::Instance->Backing));
    return GUITransactionButton::GetRegion(PlayerAndGameModeMismatch_Layout::Instance->Back);
}

} // namespace sod

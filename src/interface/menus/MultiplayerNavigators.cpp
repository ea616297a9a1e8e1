/*
 * Moves a gamepad's selection through the multiplayer screens and tells where the selected control
 * lies. `Navigate` turns a step into a new index, and `GetSelectedItemRegion` looks that index up
 * in a list of buttons, whose order must therefore match the order of the control constants. The
 * lists of servers and saves are reached through `NavigatedList`, so selection and scrolling are
 * shared with the screen that draws them. `Navigate` returns the item itself, which keeps the
 * focus on it.
 */
#include "interface/menus/MultiplayerNavigators.h"

#include "framework/platform/QelPlatform.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/MultiplayerHost_Layout.h"
#include "interface/layouts/MultiplayerJoin_Layout.h"
#include "interface/layouts/MultiplayerLobby_Layout.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {

namespace {

Rectangle RegionOf(const List<const TransactionButton_Layout*>& buttons, int index) {
    return GUITransactionButton::GetRegion(*buttons[index]);
}

Vector2 FirstCard(const ItemGrid_Layout& grid) {
    return LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

void SelectSomething(NavigatedList& list) {
    // A selection past the end, such as 4 in a list that has shrunk to 3, falls back to the first
    // entry; an empty list gives -1.
    if (list.selected == -1 || list.selected >= list.count()) {
        list.selected = list.count() > 0 ? 0 : -1;
    }
}

} // namespace

void GUIControllerMultiplayerLobby::Activate() {
    SelectSomething(_servers);
    selectedControl = _servers.count() > 0 ? Play : New;
}

void GUIControllerMultiplayerLobby::EnterList(int server) {
    _servers.selected = server;
    UpdateScroll();
    selectedControl = Play;
}

void GUIControllerMultiplayerLobby::EnterTabs() {
    // A console has one list, of friends, and no tabs.
    if (!QelPlatform::IsCurrentPlatform(QelPlatformType::Console | QelPlatformType::Stadia)) {
        selectedControl = _showsDedicated() ? Dedicated : Local;
    }
}

// The page has three rows: tabs, servers, and the pair of Back and New. From the tabs a step down
// enters at the first server, and from the bottom a step up enters at the last. An empty list is
// skipped in both directions.
GUIControllerItem* GUIControllerMultiplayerLobby::Navigate(Vector2 step) {
    const int count = _servers.count();
    const bool onTabs = selectedControl <= Dedicated;
    if (!onTabs && selectedControl <= Play) {
        NavigateServers(step);
    } else if (onTabs ? step.Y > 0 : step.Y < 0) {
        if (count > 0) {
            EnterList(onTabs ? 0 : count - 1);
        } else if (onTabs) {
            selectedControl = New;
        } else {
            EnterTabs();
        }
    } else if (step.X != 0) {
        // Left gives the first button of the pair and right the second, whichever was selected
        // before.
        selectedControl = (onTabs ? Local : Back) + (step.X > 0 ? 1 : 0);
    }
    return this;
}

void GUIControllerMultiplayerLobby::NavigateServers(Vector2 step) {
    if (step.Y == 0) {
        // Only a remembered server can be deleted or made a favourite.
        if (_showsDedicated()) {
            // The comparisons give -1, 0 or 1, so one step moves by one button however large it
            // is, and stops at either end.
            selectedControl = Clamp(selectedControl + (step.X > 0) - (step.X < 0), int{Delete}, int{Play});
        }
        return;
    }
    // Leaving the list at either end doesn't change the selected server. Moving within it keeps
    // the chosen button, so Delete on one row leads to Delete on the next.
    const int next = _servers.selected + (step.Y < 0 ? -1 : 1);
    if (next < 0) {
        EnterTabs();
    } else if (next >= _servers.count()) {
        selectedControl = New;
    } else {
        _servers.selected = next;
    }
    UpdateScroll();
}

Rectangle GUIControllerMultiplayerLobby::GetSelectedItemRegion() {
    // The list can empty while one of a server's buttons is selected, and there is then no card
    // for it to belong to.
    if (_servers.count() == 0 && selectedControl >= Delete && selectedControl <= Play) {
        selectedControl = New;
    }
    const MultiplayerLobby_Layout& page = *MultiplayerLobby_Layout::Instance;
    return RegionOf(
        {&page.Local, &page.Dedicated, &page.Delete, &page.Favorite, &page.Join, &page.Back, &page.LocalNew},
        selectedControl);
}

GUIControllerItem* GUIControllerTwoFieldForm::Navigate(Vector2 step) {
    if (step.Y < 0) {
        // Both buttons lead up to the second field, and from there to the first. Going down stops
        // at `Confirm`; `Back` is reached from it by a step to the left.
        selectionIndex = selectionIndex >= Confirm ? SecondField : FirstField;
    } else if (step.Y > 0) {
        selectionIndex += selectionIndex < Confirm ? 1 : 0;
    } else if (selectionIndex >= Confirm && step.X != 0) {
        selectionIndex = step.X < 0 ? Back : Confirm;
    }
    return this;
}

Rectangle GUIControllerMultiplayerHost::GetSelectedItemRegion() {
    // Holds the selection on the password while it is being typed, whatever `Navigate` has done.
    if (serverPasswordActive) {
        selectionIndex = SecondField;
    }
    const MultiplayerHost_Layout& page = *MultiplayerHost_Layout::Instance;
    return RegionOf({&page.MaxPlayers.Title, &page.Password, &page.Host, &page.Back}, selectionIndex);
}

Rectangle GUIControllerMultiplayerJoin::GetSelectedItemRegion() {
    const MultiplayerJoin_Layout& page = *MultiplayerJoin_Layout::Instance;
    return RegionOf({&page.ServerIPButton, &page.ServerPortButton, &page.Join, &page.Back}, selectionIndex);
}

void GUIControllerSaveSynchronisation_List::Activate() {
    SelectSomething(_list);
    UpdateScroll();
}

GUIControllerItem* GUIControllerSaveSynchronisation_List::Navigate(Vector2 step) {
    if (_list.selected != -1 && step.Y != 0) {
        // The inner `Max` keeps the range valid if the list has become empty.
        _list.selected = Clamp(_list.selected + (step.Y < 0 ? -1 : 1), 0, Max(_list.count() - 1, 0));
        UpdateScroll();
    }
    return this;
}

void GUIControllerSaveSynchronisation_List::UpdateScroll() {
    const GUISaveList::Geometry cards = _list.cards();
    const DraggableItemGrid_Layout& grid = cards.grid;
    const float view =
        LayoutCalculator::GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                              grid.DragRegionEndItemLocation)
            .Y -
        FirstCard(grid).Y;
    const int index = Max(_list.selected, 0);
    float& offset = _list.scrollOffset;
    // Scrolls no further than needed to show the whole card. With cards 100 apart and a view of
    // 350, selecting card 4 from offset 0 gives 500 - 350 = 150. Card 2 then leaves 150 as it is,
    // and card 0 brings it back to 0.
    offset = offset > cards.TopOf(index) ? cards.TopOf(index) : Max(offset, cards.TopOf(index + 1) - view);
}

Rectangle GUIControllerSaveSynchronisation_List::GetSelectedItemRegion() {
    const GUISaveList::Geometry cards = _list.cards();
    // The offset is subtracted because scrolling down moves the cards up, so the region follows
    // the card as drawn.
    return TruncatedRectangle(FirstCard(cards.grid) + Vector2(0.0f, cards.TopOf(_list.selected) - _list.scrollOffset),
                              cards.card.Size);
}

} // namespace sod

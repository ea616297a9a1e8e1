/*
 * Handles the stick for the chat, in one of two ways depending on whether the emote window is
 * open. While it is closed, steps scroll the messages or leave to the left. While it is open, they
 * move between a row of tabs, the grid of emotes and the closing button, with selectedControl
 * telling which of them has the focus. The grid's row and column are kept while the focus is on a
 * tab or the button, and each step in the grid adjusts the window's scroll offset, which the
 * returned rectangle then subtracts.
 */
#include "interface/navigation/pages/GUIControllerChat.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/layouts/MultiplayerChat_Layout.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {
namespace {

using namespace Page;
using Layout = MultiplayerChat_Layout;
using Reorder = ItemGrid_Layout::ReorderStyle;

int EmoteCount() {
    return static_cast<int>(Gui().GUIEmotesWindow->Emotes().size());
}

int EmotesPerRow() {
    // At least 1, since the row and column helpers divide by it.
    return Max(Layout::EmotesWindowInstance().EmotesGrid.ItemLineCount, 1);
}

int LastRow() {
    // With 23 emotes at 10 to a row this is 22 / 10 = 2. An empty list counts as one emote, so
    // there is still a row 0.
    return Max(EmoteCount() - 1, 0) / EmotesPerRow();
}

int LastColumnOf(int row) {
    // With 23 emotes at 10 to a row, row 2 ends at column 2 and the rows above it at column 9.
    return row == LastRow() ? Max(EmoteCount() - 1, 0) % EmotesPerRow() : EmotesPerRow() - 1;
}

Vector2 EmoteSize() {
    return GUIItemGrid::CellSize(TextureAssets::InventoryBack7.Value()) * Layout::EmotesWindowInstance().EmoteScale;
}

const TransactionButton_Layout& ButtonOf(int control) {
    const Layout& layout = Layout::EmotesWindowInstance();
    // Indexed by the value of the control, so the order here has to match the order of the tabs in
    // the enumeration.
    const TransactionButton_Layout* const tabs[] = {
        &layout.EmotesGeneral,  &layout.EmotesRPS,      &layout.EmotesItems, &layout.EmotesBiomesAndEvents,
        &layout.EmotesTownNPCs, &layout.EmotesCritters, &layout.EmotesBosses};
    // Everything after the last tab gives the closing button; callers deal with Element before
    // they get here.
    return control <= GUIControllerChat::LastTab ? *tabs[control] : layout.EmotesClose;
}

} // namespace

void GUIControllerChat::Activate() {
    const String_Layout& text = Layout::Instance().ItemText;
    SelectedRow = SelectedColumn = 0;
    // The distance of one scrolling step, in whole units. ScrollChat relies on it, so Activate has
    // to run first.
    lineSpacing = ToInt(text.Scale * text.GetFont().LineSpacing);
}

GUIControllerItem* GUIControllerChat::Navigate(Vector2 navigationVector) {
    if (!Gui().GUIEmotesWindow->DisplayingEmotes()) {
        return ScrollChat(navigationVector);
    }
    if (selectedControl == Element) {
        MoveOverEmotes(navigationVector);
        // Follows the move because it scrolls to the new row.
        UpdateEmoteScroll();
    } else if (selectedControl == Back ? navigationVector.Y < 0 : navigationVector.Y > 0) {
        selectedControl = Element;
    } else if (selectedControl != Back) {
        // Only the tabs react to sideways steps, and they stop at both ends.
        selectedControl = Clamp<int>(selectedControl + SignOf(navigationVector.X), FirstTab, LastTab);
    }
    return this;
}

GUIControllerItem* GUIControllerChat::ScrollChat(Vector2 step) {
    GUIMultiplayerChat& chat = *Gui().GUIMultiplayerChat;
    const Reorder order = Layout::Instance().TextGrid.Reorder;
    // The other orders are not scrolled here, though a step to the left still works for them.
    if (step.Y != 0 && (order == Reorder::None || order == Reorder::ReverseAllItems)) {
        // With the newest line at the bottom, the scrolling runs upward from there.
        const float range = chat.ScrollRange();
        // With a range of 300 the offset runs from 0 to 300 in the plain order, and from -300 to 0
        // in the reversed one.
        const float first = order == Reorder::None ? 0 : -range;
        chat.ScrollOffset = Clamp(chat.ScrollOffset + ToFloat(SignOf(step.Y) * lineSpacing), first, first + range);
    }
    GUIControllerItem* const left = step.X < 0 ? Navigators().NavigateIntoLeft(0) : nullptr;
    return left != nullptr ? left : this;
}

void GUIControllerChat::MoveOverEmotes(Vector2 step) {
    const int row = SelectedRow + SignOf(step.Y);
    // Leaving the grid keeps SelectedRow, so coming back from the closing button returns to the
    // same row.
    if (row < 0 || row > LastRow()) {
        selectedControl = row < 0 ? FirstTab : Back;
    } else {
        SelectedRow = row;
    }
    const int lastColumn = LastColumnOf(SelectedRow);
    // The column is first limited to the new row and then moved, so that a step left from a column
    // past a short row's end has a visible effect.
    SelectedColumn = Clamp(Min(SelectedColumn, lastColumn) + SignOf(step.X), 0, lastColumn);
}

void GUIControllerChat::UpdateEmoteScroll() const {
    const Layout& layout = Layout::EmotesWindowInstance();
    const DraggableItemGrid_Layout& grid = layout.EmotesGrid;
    // The grid's anchors refer to the window's backing, so the region has to be in place before
    // the positions below are read.
    const ScopedValue anchor(ControlAnchor::_gridItemRegion(), GUIPanel::Region(layout.EmotesGridBacking));
    const float top =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation).Y;
    const float bottom =
        LayoutCalculator::GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                              grid.DragRegionEndItemLocation)
            .Y;
    const float pitch = grid.ExtraElementSpacing.Y + EmoteSize().Y;
    float& scroll = Gui().GUIEmotesWindow->emoteScrollOffset;
    // Keeps the offset if the row is in view. With a pitch of 40 and a view of 100, row 4 raises 0
    // to 200 - 100 = 100, and row 1 then lowers it to 40. Min is applied last, so the top of the
    // row wins if the view is shorter than a row.
    scroll = Min(Max(scroll, pitch * (SelectedRow + 1) - (bottom - top)), pitch * SelectedRow);
}

Rectangle GUIControllerChat::GetSelectedItemRegion() {
    if (!Gui().GUIEmotesWindow->DisplayingEmotes()) {
        // With the window closed, the focus is drawn on the button that begins a chat message,
        // whatever selectedControl holds.
        return GUITransactionButton::GetRegion(Layout::Instance().BeginChat);
    }

    const Layout& layout = Layout::EmotesWindowInstance();
    const ScopedValue anchor(ControlAnchor::_gridItemRegion(), GUIPanel::Region(layout.EmotesGridBacking));
    if (selectedControl != Element) {
        return GUITransactionButton::GetRegion(ButtonOf(selectedControl));
    }
    const DraggableItemGrid_Layout& grid = layout.EmotesGrid;
    const Vector2 size = EmoteSize();
    const Vector2 first =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    const Vector2 corner = first + (size + grid.ExtraElementSpacing) * Vector2(SelectedColumn, SelectedRow);
    // The offset is the one UpdateEmoteScroll wrote; both use EmoteSize and the same spacing, so
    // the rectangle stays on its emote.
    return TruncatedRectangle(corner - Vector2(0, Gui().GUIEmotesWindow->emoteScrollOffset), size);
}

} // namespace sod

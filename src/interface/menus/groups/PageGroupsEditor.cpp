/*
 * Runs one frame of the page group window and writes its edits straight into the active profile.
 * The groups behind the window are moved and drawn first, then free space and the selection are
 * worked out, then the list is drawn, and last the buttons, which rely on the clip and anchor
 * regions the list has just left behind. The chosen group is held as a pointer in _placement, and
 * SelectedItem is only its place in the list, looked up again whenever that may have changed. For
 * the gamepad, Navigate moves _focus and GetSelectedItemRegion turns it into a place on the
 * screen.
 */
#include "interface/menus/groups/PageGroupsEditor.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/MappingTitles.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/PointedAt.h"

namespace sod {
namespace {

using namespace Menus;
using Language::GetTextValue;
using Editor = PageGroupsEditor;
using Groupings = InterfaceProfile_Layout::Groupings;

/// In the order in which a group shows them.
constexpr std::pair<SettingCategory, TransactionButton_Layout Settings_Layout::*> kSettingButtons[] = {
    {SettingCategory::Bestiary, &Settings_Layout::BestiaryButton},
    {SettingCategory::Map, &Settings_Layout::MapButton},
    {SettingCategory::HousingMenu, &Settings_Layout::HousingMenuButton},
    {SettingCategory::Chat, &Settings_Layout::ChatButton},
    {SettingCategory::Emotes, &Settings_Layout::EmotesButton},
    {SettingCategory::Settings, &Settings_Layout::SettingsButton_Horizontal},
    {SettingCategory::JM, &Settings_Layout::JMSettingsButton},
};

const InterfaceEdit_Layout& Layout() {
    return Deref(InterfaceEdit_Layout::Instance);
}

// Edits take effect here at once. Undoing them after Outcome::Discarded is left to whoever called
// Draw.
InterfaceProfile_Layout& Profile() {
    return Deref(InterfaceStyles_Layout::Active());
}

// Top left corner of a grid's first cell on the screen. DrawIcons counts its icons from here, and
// UpdatePageScroll measures the visible height of the list from it.
Vector2 FirstCell(const ItemGrid_Layout& grid) {
    return LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

} // namespace

// Both callbacks hold this, so a copied or moved editor would leave them pointing at the old
// object.
Editor::PageGroupsEditor() {
    _placement.OnSelected = [this] { UpdatePageScroll(); };
    _placement.IsOverMenu = [this](Vector2 point) {
        // While the popup or the template list is open the whole screen counts as the menu, so a
        // press beside them does not take hold of a group.
        return _contents.Enabled || _templates.IsOpen() ||
               GUIPanel::IsCursorOver(point, Layout().MenuBackingWithOptions) ||
               GUIStringButton::Region(Layout().Title).Contains(point.ToPoint());
    };
}

void Editor::Open() {
    _placement.CancelDrag();
    // Needs at least one group on the left, which DeleteGroup's button ensures by refusing the
    // first one. SelectedItem catches up at the next RefreshSelected.
    _placement.selectedGrouping = Profile().LeftGroupings[0];
    _focus = Focus::Template;
    ScrollOffset = 0;
}

int Editor::GroupCount() const {
    return Profile().LeftGroupings.Count() + Profile().RightGroupings.Count();
}

// List indexes run through the left side and on into the right. With 2 groups on the left and 3 on
// the right, index 3 is the right side's second. The index must be below GroupCount.
std::shared_ptr<Editor::Group> Editor::GroupAt(int index) const {
    const Groupings& left = Profile().LeftGroupings;
    return index < left.Count() ? left[index] : Profile().RightGroupings[index - left.Count()];
}

// Finds the selected group by pointer, because adding, deleting and sorting all shift the indexes.
// A group that is in neither side any more gives way to the first one. SelectEntry then comes back
// here through UpdatePageScroll, and that second search ends at index 0.
void Editor::RefreshSelected() {
    for (int i = 0; i < GroupCount(); i++) {
        if (GroupAt(i) == _placement.selectedGrouping) {
            SelectedItem = i;
            return;
        }
    }
    SelectEntry(0);
}

void Editor::SelectEntry(int index) {
    _placement.selectedGrouping = GroupAt(index);
    UpdatePageScroll();
}

void Editor::DrawPreview() {
    ClaimWholeScreen();
    if (!_contents.Enabled) {
        // Moved before anything is drawn, so the groups appear where this frame has put them. The
        // popup holds them still while it is open.
        _placement.UpdateInterfaceMovement();
    }
    _placement.DrawInterfaceBacking();
    Profile().DrawEdit();
}

Editor::Outcome Editor::Draw() {
    DrawPreview();
    // Cleared after the preview, so that the select hint further down depends on the buttons drawn
    // from here on.
    GUITransactionButton::isAnyPointedAt = false;
    GUIPanel::Draw(Layout().MenuBackingWithOptions);
    GUIPanel::RegisterPickingRegion(Layout().MenuBackingWithOptions);
    GUIStringButton::DrawButton(Layout().Title, WithoutColon(GetTextValue("Mobile.EditInterface")), TitleScale);
    GUIPanel::Draw(Layout().MenuDivider);
    GUIPanel::Draw(Layout().MenuDivider2);

    // Measured after the preview has moved the groups and before the list, which gives the add
    // button a row only if there is space.
    _space = FindSpace();
    RefreshSelected();
    DrawList();
    const bool discards =
        DrawButton(Layout().CancelChanges, GetTextValue("Mobile.Discard"), _cancelScale, false, PadActive());
    const bool applies =
        DrawButton(Layout().Finish, GetTextValue("Mobile.ApplyChanges"), _finishScale, false, PadActive());
    _scale.Draw();
    DrawGroupButtons();
    // Its list lies over everything else.
    _templates.Draw();
    // A gamepad goes on from where the finger was.
    if (!PadActive()) {
        _focus = _templates.IsOpen() ? Focus::Template : _scale.IsDragged() ? Focus::Scale : _focus;
    }
    if (PadActive() && GUITransactionButton::isAnyPointedAt) {
        AddSelectHint();
    }
    // Names what going back would do now: close what lies on top, as CloseInnermost does, or give
    // up the changes.
    AddHint(UIAction(LinkedControlType::Action2),
            _templates.IsOpen() || _contents.Enabled ? MenuText::Back : "Mobile.Discard");
    // Both buttons have been drawn by now, and discarding wins should both report a click.
    return discards ? Outcome::Discarded : applies ? Outcome::Applied : Outcome::Editing;
}

void Editor::DrawAdjustment() {
    DrawPreview();
    GUIPanel::Draw(Layout().MenuBacking);
    GUIPanel::RegisterPickingRegion(Layout().MenuBacking);
    GUIStringButton::DrawButton(Layout().Title, WithoutColon(GetTextValue("Mobile.EditGroups")), TitleScale);
    GUIPanel::Draw(Layout().MenuDivider3);
    RefreshSelected();
    _space = FindSpace();

    // Without a list, the buttons stand where its selected entry and the place after it would be.
    const Rectangle window = GUIPanel::Region(Layout().MenuBacking);
    const Point row = GUIPanel::Region(Layout().PageEntrySelectedBacking).Size().ToPoint();
    // Centred in the window and flush with its bottom edge. A row of 300 by 80 in a window at X
    // 100, 400 wide and ending at 600, lands at 150, 520.
    ControlAnchor::SetSelectedItemRegion(
        {window.X + (window.Width - row.X) / 2, window.Bottom() - row.Y, row.X, row.Y});
    // Empty, so DrawGroupButtons leaves out the button that adds a group even when there is space
    // for one.
    NewItemRegion = {};
    // DrawGroupButtons disables what lies outside these regions, so they have to cover the window
    // when no list has set them.
    fullClipRegion = dragClipRegion = window;
    DrawGroupButtons();
}

// Closes one thing at a time, the popup before the template list. True means that the press has
// been used up.
bool Editor::CloseInnermost() {
    if (_contents.Enabled) {
        _contents.Close();
        return true;
    }
    if (_templates.IsOpen()) {
        if (PadBackReleased()) {
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
        _templates.CloseTemplateOptions();
        return true;
    }
    return false;
}

// The list.

void Editor::DrawList() {
    const InterfaceEdit_Layout& layout = Layout();
    const int groups = GroupCount();
    // The add button takes one more row after the groups. With 5 groups and space for a sixth
    // there are 6 entries, and index 5 is the button.
    const int entries = groups + (_space && !_contents.Enabled ? 1 : 0);
    pageOver = -1;
    // Filled in again only when their rows are drawn, so regions left from an earlier frame must
    // not linger.
    NewItemRegion = {};
    ControlAnchor::SetSelectedItemRegion({});

    // Just one row has the selected size. UpdatePageScroll counts on that when it adds up the rows
    // above it.
    const auto size = [&](int index) {
        return index >= groups         ? layout.AddGroup.overloadedSize
               : index == SelectedItem ? layout.PageEntrySelectedBacking.Size
                                       : layout.PageEntryBacking.Size;
    };
    const auto over = [&](int index) {
        const bool byFinger = !PadActive() && !Gui().GUIKeyboardMappings->KeyboardEnabled();
        // With a finger, the place last touched should not stay lit once nothing is pressed.
        if (byFinger && !Main::mouseLeft() && Main::mouseLeftRelease()) {
            return;
        }
        pageOver = index;
        // The button's row has no group, and GroupAt would run past the end of the right side. The
        // rows keep their old sizes for this frame, since SelectedItem is looked up again only in
        // the next.
        if (index < groups && PointerReleased()) {
            _placement.selectedGrouping = GroupAt(index);
        }
    };
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size(index)));
        if (index >= groups) {
            // Only the place is noted here. DrawGroupButtons draws the button itself once the list
            // is done.
            NewItemRegion = ControlAnchor::_gridItemRegion();
            ControlAnchor::SetMainMenuPageRegion(NewItemRegion);
        } else {
            DrawEntry(index, position);
        }
    };
    GUIDraggableItemGrid::Draw(
        layout.PageGrid, [](int) { return 1.0f; }, over, draw, entries, ScrollOffset, ScrollMomentum, ScrollDragging,
        DragOffset, size, false, true, false);
    // Kept for the buttons, which are clipped to the same area as the rows they belong to.
    fullClipRegion = GUIDraggableItemGrid::fullRegion;
    dragClipRegion = GUIDraggableItemGrid::dragRegion;
    RestartBatch();
}

void Editor::DrawEntry(int index, Vector2 position) {
    const InterfaceEdit_Layout& layout = Layout();
    const bool selected = index == SelectedItem;
    const Panel_Layout& backing = selected ? layout.PageEntrySelectedBacking : layout.PageEntryBacking;
    GUIPanel::DrawAtPosition(backing, position, backing.Size, index == pageOver);
    if (selected) {
        // DrawEntry relies on DrawList having set the grid item region to this row. The selected
        // row's region is passed on for the buttons drawn later.
        ControlAnchor::SetSelectedItemRegion(ControlAnchor::_gridItemRegion());
    }

    const bool left = index < Profile().LeftGroupings.Count();
    const std::shared_ptr<Group> group = GroupAt(index);
    if (group->AllowedCategories.empty() && group->SettingEntries.empty()) {
        GUIString::Draw(left ? layout.PageEmptyLeft : layout.PageEmptyRight, GetTextValue("Mobile.NoPagesInGroup"));
    } else {
        // DrawIcons moves the grid item region from icon to icon, so the row's own is put back
        // afterwards.
        const Rectangle row = ControlAnchor::_gridItemRegion();
        DrawIcons(*group, left);
        ControlAnchor::SetGridItemRegion(row);
    }
}

/// The pages from one end of the row, and the buttons from the other.
void Editor::DrawIcons(const Group& group, bool left) {
    const InterfaceEdit_Layout& layout = Layout();
    const ItemGrid_Layout& grid = left ? layout.PageGridLeft : layout.PageGridRight;
    const Vector2 cell = GUITransactionButton::GetRegion(layout.PageIconEntry).Size();
    // Worked out once, before drawIcon starts to move the grid item region.
    const Vector2 corner = FirstCell(grid);
    const auto drawIcon = [&](int place, Texture2D* icon) {
        float scale = 0;
        // Cells are one width plus the spacing apart. With cells of 40 and a spacing of 4, place 3
        // starts 132 to the right of the corner.
        const Vector2 position = corner + Vector2((cell.X + grid.ExtraElementSpacing.X) * ToFloat(place), 0.0f);
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, cell));
        GUITransactionButton::Draw(layout.PageIconEntry, icon, "", false, scale);
    };
    for (int i = 0; i < group.AllowedCategories.Count(); i++) {
        drawIcon(i, GUIPageIcons::GetCategoryTexture(group.AllowedCategories[i], false));
    }
    for (const auto& [setting, button] : kSettingButtons) {
        // The place within SettingEntries decides the cell, counted back from the end. If
        // kPageRows were 10, the first button would go into cell 9 and the second into cell 8.
        if (const int place = group.SettingEntries.IndexOf(setting); place >= 0) {
            drawIcon(kPageRows - 1 - place, (Settings_Layout::Instance().*button).IconTexture.Texture());
        }
    }
}

// The buttons of a group.

void Editor::DrawGroupButtons() {
    const InterfaceEdit_Layout& layout = Layout();
    const bool inPopup = _contents.Enabled;
    {
        SpriteBatchItem::EnableClipping(fullClipRegion, dragClipRegion, *Main::spriteBatch);
        // Also ends the clipping on the early returns below. The block closes before the popup is
        // drawn, which therefore is not cut off at the list's edge.
        const ScopeGuard unclip(SpriteBatchItem::DisabledClipping);
        const auto draw = [&](const TransactionButton_Layout& button, const char* key, bool disabled, float& scale,
                              bool pressed = false) {
            // What the list hides cannot be clicked either.
            const bool hidden = !dragClipRegion.Contains(GUITransactionButton::GetRegion(button).Center());
            return GUITransactionButton::Draw(button, nullptr, GetTextValue(key), disabled || hidden, scale, pressed,
                                              PadActive());
        };

        if (_space && !inPopup && !NewItemRegion.IsEmpty()) {
            const InputState adds = draw(layout.AddGroup, "Mobile.AddPageGroupTitle", false, _addScale);
            // The caption is no button of its own. It copies the pressed and lit look of the add
            // button above it.
            GUITransactionButton::Draw(layout.AddGroupCaption, nullptr, GetTextValue("Mobile.AddPageGroupCaption"),
                                       false, _captionScale, adds == InputState::Down, false,
                                       adds == InputState::Down || adds == InputState::Over);
            if (adds == InputState::Clicked) {
                AddGroup();
                // The selection has changed, but the anchor region is still that of the row
                // selected before, so the remaining buttons wait for the next frame.
                return;
            }
        }
        // The first group on the left cannot be deleted. Open, RefreshSelected and DeleteGroup
        // itself fall back on it.
        const bool first = _placement.selectedGrouping == Profile().LeftGroupings[0];
        if (draw(layout.DeleteGroup, "Mobile.DeletePageGroup", first || inPopup, _deleteScale) == InputState::Clicked) {
            DeleteGroup();
            return;
        }
        // Stays usable and looks pressed while the popup is open, because a second click closes
        // the popup again.
        const InputState configures =
            draw(layout.ConfigureGroup, "Mobile.ConfigurePageGroup", false, _configureScale, inPopup);
        if (configures == InputState::Clicked) {
            _focus = Focus::Configure;
            inPopup ? _contents.Close() : _contents.Open();
        }
    }
    Gui().GUIControlsBanner->AddAction(ActionSource::MainMenu, Navigation().UIScrollAxis,
                                       GetTextValue("Mobile.MovePageGroup"));
    // Asks again rather than using inPopup, so a popup that the click above has opened or closed
    // appears or goes in this same frame.
    if (_contents.Enabled) {
        _contents.Draw(*_placement.selectedGrouping);
    }
}

// Call only while _space is set; its side and height become those of the new group.
void Editor::AddGroup() {
    const auto group = std::make_shared<Group>();
    group->Anchor = _space->left ? AnchorType::TopLeft : AnchorType::TopRight;
    group->Location = _space->position;
    Groupings& side = _space->left ? Profile().LeftGroupings : Profile().RightGroupings;
    side.Add(group);
    // FindSpaceOn takes the last group for the lowest and looks for gaps between neighbours, so a
    // side has to stay sorted from top to bottom.
    std::ranges::stable_sort(side, PageGroupPlacement::IsAbove);
    Profile().InvalidateMinResolution();
    // Set before scrolling, because UpdatePageScroll shifts its range while the focus is on the
    // add button.
    _focus = Focus::Configure;
    _placement.selectedGrouping = group;
    UpdatePageScroll();
}

void Editor::DeleteGroup() {
    // The group is on one of the two sides, and asking both saves finding out which.
    Profile().LeftGroupings.Remove(_placement.selectedGrouping);
    Profile().RightGroupings.Remove(_placement.selectedGrouping);
    Profile().InvalidateMinResolution();
    SelectEntry(0);
}

std::optional<Editor::Space> Editor::FindSpace() {
    // The side with fewer groups is tried first, and the left one on a tie. With 3 on the left and
    // 2 on the right, the right comes first.
    const bool leftFirst = Profile().RightGroupings.Count() >= Profile().LeftGroupings.Count();
    const std::optional<Space> space = FindSpaceOn(leftFirst);
    return space ? space : FindSpaceOn(!leftFirst);
}

std::optional<Editor::Space> Editor::FindSpaceOn(bool left) {
    const Groupings& side = left ? Profile().LeftGroupings : Profile().RightGroupings;
    const Groupings& others = left ? Profile().RightGroupings : Profile().LeftGroupings;
    const Point size = Layout().GeneralPageSize_Console.ToPoint();
    // Stays at the top of the screen when the side is empty, or when the right side has room above
    // its first group. The left side never uses the room above its first.
    Vector2 position;
    // Below the lowest group is preferred. With a size of 200 and a screen height of 1080, a last
    // group ending at 700 puts the new one there, since 900 is less than 1080.
    if (!side.empty() && side.Last()->GetRegion().Bottom() + size.Y < LayoutCalculator::ScreenSize().Y) {
        position.Y = ToFloat(side.Last()->GetRegion().Bottom());
    } else if (!side.empty() && (left || size.Y >= side[0]->GetRegion().Y)) {
        int above = 0;
        // Stops at the first gap that is larger than the new group. For a height of 200 and groups
        // at 0 to 200, 300 to 500 and 720 to 900, the first gap fails as 400 reaches past 300, and
        // the second fits as 700 is less than 720, giving 500.
        while (above + 1 < side.Count() &&
               side[above]->GetRegion().Bottom() + size.Y >= side[above + 1]->GetRegion().Y) {
            above++;
        }
        if (above + 1 == side.Count()) {
            return std::nullopt;
        }
        position.Y = ToFloat(side[above]->GetRegion().Bottom());
    }

    const Point corner = LayoutCalculator::GetAnchoredPosition(
                             ControlId::Screen, left ? AnchorType::TopLeft : AnchorType::TopRight, position)
                             .ToPoint();
    // On the right the corner is the group's upper right one, so the region reaches back from it.
    // A corner at 1920 and a width of 300 start it at 1620.
    const Rectangle region(left ? corner.X : corner.X - size.X, corner.Y, size.X, size.Y);
    for (int i = 1; i < others.Count(); i++) {
        if (region.Intersects(others[i]->GetRegion())) {
            return std::nullopt;
        }
    }
    return Space{left, position};
}

// The gamepad.

GUIControllerItem* Editor::Navigate(Vector2 navigationVector) {
    // Only the direction counts, so one call moves by at most one step each way. What lies on top
    // takes the step first.
    const int across = SignOf(navigationVector.X);
    const int down = SignOf(navigationVector.Y);
    if (_contents.Enabled) {
        constexpr int kColumns = GUIPageGroupEdit::kColumns;
        int& entry = _contents.FocusedEntry;
        const int column = Clamp(entry % kColumns + across, 0, kColumns - 1);
        const int row = Clamp(entry / kColumns + down, 0, (_contents.EntryCount() - 1) / kColumns);
        // The last row may be short. With 4 columns and 10 entries, down from entry 7 leads to
        // cell 11, which becomes entry 9.
        entry = Min(row * kColumns + column, _contents.EntryCount() - 1);
    } else if (_templates.IsOpen()) {
        _focusedTemplate = Clamp(_focusedTemplate + down, 0, _templates.EntryCount() - 1);
    } else {
        StepThroughWindow(across, down);
    }
    // The editor is its own navigator, so the focus stays with it whichever way the stick goes.
    return this;
}

void Editor::StepThroughWindow(int across, int down) {
    const bool inList = _focus == Focus::Configure || _focus == Focus::Delete;
    // Taken before the focus changes, so that a vertical step can keep to its column: from Delete
    // to Cancel, and from Configure to Finish.
    const bool atRight = _focus == Focus::Configure || _focus == Focus::Finish;
    // Up and down walk through the groups first with the same button focused. The focus leaves the
    // list only above the first group or below the last.
    if (inList && down != 0 && SelectedItem + down >= 0 && SelectedItem + down < GroupCount()) {
        SelectEntry(SelectedItem + down);
    } else if (down > 0) {
        switch (_focus) {
        case Focus::Template:
            _focus = Focus::Scale;
            break;
        case Focus::Scale:
            _focus = Focus::Configure;
            break;
        case Focus::Configure:
        case Focus::Delete:
            // Add stands between the list and the bottom row only while there is space. Passing
            // through it loses the column, as it leads on to Finish, or back up to Configure.
            _focus = _space ? Focus::Add : atRight ? Focus::Finish : Focus::Cancel;
            break;
        case Focus::Add:
            _focus = Focus::Finish;
            break;
        default:
            break;
        }
        UpdatePageScroll();
    } else if (down < 0) {
        switch (_focus) {
        case Focus::Finish:
        case Focus::Cancel:
            _focus = _space ? Focus::Add : atRight ? Focus::Configure : Focus::Delete;
            break;
        case Focus::Add:
            _focus = Focus::Configure;
            break;
        case Focus::Configure:
        case Focus::Delete:
            _focus = Focus::Scale;
            break;
        default:
            _focus = Focus::Template;
            break;
        }
        UpdatePageScroll();
    }
    // Runs after the vertical step and so starts from the new focus. Only the two pairs that stand
    // side by side react.
    if (across > 0) {
        _focus = _focus == Focus::Cancel ? Focus::Finish : _focus == Focus::Delete ? Focus::Configure : _focus;
    } else if (across < 0) {
        _focus = _focus == Focus::Finish ? Focus::Cancel : _focus == Focus::Configure ? Focus::Delete : _focus;
    }
}

Rectangle Editor::GetSelectedItemRegion() {
    if (_contents.Enabled) {
        return _contents.EntryRegion(_contents.FocusedEntry);
    }
    if (_templates.IsOpen()) {
        return _templates.EntryRegion(_focusedTemplate);
    }
    if (_focus == Focus::Scale) {
        return GUISlider::GetRegion(Layout().UIScale);
    }
    // The space may have been taken since the focus came here, and then the add button is not
    // drawn. The focus itself moves on, not just the region.
    if (_focus == Focus::Add && !_space) {
        _focus = Focus::Finish;
    }
    // Indexed by Focus, so the order must match the enum and a new value needs an entry. Scale is
    // a slider, handled above, and leaves a null that must not be reached.
    constexpr TransactionButton_Layout InterfaceEdit_Layout::* kButtons[] = {
        &InterfaceEdit_Layout::TemplateProfileValue,
        nullptr,
        &InterfaceEdit_Layout::ConfigureGroup,
        &InterfaceEdit_Layout::DeleteGroup,
        &InterfaceEdit_Layout::AddGroup,
        &InterfaceEdit_Layout::Finish,
        &InterfaceEdit_Layout::CancelChanges};
    return GUITransactionButton::GetRegion(Layout().*kButtons[static_cast<std::size_t>(_focus)]);
}

/// Keeps the selected group in sight, or the button after the last one.
void Editor::UpdatePageScroll() {
    RefreshSelected();
    const DraggableItemGrid_Layout& grid = Layout().PageGrid;
    const Vector2 end = LayoutCalculator::GetAnchoredPosition(
        grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor, grid.DragRegionEndItemLocation);
    const float spacing = grid.ExtraElementSpacing.Y;
    // Every row above the selected one has the plain size. With a spacing of 10, rows of 60 and a
    // selected row of 100, index 4 spans 280 to 390.
    float top = (spacing + Layout().PageEntryBacking.Size.Y) * ToFloat(SelectedItem);
    float bottom = top + spacing + Layout().PageEntrySelectedBacking.Size.Y;
    // Shifts the range down by the button's height, so that the button after the row comes into
    // sight.
    if (_focus == Focus::Add) {
        top += Layout().AddGroup.overloadedSize.Y;
        bottom += Layout().AddGroup.overloadedSize.Y;
    }
    // Scrolls no further than needed. In a view 300 high, a span of 280 to 390 allows offsets from
    // 90 to 280, so 0 becomes 90 and 350 becomes 280. The top edge wins if the row is taller than
    // the view.
    ScrollOffset = Min(Max(ScrollOffset, bottom - (end.Y - FirstCell(grid).Y)), top);
}

} // namespace sod

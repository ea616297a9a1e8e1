/*
 * Draws the page on which a pad's buttons and sticks are bound to actions, and handles its input.
 * The rows are made once, in the constructor; SetCategory picks and sorts pointers to those of one
 * tab, and Draw then shows them each frame with the tabs and the main buttons. A click on a row
 * puts it in overlayEntry, and while that is set DrawOverlay polls the pad until the row captures
 * an input or the wait is cancelled. Two input blockers keep clicks from reaching what lies
 * underneath, and they have to be released when a wait or the page ends. GUIControllerMappings
 * reaches the page through the functions at the end.
 */
#include "interface/input/controller/ControllerMappingPage.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/LegacyTexts.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/controller/MappingTables.h"
#include "interface/input/controller/MappingTitles.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/ControllerMappings_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/overlays/ItemTooltip.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {
namespace {

using namespace Menus;
using Language::GetTextValue;
using Entry = GUIControllerMappingEntry;
using Requirement = ControllerActionButton::Requirement;
using Tabs = ControllerMappingsCategories_Layout;

// The button is a pointer to member, so the table can be constexpr although the layout instance is
// only looked up when drawing.
struct Tab {
    MappingCategory category;
    TransactionButton_Layout Tabs::* button;
};

// The order in which the page keys and the stick walk through the tabs. The index is also used for
// _tabScales, which holds 10 floats, so an eleventh tab needs a longer array there.
constexpr Tab TabOrder[] = {
    {MappingCategory::GeneralSettings, &Tabs::GeneralSettings},
    {MappingCategory::Exploration, &Tabs::Exploration},
    {MappingCategory::Fighting, &Tabs::Fighting},
    {MappingCategory::Miscellaneous, &Tabs::Miscellaneous},
    {MappingCategory::UI, &Tabs::UI},
    {MappingCategory::Chest, &Tabs::Chest},
    {MappingCategory::Equipment, &Tabs::Equipment},
    {MappingCategory::ShopCraft, &Tabs::ShopCraft},
    {MappingCategory::Multiplayer, &Tabs::Multiplayer},
    {MappingCategory::Map, &Tabs::Map},
};
constexpr int kTabCount = std::size(TabOrder);

ControllerMappings_Layout& Layout() {
    return Deref(ControllerMappings_Layout::Instance);
}

std::string TitleOf(MappingCategory category) {
    return sod::TitleOf(category, MobileLangID::EditControllerMappings);
}

Vector2 RowSize() {
    return {ToFloat(GUIPanel::Region(Layout().Backing).Width), Layout().PulldownTemplate.ElementSpacing};
}

// The distance from the top of one row to the top of the next: a height of 40 and an extra spacing
// of 4 give 44, so row 3 begins 132 below the first. UpdateScroll and GetSelectedItemRegion rely
// on the grid spacing its rows the same way.
float RowPitch() {
    return RowSize().Y + Layout().OptionGrid.ExtraElementSpacing.Y;
}

// The top left corner of the first row while the list is not scrolled.
Vector2 ListCorner() {
    const DraggableItemGrid_Layout& grid = Layout().OptionGrid;
    return LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

/// The shoulder button that must be held, or `Count`.
Controller::Buttons HeldModifier(const Requirement& required) {
    // The first button wins when both states are set, and only that one is shown. A requirement
    // whose state is false names no button to hold, so it falls through to the second.
    if (required != nullptr && required->state) {
        return required->Button;
    }
    return required != nullptr && required->state2 ? required->Button2 : Controller::Buttons::Count;
}

// Actions are told apart by their address, not by their binding. An action that is in neither list
// and is not Interact belongs to the general World table.
GUIControllerMappingStateTable& WorldTableOf(GUIControllerMappings& m, const ControllerActionButton* action) {
    const auto isOneOf = [action](const ButtonActions& actions) { return std::ranges::count(actions, action) != 0; };
    if (isOneOf({m.DynamicHotbar1, m.DynamicHotbar2, m.DynamicHotbar3, m.DynamicHotbar4, m.Loadout1, m.Loadout2,
                 m.Loadout3, m.LoadoutCycle})) {
        return m.WorldShared;
    }
    if (isOneOf({m.Fire, m.FireAlt, m.GrappleFire})) {
        return m.WorldInteractFallback;
    }
    return action == m.Interact ? m.WorldInteract : m.World;
}

// The first table that allows the action wins, and BaseInventory takes those that no table allows.
GUIControllerMappingStateTable& PageTableOf(GUIControllerMappings& m, ControllerActionButton* action) {
    for (const MappingTableInfo& table : MappingTables()) {
        // World tables are the business of WorldTableOf. Without this test an inventory action
        // that the world list also contains could be filed under a world table.
        if (table.allowedButtons != &GUIControllerMappings::WorldButtonMappings &&
            (m.*table.allowedButtons).Contains(action)) {
            return m.*table.live;
        }
    }
    return m.BaseInventory;
}

} // namespace

ControllerMappingPage::ControllerMappingPage(GUIControllerMappings& mappings) : _mappings(mappings) {
    CreateRows();
}

// Makes one row for each action, sticks before buttons and world before inventory. Exactly one of
// vector and button is set in a row, and the drawing code tells the two kinds apart by testing
// vector for null.
void ControllerMappingPage::CreateRows() {
    const auto add = [this](GUIControllerMappingStateTable& table, ControllerActionVector* vector,
                            ControllerActionButton* button) {
        // A deque does not move its elements when it grows at the end, and no row is ever taken
        // out, so _categorySettings and overlayEntry can point into it for as long as the page
        // lives.
        Entry& entry = _allSettings.emplace_back();
        entry.Table = &table;
        entry.vector = vector;
        entry.button = button;
        // Fills in the category and the sort order from the layout, by the row's id; SetCategory
        // filters and sorts by them.
        Layout().Categories.GetCategorySetup(entry.Id(), entry.Category, entry.SortOrder);
    };
    for (ControllerActionVector* vector : _mappings.WorldAxisMappings) {
        add(_mappings.World, vector, nullptr);
    }
    for (ControllerActionButton* button : _mappings.WorldButtonMappings) {
        add(WorldTableOf(_mappings, button), nullptr, button);
    }
    for (ControllerActionVector* vector : _mappings.InventoryAxisMappings) {
        add(_mappings.BaseInventory, vector, nullptr);
    }
    for (ControllerActionButton* button : _mappings.InventoryButtonMappings) {
        add(PageTableOf(_mappings, button), nullptr, button);
    }
}

// Leaves the selection and the scroll offset as they are. A tab change calls Activate afterwards
// to reset them, and GetSelectedItemRegion corrects an index that the new list is too short for.
void ControllerMappingPage::SetCategory(MappingCategory category) {
    Selected = category;
    _categorySettings.Clear();
    for (Entry& entry : _allSettings) {
        if (entry.Category == category) {
            _categorySettings.Add(&entry);
        }
    }
    // Stable, so rows with an equal SortOrder keep the order in which CreateRows made them.
    std::ranges::stable_sort(_categorySettings, {}, &Entry::SortOrder);
}

void ControllerMappingPage::Draw() {
    if (TakeFocus(*this)) {
        Navigation().UpdateCursorPosition();
    }
    // Taken once for the whole frame. A row that is clicked further down sets overlayEntry, but
    // its overlay is first drawn, and first looks for an input, in the next frame.
    Entry* const waiting = overlayEntry;
    // While a row waits, escape belongs to DrawOverlay, where it ends the wait and not the page.
    if (waiting == nullptr && EscapeReleased()) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        _mappings.Enabled = false;
    }
    _mappings.performingBinding = waiting != nullptr;
    // Keeps the list from being dragged for one frame longer than the wait: the last waiting frame
    // sets 2, the next counts down to 1 and is still locked, and the one after reaches 0.
    disableScroll = waiting != nullptr ? 2 : Max(disableScroll - 1, 0);

    ControllerMappings_Layout& layout = Layout();
    for (const Panel_Layout* panel : {&layout.Backing, &layout.MenuDivider, &layout.MenuDivider2}) {
        GUIPanel::Draw(*panel);
    }
    // Rows that have scrolled under the tabs or the buttons must not take their clicks.
    GainFocus();
    const auto drawRow = [this](const ItemGrid_Layout&, int index, Vector2 position, float) {
        DrawRow(*_categorySettings[index], TruncatedRectangle(position, RowSize()));
    };
    GUIDraggableItemGrid::Draw(
        layout.OptionGrid, [](int) { return 1.0f; }, {}, drawRow, _categorySettings.Count(), ScrollOffset,
        ScrollMomentum, ScrollDragging, DragOffset, RowSize(), false, true, disableScroll > 0);

    RestartBatch();
    GUIStringButton::DrawButton(layout.Title, TitleOf(Selected), titleScale);
    GUIPanel::RegisterPickingRegion(layout.Backing);
    // The page's own tabs and buttons lie in the very area that this blocker covers, so it is off
    // while they are drawn and on again afterwards for the rows.
    _categoriesBlocker.SetActive(false);
    DrawCategories();
    DrawMainButtons();
    _categoriesBlocker.SetActive(true);
    // The wait may have ended since the frame began, for instance through IsOverOptions, and then
    // there is nothing left to draw.
    if (waiting != nullptr && waiting == overlayEntry) {
        RestartBatch();
        DrawOverlay(*waiting);
    }
    // Escape, Close and the reset clear Enabled during the frame; the blocker must not outlast the
    // page.
    if (!_mappings.Enabled) {
        LooseFocus();
    }
}

void ControllerMappingPage::DrawRow(Entry& entry, Rectangle region) {
    // The waiting row is left out here and only its place is noted, which keeps overlayRegion up
    // to date. DrawOverlay draws it later, above the other rows.
    if (&entry == overlayEntry) {
        overlayRegion = region;
        return;
    }
    const ControllerMappingEntry_Layout& row = Layout().PulldownTemplate;
    // All rows share one template, so the region has to be set before any part of the row is
    // drawn.
    ControlAnchor::SetGridItemRegion(region);
    const bool clicked = DrawButton(row.PulldownButton, "", entry.scale, false, PadActive());
    GUIString::Draw(row.PulldownTitle, GetTextValue("ControllerMappings." + entry.Id()));
    DrawBinding(entry);

    // The release that has just made a binding must not open the row again, and only a pad has something to bind.
    const bool counts = clicked && Entry::LastButtonMapped != XNAEmberRunner::_frame - 1;
    // A binding made in frame 100 voids a click in frame 101; in frame 102 clicks count again.
    if (counts && overlayEntry == nullptr && PadActive()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        overlayEntry = &entry;
        overlayRegion = region;
        // Stays registered until CloseOptions, and covers the whole screen because IsOverOptions
        // pays no heed to the point.
        _optionsBlocker.Register([this](Vector2) { return IsOverOptions(); });
    }
}

void ControllerMappingPage::DrawBinding(Entry& entry) {
    using GUIControllerInputButton::GetAxisTexureInformation;
    ControllerMappingEntry_Layout& row = Layout().PulldownTemplate;
    const bool bound = entry.vector != nullptr ? entry.vector->HasMappingExcludeLinked() : entry.HasMapping();
    if (!bound) {
        GUIString::Draw(row.Unbound, GetTextValue("Mobile.UnboundControl"));
        return;
    }

    Rectangle cell;
    Texture2D* glyph = nullptr;
    Requirement required;
    if (entry.vector != nullptr) {
        required = entry.vector->RequiredStateExcludeLinked();
        // A stick is shown by the first axis of its X action alone, with a threshold of 0. A
        // button that is bound to an axis passes the threshold of its binding instead.
        glyph = GetAxisTexureInformation(GUIControlsBanner::FromAxis(entry.vector->X->FirstEntry().Axis0, 0), cell);
    } else {
        const ControllerActionButton::Entry& input = entry.button->FirstEntry();
        required = input.RequiredState;
        glyph = input.MappingType == ControllerActionButton::Entry::Kind::Button
                    ? GUIControllerInputButton::GetButtonTexureInformation(GUIControlsBanner::FromButton(input.Button),
                                                                           cell)
                    : GetAxisTexureInformation(GUIControlsBanner::FromAxis(input.Axis0, input.Threshold), cell);
    }

    const Controller::Buttons modifier = HeldModifier(required);
    const bool modified = modifier != Controller::Buttons::Count;
    // A binding with a modifier uses a second layout. Since the rows share it, its LinkedControl
    // is written anew for each such row before drawing.
    TransactionButton_Layout& action = modified ? row.ActionMultiple : row.Action;
    if (modified) {
        action.LinkedControl = GUIControlsBanner::FromButton(modifier);
    }
    // The button only displays the binding, so its pad input is switched off until this function
    // returns.
    const ScopedValue showOnly(GUITransactionButton::disableControllerInput, true);
    GUITransactionButton::Draw(action, glyph, cell, "", false, entry.buttonScale, std::nullopt, false, modified);
}

// Draws the waiting row over the greyed page and decides how the wait ends: by escape, by the
// cancel button, by the player leaving the pad, or by a captured input. If none of these happens,
// the wait goes on in the next frame.
void ControllerMappingPage::DrawOverlay(Entry& entry) {
    ControllerMappingEntry_Layout& row = Layout().PulldownTemplate;
    // Lifted so that the cancel button can be clicked, and set again below before anything may
    // unregister it.
    _optionsBlocker.SetActive(false);
    ControlAnchor::SetGridItemRegion(overlayRegion);
    GUIPanel::Draw(row.PulldownGreyout);
    GUITransactionButton::Draw(row.PulldownButton, nullptr, "", false, entry.scale, true, PadActive());
    DrawRequest(row.PulldownTitle, entry.vector != nullptr ? "Mobile.MoveStick" : "Mobile.PressButton",
                "ControllerMappings." + entry.Id(), row.Cancel);
    const bool cancels = DrawActionButton(Navigation().Settings, row.Cancel,
                                          Lang::mobile[MobileLangID::RebindCancel].Value(), _cancelScale);
    _optionsBlocker.SetActive(true);

    const ControllerDevice* pad = ControllerActionManager::Instance->ActiveController();
    if (EscapeReleased()) {
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        CloseOptions();
    } else if (cancels || !PadActive()) {
        CloseOptions();
    } else if (pad != nullptr && entry.Capture(_mappings, *pad)) {
        CloseOptions();
        ItemTooltip::InvalidateTooltips();
        // The captured binding has to be loaded and the configuration refreshed before it counts,
        // just as after a clear in DrawMainButtons.
        _mappings.LoadMappingValues();
        _mappings.RefreshConfigurationState();
    }
}

// Can be called at any time: without a waiting row it does nothing, so the sound and the release
// of the blocker happen once for each wait.
void ControllerMappingPage::CloseOptions() {
    if (std::exchange(overlayEntry, nullptr) != nullptr) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        _optionsBlocker.Unregister();
        _mappings.performingBinding = false;
    }
}

// Asked by _optionsBlocker. It also ends the wait once the settings menu is hidden, when Draw may
// no longer run to do so; the blocker is then unregistered from within its own callback.
bool ControllerMappingPage::IsOverOptions() {
    if (Gui().GUISettings->Visible()) {
        return true;
    }
    CloseOptions();
    return false;
}

// The index in TabOrder, such as 2 for Fighting. A category that has no tab would give kTabCount,
// which is no valid index, so a category passed to SetCategory needs an entry there.
int ControllerMappingPage::SelectedTab() const {
    return ToInt(std::ranges::find(TabOrder, Selected, &Tab::category) - TabOrder);
}

void ControllerMappingPage::DrawCategories() {
    if (overlayEntry == nullptr) {
        AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
        AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    }
    GUIPanel::Draw(Layout().Categories.Backing);
    // The rows are replaced first, and Activate then moves the focus to the first of them and
    // scrolls it into view.
    const auto turnTo = [this](MappingCategory category) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        SetCategory(category);
        Activate();
    };
    // Zero while a row waits, so that the page buttons can themselves be bound. Pressing both at
    // once cancels out.
    const int turn = overlayEntry != nullptr ? 0 : Navigation().NextPagePressed() - Navigation().PreviousPagePressed();
    if (turn != 0) {
        // Wraps at both ends: from tab 9 a step on gives (9 + 1 + 10) % 10 = 0, and from tab 0 a
        // step back gives (0 - 1 + 10) % 10 = 9. The added count keeps the remainder from being
        // negative.
        turnTo(TabOrder[(SelectedTab() + turn + kTabCount) % kTabCount].category);
    }
    for (int i = 0; i < kTabCount; i++) {
        const Tab& tab = TabOrder[i];
        if (GUITransactionButton::Draw(Layout().Categories.*tab.button, nullptr, TitleOf(tab.category), false,
                                       _tabScales[i], tab.category == Selected, PadActive()) == InputState::Clicked) {
            turnTo(tab.category);
        }
    }
}

// _selectedItem is a tab index while a tab has the focus, hence the test of selectedControl first.
// The range check covers an empty category.
Entry* ControllerMappingPage::SelectedRow() const {
    return selectedControl == Controls::Element && _categorySettings.IndexInRange(_selectedItem)
               ? _categorySettings[_selectedItem]
               : nullptr;
}

// Every button here is disabled while a row waits, since the press that is to be bound could be
// one of their own.
void ControllerMappingPage::DrawMainButtons() {
    ControllerMappings_Layout& layout = Layout();
    const bool waiting = overlayEntry != nullptr;
    const auto clicked = [&](LinkedControlType control, TransactionButton_Layout& button, int text, float& scale,
                             bool disabled) {
        return DrawActionButton(UIAction(control), button, Lang::mobile[text].Value(), scale, disabled);
    };
    // Clearing the release keeps the same click from working something else that is drawn later.
    const auto consumeClick = [] {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        Main::mouseLeftRelease() = false;
    };

    if (clicked(LinkedControlType::Action2, layout.Close, MobileLangID::ApplyChanges, SaveAndCloseButtonScale,
                waiting)) {
        Main::mouseLeftRelease() = false;
        _mappings.Enabled = false;
    }
    if (clicked(LinkedControlType::Action4, layout.ResetSettings, MobileLangID::RestoreControls,
                ResetSettingsButtonScale, waiting)) {
        consumeClick();
        _mappings.RestoreBackup();
        _mappings.Enabled = false;
    }

    Entry* row = SelectedRow();
    // Clearing and editing need a row in focus and a pad, so without them the button and the hint
    // are left out. A row that has no binding merely disables the clear button.
    if (row == nullptr || !ControllerActionManager::AnyControllerConnected()) {
        return;
    }
    if (clicked(LinkedControlType::Action3, layout.Clear, MobileLangID::ClearMapping, ResetSettingsButtonScale,
                !row->HasMapping() || waiting || !PadActive())) {
        consumeClick();
        row->RemoveBinding();
        _mappings.LoadMappingValues();
        _mappings.RefreshConfigurationState();
    }
    if (!waiting) {
        AddHint(UIAction(LinkedControlType::Action1), "Mobile.EditMapping");
    }
}

// Called every frame, but registers only when the blocker is not there yet.
void ControllerMappingPage::GainFocus() {
    if (!_categoriesBlocker.Exists()) {
        _categoriesBlocker.Register([this](Vector2 point) { return IsOverCategories(point); });
    }
}

// Covers the tabs and everything from the top of the lower divider downwards. It is false during a
// wait, when _optionsBlocker covers the whole screen anyway, and it removes the blocker once the
// page is no longer shown.
bool ControllerMappingPage::IsOverCategories(Vector2 point) {
    if (!Gui().GUISettings->Visible() || !_mappings.Enabled) {
        LooseFocus();
        return false;
    }
    return overlayEntry == nullptr && (GUIPanel::IsCursorOver(point, Layout().Categories.Backing) ||
                                       point.Y >= ToFloat(GUIPanel::Region(Layout().MenuDivider2).Y));
}

void ControllerMappingPage::Activate() {
    selectedControl = Controls::Element;
    _selectedItem = 0;
    UpdateScroll();
}

// Returns the page itself in every case, so the focus moves only among the tabs, the rows and the
// two buttons. During a wait nothing moves.
GUIControllerItem* ControllerMappingPage::Navigate(Vector2 navigationVector) {
    const int across = SignOf(navigationVector.X);
    const int down = SignOf(navigationVector.Y);
    const auto select = [this](Controls control, int item) {
        selectedControl = control;
        _selectedItem = item;
    };
    if (overlayEntry != nullptr) {
        return this;
    }

    // This is -1 for an empty category; a step down from item 0 then gives 1, which is past it,
    // and goes on to Back.
    const int lastRow = _categorySettings.Count() - 1;
    if (selectedControl == Controls::Tab) {
        // Moving along the tabs stops at the ends and does not turn the page; only the focus
        // moves.
        down > 0 ? select(Controls::Element, 0)
                 : select(Controls::Tab, Clamp(_selectedItem + across, 0, kTabCount - 1));
    } else if (selectedControl != Controls::Element) {
        // From the buttons, up leads to the last row, left to Reset and right to Back.
        if (down < 0) {
            select(Controls::Element, lastRow);
        } else if (across != 0) {
            select(across < 0 ? Controls::Reset : Controls::Back, 0);
        }
    } else if (_selectedItem + down < 0) {
        select(Controls::Tab, SelectedTab());
    } else if (_selectedItem + down > lastRow) {
        select(Controls::Back, 0);
    } else {
        _selectedItem += down;
    }
    if (down != 0 && selectedControl == Controls::Element) {
        UpdateScroll();
    }
    return this;
}

// Scrolls no further than needed to show the selected row whole. With a pitch of 40 and a view of
// 200, row 7 starts at 280, so the offset must lie between 280 + 40 - 200 = 120 and 280: 0 becomes
// 120, 300 becomes 280, and 150 stays.
void ControllerMappingPage::UpdateScroll() {
    const DraggableItemGrid_Layout& grid = Layout().OptionGrid;
    const Vector2 end = LayoutCalculator::GetAnchoredPosition(
        grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor, grid.DragRegionEndItemLocation);
    const float top = ToFloat(_selectedItem) * RowPitch();
    ScrollOffset = Min(Max(ScrollOffset, top + RowPitch() - (end.Y - ListCorner().Y)), top);
}

Rectangle ControllerMappingPage::GetSelectedItemRegion() {
    if (overlayEntry != nullptr) {
        return overlayRegion;
    }
    switch (selectedControl) {
    case Controls::Tab:
        return GUITransactionButton::GetRegion(Layout().Categories.*TabOrder[_selectedItem].button);
    case Controls::Reset:
        return GUITransactionButton::GetRegion(Layout().ResetSettings);
    case Controls::Back:
        return GUITransactionButton::GetRegion(Layout().Close);
    default:
        break;
    }
    if (_categorySettings.empty()) {
        return {};
    }
    // SetCategory may have put in a shorter list without touching the selection.
    if (!_categorySettings.IndexInRange(_selectedItem)) {
        _selectedItem = 0;
        UpdateScroll();
    }
    // With a pitch of 40 and an offset of 120, row 7 lies 280 - 120 = 160 below the list's corner.
    // The height includes the spacing to the next row.
    return TruncatedRectangle(ListCorner() + Vector2(0.0f, ToFloat(_selectedItem) * RowPitch() - ScrollOffset),
                              {RowSize().X, RowPitch()});
}

// Made on first use. The constructor reads the action lists and the rows are not made again, so
// the lists have to be filled by then.
ControllerMappingPage& GUIControllerMappings::Page() {
    if (!_page) {
        _page = std::make_shared<ControllerMappingPage>(*this);
    }
    return *_page;
}

void GUIControllerMappings::SetCategory(MappingCategory category) {
    Page().SetCategory(category);
}

void GUIControllerMappings::Draw() {
    Page().Draw();
}

void GUIControllerMappings::Close() {
    Enabled = false;
    // A page that was never shown has no wait and no blocker to release, so it is not created
    // here.
    if (_page) {
        _page->CloseOptions();
        _page->LooseFocus();
    }
}

} // namespace sod

/*
 * Draws and runs the settings page on which a user's keys are changed, and defines the methods of
 * GUIKeyboardMappings that hand over to it. Each row stands for one binding and writes it in place
 * through Binding, so a change takes effect at once, and the backup kept in the rows is what
 * undoes it. Clicking a row sets overlayEntry, the page's mode switch: while it is set, Draw shows
 * the overlay and waits for a key, and paging, the main buttons and navigation stand still.
 */
#include "interface/input/keyboard/KeyboardMappingPage.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/KeyNames.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/MappingTitles.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/menus/MenuControls.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUIStringButton.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using GUITransactionButton::InputState;
using Tabs = KeyboardMappingsCategories_Layout;

struct Tab {
    MappingCategory category;
    TransactionButton_Layout Tabs::* button;
};

// Paging and navigation along the tabs follow this order, and _tabScales is indexed by it.
constexpr Tab TabOrder[] = {
    {MappingCategory::GeneralSettings, &Tabs::GeneralSettings},
    {MappingCategory::Exploration, &Tabs::Exploration},
    {MappingCategory::Fighting, &Tabs::Fighting},
    {MappingCategory::Miscellaneous, &Tabs::Miscellaneous},
    {MappingCategory::Map, &Tabs::Map},
};
constexpr int kTabCount = std::size(TabOrder);

/// From left to right.
constexpr TransactionButton_Layout KeyboardMappings_Layout::* kMainButtons[] = {
    &KeyboardMappings_Layout::ResetSettings, &KeyboardMappings_Layout::Defaults, &KeyboardMappings_Layout::Close};
// This is Close, where moving down past the last row lands.
constexpr int kLastMainButton = 2;

KeyboardMappings_Layout& Layout() {
    return Deref(KeyboardMappings_Layout::Instance);
}

GUIControllerNavigationController& Navigation() {
    return *GUIInstance::Active->GUIControllerNavigationController;
}

ControllerActionButton* ActionOf(const TransactionButton_Layout& button) {
    return Navigation().UIAction[static_cast<int>(button.LinkedControl)];
}

InputState DrawButton(TransactionButton_Layout& button, ControllerActionButton* action, int text, bool disabled,
                      float& scale) {
    return GUITransactionButton::DrawWithBanner(ActionSource::MainMenu, action, button, nullptr,
                                                Lang::mobile[text].Value(), disabled, scale, false, true, false, false,
                                                true, true);
}

void RestartBatch() {
    // Ending the batch flushes what has been drawn, so whatever follows lies on top of it.
    Main::spriteBatch->End();
    Main::spriteBatch->Begin();
}

void ConsumeClick() {
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Main::mouseLeftRelease() = false;
}

Vector2 RowSize() {
    return {ToFloat(GUIPanel::Region(Layout().Backing).Width), Layout().PulldownTemplate.ElementSpacing};
}

float RowPitch() {
    return RowSize().Y + Layout().OptionGrid.ExtraElementSpacing.Y;
}

constexpr int kMargin = 8;

/// What they do, the camera's and the frame rate's keys too, is on no page, so nobody could give it another key.
constexpr KeyCode kFixedKeys[] = {KeyCode::Escape, KeyCode::F4, KeyCode::F10};

/// The label's scale, less whatever it takes for the text to stay clear of the button's edges.
float FittedScale(const String_Layout& label, const std::string& text, Rectangle button) {
    // Both margins come off, so a button 120 wide leaves 104 for the text.
    return label.GetFont().ScaleToFit(text, label.Scale, ToFloat(button.Width - 2 * kMargin));
}

Vector2 ListCorner() {
    const DraggableItemGrid_Layout& grid = Layout().OptionGrid;
    return LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
}

} // namespace

KeyboardMappingPage::KeyboardMappingPage(GUIKeyboardMappings& keys) : _keys(keys) {
    const auto add = [this](ControllerActionButton* action, const std::string& id, int index, std::string_view suffix) {
        constexpr std::string_view kPrefix = "Keyboard";
        // Turns an id such as KeyboardJump into the text key KeyboardMappings.Jump; a movement row
        // also gets its suffix, as in KeyboardMappings.MovementAxis_X_0. The prefix is cut by
        // length alone, so every id has to start with it.
        GUIKeyboardMappingEntry entry{action, index,
                                      fmt::format("KeyboardMappings.{}{}", id.substr(kPrefix.size()), suffix)};
        Layout().Categories.GetCategorySetup(id, index, entry.Category, entry.SortOrder);
        _allSettings.Add(std::move(entry));
    };
    // The running index is the one MovementKey takes, so the suffixes have to stay in the order
    // left, right, up, down. These rows carry no action, just the index.
    int index = 0;
    for (const std::string_view suffix : {"_X_0", "_X_1", "_Y_0", "_Y_1"}) {
        add(nullptr, keys.MovementAxis->Id, index++, suffix);
    }
    for (ControllerActionButton* action : keys.AllButtonMappings) {
        if (action != keys.LeftPageCycle && action != keys.RightPageCycle) {
            add(action, action->Id, 0, "");
        }
    }

    GUIInputRegionManager& regions = *GUIInputRegionManager::Instance;
    _categoriesBlocker = regions.RegisterPickingInterceptor([this](Vector2 point) { return IsOverCategories(point); });
    _optionsBlocker = regions.RegisterPickingInterceptor([this](Vector2) { return IsOverOptions(); });
}

void KeyboardMappingPage::SetCategory(MappingCategory category) {
    Selected = category;
    _categorySettings.Clear();
    for (GUIKeyboardMappingEntry& entry : _allSettings) {
        if (entry.Category == category) {
            // These pointers go into _allSettings, which is filled in the constructor and must not
            // grow or be reordered afterwards.
            _categorySettings.Add(&entry);
        }
    }
    _categorySettings.Sort([](const auto* a, const auto* b) { return a->SortOrder < b->SortOrder; });
}

void KeyboardMappingPage::Draw() {
    // True on the first frame after another item held the focus; the selection then starts again
    // at the first row.
    if (std::exchange(Navigation().CurrentNavigationItem, this) != this) {
        Activate();
        Navigation().UpdateCursorPosition();
    }
    KeyboardMappings_Layout& layout = Layout();
    // Taken before the rows are drawn. A row clicked in this frame sets overlayEntry later, so its
    // overlay starts in the next frame, and the click that opened it is not taken for a key.
    GUIKeyboardMappingEntry* const waiting = overlayEntry;
    _keys.performingBinding = waiting != nullptr;
    // Scrolling stays off for one more frame after the overlay closes: the value is 2 while it is
    // open, then 1, then 0.
    disableScroll = waiting != nullptr ? 2 : Max(disableScroll - 1, 0);
    for (const Panel_Layout* panel : {&layout.Backing, &layout.MenuDivider, &layout.MenuDivider2}) {
        GUIPanel::Draw(*panel);
    }

    // Rows that have scrolled under the tabs or the buttons must not take their clicks.
    _categoriesBlocker->Active = true;
    const auto drawRow = [this](const ItemGrid_Layout&, int index, Vector2 position, float) {
        DrawRow(*_categorySettings[index], TruncatedRectangle(position, RowSize()));
    };
    GUIDraggableItemGrid::Draw(
        layout.OptionGrid, [](int) { return 1.0f; }, {}, drawRow, _categorySettings.Count(), ScrollOffset,
        ScrollMomentum, ScrollDragging, DragOffset, RowSize(), false, true, disableScroll > 0);
    // Off again before the tabs and buttons are drawn, or it would block their own clicks.
    _categoriesBlocker->Active = false;

    RestartBatch();
    GUIStringButton::DrawButton(layout.Title, TitleOf(Selected, MobileLangID::EditKeyboardMappings), titleScale);
    GUIPanel::RegisterPickingRegion(layout.Backing);
    DrawCategories();
    DrawMainButtons();
    if (waiting != nullptr && waiting == overlayEntry) {
        RestartBatch();
        DrawOverlay(*waiting);
    }
    // Comes last, so that everything drawn above still saw the flag. It drops once the left button
    // is up and mouseLeftRelease is set.
    ignoreClick &= Main::mouseLeft() || !Main::mouseLeftRelease();
}

void KeyboardMappingPage::DrawRow(GUIKeyboardMappingEntry& entry, Rectangle region) {
    // The waiting row is left out here, and DrawOverlay draws it on top of the others in the
    // region noted now.
    if (&entry == overlayEntry) {
        overlayRegion = region;
        return;
    }
    ControllerMappingEntry_Layout& row = Layout().PulldownTemplate;
    ControlAnchor::SetGridItemRegion(region);
    const InputState state = GUITransactionButton::Draw(row.PulldownButton, nullptr, "", false, entry.scale);
    GUIString::Draw(row.PulldownTitle, Language::GetTextValue(entry.localisationId));
    if (const KeyCode key = entry.Binding(_keys); key != KeyCode::None) {
        const std::string name = Language::GetKeyName(key);
        String_Layout& label = row.Action.Label;
        // The label belongs to the layout that all rows share, so the fitted scale holds for this
        // block alone.
        const ScopedValue fitted(label.Scale, FittedScale(label, name, GUITransactionButton::GetRegion(row.Action)));
        GUITransactionButton::Draw(row.Action, nullptr, name, false, entry.buttonScale);
    } else {
        GUIString::Draw(row.Unbound, Language::GetTextValue("Mobile.UnboundControl"));
    }

    // A click that has just bound a mouse button or left the overlay must not open a row as well,
    // hence ignoreClick.
    if (state == InputState::Clicked && !ignoreClick && overlayEntry == nullptr) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        overlayEntry = &entry;
        overlayRegion = region;
        _optionsBlocker->Active = true;
    }
}

void KeyboardMappingPage::DrawOverlay(GUIKeyboardMappingEntry& entry) {
    ControllerMappingEntry_Layout& row = Layout().PulldownTemplate;
    // While a row waits, the blocker covers every point. It is lifted for the overlay's own
    // controls and put back after them.
    _optionsBlocker->Active = false;
    ControlAnchor::SetGridItemRegion(overlayRegion);
    GUIPanel::Draw(row.PulldownGreyout);
    GUITransactionButton::Draw(row.PulldownButton, nullptr, "", false, entry.scale, true);
    DrawRequest(row.PulldownTitle, "Mobile.PressKey", entry.localisationId, Layout().Clear);
    const InputState cancel =
        DrawButton(row.Cancel, Navigation().Settings, MobileLangID::RebindCancel, false, _overlayScales[0]);
    const InputState clear =
        DrawButton(Layout().Clear, ActionOf(Layout().Clear), MobileLangID::ClearMapping, false, _overlayScales[1]);
    _optionsBlocker->Active = true;
    const bool overButtons = cancel != InputState::None || clear != InputState::None;

    if (cancel == InputState::Clicked) {
        CloseOptions(true);
    } else if (clear == InputState::Clicked) {
        ConsumeClick();
        entry.Binding(_keys) = KeyCode::None;
        CloseOptions(false);
    } else if (GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(row.PulldownButton))) {
        // Whoever clicks elsewhere wants out, and would miss the button that uses items.
        ignoreClick = true;
        CloseOptions(true);
    } else {
        // A click inside the row gets here too, which is how the left mouse button can be bound.
        CaptureKey(entry, overButtons);
    }
}

void KeyboardMappingPage::CaptureKey(GUIKeyboardMappingEntry& entry, bool overButtons) {
    // Escape cancels as it comes up, or its release would close the page as well.
    if (KeyboardInput::GetKeyUp(KeyCode::Escape)) {
        _keys.DisableEscapeKeyUsage();
        CloseOptions(true);
        return;
    }
    const auto keys = AllKeyCodes();
    // If several keys go down in one frame, the first in the order of AllKeyCodes is taken.
    const auto pressed = std::ranges::find_if(keys, KeyboardInput::GetKeyDown);
    // A fixed key leaves the page waiting. A left press over Cancel or Clear belongs to that
    // button and is not a choice of key.
    if (pressed == keys.end() || std::ranges::count(kFixedKeys, *pressed) > 0 ||
        (*pressed == KeyCode::Mouse0 && overButtons)) {
        return;
    }
    // Clearing has to come first, or it would wipe the new binding too. With the defaults, giving
    // E to Jump takes it from GrappleFire, which is left without a key.
    _keys.ClearBinding(*pressed);
    // Cancel is drawn with this action, so the press just taken must not trigger it as well.
    Navigation().Settings->DisableUnitlClear = true;
    entry.Binding(_keys) = *pressed;
    ignoreClick = true;
    CloseOptions(true);
}

void KeyboardMappingPage::CloseOptions(bool withSound) {
    if (withSound) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    // Also runs when nothing is waiting, as from GUIKeyboardMappings::Close, and then changes
    // nothing here.
    overlayEntry = nullptr;
    _optionsBlocker->Active = false;
    _keys.performingBinding = false;
}

int KeyboardMappingPage::SelectedTab() const {
    // For a category without a tab, find returns the end, index 5, which the remainder turns into
    // the first tab.
    return ToInt(std::ranges::find(TabOrder, Selected, &Tab::category) - TabOrder) % kTabCount;
}

void KeyboardMappingPage::DrawCategories() {
    if (overlayEntry == nullptr) {
        Menus::AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
        Menus::AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    }

    const int step = overlayEntry != nullptr              ? 0
                     : Navigation().NextPagePressed()     ? 1
                     : Navigation().PreviousPagePressed() ? -1
                                                          : 0;
    if (step != 0) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        // Adding the count keeps the sum from going negative: a step back from tab 0 gives (0 - 1
        // + 5) % 5 = 4, the last tab.
        SetCategory(TabOrder[(SelectedTab() + step + kTabCount) % kTabCount].category);
        Activate();
    }

    for (int i = 0; i < kTabCount; i++) {
        const Tab& tab = TabOrder[i];
        if (GUITransactionButton::Draw(Layout().Categories.*tab.button, nullptr,
                                       TitleOf(tab.category, MobileLangID::EditKeyboardMappings), false, _tabScales[i],
                                       tab.category == Selected) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            SetCategory(tab.category);
            // The old index could lie past the end of the new list, so it goes back to 0; with the
            // focus on the tabs it follows the click.
            _selectedItem = selectedControl == Controls::Tab ? i : 0;
        }
    }
}

void KeyboardMappingPage::DrawMainButtons() {
    KeyboardMappings_Layout& layout = Layout();
    const bool waiting = overlayEntry != nullptr || ignoreClick;
    const auto clicked = [&](TransactionButton_Layout& button, int text, int index) {
        return DrawButton(button, ActionOf(button), text, waiting, _mainButtonScales[index]) == InputState::Clicked;
    };

    const bool escaped = !waiting && KeyboardInput::GetKeyUp(KeyCode::Escape);
    if (escaped) {
        _keys.DisableEscapeKeyUsage();
    }
    if (clicked(layout.Close, MobileLangID::ApplyChanges, 0) || escaped) {
        Main::mouseLeftRelease() = false;
        // Closing keeps the changes, which are already in the actions.
        _keys.Close();
    }
    if (clicked(layout.ResetSettings, MobileLangID::RestoreControls, 1)) {
        ConsumeClick();
        _keys.RestoreBackup();
        _keys.Close();
    }
    if (clicked(layout.Defaults, MobileLangID::ResetSettings, 2)) {
        ConsumeClick();
        // The page stays open, so the defaults can still be undone with the button above.
        _keys.LoadDefaults();
    }
    if (!waiting && ControllerActionManager::AnyControllerConnected() && selectedControl == Controls::Element &&
        _categorySettings.IndexInRange(_selectedItem)) {
        GUIInstance::Active->GUIControlsBanner->AddAction(ActionSource::MainMenu, ActionOf(layout.EditMapping),
                                                          Lang::mobile[MobileLangID::EditMapping].Value());
    }
}

bool KeyboardMappingPage::IsOverCategories(Vector2 point) const {
    // Covers the backing of the tabs and everything from the second divider down.
    return GUIPanel::IsCursorOver(point, Layout().Categories.Backing) ||
           point.Y >= ToFloat(GUIPanel::Region(Layout().MenuDivider2).Y);
}

bool KeyboardMappingPage::IsOverOptions() {
    // If the page was disabled while a row waited, Draw may no longer run to lift this blocker. So
    // it shuts itself off when asked about a point, and lets the point through.
    if (!_keys.Enabled) {
        CloseOptions(true);
    }
    return _keys.Enabled;
}

void KeyboardMappingPage::Activate() {
    selectedControl = Controls::Element;
    _selectedItem = 0;
    UpdateScroll();
}

GUIControllerItem* KeyboardMappingPage::Navigate(Vector2 navigationVector) {
    // The selection is frozen while a key is awaited. Returning this keeps the focus on the page,
    // here and at the end.
    if (overlayEntry != nullptr) {
        return this;
    }
    // Tabs, rows and main buttons lie one above the other. Sideways moves act on the tabs and the
    // buttons, clamped at the ends; up and down go row by row until they leave the list. With 8
    // rows, down from row 7 gives 8, which selects Close.
    const int across = SignOf(navigationVector.X);
    const int down = SignOf(navigationVector.Y);
    const auto select = [this](Controls band, int item) {
        selectedControl = band;
        _selectedItem = item;
    };

    if (selectedControl == Controls::Tab) {
        down > 0 ? select(Controls::Element, 0)
                 : select(Controls::Tab, Clamp(_selectedItem + across, 0, kTabCount - 1));
    } else if (selectedControl == Controls::MainButton) {
        down < 0 ? select(Controls::Element, _categorySettings.Count() - 1)
                 : select(Controls::MainButton, Clamp(_selectedItem + across, 0, kLastMainButton));
    } else if (_selectedItem + down < 0) {
        select(Controls::Tab, SelectedTab());
    } else if (_selectedItem + down >= _categorySettings.Count()) {
        select(Controls::MainButton, kLastMainButton);
    } else {
        _selectedItem += down;
    }

    if (down != 0 && selectedControl == Controls::Element) {
        UpdateScroll();
    }
    return this;
}

void KeyboardMappingPage::UpdateScroll() {
    const DraggableItemGrid_Layout& grid = Layout().OptionGrid;
    const Vector2 end = LayoutCalculator::GetAnchoredPosition(
        grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor, grid.DragRegionEndItemLocation);
    const float top = ToFloat(_selectedItem) * RowPitch();
    // Scrolls no further than it takes to show the selected row. With a pitch of 50 and a window
    // of 300, row 7 spans 350 to 400, so the offset is held between 100 and 350: 0 becomes 100 and
    // 400 becomes 350. In a window lower than a row, the row's top wins.
    ScrollOffset = Min(Max(ScrollOffset, top + RowPitch() - (end.Y - ListCorner().Y)), top);
}

Rectangle KeyboardMappingPage::GetSelectedItemRegion() {
    if (overlayEntry != nullptr) {
        return overlayRegion;
    }
    if (selectedControl == Controls::Tab) {
        return GUITransactionButton::GetRegion(Layout().Categories.*TabOrder[_selectedItem].button);
    }
    if (selectedControl == Controls::MainButton) {
        return GUITransactionButton::GetRegion(Layout().*kMainButtons[_selectedItem]);
    }
    // An empty list gives the place where its first row would be.
    const int row = _categorySettings.IndexInRange(_selectedItem) ? _selectedItem : 0;
    return TruncatedRectangle(ListCorner() + Vector2(0.0f, ToFloat(row) * RowPitch() - ScrollOffset),
                              {RowSize().X, RowPitch()});
}

KeyboardMappingPage& GUIKeyboardMappings::Page() {
    // Built on first use. The constructor goes through the actions and the layout, so both have to
    // be set up by then.
    if (!_page) {
        _page = std::make_shared<KeyboardMappingPage>(*this);
    }
    return *_page;
}

void GUIKeyboardMappings::SetCategory(MappingCategory category) {
    Page().SetCategory(category);
}

void GUIKeyboardMappings::Draw() {
    Page().Draw();
}

void GUIKeyboardMappings::Backup() {
    // Takes in the rows of all categories, not just those of the one shown.
    for (GUIKeyboardMappingEntry& entry : Page()._allSettings) {
        entry.backupBinding = entry.Binding(*this);
    }
}

void GUIKeyboardMappings::RestoreBackup() {
    for (const GUIKeyboardMappingEntry& entry : Page()._allSettings) {
        entry.Binding(*this) = entry.backupBinding;
    }
}

void GUIKeyboardMappings::Close() {
    Enabled = false;
    // Without a page there is no overlay to close, and none is built for it.
    if (_page) {
        _page->CloseOptions(false);
    }
}

} // namespace sod

/*
 * Draws the bestiary page and handles its input in the same pass. RefreshEntries rebuilds the
 * filtered and sorted list from the database, and it has to run after a change to the filters, the
 * search or the order. Draw paints the list and the selected entry first, then the panels that lie
 * over them, and the Back button last. The filters, the sort orders and the loot drops each have
 * an open flag and an input blocker, and OpenPanel closes them all before it opens one. The
 * callbacks given to the grids select entries and toggle filters while the grid is being drawn.
 */
#include "interface/pages/GUIBestiary.h"

#include "base/core/ScopeGuard.h"
#include "base/utils/Strings.h"
#include "content/assets/TextureManager.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "interface/core/ControlAnchor.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/Bestiary_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/BestiaryDrawing.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"

namespace sod {

using namespace BestiaryPage;

namespace {

constexpr int kNone = -1;
// Index of the sort step that decides between entries which the selected step ranks as equal.
constexpr int kTieBreaker = 1;
// Side of the box in which a creature's picture is laid out. A cell 108 high therefore draws it at
// scale 1.5.
constexpr float kIconBox = 72;

const GUIItemGrid::GetItemScaleHandler kFullSize = [](int) { return 1.0f; };

// A label without a space comes back whole, because find then returns npos.
std::string FirstWord(const std::string& label) {
    return label.substr(0, label.find(' '));
}

bool PointerClicked() {
    return Main::mouseLeft() && Main::mouseLeftRelease();
}

} // namespace

void GUIBestiary::LoadContent() {
    for (const char* picture : {kLockedIcon, kFullStar, kEmptyStar, kTagSheet}) {
        TextureManager::Load(picture);
    }
}

// The sort and filter choices are reset before the entries are built from them. The known entries
// are counted once here, so the progress bar keeps that figure while the page is open.
void GUIBestiary::Open() {
    Enabled = true;
    SelectedSort = 0;
    SelectedDropItem = kNone;
    filterEnabled.Fill(false);
    RefreshEntries();
    unlockedEntries = Main::BestiaryDB->CountKnownEntries();
}

// The panels are closed first, which releases their input blockers. The search is dropped here,
// while the filters stay set until Open clears them.
void GUIBestiary::Close() {
    CloseFilters();
    CloseSortOrder();
    CloseLootDrops();
    if (editingSearch) {
        CloseSearchInput();
    }
    searchTerm.clear();
    searchFilter.reset();
    // With no selection, the next refresh picks an entry afresh.
    SelectedEntry = nullptr;
    SoundEngine::PlaySound(SoundID::MenuClose);
    Main::inFancyUI() = false;
    Enabled = false;
    // Reached from the inventory or the main menu, the page hides the settings as it goes.
    // Otherwise it hands back to the pause menu.
    if (OpenedFromInv || Main::gameMenu()) {
        Menus::Gui().GUISettings->SetVisible(false);
    } else {
        Menus::Gui().GUISettingsPauseMenu->Enabled = true;
    }
}

// The list.

void GUIBestiary::RefreshFilters() {
    // Works out which filters can be used and counts those switched on. It has to run before
    // PassesFilters, which relies on the count.
    const auto& filters = Main::BestiaryDB->Filters;
    filterEnabled.Resize(filters.Count());
    filterAvailable.Resize(filters.Count());
    ActiveFilterCount = 0;
    for (int i = 0; i < filters.Count(); i++) {
        // A filter becomes available once at least one known creature fits it, so an unavailable
        // one tells that nothing of its kind has been found yet.
        filterAvailable[i] = std::ranges::any_of(Main::BestiaryDB->Entries, [&](const auto& entry) {
            return filters[i]->FitsFilter(*entry) && entry->GetInfo().IsKnown();
        });
        // Switches off a filter that is not available, since the player could not do so by
        // clicking it.
        filterEnabled[i] = filterEnabled[i] && filterAvailable[i];
        ActiveFilterCount += filterEnabled[i] ? 1 : 0;
    }
}

// The enabled filters widen the list: fitting one of them is enough, and with none enabled every
// entry fits. The search narrows the result, so an entry must pass it as well.
bool GUIBestiary::PassesFilters(const BestiaryEntry& entry) const {
    const auto& filters = Main::BestiaryDB->Filters;
    bool fits = ActiveFilterCount == 0;
    for (int i = 0; i < filters.Count() && !fits; i++) {
        fits = filterEnabled[i] && filters[i]->FitsFilter(entry);
    }
    return fits && (!searchFilter || searchFilter->FitsFilter(entry));
}

// A negative result puts x first, and the tie-breaker is asked only when the selected step finds
// no difference.
int GUIBestiary::SortCompare(const BestiaryEntry& x, const BestiaryEntry& y) const {
    const auto& steps = Main::BestiaryDB->SortSteps;
    const int order = steps[SelectedSort]->Compare(x, y);
    return order != 0 ? order : steps[kTieBreaker]->Compare(x, y);
}

void GUIBestiary::RefreshEntries() {
    RefreshFilters();
    SortedEntries.Clear();
    for (const auto& entry : Main::BestiaryDB->Entries) {
        if (PassesFilters(*entry)) {
            // The stats follow the game mode, which may have changed since the last visit.
            if (auto* stats = entry->FindInfo<NPCStatsReportInfoElement>()) {
                stats->UpdateBeforeSorting();
            }
            SortedEntries.Add(entry);
        } else if (entry == SelectedEntry) {
            // An entry that has dropped out of the list cannot stay selected, so a new one is
            // chosen below.
            SelectedEntry = nullptr;
        }
    }
    // The search is added for the number on the button, and only after the entries have been
    // tested. Counted earlier, a search without filters would make the count 1, and PassesFilters
    // would then reject every entry.
    ActiveFilterCount += searchFilter ? 1 : 0;
    // Entries that tie on both steps keep their order from the database.
    std::stable_sort(SortedEntries.begin(), SortedEntries.end(),
                     [this](const auto& x, const auto& y) { return SortCompare(*x, *y) < 0; });
    if (!SelectedEntry) {
        // When nothing matches, the first entry of the database is shown, so the detail side is
        // not left without one.
        SelectedEntry = SortedEntries.empty() ? Main::BestiaryDB->Entries.First() : SortedEntries.First();
        RefreshSelectedStats();
    }
}

// Prepares the figures for the selected entry. An entry with a stats element refreshes that
// element, and one with only a creature ID gets stats of its own here. The old ones are dropped
// first, so they cannot linger beside another creature.
void GUIBestiary::RefreshSelectedStats() {
    _peacefulStats.reset();
    if (!SelectedEntry) {
        return;
    }
    if (auto* stats = SelectedEntry->FindInfo<NPCStatsReportInfoElement>()) {
        stats->Refresh();
    } else if (const auto* creature = SelectedEntry->FindInfo<NPCNetIdBestiaryInfoElement>()) {
        _peacefulStats.emplace(creature->NetId);
    }
}

void GUIBestiary::Draw() {
    if (Main::gameMenu()) {
        Close();
        return;
    }
    // A list without entries, as after a search that finds nothing, is built again on each draw.
    if (SortedEntries.empty()) {
        RefreshEntries();
    }
    Menus::RestartBatch();
    const Bestiary_Layout& layout = Layout();
    ControlAnchor::SetMainMenuPageRegion(GUIPanel::Region(layout.Backing));
    if (Menus::TakeFocus(_controllerInput)) {
        Menus::Navigation().UpdateCursorPosition();
    }

    GUIPanel::Draw(layout.Backing);
    GUIPanel::RegisterPickingRegion(layout.Backing);
    GUIPanel::Draw(layout.LeftRightSeperator);
    GUIPanel::Draw(layout.MenuSeperator);
    DrawEntryGrid();
    DrawSelectedEntry();
    DrawProgressBar();
    DrawLootDrops();
    DrawFilters();
    DrawOrders();
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue("Mobile.Bestiary"), TitleScale);
    DrawBackButton();
}

void GUIBestiary::DrawEntryGrid() {
    // Cleared on each draw and set again by NPCOver during the grid's pass, so the highlight goes
    // away when the pointer leaves the entries.
    EntryOver = kNone;
    GUIDraggableItemGrid::Draw(
        Layout().BestiaryGrid, [](int) { return Layout().BestiaryScale; }, [this](int index) { NPCOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) { NPCDraw(index, position, scale); },
        SortedEntries.Count(), ScrollOffset, _entryScroll.momentum, _entryScroll.dragging, _entryScroll.dragOffset,
        Layout().ItemBacking.Size, false, !drawLootDrops && !displayOrders);
}

/// A finger or a mouse selects as it is let go, so that it may also scroll.
void GUIBestiary::NPCOver(int index) {
    EntryOver = index;
    const bool padActive = Page::PadActive();
    if (!padActive && !Menus::PointerReleased()) {
        // With a pad, being over an entry is enough to select it. With a mouse or finger, nothing
        // happens until the release.
        return;
    }
    if (editingSearch) {
        CloseSearchInput();
    }
    if (SelectedEntry != SortedEntries[index]) {
        SelectedEntry = SortedEntries[index];
        RefreshSelectedStats();
        // The chosen drop was an index into the former entry's drops and means nothing for the new
        // one.
        SelectedDropItem = kNone;
    }
    if (!padActive) {
        // Keeps the pad's position in step, so that it carries on from the entry picked by
        // pointer.
        _controllerInput.SelectNPCEntry(index);
    }
}

void GUIBestiary::NPCDraw(int index, Vector2 position, float scale) {
    const Bestiary_Layout& layout = Layout();
    const BestiaryEntry& entry = *SortedEntries[index];
    const bool selected = SortedEntries[index] == SelectedEntry;
    const Vector2 size = layout.ItemBacking.Size * scale;
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size));
    GUIPanel::DrawAtPosition(selected ? layout.ItemSelectedBacking : layout.ItemBacking, position, size);

    const Rectangle image = GUIPanel::Region(layout.ItemImage);
    // An unknown creature shows a lock instead of its picture, but its number is drawn below
    // either way.
    if (!entry.GetInfo().IsKnown()) {
        DrawLock(image, layout.ItemLockedScale);
    } else {
        DrawPicture(*entry.Icon, image, size.Y / kIconBox, {.IsHovered = index == EntryOver && !selected},
                    {kIconBox, kIconBox});
        // Some creatures leave the batch as the world needs it.
        Menus::RestartBatch();
    }
    if (const auto* id = entry.FindInfo<NPCNetIdBestiaryInfoElement>()) {
        GUIString::DrawUnwrapped(layout.ItemId, std::to_string(id->BestiaryDisplayIndex()));
    }
}

void GUIBestiary::DrawProgressBar() const {
    const Bestiary_Layout& layout = Layout();
    const int total = Main::BestiaryDB->EntryCount();
    // With 25 of 100 entries known the fill is 0.25, and the text reads "25/100 (25%)".
    const float fill = ToFloat(unlockedEntries) / ToFloat(total);
    {
        // The setting is shared by all panels, so the extra block ends its scope as soon as the
        // bar is drawn.
        const ScopedValue smallCorners(GUIPanel::scaleEdges, true);
        GUIPanel::Draw(layout.UnlockBarBacking);
        GUIPanel::DrawHorizontalFill(layout.UnlockBarProgress, GUIPanel::Region(layout.UnlockBarBacking), fill);
    }
    GUIString::Draw(layout.UnlockProgress, fmt::format("{}/{} ({}%)", unlockedEntries, total, ToInt(fill * 100)));
}

/// Closes the list that lies over the page. False when there is none.
bool GUIBestiary::CloseOpenPanel() {
    // The result tells the caller whether the press was used up here. If it was, the page itself
    // stays open.
    if (!displayFilters && !displayOrders && !drawLootDrops) {
        return false;
    }
    Page::Tick();
    if (displayFilters) {
        CloseFilters();
    } else if (displayOrders) {
        CloseSortOrder();
    } else {
        CloseLootDrops();
    }
    return true;
}

void GUIBestiary::DrawBackButton() {
    const bool clicked = Menus::DrawActionButton(Menus::UIAction(LinkedControlType::Action2), Layout().Back,
                                                 Language::GetTextValue(MenuText::Back), BackScale);
    // A pad's back press first closes an open panel, and closes the page only when there is none.
    // A pointer click on the button leaves the page at once, even with a panel open.
    if (clicked && !(Menus::PadBackReleased() && CloseOpenPanel())) {
        Close();
    } else if (Enabled && !editingSearch && Menus::EscapeReleased()) {
        // Marks the Escape press as used before it closes anything. While the search is being
        // typed this branch is skipped, because EditSearch handles Escape itself.
        Menus::Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        if (!CloseOpenPanel()) {
            Close();
        }
    }
}

// The panels over the page.

bool GUIBestiary::PanelButtonClicked(TransactionButton_Layout& button, ControllerActionButton* action,
                                     const std::string& label, const std::string& hint, float& scale, bool isOpen) {
    bool pressed = false;
    // While another panel is open, this one's pad action is neither offered nor read, though its
    // button can still be clicked.
    const bool otherOpen = !isOpen && (displayFilters || displayOrders || drawLootDrops);
    if (!otherOpen) {
        Page::Offer(ActionSource::MainMenu, action, hint);
        pressed = Page::PadConnected() && Page::WentUp(action);
    }
    // The drawing stands first in the condition, so the button is painted even when the pad has
    // already pressed it.
    return GUITransactionButton::Draw(button, nullptr, label, false, scale, isOpen, Page::PadActive()) ==
               InputState::Clicked ||
           pressed;
}

void GUIBestiary::OpenPanel(bool& panel) {
    Page::Tick();
    // Read before the panels are closed, because panel refers to one of the flags they clear. An
    // open panel gives false here and stays closed, so its own button also shuts it.
    const bool opens = !panel;
    CloseFilters();
    CloseSortOrder();
    CloseLootDrops();
    panel = opens;
}

// Ends the typing but keeps the search term, so the list stays narrowed after the panel is gone.
void GUIBestiary::CloseFilters() {
    if (editingSearch) {
        CloseSearchInput();
    }
    displayFilters = false;
    // Without this the blocker would go on keeping the pointer from the list beneath.
    _filterBlocker.Unregister();
    _controllerInput.DeactivateFilters();
}

void GUIBestiary::CloseSortOrder() {
    displayOrders = false;
    _orderBlocker.Unregister();
    _controllerInput.DeactivateOrders();
}

void GUIBestiary::CloseLootDrops() {
    drawLootDrops = false;
    // The indices refer to the list that is closing, so both are cleared with it.
    DropItemOver = SelectedDropItem = kNone;
    _lootBlocker.Unregister();
    _controllerInput.DeactivateDrops();
}

void GUIBestiary::DrawFilters() {
    Bestiary_Layout& layout = Layout();
    TransactionButton_Layout& button = ForInput(layout.Filters, layout.FiltersController);
    // The button does not count as outside. Otherwise a click on it would close the panel here and
    // open it again a few lines below. While the search is being typed, a click outside leaves the
    // panel open.
    if (displayFilters && !editingSearch && ClickedOutside(layout.FiltersBacking, button)) {
        CloseFilters();
    }
    const std::string label = Language::GetTextValueWith("BestiaryInfo.Filters", {{"Count", ActiveFilterCount}});
    // The button carries the count, but the pad hint takes only the first word: "Filters (2)"
    // would become "Filters".
    if (PanelButtonClicked(button, Menus::UIAction(LinkedControlType::Action3), label, FirstWord(label), filtersScale,
                           displayFilters)) {
        OpenPanel(displayFilters);
    }
    // Asked after the button was handled, so a panel just opened is drawn in the same pass.
    if (!displayFilters) {
        return;
    }

    BlockBehind(_filterBlocker, layout.FiltersBacking);
    Menus::RestartBatch();
    if (Page::PadConnected()) {
        _controllerInput.ActivateFilters();
    }
    GUIPanel::Draw(layout.FiltersBacking);
    GUIPanel::RegisterPickingRegion(layout.FiltersBacking);
    GUIItemGrid::Draw(
        layout.FiltersGrid, kFullSize, [this](int index) { FilterOver(index); },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float) { FilterDraw(index, position); },
        layout.FilterEntry.overloadedSize, filterEnabled.Count());
    DrawFilterSearch();
    // Comes after the entries and the search field, so that the blocker does not keep the pointer
    // from the panel's own controls.
    _filterBlocker.SetActive(true);
}

void GUIBestiary::FilterOver(int index) {
    if (!PointerClicked()) {
        return;
    }
    if (filterAvailable[index]) {
        if (editingSearch) {
            CloseSearchInput();
        }
        // Uses up the press, so that it toggles one filter once and does nothing further.
        Main::mouseLeftRelease() = false;
        filterEnabled[index] = !filterEnabled[index];
        RefreshEntries();
    }
    if (!Page::PadActive()) {
        _controllerInput.SelectFilterEntry(index);
    }
}

// A filter that is not available shows a shadow and no name, which keeps from the player what is
// still to be found.
void GUIBestiary::FilterDraw(int index, Vector2 position) {
    constexpr BestiaryIconDisplay kShadow{kTagSheet, 16, 5, Point(0, 4)};
    TransactionButton_Layout& button = Layout().FilterEntry;
    const IBestiaryEntryFilter& filter = *Main::BestiaryDB->Filters[index];
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, button.overloadedSize));
    const bool available = filterAvailable[index];
    const BestiaryIconDisplay icon = available ? filter.GetDisplay() : kShadow;
    float scale = 1;
    const std::string name = available ? Language::GetTextValue(filter.GetDisplayNameKey()) : std::string();
    GUITransactionButton::Draw(button, TextureManager::Load(icon.texture), FrameOf(icon), name, false, scale,
                               std::nullopt, filterEnabled[index], Page::PadConnected());
}

// A blank term removes the filter altogether, so it neither narrows the list nor adds to the
// active count.
void GUIBestiary::SetSearchTerm(const std::string& term) {
    if (Utils::IsBlank(term)) {
        searchFilter.reset();
        return;
    }
    searchFilter.emplace();
    searchFilter->SetSearch(term);
}

void GUIBestiary::CloseSearchInput() {
    editingSearch = false;
    Main::CloseKeyboard();
    Main::textBlinkerState = 0;
}

void GUIBestiary::DrawFilterSearch() {
    const Bestiary_Layout& layout = Layout();
    GUIPanel::Draw(layout.SearchSeperator);
    if (GUITransactionButton::Draw(layout.BeginSearch, nullptr, "", false, BeginSearchScale, editingSearch,
                                   Page::PadConnected()) == InputState::Clicked) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        editingSearch = true;
        Main::clrInput();
    }
    // A click on the field starts the editing in the same pass, because the flag is read after the
    // button.
    if (editingSearch) {
        EditSearch(GUITransactionButton::GetPickRegion(layout.BeginSearch));
    }
    // EditSearch may just have ended the editing, so the flag is asked again. The placeholder
    // appears only when nobody is typing and the term is blank.
    if (!editingSearch && Utils::IsBlank(searchTerm)) {
        GUIString::Draw(layout.SearchText, Language::GetTextValue("UI.PlayerNameSlot"), layout.SearchInvalidTextColor);
        return;
    }
    // The width is turned into unscaled text units: a wrap size of 300 at label scale 0.5 leaves
    // room for 600.
    const float room = layout.SearchTextWrapSize / layout.BeginSearch.Label.Scale;
    const auto shorten = [&](const std::string& term) {
        // The term loses its beginning, so the end being typed stays visible. Room for the caret
        // is held back even while it is blinked off, which keeps the text from jumping.
        return Menus::ShortenStart(layout.BeginSearch.Label, term,
                                   room - Menus::TextWidth(layout.BeginSearch.Label, "|"));
    };
    const char* mark = editingSearch && Main::textBlinkerState == 1 ? "|" : "";
    const std::string shown = Main::WithCaret(searchTerm, mark, shorten);
    GUIString::Draw(layout.SearchText, shown, layout.SearchValidTextColor);
}

void GUIBestiary::EditSearch(Rectangle region) {
    if (++Main::textBlinkerCount >= Page::kCaretBlinkFrames) {
        Main::textBlinkerCount = 0;
        Main::textBlinkerState = 1 - Main::textBlinkerState;
    }
    // The new text is worked out from the current term before it replaces it, and the old text is
    // returned for the comparison below.
    const std::string before = std::exchange(searchTerm, Main::GetInputText(searchTerm, region, -1, false, true));
    if (Main::inputTextEscape || Main::inputTextEnter) {
        Page::Tick();
        if (Main::inputTextEscape) {
            // Escape discards the term, while Enter keeps it.
            searchTerm.clear();
            Menus::Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
        }
        CloseSearchInput();
    }
    // The list is rebuilt only when the text has changed. This also covers Escape, whose emptied
    // term takes the filter away.
    if (searchTerm != before) {
        SetSearchTerm(searchTerm);
        RefreshEntries();
    }
}

void GUIBestiary::DrawOrders() {
    Bestiary_Layout& layout = Layout();
    TransactionButton_Layout& button = ForInput(layout.Order, layout.OrderController);
    if (displayOrders && ClickedOutside(layout.OrdersBacking, button)) {
        CloseSortOrder();
    }
    const auto& steps = Main::BestiaryDB->SortSteps;
    const std::string title = Language::GetTextValue("Mobile.BestiarySort");
    const std::string current = Language::GetTextValue(steps[SelectedSort]->GetDisplayNameKey());
    {
        // Closed, it shows the order in force.
        const ScopedValue icon(button.IconTexture,
                               displayOrders ? button.IconTexture : layout.OrderIcons[SelectedSort]);
        // The button names the order in force while closed and the panel's title while open. The
        // pad hint gives both.
        if (PanelButtonClicked(button, Menus::UIAction(LinkedControlType::Action4), displayOrders ? title : current,
                               title + ": " + current, ordersScale, displayOrders)) {
            OpenPanel(displayOrders);
        }
    }
    if (!displayOrders) {
        return;
    }

    BlockBehind(_orderBlocker, layout.OrdersBacking);
    Menus::RestartBatch();
    if (Page::PadConnected()) {
        // The pad starts on the order that is in force.
        _controllerInput.ActivateOrders(steps.Count(), SelectedSort);
    }
    GUIPanel::Draw(layout.OrdersBacking);
    GUIPanel::RegisterPickingRegion(layout.OrdersBacking);
    // No hover handler is given, because each entry is a button that deals with its own click in
    // OrderDraw.
    GUIItemGrid::Draw(
        layout.OrdersGrid, kFullSize, {},
        [this](const ItemGrid_Layout&, int index, Vector2 position, float) { OrderDraw(index, position); },
        layout.OrderEntry.overloadedSize, steps.Count());
    _orderBlocker.SetActive(true);
}

void GUIBestiary::OrderDraw(int index, Vector2 position) {
    Bestiary_Layout& layout = Layout();
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, layout.OrderEntry.overloadedSize));
    // All entries are drawn through one shared layout, so its icon has to be replaced before each
    // of them.
    layout.OrderEntry.IconTexture = layout.OrderIcons[index];
    float scale = 1;
    if (GUITransactionButton::Draw(layout.OrderEntry, nullptr,
                                   Language::GetTextValue(Main::BestiaryDB->SortSteps[index]->GetDisplayNameKey()),
                                   false, scale, index == SelectedSort, Page::PadConnected()) == InputState::Clicked) {
        // The new order has to be stored before RefreshEntries, which sorts by it.
        SelectedSort = index;
        CloseSortOrder();
        RefreshEntries();
    }
}

} // namespace sod

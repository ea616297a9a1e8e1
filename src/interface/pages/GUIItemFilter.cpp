/*
 * Holds the category and search term that narrow the crafting or duplication list, and draws the
 * controls that change them. DrawFilter runs the search box, then the open or closed category
 * panel, and in journey mode a button that swaps the two pages. The choices are only stored here;
 * a page applies them by calling Matches for its items. An open panel takes the controller focus
 * and blocks pointer picking beneath it, and both are given up when it closes.
 */
#include "interface/pages/GUIItemFilter.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteFont.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/ItemFilters.h"
#include "game/items/ContentSamples.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/layouts/ItemFilter_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;
using Layout = ItemFilter_Layout;

// A null test admits every item. The buttons are pointers to layout members and not buttons
// themselves, so the table can be constant while the layout in use is looked up at drawing time.
struct CategoryRow {
    const char* nameKey;
    bool (*admits)(const Item& item);
    TransactionButton_Layout Layout::* button;
    TransactionButton_Layout Layout::* touchButton;
};

// Rows are found by the number of their CategoryFilter value, so both must keep the same order and
// length. A category added to one needs its place in the other.
constexpr CategoryRow kCategories[] = {
    {"CreativePowers.TabAll", nullptr, &Layout::Everything, &Layout::Everything_Horizontal},
    {"CreativePowers.TabWeapons", ItemFilters::Weapon, &Layout::Weapon, &Layout::Weapon_Horizontal},
    {"CreativePowers.TabArmor", ItemFilters::Armor, &Layout::Armor, &Layout::Armor_Horizontal},
    {"CreativePowers.TabVanity", ItemFilters::Vanity, &Layout::Vanity, &Layout::Vanity_Horizontal},
    {"CreativePowers.TabBlocks", ItemFilters::BuildingBlock, &Layout::BuildingBlock, &Layout::BuildingBlock_Horizontal},
    {"CreativePowers.TabFurniture", ItemFilters::Furniture, &Layout::Furniture, &Layout::Furniture_Horizontal},
    {"CreativePowers.TabAccessories", ItemFilters::Accessories, &Layout::Accessories, &Layout::Accessories_Horizontal},
    {"CreativePowers.TabAccessoriesMisc", ItemFilters::MiscAccessories, &Layout::Equipment,
     &Layout::Equipment_Horizontal},
    {"CreativePowers.TabConsumables", ItemFilters::Consumables, &Layout::Consumables, &Layout::Consumables_Horizontal},
    {"CreativePowers.TabTools", ItemFilters::Tools, &Layout::Tools, &Layout::Tools_Horizontal},
    {"CreativePowers.TabMaterials", ItemFilters::Materials, &Layout::Materials, &Layout::Materials_Horizontal},
    {"CreativePowers.TabMisc", ItemFilters::MiscFallback, &Layout::GameplayItems, &Layout::GameplayItems_Horizontal},
};

const CategoryRow& RowOf(GUIItemFilter::CategoryFilter category) {
    return kCategories[CheckIndex(static_cast<int>(category), std::size(kCategories))];
}

const Panel_Layout& Backing() {
    return TouchOr(Layout::Instance().Backing_Horizontal, Layout::Instance().Backing);
}

// Touch comes first; after it a connected pad wins over the mouse.
TransactionButton_Layout& ForInput(TransactionButton_Layout& touch, TransactionButton_Layout& pad,
                                   TransactionButton_Layout& mouse) {
    return TouchOr(touch, PadConnected() ? pad : mouse);
}

TransactionButton_Layout& PanelButton(bool expanded) {
    Layout& layout = Layout::Instance();
    return expanded
               ? ForInput(layout.ButtonExpanded_Horizontal, layout.ControllerButtonExpanded, layout.ButtonExpanded)
               : ForInput(layout.ButtonCollapsed_Horizontal, layout.ControllerButtonCollapsed, layout.ButtonCollapsed);
}

/// The end of the text, leaving room for the caret.
std::string Shortened(std::string_view text) {
    // The caret's width is taken off at drawing scale and the rest is turned back into unscaled
    // width. With a wrap width of 200, a caret of 8 and a scale of 0.5, the room is 192 and the
    // text may measure 384 before scaling.
    const Layout& layout = Layout::Instance();
    const String_Layout& label = layout.BeginSearch.Label;
    const float room = layout.TextWrapSize - label.GetFont().MeasureString("|", label.Scale).X;
    return Menus::ShortenStart(label, std::string(text), room / label.Scale);
}

} // namespace

GUIItemFilter& GUIItemFilter::Of(PageCategory page) {
    // Any page other than duplication gets the filter of crafting.
    return page == PageCategory::Duplicate ? Gui().GUIItemDuplication->Filter : Gui().GUICrafting->Filter;
}

// True in journey mode when the active profile lacks a group for at least one of the two pages. If
// both have their own group, they can be reached without a switch button.
bool GUIItemFilter::PagesShareAPlace() {
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    return JourneyMode() && profile != nullptr &&
           (profile->GetCategoryGrouping(PageCategory::Crafting) == nullptr ||
            profile->GetCategoryGrouping(PageCategory::Duplicate) == nullptr);
}

bool GUIItemFilter::Matches(int itemId) const {
    const Item& sample = ContentSamples::ItemsByType[itemId];
    const auto admits = RowOf(ActiveCategory).admits;
    // The category is tested first, so the costly search runs only for items that passed it and
    // only when there is a term.
    return (admits == nullptr || admits(sample)) && (SearchTerm.empty() || ItemFilters::BySearch(sample, SearchTerm));
}

void GUIItemFilter::Reset(bool expandedOnTouch) {
    editSearch = editSearchStart = editDisplaySearch = SearchTerm = "";
    ActiveCategory = CategoryFilter::All;
    // With a pad connected the panel starts closed whatever the caller asked for, since an open
    // one takes the focus.
    Expanded = expandedOnTouch && !PadConnected();
}

void GUIItemFilter::CopyChoice(const GUIItemFilter& other) {
    // The edited text is set along with the term, so that the next edit starts from the copied
    // search and not from this page's old one.
    editSearch = editDisplaySearch = SearchTerm = other.SearchTerm;
    ActiveCategory = other.ActiveCategory;
}

void GUIItemFilter::CloseExpandedFilter() {
    Expanded = false;
    // The keyboard is closed only if this filter was using it, unlike in Close, which closes it
    // regardless.
    if (std::exchange(editingSearch, false)) {
        Main::CloseKeyboard();
    }
}

void GUIItemFilter::Close() {
    // Also clears the flag on the page icons that DrawClosedPanel sets on opening;
    // CloseExpandedFilter leaves that flag alone.
    Expanded = editingSearch = Icons().rightUseItemFilter = false;
    Main::CloseKeyboard();
}

// The picking interceptor asks this at times of its own, so the panel's place is worked out under
// the page's own anchor. It is false once the panel is closed, the page is no longer selected or a
// menu covers the pages.
bool GUIItemFilter::IsOver(Vector2 position) const {
    return Expanded && Icons().IsPageSelected(_cat) && !MenuCoversPages() &&
           WithAnchorOf(_cat, [position] { return GUIPanel::IsCursorOver(position, Backing()); });
}

bool GUIItemFilter::PageHasFocus() const {
    // The excludeFocus flag counts only for duplication, not for crafting.
    return Icons().IsPageSelected(_cat) &&
           (_cat == PageCategory::Crafting ? Gui().GUICrafting->HasFocus()
                                           : Gui().GUIItemDuplication->HasFocus() && !Icons().excludeFocus);
}

void GUIItemFilter::DrawFilter() {
    // The open panel's button is left out as well. Otherwise a click on it would close the panel
    // here, and the closed panel drawn below in the same frame could read that click and open it
    // again.
    if (Expanded && GUIPageIcons::ClickedOutOfRegion(GUIPanel::Region(Backing())) &&
        GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(PanelButton(true)))) {
        CloseExpandedFilter();
    }

    DrawSearch();
    // Expanded is read after the check above, so a panel closed by an outside click is already
    // drawn closed in this frame.
    Expanded ? DrawOpenPanel() : DrawClosedPanel();
    if (PagesShareAPlace()) {
        DrawJourneySwitch();
    }
}

/// It shows the active category. True when it is clicked.
bool GUIItemFilter::DrawPanelButton() {
    const CategoryRow& row = RowOf(ActiveCategory);
    const TransactionButton_Layout& source = Layout::Instance().*row.button;
    // One button serves all categories, so its icons are replaced on each draw with those of the
    // active one. Touch uses the plain icon for the highlight too.
    TransactionButton_Layout& button = PanelButton(Expanded);
    button.IconTexture.Copy(source.IconTexture);
    button.IconTextureHighlight.Copy(TouchOr(source.IconTexture, source.IconTextureHighlight));
    const InputState state =
        GUITransactionButton::Draw(button, nullptr, GetTextValue(row.nameKey), false, collapseScale);
    return state == InputState::Clicked;
}

void GUIItemFilter::DrawOpenPanel() {
    Undim();
    // Registered once, on the first opening, and afterwards only switched on and off. It captures
    // this object, so the filter must stay where it is in memory.
    if (!pickingInterceptor) {
        pickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
    }
    // Off while the panel draws, because its own buttons lie in the area that is blocked.
    pickingInterceptor->Active = false;
    // Activate runs only when the focus arrives, so that it does not start afresh in each frame.
    if (Focus() != &_controller) {
        Focus() = &_controller;
        _controller.Activate();
    }

    GUIPanel::Draw(Backing());
    GUIPanel::RegisterPickingRegion(Backing());
    bool closes = DrawPanelButton();
    // The back button and the button that opened the panel both close it.
    for (ControllerActionButton* action : {BackAction(), Mappings().FilterItems}) {
        Offer(ActionSource::InterfaceRight, action, GetTextValue("Mobile.FilterItemsClose"));
        closes |= PadConnected() && WentUp(action);
    }

    for (int i = 0; const CategoryRow& row : kCategories) {
        const auto category = static_cast<CategoryFilter>(i);
        // The counter moves on inside this call, after the category was taken from it, and each
        // row keeps its own animation scale.
        if (GUITransactionButton::Draw(Layout::Instance().*TouchOr(row.touchButton, row.button), nullptr,
                                       GetTextValue(row.nameKey), false, _categoryScales[i++],
                                       category == ActiveCategory) == InputState::Clicked) {
            ActiveCategory = category;
            // Closing waits until the loop is over, so all the buttons are still drawn in this
            // frame.
            closes = true;
        }
    }
    if (closes) {
        Close();
    }
    // Turned on even if the panel has just closed. That blocks nothing, because IsOver is then
    // false.
    pickingInterceptor->Active = true;
}

void GUIItemFilter::DrawClosedPanel() {
    // Gives the focus back if the panel still has it, however it was closed.
    if (Focus() == &_controller) {
        Focus() = Icons().lastActive;
    }

    bool opens = false;
    if (PageHasFocus()) {
        Offer(ActionSource::InterfaceRight, Mappings().FilterItems, GetTextValue("Mobile.FilterItems"));
        opens = PadConnected() && WentUp(Mappings().FilterItems);
    }
    // The button stands first in the condition so that it is drawn even when the pad has already
    // asked to open.
    if (DrawPanelButton() || opens) {
        Gui().ClosePopups();
        Expanded = Icons().rightUseItemFilter = true;
    }
}

void GUIItemFilter::DrawJourneySwitch() {
    Layout& layout = Layout::Instance();
    const bool crafting = _cat == PageCategory::Crafting;
    const PageCategory target = crafting ? PageCategory::Duplicate : PageCategory::Crafting;
    const std::string label = GetTextValue(crafting ? "Mobile.Duplication" : InterfaceText::Crafting);
    TransactionButton_Layout& button =
        crafting ? ForInput(layout.Duplication_Horizontal, layout.DuplicationController, layout.Duplication)
                 : ForInput(layout.Crafting_Horizontal, layout.CraftingController, layout.Crafting);
    // The layout is shared, so the shift for a collapsed page on touch lasts only until this
    // method returns.
    const ScopedValue shift(button.Location.X,
                            button.Location.X -
                                (IsCollapsed(_cat) && Icons().DisplayTouchOptions() ? kCollapsedShift : 0));

    ControllerActionButton* action = Mappings().ToggleCraftDuplicate;
    bool pressed = false;
    // While an item is held, the action gives way if its button is also the one that deposits the
    // item.
    if (PageHasFocus() && !(HoldingItem() && action->Conflicts(Mappings().DepositHeldItem))) {
        Offer(ActionSource::InterfaceRight, action, label);
        pressed = PadConnected() && WentUp(action);
    }
    const InputState state = GUITransactionButton::Draw(button, GUIPageIcons::GetCategoryTexture(target, false), label,
                                                        false, collapseScale);
    if (state == InputState::Clicked || pressed) {
        SwitchPageTo(target);
    }
}

// Puts the other page in this one's place within its group, with the same collapsed state. The
// option is replaced before it is selected, so the selection is one the group contains. The active
// profile must exist, which PagesShareAPlace has checked before the switch is drawn.
void GUIItemFilter::SwitchPageTo(PageCategory target) {
    InterfaceProfile_Layout& profile = *InterfaceStyles_Layout::Active();
    GUIPageIconGrouping* group = profile.GetCategoryGrouping(_cat, true);
    if (group == nullptr) {
        return;
    }

    std::ranges::replace(group->_options, _cat, target);
    profile.SetCollapsed(target, profile.IsCollapsed(_cat));
    group->SetSelectedCategory(target);
    Icons().rightUseDuplication = target == PageCategory::Duplicate;
    Focus() = Navigators().GetItemController(target);
}

void GUIItemFilter::DrawSearch() {
    Layout& layout = Layout::Instance();
    const TransactionButton_Layout& button = TouchOr(layout.BeginSearch_Horizontal, layout.BeginSearch);
    GUIPanel::Draw(layout.SearchSeperator);
    if (GUITransactionButton::Draw(button, nullptr, GetTextValue("Mobile.Search"), false, BeginSearchScale,
                                   editingSearch) == InputState::Clicked) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        // Only the click that starts an edit discards waiting input and remembers the text for
        // Escape. A second click must not replace that text with a half-typed one.
        if (!std::exchange(editingSearch, true)) {
            Main::clrInput();
            editSearchStart = editSearch;
        }
    }

    if (editingSearch) {
        EditSearch(GUITransactionButton::GetRegion(button));
    }
    // While editing, the typed text is shown with its blinking caret; otherwise the term in force
    // is shown.
    editDisplaySearch = editingSearch ? Main::WithCaret(editSearch, Main::textBlinkerState == 1 ? "|" : "", Shortened)
                                      : Shortened(SearchTerm);
    GUIString::Draw(TouchOr(layout.SearchTextTouch, layout.SearchText), editDisplaySearch, layout.SearchValidTextColor);
}

void GUIItemFilter::EditSearch(Rectangle region) {
    // The state flips between 0 and 1, and DrawSearch shows the caret at 1.
    if (++Main::textBlinkerCount >= kCaretBlinkFrames) {
        Main::textBlinkerState = 1 - Main::textBlinkerState;
        Main::textBlinkerCount = 0;
    }

    editSearch = Main::GetInputText(editSearch, region, -1, false, true, false, false);
    if (Main::inputTextEscape || Main::inputTextEnter) {
        Tick();
        // Escape brings back the text from before the edit, even if Enter came in the same frame.
        editSearch = Main::inputTextEscape ? editSearchStart : editSearch;
        editingSearch = false;
        Main::CloseKeyboard();
        Main::textBlinkerState = 0;
    }
    // Runs on each frame of the edit, so the list follows the typing. It must come after the
    // Escape check so that a cancelled search is undone in the list as well.
    SetSearchTerm(editSearch);
}

} // namespace sod

/*
 * Lets the player pick the entries of one page group from a grid in a popup. Open builds the two
 * lists of options, which share one numbering: pages first, then buttons. Each frame Draw closes
 * the popup on a click elsewhere, or else draws the entries through Describe and hands a press to
 * Toggle. Toggle changes the group passed to Draw and takes the entry from the other groups of the
 * active profile. Open has to run before the first Draw, since the lists are empty until then.
 */
#include "interface/menus/groups/GUIPageGroupEdit.h"

#include "content/ids/ItemID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Names.h"
#include "game/entities/Chest.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using namespace Menus;
using Page = PageCategory;
using Setting = SettingCategory;
using Popup = GUIPageGroupEdit;

/// A group has five rows for its pages and its buttons together.
constexpr int kMostEntries = kPageRows;

// Ties a button to its label and its icon. The icon is reached through a pointer to member, so the
// table can be constant although the layout itself is only there at run time.
struct SettingOption {
    Setting setting;
    const char* nameKey;
    TransactionButton_Layout Settings_Layout::* button;
};

// The popup offers the buttons in this order, and SortLikeOptions carries it over to the groups.
constexpr SettingOption kSettings[] = {
    {Setting::Chat, "Mobile.ControlsChat", &Settings_Layout::ChatButton},
    {Setting::Emotes, "Mobile.ToggleEmotes", &Settings_Layout::EmotesButton},
    {Setting::JM, "Mobile.JourneyModeSettings", &Settings_Layout::JMSettingsButton},
    {Setting::Bestiary, "Mobile.Bestiary", &Settings_Layout::BestiaryButton},
    {Setting::Map, "Mobile.ControllerMap", &Settings_Layout::MapButton},
};

std::string NameOf(Page page) {
    return page == Page::Chest ? Lang::GetItemNameValue(ItemID::Chest) : GUIPageIconGrouping::GetPageString(page);
}

/// Keeps the entries in the popup's order. Those that it does not offer stay at one end.
template <class Entry>
void SortLikeOptions(List<Entry>& entries, const List<Entry>& options, int placeOfOthers) {
    // Sorts by the place among the options. An entry that is not offered gets placeOfOthers: -1
    // puts it before all the offered ones, the number of options behind them. As the sort is
    // stable, several of these keep their order among themselves.
    std::ranges::stable_sort(entries, {}, [&](Entry entry) {
        const int place = options.IndexOf(entry);
        return place >= 0 ? place : placeOfOthers;
    });
}

const InterfaceEdit_Layout& Layout() {
    return Deref(InterfaceEdit_Layout::Instance);
}

} // namespace

void Popup::Open() {
    // Under touch the chat is a page, and otherwise a button.
    const bool touch = Gui().GUIPageIcons->UsingTouchUI();
    // The lists are built anew at each opening, since the kind of input may have changed. Touch
    // gives 8 pages and 4 buttons, other input 7 and 5, so there are 12 entries in either case.
    PageOptions = {Page::Crafting, Page::Duplicate, Page::Research, Page::Chest, Page::Equipment, Page::PVP};
    if (touch) {
        PageOptions.Add(Page::Chat);
    }
    PageOptions.Add(Page::Housing);
    SettingOptions.Clear();
    for (const SettingOption& option : kSettings) {
        if (option.setting != Setting::Chat || !touch) {
            SettingOptions.Add(option.setting);
        }
    }
    FocusedEntry = 0;
    Enabled = true;
}

void Popup::Close() {
    Enabled = false;
    // Draw registers it again when the popup is next shown.
    pickingInterceptor.Unregister();
}

Rectangle Popup::EntryRegion(int entry) const {
    const ItemGrid_Layout& grid = Layout().ToggleOptions;
    const Vector2 size = GUITransactionButton::GetRegion(Layout().ToggleEntry).Size();
    const Vector2 corner =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation);
    // Entries fill the grid row by row: with two columns, entry 5 lies in column 1 of row 2, both
    // counted from 0.
    const Vector2 cell(ToFloat(entry % kColumns), ToFloat(entry / kColumns));
    return TruncatedRectangle(corner + (size + grid.ExtraElementSpacing) * cell, size);
}

Rectangle Popup::GetRegion() const {
    // Setting the lowest bit moves the last index to the right column, so the union spans both
    // columns even if the last row is half empty: 10 becomes 11, and 11 stays. EntryRegion only
    // calculates, so the index needs no entry behind it.
    const Rectangle cells = Rectangle::Union(EntryRegion(0), EntryRegion((EntryCount() - 1) | 1));
    const Vector2 corner = cells.TopLeft() + Layout().ToggleBackingTLOffset;
    const Vector2 end = cells.TopLeft() + cells.Size() + Layout().ToggleBackingBROffset;
    return TruncatedRectangle(corner, end - corner);
}

void Popup::Draw(Group& group) {
    const Rectangle popupRegion = GetRegion();
    // A click on the button that configures the group does not count as one outside the popup.
    if (GUIPageIcons::ClickedOutOfRegion(popupRegion) &&
        GUIPageIcons::ClickedOutOfRegion(GUITransactionButton::GetRegion(Layout().ConfigureGroup))) {
        Close();
        return;
    }
    if (!pickingInterceptor.Exists()) {
        // Claims the positions that the popup covers. It also closes the popup once the editor is
        // off or in another mode, so that this does not depend on a further Draw.
        pickingInterceptor.Register([this](Vector2 position) {
            const GUIInterfaceEdit& editor = *Gui().GUIInterfaceEdit;
            if (!editor.Enabled || editor.Mode != GUIInterfaceEdit::EditMode::InterfacePosition || !Enabled) {
                Close();
                return false;
            }
            return GetRegion().Contains(position.ToPoint());
        });
    }
    // Off while the popup handles its own entries, and on again at the end of the frame, so that
    // it keeps the pointer from what lies beneath but not from them.
    pickingInterceptor.SetActive(false);

    RestartBatch();
    GUIPanel::DrawAtPosition(Layout().ToggleBacking, popupRegion.TopLeft(), popupRegion.Size());
    // Entries that the popup does not offer take up room too, so both lists are counted in full.
    const bool full = group.AllowedCategories.Count() + group.SettingEntries.Count() >= kMostEntries;
    // The grid reports the entry under the pointer through a callback. Without a report it stays
    // -1, which matches no entry.
    hoverItem = -1;
    const auto draw = [&](const ItemGrid_Layout&, int index, Vector2 position, float) {
        ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, EntryRegion(0).Size()));
        const Entry entry = Describe(group, index);
        // A full group still lets go of what it holds; only additions are refused.
        const bool blocked = !entry.held && full;
        if (hoverItem == index && PointerPressed()) {
            // A blocked entry takes the focus as well, though the press changes nothing in the
            // group.
            FocusedEntry = index;
            if (!blocked) {
                SoundEngine::PlaySound(SoundID::MenuTick);
                Toggle(group, index);
            }
        }
        float scale = 0;
        GUITransactionButton::Draw(Layout().ToggleEntry, entry.icon, entry.label, blocked, scale, std::nullopt,
                                   entry.held, hoverItem == index);
    };
    GUIItemGrid::Draw(
        Layout().ToggleOptions, [](int) { return 1.0f; }, [this](int index) { hoverItem = index; }, draw,
        EntryRegion(0).Size(), EntryCount());
    pickingInterceptor.SetActive(true);
}

Popup::Entry Popup::Describe(const Group& group, int entry) const {
    if (PageOptions.IndexInRange(entry)) {
        const Page page = PageOptions[entry];
        return {NameOf(page), GUIPageIcons::GetCategoryTexture(page, false), group.AllowedCategories.Contains(page)};
    }
    // Buttons are numbered on from the pages: with 8 pages, entry 9 is SettingOptions[1].
    const Setting setting = SettingOptions[entry - PageOptions.Count()];
    // The search finds a row because Open fills SettingOptions from this same table.
    const SettingOption& option = *std::ranges::find(kSettings, setting, &SettingOption::setting);
    return {Language::GetTextValue(option.nameKey), (Settings_Layout::Instance().*option.button).IconTexture.Texture(),
            group.SettingEntries.Contains(setting)};
}

void Popup::Toggle(Group& group, int entry) {
    // Serves both lists of a group through a pointer to member. A successful Remove means that the
    // group held the value, and then the press was to give it up.
    const auto toggle = [&group](auto value, auto member) {
        if ((group.*member).Remove(value)) {
            return;
        }
        // Taking the value from all the groups before adding it keeps it in one group at most.
        // This group is visited too, which does no harm, as it does not hold the value here.
        Deref(InterfaceStyles_Layout::Active()).ForEachGrouping([&](Group& other) { (other.*member).Remove(value); });
        (group.*member).Add(value);
    };
    if (PageOptions.IndexInRange(entry)) {
        toggle(PageOptions[entry], &Group::AllowedCategories);
        // Pages that are not offered go to the front of the group, while buttons that are not
        // offered go to its end.
        SortLikeOptions(group.AllowedCategories, PageOptions, -1);
    } else {
        toggle(SettingOptions[entry - PageOptions.Count()], &Group::SettingEntries);
        SortLikeOptions(group.SettingEntries, SettingOptions, SettingOptions.Count());
    }
}

} // namespace sod

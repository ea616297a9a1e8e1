// Which pages the groups of a profile offer and show.
#include "content/ids/TileID.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using enum PageCategory;

// Handled before the pages that depend on the game's state. Crafting therefore has its place
// before RefreshAllItems comes to duplication, which may take it over.
constexpr PageCategory kAlwaysOffered[] = {Inventory, Housing, PVP, Equipment, Crafting};
/// In the order in which they are opened again.
constexpr PageCategory kCarriedOver[] = {Chat,      PVP,       Equipment,   Research,      Crafting,
                                         Duplicate, Inventory, Housing,     CraftingGuide, PageCategory::Chest,
                                         Shop,      Reforge,   DisplayDoll, HatRack};

/// Every interaction shows in the group that allows the chest.
PageCategory PlaceOf(PageCategory category) {
    return GUIPageIconGrouping::InteractionCategory(category) ? PageCategory::Chest : category;
}

// Returns the first match in the order of ForEachGrouping, or null. The walk cannot be stopped
// early, so later groups are passed over by the check on first.
template <class Predicate>
GUIPageIconGrouping* FindGrouping(const InterfaceProfile_Layout& profile, Predicate matches) {
    GUIPageIconGrouping* first = nullptr;
    profile.ForEachGrouping([&](GUIPageIconGrouping& group) {
        if (first == nullptr && matches(group)) {
            first = &group;
        }
    });
    return first;
}

/// Drops the entry that will be missed least.
void MakeRoom(GUIPageIconGrouping& group) {
    // Removes one entry at most. Settings go before pages, in the order listed, and if none of
    // these is present the group stays as full as it was.
    for (const auto setting : {SettingCategory::Map, SettingCategory::Bestiary, SettingCategory::Chat,
                               SettingCategory::Emotes, SettingCategory::JM}) {
        if (group._settings.Remove(setting)) {
            return;
        }
    }
    for (const PageCategory option : {Housing, PVP, Duplicate, Research}) {
        if (group._options.Remove(option)) {
            return;
        }
    }
}

/// The page of the display that the player is using. One whose tile has gone is let go of.
PageCategory DisplayInUse() {
    // Null means that no display is in use, or that its entity was not found; the anchor is left
    // alone then.
    PlayerInteractionAnchor& anchor = Main::LocalPlayer().tileEntityAnchor;
    const TileEntity* entity = anchor.InUse() ? anchor.GetTileEntity() : nullptr;
    if (entity == nullptr) {
        return None;
    }
    const int type = Main::tile(anchor.X, anchor.Y).type();
    if (type == TileID::DisplayDoll || type == TileID::HatRack) {
        return dynamic_cast<const TEDisplayDoll*>(entity) != nullptr ? DisplayDoll : HatRack;
    }
    // The tile is no longer a display, so the anchor is cleared before recipes are searched, and
    // the search runs without it.
    anchor.Clear();
    Recipe::FindRecipes();
    return None;
}

struct FilterChoice {
    static FilterChoice Of(const GUIItemFilter& filter) { return {filter.SearchTerm, filter.ActiveCategory}; }

    // Sets the text being edited and its displayed form along with the term itself, so the search
    // box agrees with what is filtered.
    void ApplyTo(GUIItemFilter& filter) const {
        filter.editSearch = term;
        filter.editDisplaySearch = term;
        filter.SetSearchTerm(term);
        filter.SetFilterCategory(category);
    }

    std::string term;
    GUIItemFilter::CategoryFilter category{};
};

} // namespace

// Builds the entries of every group from nothing, so it can be called at any time and as often as
// needed. Settings start again from SettingEntries, which brings back whatever MakeRoom took out
// last time. Sorting waits until all pages are in.
void InterfaceProfile_Layout::RefreshAllItems() {
    ForEachGrouping([](GUIPageIconGrouping& group) {
        group._options.Clear();
        group._settings = group.SettingEntries;
        if (!Page::JourneyMode()) {
            group._settings.Remove(SettingCategory::JM);
        }
    });
    for (const PageCategory category : kAlwaysOffered) {
        AddAvailable(category);
    }
    const PageCategory display = DisplayInUse();
    // The order matters where groups fill up: each interaction added to a full host may cost it
    // another entry.
    const std::pair<PageCategory, bool> others[] = {
        {Duplicate, Page::JourneyMode()},
        {Research, Page::JourneyMode()},
        {CraftingGuide, Main::InGuideCraftMenu()},
        {Reforge, Main::InReforgeMenu()},
        {display, display != None},
        {PageCategory::Chest, Main::LocalPlayer().chest != -1},
        {Shop, Main::npcShop() != 0},
        {Chat, true},
    };
    for (const auto& [category, available] : others) {
        if (available) {
            AddAvailable(category);
        }
    }
    ForEachGrouping([](GUIPageIconGrouping& group) { group.SortOptionsAndRefresh(); });
}

void InterfaceProfile_Layout::AddAvailable(PageCategory category) {
    // Crafting and duplication take turns in one place, unless each has a group of its own.
    GUIPageIconGrouping* rivalGroup = nullptr;
    // Meaningful for crafting and duplication alone; for other categories neither the rival nor
    // the turn is used.
    const PageCategory rival = category == Crafting ? Duplicate : Crafting;
    const bool itsTurn = (category == Duplicate) == GUIInstance::Active->GUIPageIcons->rightUseDuplication;
    if (category == Crafting || category == Duplicate) {
        rivalGroup = GetCategoryGrouping(rival);
        // With no group for the rival, the two share this category's group. If it is the rival's
        // turn, this one stays out and the rival is put in by its own call. Outside journey mode
        // there is no duplication to wait for.
        if (Page::JourneyMode() && rivalGroup == nullptr && !itsTurn) {
            return;
        }
    }

    if (GUIPageIconGrouping* group = GetCategoryGrouping(category)) {
        group->_options.Add(category);
    } else if (PlaceOf(category) == PageCategory::Chest) {
        // No group allows the chest, so the interaction is a guest in the second left group, else
        // the first right one, else the first left one. The profile must have a left group.
        GUIPageIconGrouping& host = LeftGroupings.Count() >= 2 ? *LeftGroupings[1]
                                    : !RightGroupings.empty()  ? *RightGroupings[0]
                                                               : *LeftGroupings[0];
        host._options.Add(category);
        if (host._options.Count() + host._settings.Count() > kPageRows) {
            MakeRoom(host);
        }
    } else if (rivalGroup != nullptr && itsTurn) {
        // The category has no group of its own and takes the rival's place. With
        // rightUseDuplication set and a group for crafting alone, duplication replaces crafting
        // there.
        rivalGroup->_options.Remove(rival);
        rivalGroup->_options.Add(category);
    }
}

// By default this tells where a category belongs, even if it is not on offer now. With
// includeOptions it also finds a guest, such as a shop placed in a group that does not allow the
// chest.
GUIPageIconGrouping* InterfaceProfile_Layout::GetCategoryGrouping(PageCategory category, bool includeOptions) const {
    GUIPageIconGrouping* allowing = FindGrouping(
        *this, [category](const auto& group) { return group.AllowedCategories.Contains(PlaceOf(category)); });
    if (allowing != nullptr || !includeOptions) {
        return allowing;
    }
    return FindGrouping(*this, [category](const auto& group) { return group._options.Contains(category); });
}

// Searches the current entries, so a setting dropped by MakeRoom is not found and
// LoadSettingRegion returns false for it.
GUIPageIconGrouping* InterfaceProfile_Layout::GetSettingGrouping(SettingCategory category) const {
    return FindGrouping(*this, [category](const auto& group) { return group._settings.Contains(category); });
}

bool InterfaceProfile_Layout::LoadSettingRegion(SettingCategory category) const {
    GUIPageIconGrouping* group = GetSettingGrouping(category);
    if (group != nullptr) {
        group->LoadSettingAnchor(category);
    }
    return group != nullptr;
}

// Refreshes first, so that the pages are chosen from the current entries. A group that could host
// both pages shows the right one. A group that hosts neither keeps its open page, or goes back to
// its last one unless its first entry is housing.
void InterfaceProfile_Layout::OpenUI(PageCategory left, PageCategory right) {
    RefreshAllItems();
    ForEachGrouping([left, right](GUIPageIconGrouping& group) {
        const auto hosts = [&group](PageCategory category) {
            return group._options.Contains(category) || group.AllowedCategories.Contains(PlaceOf(category));
        };
        if (hosts(right)) {
            group.SetSelectedCategory(right);
        } else if (hosts(left)) {
            group.SetSelectedCategory(left);
        } else if (group.SelectedCategory() == None && !group._options.empty() && group._options[0] != Housing) {
            group.SetSelectedCategory(group.LastSelectedCategory());
        }
    });
}

void InterfaceProfile_Layout::Close(bool shutdown) {
    ForEachGrouping([shutdown](GUIPageIconGrouping& group) {
        // Both flags are set just around the change of page and are put back for each group before
        // the next is closed.
        const ScopedValue silently(group.ignoreShutdown, shutdown);
        const ScopedValue keepLastSelection(group.ignoreClose, true);
        group.SetSelectedCategory(None);
    });
}

bool InterfaceProfile_Layout::IsPageSelected(PageCategory category) const {
    return FindGrouping(*this, [category](auto& group) { return group.SelectedCategory() == category; }) != nullptr;
}

// Follows the order of kCarriedOver and not that of the groups, so pages are reopened in a fixed
// sequence.
List<PageCategory> InterfaceProfile_Layout::OpenPages() const {
    List<PageCategory> pages;
    std::ranges::copy_if(kCarriedOver, std::back_inserter(pages),
                         [this](PageCategory category) { return IsPageSelected(category); });
    return pages;
}

PageCategory InterfaceProfile_Layout::GetFirstSelectedCategory() const {
    GUIPageIconGrouping* open = FindGrouping(*this, [](auto& group) { return group.SelectedCategory() != None; });
    return open != nullptr ? open->SelectedCategory() : None;
}

// Switches profiles while carrying over the open pages and the item filters. The new profile must
// not be null. With nothing open before, or while editing, no page is reopened and both filters
// are set from fresh choices.
void InterfaceStyles_Layout::SetActiveLayout(InterfaceProfile_Layout* active) {
    GUIInstance& gui = *GUIInstance::Active;
    InterfaceProfile_Layout* previous = gui._active;
    FilterChoice crafting;
    FilterChoice duplication;
    if (previous != nullptr && previous->AnyOpen() && !gui.GUIInterfaceEdit->Enabled) {
        crafting = FilterChoice::Of(gui.GUICrafting->Filter);
        duplication = FilterChoice::Of(gui.GUIItemDuplication->Filter);
        // Where crafting and duplication shared a place, the player saw one filter, and both now
        // take it. With rightUseDuplication set, that is the duplication filter.
        if (previous->GetCategoryGrouping(Crafting) == nullptr || previous->GetCategoryGrouping(Duplicate) == nullptr) {
            crafting = gui.GUIPageIcons->rightUseDuplication ? duplication : crafting;
            duplication = crafting;
        }
    } else {
        previous = nullptr;
    }

    // LoadUIResolution works on the active profile, so the switch comes first, and the old
    // measurement is dropped before it is read.
    gui._active = active;
    active->InvalidateMinResolution();
    LoadUIResolution();

    if (previous != nullptr) {
        // Has to be read before Close, which deselects every page.
        const List<PageCategory> openPages = previous->OpenPages();
        previous->Close(false);
        active->RefreshAllItems();
        for (const PageCategory category : openPages) {
            // One call for each page, as the new profile may group them differently. If two land
            // in the same group, the later one stays open.
            active->OpenUI(category, None);
        }
        active->LeftGroupings[0]->ActivateController(true);
    }
    // Comes last, so the carried filters stand whatever opening the pages did to them.
    crafting.ApplyTo(gui.GUICrafting->Filter);
    duplication.ApplyTo(gui.GUIItemDuplication->Filter);
}

} // namespace sod

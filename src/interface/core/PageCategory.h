#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

/// The in-game pages; also known as `GUIPageIcons::Category`. The names are stored in the profiles file.
enum class PageCategory {
    Crafting,
    CraftingGuide,
    Inventory,
    Chest,
    Shop,
    Housing,
    Equipment,
    PVP,
    Map,
    Reforge,
    HairStylist,
    Dresser,
    GrandDesignSettings,
    JourneyModeSettings,
    Chat,
    Duplicate,
    DisplayDoll,
    HatRack,
    Research,
    None,
    Count,
};
LAYOUT_ENUM(PageCategory, Crafting, CraftingGuide, Inventory, Chest, Shop, Housing, Equipment, PVP, Map, Reforge,
            HairStylist, Dresser, GrandDesignSettings, JourneyModeSettings, Chat, Duplicate, DisplayDoll, HatRack,
            Research, None, Count)

/// The buttons below a page group's icons; also known as `GUIPageIconGrouping::SettingCategory`.
enum class SettingCategory { Settings, JM, Invalid, InfoAccessories, Bestiary, Map, HousingMenu, Chat, Emotes, None };
LAYOUT_ENUM(SettingCategory, Settings, JM, Invalid, InfoAccessories, Bestiary, Map, HousingMenu, Chat, Emotes, None)

/// The rows of a page group's icon column, and of the page beside it.
inline constexpr int kPageRows = 5;
/// The distance between neighbouring icons and slots of a page group.
inline constexpr int kPageCellPitch = 41;

} // namespace sod

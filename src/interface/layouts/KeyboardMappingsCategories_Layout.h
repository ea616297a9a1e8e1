/*
 * Holds the category part of the keyboard mapping page: a backing panel, the buttons and, in
 * MappingSettings, one Setting for each action that can be bound. The struct has no layout base
 * class, so it is not a record of its own; KeyboardMappings_Layout holds it by value as
 * Categories. GetCategorySetup gives its answer through two reference parameters, so the caller
 * must own the category and sort order that it passes in.
 */
#pragma once

#include "interface/layouts/ControllerMappingEntry_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct KeyboardMappingsCategories_Layout {
    using Category = MappingCategory;
    using Setting = MappingSetting;

    struct MappingCategories {
        // The movement keys stand here as up, left, down, right, while axisIndex in
        // GetCategorySetup counts left, right, up, down. Don't use one order to index the other:
        // the second field is Left, but the second axis is right.
        Setting Up;
        Setting Left;
        Setting Down;
        Setting Right;
        Setting GrappleFire;
        Setting Jump;
        Setting Fire;
        Setting Interact;
        Setting TargetLockOn;
        Setting InventoryToggle;
        Setting AutoSelect;
        Setting SmartCursor;
        Setting AutoFire;
        Setting HotbarNext;
        Setting HotbarPrevious;
        Setting ZoomIn;
        Setting ZoomOut;
        Setting MapZoomIn;
        Setting MapZoomOut;
        Setting MapZoomDefault;
        Setting QuickMount;
        Setting QuickHeal;
        Setting QuickBuff;
        Setting QuickMana;
        Setting MapToggle;
        Setting MiniMapToggle;
        Setting ChatToggle;
        Setting Settings;
        Setting Hotbar1;
        Setting Hotbar2;
        Setting Hotbar3;
        Setting Hotbar4;
        Setting Hotbar5;
        Setting Hotbar6;
        Setting Hotbar7;
        Setting Hotbar8;
        Setting Hotbar9;
        Setting Hotbar10;
        Setting Loadout1;
        Setting Loadout2;
        Setting Loadout3;
        Setting LoadoutCycle;
        Setting LeftPageCycle;
        Setting RightPageCycle;

        // The macro sees just the names passed to it, so a new Setting has to be declared above
        // and added here. The names follow the order of declaration, which makes a gap easier to
        // spot.
        LAYOUT_FIELDS(Up, Left, Down, Right, GrappleFire, Jump, Fire, Interact, TargetLockOn, InventoryToggle,
                      AutoSelect, SmartCursor, AutoFire, HotbarNext, HotbarPrevious, ZoomIn, ZoomOut, MapZoomIn,
                      MapZoomOut, MapZoomDefault, QuickMount, QuickHeal, QuickBuff, QuickMana, MapToggle, MiniMapToggle,
                      ChatToggle, Settings, Hotbar1, Hotbar2, Hotbar3, Hotbar4, Hotbar5, Hotbar6, Hotbar7, Hotbar8,
                      Hotbar9, Hotbar10, Loadout1, Loadout2, Loadout3, LoadoutCycle, LeftPageCycle, RightPageCycle)
    };

    /// Where a key binding is listed. `axisIndex` tells the four movement keys apart: left, right, up, down.
    void GetCategorySetup(std::string_view id, int axisIndex, Category& category, int& sortOrder);

    Panel_Layout Backing;
    TransactionButton_Layout GeneralSettings;
    TransactionButton_Layout Exploration;
    TransactionButton_Layout Fighting;
    TransactionButton_Layout Miscellaneous;
    TransactionButton_Layout UI;
    TransactionButton_Layout Chest;
    TransactionButton_Layout Equipment;
    TransactionButton_Layout Multiplayer;
    TransactionButton_Layout ShopCraft;
    TransactionButton_Layout Map;
    TransactionButton_Layout LB;
    TransactionButton_Layout RB;
    // A nested record with its own field list, so the list below names it as one field and does
    // not repeat the settings inside it.
    MappingCategories MappingSettings;

    LAYOUT_FIELDS(Backing, GeneralSettings, Exploration, Fighting, Miscellaneous, UI, Chest, Equipment, Multiplayer,
                  ShopCraft, Map, LB, RB, MappingSettings)
};

} // namespace sod

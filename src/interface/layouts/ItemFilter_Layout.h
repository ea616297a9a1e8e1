/*
 * Describes the item filter page: twelve category buttons, a search area, and buttons for
 * duplication and crafting. The category buttons are stored twice, once plain and once with a
 * _Horizontal suffix, so the two arrangements can differ freely. A new category therefore needs
 * two members and two entries in the field list.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ItemFilter_Layout : PageControllerLayoutDefinition<ItemFilter_Layout> {
    Panel_Layout Backing;
    Panel_Layout Backing_Horizontal;
    ItemGrid_Layout ItemFilters;
    // Starts at 0, so the filters have no visible size until a value is set.
    float ItemFilterScale = 0;
    // The toggle has six layouts: collapsed and expanded, for each of controller, plain and
    // horizontal. A change to how the toggle looks when expanded has to be made in three of them.
    TransactionButton_Layout ControllerButtonCollapsed;
    TransactionButton_Layout ControllerButtonExpanded;
    TransactionButton_Layout ButtonCollapsed;
    TransactionButton_Layout ButtonExpanded;
    TransactionButton_Layout ButtonCollapsed_Horizontal;
    TransactionButton_Layout ButtonExpanded_Horizontal;
    TransactionButton_Layout Everything;
    TransactionButton_Layout Weapon;
    TransactionButton_Layout Armor;
    TransactionButton_Layout Vanity;
    TransactionButton_Layout BuildingBlock;
    TransactionButton_Layout Furniture;
    TransactionButton_Layout Accessories;
    TransactionButton_Layout Equipment;
    TransactionButton_Layout Consumables;
    TransactionButton_Layout Tools;
    TransactionButton_Layout Materials;
    TransactionButton_Layout GameplayItems;
    // The horizontal set keeps the same order as the plain set above, which makes a missing twin
    // easy to spot.
    TransactionButton_Layout Everything_Horizontal;
    TransactionButton_Layout Weapon_Horizontal;
    TransactionButton_Layout Armor_Horizontal;
    TransactionButton_Layout Vanity_Horizontal;
    TransactionButton_Layout BuildingBlock_Horizontal;
    TransactionButton_Layout Furniture_Horizontal;
    TransactionButton_Layout Accessories_Horizontal;
    TransactionButton_Layout Equipment_Horizontal;
    TransactionButton_Layout Consumables_Horizontal;
    TransactionButton_Layout Tools_Horizontal;
    TransactionButton_Layout Materials_Horizontal;
    TransactionButton_Layout GameplayItems_Horizontal;
    Panel_Layout SearchSeperator;
    TransactionButton_Layout BeginSearch;
    TransactionButton_Layout BeginSearch_Horizontal;
    // A fixed width in layout units that does not follow SearchText, so a longer or moved search
    // box needs this value adjusted too.
    float TextWrapSize = 250;
    String_Layout SearchText;
    String_Layout SearchTextTouch;
    // Both colours start white, so valid and invalid searches look alike until one of them is set.
    Color SearchValidTextColor = Color::White;
    Color SearchInvalidTextColor = Color::White;
    // Duplication and crafting each have plain, controller and horizontal forms. There is no form
    // that is both horizontal and for controllers.
    TransactionButton_Layout Duplication;
    TransactionButton_Layout DuplicationController;
    TransactionButton_Layout Crafting;
    TransactionButton_Layout CraftingController;
    TransactionButton_Layout Duplication_Horizontal;
    TransactionButton_Layout Crafting_Horizontal;

    LAYOUT_FIELDS(Backing, Backing_Horizontal, ItemFilters, ItemFilterScale, ControllerButtonCollapsed,
                  ControllerButtonExpanded, ButtonCollapsed, ButtonExpanded, ButtonCollapsed_Horizontal,
                  ButtonExpanded_Horizontal, Everything, Weapon, Armor, Vanity, BuildingBlock, Furniture, Accessories,
                  Equipment, Consumables, Tools, Materials, GameplayItems, Everything_Horizontal, Weapon_Horizontal,
                  Armor_Horizontal, Vanity_Horizontal, BuildingBlock_Horizontal, Furniture_Horizontal,
                  Accessories_Horizontal, Equipment_Horizontal, Consumables_Horizontal, Tools_Horizontal,
                  Materials_Horizontal, GameplayItems_Horizontal, SearchSeperator, BeginSearch, BeginSearch_Horizontal,
                  TextWrapSize, SearchText, SearchTextTouch, SearchValidTextColor, SearchInvalidTextColor, Duplication,
                  DuplicationController, Crafting, CraftingController, Duplication_Horizontal, Crafting_Horizontal)
};

} // namespace sod

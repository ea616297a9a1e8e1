/*
 * Lays out the crafting page: a grid of recipes, the materials of the chosen one, and the buttons
 * for crafting and duplication. CraftGrid and DuplicateGrid each return the grid to show, so
 * drawing code need not test the side or the collapsed state. Further fields style the material
 * slots and the disabled states, with flags that are off by default for overriding the materials'
 * scales.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct Crafting_Layout : PageControllerLayoutDefinition<Crafting_Layout> {
    /// The grid that pages show in their group, for this side and whether the page is collapsed.
    DraggableItemGrid_Layout& CraftGrid() const;
    // Answers for duplication what CraftGrid answers for crafting, with the same return type, so
    // one drawing path can take either. Both return references, so a write through them changes a
    // layout that other code reads too.
    DraggableItemGrid_Layout& DuplicateGrid() const;

    String_Layout Title;
    float CraftItemScale = 0.75f;
    float CraftItemHighlightScale = 0.85f;
    // The four grids stand in another order than in CraftGuide_Layout, which puts the collapsed
    // plain grid second; go by name, not by position.
    DraggableItemGrid_Layout CraftItemGrid;
    DraggableItemGrid_Layout HorizontalCraftItemGrid;
    DraggableItemGrid_Layout CraftItemGridCollapsed;
    DraggableItemGrid_Layout HorizontalCraftItemGridCollapsed;
    float MaterialItemScale = 0.75f;
    // Separate offsets for left and right let the tooltip be placed differently on each side.
    Vector2 MaterialTooltipOriginOffsetLeft;
    Vector2 MaterialTooltipOriginOffsetRight;
    ItemGrid_Layout MaterialsGrid;
    ItemGrid_Layout MaterialsGridController;
    String_Layout MaterialsTitle;
    String_Layout NoRecipes;
    String_Layout NoRecipesController;
    bool ReverseScroll = false;
    bool DrawEmptySlots = true;
    Texture_Layout DisabledBacking{"Images/Inventory_Back4"};
    Color DisabledBackingColor = Color::White;
    Texture_Layout DisabledBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledBackingIconColor = Color::White;
    TransactionButton_Layout CraftButton;
    TransactionButton_Layout DuplicationButton;
    bool DisableMaterialBackings = false;
    Texture_Layout MaterialBacking{"Images/Inventory_Back4"};
    // The spelling matches the entry in LAYOUT_FIELDS; a rename has to change both.
    Texture_Layout MaterialBackingHighlght{"Images/Inventory_Back4H"};
    Color MaterialBackingColor = Color::White;
    Color MaterialBackingHighlightColor = Color::White;
    // Off by default, which leaves MaterialItemScale's 0.75 in force. Turned on with the 0.5 that
    // follows, an item 40 wide would go from 30 to 20. The text scale below has the same kind of
    // switch.
    bool OverrideMaterialItemScale = false;
    float OverridenMaterialItemScale = 0.5f;
    bool OverrideMaterialTextScale = false;
    float OverridenMaterialTextScale = 0.5f;
    // Starts at x 5 and y 13; the two tooltip offsets above give no starting values.
    Vector2 MaterialItemTextOffset{5, 13};
    // Duplication has its own colours and disabled icon, so its look can change without touching
    // crafting's. The icon starts as the same Reforge image that DisabledBackingIcon uses.
    Color DisabledDuplicationBackingColor = Color::White;
    Texture_Layout DisabledDuplicationBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledDuplicationBackingIconColor = Color::White;
    Color DuplicationBackingColor = Color::White;
    Color DuplicationBackingHighlightColor = Color::White;

    LAYOUT_FIELDS(Title, CraftItemScale, CraftItemHighlightScale, CraftItemGrid, HorizontalCraftItemGrid,
                  CraftItemGridCollapsed, HorizontalCraftItemGridCollapsed, MaterialItemScale,
                  MaterialTooltipOriginOffsetLeft, MaterialTooltipOriginOffsetRight, MaterialsGrid,
                  MaterialsGridController, MaterialsTitle, NoRecipes, NoRecipesController, ReverseScroll,
                  DrawEmptySlots, DisabledBacking, DisabledBackingColor, DisabledBackingIcon, DisabledBackingIconColor,
                  CraftButton, DuplicationButton, DisableMaterialBackings, MaterialBacking, MaterialBackingHighlght,
                  MaterialBackingColor, MaterialBackingHighlightColor, OverrideMaterialItemScale,
                  OverridenMaterialItemScale, OverrideMaterialTextScale, OverridenMaterialTextScale,
                  MaterialItemTextOffset, DisabledDuplicationBackingColor, DisabledDuplicationBackingIcon,
                  DisabledDuplicationBackingIconColor, DuplicationBackingColor, DuplicationBackingHighlightColor)
};

} // namespace sod

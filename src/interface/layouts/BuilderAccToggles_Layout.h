/*
 * Describes the button for the builder accessory toggles and the grid of toggles that goes with
 * it. Button and grid each come in a plain and a horizontal form, and two accessors choose between
 * them, so drawing code need not test the touch options itself.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct BuilderAccToggles_Layout : FourPageLayoutDefinition<BuilderAccToggles_Layout> {
    // Static, so it can be read from the type alone, and it is no part of the field list.
    static constexpr std::string_view FourPageName = "BuilderAccToggles4Page";

    // The horizontal variants while the touch options show.
    TransactionButton_Layout& ToggleButton();
    // Follows the same switch as ToggleButton, so the button and its grid change form together.
    ItemGrid_Layout& ToggleOptionsGrid();

    TransactionButton_Layout ControllerToggleBuilderAccessories;
    TransactionButton_Layout ToggleBuilderAccessories;
    TransactionButton_Layout ToggleBuilderAccessories_Horizontal;
    Vector2 BackingTLOffset;
    Vector2 BackingBROffset;
    Panel_Layout Backing;
    // Starts at 0, unlike ToggleIconScale's 1, so the layout has to supply a size.
    float ToggleScale = 0;
    float ToggleIconScale = 1;
    ItemGrid_Layout ToggleOptions;
    ItemGrid_Layout ToggleOptions_Horizontal;
    TransactionButton_Layout ToggleEntry;
    Texture_Layout AccBackingTexture;
    Color AccBackingColour;
    Texture_Layout AccHighlightTexture;
    Color AccHighlightColour;
    FadeString_Layout TooltipDisplay;

    LAYOUT_FIELDS(ControllerToggleBuilderAccessories, ToggleBuilderAccessories, ToggleBuilderAccessories_Horizontal,
                  BackingTLOffset, BackingBROffset, Backing, ToggleScale, ToggleIconScale, ToggleOptions,
                  ToggleOptions_Horizontal, ToggleEntry, AccBackingTexture, AccBackingColour, AccHighlightTexture,
                  AccHighlightColour, TooltipDisplay)
};

} // namespace sod

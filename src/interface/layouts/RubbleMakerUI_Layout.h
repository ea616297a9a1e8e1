/*
 * Describes the rubble maker's panel on the four-page base. It has one grid for materials and one
 * for rubble, each with a normal and a highlighted scale, and two toggle buttons, for size and for
 * material. Previews carry a scale and an offset for each of three rubble sizes. Everything here
 * is plain data, listed by name at the end.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct RubbleMakerUI_Layout : FourPageLayoutDefinition<RubbleMakerUI_Layout> {
    // A compile-time constant of the type, so a record's data cannot change it.
    static constexpr std::string_view FourPageName = "RubbleMakerUI4Page";

    Panel_Layout Backing;
    ItemGrid_Layout MaterialOptions;
    ItemGrid_Layout RubbleOptions;
    Panel_Layout MenuDivider;
    bool DrawEmptySlots = true;
    // The disabled look has the same four fields and defaults as the reforge and research pages,
    // but this record holds its own copies.
    Texture_Layout DisabledBacking{"Images/Inventory_Back4"};
    Color DisabledBackingColor = Color::White;
    Texture_Layout DisabledBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledBackingIconColor = Color::White;
    Vector2 TouchPanelOffset{10, 25};
    TransactionButton_Layout SizeToggle;
    TransactionButton_Layout MaterialToggle;
    // The four item scales start at 0 and need values from the record's data; nothing here derives
    // the highlighted scale from the normal one.
    float MaterialScale = 0;
    float HighlightedMaterialScale = 0;
    float RubbleScale = 0;
    float HighlightedRubbleScale = 0;
    // Small, medium and large each have their own pair of offset and scale. A new size needs both
    // fields, and both must go into the field list.
    Vector2 SmallRubblePreviewScaleOffset;
    float SmallRubblePreviewScale = 0;
    Vector2 MediumRubblePreviewScaleOffset;
    float MediumRubblePreviewScale = 0;
    Vector2 LargeRubblePreviewScaleOffset;
    float LargeRubblePreviewScale = 0;
    Panel_Layout MaterialBacking;
    // The two offsets are independent, so the backing need not extend equally at both of its
    // corners.
    Vector2 MaterialBackingTLOffset;
    Vector2 MaterialBackingBROffset;
    FadeString_Layout TooltipDisplay;

    LAYOUT_FIELDS(Backing, MaterialOptions, RubbleOptions, MenuDivider, DrawEmptySlots, DisabledBacking,
                  DisabledBackingColor, DisabledBackingIcon, DisabledBackingIconColor, TouchPanelOffset, SizeToggle,
                  MaterialToggle, MaterialScale, HighlightedMaterialScale, RubbleScale, HighlightedRubbleScale,
                  SmallRubblePreviewScaleOffset, SmallRubblePreviewScale, MediumRubblePreviewScaleOffset,
                  MediumRubblePreviewScale, LargeRubblePreviewScaleOffset, LargeRubblePreviewScale, MaterialBacking,
                  MaterialBackingTLOffset, MaterialBackingBROffset, TooltipDisplay)
};

} // namespace sod

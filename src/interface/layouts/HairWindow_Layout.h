/*
 * Describes the hair window: a draggable grid of styles, a character preview, three colour sliders
 * and a cost and savings area. The style grid and the sliders each have a button that goes with
 * them, and SlidersExclusive is a plain flag stored beside the widgets.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Slider_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct HairWindow_Layout : SingleLayoutDefinition<HairWindow_Layout> {
    Panel_Layout Backing;
    StringButton_Layout Title;
    DraggableItemGrid_Layout HairGrid;
    Panel_Layout CharacterBacking;
    Panel_Layout CharacterPosition;
    bool SlidersExclusive = false;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    Texture_Layout SlidersIcon;
    TransactionButton_Layout ColourButton;
    TransactionButton_Layout HairStyleButton;
    Panel_Layout SlidersBacking;
    TransactionButton_Layout LightnessBacking;
    // Lightness and saturation share one bar image, while hue has a bar of its own; the three
    // sliders use the same handle image.
    Slider_Layout Lightness{"Images/ColorBar", "Images/ColorSlider"};
    TransactionButton_Layout SaturationBacking;
    Slider_Layout Saturation{"Images/ColorBar", "Images/ColorSlider"};
    TransactionButton_Layout HueBacking;
    Slider_Layout Hue{"Images/Hue", "Images/ColorSlider"};
    TransactionButton_Layout ColourValue;
    // Both scales start at 0.85, so a highlighted style is no larger than the others until one of
    // them is changed.
    float HairScale = 0.85f;
    float HairHighlightScale = 0.85f;
    Panel_Layout SavingsBacking;
    String_Layout Savings;
    String_Layout Cost;
    String_Layout ControllerCost;
    String_Layout SavingsTitle;
    // The x offsets rise by 10 from one icon to the next (10, 20, 30, 40). The first icon has y at
    // 60, the other three at 50.
    Vector2 Savings1IconOffset{10, 60};
    Vector2 Savings2IconOffset{20, 50};
    Vector2 Savings3IconOffset{30, 50};
    Vector2 Savings4IconOffset{40, 50};
    TransactionButton_Layout Close;
    TransactionButton_Layout ActionButton;
    bool DrawEmptySlots = true;
    // Backing and icon have separate textures and colours, so a disabled slot can change its icon
    // without touching the backing.
    Texture_Layout DisabledBacking{"Images/Inventory_Back4"};
    Color DisabledBackingColor = Color::White;
    Texture_Layout DisabledBackingIcon{"Images/UI/PageIcons/Reforge"};
    Color DisabledBackingIconColor = Color::White;

    LAYOUT_FIELDS(Backing, Title, HairGrid, CharacterBacking, CharacterPosition, SlidersExclusive, MenuDivider,
                  MenuDivider2, SlidersIcon, ColourButton, HairStyleButton, SlidersBacking, LightnessBacking, Lightness,
                  SaturationBacking, Saturation, HueBacking, Hue, ColourValue, HairScale, HairHighlightScale,
                  SavingsBacking, Savings, Cost, ControllerCost, SavingsTitle, Savings1IconOffset, Savings2IconOffset,
                  Savings3IconOffset, Savings4IconOffset, Close, ActionButton, DrawEmptySlots, DisabledBacking,
                  DisabledBackingColor, DisabledBackingIcon, DisabledBackingIconColor)
};

} // namespace sod

/*
 * Lays out the window for changing a character's clothes and colours. The part buttons from Shirt
 * to Style stand for what can be edited, the styles grid offers variants, and three sliders set a
 * colour by hue, saturation and lightness.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Slider_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ClothesWindow_Layout : SingleLayoutDefinition<ClothesWindow_Layout> {
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    Panel_Layout Backing;
    Panel_Layout CharacterPosition;
    Panel_Layout ChangePreviewPosition;
    // Text only, despite the name: BuyButton and CancelButton are string layouts, while Close and
    // ChangeButton are button layouts.
    String_Layout BuyButton;
    String_Layout CancelButton;
    String_Layout Savings;
    TransactionButton_Layout Shirt;
    TransactionButton_Layout Undershirt;
    TransactionButton_Layout Pants;
    TransactionButton_Layout Shoes;
    TransactionButton_Layout Eyes;
    TransactionButton_Layout Skin;
    TransactionButton_Layout Style;
    TransactionButton_Layout ChangeButton;
    TransactionButton_Layout Close;
    ItemGrid_Layout StylesGrid;
    Panel_Layout StyleBacking;
    Panel_Layout SelectedStyleBacking;
    // Each of the three sliders has its own backing, declared just before it.
    TransactionButton_Layout LightnessBacking;
    // The two paths are the images the slider starts with. Lightness and Saturation share a bar
    // image, Hue has one of its own, and all three share the slider image.
    Slider_Layout Lightness{"Images/ColorBar", "Images/ColorSlider"};
    TransactionButton_Layout SaturationBacking;
    Slider_Layout Saturation{"Images/ColorBar", "Images/ColorSlider"};
    TransactionButton_Layout HueBacking;
    Slider_Layout Hue{"Images/Hue", "Images/ColorSlider"};
    TransactionButton_Layout ColourValue;

    LAYOUT_FIELDS(Title, MenuDivider, MenuDivider2, Backing, CharacterPosition, ChangePreviewPosition, BuyButton,
                  CancelButton, Savings, Shirt, Undershirt, Pants, Shoes, Eyes, Skin, Style, ChangeButton, Close,
                  StylesGrid, StyleBacking, SelectedStyleBacking, LightnessBacking, Lightness, SaturationBacking,
                  Saturation, HueBacking, Hue, ColourValue)
};

} // namespace sod

/*
 * Lays out the splitting of an item stack: a slider for the amount, the item with its count, and
 * the button that splits. It holds that set twice, once plain and once with the Controller prefix,
 * so either can be moved without touching the other.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/Slider_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ChestSplitStack_Layout : PageControllerLayoutDefinition<ChestSplitStack_Layout> {
    TransactionButton_Layout MainButton;
    Panel_Layout SliderBacking;
    Slider_Layout Slider;
    // Stands outside the pairing: the seven plain elements around it each have a Controller twin,
    // this flag has none.
    bool SliderConsoleRightDirection = false;
    TransactionButton_Layout ItemToSplit;
    String_Layout ItemToSplitCount;
    TransactionButton_Layout SplitButton;
    String_Layout SplitCount;
    TransactionButton_Layout ControllerMainButton;
    Panel_Layout ControllerSliderBacking;
    Slider_Layout ControllerSlider;
    TransactionButton_Layout ControllerItemToSplit;
    String_Layout ControllerItemToSplitCount;
    TransactionButton_Layout ControllerSplitButton;
    String_Layout ControllerSplitCount;

    LAYOUT_FIELDS(MainButton, SliderBacking, Slider, SliderConsoleRightDirection, ItemToSplit, ItemToSplitCount,
                  SplitButton, SplitCount, ControllerMainButton, ControllerSliderBacking, ControllerSlider,
                  ControllerItemToSplit, ControllerItemToSplitCount, ControllerSplitButton, ControllerSplitCount)
};

} // namespace sod

/*
 * Lays out the screen that edits the bindings of a controller profile, as a draggable grid of rows
 * with one set of buttons for the whole screen. A single row layout serves as the template for the
 * rows.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// A plain struct without a layout definition base: it is reached as the PulldownTemplate of the
// screen below, not as a layout in its own right.
struct ControllerProfileMappingEntry_Layout {
    TransactionButton_Layout PulldownButton;
    TransactionButton_Layout IconTitle;
    Panel_Layout PulldownGreyout;
    TransactionButton_Layout Action;
    TransactionButton_Layout ActionMultiple;
    // Unbound and Bound are separate texts, so each state can have its own place and style.
    String_Layout Unbound;
    String_Layout Bound;
    TransactionButton_Layout Cancel;
    TransactionButton_Layout ClearBinding;
    float ElementSpacing = 0;

    LAYOUT_FIELDS(PulldownButton, IconTitle, PulldownGreyout, Action, ActionMultiple, Unbound, Bound, Cancel,
                  ClearBinding, ElementSpacing)
};

struct ControllerHardwareProfile_Layout : SingleLayoutDefinition<ControllerHardwareProfile_Layout> {
    StringButton_Layout Title;
    Panel_Layout Backing;
    DraggableItemGrid_Layout OptionGrid;
    TransactionButton_Layout Close;
    TransactionButton_Layout ResetSettings;
    TransactionButton_Layout Clear;
    TransactionButton_Layout EditMapping;
    ControllerProfileMappingEntry_Layout PulldownTemplate;

    LAYOUT_FIELDS(Title, Backing, OptionGrid, Close, ResetSettings, Clear, EditMapping, PulldownTemplate)
};

} // namespace sod

#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The editor of the touch controls.
struct VirtualInputControllerEdit_Layout : SingleLayoutDefinition<VirtualInputControllerEdit_Layout> {
    /// The list of profiles, and what stands beside it.
    struct ControlsWidgets {
        Panel_Layout OptionsGreyout;
        TransactionButton_Layout ProfileValue;
        TransactionButton_Layout ProfileRename;
        Panel_Layout ProfileOptionsBacking;
        TransactionButton_Layout Profile1;
        TransactionButton_Layout Profile2;
        TransactionButton_Layout Profile3;
        TransactionButton_Layout Profile4;
        Panel_Layout PageOptionsBacking;
        TransactionButton_Layout PageOptionValue;
        TransactionButton_Layout BottomControls;
        TransactionButton_Layout SideControls;
        TransactionButton_Layout Undo;
        TransactionButton_Layout Redo;

        LAYOUT_FIELDS(OptionsGreyout, ProfileValue, ProfileRename, ProfileOptionsBacking, Profile1, Profile2, Profile3,
                      Profile4, PageOptionsBacking, PageOptionValue, BottomControls, SideControls, Undo, Redo)
    };

    /// Pixels a frame for a page group that the stick moves.
    float ControllerDragSpeed = 0;
    /// The frame around a page group while the groups are being placed.
    Panel_Layout LeftInterfaceRegion;
    Color LeftInterfaceRegionDraggingBackingColor = Color::White;
    Color LeftInterfaceRegionDraggingBorderColor = Color::White;
    TransactionButton_Layout Finish;
    TransactionButton_Layout ResetDefaults;
    TransactionButton_Layout CancelChanges;
    /// A control that is let go on it is taken away.
    Panel_Layout ControlsBacking;
    ItemGrid_Layout ControlsGrid;
    float ControlsItemScale = 1;
    /// From a cell's corner to the middle of its picture.
    Vector2 ControlsGridOffset;
    TransactionButton_Layout Mappings;
    TransactionButton_Layout Controls;
    FadeString_Layout FadeLabel;
    ControlsWidgets EditControlWidgets;

    LAYOUT_FIELDS(ControllerDragSpeed, LeftInterfaceRegion, LeftInterfaceRegionDraggingBackingColor,
                  LeftInterfaceRegionDraggingBorderColor, Finish, ResetDefaults, CancelChanges, ControlsBacking,
                  ControlsGrid, ControlsItemScale, ControlsGridOffset, Mappings, Controls, FadeLabel,
                  EditControlWidgets)
};

} // namespace sod

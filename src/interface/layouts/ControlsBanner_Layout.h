/*
 * Describes the banner that shows the player the controls, smaller banners for the left and right
 * pages, and a set of status indicators. GetMappingPriority turns a control's id into its rank in
 * MappingPriority, which can order the hints that compete for the banner's two lines. The page
 * banners share one template for their fields, while the indicators are a layout of their own.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The banner is two lines of text, and reads only its priorities, `ActionDisplay`, `ActionDisplay2` and two widths.
struct ControlsBanner_Layout : SingleLayoutDefinition<ControlsBanner_Layout> {
    // Wraps the list so that it appears in the layout under a named field, Ids.
    struct PriorityMappings {
        List<std::string> Ids;

        LAYOUT_FIELDS(Ids)
    };

    // A place given by a control, an anchor on it and a location. With nothing set it refers to
    // the centre of the screen.
    struct ControlGroupingPosition {
        ControlId AnchorControl = ControlId::Screen;
        AnchorType Anchor = AnchorType::CentreBoth;
        Vector2 Location;

        LAYOUT_FIELDS(AnchorControl, Anchor, Location)
    };

    /// The id's place in `MappingPriority`, or -1, also while there is no layout. An unknown id joins the list's end.
    static int GetMappingPriority(std::string_view id);

    // Order is the content here: an id's index is its rank. GetMappingPriority can lengthen the
    // list at run time, and as it adds at the end, the places of earlier ids stay the same.
    PriorityMappings MappingPriority;
    Panel_Layout Backing;
    Vector2 BackingTLOffset, BackingBROffset;
    bool DebugBannerLength = false;
    ItemGrid_Layout Actions, LeftInterface, RightInterface, NPCDialogue;
    // Positions, in spite of the names: each pairs with a grid above and holds a control, an
    // anchor and a location rather than a number.
    ControlGroupingPosition ActionsWidth, LeftInterfaceWidth, RightInterfaceWidth, NPCDialogueWidth;
    TransactionButton_Layout ActionStyle, ActionStyleMultiple;
    Panel_Layout InterfaceBacking;
    Vector2 InterfaceBackingTLOffset, InterfaceBackingBROffset;
    TransactionButton_Layout InterfaceActionStyle, InterfaceActionStyleMultiple;
    ItemGrid_Layout LeftActions, RightActions;
    Panel_Layout LeftActionBacking, RightActionBacking;
    Vector2 LeftActionBackingTLOffset, LeftActionBackingBROffset;
    Vector2 RightActionBackingTLOffset, RightActionBackingBROffset;
    // One string layout for each line. With ScreenEdgeAmount 40 on a screen 1280 wide, 1200 remain
    // for the text; a MaxWidth of 800 would cut that to 800, and 0 leaves it at 1200.
    String_Layout ActionDisplay, ActionDisplay2;
    /// Kept free at each edge of the screen.
    int ScreenEdgeAmount = 0;
    /// Zero is no limit.
    int MaxWidth = 0;
    TransactionButton_Layout LeftActionStyle, LeftActionStyleMultiple, RightActionStyle, RightActionStyleMultiple;
    String_Layout MoreText;
    TransactionButton_Layout LeftMoreButton, RightMoreButton;
    Panel_Layout MoreButtonBacking;

    // Actions, the two interface grids and NPCDialogue are each followed here by their Width,
    // while the declarations group fields by type, so the two orders differ.
    LAYOUT_FIELDS(MappingPriority, Backing, BackingTLOffset, BackingBROffset, DebugBannerLength, Actions, ActionsWidth,
                  LeftInterface, LeftInterfaceWidth, RightInterface, RightInterfaceWidth, NPCDialogue, NPCDialogueWidth,
                  ActionStyle, ActionStyleMultiple, InterfaceBacking, InterfaceBackingTLOffset,
                  InterfaceBackingBROffset, InterfaceActionStyle, InterfaceActionStyleMultiple, LeftActions,
                  LeftActionBacking, LeftActionBackingTLOffset, LeftActionBackingBROffset, RightActions,
                  RightActionBacking, RightActionBackingTLOffset, RightActionBackingBROffset, ActionDisplay,
                  ActionDisplay2, ScreenEdgeAmount, MaxWidth, LeftActionStyle, LeftActionStyleMultiple,
                  RightActionStyle, RightActionStyleMultiple, MoreText, LeftMoreButton, RightMoreButton,
                  MoreButtonBacking)
};

// T is the layout that derives from this. It is passed on so that SingleLayoutDefinition is
// instantiated for that type and not for the shared base.
template <class T>
struct PageControlsBannerDefinition : SingleLayoutDefinition<T> {
    bool RedirectToMainControlsBanner = false;
    ItemGrid_Layout Actions;
    TransactionButton_Layout ActionStyle, ActionStyleMultiple;

    LAYOUT_FIELDS(RedirectToMainControlsBanner, Actions, ActionStyle, ActionStyleMultiple)
};

// The body is empty because the fields and the field list come from the base. Left and right each
// pass their own type, which keeps them separate layouts.
struct LeftPageControlsBanner_Layout : PageControlsBannerDefinition<LeftPageControlsBanner_Layout> {};
struct RightPageControlsBanner_Layout : PageControlsBannerDefinition<RightPageControlsBanner_Layout> {};

struct ControlsStatusIndicators_Layout : SingleLayoutDefinition<ControlsStatusIndicators_Layout> {
    Panel_Layout Backing;
    TransactionButton_Layout SmartCursor, AimMode, TargetMode, ControlsProfile;

    LAYOUT_FIELDS(Backing, SmartCursor, AimMode, TargetMode, ControlsProfile)
};

} // namespace sod

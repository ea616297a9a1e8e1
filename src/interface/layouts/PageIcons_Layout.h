/*
 * Describes the icons that open pages on the left and right, with the titles, option menus and
 * timers that go with them. Most parts are stored once for each side and again for each
 * arrangement, told apart by a suffix such as _Horizontal or _Top. Not every part exists in every
 * arrangement, so check that a variant is there before relying on the pattern. Option menus are
 * placed by a control, an anchor point on it and a vector, three values that have meaning only
 * together.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The page icons and their option menus.
struct PageIcons_Layout : SingleLayoutDefinition<PageIcons_Layout> {
    // Each backing has a Pressed twin, and the set of four is repeated for _Horizontal and _Top,
    // 12 members in all.
    Stretched_Layout Backing1;
    Stretched_Layout Backing1Pressed;
    Stretched_Layout Backing2;
    Stretched_Layout Backing2Pressed;
    ItemGrid_Layout LeftItems;
    ItemGrid_Layout RightItems;
    Stretched_Layout Backing1_Horizontal;
    Stretched_Layout Backing1_HorizontalPressed;
    Stretched_Layout Backing2_Horizontal;
    Stretched_Layout Backing2_HorizontalPressed;
    ItemGrid_Layout LeftItems_Horizontal;
    ItemGrid_Layout RightItems_Horizontal;
    // Controller and mouse with keyboard have item grids of their own but no backings with those
    // suffixes. With the plain, _Horizontal and _Top grids that makes five arrangements for each
    // side.
    ItemGrid_Layout LeftItems_Controller;
    ItemGrid_Layout RightItems_Controller;
    ItemGrid_Layout LeftItems_MouseKeyboard;
    ItemGrid_Layout RightItems_MouseKeyboard;
    Stretched_Layout Backing1_Top;
    Stretched_Layout Backing1_TopPressed;
    Stretched_Layout Backing2_Top;
    Stretched_Layout Backing2_TopPressed;
    ItemGrid_Layout LeftItems_Top;
    ItemGrid_Layout RightItems_Top;
    // Normal and highlighted scale start equal at 0.85, so a highlight changes no size until one
    // of them is altered; the gap that ScaleSpeed could act on is 0.85 - 0.85 = 0.
    float ItemScale = 0.85f;
    float ItemHighlightScale = 0.85f;
    float ScaleSpeed = 0.05f;
    // Exists for the left side only, in three arrangements; there is no right menu button.
    TransactionButton_Layout LeftMenuButton;
    TransactionButton_Layout LeftMenuButton_Horizontal;
    TransactionButton_Layout LeftMenuButton_Top;
    // A curve and not a fixed number, so the scale can vary over the course of the pulse.
    engine::Curve ItemDragPulseScale;
    // Titles are the only parts with a _Bottom form, which goes with the _Top and plain ones on
    // both sides.
    String_Layout LeftPageTitle;
    String_Layout LeftPageTitle_Top;
    String_Layout LeftPageTitle_Bottom;
    String_Layout RightPageTitle;
    String_Layout RightPageTitle_Top;
    String_Layout RightPageTitle_Bottom;
    TransactionButton_Layout LeftOptions;
    Panel_Layout LeftOptionsBacking;
    Vector2 LeftOptionsBackingTLOffset;
    Vector2 LeftOptionsBackingBROffset;
    // Shared by both sides, as there is no left or right version.
    Panel_Layout OptionsGreyout;
    // Names the control that the position below is measured from, at first the top left of the
    // screen. Changing the control or the anchor gives the same vector a different place on
    // screen, so adjust them together.
    ControlId LeftGlobalOptionPositionAnchorControl = ControlId::Screen;
    AnchorType LeftGlobalOptionPositionAnchor = AnchorType::TopLeft;
    Vector2 LeftGlobalOptionPosition;
    Vector2 LeftGlobalOptionSpacing;
    // The page's own options are anchored apart from the global ones above, so moving one group
    // leaves the other where it is.
    ControlId LeftOptionPositionAnchorControl = ControlId::Screen;
    AnchorType LeftOptionPositionAnchor = AnchorType::TopLeft;
    Vector2 LeftOptionPosition;
    Vector2 LeftOptionSpacing;
    Vector2 LeftMenuTextOffset;
    Vector2 LeftTextOffset;
    TransactionButton_Layout RightOptions;
    Panel_Layout RightOptionsBacking;
    // The right side has three extra backings, for chest, shop and equipment, yet a single pair of
    // corner offsets; the left side has one backing.
    Panel_Layout RightOptionsBackingChest;
    Panel_Layout RightOptionsBackingShop;
    Panel_Layout RightOptionsBackingEquipment;
    Vector2 RightOptionsBackingTLOffset;
    Vector2 RightOptionsBackingBROffset;
    // Repeats the left side's set field for field with the same defaults, so nothing tells the
    // sides apart until the values are set.
    ControlId RightGlobalOptionPositionAnchorControl = ControlId::Screen;
    AnchorType RightGlobalOptionPositionAnchor = AnchorType::TopLeft;
    Vector2 RightGlobalOptionPosition;
    Vector2 RightGlobalOptionSpacing;
    ControlId RightOptionPositionAnchorControl = ControlId::Screen;
    AnchorType RightOptionPositionAnchor = AnchorType::TopLeft;
    Vector2 RightOptionPosition;
    Vector2 RightOptionSpacing;
    Vector2 RightMenuTextOffset;
    Vector2 RightTextOffset;
    AnimatedTexture_Layout LeftMenuTimer;
    AnimatedTexture_Layout RightMenuTimer;

    LAYOUT_FIELDS(Backing1, Backing1Pressed, Backing2, Backing2Pressed, LeftItems, RightItems, Backing1_Horizontal,
                  Backing1_HorizontalPressed, Backing2_Horizontal, Backing2_HorizontalPressed, LeftItems_Horizontal,
                  RightItems_Horizontal, LeftItems_Controller, RightItems_Controller, LeftItems_MouseKeyboard,
                  RightItems_MouseKeyboard, Backing1_Top, Backing1_TopPressed, Backing2_Top, Backing2_TopPressed,
                  LeftItems_Top, RightItems_Top, ItemScale, ItemHighlightScale, ScaleSpeed, LeftMenuButton,
                  LeftMenuButton_Horizontal, LeftMenuButton_Top, ItemDragPulseScale, LeftPageTitle, LeftPageTitle_Top,
                  LeftPageTitle_Bottom, RightPageTitle, RightPageTitle_Top, RightPageTitle_Bottom, LeftOptions,
                  LeftOptionsBacking, LeftOptionsBackingTLOffset, LeftOptionsBackingBROffset, OptionsGreyout,
                  LeftGlobalOptionPositionAnchorControl, LeftGlobalOptionPositionAnchor, LeftGlobalOptionPosition,
                  LeftGlobalOptionSpacing, LeftOptionPositionAnchorControl, LeftOptionPositionAnchor,
                  LeftOptionPosition, LeftOptionSpacing, LeftMenuTextOffset, LeftTextOffset, RightOptions,
                  RightOptionsBacking, RightOptionsBackingChest, RightOptionsBackingShop, RightOptionsBackingEquipment,
                  RightOptionsBackingTLOffset, RightOptionsBackingBROffset, RightGlobalOptionPositionAnchorControl,
                  RightGlobalOptionPositionAnchor, RightGlobalOptionPosition, RightGlobalOptionSpacing,
                  RightOptionPositionAnchorControl, RightOptionPositionAnchor, RightOptionPosition, RightOptionSpacing,
                  RightMenuTextOffset, RightTextOffset, LeftMenuTimer, RightMenuTimer)
};

} // namespace sod

/*
 * Describes the screen on which the player drags the edges of the safe region. Each side has an
 * edge panel, a button to drag and a link panel, and the two link colours tell a resting link from
 * one being dragged. Finish and Reset stand apart from the sides.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// The movement limit keeps opposite edges from meeting: at 0.25, a screen 1920 wide lets each side
// come in by 480, which leaves at least 960 between them.
struct SafeRegionEdit_Layout : SingleLayoutDefinition<SafeRegionEdit_Layout> {
    float ButtonEdgeInset = 50;
    /// The fraction of the screen by which an edge may move inward.
    float MaxEdgeMovementScale = 0.25f;
    float ControllerDragSpeed = 0.005f;
    // Neither link colour has a default chosen here, so both should come from the record's data.
    Color DefaultLinkColor;
    Color DraggingLinkColor;
    Panel_Layout ScreenBacking;
    Panel_Layout ScreenEdge;
    Panel_Layout ScreenEdgeTop;
    Panel_Layout ScreenEdgeLeft;
    Panel_Layout ScreenEdgeRight;
    Panel_Layout ScreenEdgeBottom;
    // Button, link and edge go together by side name. The edges are declared in another order, top
    // first, so do not pair them by position.
    TransactionButton_Layout Left;
    TransactionButton_Layout Right;
    TransactionButton_Layout Top;
    TransactionButton_Layout Bottom;
    Panel_Layout LeftLink;
    Panel_Layout RightLink;
    Panel_Layout TopLink;
    Panel_Layout BottomLink;
    TransactionButton_Layout Finish;
    TransactionButton_Layout Reset;

    LAYOUT_FIELDS(ButtonEdgeInset, MaxEdgeMovementScale, ControllerDragSpeed, DefaultLinkColor, DraggingLinkColor,
                  ScreenBacking, ScreenEdge, ScreenEdgeTop, ScreenEdgeLeft, ScreenEdgeRight, ScreenEdgeBottom, Left,
                  Right, Top, Bottom, LeftLink, RightLink, TopLink, BottomLink, Finish, Reset)
};

} // namespace sod

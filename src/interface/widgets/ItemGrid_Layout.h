#pragma once

#include "interface/core/ElementAnchors.h"

namespace sod {

struct ItemGrid_Layout {
    enum class ReorderStyle { None, ReverseAllItems, ReverseLine, ReverseColumns, SwapColumns };

    /// A scrolling grid continues differently past its last cell.
    virtual bool ScrollsVertically() const { return false; }
    virtual ~ItemGrid_Layout() = default;

    /// Lines are rows rather than columns.
    bool Horizontal = true;
    ReorderStyle Reorder = ReorderStyle::None;
    int ItemCount = 10;
    /// Cells in each line.
    int ItemLineCount = 10;
    Vector2 PickingBorder{4, 4};
    Vector2 PickingOffset;
    Vector2 ExtraElementSpacing{4, 4};
    ControlId FirstAnchorControl = ControlId::Screen;
    AnchorType FirstItemAnchor = AnchorType::TopLeft;
    Vector2 FirstItemLocation{20, 20};
    Vector2 StackCountOffset{10, 26};
    Vector2 AmmoCountOffset{8, 30};
    bool CentreAlign = false;
    bool RightAlign = false;

    LAYOUT_FIELDS(Horizontal, Reorder, ItemCount, ItemLineCount, PickingBorder, PickingOffset, ExtraElementSpacing,
                  FirstAnchorControl, FirstItemAnchor, FirstItemLocation, StackCountOffset, AmmoCountOffset,
                  CentreAlign, RightAlign)
};
LAYOUT_ENUM(ItemGrid_Layout::ReorderStyle, None, ReverseAllItems, ReverseLine, ReverseColumns, SwapColumns)

struct DraggableItemGrid_Layout : ItemGrid_Layout {
    bool ScrollsVertically() const override { return !DragHorizontal; }

    float MomentumScale = 10;
    float MomentumDampen = 0.75f;
    float MomentumExtraDampenOutOfBounds = 0.5f;
    float OutOfBoundsOffsetLerpScale = 0.75f;
    /// The depth of the fading margin at either end.
    int AlphaFalloff = 10;
    bool DragHorizontal = true;
    float DragThreshold = 10;
    /// It can be dragged even when everything fits.
    bool EnableDragUnderLimit = false;
    /// A positive component replaces that of the grid's own size.
    Vector2 MaxDragRegion;
    /// The window reaches from the first cell to the point below.
    bool ExplicitDragRegionSize = false;
    ControlId DragRegionEndAnchorControl = ControlId::Screen;
    AnchorType DragRegionEndItemAnchor = AnchorType::TopLeft;
    Vector2 DragRegionEndItemLocation{20, 20};
    int DragRegionTopOffset = 0;
    int DragRegionBottomOffset = 0;

    LAYOUT_FIELDS_BEFORE(ItemGrid_Layout, MomentumScale, MomentumDampen, MomentumExtraDampenOutOfBounds,
                         OutOfBoundsOffsetLerpScale, AlphaFalloff, DragHorizontal, DragThreshold, EnableDragUnderLimit,
                         MaxDragRegion, ExplicitDragRegionSize, DragRegionEndAnchorControl, DragRegionEndItemAnchor,
                         DragRegionEndItemLocation, DragRegionTopOffset, DragRegionBottomOffset)
};

} // namespace sod

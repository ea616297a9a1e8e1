#pragma once

#include "interface/core/LayoutCalculator.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {

/// Tells a widget that keeps rectangles worked out from a grid when it has to work them out again.
class CachedGridLayoutSettings {
public:
    bool Dirty(const ItemGrid_Layout& layout) const { return *this != Of(layout); }
    void Cache(const ItemGrid_Layout& layout) { *this = Of(layout); }

    bool operator==(const CachedGridLayoutSettings&) const = default;

    bool Horizontal = false;
    ItemGrid_Layout::ReorderStyle Reorder = ItemGrid_Layout::ReorderStyle::None;
    int ItemCount = 0;
    int ItemLineCount = 0;
    Vector2 PickingBorder;
    Vector2 PickingOffset;
    Vector2 ExtraElementSpacing;
    ControlId FirstAnchorControl = ControlId::Screen;
    AnchorType FirstItemAnchor = AnchorType::TopLeft;
    Vector2 FirstItemLocation;
    int ScreenWidth = 0;
    int ScreenHeight = 0;

private:
    static CachedGridLayoutSettings Of(const ItemGrid_Layout& layout) {
        const Point screen = LayoutCalculator::ScreenSize();
        return {layout.Horizontal,
                layout.Reorder,
                layout.ItemCount,
                layout.ItemLineCount,
                layout.PickingBorder,
                layout.PickingOffset,
                layout.ExtraElementSpacing,
                layout.FirstAnchorControl,
                layout.FirstItemAnchor,
                layout.FirstItemLocation,
                screen.X,
                screen.Y};
    }
};

} // namespace sod

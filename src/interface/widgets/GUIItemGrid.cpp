/*
 * Works out a whole-pixel position for each item of a grid and hands it to one shared placing
 * step, which registers the cell for picking, reports the one under the pointer and calls the draw
 * handler. Cells of one size go through FixedGrid, which fills the layout's own positions first
 * and then continues with surplus items; cells of their own sizes are laid out by a loop in Draw.
 * CalculateRegion runs the same Draw with picking disabled and a handler that only collects
 * rectangles.
 */
#include "interface/widgets/GUIItemGrid.h"

#include "content/assets/TextureAssets.h"
#include "game/state/Drawing.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/Hotbar_Layout.h"
#include "interface/widgets/SlotGround.h"

namespace sod::GUIItemGrid {
namespace {

using ReorderStyle = ItemGrid_Layout::ReorderStyle;

/// The cell, in columns and rows, where the hotbar shows a selected item that is not one of its own.
constexpr Point kHotbarExtraCell{2, 4};
constexpr int kHotbarExtraIndex = 10;

/// What every way of laying out does with a cell once it has its place.
struct Cells {
    Vector2 FirstPosition() const {
        return LayoutCalculator::GetAnchoredPosition(layout.FirstAnchorControl, layout.FirstItemAnchor,
                                                     layout.FirstItemLocation);
    }

    // Size and spacing are each made whole before they are added, so steps are whole pixels and
    // cells do not drift.
    Point StepFor(Vector2 scaledSize) const {
        return {ToInt(scaledSize.X) + ToInt(layout.ExtraElementSpacing.X),
                ToInt(scaledSize.Y) + ToInt(layout.ExtraElementSpacing.Y)};
    }

    // Indices outside the count are dropped here, because the layout may have more positions than
    // there are items.
    void Place(int index, Point at, Vector2 size, float scale) const {
        if (index < 0 || index >= count) {
            return;
        }
        const Vector2 position(at.X, at.Y);
        // The border widens the picked area on both sides: a cell at X 100, 26 wide when scaled,
        // with a border of 4 and no offset, is picked from 96 to 130.
        const Rectangle picked = TruncatedRectangle(position - layout.PickingBorder + layout.PickingOffset,
                                                    size * scale + layout.PickingBorder * 2);
        // The region is registered before isCellPicked is looked at, so cells after the first hit
        // still register theirs. The handler runs before the cell is drawn, so what it changes can
        // show at once.
        if (!disablePickingCallbacks && GUIInputRegionManager::Instance->RegisterInputRegion(picked) && cursorOver &&
            !std::exchange(isCellPicked, true)) {
            cursorOver(index);
        }
        // Called even while picking is disabled; CalculateRegion relies on this to see the cells.
        draw(layout, index, position, scale);
        if (LayoutCalculator::DrawPickingRegions && !disablePickingCallbacks) {
            LayoutCalculator::DrawPickingRegion(*Main::spriteBatch, picked.TopLeft(), picked.Size());
        }
    }

    const ItemGrid_Layout& layout;
    const GetItemScaleHandler& scaleOf;
    const CursorOver& cursorOver;
    const DrawItemHandler& draw;
    int count;
    /// Where the margins of two cells meet, only the first is under the pointer.
    mutable bool isCellPicked = false;
};

class FixedGrid {
public:
    // The line length is a divisor further on, so it is at least 1. The step uses the scale of
    // item 0, which is asked for even when there are no items.
    FixedGrid(const Cells& cells, Vector2 itemSize)
        : _cells(cells), _layout(cells.layout), _itemSize(itemSize), _line(Max(_layout.ItemLineCount, 1)),
          _step(cells.StepFor(itemSize * cells.scaleOf(0))) {
        Vector2 start = cells.FirstPosition();
        if (_layout.CentreAlign && _line >= cells.count) {
            start +=
                _layout.Horizontal ? Vector2(_step.X * (_line - cells.count), _step.Y / 2) : Vector2(-(_step.X / 2), 0);
        }
        _start = {ToInt(start.X), ToInt(start.Y)};
    }

    void Draw() const {
        const Point end = DrawOwnCells();
        if (_cells.count <= _layout.ItemCount) {
            return;
        }
        // The hotbar is known by its address, so a copy of its layout would continue like other
        // grids.
        if (&_layout == &Hotbar_Layout::Instance().HotbarGrid) {
            Place(kHotbarExtraIndex,
                  {_start.X + kHotbarExtraCell.X * _step.X, _start.Y + kHotbarExtraCell.Y * _step.Y});
        } else if (_layout.ScrollsVertically()) {
            ContinueInRows(end);
        } else {
            ContinueInColumns(end.X);
        }
    }

private:
    void Place(int index, Point at) const {
        if (index < _cells.count) {
            _cells.Place(index, at, _itemSize, _cells.scaleOf(index));
        }
    }

    // Keeps the line and turns round the place in it: with lines of 5, position 6 gives 5 + 3 = 8.
    int MirroredInLine(int position, int line) const {
        return position - position % line + (line - 1 - position % line);
    }

    int IndexAt(int position) const {
        const int total = _layout.ItemCount;
        switch (_layout.Reorder) {
        case ReorderStyle::None:
            break;
        case ReorderStyle::ReverseAllItems:
            return total - 1 - position;
        case ReorderStyle::ReverseLine:
            return MirroredInLine(position, _line);
        // Turns round the order of the lines but not the order within them: with 10 items in lines
        // of 5, position 1 gives 10 + 1 - 5 = 6, and position 6 gives 10 + 1 - 10 = 1.
        case ReorderStyle::ReverseColumns:
            return total + position % _line - (position / _line + 1) * _line;
        case ReorderStyle::SwapColumns:
            return (total / _line - 1 - position / _line) * _line + position % _line;
        }
        return position;
    }

    // The step comes from the caller, so an enlarged cell pushes the next one along. At the end of
    // a line, the last cell's step alone sets the distance to the next.
    Point Advance(Point at, Point step, int position) const {
        const bool lineEnds = (position + 1) % _line == 0;
        if (_layout.Horizontal) {
            return lineEnds ? Point(_start.X, at.Y + step.Y) : Point(at.X + step.X, at.Y);
        }
        return lineEnds ? Point(at.X + step.X, _start.Y) : Point(at.X, at.Y + step.Y);
    }

    /// Gives the position after the last cell.
    Point DrawOwnCells() const {
        Point at = _start;
        for (int position = 0; position < _layout.ItemCount; position++) {
            const int index = IndexAt(position);
            // The step needs a scale even where no item exists, so the handler can be asked for
            // indices at or past the count.
            const float scale = _cells.scaleOf(index);
            _cells.Place(index, at, _itemSize, scale);
            at = Advance(at, _cells.StepFor(_itemSize * scale), position);
        }
        return at;
    }

    void ContinueInRows(Point at) const {
        // Rounds up to full lines: 23 items in lines of 10 run to 30. ReverseLine needs this, as
        // position 29 then holds item 20, while Place drops 23 to 29.
        const int end = (_cells.count + _line - 1) / _line * _line;
        for (int position = _layout.ItemCount; position < end; position++) {
            Place(_layout.Reorder == ReorderStyle::ReverseLine ? MirroredInLine(position, _line) : position, at);
            at = Advance(at, _step, position);
        }
    }

    void ContinueInColumns(int x) const {
        const int height = Max(_layout.Horizontal ? _layout.ItemCount / _line : _line, 1);
        const bool leftward = HasFlag(_layout.FirstItemAnchor, AnchorFlags::Right);
        // Mirrored columns fill from the bottom: with a height of 4 and `first` at 40, row 0 holds
        // item 43 and row 3 holds item 40.
        const bool mirrored =
            _layout.Reorder == (_layout.Horizontal ? ReorderStyle::ReverseLine : ReorderStyle::ReverseAllItems);
        x = leftward ? _start.X - _step.X : x;
        for (int first = _layout.ItemCount; first < _cells.count; first += height) {
            for (int row = 0; row < height; row++) {
                Place(first + (mirrored ? height - 1 - row : row), {x, _start.Y + row * _step.Y});
            }
            x += leftward ? -_step.X : _step.X;
        }
    }

    const Cells& _cells;
    const ItemGrid_Layout& _layout;
    Vector2 _itemSize;
    int _line;
    Point _step;
    Point _start;
};

/// The X at which the row that begins with item `first` starts.
int RowStart(const Cells& cells, const GetItemSizeHandler& sizeOf, int first, int maxRowSize) {
    const ItemGrid_Layout& layout = cells.layout;
    const float left = cells.FirstPosition().X;
    if (!(layout.CentreAlign || layout.RightAlign) || maxRowSize == -1) {
        return ToInt(left);
    }
    // `right` is an X position, as maxRowSize is. From 100 with a limit of 400, items 76 wide with
    // steps of 80 reach 340, where one more would end at 416; a centred row then starts at 130, a
    // right-aligned one at 160.
    int right = ToInt(left);
    for (int i = first; layout.Horizontal && i < cells.count && sizeOf(i).X + right <= maxRowSize; i++) {
        right += cells.StepFor(sizeOf(i) * cells.scaleOf(0)).X;
    }
    return ToInt(left + (layout.CentreAlign ? (maxRowSize - right) / 2 : maxRowSize - right));
}

int CountOf(const ItemGrid_Layout& layout, int overloadedItemCount) {
    return overloadedItemCount == -1 ? layout.ItemCount : overloadedItemCount;
}

} // namespace

Vector2 CellSize(const Texture2D* overloadBackingTexture) {
    return Deref(overloadBackingTexture != nullptr ? overloadBackingTexture : TextureAssets::InventoryBack.Value())
        .Bounds()
        .Size();
}

void Draw(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
          const CursorOver& cursorOverHandler, const DrawItemHandler& drawhandler, Vector2 itemSize,
          int overloadedItemCount) {
    const Cells cells{gridLayout, scaleHandler, cursorOverHandler, drawhandler,
                      CountOf(gridLayout, overloadedItemCount)};
    // This test also ends a recursion: CalculateRegion, which measures the ground, calls Draw
    // again with the flag set.
    if (!disablePickingCallbacks) {
        DrawSlotGround(gridLayout,
                       [&] { return CalculateRegion(gridLayout, scaleHandler, itemSize, overloadedItemCount); });
    }
    FixedGrid(cells, itemSize).Draw();
}

void Draw(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
          const CursorOver& cursorOverHandler, const DrawItemHandler& drawhandler, int overloadedItemCount,
          const Texture2D* overloadBackingTexture) {
    Draw(gridLayout, scaleHandler, cursorOverHandler, drawhandler, CellSize(overloadBackingTexture),
         overloadedItemCount);
}

void Draw(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
          const CursorOver& cursorOverHandler, const DrawItemHandler& drawhandler,
          const GetItemSizeHandler& itemSizeHandler, int overloadedItemCount, int reverseOrverOffset, int maxRowSize,
          int maxRowSizeLineCount) {
    const Cells cells{gridLayout, scaleHandler, cursorOverHandler, drawhandler,
                      CountOf(gridLayout, overloadedItemCount)};
    if (cells.count < 1) {
        return;
    }
    const float scale = scaleHandler(0);
    const bool upward = gridLayout.Reorder == ReorderStyle::ReverseAllItems;
    const bool wraps = gridLayout.Horizontal && maxRowSize >= 1;
    Point at{RowStart(cells, itemSizeHandler, 0, maxRowSize),
             ToInt(cells.FirstPosition().Y) + (upward ? reverseOrverOffset : 0)};
    for (int index = 0, rows = 0; index < cells.count; index++) {
        const Vector2 size = itemSizeHandler(index);
        const Point step = cells.StepFor(size * scale);
        // The same test on the unscaled width as in RowStart, so both end a row at the same item.
        // While rows are left, an item wider than the limit is still placed, as it is not tested
        // again.
        if (wraps && size.X + at.X > maxRowSize) {
            if (++rows >= maxRowSizeLineCount) {
                return;
            }
            at = {RowStart(cells, itemSizeHandler, index, maxRowSize), at.Y + step.Y};
        }
        // Positions are top-left corners, so an upward column moves before it places: from Y 300,
        // steps of 40 and 30 give 260 and 230.
        if (upward) {
            at.Y -= step.Y;
        }
        cells.Place(index, at, size, scale);
        if (gridLayout.Horizontal) {
            at.X += step.X;
        } else if (!upward) {
            at.Y += step.Y;
        }
    }
}

Rectangle CalculateRegion(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler, Vector2 itemSize,
                          int overloadedItemCount) {
    const ScopedValue dryRun(disablePickingCallbacks, true);
    const Vector2 wholeSize(ToInt(itemSize.X), ToInt(itemSize.Y));
    // Starts without a value, because a zero rectangle would pull the box to the origin. If no
    // cell is placed, the result is an empty rectangle.
    std::optional<Rectangle> calculatedRegion;
    const auto include = [&](const ItemGrid_Layout&, int, Vector2 position, float scale) {
        const Rectangle cell = TruncatedRectangle(position, wholeSize * scale);
        calculatedRegion = Rectangle::Union(calculatedRegion.value_or(cell), cell);
    };
    Draw(gridLayout, scaleHandler, nullptr, include, itemSize, overloadedItemCount);
    return calculatedRegion.value_or(Rectangle());
}

Rectangle CalculateRegion(const ItemGrid_Layout& gridLayout, const GetItemScaleHandler& scaleHandler,
                          int overloadedItemCount, const Texture2D* overloadBackingTexture) {
    return CalculateRegion(gridLayout, scaleHandler, CellSize(overloadBackingTexture), overloadedItemCount);
}

} // namespace sod::GUIItemGrid

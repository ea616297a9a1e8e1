/*
 * Draws an item grid that scrolls inside a window by drag, glide or mouse wheel. Each Draw works
 * out the window and the furthest scroll, lets Scroller update the caller's offset, momentum and
 * drag state, then has GUIItemGrid lay out the cells and passes every one through Window, which
 * shifts, clips, picks and draws it. The shared dragRegion is the outer window and fullRegion the
 * part where items show whole; the band between them is for fading. Both are rewritten during a
 * Draw and must be final before Window copies them.
 */
#include "interface/widgets/GUIDraggableItemGrid.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Settings.h"
#include "interface/widgets/SlotGround.h"

namespace sod::GUIDraggableItemGrid {
namespace {

using Layout = DraggableItemGrid_Layout;
using GUIItemGrid::CursorOver;
using GUIItemGrid::DrawItemHandler;
using GUIItemGrid::GetItemScaleHandler;

// At or below this the momentum neither decays nor moves the grid.
constexpr float kRestingMomentum = 0.001f;
// Easing by a fraction would never quite arrive, so the last bit is jumped.
constexpr float kSnapDistance = 0.01f;
constexpr float kMomentumPickup = 0.67f;

/// Its offset counts from the bottom.
bool GrowsUpward(const Layout& layout) {
    return layout.Reorder == ItemGrid_Layout::ReorderStyle::ReverseAllItems;
}

/// The caller's scroll state, and how input moves it.
struct Scroller {
    // Goes from idle to pressed to dragging. The window is tested just for a new press, so a drag
    // goes on when the pointer leaves it. Letting go returns to idle but keeps the momentum for
    // Glide.
    void Drag(bool disabled, bool contentFollowsLeft) const {
        const Vector2 pointer(Main::mouseX(), Main::mouseY());
        if (disabled || GUIInstance::Active->GUIVirtualInputController->ControllerActive) {
            state = kIdle;
        } else if (state != kIdle && Main::mouseLeft()) {
            const Vector2 travel = pointer - dragPosition;
            // The step is positive when the drag brings later items into view: upward, leftward if
            // the content starts at the left, rightward if it starts at the right. DrawOffset must
            // use matching signs, or items would run against the pointer.
            Follow(!layout.DragHorizontal ? -travel.Y : contentFollowsLeft ? -travel.X : travel.X, pointer);
        } else if (GUIInputRegionManager::Instance->RegisterInputRegion(dragRegion) && Main::mouseLeft() &&
                   Main::mouseLeftRelease()) {
            // Pressing stops a glide that is still running.
            momentum = 0;
            state = kPressed;
            dragPosition = pointer;
        } else {
            state = kIdle;
        }
    }

    // While pressed, dragPosition stays where the press began, so `step` is the whole travel so
    // far. With a threshold of 8, a travel of 5 does nothing and one of 9 starts the drag and
    // scrolls by 9. From then on it is the movement since the last call.
    void Follow(float step, Vector2 pointer) const {
        XNAUIInputLayer& input = *XNAUIInputLayer::Instance;
        // Something else is already dragging the cursor, so this press gives way.
        if (state == kPressed && input.UICrusorDragging) {
            state = kIdle;
        } else if (state == kPressed && Abs(step) > layout.DragThreshold) {
            state = kDragging;
            input.CaptureUICrusorDrag(-1);
        }
        if (state == kDragging) {
            offset += step;
            // Works out as momentum plus 0.67 times the scaled step. A step of 10 with a
            // MomentumScale of 0.5 adds 3.35.
            momentum = MathHelper::Lerp(momentum, momentum + step * layout.MomentumScale, kMomentumPickup);
            dragPosition = pointer;
        }
    }

    // The decay also runs during a drag, so holding still before letting go bleeds the speed away.
    // With a MomentumDampen of 0.9, a momentum of 10 moves an idle grid by 9, then 8.1.
    void Glide() const {
        if (Abs(momentum) > kRestingMomentum) {
            momentum *= layout.MomentumDampen;
        }
        if (state == kIdle && Abs(momentum) > kRestingMomentum) {
            offset += momentum;
        }
    }

    /// Away from the player, the wheel turns to what stands higher.
    void TurnWheel(float maxScroll) const {
        const float speed = Settings::Instance->GridScrollSpeed;
        // However far the wheel turned, one call scrolls by at most `speed`: at 20, a delta of 3
        // gives 20 and not 60.
        const float turned = Clamp(XNAEmberRunner::GetMouseScrollDelta() * speed, -speed, speed);
        const float step = GrowsUpward(layout) ? turned : -turned;
        // An offset already past the end it is heading for is left to the easing in Settle;
        // without these checks it would jump straight to the limit.
        if (step < 0 && offset > 0) {
            offset = Max(offset + step, 0.0f);
        } else if (step > 0 && offset < maxScroll) {
            offset = Min(offset + step, maxScroll);
        }
    }

    // Limits apply when idle, so a drag may pull the content past either end and have it ease back
    // after release. This expects an offset that counts from 0 up to maxScroll.
    void Settle(float maxScroll, bool allowMouseScroll) const {
        if (state == kIdle) {
            if (allowMouseScroll && GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
                TurnWheel(maxScroll);
            }
            const float limit = Clamp(offset, 0.0f, maxScroll);
            if (offset != limit) {
                momentum *= layout.MomentumExtraDampenOutOfBounds;
                // With a lerp scale of 0.2, an offset of -40 becomes -32, then -25.6, until it is
                // close enough to snap to 0.
                offset = Abs(offset - limit) > kSnapDistance
                             ? MathHelper::Lerp(offset, limit, layout.OutOfBoundsOffsetLerpScale)
                             : limit;
            }
        }
        // Content that fits stays put even in the middle of a drag, unless the layout allows it to
        // be pulled.
        if (maxScroll == 0 && !layout.EnableDragUnderLimit) {
            offset = 0;
        }
    }

    const Layout& layout;
    float& offset;
    float& momentum;
    int& state;
    Vector2& dragPosition;
};

// Rounds up: 11 items at 4 per line need 3 lines. `perLine` must not be 0.
int LinesFor(int items, int perLine) {
    return Div(items + perLine - 1, perLine);
}

// The two corners are anchored separately, so the window stretches when their anchors move apart.
Rectangle ExplicitWindow(const Layout& layout) {
    const Vector2 from = LayoutCalculator::GetAnchoredPosition(layout.FirstAnchorControl, layout.FirstItemAnchor,
                                                               layout.FirstItemLocation);
    const Vector2 to = LayoutCalculator::GetAnchoredPosition(
        layout.DragRegionEndAnchorControl, layout.DragRegionEndItemAnchor, layout.DragRegionEndItemLocation);
    return TruncatedRectangle(from, to - from);
}

// A MaxDragRegion side of 0 or less keeps the size computed from the cells.
Rectangle WindowAroundCells(const Layout& layout, const GetItemScaleHandler& scaleHandler, Vector2 itemSize) {
    Rectangle window = GUIItemGrid::CalculateRegion(layout, scaleHandler, itemSize);
    if (layout.MaxDragRegion.Y > 0) {
        window.Height = ToInt(layout.MaxDragRegion.Y);
    }
    if (layout.MaxDragRegion.X > 0) {
        window.Width = ToInt(layout.MaxDragRegion.X);
    }
    if (layout.DragHorizontal) {
        // Makes room for a fade band at both sides. A grid anchored at the right also moves its
        // left edge, so that its right edge stays in place.
        window.Width += 2 * layout.AlphaFalloff;
        window.X -= HasFlag(layout.FirstItemAnchor, AnchorFlags::Right) ? 2 * layout.AlphaFalloff : 0;
    }
    return window;
}

// The bottom edge stays where it is.
void GrowUpward(Rectangle& region, int amount) {
    region.Y -= amount;
    region.Height += amount;
}

void InsetFadeMargins(const Layout& layout) {
    fullRegion = dragRegion;
    fullRegion.Inflate(layout.DragHorizontal ? -layout.AlphaFalloff : 0,
                       layout.DragHorizontal ? 0 : -layout.AlphaFalloff);
    // Here the layout's own offsets set the top and bottom, and both regions become equal. A 400
    // high window with a falloff of 20 shrinks to 360, and offsets of 20 each bring it back to
    // 400.
    if (layout.ExplicitDragRegionSize && !layout.DragHorizontal) {
        GrowUpward(fullRegion, layout.DragRegionTopOffset);
        fullRegion.Height += layout.DragRegionBottomOffset;
        dragRegion = fullRegion;
    }
}

/// The first and last items must not fade, so the margins give way near either end.
void YieldFadeMargins(const Layout& layout, float offset, float maxScroll) {
    const int falloff = layout.AlphaFalloff;
    if (offset <= falloff && layout.DragHorizontal) {
        // With a falloff of 20 and an offset of 5, 15 is given back. The edge that moves out is
        // the one where the content starts: the left if anchored there, otherwise the right.
        const int freed = falloff - ToInt(Max(offset, 0.0f));
        fullRegion.X -= HasFlag(layout.FirstItemAnchor, AnchorFlags::Left) ? freed : 0;
        fullRegion.Width += freed;
    } else if (offset <= falloff) {
        // Not capped: content pulled 30 past the start, with a falloff of 20, extends the region
        // by 50.
        GrowUpward(fullRegion, ToInt(falloff - offset));
    } else if (offset >= maxScroll - falloff) {
        // The same at the far end: with a maxScroll of 100, a falloff of 20 and an offset of 95,
        // 15 is given back on the side opposite the start.
        const int freed = falloff - ToInt(Max(maxScroll - offset, 0.0f));
        if (layout.DragHorizontal) {
            fullRegion.X -= HasFlag(layout.FirstItemAnchor, AnchorFlags::Right) ? freed : 0;
            fullRegion.Width += freed;
        } else {
            fullRegion.Height += freed;
        }
    }
}

/// Picks and draws as much of an item as the window shows.
struct Window {
    void ClippedDrawItem(int index, Vector2 position, Vector2 size, float scale) const {
        position -= drawOffset;
        // The pick area, not the drawn cell, decides whether an item is visible. A 40 by 40 cell
        // at (100, 100) with a border of 5 covers 50 by 50 from (95, 95).
        const Rectangle item =
            TruncatedRectangle(position - layout.PickingBorder + layout.PickingOffset, layout.PickingBorder * 2 + size);
        if (!item.Intersects(outer)) {
            return;
        }
        const bool whole = inner.Contains(item);
        // The part of an item that lies beyond the window must not react to the pointer.
        const Rectangle picked = whole ? item : Rectangle::Intersect(item, outer);
        // Registration comes first, so every visible item registers even after a cell was picked.
        // The flag is set just when the pointer is inside and there is a handler to call.
        if (GUIInputRegionManager::Instance->RegisterInputRegion(picked) && cursorOver &&
            !std::exchange(isCellPicked, true)) {
            cursorOver(index);
        }
        if (whole) {
            draw(layout, index, position, scale);
        } else {
            SpriteBatchItem::EnableClipping(inner, outer, *Main::spriteBatch, !layout.DragHorizontal);
            // Ends the clipping even if the draw handler throws, so that it cannot leak into later
            // drawing.
            const ScopeGuard unclip(SpriteBatchItem::DisabledClipping);
            draw(layout, index, position, scale);
        }
        if (LayoutCalculator::DrawPickingRegions) {
            LayoutCalculator::DrawPickingRegion(*Main::spriteBatch, picked.TopLeft(), picked.Size());
        }
    }

    const Layout& layout;
    const CursorOver& cursorOver;
    const DrawItemHandler& draw;
    Vector2 drawOffset;
    // These copy the shared regions when the Window is built, so any later change to them has no
    // effect on it.
    Rectangle inner = fullRegion;
    Rectangle outer = dragRegion;
    /// As in a grid that stands still, the pointer is over one cell at most.
    mutable bool isCellPicked = false;
};

Vector2 DrawOffset(const Layout& layout, float offset, bool contentFollowsLeft) {
    return layout.DragHorizontal ? Vector2(contentFollowsLeft ? offset : -offset, 0.0f) : Vector2(0.0f, offset);
}

} // namespace

void Draw(const Layout& gridLayout, const GetItemScaleHandler& scaleHandler, const CursorOver& cursorOverHandler,
          const DrawItemHandler& drawhandler, int itemCount, float& scrollOffset, float& momentum, int& draggingState,
          Vector2& dragPosition, Vector2 itemSize, bool drawMissingItems, bool allowMouseScroll,
          bool disableDragScroll) {
    const bool horizontal = gridLayout.DragHorizontal;
    // The scale of item 0 stands for all cells, and the handler is asked for it even when there
    // are no items.
    const Vector2 cell = itemSize * scaleHandler(0);
    const Vector2 pitch = cell + gridLayout.ExtraElementSpacing;
    dragRegion = gridLayout.ExplicitDragRegionSize ? ExplicitWindow(gridLayout)
                                                   : WindowAroundCells(gridLayout, scaleHandler, itemSize);

    // Counts the items that scroll into view together. For a row-filled grid that scrolls sideways
    // this is a column: 20 items in rows of 5 give 4.
    const int perLine = horizontal && gridLayout.Horizontal ? Div(gridLayout.ItemCount, gridLayout.ItemLineCount)
                                                            : gridLayout.ItemLineCount;
    if (drawMissingItems) {
        // Fills up to whole lines, and at least the layout's own count: 23 items at 5 per line
        // become 25.
        itemCount = perLine * LinesFor(Max(gridLayout.ItemCount, itemCount), perLine);
    }
    // An explicit window may show part of a line: 10 lines of pitch 50 in a height of 260 hide
    // 4.8, a scroll of 240. Otherwise whole lines beyond the layout's count are hidden: 33 items
    // over 20 at 5 per line hide 3.
    const float hiddenLines = !horizontal && gridLayout.ExplicitDragRegionSize
                                  ? LinesFor(itemCount, perLine) - dragRegion.Height / pitch.Y
                                  : ToFloat(LinesFor(itemCount - gridLayout.ItemCount, perLine));
    const float maxScroll = (horizontal ? pitch.X : pitch.Y) * Max(hiddenLines, 0.0f);
    // Copied before the margins are cut, so the ground fills the uncut window.
    const Rectangle view = dragRegion;
    DrawSlotGround(gridLayout, [&] { return view; });
    InsetFadeMargins(gridLayout);

    const bool fromLeft = HasFlag(gridLayout.FirstItemAnchor, AnchorFlags::Left);
    const Scroller scroller{gridLayout, scrollOffset, momentum, draggingState, dragPosition};
    // Drag comes first so that a release glides in the same call, and Settle last so that it
    // corrects what both did. The margins then follow the final offset.
    scroller.Drag(disableDragScroll, fromLeft);
    scroller.Glide();
    scroller.Settle(maxScroll, allowMouseScroll);
    YieldFadeMargins(gridLayout, scrollOffset, maxScroll);
    // Added after the drag test, so this strip shows fading items but does not start a drag.
    dragRegion.Height += horizontal ? 0 : gridLayout.AlphaFalloff;

    const Window window{gridLayout, cursorOverHandler, drawhandler, DrawOffset(gridLayout, scrollOffset, fromLeft)};
    // Window does the picking with clipped areas, so the grid's own picking is off until this
    // scope ends.
    const ScopedValue windowPicks(GUIItemGrid::disablePickingCallbacks, true);
    const auto drawClipped = [&](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
        window.ClippedDrawItem(index, position, cell, scale);
    };
    GUIItemGrid::Draw(gridLayout, scaleHandler, nullptr, drawClipped, itemSize, itemCount);
}

void Draw(const Layout& gridLayout, const GetItemScaleHandler& scaleHandler, const CursorOver& cursorOverHandler,
          const DrawItemHandler& drawhandler, int itemCount, float& scrollOffset, float& momentum, int& draggingState,
          Vector2& dragPosition, const Texture2D* overloadBackingTexture, bool drawMissingItems, bool allowMouseScroll,
          bool disableDragScroll) {
    // The cell size comes from the backing texture; the rest is as above.
    Draw(gridLayout, scaleHandler, cursorOverHandler, drawhandler, itemCount, scrollOffset, momentum, draggingState,
         dragPosition, GUIItemGrid::CellSize(overloadBackingTexture), drawMissingItems, allowMouseScroll,
         disableDragScroll);
}

// For items of differing sizes. The size handler is asked about every item on each call, so it
// should be cheap.
void Draw(const Layout& gridLayout, const GetItemScaleHandler& scaleHandler, const CursorOver& cursorOverHandler,
          const DrawItemHandler& drawhandler, int itemCount, float& scrollOffset, float& momentum, int& draggingState,
          Vector2& dragPosition, const GUIItemGrid::GetItemSizeHandler& itemSizeHandler, bool, bool allowMouseScroll,
          bool disableDragScroll) {
    if (gridLayout.ExplicitDragRegionSize) {
        dragRegion = ExplicitWindow(gridLayout);
    }
    float maxScroll = 0;
    if (gridLayout.ExplicitDragRegionSize && !gridLayout.DragHorizontal) {
        for (int i = 0; i < itemCount; i++) {
            // The spacing counts after the last item too: heights of 40, 60 and 40 with a spacing
            // of 10 make 170, which scrolls by 70 in a window of 100.
            maxScroll += itemSizeHandler(i).Y + gridLayout.ExtraElementSpacing.Y;
        }
        maxScroll = Max(maxScroll - dragRegion.Height, 0.0f);
    } else {
        Log::Error("Not supported!!");
    }
    InsetFadeMargins(gridLayout);

    // A list that grows upward keeps its offset between -maxScroll and 0.
    const bool upward = GrowsUpward(gridLayout);
    const float sign = upward ? -1.0f : 1.0f;
    const Scroller scroller{gridLayout, scrollOffset, momentum, draggingState, dragPosition};
    scroller.Drag(disableDragScroll, false);
    scroller.Glide();
    // Settle and the margins need an offset that counts up from 0, so an upward list's -30 is
    // handled as 30 and turned back below. Glide has to run before this, because the momentum
    // keeps the caller's sign.
    scrollOffset *= sign;
    scroller.Settle(maxScroll, allowMouseScroll);
    YieldFadeMargins(gridLayout, scrollOffset, maxScroll);
    scrollOffset *= sign;

    const int falloff = gridLayout.AlphaFalloff;
    if (!gridLayout.DragHorizontal) {
        dragRegion.Height += falloff;
    } else if (!gridLayout.ExplicitDragRegionSize) {
        dragRegion.Width += falloff;
    } else if (scrollOffset <= falloff) {
        dragRegion.Width += 2 * (falloff - ToInt(scrollOffset));
    }

    const Window window{gridLayout, cursorOverHandler, drawhandler, DrawOffset(gridLayout, scrollOffset, false)};
    const ScopedValue windowPicks(GUIItemGrid::disablePickingCallbacks, true);
    const auto drawClipped = [&](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
        // Each item is clipped and picked by its own scaled size, in whole pixels.
        const Vector2 size = itemSizeHandler(index) * scale;
        window.ClippedDrawItem(index, position, Vector2(ToInt(size.X), ToInt(size.Y)), scale);
    };
    GUIItemGrid::Draw(gridLayout, scaleHandler, nullptr, drawClipped, itemSizeHandler, itemCount,
                      upward ? dragRegion.Height : 0);
}

} // namespace sod::GUIDraggableItemGrid

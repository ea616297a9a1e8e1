/*
 * Draws the on-screen stick and d-pad and turns a finger's position into their values. A stick's
 * finger passes the pick test, may move the centre, then goes through dead zone and response
 * curve, and last has its offset cut to the knob's reach. The results land in references that the
 * caller keeps: the centre must come back in the next frame together with whether the stick was
 * held, and drawing uses the same offset and centre. The d-pad works out its directions from the
 * position alone.
 */
#include "interface/input/touch/GUIAxis.h"

#include "framework/graphics/Texture2D.h"
#include "game/state/Drawing.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"

namespace sod {
namespace {

template <class Layout>
Vector2 AnchoredCentre(const Layout& layout) {
    return LayoutCalculator::GetAnchoredPosition(layout.AnchorControl, layout.Anchor, layout.CentreLocation);
}

/// How far a round region of those half-extents reaches in the direction of `offset`.
float RadiusTowards(Vector2 offset, Vector2 extent) {
    // The squares of the two extents are blended by direction, so the result lies between them.
    // Extents of 100 by 50 give 100 straight across, 50 straight down and about 79 on the
    // diagonal.
    const float angle = std::atan2(offset.Y, offset.X);
    return Vector2(std::sin(angle) * extent.Y, std::cos(angle) * extent.X).Length();
}

bool InsideRound(Vector2 offset, Vector2 extent) {
    return offset == Vector2::Zero || offset.Length() < RadiusTowards(offset, extent);
}

bool InsidePickRegion(const Axis_Layout& layout, Vector2 offset, float& margin) {
    const bool round = layout.UseCirclePickingRegion;
    if (round && offset == Vector2::Zero) {
        return true;
    }
    // Negative inside the region. In a box with a PickSize of 100 by 100, an offset of (110, 20)
    // gives Max(10, -80), so 10 outside; a margin of 15 accepts it and comes back as 10.
    const float outside = round ? offset.Length() - RadiusTowards(offset, layout.PickSize)
                                : Max(Abs(offset.X) - layout.PickSize.X, Abs(offset.Y) - layout.PickSize.Y);
    if (round ? outside >= margin : outside > margin) {
        return false;
    }
    margin = Max(outside, 0.0f);
    return true;
}

/// How far the knob can go.
float Throw(const Axis_Layout& layout) {
    // Clamping inside takes off half the knob's width, so that its edge, not its middle, stops at
    // the backing's edge. A backing 200 wide, a knob 80 wide and a scale of 2 give (100 - 40) * 2
    // = 120 while GlobalScale is 1.
    const int inset = layout.ClampInside ? ToInt(layout.Inner.Size().X) / 2 : 0;
    return layout.Scale * ToFloat(ToInt(layout.Backing.Size().X) / 2 - inset) * GUIAxis::GlobalScale;
}

Vector2 AxisValue(const Axis_Layout& layout, Vector2 offset, bool disableAxisRebalance) {
    const Vector2 deadZone = layout.PickSize * layout.DeadZone;
    if (!layout.UseCircleDeadZone) {
        const auto component = [&](float distance, float dead, float extent) {
            return Abs(distance) < dead ? 0
                                        : std::copysign(layout.AxisFalloff.Evaluate(Abs(distance) / extent), distance);
        };
        return {component(offset.X, deadZone.X, layout.PickSize.X), component(offset.Y, deadZone.Y, layout.PickSize.Y)};
    }

    // Only the X part counts for a round dead zone. The test of the throw protects the division
    // below, since a knob as wide as its backing leaves no throw when clamped inside.
    if (offset.Length() < deadZone.X || Throw(layout) <= 0) {
        return Vector2::Zero;
    }
    const Vector2 axis = offset / Throw(layout);
    return disableAxisRebalance
               ? axis
               : axis.SafeNormalize(Vector2::Zero) * layout.AxisFalloff.Evaluate(Min(axis.Length(), 1.0f));
}

/// The eight cells around the dead zone.
void DrawPickingCells(Vector2 centre, Vector2 extent, Vector2 deadFraction) {
    const Vector2 lines[] = {centre - extent, centre - extent * deadFraction, centre + extent * deadFraction,
                             centre + extent};
    for (int row = 0; row < 3; row++) {
        for (int column = 0; column < 3; column++) {
            const Vector2 corner(lines[column].X, lines[row].Y);
            if (row != 1 || column != 1) {
                LayoutCalculator::DrawPickingRegion(*Main::spriteBatch, corner,
                                                    Vector2(lines[column + 1].X, lines[row + 1].Y) - corner);
            }
        }
    }
}

} // namespace

void GUIAxis::Draw(const Axis_Layout& layout, Texture2D* icon, Vector2& innerScreenOffset, Vector2& centre, bool active,
                   bool useAlternativeInner, bool disabled) {
    Draw(layout, icon, icon != nullptr ? icon->Bounds() : Rectangle(), innerScreenOffset, centre, active,
         useAlternativeInner, disabled);
}

void GUIAxis::Draw(const Axis_Layout& layout, Texture2D* icon, Rectangle srcRect, Vector2& innerScreenOffset,
                   Vector2& centre, bool active, bool useAlternativeInner, bool disabled) {
    Texture2D* backing = layout.Backing.Texture();
    Texture2D* knob = (useAlternativeInner ? layout.AlternativeInner : layout.Inner).Texture();
    if (backing == nullptr || knob == nullptr) {
        return;
    }
    if (!active) {
        innerScreenOffset = Vector2::Zero;
    }
    // A held stick that recentres keeps the centre that IsCursorOverExpanded gave it; otherwise
    // the anchor decides afresh.
    if (!active || !layout.RecentreOnTouch) {
        centre = AnchoredCentre(layout);
    }

    SpriteBatch& batch = *Main::spriteBatch;
    const Vector2 position = layout.RecentreInputOnly ? AnchoredCentre(layout) : centre;
    const float scale = layout.Scale * GlobalScale;
    LayoutCalculator::DrawCentred(batch, position, scale, backing,
                                  disabled ? layout.DisabledBackingColor : layout.BackingColor);
    LayoutCalculator::DrawCentred(batch, position + innerScreenOffset, scale, knob,
                                  disabled              ? layout.DisabledColor
                                  : useAlternativeInner ? layout.AlternativeColor
                                                        : layout.Color);
    if (icon != nullptr) {
        const float room = ToFloat(knob->Width - 2 * layout.IconMaxSizeInset);
        // The longer side must fit, and the limit of 1 keeps small icons from being enlarged. A
        // knob 80 wide with an inset of 10 has room for 60, so an icon of 120 by 40 gets a fit of
        // 0.5.
        const float fit = Min(room / ToFloat(Max(srcRect.Width, srcRect.Height)), 1.0f);
        LayoutCalculator::DrawCentred(batch, position + innerScreenOffset, srcRect, fit * scale, icon,
                                      disabled ? layout.DisabledIconColor : layout.IconColor);
    }

    if (LayoutCalculator::DrawPickingRegions && layout.UseCirclePickingRegion) {
        LayoutCalculator::DrawCentredCirclePickingRegion(batch, position, layout.PickSize);
    } else if (LayoutCalculator::DrawPickingRegions) {
        DrawPickingCells(position, layout.PickSize, layout.DeadZone);
    }
}

bool GUIAxis::RegisterPickingRegion(const Axis_Layout& layout) {
    GUIInputRegionManager& regions = *GUIInputRegionManager::Instance;
    const Vector2 centre = AnchoredCentre(layout);
    const Vector2 extent = layout.PickSize * layout.Scale * GlobalScale;
    return regions.RegisterInputRegion(TruncatedRectangle(centre - extent, extent * 2)) &&
           (!layout.UseCirclePickingRegion || InsideRound(regions.MousePosition() - centre, layout.PickSize));
}

bool GUIAxis::IsCursorOver(Vector2 position, const Axis_Layout& layout, Vector2& screenOffset, Vector2& axis,
                           Vector2& centre, bool wasActive, bool forceCursorInside, bool disableAxisRebalance) {
    float margin = 0;
    return IsCursorOverExpanded(position, layout, screenOffset, axis, centre, wasActive, margin, forceCursorInside,
                                disableAxisRebalance);
}

bool GUIAxis::IsCursorOverExpanded(Vector2 position, const Axis_Layout& layout, Vector2& screenOffset, Vector2& axis,
                                   Vector2& centre, bool wasActive, float& expandedSize, bool forceCursorInside,
                                   bool disableAxisRebalance) {
    axis = screenOffset = Vector2::Zero;
    if (!wasActive || !layout.RecentreOnTouch) {
        centre = AnchoredCentre(layout);
    }
    if (!forceCursorInside && !InsidePickRegion(layout, position - centre, expandedSize)) {
        return false;
    }
    // At the start of a touch the centre jumps to the finger, so the stick begins at zero. With
    // RecentreInputOnly this needs a touch near the centre; one farther out counts as a push at
    // once.
    if (!wasActive && layout.RecentreOnTouch &&
        (!layout.RecentreInputOnly || InsideRound(position - centre, layout.NubbinPickSize))) {
        centre = position;
    }

    screenOffset = position - centre;
    // Worked out before the offset is cut to the throw, so it still sees how far beyond that the
    // finger is.
    axis = AxisValue(layout, screenOffset, disableAxisRebalance);
    if (screenOffset.Length() > Throw(layout)) {
        screenOffset = screenOffset.SafeNormalize(Vector2::Zero) * Throw(layout);
        // The centre trails the finger by one throw: with a throw of 120 and a finger 150 to the
        // right, it moves 30 to the right. This lasts into the next frame only with
        // RecentreOnTouch, as the anchor otherwise replaces it above.
        if (layout.Draggable) {
            centre = position - screenOffset;
        }
    }
    return true;
}

void GUIDPad::Draw(const DPad_Layout& layout, Texture2D* arrow) {
    const Vector2 centre = AnchoredCentre(layout);
    const Vector2 size = Deref(arrow).Bounds().Size() * layout.Scale;
    float degrees = 0;
    // The order matters: each arrow is turned 90 degrees further than the one before, starting
    // with the one that points right.
    for (const Vector2 offset : {layout.RightOffset, layout.BottomOffset, layout.LeftOffset, layout.TopOffset}) {
        LayoutCalculator::Draw(*Main::spriteBatch, centre + offset * size, degrees, layout.Scale, arrow, layout.Color);
        degrees += 90;
    }
    if (LayoutCalculator::DrawPickingRegions) {
        DrawPickingCells(centre, layout.PickSize, layout.DeadZone);
    }
}

bool GUIDPad::IsCursorOver(Vector2 position, const DPad_Layout& layout, bool& left, bool& right, bool& up, bool& down) {
    const Vector2 offset = position - AnchoredCentre(layout);
    const bool inside = Abs(offset.X) <= layout.PickSize.X && Abs(offset.Y) <= layout.PickSize.Y;
    // With the default sizes an offset of (15, 15) presses right alone, as 15 reaches 10 across
    // but not 20 along. Near a corner two directions hold at once; in the middle none does, though
    // the finger still counts as inside.
    const bool across = inside && Abs(offset.X) >= layout.PickSize.X * layout.DeadZone.X;
    const bool along = inside && Abs(offset.Y) >= layout.PickSize.Y * layout.DeadZone.Y;
    left = across && offset.X < 0;
    right = across && offset.X > 0;
    up = along && offset.Y < 0;
    down = along && offset.Y > 0;
    return inside;
}

} // namespace sod

/*
 * Draws a texture centred on a point and tests whether a pointer is over it. The drawing calls end
 * in DrawFrame, and the pick tests share HalfExtent, so they agree on the size of the area.
 * DistanceOutside turns a point into a signed distance, which Within compares with a tolerance
 * that is 0 for a plain hit.
 */
#include "interface/widgets/GUIButton.h"

#include "game/state/Drawing.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"

namespace sod::GUIButton {
namespace {

using LayoutCalculator::GetAnchoredPosition;

// The border is added to each half, so it counts twice across the whole. A 40 by 20 texture at
// scale 1 with a border of 10 gives (30, 20), an area of 60 by 40.
Vector2 HalfExtent(const Button_Layout& layout, const Texture2D* texture) {
    return Deref(texture).Bounds().Size() * (layout.Scale * GlobalScale) / 2 + layout.PickBorder;
}

/// Negative inside the pick area. `offset` is from its centre.
float DistanceOutside(const Button_Layout& layout, const Texture2D* texture, Vector2 offset) {
    const Vector2 half = HalfExtent(layout, texture);
    if (!layout.UseCirclePickingRegion) {
        // The axis that lies further out decides. With a half extent of (30, 20), the offset (35,
        // 10) gives the larger of 5 and -10, which is 5.
        return Max(Abs(offset.X) - half.X, Abs(offset.Y) - half.Y);
    }
    // The edge's distance from the centre depends on the direction: half.X straight sideways,
    // half.Y straight up or down, and a blend between. With (30, 20), the offset (0, 25) lies 5
    // outside.
    const float angle = std::atan2(offset.Y, offset.X);
    return offset.Length() - Vector2(half.Y * std::sin(angle), half.X * std::cos(angle)).Length();
}

/// A rectangle includes its edge; an ellipse does not.
bool Within(const Button_Layout& layout, float distance, float tolerance) {
    return layout.UseCirclePickingRegion ? distance < tolerance : distance <= tolerance;
}

void DrawFrame(const Button_Layout& layout, Vector2 centre, Rectangle frame, Texture2D* texture,
               std::optional<Color> colour, std::optional<float> scale) {
    SpriteBatch& batch = overloadedSpriteBatch != nullptr ? *overloadedSpriteBatch : *Main::spriteBatch;
    // An override replaces the product of both scales, so a caller that wants GlobalScale must
    // include it. HalfExtent does not see the override, and the pick area keeps its size.
    LayoutCalculator::DrawCentred(batch, centre, frame, scale.value_or(layout.Scale * GlobalScale), texture,
                                  colour.value_or(layout.Color));
    if (LayoutCalculator::DrawPickingRegions && layout.UseCirclePickingRegion) {
        LayoutCalculator::DrawCentredCirclePickingRegion(batch, centre, HalfExtent(layout, texture));
    } else if (LayoutCalculator::DrawPickingRegions) {
        LayoutCalculator::DrawCentredPickingRegion(batch, centre, HalfExtent(layout, texture));
    }
}

} // namespace

void Draw(const Button_Layout& layout, Texture2D* texture, std::optional<Color> overrideColor,
          std::optional<float> overrideScale) {
    DrawAtPosition(layout, GetAnchoredPosition(layout), texture, overrideColor, overrideScale);
}

void Draw(const Button_Layout& layout, Rectangle srcRect, Texture2D* texture, std::optional<Color> overrideColor,
          std::optional<float> overrideScale) {
    DrawFrame(layout, GetAnchoredPosition(layout), srcRect, texture, overrideColor, overrideScale);
}

void DrawAtPosition(const Button_Layout& layout, Vector2 position, Texture2D* texture,
                    std::optional<Color> overrideColor, std::optional<float> overrideScale) {
    DrawFrame(layout, position, Deref(texture).Bounds(), texture, overrideColor, overrideScale);
}

Rectangle GetRegion(const Button_Layout& layout, const Texture2D* texture) {
    const Vector2 half = HalfExtent(layout, texture);
    return TruncatedRectangle(GetAnchoredPosition(layout) - half, half * 2);
}

bool RegisterPickingRegion(const Button_Layout& layout, const Texture2D* texture) {
    GUIInputRegionManager& regions = *GUIInputRegionManager::Instance;
    const Vector2 half = HalfExtent(layout, texture);
    // The whole rectangle is registered even for a rounded area; the second test then narrows just
    // the result.
    return regions.RegisterInputRegion(
               TruncatedRectangle(GetAnchoredPosition(layout) + layout.PickOffset - half, half * 2)) &&
           (!layout.UseCirclePickingRegion || IsCursorOver(regions.MousePosition(), layout, texture));
}

bool IsCursorOver(Vector2 position, const Button_Layout& layout, const Texture2D* texture) {
    return IsCursorOverAtPosition(position, layout, GetAnchoredPosition(layout) + layout.PickOffset, texture);
}

// Takes the centre as given: PickOffset is not added here, so the caller includes it if wanted.
bool IsCursorOverAtPosition(Vector2 position, const Button_Layout& layout, Vector2 controlPosition,
                            const Texture2D* texture) {
    // The exact centre hits even when the area has shrunk to nothing, where the rounded test of 0
    // < 0 would fail.
    return position == controlPosition ||
           Within(layout, DistanceOutside(layout, texture, position - controlPosition), 0);
}

// Passing the same `expanded` through several buttons finds the nearest. From 20, a button 12 away
// accepts and leaves 12, one 15 away refuses and changes nothing, and one 5 away accepts and
// leaves 5. The last to accept is the one to use.
bool IsCursorOverExpanded(Vector2 position, const Button_Layout& layout, const Texture2D* texture, float& expanded) {
    const float distance =
        DistanceOutside(layout, texture, position - (GetAnchoredPosition(layout) + layout.PickOffset));
    if (!Within(layout, distance, expanded)) {
        return false;
    }
    // Points inside count as 0, so the tolerance cannot go negative and shut out a later button
    // that also contains the point.
    expanded = Max(distance, 0.0f);
    return true;
}

} // namespace sod::GUIButton

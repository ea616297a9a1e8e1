// The on-screen stick and d-pad. Their callers keep all state. Positions are interface pixels.
#pragma once

#include "interface/widgets/Axis_Layout.h"

namespace sod {

struct DPad_Layout {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 CentreLocation{200, 200};
    float Scale = 2;
    /// In arrow sizes from the centre.
    Vector2 LeftOffset{-0.5f, 0};
    Vector2 RightOffset{0.5f, 0};
    Vector2 TopOffset{0, -0.5f};
    Vector2 BottomOffset{0, 0.5f};
    sod::Color Color = sod::Color::White;
    Vector2 PickSize{100, 100};
    Vector2 DeadZone{0.1f, 0.2f};

    LAYOUT_FIELDS(AnchorControl, Anchor, CentreLocation, Scale, LeftOffset, RightOffset, TopOffset, BottomOffset, Color,
                  PickSize, DeadZone)
};

namespace GUIAxis {

/// Multiplies the scale of every layout.
inline float GlobalScale = 1;

/// A stick that is not held has its knob and centre put back.
void Draw(const Axis_Layout& layout, Texture2D* icon, Vector2& innerScreenOffset, Vector2& centre, bool active,
          bool useAlternativeInner = false, bool disabled = false);
void Draw(const Axis_Layout& layout, Texture2D* icon, Rectangle srcRect, Vector2& innerScreenOffset, Vector2& centre,
          bool active, bool useAlternativeInner = false, bool disabled = false);

bool RegisterPickingRegion(const Axis_Layout& layout);

/// Gives the knob's offset and the stick's value for a finger, and moves `centre` as the layout asks.
/// `disableAxisRebalance` leaves a round stick's value without its limit and response curve.
bool IsCursorOver(Vector2 position, const Axis_Layout& layout, Vector2& screenOffset, Vector2& axis, Vector2& centre,
                  bool wasActive, bool forceCursorInside, bool disableAxisRebalance);
/// Accepts a point up to `expandedSize` outside, and lowers that to how far out it now is.
bool IsCursorOverExpanded(Vector2 position, const Axis_Layout& layout, Vector2& screenOffset, Vector2& axis,
                          Vector2& centre, bool wasActive, float& expandedSize, bool forceCursorInside,
                          bool disableAxisRebalance);

} // namespace GUIAxis

namespace GUIDPad {

/// The arrow points right.
void Draw(const DPad_Layout& layout, Texture2D* arrow);
bool IsCursorOver(Vector2 position, const DPad_Layout& layout, bool& left, bool& right, bool& up, bool& down);

} // namespace GUIDPad
} // namespace sod

#pragma once

#include "interface/core/ElementAnchors.h"

namespace sod {

class SpriteFont;

enum class LayoutFont { MouseText, DeathText };
LAYOUT_ENUM(LayoutFont, MouseText, DeathText)

struct String_Layout {
    using FontType = LayoutFont;

    const SpriteFont& GetFont() const;
    void Copy(const String_Layout& other) { *this = other; }

    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    sod::Color Color = sod::Color::White;
    /// The point of the text that lies on the anchored position.
    AnchorType Alignment = AnchorType::TopCentre;
    float Scale = 1;
    FontType RenderFont = FontType::MouseText;
    /// Wraps to `WrapWidth`, in unscaled pixels, and aligns each line.
    bool MultiLineUseAlignment = false;
    float WrapWidth = 0;
    /// Zero is no limit.
    int MaxLines = 0;
    /// If positive, replaces `Scale` for text that wraps.
    float MultilineScale = -1;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Color, Alignment, Scale, RenderFont, MultiLineUseAlignment,
                  WrapWidth, MaxLines, MultilineScale)
};

/// Times are in seconds.
struct FadeString_Layout : String_Layout {
    float FadeDelay = 0.25f;
    float FadeTime = 0.5f;

    LAYOUT_FIELDS_BEFORE(String_Layout, FadeDelay, FadeTime)
};

} // namespace sod

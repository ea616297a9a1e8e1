/*
 * Plain data for two kinds of button: one that shows a single texture, and one that puts text on a
 * backing and border with separate looks for the normal, disabled and pressed states. Both are
 * placed by an anchor plus a location, and both pass their members by name to LAYOUT_FIELDS.
 */
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

/// A texture centred on the position.
struct Button_Layout {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    // GUIButton multiplies this by its GlobalScale, for drawing and picking alike. PickBorder is
    // added afterwards and unscaled.
    float Scale = 1;
    /// Grows the area that a pointer finds. Between close neighbours there is no room for it.
    Vector2 PickBorder{10, 10};
    // Moves the pick area away from the drawn centre. GUIButton::GetRegion leaves it out, while
    // the pointer tests that work from the anchor add it.
    Vector2 PickOffset;
    sod::Color Color = sod::Color::White;
    // Picks in a rounded area that touches the middle of the rectangle's sides, so its corners no
    // longer count.
    bool UseCirclePickingRegion = false;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Scale, PickBorder, PickOffset, Color, UseCirclePickingRegion)
};

/// Text on a panel centred on the position.
struct StringButton_Layout {
    using FontType = LayoutFont;

    const SpriteFont& GetFont() const;

    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    Vector2 Size;
    Vector2 PickBorder;
    Vector2 PickOffset;
    int TextInset = 0;
    // The short type name works here because no member of this struct is called Color.
    Color BackingColor = Color::White;
    Color DisabledBackingColour = Color::White;
    Color PressedBackingColour = Color::White;
    Color BorderColor = Color::White;
    Color DisabledBorderColour = Color::White;
    Color PressedBorderColour = Color::White;
    Color TextColour = Color::White;
    Color DisabledTextColour = Color::White;
    Color PressedTextColour = Color::White;
    float Scale = 1;
    float DisabledScale = 1;
    float PressedScale = 1;
    float ScaleSpeed = 0.02f;
    Texture_Layout BackingDisabled{"Images/UI/PanelBackground"};
    Texture_Layout BorderDisabled{"Images/UI/PanelBorder"};
    Texture_Layout BackingNormal{"Images/UI/PanelBackground"};
    Texture_Layout BorderNormal{"Images/UI/PanelBorder"};
    Texture_Layout BackingPressed{"Images/UI/PanelBackground"};
    Texture_Layout BorderPressed{"Images/UI/PanelBorder"};
    Texture_Layout BackingHighlightPressed;
    Vector2 HighlightSize;
    Color HighlightColour = Color::White;
    Texture_Layout OverBackingHighlight;
    FontType RenderFont = FontType::DeathText;

    // The spellings Color and Colour both occur among the members, and the list must match each
    // one exactly.
    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Size, PickBorder, PickOffset, TextInset, BackingColor,
                  DisabledBackingColour, PressedBackingColour, BorderColor, DisabledBorderColour, PressedBorderColour,
                  TextColour, DisabledTextColour, PressedTextColour, Scale, DisabledScale, PressedScale, ScaleSpeed,
                  BackingDisabled, BorderDisabled, BackingNormal, BorderNormal, BackingPressed, BorderPressed,
                  BackingHighlightPressed, HighlightSize, HighlightColour, OverBackingHighlight, RenderFont)
};

} // namespace sod

/*
 * Plain data for a slider: a backing, a notch, a highlight texture for each of them, and the point
 * where the whole is anchored.
 */
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

struct Slider_Layout {
    Slider_Layout() = default;
    // Sets just the two base textures. Both highlights keep an empty id, for which
    // Texture_Layout::Texture() returns null, and the other fields keep their defaults.
    Slider_Layout(std::string backing, std::string notch) : Backing(std::move(backing)), Notch(std::move(notch)) {}

    Texture_Layout Backing;
    Color BackingColour = Color::White;
    Texture_Layout Notch;
    Color NotchColour = Color::White;
    Texture_Layout BackingHighlight;
    Color BackingHighlightColour = Color::White;
    Texture_Layout NotchHighlight;
    Color NotchHighlightColour = Color::White;
    float SliderEndCap = 4;
    float BackingScale = 1;
    float NotchScale = 1;
    Vector2 PickBorder{10, 10};
    bool Vertical = false;
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::CentreBoth;
    Vector2 Location;

    LAYOUT_FIELDS(Backing, BackingColour, Notch, NotchColour, BackingHighlight, BackingHighlightColour, NotchHighlight,
                  NotchHighlightColour, SliderEndCap, BackingScale, NotchScale, PickBorder, Vertical, AnchorControl,
                  Anchor, Location)
};

} // namespace sod

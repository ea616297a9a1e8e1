/*
 * Plain data for placing and tinting four kinds of widget: panels, stretched strips, progress bars
 * and animated textures. In each struct a control, an anchor on it and an offset give the
 * position, and textures are held by content path. Every struct hands its members to
 * LAYOUT_FIELDS, so a new member belongs in that list too.
 */
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

struct Panel_Layout {
    // Plain assignment also takes over the textures that `other` has already resolved, whereas
    // Texture_Layout::Copy takes only their ids.
    void Copy(const Panel_Layout& other) { *this = other; }

    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    Vector2 Size;
    /// The panel reaches from its position to a second anchored point, instead of being `Size` around it.
    bool AnchorForSize = false;
    // Counts only with `AnchorForSize`. The defaults repeat those of the first point, so both lie
    // at (125, 150) from the same anchor, and switching the flag on without moving either leaves a
    // panel of no extent.
    ControlId SizeAnchorControl = ControlId::Screen;
    AnchorType SizeAnchor = AnchorType::BottomLeft;
    Vector2 SizeLocation{125, 150};
    Vector2 PickBorder;
    Vector2 PickOffset;
    Color BackingColor = Color::White;
    Color BorderColor = Color::White;
    Color HighlightColor = Color::White;
    Texture_Layout Backing{"Images/UI/PanelBackground"};
    Texture_Layout Border{"Images/UI/PanelBorder"};
    Texture_Layout CursorHighlight;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Size, AnchorForSize, SizeAnchorControl, SizeAnchor, SizeLocation,
                  PickBorder, PickOffset, BackingColor, BorderColor, HighlightColor, Backing, Border, CursorHighlight)
};

struct Stretched_Layout {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::BottomLeft;
    Vector2 Location{125, 150};
    // The member hides the type of the same name inside this struct, hence the qualified
    // `sod::Color`.
    sod::Color Color = sod::Color::White;
    /// The length.
    float Size = 0;
    // Starts at zero, unlike `BackingScale` below, so it has to be set along with `Size`.
    float Scale = 0;
    bool Vertical = false;
    Texture_Layout Backing{"Images/UI/VirtualControls/QuickActionBacking"};

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Color, Size, Scale, Vertical, Backing)
};

struct ProgressBar_Layout {
    ProgressBar_Layout() = default;
    explicit ProgressBar_Layout(std::string backing) : Backing(std::move(backing)) {}

    Texture_Layout Backing;
    float BackingScale = 1;
    bool Vertical = false;
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::CentreBoth;
    Vector2 Location;
    Vector2 FillingSize;
    /// Within the unscaled backing.
    Vector2 FillingLocation;
    Color FillingColor = Color::White;
    Color FillingColorEmpty = Color::Black;

    LAYOUT_FIELDS(Backing, BackingScale, Vertical, AnchorControl, Anchor, Location, FillingSize, FillingLocation,
                  FillingColor, FillingColorEmpty)
};

struct AnimatedTexture_Layout {
    ControlId AnchorControl = ControlId::Screen;
    AnchorType Anchor = AnchorType::CentreBoth;
    Vector2 Location;
    Vector2 Size;
    bool AnchorForSize = false;
    ControlId SizeAnchorControl = ControlId::Screen;
    AnchorType SizeAnchor = AnchorType::CentreBoth;
    Vector2 SizeLocation;
    Vector2 PickBorder;
    Vector2 PickOffset;
    sod::Color Color = sod::Color::White;
    Texture_Layout Texture;
    int NumXFrames = 1;
    int NumYFrames = 1;

    LAYOUT_FIELDS(AnchorControl, Anchor, Location, Size, AnchorForSize, SizeAnchorControl, SizeAnchor, SizeLocation,
                  PickBorder, PickOffset, Color, Texture, NumXFrames, NumYFrames)
};

} // namespace sod

#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"

namespace sod {

/// The room that each part of the right-hand stack takes.
struct RightSideHUDAnchor_Layouts : SingleLayoutDefinition<RightSideHUDAnchor_Layouts> {
    Anchor_Layout StartAnchor;
    Anchor_Layout StartAnchor2;
    Anchor_Layout StartAnchorHorizontalBars;
    Anchor_Layout StartAnchorHorizontalBars2;
    /// Without the minimap: how far the second column shifts, and the height of the status area.
    Vector2 NonMapSpacing;
    float MapSpacing = 0;
    float MapSpacingLarge = 0;
    float EvemtSpacing = 0;
    float BossBarSpacing = 0;
    float StatusIndicatorSpacing = 0;
    bool AllowMapMovement = false;

    LAYOUT_FIELDS(StartAnchor, StartAnchor2, StartAnchorHorizontalBars, StartAnchorHorizontalBars2, NonMapSpacing,
                  MapSpacing, MapSpacingLarge, EvemtSpacing, BossBarSpacing, StatusIndicatorSpacing, AllowMapMovement)
};

} // namespace sod

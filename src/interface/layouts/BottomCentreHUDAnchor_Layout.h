/*
 * Holds one starting anchor and the spacings stacked from it at the bottom centre of the HUD, one
 * spacing for each kind of element.
 */
#pragma once

#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"

namespace sod {

/// The room that each part of the bottom-centre stack takes.
struct BottomCentreHUDAnchor_Layout : SingleLayoutDefinition<BottomCentreHUDAnchor_Layout> {
    Anchor_Layout StartAnchor;
    float ControlsBannerSpacing = 0;
    // Separate from the banner's own spacing, so the extra-line amount can change without moving a
    // one-line banner.
    float ControlsBannerSpacingExtraLineSpacing = 0;
    float ChatSpacing = 0;
    float EventSpacing = 0;
    float BossBarSpacing = 0;
    float ProgressSpacing = 0;

    LAYOUT_FIELDS(StartAnchor, ControlsBannerSpacing, ControlsBannerSpacingExtraLineSpacing, ChatSpacing, EventSpacing,
                  BossBarSpacing, ProgressSpacing)
};

} // namespace sod

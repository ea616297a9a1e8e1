/*
 * Collects the numbers behind the zoom slider and the cursor's scale. The slider's place, picking
 * border and curve come first, then the cursor's two modes, then the scope's edge triggers.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"

namespace sod {

/// The zoom slider, and how the world's cursor follows the zoom.
struct Zoom_Layout : SingleLayoutDefinition<Zoom_Layout> {
    ControlId SliderAnchorControl = ControlId::Screen;
    AnchorType SliderAnchor = AnchorType::CentreBoth;
    Vector2 SliderLocation;
    float SliderBackScale = 1;
    Vector2 SliderPickBorder{10, 10};
    float SliderIndicatorScale = 1;
    float SliderEndCap = 4;
    float SliderDefaultPosition = 0.25f;
    // A curve and not a factor, so equal steps of the slider need not give equal steps of scale.
    engine::Curve SliderToPixelScale;
    float PixelWorldScaleThreshold = 1.5f;
    // Scale and switch come in pairs, one for the ordinary cursor and one for the magnified; both
    // start at 1 with zoom scaling off.
    float DefaultCursorScale = 1;
    bool ScaleCursorWithZoom = false;
    float DefaultMagnifyCursorScale = 1;
    bool MagnifyScaleCursorWithZoom = false;
    float ScopeXEdgeTrigger = 0.25f;
    float ScopeYEdgeTrigger = 0.25f;

    LAYOUT_FIELDS(SliderAnchorControl, SliderAnchor, SliderLocation, SliderBackScale, SliderPickBorder,
                  SliderIndicatorScale, SliderEndCap, SliderDefaultPosition, SliderToPixelScale,
                  PixelWorldScaleThreshold, DefaultCursorScale, ScaleCursorWithZoom, DefaultMagnifyCursorScale,
                  MagnifyScaleCursorWithZoom, ScopeXEdgeTrigger, ScopeYEdgeTrigger)
};

} // namespace sod

/*
 * Holds the layout of the map, the minimap and their buttons, with methods that pick between
 * alternative fields. UseLargeMinimap decides which minimap and frame the Display methods return,
 * while the style of the resource bars decides between the HUD buttons. The three scale methods
 * work from the width of MinimapFrame and the world widths; the MinimapScale field plays no part
 * in them. Callers should go through the methods, since the fields alone don't say which
 * alternative is in force.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/ElementAnchors.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/QuickActionButton_Layout.h"

namespace sod {

struct Map_Layout : SingleLayoutDefinition<Map_Layout> {
    /// The current user's choice.
    static bool& UseLargeMinimap();

    Panel_Layout& DisplayMinimap();
    /// With the backing of the frame that the user has chosen.
    Panel_Layout& DisplayMinimapFrame();
    // Pixels of the small frame for each tile.
    float MinMinimapScale() const;
    // Comes from MinMiniMapWorldWidth: the less of the world is shown, the more pixels each tile
    // gets.
    float MaxMinimapScale() const;
    float DefaultMinimapScale() const;
    // These follow the style of the life and mana display.
    QuickActionButton_Layout& HUDMap();
    QuickActionButton_Layout& HUDMiniMapToggle();

    /// These three are in world pixels.
    int DefaultMiniMapWorldWidth = 0;
    int MinMiniMapWorldWidth = 0;
    // Gives the smallest scale, through MinMinimapScale. Like the other two widths it has to be
    // set before a scale is asked for, as the default of 0 would become the divisor.
    int MaxMiniMapWorldWidth = 0;
    Panel_Layout Minimap;
    // Its width feeds all three scales, so resizing it also shifts the zoom limits.
    // DisplayMinimapFrame can overwrite its backing texture.
    Panel_Layout MinimapFrame;
    Panel_Layout MinimapLarge;
    Panel_Layout MinimapLargeFrame;
    float MinimapScale = 1;
    QuickActionButton_Layout MinimapZoomDefault;
    QuickActionButton_Layout MinimapZoomIn;
    QuickActionButton_Layout MinimapZoomOut;
    QuickActionButton_Layout MapZoomDefault;
    QuickActionButton_Layout MapZoomIn;
    QuickActionButton_Layout MapZoomOut;
    QuickActionButton_Layout Map;
    // Returned by HUDMap in place of Map while the resource bars are horizontal.
    QuickActionButton_Layout MapHorizontal;
    ControlId SliderAnchorControl = ControlId::Screen;
    AnchorType SliderAnchor = AnchorType::CentreBoth;
    Vector2 SliderLocation;
    float SliderBackScale = 1;
    Vector2 SliderPickBorder{10, 10};
    float SliderIndicatorScale = 1;
    float SliderEndCap = 4;
    float ControllerMovementSpeed = 3;
    float SliderDefaultPosition = 0.25f;
    engine::Curve SliderToPixelScale;
    QuickActionButton_Layout MinimapToggle;
    QuickActionButton_Layout MinimapToggleHorizontal;

    LAYOUT_FIELDS(DefaultMiniMapWorldWidth, MinMiniMapWorldWidth, MaxMiniMapWorldWidth, Minimap, MinimapFrame,
                  MinimapLarge, MinimapLargeFrame, MinimapScale, MinimapZoomDefault, MinimapZoomIn, MinimapZoomOut,
                  MapZoomDefault, MapZoomIn, MapZoomOut, Map, MapHorizontal, SliderAnchorControl, SliderAnchor,
                  SliderLocation, SliderBackScale, SliderPickBorder, SliderIndicatorScale, SliderEndCap,
                  ControllerMovementSpeed, SliderDefaultPosition, SliderToPixelScale, MinimapToggle,
                  MinimapToggleHorizontal)
};

} // namespace sod

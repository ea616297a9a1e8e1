#pragma once

// The pictures that make up the surface backdrop. Each is repeated across the screen and scrolls slower than the world.

namespace sod::Main {

/// What every layer of a frame is placed by.
struct BackdropView {
    /// How far the view is from the top of the world, as a negative fraction of the way to the surface.
    double depth = 0;
    /// Pixels by which the layers are lowered.
    int push = 0;
};

/// A layer sinks by `slope` pixels for each unit of the view's depth fraction, from `top`.
struct LayerHeight {
    double slope = 0;
    double top = 0;
};

/// The row of the screen where the sky meets the land.
int HorizonOf(const BackdropView& view);

/// How opaque a land is while it fades, of its share from 0 to 1. One of two that change places is always whole, so
/// that no stars shine through them.
float ShownWhileFading(float share);

/// Sets `bgTopY`.
void PlaceLayerVertically(const BackdropView& view, LayerHeight height);

/// Sets `bgStartX` and `bgLoops` for copies `width` pixels apart, scrolled by `bgParallax`.
void PlaceLayerHorizontally(int width);

/// Draws the copies that `PlaceLayerHorizontally` made room for, in `tint`.
void DrawLayerCopies(int picture, int top, Color tint, bool mirrored = false);

/// Overrides the scale, the parallax or the height for the pictures that have their own.
void SetBackgroundOffsets(int backgroundID, const BackdropView& view);

int DrawSurfaceBG_GetLayerYOffset(int bgTextureIndex);

/// The current frame of an animated picture; nothing for a still one.
std::optional<Rectangle> GetBackgroundRect(int backgroundTextureIndex);

unsigned GetBackgroundCounter();

/// Swings between 0 and 1, for a cross-fade between two forests.
float GetForestToForestBackgroundLerperValue();

/// Lets the custom skies draw what lies behind a layer.
void DrawSkiesToDepth(double depth);

/// Draws the layers of a `BackdropStyle` in `ColorOfSurfaceBackgroundsModified`.
void DrawBiomeLayers(int style, const BackdropView& view);

} // namespace sod::Main

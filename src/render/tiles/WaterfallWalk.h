#pragma once

#include "render/tiles/LayerView.h"

namespace sod {

/// One fall of liquid to draw.
struct Waterfall {
    /// The half block that it spills over.
    Point source;
    /// A `WaterfallKind`, which blocks on its way may change.
    int kind;
    int frame;
    int maxSteps;
    /// The fade of the water style.
    float alpha;
};

/// Follows a fall from cell to cell, drawing it, lighting its way and adding it to the measure of its sound.
void WalkWaterfall(SpriteBatch& batch, const Waterfall& fall, AmbientMeasure& water, AmbientMeasure& lava);

} // namespace sod

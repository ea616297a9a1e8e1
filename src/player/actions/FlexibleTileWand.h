#pragma once

namespace sod {

/// A wand that turns materials into one of several decorations.
class FlexibleTileWand {
public:
    static FlexibleTileWand& RubblePlacementSmall();
    static FlexibleTileWand& RubblePlacementMedium();
    static FlexibleTileWand& RubblePlacementLarge();
};

} // namespace sod

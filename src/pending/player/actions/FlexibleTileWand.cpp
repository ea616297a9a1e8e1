/*
 * Hands out three shared wands, one per accessor, each a function-local static built on first
 * call.
 */
#include "player/actions/FlexibleTileWand.h"

namespace sod {

FlexibleTileWand& FlexibleTileWand::RubblePlacementSmall() {
    Pending();
    // Lives until program exit and is separate from the medium and large wands; changes made
    // through the returned reference are seen by later callers.
    static FlexibleTileWand wand;
    return wand;
}

FlexibleTileWand& FlexibleTileWand::RubblePlacementMedium() {
    Pending();
    static FlexibleTileWand wand;
    return wand;
}

FlexibleTileWand& FlexibleTileWand::RubblePlacementLarge() {
    Pending();
    static FlexibleTileWand wand;
    return wand;
}

} // namespace sod

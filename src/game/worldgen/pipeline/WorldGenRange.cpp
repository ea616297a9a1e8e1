/*
 * Scales a configured count to the size of the world.
 */
#include "game/worldgen/pipeline/WorldGenRange.h"

#include "game/world/tiles/Cells.h"

namespace sod {

int WorldGenRange::ScaleValue(int value) const {
    switch (ScaleWith) {
    case ScalingMode::WorldArea:
        // With a WorldArea of 10080000, twice the divisor, a value of 10 becomes 20.
        return ToInt(Cells::WorldArea() / 5040000.0 * value);
    case ScalingMode::WorldWidth:
        return ToInt(Cells::WidthScale() * value);
    case ScalingMode::None:
        break;
    }
    return value;
}

} // namespace sod

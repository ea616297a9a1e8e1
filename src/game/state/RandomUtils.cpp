#include "game/state/RandomUtils.h"

#include "game/state/GameRandom.h"

#include <cmath>

namespace sod::Utils {

Vector2D RandomVector2D(UnifiedRandom& random, double min, double max) {
    const double x = random.NextDouble() * (max - min) + min;
    const double y = random.NextDouble() * (max - min) + min;
    return {x, y};
}

Vector2 RotatedByRandom(Vector2 vector, double maxRadians) {
    const double clockwise = Main::rand().NextDouble() * maxRadians;
    const double anticlockwise = Main::rand().NextDouble() * maxRadians;
    return vector.RotatedBy(clockwise - anticlockwise);
}

int RandomConsecutive(double random, int odds) {
    return ToInt(std::log(1 - random) / std::log(1.0 / odds));
}

} // namespace sod::Utils

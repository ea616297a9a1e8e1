/*
 * Scales with stars hit up to 200: 50 hits at value 1 give 1.25.
 */
#include "game/sky/StarGame.h"

#include "base/core/SharedValue.h"
#include "game/state/MenuState.h"

namespace sod {

double Main::starGameMath(double value) {
    return starGame ? 1 + value * Min(ReadShared(starsHit) / 200.0, 1.0) : 1;
}

} // namespace sod

#include "game/sky/StarGame.h"

#include "game/state/MenuState.h"

namespace sod {

double Main::starGameMath(double value) {
    return starGame ? 1 + value * Min(starsHit / 200.0, 1.0) : 1;
}

} // namespace sod

/*
 * Returns 1 for any input, so the result does not depend on the argument.
 */
#include "render/sky/StarGame.h"

#include "common/core/Pending.h"

namespace sod {

double Main::starGameMath(double) {
    Pending();
    return 1;
}

} // namespace sod

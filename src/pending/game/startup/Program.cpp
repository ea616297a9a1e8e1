/*
 * Runs the forced load as one Pending() call, starting no thread itself.
 */
#include "game/startup/Program.h"

namespace sod {

void Program::StartForceLoad() {
    Pending();
}

} // namespace sod

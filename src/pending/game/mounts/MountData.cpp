/*
 * Runs mount setup without filling a table and reports a zero height boost for whatever number is
 * passed.
 */
#include "game/mounts/Mount.h"

namespace sod {

void Mount::Initialize() {
    Pending();
}

int Mount::GetHeightBoost(int) {
    Pending();
    return 0;
}

} // namespace sod

#include "input/LockOnHelper.h"

namespace sod {

void LockOnHelper::SetUP() {
    Pending();
}

void LockOnHelper::SetDOWN() {
    Pending();
}

} // namespace sod

#include "input/PlayerInput.h"

#include "common/core/Pending.h"

namespace sod {

bool PlayerInput::UsingGamepad() {
    Pending();
    return false;
}

} // namespace sod

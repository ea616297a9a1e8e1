#include "world/wiring/Wiring.h"

namespace sod {

void Wiring::Initialize() {
    Pending();
}

} // namespace sod

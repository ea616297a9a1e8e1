#include "render/tiles/Animation.h"

namespace sod {

void Animation::Initialize() {
    Pending();
}

void Animation::UpdateAll() {
    Pending();
}

} // namespace sod

#include "game/settings/SavePaths.h"

namespace sod::Main {

std::string WorldPath() {
    Pending();
    return "Worlds";
}

} // namespace sod::Main

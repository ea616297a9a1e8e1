#include "game/settings/SavePaths.h"

namespace sod::Main {

std::string OldWorldPath() {
    Pending();
    return OldSavePath() + "/Worlds";
}

std::string GetWorldPathFromName(const std::string& worldName, bool) {
    Pending();
    return WorldPath() + "/" + worldName + ".wld";
}

std::string WorldPath() {
    Pending();
    return "Worlds";
}

} // namespace sod::Main

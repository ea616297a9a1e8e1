/*
 * Builds save locations by joining strings. World and player folders hang off SavePath() or
 * OldSavePath(), and file names add an extension; no folder is created or checked.
 */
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
    return SavePath() + "/Worlds";
}

std::string PlayerPath() {
    Pending();
    return SavePath() + "/Players";
}

std::string OldPlayerPath() {
    Pending();
    return OldSavePath() + "/Players";
}

std::string GetPlayerPathFromName(const std::string& playerName, bool cloudSave) {
    Pending();
    // For a player "Ann", a cloud save gives the relative path "players/Ann.plr", and a local one
    // gives PlayerPath() followed by "/Ann.plr". The name goes in unaltered, so it must already
    // suit a file name.
    return (cloudSave ? "players" : PlayerPath()) + "/" + playerName + ".plr";
}

std::string playerPathName() {
    Pending();
    return {};
}

} // namespace sod::Main

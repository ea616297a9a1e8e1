/*
 * Reports failure for player files from three older platforms without opening the path, and leaves
 * the PlayerFileData argument as the caller built it.
 */
#include "game/saves/legacy/LegacyPlayers.h"

namespace sod {

bool Player_OldConsole::LoadPlayer(const std::string&, PlayerFileData&) {
    Pending();
    return false;
}

bool Player_OldMobile::LoadPlayer(const std::string&, PlayerFileData&) {
    Pending();
    return false;
}

bool Player_OldSwitch::LoadPlayer(const std::string&, PlayerFileData&) {
    Pending();
    return false;
}

} // namespace sod

#pragma once

namespace sod {

class PlayerFileData;

// The readers of earlier editions' characters. Each fills the entry's player, and says whether it could.

namespace Player_OldConsole {
bool LoadPlayer(const std::string& playerPath, PlayerFileData& playerFileData);
}

namespace Player_OldMobile {
bool LoadPlayer(const std::string& playerPath, PlayerFileData& playerFileData);
}

namespace Player_OldSwitch {
bool LoadPlayer(const std::string& playerPath, PlayerFileData& playerFileData);
}

} // namespace sod

#include "game/settings/SavePaths.h"

#include "game/state/LocalUserGameState.h"
#include "platform/files/FileManager.h"

namespace sod {

const std::string& Main::SavePath() {
    std::string& path = _savePath();
    if (path.empty()) {
        path = Deref(FileManager::Instance).fileAPI->GetUserSavePath();
        FileManager::SynchroniseFiles();
    }
    return path;
}

std::string Main::OldSavePath() {
    return SavePath() + "/OldSaves";
}

} // namespace sod

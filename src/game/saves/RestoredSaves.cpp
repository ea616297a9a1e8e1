#include "game/saves/RestoredSaves.h"

#include "content/localization/Language.h"
#include "framework/platform/files/SavePaths.h"
#include "game/chat/ChatHelper.h"

#include <mutex>

namespace sod::RestoredSaves {
namespace {

// Saves are listed on the main thread and on workers.
std::mutex access;
List<std::string> paths;

} // namespace

void Note(const std::string& path) {
    const std::scoped_lock lock(access);
    if (!paths.Contains(path)) {
        paths.Add(path);
    }
}

bool Take(const std::string& path) {
    const std::scoped_lock lock(access);
    return paths.Remove(path);
}

void TellWhere() {
    Main::NewText(Language::GetTextValue("Game.EarlierSaves", Main::SavePath()), 255, 240, 20);
}

} // namespace sod::RestoredSaves

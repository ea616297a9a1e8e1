#include "game/state/LocalUserGameState.h"

#include "framework/platform/files/SavePaths.h"
#include "game/saves/FavoritesFile.h"

namespace sod {

void LocalUserGameState::ThrowNoCurrentUser() {
    throw std::logic_error("Per-user state was used on a thread that has no current user");
}

FavoritesFile& Main::LocalFavoriteData() {
    std::shared_ptr<FavoritesFile>& file = LocalUserGameState::Current()._localFavoriteData;
    if (!file) {
        file = std::make_shared<FavoritesFile>(SavePath() + "/favorites.json", false);
    }
    return *file;
}

} // namespace sod

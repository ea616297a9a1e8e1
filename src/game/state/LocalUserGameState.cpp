#include "game/state/LocalUserGameState.h"

#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/state/FavoritesFile.h"

namespace sod {

void LocalUserGameState::ThrowNoCurrentUser() {
    throw std::logic_error("Per-user state was used on a thread that has no current user");
}

FavoritesFile& Main::LocalFavoriteData() {
    // Guests keep their files in the first user's folder, and the marks of either must not undo the other's.
    const LocalUser* const first = UserManagement::PrimaryPlayer;
    const bool inFirstFolder = first != nullptr && SavePath() == first->GameState->_savePath;
    LocalUserGameState& owner = inFirstFolder ? *first->GameState : LocalUserGameState::Current();
    std::shared_ptr<FavoritesFile>& file = owner._localFavoriteData;
    if (!file) {
        file = std::make_shared<FavoritesFile>(SavePath() + "/favorites.json", false);
    }
    return *file;
}

} // namespace sod

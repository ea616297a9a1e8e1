#include "game/player/LocalOwner.h"

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

bool IsLocalPlayer(const Player& player) {
    return player.whoAmI == Main::myPlayer();
}

bool IsPlayedHere(const Player& player) {
    return IsLocalPlayer(player) || player.LocalUser != nullptr;
}

OwnerStateScope::OwnerStateScope(const Player& player) {
    if (player.LocalUser != nullptr && player.LocalUser != LocalUser::Active) {
        _displaced = LocalUser::Active;
        player.LocalUser->LoadState();
    }
}

OwnerStateScope::~OwnerStateScope() {
    if (_displaced == nullptr) {
        return;
    }
    const auto& users = UserManagement::LocalUsers;
    const auto displaced = std::ranges::find(users, _displaced, &std::shared_ptr<LocalUser>::get);
    displaced != users.end() ? _displaced->LoadState() : LocalUser::UnloadState();
}

} // namespace sod

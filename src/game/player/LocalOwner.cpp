#include "game/player/LocalOwner.h"

#include "framework/platform/users/LocalUser.h"
#include "game/player/Player.h"

namespace sod {

OwnerStateScope::OwnerStateScope(const Player& player) {
    if (player.LocalUser != nullptr && player.LocalUser != LocalUser::Active) {
        _displaced = LocalUser::Active;
        player.LocalUser->LoadState();
    }
}

OwnerStateScope::~OwnerStateScope() {
    if (_displaced != nullptr) {
        _displaced->LoadState();
    }
}

} // namespace sod

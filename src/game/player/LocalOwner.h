#pragma once

#include "game/player/Player.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

/// Whether the current user plays this character. Only its owner's machine rolls its chances and spawns its things.
inline bool IsLocalPlayer(const Player& player) {
    return player.whoAmI == Main::myPlayer();
}

/// Makes the user who plays a character the current one for a while, which matters on a split screen.
class OwnerStateScope {
public:
    explicit OwnerStateScope(const Player& player);
    ~OwnerStateScope();
    OwnerStateScope(const OwnerStateScope&) = delete;
    OwnerStateScope& operator=(const OwnerStateScope&) = delete;

private:
    LocalUser* _displaced = nullptr;
};

} // namespace sod

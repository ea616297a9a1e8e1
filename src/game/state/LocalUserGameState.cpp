#include "game/state/LocalUserGameState.h"

namespace sod {

void LocalUserGameState::ThrowNoCurrentUser() {
    throw std::logic_error("Per-user state was used on a thread that has no current user");
}

} // namespace sod

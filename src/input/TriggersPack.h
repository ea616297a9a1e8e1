#pragma once

#include "game/state/LocalUserGameState.h"

namespace sod {

/// Which of the game's actions are held.
class TriggersSet {
public:
    bool Down = false;
};

class TriggersPack {
public:
    TriggersSet Current;
};

namespace PlayerInput {

/// The current user's.
inline TriggersPack& Triggers() {
    return *LocalUserGameState::Current().Triggers;
}

} // namespace PlayerInput

} // namespace sod

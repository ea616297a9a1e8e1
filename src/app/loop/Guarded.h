#pragma once

#include "game/state/FrameState.h"

namespace sod::Main {

/// Runs `action`. While `ignoreErrors` is set its failure goes to `recover` and no further.
template <class Action, class Recovery>
void Guarded(Action action, Recovery recover) {
    try {
        action();
    } catch (const std::exception& failure) {
        if (!ignoreErrors) {
            throw;
        }
        recover(failure);
    }
}

} // namespace sod::Main

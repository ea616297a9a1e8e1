#include "game/state/GameEvents.h"

#include "game/state/FrameState.h"

namespace sod::Main {

void RaiseEnginePreloadOnce() {
    if (!std::exchange(IsEnginePreloaded, true)) {
        OnEnginePreload.Raise();
    }
}

void RaiseEngineLoadOnce() {
    if (!std::exchange(IsEngineLoaded, true)) {
        OnEngineLoad.Raise();
    }
}

} // namespace sod::Main

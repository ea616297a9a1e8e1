#pragma once

#include "framework/runner/XNAEmberRunner.h"

namespace sod {

/// For what happens once in a frame, though a frame draws a view for each who shares the screen, and may catch up on
/// several ticks.
class OncePerFrame {
public:
    /// True for the first who asks in a frame.
    bool IsDue() { return std::exchange(_lastFrame, XNAEmberRunner::_frame) != XNAEmberRunner::_frame; }

private:
    int _lastFrame = -1;
};

} // namespace sod

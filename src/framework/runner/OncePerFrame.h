#pragma once

#include "framework/runner/XNAEmberRunner.h"

namespace sod {

/// Keeps what all who share the screen see at one speed, though each of their views is drawn in every frame.
class OncePerFrame {
public:
    /// True for the first view that asks in a frame.
    bool IsDue() { return std::exchange(_lastFrame, XNAEmberRunner::_frame) != XNAEmberRunner::_frame; }

private:
    int _lastFrame = -1;
};

} // namespace sod

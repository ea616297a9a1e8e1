#pragma once

#include "framework/runner/XNAEmberRunner.h"
#include "interface/input/cursors/XNAUIInputLayer.h"

namespace sod {

/// For a page that can come up under a held button or finger, and whose own buttons must not take its release.
class EarlyPressGuard {
public:
    /// In each frame of the page, before its buttons.
    void Draw() {
        if (XNAEmberRunner::_frame - std::exchange(_lastFrame, XNAEmberRunner::_frame) > 1) {
            XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
        }
    }

private:
    int _lastFrame = -1;
};

} // namespace sod

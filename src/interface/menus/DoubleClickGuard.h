#pragma once

#include "framework/runner/XNAEmberRunner.h"
#include "game/state/FrameTimers.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/KeyboardInput.h"

namespace sod {

/// Keeps the second half of a double click from pressing what the first half has put under the pointer.
class DoubleClickGuard {
public:
    /// In each frame, before the page's buttons. `page` is any number that changes with the page.
    void Draw(int page, Vector2 pointer) {
        constexpr double kDoubleClickSeconds = 0.35;
        // Saving a character can hold up the frames between the two clicks.
        constexpr int kDoubleClickFrames = 12;
        constexpr float kSteadyHand = 8;
        _pageHasChanged |= std::exchange(_page, page) != page;
        if (!KeyboardInput::GetKeyDown(KeyCode::Mouse0)) {
            return;
        }
        const double now = Main::gameTimeCache.TotalGameTime.TotalSeconds();
        const bool isQuick =
            now - _lastPress < kDoubleClickSeconds || XNAEmberRunner::_frame - _lastFrame < kDoubleClickFrames;
        const bool isSecond = isQuick && Vector2::Distance(pointer, _lastPointer) < kSteadyHand;
        if (std::exchange(_pageHasChanged, false) && isSecond) {
            XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
        }
        _lastPress = now;
        _lastFrame = XNAEmberRunner::_frame;
        _lastPointer = pointer;
    }

private:
    int _page = -1;
    bool _pageHasChanged = false;
    double _lastPress = -1;
    int _lastFrame = -100;
    Vector2 _lastPointer;
};

} // namespace sod

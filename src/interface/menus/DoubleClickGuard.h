#pragma once

#include "base/core/Clock.h"
#include "framework/runner/XNAEmberRunner.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/KeyboardInput.h"

namespace sod {

/// Keeps the second half of a double click from pressing what the first half has put under the pointer.
class DoubleClickGuard {
public:
    /// In each frame, before the page's buttons. `page` is any number that changes with the page.
    void Draw(int page, Vector2 pointer) {
        constexpr double kDoubleClickSeconds = 0.35;
        // Saving a character can hold up a frame between the two clicks, which only takes the time of a slow one then.
        constexpr double kSlowFrameSeconds = 0.1;
        constexpr float kSteadyHand = 8;
        const double now = Clock::Now().TotalSeconds();
        const int frames = XNAEmberRunner::_frame - std::exchange(_lastFrame, XNAEmberRunner::_frame);
        _sinceLastPress += Min(now - std::exchange(_lastTime, now), frames * kSlowFrameSeconds);
        const bool pageIsNew = std::exchange(_page, page) != page;
        _pageHasChanged |= pageIsNew;
        // At few frames a second, the second press may come before the first has changed the page.
        if (pageIsNew && (KeyboardInput::GetKey(KeyCode::Mouse0) || KeyboardInput::GetKeyUp(KeyCode::Mouse0))) {
            XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
        }
        if (!KeyboardInput::GetKeyDown(KeyCode::Mouse0)) {
            return;
        }
        const bool isSecond =
            _sinceLastPress < kDoubleClickSeconds && Vector2::Distance(pointer, _lastPointer) < kSteadyHand;
        if (std::exchange(_pageHasChanged, false) && isSecond) {
            XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
        }
        _sinceLastPress = 0;
        _lastPointer = pointer;
    }

private:
    int _page = -1;
    bool _pageHasChanged = false;
    double _sinceLastPress = 1;
    double _lastTime = 0;
    int _lastFrame = 0;
    Vector2 _lastPointer;
};

} // namespace sod

// What the desktop offers a window beyond its picture. Only the title has any effect on Linux.
#pragma once

#include "framework/runner/GameWindow.h"

namespace sod::WindowService {

inline void SetUnicodeTitle(EmberGameWindow& window, const std::string& title) {
    window.Title = title;
}

inline void StartFlashingIcon(EmberGameWindow&) {}

inline void StopFlashingIcon(EmberGameWindow&) {}

inline void SetQuickEditEnabled(bool) {}

inline float GetScaling() {
    return 1;
}

} // namespace sod::WindowService

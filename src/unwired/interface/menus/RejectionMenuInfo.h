#pragma once

#include <functional>
#include <string>

namespace sod {

/// The message shown when a game cannot be entered, and what dismissing it does.
struct RejectionMenuInfo {
    std::function<void()> ExitAction;
    std::string TextToShow;

    /// Back to the title menu, in single player.
    static void DefaultExitAction();
};

} // namespace sod

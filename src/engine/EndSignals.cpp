#include "engine/EndSignals.h"

#include <csignal>

#include "engine/Application.h"

namespace sod::engine {

void HeedEndSignals() {
    for (const int signal : {SIGINT, SIGTERM, SIGHUP}) {
        const auto end = [](int) {
            isUnattended = true;
            Application::RequestQuit();
        };
        if (std::signal(signal, end) == SIG_IGN) {
            std::signal(signal, SIG_IGN);
        }
    }
    // Whoever read our output has gone, which is no reason to lose a game.
    std::signal(SIGPIPE, SIG_IGN);
}

void StayAwakeInBackground() {
    std::signal(SIGTTIN, SIG_IGN);
    std::signal(SIGTTOU, SIG_IGN);
}

} // namespace sod::engine

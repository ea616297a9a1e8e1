#pragma once

#include <cstdint>
#include <vector>

#include "engine/Application.h"
#include "engine/sdl/PadReader.h"
#include "engine/sdl/Window.h"

union SDL_Event;

namespace sod::engine {

/// Runs the application in a window, on the real devices.
class DesktopHost {
public:
    /// Opens the window, and the sound card if there is one. Throws, with one line that says why, without a display.
    DesktopHost();
    ~DesktopHost();

    /// Starts the listener, gives it frames until it agrees to quit, and ends it.
    void Run(ApplicationListener& listener);

private:
    void FollowDesktop(ApplicationListener& listener);
    void ShowFrame();
    void PumpEvents(ApplicationListener& listener);
    void HandleWindowEvent(const SDL_Event& event, ApplicationListener& listener);
    void HandleInputEvent(const SDL_Event& event);
    void HandleFinger(const SDL_Event& event);

    Window _window{Window::Kind::Desktop};
    PadReader _pads;
    /// The system's id of the finger in each slot; the slot is the id that the game sees.
    std::vector<std::optional<std::int64_t>> _fingers;
};

} // namespace sod::engine

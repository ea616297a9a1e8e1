#pragma once

struct SDL_Window;

namespace sod::engine {

/// Without one an X display leaves every window as it is, though SDL then reports that it fills the screen.
bool HasWindowManager(SDL_Window* window);

} // namespace sod::engine

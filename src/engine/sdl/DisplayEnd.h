#pragma once

struct SDL_Window;

namespace sod::engine {

/// Keeps the program running when the display server of the window ends, so that it can save.
void OutliveDisplay(SDL_Window* window);
bool HasDisplayEnded();

} // namespace sod::engine

#pragma once

struct SDL_Window;

namespace sod::engine {

/// Lets a request that the display refuses, such as one for a missing driver, fail without ending the program.
void OutliveRefusals();
/// Keeps the program running when the display server of the window ends, so that it can save.
void OutliveDisplay(SDL_Window* window);
bool HasDisplayEnded();

} // namespace sod::engine

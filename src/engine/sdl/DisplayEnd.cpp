#include "engine/sdl/DisplayEnd.h"

#include "engine/sdl/XLibrary.h"

namespace sod::engine {
namespace {

bool hasEnded = false;

} // namespace

void OutliveRefusals() {
#ifdef SDL_VIDEO_DRIVER_X11
    if (auto* setHandler = FindInXLibrary<decltype(XSetErrorHandler)>("XSetErrorHandler")) {
        setHandler([](Display*, XErrorEvent*) { return 0; });
    }
#endif
}

void OutliveDisplay([[maybe_unused]] SDL_Window* window) {
#ifdef SDL_VIDEO_DRIVER_X11
    // By itself the X library ends the program together with the server, and its oldest releases know no other way. On
    // other displays a quit event tells of the end.
    auto* setExitHandler = FindInXLibrary<decltype(XSetIOErrorExitHandler)>("XSetIOErrorExitHandler");
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (setExitHandler != nullptr && SDL_GetWindowWMInfo(window, &info) == SDL_TRUE) {
        setExitHandler(info.info.x11.display, [](Display*, void*) { hasEnded = true; }, nullptr);
        // The usual one has an exit of its own.
        FindInXLibrary<decltype(XSetIOErrorHandler)>("XSetIOErrorHandler")([](Display*) { return 0; });
    }
#endif
}

bool HasDisplayEnded() {
    return hasEnded;
}

} // namespace sod::engine

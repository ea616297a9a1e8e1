#include "engine/sdl/DisplayEnd.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace sod::engine {
namespace {

bool hasEnded = false;

#ifdef SDL_VIDEO_DRIVER_X11
/// A function of the X library, which only the window layer links to. Null on other displays.
template <class Function>
Function* Find(const char* name) {
    if (SDL_strcmp(SDL_GetCurrentVideoDriver(), "x11") != 0) {
        return nullptr;
    }
    static void* const library = SDL_LoadObject("libX11.so.6");
    return library != nullptr ? reinterpret_cast<Function*>(SDL_LoadFunction(library, name)) : nullptr;
}
#endif

} // namespace

void OutliveRefusals() {
#ifdef SDL_VIDEO_DRIVER_X11
    if (auto* setHandler = Find<decltype(XSetErrorHandler)>("XSetErrorHandler")) {
        setHandler([](Display*, XErrorEvent*) { return 0; });
    }
#endif
}

void OutliveDisplay([[maybe_unused]] SDL_Window* window) {
#ifdef SDL_VIDEO_DRIVER_X11
    // By itself the X library ends the program together with the server, and its oldest releases know no other way. On
    // other displays a quit event tells of the end.
    auto* setExitHandler = Find<decltype(XSetIOErrorExitHandler)>("XSetIOErrorExitHandler");
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (setExitHandler != nullptr && SDL_GetWindowWMInfo(window, &info) == SDL_TRUE) {
        setExitHandler(info.info.x11.display, [](Display*, void*) { hasEnded = true; }, nullptr);
        // The usual one has an exit of its own.
        Find<decltype(XSetIOErrorHandler)>("XSetIOErrorHandler")([](Display*) { return 0; });
    }
#endif
}

bool HasDisplayEnded() {
    return hasEnded;
}

} // namespace sod::engine

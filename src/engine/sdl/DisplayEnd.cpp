#include "engine/sdl/DisplayEnd.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace sod::engine {
namespace {

bool hasEnded = false;

} // namespace

void OutliveDisplay([[maybe_unused]] SDL_Window* window) {
#ifdef SDL_VIDEO_DRIVER_X11
    // By itself the X library ends the program together with the server. Its oldest releases know no other way, which
    // is why the functions are looked up. On other displays a quit event tells of the end.
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    void* library = SDL_GetWindowWMInfo(window, &info) == SDL_TRUE && info.subsystem == SDL_SYSWM_X11
                        ? SDL_LoadObject("libX11.so.6")
                        : nullptr;
    void* setExitHandler = library != nullptr ? SDL_LoadFunction(library, "XSetIOErrorExitHandler") : nullptr;
    if (setExitHandler != nullptr) {
        reinterpret_cast<decltype(&XSetIOErrorExitHandler)>(setExitHandler)(
            info.info.x11.display, [](Display*, void*) { hasEnded = true; }, nullptr);
        // The usual one has an exit of its own.
        reinterpret_cast<decltype(&XSetIOErrorHandler)>(SDL_LoadFunction(library, "XSetIOErrorHandler"))(
            [](Display*) { return 0; });
    }
#endif
}

bool HasDisplayEnded() {
    return hasEnded;
}

} // namespace sod::engine

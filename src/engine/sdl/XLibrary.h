// The X library, for what SDL does not ask of it. Nothing links to it: other displays do without.
#pragma once

#include <SDL.h>
#include <SDL_syswm.h>

#ifdef SDL_VIDEO_DRIVER_X11
namespace sod::engine {

/// Null on other displays.
template <class Function>
Function* FindInXLibrary(const char* name) {
    if (SDL_strcmp(SDL_GetCurrentVideoDriver(), "x11") != 0) {
        return nullptr;
    }
    static void* const library = SDL_LoadObject("libX11.so.6");
    return library != nullptr ? reinterpret_cast<Function*>(SDL_LoadFunction(library, name)) : nullptr;
}

} // namespace sod::engine
#endif

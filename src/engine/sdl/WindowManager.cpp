/*
 * Asks the X server, through functions looked up at run time, whether the root window names a
 * window manager; builds without X11 support answer yes.
 */
#include "engine/sdl/WindowManager.h"

#include "engine/sdl/XLibrary.h"

namespace sod::engine {

bool HasWindowManager([[maybe_unused]] SDL_Window* window) {
#ifdef SDL_VIDEO_DRIVER_X11
    auto* findAtom = FindInXLibrary<decltype(XInternAtom)>("XInternAtom");
    auto* readProperty = FindInXLibrary<decltype(XGetWindowProperty)>("XGetWindowProperty");
    auto* release = FindInXLibrary<decltype(XFree)>("XFree");
    SDL_SysWMinfo info;
    SDL_VERSION(&info.version);
    if (findAtom == nullptr || readProperty == nullptr || release == nullptr ||
        SDL_GetWindowWMInfo(window, &info) != SDL_TRUE) {
        // Other displays and failed lookups count as managed, so `FollowWishes` does not drop a
        // wish for full screen there.
        return true;
    }
    Display* const display = info.info.x11.display;
    Atom type = None;
    int format = 0;
    unsigned long count = 0;
    unsigned long rest = 0;
    unsigned char* manager = nullptr;
    // Reading one item is enough, as only its presence matters: a missing property leaves `count`
    // at 0.
    readProperty(display, DefaultRootWindow(display), findAtom(display, "_NET_SUPPORTING_WM_CHECK", False), 0, 1, False,
                 AnyPropertyType, &type, &format, &count, &rest, &manager);
    if (manager != nullptr) {
        release(manager);
    }
    return count > 0;
#else
    return true;
#endif
}

} // namespace sod::engine

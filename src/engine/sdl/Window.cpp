#include "engine/sdl/Window.h"

#include <SDL.h>

#include "engine/Folders.h"
#include "engine/Screen.h"
#include "engine/WindowMode.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Image.h"
#include "engine/sdl/DisplayEnd.h"
#include "engine/sdl/WindowManager.h"

namespace sod::engine {
namespace {

constexpr int kMinimumWidth = 800;
constexpr int kMinimumHeight = 480;
constexpr const char* kNoDriver = "no graphics driver here offers OpenGL ES 3.0";

[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

/// With no display to connect to, the window layer falls back on a driver that shows nothing.
bool FellBackToNoDisplay() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return SDL_getenv("SDL_VIDEODRIVER") == nullptr &&
           (driver == "offscreen" || driver == "dummy" || driver == "evdev");
}

void SetHints(Window::Kind kind) {
    if (kind == Window::Kind::Offscreen) {
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    } else if (SDL_getenv("SDL_VIDEODRIVER") == nullptr && SDL_getenv("WAYLAND_DISPLAY") == nullptr &&
               SDL_getenv("XDG_RUNTIME_DIR") == nullptr) {
        // Merely probing for Wayland would print a complaint of its own.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,kmsdrm");
    }
    // Whoever runs the program heeds the signals.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // The click that brings the window to the front is a click in the game too.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    // Whoever writes Japanese sees the word in the desktop's own window until it is done.
    SDL_SetHint(SDL_HINT_IME_INTERNAL_EDITING, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
}

void SetIcon(SDL_Window* window) {
    std::optional<Image> picture = ReadPng(Folders::Content() + "/Images/Misc/WindowIcon.png");
    if (!picture) {
        return;
    }
    constexpr int kBitsPerPixel = 32;
    constexpr int kBytesPerPixel = 4;
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> icon(
        SDL_CreateRGBSurfaceWithFormatFrom(picture->pixels.data(), picture->width, picture->height, kBitsPerPixel,
                                           picture->width * kBytesPerPixel, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    SDL_SetWindowIcon(window, icon.get());
}

/// What panels and the like leave free.
SDL_Rect RoomOnDesktop(int display) {
    SDL_Rect room{0, 0, kMinimumWidth, kMinimumHeight};
    SDL_GetDisplayUsableBounds(display, &room);
    return room;
}

/// What the desktop draws around a window: mostly a title above it.
struct Frame {
    int top = 28;
    int left = 2;
    int bottom = 4;
    int right = 2;
    /// Only a window that has been shown has one.
    bool isKnown = false;

    explicit Frame(SDL_Window* window) {
        Frame measured = *this;
        measured.isKnown = window != nullptr && SDL_GetWindowBordersSize(window, &measured.top, &measured.left,
                                                                         &measured.bottom, &measured.right) == 0;
        if (measured.isKnown && measured.top + measured.left + measured.bottom + measured.right > 0) {
            *this = measured;
        }
    }
};

/// The middle of the desktop, and no more than fits there together with the frame.
SDL_Rect FitToDesktop(Point size, int display, SDL_Window* window) {
    const SDL_Rect room = RoomOnDesktop(display);
    const Frame frame(window);
    const Point free(room.w - frame.left - frame.right, room.h - frame.top - frame.bottom);
    const int width = Clamp(size.X, kMinimumWidth, Max(free.X, kMinimumWidth));
    const int height = Clamp(size.Y, kMinimumHeight, Max(free.Y, kMinimumHeight));
    // A window without a frame as yet is placed by the one that it will get.
    return {room.x + Max(free.X - width, 0) / 2 + (frame.isKnown ? frame.left : 0),
            room.y + Max(free.Y - height, 0) / 2 + (frame.isKnown ? frame.top : 0), width, height};
}

/// Twice the usual window fills a large desktop as the usual one does a small one.
SDL_Rect FirstPlace() {
    constexpr Point kSmallDesktop{1900, 1000};
    const SDL_Rect room = RoomOnDesktop(0);
    const int scale = Max(Min(room.w / kSmallDesktop.X, room.h / kSmallDesktop.Y), 1);
    return FitToDesktop({Screen::width * scale, Screen::height * scale}, 0, nullptr);
}

} // namespace

Window::Window(Kind kind) {
    SetHints(kind);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        Fail("no display is available");
    }
    OutliveRefusals();
    try {
        Open(kind);
    } catch (...) {
        Close();
        throw;
    }
}

Window::~Window() {
    Graphics::StopGl();
    Close();
}

void Window::Open(Kind kind) {
    if (kind == Kind::Desktop && FellBackToNoDisplay()) {
        throw std::runtime_error("no display is available");
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE}) {
        SDL_GL_SetAttribute(channel, 8);
    }
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

    const Uint32 look = kind == Kind::Desktop ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0;
    const SDL_Rect place = kind == Kind::Desktop ? FirstPlace() : SDL_Rect{0, 0, Screen::width, Screen::height};
    _window =
        SDL_CreateWindow("Sodhaven", place.x, place.y, place.w, place.h, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | look);
    if (_window == nullptr) {
        Fail(kNoDriver);
    }
    _context = SDL_GL_CreateContext(_window);
    if (_context == nullptr) {
        Fail(kNoDriver);
    }
    if (kind == Kind::Desktop) {
        OutliveDisplay(_window);
        SDL_SetWindowMinimumSize(_window, kMinimumWidth, kMinimumHeight);
        SetIcon(_window);
        SDL_GL_SetSwapInterval(1);
        MeasureScreen();
        WindowMode::hasDesktop = true;
        RecordMode();
    }
    Graphics::StartGl();
}

void Window::Close() {
    if (IsLost()) {
        return;
    }
    if (_context != nullptr) {
        SDL_GL_DeleteContext(_context);
    }
    if (_window != nullptr) {
        SDL_DestroyWindow(_window);
    }
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::MeasureScreen() const {
    int pixelWidth = 0;
    int pixelHeight = 0;
    int pointHeight = 0;
    SDL_GL_GetDrawableSize(_window, &pixelWidth, &pixelHeight);
    SDL_GetWindowSize(_window, nullptr, &pointHeight);
    if (pixelWidth > 0 && pixelHeight > 0 && pointHeight > 0) {
        Screen::width = pixelWidth;
        Screen::height = pixelHeight;
        Screen::dpi = Screen::kDesktopDpi * static_cast<float>(pixelHeight) / static_cast<float>(pointHeight);
    }
}

void Window::Resize(Point size) {
    const SDL_Rect place = FitToDesktop(size, Max(SDL_GetWindowDisplayIndex(_window), 0), _window);
    SDL_SetWindowSize(_window, place.w, place.h);
    SDL_SetWindowPosition(_window, place.x, place.y);
}

void Window::FollowWishes() {
    // The display answers for a window only once it is back in sight.
    if (_wasShown && !IsInSight()) {
        return;
    }
    if (const auto size = std::exchange(WindowMode::wantedSize, std::nullopt)) {
        Resize(*size);
    }
    if (!std::exchange(_wasShown, true)) {
        SDL_ShowWindow(_window);
    }
    if (const auto fullScreen = std::exchange(WindowMode::wantedFullScreen, std::nullopt);
        fullScreen && (!*fullScreen || HasWindowManager(_window))) {
        SDL_SetWindowFullscreen(_window, *fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    }
    RecordMode();
}

bool Window::HasFocus() const {
    return (SDL_GetWindowFlags(_window) & SDL_WINDOW_INPUT_FOCUS) != 0;
}

bool Window::IsInSight() const {
    return (SDL_GetWindowFlags(_window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED)) == 0;
}

bool Window::IsLost() const {
    return HasDisplayEnded();
}

void Window::RecordMode() const {
    const Uint32 state = SDL_GetWindowFlags(_window);
    WindowMode::isFullScreen = (state & SDL_WINDOW_FULLSCREEN) != 0;
    Point size;
    SDL_GetWindowSize(_window, &size.X, &size.Y);
    SDL_Rect desktop{};
    SDL_GetDisplayBounds(Max(SDL_GetWindowDisplayIndex(_window), 0), &desktop);
    // On the way out of full screen, a window has its new state before its new size.
    const bool fillsDesktop = size == Point(desktop.w, desktop.h);
    if ((state & (SDL_WINDOW_FULLSCREEN | SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED)) == 0 && !fillsDesktop) {
        WindowMode::windowedSize = size;
    }
}

Vector2 Window::ToScreen(int x, int y) const {
    const float pixelsPerPoint = Screen::dpi / Screen::kDesktopDpi;
    return {static_cast<float>(x) * pixelsPerPoint,
            static_cast<float>(Screen::height) - static_cast<float>(y) * pixelsPerPoint};
}

void Window::Present() {
    Graphics::PresentFrame();
    SDL_GL_SwapWindow(_window);
}

} // namespace sod::engine

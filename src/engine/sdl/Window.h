#pragma once

#include <memory>

struct SDL_Window;

namespace sod::engine {

/// A window with a current OpenGL ES 3.0 context, in which `Graphics` rasterises for as long as it lives.
class Window {
public:
    enum class Kind {
        Desktop,
        /// Needs no display: for tests and screenshots.
        Offscreen,
    };

    /// Takes its size from `Screen`, and stays hidden until `FollowWishes`. Throws, with one line that says why, if it
    /// cannot be opened.
    explicit Window(Kind kind);
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    ~Window();

    /// Brings `Screen` up to date with the window.
    void MeasureScreen() const;
    /// Does what `WindowMode` asks for, and brings it up to date with the window. Out of sight, wishes wait.
    void FollowWishes();
    /// Whether the player's keys go to it.
    bool HasFocus() const;
    /// False while it is minimised or on another workspace.
    bool IsInSight() const;
    /// Whether the display that it was on has ended. Nothing is to be asked of the window then.
    bool IsLost() const;
    /// From the window's coordinates to screen pixels counted from the bottom-left corner.
    Vector2 ToScreen(int x, int y) const;
    /// Shows the last frame rendered.
    void Present();

private:
    void Open(Kind kind);
    void Close();
    void Resize(Point size);
    void RecordMode() const;

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    bool _wasShown = false;
};

} // namespace sod::engine

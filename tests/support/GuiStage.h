#pragma once

#include "framework/content/ContentManager.h"
#include "support/RunningGame.h"

namespace sod {

/// The real runner, layouts, fonts and theme without the rest of the game, for tests of widgets and pages.
class GuiStage {
public:
    explicit GuiStage(int width = 1280, int height = 720, float dpi = engine::Screen::kDesktopDpi);
    ~GuiStage();

    /// Runs `draw` as the interface of one frame, with the pointer where `PointAt` left it.
    void Frame(const std::function<void()>& draw);
    void PointAt(Point position, bool down = false);

private:
    ScopedValue<int> _width;
    ScopedValue<int> _height;
    ScopedValue<float> _dpi;

public:
    RunningGame game;

private:
    Point _pointer{-1, -1};
    bool _down = false;
    bool _wasDown = false;
};

} // namespace sod

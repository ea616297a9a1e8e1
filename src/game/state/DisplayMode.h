// The size of the picture and the rate at which it is drawn.
#pragma once

namespace sod::Main {

/// The size is rounded down to even numbers; one that no screen has leaves the size as it is.
void SetDisplayMode(int width, int height, bool fullscreen);
void SetFullScreen(bool fullscreen);
void SetResolution(int width, int height);
void FullscreenStartup();
/// Saves the settings if the window's size or mode has changed since.
void SaveWindowMode();
/// Sixty frames a second, or thirty to save the battery.
void SetSetting_Target60FPS(bool target60FPS);
} // namespace sod::Main

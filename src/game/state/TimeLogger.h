#pragma once

#include <exception>

/// How long the steps of drawing take, in milliseconds: the last time and a lapsing maximum for the diagnostics
/// overlay, and on request a log of 600 frames. Main thread only.
namespace sod::TimeLogger {

void Initialize();
/// Starts the detailed log at the next frame or, while it runs, ends it with this one.
void Start();

void NewDrawFrame();
void EndDrawFrame();

// A category that does not exist is ignored.
void RenderTime(int category, double milliseconds);
void DrawTime(int category, double milliseconds);
void LightingTime(int category, double milliseconds);
/// Sets the mark that `DetailedDrawTime` measures from.
void DetailedDrawReset();
/// Records the time since the mark, and moves the mark.
void DetailedDrawTime(int category);

float GetRenderTime(int category);
float GetRenderMax(int category);
float GetDrawTime(int category);
float GetDrawTotal();
float GetLightingTime(int category);
float GetLightingTotal();
float GetDetailedDrawTime(int category);
float GetDetailedDrawTotal();

// These go only to the detailed log.
void MenuDrawTime(double milliseconds);
void SplashDrawTime(double milliseconds);
void MapDrawTime(double milliseconds);

/// Logs a failure that the drawing code caught.
void DrawException(const std::exception& failure);

} // namespace sod::TimeLogger

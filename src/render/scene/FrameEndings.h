#pragma once

// The three ways in which a frame ends. Each draws in the interface camera and leaves every batch closed.

namespace sod {

struct GameTime;

namespace Main {

void FinishFrameWithMenus();

/// Expects the main batch to be open.
void FinishFrameWithMap();

void FinishFrameWithInterface(const GameTime& gameTime);

} // namespace Main
} // namespace sod

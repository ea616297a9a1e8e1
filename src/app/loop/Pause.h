// The hotkeys, and what goes on while a single-player game is paused.
#pragma once

#include "framework/input/Keyboard.h"

namespace sod::Main {

inline KeyboardState keyState;
inline KeyboardState oldKeyState;
/// Whether the game wants the system's pointer shown.
inline bool IsMouseVisible = false;

void DoUpdate_F10_ToggleFPS();
void DoUpdate_AltEnter_ToggleFullscreen();
/// Reads this tick's triggers and keys.
void DoUpdate_HandleInput();

bool CanPauseGame();
/// Keeps the inventory, the player's looks, text entry and tile targeting responsive.
void DoUpdate_WhilePaused();

} // namespace sod::Main

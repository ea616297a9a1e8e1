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
/// For what takes its clicks while the world is drawn, such as a bank that flies beside the player: a right click from
/// the first of the frame's ticks is still new, unless a tick has taken it.
void RenewRightClick();

bool CanPauseGame();
/// Keeps the inventory, the player's looks, text entry and tile targeting responsive.
void DoUpdate_WhilePaused();

} // namespace sod::Main

// Single presses, clicks and taps, fed to the engine as a window would feed them. Positions are screen pixels from
// the top-left corner.
#pragma once

#include "engine/input/Input.h"
#include "playtest/Session.h"

namespace sod::playtest {

/// The interface reacts while it draws, and shows the result a frame later.
inline constexpr int kReactionFrames = 2;

/// Where a place in the world, in pixels, is on the screen.
Vector2 WorldOnScreen(Vector2 position);

// These take no time.
void FeedMouse(Vector2 position);
void FeedFinger(int finger, Vector2 position, TouchPhase phase);

// These run the frames that the game needs to react.
void PressKey(Session& session, KeyCode key, int frames = kReactionFrames);
void MoveMouse(Session& session, Vector2 position);
void ClickAt(Session& session, Vector2 position, KeyCode button = KeyCode::Mouse0);
void TapAt(Session& session, Vector2 position);

} // namespace sod::playtest

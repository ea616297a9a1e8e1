#pragma once

#include <span>
#include <string>

#include "engine/input/KeyCode.h"

namespace sod {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };
/// A finger on a touch pad is indirect: it is not where it points.
enum class TouchType { Direct, Indirect };

namespace engine {

struct Touch {
    int fingerId = 0;
    Vector2 position;
    TouchPhase phase = TouchPhase::Began;
    TouchType type = TouchType::Direct;
};

/// Keyboard, mouse and touch screen as they stand for this frame. Positions are screen pixels from the bottom-left
/// corner. Main thread only.
namespace Input {

inline bool mousePresent = true;
/// Whether the first finger also moves the mouse and holds its left button.
inline bool simulateMouseWithTouches = true;
/// Whether an input method may compose text.
inline bool imeComposition = false;
/// What may open a text when it is let go of: this key, and on pages the left mouse button. What is typed right behind
/// it waits for that text, which on a slow machine takes longer to open than the first letters take to type.
inline KeyCode chatKey = KeyCode::None;
inline bool clicksOpenText = false;
bool OpensText(KeyCode key);
/// Whether that text may yet open, so that letters already matter.
bool IsTextExpected();

bool GetKey(KeyCode key);
bool GetKeyDown(KeyCode key);
bool GetKeyUp(KeyCode key);

bool GetMouseButton(int button);
bool GetMouseButtonDown(int button);
bool GetMouseButtonUp(int button);
Vector2 MousePosition();
/// Notches turned this frame; away from the player is positive Y.
Vector2 MouseScrollDelta();

/// A touch is listed from the frame it began to the frame it ended.
std::span<const Touch> Touches();

/// What was typed this frame, as UTF-8, with '\b' for each backspace.
const std::string& TypedText();

/// What the game wants of the system's pointer.
enum class MouseCursorMode {
    /// The game draws a pointer of its own.
    DrawnByGame,
    /// The mouse is not in use.
    Hidden,
    /// The mouse stands in for a finger, or text is being entered.
    System,
};

void SetMouseCursorMode(MouseCursorMode mode);
bool IsSystemPointerVisible();

/// Applies what was fed since the last frame.
void BeginFrame();

} // namespace Input

/// Where the window, or a script, reports what the player does. A key, button or finger changes at most once a frame:
/// what comes sooner waits, so that no tap is too quick to be seen.
namespace InputFeed {

/// Held keys may be reported again as they repeat.
void Key(KeyCode key, bool down);
void MouseMove(Vector2 position);
void Scroll(Vector2 notches);
void Text(std::string text);
/// The phase is `Began`, `Moved`, `Ended` or `Canceled`.
void Finger(Touch touch);
/// Lets go of everything: releases that happen in another window are never reported.
void ReleaseAll();
/// Forgets all state and everything waiting.
void Reset();

} // namespace InputFeed
} // namespace engine
} // namespace sod

/*
 * Turns positions and presses into engine input events. The feeding functions only queue an event,
 * while the others also step the session, so that the game sees a press and its release in
 * different frames. Positions pass through `ToEngine` on their way to the engine.
 */
#include "playtest/Gestures.h"

#include "engine/Screen.h"
#include "game/state/View.h"
#include "interface/input/cursors/CursorManager.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

/// Scripts count from the top, as screenshots do; the engine counts from the bottom.
Vector2 ToEngine(Vector2 position) {
    // With a height of 1080, 100 becomes 980, and a second call gives 100 again.
    return {position.X, ToFloat(engine::Screen::height) - position.Y};
}

} // namespace

Vector2 WorldOnScreen(Vector2 position) {
    // The view and the screen may differ in size: 100 pixels into a view 960 wide is 200 on a
    // screen 1920 wide.
    const Vector2 inView = (position - Main::screenPosition()) / Vector2(Main::screenWidth(), Main::screenHeight()) *
                           Vector2(engine::Screen::width, engine::Screen::height);
    return ToEngine(CursorManager::FromOwnView(ToEngine(inView)));
}

void FeedMouse(Vector2 position) {
    Feed::MouseMove(ToEngine(position));
}

void FeedFinger(int finger, Vector2 position, TouchPhase phase) {
    Feed::Finger({.fingerId = finger, .position = ToEngine(position), .phase = phase});
}

void PressKey(Session& session, KeyCode key, int frames) {
    Feed::Key(key, true);
    session.Step(frames);
    Feed::Key(key, false);
    session.Step(kReactionFrames);
}

void MoveMouse(Session& session, Vector2 position) {
    FeedMouse(position);
    session.Step(kReactionFrames);
}

void ClickAt(Session& session, Vector2 position, KeyCode button) {
    MoveMouse(session, position);
    PressKey(session, button, kReactionFrames);
    session.Step();
}

void TapAt(Session& session, Vector2 position) {
    FeedFinger(0, position, TouchPhase::Began);
    session.Step(kReactionFrames);
    FeedFinger(0, position, TouchPhase::Ended);
    session.Step(kReactionFrames + 1);
}

} // namespace sod::playtest

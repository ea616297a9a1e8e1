#pragma once

#include <string>

namespace sod {

class ControllerDevice;

/// The keys that the game draws where a text is asked for, for whoever last touched a gamepad or the screen. They type
/// into the device's keyboard, as a real one does, and go as soon as a real one is touched.
namespace ScreenKeys {

/// To the current user.
bool AreShown();
/// For a field that is about to open for an address or a number, which no capital begins.
void ExpectAddress();
/// Whether the current user's pad works the keys, so that the game must not see it. Once a frame for each pad.
bool Take(const ControllerDevice& pad);
/// Whether a tap there is meant for the keys.
bool Cover(Vector2 interfacePosition);
/// How far down the screen is free of them.
int Top();
/// Outside any batch.
void Draw();

} // namespace ScreenKeys
} // namespace sod

#pragma once

#include <string>

namespace sod {

class ControllerDevice;

/// The keys that the game draws where a text is asked for, for whoever last touched a gamepad or the screen. They type
/// into the device's keyboard, as a real one does, and go as soon as a real one is touched.
namespace ScreenKeys {

/// To the current user.
bool AreShown();
/// For a field that is about to open with that text: the first letter replaces it.
std::string Offer(std::string text);
/// A name for a field that has none, which the first letter replaces. Empty for whoever writes on a real keyboard.
std::string OfferName();
/// For a field that is about to open for an address or a number, which no capital begins.
void ExpectAddress();
/// Lies behind the text that is being written there, as long as the first letter would replace it.
void MarkOffer(Rectangle text);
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

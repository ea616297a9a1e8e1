// Services of the game object for menu pages that are built from interface elements, and for storefronts.
#pragma once

namespace sod::Main {

// What a text prompt calls with its answer. Each trims the text and moves on to the next screen.
void OnCharacterNamed(std::string_view text);
void OnWorldNamed(std::string_view text);
// The name of the active world or character, or else the text itself.
std::string GetWorldNameFromPath(const std::string& text);
std::string GetPlayerNameFromPath(const std::string& text);

/// The screen's height in pixels, and in the units of the scaled-up menu.
struct MenuScaling {
    int screenHeight;
    int scaledHeight;
};

/// Scales the interface up on tall screens, without changing the scale that the user asked for.
MenuScaling PreDrawMenu();
/// Keeps the bottom edge of the view where it was before the scaling.
void PostDrawMenu(MenuScaling scaling);

constexpr bool IsBorderlessDisplayAvailable() {
    return false;
}

/// The storefront has asked the game to quit.
void WeGameRequireExitGame();

} // namespace sod::Main

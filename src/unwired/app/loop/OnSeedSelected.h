#pragma once

namespace sod::Main {

/// Starts generating the active world; an empty text picks a seed at random.
void OnSeedSelected(std::string_view text);
/// At the bottom left of the screen, `upBump` pixels higher.
void DrawVersionNumber(Color menuColor, float upBump);

} // namespace sod::Main

// What lies around and behind the map that fills the screen.
#pragma once

namespace sod {

struct MapView;

/// A picture of the landscape that the player is in, stretched over the screen. Takes the world camera's corner.
void DrawMapFullscreenBackground(Vector2 screenPosition, int screenWidth, int screenHeight);
/// The scroll that the map is drawn on.
void DrawMapFrame(const MapView& view);

} // namespace sod

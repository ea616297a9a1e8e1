#pragma once

// Where the view is, and which tiles are lit for it.

namespace sod::Main {

/// The values of `CameraMovementMode`: when the view slides down to clear an open panel.
namespace CameraMovement {
constexpr int Automatic = 0;
constexpr int Always = 1;
constexpr int Disabled = 2;
} // namespace CameraMovement

/// Sets `screenPosition` to whole pixels around the local player, or around what the player is watching.
void DoDraw_UpdateCameraPosition();

/// Keeps the world's unfinished border out of sight.
void ClampScreenPositionToWorld();

/// One step of the lighting, or all of it after `flushLighting`.
void DoLightTiles();

} // namespace sod::Main

// What the modes of the camera tool share.
#pragma once

#include "interface/capture/CaptureInterface.h"

namespace sod {

using CaptureMode = CaptureInterface::CaptureInterfaceMode;

/// Where the options show while they are open.
inline constexpr Rectangle kOptionsPanel{115, 80, 224, 170};

std::unique_ptr<CaptureMode> MakeEdgeSelectionMode();
std::unique_ptr<CaptureMode> MakeDragBoundsMode();
std::unique_ptr<CaptureMode> MakeChangeSettingsMode();

namespace CaptureView {

/// Where the interface shows a point of the world, and the reverse. The world may stand on its head.
Vector2 WorldToScreen(Vector2 position);
Vector2 ScreenToWorld(Vector2 point);
/// The tile under the pointer, in the world or on the map that covers it.
std::optional<Point> TileUnderPointer();
/// The marked area as the screen shows it; empty when none of it is in view.
Rectangle MarkedAreaOnScreen();
/// Fills the marked area and draws its sides. The side numbered `aim` stands out: 0 to 3 for top, bottom, left, right.
void DrawMarkedArea(SpriteBatch& spriteBatch, Color sides, int aim = -1, bool dragging = false);

} // namespace CaptureView
} // namespace sod

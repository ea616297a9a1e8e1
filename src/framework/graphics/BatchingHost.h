#pragma once

namespace sod {

/// What the drawing framework asks of the runner and the game. Before they exist, as in a test of the framework
/// alone, the answers are the runner's defaults.
namespace BatchingHost {

bool EnableBatching();
bool LogMaterialCreation();
/// Whether cached layers are kept between frames, and how far the view may move before they are rebuilt.
bool IncrementalBatching();
Vector2 IncrementalBatchingOffset();
float WorldZoom();
/// The size of the world view at its largest zoom.
Point LargestWorldView();
/// Whether what is drawn now is upside down: the world, while the local player's gravity is reversed.
bool IsGravityReversed();
/// The height about which upside-down drawing is mirrored.
int ScreenHeight();

/// While set, a sprite whose image a frame would have to wait for is left out, and a worker gets the image ready.
inline bool ArePartsLate = false;

} // namespace BatchingHost
} // namespace sod

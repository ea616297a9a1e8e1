#pragma once

namespace sod {

/// Tracks who stands on the weighted pressure plates.
namespace PressurePlateHelper {

/// Takes a player off every plate.
void ResetPlayer(int player);
/// Releases a plate that is being broken.
void DestroyPlate(Point location);

} // namespace PressurePlateHelper

} // namespace sod

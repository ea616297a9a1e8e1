#pragma once

namespace sod {

/// Tracks who stands on the weighted pressure plates.
namespace PressurePlateHelper {

/// Takes a player off every plate.
void ResetPlayer(int player);

} // namespace PressurePlateHelper

} // namespace sod

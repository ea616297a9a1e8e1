#pragma once

namespace sod {

/// Puts the drawing framework back to how a frame starts, after a draw has thrown: the render workers are idle, no
/// batch is begun, no cached layer is open and nothing is clipped or dimmed. Meshes already handed over stay.
void RecoverFromFailedDraw();

} // namespace sod

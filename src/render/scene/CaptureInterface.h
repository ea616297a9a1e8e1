// The tool that takes pictures of the world.
#pragma once

namespace sod {

namespace CaptureInterface {

/// Forgets the frame that was being chosen.
void ResetFocus();

} // namespace CaptureInterface

} // namespace sod

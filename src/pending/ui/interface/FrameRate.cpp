/*
 * Draws no text directly and neither reads nor resets a frame counter here.
 */
#include "ui/interface/FrameRate.h"

namespace sod {

void Main::DrawFPS() {
    Pending();
}

} // namespace sod

#pragma once

namespace sod::Main {

/// The tiles in the current user's view, and one more on each side. The last ones are not part of it.
void GetAreaToLight(int& firstX, int& lastX, int& firstY, int& lastY);

} // namespace sod::Main

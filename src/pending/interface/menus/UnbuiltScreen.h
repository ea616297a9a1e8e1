#pragma once

/// Stands in for a screen that is still to come, so that the player can leave it. True when they do.

namespace sod {

bool DrawUnbuiltScreen();

} // namespace sod

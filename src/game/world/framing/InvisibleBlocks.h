#pragma once

namespace sod::Main {

/// Whether the current user sees echo-coated blocks and walls, by a monolith or by goggles.
bool ShouldShowInvisibleWalls();

} // namespace sod::Main

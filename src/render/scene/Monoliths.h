#pragma once

namespace sod::Main {

/// Keeps the filters and skies of the celestial monoliths in step with those near the local player or worn.
void CheckMonoliths();

} // namespace sod::Main

#pragma once

namespace sod {

namespace Main {

/// Lets the world run, or holds it while one is being loaded or joined.
void ToggleGameplayUpdates(bool state);

} // namespace Main

} // namespace sod

#pragma once

namespace sod::WorldGen {

/// Main thread, once a frame: grants a waiting hard-mode conversion one slice of time and waits for its end.
void ExecuteThreadTime();

} // namespace sod::WorldGen

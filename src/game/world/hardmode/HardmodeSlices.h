// The conversion to hard mode runs on a worker, but touches the world only in slices of time during which the main
// thread waits.
#pragma once

namespace sod::WorldGen {

/// Main thread, once a frame: grants a waiting conversion one slice and waits for its end.
void ExecuteThreadTime();
/// Worker: returns when it holds a slice that has time left.
void WaitForThreadTime();
/// Worker: gives its slice back.
void CloseThreadTime();

} // namespace sod::WorldGen

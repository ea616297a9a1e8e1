#pragma once

namespace sod::MainThreadExecution {

/// For a loop that waits for a worker. On the main thread it serves the queue, for which that worker may be waiting.
void WaitAMoment();

} // namespace sod::MainThreadExecution

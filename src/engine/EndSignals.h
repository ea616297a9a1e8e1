#pragma once

namespace sod::engine {

/// From now on, what ends a program from outside asks for an orderly end: Ctrl+C, the system as it shuts down, the
/// terminal that the program was started from as it closes. A signal that `nohup` or the like had ignored stays so.
void HeedEndSignals();

} // namespace sod::engine

#pragma once

#include <atomic>

namespace sod::engine {

/// The end was asked for by a signal, or the window is lost: nobody is there to answer anything any more.
inline std::atomic<bool> isUnattended = false;

/// From now on, what ends a program from outside asks for an orderly end: Ctrl+C, the system as it shuts down, the
/// terminal that the program was started from as it closes. A signal that `nohup` or the like had ignored stays so.
void HeedEndSignals();

/// Has a program that a shell runs in the background go on when it reads from the terminal or writes to it. Reading
/// then fails until the program is in front again.
void StayAwakeInBackground();

} // namespace sod::engine

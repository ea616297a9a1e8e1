// A signal's way along the wires.
#pragma once

#include "base/core/Point16.h"

namespace sod::Wiring {

/// In the order in which a signal takes them.
enum class WireColor { Red = 1, Blue, Green, Yellow };

/// A signal is on its way along the wires.
inline bool running = false;
/// The colour that it is taking.
inline WireColor _currentWireColor = WireColor::Red;

/// Sends a signal from a rectangle of cells, which are not hit themselves. One that is started by the work of another,
/// as when an explosive takes a pressed plate with it, waits for that to end.
void TripWire(int left, int top, int width, int height);

/// Keeps the signal under way from acting on the cell. It still passes through.
void SkipWire(int x, int y);
void SkipWire(Point16 point);

void ClearSignal();

/// On a host everybody waits for a signal and all that its gates set off. What takes longer than this, as no circuit
/// that anyone could play beside does, is cut short.
inline std::chrono::milliseconds longestOnHost(1000);

/// Spans a signal with all that follows from it. The payer is charged for the time that it took.
class [[nodiscard]] SignalTime {
public:
    SignalTime();
    ~SignalTime();
    SignalTime(const SignalTime&) = delete;
    SignalTime& operator=(const SignalTime&) = delete;

    static bool IsOver();

private:
    static inline int _depth = 0;
    static inline std::chrono::steady_clock::time_point _start;
};

} // namespace sod::Wiring

#include "game/world/wiring/SignalBills.h"

#include "framework/services/NetMode.h"
#include "game/state/FrameState.h"

namespace sod::Wiring {
namespace {

using Clock = std::chrono::steady_clock;

constexpr std::chrono::milliseconds kShare(8);

/// The time that signals have taken in the current tick.
class TickTime {
public:
    Clock::duration Spent() const { return _tick == Main::GameUpdateCount ? _spent : Clock::duration::zero(); }
    void Add(Clock::duration time) {
        _spent = Spent() + time;
        _tick = Main::GameUpdateCount;
    }

private:
    std::uint32_t _tick = 0;
    Clock::duration _spent{};
};

struct Bill {
    TickTime time;
    Clock::time_point restsUntil;
};

TickTime everybodys;
Array<Bill, kWorldPays + 1> bills{};

} // namespace

bool IsTickSpent() {
    return Main::NetHost() && everybodys.Spent() > kShare;
}

bool MustWait(int player) {
    return IsTickSpent() || (Main::NetHost() && Clock::now() < bills[player].restsUntil);
}

void Pay(Clock::duration time) {
    // So many times as long as they exceeded their share.
    constexpr int kRest = 9;
    everybodys.Add(time);
    Bill& bill = bills[payer];
    bill.time.Add(time);
    if (bill.time.Spent() > kShare) {
        bill.restsUntil = Clock::now() + kRest * (bill.time.Spent() - kShare);
    }
}

void ForgetBill(int player) {
    bills[player] = {};
}

} // namespace sod::Wiring

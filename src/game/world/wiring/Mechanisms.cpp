#include "game/world/wiring/Mechanisms.h"

#include "content/ids/TileID.h"
#include "game/state/NetMessage.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Wiring.h"

namespace sod::Wiring {
namespace {

/// In ticks, by the timer's style.
constexpr Array kTimerPeriods{60, 180, 300, 30, 15};

Array<int, MaxMech> _mechX{};
Array<int, MaxMech> _mechY{};
Array<int, MaxMech> _mechTime{};
int _numMechs = 0;

void RemoveEntry(int index) {
    _numMechs--;
    for (int later = index; later < _numMechs; later++) {
        _mechX[later] = _mechX[later + 1];
        _mechY[later] = _mechY[later + 1];
        _mechTime[later] = _mechTime[later + 1];
    }
}

void RunTimer(int x, int y, int& ticksLeft) {
    const Tile timer = Main::tile(x, y);
    if (timer.frameY() == 0) {
        ticksLeft = 0;
        return;
    }

    const int style = timer.frameX() / kFrameStep;
    const int period = style >= 0 && style < kTimerPeriods.Length() ? kTimerPeriods[style] : style;
    if (ticksLeft % period == 0) {
        ticksLeft = kTimerTicks;
        TripWire(x, y, 1, 1);
    }
}

void Expire(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (tile.active() && tile.type() == TileID::Timers) {
        tile.frameY(0);
        NetMessage::SendTileSquare(-1, x, y);
    } else if (tile.active() && tile.type() == TileID::Detonator) {
        const Footprint detonator = ObjectAt(x, y, 2, 2);
        ShiftFrames(detonator, FlipShift(detonator.frame.X, 2 * kFrameStep));
        detonator.Send();
    }
}

void Advance(int index) {
    const int x = _mechX[index];
    const int y = _mechY[index];
    _mechTime[index]--;
    if (!WorldGen::InWorld(x, y, 1)) {
        RemoveEntry(index);
        return;
    }

    if (const Tile tile = Main::tile(x, y); tile.active() && tile.type() == TileID::Timers) {
        RunTimer(x, y, _mechTime[index]);
    }
    if (_mechTime[index] <= 0) {
        Expire(x, y);
        RemoveEntry(index);
    }
}

} // namespace

bool CheckMech(int i, int j, int time) {
    for (int index = 0; index < _numMechs; index++) {
        if (_mechX[index] == i && _mechY[index] == j) {
            return false;
        }
    }
    if (_numMechs >= MaxMech - 1) {
        return false;
    }

    _mechX[_numMechs] = i;
    _mechY[_numMechs] = j;
    _mechTime[_numMechs] = time;
    _numMechs++;
    return true;
}

void UpdateMech() {
    SetCurrentUser(-1);
    if (IsWorldLate()) {
        return;
    }
    // From the last, so that the entries which a timer's signal adds wait for the next tick.
    for (int index = _numMechs - 1; index >= 0; index--) {
        Advance(index);
    }
}

void ClearMechs() {
    _numMechs = 0;
}

} // namespace sod::Wiring

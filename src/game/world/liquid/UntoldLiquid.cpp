/*
 * Keeps, for each remote client, the set of cells whose liquid it has yet to hear of, and sends
 * them in batches. TellGuests adds the changed cells to the sets first, then asks Next for as many
 * as the client's allowance permits and sends those. What does not fit stays in the set for a
 * later call.
 */
#include "game/world/liquid/UntoldLiquid.h"

#include "game/entities/PlayerPool.h"
#include "game/state/PerGuest.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/liquid/NetLiquidModule.h"

namespace sod {
namespace {

// Packing is x * 65536 + y, so the set is sorted by column and each column is one unbroken range.
constexpr int kMostRows = 1 << 16;

Netplay::PerGuest<UntoldLiquid> untold;

} // namespace

std::vector<int> UntoldLiquid::Next(Point eye) {
    constexpr int kMostAtOnce = 5000;
    constexpr Point kSight(70, 45);
    std::vector<int> next;
    // Never more than the whole cells left in the allowance; with 4000, the cells in sight get at
    // most 3000 and the rest has 1000 or more.
    const int most = Min(ToInt(_line.Left()), kMostAtOnce);
    // The rest has its turn, too, for whoever goes there.
    const int mostSeen = most * 3 / 4;
    // Sight is favoured only when not everything fits. The scan resumes at the column after the
    // last one visited, so a busy column cannot hold up the others.
    for (int left = std::ssize(_cells) > most ? 2 * kSight.X : 0; left > 0 && std::ssize(next) < mostSeen; left--) {
        _column = (_column + 1) % (2 * kSight.X);
        const int middle = (eye.X - kSight.X + _column) * kMostRows + eye.Y;
        Take(next, mostSeen, middle - kSight.Y, middle + kSight.Y);
    }
    const std::size_t seen = next.size();
    // Goes on from where the last batch ended, then wraps round to the start.
    Take(next, most, _last, std::numeric_limits<int>::max());
    Take(next, most, 0, _last);
    // Cells taken from sight do not move this mark, or the round through the rest would jump about
    // with the player.
    _last = next.size() > seen ? next.back() : _last;
    _line.Take(ToDouble(next.size()));
    return next;
}

void UntoldLiquid::Take(std::vector<int>& taken, int most, int from, int end) {
    auto cell = _cells.lower_bound(from);
    for (; cell != _cells.end() && *cell < end && std::ssize(taken) < most; cell = _cells.erase(cell)) {
        taken.push_back(*cell);
    }
}

void LiquidCells::TellGuests(const std::set<int>& changes) {
    for (const RemoteClient& client : Netplay::Clients) {
        if (!client.Connected || client.LocalHost) {
            continue;
        }
        for (const int packed : changes) {
            if (client.HasSectionOf(packed / kMostRows, packed % kMostRows)) {
                untold[client.Id].Add(packed);
            }
        }
        const Point eye = Main::player[client.Id].Center().ToTileCoordinates();
        // Asked even when nothing has changed, so that a backlog still drains.
        if (const std::vector<int> cells = untold[client.Id].Next(eye); !cells.empty()) {
            NetLiquidModule::Send(cells, client.Id);
        }
    }
}

} // namespace sod

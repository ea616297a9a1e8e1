#include "game/world/framing/BrokenCells.h"

#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/wiring/SignalBills.h"

namespace sod::BrokenCells {
namespace {

using Cell = std::pair<int, int>;

struct Untold {
    /// By columns, so that a stalk or a trunk is one run.
    std::set<Cell> cells;
    /// Where the last run ended, so that each has its turn, however soon the first ones change again.
    Cell next;
};

/// By the account of whoever has set it off.
std::map<int, Untold> noted;

/// What everybody hears of it in a tick, in cells, and what a message costs beside those in it.
constexpr int kMostInTick = 300;
constexpr int kCostOfRun = 4;

/// Gives what the run costs. It stays in one section, and goes to whoever has that.
int SendRun(Untold& untold) {
    auto first = untold.cells.lower_bound(untold.next);
    first = first == untold.cells.end() ? untold.cells.begin() : first;
    const auto [x, top] = *first;
    int end = top;
    do {
        first = untold.cells.erase(first);
        end++;
    } while (first != untold.cells.end() && *first == Cell(x, end) &&
             Netplay::GetSectionY(end) == Netplay::GetSectionY(top));
    untold.next = {x, end};
    // The last world may have been larger.
    if (x < Main::maxTilesX && end <= Main::maxTilesY) {
        NetMessage::SendData(MessageID::TileSquare, -1, -1, {}, x, top, 1, end - top);
    }
    return kCostOfRun + end - top;
}

} // namespace

void Note(int x, int y) {
    if (Main::NetHost() && !WorldGen::gen) {
        noted[Wiring::payer].cells.emplace(x, y);
    }
}

void Send() {
    const int share = noted.empty() ? 0 : kMostInTick / static_cast<int>(noted.size());
    for (auto& [account, untold] : noted) {
        // Whoever has gone and left a machine running cannot be asked to stop it.
        const int most = IsOfGone(account) ? share / 10 : share;
        for (int cost = 0; cost <= most && !untold.cells.empty();) {
            cost += SendRun(untold);
        }
    }
    std::erase_if(noted, [](const auto& entry) { return entry.second.cells.empty(); });
}

} // namespace sod::BrokenCells

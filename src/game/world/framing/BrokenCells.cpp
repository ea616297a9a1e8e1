#include "game/world/framing/BrokenCells.h"

#include "base/utils/Allowance.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/PerWorld.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/wiring/SignalBills.h"

namespace sod::BrokenCells {
namespace {

using Cell = std::pair<int, int>;

struct Untold {
    /// By columns, so that a stalk or a trunk is one run.
    std::set<Cell> cells;
    /// Where the last run ended, so that each has its turn, however soon the first ones change again.
    Cell next;
    std::uint32_t lastTold = 0;
};

/// By the account of whoever has set it off.
PerWorld<std::map<int, Untold>> noted;
/// The same for what runs by itself.
PerWorld<std::map<int, Untold>> machines;

/// What everybody hears of it in a tick, in cells, and what a message costs beside those in it.
constexpr int kMostInTick = 300;
constexpr int kCostOfRun = 4;
/// What runs by itself may go on for good, so there is an end to what everybody hears of it, in the same measure.
Utils::Allowance toldOfMachines(9000, 3000);

/// Tells of the next cells, and gives what that costs. It stays in one section, and goes to whoever has that.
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
    untold.lastTold = Main::GameUpdateCount;
    NetMessage::SendData(MessageID::TileSquare, -1, -1, {}, x, top, 1, end - top);
    return kCostOfRun + end - top;
}

} // namespace

void Note(int x, int y) {
    if (Main::NetHost() && !WorldGen::gen) {
        (*(Wiring::payer > kWorldsAccount ? machines : noted))[Wiring::payer].cells.emplace(x, y);
    }
}

void Send() {
    // All machines together have one part.
    const int parts = ToInt(noted->size()) + (machines->empty() ? 0 : 1);
    const int share = kMostInTick / Max(parts, 1);
    for (auto& [account, untold] : *noted) {
        for (int cost = 0; cost <= share && !untold.cells.empty();) {
            cost += SendRun(untold);
        }
    }
    std::erase_if(*noted, [](const auto& entry) { return entry.second.cells.empty(); });

    // The one that has been quiet for longest is next, and with all that it has, so that a wall that somebody opens
    // need not wait for what never stops.
    const auto turn = [](const auto& entry) { return std::pair(entry.second.cells.empty(), entry.second.lastTold); };
    for (int cost = 0; cost <= share && toldOfMachines.Left() > 0;) {
        const auto next = std::ranges::min_element(*machines, {}, turn);
        if (next == machines->end() || next->second.cells.empty()) {
            break;
        }
        while (cost <= share && !next->second.cells.empty()) {
            const int run = SendRun(next->second);
            toldOfMachines.Take(run);
            cost += run;
        }
    }
    constexpr std::uint32_t kTicksToForget = 600;
    std::erase_if(*machines, [](const auto& entry) {
        return entry.second.cells.empty() && Main::GameUpdateCount - entry.second.lastTold > kTicksToForget;
    });
}

} // namespace sod::BrokenCells

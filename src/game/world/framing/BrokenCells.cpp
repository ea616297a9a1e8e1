#include "game/world/framing/BrokenCells.h"

#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/PerWorld.h"
#include "game/state/WorldGenFlags.h"

namespace sod::BrokenCells {
namespace {

using Cell = std::pair<int, int>;

/// By columns, so that a stalk or a trunk is one run.
PerWorld<std::set<Cell>> noted;
/// Where the last run ended, so that each has its turn, however soon the first ones change again.
PerWorld<Cell> next;

/// What everybody hears of it in a tick, in cells, and what a message costs beside those in it.
constexpr int kMostInTick = 300;
constexpr int kCostOfRun = 4;

/// Tells of the next cells, and gives what that costs. It stays in one section, and goes to whoever has that.
int SendRun() {
    auto first = noted->lower_bound(*next);
    first = first == noted->end() ? noted->begin() : first;
    const auto [x, top] = *first;
    int end = top;
    do {
        first = noted->erase(first);
        end++;
    } while (first != noted->end() && *first == Cell(x, end) && Netplay::GetSectionY(end) == Netplay::GetSectionY(top));
    *next = {x, end};
    NetMessage::SendData(MessageID::TileSquare, -1, -1, {}, x, top, 1, end - top);
    return kCostOfRun + end - top;
}

} // namespace

void Note(int x, int y) {
    if (Main::NetHost() && !WorldGen::gen) {
        noted->emplace(x, y);
    }
}

void Send() {
    for (int cost = 0; cost <= kMostInTick && !noted->empty();) {
        cost += SendRun();
    }
}

} // namespace sod::BrokenCells

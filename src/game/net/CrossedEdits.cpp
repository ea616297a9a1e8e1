#include "game/net/CrossedEdits.h"

#include <mutex>
#include <unordered_map>

#include "framework/runner/XNAEmberRunner.h"

namespace sod::CrossedEdits {
namespace {

/// Longer than any message takes both ways.
constexpr int kFramesUnderWay = 120;
/// The world in blocks of so many cells each way, so that nobody looks through what was sent about other places.
constexpr int kBlock = 64;

struct SentCells {
    int frame;
    Rectangle cells;
    int exceptClient;
    int onlyClient;

    bool Reaches(int client) const {
        return exceptClient != client && (onlyClient < 0 || onlyClient == client) &&
               XNAEmberRunner::_frame - frame <= kFramesUnderWay;
    }
    bool operator==(const SentCells&) const = default;
};

using Blocks = std::unordered_map<int, std::vector<SentCells>>;

std::mutex underWayLock;
/// Since `begunAt`, and for as long before that.
Blocks recent;
Blocks older;
int begunAt = 0;

template <class Action>
void ForEachBlock(Rectangle cells, Action action) {
    constexpr int kBlocksInColumn = 1 << 10;
    for (int column = cells.X / kBlock; column <= (cells.Right() - 1) / kBlock; column++) {
        for (int row = cells.Y / kBlock; row <= (cells.Bottom() - 1) / kBlock; row++) {
            action(column * kBlocksInColumn + row);
        }
    }
}

/// Visits what is on its way to a client about any of those cells, some of it more than once, until `action` is true.
template <class Action>
bool AnySent(int client, Rectangle cells, Action action) {
    bool isFound = false;
    ForEachBlock(cells, [&](int block) {
        for (const Blocks* blocks : {&recent, &older}) {
            const auto sent = blocks->find(block);
            isFound =
                isFound || (sent != blocks->end() && std::ranges::any_of(sent->second, [&](const SentCells& each) {
                                return each.cells.Intersects(cells) && each.Reaches(client) && action(each.cells);
                            }));
        }
    });
    return isFound;
}

} // namespace

void NoteSent(Rectangle cells, int exceptClient, int onlyClient) {
    const std::lock_guard lock(underWayLock);
    const int now = XNAEmberRunner::_frame;
    if (now - begunAt > kFramesUnderWay) {
        older = now - begunAt > 2 * kFramesUnderWay ? Blocks() : std::move(recent);
        recent.clear();
        begunAt = now;
    }
    const SentCells sent{now, cells, exceptClient, onlyClient};
    ForEachBlock(cells, [&](int block) {
        // A cell is wired in several colours at once.
        if (auto& known = recent[block]; known.empty() || known.back() != sent) {
            known.push_back(sent);
        }
    });
}

bool MayHaveCrossed(int client, Rectangle cells) {
    const std::lock_guard lock(underWayLock);
    return AnySent(client, cells, [](Rectangle) { return true; });
}

std::vector<bool> FindCrossed(int client, Rectangle cells) {
    const std::lock_guard lock(underWayLock);
    // How many more of what was sent cover a cell than cover its neighbours, so that each costs the same at any size.
    const int pitch = cells.Height + 1;
    std::vector<int> covers(static_cast<std::size_t>(cells.Width + 1) * pitch);
    AnySent(client, cells, [&](Rectangle sent) {
        const Rectangle part = Rectangle::Intersect(sent, cells);
        const int left = part.X - cells.X;
        const int top = part.Y - cells.Y;
        covers[left * pitch + top]++;
        covers[left * pitch + top + part.Height]--;
        covers[(left + part.Width) * pitch + top]--;
        covers[(left + part.Width) * pitch + top + part.Height]++;
        return false;
    });
    std::vector<bool> crossed;
    crossed.reserve(static_cast<std::size_t>(cells.Width) * cells.Height);
    for (int column = 0; column < cells.Width; column++) {
        int inColumn = 0;
        for (int row = 0; row < cells.Height; row++) {
            int& own = covers[column * pitch + row];
            inColumn += own;
            own = inColumn + (column > 0 ? covers[(column - 1) * pitch + row] : 0);
            crossed.push_back(own > 0);
        }
    }
    return crossed;
}

void Forget() {
    const std::lock_guard lock(underWayLock);
    recent.clear();
    older.clear();
}

} // namespace sod::CrossedEdits

#include "game/net/CrossedEdits.h"

#include <deque>
#include <mutex>

#include "framework/runner/XNAEmberRunner.h"

namespace sod::CrossedEdits {
namespace {

/// Longer than any message takes both ways.
constexpr int kFramesUnderWay = 120;

struct SentCells {
    int frame;
    Rectangle cells;
    int exceptClient;
    int onlyClient;
};

std::mutex underWayLock;
std::deque<SentCells> underWay;

} // namespace

void NoteSent(Rectangle cells, int exceptClient, int onlyClient) {
    const std::lock_guard lock(underWayLock);
    const int now = XNAEmberRunner::_frame;
    while (!underWay.empty() && now - underWay.front().frame > kFramesUnderWay) {
        underWay.pop_front();
    }
    underWay.push_back({now, cells, exceptClient, onlyClient});
}

bool MayHaveCrossed(int client, Rectangle cells) {
    const std::lock_guard lock(underWayLock);
    return std::ranges::any_of(underWay, [=](const SentCells& sent) {
        return sent.cells.Intersects(cells) && sent.exceptClient != client &&
               (sent.onlyClient < 0 || sent.onlyClient == client) &&
               XNAEmberRunner::_frame - sent.frame <= kFramesUnderWay;
    });
}

void Forget() {
    const std::lock_guard lock(underWayLock);
    underWay.clear();
}

} // namespace sod::CrossedEdits
